using System.Globalization;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Systems;

/// <summary>Sends what the player types in the chat: the selected tab, the checks for every line, and the reason for a refusal.</summary>
public sealed class ChatSubmission : Feature, IChatEvents
{
    private const double SpacingSeconds = 1;
    private const double ServerAnswerSeconds = 5; // a later refusal is not about a typed line
    private const double LongAgo = -10;
    private const int SiegeObservers = 2;
    private const int FilteredMsg = 27, TooFastMsg = 697, ObserverMsg = 1145, MutedMsg = 2660;

    private readonly ChatChannels channels;
    private int tab;
    private double lastChatTime = LongAgo;
    private string lastTyped = ""; // as it stood in the input line

    public ChatSubmission(GameSystems hub) : base(hub)
    {
        channels = new ChatChannels(hub);
        Window.SetEvents(this);
        Window.MaxBytes = ChatRules.MaxInputBytes;
        Window.CharFilter = ChatRules.ValidChar;
        Window.SaysNothing = line => line == TabPrefix();
        Window.LinkClicked = link => hub.Items?.RequestItemLink(link);
        Window.NameClicked = (name, line, at) => LegacyCharMenu.ShowChatLineMenu(name, line, at);
        Window.WhisperCycle = (line, up) => hub.Chat?.CycleWhisper(line, up);
        WorldCamera.WheelTaken = () => Window.PointerOverHistory;
    }

    public int ChatSent { get; private set; }

    public int ChatRefused { get; private set; }

    /// <summary>Why the last line was refused; null when it wasn't.</summary>
    public string? LastChatRefusal { get; private set; }

    private ChatUxel Window => Hub.ChatUi;

    private static string TooFast => GameText.Msg(TooFastMsg, Txt.ChatTooFast);

    public void OnChatTab(int tab)
    {
        this.tab = Math.Clamp(tab, 0, ChatTab.Count - 1);
        Window.SetTab(this.tab);
        Window.SetInput(TabPrefix(), open: true);
    }

    public string TabPrefix() => channels.Prefix(tab);

    public void OnChatSubmit(string text)
    {
        var addressed = IsAddress(Window.InputPrompt) && text.StartsWith(Window.InputPrompt, StringComparison.Ordinal);
        if (Submit(text, fromCode: false, addressed) is { } refusal) Refuse(refusal);
        else
        {
            lastTyped = text;
            Window.SetInput(TabPrefix(), open: false);
        }
    }

    /// <summary>Returns null when the line was sent or is empty, otherwise why it was refused. The player is not told.</summary>
    /// <param name="fromCode">The client made the text, including the addressee, so it may contain any character.</param>
    public string? SubmitChat(string? text, bool fromCode = false) => Submit(text, fromCode, addressed: fromCode);

    /// <summary>Whispers to a player, whatever the name is. Returns what SubmitChat does.</summary>
    public string? Whisper(string name, string text) => Submit($"/{name} {text}", fromCode: false, addressed: true);

    /// <summary>Sends a link to an item in the current tab. Returns why it was refused, or null. The player is told.</summary>
    public string? SendItemLink(ITEMBASE? item)
    {
        if (item == null) return null;
        var refusal = SubmitChat(ItemLinkText.Make(TabPrefix(), item.Id, item.InfoIdx), fromCode: true);
        if (refusal != null) Refuse(refusal);
        return refusal;
    }

    public void Refuse(string text)
    {
        LastChatRefusal = text;
        ChatRefused++;
        Log.Info("[VQ] chat refused: " + text);
        Hub.Refuse(text);
    }

