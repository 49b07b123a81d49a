/*
 * Runs a wheel whose cells are the first rows of the ItemLucker table. Spin draws a cell by
 * weight, then takes the price and gives the prize in one exchange; the day of the last spin is
 * kept with the character. CellCount decides for all parts whether the wheel is open, and game
 * masters can shut it for everybody.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The wheel: the first spin of a day is free, each further one costs gold.</summary>
public sealed class LuckyDrawDesk(World world)
{
    private const int Cells = 84, ItemColumn = 1, CountColumn = 2, WeightColumn = 3;
    private const int Price = 2; // gold
    private const uint Closed = 1, TooPoor = 2, BagFull = 3, FreeSpin = 100, NoFreeSpin = 101; // all travel as refusals
    private const int GameMastersSwitch = 244;

    /// <summary>
    /// Shared by all heroes and held in memory only, so the wheel is open again after a restart.
    /// </summary>
    private bool shut;

    /// <summary>
    /// 0 means closed, either shut or without rows. Of 100 rows the first 84 count; of 60, all do.
    /// </summary>
    private int CellCount => shut ? 0 : Math.Min(Cells, world.GameData.Rows("ItemLucker").Count);

    private static DateOnly Today => DateOnly.FromDateTime(DateTime.Now);

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.ITEM, P.MP_ITEM_LUCKER_SYN, (hero, _) => Spin(hero));
        world.GameMasters.On<MSG_BYTE>(GameMastersSwitch, (master, open) =>
        {
            shut = open.bData == 0;
            foreach (var hero in world.Heroes) Announce(hero);
            master.Report(done: true);
        });
        world.Events.Entered += Announce;
        world.Events.LoggedIn += hero =>
        {
            if (CellCount > 0) Tell(hero, IsFree(hero) ? FreeSpin : NoFreeSpin);
        };
    }

    // The flag stands at the end of the channel's rates.
    private void Announce(Hero hero) => hero.Send(MP.USERCONN, P.MP_USERCONN_CURRENT_CHANNEL_RATE, new RawBody(body =>
    {
        // The body has no field names, so the order and size of these writes must stay as they
        // are.
        const int Rates = 5, Unread = 13;
        body.U32(hero.Id);
        body.U16((ushort)hero.Place!.Channel);
        for (var i = 0; i < Rates; i++) body.F32(1);
        body.Zero(Unread);
        body.Bool(false); // a war is going on
        body.Bool(CellCount > 0);
    }));

    private void Spin(Hero hero)
    {
        if (CellCount == 0 || hero.Dead)
        {
            Tell(hero, Closed);
            return;
        }
        var rows = world.GameData.Rows("ItemLucker");
        // A weight below 1 counts as 1, so weights of 0, 3 and 6 are drawn as 1, 3 and 6.
        var cell = world.Chance.Pick([.. Enumerable.Range(0, CellCount)], i => Math.Max(1, rows[i].Int(WeightColumn)));
        var free = IsFree(hero);
        var exchange = hero.Items.Exchange().Pay(free ? 0 : Price, Purse.Gold);
        exchange.Give(rows[cell].Int(ItemColumn), (uint)Math.Max(1, rows[cell].Int(CountColumn)));
        // The day is noted only after this succeeds, so a spin refused for a full bag does not use
        // up the free one.
        if (!exchange.Commit())
        {
            Tell(hero, exchange.Fault switch { ExchangeFault.TooPoor => TooPoor, ExchangeFault.NoRoom => BagFull, _ => Closed });
            return;
        }
        hero.Character.Sections.Of<LuckyDraws>().LastFree = Today;
        // Clients count cells from 1: row 0 is sent as 1.
        hero.Reply(MP.ITEM, P.MP_ITEM_LUCKER_ACK, (uint)cell + 1);
        hero.Receive(exchange);
        if (free) Tell(hero, NoFreeSpin);
    }

    /// <summary>
    /// A new character has the default date, which is not today, so its first spin is free.
    /// </summary>
    private static bool IsFree(Hero hero) => hero.Character.Sections.Of<LuckyDraws>().LastFree != Today;

    private static void Tell(Hero hero, uint code) =>
        hero.Reply(MP.ITEM, P.MP_ITEM_LUCKER_NACK, code);

    private sealed class LuckyDraws
    {
        public DateOnly LastFree { get; set; }
    }
}
