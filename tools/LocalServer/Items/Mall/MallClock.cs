using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Counts the time of mall goods: tells it at every entry, warns of the last minute, and ends them.</summary>
public sealed class MallClock(World world)
{
    private const long Second = 1_000, LastMinute = 60_000; // ms
    private const long MostAtOnce = 5_000; // ms; on some systems the clock also runs while the computer sleeps
    private const uint Waiting = 0, Worn = 10; // parameters of a costume

    private long counted = world.Now;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD2>(MP.ITEM, P.MP_ITEM_BUF_DEL_SYN, (hero, request) =>
        {
            if (Running(hero).Find(effect => effect.Kind == request.wData1) is { } effect) End(hero, effect);
        });
        world.Events.Entered += TellAll;
        world.Events.Ticked += Count;
        world.Orders.On("malltime", (hero, seconds) => Shorten(hero, seconds.Int(0) * Second));
    }

    /// <summary>What clients are told of a costume or a piece of mall gear.</summary>
    public static SHOPITEMBASE Status(Item item) => (item.Time ?? new(item.Kind, item.Id)).ToWire(item.InUse ? Worn : Waiting);

    /// <summary>Starts the effect of a mall good without using one up.</summary>
    public static void Grant(Hero hero, ushort kind, TimeSpan time)
    {
        Running(hero).RemoveAll(effect => effect.Kind == kind);
        Running(hero).Add(new(kind, hero.World.Book.NewId()) { Ends = DateTimeOffset.Now + time });
        TellAll(hero);
    }

    private static List<MallEffect> Running(Hero hero) => hero.Character.Sections.Of<MallEffects>().Running;

    private static MallEffect[] Times(Hero hero) =>
        [.. Running(hero), .. hero.Character.Items.Select(item => item.Time).OfType<MallEffect>()];

    private static void TellAll(Hero hero) => hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_USEDINFO, InUse(hero, hero));

    /// <summary>The list of the mall goods that a hero uses, for the hero's own client or that of another player.</summary>
    public static RawBody InUse(Hero hero, Hero reader)
    {
        SHOPITEMBASE[] all =
        [
            .. Running(hero).Select(effect => effect.ToWire(MallUseDesk.Working)),
            .. hero.Character.Items.Where(item => item.InUse || item.Time != null).Select(Status),
        ];
        return new RawBody(body =>
        {
            body.U32(reader.Id);
            body.U16((ushort)all.Length);
            foreach (var status in all) status.Write(body);
        });
    }

    private void Count(long now)
    {
        if (now - counted < Second) return;
        var passed = Math.Min(now - counted, MostAtOnce);
        counted = now;
        foreach (var hero in world.Heroes)
            foreach (var time in Times(hero)) Count(hero, time, passed);
    }

    private static void Count(Hero hero, MallEffect time, long passed)
    {
        if (time.Ends == null) time.PlayLeft -= passed;
        if (time.Left() <= 0) End(hero, time);
        else if (time.Left() <= LastMinute && hero.States.Of<Warnings>().Given.Add(time.Kind))
            hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_ONEMINUTE, time.Kind);
    }

    private static void End(Hero hero, MallEffect time)
    {
        if (!Running(hero).Remove(time) && hero.Items.WithId(time.ItemId) is { } item)
        {
            hero.Spend(item);
            if (item.InUse) CostumeDesk.Show(hero, item);
        }
        hero.States.Of<Warnings>().Given.Remove(time.Kind);
        hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_USEEND, time.Kind);
        hero.RecalculatePowers();
    }

    private static void Shorten(Hero hero, long left)
    {
        foreach (var time in Times(hero))
        {
            time.PlayLeft = left;
            if (time.Ends != null) time.Ends = DateTimeOffset.Now.AddMilliseconds(left);
        }
        TellAll(hero);
    }

    private sealed class Warnings
    {
        public HashSet<ushort> Given { get; } = [];
    }
}
