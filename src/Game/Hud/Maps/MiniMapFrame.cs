/*
 * Builds the minimap's frame in one of two forms and shows or hides it. Build hangs the frame,
 * fills it through BuildRound or BuildSquare, and then sets the title and the visibility, in that
 * order, because both steps use nodes that the first ones create. The choice in Shown is static,
 * so it outlasts an instance, while the map's name and the state of the coordinates are kept in
 * fields and applied again at each Build. Tick works out the visibility afresh from Shown and
 * MiniMapHider.
 */
namespace VQ.Game.Hud;

/// <summary>The minimap's place at the upper right: round and in a ring with three buttons on the PC, square for touch.</summary>
internal sealed class MiniMapFrame(HudUxel hud) : HudPanel(hud)
{
    private const float Size = 128, Rim = 2;

    /// <summary>
    /// Null until Build has run, though Tick, Toggle and SetTitle use it or the title without a
    /// check. Build must therefore come first.
    /// </summary>
    private RectNode frame = null!;
    private LocalizedLabel title = null!;
    private string mapName = "";
    /// <summary>
    /// Kept apart from the plate, which is made anew by each BuildRound, so that a rebuilt minimap
    /// keeps what the player chose.
    /// </summary>
    private bool coordinatesHidden;

    /// <summary>The player's choice holds for every HUD of this run.</summary>
    public static bool Shown { get; private set; } = true;

    public void Toggle()
    {
        Shown = !Shown;
        Tick();
    }

    /// <summary>
    /// Sets the state from both conditions instead of switching it, so when the last hider goes the
    /// player's own choice is back in force.
    /// </summary>
    public override void Tick() => frame.Active = Shown && !MiniMapHider.Any;

    public void SetTitle(string? name)
    {
        // The name is stored as well as shown, because Build falls back on it when no world is
        // ready. Null becomes an empty title.
        mapName = name ?? "";
        title.Text = mapName;
    }

    public override void Build()
    {
        frame = HudKit.Hang(Ui.Node(Layer, "minimap"), HudKit.TopRight, -12, -10, Size, Size);
        if (HudLayout.WindowsHud) BuildRound();
        else BuildSquare();
        // The name was translated when the hero arrived, perhaps into another language.
        SetTitle(Hud.World is { Ready: true } world ? GameTables.MapName(world.MapNum) : mapName);
        WindowMover.Control(frame, "minimap");
        Tick();
    }

    private void BuildSquare()
    {
        AddMap(frame, Size);
        AddTitle(new Rect(2, 105, 124, 21));
        var expand = ClickGuard.After(frame, Hud.ToggleLargeMap); // a double tap would open the map and close it again
        TravelSpark.Attach(HudKit.Tab(frame, "＋", false, 18, new Rect(Size - 32, 0, 32, 32), expand).Rt);
    }

    private void BuildRound()
    {
        HudLayout.MatchPc(frame, Root, 1126, 34, 134, 134);
        AddDisc("map rim", Color.Bytes(183, 151, 97), 0);
        var mask = AddDisc("map mask", Color.White, Rim);
        mask.Add<ShapeMask>().ShowsShape = false;
        // The mask is inset by Rim on both sides, so the map has 128 - 2 * 2 = 124 to fill.
        var map = AddMap(mask, Size - 2 * Rim);
        HudLayout.KeepCircular(AddArt("map-ring", new Rect(0, 0, Size, Size)), Root);
        AddArt("map-title", new Rect(-16, -30, 160, 24));
        AddTitle(new Rect(-15, -30, 158, 24));

        var plate = AddArt("coordinates", new Rect(26, 125, 76, 20));
        plate.Active = !coordinatesHidden;
        map.Coordinates = Ui.Label(plate, "", 12, Ui.TextMain, TextAlign.MiddleCenter).Verbatim();
        Ui.Stretch(map.Coordinates.Rt);
        TravelSpark.Attach(AddButton("map-expand", 108, 0, Hud.ToggleLargeMap));
        AddButton("map-journal", -9, 0, () => Hud.OpenSystem(HudUxel.SystemPage.Index));
        AddButton("map-pin", -9, 101, () => ToggleCoordinates(plate));
    }

    private static HudMiniMap AddMap(RectNode parent, float size) =>
        HudKit.Hang(Ui.Node(parent, "minimap dots"), HudKit.TopRight, 0, 0, size, size).Add<HudMiniMap>();

    private void AddTitle(Rect box) => title = HudKit.Outlined(frame, "", 13, Color.White, TextAlign.MiddleCenter, box).Verbatim();

    private RectNode AddDisc(string name, Color color, float inset)
    {
        var disc = Ui.Img(frame, name, color);
        disc.Sprite = Ui.Circle;
        HudLayout.KeepCircular(Ui.Stretch(disc.Rt, inset, inset, inset, inset), Root);
        return disc.Rt;
    }

    private RectNode AddArt(string name, Rect box)
    {
        var art = HudKit.Box(HudLayout.DesktopArt(frame, name).Rt, box);
        // Each piece goes in front of those added before it, so the order of the calls in
        // BuildRound decides what covers what.
        art.ToFront();
        return art;
    }

    private RectNode AddButton(string art, float x, float y, Action click)
    {
        var button = Ui.BareButton(frame, "", Color.White, 12, null);
        button.Button.Clicked += ClickGuard.After(button.Rt, click); // a double click would open the map and close it again
        button.Rt.Name = art + " button";
        HudLayout.KeepCircular(Ui.Box(button.Rt, x, y, 27, 27), Root);
        button.Button.Target = HudLayout.DesktopArt(button.Rt, art);
        button.Button.Tints = true;
        return button.Rt;
    }

    private void ToggleCoordinates(RectNode plate)
    {
        coordinatesHidden = !coordinatesHidden;
        plate.Active = !coordinatesHidden;
    }
}
