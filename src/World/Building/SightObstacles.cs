namespace VQ.World;

/// <summary>
/// Things on a map that may stand between the camera and its target. Each thing has a number, which its vertices carry,
/// so that the whole thing can be hidden at once. Lengths in metres.
/// </summary>
public sealed class SightObstacles
{
    private const float Lowest = 1.1f, Widest = 40;     // lower things hide no actor, and wider ones are part of the land
    private const float Margin = 0.5f;                  // within which something belongs to a thing
    private const float Cell = 8;
    private const int FarthestCell = 1 << 20;           // what stands beyond it counts as in it

    private readonly List<Thing> things = [];
    private readonly List<Ball> balls = [];
    private readonly Dictionary<(int X, int Z), List<int>> cells = [];

    /// <summary>A mesh where it stands.</summary>
    /// <param name="Back">From the scene to the mesh's own space.</param>
    /// <param name="Margin">Within which something belongs to the thing, in the mesh's own units.</param>
    private readonly record struct Thing(float[] Positions, int[] Indices, Matrix4x4 Back, Vector3 Low, Vector3 High, Vector3 Margin);

    private readonly record struct Ball(Vector3 Middle, float Radius);

    public int Count => things.Count;

    /// <param name="place">From the mesh's space to the scene.</param>
    /// <returns>The thing's number; 0 if it is never hidden as a whole.</returns>
    public int Add(MeshRec mesh, in Matrix4x4 place)
    {
        Vector3 low = Cm.ToVector(mesh.BoundsMin), high = Cm.ToVector(mesh.BoundsMax);
        if (!Matrix4x4.Invert(place, out var back)) return 0;
        var box = Bounds.FromCorners(low, high).Transform(place);
        var size = box.Size;
        if (size.Y < Lowest || MathF.Max(size.X, size.Z) > Widest) return 0;
        var margin = new Vector3(Margin * MathF.Cbrt(MathF.Abs(back.GetDeterminant())));
        things.Add(new Thing(mesh.Positions, mesh.Indices, back, low, high, margin));
        balls.Add(new Ball(box.Center, size.Length() / 2));
        for (var x = CellOf(box.Min.X - Margin); x <= CellOf(box.Max.X + Margin); x++)
            for (var z = CellOf(box.Min.Z - Margin); z <= CellOf(box.Max.Z + Margin); z++)
            {
                if (!cells.TryGetValue((x, z), out var inCell)) cells[(x, z)] = inCell = [];
                inCell.Add(things.Count);
            }
        return things.Count;
    }

    /// <summary>Adds a round thing that was built by code. Its position is the middle of its foot.</summary>
    /// <param name="top">The thing's radius at its top.</param>
    public int Add(Vector3 foot, float radius, float top, float height)
    {
        const int Sides = 6;
        var mesh = new MeshRec { Positions = new float[Sides * 2 * 3], Indices = new int[Sides * 2 * 3] };
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            (foot + new Vector3(cos * radius, 0, sin * radius)).CopyTo(mesh.Positions, 6 * i);
            (foot + new Vector3(cos * top, height, sin * top)).CopyTo(mesh.Positions, 6 * i + 3);
            int own = 2 * i, next = 2 * ((i + 1) % Sides);
            ((ReadOnlySpan<int>)[own, own + 1, next, next, own + 1, next + 1]).CopyTo(mesh.Indices.AsSpan(6 * i));
        }
        var wide = MathF.Max(radius, top);
        mesh.BoundsMin = Cm.ToV3(foot - new Vector3(wide, 0, wide));
        mesh.BoundsMax = Cm.ToV3(foot + new Vector3(wide, height, wide));
        return Add(mesh, Matrix4x4.Identity);
    }

    /// <summary>The smallest thing to which a place belongs, such as the lamp in which a light burns; 0 for none.</summary>
    public int At(Vector3 place)
    {
        var best = 0;
        if (!cells.TryGetValue((CellOf(place.X), CellOf(place.Z)), out var near)) return 0;
        foreach (var number in near)
        {
            if (best > 0 && balls[best - 1].Radius <= balls[number - 1].Radius) continue;
            var thing = things[number - 1];
            var own = Vector3.Transform(place, thing.Back);
            if (Vector3.Clamp(own, thing.Low - thing.Margin, thing.High + thing.Margin) == own) best = number;
        }
        return best;
    }

    /// <summary>Finds the things that may touch a line.</summary>
    /// <param name="around">Greatest distance from the line.</param>
    public void Near(Vector3 from, Vector3 to, float around, List<int> found)
    {
        var way = to - from;
        var length = MathF.Max(way.LengthSquared(), 1e-6f);
        for (var i = 0; i < balls.Count; i++)
        {
            var off = balls[i].Middle - from;
            var aside = off - way * Math.Clamp(Vector3.Dot(off, way) / length, 0, 1);
            var reach = balls[i].Radius + around;
            if (aside.LengthSquared() < reach * reach) found.Add(i + 1);
        }
    }

    /// <summary>Whether a thing lies on the line between two places.</summary>
    public bool BlocksLine(int number, Vector3 from, Vector3 to)
    {
        var thing = things[number - 1];
        var start = Vector3.Transform(from, thing.Back);
        var way = Vector3.Transform(to, thing.Back) - start;
        if (!Crosses(thing, start, way)) return false;
        for (var i = 0; i + 2 < thing.Indices.Length; i += 3)
        {
            Vector3 a = Corner(thing, i), ab = Corner(thing, i + 1) - a, ac = Corner(thing, i + 2) - a;
            var across = Vector3.Cross(way, ac);
            var area = Vector3.Dot(ab, across);
            if (MathF.Abs(area) < 1e-6f) continue;
            var off = start - a;
            var u = Vector3.Dot(off, across) / area;
            if (u is < 0 or > 1) continue;
            var turned = Vector3.Cross(off, ab);
            var v = Vector3.Dot(way, turned) / area;
            if (v >= 0 && u + v <= 1 && Vector3.Dot(ac, turned) / area is >= 0 and <= 1) return true;
        }
        return false;
    }

    private static Vector3 Corner(in Thing thing, int index)
    {
        var at = 3 * thing.Indices[index];
        return new Vector3(thing.Positions[at], thing.Positions[at + 1], thing.Positions[at + 2]);
    }

    // Whether a line reaches the thing's box at all.
    private static bool Crosses(in Thing thing, Vector3 start, Vector3 way)
    {
        float enter = 0, leave = 1;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-6f)
            {
                if (start[axis] < thing.Low[axis] || start[axis] > thing.High[axis]) return false;
                continue;
            }
            float a = (thing.Low[axis] - start[axis]) / way[axis], b = (thing.High[axis] - start[axis]) / way[axis];
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
        }
        return enter <= leave;
    }

    private static int CellOf(float metres) => (int)Math.Clamp(MathF.Floor(metres / Cell), -FarthestCell, FarthestCell);
}
