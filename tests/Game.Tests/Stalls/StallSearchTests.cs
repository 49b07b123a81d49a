/*
 * Checks the paging of stall search results and the throttle on searches. Rows have prices from 1
 * up, so the first price shown tells both page and order.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Tests;

public class StallSearchTests
{
    /// <summary>
    /// Pages hold six rows and come in blocks of five. From page 7, 40 rows still reach page 5, the
    /// start of its block; 30 rows end at page 4, so the view returns to 0.
    /// </summary>
    [Theory]
    [InlineData(40, 5)]
    [InlineData(30, 0)]
    [InlineData(0, 0)]
    public void A_new_result_keeps_the_block_of_pages_only_if_it_reaches_it(int rows, int page)
    {
        var results = new StallResults();
        results.Take(Rows(60), cheapestFirst: true);
        results.Turn(7);
        results.Take(Rows(rows), cheapestFirst: false);
        Assert.Equal(page, results.Page);
        Assert.Equal(rows - 6 * page, (int)(results.Shown.FirstOrDefault()?.Price ?? 0));

        static IEnumerable<StallPriceRow> Rows(int count) => Enumerable.Range(1, count).Select(n => new StallPriceRow { Price = (uint)n });
    }

    [Fact]
    public void After_a_pause_two_searches_pass_in_a_row()
    {
        var throttle = new Throttle(3);
        // The try at 14.5 passes although the last was half a second ago, because the pause before
        // 14 left room for two; at 15 that is used up.
        Assert.Equal([true, false, true, true, false], Array.ConvertAll([10, 11, 14, 14.5, 15], throttle.TryPass));
    }
}
