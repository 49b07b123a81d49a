/*
 * Turns mouse and touch input into selecting, walking, attacking, talking and opening the player
 * menu. ReadInput picks one source per call: nothing while a modal is up, touches if there are
 * any, otherwise the mouse. Left presses and short taps meet in ClickAt, which picks an actor or
 * falls back to ClickGround. The fields carry a press from one call to the next, so the readers
 * depend on seeing its start, its movement and its end.
 */
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

// The mouse and the finger on the world: who was meant, and what the player wants of him.
public sealed partial class WorldSync
{
    private const float MouseInflation = 1.15f, TouchInflation = 1.7f;
    private const float DragPixels = 6;
    private const double DoubleClick = 0.35, LongestTap = 0.5;
    private const int LeftButton = 0, RightButton = 1;

    private bool uiCaptured;            // the press began over the HUD
    private NetActor? lastClickTarget;
    private double lastClickTime;
    private bool lastClickWasGround;

    private Vector2 rightDown;
    private bool rightMoved;
    private uint rightDownPlayer;

    /// <summary>
    /// The finger whose tap is being followed; -1 for none.
    /// </summary>
    private int tapFinger = -1;
    private Vector2 tapStart;
    private double tapTime;
    private bool tapValid;

    /// <summary>Opens the menu of what one can do with another player. Set by its window.</summary>
    public static Action<uint>? PlayerMenu { get; set; }

    /// <summary>The player is busy with something that lies over the world.</summary>
    private bool Modal => WindowMover.EditingHud || front?.IsTyping == true || ExtraModal?.Invoke() == true;

    private void ReadInput()
    {
        var modal = Modal;
        // Reads uiCaptured as the previous call left it, because the buttons are read further
        // down.
        if (scene!.Cam is { } camera) camera.InputEnabled = !modal && !uiCaptured;
        if (modal)
        {
            // Forgetting the finger means that one still down when the modal closes looks new to
            // ReadTap without a Began phase, so lifting it does not click.
            tapFinger = -1;
            return;
        }
        if (Input.Touches.Count > 0)
        {
            ReadTap();
            return;
        }
        tapFinger = -1;
        if (!Input.MousePresent) return;
        ReadLeftButton(Input.MousePosition);
        ReadRightButton(Input.MousePosition);
    }

    private void ReadLeftButton(Vector2 mouse)
    {
        if (Input.MouseDown(LeftButton)) PressGroundOrActor(mouse);
        else if (!Input.MouseHeld(LeftButton)) uiCaptured = false;
        else if (!uiCaptured && lastClickWasGround && Clock.Unscaled - lastMoveOrder > MoveOrderInterval) ClickGround(mouse);
    }

    /// <summary>A click opens a player's menu; a drag turns the view.</summary>
    private void ReadRightButton(Vector2 mouse)
    {
        // Remembers which player was under the press, 0 for none or for a press over the HUD, to
        // compare on release.
        if (Input.MouseDown(RightButton))
        {
            (rightDown, rightMoved) = (mouse, false);
            rightDownPlayer = OverHud(mouse) ? 0 : PlayerAt(mouse, MouseInflation)?.Id ?? 0;
        }
        // Once the mouse has been more than 6 pixels from the press, the flag stays set until the
        // next press, so dragging out and back is still no click.
        if (Input.MouseHeld(RightButton) && Vector2.DistanceSquared(mouse, rightDown) > DragPixels * DragPixels) rightMoved = true;
        if (!Input.MouseUp(RightButton) || rightMoved || OverHud(mouse)) return;
        // A plain right click clears the selection even when no menu follows; the menu needs the
        // same player under press and release.
        Select(null);
        if (PlayerAt(mouse, MouseInflation) is { } player && player.Id == rightDownPlayer) OpenPlayerMenu(player);
        rightDownPlayer = 0;
    }

    private bool OverHud(Vector2 point) => hud?.IsPointerOverUi(point) == true;

    private NetActor? PlayerAt(Vector2 point, float inflation) => Pick(point, inflation) is { Kind: WorldObjectKind.Player } player ? player : null;

    private void ReadTap()
    {
        uiCaptured = false;
        // The pattern matches exactly one free touch, so a second free finger cancels the tap in
        // progress.
        if (TouchRoles.Free is not [var touch])
        {
            (tapValid, tapFinger) = (false, -1);
            return;
        }
        // A finger first seen in a later phase is followed but not valid, since its starting point
        // and time are unknown.
        if (touch.Phase == TouchPhase.Began || touch.Id != tapFinger)
        {
            (tapFinger, tapStart, tapTime, tapValid) = (touch.Id, touch.Position, Clock.Unscaled, touch.Phase == TouchPhase.Began);
            return;
        }
        if (Vector2.Distance(touch.Position, tapStart) > WorldCamera.TapDistance) tapValid = false;
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled)) return;
        if (tapValid && touch.Phase == TouchPhase.Ended) Tap(touch.Position);
        (tapValid, tapFinger) = (false, -1);
    }

    private void Tap(Vector2 point)
    {
        // Measured when the finger lifts: after 0.3 s it is a click, after 0.5 s or more it can
        // only open a player's menu.
        if (Clock.Unscaled - tapTime >= LongestTap)
        {
            if (PlayerAt(point, TouchInflation) is { } player) OpenPlayerMenu(player);
            return;
        }
        ClickAt(point, touch: true);
        if (mobileMoving) (mobileHeld, mobileHeldDir) = (true, mobileDir);
    }

    /// <summary>The mouse is pressed on the world, or on what lies over it.</summary>
    public void PressGroundOrActor(Vector2 point)
    {
        uiCaptured = OverHud(point);
        if (!uiCaptured) ClickAt(point, touch: false);
    }

    public void ClickAt(Vector2 point, bool touch)
    {
        if (!WorldCamera.OnScreen(point)) return;
        if (Pick(point, touch ? TouchInflation : MouseInflation) is not { } a)
        {
            (lastClickTarget, lastClickWasGround) = (null, true);
            // A click that comes too soon after the last move order is not sent, but
            // lastClickWasGround is already set, so a held left button sends the order once the
            // interval has passed.
            if (Clock.Unscaled - lastMoveOrder >= MoveOrderInterval) ClickGround(point);
            return;
        }
        // The first click selects, the next one means it.
        var meant = a == selected || a == lastClickTarget && Clock.Unscaled - lastClickTime < DoubleClick;
        (lastClickTarget, lastClickTime, lastClickWasGround) = (a, Clock.Unscaled, false);
        // Has to follow the computation of meant, which compares with the old selection; otherwise
        // the first click would already interact.
        Select(a);
        if (meant) Interact(a);
    }

    public void ClickGround(Vector2 point)
    {
        if (HeroDead) return;
        // Cleared before the terrain is looked up, so even a click that hits no ground ends the
        // following.
        FollowPlayer = 0;
        if (scene?.ScreenToTerrain(point, out var place) == true) MoveHeroTo(place);
    }

    /// <summary>Does what one does with somebody of his kind.</summary>
    public void Interact(NetActor a)
    {
        if (HeroDead || InDeal) return;
        if (a.IsMonster || a.Kind == WorldObjectKind.Npc) FollowPlayer = 0;
        if (a.IsMonster) StartAttack(a);
        else if (a.Kind == WorldObjectKind.Player) AttackPlayer(a);
        else if (a.Kind == WorldObjectKind.Npc) StartTalk(a);
    }

    private void OpenPlayerMenu(NetActor player)
    {
        Select(player);
        PlayerMenu?.Invoke(player.Id);
    }
}
