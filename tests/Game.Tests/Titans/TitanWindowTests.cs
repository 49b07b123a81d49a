/*
 * Pins down the price of a titan's repair and the steps of its size bar.
 */
using VQ.Game.Legacy;

namespace VQ.Game.Tests;

public sealed class TitanWindowTests
{
    /// <summary>
    /// The prices fit 9 percent of the purchase price times the share worn off 10,000,000: with
    /// 4,000,000 left, 22,500 * 0.6 = 13,500. The least wear costs a whole percent, 900 of 90,000.
    /// </summary>
    [Theory]
    [InlineData(250_000, 4_000_000, 13_500)]
    [InlineData(250_000, 0, 22_500)]
    [InlineData(250_000, 10_000_000, 0)]
    [InlineData(1_000_000, 9_999_999, 900)]
    [InlineData(123_456, 50_000, 10_994)]
    public void A_repair_costs_by_what_is_worn_off(long buyPrice, uint endurance, uint price) =>
        Assert.Equal(price, TitanRepairDialog.Price(buyPrice, endurance));

    /// <summary>
    /// The bar spans 85 to 95: 0.25 is 2.5 steps and gives 87, 0.75 is 7.5 steps and gives 93, and
    /// -1 is held at 85.
    /// </summary>
    [Fact]
    public void The_size_bar_rounds_halves_to_the_even_step() =>
        Assert.Equal([85, 87, 93, 95], new[] { -1, 0.25f, 0.75f, 1 }.Select(TitanScaleBar.ScaleAt));
}
