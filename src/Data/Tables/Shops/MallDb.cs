namespace VQ.Data;

/// <summary>The item mall's catalogue, laid out on pages of nine goods. Each page belongs to one tab.</summary>
public static class MallDb
{
    public const int PageSize = 9;
    /// <summary>The dealer number that stands for the mall.</summary>
    public const int DealerIdx = 10000;

    /// <summary>The currency that players know as VQ.</summary>
    public const int Rada = 2;

    private const int Points = 1;
    private const int HiddenTab = 5, ItsPlace = 8;

    private static readonly List<(string Name, int Category)> pages = [];
    private static List<DealGood>? goods;

    public static bool Ready => Goods() is { Count: > 0 };

    /// <summary>All goods in page order; null until the tables are there.</summary>
    public static List<DealGood>? Goods()
    {
        Ensure();
        return goods;
    }

    public static string TabName(int page)
    {
        Ensure();
        return (uint)page < pages.Count ? pages[page].Name : "";
    }

    /// <summary>The catalogue's own number of a page's tab.</summary>
    public static int CategoryOf(int page)
    {
        Ensure();
        return (uint)page < pages.Count ? pages[page].Category : 0;
    }

    public static string CurrencyName(int buyType) => buyType switch
    {
        Points => "พ้อย",
        3 => "เงิน",
        4 => "พลาตินั่ม",
        _ => "ZI Rada",
    };

    /// <summary>Price in a row of the catalogue: the reduced one if there is one.</summary>
    public static int PriceOf(TableRow row) => row.Int(5) != 0 ? row.Int(5) : row.Int(4);

    public static void Ensure()
    {
        if (goods == null && ItemDb.Ready && Db.Get("dealcashitem") != null) Build();
    }

    public static void Build()
    {
        goods = [];
        pages.Clear();
        foreach (var (category, tab) in ReadTabs())
        {
            for (var i = 0; i < tab.Goods.Count; i++)
            {
                if (i % PageSize == 0) pages.Add((tab.Name ?? "", category));
                tab.Goods[i].Tab = pages.Count - 1;
                tab.Goods[i].Pos = i % PageSize;
            }
            goods.AddRange(tab.Goods);
        }
    }

    private static SortedDictionary<int, Tab> ReadTabs()
    {
        var tabs = new SortedDictionary<int, Tab>();
        Tab? tab = null;
        var key = 0;
        foreach (var row in Db.Rows("dealcashitem"))
        {
            switch (row[0])
            {
                case "#TAB":
                    tab = OpenTab(tabs, row.Int(1), row[2].DecodeSpaces().Replace('|', ' '));
                    break;
                case "#TAB_END":
                    tab = null;
                    break;
                case "#CASHITEM" when tab != null:
                    if (Read(row, key) is { } good) tab.Goods.Add(good);
                    key++;
                    break;
            }
        }
        return tabs;
    }

    // The goods of tab 5 are sold under tab 8, whose own name wins.
    private static Tab OpenTab(SortedDictionary<int, Tab> tabs, int number, string name)
    {
        var category = number == HiddenTab ? ItsPlace : number;
        if (!tabs.TryGetValue(category, out var tab)) tabs[category] = tab = new Tab();
        if (number == category || tab.Name == null) tab.Name = name;
        return tab;
    }

    private static DealGood? Read(TableRow row, int key)
    {
        int item = row.Int(2), buyType = row.Int(6);
        if (item == 0 || buyType == Points || ItemDb.Get(item) is { IsTitanItem: true }) return null;
        return new DealGood
        {
            ItemIdx = item,
            Price = PriceOf(row),
            BuyType = buyType,
            Count = -1,
            CatalogueKey = key,
        };
    }

    private sealed class Tab
    {
        public readonly List<DealGood> Goods = [];
        public string? Name;
    }
}
