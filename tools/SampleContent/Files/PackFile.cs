using System.Text;

namespace VQ.SampleContent;

/// <summary>Writes packs: many small files in one, as each map has two of them.</summary>
public static class PackFile
{
    private const int HeaderBytes = 16;

    /// <param name="members">Plain names without a folder, each once: "terrain.bin", "tex/roof.png".</param>
    public static byte[] Write(params IReadOnlyCollection<(string Name, byte[] Data)> members)
    {
        var index = new MemoryStream();
        using var entries = new BinaryWriter(index);
        var at = HeaderBytes + members.Sum(m => 2 + Encoding.UTF8.GetByteCount(m.Name) + 8);
        foreach (var (name, data) in members)
        {
            var text = Encoding.UTF8.GetBytes(name);
            entries.Write((ushort)text.Length);
            entries.Write(text);
            entries.Write(at);
            entries.Write(data.Length);
            at += data.Length;
        }

        var file = new MemoryStream(at);
        using var w = new BinaryWriter(file);
        w.Write("VQPK"u8);
        w.Write(1); // version
        w.Write(members.Count);
        w.Write((int)index.Length);
        w.Write(index.GetBuffer().AsSpan(0, (int)index.Length));
        foreach (var (_, data) in members) w.Write(data);
        return file.ToArray();
    }
}
