namespace VQ.Data.Tests;

public sealed class TravelAtlasTests
{
    [Theory]
    [InlineData(40, 100, 0, 4)]             // 28 of each blow get through
    [InlineData(40, 100, 50, 5)]            // the shield takes half of two blows, and a quarter of the third
    [InlineData(40, 100, 5000, 8)]          // life is used up before the shield
    [InlineData(1, 100, 0, 100)]            // a blow always takes one
    [InlineData(0, 100, 0, long.MaxValue)]
    [InlineData(40, 0, 50, 0)]
    public void Blows_are_counted_through_shield_and_life(double raw, long life, long shield, long hits) =>
        Assert.Equal(hits, TravelAtlas.Hits(raw, attackerLevel: 1, defence: 0, life, shield));

    [Fact]
    public void A_text_that_cannot_be_read_gives_an_empty_atlas() => Assert.Empty(new TravelAtlas("{\"maps\": [").Maps);
}
