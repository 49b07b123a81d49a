/*
 * Checks that arrays on the wire have a fixed number of elements, whatever is given or received.
 */
using Xunit;

namespace VQ.Net.Tests;

public class WireTests
{
    private static MSGBASE New() => new();

    [Fact]
    public void Arrays_always_travel_in_full()
    {
        var w = new ByteWriter();
        Wire.WriteArray(w, [new MSGBASE(7), null], 3, New);
        Wire.WriteArray(w, null, 1, New);
        Assert.Equal("07000000" + "00000000" + "00000000" + "00000000", Convert.ToHexString(w.ToArray()));

        // Ten bytes hold two elements and half a third: the half yields 0, not 3, and the fourth
        // is still made.
        var r = new ByteReader([1, 0, 0, 0, 2, 0, 0, 0, 3, 0]);
        Assert.Equal([1u, 2u, 0u, 0u], Wire.ReadArray(r, 4, New).Select(m => m.dwObjectID));
        Assert.True(r.Overrun);
    }
}
