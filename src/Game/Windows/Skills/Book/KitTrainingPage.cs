/*
 * Lists one group's abilities in pages of six and details the chosen one with buttons to train and
 * use it. The constructor settles the page and the choice before `Apply` runs, which marks the
 * chosen row and passes its ability to `ShowDetails`. `Choice` carries group, page and ability
 * from one build to the next, so `Turn` only changes it and has the book built again. The details
 * are redrawn only when their key changes.
 */
using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>The training list in the kit's look: six abilities a page, and what the chosen one costs and does.</summary>
internal sealed class KitTrainingPage : TrainingPage
{
    private const int RowsPerPage = 6;
    private const string DragHint = "ลากทักษะที่เรียนแล้วไปวางในช่องสกิล";

    private readonly DetailPane details;
    private readonly List<(TrainingEntry Ability, Image Ground, LocalizedLabel Level)> rows = [];

    public KitTrainingPage(SkillUiUxel window, KitBook book) : base(window)
    {
        details = book.Details;
        DragCover = book.Frame;
        var pane = book.Catalogue;
        var listed = Choice.Listed(window.Model);
        // Rounds up: 13 abilities give 18 / 6 = 3 pages. An empty list still counts as one page,
        // which keeps the clamp below valid.
        var pages = Math.Max(1, (listed.Count + RowsPerPage - 1) / RowsPerPage);
        // The stored page may lie past the end of a list that is shorter than before.
        Choice.Page = Math.Clamp(Choice.Page, 0, pages - 1);

        AddGroupTabs(pane);
        foreach (var ability in listed.Skip(Choice.Page * RowsPerPage).Take(RowsPerPage)) AddRow(pane, ability);
        // Must follow the rows, as it looks for the choice among them. A choice that is not on
        // this page gives way to the first row, so turning the page also moves the choice. With no
        // rows it stays as it was and `Apply` shows the empty text.
        if (rows.Count > 0 && !rows.Exists(row => row.Ability.Id == Choice.Id)) Choice.Id = rows[0].Ability.Id;
        if (window.Model.MobileCombatVisible && listed.Exists(ability => ability.Usable(window.Model)))
            Caption(pane, DragHint, 16, Ui.TextDim, 12, pane.Height - 77, pane.Width - 24, 23, TextAlign.MiddleCenter);
        AddPageButtons(pane, pages);
    }

    public override void Apply()
    {
        TrainingEntry? chosen = null;
        foreach (var (ability, ground, level) in rows)
        {
            if (ability.Id == Choice.Id) chosen = ability;
            Ui.WindowArt(ground, ability.Id == Choice.Id ? "jade" : "pane");
            level.Text = $"Lv. {ability.Level(Owner.Model)}";
        }
        if (chosen != null && chosen.Visible(Owner.Model)) ShowDetails(chosen, Owner.Model);
        else details.ShowEmpty("ยังไม่มีทักษะในหมวดนี้");
    }

    private static void AddIcon(Node parent, TrainingEntry ability, float x, float y, float size)
    {
        var icon = ItemWidgets.Icon(parent, "ability icon");
        icon.Show(TrainingIcons.Get(ability.Icon));
        Ui.Box(icon.Rt, x, y, size, size);
    }

    private void AddGroupTabs(RectNode pane)
    {
        var pitch = (pane.Width - 16) / TrainingChoice.Groups.Length;
        foreach (var (group, name) in TrainingChoice.Groups.Index())
            Ui.WindowTab(pane, name, group == Choice.Group, 17, () => ShowGroup(group)).At(8 + pitch * group, 9, pitch - 3, 39);
    }

    private void AddRow(RectNode pane, TrainingEntry ability)
    {
        var w = pane.Width;
        // The 135 held back is for the tabs above and the hint and page buttons below. A pane 549
        // high gives rows of 414 / 6 = 69.
        var pitch = (pane.Height - 135) / RowsPerPage;
        // `rows.Count` is this row's place from the top, so the row may be added to the list only
        // after it is placed.
        var ground = Ui.ArtBox(pane, $"ability {ability.Id}", "pane", 10, 60 + pitch * rows.Count, w - 20, pitch - 5, hit: true);
        var row = ground.Rt;
        Offer(row, ability);
        AddIcon(row, ability, 12, (pitch - 45) / 2, 40);
        Caption(row, ability.Name, 22, Ui.TextMain, 62, 1, w - 213, pitch - 8);
        rows.Add((ability, ground, Caption(row, "", 19, Ui.Gold, w - 151, 1, 115, pitch - 8, TextAlign.MiddleRight)));
    }

