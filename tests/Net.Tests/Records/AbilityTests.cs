/*
 * Checks that BattleSlots lists raised battle abilities in the order they came, and that reading a
 * record back drops what was raised since.
 */
using Xunit;

namespace VQ.Net.Tests;

public class AbilityTests
{
    [Fact]
    public void Battle_abilities_keep_the_order_in_which_they_came()
    {
        var abilities = new ABILITY_TOTALINFO();
        Array.Fill(abilities.AbilityDataArray, (byte)65);
        abilities.AbilityDataArray[7] = 67;
        abilities.AbilityDataArray[3] = 70;
        Assert.Equal([3, 7], abilities.BattleSlots);

        // Slot 3 is raised again without moving, 100 is no battle slot and 164 lies one past the
        // 164-byte array, so only 5 joins the end.
        abilities.SetAbilityByte(5, 66);
        abilities.SetAbilityByte(3, 80);
        abilities.SetAbilityByte(100, 90);
        abilities.SetAbilityByte(164, 90);
        Assert.Equal([3, 7, 5], abilities.BattleSlots);
        abilities.SetAbilityByte(7, 65);
        Assert.Equal([3, 5], abilities.BattleSlots);

        var bytes = Bytes.Of(abilities);
        abilities.SetAbilityByte(1, 66);
        abilities.Read(new ByteReader(Convert.FromHexString(bytes)));
        Assert.Equal([3, 5], abilities.BattleSlots);
    }
}
