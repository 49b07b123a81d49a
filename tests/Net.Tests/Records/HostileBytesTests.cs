/*
 * Feeds damaged input to the concrete wire records of the assembly, found by reflection, and fails
 * on an exception or on memory out of proportion to the input. Reading 20000 zero bytes gives each
 * type its baseline.
 */
using Xunit;

namespace VQ.Net.Tests;

public class HostileBytesTests
{
    /// <summary>Random and cut bytes into every record: no exception, and no more memory than the bytes justify.</summary>
    [Fact]
    public void Records_bear_any_bytes()
    {
        // The fixed seed gives the same byte sequence on each run, so a failure can be repeated.
        var random = new Random(1);
        var bytes = new byte[20000];
        foreach (Type type in typeof(MSGBASE).Assembly.GetTypes().Where(t => t.IsAssignableTo(typeof(IWireStruct)) && !t.IsAbstract))
        {
            var blank = Allocated(type, new ByteReader(new byte[bytes.Length]));
            for (var round = 0; round < 40; round++)
            {
                random.NextBytes(bytes);
                if (round % 2 == 0) Array.Fill(bytes, (byte)255, random.Next(64), 64); // counts at their highest
                // One round in four stays below 64 bytes, so that the input also ends inside the
                // first fields.
                var length = random.Next(round % 4 == 0 ? 64 : bytes.Length);
                var used = Allocated(type, new ByteReader(bytes, 0, length));
                Assert.True(used < blank + 16 * length + 4096, $"{type.Name}: {used} bytes for {length}, {blank} when blank");
            }
        }
    }

    private static long Allocated(Type type, ByteReader r)
    {
        // The caller has built the reader already, so the count covers only the record, its Read
        // and its decoders.
        var before = GC.GetAllocatedBytesForCurrentThread();
        var record = (IWireStruct)Activator.CreateInstance(type)!;
        record.Read(r);
        (record as CTargetList)?.Decode();
        (record as CAddableInfoList)?.Entries();
        (record as SEND_HERO_TOTALINFO)?.Pets();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
