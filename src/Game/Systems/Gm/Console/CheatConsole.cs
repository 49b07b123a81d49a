using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The commands that a game master types after "/". They work once the unlock word has been typed.</summary>
public sealed class CheatConsole(GameSystems hub) : Feature(hub)
{
    private const int WelcomeClass = 28;
    private const int OnUnnamedMapMsg = 430, PositionMsg = 431;

    private static readonly string[] welcome =
    [
        "01001010010101110100101010101010010010011",
        "01001 [ ยินดีต้อนรับสู่โลกแห่งความเป็นจริง ] 11011",
        "11001101010100111010100001010010101111011",
    ];

    private static readonly string[] idleWords =
    [
        "DS", "DH", "UVP", "SKILLCLEAR", "CLEARSTATE", "KILLMONSTER", "SKILLOPTION", "VUDAREDU",
        "GUILDFIELDWAR0", "GUILDFIELDWAR1", "GUILDFIELDWAR2", "GUILDFIELDWAR3", "GUILDFIELDWAR4", "GUILDFIELDWAR5",
    ];

    private readonly ItemOptionCheats options = new();
    private readonly MerchantCheats merchant = new();

    /// <param name="text">A line of chat without its "/".</param>
    /// <returns>False when the text is no command, or has invalid values. It is then treated as a whisper.</returns>
    public bool CheatFunc(string text)
    {
        if (Game is not { Ticket.UserLevel: >= 1 and <= 3, World: not null } game) return false;
        var call = new CheatCall(Hub, game, text);
        if (call.Word == "") return false;
        if (call.Word.Equals(Deployment.Current.ConsoleWord, StringComparison.OrdinalIgnoreCase))
        {
            GameSystems.CheatEnable = true;
            foreach (var line in welcome) Hub.AddLine(WelcomeClass, line);
            return true;
        }
        if (!GameSystems.CheatEnable) return false;
        try
        {
            return HeroCheats.Run(call) || PlayerCheats.Run(call) || ItemCheats.Run(call) || EventCheats.Run(call)
                || options.Run(call) || merchant.Run(call) || idleWords.Contains(call.Word);
        }
        catch (FormatException)
        {
            return call.Warn(CheatCall.BadNumber);
        }
    }

    protected internal override void Bind(GameClient game) => game.CheatLine += OnCheatLine;

    private void OnCheatLine(int cls, int msg, string? text, object[] args)
    {
        var line = (msg, args) switch
        {
            (0, _) => text,
            (PositionMsg, [int map, var channel, var x, var z]) =>
                GameTables.HasMapName(map) ? ItemDb.Msg(PositionMsg, GameTables.MapName(map), channel, x, z) : ItemDb.Msg(OnUnnamedMapMsg),
            _ => GameText.Format(msg, args),
        };
        // Keep the lines: an answer may have several, and only one fits into the notice.
        if (cls == ChatClass.SysMsg) Hub.SystemLine(line, keep: true);
        else Hub.AddLine(cls, line);
    }
}
