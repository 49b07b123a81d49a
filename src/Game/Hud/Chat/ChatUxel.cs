using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>
/// The chat window: history, tabs and input line, and over the world the speech balloons and notices. What a line means,
/// and whether it is sent, is its owner's business.
/// </summary>
public sealed class ChatUxel : IChatUi
{
    private readonly Ui.Root root = Ui.CreateRoot("Chat", 6);
    private readonly ChatHistory history = new();
    private readonly ChatTyping typing;
    private readonly ClickReader rightClicks = new(button: 1);
    private readonly CentreNotices notices;
    private readonly TabNotice skillNotice = new("skill notice", seconds: 2.8), smallNotice = new("small notice", seconds: 4, wraps: true);
    private IChatEvents? events;
    private int tab;
    private int skinVersion;
    private string language = GameLanguage.Current;

    // Created by every build.
    private RectNode? layer;
    private ChatPanels panels = null!;
    private ChatRows rows = null!;
    private ChatTabBar tabs = null!;
    private ChatBalloons balloons = null!;

    public ChatUxel()
    {
        notices = new CentreNotices(root);
        typing = new ChatTyping(this, history, text => events?.OnChatSubmit(text));
        var ticker = root.Rt.Add<UiTicker>();
        ticker.Tick = Tick;
        ticker.LateTick = Draw;
        Build();
        root.Rt.Active = false;
    }

    /// <summary>Takes effect at the next build.</summary>
    public int MaxBytes { get; set; } = ChatRules.MaxInputBytes;

    public Func<char, bool>? CharFilter { get; set; }

    /// <summary>Whether a line contains nothing but the tab's prefix. Enter then closes the input line.</summary>
    public Func<string, bool>? SaysNothing { get; set; }

    /// <summary>Returns the new text of the input line after an arrow key (true for up); null leaves it as it is.</summary>
    public Func<string, bool, string?>? WhisperCycle { get; set; }

    public Action<uint>? LinkClicked { get; set; }

    /// <summary>The sender, the text of the line, and the point on the screen.</summary>
    public Action<string, string, Vector2>? NameClicked { get; set; }

    public string InputText => typing.Text;

    /// <summary>What the client last put into the input line: the prefix of a tab, or a name to whisper to.</summary>
    public string InputPrompt => typing.Prompt;

    public bool InputOpen => typing.IsOpen;

    public bool Typing => typing.HasKeyboard;

    public bool PointerOverHistory => InputOpen && panels.Log.ContainsScreen(Input.MousePosition);

    /// <summary>A finger has just come down on neither the history nor the tabs nor the input line.</summary>
    public bool PressedOutside => panels.All.All(static panel => Ui.PressedOutside(panel.ScreenRect));

    public int LineCount => history.Lines.Count;

    public int BalloonCount => balloons.Count;

    public int NoticeCount => notices.Count;

    public long LastRowId => history.LastId;

    public uint LastLink => LineCount > 0 ? history.Lines[^1].Link : 0;

    /// <summary>How often the rows were filled since the last build.</summary>
    public int RowRefreshes => rows.Refreshes;

    public int TestFacesShown => rows.FacesShown;

    public int TestInputFaces => typing.Line.Faces.Shown;

    private bool Shown => root.Rt.Active;

    public void SetEvents(IChatEvents events) => this.events = events;

    public void Show(bool on)
    {
        if (!on)
        {
            CloseInput();
            balloons.Clear();
        }
        root.Rt.Active = on;
    }

    public void AddLine(
        string text, Color color, bool announcement = false, bool systemText = false, bool compact = false, bool lottery = false,
        bool pickupSize = false)
    {
        var style = StyleOf(compact, lottery, pickupSize, announcement);
        Add(new ChatMessage(text, color) { Style = style, Translated = systemText, Minor = systemText });
    }

    public void AddLinkLine(string text, Color color, uint link) => Add(new ChatMessage(text, color) { Link = link });

    public void AddSpoken(ChatLine said, string text, Color color, uint link = 0) =>
        Add(new ChatMessage(text, color) { Link = link, Said = said });

    internal void Add(ChatMessage message) => history.Add(message);

    internal static RowStyle StyleOf(bool compact, bool lottery, bool pickupSize, bool announcement = false) =>
        pickupSize ? RowStyle.Pickup
        : lottery && HudLayout.NativeWindowsHud ? RowStyle.Lottery
        : compact ? RowStyle.Compact
        : announcement ? RowStyle.Announcement
        : RowStyle.Chat;

    public bool RemoveLine(string text) => history.Remove(message => message.Text == text);

    public bool RemoveSpoken(string speaker, string words) =>
        history.Remove(message => message.Said is { Signed: true } said && said.Name == speaker && said.Text == words);

    public void Clear()
    {
        history.Clear();
        balloons.Clear();
    }

    /// <summary>Replaces the item link in a line with the text that the player typed.</summary>
    public void Unlink(long row) => history.Unlink(row);

