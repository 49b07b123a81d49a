/*
 * Checks the rules behind three dialogs without drawing them: the timing of a lucky spin, the
 * codes a safe accepts, and the map sector of a chased player. The spin is driven by passing it
 * the time, so no clock is involved.
 */
using VQ.Game.Legacy;

namespace VQ.Game.Tests;

public sealed class ItemDialogTests
{
    [Fact]
    public void A_spin_slows_down_asks_once_after_four_seconds_and_uncovers_the_prize()
    {
        var spin = new LuckySpin();
        var asked = new List<double>();
        // Counts the light's moves in each second after the start.
        var jumps = new int[5];
        spin.Start(100);
        // A step of 1/64 is exact in binary, so the loop hits 104 precisely and the comparison
        // below needs no tolerance.
        for (var now = 100.0; now < 105; now += 1 / 64.0)
        {
            var before = spin.Cell;
            if (spin.Step(now)) asked.Add(now);
            if (spin.Cell != before && spin.Cell >= 0) jumps[(int)now - 100]++;
            Assert.False(spin.CanStart);
        }
        Assert.Equal([104], asked);
        Assert.True(jumps is [> 30, > 4 and <= 20, <= 2, <= 2, 0], string.Join(' ', jumps));

        Assert.Equal(-1, spin.Cell); // a light would promise a prize
        // 84 is refused and leaves the light off, while 83 is taken. The cover is then half gone
        // after 1.5 seconds and gone after 3, when a new spin may start.
        spin.Uncover(105, won: 84);
        Assert.Equal(-1, spin.Cell);
        spin.Uncover(105, won: 83);
        spin.Step(106.5);
        Assert.Equal((83, 0.5f, false), (spin.Cell, spin.Cover, spin.CanStart));
        spin.Step(108);
        Assert.Equal((83, 0, true), (spin.Cell, spin.Cover, spin.CanStart));
    }

    /// <summary>
    /// A refusal of 0 means the codes are accepted. In mode 1 the two must be equal; in mode 2 they
    /// may differ, but each is checked for its length.
    /// </summary>
    [Theory]
    [InlineData(0, "12345", "", 2596)]
    [InlineData(0, "123456", "", 0)]
    [InlineData(1, "12345", "12345", 2389)]
    [InlineData(1, "123456", "123457", 2204)]
    [InlineData(1, "รหัสลับ", "รหัสลับ", 0)]
    [InlineData(2, "12345", "123456", 2596)]
    [InlineData(2, "123456", "12345", 2389)]
    [InlineData(2, "123456", "654321", 0)]
    public void The_safe_takes_no_code_that_could_not_open_it(int mode, string first, string second, int refusal) =>
        Assert.Equal(refusal, SafeDialog.Refusal((SafeMode)mode, first, second));

    /// <summary>
    /// Rows count down as z grows. The far edge, 51200, still belongs to the last sector, and 17066
    /// is the first value of the second one.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 2)]
    [InlineData(51200, 51200, 2, 0)]
    [InlineData(17066, 17065, 1, 2)]
    public void A_chased_player_is_marked_in_their_sector_of_the_map(int x, int z, int column, int row) =>
        Assert.Equal((column, row), ChaseResultDialog.MapSector(x, z));
}
