/*
 * Makes the movements of four-legged animals as PoseTimelines, with keys counted in frames. Stand,
 * Walk and Run repeat, and lay waves over planted feet or a Gait; for hopping animals Walk and Run
 * hand over to Hop. Lunge, Swipe and Struck play once and begin and end on the shared rest pose
 * and Feet(), while Fall ends in Dead. Front paws go by the joint names HandL and HandR. Forward
 * is positive Z in the offsets of a pose, although the skeleton has its front at negative Z.
 */
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>How a kind of animal goes.</summary>
/// <param name="Walk">Walking speed in m/s at the size at which the animal was modelled; the same applies to the running speed.</param>
internal sealed record Pace(float Walk, float Run)
{
    /// <summary>For a whole round of steps; 0 finds it by the length of the legs.</summary>
    public int WalkFrames { get; init; }
    /// <summary>
    /// Unlike WalkFrames, this has no fallback for 0: Run passes it on as it is, so it must be
    /// positive.
    /// </summary>
    public int RunFrames { get; init; } = 14;

    /// <summary>Both hind legs together, then both front legs.</summary>
    public bool Hops { get; init; }
}

/// <summary>What animals on four legs do.</summary>
internal static class QuadrupedMotions
{
    /// <summary>
    /// Waves run a whole number of times in the 70 frames, so the end meets the beginning. The
    /// shift grows from chest to neck to head, which makes the movement travel forward along the
    /// spine.
    /// </summary>
    public static PoseTimeline Stand() => new PoseTimeline(70, repeats: true)
        .At(0, Feet()).Wave(Pose.Place, new(0, 0.004f, 0)).Wave(Waist, new(1, 0, 0)).Wave(Chest, new(1.4f, 0, 0), 1, 0.08f)
        .Wave(Joints.Neck, new(3, 5, 0), 1, 0.2f)
            .Wave(Head, new(2, 8, 3), 1, 0.35f).Wave(Tail1, new(0, 10, 0), 2, 0.1f).Wave(QuadrupedSkeleton.Jaw, new(2, 0, 0), 2);

    /// <summary>One foot after the other: left hind, left front, right hind, right front.</summary>
    /// <param name="legs">Length of the legs.</param>
    public static PoseTimeline Walk(Pace pace, float legs)
    {
        // The share of a round during which a foot is on the ground. With the feet a quarter round
        // apart, 0.62 keeps two or three of them down at any time.
        const float Stands = 0.62f;
        // Hop takes WalkFrames unchanged, so a hopping animal must set it; the calculation below
        // is not reached.
        if (pace.Hops) return Hop(pace.Walk, pace.WalkFrames, 0.12f);
        // Chosen so that the ground covered while a foot stands is 0.8 of the leg length, at 30
        // frames a second. Legs of 0.6 m at 0.64 m/s give 14.4 / 0.397 = 36.3, cut to 36. The
        // clamp keeps very short or slow animals within 12 to 50 frames.
        var frames = pace.WalkFrames > 0 ? pace.WalkFrames : (int)Math.Clamp(30 * legs * 0.8f / (pace.Walk * Stands), 12, 50);
        var gait = new Gait(frames, pace.Walk, Stands, legs * 0.16f) { Roll = (6, 34) };
        return Legs(new PoseTimeline(frames, repeats: true), gait, 0, 0.25f, 0.5f, 0.75f)
            .Wave(Pose.Place, new(0, 0.008f, 0), 2, 0.1f).Wave(Pose.Place, new(0.01f, 0, 0), 1, 0.1f)
            .Wave(QuadrupedSkeleton.Rump, new(0, 4, 3), 1, 0.2f).Wave(Waist, new(0, -5, 0), 1, 0.2f).Wave(Chest, new(1.5f, -3, -3), 1, 0.3f)
            .Wave(Joints.Neck, new(4, 0, 0), 2, 0.2f).Wave(Head, new(-3, 0, 0), 2, 0.3f).Wave(Tail1, new(0, 9, 0), 1, 0.3f);
    }

    /// <summary>The back bends and stretches; all four feet leave the ground.</summary>
    public static PoseTimeline Run(Pace pace, float legs)
    {
        if (pace.Hops) return Hop(pace.Run, pace.RunFrames, 0.24f);
        // Each foot stands for 0.3 of the round. With the shifts used below, the hind feet fill
        // 0.42 of it and the front feet the next 0.42, which leaves 0.16 in the air, about two of
        // 14 frames.
        var gait = new Gait(pace.RunFrames, pace.Run, 0.3f, legs * 0.36f) { Roll = (4, 60), Highest = 0.4f };
        return Legs(new PoseTimeline(pace.RunFrames, repeats: true), gait, 0, 0.42f, 0.12f, 0.54f)
            .Wave(Pose.Place, new(0, 0.045f, 0), 1, 0.6f).Wave(Hips, new(7, 0, 0), 1, 0.1f).Wave(Belly, new(9, 0, 0), 1, 0.55f)
            .Wave(Waist, new(9, 0, 0), 1, 0.58f).Wave(Chest, new(-6, 0, 0), 1, 0.6f)
            .Wave(Joints.Neck, new(8, 0, 0), 1, 0.2f).Wave(Head, new(-6, 0, 0), 1, 0.25f);
    }

