/*
 * Shows one talk of an NPC at a time, in a panel that is built anew from the model whenever the
 * talk or the notice changes or the root's Refresh reports true. ShowTalk and CloseTalk go through
 * Set, which swaps the model, switches the root and calls Build. SetNotice and Tick go through
 * Rebuild, which also carries the scroll position over. The close buttons, the links and Escape
 * change nothing here: they only call the INpcEvents given to SetEvents, and the talk stays until
 * CloseTalk or Show(false).
 */
namespace VQ.Game.Windows;

/// <summary>The window in which an NPC speaks. It only reports that the player wants to close it; its owner does.</summary>
public sealed class NpcUiUxel : INpcUi
{
    public const float PanelWidth = 251, PanelHeight = 389;

    private const float Left = 15, Inner = 221, PageTop = 40, PageHeight = 310;
    private const float TextSize = 14;
    private const float LargestScale = 1.5f, ScreenMargin = 32;

    private readonly Ui.Root root = Ui.CreateRoot("Npc Talk", LegacyKit.WindowOrder);
    private INpcEvents? events;
    private NpcTalkModel? model;
    private RectNode? layer, panel;
    private TalkPageView? page;
    /// <summary>
    /// What Show was last told. A talk that arrives while this is false is still built, but its
    /// root stays inactive until Show(true).
    /// </summary>
    private bool shown;

    public NpcUiUxel()
    {
        root.Go.Add<UiTicker>().Tick = Tick;
        root.Go.Active = false;
    }

    public string Notice { get; private set; } = "";

    public bool TalkOpen => model != null;

    public int LinkCount { get; private set; }

    /// <summary>A dark button in a thin golden frame; the one that closes is green.</summary>
    public static Ui.Btn DialogueButton(Node parent, string caption, Action? action, float size, bool close)
    {
        var button = Ui.BareButton(parent, caption, Ui.TextMain, size, action);
        button.Image.Sprite = Ui.Rounded;
        button.Image.Sliced = true;
        button.Image.Color = Color.Bytes(193, 159, 93);
        var face = Ui.Img(button.Rt, "button face", close ? Color.Bytes(28, 79, 66) : Color.Bytes(33, 42, 55), roundedSprite: true);
        // The inset of 1 leaves a golden edge of the outer image visible. The two corner sizes
        // below differ by the same 1, so the frame is as wide in the corners as along the sides.
        Ui.Stretch(face.Rt, 1, 1, 1, 1);
        button.Image.BorderScale = 2.4f; // corners of 5 units outside, 4 inside
        face.BorderScale = 3;
        // The face was created after the caption and would cover it.
        button.Text!.Node.ToFront();
        return button;
    }

    public void SetEvents(INpcEvents events) => this.events = events;

    public void Show(bool on)
    {
        shown = on;
        if (on) root.Go.Active = TalkOpen;
        else CloseTalk();
    }

    public void ShowTalk(NpcTalkModel model)
    {
        root.Canvas.ToFront();
        Set(model);
    }

    public void CloseTalk() => Set(null);

    public void SetNotice(string text)
    {
        // Without an open talk there is no page, and Rebuild reads its position.
        if (!TalkOpen || text == Notice) return;
        Notice = text;
        Rebuild();
    }

    public void Destroy() => root.Go.Destroy();

    private void Set(NpcTalkModel? talk)
    {
        model = talk;
        // Cleared before Build, which reads it: a notice belongs to the talk in which it was set.
        Notice = "";
        root.Go.Active = shown && TalkOpen;
        Build();
        if (panel != null) ClickGuard.Over(panel, renews: false); // the second half of a double click isn't an answer to this page
    }

    private void Tick()
    {
        if (!TalkOpen) return;
        if (root.Refresh()) Rebuild();
        if (WindowMover.TryTakeEscape(layer)) Close();
    }

    private void Close() => events?.OnNpcClose();

    /// <summary>The same page once more, scrolled as far as it was.</summary>
    private void Rebuild()
    {
        // Read before Build drops the old page. The position is a share from 1 to 0, so if the
        // notice changes the height of the page, the share is kept and not the exact line.
        var position = page!.Position;
        Build();
        page.Position = position;
    }

    private void Build()
    {
        layer?.Destroy();
        layer = panel = null;
        page = null;
        if (model == null) return;
        // The result can be ignored here, as all that depends on the root is built below anyway.
        root.Refresh();
        layer = Ui.Stretch(Ui.Node(root.Rt, "talk"));

        panel = Ui.ClassicPanel(layer, "window").Rt;
        Ui.Place(panel, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(PanelWidth, PanelHeight));
        if (Ui.HandheldLayout && !HudLayout.WindowsHud) panel.Scale = new Vector3(HandheldScale());
        WindowMover.Window(panel, "npc", 21);

        var title = Ui.Label(panel, model.Title, 16, Ui.Gold, TextAlign.MiddleLeft);
        title.BestFit = (11, 16);
        Ui.Box(title.Rt, Left, 2, 210, 23);
        Ui.Box(Ui.CloseButton(panel, Close).Rt, 229, 1, 21, 19);

        // The notice takes its room from the bottom of the page. If it needs 44, the page is 266
        // high instead of 310 and the notice starts at 306, right below it.
        var track = PageHeight - BuildNotice(panel);
        page = new TalkPageView(panel, new Rect(Left, PageTop, Inner, track), model, index => events?.OnNpcLink(index));
        LinkCount = model.Links.Count;
        Ui.Box(DialogueButton(panel, Txt.NpcClose, Close, TextSize, close: true).Rt, Left, 356, Inner, 26);
    }

    /// <returns>The height that it takes from the page.</returns>
    private float BuildNotice(RectNode panel)
    {
        if (Notice.Length == 0) return 0;
        var label = Ui.Label(panel, Notice, TextSize, Ui.Gold, TextAlign.MiddleCenter, wrap: true);
        var needed = Ui.TextHeight(label, Inner) + 4;
        // A notice that needs 120 gets 90 and is cut off, so the page keeps at least 220.
        var height = Math.Clamp(needed, 22, 90);
        label.CutsOff = needed > height;
        Ui.Box(label.Rt, Left, PageTop + PageHeight - height, Inner, height);
        return height;
    }

    /// <summary>
    /// The tighter direction decides, and the panel never shrinks below its own size. A root of 800
    /// by 480 allows 3.06 across and 1.15 down, which gives 1.15; one of 1280 by 720 allows 1.77
    /// down and is held at 1.5.
    /// </summary>
    private float HandheldScale() =>
        Math.Clamp(Math.Min((root.Width - ScreenMargin) / PanelWidth, (root.Height - ScreenMargin) / PanelHeight), 1, LargestScale);
}
