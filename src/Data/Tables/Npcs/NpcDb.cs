using System.Collections;
using System.Text;

namespace VQ.Data;

/// <summary>What NPCs say, sell and store, by the servers' numbers. Loaded once, a table a frame; main thread only.</summary>
public static class NpcDb
{
    /// <summary>Tabs of an NPC's shop, and places on each.</summary>
    public const int ShopTabs = 7, ShopTabCells = 30;

    private const int LastNpc = 999, MostLinks = 70, MostWarehouseRows = 5;
    private const int DealCells = 12, FirstGood = 9;

    private static readonly TableSet tables = new(Build, "npc_script", "npc_msg", "npc_hypertext", "Dealitem", "PyogukListInfo", "MaxLevel");

    private static readonly Dictionary<int, List<NpcPage>> scripts = [];
    private static readonly LazyRows<int, string[]> dialogues = new((_, row) => row.Texts(1));
    private static readonly LazyRows<int, string> hyper = new((_, row) => row[1]);
    private static readonly Dictionary<int, List<DealGood>> dealers = [];
    private static readonly List<(long MaxMoney, long PagePrice)> pyoguk = [];

    /// <inheritdoc cref="TableSet.Ready"/>
    public static bool Ready => tables.Ready;

    /// <summary>The highest level on this server.</summary>
    public static int MaxLevel { get; private set; } = 99;

    /// <summary>Seconds that a portal counts down.</summary>
    public static int PortalCountDown { get; private set; }

    public static int ScriptCount => scripts.Count;

    public static int DealerCount => dealers.Count;

    public static int WarehouseRows => pyoguk.Count;

    public static IEnumerator Ensure()
    {
        yield return ItemDb.Ensure(); // the dealers' lists leave titan items out
        yield return tables.Ensure();
    }

    public static void Build()
    {
        BuildScripts();
        BuildDealers();

        pyoguk.Clear();
        foreach (var row in Db.Rows("PyogukListInfo"))
            if (pyoguk.Count < MostWarehouseRows) pyoguk.Add((row.Long(0), row.Long(1)));

        PortalCountDown = 0;
        MaxLevel = 99;
        foreach (var row in Db.Rows("MaxLevel"))
        {
            if (row[0] == "#PORTAL_COUNTDOWN") PortalCountDown = row.Int(1);
            else if (row[0] == "#MAXLEVEL" && row.Int(1) > 0) MaxLevel = row.Int(1);
        }
    }

    /// <summary>All pages of an NPC; null for one that has nothing to say.</summary>
    public static List<NpcPage>? Pages(int npcUnique) => scripts.GetValueOrDefault(npcUnique);

    public static NpcPage? Page(int npcUnique, int pageId) => Pages(npcUnique)?.Find(page => page.Id == pageId);

    public static string[] Dialogue(int id) => dialogues.Get(id) ?? [];

    public static string? HyperText(int id) => hyper.Get(id);

    /// <summary>What a dealer sells, null for who is none.</summary>
    public static List<DealGood>? Goods(int dealerIdx) => dealers.GetValueOrDefault(dealerIdx);

    /// <summary>The money that a warehouse of so many pages holds.</summary>
    public static long WarehouseMaxMoney(int pages) => (uint)(pages - 1) < pyoguk.Count ? pyoguk[pages - 1].MaxMoney : 0;

    /// <summary>What the warehouse's page costs, counted from 1.</summary>
    public static long WarehousePagePrice(int page) => (uint)(page - 1) < pyoguk.Count ? pyoguk[page - 1].PagePrice : 0;

    /// <summary>Splits a line at its codes: "$", a sign, and S for stressed text or anything else for plain.</summary>
    public static List<NpcSpan> ParseLine(string? raw)
    {
        var spans = new List<NpcSpan>();
        var text = new StringBuilder();
        var stress = false;
        raw ??= "";
        for (var i = 0; i < raw.Length; i++)
        {
            if (raw[i] != '$')
            {
                text.Append(raw[i]);
                continue;
            }
            End();
            stress = i + 2 < raw.Length && raw[i + 2] is 'S' or 's';
            i += 2;
        }
        End();
        return spans;

        void End()
        {
            if (text.Length > 0) spans.Add(new NpcSpan(text.ToString(), stress));
            text.Clear();
        }
    }

    /// <summary>A row of the table of scripts.</summary>
    public static NpcPage ReadPage(TableRow row) => new()
    {
        Id = row.TruncatedInt(1),
        Dialogues = [.. Pieces(row[2]).Select(piece => CellNumber.TruncatedInt(piece))],
        Links = [.. Pieces(row[3]).Select(Link).OfType<NpcLink>().Take(MostLinks)],
    };

    /// <summary>Whose tab a row of the table of shops is.</summary>
    public static int DealerOf(TableRow row) => row.TruncatedInt(4);

    /// <summary>Every place of that tab; an empty one has the item 0.</summary>
    public static List<DealGood> ReadGoods(TableRow row)
    {
        var goods = new List<DealGood>();
        if (row.Length < DealCells) return goods;
        // Goods of three cells each: a name that isn't read, the item, the quantity.
        var cells = row.Texts(FirstGood).Where(cell => cell.Length > 0).ToArray();
        for (var k = 0; 3 * k + 2 < cells.Length; k++)
        {
            int item = CellNumber.TruncatedInt(cells[3 * k + 1]), count = CellNumber.TruncatedInt(cells[3 * k + 2]);
            goods.Add(new DealGood { ItemIdx = item, Tab = row.TruncatedInt(8) - 1, Pos = k, Count = count });
        }
        return goods;
    }

    private static void BuildScripts()
    {
        scripts.Clear();
        foreach (var row in Db.Rows("npc_script"))
        {
            var npc = row.TruncatedInt(0);
            if (npc is < 1 or > LastNpc) continue;
            if (!scripts.TryGetValue(npc, out var pages)) scripts[npc] = pages = [];
            pages.Add(ReadPage(row));
        }

        dialogues.Clear();
        foreach (var row in Db.Rows("npc_msg")) dialogues.Set(row.Int(0), row);

        hyper.Clear();
        foreach (var row in Db.Rows("npc_hypertext")) hyper.Set(row.Int(0), row);
    }

    private static string[] Pieces(string cell) => cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    // "caption:type:data"
    private static NpcLink? Link(string piece) => piece.Split(':') is [var text, var type, var data]
        ? new NpcLink
        {
            TextId = CellNumber.TruncatedInt(text),
            Type = CellNumber.TruncatedInt(type) + 1,
            Data = CellNumber.TruncatedInt(data),
        }
        : null;

    private static void BuildDealers()
    {
        dealers.Clear();
        foreach (var row in Db.Rows("Dealitem"))
        {
            if (ReadGoods(row) is not { Count: > 0 } listed) continue;
            if (!dealers.TryGetValue(DealerOf(row), out var goods)) dealers[DealerOf(row)] = goods = [];
            goods.AddRange(listed.Where(good => good.ItemIdx != 0 && ItemDb.Get(good.ItemIdx) is not { IsTitanItem: true }));
        }
    }
}
