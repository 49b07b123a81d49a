/*
 * Shows item sets by category and filter, or one set in detail. A reply comes in order: COLH gives
 * the header and empties the list, each COLC adds a set, and COLE counts as the answer. Category,
 * page and filter outlive Open, which builds its request from them; Ask therefore stores a new
 * choice before it reopens the window. The detail view uses the sets already held and sends
 * nothing until a bonus is claimed.
 */
using VQ.Game.Windows;

namespace VQ.Game.Hud;

/// <summary>Sets of items, each of which gives a bonus once it is whole: a list of them, or one set in detail.</summary>
internal sealed class CollectionPage(ActivityWindow window) : ActivityPage(window)
{
    /// <summary>
    /// Eight sets fill the four rows of two that fit above the pager. FullRow is the length asked
    /// of both a set's row and a complete header.
    /// </summary>
    private const int MostSets = 8, ItemsAPage = 6, FullRow = 10;

    private static readonly string[] kinds = ["บทนำ", "อุปกรณ์", "อุปกรณ์ II", "รูน", "ศิลาเวท", "สัตว์เลี้ยง", "แฟชั่น", "อื่น ๆ"];
    /// <summary>
    /// The server names a stat by its index here, so the order must not change.
    /// </summary>
    private static readonly string[] stats = ["พลังชีวิต", "ปราณ", "ป้องกาย", "ป้องเวท", "ฟื้นเลือด", "ว่องไว", "คริ", "โจมตี", "โล่"];
    private static readonly string[] filters = ["ทั้งหมด", "ทำครบได้ตอนนี้", "รับรางวัลได้"];

    private readonly List<ItemSet> sets = [];
    private Marker? head;
    private int category = 1, page, pages = 1, filter;
    /// <summary>
    /// setDetail is an index into sets; -1 stands for the list.
    /// </summary>
    private int setDetail = -1, detailPage;

    public override void Open()
    {
        setDetail = -1;
        detailPage = 0;
        head = null;
        sets.Clear();
        Window.RequestActivity($".col ui {category} {page} {filter}");
    }

    public override bool TakeMarker(Marker m)
    {
        switch (m.Tag)
        {
            case "COLH" when m.Fields.Length >= 3:
                // The header has the last word on what is shown, so its values replace those that
                // were asked for. Categories count from 1, pages from 0.
                category = Math.Clamp(m[0], 1, kinds.Length);
                page = Math.Max(0, m[1]);
                pages = Math.Max(1, m[2]);
                // A shorter header still sets category and page, but leaves the totals and the
                // filter as they were.
                if (m.Fields.Length >= FullRow)
                {
                    head = m;
                    filter = Math.Clamp(m[9], 0, filters.Length - 1);
                }
                sets.Clear();
                Window.Unready();
                return true;
            // A row that is too short, or a ninth set, falls through to default and is reported as
            // not taken.
            case "COLC" when m.Fields.Length >= FullRow && sets.Count < MostSets: sets.Add(new(m)); return true;
            default: return m.Tag == "COLE" && Answered();
        }
    }

    protected override void Draw()
    {
        // ElementAtOrDefault gives null for -1 and for an index past the end, so the list also
        // returns when the sets have been cleared.
        if (sets.ElementAtOrDefault(setDetail) is { } shown)
        {
            DrawCollectionSet(shown);
            return;
        }
        foreach (var (i, kind) in kinds.Index())
        {
            // Field 4 holds one character for each category, '1' for a complete one. A missing
            // header or a short text simply gives no tick.
            var whole = head?.Fields[4].ElementAtOrDefault(i) == '1';
            Button(kind + (whole ? " ✓" : ""), Left + i % 4 * 140, 62 + i / 4 * 40, 136, 37, () => Ask(i + 1, 0, filter));
        }
        foreach (var (j, name) in filters.Index())
            Button((j == filter ? "• " : "") + name, Left + j * 128, 146, 124, 34, () => Ask(category, 0, j));
        if (head != null) Caption($"สะสมสำเร็จ {head[5]}/{head[6]} เซ็ต" + Bonus(head[7], head[8], " · ครบหมวด "), 404, 142, 172, 42, 14);
        foreach (var (k, set) in sets.Index())
            Button(set.Title, k % 2 == 0 ? Left : 300, 186 + k / 2 * 52, 274, 48, Turn(() => ShowSet(k)));
        Pager(30, 400, 274, 44, page, pages, to => Ask(category, to, filter));
        // The claim runs before the reopening, so the new request follows it.
        Button("รับรางวัลทั้งหมด", 330, 400, 244, 44, When(Ready, Say($".col claimall {category}") + Window.Reopen));
    }

