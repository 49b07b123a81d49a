/*
 * Shows one tab of skills as a grid, with the skill in view described beside it. `Apply` refills
 * the cells and the count, then calls `ShowChosen`, which can also run alone when the pointer
 * moves. The pane is rebuilt only when its key changes; a running cooldown just rewrites the
 * body's text. The fields `detailPos`, `body`, `coolText`, `use` and `forget` describe what the
 * pane holds now, so they must change along with it.
 */
using VQ.Net;
using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>The learned skills in the kit's look. The pane beside them takes the place of their tooltips.</summary>
internal sealed class KitSkillPage : BookPage
{
    private const int Columns = 5;

    private readonly SkillUiUxel window;
    private readonly DetailPane details;
    private readonly List<BookCell> cells = [];
    private readonly LocalizedLabel head;
    /// <summary>
    /// The position that the pane describes, or -1 while it shows a hint; `body` is set whenever
    /// this is not -1.
    /// </summary>
    private int detailPos = -1;
    private ScrollView? body;
    private string coolText = "";
    private Ui.Btn? use;
    private Ui.Btn? forget;

    public KitSkillPage(SkillUiUxel window, KitBook book)
    {
        this.window = window;
        details = book.Details;
        DragCover = details.Node;
        var pane = book.Catalogue;
        var (w, h) = (pane.Width, pane.Height);
        Ui.ArtBox(pane, "mountains", "landscape", 9, h - 53, w - 18, 46);
        AddTabs(pane);
        head = Caption(pane, "", 19, Ui.Gold, w - 92, 8, 81, 38, TextAlign.MiddleRight);
        AddGrid(pane);
        Caption(pane, window.EditMode ? Txt.QuickEditOn : "ลากวิชาไปวางที่ช่องสกิล", 17, Ui.TextDim, 14, h - 43, w - 160, 35);
        Ui.SecondaryButton(pane, Txt.QuickEditLong, ToggleEditMode, 15).At(w - 141, h - 42, 131, 34);
    }

    public override bool ShowsSkill => detailPos >= 0;

    private int Learned => cells.Count(static cell => cell.Learned);

    public override void Apply()
    {
        foreach (var cell in cells) cell.Apply();
        head.Text = $"{Learned} / {cells.Count}";
        ShowChosen();
    }

    public override void ShowChosen()
    {
        var pos = window.SkillInView;
        if (window.Slot(pos) is not { } skill)
        {
            detailPos = -1;
            details.ShowEmpty(Learned > 0 ? Txt.SkillPickHint : "ยังไม่มีวิชาที่เรียนในหน้านี้");
            return;
        }
        var selected = pos == window.Selected;
        // A rebuild makes a new scroll view, so the old offset is read before `Begin` discards it.
        // Another skill starts at the top.
        var scrolled = pos == detailPos ? body!.Top : 0;
        // `CoolText` is left out of the key on purpose of the branch below: a change of it alone
        // must not rebuild the pane. `selected` is in the key because the buttons exist only for
        // the selected skill.
        if (details.Begin((pos, skill.SkillIdx, skill.Sung, skill.ExpText, skill.Unusable, ItemIcons.Version, selected)) is { } node)
        {
            detailPos = pos;
            AddDetails(node, skill);
            body!.Top = scrolled;
            if (selected) AddButtons(node, pos);
        }
        else if (coolText != skill.CoolText) details.Write(body!, Facts(pos));
        coolText = skill.CoolText;
        if (!selected) return;
        // `selected` is part of the key, so a selected skill's pane has been built with its
        // buttons and neither can be null here.
        use!.Button.Interactable = !skill.Unusable && !window.Model.Busy && skill.Cooldown <= 0;
        forget!.Button.Interactable = !window.Model.Busy;
    }