    /// <summary>Crouches, leaps at the enemy with the head first, comes back.</summary>
    /// <param name="toss">Degrees by which the head is thrown up.</param>
    public static PoseTimeline Lunge(float reach, float toss) => new PoseTimeline(25, repeats: false).At(0, Feet()).At(0, rest)
        .At(6, new()
        {
            [Pose.Place] = new(0, -0.07f, -reach * 0.5f),
            [Chest] = new(10, 0, 0),
            [Joints.Neck] = new(20, 0, 0),
            [Head] = new(-6, 0, 0),
        })
        .At(12, new()
        {
            [Pose.Place] = new(0, 0.02f, reach),
            [Hips] = new(-4, 0, 0),
            [Chest] = new(-8, 0, 0),
            [Joints.Neck] = new(-0.6f * toss, 0, 0),
            [Head] = new(-0.4f * toss, 0, 0),
            [QuadrupedSkeleton.Jaw] = new(32, 0, 0)
        })
        .At(6, Hind(0, 0)).At(9.5f, Hind(0.07f, reach * 0.4f)).At(12, Hind(0, reach * 0.7f)).At(17, Hind(0, reach * 0.7f))
        .At(20, Hind(0.05f, reach * 0.4f))
            .At(23, Hind(0, 0))
        .At(9.5f, Front(0.12f, reach * 0.9f)).At(13, Front(0, reach * 1.2f))
        .At(15, new() { [Joints.Neck] = new(14, 0, 0), [Head] = new(10, 0, 0), [QuadrupedSkeleton.Jaw] = default })
            .At(17, Front(0, reach * 1.2f))
        .At(20, Front(0.05f, reach * 0.5f)).At(24, rest).At(24, Feet());

    /// <summary>Rears up and strikes down with a front paw.</summary>
    public static PoseTimeline Swipe(float high) => new PoseTimeline(25, repeats: false).At(0, Feet()).At(0, rest)
        .At(7, new()
        {
            [Pose.Place] = new(0, -0.02f, -0.08f),
            [Hips] = new(-24 * high, 0, 0),
            [Waist] = new(-8 * high, 10, 0),
            [Chest] = new(-6, 14, 0),
            [Joints.Neck] = new(10, 0, 0)
        })
        .At(8, new()
        {
            [Pose.Step(HandL)] = new(0.02f, 0.34f * high, 0.06f),
            [Pose.Step(HandR)] = new(0.08f, 0.6f * high, 0.1f),
            [HandR] = new(60, 0, 0),
        })
        .At(13, new()
        {
            [Pose.Place] = new(0, -0.03f, 0.1f),
            [Hips] = new(3, 0, 0),
            [Waist] = new(4, -10, 0),
            [Chest] = new(6, -16, 0),
            [Joints.Neck] = new(-6, 0, 0),
            [QuadrupedSkeleton.Jaw] = new(26, 0, 0)
        })
        .At(13, new() { [Pose.Step(HandL)] = new(0, 0, 0.06f), [Pose.Step(HandR)] = new(-0.14f, 0.02f, 0.34f), [HandR] = new(-10, 0, 0) })
        .At(17, new() { [Pose.Step(HandR)] = new(-0.1f, 0, 0.3f), [QuadrupedSkeleton.Jaw] = default }).At(24, rest).At(24, Feet());

    /// <summary>
    /// Takes 1 or -1 for side, which mirrors each sideways shift and turn. The blow lands within 3
    /// frames and wears off over the next 8; neck and head turn against the chest, as if left
    /// behind.
    /// </summary>
    public static PoseTimeline Struck(int side) => new PoseTimeline(12, repeats: false).At(0, Feet()).At(0, rest)
        .At(3, new()
        {
            [Pose.Place] = new(-0.05f * side, -0.05f, -0.06f),
            [Waist] = new(4, 10 * side, 0),
            [Chest] = new(6, 12 * side, 5 * side),
            [Joints.Neck] = new(-14, -16 * side, 0),
            [Head] = new(10, -14 * side, 12 * side),
            [QuadrupedSkeleton.Jaw] = new(22, 0, 0)
        })
        .At(11, rest).At(11, Feet());

    /// <summary>The legs give way, it rolls onto its side.</summary>
    public static PoseTimeline Fall(float wide, float high) => new PoseTimeline(25, repeats: false).At(0, Feet()).At(0, rest)
        .At(0, new() { [Pose.Gaze] = new(0.75f, 0, 0) })
        .At(5, new()
        {
            [Joints.Neck] = new(-22, 0, 0),
            [Head] = new(-16, 0, 0),
            [Pose.Place] = new(0, -0.05f, -0.03f),
            [QuadrupedSkeleton.Jaw] = new(26, 0, 0),
        })
        .At(17, Dead(wide, high)).At(19, new() { [Hips] = new(0, 0, 80) }).At(24, Dead(wide, high));

