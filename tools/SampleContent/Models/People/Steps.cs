using System.Numerics;
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>Standing, walking and running of people.</summary>
internal static class Steps
{
    private static readonly Vector3 ball = new(0, -0.05f, -0.11f), heel = new(0, -0.06f, 0.045f);

    public static readonly TwoBoneLimb[] Legs = [new(LegL, KneeL, FootL, 1, ball, heel), new(LegR, KneeR, FootR, 1, ball, heel)];
    public static readonly TwoBoneLimb[] Arms =
        [new(ArmL, ElbowL, HandL, -1, default, default), new(ArmR, ElbowR, HandR, -1, default, default)];

    public static Pendulum[] Hanging() =>
    [
        new(Tail1, new(0, -0.2f, 0.015f), 1.2f), new(Tail2, new(0, -0.2f, 0), 0.5f),
        new(Sash1, new(0, -0.22f, -0.02f), 0.6f), new(Sash2, new(0, -0.22f, 0), 0.3f),
        new(HemFront, new(0, -0.5f, -0.05f), 1.5f), new(HemBack, new(0, -0.5f, 0.05f), 1.2f),
        new(SleeveL, new(0, -0.2f, 0), 0.4f), new(SleeveR, new(0, -0.2f, 0), 0.4f),
    ];

    /// <summary>Arms that hang, the right one with a blade that points to the ground.</summary>
    public static readonly Pose AtEase = new()
    { [ArmL] = new(3, 0, 9), [ElbowL] = new(14, 0, 0), [ArmR] = new(2, 0, 11), [ElbowR] = new(12, 0, 0), [HandR] = new(-28, 0, 0) };

    /// <summary>Both feet on the ground, nothing turned.</summary>
    public static readonly Pose Standing = AtEase.With(new()
    {
        [Pose.Place] = default,
        [Pelvis] = default,
        [Waist] = default,
        [Chest] = default,
        [Head] = default,
        [Pose.Step(FootL)] = new(0.02f, 0, 0.03f),
        [FootL] = new(0, 12, 0),
        [Pose.Step(FootR)] = new(0.03f, 0, -0.03f),
        [FootR] = new(0, 16, 0)
    });

    /// <summary>A broad blade that leans on the shoulder.</summary>
    public static readonly Pose Shouldered =
        AtEase.With(new() { [ArmR] = new(-10, 0, 20), [ElbowR] = new(72, 14, 0), [HandR] = default, [Pose.Aim(HoldR)] = new(104, 0, 60) });

    /// <summary>A long shaft upright beside the foot.</summary>
    public static readonly Pose Upright =
        AtEase.With(new() { [ArmR] = new(10, 10, 3), [ElbowR] = new(48, 0, 0), [HandR] = default, [HoldR] = new(32, 0, 0) });

    // The left hand of both is beside the body, and so a bow in it points forward: before the body it would hide the face.
    /// <summary>A man at ease: the left fist on the hip.</summary>
    public static readonly Pose Easy = AtEase.With(new() { [ArmL] = new(-8, 0, 44), [ElbowL] = new(12, 0, -82), [HandL] = new(0, 45, 16) });

    /// <summary>A woman at ease: the left hand a little away from the robe.</summary>
    public static readonly Pose Graceful = AtEase.With(new()
    {
        [ArmL] = new(-6, 0, 26),
        [ElbowL] = new(18, 0, -34),
        [HandL] = new(0, 50, 24)
    });

    /// <summary>One leg carries the weight. Breath lifts the chest, then the shoulders; the arms follow.</summary>
    public static PoseTimeline Stand(Pose arms) => new PoseTimeline(50, repeats: true).At(0, arms).At(0, new()
    {
        [Pose.Place] = new(0.035f, -0.014f, 0),
        [Pelvis] = new(0, 6, 4),
        [Waist] = new(0, 0, -3),
        [Chest] = new(-2, -5, -3),
        [Pose.Step(FootL)] = new(0.01f, 0, 0),
        [FootL] = new(0, 10, 0),
        [Pose.Step(FootR)] = new(0.07f, 0, 0.06f),
        [FootR] = new(0, 30, 0),
    })
        .Wave(Waist, new(-0.8f, 0, 0)).Wave(Chest, new(-1.4f, 0, 0), 1, 0.06f).Wave(Pose.Place, new(0, 0.003f, 0), 1, 0.05f)
        .Wave(Head, new(0.8f, 1.5f, 0), 1, 0.4f)
        .Wave(ArmL, new(0.8f, 0, 1.2f), 1, 0.12f).Wave(ArmR, new(0.8f, 0, 1.2f), 1, 0.12f).Wave(ElbowL, new(1.5f, 0, 0), 1, 0.2f)
        .Wave(ElbowR, new(1.5f, 0, 0), 1, 0.2f);

