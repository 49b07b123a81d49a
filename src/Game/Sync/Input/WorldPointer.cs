using VQ.Game.Systems;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Reads clicks and taps on the world: finds the actor or the ground under them, and does what the player wants there.</summary>
internal sealed class WorldPointer(Visit visit)
{
    private const int LeftButton = 0, RightButton = 1;

    private bool uiCaptured;            // the press began over the HUD
    private NetActor? lastClickTarget;
    private double lastClickTime;
    private bool lastClickWasGround;

    private readonly ClickReader rightClicks = new(RightButton);
    private uint rightDownPlayer;

    private readonly TapReader taps = new();

    public void Read()
    {
        var modal = visit.Sync.Modal;
        if (visit.Scene.Cam is { } camera) camera.InputEnabled = !modal && !uiCaptured;
        if (modal)
        {
            taps.Forget();
            return;
        }
        if (Input.Touches.Count > 0)
        {
            ReadTap();
            return;
        }
        taps.Forget();
        if (!Input.MousePresent) return;
        ReadLeftButton(Input.MousePosition);
        ReadRightButton(Input.MousePosition);
    }

    private void ReadLeftButton(Vector2 mouse)
    {
        if (UiEvents.PressTaken) uiCaptured = true; // a click within one frame has closed its window already
        else if (Input.MouseDown(LeftButton)) PressGroundOrActor(mouse);
        else if (!Input.MouseHeld(LeftButton)) uiCaptured = false;
        else if (!uiCaptured && lastClickWasGround && visit.Walk.CanRepeatMoveOrder && !visit.Combat.SkillPending) LeadOn(mouse);
    }

    /// <summary>A click opens a player's menu; a drag turns the view.</summary>
    private void ReadRightButton(Vector2 mouse)
    {
        if (Input.MouseDown(RightButton))
            rightDownPlayer = visit.Picking.OverHud(mouse) ? 0 : PlayerAt(mouse, Picking.MouseInflation)?.Id ?? 0;
        if (!rightClicks.Read() || visit.Picking.OverHud(mouse) || GameSystems.I?.ChatUi.TakesRightClick(mouse) == true) return;
        visit.Selection.Select(null);
        if (PlayerAt(mouse, Picking.MouseInflation) is { } player && player.Id == rightDownPlayer) OpenPlayerMenu(player);
        rightDownPlayer = 0;
    }

    private NetActor? PlayerAt(Vector2 point, float inflation) =>
        visit.Picking.Pick(point, inflation) is { Kind: WorldObjectKind.Player } player ? player : null;

    private void ReadTap()
    {
        uiCaptured = false;
        if (taps.Read(TouchRoles.Free is [var only] ? only : null) is not { } tap) return;
        if (tap.Long)
        {
            if (PlayerAt(tap.At, Picking.TouchInflation) is { } player) OpenPlayerMenu(player, tap.At);
            return;
        }
        ClickAt(tap.At, touch: true);
    }

    /// <summary>The mouse is pressed on the world, or on what lies over it.</summary>
    public void PressGroundOrActor(Vector2 point)
    {
        uiCaptured = visit.Picking.OverHud(point);
        if (!uiCaptured) ClickAt(point, touch: false);
    }

    public void ClickAt(Vector2 point, bool touch)
    {
        if (!WorldCamera.OnScreen(point)) return;
        if (visit.Picking.Pick(point, touch ? Picking.TouchInflation : Picking.MouseInflation) is not { } a)
        {
            lastClickTarget = null;
            // While keys lead the hero, a click is meant for an actor. This one has missed, so the hero stays on course.
            lastClickWasGround = touch || !visit.Sync.Stick.Leads;
            if (lastClickWasGround) ClickGround(point);
            return;
        }
        // The first click selects an actor, the next one interacts with it.
        var meant = a == visit.Selection.Selected || a == lastClickTarget && Clock.Unscaled - lastClickTime < UiEvents.DoubleClickSeconds;
        lastClickTarget = a;
        lastClickTime = Clock.Unscaled;
        lastClickWasGround = false;
        visit.Selection.Select(a);
        if (meant) Interact(a);
    }

    public void ClickGround(Vector2 point)
    {
        if (visit.Sync.Blocks.RefuseIfBlocked(HeroActions.Walk)) return;
        if (visit.Scene.ScreenToTerrain(point, out var place)) visit.Walk.Click(place);
    }

    /// <summary>Sends the hero on while the button is held on the ground.</summary>
    private void LeadOn(Vector2 mouse)
    {
        if (!visit.Scene.ScreenToTerrain(mouse, out var place) || !visit.Walk.KnowsNoPathTo(place)) ClickGround(mouse);
    }

    /// <summary>Attacks a monster, an enemy's gate or a player, or talks to an NPC.</summary>
    public void Interact(NetActor a)
    {
        if (a.IsMonster || visit.Gates.IsEnemy(a)) visit.Combat.StartAttack(a);
        else if (a.Kind == WorldObjectKind.Player) visit.Combat.AttackPlayer(a);
        else if (a.Kind == WorldObjectKind.Npc) visit.Talk.Start(a);
    }

    /// <param name="at">Where the menu opens on the screen; null for the mouse.</param>
    public void OpenPlayerMenu(NetActor player, Vector2? at = null)
    {
        visit.Selection.Select(player);
        WorldSync.PlayerMenu?.Invoke(player.Id, at ?? Input.MousePosition);
    }
}
