using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A mount's saddle, and the cloth below it.</summary>
/// <param name="Back">Height of the back, in metres.</param>
/// <param name="Z">Where the rider sits.</param>
/// <param name="Rest">Height of the saddle's back. The client finds the seat of the qilin and the lion from it.</param>
internal sealed record Tack(float Back, float Z, float Rest, SKColor Cloth)
{
    public void Sculpt(Clay c)
    {
        c.On(Joints.Waist, Beast.Iron, 0.015f).Ball(new(0, Back - 0.03f, Z), 0.16f, 0.055f, 0.24f)
            .Limb(new(0, Back - 0.02f, Z - 0.2f), new(0, Back + 0.05f, Z - 0.26f), 0.06f, 0.035f);
        if (Rest > Back) c.Ball(new(0, (Back + Rest) / 2 - 0.04f, Z + 0.21f), 0.15f, (Rest - Back) / 2 + 0.04f, 0.04f);
    }

    /// <summary>Null where the animal's own coat shows.</summary>
    public Vector3? Paint(in Spot s)
    {
        var gilded = Math.Abs(s.Normal.Z) < 0.6f && s.Place.Y > Back + 0.03f;
        if (s.Part == Beast.Iron) return Dye.Lit(Dye.Of(gilded ? Palette.Gold : new(0xFF5A3226)), s.Shade);
        if (s.Part != Beast.Fur) return null;
        var inside = Math.Min(0.28f - Math.Abs(s.Place.Z - Z), s.Place.Y - (Back - 0.36f));
        if (inside < 0) return null;
        var trim = inside is < 0.03f or (> 0.055f and < 0.068f);
        return Dye.Lit(Dye.Of(trim ? Palette.Gold : Cloth), s.Shade);
    }
}