    /// <param name="arms">Pose of the arms while standing.</param>
    /// <param name="swing">How far the arms swing, relative to the usual.</param>
    public static PoseTimeline Walk(float speed, Pose arms, float swing = 1)
    {
        const float Left = 0.25f, Right = 0.75f;     // when each arm is in front
        var timeline = new PoseTimeline(24, repeats: true).At(0, arms)
            .At(0, new() { [Pose.Place] = new(0, -0.03f, 0.02f), [Hips] = new(3, 0, 0) });
        var gait = new Gait(24, speed, 0.56f, 0.1f);
        if (swing == 1) timeline.At(0, new() { [HandR] = default, [Pose.Aim(HoldR)] = new(-36, -8, 0) });
        gait.AddTo(timeline, FootL, 0, -0.03f);
        gait.AddTo(timeline, FootR, 0.5f, -0.03f);
        return timeline.Wave(Pelvis, new(0, 8, 0), 1, Left).Wave(Pelvis, new(0, 0, 3), 1, -0.05f)
            .Wave(Pose.Place, new(0.014f, 0, 0), 1, -0.02f).Wave(Pose.Place, new(0, 0.014f, 0), 2, 0.15f)
            .Wave(Waist, new(0, -7, -1.5f), 1, Left).Wave(Chest, new(0, -8, 0), 1, Left + 0.03f)
            .Wave(ArmL, new(26 * swing, 0, 0), 1, Left).Wave(ArmR, new(22 * swing, 0, 0), 1, Right)
            .Wave(ElbowL, new(12 * swing, 0, 0), 1, Left + 0.08f).Wave(ElbowR, new(10 * swing, 0, 0), 1, Right + 0.08f);
    }

    public static PoseTimeline Run(float speed, Pose arms, float swing = 1)
    {
        const float Left = 0.22f, Right = 0.72f;
        var timeline = new PoseTimeline(16, repeats: true).At(0, arms)
            .At(0, new() { [Pose.Place] = new(0, -0.05f, 0.03f), [Hips] = new(9, 0, 0), [Chest] = new(5, 0, 0) });
        if (swing == 1)
            // The right hand trails, so that a blade in it stays low.
            timeline.At(0, new()
            {
                [ArmL] = new(-2, 0, 12),
                [ElbowL] = new(82, 0, 0),
                [ArmR] = new(-26, 0, 18),
                [ElbowR] = new(34, 0, 0),
                [HandR] = default,
                [Pose.Aim(HoldR)] = new(-24, -16, 0),
            });
        var gait = new Gait(16, speed, 0.33f, 0.34f) { Roll = (8, 62), Highest = 0.3f, Ahead = 0.03f };
        gait.AddTo(timeline, FootL, 0, -0.05f, 2);
        gait.AddTo(timeline, FootR, 0.5f, -0.05f, 2);
        return timeline.Wave(Pelvis, new(0, 11, 0), 1, Left).Wave(Pose.Place, new(0, 0.035f, 0), 2, 0.42f)
            .Wave(Waist, new(0, -10, -2), 1, Left).Wave(Chest, new(0, -12, 0), 1, Left + 0.02f)
            .Wave(ArmL, new(42 * swing, 0, 0), 1, Left).Wave(ArmR, new(26 * swing, 0, 0), 1, Right)
            .Wave(ElbowL, new(14 * swing, 0, 0), 1, Left + 0.05f).Wave(ElbowR, new(12 * swing, 0, 0), 1, Right + 0.05f);
    }
}
