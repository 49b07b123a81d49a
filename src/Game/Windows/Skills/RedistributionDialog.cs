/*
 * Builds the dialog's nodes once from a legacy layout document and an immutable set of values.
 * Draw lays a clear pane that catches clicks, then Frame makes the scaled panel, and the values,
 * buttons and ability grid are placed inside it. Nothing here changes the points or the selection:
 * clicks go out through the three callbacks and close, and a new record has to be drawn to show
 * the outcome.
 */
namespace VQ.Game.Windows;

/// <summary>One drawing of the dialog in which abilities are lowered and raised. The game draws another after every change.</summary>
/// <param name="Points">Points that may still be taken from abilities.</param>
/// <param name="Usable">Points that have been taken, and may be given to other abilities.</param>
/// <param name="Selected">An ability's id; 0 for none.</param>
/// <param name="Pending">An answer is awaited, and every button is locked.</param>
public sealed record RedistributionDialog(SkillWindowModel Model, uint Points, uint Usable, int Tab, int Selected, bool Pending)
{
    public const int Tabs = 3;
    internal const string Document = "Skillpointagain";
    private const int LastInGroup = 39;
    private const float Rim = 2;

    // The hundreds of each tab's ids. Manners can't be unlearned.
    private static readonly int[] hundreds = [1, 2, 4];

    public required Action<int> ChangeTab { get; init; }

    public required Action<int> Select { get; init; }

    /// <summary>True lowers the selected ability, false raises it.</summary>
    public required Action<bool> ChangeGrade { get; init; }

    internal void Draw(LegacyLayout layout, RectNode layer, Ui.Root root, Action close)
    {
        Ui.Stretch(Ui.Img(layer, "modal", Color.Clear, raycast: true).Rt);
        var panel = Frame(layout, layer, root);
        Value(layout, panel, "SK_POINTSTATIC", Points);
        Value(layout, panel, "SK_USESTATIC", Usable);
        Value(layout, panel, "SK_ORIGINALSTATIC", Model.AbilityExp);
        // Closing is locked as well while an answer is awaited.
        LegacyKit.Btn(layout, panel, "CMI_CLOSEBTN", close, !Pending);
        LegacyKit.Btn(layout, panel, "SK_OKBTN", close, !Pending);
        LegacyKit.Btn(layout, panel, "SK_UPBTN", () => ChangeGrade(false), !Pending);
        LegacyKit.Btn(layout, panel, "SK_DOWNBTN", () => ChangeGrade(true), !Pending);
        foreach (var tab in Enumerable.Range(0, Tabs))
            LegacyKit.Btn(layout, panel, $"SK_POINTAGAIN{tab + 1}BTN", () => ChangeTab(tab), !Pending)?.Pushed = tab == Tab;
        // The document counts its grids from 1, Tab from 0.
        Abilities(layout, panel, layout.Control($"SK_ICONGRID{Tab + 1}"));
    }

    private static RectNode Frame(LegacyLayout layout, RectNode layer, Ui.Root root)
    {
        var place = layout.Point(0);
        var ok = layout.Point(layout.Control("SK_OKBTN"));
        // The OK button may reach below the height the document gives, so the panel is extended to
        // include it.
        var size = new Vector2(place.Width, Math.Max(place.Height, ok.Y + ok.Height));
        var room = new Vector2(root.Width, root.Height);
        // Heights below 768 count as 768, so a short dialog is scaled like a full legacy screen:
        // with a layout height of 1080 and enough width, a panel 500 high gets 1080 / 768, about
        // 1.41. A taller one shrinks until it fits.
        var scale = Math.Min(room.X / size.X, root.LayoutHeight / Math.Max(size.Y, 768));
        // The document's position is stretched from 1024 x 768 to the room, then held inside it.
        // The lower right limit is applied last and wins if the two limits conflict.
        var at = Vector2.Min(Vector2.Max(Vector2.Zero, place.Min * room / new Vector2(1024, 768)), room - size * scale);
        var panel = Ui.Box(Ui.Node(layer, "SK_POINTDLG"), at.X, at.Y, size.X, size.Y);
        panel.Scale = new Vector3(scale);
        // The panel already stands at the dialog's place, so the background's own offset is taken
        // away again.
        layout.Basic(panel, 0, -place.X, -place.Y);
        WindowMover.Window(panel, "redistribution", 20);
        for (var node = 1; node < layout.Count; node++)
        {
            // Only texts and pictures without an ID are drawn here; Draw asks for the other
            // controls by name.
            if (layout.Kind(node) != "STATIC" || layout.Get(node, "ID") != null) continue;
            layout.Basic(panel, node);
            if (layout.Get(node, "TEXT") != null) layout.StaticText(panel, node);
        }
        return panel;
    }

    // The fields begin further right than the document says, which leaves their captions room in every language.
    private static void Value(LegacyLayout layout, RectNode panel, string id, uint value)
    {
        const float Shift = 36;
        var node = layout.Control(id);
        if (layout.Basic(panel, node, Shift) is not { Rt: var field }) return;
        // What the shift takes on the left is taken from the width, so the right edge stays: a
        // field 120 wide becomes 84.
        field.SizeDelta -= new Vector2(Shift, 0);
        var place = layout.Point(node);
        var text = GameText.Num(value);
        LegacyLayout.Label(panel, text, place.X + Shift, place.Y, field.Width - 5, place.Height, Color.White, LegacyAlign.Right);
    }

    private void Abilities(LegacyLayout layout, RectNode panel, int control)
    {
        if (control < 0) return;
        var grid = LegacyGrid.Of(layout, control);
        // Cells that no ability fills get a background too.
        for (var i = 0; i < grid.Count; i++) Around(grid.Cell(i), "ICONCELLBGIMAGE", "cell");
        foreach (var ability in TrainingEntry.All)
        {
            // The hundreds of an id choose the tab and the rest must not exceed 39: on tab 1, id
            // 215 passes, while 240 and 315 do not.
            if (ability.Id / 100 != hundreds[Tab] || ability.Id % 100 > LastInGroup) continue;
            // Order is the index of the cell, so an ability whose order lies outside the grid is
            // left out.
            if (ability.Order < 0 || ability.Order >= grid.Count || !ability.RedistributionVisible(Model)) continue;
            var at = grid.Cell(ability.Order);
            Fill(Ui.Box(Ui.Node(panel, ability.Name), at.X, at.Y, grid.CellW, grid.CellH), ability);
            if (ability.Id == Selected) Around(at, "DRAGOVERBGIMAGE", "selected");
        }

        void Around(Vector2 cell, string key, string name) =>
            layout.Picture(panel, layout.Get(control, key), cell.X - Rim, cell.Y - Rim, name);
    }

    private void Fill(RectNode cell, TrainingEntry ability)
    {
        var level = ability.Level(Model);
        // An ability that has not been learned is greyed, but can still be selected.
        var icon = Ui.Img(cell, "icon", level < 1 ? new Color(0.5f, 0.5f, 0.5f) : Color.White, raycast: true);
        icon.Sprite = TrainingIcons.Get(ability.Icon);
        Ui.Stretch(icon.Rt);
        var button = cell.Add<Button>();
        button.Interactable = !Pending;
        button.Clicked += () => Select(ability.Id);
        SkillWidgets.Over(cell, 12, TextAlign.LowerRight, right: 3).Text = $"{level}";
    }
}
