/*
 * Checks that ContentPack finds members by exact name and names the damage in a broken file. The
 * packs come from ContentFiles.Pack, and the damage test overwrites four bytes of a sound one.
 */
using System.Buffers.Binary;

namespace VQ.Data.Tests;

public class ContentPackTests
{
    [Fact]
    public void Members_are_found_by_their_exact_name()
    {
        var pack = ContentPack.Parse(ContentFiles.Pack(("map.json", [1, 2]), ("ก/ข.png", [3]), ("empty", []), ("map.json", [4, 5, 6])));
        // The second map.json replaces the first one's data but keeps its place in the order of
        // names.
        Assert.Equal(["map.json", "ก/ข.png", "empty"], pack.Names);
        Assert.True(pack.TryGet("map.json", out var offset, out var size));
        Assert.Equal([4, 5, 6], pack.Data[offset..(offset + size)]);
        Assert.True(pack.TryGet("empty", out _, out size));
        Assert.Equal(0, size);
        // A failed lookup must also set offset and size to 0.
        Assert.False(pack.TryGet("Map.json", out offset, out size) || offset + size != 0);
    }

    /// <summary>
    /// The file has 30 bytes: the member count is at 8, the index size at 12, the offset of a at
    /// 19, its size at 23 and its data at 27. An index of 10 bytes is one too short, and offset 31
    /// lies past the end. uint.MaxValue is -1 when read as a signed number, which a check of the
    /// upper bound alone would accept.
    /// </summary>
    [Theory]
    [InlineData(0, 0x51515151u, "not a VQPK pack")]
    [InlineData(4, 2u, "pack version 2 is not supported (1)")]
    [InlineData(8, 2u, "pack index is cut off")]
    [InlineData(8, uint.MaxValue, "pack index is cut off")]
    [InlineData(12, 10u, "pack index is cut off")]
    [InlineData(12, uint.MaxValue, "pack index is cut off")]
    [InlineData(19, 31u, "pack member a is cut off")]
    [InlineData(19, uint.MaxValue, "pack member a is cut off")]
    [InlineData(23, uint.MaxValue, "pack member a is cut off")]
    public void Damage_is_named(int at, uint value, string message)
    {
        var file = ContentFiles.Pack(("a", [7, 8, 9]));
        // The untouched file has to parse, so that the failure below can only come from the
        // overwritten bytes.
        Assert.Equal(1, ContentPack.Parse(file).Count);
        BinaryPrimitives.WriteUInt32LittleEndian(file.AsSpan(at), value);
        Assert.Equal(message, Assert.Throws<FormatException>(() => ContentPack.Parse(file)).Message);
    }
}
