/*
 * Measures the desktop HUD against a reference screen of fixed size, then tries a pet's model and
 * the minimap. Play first makes sure that the desktop layout is the one shown, since the
 * measurements mean nothing on the touch HUD. Matches does the measuring for both the large
 * elements and the quick bar's cells: it turns screen pixels into the reference's units and allows
 * for the interface's scale. The large map is opened last and stays open, so further measurements
 * belong before it.
 */
using System.Collections;
using VQ.Actors;
using VQ.Game.Hud;
using VQ.Net;
using static VQ.Game.AutoTests.SkillPages;

namespace VQ.Game.AutoTests;

/// <summary>The desktop's HUD stands where its reference screen has it; a pet's model loads, and the minimap's buttons work.</summary>
[Plays("pchud")]
internal sealed class PcHudScenario : WorldScenario
{
    private const string QuickBar = Layer + "quick bar", HeroFrame = HudLayer + "hero frame", MiniMap = HudLayer + "minimap/";
    private const float Width = 1280, Height = 667;     // of the reference screen, which counts from its upper left corner
    private const int QuickCells = 20, CellsInRow = 10;
    private const int StandMotion = 1, RunMotion = 4;

    private static readonly Vector2 bottomMiddle = new(Width / 2, Height);

    // An element grows away from its anchor with the size of the interface.
    private static readonly (string Path, Rect Place, Vector2 Anchor)[] elements =
    [
        ("Chat/chat/tabs", new(0, 625.5f, 390, 15.5f), new(0, Height)),
        ("Chat/chat/input", new(0, 642, 390, 25), new(0, Height)),
        (QuickBar, new(400, 566, 480, 101), bottomMiddle),
        (HeroFrame, new(16, 13, 260, 80), new(0, 0)),
        (HudLayer + "minimap", new(1126, 34, 134, 134), new(Width, 0)),
    ];

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Step("measure the HUD");
        Check(HudLayout.WindowsHud && Find(QuickBar) != null && Find(HudLayer + "mobile") == null && Find(Layer + "combat slots") == null,
            "Windows HUD contains touch controls or is missing its quick bar");
        foreach (var (path, place, anchor) in elements) Check(Matches(Find(path), place, anchor), "reference frame mismatch");
        CheckHeroArt();
        CheckQuickCells();
        yield return Shot("hud", after: 1);
        yield return LoadHorse();
        PressMiniMapButtons();
    }

    /// <summary>
    /// A missing node, or one without a rectangle, counts as no match, so callers may pass what a
    /// search returned.
    /// </summary>
    private static bool Matches(Node? node, Rect place, Vector2 anchor)
    {
        if (node is not RectNode { ScreenRect: var pixels }) return false;
        // Reference units per pixel, for each axis: on a window of 2560 by 1334 both are 0.5.
        var unit = new Vector2(Width / Screen.Width, Height / Screen.Height);
        // Screen pixels count upwards and the reference counts downwards, so the distance from the
        // upper edge is the screen's height less the rectangle's top.
        var corner = new Vector2(pixels.X, Screen.Height - pixels.Top) * unit;
        var size = pixels.Size * unit;
        Log(FormattableString.Invariant(
            $"measured {node.Name} (x:{corner.X:0.00}, y:{corner.Y:0.00}, width:{size.X:0.00}, height:{size.Y:0.00})"));
        var scale = Ui.Root.Percent * 0.01f;
        // The anchor stays put while the offset from it and the size are scaled. At 150 percent
        // the quick bar's corner goes from (400, 566) to (280, 515.5), and its size from 480 by
        // 101 to 720 by 151.5. Less than one reference unit of difference on each axis is allowed.
        return Near(corner, (place.Min - anchor) * scale + anchor) && Near(size, place.Size * scale);

        static bool Near(Vector2 one, Vector2 other) => MathF.Abs(one.X - other.X) < 1 && MathF.Abs(one.Y - other.Y) < 1;
    }

    private static void CheckHeroArt()
    {
        var frame = Need(HeroFrame);
        // The portrait may be without a picture here; it is looked for by its component below.
        foreach (var art in NodePath.All<RawImage>(frame))
            Check(art.Picture != null || art.Node.Name == "portrait", $"missing hero art {art.Node.Name}");
        Check(frame.Find("portrait-ring") != null && NodePath.All<HudHeroPortrait>(frame).Any(), "missing PC portrait");
    }

    private static void CheckQuickCells()
    {
        for (var n = 0; n < QuickCells; n++)
        {
            // Cell 13 is in row 1, column 3, so its corner is expected at (555.15, 622.15).
            var (row, column) = Math.DivRem(n, CellsInRow);
            var cell = Need(QuickBar).Find($"quick {n}");
            var place = new Rect(column * 44 + 423.15f, row * 44 + 578.15f, 38.7f, 38.7f);
            // Matches comes first, as it is false for a missing cell and so guards the look at its
            // components.
            Check(Matches(cell, place, bottomMiddle) && cell!.Components.Any(part => part is ShapeMask or RectMask),
                $"desktop quick cell {n}");
        }
    }

    private IEnumerator LoadHorse()
    {
        Step("load a pet's model");
        var look = GameTables.PetAppearance(PetSession.WhiteDragonHorse, 1);
        Check(look != null, "horse missing from PetList");
        var horse = ActorFactory.NewActor<PetActor>(null, "White dragon horse QA");
        // The actor is made for this step alone, so it is destroyed whether the checks pass or
        // throw.
        try
        {
            yield return horse.Load(look);
            var moves = horse.HasMotion(StandMotion) && horse.HasMotion(RunMotion);
            Check(horse.Loaded && moves && NodePath.All<SkinnedRenderer>(horse.Node).Any(),
                $"horse mesh or motions missing: {horse.Error}");
            horse.PlayMotion("run");
        }
        finally
        {
            horse.Node.Destroy();
        }
    }

    private void PressMiniMapButtons()
    {
        Step("the minimap's buttons");
        // The coordinates must be seen before the pin is pressed; otherwise their absence
        // afterwards would prove nothing.
        Check(NodePath.All<Label>(Find(MiniMap + "coordinates")).Any(label => label.Text != ""), "no map coordinates");
        Trigger(MiniMap + "map-pin button");
        Check(Find(MiniMap + "coordinates") == null, "map coordinates stayed visible");
        Trigger(MiniMap + "map-pin button");
        Trigger(MiniMap + "map-expand button");
        Check(Hud.LargeMapOpen, "large map did not open");
    }
}
