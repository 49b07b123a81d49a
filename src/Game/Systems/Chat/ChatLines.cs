using System.Diagnostics.CodeAnalysis;
using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>A line that was shown, as it was handed in.</summary>
public readonly record struct LogEntry(int Class, string Text);

/// <summary>
/// Every line of the world passes through here: it applies the player's options, keeps the log, and decides between the
/// chat's list and its three kinds of notice.
/// </summary>
public sealed class ChatLines : Feature
{
    private const int LogLimit = 400, LogTrim = 100;
    private const int GoldenMegaphone = 2;

    private static readonly Color noticeColor = Color.Bytes(118, 255, 148);
    private static readonly Color goldenMegaphoneColor = Color.Bytes(255, 255, 180);

    private readonly List<LogEntry> log = [];
    private (string Text, Color Color)? unseenNotice;

    public ChatLines(GameSystems hub) : base(hub) => hub.Hud.SystemMessageSink = text => SystemLine(text);

    /// <summary>Oldest first.</summary>
    public IReadOnlyList<LogEntry> ChatLog => log;

    public int NoticesShown { get; private set; }

    public int ItemNotices { get; private set; }

    public string? LastItemNotice { get; private set; }

    private ChatUxel Window => Hub.ChatUi;

    /// <summary>Adds a line of the game itself, which is translated into the player's language.</summary>
    /// <param name="announcement">Whether the line only goes into the log, because the caller shows it.</param>
    public void AddLine(
        int cls, string? text, bool announcement = false, bool skillNotice = false, bool compact = false, bool lottery = false)
    {
        if (!skillNotice && cls is ChatClass.SysMsg or ChatClass.GetItem or ChatClass.GetMoney) CountNotice(text);
        if (!FilterAndLog(cls, ref text, out var link)) return;
        if (skillNotice) Window.SkillNotice(ChatMessage.Localized(text), ChatRules.Color(cls));
        else if (!announcement) Route(cls, text, translated: true, link, compact, lottery);
    }

    /// <summary>Adds a line that must not be translated: an operator's text, or one with a player's name in it.</summary>
    public void AddTyped(int cls, string? text, bool announcement = false)
    {
        if (FilterAndLog(cls, ref text, out var link) && !announcement) Route(cls, text, translated: false, link);
    }

    /// <summary>Adds what a player has said.</summary>
    public void AddSpoken(ChatLine said)
    {
        var text = said.Line;
        if (FilterAndLog(said.Class, ref text, out var link)) Window.AddSpoken(said, text, ChatRules.Color(said.Class), link);
    }

    /// <summary>Tells the player something: a notice, which fades after a few seconds.</summary>
    /// <param name="keep">Whether the line is also kept in the chat's list, where it can be read later.</param>
    public void SystemLine(string? text, bool keep = false)
    {
        AddLine(ChatClass.SysMsg, text);
        if (keep && !SwitchedOff(ChatClass.SysMsg)) KeepInList(text);
    }

    /// <summary>Keeps a system notice, which fades after a few seconds, in the list as well.</summary>
    public void KeepInList(string? text, bool compact = false)
    {
        if (string.IsNullOrEmpty(text)) return;
        Window.AddLine(text, ChatRules.Color(ChatClass.SysMsg), systemText: true, compact: compact);
    }

    /// <summary>Removes the newest line with this text from the list, because it is no longer true.</summary>
    public void Withdraw(string text) => Window.RemoveLine(ChatMessage.Localized(text));

    /// <summary>Shows a text in the middle of the screen.</summary>
    /// <param name="typed">Whether a person has written the text, which must not be translated then.</param>
    public void Notice(string? text, bool typed = false)
    {
        if (string.IsNullOrEmpty(text)) return;
        Window.CenterNotice(text, noticeColor, ChatRules.NoticeSeconds, typed);
        NoticesShown++;
    }

    /// <summary>A shout to the whole server, which no option hides.</summary>
    public void Megaphone(string text, int type)
    {
        Remember(ChatClass.ShoutItem, text);
        Window.AddLine(text, type == GoldenMegaphone ? goldenMegaphoneColor : ChatRules.MegaphoneColor, announcement: true);
    }

    protected internal override void ForgetHero()
    {
        unseenNotice = null;
        Window.Clear();
        log.Clear();
    }

    protected internal override void Bind(GameClient game) => game.Chat.Megaphone += Megaphone;

    // The flow greets the player ("reconnected", a guest's id) a frame before the window appears, and the server tells on arrival how
    // a quest has ended.
    protected internal override void Show(bool on)
    {
        if (on && unseenNotice is { } notice) Window.SmallNotice(notice.Text, notice.Color);
        unseenNotice = null;
    }

    private void CountNotice(string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        LastItemNotice = text;
        ItemNotices++;
    }

    private bool FilterAndLog(int cls, [NotNullWhen(true)] ref string? text, out uint link)
    {
        link = 0;
        if (string.IsNullOrEmpty(text) || SwitchedOff(cls)) return false;
        link = ItemLinkText.Parse(ref text);
        Remember(cls, text);
        return true;
    }

    private static bool SwitchedOff(int cls) => cls switch
    {
        ChatClass.General => GameOptions.NoChatting,
        ChatClass.SysMsg => GameOptions.NoSystemMsg,
        ChatClass.Tips => Settings.Int("vq.options.tips", 1) == 0,
        ChatClass.GetItem or ChatClass.GetMoney => GameOptions.NoItemMsg,
        ChatClass.GetExp => GameOptions.NoExpMsg,
        _ => false,
    };

    private void Remember(int cls, string text)
    {
        log.Add(new LogEntry(cls, text));
        if (log.Count > LogLimit) log.RemoveRange(0, LogTrim);
    }

    private void Route(int cls, string text, bool translated, uint link, bool compact = false, bool lottery = false)
    {
        var color = ChatRules.Color(cls);
        if (cls == ChatClass.PrintBoss || text.StartsWith("[EVENT RANK]", StringComparison.OrdinalIgnoreCase))
        {
            Notice(text, typed: !translated);
            return;
        }
        if (cls is ChatClass.SysMsg or ChatClass.GetItem)
        {
            if (translated) text = ChatMessage.Localized(text);
            if (Hub.Visible && GameFlow.I is not { State: FlowState.Loading }) Window.SmallNotice(text, color, compact);
            else unseenNotice = (text, color);
            return;
        }
        var pickup = cls == ChatClass.GetExp && HudLayout.NativeWindowsHud;
        Window.Add(new ChatMessage(text, color)
        {
            Translated = translated,
            Link = link,
            Minor = cls is ChatClass.MonsterSpeech or ChatClass.GetMoney or ChatClass.GetExp,
            Framed = cls == ChatClass.Dungeon, // guild chat has the same colour
            Style = ChatUxel.StyleOf(compact, lottery, pickup),
        });
    }
}