    /// <summary>
    /// The cast rejects negative stats together with those past the end, and both give an empty
    /// text. Stats 6 and 7 are percentages: stat 6 with value 3 gives "คริ +3%" after the prefix.
    /// </summary>
    private static string Bonus(int stat, int value, string prefix) =>
        (uint)stat < stats.Length ? $"{prefix}{stats[stat]} +{value}{(stat is 6 or 7 ? "%" : "")}" : "";

    private void Ask(int newCategory, int newPage, int newFilter)
    {
        category = newCategory;
        page = newPage;
        filter = newFilter;
        Window.Reopen();
    }

    private void ShowSet(int index)
    {
        setDetail = index;
        detailPage = 0;
    }

    private void DrawCollectionSet(ItemSet set)
    {
        // Rounds up: 13 items give (13 + 5) / 6 = 3 pages, and an empty set still gets one.
        var count = Math.Max(1, (set.Items.Length + ItemsAPage - 1) / ItemsAPage);
        detailPage = Math.Clamp(detailPage, 0, count - 1);
        Caption(set.Heading, Left, 62, Wide, 44, 17, Ui.Gold);
        foreach (var (i, (item, owned)) in set.Items.Skip(detailPage * ItemsAPage).Take(ItemsAPage).Index())
        {
            // Two columns: the fourth item, i = 3, lands at x 306 and y 110 + 76 = 186.
            var (x, y) = (i % 2 == 0 ? 24 : 306, 110 + i / 2 * 76);
            Ui.Box(ItemPicture.Of(Panel, $"item {item}", item).Rt, x, y, 48, 48);
            Caption($"{ItemDb.Name(item)} · {(owned ? "มีแล้ว" : "ยังขาด")}", x + 56, y, 212, 48, 16, align: TextAlign.MiddleLeft);
        }
        Pager(163, 344, 274, 44, detailPage, count, to => Turn(() => detailPage = to)());
        Button("กลับรายการ", Left, 400, 274, 44, Turn(() => setDetail = -1));
        // Claims by the set's own number, not by its place in the list.
        Button(set.Taken ? "รับแล้ว" : "รับโบนัส", 300, 400, 274, 44,
            When(Ready && set.Whole && !set.Taken, Request($".col claim {set.Number}") + Window.Reopen));
    }

    /// <summary>
    /// Wraps one COLC row. The check for ten fields in TakeMarker is what lets it read field 9, the
    /// items. These are parsed once, when the set is created: "101:1,102:0" gives item 101 as owned
    /// and 102 as missing.
    /// </summary>
    private sealed class ItemSet(Marker row)
    {
        public int Number => row[0];

        public bool Taken => row[5] != 0;

        public bool Whole => row[6] != 0;

        // "item:owned,item:owned,…"
        public (int Item, bool Owned)[] Items { get; } =
        [
            .. row.Fields[9].Split(',', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split(':'))
                .Select(pair => (Marker.Field(pair, 0), Marker.Field(pair, 1) > 0)),
        ];

        /// <summary>
        /// A set goes by its first item's name, or by its number if it has no items or the first id
        /// is 0.
        /// </summary>
        public string Title => (Items is [(not 0 and var first, _), ..] ? ItemDb.Name(first) : GameText.Sentence($"ชุด {Number}"))
            + Bonus(row[3], row[4], " · ")
            + " · " + (Taken ? "รับแล้ว" : Whole ? "รับโบนัส" : "ยังไม่ครบ");

        /// <summary>
        /// Field 1 becomes a Roman numeral by repeating I, so 2 gives "II"; outside 1 to 3 it is
        /// left out.
        /// </summary>
        public string Heading => $"ชุด {Number}{(row[1] is >= 1 and <= 3 ? " " + new string('I', row[1]) : "")} · Lv{row[2]}"
            + Bonus(row[3], row[4], " · รางวัล: ") + Bonus(row[7], row[8], " · ถัดไป: ");
    }
}
