using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The windows of two keys: the exit dialog with its choice of payment, and the rules of rebirth.</summary>
public sealed class LegacyMacroWindows : LegacyKit
{
    private static LegacyMacroWindows? i;

    private readonly ExitDialog exit;
    private readonly PaymentPanel payment;
    private readonly RebornDialog reborn;

    public LegacyMacroWindows() : base("Legacy macro windows", WindowOrder)
    {
        exit = new ExitDialog(this);
        payment = new PaymentPanel(this, back: () => ShowInFront(exit!));
        reborn = new RebornDialog(this);
    }

    public static LegacyMacroWindows? I => i is { Alive: true } ? i : null;

    public static bool ExitOpen => I is { exit.Open: true } or { payment.Open: true };

    public static bool RebornOpen => I is { reborn.Open: true };

    public static LegacyMacroWindows Get() => GetOrCreate(ref i);

    public static void ToggleExit()
    {
        var wasOpen = ExitOpen;
        Get().payment.Hide();
        if (wasOpen) Get().exit.Hide();
        else Get().ShowInFront(Get().exit);
    }

    public static void ChoosePayment()
    {
        Get().exit.Hide();
        Get().ShowInFront(Get().payment); // it may have been open behind the bag
    }

    /// <summary>Keeps the exit dialog or the choice of payment in front of what opens by itself.</summary>
    public static void KeepInFront()
    {
        if (ExitOpen) Get().PutInFront();
    }

    public static void ToggleReborn() => Get().reborn.Toggle();

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        if (!ExitOpen) Root.Canvas.Order = WindowOrder;
        // One of them may lie in front of a menu. While that is open no shortcut works, so Escape is handled here.
        if (WindowMover.TryTakeEscape(exit.Frame)) exit.Hide();
        if (WindowMover.TryTakeEscape(payment.Frame)) payment.Hide();
        var loading = GameFlow.I?.State == FlowState.Loading;
        if (InWorld() && !loading) return;
        // While the hero's data for another map are awaited, the player can still quit: the line may have gone dead.
        if (!loading && Game is { World: not null, State: GameState.EnteringWorld }) reborn.Hide();
        else HideAll();
    }

    private void ShowInFront(LegacyWindow dialog)
    {
        dialog.Show();
        PutInFront();
    }

    /// <summary>
    /// Puts the kit in front of everything that is open. The HUD's windows lie above those of the kits: behind one of them, the dialog
    /// would not be seen, and the button that opens it would seem dead.
    /// </summary>
    private void PutInFront()
    {
        var behind = WindowMover.All.Any(static open => open is { Hud: false, Running: true, Panel.Canvas.Order: > WindowOrder });
        Root.Canvas.Order = behind ? HudOrder.Dialog : WindowOrder;
        ToFront();
    }
}
