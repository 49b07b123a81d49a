using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Spirit mode: kills fill a hero's gauge, and a full gauge makes skills cheaper for a while.</summary>
public sealed class SpiritDesk(World world)
{
    public const uint Full = 100, PerKill = 20;
    public const uint Lasts = 30_000; // ms

    private const byte Ready = 2;       // a flag of the gauge's message

    /// <summary>It lasts from map to map, until the player logs out.</summary>
    private sealed class Gauge
    {
        public uint Charge;

        /// <summary>When the mode ends, on the world's clock; null while it is off.</summary>
        public long? Until;
    }

    private readonly List<Hero> inMode = [];

    public static bool IsOn(Hero hero) => GaugeOf(hero).Until != null;

    /// <summary>Adds to the hero's gauge, unless the mode is on.</summary>
    public static void Charge(Hero hero, uint points)
    {
        var gauge = GaugeOf(hero);
        if (gauge.Until != null || gauge.Charge == Full) return;
        gauge.Charge = Math.Min(Full, gauge.Charge + Math.Min(points, Full));
        TellCharge(hero);
    }

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.CHAR, P.MP_CHAR_MUSSANG_SYN, (hero, _) => Begin(hero));
        world.Orders.On("spirit", (hero, arguments) => Charge(hero, arguments.Number<uint>(0)));
        world.Events.FillingHeroRecord += (_, record) => record.HeroTotalInfo.MaxMussangPoint = Full;
        world.Events.FillingCharacterRecord += (hero, record) => record.TotalInfo.bMussangMode = IsOn(hero) ? 1 : 0;
        world.Events.Entered += TellCharge;
        world.Events.Killed += (hero, _) => Charge(hero, PerKill);
        world.Events.Leaving += End;
        world.Events.Ticked += Tick;
    }

    private void Begin(Hero hero)
    {
        var gauge = GaugeOf(hero);
        if (hero.Dead || gauge.Charge < Full)
        {
            hero.Reply(MP.CHAR, P.MP_CHAR_MUSSANG_NACK);
            return;
        }
        gauge.Charge = 0;
        gauge.Until = world.Now + Lasts;
        inMode.Add(hero);
        hero.TellAll(MP.CHAR, P.MP_CHAR_MUSSANG_ACK, new MSG_DWORD { dwObjectID = hero.Id, dwData = Lasts });
        TellCharge(hero);
    }

    private void Tick(long now)
    {
        for (var i = inMode.Count - 1; i >= 0; i--)
            if (inMode[i].Dead || now >= GaugeOf(inMode[i]).Until) End(inMode[i]);
    }

    private void End(Hero hero)
    {
        if (!inMode.Remove(hero)) return;
        GaugeOf(hero).Until = null;
        hero.TellAll(MP.CHAR, P.MP_CHAR_MUSSANG_END, new MSGBASE(hero.Id));
    }

    private static void TellCharge(Hero hero)
    {
        var charge = GaugeOf(hero).Charge;
        var news = new MSG_DWORDBYTE { dwObjectID = hero.Id, dwData = charge, bData = charge == Full ? Ready : default };
        hero.Send(MP.CHAR, P.MP_CHAR_MUSSANG_INFO, news);
    }

    private static Gauge GaugeOf(Hero hero) => hero.Player.States.Of<Gauge>();
}
