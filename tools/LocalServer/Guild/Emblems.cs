using System.Buffers.Binary;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Marks for the guilds that no player has founded: a golden figure on a coloured ground.</summary>
public static class Emblems
{
    private const int Width = 16, Height = GuildWire.Mark / sizeof(ushort) / Width;
    private const ushort Gold = 0xF66D; // RGB565, as are the grounds

    private static readonly ushort[] grounds = [0x91C7, 0x2BAB, 0x2A73, 0x5A4F, 0x7A84];

    // Of a pixel's distances from the middle: a diamond, upright bars, a ring.
    private static readonly Func<float, float, bool>[] figures =
        [(x, y) => x + y <= 5, (x, y) => x % 4 < 1 && y < 4, (x, y) => x * x + y * y is > 7 and < 22];

    public static Mark For(Guild guild, World world)
    {
        var figure = figures[guild.Id % figures.Length];
        var pixels = new byte[GuildWire.Mark];
        for (var i = 0; i < Width * Height; i++)
        {
            var (y, x) = Math.DivRem(i, Width);
            var golden = figure(Math.Abs(x + 0.5f - Width / 2), Math.Abs(y + 0.5f - Height / 2));
            BinaryPrimitives.WriteUInt16LittleEndian(pixels.AsSpan(i * sizeof(ushort)), golden ? Gold : grounds[guild.Id % grounds.Length]);
        }
        return new(world.Book.NewId(), pixels);
    }
}
