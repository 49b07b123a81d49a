/*
 * Counts down the seconds that each hero has to play today, and hands over a gift at the end. The
 * world's tick drives Count, which takes one second at a time from each hero's PlayTime section;
 * TodayOf starts that section afresh on a new date. The count stops at one second until the gift
 * fits in the bag, and zero means that nothing is left to earn today.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Half an hour of play earns a small gift, once a day. Test runs have the event only when it is ordered.</summary>
public sealed class PlayTimeDesk(World world)
{
    private const int Needed = 30 * 60; // seconds
    private const ushort Gift = 8_001, Pieces = 5;
    private const int WaitsForRoom = 1; // seconds left; the gift is earned
    private const ushort Running = 0, Over = 1;

    /// <summary>
    /// World time in ms up to which seconds have been counted.
    /// </summary>
    private long counted = world.Now;

    public void Open()
    {
        world.Events.Entered += hero =>
        {
            if (TodayOf(hero).Left > 0) Tell(hero, Running);
        };
        world.Events.Ticked += Count;
        world.Orders.On("playtime", (hero, seconds) =>
        {
            TodayOf(hero).Left = seconds.Int(0);
            Tell(hero, Running);
        });
    }

    private PlayTime TodayOf(Hero hero)
    {
        var time = hero.Character.Sections.Of<PlayTime>();
        var today = DateOnly.FromDateTime(DateTime.Now);
        // A gift that is earned but not yet handed over outlasts midnight; the new day starts once
        // it has been given.
        if (time.Day == today || time.Left == WaitsForRoom) return time;
        time.Day = today;
        time.Left = world.TestRuns ? 0 : Needed;
        return time;
    }

    private void Count(long now)
    {
        // Counts whole seconds and keeps the rest: 2,500 ms after the last count, two seconds are
        // taken and 500 ms wait for a later tick.
        for (; counted + 1_000 <= now; counted += 1_000)
            foreach (var hero in world.Heroes) CountSecond(hero);
    }

    private void CountSecond(Hero hero)
    {
        // Read before TodayOf, which overwrites the date when a new day begins.
        var day = hero.Character.Sections.Of<PlayTime>().Day;
        var time = TodayOf(hero);
        if (time.Day != day && time.Left > 0) Tell(hero, Running); // midnight: the clients' count is over, too
        // From 1,800 the count reaches 1 after 1,799 seconds; the next second tries to give, and
        // so does each one after it while the bag is full.
        if (time.Left > WaitsForRoom) time.Left--;
        else if (time.Left == WaitsForRoom) Give(hero, time);
    }

    private void Give(Hero hero, PlayTime time)
    {
        var gift = hero.Items.Exchange().Give(Gift, Pieces);
        if (gift.Commit())
        {
            // Set before Tell, which sends the seconds left.
            time.Left = 0;
            hero.Receive(gift);
            Tell(hero, Over);
        }
        else if (!hero.Player.States.Of<FullBag>().Told)
        {
            hero.Player.States.Of<FullBag>().Told = true; // once a login: it is a box that must be closed
            hero.Reply(MP.ITEM, P.MP_ITEM_FULLINVEN_ALERT);
        }
    }

    private void Tell(Hero hero, ushort state) => hero.Send(MP.CHAR, P.MP_CHAR_LOGIN_EVENT_ACK, new RawBody(body =>
    {
        const int PeriodSize = 18, Unread = 12;
        body.U32(hero.Id);
        body.I32(TodayOf(hero).Left);
        body.U32(Gift);
        body.U16(state);
        body.Str("00:00 - 23:59", PeriodSize);
        body.Zero(Unread);
        body.U16(Pieces);
        body.U32(Needed);
    }));

    private sealed class PlayTime
    {
        public DateOnly Day { get; set; }
        public int Left { get; set; } // seconds
    }

    private sealed class FullBag
    {
        public bool Told { get; set; }
    }
}
