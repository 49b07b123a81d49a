/*
 * Reads the index of a pack once, in Parse, and afterwards answers lookups by name with a position
 * in the shared array, without copying a member. Parse checks the header, the index and the range
 * of each member before it hands out a pack.
 */
using System.Buffers.Binary;
using System.Text;

namespace VQ.Data;

/// <summary>
/// Many small files in one ("VQPK"): all files of a map travel, are cached and deciphered together, and are then
/// read in place from <see cref="Data"/>.
/// </summary>
public sealed class ContentPack
{
    private const int HeaderBytes = 16;

    /// <summary>The whole pack, shared with every reader of a member.</summary>
    public readonly byte[] Data;

    /// <summary>
    /// Offsets count from the start of the whole pack, header included. Names are compared by exact
    /// characters, case included.
    /// </summary>
    private readonly OrderedDictionary<string, (int Offset, int Size)> index = new(StringComparer.Ordinal);

    private ContentPack(byte[] data) => Data = data;

    public int Count => index.Count;
    public IReadOnlyList<string> Names => index.Keys;

    public static ContentPack Parse(byte[] d)
    {
        if (d.Length < HeaderBytes || !d.AsSpan().StartsWith("VQPK"u8)) throw new FormatException("not a VQPK pack");
        uint version = U32(d, 4), count = U32(d, 8), indexBytes = U32(d, 12);
        if (version != 1) throw new FormatException($"pack version {version} is not supported (1)");
        if (d.Length - HeaderBytes < indexBytes) throw CutOff();

        var pack = new ContentPack(d);
        // The cast is lossless, as indexBytes was just checked against the array's length.
        int at = HeaderBytes, end = HeaderBytes + (int)indexBytes;
        // An entry takes at least 10 bytes, so a count too large for the index ends in CutOff.
        for (uint i = 0; i < count; i++)
        {
            if (end - at < 2) throw CutOff();
            var nameBytes = BinaryPrimitives.ReadUInt16LittleEndian(d.AsSpan(at));
            if (end - at < 2 + nameBytes + 8) throw CutOff();
            var name = Encoding.UTF8.GetString(d, at + 2, nameBytes);
            at += 2 + nameBytes;
            uint offset = U32(d, at), size = U32(d, at + 4);
            at += 8;
            // Added as long, since two large uint values would wrap; passing also means that both
            // fit an int.
            if ((long)offset + size > d.Length) throw new FormatException($"pack member {name} is cut off");
            // A repeated name keeps its first place in Names but takes the later range.
            pack.index[name] = ((int)offset, (int)size);
        }
        return pack;
    }

    /// <summary>
    /// For an unknown name both numbers are 0.
    /// </summary>
    public bool TryGet(string name, out int offset, out int size)
    {
        var found = index.TryGetValue(name, out var member);
        (offset, size) = member;
        return found;
    }

    private static uint U32(byte[] d, int at) => BinaryPrimitives.ReadUInt32LittleEndian(d.AsSpan(at));

    private static FormatException CutOff() => new("pack index is cut off");
}
