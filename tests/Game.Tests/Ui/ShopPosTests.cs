/*
 * Checks that one number from 20000 to 23999 holds a shop's tab and cell: tab 2, cell 5 is 20065.
 */
namespace VQ.Game.Tests;

public sealed class ShopPosTests
{
    [Fact]
    public void A_position_holds_tab_and_cell_and_the_last_one_stands_for_the_shop()
    {
        Assert.Equal(20065, ShopPos.Of(2, 5));
        Assert.Equal((2, 5), (ShopPos.Tab(20065), ShopPos.Cell(20065)));
        Assert.Equal([false, true, true, false], new[] { 19999, 20000, 23999, 24000 }.Select(ShopPos.Is));
        Assert.False(ShopPos.IsGood(ShopPos.Drop));
    }
}
