/*
 * Checks the lookups that ItemDb builds from many small tables: items, messages, tooltips, filter
 * words, and rules for pets and equipment. Each test stores its rows, calls Build and then asks,
 * because lookups answer from what the last Build read. The printf-style formatter needs no tables
 * and is tested alone. Repeated and malformed rows are mixed in to fix which one counts.
 */
using VQ.Net;
using VQ.Net.Tests;
using static VQ.Data.Tests.TableFiles;

namespace VQ.Data.Tests;

public sealed class ItemDbTests
{
    public ItemDbTests() => Db.Clear();

    [Fact]
    public void Items_are_found_by_the_servers_16_bit_number_and_by_name()
    {
        // Building without tables must work and leave nothing found. The later Build then has to
        // pick up the new rows.
        ItemDb.Build();
        Assert.Null(ItemDb.Get(77));
        // Numbers are kept to 16 bits, so 65537 is stored as 1. The price of 4000000000 is too
        // large for an int, and 25.9 is cut to 25.
        Store("itemlist",
            "77|Red_Potion^sL|5|6|512|4000000000|25.9",
            "65537|wide",
            "78|wide",
            "0|nobody");
        ItemDb.Build();

        var potion = ItemDb.Get(77)!;
        Assert.Equal(("Red_Potion^sL", 512, 4_000_000_000, 25, true),
            (potion.Name, potion.Kind, potion.BuyPrice, potion.SellPrice, potion.IsPotion));
        Assert.Same(potion, ItemDb.Get(77));
        Assert.Equal(("Red Potion L", "#123456789", "#65537"), (ItemDb.Name(77), ItemDb.Name(123456789), ItemDb.Name(65537)));
        // Of two items with one name the first is found. The search uses the raw name and minds
        // upper and lower case, and 0 means not found.
        Assert.Equal(("wide", 1, 77, 0),
            (ItemDb.Name(1), ItemDb.FindByName("wide"), ItemDb.FindByName("Red_Potion^sL"), ItemDb.FindByName("red_potion^sl")));
    }

    /// <summary>
    /// These results differ from C in places and must stay so: zeros go before the minus sign, %+d
    /// adds no plus, %x and %c print the plain number, and a precision on %d cancels its width.
    /// Unknown conversions stay in the text, while missing or null arguments leave nothing.
    /// </summary>
    [Theory]
    [InlineData("Lv.%d (%s)", "Lv.10 (abc)", 10, "abc")]
    [InlineData("[%5d][%05d][%-5d][%+d]", "[   42][00042][   42][42]", 42, 42, 42, 42)]
    [InlineData("%05d", "000-3", -3)]
    [InlineData("%5.2d %3ld %02u", "7   7 07", 7, 7, 7)]
    [InlineData("%.2f %f %.f %.1lf", "3.14 2.000000 3 0.5", 3.14159, 2, 2.6, 0.5f)]
    [InlineData("%x %X %c %5s", "255 255 65 a", 255, 255, 65, "a")]
    [InlineData("100%% %z %5 %", "100% %z %5 %")]
    [InlineData("%d and %d", "7 and ", 7)]
    [InlineData("%d, %s, %d", "1, , 3", 1, null, 3)]
    [InlineData("%d", "4000000000", 4_000_000_000)]
    [InlineData(null, "")]
    public void Message_formats_are_filled_as_the_game_always_has(string? format, string expected, params object?[] args) =>
        Assert.Equal(expected, ItemDb.Printf(format, args));

    [Fact]
    public void Messages_and_tooltips_come_by_number()
    {
        // The later of two messages with one number wins. Without arguments the format comes back
        // unfilled.
        Store("chat_msg", "5|old", "5|%d^swins^n");
        Store("tooltipinfo", "9|a||b", "10");
        ItemDb.Build();
        Assert.Equal(("%d^swins^n", "3^swins^n", ""), (ItemDb.Msg(5), ItemDb.Msg(5, 3), ItemDb.Msg(6)));
        // Empty lines inside a tooltip are kept. A row without text gives an empty list, whereas
        // an unknown number gives null.
        Assert.Equal(["a", "", "b"], ItemDb.Tooltip(9)!);
        Assert.Empty(ItemDb.Tooltip(10)!);
        Assert.Null(ItemDb.Tooltip(11));
    }

