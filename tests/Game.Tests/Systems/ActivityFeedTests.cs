/*
 * Feeds ActivityFeed the server's markers, each a tag with a body, and checks the chat line, the
 * class and the state that come of them. Take cuts markers out of their written form, such as
 * BPQ@one with tag BPQ and body one.
 */
namespace VQ.Game.Tests;

public sealed class ActivityFeedTests
{
    private readonly ActivityFeed feed = new();

    [Theory]
    [InlineData("CICA", "", "เปิดใช้การ์ดรายเดือนแล้ว!", 23)]
    [InlineData("DBRW", "1|500|0", "ภารกิจรายวัน: ได้รับ 500 โกล", 23)]
    [InlineData("OEBOX", "3x", "กิจกรรมออนไลน์ : เปิดกล่องใหม่แล้ว! ตอนนี้ 3/40 กล่อง", 6)]
    [InlineData("OERW", "1|1", "กิจกรรมออนไลน์ : รับรางวัลใหญ่เรียบร้อย ดูในกระเป๋า", 38)]
    [InlineData("OERW", "", "กิจกรรมออนไลน์ : ยังไม่ได้รับข้อมูลจากเซิร์ฟเวอร์", 23)]
    [InlineData("TWR", "9|far|1|1|1|1", null, 23)]
    [InlineData("MOBACOIN", "99999999999999999999", null, 23)]
    public void A_marker_gives_its_line_and_counts_as_a_change(string tag, string body, string? line, int cls)
    {
        // Even a marker that gives no line, such as one whose number is too large for 64 bits,
        // raises the version by one.
        var before = feed.Version;
        Assert.Equal((line, cls, before + 1), (feed.Take(tag, body, out var given), given, feed.Version));
    }

    [Fact]
    public void A_seasons_quests_show_only_when_their_list_is_closed()
    {
        // BP@ begins a new list, so the quest before it is lost. The two after it are held back
        // until BPQE@ closes the list.
        Take("BPQ@stale", "BP@", "BPQ@one", "BPQ@two");
        Assert.Empty(feed.BpQuests);
        Take("BPQE@");
        Assert.Equal([["one"], ["two"]], feed.BpQuests);
        Assert.Equal(1, feed.BpXpPerTier);
    }

    [Fact]
    public void The_check_in_asks_to_be_shown_once_a_login()
    {
        Take("CIST@0|1|0|0");
        Assert.True(feed.CheckinPopupPending);
        // Clearing the flag is what the page does once shown; the next CIST must not raise it
        // again.
        feed.CheckinPopupPending = false;
        Take("CIST@1|0|0|0");
        Assert.False(feed.CheckinPopupPending);
    }

    /// <summary>
    /// Day 30 follows on 29, and after 30 the round starts again at 1. A count beyond 30, or a
    /// check-in that isn't open, gives 0 for no day.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(29, 1, 30)]
    [InlineData(30, 1, 1)]
    [InlineData(31, 1, 0)]
    [InlineData(5, 0, 0)]
    public void The_day_after_the_last_claimed_one_can_be_claimed(int claimed, int open, int day) =>
        Assert.Equal(day, CheckInPage.ClaimableDay([claimed, open]));

    private void Take(params string[] markers)
    {
        foreach (var marker in markers.Select(text => Marker.Parse("@" + text)!)) feed.Take(marker.Tag, marker.Body, out _);
    }
}
