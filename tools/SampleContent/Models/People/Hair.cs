/*
 * Collects pieces of hair through chained calls and then turns them into coloured surfaces on a
 * figure. Solid pieces gather in one clay, while tails and ribbon ends are kept apart as lofts
 * with their part number. AddTo meshes the clay, adds the lofts and colours both by part, so every
 * piece has to be called before it. Y points up and the face looks towards negative Z.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Builds hair and what is worn in it from a few pieces. Places are those on a man of 1.80 m.</summary>
internal sealed class Hair(Rig rig)
{
    /// <summary>
    /// These numbers travel with each piece and come back in Colour, where whatever is neither
    /// Metal nor Cloth is painted as hair.
    /// </summary>
    private const int Strands = 0, Metal = 1, Cloth = 2;

    private readonly Clay clay = new(rig);
    /// <summary>
    /// The part is stored beside the form because Colour gets it from here, not from the surface
    /// point as for clay.
    /// </summary>
    private readonly List<(Form Form, int Part)> hanging = [];

    /// <summary>
    /// Never painted as it is: AddTo mixes between a darker and a lighter shade of it.
    /// </summary>
    public SKColor Color { get; init; } = new(0xFF23202E);
    public SKColor Ribbons { get; init; } = Palette.Cinnabar;
    public SKColor Pins { get; init; } = Palette.Gold;

    /// <summary>Covers the skull.</summary>
    /// <param name="forehead">Metres by which the hairline comes lower than usual.</param>
    public Hair Cap(float forehead = 0, float thick = 0.009f)
    {
        // A larger forehead moves the second ball both down and forward: 0.018 lowers it by 0.0108
        // and brings it 0.018 ahead. A negative value raises the hairline.
        clay.On(Joints.Head, Strands, 0.018f)
            .Ball(new(0, 1.71f, 0.026f), 0.071f + thick, 0.085f + thick, 0.083f + thick)
            .Ball(new(0, 1.756f - forehead * 0.6f, 0.001f - forehead), 0.053f + thick, 0.038f + thick, 0.064f + thick)
            .Ball(new(0, 1.655f, 0.047f), 0.054f + thick, 0.048f, 0.044f + thick)
            .Limb(new(0.068f, 1.715f, -0.014f), new(0.07f, 1.672f, -0.014f), 0.012f, 0.003f);
        return this;
    }

    /// <summary>A lock on either side, thick at its root.</summary>
    public Hair Lock(Vector3 from, Vector3 over, Vector3 to, float thick = 0.01f)
    {
        // The two limbs share the point over and the same thickness there, so no step shows; the
        // second then thins to 0.004.
        clay.On(Joints.Head, Strands, 0.01f).Limb(from, over, thick, thick, new(1, 1, 0.7f)).Limb(over, to, thick, 0.004f, new(1, 1, 0.8f));
        return this;
    }

    /// <summary>
    /// The knot is centred on at, and a stalk runs from there to the fixed height 1.77 to join it
    /// to the cap. With size 0.036 at (0, 1.82, 0.06) the stalk ends at (0, 1.77, 0.048) and widens
    /// from 0.018 to 0.027.
    /// </summary>
    public Hair Knot(Vector3 at, float size, bool band = true, bool pin = false)
    {
        clay.On(Joints.Head, Strands, 0.006f).Ball(at, size, size * 0.9f, size)
            .Limb(at, at with { Y = 1.77f, Z = at.Z * 0.8f }, size * 0.5f, size * 0.75f);
        if (band) clay.On(Joints.Head, Metal, 0.001f).Ball(at - new Vector3(0, size * 0.85f, 0), size * 0.85f, size * 0.34f, size * 0.85f);
        if (pin) clay.On(Joints.Head, Metal, 0.001f).Limb(at, at + new Vector3(size * 2.2f, size * 0.3f, 0), 0.006f, 0.006f)
            .Ball(at + new Vector3(size * 2.2f, size * 0.3f, 0), 0.01f);
        return this;
    }

    /// <summary>A loop of hair on either side, standing up.</summary>
    public Hair Loops(Vector3 at, float size, float thick = 0.014f)
    {
        const int Parts = 7;
        // Point 7 is a full turn from point 0, so the last limb closes the ring.
        Vector3 On(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Parts);
            return at + new Vector3(size * (0.9f * sin + 0.55f), size * (cos + 0.6f), size * 0.25f * sin);
        }
        // Chosen once before the loop; the limbs that follow rely on the clay keeping this joint
        // and part.
        clay.On(Joints.Head, Strands, 0.006f);
        for (var i = 0; i < Parts; i++) clay.Limb(On(i), On(i + 1), thick, thick);
        return this;
    }

    public Hair Band(float height = 1.725f)
    {
        // Half-widths of 0.09 and 0.106 exceed the 0.08 and 0.092 of the first ball in a default
        // Cap, so the band stands out from the hair.
        clay.On(Joints.Head, Cloth, 0.002f)
            .Ball(new(0, height, 0.013f), 0.09f, 0.017f, 0.106f, Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.12f));
        return this;
    }

    /// <summary>Hair that hangs down behind.</summary>
    /// <param name="end">Height above the ground.</param>
    public Hair Tail(float top, float end, float width, float thick = 0.022f, bool ribbon = false)
    {
        // A distance behind the axis of the body, not a height; tails that start above 1.74 sit
        // further back.
        var high = top > 1.74f ? 0.105f : 0.09f;
        // Share runs from 0 at the top to 1 at the end. The sine carries the middle backwards,
        // about 0.034 at 0.45, and lets the tip return to within 0.005.
        Hoop At(float share, float wide, float deep) =>
            new(new(0, float.Lerp(top, end, share), high + 0.035f * MathF.Sin(share * 3)), wide, deep);
        // The first and last hoops are almost points, which closes the ends. Swell raises five
        // ridges of six percent around the tail.
        Hang(new Loft(10, 8, At(-0.01f, 0.006f, 0.006f), At(0.05f, width * 0.7f, thick), At(0.45f, width, thick * 0.9f),
            At(0.8f, width * 0.75f, thick * 0.6f),
            At(1, 0.004f, 0.003f))
        {
            Swell = (u, _) => 1 + 0.06f * MathF.Cos(u * MathF.Tau * 5),
        }, Strands);
        if (!ribbon) return this;
        clay.On(Joints.Head, Cloth, 0.002f).Ball(new(0, top - 0.015f, high + 0.005f), width * 0.72f, 0.012f, thick * 1.2f);
        // The two ends differ in length: with end at 1.3 they stop at 1.38 and 1.326.
        foreach (var side in (float[])[0.03f, -0.024f])
            Hang(new Loft(6, 6, new Hoop(new(side * 0.3f, top - 0.01f, high + 0.03f), 0.006f, 0.002f),
                new(new(side, top - 0.15f, high + 0.055f), 0.012f, 0.002f),
                new(new(side * 1.5f, end + 0.05f + side, high + 0.06f), 0.017f, 0.002f)), Cloth);
        return this;
    }

    /// <param name="length">Length below the chin, in metres.</param>
    public Hair Beard(float length, float wide = 0.034f)
    {
        var chin = new Vector3(0, 1.6f, -0.066f);
        // The beard bulges forward at 0.4 of its length and then tapers to a point. The last two
        // limbs are the moustache, whose tips hang to 0.45 of the length below the chin.
        clay.On(Joints.Head, Strands, 0.012f)
            .Limb(chin, chin + new Vector3(0, -length * 0.4f, -0.024f), wide, wide * 0.9f, new(1, 1, 0.55f))
            .Limb(chin + new Vector3(0, -length * 0.4f, -0.024f), chin + new Vector3(0, -length, -0.012f),
                wide * 0.9f, 0.004f, new(1, 1, 0.5f))
            .Limb(new(0.006f, 1.632f, -0.084f), new(0.03f, 1.6f, -0.074f), 0.006f, 0.004f)
            .Limb(new(0.03f, 1.6f, -0.074f), new(0.034f, 1.6f - length * 0.45f, -0.08f), 0.005f, 0.001f);
        return this;
    }

    /// <summary>
    /// The triangles argument goes to the mesher for the clay only; hanging forms come on top of
    /// it.
    /// </summary>
    public void AddTo(Sculpture figure, Func<Vector3, float> head, int triangles = 900)
    {
        var dark = ColorMath.Of(Color.Darker(0.55f));
        var light = ColorMath.Of(Color.Lighter(0.3f));
        Vector3 Colour(in SurfacePoint point, int part)
        {
            if (part == Metal) return ColorMath.Lit(ColorMath.Of(Pins) * (0.8f + 0.35f * point.Normal.Y), point.Shade);
            if (part == Cloth) return new Cloth(Ribbons).At(point);
            // Combed from the crown down, with a ring of light around it.
            var around = MathF.Atan2(point.Place.X, point.Place.Z - 0.02f);
            // Noise changes quickly around the head and slowly with height, so it stretches into
            // strands running down.
            var strand = Noise.Layers(around * 13, point.Place.Y * 5, 5, 3);
            // Rises from 0.3 to 0.66 and falls again from 0.75 to 0.98, so slopes between have
            // full light while the crown and the sides have none. A strand of 0.5 is mixed at 0.14
            // outside the ring and 0.6 within it.
            var ring = Wash.SmoothStep(0.3f, 0.66f, point.Normal.Y) * Wash.SmoothStep(0.98f, 0.75f, point.Normal.Y);
            return ColorMath.Lit(ColorMath.Mix(dark, light, (strand - 0.3f) * (0.7f + 1.5f * ring) + 0.16f * ring), point.Shade);
        }
        figure.Add(new ClayMesher(0.007f, triangles, 0.08f) { Around = head }.Of(clay),
            (in SurfacePoint point) => Colour(point, point.Part));
        foreach (var (form, part) in hanging) figure.Add(form, (in SurfacePoint point) => Colour(point, part));
    }

    /// <summary>
    /// The heights of Tail1 and Tail2 in the rig mark where one joint hands over to the next, so
    /// the rig must already hold both.
    /// </summary>
    private void Hang(Loft loft, int part) =>
        hanging.Add((loft.Of(at =>
            Body.Down(rig, at.Y, (Joints.Head, rig[Joints.Tail1].At.Y), (Joints.Tail1, rig[Joints.Tail2].At.Y), (Joints.Tail2, 0))), part));
}
