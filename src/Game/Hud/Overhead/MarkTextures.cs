using System.Buffers.Binary;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>
/// The marks of guilds and unions as pictures. Each is null until the server has sent it: the first call asks for it.
/// </summary>
public static class MarkTextures
{
    private const int Width = 16, GuildRows = 12, UnionRows = 15;

    private static readonly Dictionary<(int Rows, uint Mark), (byte[] Bytes, Texture2D Texture)> made = [];

    public static Texture2D? Guild(GameClient? game, uint mark) => mark == 0 ? null : Of(game?.Guild.Mark(mark), GuildRows, mark);

    public static Texture2D? Union(GameClient? game, uint union, uint mark) =>
        mark == 0 ? null : Of(game?.Union.Mark(union, mark), UnionRows, mark);

    private static Texture2D? Of(byte[]? bytes, int rows, uint mark)
    {
        if (bytes == null || bytes.Length < Width * rows * sizeof(ushort)) return null;
        if (made.TryGetValue((rows, mark), out var known) && known.Bytes == bytes && known.Texture.Alive) return known.Texture;
        known.Texture?.Dispose();
        var texture = new Texture2D(Width, rows) { Name = $"mark {mark}", Filter = TextureFilter.Nearest };
        texture.SetPixels(Unpack(bytes, rows));
        made[(rows, mark)] = (bytes, texture);
        return texture;
    }

    /// <summary>From five bits of red, six of green and five of blue, top row first, to a picture's pixels.</summary>
    internal static uint[] Unpack(ReadOnlySpan<byte> bytes, int rows)
    {
        var pixels = new uint[Width * rows];
        for (var i = 0; i < pixels.Length; i++)
        {
            int packed = BinaryPrimitives.ReadUInt16LittleEndian(bytes[(i * sizeof(ushort))..]);
            var (row, x) = Math.DivRem(i, Width);
            pixels[(rows - 1 - row) * Width + x] = Color.Bytes(packed >> 11 << 3, (packed >> 5 & 63) << 2, (packed & 31) << 3).Packed;
        }
        return pixels;
    }
}