    /// <param name="until">Unix seconds.</param>
    public static string MuteText(long until)
    {
        var latest = DateTimeOffset.MaxValue.AddDays(-1).ToUnixTimeSeconds();
        var end = DateTimeOffset.FromUnixTimeSeconds(Math.Clamp(until, 0, latest)).LocalDateTime;
        return ItemDb.Msg(MutedMsg) is { Length: > 0 } format
            ? ItemDb.Printf(format, end.Year, end.Month, end.Day, end.Hour, end.Minute, end.Second)
            : GameLanguage.Fill(Txt.ChatMuted, end.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture));
    }

    protected internal override void ForgetHero()
    {
        channels.WhisperTarget = "";
        tab = ChatTab.All;
        Window.SetTab(tab);
        Window.SetInput("", open: false);
    }

    protected internal override void Bind(GameClient game)
    {
        game.Chat.Line += NoteWhisperPartner;
        game.Chat.WhisperFailed += OnWhisperFailed;
        game.Chat.TooFast += OnTooFast;
        game.Chat.MuteChanged += until => Hub.SystemLine(until < 1 ? Txt.ChatUnmuted : MuteText(until));
    }

    protected internal override void Attach(GameClient game, WorldSync world) => lastChatTime = LongAgo;

    protected internal override void Destroy() => WorldCamera.WheelTaken = null;

    /// <param name="addressed">The client wrote the addressee, so a line that begins with "/" is a whisper and never a command.</param>
    private string? Submit(string? text, bool fromCode, bool addressed)
    {
        LastChatRefusal = null;
        if (string.IsNullOrWhiteSpace(text)) return null;
        if (ClosedCommand(text) is { } closed) return closed;
        if (Game is not { World.Hero: { } hero } game) return Txt.ChatNoConnection;
        if ((TextFault(text, fromCode) ?? SpeakerFault(game, hero)) is { } fault) return fault;

        var outcome = channels.Send(game, hero, text, addressed);
        if (!outcome.Sent) return outcome.Refusal;
        lastChatTime = Clock.Unscaled;
        lastTyped = "";
        ChatSent++;
        return null;
    }

    /// <summary>True for "/NAME ", which is how the client begins a whisper for the player.</summary>
    private static bool IsAddress(string prompt) => prompt is ['/', not ' ', .., ' '];

    private static string? ClosedCommand(string text) =>
        text.Split((char[]?)null, 2, StringSplitOptions.RemoveEmptyEntries)[0].ToLowerInvariant() switch
        {
            ".war" or ".raid" => Txt.ChatTitansOff,
            ".fh" => Txt.ChatEventClosed,
            _ => null,
        };

    private static string? TextFault(string text, bool fromCode)
    {
        if (ChatRules.Bytes(text) > ChatRules.MaxInputBytes) return GameLanguage.Fill(Txt.ChatTooLong, ChatRules.MaxInputBytes);
        if (!fromCode && (ChatSession.HasItemLink(text) || !text.All(ChatRules.ValidChar))) return Txt.ChatBadChar;
        return !GameSystems.CheatEnable && ItemDb.ChatFiltered(text) ? GameText.Msg(FilteredMsg, Txt.ChatFiltered) : null;
    }

    private string? SpeakerFault(GameClient game, SEND_HERO_TOTALINFO hero)
    {
        if (game.Chat.MutedUntil > game.UnixTime) return MuteText(game.Chat.MutedUntil);
        if (!GameSystems.CheatEnable && Clock.Unscaled - lastChatTime < SpacingSeconds) return TooFast;
        var observes = game.Dungeon.BattleKind == PartyBattleKind.Siege && hero.BaseObjectInfo.BattleTeam == SiegeObservers;
        return observes ? ItemDb.Msg(ObserverMsg) : null;
    }

    private void NoteWhisperPartner(ChatLine line)
    {
        if (line.Class != ChatClass.Whisper || IncomingChat.SwitchedOff(line)) return;
        var before = TabPrefix();
        if (line.WhisperSent || channels.WhisperTarget.Length == 0) channels.WhisperTarget = line.Name;
        if (line.WhisperSent) lastTyped = "";
        // The echo takes a while: keep what the player has typed since.
        if (line.WhisperSent && tab == ChatTab.Whisper && Window.InputText == before) Window.SetInput(TabPrefix(), open: false);
    }

    private void OnWhisperFailed(int code)
    {
        LastChatRefusal = code switch
        {
            1 => GameText.Msg(125, Txt.WhisperNoName),
            2 => GameText.Msg(2641, Txt.WhisperOffline),
            3 => GameText.Msg(127, Txt.WhisperRefused),
            _ => GameText.Msg(128, Txt.WhisperError),
        };
        Hub.AddLine(ChatClass.Whisper, LastChatRefusal);
        // Requests such as "follow" travel as whispers too, but nothing was typed for them.
        if (lastTyped.StartsWith('/') && Clock.Unscaled - lastChatTime < ServerAnswerSeconds) PutBackTyped();
    }

    private void OnTooFast()
    {
        if (Game?.Chat.LastWasCommand != false || Clock.Unscaled - lastChatTime >= ServerAnswerSeconds) return;
        Refuse(TooFast);
        PutBackTyped();
    }

    /// <summary>Gives the refused line back to a player who hasn't begun another one.</summary>
    private void PutBackTyped()
    {
        var prefix = TabPrefix();
        if (lastTyped.StartsWith(prefix, StringComparison.Ordinal) && Window.InputText == prefix) Window.PutBack(lastTyped);
        lastTyped = "";
    }
}
