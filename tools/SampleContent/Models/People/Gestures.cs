using System.Numerics;
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>What happens to people, and what they say without words.</summary>
internal static class Gestures
{
    private static readonly Pose standing = Steps.AtEase.With(new() { [Pose.Place] = default, [Pelvis] = default, [Waist] = default, [Chest] = default, [Head] = default, [Pose.Step(FootL)] = new(0.02f, 0, 0.03f), [FootL] = new(0, 12, 0), [Pose.Step(FootR)] = new(0.03f, 0, -0.03f), [FootR] = new(0, 16, 0) });

    /// <summary>Struck from the front, or from a side: 1 is the left, -1 the right.</summary>
    public static Score Struck(int side, Pose ready) => new Score(12, repeats: false).At(0, ready)
        .At(2.5f, ready.With(new()
        {
            [Pose.Place] = ready[Pose.Place] + new Vector3(-0.05f * side, -0.03f, side == 0 ? -0.12f : -0.05f),
            [Waist] = new(-10, 14 * side, 10 * side),
            [Chest] = new(side == 0 ? -16 : -6, 22 * side, -12 * side),
            [Head] = new(side == 0 ? 24 : 10, -20 * side, 14 * side),
            [ArmL] = ready[ArmL] + new Vector3(-20, 0, 26),
            [ArmR] = ready[ArmR] + new Vector3(-20, 0, 26),
        }))
        .At(6, ready.With(new() { [Chest] = new(10, -6 * side, 0), [Head] = new(4, 0, 0) })).At(11, ready);

    /// <summary>The knees give way, then he lies on his back.</summary>
    public static Score Fall(Pose ready) => new Score(25, repeats: false).At(0, ready).At(0, new() { [Pose.Gaze] = new(0.75f, 0, 0), [Hips] = default, [Head] = default })
        .At(4, new() { [Chest] = new(-18, 10, 0), [Head] = new(-22, 0, 0), [Pose.Place] = new(0, -0.12f, -0.1f), [ArmL] = new(30, 0, 60), [ArmR] = new(30, 0, 66) })
        .At(10, new() { [Pose.Place] = new(0.03f, -0.5f, -0.26f), [Hips] = new(-24, 6, 0), [Pelvis] = default, [Waist] = new(12, 0, 0), [Chest] = new(10, 6, 0), [Pose.Gaze] = new(0.4f, 0, 0) })
        .At(16, Lying.With(new() { [Pose.Place] = Lying[Pose.Place] + new Vector3(0, 0.02f, 0.02f), [Head] = new(26, 0, 0) }))
        .At(18, new() { [Hips] = new(-84, 6, 0), [Pose.Place] = Lying[Pose.Place] + new Vector3(0, 0.03f, 0) }).At(24, Lying);

    /// <summary>Thrown off the feet.</summary>
    public static Score Flung(Pose ready) => new Score(25, repeats: false).At(0, ready).At(0, new() { [Pose.Gaze] = new(0.75f, 0, 0), [Hips] = default, [Head] = default })
        .At(3, new() { [Pose.Place] = new(0, -0.06f, -0.15f), [Chest] = new(24, 0, 0), [Waist] = new(16, 0, 0) })
        .At(9, new() { [Pose.Place] = new(0, 0.12f, -0.75f), [Hips] = new(-58, 0, 0), [Pose.Gaze] = new(0.2f, 0, 0), [ArmL] = new(70, 0, 40), [ArmR] = new(70, 0, 46), [Pose.Step(FootL)] = new(0.05f, 0.6f, -0.1f), [Pose.Step(FootR)] = new(0.06f, 0.45f, -0.2f), [FootL] = new(40, 0, 0), [FootR] = new(30, 0, 0) })
        .At(16, Far.With(new() { [Head] = new(30, 0, 0) })).At(18.5f, new() { [Pose.Place] = Far[Pose.Place] + new Vector3(0, 0.07f, -0.05f), [Hips] = new(-80, 0, 0) }).At(24, Far);

    public static Score Rest(Pose lying) => new Score(2, repeats: true).At(0, lying);

    public static readonly Pose Lying = new()
    {
        [Pose.Gaze] = default,
        [Pose.Place] = new(0.03f, -0.83f, -0.4f),
        [Hips] = new(-88, 6, 0),
        [Pelvis] = default,
        [Waist] = new(-3, 0, 0),
        [Chest] = new(-2, 0, 0),
        [Head] = new(-4, 24, 0),
        [ArmL] = new(-4, 0, 58),
        [ElbowL] = new(30, 0, 0),
        [HandL] = default,
        [ArmR] = new(-4, 0, 40),
        [ElbowR] = new(18, 0, 0),
        [HandR] = default,
        [HoldR] = default,
        [Pose.Step(FootL)] = new(0.08f, 0.02f, 0.36f),
        [FootL] = new(66, 34, 0),
        [Pose.Step(FootR)] = new(0.02f, 0, 0.16f),
        [FootR] = new(20, 20, 0),
    };

