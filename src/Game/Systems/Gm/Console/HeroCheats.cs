/*
 * Turns a typed word about the hero into a message, a map change or a change of local settings.
 * Run picks an arm by the word, and the helpers below bring the arguments into range before they
 * are used. No state is kept between calls, so these commands need no order among themselves. An
 * unknown word, or an arm whose guard fails, gives false.
 */
using VQ.Net;
using static VQ.Game.Systems.CheatCall;

namespace VQ.Game.Systems;

/// <summary>The console's commands for the hero's own values and whereabouts.</summary>
internal static class HeroCheats
{
    private const int LeastAttribute = 12, MostAttribute = 400;
    /// <summary>
    /// At this limit DAMAGE sends 1,000,000,000, which still fits an int.
    /// </summary>
    private const float MostDamage = 1000;
    private const uint ByGameMaster = 3; // kind of map change

    /// <summary>
    /// MAP and GOMAP take a channel counted from 1 and pass it on counted from 0, so 2 becomes 1,
    /// and 0 is refused. LEVELUP asks for at least the next level: at level 30, 10 sends 31 and 50
    /// sends 50.
    /// </summary>
    public static bool Run(CheatCall c) => c.Word switch
    {
        "LIFE" => c.SendWord(P.MP_CHEAT_LIFE_SYN, c.Arg(1)),
        "MP" => c.SendWord(P.MP_CHEAT_MP_SYN, c.Arg(1)),
        "MANA" => c.SendWord(P.MP_CHEAT_MANA_SYN, c.Arg(1)),
        "FAME" => c.SendWord(P.MP_CHEAT_FAME_SYN, c.Arg(1)),
        "SUNG" => c.SendWords(P.MP_CHEAT_MUGONGSUNG_SYN, c.Arg(1), c.Arg(2)),
        "MONEY" => c.SendNumbers(P.MP_CHEAT_MONEY_SYN, c.Arg(1)),
        "LEVELUP" => c.SendWord(P.MP_CHEAT_LEVELUP_SYN, Math.Max(c.Arg(1, 1), c.World.Level + 1)),
        "ABIL" => c.SendNumbers(P.MP_CHEAT_ABILITYEXP_SYN, c.Arg(1)),
        "STR" => Attribute(c, P.MP_CHEAT_GENGOL_SYN),
        "AGI" => Attribute(c, P.MP_CHEAT_MINCHUB_SYN),
        "CON" => Attribute(c, P.MP_CHEAT_CHERYUK_SYN),
        "INT" => Attribute(c, P.MP_CHEATE_SIMMEK_SYN),
        "GTFTGSFJ" => c.SendWord(P.MP_CHEAT_CHANGE_MAINATTR_SYN, c.Arg(1)),
        "ESKSKHFZ" => c.SendWord(P.MP_CHEAT_CHANGE_SUBATTR_SYN, c.Arg(1)),
        "DAMAGE" when c.ArgF(1, 100) <= MostDamage => c.SendNumbers(P.MP_CHEAT_DAMAGE_SYN, (int)(Math.Max(0, c.ArgF(1, 100)) * 1_000_000)),
        "MUSSANG" => c.Send(P.MP_CHEAT_MUSSANG_READY),
        "TIMESET" => Do(() => c.Game.Send(MP.CHEAT, P.MP_CHEAT_ADDTIME, new MSG_INT { nData = c.Arg(1) })),
        "STAGE" => c.Send(P.MP_CHEAT_STAGE_SYN, new MSG_BYTE { bData = (byte)c.Arg(1) }),
        "MOVE" => c.Send(P.MP_CHEAT_MOVE_SYN, new MOVE_POS { dwMoverID = c.World.HeroId, cpos = new(Axis(c.ArgF(1)), Axis(c.ArgF(2))) }),
        "MAP" when c.Arg(2, 1) > 0 =>
            c.Send(P.MP_CHEAT_CHANGEMAP_SYN, new MSG_NAME_DWORD2 { dwData1 = (uint)c.Arg(1), dwData2 = (uint)(c.Arg(2, 1) - 1) }),
        "GOMAP" when c.Arg(2, 1) > 0 => Do(() => c.Game.ChangeMap(c.Arg(1), itemIdx: 0, itemPos: 0, ByGameMaster, c.Arg(2, 1) - 1)),
        "CAMERAMODE" => ShowHero(c),
        "RELOAD" => c.Send(P.MP_CHEAT_RELOADING),
        "VOLUME" => SetVolume(Volumes.Effects, c.ArgF(2, 1)) && SetVolume(Volumes.Music, c.ArgF(3, 1)),
        _ => false,
    };

    /// <summary>
    /// With 0 nothing is sent, yet the result is true. A number outside the range becomes the least
    /// one, so 500 sends 12, not 400.
    /// </summary>
    private static bool Attribute(CheatCall c, int protocol) =>
        c.Arg(1) == 0 || c.SendWord(protocol, c.Arg(1) is >= LeastAttribute and <= MostAttribute ? c.Arg(1) : LeastAttribute);

    /// <summary>
    /// Clamped before the cast, so that -5 gives 0 and 70000 gives 65535 instead of a wrapped
    /// position.
    /// </summary>
    private static ushort Axis(float cm) => (ushort)Math.Clamp(cm, 0, ushort.MaxValue);

    private static bool ShowHero(CheatCall c)
    {
        // The local view changes at once, without waiting for an answer.
        c.Hub.WorldView?.CheatHeroVisible(c.Arg(1) != 0);
        return c.Send(P.MP_USERCONN_SETVISIBLE, GmBody.Of((int)c.World.HeroId, c.Arg(1)), MP.USERCONN);
    }

    /// <summary>
    /// Rounded before the cast, which would cut 45.6 down to 45; a share of 1.7 ends as 100.
    /// </summary>
    private static bool SetVolume(string key, float share) =>
        Do(() => Settings.Set(key, (int)Math.Clamp(MathF.Round(share * 100), 0, 100)));
}
