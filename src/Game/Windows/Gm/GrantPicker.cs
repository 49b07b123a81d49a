/*
 * Lets the user pick an item from the table, in a panel laid over the form. The lists of items,
 * groups and kinds all go through Draw, which replaces the current list and is given the method
 * that shows a neighbouring page. The filters, the search text and the page lie in hub.Gm.Grant,
 * so the next picker opens where the last one was left. A pick destroys the panel and then reports
 * the item's number and name.
 */
using VQ.Game.Hud;
using VQ.Game.Systems;
using static VQ.Game.Windows.GmKit;
using static VQ.Game.Windows.GrantKinds;

namespace VQ.Game.Windows;

/// <summary>Covers the tool's form with all items, by group, kind and search.</summary>
/// <param name="chosen">Called with the number and the name of the chosen item.</param>
internal sealed class GrantPicker(GameSystems hub, RectNode form, Table table, Action<int, string> chosen)
{
    /// <summary>
    /// The columns are those of the item table that Read uses.
    /// </summary>
    private const int PerPage = 6, NumberColumn = 0, KindColumn = 4;
    private const float FirstRow = 116, RowPitch = 50, RowHeight = 44;

    private readonly RectNode panel = Panel(form, "เลือกไอเทม", new(0, 0, 536, 490));
    private readonly List<Item> items = Read(table);
    private readonly Choice choice = hub.Gm.Grant;
    /// <summary>
    /// The details are a child of the list and vanish with it when a page is redrawn.
    /// </summary>
    private RectNode? list, details;

    /// <summary>It outlives the picker.</summary>
    public sealed class Choice
    {
        public int Group { get; set; } = Any;

        public int Kind { get; set; } = Any;

        public int Page { get; set; }

        public string Search { get; set; } = "";
    }

    private sealed record Item(int Number, string Name, int Kind);

    /// <param name="Item">0 for a group or a kind.</param>
    private sealed record Row(string Caption, Action Pick, int Item = 0);

    /// <summary>
    /// Serves the item list and the list of kinds, so only kinds that occur in the chosen group are
    /// offered.
    /// </summary>
    private IEnumerable<Item> InGroup => items.Where(item => Holds(choice.Group, item.Kind));

    public void Show()
    {
        // The handler is attached after the field has received the remembered search text, so
        // restoring that text does not send the list back to page 0.
        Field(panel, "ค้นหาชื่อหรือรหัส", 64, 17, new(10, 8, 447, 44), choice.Search).Changed += text =>
        {
            choice.Search = text;
            ShowItems(0);
        };
        Close(panel, new(476, 8, 46, 44), panel.Destroy);
        // The remembered page may lie past the end by now; Draw limits it.
        ShowItems(choice.Page);
    }

    private static List<Item> Read(Table table)
    {
        List<Item> items = [];
        // Keeps numbers from 1 to 65535 in table order and leaves out the kinds that IsTitan
        // reports.
        foreach (var row in table.Rows)
            if (row.Int(NumberColumn) is >= 1 and <= ushort.MaxValue && !ItemKind.IsTitan(row.Int(KindColumn)))
                items.Add(new(row.Int(NumberColumn), ItemDb.Name(row.Int(NumberColumn)), row.Int(KindColumn)));
        return items;
    }

    /// <summary>
    /// Kind and search must both match. Number, name and translated name are searched as one text,
    /// and the line breaks keep a match from running across two of them. Searching for 12 also
    /// finds number 3120.
    /// </summary>
    private bool Wanted(Item item) => (choice.Kind == Any || item.Kind == choice.Kind) && (choice.Search == ""
        || $"{item.Number}\n{item.Name}\n{GameLanguage.Name(item.Name)}".Contains(choice.Search, StringComparison.OrdinalIgnoreCase));

    private void ShowItems(int page)
    {
        var rows = InGroup.Where(Wanted).Select(item => new Row($"{item.Name}   ·   {item.Number}", () => Pick(item), item.Number));
        // Stores the page that was really shown, so an arrow pressed at either end does not leave
        // -1 or a page too many behind.
        choice.Page = Draw([.. rows], page, ShowItems);
    }

    /// <summary>
    /// A new group resets the kind to Any, since the old kind may not occur in it.
    /// </summary>
    private void ShowGroups(int page) =>
        Draw([.. Groups.Keys.Prepend(Any).Select(group => new Row(GroupName(group), () => Narrow(group, Any)))], page, ShowGroups);

