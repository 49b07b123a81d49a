/*
 * Lays out the quick cells for touch or PC, fills them from the model and turns drops and the page
 * button into calls on the events. Build must come before Apply, since it creates the node, the
 * page labels and the cells. A cell is a place in the bar, while a slot is a place in all pages;
 * SlotOf leads from one to the other by the model's current page. Drops and page changes alter
 * nothing here and show only with a later Apply.
 */
using VQ.Net;

namespace VQ.Game.Windows;

/// <summary>The quick bar: one column at the right edge for fingers; on the PC two rows, this page and the next.</summary>
internal sealed class QuickBarView(SkillUiUxel window)
{
    private const float PcWidth = 480, PcCell = 38.7f, PcPitch = 44;
    private const float PageHeight = 32;

    private static readonly string[] pageKeys = ["F1", "F2", "F3", "F4"];

    /// <summary>
    /// The index in this list is the cell's number, on the PC first the upper row and then the
    /// lower.
    /// </summary>
    private readonly List<QuickCellFace> cells = [];
    private LocalizedLabel pageNumber = null!;
    private LocalizedLabel? nextPageNumber;

    public RectNode Node { get; private set; } = null!;

    public float CellSide { get; private set; }

    /// <summary>Its right edge on a PC.</summary>
    public static float PcRight(Ui.Root root) => root.Width / 2 + PcWidth / 2 * HudLayout.PcUnit(root).X * Ui.Root.Percent / 100;

    /// <summary>The slot, 0 to 39, that a cell shows now.</summary>
    public int SlotOf(int cell) => (window.Model.QuickPage * QuickPos.Cells + cell) % QuickPos.Slots;

    /// <summary>What a cell holds; null when it is empty.</summary>
    public QuickCellView? Quick(int cell) =>
        cell >= 0 && cell < window.Model.Quick.Length && window.Model.Quick[cell] is { Kind: not QuickCellView.Empty } held ? held : null;

    public void Build()
    {
        cells.Clear();
        // Only the PC layout with two rows makes this label again. Apply takes null to mean that
        // there is no second row.
        nextPageNumber = null;
        Node = Ui.Node(window.Layer, "quick bar");
        WindowMover.Control(Node, "quick bar");
        Ui.Stretch(Ui.Img(Node, "ground", Color.Clear, raycast: true).Rt); // what misses a cell isn't meant for the world
        // The page is passed on without wrapping, so on the last page the number is one past it.
        var page = Ui.BareButton(Node, pageKeys[0], Ui.Gold, 15, () => window.Events?.OnQuickPage(window.Model.QuickPage + 1));
        HudLayout.Plate(page.Rt);
        pageNumber = page.Text!;
        // pageNumber must be set by now, because BuildForPc fits its text.
        if (HudLayout.WindowsHud) BuildForPc(page.Rt);
        else BuildForTouch(page.Rt);
    }

    public void Apply(SkillWindowModel model)
    {
        ShowPage(pageNumber, model.QuickPage);
        if (nextPageNumber != null) ShowPage(nextPageNumber, (model.QuickPage + 1) % QuickPos.Pages);
        // The page comes from the slot, as the second row belongs to the next page. With 40 slots
        // in pages of 10, cell 12 on page 3 shows slot (30 + 12) % 40 = 2, which is on page 0.
        for (var i = 0; i < cells.Count; i++) cells[i].Show(Quick(i), SlotOf(i) / QuickPos.Cells, model);
    }

    /// <summary>Takes what is being dragged.</summary>
    public void Drop(int cell, ISkillEvents events)
    {
        // Taken from the page that is shown at the moment of the drop.
        var slot = SlotOf(cell);
        if (UiDrag.Kind == UiDrag.Item) events.OnItemToQuick(UiDrag.Pos, slot);
        else if (UiDrag.Kind == UiDrag.Skill) events.OnSkillToQuick(UiDrag.Pos, slot);
        else if (UiDrag.Kind == UiDrag.Ability) events.OnAbilityToQuick(UiDrag.Pos, slot);
        else if (UiDrag.Pos != slot) events.OnQuickMove(UiDrag.Pos, slot);
    }

    private static void ShowPage(LocalizedLabel label, int page)
    {
        label.Text = pageKeys[page];
        if (HudLayout.NativeWindowsHud) label.Color = QuickSlotBorder.PageColor(page);
    }

    private void BuildForTouch(RectNode page)
    {
        const float FirstCell = 35;
        // The 196 are the 145 above the bar, the 35 for the page button and 16 below. With ten
        // cells, a root 596 high gives a pitch of 40 and cells of 36; from 696 on the pitch stays
        // at 50.
        var pitch = Math.Min(50, (window.Root.Height - 196) / QuickPos.Cells);
        CellSide = pitch - 4;
        Ui.Place(Node, Vector2.One, Vector2.One, new Vector2(-12, -145), new Vector2(CellSide, QuickPos.Cells * pitch + FirstCell));
        Ui.Box(page, 0, 0, CellSide, PageHeight);
        for (var i = 0; i < QuickPos.Cells; i++) cells.Add(new(window, Node, i, new Vector2(0, FirstCell + pitch * i), CellSide));
    }

    private void BuildForPc(RectNode page)
    {
        var handheld = HudLayout.HandheldPc;
        // The second row adds one pitch, 44.
        var height = handheld ? 57 : 101;
        CellSide = PcCell;
        Ui.Box(Node, 0, 0, PcWidth, height);
        if (handheld) HudLayout.MatchPc(Node, window.Root, 250, 527, PcWidth, height, fixedZoom: 1);
        else HudLayout.MatchPc(Node, window.Root, 400, 566, PcWidth, height, HudLayout.BottomLift.QuickBar);
        // The art and the frame are made before the cells, so that the cells lie over them.
        HudLayout.DesktopArt(Node, "skill-dock");
        if (HudLayout.NativeWindowsHud) SkillWidgets.Rim<QuickDockFrame>(Node, "gold dock frame");

        Ui.Box(page, 2, 15, 20, PageHeight);
        FitText.On(pageNumber, 15, 8);
        if (!handheld)
        {
            nextPageNumber = Ui.Label(Node, "", 11, Ui.Gold, TextAlign.MiddleCenter);
            Ui.Box(nextPageNumber.Rt, 2, 60, 20, PageHeight);
        }
        // With ten cells to a row, cell 10 becomes row 1, column 0 and stands at 23.15, 56.15.
        for (var i = 0; i < QuickPos.Cells * (handheld ? 1 : 2); i++)
        {
            var (row, column) = Math.DivRem(i, QuickPos.Cells);
            cells.Add(new(window, Node, i, new Vector2(23.15f + PcPitch * column, 12.15f + PcPitch * row), CellSide));
        }
    }
}
