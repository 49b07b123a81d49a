/*
 * Draws the bar as one tree of nodes, which is thrown away and built anew when its placement, its
 * folding or the layout changes; in between, only glows, highlights and the tooltip are touched.
 * Tick fits the columns to the HUD and compares them with those that Build last recorded, so both
 * must go on using the same fields. Folding is kept in the static LegacyRight.BarHidden: whoever
 * sets it need do nothing more, since the next Tick notices the difference. Hide drops the tree
 * and makes the next Tick build again.
 */
using VQ.Game.Systems;

namespace VQ.Game.Legacy;

/// <summary>The icons below the minimap, and the arrow that folds them away. Glows and the tooltip change in place.</summary>
internal sealed class IconBar(LegacyKit kit)
{
    private const string ArrowUp = "( 0 958 48 977 62 )", ArrowDown = "( 0 938 48 957 62 )";
    private const int Order = 6; // below the bag, though the bar's own windows lie above it
    /// <summary>
    /// Buttons are laid out at 62 by 60 and then scaled by 50 / 62, about 0.81, so a cell covers 50
    /// by about 48.4 units.
    /// </summary>
    private const float ButtonWidth = 62, ButtonHeight = 60, Width = 50, Shrink = Width / ButtonWidth, Height = ButtonHeight * Shrink;
    private const int CaptionSize = 13, SheetCell = 64, SheetColumns = 8;

    private readonly MinimapPlace minimap = new();
    private readonly List<Cell> cells = [];
    private RectNode? bar, tip, quickBar, shortcut;
    private BarColumns columns;
    /// <summary>
    /// What the bar was last built with. It is compared with LegacyRight.BarHidden, which holds
    /// what is wanted.
    /// </summary>
    private bool folded, built, wasTouchCombat;
    private BarIcon? hovered;

    private sealed record Cell(BarIcon Icon, Vector2 At, RawImage? Halo, Node Highlight);

    public Rect Bounds => bar == null ? default : columns.Bounds(BarIcons.All.Count(icon => icon.Shown));

    public void Tick(bool layoutChanged)
    {
        var touchCombat = GameSystems.I?.Hud is { MobileCombatVisible: true };
        // On the touch layout the open bar lies over the potion buttons: it folds when they appear.
        if (touchCombat && !wasTouchCombat && !HudLayout.WindowsHud) LegacyRight.BarHidden = true;
        // Remembered so that the bar folds only at the moment the buttons appear. The player can
        // unfold it again while they stay.
        wasTouchCombat = touchCombat;

        var room = new Vector2(kit.Root.Width, kit.Root.Height);
        var wanted = BarColumns.Fit(room, minimap.On(kit.Root.Rt), PlaceOf(ref quickBar, "Skills/skills/quick bar"),
            PlaceOf(ref shortcut, "HUD/hud/button กิจกรรม"), touchCombat);
        if (!built || layoutChanged || wanted != columns || folded != LegacyRight.BarHidden) Build(wanted);

        // The sine swings between 10 and 110 and is cut off below 12, so the alpha runs from about
        // 0.05 to 0.43, roughly once a second.
        var pulse = Math.Max((float)Math.Sin(Clock.Unscaled * 6) * 50 + 60, 12) / 255;
        foreach (var cell in cells)
        {
            if (cell.Halo is not { } halo) continue;
            // Glows can't be null here, because AddCell makes a halo only for an icon that has it.
            halo.Node.Active = cell.Icon.Glows!();
            if (halo.Node.Active) halo.Color = halo.Color.WithAlpha(pulse);
        }
    }

    public void Hide()
    {
        built = false;
        hovered = null;
        // The tooltip is a child of the bar and goes with it, so dropping the reference is enough.
        tip = null;
        cells.Clear();
        LegacyKit.Destroy(ref bar);
    }

    /// <returns>Whether there is an icon to point at.</returns>
    public bool Hover(BarIcon? icon)
    {
        hovered = icon;
        LegacyKit.Destroy(ref tip);
        foreach (var cell in cells)
        {
            cell.Highlight.Active = cell.Icon == icon;
            if (cell.Icon == icon) tip = BuildTip(cell);
        }
        // The result depends on the argument alone: while the bar is folded there are no cells,
        // and an icon gives true without a tooltip.
        return icon != null;
    }

    /// <summary>
    /// Keeps the element once found and searches by path again only when it is missing or no longer
    /// alive. A hidden element gives null, like one that isn't found.
    /// </summary>
    private Rect? PlaceOf(ref RectNode? element, string path)
    {
        if (element is not { Alive: true }) element = Boot.Root?.Find(path) as RectNode;
        return element is { ActiveInHierarchy: true } ? MinimapPlace.Bounds(kit.Root.Rt, element) : null;
    }

    private void Build(BarColumns wanted)
    {
        Hide();
        // Set before the content is checked. Otherwise a client without the bar's art would come
        // back here every frame.
        built = true;
        columns = wanted;
        folded = LegacyRight.BarHidden;
        if (!LegacyRight.Available) return;

        bar = Ui.Stretch(Ui.Node(kit.Root.Rt, "icon bar"));
        bar.ToBack();
        bar.Add<Canvas>().Order = Order;
        AddArrow(bar);
        if (!folded)
            foreach (var icon in BarIcons.All.Where(icon => icon.Shown)) cells.Add(AddCell(bar, icon, columns.CellAt(cells.Count)));
        WindowMover.Control(bar, folded ? "icon bar arrow" : "icon bar", boundsFromChildren: true);
    }