    public static readonly Pose Far = Lying.With(new() { [Pose.Place] = new(0, -0.83f, -1.05f), [Pose.Step(FootL)] = new(0.1f, 0.02f, -0.3f), [Pose.Step(FootR)] = new(0.1f, 0.02f, -0.26f), [FootR] = new(70, 30, 0) });

    /// <summary>Legs crossed, hands in the lap.</summary>
    public static readonly Pose Seated = new()
    {
        [Pose.Place] = new(0, -0.8f, 0),
        [Pelvis] = new(4, 0, 0),
        [Waist] = new(2, 0, 0),
        [Chest] = new(-3, 0, 0),
        [Head] = new(8, 0, 0),
        [ArmL] = new(24, 0, 12),
        [ElbowL] = new(74, -34, 0),
        [HandL] = new(0, 0, 0),
        [ArmR] = new(24, 0, 12),
        [ElbowR] = new(74, -34, 0),
        [HandR] = new(0, 0, 0),
        [Pose.Step(FootL)] = new(-0.14f, 0.03f, 0.3f),
        [FootL] = new(-10, 84, -40),
        [Pose.Step(FootR)] = new(-0.1f, 0.03f, 0.2f),
        [FootR] = new(-10, 84, -40),
    };

    public static Score SitDown() => new Score(20, repeats: false).At(0, standing).At(8, new() { [Pose.Place] = new(0, -0.42f, -0.06f), [Waist] = new(20, 0, 0), [Chest] = new(14, 0, 0) }).At(17, Seated).At(19, Seated);

    public static Score GetUp() => new Score(20, repeats: false).At(0, Seated).At(5, new() { [Waist] = new(22, 0, 0), [Chest] = new(16, 0, 0) }).At(10, new() { [Pose.Place] = new(0, -0.4f, 0.04f) }).At(17, standing).At(19, standing);

    public static Score Sitting() => new Score(60, repeats: true).At(0, Seated).Wave(Waist, new(-1.2f, 0, 0)).Wave(Chest, new(-2, 0, 0), 1, 0.05f).Wave(Head, new(1.5f, 0, 0), 1, 0.3f).Wave(ArmL, new(0, 0, 1.5f), 1, 0.1f).Wave(ArmR, new(0, 0, 1.5f), 1, 0.1f);

    public static Score StruckSitting() => new Score(12, repeats: false).At(0, Seated).At(3, new() { [Waist] = new(-12, 6, 0), [Chest] = new(-12, 8, 4), [Head] = new(20, 0, 0) }).At(11, Seated);

    /// <summary>The fist in the palm before the chest, as who practises an art greets another.</summary>
    public static Score Bow(float deep = 1) => new Score(30, repeats: false).At(0, standing)
        .At(8, Salute).At(11, Salute).At(17, Salute.With(new() { [Pelvis] = new(14 * deep, 0, 0), [Waist] = new(12 * deep, 0, 0), [Chest] = new(8 * deep, 0, 0), [Head] = new(22 * deep, 0, 0), [Pose.Place] = new(0, -0.02f, -0.07f * deep) }))
        .At(21, Salute.With(new() { [Pelvis] = new(13 * deep, 0, 0) })).At(29, standing);

    /// <summary>A small bow; what the hands are busy with stays where it is.</summary>
    public static Score Greet(Pose arms)
    {
        var upright = standing.With(arms);
        return new Score(36, repeats: false).At(0, upright).At(4, new() { [Waist] = new(-3, 0, 0), [Chest] = new(-4, 0, 0), [Head] = new(-5, 0, 0) })
            .At(13, new() { [Pelvis] = new(10, 0, 0), [Waist] = new(9, 0, 0), [Chest] = new(8, 0, 0), [Head] = new(18, 0, 0), [Pose.Place] = new(0, -0.015f, -0.05f) })
            .At(19, new() { [Pelvis] = new(9, 0, 0), [Waist] = new(8, 0, 0), [Head] = new(16, 0, 0) }).At(35, upright);
    }

    public static readonly Pose Salute = new()
    {
        [ArmL] = new(58, -26, 8),
        [ElbowL] = new(76, -30, 0),
        [HandL] = new(0, 0, 10),
        [ArmR] = new(56, -26, 8),
        [ElbowR] = new(78, -30, 0),
        [HandR] = new(0, 0, 10),
        [Chest] = default,
        [Head] = default,
    };

    public static Score Cheer() => new Score(40, repeats: false).At(0, standing).At(6, new() { [Pose.Place] = new(0, -0.1f, 0), [Chest] = new(12, 0, 0) })
        .At(13, new() { [Pose.Place] = new(0, 0.02f, 0), [Chest] = new(-14, 0, 0), [Head] = new(-14, 0, 0), [ArmL] = new(150, 0, 26), [ElbowL] = new(24, 0, 0), [ArmR] = new(150, 0, 26), [ElbowR] = new(24, 0, 0) })
        .At(19, new() { [ArmL] = new(128, 0, 30), [ElbowL] = new(60, 0, 0), [ArmR] = new(128, 0, 30), [ElbowR] = new(60, 0, 0) }).At(25, new() { [ArmL] = new(152, 0, 24), [ElbowL] = new(20, 0, 0), [ArmR] = new(152, 0, 24), [ElbowR] = new(20, 0, 0), [Chest] = new(-12, 0, 0) }).At(39, standing);

