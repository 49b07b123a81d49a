/*
 * Builds item tooltips line by line with ItemTooltip.Build and compares text, colour and order.
 * One test sweeps the whole item table in all languages, one dresses a hero to see the lines of a
 * set, and one looks at the last line only. Build takes the item number, the owned piece, the worn
 * items and the hero's facts; the last three may be null.
 */
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class ItemTooltipTests
{
    [Fact]
    public void Every_item_reads_whole_in_every_language_as_a_good_and_as_a_possession()
    {
        var thai = new SortedSet<string>();
        foreach (var row in Db.Get("itemlist")!.Rows)
        {
            var id = row.Int(0);
            // Null stands for goods nobody owns yet; the other two are owned pieces, one with
            // durability, one with its parameter set.
            foreach (var own in (ITEMBASE?[])[null, new() { InfoIdx = (ushort)id, Durability = 5 }, new() { ItemParam = 1 }])
            {
                var lines = ItemTooltip.Build(id, own, null, null);
                Assert.True(lines[0].Title && lines[^1].Text != "", $"item {id}");
                // A leftover %d or %s was never filled in, and a line starting with " +" has a
                // value but no label.
                Assert.DoesNotContain(lines, line => line.Text.Contains("%d") || line.Text.Contains("%s") || line.Text.StartsWith(" +"));
                thai.UnionWith(from line in lines
                               from language in GameLanguage.Codes.Skip(1)
                               where GameLanguage.Translate(line.Text, language).Any(ThaiNames.IsThai)
                               select line.Text);
            }
        }
        Assert.True(thai.Count == 0, string.Join('\n', thai));
    }

    [Fact]
    public void A_fine_piece_of_a_set_shows_grown_values_what_is_reached_and_what_is_lacking()
    {
        var hero = new DressedHero { Level = 5 };
        // Wear returns the piece itself, so the robe's grade, quality and entry can still be
        // changed before Build reads them.
        hero.Wear(83, 27_030);
        var robe = hero.Wear(82, 23_030);
        robe.Grade30 = 10;
        robe.ItemQuality = 4;
        robe.ItemEntry1 = 1;

        var lines = ItemTooltip.Build(23_030, robe, hero.Items, hero.Facts);
        Assert.Equal(new TipLine($"[{ItemDb.Name(23_030)} +10]พระเจ้า", TipColor.SetName, true), lines[0]);
        Assert.Contains(new TipLine(ItemDb.Msg(238, 10), TipColor.Enemy), lines);
        Assert.Contains(new TipLine("[พระเจ้า] พลัง +12", TipColor.Quality(4)), lines);
        Assert.Contains(new TipLine("[พระเจ้า] ยังไม่ตื่น", Color.Bytes(187, 187, 187)), lines);
        Assert.Contains(new TipLine($"{ItemDb.Msg(397)} +22", TipColor.ExtraAttr), lines);
        Assert.Contains(new TipLine($"{ItemDb.Msg(397)} +6", Color.Bytes(29, 193, 18)), lines);
        Assert.Contains(new TipLine($"{ItemDb.Msg(386)} +120", Color.Bytes(170, 170, 170)), lines);
    }

    /// <summary>
    /// Durability holds the count here: 8001 ends with its count at 5, but with its effect at 1.
    /// </summary>
    [Theory]
    [InlineData(65_000, 1, 0, "[#65000]")]
    [InlineData(8_001, 5, 0, "จำนวน 5")]
    [InlineData(8_001, 1, 0, "ฟื้นพลังชีวิต 240")]
    [InlineData(53_590, 1, 0, "ดับเบิลคลิกแผนที่สมบัติเพื่อดูคำใบ้จุดขุด")]
    [InlineData(53_590, 1, 1, "แกะผนึกก่อนจึงจะใช้ได้")]
    [InlineData(53_369, 1, 1, "ไม่จำกัดเวลา")]
    public void The_last_line_depends_on_count_and_seal(int item, uint count, uint sealedBit, string last) =>
        Assert.Equal(last, ItemTooltip.Build(item, new ITEMBASE { Durability = count, ItemParam = sealedBit }, null, null)[^1].Text);
}
