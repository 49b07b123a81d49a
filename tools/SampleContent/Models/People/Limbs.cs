/*
 * Builds closed hands and shod feet as clay on a person's rig, meshes them and adds them to the
 * sculpture. Hands and Feet don't depend on each other: each makes its own rig and clay. Shapes
 * are placed at the left joints alone. Feet marks its clay with part numbers, which its painter
 * reads back to choose a cloth.
 */
using SkiaSharp;

namespace VQ.SampleContent;

internal enum Shoes { Wrapped, Slippers, Boots }

/// <summary>Hands and feet.</summary>
internal static class Limbs
{
    private const int Upper = 0, Rim = 1, Sole = 2;

    /// <summary>Hands that are closed around something, with room for a hilt from back to front.</summary>
    public static void Hands(Sculpture figure, Physique p, SKColor skin)
    {
        var rig = p.Rig();
        var clay = new Clay(rig);
        var s = p.Shoulder;
        var size = p.Woman ? 0.88f : 1;
        clay.On(Joints.HandL, 0, 0.012f).Limb(new(s, 0.965f, 0), new(s, 0.91f, 0), 0.026f * size, 0.024f * size, new(0.8f, 1, 1.1f))
            .Ball(new(s + 0.01f, 0.878f, 0), 0.015f * size, 0.042f * size, 0.038f * size);
        for (var finger = 0; finger < 4; finger++)
        {
            var z = (finger - 1.5f) * 0.0195f * size;
            // The second finger reaches lowest, at 0.8326, and the last ends highest, at 0.8374.
            // Both limbs of a finger share this point, so it bends without a gap.
            var low = 0.832f + 0.003f * Math.Abs(finger - 1.2f);
            clay.On(Joints.HandL, 0, 0.004f).Limb(new(s + 0.012f, 0.855f, z), new(s - 0.006f, low, z), 0.0105f * size, 0.0105f * size)
                .Limb(new(s - 0.006f, low, z), new(s - 0.022f, 0.855f, z), 0.0105f * size, 0.009f * size);
        }
        clay.On(Joints.HandL, 0, 0.008f).Limb(new(s, 0.9f, -0.03f), new(s - 0.018f, 0.872f, -0.042f), 0.013f * size, 0.011f * size)
            .Limb(new(s - 0.018f, 0.872f, -0.042f), new(s - 0.027f, 0.852f, -0.026f), 0.011f * size, 0.009f * size);
        figure.Add(new ClayMesher(0.0045f, 480).Of(clay), FaceLook.Flesh(skin));
    }

    public static void Feet(Sculpture figure, Physique p, Shoes shoes, SKColor color, SKColor? edge = null)
    {
        var clay = new Clay(p.Rig());
        var h = p.Hip;
        var boots = shoes == Shoes.Boots;
        var top = shoes switch { Shoes.Boots => 0.35f, Shoes.Wrapped => 0.3f, _ => 0.12f };
        clay.On(Joints.KneeL, Upper, 0.02f)
            .Limb(new(h, top, 0.008f), new(h, 0.09f, 0.012f), shoes switch { Shoes.Boots => 0.07f, Shoes.Wrapped => 0.066f, _ => 0.05f },
                boots ? 0.052f : 0.048f);
        // Two to three centimetres of cuff, wider than the shaft so that it stands out. Slippers
        // have none, so no point of theirs is painted as Rim.
        if (shoes != Shoes.Slippers)
            clay.On(Joints.KneeL, Rim, 0.003f).Limb(new(h, top + 0.012f, 0.008f), new(h, top - 0.01f, 0.008f), 0.073f, 0.071f);
        clay.On(Joints.FootL, Upper, 0.02f).Limb(new(h, 0.052f, 0.025f), new(h + 0.006f, 0.036f, -0.11f), 0.044f, 0.034f, new(0.95f, 1, 1))
            .Limb(new(h + 0.006f, 0.034f, -0.115f), new(h + 0.008f, boots ? 0.052f : 0.038f, -0.148f), 0.029f, 0.014f);
        clay.On(Joints.FootL, Sole, 0.003f).Box(new(h + 0.003f, 0.008f, -0.04f), 0.042f, 0.011f, 0.108f, 0.01f);
        var upper = new Cloth(color);
        var hemp = new SKColor(0xFFB9AE98);
        var wrap = new Cloth(hemp);
        var rim = new Cloth(edge ?? (boots ? color.Lighter(0.3f) : hemp.Darker(0.2f)));
        var sole = new Cloth(boots ? Palette.Night.Lighter(0.12f) : new SKColor(0xFF5A4836));
        // Sole and Rim are matched first, so the height test sees only the upper. The wrap's last
        // value drops to 0.5 once in every 1/28 m, and the share of X slants these lines: Y =
        // 0.102 and X = 0.092 give 0.125 * 28 = 3.5, the middle of a dark line.
        figure.Add(new ClayMesher(0.007f, 560).Of(clay), (in SurfacePoint s) => s.Part switch
        {
            Sole => sole.At(s),
            Rim => rim.At(s),
            // Strips of cloth, wound around the calf.
            _ when shoes != Shoes.Boots && s.Place.Y > 0.085f => wrap.At(s, 1,
                0.5f + 0.5f * Wash.SmoothStep(0, 0.25f, Math.Abs((s.Place.Y + s.Place.X * 0.25f) * 28 % 1 - 0.5f) * 2)),
            _ => upper.At(s),
        });
    }
}
