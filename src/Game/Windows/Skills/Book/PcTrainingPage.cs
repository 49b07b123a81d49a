/*
 * Shows one group of abilities in the document's grid, with points needed and points left below.
 * The constructor drops a choice that is not in the group, then makes the cells and one selection
 * frame. `Apply` refreshes levels, borders and points from the model and moves that frame into the
 * chosen cell. `Choice.Id` ties these together: 0 stands for no choice, and `Train` then does
 * nothing.
 */
using VQ.Game.Systems;
using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>The training list in the PC's look: a grid of one group's abilities, and the points that the chosen one needs.</summary>
internal sealed class PcTrainingPage : TrainingPage
{
    private const int Crafts = 3; // this group is laid out without gaps
    private const int NoCostMessage = 179;
    private const float Side = PcBook.CellSize;

    private readonly List<Cell> cells = [];
    private readonly RectNode selection;
    private readonly LocalizedLabel? needed;
    private readonly LocalizedLabel? left;
    private readonly LegacyButton? train;
    private readonly LegacyButton? redistribute;

    public PcTrainingPage(SkillUiUxel window, PcBook book) : base(window)
    {
        DragCover = book.Frame;
        // Groups count from 0 but the control names from 1, so group 0 has `MGI_SURYUN_PUSHUP1`;
        // the grid's name below follows the same rule.
        foreach (var group in Enumerable.Range(0, TrainingChoice.Groups.Length))
            book.Button($"MGI_SURYUN_PUSHUP{group + 1}", () => ShowGroup(group))?.Pushed = group == Choice.Group;

        var listed = Choice.Listed(window.Model);
        if (!listed.Exists(ability => ability.Id == Choice.Id)) Choice.Id = 0;
        var grid = book.Grid($"MGI_SURYUN{Choice.Group + 1}_GRID");
        foreach (var (k, ability) in listed.Index())
        {
            // Crafts fill the grid in list order. Elsewhere `Order` is the place itself, so an
            // ability with `Order` 5 stands in cell 5 even if it is second in the list. One whose
            // place is outside the grid gets no cell.
            var index = Choice.Group == Crafts ? k : ability.Order;
            if (index >= 0 && index < grid.Count) cells.Add(MakeCell(book.Sheet, ability, grid.Cell(index)));
        }
        selection = MakeSelection(book.Sheet);
        needed = book.Text("MGI_NEEDSURYUN_EXP_STATIC", 100, LegacyAlign.Right);
        left = book.Text("MGI_SURYUN_EXP_STATIC", 100, LegacyAlign.Right);
        redistribute = book.Button("MGI_SKPOINTREDIST_BTN", () => Redistribution?.OpenRedistribution());
        train = book.Button("MGI_SURYUN_BTN", null);
        // The guard needs the button's node, so the action is set after the button is made.
        train?.Click = ClickGuard.After(train.Rt, Train);
    }

    /// <summary>
    /// Null unless the window's events are a `SkillServices`; then the click does nothing and
    /// `Apply` hides the button.
    /// </summary>
    private Redistribution? Redistribution => (Owner.Events as SkillServices)?.Redistribution;

    public override void Apply()
    {
        var model = Owner.Model;
        Cell? chosen = null;
        foreach (var cell in cells)
        {
            var level = cell.Ability.Level(model);
            // Level 1 is written as "1" only if there is a second level to reach; an ability with
            // a single level shows no number.
            cell.Level.Text = level < 1 || level == 1 && HasOneLevel(cell.Ability) ? "" : $"{level}";
            cell.Icon.Color = Color.White.WithAlpha(level < 1 ? 0.5f : 1);
            cell.Border.Enabled = cell.Ability.Active(model);
            if (cell.Ability.Id == Choice.Id) chosen = cell;
        }
        selection.Active = chosen != null;
        if (chosen != null && selection.Parent != chosen.Node) selection.SetParent(chosen.Node);
        needed?.Text = TrainingEntry.Find(Choice.Id) is { } ability ? Needed(ability, model) : "";
        left?.Text = GameText.Num(model.AbilityExp);
        train?.Interactable = !model.TrainingPending;
        redistribute?.Node.Active = Redistribution is { HasRedistributionPoints: true };
    }

    /// <summary>
    /// A cost below 1 for grade 2 is taken to mean that there is no second level.
    /// </summary>
    private static bool HasOneLevel(TrainingEntry ability) => ability.GradeCost(2) < 1;

    private static string Needed(TrainingEntry ability, SkillWindowModel model)
    {
        // A learned ability with one level has nothing more to buy, so the text stays empty. Other
        // costs below 1 show a message instead of a number.
        if (ability.Level(model) >= 1 && HasOneLevel(ability)) return "";
        return ability.Cost(model) < 1 ? ItemDb.Msg(NoCostMessage) : GameText.Num(ability.Cost(model));
    }

    private static RectNode MakeSelection(RectNode sheet)
    {
        var frame = Ui.Box(Ui.Node(sheet, "selected training"), -2, -2, Side + 4, Side + 4);
        frame.Scale = new Vector3(1.1f);
        // The edges outline a square of 40, which the scale of 1.1 enlarges to 44, the side given
        // to the frame.
        Rect[] edges = [new(0, 0, Side, 2), new(0, Side - 2, Side, 2), new(0, 0, 2, Side), new(Side - 2, 0, 2, Side)];
        foreach (var (x, y, w, h) in edges) Ui.Box(Ui.Img(frame, "selection edge", Color.Bytes(255, 207, 95)).Rt, x, y, w, h);
        return frame;
    }

    private Cell MakeCell(RectNode sheet, TrainingEntry ability, Vector2 at)
    {
        var node = Ui.Box(Ui.Img(sheet, $"ability {ability.Id}", Color.Clear, raycast: true).Rt, at.X, at.Y, Side, Side);
        var icon = ItemWidgets.Icon(node, "icon");
        icon.Show(TrainingIcons.Get(ability.Icon));
        Inset(icon.Rt, 1);
        Offer(node, ability);
        // Abilities that can be used do not get this hover handler.
        if (!ability.CanUse) TrainingHover.On(node, Owner, ability.Id);
        return new(ability, node, icon, Rim<TrainingActiveBorder>(node, "active border"), Over(node, 11, TextAlign.LowerRight, 1, 1, 2));
    }

    private void Train()
    {
        // The choice is read at the time of the click, so one button serves every cell.
        if (Choice.Id != 0) Owner.Events?.OnAbilityTrain(Choice.Id);
    }

    private sealed record Cell(TrainingEntry Ability, RectNode Node, Image Icon, TrainingActiveBorder Border, LocalizedLabel Level);
}
