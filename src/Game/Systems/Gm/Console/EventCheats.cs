/*
 * Matches the first word of a console line, in capitals, and turns the rest into a message to the
 * server or a call on one of the client's sessions. Four groups of commands are tried in turn
 * until one returns true; if none does, the console goes on to its other command sets. A word that
 * should be a number but isn't throws a FormatException, which the console answers with a warning,
 * while a number outside a checked range only makes the command return false.
 */
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.Systems.CheatCall;

namespace VQ.Game.Systems;

/// <summary>The console's commands for events, wars, the jackpot and the server itself.</summary>
internal static class EventCheats
{
    private const int NameField = 17;
    private const int JackpotClass = 32;
    private const int FirstFort = 2_100_000_001;
    private const int Probe = 255; // a protocol without a name

    // By the maps of the sieges: the map that each is linked with.
    private static readonly Dictionary<int, int> siegeMaps =
        new() { [1] = 24, [5] = 0, [6] = 5, [7] = 16, [12] = 62, [16] = 0, [24] = 0, [62] = 0 };

    // The server's number of each setting, and the value that it gets without an argument.
    private static readonly Dictionary<string, (int Number, int Usual)> autoNoteSettings = new()
    {
        ["AUTONOTEENABLE"] = (0, 0),
        ["SETAUTONOTEREPLYTIME"] = (1, 120),
        ["SETAUTONOTEREPLYCHANCE"] = (2, 3),
        ["SETAUTONOTEUSETIME"] = (3, 60),
        ["SETAUTONOTEBLOCKTIME"] = (4, 60),
        ["AUTONOTESYSTEM"] = (5, 0),
    };

    public static bool Run(CheatCall c) => Event(c) || War(c) || Jackpot(c) || Server(c);

    private static bool Event(CheatCall c) => c.Word switch
    {
        "EVENTSTART" => SendPair(c, P.MP_CHEAT_EVENT_START_SYN, c.Arg(1), c.Arg(2)),
        "EVENTREADY" => SendPair(c, P.MP_CHEAT_EVENT_READY_SYN, c.Arg(1), c.Arg(2)),
        "EVENTMAP" => c.Send(P.MP_CHEAT_CHANGE_EVENTMAP_SYN, GmBody.Of(w =>
        {
            // The order of the writes is the layout of the body: a name, then three numbers.
            // Missing arguments go out as an empty name and zeros.
            w.Str(c.ArgS(1), NameField);
            w.I32(c.Arg(2));
            w.I32(c.Arg(3));
            w.I32(c.Arg(4));
        })),
        "SURVIVAL" when c.Up(1) == "START" => c.Send(P.MP_SURVIVAL_READY_SYN, category: MP.SURVIVAL),
        "SURVIVAL" when c.Up(1) == "STOP" => c.Send(P.MP_SURVIVAL_STOP_SYN, category: MP.SURVIVAL),
        "MAPOFF" => c.Send(P.MP_SURVIVAL_MAPOFF_SYN, category: MP.SURVIVAL),
        "SVITEM" => c.Send(P.MP_SURVIVAL_ITEMUSINGCOUNT_SET, GmBody.Of(c.Arg(1)), MP.SURVIVAL),
        _ => false,
    };

    /// <summary>
    /// SIEGEWAR counts as a command only on a map that the table lists: "SIEGEWAR 2" on map 1 sends
    /// 2, 1, 24 and the hero's MunpaID, or 0 while there is no hero. PARTYWARSUGGEST without a
    /// world view sends nothing, yet returns true, so the line isn't treated as a whisper.
    /// </summary>
    private static bool War(CheatCall c) => c.Word switch
    {
        "MUNPACLEAR" => c.Send(P.MP_CHEAT_MUNPADATECLR_SYN),
        "GUILDUNIONCLEAR" => c.SendNumbers(P.MP_CHEAT_GUILDUNION_CLEAR, 0),
        "SGT" or "STARTEVENTGT" => c.Send(P.MP_GTOURNAMENT_EVENT_START, category: MP.GTOURNAMENT, body: GmBody.Of(w =>
        {
            w.Str(c.ArgS(1), NameField);
            w.Str(c.ArgS(2), NameField);
            // The hero's id belongs to the body here, in addition to the dwObjectID that Send
            // fills in.
            w.U32(c.World.HeroId);
        })),
        "EGT" or "ENDEVENTGT" => c.Send(P.MP_GTOURNAMENT_EVENT_END, category: MP.GTOURNAMENT),
        "TOURNAMENTINFO" => c.Send(P.MP_GTOURNAMENT_CHEAT, GmBody.Of(c.Arg(1)), MP.GTOURNAMENT),
        "SIEGEWAR" when siegeMaps.TryGetValue(c.World.MapNum, out var linked) => c.Send(P.MP_SIEGEWAR_CHEAT,
            GmBody.Of(c.Arg(1), c.World.MapNum, linked, (int)(c.World.Hero?.ChrTotalInfo.MunpaID ?? 0)), MP.SIEGEWAR),
        "SWPROFITINFO" => Do(() => c.Game.Siege.ProfitInfoSyn()),
        "FORTWARWAREHOUSEDLG" => Do(() => c.Game.FortWar.AskFortWare(FirstFort)),
        "FORTWARWAREHOUSEDLG1" => Do(() => c.Game.FortWar.AskSiegeWare()),
        "PARTYWARLOCK" => Do(() => c.Game.Dungeon.WarCommand(P.MP_PARTYWAR_LOCK)),
        "PARTYWARSUGGEST" => c.Hub.WorldView is not { } view || Do(() => c.Game.Dungeon.SuggestWar(view.SelectedId)),
        _ => false,
    };