    /// <summary>Returns a function that shows a line's translation: under that line, and in the speaker's balloon (0 for none).</summary>
    public Action<string> CaptureTranslation(long row, uint speaker)
    {
        var inBalloon = speaker != 0 ? balloons.Translator(speaker) : null;
        return translation =>
        {
            if (history.AddBelow(row, "↳ " + translation)) inBalloon?.Invoke(translation);
        };
    }

    public void SetTab(int tab)
    {
        this.tab = Math.Clamp(tab, 0, ChatTab.Count - 1);
        tabs.Highlight(this.tab);
    }

    public void SetInput(string text, bool open)
    {
        typing.SetText(text);
        if (open) OpenInput();
    }

    /// <summary>Restores a text that the player has typed. The <see cref="InputPrompt"/> does not change.</summary>
    public void PutBack(string text) => typing.PutBack(text);

    public void OpenInput()
    {
        if (Shown) typing.Open();
    }

    /// <summary>Enter was pressed and belongs to no other window: opens the input line, or sends its text.</summary>
    public void Enter()
    {
        if (InputOpen) typing.Submit();
        else OpenInput();
    }

    public void CloseInput() => typing.Close();

    public void Balloon(uint key, WorldPoint head, string[] lines, Color textColor, float seconds)
    {
        if (Shown && lines is { Length: > 0 }) balloons.Show(key, head, lines, textColor, seconds);
    }

    public void CenterNotice(string text, Color color, float seconds) => CenterNotice(text, color, seconds, typed: false);

    /// <inheritdoc cref="CentreNotices.Show"/>
    internal void CenterNotice(string text, Color color, float seconds, bool typed)
    {
        if (Shown && !string.IsNullOrEmpty(text)) notices.Show(text, color, seconds, typed);
    }

    /// <inheritdoc cref="CentreNotices.Place"/>
    internal Rect? CentreNoticesPlace => notices.Place;

    public void SkillNotice(string text, Color color)
    {
        if (Shown) skillNotice.Show(text, color);
    }

    public void SmallNotice(string text, Color color, bool compact = false)
    {
        if (Shown) smallNotice.Show(text, color, compact ? 0.5f : 1);
    }

    public void Destroy() => root.Rt.Destroy();

    public bool TestToggleFaces()
    {
        typing.ToggleFaces();
        return typing.Line.PickerShown;
    }

    public void TestAddFace(int cell) => typing.AddFace(cell);

    /// <summary>Clicks the name of the newest line that has one.</summary>
    public bool TestNameClick()
    {
        foreach (var line in history.Lines.Reverse().Where(line => line.Sender != null))
        {
            OnNameClicked(line, Screen.Middle);
            return true;
        }
        return false;
    }

    private void Build()
    {
        var hadKeyboard = Typing;
        skinVersion = Skin.Version;
        layer?.Destroy();
        layer = Ui.Stretch(Ui.Node(root.Rt, "chat"));
        balloons = new ChatBalloons(root, HudKit.Overlay(layer, "balloons", HudOrder.Balloons));
        notices.Build(HudKit.Overlay(layer, "notices", HudOrder.Notices));
        panels = new ChatPanels(root, layer);
        rows = new ChatRows(history, panels, link => LinkClicked?.Invoke(link), OnNameClicked);
        tabs = new ChatTabBar(panels.Tabs, chosen => events?.OnChatTab(chosen), history.ScrollBy);
        tabs.Highlight(tab);
        // On devices with a stick, the longer notice is the lower one, so that it does not cover the stick.
        var stick = !HudLayout.WindowsHud || HudLayout.HandheldPc;
        skillNotice.Build(panels.Tabs, stick ? 32 : 2);
        smallNotice.Build(panels.Tabs, stick ? 2 : 32);
        typing.Build(panels.Input, hadKeyboard);
    }

    private void Tick()
    {
        // A keyboard on the screen changes its size; a rebuild would close that keyboard.
        var screenKeyboard = Typing && Ui.HandheldLayout;
        if (!screenKeyboard && (root.Refresh() || skinVersion != Skin.Version)) Build();
        if (language != GameLanguage.Current) history.Translate();
        language = GameLanguage.Current;
        typing.Tick();
        if (rightClicks.Read() && NameClicked != null && !OtherWindowAt(Input.MousePosition)) rows.RightClick(Input.MousePosition);
    }

    /// <summary>
    /// Whether a right click there opens a speaker's menu. The world must ignore it: outside of the name, a row lets clicks through.
    /// </summary>
    public bool TakesRightClick(Vector2 screen) => Shown && !OtherWindowAt(screen) && rows.TakesRightClick(screen);

    private bool OtherWindowAt(Vector2 screen) => UiEvents.HitTest(screen) is { } top && !UiEvents.IsAbove(root.Rt, top);

    private void Draw()
    {
        rows.Refresh(InputOpen);
        balloons.Follow();
        notices.Tick();
        skillNotice.Follow(rows);
        smallNotice.Follow(rows);
    }

    private void OnNameClicked(ChatRow line, Vector2 screen) => NameClicked?.Invoke(line.Sender!, line.Message.Said!.Text, screen);
}
