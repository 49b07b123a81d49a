using System.Runtime.InteropServices;
using System.Text;

namespace VQ.SampleContent;

/// <summary>Writes a binary file as the client reads it: little-endian, texts with their length in front.</summary>
internal sealed class RecordWriter() : BinaryWriter(new MemoryStream())
{
    /// <summary>Begins with four letters and version 1.</summary>
    public RecordWriter(string magic) : this()
    {
        Write(Encoding.ASCII.GetBytes(magic));
        Write(1);
    }

    public int Length => (int)BaseStream.Length;

    public byte[] ToArray() => ((MemoryStream)BaseStream).ToArray();

    public void Text(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Write((ushort)bytes.Length);
        Write(bytes);
    }

    public void All<T>(params ReadOnlySpan<T> values) where T : unmanaged => Write(MemoryMarshal.AsBytes(values));
}
