using System.Collections;
using static System.FormattableString;

namespace VQ.Game.AutoTests;

/// <summary>Bag and character sheet take turns, and a dragged bag keeps its place on screens of every size.</summary>
[Plays("windowpos")]
internal sealed class WindowPosScenario : WorldScenario
{
    private const string BagWindow = "window bag legacy";
    private const float GripBelowTop = 8;
    private const float MostDrift = 0.03f;      // of the screen, on each axis

    private static readonly Vector2 goal = new(0.55f, 0.5f);
    private static readonly (int Width, int Height)[] screens = [(1600, 900), (1024, 768), (1280, 720)];

    private static Vector2 ScreenSize => new(Screen.Width, Screen.Height);

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return TakeTurns();

        Step("drag the bag");
        var bag = Find(BagWindow) as RectNode;
        Check(bag?.Get<WindowMover>() != null, "no movable legacy bag window");
        var grip = bag.ToScreen(new Vector2(bag.Rect.Center.X, bag.Rect.Top - GripBelowTop));
        yield return Hand.Drag(grip, grip + (goal - Centre(bag)) * ScreenSize);
        var moved = Centre(Need(BagWindow));
        Metric("bag_centre_moved", Precise(moved));
        Check(Near(moved, goal), $"the drag left the bag at {Rough(moved)}");
        CloseBag();
        yield return Pause(0.5f);

        foreach (var (width, height) in screens) yield return Reopen(width, height, moved);
    }

    private static void CloseBag()
    {
        ItemUi.ToggleInventory();
        Check(ItemUi is { InventoryOpen: false, EquipmentOpen: false }, "close I");
    }

    /// <summary>In fractions of the screen.</summary>
    private static Vector2 Centre(Node window) => Hand.ScreenOf(window) / ScreenSize;

    private static bool Near(Vector2 one, Vector2 other) =>
        MathF.Abs(one.X - other.X) <= MostDrift && MathF.Abs(one.Y - other.Y) <= MostDrift;

    private static string Precise(Vector2 centre) => Invariant($"{centre.X:0.000},{centre.Y:0.000}");

    private static string Rough(Vector2 centre) => Invariant($"({centre.X:0.00}, {centre.Y:0.00})");

    private IEnumerator TakeTurns()
    {
        Step("opening the bag or the character sheet closes the other; each closes by itself");
        ItemUi.ToggleInventory();
        yield return Pause(0.8f);
        ItemUi.ToggleEquipment();
        Check(ItemUi is { InventoryOpen: false, EquipmentOpen: true }, "I then C");
        ItemUi.ToggleInventory();
        Check(ItemUi is { InventoryOpen: true, EquipmentOpen: false }, "C then I");
        CloseBag();
        ItemUi.ToggleEquipment();
        ItemUi.ToggleEquipment();
        Check(ItemUi is { InventoryOpen: false, EquipmentOpen: false }, "close C");
        ItemUi.ToggleInventory();
        yield return null;
    }

    private IEnumerator Reopen(int width, int height, Vector2 moved)
    {
        var size = $"{width}x{height}";
        Step($"the bag at {size}");
        ResizeWindow(width, height);
        yield return Pause(1.5f);
        Check(ScreenSize == new Vector2(width, height) * Window.PixelDensity, $"the screen is {Screen.Width}x{Screen.Height}, not {size}");
        ItemUi.ToggleInventory();
        yield return Pause(0.8f);
        var bag = Find(BagWindow);
        Check(bag != null, $"bag did not reopen at {size}");
        var centre = Centre(bag);
        Metric($"bag_centre_{size}", Precise(centre));
        Check(Near(centre, moved), $"bag moved from {Rough(moved)} to {Rough(centre)} at {size}");
        yield return Shot($"bag_{size}");
        CloseBag();
        yield return Pause(0.5f);
    }
}
