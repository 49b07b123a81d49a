/*
 * Builds small VQPK packs and VTEX textures in memory, so that tests can give well-formed bytes to
 * the content readers or damage them at a known place. Both methods write a header, a table of
 * sizes and then the data, in the little-endian order of BinaryWriter.
 */
using System.Text;

namespace VQ.Data.Tests;

/// <summary>Writes content files as the export tools do.</summary>
internal static class ContentFiles
{
    public static byte[] Pack(params (string Name, byte[] Data)[] members)
    {
        // Beside its name an index entry takes 10 bytes: 2 for the name's length, 4 for the
        // offset, 4 for the size.
        var indexBytes = members.Sum(m => 10 + Encoding.UTF8.GetByteCount(m.Name));
        var stream = new MemoryStream();
        using var w = new BinaryWriter(stream);
        w.Write("VQPK"u8);
        w.Write(1);
        w.Write(members.Length);
        w.Write(indexBytes);
        // Offsets count from the start of the file: a lone member "a" begins at 16 + 11 = 27.
        var at = 16 + indexBytes;
        foreach (var (name, data) in members)
        {
            var text = Encoding.UTF8.GetBytes(name);
            w.Write((ushort)text.Length);
            w.Write(text);
            w.Write(at);
            w.Write(data.Length);
            at += data.Length;
        }
        foreach (var (_, data) in members) w.Write(data);
        return stream.ToArray();
    }

    public static byte[] Vtex(int format, int width, int height, int layers, params int[] mips)
    {
        var stream = new MemoryStream();
        using var w = new BinaryWriter(stream);
        w.Write("VTEX"u8);
        foreach (var field in (int[])[1, format, width, height, layers, mips.Length]) w.Write((ushort)field);
        w.Write(VtexInfo.FlagAlpha);
        foreach (var size in mips) w.Write(size);
        // Mip sizes are per layer: 2 layers with mips of 16 and 4 bytes need 40.
        w.Write(new byte[layers * mips.Sum()]);
        return stream.ToArray();
    }
}
