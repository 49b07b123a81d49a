/*
 * Holds the pose of a person on the heels and the timelines that lead into it, keep it alive and
 * leave it. Down ends in OnHeels, Still and Struck start from it, and so does Up, so they join
 * without a jump. A change to OnHeels therefore changes all four.
 */
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>Sitting on the ground: to gather strength, to sell, to talk.</summary>
internal static class Seat
{
    /// <summary>On the heels, the hands on the thighs: so a robe covers the legs.</summary>
    public static readonly Pose OnHeels = new()
    {
        [Pose.Place] = new(0, -0.62f, -0.08f),
        [Pelvis] = new(2, 0, 0),
        [Waist] = new(-2, 0, 0),
        [Chest] = new(-3, 0, 0),
        [Head] = new(6, 0, 0),
        [ArmL] = new(6, 0, 10),
        [ElbowL] = new(50, -14, 0),
        [HandL] = default,
        [ArmR] = new(6, 0, 10),
        [ElbowR] = new(50, -14, 0),
        [HandR] = default,
        [Pose.Step(FootL)] = new(0, 0, -0.3f),
        [FootL] = new(-84, 0, 0),
        [Pose.Step(FootR)] = new(0, 0, -0.3f),
        [FootR] = new(-84, 0, 0),
    };

    /// <summary>
    /// The body sinks 0.42 by key 8, leaning forward, and the full 0.62 by key 17. The equal last
    /// keys hold the pose.
    /// </summary>
    public static PoseTimeline Down() => new PoseTimeline(20, repeats: false).At(0, Steps.Standing)
        .At(8, new() { [Pose.Place] = new(0, -0.42f, -0.06f), [Waist] = new(20, 0, 0), [Chest] = new(14, 0, 0) })
        .At(17, OnHeels).At(19, OnHeels);

    public static PoseTimeline Up() => new PoseTimeline(20, repeats: false).At(0, OnHeels)
        .At(5, new() { [Waist] = new(22, 0, 0), [Chest] = new(16, 0, 0) })
        .At(10, new() { [Pose.Place] = new(0, -0.4f, 0.04f) }).At(17, Steps.Standing).At(19, Steps.Standing);

    /// <summary>
    /// The offsets let chest, arms and head follow the waist one after another.
    /// </summary>
    public static PoseTimeline Still() => new PoseTimeline(60, repeats: true)
        .At(0, OnHeels).Wave(Waist, new(-1.2f, 0, 0)).Wave(Chest, new(-2, 0, 0), 1, 0.05f)
        .Wave(Head, new(1.5f, 0, 0), 1, 0.3f).Wave(ArmL, new(0, 0, 1.5f), 1, 0.1f).Wave(ArmR, new(0, 0, 1.5f), 1, 0.1f);

    /// <summary>
    /// Thrown back within 3 keys, then 8 to recover.
    /// </summary>
    public static PoseTimeline Struck() => new PoseTimeline(12, repeats: false).At(0, OnHeels)
        .At(3, new() { [Waist] = new(-12, 6, 0), [Chest] = new(-12, 8, 4), [Head] = new(20, 0, 0) }).At(11, OnHeels);
}