    private void ShowKinds(int page)
    {
        var kinds = InGroup.Select(item => item.Kind).Distinct().Order().Prepend(Any);
        Draw([.. kinds.Select(kind => new Row(GrantKindName(kind), () => Narrow(choice.Group, kind)))], page, ShowKinds);
    }

    private void Narrow(int group, int kind)
    {
        choice.Group = group;
        choice.Kind = kind;
        // The search text stays in force, so a narrowed list can come out empty because of it.
        ShowItems(0);
    }

    private void Pick(Item item)
    {
        panel.Destroy();
        chosen(item.Number, item.Name);
    }

    /// <returns>The page that is shown.</returns>
    private int Draw(Row[] rows, int wanted, Action<int> turn)
    {
        // Rounds up: 13 rows give (13 + 5) / 6 = 3 pages. No rows still give 1, which keeps the
        // range of the clamp below valid.
        var pages = Math.Max(1, (rows.Length + PerPage - 1) / PerPage);
        var page = Math.Clamp(wanted, 0, pages - 1);
        list?.Destroy();
        list = Page(panel, "list", new(0, 0, 536, 490));
        Button(list, GroupName(choice.Group) + " ▾", 16, new(10, 62, 250, 43), () => ShowGroups(0));
        Button(list, GrantKindName(choice.Kind) + " ▾", 16, new(266, 62, 256, 43), () => ShowKinds(0));
        foreach (var (i, row) in rows.Skip(page * PerPage).Take(PerPage).Index()) DrawRow(list, row, FirstRow + RowPitch * i);
        if (rows.Length == 0) Text(list, "ไม่พบไอเทม", 18, new(20, 120, 480, 44), Ui.TextDim);
        Button(list, "‹", 22, new(10, 430, 85, 44), () => turn(page - 1));
        Text(list, $"{page + 1} / {pages}", 17, new(228, 430, 125, 44));
        Button(list, "›", 22, new(437, 430, 85, 44), () => turn(page + 1));
        return page;
    }

    private void DrawRow(RectNode into, Row row, float top)
    {
        var button = Button(into, row.Caption, 16, new(10, top, 512, RowHeight), row.Pick);
        // Group and kind rows end here; only items get a picture and details on hover.
        if (row.Item == 0) return;
        button.Rt.Name = $"item {row.Item}";
        button.AlignLeft(56, 8);
        button.Rt.Add<LegacyKit.Click>().Hover = inside => ShowDetails(into, inside ? row.Item : 0, top);
        Ui.Box(ItemPicture.Of(into, "icon", row.Item).Rt, 17, top + 3, 38, 38);
    }

    /// <summary>Beside the row, on the side that has more room.</summary>
    /// <param name="item">0 removes them.</param>
    private void ShowDetails(RectNode into, int item, float rowTop)
    {
        const float Middle = 251, Tallest = 220, TextWidth = 490, Padding = 16, SmallestText = 11;
        details?.Destroy();
        details = null;
        // Leaving a row can be reported after a pick or a page turn has destroyed the list, and
        // then nothing may be added to it.
        if (item == 0 || !into.Alive) return;
        details = Ui.Field(into, "รายละเอียดไอเทม").Rt;
        var lines = ItemTooltip.Build(item, null, hub.Items, hub.Bag.Window.Facts).Select(line => line.Text);
        var label = Ui.Label(details, string.Join('\n', lines.Select(GameLanguage.Translate)), 16, Ui.TextMain, wrap: true);
        Ui.Stretch(label.Rt, 10, 6, 10, 6);
        // Cuts off what still does not fit once the text has shrunk from 16 to 11.
        label.Node.Add<RectMask>();
        while (label.Size > SmallestText && Ui.TextHeight(label, TextWidth) + Padding > Tallest) label.Size--;
        var height = Math.Clamp(Ui.TextHeight(label, TextWidth) + Padding, RowHeight, Tallest);
        // The row at 216 gets its details below, from 260 to 480 at most, and the row at 266
        // above, from 46 at the highest. Both stay inside the panel's height of 490.
        Ui.Box(details, 12, rowTop < Middle ? rowTop + RowHeight : rowTop - height, 512, height);
    }
}
