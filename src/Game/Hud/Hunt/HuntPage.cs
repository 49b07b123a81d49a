using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>The hunt's settings on four tabs. Every change is saved at once, and the page drawn again.</summary>
internal sealed class HuntPage : HudPanel
{
    private const float Width = 558, WideHeight = 609, TallHeight = 896, Margin = 16;

    private readonly HuntTab[] tabs = [new HuntAreaTab(), new HuntSkillsTab(), new HuntPotionsTab(), new HuntHelpTab()];
    private readonly SingleDialogHost question;
    private RectNode? layer;
    private int current;
    private bool drawnHunting;

    public HuntPage(HudUxel hud) : base(hud) => question = new(name => Ui.Stretch(Ui.Node(layer!, name)));

    public bool IsOpen => layer != null;

    public override bool IsMenu => IsOpen;

    public override bool Asks => question.Open;

    private string Message { get; set; } = "";

    private static AutoHunt? Hunt => GameSystems.I?.AutoHunt;

    /// <summary>Opens it without the last message, and outside the skill picker.</summary>
    public void Open()
    {
        tabs[current].LeavePicker();
        Say("");
    }

    /// <summary>Draws it with a line above the start button.</summary>
    public void Say(string message)
    {
        Message = message;
        Draw();
    }

    public void Draw()
    {
        if (Hunt is not { } hunt)
        {
            Close();
            return;
        }
        Remove();
        drawnHunting = hunt.Hunting;
        layer = HudKit.Overlay(Layer, "hunt settings", HudOrder.Dialog);
        HudKit.Dim(layer, "backdrop", 0.48f, Close);
        var rows = new HuntRows(this, DrawFrame(layer), hunt, Root.Portrait);
        tabs[current].Draw(rows);
        if (!tabs[current].Picking)
        {
            if (Message != "") rows.Label(Message, 26, 500, 515);
            rows.Button(hunt.Hunting ? "หยุดบอท" : "เริ่มล่าอัตโนมัติ", 26, 541, 507, () => Say(hunt.ToggleHunt()), hunt.Hunting);
        }
        question.Redraw();
    }

    public void Close()
    {
        question.Close();
        Remove();
    }

    public void Ask(string text, string yes, Action onYes)
    {
        if (layer != null) question.Ask(510, text, yes, onYes);
    }

    public override void Build()
    {
        if (IsOpen) Draw();
    }

    public override void Tick()
    {
        if (!IsOpen) return;
        if (WindowMover.TryTakeEscape(layer))
        {
            if (question.Open) question.Close();
            else Close();
        }
        else if (Hunt?.Hunting != drawnHunting) Say("");
    }

    public override void Hide() => Close();

    private void Remove()
    {
        layer?.Destroy();
        layer = null;
    }

    private RectNode DrawFrame(RectNode into)
    {
        var tall = Root.Portrait;
        var height = tall ? TallHeight : WideHeight;
        var panel = HudKit.Hang(Ui.ClassicPanel(into, "hunt panel").Rt, HudKit.Centre, 0, 0, Width, height);
        panel.Scale = new Vector3(Math.Min(tall ? 1.4f : 1, Math.Min((Root.Width - Margin) / Width, (Root.Height - Margin) / height)));
        WindowMover.Window(panel, "hunt", 48);
        var title = HudKit.Text(panel, "ตั้งค่าบอท", 30, Ui.TextMain, TextAlign.MiddleLeft, new Rect(24, 9, 260, 51));
        MenuSymbol.Heading(title, MenuSymbol.Shape.Bot);
        HudKit.Close(panel, new Rect(494, 11, 48, 48), Close);
        foreach (var (i, tab) in tabs.Index())
        {
            var box = tall ? new Rect(15 + 266 * (i % 2), 66 + 68 * (i / 2), 260, 64) : new Rect(15 + 133 * i, 70, 129, 48);
            HudKit.Tab(panel, tab.Title, i == current, HuntRows.TextSize(tall), box, () => TurnTo(i));
        }
        return panel;
    }

    private void TurnTo(int tab)
    {
        current = tab;
        tabs[tab].Enter();
        Draw();
    }
}
