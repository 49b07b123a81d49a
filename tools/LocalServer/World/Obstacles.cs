using System.Buffers.Binary;
using System.Numerics;

namespace VQ.LocalServer;

/// <summary>The cells of a map that can't be walked on. Clients find paths on the same grid.</summary>
public sealed class Obstacles
{
    private const int HeaderBytes = 24;
    private const byte Blocked = 1;

    private readonly byte[] cells;
    private readonly int width, height;
    private readonly float cellSize; // cm

    /// <param name="file">A map's "walk.bin"; an empty one has no obstacles.</param>
    public Obstacles(ReadOnlySpan<byte> file)
    {
        cells = [];
        if (file.Length < HeaderBytes) return;
        width = BinaryPrimitives.ReadInt32LittleEndian(file[8..]);
        height = BinaryPrimitives.ReadInt32LittleEndian(file[12..]);
        cellSize = BinaryPrimitives.ReadSingleLittleEndian(file[16..]);
        if (width < 1 || height < 1 || !(cellSize > 0) || (long)width * height != file.Length - HeaderBytes)
            throw new InvalidDataException("The walk grid is damaged.");
        cells = file[HeaderBytes..].ToArray();
    }

    /// <summary>The last free point on the straight line towards <paramref name="to"/>.</summary>
    public Vector2 Reach(Vector2 from, Vector2 to)
    {
        if (cells.Length == 0) return to;
        var steps = (int)(Vector2.Distance(from, to) / cellSize * 2) + 1;
        var last = from;
        for (var i = 1; i <= steps; i++)
        {
            var next = Vector2.Lerp(from, to, (float)i / steps);
            if (IsBlocked(next)) return last;
            last = next;
        }
        return to;
    }

    /// <summary>The spot itself, or a free one near it.</summary>
    /// <param name="empty">Returns whether a spot is unoccupied; null when that doesn't matter.</param>
    public Vector2 Free(Vector2 spot, Func<Vector2, bool>? empty = null)
    {
        const int tries = 64;
        for (var i = 0; i < tries && cells.Length > 0; i++)
        {
            // The spots to try lie on a spiral around the first one.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var next = spot + cellSize * MathF.Sqrt(i) * new Vector2(cos, sin);
            if (!IsBlocked(next) && empty?.Invoke(next) != false) return next;
        }
        return spot;
    }

    private bool IsBlocked(Vector2 spot)
    {
        int x = (int)(spot.X / cellSize), z = (int)(spot.Y / cellSize);
        return spot.X < 0 || spot.Y < 0 || x >= width || z >= height || cells[x + z * width] == Blocked;
    }
}