    /// <summary>
    /// The last pose of Fall, which sets it at frame 17, eases the roll back from 86 to 80 degrees
    /// at 19 and sets it again at 24, so that the body rocks once as it settles.
    /// </summary>
    public static Pose Dead(float wide, float high)
    {
        // The drop of wide - high * 0.9 brings the hips, which the skeleton puts at 0.9 of the hip
        // height, down to half the body's width. For high 0.8 and wide 0.13 that is -0.59, from
        // 0.72 to 0.13.
        var pose = new Pose
        {
            [Pose.Gaze] = default,
            [Pose.Place] = new(high * 0.35f, wide - high * 0.9f, 0),
            [Hips] = new(0, 0, 86),
            [Waist] = new(4, 4, 0),
            [Chest] = new(4, 4, 0),
            [Joints.Neck] = new(10, 4, 0),
            [Head] = new(8, 0, 0),
            [QuadrupedSkeleton.Jaw] = new(8, 0, 0),
            [QuadrupedSkeleton.Rump] = default,
        };
        // It lies on its left side, all legs to the right.
        foreach (var (foot, up) in ((string, float)[])[(HandL, 0.02f), (FootL, 0.02f), (HandR, wide), (FootR, wide * 1.2f)])
        {
            // Side and kind of foot are read from the joint's name, so the names must go on
            // containing " L " and "Hand" for this to work.
            var left = foot.Contains(" L ");
            // The legs underneath stay at 0.02, while those on top are held up by the width of the
            // body.
            pose[Pose.Step(foot)] = new(left ? -high * 0.5f - wide : high * 0.45f - wide, up, foot.Contains("Hand") ? 0.05f : -0.04f);
            pose[foot] = new(-30, 0, left ? -70 : 70);
        }
        return pose;
    }

    /// <summary>
    /// A joint that a one-off movement turns must be listed here or in Feet(), or it gets no
    /// closing key. The one instance serves several timelines, so don't write to it.
    /// </summary>
    private static readonly Pose rest = new()
    {
        [Pose.Place] = default,
        [Hips] = default,
        [QuadrupedSkeleton.Rump] = default,
        [Belly] = default,
        [Waist] = default,
        [Chest] = default,
        [Joints.Neck] = default,
        [Head] = default,
        [QuadrupedSkeleton.Jaw] = default
    };

    /// <summary>
    /// Steps are offsets from where a foot rests, so zero plants it there while the body moves
    /// above.
    /// </summary>
    private static Pose Feet() => Front(0, 0).With(Hind(0, 0));

    /// <summary>
    /// Lunge uses this to bring the hind feet after the body: lifted at frame 9.5, down at 12 with
    /// 0.7 of the reach, back in place at 23.
    /// </summary>
    private static Pose Hind(float up, float forward) => new()
    { [Pose.Step(FootL)] = new(0, up, forward), [FootL] = default, [Pose.Step(FootR)] = new(0, up, forward), [FootR] = default };

    /// <summary>
    /// In Lunge the front feet land at frame 13 with 1.2 of the reach, one frame after the body has
    /// arrived, so that they catch it ahead of its weight.
    /// </summary>
    private static Pose Front(float up, float forward) => new()
    { [Pose.Step(HandL)] = new(0, up, forward), [HandL] = default, [Pose.Step(HandR)] = new(0, up, forward), [HandR] = default };

    /// <summary>
    /// Shifts are parts of a round, in the order left hind, left front, right hind, right front.
    /// The timeline given in is also returned, so that callers can chain waves on to it.
    /// </summary>
    private static PoseTimeline Legs(PoseTimeline timeline, Gait gait, float leftBack, float leftFront, float rightBack, float rightFront)
    {
        gait.AddTo(timeline, FootL, leftBack, -0.02f, 0);
        gait.AddTo(timeline, HandL, leftFront, -0.02f, 0);
        gait.AddTo(timeline, FootR, rightBack, -0.02f, 0);
        gait.AddTo(timeline, HandR, rightFront, -0.02f, 0);
        return timeline;
    }

    /// <summary>
    /// Serves as both walk and run for hopping animals; only speed, frames and height differ. The
    /// height scales the rise of the body as well as the gait: 0.12 gives a wave of 0.06, and the
    /// 0.24 of a run gives 0.12.
    /// </summary>
    private static PoseTimeline Hop(float speed, int frames, float high)
    {
        var gait = new Gait(frames, speed, 0.34f, high * 0.6f) { Roll = (4, 40) };
        // Left and right are only 0.02 and 0.06 of a round apart, so each pair lands almost
        // together without looking stiff.
        return Legs(new PoseTimeline(frames, repeats: true), gait, 0, 0.44f, 0.02f, 0.5f)
            .Wave(Pose.Place, new(0, high * 0.5f, 0), 1, 0.42f).Wave(Hips, new(16, 0, 0), 1, 0.2f)
            .Wave(Waist, new(14, 0, 0), 1, 0.55f).Wave(Chest, new(8, 0, 0), 1, 0.6f).Wave(Head, new(-10, 0, 0), 1, 0.4f);
    }
}
