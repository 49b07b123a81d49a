using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// Straps of one colour with gold edges, and what hangs from them. All of it is given for the left side, and mirrored to the right.
/// </summary>
internal sealed class Harness(Sculpture figure, Clay body, SKColor color)
{
    private static readonly Paint gold = Prop.Steel(Palette.Gold);

    private readonly Paint leather = (in SurfacePoint s) =>
        ColorMath.Lit(ColorMath.Of(Math.Abs(s.Share.X - 0.5f) > 0.3f ? Palette.Gold : color), 0.4f + 0.6f * s.Shade);

    public Harness Strap(float width, params Vector3[] path)
    {
        figure.Add(new Band(width, 0.01f, path).On(body), leather, 1.5f);
        figure.Add(new Band(width, 0.01f, [.. path.Select(Mirrored)]).On(body), leather, 1.5f);
        return this;
    }

    /// <summary>A gold stud on the skin near a point.</summary>
    /// <param name="tassel">How long the tassel is that hangs from it; 0 for none.</param>
    public Harness Stud(Vector3 near, float radius, float tassel = 0)
    {
        foreach (var side in new[] { near, Mirrored(near) }.Distinct())
        {
            var on = SurfaceNets.Draw(body, side, 0.2f);
            var outward = body.Slope(on) with { Y = 0 };
            var stud = new Prop(figure, body.SkinAt(on).Skin, Matrix4x4.CreateTranslation(on + outward * 0.01f));
            stud.Clay(radius / 4, 60, gold, c => c.Ball(default, radius));
            if (tassel > 0) stud.Tuft(outward * radius * 0.8f, outward * 0.06f - Vector3.UnitY * tassel, tassel * 0.2f, color);
        }
        return this;
    }

    /// <summary>A bridle, and reins that reach to the rider's hands.</summary>
    /// <param name="bit">The corner of the mouth.</param>
    public Harness Bridle(Vector3 head, Vector3 bit, Vector3 hands)
    {
        var nose = bit + new Vector3(0, 0.085f, -0.035f);
        var ear = head + new Vector3(0.09f, 0.03f, 0.05f);
        Strap(0.028f, nose with { X = 0 }, Vector3.Lerp(nose, bit, 0.3f), bit, bit + new Vector3(-bit.X, -0.06f, 0.04f));
        Strap(0.026f, bit, Vector3.Lerp(bit, ear, 0.5f) + new Vector3(0.03f, -0.02f, 0), ear, head + new Vector3(0, 0.12f, 0.07f));
        Stud(bit, 0.02f).Stud(ear, 0.024f, tassel: 0.15f);
        var sag = Vector3.Lerp(bit, hands, 0.5f) + new Vector3(0.1f, -0.13f, 0);
        Rein([bit, sag, hands]);
        Rein([Mirrored(bit), Mirrored(sag), Mirrored(hands)]);
        return this;
    }

    /// <summary>Straps around the chest and over the rump, hung with tassels.</summary>
    public Harness Trappings(Tack tack)
    {
        var y = tack.Back;
        Strap(0.06f, new(0, y - 0.24f, -0.76f), new(0.16f, y - 0.2f, -0.68f), new(0.25f, y - 0.12f, -0.5f), new(0.17f, y - 0.02f, -0.34f));
        Strap(0.045f, new(0.22f, y - 0.1f, 0.16f), new(0.27f, y - 0.13f, 0.42f), new(0.16f, y - 0.12f, 0.66f), new(0, y - 0.15f, 0.73f));
        Stud(new(0, y - 0.24f, -0.76f), 0.05f, tassel: 0.28f).Stud(new(0.17f, y - 0.2f, -0.67f), 0.028f, tassel: 0.18f);
        return Stud(new(0.27f, y - 0.12f, 0.32f), 0.028f, tassel: 0.19f).Stud(new(0.24f, y - 0.13f, 0.54f), 0.028f, tassel: 0.19f);
    }

    private static Vector3 Mirrored(Vector3 point) => point with { X = -point.X };

    private void Rein(Vector3[] path)
    {
        var turn = TwoBoneLimb.Between(-Vector3.UnitY, path[^1] - path[0]);
        JointWeights Between(Vector3 place) => JointWeights.Between(body.Rig, (place.Z - path[0].Z) / (path[^1].Z - path[0].Z), 0.3f,
            (Joints.Head, 0.3f), (Joints.Neck, 0.7f), (Joints.Chest, 9));
        figure.Add(new Loft(5, 10, [.. path.Select(point => new Hoop(point, new(0.009f), turn))]).Of(Between), Prop.Dyed(color));
    }
}
