/*
 * Checks what NpcDb makes of the tables for NPC scripts, lines, dealers and storage. The
 * constructor empties the shared registry; a table test then stores rows, runs Build and asks for
 * the results, in that order. ParseLine needs no tables.
 */
using static VQ.Data.Tests.TableFiles;

namespace VQ.Data.Tests;

public sealed class NpcDbTests
{
    public NpcDbTests() => Db.Clear();

    [Fact]
    public void Scripts_lead_from_page_to_page()
    {
        var links = string.Join(' ', Enumerable.Range(0, 75).Select(i => $"{i}:0:1"));
        // The first row for page 7/0 wins over "late", and links without exactly three parts are
        // dropped. Scripts 0 and 1000 are refused, so one script is counted; 70 of the 75 links
        // remain.
        Store("npc_script", "7|0|100 101|12:0:3 1:2 1:2:3:4 13:8:17", "7|1||" + links, "7|0|late|", "0|0|1|", "1000|0|1|");
        // For lines the later row wins, and its empty middle cell is kept.
        Store("npc_msg", "100|old", "100|a||b");
        Store("npc_hypertext", "12|next");
        NpcDb.Build();

        var page = NpcDb.Page(7, 0)!;
        Assert.Equal([100, 101], page.Dialogues);
        Assert.Equal([(12, NpcLinkType.Page, 3), (13, NpcLinkType.MapChange, 17)],
            page.Links.Select(link => (link.TextId, link.Type, link.Data)));
        Assert.Equal((70, 3, 1), (NpcDb.Page(7, 1)!.Links.Length, NpcDb.Pages(7)!.Count, NpcDb.ScriptCount));
        Assert.Equal((null, null), (NpcDb.Page(7, 2), NpcDb.Pages(1000)));
        Assert.Equal(["a", "", "b"], NpcDb.Dialogue(100));
        Assert.Empty(NpcDb.Dialogue(101));
        Assert.Equal(("next", null), (NpcDb.HyperText(12), NpcDb.HyperText(13)));
    }

    [Theory]
    [InlineData("A$CSB$CNC", "A,*B,C")]
    [InlineData("$1sB$", "*B")]
    [InlineData("A$S", "A")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void Lines_are_split_where_the_stress_changes(string? line, string spans) =>
        Assert.Equal(spans, string.Join(',', NpcDb.ParseLine(line).Select(span => (span.Stress ? "*" : "") + span.Text)));

    [Fact]
    public void Dealers_sell_by_tab_and_keepers_store_by_page()
    {
        Store("itemlist", "900|titan|||64");
        // Tab 1 becomes 0. Item 900 and the unfinished "half" are left out. Dealer 6 has just item
        // 0, so its list is empty, while 7 and 8 lack a full entry and give null.
        Store("Dealitem",
            "||||5||||1|sword|11000|-1||robe|23000|3|x|900|1|half|1",
            "||||5||||2|a|8000|10",
            "||||6||||1|a|0|1",
            "||||7||||1|a|1|",
            "||||8||||1|a|1");
        // Five rows count: the sixth is ignored, and 2.5 is cut to 2.
        Store("PyogukListInfo", "5000000000|100", "2.5|200", "3|300", "4|400", "5|500", "6|600");
        Store("MaxLevel", "#PORTAL_COUNTDOWN|10", "#MAXLEVEL|120", "#MAXLEVEL|0");
        ItemDb.Build();
        NpcDb.Build();

        Assert.Equal([(0, 0, 11000, -1), (0, 1, 23000, 3), (1, 0, 8000, 10)],
            NpcDb.Goods(5)!.Select(good => (good.Tab, good.Pos, good.ItemIdx, good.Count)));
        Assert.Empty(NpcDb.Goods(6)!);
        Assert.Equal((null, null, 2), (NpcDb.Goods(7), NpcDb.Goods(8), NpcDb.DealerCount));
        Assert.Equal([0, 5_000_000_000, 2, 0], new[] { 0, 1, 2, 6 }.Select(NpcDb.WarehouseMaxMoney));
        Assert.Equal((500, 0, 5), (NpcDb.WarehousePagePrice(5), NpcDb.WarehousePagePrice(6), NpcDb.WarehouseRows));
        Assert.Equal((10, 120), (NpcDb.PortalCountDown, NpcDb.MaxLevel));
    }
}
