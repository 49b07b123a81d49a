using System.Numerics;
using System.Runtime.CompilerServices;

namespace VQ.SampleContent;

/// <summary>
/// Turns an implicit surface into a mesh with the surface-nets algorithm: one vertex in each grid cell that the surface crosses,
/// moved onto the surface. For a symmetric body only the left half is built, with its edge at x = 0.
/// </summary>
internal static class SurfaceNets
{
    /// <param name="cell">Cell size in metres.</param>
    public static MeshSimplifier Cast(Clay clay, float cell)
    {
        var (min, max) = clay.Reach();
        min -= new Vector3(cell);
        if (clay.Symmetric) min.X = -cell / 2;
        var size = (max - min) / cell;
        var nx = (int)size.X + 3;
        var ny = (int)size.Y + 3;
        var nz = (int)size.Z + 3;
        var field = Field(clay, min, cell, nx, ny, nz);

        var mesh = new MeshSimplifier();
        var knots = new int[field.Length];
        int[] step = [1, nx, nx * ny];
        for (var z = 0; z < nz - 1; z++)
            for (var y = 0; y < ny - 1; y++)
                for (var x = 0; x < nx - 1; x++)
                {
                    var at = (z * ny + y) * nx + x;
                    if (Knot(field, at, step) is not { } inside) continue;
                    var place = Draw(clay, min + (new Vector3(x, y, z) + inside) * cell, cell);
                    if (clay.Symmetric && x == 0) place.X = 0;
                    knots[at] = mesh.Vertices.Count;
                    mesh.Vertices.Add(place);
                }
        for (var z = 1; z < nz - 1; z++)
            for (var y = 1; y < ny - 1; y++)
                for (var x = 1; x < nx - 1; x++)
                    for (var (axis, at) = (0, (z * ny + y) * nx + x); axis < 3; axis++)
                    {
                        var inside = field[at] < 0;
                        if (inside == field[at + step[axis]] < 0) continue;
                        var (u, v) = (step[(axis + 1) % 3], step[(axis + 2) % 3]);
                        int[] quad = [knots[at], knots[at - u], knots[at - u - v], knots[at - v]];
                        if (!inside) Array.Reverse(quad);
                        mesh.Quad(quad);
                    }
        return mesh;
    }

    /// <summary>The distance to the surface at every point of the grid.</summary>
    private static float[] Field(Clay clay, Vector3 min, float cell, int nx, int ny, int nz)
    {
        const int Side = 4;
        var field = new float[nx * ny * nz];
        // Block by block: one that the surface can't reach needs no closer look.
        var reach = Side / 2f * MathF.Sqrt(3) * cell * 1.4f;
        for (var z = 0; z < nz; z += Side)
            for (var y = 0; y < ny; y += Side)
                for (var x = 0; x < nx; x += Side)
                {
                    var middle = clay.Distance(min + new Vector3(x + Side / 2f, y + Side / 2f, z + Side / 2f) * cell);
                    for (var k = z; k < Math.Min(z + Side, nz); k++)
                        for (var j = y; j < Math.Min(y + Side, ny); j++)
                            for (var i = x; i < Math.Min(x + Side, nx); i++)
                                field[(k * ny + j) * nx + i] = Math.Abs(middle) > reach
                                    ? middle
                                    : clay.Distance(min + new Vector3(i, j, k) * cell);
                }
        return field;
    }

    /// <summary>The middle of where the surface cuts a cell's edges, from 0 to 1; null when it doesn't.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Vector3? Knot(float[] field, int at, int[] step)
    {
        var sum = Vector3.Zero;
        var count = 0;
        for (var axis = 0; axis < 3; axis++)
            for (var side = 0; side < 4; side++)
            {
                var (u, v) = ((axis + 1) % 3, (axis + 2) % 3);
                var from = at + (side & 1) * step[u] + (side >> 1) * step[v];
                var (a, b) = (field[from], field[from + step[axis]]);
                if (a < 0 == b < 0) continue;
                Vector3 cut = default;
                cut[axis] = a / (a - b);
                cut[u] = side & 1;
                cut[v] = side >> 1;
                sum += cut;
                count++;
            }
        return count == 0 ? null : sum / count;
    }

    /// <summary>Brings a point that is near the surface onto it.</summary>
    public static Vector3 Draw(Clay clay, Vector3 place, float atMost)
    {
        for (var i = 0; i < 3; i++) place -= clay.Slope(place) * Math.Clamp(clay.Distance(place), -atMost / 2, atMost / 2);
        return place;
    }
}