    /// <summary>
    /// Prizes are typed from 1 but sent from 0, so "WANAJACKPOT 3" sends 2. ONOFFJACKPOT without an
    /// argument means 1, which is on. JACKPOTCONTROL multiplies its time by 1000: "JACKPOTCONTROL
    /// TIME 60" sends 0 and 60000. The confirming line appears right after sending, without waiting
    /// for an answer.
    /// </summary>
    private static bool Jackpot(CheatCall c) => c.Word switch
    {
        "WANAJACKPOT" when c.Arg(1) is >= 1 and <= 3 => c.SendNumbers(P.MP_CHEAT_JACKPOT_GETPRIZE, c.Arg(1) - 1),
        "ONOFFJACKPOT" when c.Arg(1, 1) is 0 or 1 => c.SendNumbers(P.MP_CHEAT_JACKPOT_ONOFF, c.Arg(1, 1))
            && c.Say(JackpotClass, "JACKPOT ACTIVATION " + (c.Arg(1, 1) == 1 ? "ON" : "OFF")),
        "JPMONEYPERMONSTER" when c.Arg(1) is >= 0 and <= 1000 => c.SendNumbers(P.MP_CHEAT_JACKPOT_MONEYPERMONSTER, c.Arg(1))
            && c.Say(JackpotClass, $"SET JP_CHIP AS {c.Arg(1)}"),
        "JACKPOTSETTING" => SetChances(c, prize: c.Arg(1), chance: c.Arg(2), percent: c.Arg(3)),
        "JACKPOTCONTROL" when c.Up(1) == "TIME" && c.Arg(2) is >= 0 and <= 3600 =>
            c.SendNumbers(P.MP_CHEAT_JACKPOT_CONTROL, 0, c.Arg(2) * 1000) && c.Say(JackpotClass, "DO AS CONTROL...OK"),
        "JPMONEY" when c.Arg(1) is >= 1 and <= 999_999_999 => Do(() => c.Game.Jackpot.SetTotal((uint)c.Arg(1))),
        _ => false,
    };

    /// <summary>
    /// All three ranges are checked before anything is sent. "JACKPOTSETTING 2 500 10" sends 1, 500
    /// and 10; without arguments the prize is 0, so the result is false.
    /// </summary>
    private static bool SetChances(CheatCall c, int prize, int chance, int percent) =>
        prize is >= 1 and <= 3 && chance is >= 0 and <= 100_000_000 && percent is >= 0 and <= 100
        && c.SendNumbers(P.MP_CHEAT_JACKPOT_PROBABILITY, prize - 1, chance, percent) && c.Say(JackpotClass, "SET CHANGED...OK");

    /// <summary>
    /// GETSERVERINFO without an argument counts as 0 and does nothing. VP sends at least once, so
    /// "VP", "VP 0" and "VP 1" are alike; All reaches the full count because Send returns true. The
    /// settings come from the table: "SETAUTONOTEREPLYTIME" alone sends 1 and 120, and with 30 it
    /// sends 1 and 30.
    /// </summary>
    private static bool Server(CheatCall c) => c.Word switch
    {
        "GETSERVERINFO" when c.Arg(1) == 0 => true,
        "GETSERVERINFO" when c.Arg(1) == 1 => c.Send(P.MP_CHEAT_AGENT_CONDITION),
        "GETSERVERINFO" when c.Arg(1) == 2 => c.Send(P.MP_CHEAT_MAP_CONDITION),
        "VP" => Enumerable.Range(0, Math.Max(1, c.Arg(1))).All(_ => c.Send(Probe)),
        "AUTONOTEDLG" => Do(LegacyLiveMisc.CheatOpenAutoNote),
        _ when autoNoteSettings.TryGetValue(c.Word, out var setting) =>
            SendPair(c, P.MP_CHEAT_AUTONOTE_SETTING_SYN, setting.Number, c.Arg(1, setting.Usual)),
        _ => false,
    };

    /// <summary>
    /// Leaves the category at its default, MP.CHEAT, so only protocols of that category can go
    /// through here.
    /// </summary>
    private static bool SendPair(CheatCall c, int protocol, int first, int second) =>
        c.Send(protocol, new MSG_DWORD2 { dwData1 = (uint)first, dwData2 = second });
}
