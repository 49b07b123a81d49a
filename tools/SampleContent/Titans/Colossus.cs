/*
 * Builds the iron gatekeeper out of simple solids hung on the joints of a rig. `Body` makes all
 * but the head, which comes from either `Face` or `Helmet`; the other public methods lay armour
 * over that and take nothing away. They work through `On`, which gives a `Prop` bound to one joint
 * and placed at it, so coordinates are offsets from that joint: y up, the front toward negative z,
 * the left side toward positive x. The paints are static and shared by every figure.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The iron gatekeeper: stiff plates on a broad man's joints, a jade core, and the armour that it can wear over them.</summary>
internal sealed class Colossus(Sculpture figure, Rig rig)
{
    /// <summary>
    /// The sizes in the methods below are fixed numbers and don't follow these, so after a change
    /// here the plates have to be looked at again.
    /// </summary>
    public static readonly Physique Build = new(3.4f, Shoulder: 0.275f, Hip: 0.125f);

    private static readonly Paint iron = Metal(new(0xFF66788A)), soot = Metal(new(0xFF2E323E)), gold = Metal(Palette.OldGold);
    private static readonly Paint lacquer = Metal(new(0xFFA63A32)), scales = Scales(new(0xFF3F6468)), redScales = Scales(new(0xFFA63A32));
    private static readonly Paint steel = Metal(new(0xFFC8D2DC));
    /// <summary>
    /// It ignores shade and normal, unlike the metals, so it stays as bright in a dark fold as in
    /// the open.
    /// </summary>
    private static readonly Paint glow = (in SurfacePoint _) => new Vector3(0.5f, 1, 0.82f);

    /// <summary>
    /// `Out` is the sign of x on that side. Multiplied by it, one positive offset points away from
    /// the body on both sides.
    /// </summary>
    private static readonly (int Out, string Arm, string Elbow, string Hand, string Leg, string Knee, string Foot)[] sides =
    [
        (1, Joints.ArmL, Joints.ElbowL, Joints.HandL, Joints.LegL, Joints.KneeL, Joints.FootL),
        (-1, Joints.ArmR, Joints.ElbowR, Joints.HandR, Joints.LegR, Joints.KneeR, Joints.FootR),
    ];

    public void Body()
    {
        var chest = On(Joints.Chest)
            .Clay(0.012f, 600, iron, c => c.Box(new(0, 0.05f, 0), 0.2f, 0.11f, 0.125f, 0.06f)
                .Box(new(0, -0.06f, -0.01f), 0.15f, 0.07f, 0.11f, 0.05f)
                .Box(new(0.105f, 0.06f, -0.095f), 0.085f, 0.07f, 0.045f, 0.025f))
            .Loft(14, 2, gold, Ring(0.2f, 0.105f), Ring(0.175f, 0.1f), Ring(0.15f, 0.125f))
            .Clay(0.012f, 160, soot, c => c.Box(new(0, 0.03f, 0.15f), 0.12f, 0.11f, 0.055f, 0.03f));
        // One core in front and a smaller one on the back, where it sits on the dark box behind
        // the chest.
        Core(chest, new(0, 0.02f, -0.135f), 0.055f);
        Core(chest, new(0, 0.02f, 0.195f), 0.04f);
        On(Joints.Waist).Loft(14, 6, scales, Ring(0.08f, 0.14f, 0.105f), Ring(-0.04f, 0.125f, 0.1f), Ring(-0.18f, 0.135f, 0.1f));
        On(Joints.Pelvis)
            .Clay(0.014f, 160, soot, c => c.Box(new(0, 0, 0), 0.14f, 0.09f, 0.095f, 0.05f))
            .Loft(16, 3, lacquer, Ring(0.13f, 0.13f, 0.1f), Ring(0.12f, 0.16f, 0.125f), Ring(0.05f, 0.175f, 0.13f),
                Ring(0.04f, 0.14f, 0.1f))
            .Clay(0.007f, 140, gold, c => c.Box(new(0, 0.085f, -0.128f), 0.05f, 0.042f, 0.018f, 0.016f));
        foreach (var hem in (string[])[Joints.HemFront, Joints.HemBack])
        {
            // The sign of the joint's own z tells front from back, so one loop serves both: a
            // joint in front gives -0.045, one behind 0.045. The factor of 1.3 then lets the strip
            // lean outward, to 0.0585.
            var z = Math.Sign(rig[hem].At.Z) * 0.045f;
            On(hem).Loft(8, 4, redScales, new(new(0, -0.01f, z), 0.06f, 0.01f), new(new(0, -0.3f, z * 1.3f), 0.075f, 0.01f),
                new(new(0, -0.38f, z * 1.3f), 0.004f, 0.004f));
        }
        foreach (var side in sides)
        {
            // The ends of a pipe on the back, reckoned from the chest joint; `foot` is its lower
            // end and has nothing to do with the foot joints.
            Vector3 foot = new(0.075f * side.Out, 0.1f, 0.165f), mouth = new(0.11f * side.Out, 0.33f, 0.2f);
            // The gold collar runs from 5 per cent of the pipe's length beyond the mouth to 10 per
            // cent below it. It is thicker than the pipe, 0.038 against 0.03, so it wraps the end
            // instead of vanishing inside.
            chest.Bar(mouth, foot, 0.03f, soot, 9).Bar(mouth + (mouth - foot) * 0.05f, mouth - (mouth - foot) * 0.1f, 0.038f, gold, 9);
            Arm(side.Out, side.Arm, side.Elbow, side.Hand);
            Leg(side.Out, side.Leg, side.Knee, side.Foot);
        }
    }

    public void Face()
    {
        On(Joints.Head)
            .Clay(0.007f, 300, soot, c => c.Box(new(0, 0.04f, -0.005f), 0.066f, 0.075f, 0.075f, 0.035f))
            .Loft(14, 6, iron, Ring(0.185f, 0.004f), Ring(0.16f, 0.055f), Ring(0.11f, 0.085f, 0.092f), Ring(0.088f, 0.088f, 0.096f))
            .Loft(14, 2, gold, Ring(0.102f, 0.089f, 0.097f), Ring(0.088f, 0.1f, 0.112f), Ring(0.08f, 0.07f, 0.08f))
            .Clay(0.006f, 160, iron, c => c.Box(new(0, 0, -0.055f), 0.052f, 0.036f, 0.04f, 0.016f))
            .Clay(0.004f, 80, glow, c => c.Ball(new(0.031f, 0.058f, -0.077f), 0.021f, 0.009f, 0.008f))
            .Put(new Loft(12, 3, Ring(0.09f, 0.088f, 0.096f), Ring(-0.04f, 0.12f, 0.125f)) { Arc = (-0.32f, 0.32f), Lining = 0.005f }
                .Of(_ => default), scales);
    }

    /// <summary>It takes the face's place.</summary>
    public void Helmet()
    {
        // The whole face is built here, so calling `Face` for the same figure as well would put
        // the head there twice.
        Face();
        On(Joints.Head)
            .Clay(0.006f, 260, gold, c => c.Limb(new(0.02f, 0.115f, -0.095f), new(0.1f, 0.17f, -0.095f), 0.018f, 0.016f)
                .Limb(new(0.1f, 0.17f, -0.095f), new(0.125f, 0.3f, -0.07f), 0.016f, 0.005f))
            .Bar(new(0, 0.26f, 0), new(0, 0.17f, 0), 0.011f, gold)
            .Tuft(new(0, 0.27f, 0), new(0, 0.17f, 0.19f), 0.04f, Palette.Cinnabar);
    }

    public void Cuirass()
    {
        On(Joints.Chest).Clay(0.009f, 260, lacquer, c => c.Box(new(0.125f, 0.07f, -0.12f), 0.068f, 0.066f, 0.03f, 0.022f));
        // These shoulders are wider than the ones that `Arm` makes, 0.172 against 0.132 at the
        // widest, and sit further out, 0.04 against 0.025. Made smaller, they would let the iron
        // below show through.
        foreach (var side in sides)
            On(side.Arm, side.Out * 0.04f)
                .Loft(14, 5, lacquer, Ring(0.15f, 0.004f), Ring(0.125f, 0.085f), Ring(0.06f, 0.135f), Ring(0.03f, 0.16f))
                .Loft(14, 2, gold, Ring(0.04f, 0.152f), Ring(0.028f, 0.172f), Ring(0.018f, 0.12f))
                .Loft(8, 2, gold, Ring(0.25f, 0.002f), Ring(0.18f, 0.016f), Ring(0.14f, 0.034f));
    }

    public void Gauntlets()
    {
        foreach (var side in sides)
        {
            // Between -0.08 and -0.2 the sleeve measures about 0.1, and the forearm in `Arm` at
            // most 0.088, so it goes round the iron with a little room.
            On(side.Elbow)
                .Loft(12, 3, lacquer, Ring(-0.06f, 0.075f), Ring(-0.08f, 0.102f), Ring(-0.2f, 0.098f), Ring(-0.21f, 0.07f))
                .Loft(12, 2, gold, Ring(-0.045f, 0.07f), Ring(-0.05f, 0.115f), Ring(-0.085f, 0.102f));
            Core(On(side.Elbow), new(0, -0.14f, -0.09f), 0.026f);
        }
    }

    public void Greaves()
    {
        foreach (var side in sides)
            On(side.Knee)
                .Clay(0.01f, 180, lacquer, c => c.Box(new(0, -0.18f, -0.07f), 0.062f, 0.125f, 0.04f, 0.03f))
                .Clay(0.008f, 120, gold, c => c.Limb(new(0, -0.02f, -0.09f), new(0, 0.1f, -0.125f), 0.04f, 0.008f));
    }

    public void Cloak()
    {
        const float Hem = -0.78f;
        Paint cloth = (in SurfacePoint s) =>
        {
            // The border is the last 6 per cent along the cloth and 4 per cent at either side.
            var edged = s.Share.Y > 0.94f || Math.Abs(s.Share.X - 0.5f) > 0.46f;
            // The cosine darkens the cloth in five bands across its width, between 0.6 and 1 of
            // its shade.
            return ColorMath.Lit(ColorMath.Of(edged ? Palette.Gold : Palette.Cinnabar),
                s.Shade * (0.8f + 0.2f * MathF.Cos(s.Share.X * 5 * MathF.Tau)));
        };
        // The ripple is multiplied by `along`: nothing where that is 0, and up to 6 per cent in or
        // out where it is 1. The cloth thus starts smooth and ends in folds.
        var folds = new Loft(20, 8, Back(0.13f, 0.2f, 0.15f), Back(-0.02f, 0.25f, 0.24f), Back(-0.4f, 0.27f, 0.26f),
            Back(Hem, 0.33f, 0.34f))
        {
            Arc = (-0.17f, 0.17f),
            Lining = 0.006f,
            Swell = (around, along) => 1 + 0.06f * along * MathF.Cos(around * 15 * MathF.Tau),
        };
        On(Joints.Chest).Put(folds.Of(_ => default), cloth);

        static Hoop Back(float y, float wide, float deep) => new(new(0, y, 0.02f), wide, deep);
    }

    /// <summary>Round, on the left forearm.</summary>
    public void Shield()
    {
        // With these matrices the left factor acts first: the turn lays the disc's upward axis
        // along positive x, away from the left arm, and then it is moved out and down the forearm.
        // The other way round, the offset would be turned too and become (-0.13, -0.105), on the
        // inner side.
        var shield = On(Joints.ElbowL).Turned(Matrix4x4.CreateRotationZ(-MathF.PI / 2) * Matrix4x4.CreateTranslation(0.105f, -0.13f, 0));
        shield.Loft(20, 4, iron, Ring(0.05f, 0.004f), Ring(0.035f, 0.1f), Ring(0.005f, 0.175f), Ring(-0.005f, 0.004f))
            .Loft(20, 3, gold, Ring(0.016f, 0.16f), Ring(0.018f, 0.185f), Ring(-0.008f, 0.19f), Ring(-0.012f, 0.16f))
            .Loft(12, 3, gold, Ring(0.11f, 0.003f), Ring(0.065f, 0.025f), Ring(0.04f, 0.065f));
    }

    /// <summary>A gilded cap over the fingers, with three blades.</summary>
    public void Knuckles(string hand)
    {
        // The caller names the joint, so one hand can be armed alone or each in its own call.
        var fist = On(hand).Clay(0.007f, 200, gold, c => c.Box(new(0, -0.108f, 0), 0.062f, 0.04f, 0.078f, 0.022f));
        // The blades begin at -0.135, within the cap, so no gap shows at their roots. The middle
        // one reaches 0.04 further than its neighbours.
        foreach (var (z, tip) in ((float, float)[])[(-0.05f, -0.27f), (0, -0.31f), (0.05f, -0.27f)])
            fist.Loft(6, 3, steel, new(new(0, -0.135f, z), 0.03f, 0.02f), new(new(0, -0.19f, z), 0.026f, 0.015f),
                new(new(0, tip, z), 0.002f, 0.002f));
    }

    /// <summary>
    /// Without `deep` the ring is round; a depth of 0 or less counts as none given. Very small
    /// rings, such as 0.004, are used to draw a shape together at its end.
    /// </summary>
    private static Hoop Ring(float y, float wide, float deep = 0) => new(new(0, y, 0), wide, deep > 0 ? deep : wide);

    /// <summary>Lighter where it faces the sky.</summary>
    private static Paint Metal(SKColor color) => (in SurfacePoint s) =>
    {
        // Adding x and z into one coordinate lets the grain change across the front as well as
        // along the sides.
        var grain = Noise.Layers(s.Place.X * 30 + s.Place.Z * 23, s.Place.Y * 26, 71, 3);
        // Before the grain, a face turned down gets 0.82 - 0.22 = 0.6 of the colour and one turned
        // up 1.04. Full shade still leaves 0.35 of the light, so plates don't turn black.
        return ColorMath.Lit(ColorMath.Of(color) * (0.82f + 0.22f * s.Normal.Y + 0.26f * grain), 0.35f + 0.65f * s.Shade);
    };

    private static Paint Scales(SKColor color)
    {
        // Made once for each paint and kept by the delegate, not anew for each point.
        var cloth = new Cloth(color) { Pattern = Cloth.Plates, PatternColor = Palette.OldGold };
        return (in SurfacePoint s) => cloth.At(s);
    }

    /// <summary>
    /// The jade is narrower than its gold setting but deeper, 0.62 of the radius against 0.45. It
    /// therefore stands out in the middle and leaves the gold as a rim; with less depth than the
    /// gold it would be hidden.
    /// </summary>
    private static void Core(Prop plate, Vector3 at, float radius) => plate
        .Clay(radius / 8, 140, gold, c => c.Ball(at, radius, radius, radius * 0.45f))
        .Clay(radius / 8, 90, glow, c => c.Ball(at, radius * 0.66f, radius * 0.66f, radius * 0.62f));

    /// <summary>What is built around a joint and moves with it.</summary>
    private Prop On(string joint, float aside = 0) =>
        new(figure, JointWeights.Of(rig.Find(joint)), Matrix4x4.CreateTranslation(rig[joint].At + new Vector3(aside, 0, 0)));

    private void Arm(int outward, string arm, string elbow, string hand)
    {
        On(arm, outward * 0.025f)
            .Loft(14, 5, iron, Ring(0.11f, 0.004f), Ring(0.09f, 0.07f), Ring(0.03f, 0.115f), Ring(-0.02f, 0.122f))
            .Loft(14, 2, gold, Ring(-0.01f, 0.122f), Ring(-0.03f, 0.132f), Ring(-0.04f, 0.1f))
            .Loft(14, 3, scales, Ring(-0.03f, 0.105f), Ring(-0.14f, 0.108f), Ring(-0.145f, 0.05f));
        // The bar hangs from the joint itself, without the outward shift of the shoulder plates,
        // so that it follows the line of the arm.
        On(arm).Bar(default, new(0, -0.28f, 0), 0.058f, soot, 10);
        // The ball's centre is the joint, so it fills the bend in the same way however far the
        // elbow turns.
        On(elbow)
            .Clay(0.01f, 100, gold, c => c.Ball(default, 0.062f))
            .Loft(12, 6, iron, Ring(-0.02f, 0.04f), Ring(-0.05f, 0.075f), Ring(-0.15f, 0.088f), Ring(-0.23f, 0.075f))
            .Loft(12, 2, gold, Ring(-0.215f, 0.076f), Ring(-0.24f, 0.086f), Ring(-0.255f, 0.04f));
        On(hand).Clay(0.008f, 260, soot, c =>
        {
            c.Box(new(0, -0.055f, 0), 0.05f, 0.06f, 0.062f, 0.025f);
            // Four knuckles, 0.032 apart and even about the middle: z is -0.048, -0.016, 0.016 and
            // 0.048.
            for (var finger = 0; finger < 4; finger++) c.Ball(new(0, -0.115f, -0.048f + 0.032f * finger), 0.048f, 0.024f, 0.015f);
        });
    }

    private void Leg(int outward, string leg, string knee, string foot)
    {
        On(leg).Loft(12, 4, soot, Ring(0.03f, 0.06f), Ring(-0.08f, 0.09f), Ring(-0.42f, 0.062f));
        // Only the plates are moved outward; the dark thigh above stays on the joint, as in `Arm`.
        On(leg, outward * 0.015f)
            .Loft(12, 4, scales, Ring(0.09f, 0.06f, 0.09f), Ring(-0.04f, 0.1f, 0.112f), Ring(-0.25f, 0.112f, 0.118f))
            .Loft(12, 2, gold, Ring(-0.24f, 0.112f, 0.118f), Ring(-0.265f, 0.12f, 0.126f), Ring(-0.275f, 0.07f));
        On(knee)
            .Clay(0.01f, 120, gold, c => c.Ball(new(0, 0, -0.012f), 0.072f))
            .Loft(12, 6, iron, Ring(-0.02f, 0.05f), Ring(-0.08f, 0.084f), Ring(-0.22f, 0.08f), Ring(-0.36f, 0.1f))
            .Loft(12, 2, gold, Ring(-0.345f, 0.098f), Ring(-0.37f, 0.108f), Ring(-0.38f, 0.05f));
        // The box is set forward of the ankle, toward negative z, and the ball above closes the
        // joint.
        On(foot).Clay(0.01f, 200, soot, c => c.Box(new(0, -0.015f, -0.045f), 0.082f, 0.045f, 0.145f, 0.03f).Ball(new(0, 0.03f, 0), 0.07f));
    }
}
