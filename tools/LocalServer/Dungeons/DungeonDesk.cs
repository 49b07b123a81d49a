/*
 * Lets heroes into dungeons in two steps and keeps the list of open runs. Ask checks the terms and
 * remembers the way in the hero's Admission; Enter checks again, takes the fee and sends the hero
 * to the party's run, opening a new copy if none takes guests. World events are passed on to the
 * run whose place the hero is in, and ticks drive every run and the delivery of kept prizes.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Gives each party its own copy of a dungeon. Members enter one by one, and each pays once for that copy.</summary>
public sealed class DungeonDesk(World world)
{
    private const uint Admitted = 0, Failed = 1, WrongLevel = 3, QuestMissing = 4, ItemMissing = 5, TooPoor = 6, NoParty = 9;

    private const long DeliveryInterval = 1_000; // ms

    private readonly List<DungeonRun> runs = [];
    private long nextDelivery;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD_WORD3>(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTRANCE_SYN, Ask);
        routes.On<MSG_INSDG_ENTER>(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTER_SYN, (hero, _) => Enter(hero));
        routes.On<MSG_DWORD>(MP.INSDUNGEON, P.MP_INSDUNGEON_LEAVE_SYN, (hero, _) => world.AnswerLeaveRequest(hero, RunOf(hero) != null));
        foreach (var row in world.GameData.Rows("insdg_info")) world.EntranceRules.Add(row.Int(0), (_, _, _) => null);
        world.Events.Entered += hero =>
        {
            DungeonRecords.Send(hero);
            // RunOf goes by the hero's place, so only arrival in a dungeon copy brings a welcome.
            RunOf(hero)?.Welcome(hero);
        };
        world.Events.Killed += (hero, monster) => RunOf(hero)?.Count(monster);
        world.Events.Ticked += now =>
        {
            foreach (var run in runs) run.Tick(now);
            // Removed only after the loop, since a list can't be changed while it is enumerated.
            runs.RemoveAll(static run => run.Closed);
            if (now < nextDelivery) return;
            nextDelivery = now + DeliveryInterval;
            // Goes through all heroes, not just those in dungeons, because prizes may be waiting
            // after a run is gone.
            foreach (var hero in world.Heroes) DungeonRecords.DeliverPrizes(hero);
        };
        world.Orders.On("dungeontime", (hero, seconds) => RunOf(hero)?.SetTimeLeft(1_000L * seconds.Int(0)));
    }

    /// <summary>
    /// Takes nothing: the fee that Check prepares is dropped here.
    /// </summary>
    private void Ask(Hero hero, MSG_DWORD_WORD3 request)
    {
        var way = WayOf(request.dwData, request.wData2);
        var why = way == null ? Failed : Check(hero, way, out _);
        if (why != Admitted)
        {
            hero.Reply(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTRANCE_NACK, why);
            return;
        }
        // Enter ignores the body of its own request and relies on this way; a later successful Ask
        // replaces it.
        hero.States.Of<Admission>().Way = way;
        hero.Send(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTRANCE_ACK,
            new MSG_INSDG_ENTRANCE { dwObjectID = hero.Id, dwData = way!.Portal.To.Number });
    }

    // The fee is paid only here, after all checks.
    private void Enter(Hero hero)
    {
        Exchange? fee = null;
        var way = hero.States.Of<Admission>().Way;
        // Checked again because level, party, place or bag may have changed since Ask.
        var why = way == null ? Failed : Check(hero, way, out fee);
        if (why != Admitted || !fee!.Commit())
        {
            hero.Reply(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTER_NACK, why);
            return;
        }
        var run = RunFor(hero, way!);
        // The first member to enter opens the copy, and the others find it through RunFor.
        if (run == null)
        {
            var copy = world.OpenInstance(way!.Portal.To, hero.Place!.Channel, takesBack: true);
            runs.Add(run = new(copy, way.Dungeon, hero.Party()!.Id));
        }
        // From now on Check admits this hero to the run without a fee.
        run.Guests.Add(hero.Id);
        hero.Player.Travel(run.Place, way!.Portal.Arrival);
    }

    /// <param name="fee">What the hero has to pay, not yet committed.</param>
    private uint Check(Hero hero, Way way, out Exchange fee)
    {
        var terms = way.Terms;
        fee = hero.Items.Exchange();
        if (hero.Dead || hero.PersonNear(terms.Unique) == null) return Failed;
        // Both limits are inclusive: with 30 to 40, heroes of level 30 and of level 40 may enter.
        if (hero.Level < terms.MinLevel || hero.Level > terms.MaxLevel) return WrongLevel;
        if (terms.Quest != 0 && QuestLog.Of(hero).Find(terms.Quest) is not { Completed: true }) return QuestMissing;
        if (hero.Party() == null) return NoParty;
        // A guest who has paid comes back with an empty fee, but must still meet the level, quest
        // and party terms above.
        if (RunFor(hero, way)?.Guests.Contains(hero.Id) == true) return Admitted;
        if (terms.Item != 0 && (!Slots.Bag.Has(way.ItemPosition) || hero.Items.At(way.ItemPosition, terms.Item) == null))
            return ItemMissing;
        if (terms.Item != 0) fee.Spend(way.ItemPosition);
        fee.Notice = MoneyNotice.Lost;
        // Pay only adds the money to the exchange and shows whether it can be paid; Enter commits
        // it.
        return fee.Pay(terms.Money).Fault == ExchangeFault.None ? Admitted : TooPoor;
    }

    /// <summary>
    /// Goes from the keeper to its portal, and from the portal's target map to the dungeon. Null if
    /// the portal, the dungeon or the keeper's entrance row is missing.
    /// </summary>
    private Way? WayOf(uint keeper, ushort itemPosition)
    {
        if (world.Atlas.FindPortal(keeper) is not { } portal || world.GameData.Row("insdg_info", portal.To.Number) is not { } dungeon)
            return null;
        foreach (var row in world.GameData.Rows("insdg_entrance"))
            if (row.Int(1) == keeper) return new(DungeonEntrance.From(row), portal, DungeonInfo.From(dungeon), itemPosition);
        return null;
    }

    private DungeonRun? RunOf(Hero hero) => runs.Find(run => run.Place == hero.Place);

    /// <summary>
    /// A cleared or expired run takes no guests, so the party's next entry opens a new copy with a
    /// new fee.
    /// </summary>
    private DungeonRun? RunFor(Hero hero, Way way) =>
        runs.Find(run => run.Party == hero.Party()?.Id && run.Place.Map == way.Portal.To && run.TakesGuests);

    private sealed record Way(DungeonEntrance Terms, Atlas.Portal Portal, DungeonInfo Dungeon, ushort ItemPosition);

    private sealed class Admission
    {
        public Way? Way { get; set; }
    }
}
