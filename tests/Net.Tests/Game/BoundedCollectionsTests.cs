/*
 * Checks the limits of the collection helpers: a full table refuses new ids but updates old ones,
 * and a full queue makes room by dropping from the front.
 */
using Xunit;

namespace VQ.Net.Tests;

public class BoundedCollectionsTests
{
    [Fact]
    public void A_full_table_takes_no_new_id_but_still_changes_those_that_it_has()
    {
        var table = new Dictionary<int, string>();
        var kept = Enumerable.Range(0, BoundedCollections.MaxEntries + 10).Count(id => table.TryAddBounded(id, "first"));

        Assert.Equal((BoundedCollections.MaxEntries, BoundedCollections.MaxEntries), (kept, table.Count));
        Assert.True(table.TryAddBounded(0, "second"));
        Assert.Equal("second", table[0]);
    }

    [Fact]
    public void A_full_queue_drops_its_oldest_entries()
    {
        var queue = new Queue<int>();
        // Ten more than fit are added, so 0 to 9 are lost and the queue starts at 10.
        for (var i = 0; i < BoundedCollections.MaxQueued + 10; i++) queue.EnqueueDroppingOldest(i);

        Assert.Equal(Enumerable.Range(10, BoundedCollections.MaxQueued), queue);
    }
}
