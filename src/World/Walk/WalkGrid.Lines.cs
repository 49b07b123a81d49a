namespace VQ.World;

// Whether one can walk straight from one place to another. Two blocked cells that touch at a corner leave no gap.
public sealed partial class WalkGrid
{
    /// <summary>From the middle of one cell to the middle of another, over every cell that the line touches.</summary>
    public bool LineClear(int x0, int z0, int x1, int z1)
    {
        int dx = Math.Abs(x1 - x0), dz = Math.Abs(z1 - z0);
        int sx = x0 < x1 ? 1 : -1, sz = z0 < z1 ? 1 : -1;
        var error = dx - dz;
        for (var left = dx + dz; ; left--)
        {
            if (IsBlockedCell(x0, z0)) return false;
            if (left == 0) return true;
            if (error > 0)
            {
                x0 += sx;
                error -= 2 * dz;
            }
            else if (error < 0)
            {
                z0 += sz;
                error += 2 * dx;
            }
            else
            {
                // Exactly through a corner: one step on both axes.
                if (IsBlockedCell(x0 + sx, z0) || IsBlockedCell(x0, z0 + sz)) return false;
                x0 += sx;
                z0 += sz;
                error += 2 * dx - 2 * dz;
                left--;
            }
        }
    }

    /// <summary>From one point of the map to another, in cm.</summary>
    public bool LineClear(float fromX, float fromZ, float toX, float toZ)
    {
        int cx = CellX(fromX), cz = CellZ(fromZ);
        int endX = CellX(toX), endZ = CellZ(toZ);
        if (IsBlockedCell(cx, cz) || IsBlockedCell(endX, endZ)) return false;

        var (stepX, nextX, deltaX) = Crossings(fromX, toX, cx);
        var (stepZ, nextZ, deltaZ) = Crossings(fromZ, toZ, cz);
        while (cx != endX || cz != endZ)
        {
            // Rounding must not carry the walk past the last column or row.
            var x = cx == endX ? double.PositiveInfinity : nextX;
            var z = cz == endZ ? double.PositiveInfinity : nextZ;
            if (x == z && (IsBlockedCell(cx + stepX, cz) || IsBlockedCell(cx, cz + stepZ))) return false;
            if (x <= z)
            {
                cx += stepX;
                nextX += deltaX;
            }
            if (z <= x)
            {
                cz += stepZ;
                nextZ += deltaZ;
            }
            if (IsBlockedCell(cx, cz)) return false;
        }
        return true;
    }

    /// <summary>The direction along one axis, and when the line crosses its first and each further border; 1 is the line's end.</summary>
    private (int Step, double First, double Delta) Crossings(float from, float to, int cell)
    {
        var way = (double)to - from;
        if (way == 0) return (0, double.PositiveInfinity, double.PositiveInfinity);
        var border = (double)CellSize * (way > 0 ? cell + 1 : cell);
        return (Math.Sign(way), (border - from) / way, CellSize / Math.Abs(way));
    }
}
