/*
 * Checks that TryKeep stops new ids at Capped.Most while known ones can still change, and that
 * Post gives up the oldest entries.
 */
using Xunit;

namespace VQ.Net.Tests;

public class CappedTests
{
    [Fact]
    public void A_full_table_takes_no_new_id_but_still_changes_those_that_it_has()
    {
        var table = new Dictionary<int, string>();
        // Count runs the inserts and counts those that succeeded, ten fewer than were tried.
        var kept = Enumerable.Range(0, Capped.Most + 10).Count(id => table.TryKeep(id, "first"));

        Assert.Equal((Capped.Most, Capped.Most), (kept, table.Count));
        Assert.True(table.TryKeep(0, "second"));
        Assert.Equal("second", table[0]);
    }

    [Fact]
    public void News_that_nobody_takes_gives_way_to_newer()
    {
        var queue = new Queue<int>();
        for (var i = 0; i < Capped.MostPosted + 10; i++) queue.Post(i);

        Assert.Equal(Enumerable.Range(10, Capped.MostPosted), queue);
    }
}
