/*
 * Shapes a horse, a qilin and a dragon wholly from clay, with one set of helpers. Each public
 * method makes a Tack and returns a Beast with two callbacks, one for the body and one for the
 * head, and a Coat. Body callbacks call Body, which also sculpts the legs and the saddle, then
 * Tail and any extras; head callbacks call Head before adding antlers, fangs or whiskers. The same
 * Tack goes to Body and Coat, so the painted cloth lies where the saddle was sculpted. What sets
 * the animals apart is mostly the numbers they pass: crest, paw, drop, tail and colours.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>The mounts with a horse's build: the white dragon horse, the qilin and the fire dragon.</summary>
internal static class Steeds
{
    private const float Back = 1.24f, Seat = -0.1f;

    private static readonly Pace pace = new(2, 4) { RunFrames = 19 };

    public static Beast Horse()
    {
        var tack = new Tack(Back, Seat, 1.36f, Palette.Cinnabar);
        return new(Build(0.42f, 0.6f), pace,
            (c, f) =>
            {
                Body(c, f, tack, crest: 0.1f, paw: 1.15f);
                // The tail is of the Mane part, so Coat paints it as hair; the dragon passes Fur
                // instead and gets scales.
                Tail(c, f, [new(0, 0.02f, 0.16f), new(0, -0.22f, 0.32f), new(0, -0.72f, 0.4f)], [0.04f, 0.065f, 0.095f, 0.015f], Mane);
            },
            (c, f) => Head(c, f, drop: 0.25f),
            Coat(tack, new(0xFFF2F1F0), new(0xFFCBD0DE), new(0xFF8FA6C8), Palette.Parchment, scales: false))
        { Triangles = 6400 };
    }

    public static Beast Qilin()
    {
        var tack = new Tack(Back, Seat, 1.48f, Palette.Cinnabar);
        return new(Build(0.42f, 0.9f), pace,
            (c, f) =>
            {
                Body(c, f, tack, crest: 0.16f, paw: 1.2f);
                // Thin for two stretches, then 0.11 thick where the last one begins: a bare tail
                // with a tuft at its end.
                Tail(c, f, [new(0, -0.06f, 0.28f), new(0, 0.04f, 0.56f), new(0, 0.3f, 0.9f)], [0.045f, 0.035f, 0.11f, 0.012f], Mane);
                Flames(c);
            },
            (c, f) =>
            {
                Head(c, f, drop: 0.15f);
                Antlers(c, f.HeadAt, back: 0.2f);
            },
            Coat(tack, new(0xFF4C9C88), new(0xFFE6D9A8), new(0xFFE8B848), new(0xFFFFF0B8), scales: true))
        { Triangles = 7200 };
    }

    public static Beast Dragon()
    {
        var tack = new Tack(Back, Seat, 0, new(0xFF283254));
        return new(Build(0.66f, 1.25f), pace,
            (c, f) =>
            {
                Body(c, f, tack, crest: 0.2f, paw: 1.9f);
                Tail(c, f, [new(0, -0.2f, 0.4f), new(0, -0.26f, 0.8f), new(0, 0.02f, 1.24f)], [0.15f, 0.11f, 0.07f, 0.015f], Fur);
                // Five spines along the tail, 0.23 apart. Each hangs on the joint of the stretch
                // it stands on, or it would tear loose when the tail bends: Z 0.04 and 0.27 lie
                // before 0.4, 0.5 and 0.73 before 0.8, and 0.96 on the last stretch.
                for (var i = 0; i < 5; i++)
                {
                    // The first four roots sink with the tail, from -0.02 to -0.23. The fifth is
                    // set to -0.14, because the last stretch climbs again from -0.26 to 0.02.
                    var root = f.TailAt + new Vector3(0, i < 4 ? -0.02f - 0.07f * i : -0.14f, 0.04f + 0.23f * i);
                    c.On(i < 2 ? Joints.Tail1 : i < 4 ? Joints.Tail2 : Frame.Tail3, Mane, 0.02f)
                        .Limb(root, root + new Vector3(0, 0.24f, 0.13f), 0.08f, 0.01f, new(0.5f, 1, 1));
                }
                Flames(c);
            },
            (c, f) =>
            {
                var h = f.HeadAt;
                Head(c, f, drop: 0.04f);
                Antlers(c, h, back: 0.36f);
                c.On(Joints.Head, Horn, 0.002f)
                    .Limb(h + new Vector3(0.045f, -0.07f, -0.32f), h + new Vector3(0.05f, -0.16f, -0.33f), 0.016f, 0.004f);
                // A whisker of two limbs that share the point (0.2, -0.02, -0.24) and the
                // thickness 0.014 there, so the bend shows no step.
                c.On(Joints.Head, Mane, 0.01f)
                    .Limb(h + new Vector3(0.05f, -0.02f, -0.33f), h + new Vector3(0.2f, -0.02f, -0.24f), 0.018f, 0.014f)
                    .Limb(h + new Vector3(0.2f, -0.02f, -0.24f), h + new Vector3(0.27f, -0.16f, -0.08f), 0.014f, 0.01f);
            },
            Coat(tack, new(0xFFA8322A), new(0xFFEDB55C), new(0xFFF07C24), new(0xFFFFE07A), scales: true))
        { Triangles = 7200 };
    }

    /// <summary>Tufts that stream back from shoulders, elbows and heels.</summary>
    private static void Flames(Clay c)
    {
        // These are fixed positions in the model, not offsets from a joint, and fit only the
        // proportions that Build and Body give.
        c.On(Joints.ArmL, Mane, 0.03f).Limb(new(0.19f, 0.98f, -0.56f), new(0.29f, 1.22f, -0.38f), 0.07f, 0.008f, new(0.6f, 1, 1));
        c.On(Joints.ElbowL, Mane, 0.03f).Limb(new(0.15f, 0.6f, -0.44f), new(0.18f, 0.72f, -0.22f), 0.055f, 0.008f, new(0.6f, 1, 1));
        c.On(Joints.FootL, Mane, 0.03f).Limb(new(0.15f, 0.32f, 0.59f), new(0.17f, 0.48f, 0.8f), 0.055f, 0.008f, new(0.6f, 1, 1));
    }

    private static Frame Build(float neck, float tail) => new(1.35f, 1.32f, 1, 0.14f) { Neck = new(0.4f, neck), Tail = (-0.17f, tail) };

    /// <param name="crest">How far its mane stands off.</param>
    private static void Body(Clay c, Frame f, Tack tack, float crest, float paw)
    {
        c.On(Joints.Chest, Fur, 0.1f).Ball(new(0, 1.01f, -0.42f), 0.19f, 0.24f, 0.26f);
        c.On(Joints.Waist, Fur, 0.1f).Ball(new(0, 0.99f, -0.02f), 0.2f, 0.22f, 0.42f);
        c.On(Frame.Rump, Fur, 0.1f).Ball(new(0, 1.03f, 0.42f), 0.2f, 0.21f, 0.25f);
        // The neck ends a little below and behind the head's joint; Head bridges the rest with a
        // limb of its own on the neck joint.
        var (withers, poll) = (new Vector3(0, 1.14f, -0.52f), f.HeadAt + new Vector3(0, -0.08f, 0.07f));
        c.On(Joints.Neck, Fur, 0.08f).Limb(withers, poll, 0.19f, 0.105f, new(0.75f, 1, 1));
        for (var i = 0; i < 7; i++)
        {
            // Seven tufts from withers to poll. Dividing by 6f puts the last at exactly 1; a
            // whole-number division would leave the first six at 0.
            var root = Vector3.Lerp(withers + new Vector3(0, 0.2f, 0.03f), poll + new Vector3(0, 0.1f, 0.04f), i / 6f);
            // A larger crest lifts the tuft and pushes it back: 0.1 gives 0.01 up and 0.16 back,
            // 0.2 gives 0.11 and 0.26.
            c.On(Joints.Neck, Mane, 0.025f)
                .Limb(root, root + new Vector3(0, crest - 0.09f, crest + 0.06f), 0.065f, 0.012f, new(0.7f, 1, 1));
        }
        f.SculptLegs(c, 0.062f, paw);
        tack.Sculpt(c);
    }

    /// <summary>
    /// Needs three points in way, as offsets from TailAt, and four thicknesses: thick[0] belongs to
    /// the root and thick[i + 1] to way[i]. Neighbouring stretches share a point and its thickness,
    /// so the outline runs on without a step. Shorter arrays throw.
    /// </summary>
    private static void Tail(Clay c, Frame f, Vector3[] way, float[] thick, int part)
    {
        c.On(Joints.Tail1, part, 0.04f).Limb(f.TailAt - new Vector3(0, 0.04f, 0.04f), f.TailAt + way[0], thick[0], thick[1]);
        c.On(Joints.Tail2, part, 0.03f).Limb(f.TailAt + way[0], f.TailAt + way[1], thick[1], thick[2]);
        c.On(Frame.Tail3, part, 0.03f).Limb(f.TailAt + way[1], f.TailAt + way[2], thick[2], thick[3]);
    }

    /// <param name="drop">How far its muzzle lies below its brow.</param>
    private static void Head(Clay c, Frame f, float drop)
    {
        var h = f.HeadAt;
        // The nose, the jaw and the end of the snout hang on this point, so drop tilts them
        // together, while eyes, ears and forelock stay with the brow.
        var muzzle = h + new Vector3(0, -drop, -0.31f);
        c.On(Joints.Neck, Fur, 0.05f).Limb(h + new Vector3(0, -0.16f, 0.12f), h, 0.1f, 0.09f, new(0.8f, 1, 1));
        c.On(Joints.Head, Fur, 0.05f).Ball(h + new Vector3(0, -0.02f, -0.05f), 0.088f, 0.11f, 0.12f)
            .Limb(h + new Vector3(0, -0.02f, -0.09f), muzzle, 0.078f, 0.052f).Ball(muzzle, 0.06f, 0.056f, 0.066f);
        c.On(Frame.Jaw, Fur, 0.015f).Limb(h + new Vector3(0, -0.1f, -0.07f), muzzle + new Vector3(0, -0.065f, 0.03f), 0.055f, 0.032f);
        c.On(Joints.Head, Nose, 0.003f).Ball(muzzle + new Vector3(0.034f, 0.016f, -0.042f), 0.016f);
        c.On(Joints.Head, Eye, 0.002f).Ball(h + new Vector3(0.078f, 0.012f, -0.115f), 0.021f);
        c.On(Joints.Head, Fur, 0.012f)
            .Limb(h + new Vector3(0.055f, 0.06f, 0), h + new Vector3(0.09f, 0.19f, 0.02f), 0.034f, 0.008f, new(1, 1, 0.6f));
        c.On(Joints.Head, Mane, 0.015f).Limb(h + new Vector3(0, 0.1f, 0), h + new Vector3(0, 0.06f, -0.17f), 0.042f, 0.01f);
    }

    /// <summary>With a beard, and tufts on the cheeks.</summary>
    private static void Antlers(Clay c, Vector3 h, float back)
    {
        // The stem ends here and both branches start here, so the three limbs stay joined whatever
        // back is; at 0.36 the fork lies 0.108 behind the head's joint.
        var fork = h + new Vector3(0.1f, 0.27f, back * 0.3f);
        c.On(Joints.Head, Horn, 0.008f).Limb(h + new Vector3(0.035f, 0.07f, -0.05f), fork, 0.028f, 0.02f)
            .Limb(fork, h + new Vector3(0.17f, 0.48f, back), 0.02f, 0.008f)
            .Limb(fork, fork + new Vector3(0, 0.14f, -0.09f), 0.018f, 0.008f);
        c.On(Joints.Head, Mane, 0.02f).Limb(h + new Vector3(0.07f, -0.05f, 0), h + new Vector3(0.19f, -0.02f, 0.17f), 0.05f, 0.008f);
        // On the jaw, not the head, so that the beard moves with the mouth.
        c.On(Frame.Jaw, Mane, 0.02f).Limb(h + new Vector3(0, -0.15f, -0.15f), h + new Vector3(0, -0.34f, -0.1f), 0.04f, 0.008f);
    }

    /// <summary>
    /// The checks run from special to general, and the first that fits wins. Saddle and cloth must
    /// come first, since the cloth is only painted on Fur and has no clay of its own.
    /// </summary>
    private static Paint Coat(Tack tack, SKColor back, SKColor belly, SKColor mane, SKColor tips, bool scales) => (in Spot s) =>
    {
        if (tack.Paint(s) is { } gear) return gear;
        if (s.Part == Eye) return Look(s, scales ? Palette.Gold : Dark);
        if (s.Part == Nose) return Dye.Of(Dark);
        if (s.Part == Horn) return Dye.Lit(Dye.Of(Ivory), s.Shade);
        if (s.Part == Mane) return Hair(s, mane, tips, mane, 0);
        // Parts with a colour of their own have returned by now, so what is left below 9 cm is
        // painted as hooves.
        if (s.Place.Y < 0.09f) return Dye.Lit(Dye.Of(Palette.Gold.Darker(0.3f)), s.Shade);
        var plain = Dye.Lit(Dye.Mix(Dye.Of(back), Dye.Of(belly), Dye.Step(0, -0.7f, s.Normal.Y)), s.Shade);
        if (!scales) return Dye.Mix(plain, Hair(s, back, belly, belly, 0.5f), 0.3f);
        var along = s.Place.Z * 14;
        // Every second row is shifted by half a scale, so that the rows interlock.
        var across = (s.Place.Y + Math.Abs(s.Place.X)) * 14 + 0.5f * MathF.Floor(along);
        // Distance from the middle of the scale's front edge. With Z = 0.1 and Y + |X| = 1.05,
        // along is 1.4 and across 14.7 + 0.5 = 15.2, so rim is the length of (0.4, 0.2), about
        // 0.45.
        var rim = new Vector2(along - MathF.Floor(along), across - MathF.Round(across)).Length();
        // Brightness climbs from 0.85 at the middle to 1.13 at rim 0.8, then falls to about 0.75
        // beyond 0.95, which draws a dark line between scales.
        return plain * (0.85f + 0.35f * Math.Min(rim, 0.85f) - 0.4f * Dye.Step(0.8f, 0.95f, rim));
    };
}
