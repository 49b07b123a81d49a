/*
 * Fills the PC sheet with the open tab's skills and a panel for the skill in view. The constructor
 * looks up the controls once; those that may be missing stay null, and each update skips them.
 * `Apply` refills the cells and then calls `ShowChosen`, which updates the panel alone and so also
 * serves when the pointer moves. A tab button only sets `window.Tab`, and the grid is chosen from
 * that value when a page is constructed.
 */
using VQ.Net;

namespace VQ.Game.Windows;

/// <summary>The learned skills in the PC's look, over a panel with the name, level and experience of the chosen one.</summary>
internal sealed class PcSkillPage : BookPage
{
    /// <summary>
    /// The order is that of the tab numbers, since `window.Tab` is used as an index into it. A new
    /// tab needs its entry at the matching place.
    /// </summary>
    private static readonly (string Button, string Grid)[] tabs =
    [
        ("MGI_MUGONG_PUSHUP1", "MGI_MUGONG1_GRID1"), ("MGI_MUGONG_PUSHUP2", "MGI_MUGONG1_GRID2"),
        ("MGI_JINBUB_PUSHUP3", "MGI_JINBUB_GRID"), ("MGI_MUGONG_TITAN_PUSHUP", "MGI_TITAN_GRID"),
    ];

    private readonly SkillUiUxel window;
    private readonly List<BookCell> cells = [];
    private readonly Image? icon;
    private readonly LocalizedLabel? name;
    private readonly LocalizedLabel? level;
    private readonly LocalizedLabel? experience;
    private readonly RectNode? experienceFill;

    public PcSkillPage(SkillUiUxel window, PcBook book)
    {
        this.window = window;
        foreach (var (tab, controls) in tabs.Index())
        {
            var button = book.Button(controls.Button, () => window.Tab = tab);
            button?.Interactable = SkillTabs.IsAvailable(window.Model, tab);
            button?.Pushed = tab == window.Tab;
        }
        var grid = book.Grid(tabs[window.Tab].Grid);
        // The smaller count wins, so a cell needs both a place in the document's grid and a usable
        // position in the model.
        for (var i = 0; i < Math.Min(grid.Count, SkillTabs.UsableCellCount(window.Model, window.Tab)); i++)
            cells.Add(new(window, book.Sheet, SkillTabs.Start(window.Tab) + i, grid.Cell(i), PcBook.CellSize, pc: true));

        icon = AddIcon(book);
        name = book.Text("MGI_MUGONGJINBUB_NAME_STATIC", 170, LegacyAlign.Left);
        level = book.Text("MGI_MUGONGJINBUB_LEVEL_STATIC", 24, LegacyAlign.Left);
        experience = book.Text("MGI_MUGONGJINBUB_EXP_STATIC", 130, LegacyAlign.Left);
        experienceFill = AddGauge(book);
    }

    public override void Apply()
    {
        foreach (var cell in cells) cell.Apply();
        ShowChosen();
    }

    public override void ShowChosen()
    {
        var skill = window.Slot(window.SkillInView);
        // Without a skill the comparison with null is false, so the level becomes an empty text
        // and the gauge 0.
        var mastered = skill?.Sung >= MugongTable.MaxSung;
        // `High` is preferred when it is not negative, otherwise `Low` is shown. No skill clears
        // the icon.
        icon?.Show(skill == null ? null : ItemIcons.ForSkill(skill.High >= 0 ? skill.High : skill.Low));
        name?.Text = skill?.Name ?? Txt.SkillPickHint;
        level?.Text = mastered ? "M" : $"{skill?.Sung}";
        experience?.Text = skill?.ExpText ?? "";
        experienceFill?.FillTo(mastered ? 1 : skill?.Exp01 ?? 0);
    }

    /// <summary>
    /// The box has the size of a grid cell, whatever size the document gives; null when the control
    /// is missing.
    /// </summary>
    private static Image? AddIcon(PcBook book)
    {
        var node = book.Layout.Control("MGI_MUGONGJINBUB_WEAR");
        if (node < 0) return null;
        var place = book.Layout.Point(node);
        var cell = Ui.Box(Ui.Node(book.Sheet, "selected skill"), place.X, place.Y, PcBook.CellSize, PcBook.CellSize);
        var image = ItemWidgets.Icon(cell, "icon");
        SkillWidgets.Inset(image.Rt, 1);
        return image;
    }

    private static RectNode? AddGauge(PcBook book)
    {
        var layout = book.Layout;
        var node = layout.Control("MGI_MUGONGJINBUB_EXP_GUAGE");
        var place = layout.Point(node);
        // The piece's height of 10 is multiplied by the document's scale: without either number
        // the gauge is 130 by 10.
        var size = new Vector2(layout.Num(node, "GUAGEWIDTH", 130), 10 * layout.Num(node, "GUAGEPIECEHEIGHTSCALE", 1));
        var gauge = Ui.Box(Ui.Node(book.Sheet, "exp gauge"), place.X, place.Y, size.X, size.Y);
        // Returns the stretched fill, whose extent `ShowChosen` sets, or null when there is no
        // picture to fill with.
        return layout.Picture(gauge, layout.Get(node, "GUAGEPIECEIMAGE"), 0, 0, "fill") is { } fill ? Ui.Stretch(fill.Rt) : null;
    }
}