    private void AddArrow(RectNode parent)
    {
        const float width = 24, height = 18;
        var at = new Vector2(columns.Right - 26, columns.Top - BarColumns.ArrowRoom);
        var resting = Color.Bytes(255, 255, 255, 220);
        var arrow = BarArt.Pic(parent, folded ? ArrowDown : ArrowUp, at.X, at.Y, width, height, resting, "arrow");
        var hit = LegacyKit.HitArea(parent, "arrow hit", at.X, at.Y, width, height);
        hit.Hover = over => arrow?.Color = over ? Color.White : resting;
        // Only sets the flag and leaves the rebuilding to the next Tick. Building here would
        // destroy this hit area during its own click.
        hit.OnClick = _ => LegacyRight.BarHidden = !folded;
    }

    /// <summary>
    /// Adds its nodes from back to front: halo, button, highlight, hit area. The order matters, as
    /// the last one has to receive the pointer.
    /// </summary>
    private Cell AddCell(RectNode parent, BarIcon icon, Vector2 at)
    {
        var halo = icon.Glows == null
            ? null
            : BarArt.Pic(parent, BarArt.BoxImg, at.X - 3, at.Y - 3, Width + 6, Height + 6, Color.Bytes(255, 210, 70, 60), "halo");
        AddButton(parent, icon, at);

        var highlight = Ui.Box(Ui.Node(parent, $"hover {icon.Act}"), at.X, at.Y, Width, Height);
        BarArt.BtnBox(highlight, 0, 0, Width, Height, Color.Bytes(255, 255, 255, 45));
        highlight.Active = false;

        var hit = LegacyKit.HitArea(parent, $"icon {icon.Act}", at.X, at.Y, Width, Height);
        var run = ClickGuard.After(hit.Rt, icon.Run); // a double click would open a window and close it again
        hit.OnClick = _ => run();
        hit.Hover = over =>
        {
            // When the pointer moves to a neighbour, that icon's enter may come before this one's
            // leave. A late leave must not take away the neighbour's tooltip.
            if (over || hovered == icon) Hover(over ? icon : null);
        };
        return new Cell(icon, at, halo, highlight);
    }

    // Only for the look: the hit area above it takes the pointer.
    private static void AddButton(RectNode parent, BarIcon icon, Vector2 at)
    {
        var button = HudLayout.WindowsHud
            ? Ui.BareButton(parent, icon.Caption, Ui.TextMain, CaptionSize, null)
            : Ui.ClassicButton(parent, icon.Caption, null, CaptionSize);
        if (HudLayout.WindowsHud) HudLayout.DesktopArt(button.Rt, "shortcut");
        button.Rt.Name = $"cell {icon.Act}";
        button.Image.TakesHits = false;
        // Scaling the whole button shrinks its caption and picture with it, so their positions
        // below are in the unscaled 62 by 60.
        Ui.Box(button.Rt, at.X, at.Y, ButtonWidth, ButtonHeight).Scale = new Vector3(Shrink);
        Ui.Stretch(button.Text!.Rt, 2, 34, 2, 1);
        FitText.On(button.Text, CaptionSize, 9);
        AddPicture(button.Rt, icon.Cell);
    }

    private static void AddPicture(RectNode button, int cell)
    {
        const string bot = "UiSkin/ActionMenu/Bot";
        const float left = 15, top = 2, side = 32;
        // Cell 10 lies in column 2 of row 1, so its square begins at 128, 64. Negative cells have
        // no square; they take one of the branches with art of their own.
        var x = cell % SheetColumns * SheetCell;
        var y = cell / SheetColumns * SheetCell;
        if (cell >= 0) BarArt.Pic(button, $"( 371 {x} {y} {x + SheetCell} {y + SheetCell} )", left, top, side, side, Color.White, "icon");
        else if (cell == BarIcons.MarketCell) Ui.Box(HudLayout.Art(button, "icon", "UiSkin/Hud/nft-market").Rt, left, top, side, side);
        else if (Resources.HasTexture(bot)) Ui.Box(HudLayout.Art(button, "icon", bot).Rt, left - 1, top - 1, side + 2, side + 2);
        else MenuSymbol.Icon(button, MenuSymbol.Shape.Bot, left, top, side, Color.Bytes(248, 209, 131));
    }

    private RectNode BuildTip(Cell cell)
    {
        const float padding = 8, height = 20, gap = 4;
        var box = Ui.Node(bar!, "tooltip");
        // The width of 1 is provisional: the text must exist before its preferred width can size
        // the box.
        var label = BarArt.AddLabel(box, cell.Icon.Tip, padding, 0, 1, height, Color.Bytes(255, 224, 128), size: 11);
        label.Align = TextAlign.MiddleLeft;
        var width = label.PreferredWidth + 2 * padding;
        BarArt.BtnBox(box, 0, 0, width, height, Color.Bytes(18, 20, 32, 238));
        // The background was added after the label and would cover it.
        label.Node.ToFront();
        // Lies to the left of the icon, unless it would leave the screen there. With an icon at 60
        // and a width of 80, left is -24, so the tooltip moves to the right side, at 114.
        var left = cell.At.X - width - gap;
        return Ui.Box(box, left < 2 ? cell.At.X + Width + gap : left, cell.At.Y + 14, width, height);
    }
}
