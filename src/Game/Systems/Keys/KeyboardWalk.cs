using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Sync;

namespace VQ.Game.Systems;

/// <summary>Keyboard mode: W, A, S and D walk, and the locked mouse turns the view.</summary>
public sealed class KeyboardWalk(GameSystems hub)
{
    private const int ModeMessage = 2671, OnMessage = 2672, OffMessage = 2673;

    private const float MarkSize = 22;

    private Vector2 direction;
    private Ui.Root? mark;      // where a click goes while the mouse is locked

    public bool On { get; private set; }

    /// <summary>Something is open that the player uses with the mouse.</summary>
    private bool MouseNeeded => hub.OwnQuestion || hub.Incoming.Open || hub.WindowOpen || WindowMover.ClicksAwaited
        || LegacyCharMenu.MenuOpen || LegacyMacroWindows.ExitOpen || hub.GameHud is { DialogOpen: true };

    public void Toggle()
    {
        On = !On;
        Release();
        LegacyFade.Add(ItemDb.Msg(ModeMessage) + ItemDb.Msg(On ? OnMessage : OffMessage));
    }

    /// <summary>Stops the hero and frees the mouse, until the next step.</summary>
    internal void Release()
    {
        Walk(Vector2.Zero);
        Lock(false);
    }

    internal void Step(bool typing, WorldSync world)
    {
        if (!On) return;
        Walk(typing ? Vector2.Zero : new(Axis(Key.A, Key.D), Axis(Key.S, Key.W)));
        // A press beside the chat line takes the keyboard from it. The mouse stays free until that click is over.
        var clicking = !Window.PointerLocked && Input.MouseHeld(0);
        Lock(!typing && !MouseNeeded && !clicking && Window.Focused);
        if (Window.PointerLocked && Input.MouseDelta != Vector2.Zero) world.RotateCamera(-Input.MouseDelta.X, Input.MouseDelta.Y);
    }

    private static int Axis(Key less, Key more) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);

    private void Lock(bool locked)
    {
        Window.PointerLocked = locked;
        if (locked) (mark ??= MakeMark()).Refresh();
        mark?.Rt.Active = locked;
    }

    private static Ui.Root MakeMark()
    {
        var root = Ui.CreateRoot("Mark of the locked mouse", HudOrder.Hud);
        var middle = new Vector2(0.5f);
        foreach (var (color, offset) in new[] { (Color.Black, 1f), (Color.White, 0f) })
        {
            var aim = MenuSymbol.Icon(root.Rt, MenuSymbol.Shape.Aim, 0, 0, MarkSize, color);
            Ui.Place(aim.Rt, middle, middle, new Vector2(offset, -offset), new Vector2(MarkSize));
        }
        return root;
    }

    private void Walk(Vector2 wanted)
    {
        if (wanted == direction) return;
        direction = wanted;
        hub.WorldView?.MobileMove(wanted);
    }
}
