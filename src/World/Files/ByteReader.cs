using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace VQ.World;

/// <summary>
/// Reads a little-endian map file. A read past the end, and a count that the rest of the file can't hold, is a
/// <see cref="MapFormatException"/> before anything is allocated for it.
/// </summary>
public class ByteReader(byte[] data, string name)
{
    /// <summary>Where the next read begins. Parsers set it to the places that a header gives.</summary>
    public int Pos;

    public byte[] Data => data;

    public void Need(long n)
    {
        if (n < 0 || Pos < 0 || n > data.Length - Pos) throw PastEnd(n);
    }

    /// <summary>Refuses a count of records of which even the smallest kind wouldn't fit.</summary>
    public int Count(int count, int smallest)
    {
        Need((long)count * smallest);
        return count;
    }

    public byte U8() => Take(1)[0];

    public ushort U16() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

    public uint U32() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));

    public int I32() => (int)U32();

    public float F32() => BitConverter.UInt32BitsToSingle(U32());

    public V3 Vec3() => new(F32(), F32(), F32());

    public string Str() => Encoding.UTF8.GetString(Take(U16()));

    public byte[] Bytes(long n) => Take(n).ToArray();

    public float[] Floats(long count) => All<float>(count);

    public int[] Ints(long count) => All<int>(count);

    public ushort[] U16s(long count) => All<ushort>(count);

    /// <summary>Records that lie in memory as in the file: the machines we run on store numbers as the files do.</summary>
    public T[] All<T>(long count) where T : unmanaged => MemoryMarshal.Cast<byte, T>(Take(count * Unsafe.SizeOf<T>())).ToArray();

    public void Magic(string m)
    {
        Need(4);
        for (var i = 0; i < 4; i++)
            if (data[Pos + i] != m[i]) throw Fault($"bad magic, expected {m}");
        Pos += 4;
    }

    public MapFormatException Fault(string text) => new($"{name}: {text}");

    protected virtual Exception PastEnd(long n) => Fault($"read of {n} bytes at {Pos} runs past the end ({data.Length})");

    private ReadOnlySpan<byte> Take(long n)
    {
        Need(n);
        Pos += (int)n;
        return data.AsSpan(Pos - (int)n, (int)n);
    }
}