    private void AddPageButtons(RectNode pane, int pages)
    {
        var middle = pane.Width / 2;
        var y = pane.Height - 51;
        Ui.SecondaryButton(pane, "‹", () => Turn(-1), 26).At(middle - 102, y, 52, 39).Button.Interactable = Choice.Page > 0;
        Ui.SecondaryButton(pane, "›", () => Turn(1), 26).At(middle + 50, y, 52, 39).Button.Interactable = Choice.Page < pages - 1;
        Caption(pane, $"{Choice.Page + 1} / {pages}", 18, Ui.TextMain, middle - 48, y, 96, 39, TextAlign.MiddleCenter);
    }

    private void ShowDetails(TrainingEntry ability, SkillWindowModel m)
    {
        var level = ability.Level(m);
        var cost = ability.Cost(m);
        var status = m.TrainingPending ? "กำลังรอผลการฝึก" : $"{m.TrainingNotice}   {ability.Requirement(m)}".Trim();
        // The texts and buttons below are refreshed only when a part of this key changes, so
        // whatever else they come to depend on has to join it. `SelectedLightfoot` is here for the
        // use button, whose text and look depend on whether the ability is active.
        if (details.Begin((ability.Id, level, m.AbilityExp, status, m.SelectedLightfoot)) is not { } node) return;

        var (w, h) = (details.Width, details.Height);
        AddIcon(node, ability, 18, 14, 52);
        Caption(node, ability.Name, 31, Ui.Gold, 84, 12, w - 102, 56);
        Caption(node, $"{TrainingChoice.Groups[ability.Group]}   •   Lv. {level}", 20, Jade, 18, 70, w - 36, 32);
        Caption(node, $"ค่าฝึกฝนที่มี   {GameText.Num(m.AbilityExp)}", 21, Ui.TextMain, 18, 113, w - 36, 36);
        // A negative cost is shown as a dash, while a cost of 0 is shown as a number.
        Caption(node, $"ขั้นถัดไป   {(cost < 0 ? "—" : GameText.Num(cost))}", 21, Ui.TextMain, 18, 152, w - 36, 36);
        details.Body(ability.Description, 201, h - 315);
        Caption(node, status, 16, Ui.TextDim, 18, h - 103, w - 36, 38);

        // Two buttons share the width with a gap of 12: a pane 554 wide gives 253 each, at 18 and
        // at 283. A lone train button takes the whole width.
        var width = ability.CanUse ? (w - 48) / 2 : w - 36;
        // Made without an action because the click guard needs the button's own node, which exists
        // only afterwards.
        var train = Ui.PrimaryButton(node, "ฝึกทักษะ", null, 22).At(18, h - 61, width, 46);
        train.Button.Clicked += ClickGuard.After(train.Rt, () => Owner.Events?.OnAbilityTrain(ability.Id));
        train.Button.Interactable = ability.CanTrain(m);
        if (ability.CanUse) AddUseButton(node, ability, m).At(width + 30, h - 61, width, 46);
    }

    private Ui.Btn AddUseButton(RectNode node, TrainingEntry ability, SkillWindowModel m)
    {
        var lightfoot = ability.EffectKind == TrainingEntry.Lightfoot;
        var on = lightfoot && ability.Active(m);
        // A craft ability shows its own name whatever its effect. `on` can be true only for a
        // lightfoot ability, so the others are never drawn as switched on.
        var text = ability.CraftAbility ? ability.Name : !lightfoot ? "ใช้ท่าทาง" : on ? "ปิดวิชาตัวเบา" : "เปิดวิชาตัวเบา";
        var use = Ui.WindowTab(node, text, on, 20, () => Owner.Events?.OnAbilityUse(ability.Id));
        use.Button.Interactable = ability.Usable(m);
        if (!use.Button.Interactable) use.Text!.Color = Ui.TextDim.WithAlpha(0.6f);
        return use;
    }

    private void Turn(int pages)
    {
        // No bounds are checked here: the buttons are disabled at both ends, and the next page's
        // constructor clamps the value.
        Choice.Page += pages;
        Owner.BuildBook();
    }
}
