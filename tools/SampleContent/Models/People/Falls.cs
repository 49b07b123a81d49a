/*
 * Builds the key frames for people who are hit, who collapse and who are thrown back. Struck
 * starts and ends in the pose it is given, while Fall and Flung leave that pose for good and end
 * in Lying and Far. Rest then holds such a final pose in a loop. Both falls add a second set of
 * keys at frame 0, which gives gaze, hips, head, the aim of the right hand and Flat a defined
 * start whatever the ready pose contains.
 */
using System.Numerics;
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>How people take a blow, and how they fall.</summary>
internal static class Falls
{
    /// <summary>Aims of the right hand, so that what it holds sinks to the ground with the body.</summary>
    private static readonly Vector3 raised = new(20, 0, 0), flat = new(0, -50, 90);

    /// <summary>Struck from the front, or from a side: 1 is the left, -1 the right.</summary>
    public static PoseTimeline Struck(int side, Pose ready) => new PoseTimeline(12, repeats: false).At(0, ready)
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

    /// <summary>The knees give way, then the body falls on its back.</summary>
    public static PoseTimeline Fall(Pose ready) => new PoseTimeline(25, repeats: false).At(0, ready)
        .At(0, new() { [Pose.Gaze] = new(0.75f, 0, 0), [Hips] = default, [Head] = default, [Pose.Aim(HoldR)] = raised, [Pose.Flat] = default })
        .At(4, new()
        {
            [Chest] = new(-18, 10, 0),
            [Head] = new(-22, 0, 0),
            [Pose.Place] = new(0, -0.12f, -0.1f),
            [ArmL] = new(30, 0, 60),
            [ArmR] = new(30, 0, 66),
        })
        .At(10, new()
        {
            [Pose.Place] = new(0.03f, -0.5f, -0.26f),
            [Hips] = new(-24, 6, 0),
            [Pelvis] = default,
            [Waist] = new(12, 0, 0),
            [Chest] = new(10, 6, 0),
            [Pose.Gaze] = new(0.4f, 0, 0),
            [Pose.Flat] = new(0.3f, 0, 0),
        })
        .At(16, Lying.With(new() { [Pose.Place] = Lying[Pose.Place] + new Vector3(0, 0.02f, 0.02f), [Head] = new(26, 0, 0) }))
        .At(18, new() { [Hips] = new(-84, 6, 0), [Pose.Place] = Lying[Pose.Place] + new Vector3(0, 0.03f, 0) }).At(24, Lying);

    /// <summary>Thrown off the feet.</summary>
    public static PoseTimeline Flung(Pose ready) => new PoseTimeline(25, repeats: false).At(0, ready)
        .At(0, new() { [Pose.Gaze] = new(0.75f, 0, 0), [Hips] = default, [Head] = default, [Pose.Aim(HoldR)] = raised, [Pose.Flat] = default })
        .At(3, new() { [Pose.Place] = new(0, -0.06f, -0.15f), [Chest] = new(24, 0, 0), [Waist] = new(16, 0, 0) })
        .At(9, new()
        {
            [Pose.Place] = new(0, 0.12f, -0.75f),
            [Hips] = new(-58, 0, 0),
            [Pose.Gaze] = new(0.2f, 0, 0),
            [Pose.Flat] = new(0.3f, 0, 0),
            [ArmL] = new(70, 0, 40),
            [ArmR] = new(70, 0, 46),
            [Pose.Step(FootL)] = new(0.05f, 0.6f, -0.1f),
            [Pose.Step(FootR)] = new(0.06f, 0.45f, -0.2f),
            [FootL] = new(40, 0, 0),
            [FootR] = new(30, 0, 0)
        })
        .At(16, Far.With(new() { [Head] = new(30, 0, 0) }))
        .At(18.5f, new() { [Pose.Place] = Far[Pose.Place] + new Vector3(0, 0.07f, -0.05f), [Hips] = new(-80, 0, 0) })
            .At(24, Far);

    /// <summary>
    /// One key is enough, because nothing moves. Pass the pose in which the fall ended, Lying after
    /// Fall and Far after Flung, or the body jumps when the clips change.
    /// </summary>
    public static PoseTimeline Rest(Pose lying) => new PoseTimeline(2, repeats: true).At(0, lying);

    /// <summary>
    /// Fall places its last keys relative to this pose, so a change here moves them too: the height
    /// goes from -0.81 at frame 16 to -0.80 at 18 and settles at -0.83 at 24, a small rebound. The
    /// pelvis is modelled around 0.965, which leaves its middle about 0.135 above the ground.
    /// Entries set to default state a zero angle outright instead of leaving the joint unnamed. The
    /// field must follow flat and precede Far, as static fields are set in textual order.
    /// </summary>
    public static readonly Pose Lying = new()
    {
        [Pose.Gaze] = default,
        [Pose.Flat] = Vector3.UnitX,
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
        [Pose.Aim(HoldR)] = flat,
        [Pose.Step(FootL)] = new(0.02f, 0.02f, 0.42f),
        [FootL] = new(66, 34, 0),
        [Pose.Step(FootR)] = new(0.02f, 0.02f, 0.38f),
        [FootR] = new(56, 40, 0),
    };

    /// <summary>
    /// The body lies 0.65 farther back than in Lying, and the feet need their own shift of 0.68 and
    /// 0.60 to stay with it. When Place changes, change both steps as well. Angles not named here,
    /// such as those of hips and arms, come from Lying.
    /// </summary>
    public static readonly Pose Far = Lying.With(new()
    {
        [Pose.Place] = new(0, -0.83f, -1.05f),
        [Pose.Step(FootL)] = new(0.02f, 0.02f, -0.26f),
        [Pose.Step(FootR)] = new(0.02f, 0.02f, -0.22f),
        [FootR] = new(70, 30, 0),
    });
}
