/*
 * Builds keyframed timelines for bodies that fly or grow leaves. Hover and Fly share the looping
 * beat made in Wings, while Dive, Struck and Drop play once and start from the pose hanging. Dive
 * and Struck return to that pose, but Drop ends in Down. Sway loops for leaves, Shake plays once
 * and comes back to rest, and Wither ends in Withered. In the timelines that play once, the last
 * key sits at the frame count minus one, so a change of length has to move that key too.
 */
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>Motions of creatures that have wings or leaves in place of arms.</summary>
internal static class WingMotions
{
    /// <summary>
    /// The swing shrinks from shoulder to hand while its offset grows (0, 0.16, 0.3), so the joints
    /// don't turn in step and the wing bends as it beats. With size 30 the arm gets 30, the elbow
    /// 24 and the hand 21.
    /// </summary>
    private static PoseTimeline Wings(int frames, int beats, float size, float lean) => new PoseTimeline(frames, repeats: true)
        .At(0, new() { [Hips] = new(lean, 0, 0), [ArmL] = new(0, 0, 4), [ArmR] = new(0, 0, 4) })
        .Wave(ArmL, new(0, 0, size), beats).Wave(ArmR, new(0, 0, size), beats).Wave(ElbowL, new(0, 0, size * 0.8f), beats, 0.16f)
            .Wave(ElbowR, new(0, 0, size * 0.8f), beats, 0.16f)
        .Wave(HandL, new(0, 0, size * 0.7f), beats, 0.3f).Wave(HandR, new(0, 0, size * 0.7f), beats, 0.3f)
        .Wave(Pose.Place, new(0, -0.035f, 0), beats, 0.05f).Wave(Pose.Place, new(0.03f, 0.02f, 0));

    public static PoseTimeline Hover() => Wings(32, 2, 30, -12);

    /// <summary>
    /// One beat fills the loop, so fewer frames also mean faster beats: 11 or 14 frames each,
    /// against 16 in Hover.
    /// </summary>
    public static PoseTimeline Fly(bool fast) => Wings(fast ? 11 : 14, 1, fast ? 38 : 32, fast ? 46 : 24);

    /// <summary>Up, then down on the enemy with the teeth first.</summary>
    public static PoseTimeline Dive(float deep) => new PoseTimeline(25, repeats: false).At(0, hanging)
        .At(7, new()
        {
            [Pose.Place] = new(0, 0.22f, -0.2f),
            [Hips] = new(-30, 0, 0),
            [ArmL] = new(0, 0, 50),
            [ArmR] = new(0, 0, 50),
            [ElbowL] = new(0, 0, 30),
            [ElbowR] = new(0, 0, 30)
        })
        .At(13, new()
        {
            [Pose.Place] = new(0, -deep, 0.55f),
            [Hips] = new(54, 0, 0),
            [ArmL] = new(0, 0, -34),
            [ArmR] = new(0, 0, -34),
            [ElbowL] = new(0, 0, -30),
            [ElbowR] = new(0, 0, -30),
            [Head] = new(-30, 0, 0)
        }).At(24, hanging);

    /// <summary>
    /// The sign of side chooses the way the body is thrown: 1 shifts it to x = -0.08 and turns the
    /// hips by 20 and 24, -1 mirrors all three.
    /// </summary>
    public static PoseTimeline Struck(int side) => new PoseTimeline(12, repeats: false).At(0, hanging)
        .At(3, new()
        {
            [Pose.Place] = new(-0.08f * side, -0.08f, -0.16f),
            [Hips] = new(-34, 20 * side, 24 * side),
            [ArmL] = new(0, 0, -40),
            [ArmR] = new(0, 0, -40),
        })
            .At(11, hanging);

    /// <summary>
    /// The body reaches the ground at frame 16, bounces by 0.05 (from -1.13 to -1.08) at frame 18
    /// and settles again.
    /// </summary>
    public static PoseTimeline Drop() => new PoseTimeline(25, repeats: false).At(0, hanging)
        .At(5, new() { [Pose.Place] = new(0, 0.08f, -0.1f), [Hips] = new(-40, 0, 30), [ArmL] = new(0, 0, 60), [ArmR] = new(0, 0, 60) })
        .At(16, Down)
        .At(18, new() { [Pose.Place] = new(0, -1.08f, -0.1f) }).At(24, Down);

    /// <summary>
    /// Equals the last key of Drop, so a body held in this pose doesn't jump after the fall.
    /// </summary>
    public static readonly Pose Down = new()
    {
        [Pose.Place] = new(0, -1.13f, -0.1f),
        [Hips] = new(-86, 10, 0),
        [ArmL] = new(0, 0, -12),
        [ArmR] = new(0, 0, -8),
        [ElbowL] = new(0, 0, -14),
        [ElbowR] = new(0, 0, -20),
        [HandL] = new(0, 0, -20),
        [HandR] = new(0, 0, -14),
        [Head] = new(10, 24, 0),
        [Pose.Gaze] = default
    };

    /// <summary>
    /// Hips and arms repeat the first key that Hover gets from Wings (lean -12, arms 4); keep them
    /// equal, or motions that start here jump out of the hover. Joints at zero are listed so that
    /// the closing key brings them back as well.
    /// </summary>
    private static readonly Pose hanging = new()
    {
        [Pose.Place] = default,
        [Hips] = new(-12, 0, 0),
        [ArmL] = new(0, 0, 4),
        [ArmR] = new(0, 0, 4),
        [ElbowL] = default,
        [ElbowR] = default,
        [HandL] = default,
        [HandR] = default,
        [Head] = default
    };

    /// <summary>Leaves in a light wind.</summary>
    public static PoseTimeline Sway(int frames, float size, int times) => new PoseTimeline(frames, repeats: true)
        .Wave(Head, new(size, 0, size), times, 0.2f).Wave(Neck, new(size * 0.6f, 0, size * 0.5f), times)
        .Wave(ArmL, new(size, 0, size), times, 0.1f).Wave(ArmR, new(size, 0, -size), times, 0.3f)
        .Wave(LegL, new(-size, 0, size), times, 0.5f).Wave(LegR, new(-size, 0, -size), times, 0.7f);

    /// <summary>
    /// The swing back is half as large or less and goes the other way, such as 24 and then -12 for
    /// the neck, so the shaking dies down.
    /// </summary>
    public static PoseTimeline Shake() => new PoseTimeline(12, repeats: false)
        .At(0, new() { [ArmL] = default, [ArmR] = default, [Neck] = default })
        .At(3, new() { [ArmL] = new(16, 0, 14), [ArmR] = new(16, 0, 14), [Neck] = new(24, 0, 12) })
        .At(7, new() { [ArmL] = new(-8, 0, -6), [ArmR] = new(-8, 0, -6), [Neck] = new(-12, 0, -6) })
        .At(11, new() { [ArmL] = default, [ArmR] = default, [Neck] = default });

    public static PoseTimeline Wither() => new PoseTimeline(20, repeats: false)
        .At(0, new() { [ArmL] = default, [ArmR] = default, [LegL] = default, [LegR] = default, [Neck] = default })
        .At(19, Withered);

    public static readonly Pose Withered = new()
    {
        [ArmL] = new(34, 0, 24),
        [ArmR] = new(34, 0, 24),
        [LegL] = new(-34, 0, 24),
        [LegR] = new(-34, 0, 24),
        [Neck] = new(70, 20, 0),
        [Pose.Gaze] = default,
    };
}