    [Fact]
    public void Chat_is_filtered_by_the_words_of_its_section()
    {
        // Words count only under the heading they follow, so "before" is never used. Cells may be
        // split further by commas or tabs.
        Store("FilterWord", "before|#SLANG|bad word,x1\\tคำหยาบ|#NOTE", "@skipped|late", "#GM|admin,#BYTE,byte");
        ItemDb.Build();
        Assert.Equal(4, ItemDb.FilterWordCount);
        // A word matches in any case and inside other words. The entry "bad word" catches
        // "BadWord" but not the spelling with a blank, and GM words do not affect chat.
        Assert.Equal([true, true, true, false, false, false, false],
            new[] { "what a BadWord", "zX1z", "นี่คำหยาบนะ", "bad word", "skipped", "before admin byte", "" }.Select(ItemDb.ChatFiltered));
        Assert.True(ItemDb.GmWordInName("[Admin]Tom"));
        Assert.False(ItemDb.GmWordInName("byte"));
        Assert.False(ItemDb.GmWordInName(null));
    }

    [Fact]
    public void Small_lists_say_what_an_item_may_do()
    {
        Store("itemlist", "100|a|0|0|262", "101|b|0|0|262", "102|c|0|0|268", "103|d|0|0|2057", "104|e|0|0|2050", "55300|f");
        Store("AvatarEquip", "100|2|20", "101|1|1");
        Store("hideitemlock", "100", "999", "x");
        Store("AutoLBuffItem", "55300");
        Store("Youngyakitemdelay", "3|100|5000");
        Store("PetRule", "#PET_RESUMMON_VALID_TIME|3000", "#A 5", "#A|6", "#B|x", "#B\\t7");
        Store("TitanRule", "#T", "#T|x", "#T|4");
        Store("PetList", "5" + string.Concat(Enumerable.Range(1, 22).Select(col => $"|{col * 10}")));
        Store("item_quest_limits", "7|10|20|0", "8|10|20|7");
        ItemDb.Build();

        // Items 100 and 101 have the same kind but different slots, so the kind alone does not
        // decide. -1 means no slot.
        Assert.Equal([3, -1, 2, 6, -1], new[] { 100, 101, 102, 103, 104 }.Select(idx => ItemDb.AppearanceSlot(ItemDb.Get(idx))));
        Assert.Equal((true, false, true, false),
            (ItemDb.CanWearAvatar(100, 0), ItemDb.CanWearAvatar(101, 0), ItemDb.CanWearAvatar(101, 1), ItemDb.CanWearAvatar(102, 0)));
        // 999 is listed as locked but is no known item, so it does not count.
        Assert.Equal((true, false), (ItemDb.BlockedWhileHidden(100), ItemDb.BlockedWhileHidden(999)));
        // Numbers 55101 to 55212 are allowed at both ends without being listed. 55300 is allowed
        // through its row.
        Assert.Equal([false, true, true, false, true], new[] { 55100, 55101, 55212, 55213, 55300 }.Select(ItemDb.HuntBuffAllowed));
        Assert.Equal([3, 5000], ItemDb.PotionDelay(100)!);
        // The first row with a readable number wins, so #A is 5 and not 6, and "#B|x" is skipped
        // in favour of 7. A blank, a tab or the next cell may separate name and value, and an
        // unknown rule gives 0.
        Assert.Equal((3000, 5u, 7u, 0u, 4),
            (ItemDb.PetResummonDelayMs, ItemDb.PetRule("#A"), ItemDb.PetRule("#B"), ItemDb.PetRule("#C"), ItemDb.TitanRule("#T")));
        // Column n of the row holds n * 10, so levels 1 to 3 read columns 20 to 22. Levels outside
        // that range give 0.
        Assert.Equal((0u, 200u, 220u, 0u),
            (ItemDb.PetStamina(5, 0), ItemDb.PetStamina(5, 1), ItemDb.PetStamina(5, 3), ItemDb.PetStamina(5, 4)));
        var journal = new GameClient(new FakeLookups()).Dungeon;
        // Both level limits are inclusive. Item 8 differs from 7 only in its last column, which
        // this new journal does not satisfy, and 9 has no row.
        Assert.Equal([false, true, false], new[] { 9, 20, 21 }.Select(level => ItemDb.CanUseQuestStarter(7, level, journal)));
        Assert.False(ItemDb.CanUseQuestStarter(8, 15, journal) || ItemDb.CanUseQuestStarter(9, 15, journal));
    }
}
