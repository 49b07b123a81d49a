using System.Numerics;

namespace VQ.SampleContent;

/// <param name="Half">Half its width and half its depth.</param>
/// <param name="Turn">Rotation; without one the hoop lies flat, its width along x and its depth along z.</param>
internal readonly record struct Hoop(Vector3 Middle, Vector2 Half, Quaternion Turn)
{
    public Hoop(Vector3 middle, float width, float depth) : this(middle, new(width, depth), Quaternion.Identity) { }

    /// <summary>Around a body at some height.</summary>
    /// <param name="loose">Distance between the body and the hoop, in metres.</param>
    public static Hoop Around(Clay clay, float height, float loose)
    {
        var middle = new Vector3(0, height, 0);
        var front = clay.Edge(middle, -Vector3.UnitZ);
        var back = clay.Edge(middle, Vector3.UnitZ);
        return new(middle with { Z = (back - front) / 2 }, clay.Edge(middle, Vector3.UnitX) + loose, (front + back) / 2 + loose);
    }

    public Vector3 At(float around)
    {
        // From the back over the left side, so that the seam is at the back, where it is noticed least.
        var (sin, cos) = MathF.SinCos(around * MathF.Tau);
        return Middle + Vector3.Transform(new Vector3(Half.X * sin, 0, Half.Y * cos), Turn);
    }

    public static Hoop Between(Hoop before, Hoop from, Hoop to, Hoop after, float t)
    {
        var half = Curve(new(before.Half, 0), new(from.Half, 0), new(to.Half, 0), new(after.Half, 0), t);
        return new(Curve(before.Middle, from.Middle, to.Middle, after.Middle, t), new(half.X, half.Y),
            Quaternion.Slerp(from.Turn, to.Turn, t));
    }

    /// <summary>Catmull-Rom spline between b and c.</summary>
    public static Vector3 Curve(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
}

/// <summary>Cloth, hair and all that is drawn out long: a surface over hoops, from the uppermost one down.</summary>
internal sealed record Loft(int Sides, int Rows, params Hoop[] Hoops)
{
    /// <summary>The part of each hoop that is there: 0 is the back, 0.25 the left side, 0.5 the front.</summary>
    public (float From, float To) Arc { get; init; } = (0, 1);

    /// <summary>How much of the last hoop is left open, on each side.</summary>
    public float Slit { get; init; }

    /// <summary>How much wider it is at a place around and along, both from 0 to 1.</summary>
    public Func<float, float, float> Swell { get; init; } = static (_, _) => 1;

    public int Part { get; init; }

    /// <summary>Thickness in metres of cloth that has a lining; 0 shows the outside only.</summary>
    public float Lining { get; init; }

    /// <summary>The row at which the lining begins: the inside of a robe is not visible at the hip.</summary>
    public int LinedFrom { get; init; }

    public Form Of(Func<Vector3, JointWeights> skin)
    {
        var form = new Form();
        var grid = new Vector3[Rows + 1, Sides + 1];
        for (var row = 0; row <= Rows; row++)
            for (var (side, along) = (0, row / (float)Rows); side <= Sides; side++)
                grid[row, side] = At(float.Lerp(Arc.From + Slit * along, Arc.To - Slit * along, side / (float)Sides), along);
        Add(inside: false);
        if (Lining > 0) Add(inside: true);
        return form;

        void Add(bool inside)
        {
            var first = form.Corners.Count;
            float along = 0;
            for (var row = 0; row <= Rows; row++)
            {
                float around = 0;
                if (row > 0) along += Vector3.Distance(grid[row, Sides / 2], grid[row - 1, Sides / 2]);
                for (var side = 0; side <= Sides; side++)
                {
                    if (side > 0) around += Widest(side);
                    var normal = Normal(row, side);
                    var place = grid[row, side];
                    form.Corners.Add(inside
                        ? new(place - normal * Lining, -normal, skin(place), new(around, along), 0.45f)
                        : new(place, normal, skin(place), new(around, along)));
                }
            }
            for (var row = inside ? LinedFrom : 0; row < Rows; row++)
                for (var side = 0; side < Sides; side++)
                {
                    var a = first + row * (Sides + 1) + side;
                    var (b, c, d) = (a + 1, a + Sides + 2, a + Sides + 1);
                    if (!inside) (b, d) = (d, b);
                    form.Faces.Add(new(a, b, c, Part, inside ? 1 : 0));
                    form.Faces.Add(new(a, c, d, Part, inside ? 1 : 0));
                }
        }

        float Widest(int side)
        {
            float most = 0;
            for (var row = 0; row <= Rows; row++) most = Math.Max(most, Vector3.Distance(grid[row, side], grid[row, side - 1]));
            return most;
        }

        Vector3 Normal(int row, int side)
        {
            var closed = Arc.To - Arc.From > 0.999f && Slit == 0;
            var (left, right) = closed
                ? ((side + Sides - 1) % Sides, (side + 1) % Sides)
                : (Math.Max(side - 1, 0), Math.Min(side + 1, Sides));
            var (up, down) = (Math.Max(row - 1, 0), Math.Min(row + 1, Rows));
            var normal = Vector3.Cross(grid[down, side] - grid[up, side], grid[row, right] - grid[row, left]);
            return normal.LengthSquared() > 1e-14f
                ? Vector3.Normalize(normal)
                : Vector3.Normalize(grid[row, side] - grid[row == 0 ? 1 : row - 1, side]);
        }
    }

    private Vector3 At(float around, float along)
    {
        var at = along * (Hoops.Length - 1);
        var i = Math.Min((int)at, Hoops.Length - 2);
        var hoop = Hoop.Between(Hoops[Math.Max(i - 1, 0)], Hoops[i], Hoops[i + 1], Hoops[Math.Min(i + 2, Hoops.Length - 1)], at - i);
        return (hoop with { Half = hoop.Half * Swell(around, along) }).At(around);
    }
}
