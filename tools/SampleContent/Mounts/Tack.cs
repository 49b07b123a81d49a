using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A mount's saddle, and the cloth below it.</summary>
/// <param name="Back">Height of the back, in metres.</param>
/// <param name="Z">Where the rider sits.</param>
/// <param name="Rest">Height of the saddle's back. The client finds the seat of the qilin and the lion from it.</param>
internal sealed record Tack(float Back, float Z, float Rest, SKColor Cloth)
{
    private static readonly SKColor leather = new(0xFF5A3226);

    /// <summary>Where the reins end.</summary>
    public Vector3 Hands => new(0.1f, Back + 0.2f, Z - 0.3f);

    public void Sculpt(Clay c) =>
        c.On(Joints.Waist, Beast.Iron, 0.015f).Ball(new(0, Back - 0.03f, Z), 0.18f, 0.055f, 0.25f)
            .Limb(new(0, Back - 0.02f, Z - 0.2f), new(0, Back + 0.05f, Z - 0.26f), 0.06f, 0.035f);

    /// <summary>The saddle's back: a lotus petal with a gold rim, leaning away from the rider.</summary>
    public void AddRest(Sculpture figure, Rig rig)
    {
        var foot = Back - 0.04f;
        var high = Rest - Back + 0.04f;
        var wide = Math.Min(0.21f, 0.1f + high / 3);
        Hoop At(float share, float width) => new(new(0, foot + high * share, Z + 0.19f + 0.1f * share * share), wide * width, 0.022f);
        Paint petal = (in SurfacePoint s) =>
        {
            var share = (s.Place.Y - foot) / high;
            var boss = new Vector2(s.Place.X, (share - 0.5f) * high).Length();
            var gilded = Math.Abs(MathF.Sin(s.Share.X * MathF.Tau)) > 0.8f || share > 0.86f || boss is < 0.03f or (> 0.055f and < 0.068f);
            return ColorMath.Of(gilded ? Palette.Gold : Cloth) * 0.9f;
        };
        var shape = new Loft(16, 10, At(1, 0.01f), At(0.86f, 0.36f), At(0.64f, 0.9f), At(0.34f, 1), At(0, 0.72f));
        figure.Add(shape.Of(_ => JointWeights.Of(rig.Find(Joints.Waist))), petal, 1.5f);
    }

    /// <summary>Null where the animal's own coat shows.</summary>
    public Vector3? Paint(in SurfacePoint s)
    {
        if (s.Part == Beast.Iron) return ColorMath.Lit(ColorMath.Of(s.Place.Y > Back + 0.04f ? Palette.Gold : leather), s.Shade);
        if (s.Part != Beast.Fur) return null;
        var along = s.Place.Z - Z;
        var down = Back - s.Place.Y;
        var hem = 0.38f + 0.035f * Math.Abs(MathF.Cos(along * 17));
        var inside = Math.Min(0.3f - Math.Abs(along), hem - down);
        if (inside < 0) return null;
        var lattice = Math.Abs(Math.Abs(MathF.Sin(along * 34)) - Math.Abs(MathF.Cos(down * 34))) < 0.14f;
        var trim = inside is < 0.03f or (> 0.055f and < 0.066f);
        var gold = trim ? 1 : inside > 0.066f && lattice ? 0.4f : 0;
        return ColorMath.Lit(ColorMath.Mix(ColorMath.Of(Cloth), ColorMath.Of(Palette.Gold), gold), s.Shade);
    }
}
