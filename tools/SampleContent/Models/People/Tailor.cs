/*
 * Dresses a person by shaping the body in clay, then laying lapels, skirt, belt and sleeves over
 * it as separate meshes. Dress is the entry and must sculpt the clay first, because the later
 * pieces measure their hoops and bands against it. Skirt passes its lowest hoop on to Underskirt,
 * so that the two fit together. The rig is shared by the clay and by the functions that tie cloth
 * to joints.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Makes clothes on a body, piece by piece, and puts them into a sculpture.</summary>
/// <param name="skin">Colour of bare arms.</param>
internal sealed class Tailor(Sculpture figure, Physique p, Outfit o, SkiaSharp.SKColor skin)
{
    /// <summary>
    /// Skirt, its shading and the underskirt all use the same number of folds, so that light and
    /// shape agree. More folds need more sides: 28 sides leave 3.5 for each of 8.
    /// </summary>
    private const int Folds = 8, Sides = 28;

    private readonly Rig rig = p.Rig();

    public void Dress()
    {
        var clay = new Clay(rig, Body.Spread);
        Body.Sculpt(clay, p, o);
        var flesh = FaceLook.Flesh(skin);
        var shirt = new Cloth(o.Shirt);
        // Trousers take the robe's cloth when the hem is below Body.LongRobe. Cuffs get their
        // distance to the nearer end: 0.06 at a height of 1.0. The shirt's opening is a wedge in
        // front, where Z is negative: 0.062 to either side at a height of 1.485, nothing below
        // 1.385. Plates need Armour to be set.
        figure.Add(new ClayMesher(0.016f, 1400) { PaintsBothSides = true }.Of(clay), (in SurfacePoint s) => s.Part switch
        {
            Body.Trousers => (o.Hem < Body.LongRobe ? o.Robe : o.Trousers).At(s),
            Body.Cuff => o.Cuff.At(s, Math.Min(Math.Abs(s.Place.Y - 1.1f), Math.Abs(s.Place.Y - 0.94f))),
            Body.Plates => o.Armour!.At(s),
            Body.Sleeve when o.BareArms => flesh(s),
            // What the lapels leave open.
            Body.Robe when s.Normal.Z < 0 && Math.Abs(s.Place.X) < 0.62f * (s.Place.Y - 1.385f) => shirt.At(s),
            _ => o.Robe.At(s),
        });
        Lapels(clay);
        if (o.Hem < 1) Skirt(clay);
        Belt(clay);
        if (o.Sleeves == Sleeves.Wide) WideSleeves();
        new Overgarments(figure, p, o, clay).Add();
    }

    /// <summary>The left one lies over the right one.</summary>
    private void Lapels(Clay clay)
    {
        Vector3[] neck = [new(0, 1.546f, 0.076f), new(0.04f, 1.54f, 0.055f), new(0.058f, 1.52f, 0.01f), new(0.052f, 1.473f, -0.053f)];
        var right = Array.ConvertAll(neck, at => at with { X = -at.X });
        var shirt = new Cloth(o.Shirt);
        foreach (var (way, end) in ((Vector3[], Vector3[])[])[(right, [new(-0.008f, 1.395f, -0.1f), new(0.002f, 1.368f, -0.1f)]),
            (neck, [new(0.01f, 1.385f, -0.1f), new(-0.04f, 1.28f, -0.1f), new(-0.085f, 1.15f, -0.08f)])])
        {
            // The shirt shows a finger's breadth nearer to the neck.
            Vector3[] inner = [.. way.Select(at => at + new Vector3(-at.X * 0.26f, 0.014f, 0)), end[0] + new Vector3(0, 0.024f, 0)];
            // The shirt's band stops just above the first point of the end, while the lapel runs
            // on to the last.
            figure.Add(new Band(0.03f, 0.006f, inner).On(clay), (in SurfacePoint s) => shirt.At(s));
            figure.Add(new Band(0.04f, 0.009f, [.. way, .. end]).On(clay),
                (in SurfacePoint s) => o.Lapel.At(s, Math.Min(s.Flat.X, s.Size.X - s.Flat.X) + 0.02f));
        }
    }

    private void Skirt(Clay clay)
    {
        // The usual hem of 0.42 gives 0.58 here, a hem 0.228 by 0.21 and 8 rows. Dress calls this
        // only for hems below 1, which keeps the value positive for a positive flare.
        var low = (1.0f - o.Hem) * o.Flare;
        // Close enough rows that the cloth goes around a bent knee.
        var rows = (int)MathF.Round((1.1f - o.Hem) / 0.09f);
        var hem = new Hoop(new(0, o.Hem, 0.012f), 0.17f + 0.1f * low, 0.14f + 0.12f * low);
        var loft = new Loft(Sides, rows, Hoop.Around(clay, 1.1f, 0.004f), Hoop.Around(clay, 0.99f, 0.018f),
            new(new(0, float.Lerp(0.99f, o.Hem, 0.36f), 0.008f), 0.172f + 0.055f * low, 0.142f + 0.07f * low), hem)
        {
            // A whole turn that begins just beside the front, which is at 0.5, so the opening lies
            // there.
            Arc = (0.54f, 1.54f),
            Slit = o.Slit / 2,
            Lining = 0.006f,
            LinedFrom = rows / 2,
            Swell = Fold,
        };
        figure.Add(loft.Of(at => Body.Skirt(rig, at)), (in SurfacePoint s) =>
        {
            // Distance to the hem or to a side of the opening. The top doesn't count, as the belt
            // covers it.
            var edge = Math.Min(s.Size.Y - s.Flat.Y, Math.Min(s.Flat.X, s.Size.X - s.Flat.X));
            // Adding the start of the arc turns the share back into the angle that Fold sees, so
            // ridges are light and valleys dark. The effect grows from nothing at the waist to its
            // full strength at 0.6 of the way down.
            var fold = 0.5f + 0.5f * MathF.Cos((0.54f + s.Share.X) * MathF.Tau * Folds);
            return o.Robe.At(s, edge, float.Lerp(1, fold, Wash.SmoothStep(0, 0.6f, s.Share.Y)));
        });
        Underskirt(hem);
    }

    /// <summary>Closes the robe between hem and legs, so that it doesn't look empty from below when a person lies or leaps.</summary>
    private void Underskirt(Hoop hem)
    {
        Hoop At(float higher, float size) => new(hem.Middle + new Vector3(0, higher, 0), hem.Half * size, hem.Turn);
        // Begins inside the skirt, a little above its hem, and closes almost to a point. It runs
        // inwards, hence 1 - v: the folds are deepest at the outer edge, as in the skirt there.
        var loft = new Loft(Sides, 3, At(0.03f, 0.98f), At(0.055f, 0.7f), At(0.08f, 0.4f), At(0.09f, 0.02f))
        {
            Swell = (u, v) => Fold(u, 1 - v),
        };
        var cloth = new Cloth(o.Robe.Color.Darker(0.45f));
        figure.Add(loft.Of(at => Body.Skirt(rig, at)),
            (in SurfacePoint s) => cloth.At(s, 1, 0.5f + 0.5f * MathF.Cos(s.Share.X * MathF.Tau * Folds)), 0.4f);
    }

    /// <summary>
    /// Factor for the radius: 1 at the top, 0.93 to 1.07 at the hem. Folds must be a whole number,
    /// or the two ends of a full turn wouldn't meet.
    /// </summary>
    private static float Fold(float around, float along) => 1 + 0.07f * along * MathF.Cos(around * MathF.Tau * Folds);

    private void Belt(Clay clay)
    {
        // The outer hoops lie close to the body and the middle ones stand off, which rounds the
        // belt and covers the skirt's top at 1.1.
        var loft = new Loft(22, 3, Hoop.Around(clay, 1.16f, 0), Hoop.Around(clay, 1.14f, 0.014f),
            Hoop.Around(clay, 1.075f, 0.017f), Hoop.Around(clay, 1.055f, 0.004f));
        figure.Add(loft.Of(_ => JointWeights.Of(rig.Find(Joints.Belly))), (in SurfacePoint s) =>
            o.Sash.At(s, Math.Min(s.Flat.Y, s.Size.Y - s.Flat.Y) + 0.01f, MathF.Sin(s.Share.Y * MathF.PI)));
        // Two ends that swing, no longer than the robe.
        var front = -clay.Edge(new(0, 1.09f, 0), -Vector3.UnitZ) - 0.02f;
        // A hem of 0.7 gives 0.33, which ends about 0.06 above it; the usual 0.42 would give 0.61
        // and is cut to 0.5.
        var longest = Math.Clamp(1.03f - o.Hem, 0.2f, 0.5f);
        foreach (var (x, turn, length) in ((float, float, float)[])[(0.036f, 0.1f, longest), (0.062f, -0.12f, longest * 0.84f)])
        {
            var top = new Vector3(x, 1.09f, front + 0.2f * x);
            Hoop At(float down, float wide) => new(top + new Vector3(turn * down * 0.5f, -down, -0.02f - 0.05f * down), new(wide, 0.004f),
                Quaternion.CreateFromAxisAngle(Vector3.UnitY, -0.3f + turn));
            // Starts above the knot's height, behind the belt, and the last tiny hoop closes the
            // lower end.
            var end = new Loft(6, 5, At(-0.02f, 0.008f), At(0.04f, 0.02f), At(length * 0.6f, 0.026f),
                At(length, 0.034f), At(length + 0.006f, 0.002f));
            figure.Add(end.Of(at => Body.SashEnd(rig, at)), (in SurfacePoint s) => o.Sash.At(s, (1 - s.Share.Y) * length, 0.9f));
        }
    }

    private void WideSleeves()
    {
        // Only X changes sign between the sides: the slant turns around the X axis and so is the
        // same for both.
        foreach (var side in (int[])[1, -1])
        {
            // Its mouth is slanted: the hand and what it holds stay in view, and the long side hangs from a raised arm.
            Hoop At(float y, float z, float wide, float deep, float slant = 0) =>
                new(new(p.Shoulder * side, y, z), new(wide, deep), Quaternion.CreateFromAxisAngle(Vector3.UnitX, slant));
            var loft = new Loft(14, 6, At(1.26f, 0, 0.046f, 0.048f), At(1.14f, 0.008f, 0.054f, 0.062f),
                At(1.02f, 0.03f, 0.053f, 0.095f, 0.35f), At(0.89f, 0.06f, 0.05f, 0.145f, 0.75f))
            { Lining = 0.005f, LinedFrom = 2 };
            figure.Add(loft.Of(at => Body.WideSleeve(rig, at)), (in SurfacePoint s) => o.Robe.At(s, s.Size.Y - s.Flat.Y, 0.9f));
        }
    }
}
