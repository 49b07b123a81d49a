/*
 * Checks the titan workshop against messages that a server would send, and the byte layouts of its
 * own requests. The constructor enters the world and makes ores and jades stackable, but not
 * parts. A test fills bag slots with Put, hands answers in with Tell, then compares the bag, the
 * workshop's Events and its riding state. Slots and event numbers are fixed by the tests, so a
 * change in how the workshop uses up materials shows as a wrong count or message.
 */
using Xunit;
using static VQ.Net.TitanWorkshop;

namespace VQ.Net.Tests;

public class TitanWorkshopTests : GameTest
{
    private const ushort Ore = 500, Jade = 501, Part = 600;

    public TitanWorkshopTests()
    {
        EnterWorld();
        // Ore (500) and Jade (501) fall below Part (600) and stack, so their Durability is read as
        // a count; a Part is a single item.
        Lookups.IsStackable = idx => idx < Part;
    }

    private TitanWorkshop Workshop => Client.Titan;

    [Fact]
    public void Requests_have_the_servers_layouts()
    {
        var parts = PartAt.Of([new() { wIconIdx = 1, Position = 2 }, new() { wIconIdx = 3, Position = 4 }]);
        Material[] materials = [new() { Idx = 7, Pos = 8, Dur = 9 }];
        // Numbers travel with the low byte first: scale 90 is 5A00. No count precedes the parts
        // here, while RepairList begins with 0200 for its two.
        Assert.Equal("5A00" + "010000000200" + "030000000400", Hex(new MixMsg { Scale = 90, Parts = parts }));
        Assert.Equal("0200" + "010000000200" + "030000000400", Hex(new RepairList { Parts = parts }));
        // The count of materials (0100) stands before the money, not next to the materials it
        // counts.
        Assert.Equal("01000200" + "0100" + "03000000" + "070008000900000000000000",
            Hex(new UpgradeMsg { Idx = 1, Pos = 2, Money = 3, Materials = materials }));
        Assert.Equal("010002000300" + "04000000" + "0500" + "00000000" + "0100" + "070008000900000000000000",
            Hex(new TpmMsg { BasicIdx = 1, BasicPos = 2, Result = 3, Rare = 4, Index = 5, Materials = materials }));

        static string Hex(MSGBASE request)
        {
            var w = new ByteWriter();
            request.Write(w);
            // Cuts off the first four bytes that Write puts out, so the expected strings begin
            // with the fields of the request itself.
            return Convert.ToHexString(w.ToArray()[sizeof(uint)..]);
        }
    }

    /// <summary>
    /// Slot 0 holds the jade that the craft is based on. Success turns it into the part, failure
    /// leaves all three jades, and the big failure empties the slot.
    /// </summary>
    [Theory]
    [InlineData(P.MP_ITEM_TPM_SUCCESS_ACK, Part, 0u, CraftTpmResult)]
    [InlineData(P.MP_ITEM_TPM_FAILED_ACK, Jade, 3u, CraftTpmReset)]
    [InlineData(P.MP_ITEM_TPM_BIGFAILED_ACK, 0, 0u, CraftReleaseSend)]
    public void Making_a_part_uses_the_materials_up_however_it_ends(int answer, int left, uint count, int step)
    {
        Put(0, Jade, 3);
        Put(1, Ore, 10);
        Put(2, Ore, 10);
        Material[] used = [new() { Idx = Ore, Pos = 1, Dur = 10 }, new() { Idx = Ore, Pos = 2, Dur = 4 }];
        Tell(MP.TITAN, answer, new TpmMsg { BasicIdx = Jade, Result = Part, Materials = used });

        Assert.Equal((left, count), (Client.Items.At(0)?.wIconIdx ?? 0, Client.Items.At(0)?.Durability ?? 0));
        // In all three cases 10 of 10 ores empty slot 1, and 4 of 10 leave 6 in slot 2.
        Assert.Equal((null, 6u), (Client.Items.At(1), Client.Items.At(2)!.Durability));
        Assert.Equal(step, Workshop.Events.Last(e => e.Kind == EventKind.Craft).Msg);
    }

    /// <summary>
    /// Two messages make up an answer: one takes the material, the other brings the product. All
    /// three cases name 4 of 10 ores, but the mix removes the whole stack while the upgrade and the
    /// break leave 6. The upgrade writes no chat line, hence the null.
    /// </summary>
    [Theory]
    [InlineData(P.MP_ITEM_TITANMIX_ACK_DELETEPARTS, P.MP_ITEM_TITANMIX_ACK, 0u, 1556)]
    [InlineData(P.MP_ITEM_TITANUPGRADE_ACK_DELETEMATERIAL, P.MP_ITEM_TITANUPGRADE_ACK, 6u, null)]
    [InlineData(P.MP_ITEM_TITANBREAK_ACK_DELETEITEM, P.MP_ITEM_TITANBREAK_ACK, 6u, 1501)]
    public void A_craft_takes_what_it_used_and_brings_what_it_made(int used, int made, uint left, int? message)
    {
        Put(1, Ore, 10);
        Tell(MP.TITAN, used, new MSG_ITEM_DISCARD_SYN { TargetPos = 1, wItemIdx = Ore, ItemNum = 4 });
        Tell(MP.TITAN, made, new ITEMOBTAINARRAY { ItemInfo = [new() { dwDBIdx = 99, wIconIdx = Part, Position = 2 }] });

        Assert.Equal((left, Part), (Client.Items.At(1)?.Durability ?? 0, Client.Items.At(2)!.wIconIdx));
        Assert.Equal(message, Workshop.Events.SingleOrDefault(e => e.Kind == EventKind.Chat)?.Msg);
    }

