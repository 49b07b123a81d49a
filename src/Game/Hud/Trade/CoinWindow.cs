using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>What the coin market and the coin pool share: a panel over the HUD, its question, and the ways in and out.</summary>
internal abstract class CoinWindow : HudPanel
{
    protected static readonly Color Warning = new(1, 0.45f, 0.4f);

    private readonly string name;
    private readonly Vector2 size;
    private readonly SingleDialogHost question;
    private RectNode? layer;
    private bool demoDue;

    /// <param name="option">A start option that opens the window by itself, once, for demonstrations.</param>
    protected CoinWindow(HudUxel hud, string name, Vector2 size, string option) : base(hud)
    {
        (this.name, this.size) = (name, size);
        question = new(dialog => HudKit.Overlay(layer!, dialog, HudOrder.Dialog));
        demoDue = StartOptions.Has(option);
        Demo = StartOptions.Value(option);
    }

    public bool IsOpen => layer != null;

    public override bool Asks => question.Open;

    /// <summary>Null outside a demonstration.</summary>
    protected string? Demo { get; }

    /// <summary>A further condition, besides those of all coin windows, under which it closes.</summary>
    protected virtual bool MustClose => false;

    public void Open()
    {
        if (Game is not { World: not null } game) return;
        Hud.CloseSystems();
        Begin(game);
        Draw();
    }

    public void Close()
    {
        question.Close();
        Remove();
    }

    public override void Build()
    {
        if (IsOpen) Draw();
    }

    public override void Hide() => Close();

    public override void Tick()
    {
        if (!IsOpen)
        {
            if (!demoDue || Game?.World?.Hero == null || Hud.World is not { Ready: true }) return;
            demoDue = false;
            Open();
        }
        else if (Game is not { World: not null } game || Hud.World == null || MustClose) Close();
        else if (WindowMover.TryTakeEscape(layer))
        {
            if (question.Open) question.Close();
            else Close();
        }
        else if (!question.Open) Step(game);
    }

    /// <summary>Before it is first drawn.</summary>
    protected abstract void Begin(GameClient game);

    protected abstract void Fill(RectNode panel, GameClient game);

    /// <summary>Once a frame, but not while its question is open.</summary>
    protected abstract void Step(GameClient game);

    protected void Draw()
    {
        if (Game is not { World: not null } game)
        {
            Close();
            return;
        }
        Remove();
        layer = HudKit.Overlay(Layer, name, HudOrder.Window);
        var panel = HudKit.Hang(Ui.ClassicPanel(layer, "panel").Rt, HudKit.Centre, 0, 0, size.X, size.Y);
        panel.Scale = new Vector3(Math.Min(1, Math.Min((Root.Width - 24) / size.X, (Root.Height - 24) / size.Y)));
        WindowMover.Window(panel, name, 48);
        HudKit.Close(panel, new Rect(size.X - 62, 10, 46, 46), Close);
        Fill(panel, game);
        question.Redraw();
    }

    protected void Confirm(string text, Action confirmed)
    {
        if (layer != null && !question.Open) question.Ask(620, text, "ยืนยัน", confirmed + Draw, Draw);
    }

    private void Remove()
    {
        layer?.Destroy();
        layer = null;
    }
}
