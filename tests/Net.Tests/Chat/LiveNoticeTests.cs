/*
 * Feeds server messages to the client's live session and checks what they leave behind: queued
 * events, lists, flags and effects. The constructor brings a hero into the world; the tests then
 * call Tell with a message length that counts the header, and read the outcome from Live, from
 * Client or from the static FxQueue. The lengths matter, because some messages end in the middle
 * of a row to show that only whole rows are kept. The last test goes round Tell and hands random
 * packets straight to the sessions.
 */
using Xunit;

namespace VQ.Net.Tests;

public class LiveNoticeTests : GameTest
{
    public LiveNoticeTests() => EnterWorld();

    private LiveMiscSession Live => Client.LiveMisc;

    /// <summary>
    /// Both numbers follow the hero's id as 32-bit values. In the first case 1200 appears as
    /// 12,000,000, ten thousand times as much, and again as 1,200. An empty string means that
    /// nothing may be queued, as when the same refusal carries 8 instead of 2.
    /// </summary>
    [Theory]
    [InlineData(MP.CHAR, P.MP_CHAR_BADFAME_ACK, 1200, 0, "Chat 646 12,000,000 1,200")]
    [InlineData(MP.CHAR, P.MP_CHAR_CHANGELIFE_ACK, 2, 1, "Chat 2073 2")]
    [InlineData(MP.CHAR, P.MP_CHAR_CHANGELIFE_NACK, 99, 2, "Chat 2069 99")]
    [InlineData(MP.CHAR, P.MP_CHAR_CHANGELIFE_NACK, 99, 8, "")]
    [InlineData(MP.CHAR, P.MP_CHAR_FB_TIME_ACK, 5000, 0, "")]
    [InlineData(MP.USERCONN, P.MP_USERCONN_OTHERUSER_CONNECTTRY_NOTIFY, 0, 0, "OtherLogin 2")]
    [InlineData(MP.TACTIC, P.MP_TACTIC_START_NACK, 3, 0, "Chat 101")]
    [InlineData(MP.QUEST, P.MP_QUEST_FULL, 0, 0, "CloseNpc 0, Box 1689")]
    [InlineData(MP.DUNGEON, P.MP_DUNGEON_ENTRANCE_NACK, 12, 0, "CloseNpc 0, Chat 2263")]
    [InlineData(MP.DUNGEON, P.MP_DUNGEON_INFO_ACK, 2, 0, "Chat 2527, Chat 2528, Fuben 0")]
    [InlineData(MP.CHEAT, P.MP_CHEAT_EVENTNOTIFY_ON, 0, 0, "NotifyOn 0")]
    public void A_notice_queues_its_events(int category, int protocol, int first, int second, string events)
    {
        Tell(category, protocol, 125, HeroId, first, second);
        Assert.Equal(events, string.Join(", ", Live.Events.Select(e => string.Join(' ', [e.Kind, e.Msg, .. e.Args]))));
    }

    /// <summary>
    /// A row takes 62 bytes. Four spare bytes are ignored, 123 bytes hold one row although two are
    /// claimed, and a claim of 150 with 101 rows present stops at 100.
    /// </summary>
    [Theory]
    [InlineData(2, 2 * 62, 2)]
    [InlineData(2, 2 * 62 + 4, 2)]
    [InlineData(2, 2 * 62 - 1, 1)]
    [InlineData(150, 101 * 62, 100)]
    public void A_top_list_keeps_every_whole_row(ushort count, int bytes, int rows)
    {
        Tell(MP.CHAR, P.MP_CHAR_HEROTOPLIST_ACK, Framing.BaseSize + 68 + bytes, HeroId, count);
        Assert.Equal((rows, 1), (Live.HeroTop.Count, Live.HeroTopArrived));
    }