    public static Score Weep() => new Score(50, repeats: false).At(0, standing)
        .At(12, new() { [Waist] = new(12, 0, 0), [Chest] = new(16, 0, 0), [Head] = new(34, 0, 0), [ArmR] = new(70, -16, 4), [ElbowR] = new(124, 0, 0), [HandR] = new(0, 0, 30) })
        .At(20, new() { [Head] = new(30, 10, 0) }).At(28, new() { [Head] = new(34, -10, 0) }).At(36, new() { [Waist] = new(11, 0, 0), [Chest] = new(15, 0, 0), [Head] = new(30, 0, 0), [ArmR] = new(70, -16, 4), [ElbowR] = new(120, 0, 0) }).At(49, standing);

    public static Score Nod() => new Score(30, repeats: false).At(0, standing).At(7, new() { [Head] = new(26, 0, 0), [Chest] = new(5, 0, 0) }).At(12, new() { [Head] = new(-4, 0, 0) }).At(18, new() { [Head] = new(22, 0, 0) }).At(29, standing);

    public static Score Refuse() => new Score(34, repeats: false).At(0, standing)
        .At(7, new() { [Head] = new(0, 26, 0), [ArmR] = new(56, 10, 10), [ElbowR] = new(88, 0, 0), [HandR] = new(20, 0, 0) }).At(13, new() { [Head] = new(0, -26, 0), [ElbowR] = new(88, 40, 0) }).At(19, new() { [Head] = new(0, 24, 0), [ElbowR] = new(88, -10, 0) }).At(25, new() { [Head] = new(0, -8, 0) }).At(33, standing);

    /// <summary>On the knees, the forehead to the ground.</summary>
    public static Score Kowtow()
    {
        Pose kneeling = new()
        {
            [Pose.Place] = new(0, -0.6f, -0.12f),
            [Pelvis] = new(4, 0, 0),
            [Waist] = default,
            [Chest] = default,
            [Head] = default,
            [Pose.Step(FootL)] = new(0, 0.02f, -0.34f),
            [FootL] = new(-80, 0, 0),
            [Pose.Step(FootR)] = new(0, 0.02f, -0.34f),
            [FootR] = new(-80, 0, 0),
        };
        var down = kneeling.With(new() { [Pelvis] = new(50, 0, 0), [Waist] = new(24, 0, 0), [Chest] = new(14, 0, 0), [Head] = new(30, 0, 0), [ArmL] = new(136, -14, 0), [ElbowL] = new(40, 0, 0), [ArmR] = new(136, -14, 0), [ElbowR] = new(40, 0, 0), [Pose.Gaze] = default });
        return new Score(70, repeats: false).At(0, standing).At(0, new() { [Pose.Gaze] = new(0.75f, 0, 0) }).At(14, Salute).At(24, kneeling).At(27, Salute).At(38, down).At(46, down).At(56, kneeling).At(58, Salute).At(58, new() { [Pose.Gaze] = new(0.75f, 0, 0) }).At(69, standing);
    }

    /// <summary>Down into the knees, and up from the ground.</summary>
    public static Score Leap() => new Score(10, repeats: false).At(0, standing)
        .At(4, new() { [Pose.Place] = new(0, -0.26f, 0), [Waist] = new(20, 0, 0), [Chest] = new(12, 0, 0), [ArmL] = new(-50, 0, 20), [ArmR] = new(-50, 0, 20), [Pose.Step(FootL)] = new(0.02f, 0, 0.03f), [Pose.Step(FootR)] = new(0.03f, 0, -0.03f), [FootL] = new(0, 10, 0), [FootR] = new(0, 10, 0) })
        .At(9, new() { [Pose.Place] = new(0, 0.2f, 0.05f), [Hips] = new(18, 0, 0), [Waist] = default, [Chest] = new(-6, 0, 0), [ArmL] = new(-46, 0, 28), [ArmR] = new(-46, 0, 30), [Pose.Step(FootL)] = new(0, 0.26f, 0.1f), [FootL] = new(-50, 0, 0), [Pose.Step(FootR)] = new(0, 0.2f, -0.3f), [FootR] = new(-76, 0, 0) });

    public static Score Land() => new Score(10, repeats: false)
        .At(0, standing.With(new() { [Pose.Place] = new(0, 0.06f, 0.05f), [Hips] = new(16, 0, 0), [ArmL] = new(-40, 0, 30), [ArmR] = new(-40, 0, 30), [Pose.Step(FootL)] = new(0, 0.12f, 0.2f), [FootL] = new(-20, 0, 0), [Pose.Step(FootR)] = new(0, 0.16f, -0.2f), [FootR] = new(-50, 0, 0) }))
        .At(4, standing.With(new() { [Hips] = default, [Pose.Place] = new(0, -0.24f, 0), [Waist] = new(18, 0, 0), [Chest] = new(10, 0, 0), [ArmL] = new(20, 0, 36), [ArmR] = new(10, 0, 36) })).At(9, standing);
}