    /// <summary>
    /// Sends nothing beyond a bare MSGBASE for protocol numbers from 0 up to the repair refusal. A
    /// handler that acted on missing fields as if they were zeros could touch slot 0 or mark the
    /// hero as riding.
    /// </summary>
    [Fact]
    public void Answers_that_are_cut_short_take_nothing_and_seat_no_rider()
    {
        Put(0, Jade, 3);
        for (var protocol = 0; protocol <= P.MP_ITEM_TITAN_EQUIP_REPAIR_NACK; protocol++)
            Workshop.Receive(new(PacketBuilder.Build(MP.TITAN, protocol, new MSGBASE(HeroId))));
        Assert.Equal((Jade, 3u), (Client.Items.At(0)!.wIconIdx, Client.Items.At(0)!.Durability));
        Assert.Equal((false, 0, null), (Workshop.HeroRiding, Workshop.Owned.Count, Workshop.CurrentStats));
    }

    [Fact]
    public void A_repair_needs_the_money_and_the_quoted_parts_and_still_never_leaves()
    {
        var asked = new List<int>();
        Workshop.Requested += (protocol, _) => asked.Add(protocol);
        // Position 4 is worn out, 533 lacks a single point and 5 is at the full 10,000,000. Only
        // the first two count as damaged, and they are listed by position although they were added
        // in another order.
        foreach (var (pos, endurance) in new[] { (533, 9_999_999u), (4, 0u), (5, 10_000_000u) })
            Workshop.AddEndurance(new() { ItemDBIdx = Put(pos, Part, 0).dwDBIdx, ItemIdx = Part, Endurance = endurance });
        var damaged = Workshop.Damaged();
        Assert.Equal([4, 533], damaged.Select(part => (int)part.Position));

        // One coin short of 2,000,000 brings message 1579. With the coin added, the same two parts
        // in reverse order are still refused, because the list must match the quoted one.
        Client.World!.Money = 1_999_999;
        Assert.False(Workshop.RepairAll(damaged));
        Assert.Equal(1579, Workshop.Events.Last().Msg);
        Client.World.Money++;
        Assert.False(Workshop.RepairAll([damaged[1], damaged[0]]));
        Assert.Empty(asked);
        // RepairAll returns false even here, so its result does not tell whether a request was
        // raised; the Requested event does.
        Assert.False(Workshop.RepairAll(damaged));
        Assert.Equal([P.MP_ITEM_TITAN_EQUIP_REPAIR_TOTAL_SYN], asked);
    }

    [Theory]
    [InlineData(true, ExhaustFuel, "ZEROFUEL", 1585)]
    [InlineData(true, ExhaustSpell, "SEAL", 1584)]
    [InlineData(false, MasterLifeRate, "GENERAL", 1586)]
    public void Getting_off_begins_the_cooldown_of_its_reason(bool titanMap, int reason, string rule, int line)
    {
        var titan = new TITAN_TOTALINFO { RegisterCharacterIdx = HeroId, bRiding = 1 };
        Workshop.AddOwned(titan);
        Lookups.OnTitanMap = titanMap;
        // Only the key with the expected suffix yields a time. A lookup under another reason's key
        // gets 0, and the wait below would miss its range.
        Lookups.TitanRule = key => key == "#TITAN_RECALL_VALID_TIME_" + rule ? 61_900 : 0;
        Lookups.TitanGradeValue = 1000;
        Tell(MP.TITAN, P.MP_TITAN_GETOFF_ACK, new MSG_DWORD2 { dwData1 = HeroId, dwData2 = reason });

        // Getting off clears the riding state at once, and a recall is then refused with 1545. The
        // wait stays within 60,000 ms although the rule says 61,900.
        Assert.Equal((false, line, 1545), (Workshop.HeroRiding, Workshop.Events.Last().Msg, Workshop.RecallRefusal(titan, out var wait)));
        Assert.InRange(wait, 1, 60_000);
    }

    /// <summary>
    /// The year is a four-bit code: 11 stands for 2026, so 2030 is 15 and the following year wraps
    /// to 0. Code 10 lies in the past and month 13 does not exist; both give 0.
    /// </summary>
    [Theory]
    [InlineData(2026, 11, 12, 90_000)]
    [InlineData(2030, 0, 12, 365 * 86_400_000L + 90_000)] // the year's code has gone round
    [InlineData(2026, 10, 12, 0)]
    [InlineData(2026, 11, 13, 0)] // no such month
    public void A_packed_recall_time_counts_from_the_servers_clock(ushort year, uint code, uint month, long ms)
    {
        var now = new SYSTEMTIME { wYear = year, wMonth = 12, wDay = 26, wHour = 14 };
        // The packed time is the 26th at 14:01:30, which is 90 seconds after the clock's 14:00:00.
        Assert.Equal(ms, RemainingTime(now, code << 28 | month << 24 | 26 << 18 | 14 << 12 | 1 << 6 | 30));
    }

    /// <summary>
    /// The database id follows from the slot (slot 4 gives 1004), so items in different slots never
    /// share one. The item is returned so that a test can tie endurance to that id.
    /// </summary>
    private ITEMBASE Put(int pos, ushort idx, uint count)
    {
        var item = new ITEMBASE { dwDBIdx = (uint)(1000 + pos), wIconIdx = idx, Position = (ushort)pos, Durability = count };
        Client.Items.Put(item);
        return item;
    }
}
