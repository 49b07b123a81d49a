using System.Numerics;
using SkiaSharp;
using VQ.Actors;

namespace VQ.SampleContent;

/// <summary>
/// Something to hold or to wear, made of one piece. It is built around the hand that holds it, pointing down, and then
/// put to where it belongs on a figure.
/// </summary>
/// <param name="weights">The joints that it follows.</param>
internal sealed class Prop(Sculpture figure, JointWeights weights, Matrix4x4 place)
{
    /// <summary>Points forward from a hanging hand.</summary>
    public static readonly Matrix4x4 Forward = Matrix4x4.CreateRotationX(MathF.PI / 2);

    /// <summary>Hangs down from an arm that is held forward.</summary>
    public static readonly Matrix4x4 Hung = Matrix4x4.CreateRotationX(-MathF.PI / 2);

    /// <summary>A separate package, to be attached to a joint.</summary>
    public static Sculpture Alone(string texture, float scale, Matrix4x4 place, Action<Prop> make, int side = 128)
    {
        var figure = new Sculpture(new Rig().Add("thing", null, default), texture, side, scale, Vqcm.FlagPart);
        make(new(figure, JointWeights.Of(0), place));
        return figure;
    }

    /// <summary>The same thing, turned in the hand.</summary>
    public Prop Turned(Matrix4x4 turn) => new(figure, weights, turn * place);

    public Prop Loft(int sides, int rows, Paint paint, params Hoop[] hoops) => Put(new Loft(sides, rows, hoops).Of(_ => weights), paint);

    public Prop Clay(float cell, int triangles, Paint paint, Action<Clay> sculpt, bool symmetric = true)
    {
        var clay = new Clay(new Rig().Add("thing", null, default)) { Symmetric = symmetric };
        sculpt(clay.On("thing"));
        return Put(new ClayMesher(cell, triangles).Of(clay), paint);
    }

    /// <summary>A round bar.</summary>
    public Prop Bar(Vector3 from, Vector3 to, float thick, Paint paint, int sides = 7)
    {
        var turn = TwoBoneLimb.Between(-Vector3.UnitY, to - from);
        return Loft(sides, 1, paint, new(from, new(thick), turn), new(to, new(thick), turn));
    }

    /// <summary>A tassel or a tuft that hangs from a point.</summary>
    public Prop Tuft(Vector3 from, Vector3 to, float wide, SKColor color)
    {
        var turn = TwoBoneLimb.Between(-Vector3.UnitY, to - from);
        Hoop At(float share, float width) => new(Vector3.Lerp(from, to, share), new(width), turn);
        return Loft(7, 4, Dyed(color), At(0, 0.003f), At(0.12f, wide * 0.6f), At(0.6f, wide * 0.8f), At(0.97f, wide), At(1, 0.002f));
    }

    /// <summary>Something long and thin that tapers to its end: a horn, a claw, the limb of a bow.</summary>
    /// <param name="thick">Half its thickness at the first point: along x, and across the way in the plane of the blade.</param>
    public Prop Horn(Paint paint, Vector2 thick, params Vector3[] way)
    {
        var hoops = new Hoop[way.Length];
        for (var i = 0; i < way.Length; i++)
        {
            var ahead = way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)];
            hoops[i] = new(way[i], thick * (1 - 0.96f * i / (way.Length - 1)), TwoBoneLimb.Between(-Vector3.UnitY, ahead));
        }
        return Loft(5, 2 * way.Length - 2, paint, hoops);
    }

    /// <summary>Two of them, one on either side of a blade: their places are mirrored in z.</summary>
    public Prop Horns(Paint paint, Vector2 thick, params Vector3[] way) =>
        Horn(paint, thick, way).Horn(paint, thick, Array.ConvertAll(way, at => at with { Z = -at.Z }));

    /// <summary>Light around a line, such as a blade that glows: two pictures that cross each other in it.</summary>
    /// <param name="wide">How far it reaches to each side, in metres.</param>
    public Prop Glow(Vector3 from, Vector3 to, float wide, SKColor color)
    {
        var form = new Form();
        var way = to - from;
        var length = way.Length();
        var turn = TwoBoneLimb.Between(-Vector3.UnitY, way);
        foreach (var side in (Vector3[])[Vector3.UnitZ, Vector3.UnitX])
        {
            var across = Vector3.Transform(side, turn) * wide;
            var first = form.Corners.Count;
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-1, 0), (1, 0), (1, 1), (-1, 1)])
                form.Corners.Add(new(from + way * y + across * x, Vector3.Transform(side, turn), weights, new((x + 1) * wide, y * length)));
            var twin = first > 0;
            form.Faces.Add(new(first, first + 1, first + 2, Twin: twin));
            form.Faces.Add(new(first, first + 2, first + 3, Twin: twin));
        }
        figure.AddLight(Placed(form), (in SurfacePoint s) =>
        {
            var (x, y) = (s.Share.X * 2 - 1, s.Share.Y * 2 - 1);
            return ColorMath.Of(color) * (MathF.Exp(-5 * x * x) * (1 - x * x) * (1 - y * y * y * y));
        });
        return this;
    }

    public Prop Put(Form form, Paint paint)
    {
        figure.Add(Placed(form), paint);
        return this;
    }

    private Form Placed(Form form)
    {
        for (var i = 0; i < form.Corners.Count; i++)
        {
            var corner = form.Corners[i];
            form.Corners[i] = corner with
            {
                Place = Vector3.Transform(corner.Place, place),
                Normal = Vector3.TransformNormal(corner.Normal, place),
                Weights = weights,
            };
        }
        return form;
    }

    /// <summary>Brighter on its ridges, and where it faces up.</summary>
    public static Paint Steel(SKColor color) => (in SurfacePoint s) =>
    {
        var tone = ColorMath.Of(color);
        var gleam = MathF.Pow(Math.Abs(s.Normal.X), 6);
        return ColorMath.Lit(tone * (0.7f + 0.3f * gleam + 0.12f * Noise.At(s.Flat.X * 90, s.Flat.Y * 14, 3)) + new Vector3(0.1f * gleam),
            0.4f + 0.6f * s.Shade);
    };

    public static Paint Dyed(SKColor color) =>
        (in SurfacePoint s) => ColorMath.Lit(
            ColorMath.Of(color) * (0.75f + 0.35f * Noise.At(s.Place.X * 160 + s.Flat.X * 160, s.Flat.Y * 9, 8)), s.Shade);

    public static Paint Wood(SKColor color) =>
        (in SurfacePoint s) => ColorMath.Lit(
            ColorMath.Of(color) * (0.7f + 0.5f * Noise.Layers(s.Flat.X * 120, s.Flat.Y * 6, 4, 3)), s.Shade);
}
