/*
 * Checks how MallDb turns the flat list of shop rows into pages of goods, with ItemDb built first
 * from the item rows.
 */
using static VQ.Data.Tests.TableFiles;

namespace VQ.Data.Tests;

public sealed class MallDbTests
{
    [Fact]
    public void Goods_are_laid_out_on_pages_of_nine_by_tab()
    {
        Db.Clear();
        Store("itemlist", "900|titan|||64", "901|charm|||258");
        // Rows outside a tab get no key. Keys run in file order, also over refused goods: tab 9
        // takes 0 to 10, 901 takes 11, and after three refusals 13 takes 15. Tabs 5 and 8 share
        // the first page, eleven goods of tab 9 fill two, and the empty tab gets none.
        Store("dealcashitem", [
            "#CASHITEM||7",
            "#TAB|9|nine", .. Enumerable.Range(1, 11).Select(item => $"#CASHITEM||{item}||5|0|2"), "#TAB_END",
            "#CASHITEM||7",
            "#TAB|5|five", "#CASHITEM||901||5|60|3", "#CASHITEM||900||||2", "#CASHITEM||12||||1", "#CASHITEM||0||||2", "#CASHITEM||13||||4",
            "#TAB|8|eight^sstars", "#CASHITEM||14||||2",
            "#TAB|2|empty"]);
        ItemDb.Build();
        MallDb.Build();

        var goods = MallDb.Goods()!;
        Assert.Equal("901@0.0=11 13@0.1=15 14@0.2=16",
            string.Join(' ', goods.Take(3).Select(g => $"{g.ItemIdx}@{g.Tab}.{g.Pos}={g.CatalogueKey}")));
        Assert.Equal([0, 0, 0, 1, 1, 1, 1, 1, 1, 1, 1, 1, 2, 2], goods.Select(g => g.Tab));
        Assert.Equal((8, 0, 1), (goods[11].Pos, goods[12].Pos, goods[13].Pos));
        // A second price of 60 replaces the 5; a zero there leaves 5 standing.
        Assert.Equal((60, 5, -1), (goods[0].Price, goods[3].Price, goods[3].Count));
        Assert.Equal(["eight stars", "nine", "nine", "", ""], new[] { 0, 1, 2, 3, -1 }.Select(MallDb.TabName));
        Assert.Equal((8, 9), (MallDb.CategoryOf(0), MallDb.CategoryOf(2)));
        Assert.Equal(["พ้อย", "ZI Rada", "เงิน", "พลาตินั่ม", "ZI Rada"], new[] { 1, 2, 3, 4, 5 }.Select(MallDb.CurrencyName));
    }
}