    [Fact]
    public void A_boss_in_sight_shows_its_move_while_the_map_still_loads()
    {
        const ushort cowKing = 184;
        var boss = new SEND_MONSTER_TOTALINFO { BaseObjectInfo = new() { dwObjectID = 900 }, TotalInfo = new() { MonsterKind = cowKing } };
        // The boss has not been added yet, so this first notice must queue nothing; Single below
        // fails if it does.
        Tell(MP.BOSSMONSTER, P.MP_BOSS_RECALL_NOTIFY, 113, HeroId, (int)cowKing);
        Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_ADD, boss);
        Tell(MP.BOSSMONSTER, P.MP_BOSS_RECALL_NOTIFY, 113, HeroId, (int)cowKing);
        Assert.Equal((900u, "M184_attack10.beff"), (Live.Events.Single().Id, Live.Events.Single().Text));
    }

    [Fact]
    public void Rage_glows_while_it_lasts()
    {
        Client.Skills.MussangReady = true;
        Tell(MP.CHAR, P.MP_CHAR_MUSSANG_ACK, 113, HeroId, 30_000);
        Assert.True(Live is { HeroMussang: true, HeroMussangTime: 30_000 });
        Assert.False(Client.Skills.MussangReady);
        Assert.Equal(FxQueue.Op.Add, FxQueue.Pending.Last().Op);
        Tell(MP.CHAR, P.MP_CHAR_MUSSANG_END, 109, HeroId);
        Assert.Equal((false, FxQueue.Op.Remove), (Live.HeroMussang, FxQueue.Pending.Last().Op));
    }

    [Fact]
    public void Another_party_s_failed_tactic_loses_its_mark_without_a_word()
    {
        // The mark goes to object 8 and takes its name from the last value, 3. Tactic 70 was not
        // started as the hero's own, so its failure removes the mark without an event.
        Tell(MP.TACTIC, P.MP_TACTIC_OBJECT_ADD, 223, [HeroId, 70u, .. Zeros(48), 8u, .. Zeros(56), (ushort)3]);
        Assert.Equal((8u, "#tactic 3"), (FxQueue.Pending.Last().Id, FxQueue.Pending.Last().Name));
        Tell(MP.TACTIC, P.MP_TACTIC_FAIL, 121, HeroId, 70u);
        Assert.Equal(FxQueue.Op.Remove, FxQueue.Pending.Last().Op);
        Assert.Empty(Live.Events);
    }

    [Fact]
    public void A_formation_that_the_hero_has_left_does_not_block_the_next()
    {
        Tell(MP.TACTIC, P.MP_TACTIC_START_ACK, 113, HeroId, 70u);
        Assert.Equal(70u, Live.PartyTactic);
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, Hero());
        Assert.Equal(0u, Live.PartyTactic);
    }

    [Fact]
    public void The_journal_is_asked_for_twice_a_second_at_most_and_keeps_whole_entries()
    {
        Live.JournalGetListSyn();
        // The second request comes 300 ms after the first, too soon to be sent.
        Now += 300;
        Live.JournalGetListSyn();
        ExpectMessage(MP.JOURNAL, P.MP_JOURNAL_GETLIST_SYN, new MSGBASE());
        ExpectNoMessage();
        // Two entries of 46 bytes are claimed, but the second is one byte short and is dropped.
        Tell(MP.JOURNAL, P.MP_JOURNAL_GETLIST_ACK, 111 + 46 + 45, HeroId, (ushort)2, 7u, (byte)2, 0u, 0u, 0u, (byte)1, "Mei");
        Assert.Equal((7u, "Mei"), (Live.Journals.Single().Index, Live.SavedJournals.Single().ParamName));
    }

    [Fact]
    public void Only_a_change_of_the_weather_is_told()
    {
        // Four reports leave two lines, because a repeated state is not news. A line without text
        // of its own is compared by its message number.
        foreach (var weather in new ushort[] { 1, 1, 3, 0 }) Tell(MP.WEATHER, P.MP_WEATHER_STATE, 111, HeroId, weather);
        Tell(MP.ITEMLIMIT, P.MP_ITEMLIMIT_FULL_TO_CLIENT, 113, HeroId, 42u);
        Assert.Equal(["585", "587", "[42]"], Client.Misc.Lines.Select(line => line.Text ?? $"{line.Msg}"));
    }

    [Fact]
    public void No_bytes_make_it_throw()
    {
        var random = new Random(1);
        int[] categories = [MP.CHAR, MP.USERCONN, MP.CHEAT, MP.TACTIC, MP.BATTLE, MP.BOSSMONSTER, MP.QUEST, MP.JOURNAL, MP.DUNGEON,
            MP.CHAT];
        for (var i = 0; i < 20_000; i++)
        {
            var bytes = new byte[random.Next(MsgHeader.Size, 300)];
            random.NextBytes(bytes);
            bytes[MsgHeader.Category] = (byte)categories[i % categories.Length];
            bytes[MsgHeader.Protocol] %= 120;
            var packet = new Packet(bytes);
            _ = packet.Category == MP.CHAT ? Client.Chat.OnPacket(packet) : Live.Receive(packet);
        }
        // Guards against an empty success: at least some of the random packets must have got far
        // enough to queue an event.
        Assert.NotEmpty(Live.Events);
    }

    private static IEnumerable<object> Zeros(int bytes) => Enumerable.Repeat<object>((byte)0, bytes);
}
