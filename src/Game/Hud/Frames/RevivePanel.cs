/*
 * Shows a dead hero's player either a waiting notice or the two places to revive. Set stores the
 * state and rebuilds the window; Tick then decides whether it is visible, how high it lies and
 * when clicks need guarding. The buttons only report the choice through Hud.Events, and the window
 * stays until Set brings another state.
 */
using VQ.Game.Legacy;
using VQ.Game.Sync;

namespace VQ.Game.Hud;

/// <summary>Asks the player where to revive the dead hero.</summary>
internal sealed class RevivePanel(HudUxel hud) : HudPanel(hud)
{
    public const int None = 0, Waiting = 1, Choices = 2;

    /// <summary>
    /// Sent to OnRevive as the chosen place; not to be mixed up with the states above, which use
    /// the same numbers.
    /// </summary>
    private const int OnTheSpot = 0, AtSavePoint = 1, InVillage = 2;
    private const int InFort = 1532;    // message

    private RectNode? panel;
    private bool free; // nothing lies above it

    public int State { get; private set; }

    public void Set(int state)
    {
        // A repeated state must not rebuild the window under the player's pointer.
        if (state == State) return;
        State = state;
        if (state == Choices && Hud.Activities.Shows(HudUxel.Activity.Collection)) Hud.Activities.CloseActivities();
        Build();
    }

    /// <summary>
    /// A hero killed by a player first decides about a call to the guild, and about a bounty. The exit dialog, the menu and a question
    /// lie above the choice: a click that is meant for them must not revive the hero.
    /// </summary>
    public override void Tick()
    {
        if (panel == null) return;
        var shown = !LegacyMisc4.SosAsks && !LegacyWanted.RegistOpen;
        var order = Hud.Menu.IsMenu || Hud.Asking ? HudOrder.CoveredRevive : HudOrder.Revive;
        // Compares with the panel's present visibility and order, so it has to come before both
        // are overwritten.
        var rises = shown && (!panel.Active || order > panel.Canvas!.Order);
        panel.Active = shown;
        panel.Canvas!.Order = order;
        if (rises && order == HudOrder.Revive) LegacyMacroWindows.KeepInFront();

        var wasFree = free;
        free = shown && order == HudOrder.Revive && !LegacyMacroWindows.ExitOpen;
        // Closing the exit dialog changes neither visibility nor order, so rises stays false; the
        // change of free from false to true catches that case.
        if (State == Choices && (rises || free && !wasFree)) ClickGuard.Over(panel);
    }

    public override void Build()
    {
        panel?.Destroy();
        panel = null;
        if (State == None) return;

        var width = Math.Min(Root.Width - 24, 370);
        panel = HudKit.Hang(Ui.Window(Layer, "revive").Rt, HudKit.Centre, 0, 0, width, State == Waiting ? 110 : 146);
        panel.Add<Canvas>().Order = HudOrder.Revive;
        WindowMover.Window(panel, "revive", 48).TakesClicks = true;
        WindowMover.NotAutoClose.Add("revive");
        HudKit.Text(panel, Txt.ReviveTitle, 24, Ui.Gold, TextAlign.MiddleCenter, new Rect(14, 12, width - 28, 38));
        Ui.Box(Ui.Img(panel, "divider", Ui.PanelLine).Rt, 28, 54, width - 56, 1);
        if (State == Waiting) HudKit.Text(panel, Txt.ReviveWait, 16, Ui.TextDim, TextAlign.MiddleCenter, new Rect(12, 62, width - 24, 34));
        else AddChoices(panel, (width - 44) / 2);
        // Starts hidden so that Tick sees the new window rise and guards its buttons at once.
        panel.Active = false;
        Tick();
    }

    /// <summary>
    /// At a window width of 370 each button gets 163: one from 17 to 180, the other from 190 to
    /// 353, with 17 left at the edge.
    /// </summary>
    private void AddChoices(RectNode window, float width)
    {
        var village = Hud.World?.VillageRevive == true;
        // The village goes before the fort. A fort changes only the caption: the button still
        // sends OnTheSpot.
        var first = village ? Txt.ReviveTown : Hud.World?.FortRevive == true ? WorldSync.Msg(InFort, Txt.ReviveHere) : Txt.ReviveHere;
        Place(Ui.PrimaryButton(window, first, () => Hud.Events?.OnRevive(village ? InVillage : OnTheSpot)), 17);
        Place(Ui.SecondaryButton(window, Txt.ReviveSaved, () => Hud.Events?.OnRevive(AtSavePoint)), width + 27);

        void Place(Ui.Btn button, float x)
        {
            Ui.Box(button.Rt, x, 75, width, 48);
            Ui.Stretch(button.Text!.Rt, 14, 0, 14, 0);
            FitText.On(button.Text, 17, 11);
        }
    }
}
