/*
 * Checks how counted lists and the addable-info buffer behave at their limits, both when written
 * and when the announced count and the bytes present disagree.
 */
using Xunit;

namespace VQ.Net.Tests;

public class ListTests
{
    [Fact]
    public void A_list_sends_no_more_than_its_limit()
    {
        // 80 items of 86 bytes and 15 bytes besides make 6895; hexadecimal text doubles that.
        var items = new ITEMOBTAINARRAY { ItemInfo = ITEM_TOTALINFO.NewItems(100) };
        Assert.Equal((80, 2 * 6895), (items.N, Bytes.Of(items).Length));

        // Likewise 36 + 80 * 8 = 676 bytes.
        var buy = new MSG_ITEM_BUY_SYN { demandItem = Wire.NewArray(100, () => new DEMAND_ITEM()) };
        Assert.Equal((80, 2 * 676), (buy.N, Bytes.Of(buy).Length));

        // And 5 + 3 * 69 = 212 bytes.
        var shouts = new SEND_SHOUTBASE { ShoutMsg = Wire.NewArray(5, () => new SHOUTBASE()) };
        Assert.Equal((3, 2 * 212), (shouts.N, Bytes.Of(shouts).Length));
    }

    /// <summary>
    /// A quest takes 19 bytes. Five announced over 3 * 19 + 7 bytes give three whole ones and an
    /// overrun; 0xFFFF over 110 quests stops at the limit of 100, which is no overrun.
    /// </summary>
    [Theory]
    [InlineData(5, 3 * 19 + 7, 3, true)]
    [InlineData(3, 3 * 19, 3, false)]
    [InlineData(0xFFFF, 110 * 19, 100, false)]
    [InlineData(0xFFFF, 0, 0, true)]
    public void An_announced_count_is_cut_to_the_limit_and_the_bytes(int said, int bytes, int read, bool overrun)
    {
        // The count is written low byte first after the four header bytes, so 5 becomes 0500.
        var body = "00000000" + $"{said & 255:X2}{said >> 8:X2}" + new string('0', 2 * bytes);
        var (quests, cut) = Bytes.Read<SEND_MAINQUEST_DATA>(body);
        Assert.Equal((read, overrun), (quests.QuestList.Length, cut));
    }

    [Fact]
    public void Entries_of_an_addable_list_end_where_one_does_not_fit()
    {
        // An entry is a kind, a two-byte size and its data. The third, of kind 8, announces 16
        // bytes but only two follow.
        var list = new CAddableInfoList { m_AddInfoBuf = Convert.FromHexString("010400AABBCCDD" + "0B0000" + "0810000102") };
        Assert.Equal([(1, 4), (11, 0)], list.Entries().Select(e => ((int)e.InfoKind, (int)e.InfoSize)));
        Assert.Null(list.Find(8));
        Assert.Null(new CAddableInfoList().MovePath());

        // The length says 40000, and just the three bytes present are kept.
        var (cut, overrun) = Bytes.Read<CAddableInfoList>("409C" + "0B0000");
        Assert.Equal((3, true), (cut.Count, overrun));
    }

    [Fact]
    public void An_object_brings_its_path_along()
    {
        var list = new CAddableInfoList();
        list.Add(AddableInfoKind.StreetStall, null);
        list.Add(AddableInfoKind.MoveInfo, Convert.FromHexString("021000200030004000"));
        Assert.Equal("(16,32) (48,64)", string.Join<COMPRESSEDPOS>(' ', list.MovePath()!.pos));
        Assert.Equal("0F00" + "020000" + "010900" + "021000200030004000", Bytes.Of(list));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(3, 2)]
    public void A_run_of_records_ends_with_its_count_or_its_bytes(ushort said, int found)
    {
        // A pet takes 27 bytes, so the buffer holds two and five bytes left over. The titan is
        // announced without an entry and is not found.
        var hero = new SEND_HERO_TOTALINFO { PetNum = said, TitanNum = 1 };
        hero.AddableInfo.Add(AddableInfoKind.PetTotalInfo, new byte[2 * 27 + 5]);
        Assert.Equal((found, 0), (hero.Pets().Count, hero.Titans().Count));
    }

    /// <summary>
    /// Kind 217 counts as mounted with a single data byte of 1; another value, a size of 2 or
    /// another kind does not.
    /// </summary>
    [Theory]
    [InlineData(217, "E6010001", true)]
    [InlineData(217, "E6010002", false)]
    [InlineData(217, "E602000100", false)]
    [InlineData(5, "E6010001", false)]
    [InlineData(53, "", false)]
    public void A_mount_says_whether_it_carries_its_master(ushort kind, string entry, bool mounted)
    {
        var pet = new SEND_PET_TOTALINFO { TotalInfo = { PetKind = kind }, AddableInfo = { m_AddInfoBuf = Convert.FromHexString(entry) } };
        Assert.Equal(mounted, Bytes.Read<SEND_PET_TOTALINFO>(Bytes.Of(pet)).Record.HorseMounted);
    }
}