    private void AddTabs(RectNode pane)
    {
        int[] tabs = [.. Enumerable.Range(0, SkillTabs.Count).Where(tab => SkillTabs.IsAvailable(window.Model, tab))];
        // The 99 held back leaves room for the count at the right. On a pane 498 wide, four tabs
        // get 99.75 each, while three would get 133 and stop at 102.
        var pitch = Math.Min(102, (pane.Width - 99) / tabs.Length);
        foreach (var (i, tab) in tabs.Index())
            Ui.WindowTab(pane, SkillTabs.Name(tab), tab == window.Tab, 17, () => window.Tab = tab).At(9 + pitch * i, 9, pitch - 3, 37);
    }

    private void AddGrid(RectNode pane)
    {
        // The smaller side decides, so that five rows fit as well as five columns: a pane of 498
        // by 549 gives min(474, 443) / 5 = 88.6.
        var pitch = Math.Min(pane.Width - 24, pane.Height - 106) / Columns;
        var left = (pane.Width - Columns * pitch) / 2;
        for (var i = 0; i < SkillTabs.CellCount(window.Tab); i++)
        {
            var (row, column) = Math.DivRem(i, Columns);
            var box = Framed(pane, $"slot frame {i}", left + pitch * column, 57 + pitch * row, pitch - 5, pitch - 5, "tile");
            // Places beyond the usable count get a lock mark and no `BookCell`, so they take no
            // part in `Apply` or in the total of the heading.
            if (i >= SkillTabs.UsableCellCount(window.Model, window.Tab))
                Ui.SlotMark(box, locked: true).Color = Color.White.WithAlpha(0.46f);
            else
                cells.Add(new(window, box, SkillTabs.Start(window.Tab) + i, new Vector2(2), pitch - 9, pc: false));
        }
    }

    private void AddDetails(RectNode node, SkillSlotView skill)
    {
        var side = Math.Min(144, 0.29f * details.Width);
        var box = Framed(node, "selected icon", 16, 18, side, side);
        foreach (var key in new[] { skill.Low, skill.High })
        {
            var icon = ItemWidgets.Icon(box, "icon");
            icon.Show(ItemIcons.ForSkill(key));
            Inset(icon.Rt, 5);
        }
        var x = side + 32;
        var width = details.Width - side - 48;
        var mastered = skill.Sung >= MugongTable.MaxSung;
        Caption(node, skill.Name, 29, Ui.TextMain, x, 18, width, 58);
        Caption(node, mastered ? Txt.SkillMaster : $"ขั้น {skill.Sung}", 20, Ui.Gold, x, 79, width, 30);
        var bar = Ui.MakeBar(node, Jade, 15);
        Ui.Box(bar.Rt, x, 117, width, 24);
        bar.Set(mastered ? 1 : skill.Exp01, skill.ExpText);

        // The text ends 16 above the buttons: it runs from `side + 36` to `Height - 81`, and they
        // start at `Height - 65`.
        body = details.Body(Facts(skill.Pos), side + 36, details.Height - side - 117);
    }

    /// <summary>
    /// Title lines are dropped because the name is drawn above already, and blank ones too. Without
    /// `Events` the result is an empty text.
    /// </summary>
    private string Facts(int pos)
    {
        var lines = (window.Events?.SkillTip(pos) ?? []).Where(line => !line.Title && !string.IsNullOrWhiteSpace(line.Text));
        return string.Concat(lines.Select(line => line.Text + "\n"));
    }

    private void AddButtons(RectNode node, int pos)
    {
        var w = details.Width;
        var y = details.Height - 65;
        use = Ui.PrimaryButton(node, Txt.SkillUse, () => window.Events?.OnSkillActivate(pos), 22).At(16, y, 0.55f * w - 20, 48);
        forget = Ui.Button(node, Txt.SkillForget, Ui.Danger, Ui.TextMain, 19, () => window.Events?.OnSkillForget(pos));
        forget.At(0.55f * w + 4, y, 0.45f * w - 20, 48);
    }

    private void ToggleEditMode()
    {
        // The hint under the grid is chosen in the constructor, so the book has to be built anew
        // to show the other one.
        window.EditMode = !window.EditMode;
        window.BuildBook();
    }
}
