/*
 * Answers the check-in, treasure and arena commands that Open registers on the world. Check-in
 * progress is a section of the character: the last day claimed in the round and its date. A claim
 * works out the next day, looks up its reward, and changes the section only once the exchange of
 * goods is committed. The client gets the state after every request, and a claimed day's own
 * message after that.
 */
namespace VQ.LocalServer;

/// <summary>The daily check-in, and an answer for the treasure page and the arena's shop. No match is ever played here.</summary>
public sealed class ActivityDesk(World world)
{
    private const int Days = 30;

    private static DateOnly Today => DateOnly.FromDateTime(DateTime.Now);

    public void Open()
    {
        world.Commands.On("ci", (hero, arguments) =>
        {
            if (arguments.Rest() == "claim") Claim(hero);
            else TellRewards(hero);
        });
        world.Commands.On("tm", (hero, _) => hero.Signal("@TMMSG@ยังไม่มีใครฝังสมบัติไว้ในโลกนี้"));
        world.Commands.On("moba", Arena);
        // Dating the last claim to yesterday lets the hero claim again at once, so an order of 29
        // makes day 30 the next reward.
        world.Orders.On("checkin", (hero, days) => Of(hero).Set(days.Int(0), Today.AddDays(-1)));
    }

    private static CheckIn Of(Hero hero) => hero.Character.Sections.Of<CheckIn>();

    /// <summary>
    /// The second field is 1 while today's reward can still be claimed.
    /// </summary>
    private static void TellState(Hero hero) => hero.Signal($"@CIST@{Of(hero).Claimed}|{(Of(hero).Last != Today ? 1 : 0)}|0|0");

    /// <summary>
    /// A day without a row yields zeros, which Give takes as neither item nor gold.
    /// </summary>
    private (int Item, uint Count, int Points) RewardOf(int day) =>
        world.GameData.Row("CheckIn", day) is { } row ? (row.Int(1), (uint)row.Int(2), row.Int(3)) : default;

    private void TellRewards(Hero hero)
    {
        for (var day = 1; day <= Days; day++)
        {
            var (item, count, points) = RewardOf(day);
            hero.Signal($"@CIRD@{day}|{item}|{count}|{points}");
        }
        TellState(hero);
    }

    private void Claim(Hero hero)
    {
        // Day 1 follows 0, day 30 follows 29, and after 30 the remainder is 0, so a new round
        // starts at day 1.
        var day = Of(hero).Claimed % Days + 1;
        // Give runs only when today is unclaimed, and the date is set only if it succeeds, so a
        // full bag leaves the reward open for another try.
        var given = Of(hero).Last != Today && Give(hero, day);
        if (given) Of(hero).Set(day, Today);
        // The state clears the client's notice, so it is sent first.
        TellState(hero);
        if (given) hero.Signal($"@CIRW@{day}");
    }

    private bool Give(Hero hero, int day)
    {
        var (item, count, points) = RewardOf(day);
        var gift = hero.Items.Exchange();
        if (item > 0) gift.Give(item, count);
        if (points > 0) gift.Earn(points, Purse.Gold);
        if (!gift.Commit())
        {
            hero.Signal("ช่องเก็บของไม่พอสำหรับรางวัลวันนี้");
            return false;
        }
        hero.Receive(gift);
        return true;
    }

    private void Arena(Hero hero, CommandArguments arguments)
    {
        if (arguments.Rest() != "shopui")
        {
            hero.Signal("[MOBA] No matches are played on this server");
            return;
        }
        // Wares are numbered from 1 without gaps: the first missing row ends the list.
        for (var ware = 1; world.GameData.Row("ArenaShop", ware) is { } row; ware++)
            hero.Signal($"@MOBASHOP@{row[1]}|{row.Int(2)}|0|0|0|0|{row[3]}");
        hero.Signal("@MOBASHOPE@");
    }

    private sealed class CheckIn
    {
        /// <summary>Days of this round.</summary>
        public int Claimed { get; set; }

        public DateOnly Last { get; set; }

        public void Set(int claimed, DateOnly last)
        {
            Claimed = claimed;
            Last = last;
        }
    }
}
