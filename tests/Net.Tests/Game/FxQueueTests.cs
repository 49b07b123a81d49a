/*
 * Checks the static effect queue: its limit, its request counter and the choice of glow by stage.
 */
using Xunit;

namespace VQ.Net.Tests;

public class FxQueueTests
{
    /// <summary>
    /// The queue is static, so entries from an earlier test would otherwise be counted here.
    /// </summary>
    public FxQueueTests() => FxQueue.Clear();

    [Fact]
    public void Effects_that_are_requested_and_not_taken_stop_at_the_limit()
    {
        var before = FxQueue.Requests;
        for (uint id = 0; id < 600; id++) FxQueue.Play(id, 1);

        Assert.Equal(512, FxQueue.Pending.Count);
        Assert.Equal(512, FxQueue.Requests - before);
        // The first entry is still there, so a full queue refuses newcomers. Refused requests are
        // not counted, and Clear keeps the count.
        Assert.Equal(0u, FxQueue.Pending.Peek().Id);

        FxQueue.Clear();
        Assert.Equal(512, FxQueue.Requests - before);
    }

    [Theory]
    [InlineData(0, FxQueue.KeyMussang1, 1035)]
    [InlineData(65, FxQueue.KeyMussang2, 888)]
    [InlineData(129, FxQueue.KeyMussang3, 889)]
    [InlineData(130, FxQueue.KeyMussang1, 1035)]
    public void The_invincibility_glow_follows_the_stage(int stage, int key, int num)
    {
        FxQueue.AddMussang(7, stage);

        var r = FxQueue.Pending.Dequeue();
        Assert.Equal((FxQueue.Op.Add, 7u, key, num), (r.Op, r.Id, r.Key, r.Num));
    }
}
