using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Points in rows over a map, in metres: the corners of the ground, the middles of the walk cells.</summary>
internal readonly record struct Lattice(float First, float Spacing, int Side)
{
    public static readonly Lattice Ground = new(0, 1, Land.Points), Cells = new(0.25f, 0.5f, Land.Side * 2);

    public Vector2 this[int point] => new Vector2(point % Side, point / Side) * Spacing + new Vector2(First);

    /// <summary>Calls for every point on or near a rectangle that stands somewhere, with its distance.</summary>
    public void Near(Matrix4x4 place, Vector2 low, Vector2 high, float margin, Action<int, float> visit)
    {
        var scale = MathF.Cbrt(place.GetDeterminant());
        if (!Matrix4x4.Invert(place, out var back)) return;
        Vector2 from = new(float.MaxValue), to = new(float.MinValue);
        foreach (var corner in (ReadOnlySpan<Vector2>)[low, high, new(low.X, high.Y), new(high.X, low.Y)])
        {
            var at = Vector3.Transform(new(corner.X, 0, corner.Y), place);
            (from, to) = (Vector2.Min(from, new(at.X, at.Z)), Vector2.Max(to, new(at.X, at.Z)));
        }
        for (var z = At(from.Y - margin); z <= At(to.Y + margin) && z < Side; z++)
            for (var x = At(from.X - margin); x <= At(to.X + margin) && x < Side; x++)
            {
                var point = this[x + z * Side];
                var inside = Vector3.Transform(new(point.X, place.M42, point.Y), back);
                Vector2 at = new(inside.X, inside.Z);
                var away = Vector2.Max(default, Vector2.Max(low - at, at - high)).Length() * scale;
                if (away <= margin) visit(x + z * Side, away);
            }
    }

    private int At(float metres) => (int)MathF.Max(0, (metres - First) / Spacing);
}
