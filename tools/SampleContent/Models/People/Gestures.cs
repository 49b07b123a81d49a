/*
 * Builds short one-shot body gestures as timelines of posed frames. Each method makes a new
 * timeline that starts and ends on the standing pose, its last key one frame short of the length
 * given, so a gesture can follow or precede plain standing without a jump. Frames between mostly
 * name just the joints that matter to them. The folded hands in Salute are shared by Bow and
 * Kowtow, so a change there shows in both.
 */
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>What people say without words.</summary>
internal static class Gestures
{
    /// <summary>The fist in the palm before the chest, as who practises an art greets another.</summary>
    public static PoseTimeline Bow(float deep = 1) => new PoseTimeline(30, repeats: false).At(0, Steps.Standing)
        .At(8, Salute).At(11, Salute).At(17, Salute.With(new()
        {
            [Pelvis] = new(14 * deep, 0, 0),
            [Waist] = new(12 * deep, 0, 0),
            [Chest] = new(8 * deep, 0, 0),
            [Head] = new(22 * deep, 0, 0),
            [Pose.Place] = new(0, -0.02f, -0.07f * deep)
        }))
        .At(21, Salute.With(new() { [Pelvis] = new(13 * deep, 0, 0) })).At(29, Steps.Standing);

    /// <summary>A small bow; what the hands are busy with stays where it is.</summary>
    public static PoseTimeline Greet(Pose arms)
    {
        // The caller's arms are laid over Standing once and used for the first and last key. The
        // keys between name no arm joint; adding one there would pull the hands off what they
        // hold.
        var upright = Steps.Standing.With(arms);
        return new PoseTimeline(36, repeats: false).At(0, upright)
            .At(4, new() { [Waist] = new(-3, 0, 0), [Chest] = new(-4, 0, 0), [Head] = new(-5, 0, 0) })
            .At(13, new()
            {
                [Pelvis] = new(10, 0, 0),
                [Waist] = new(9, 0, 0),
                [Chest] = new(8, 0, 0),
                [Head] = new(18, 0, 0),
                [Pose.Place] = new(0, -0.015f, -0.05f),
            })
            .At(19, new() { [Pelvis] = new(9, 0, 0), [Waist] = new(8, 0, 0), [Head] = new(16, 0, 0) }).At(35, upright);
    }

    /// <summary>
    /// Chest and Head are set to zero on purpose, so that a key with this pose also straightens
    /// them. Bow lays its bend over it with With and relies on Salute itself staying unchanged.
    /// </summary>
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

    /// <summary>
    /// A dip of 0.1 at frame 6 gathers for the rise at 13. The arms then go from 150 to 128 and
    /// back to 152 while the elbows fold to 60 and open to 20, which reads as a second throw of the
    /// hands.
    /// </summary>
    public static PoseTimeline Cheer() => new PoseTimeline(40, repeats: false).At(0, Steps.Standing)
        .At(6, new() { [Pose.Place] = new(0, -0.1f, 0), [Chest] = new(12, 0, 0) })
        .At(13, new()
        {
            [Pose.Place] = new(0, 0.02f, 0),
            [Chest] = new(-14, 0, 0),
            [Head] = new(-14, 0, 0),
            [ArmL] = new(150, 0, 26),
            [ElbowL] = new(24, 0, 0),
            [ArmR] = new(150, 0, 26),
            [ElbowR] = new(24, 0, 0)
        })
        .At(19, new() { [ArmL] = new(128, 0, 30), [ElbowL] = new(60, 0, 0), [ArmR] = new(128, 0, 30), [ElbowR] = new(60, 0, 0) })
            .At(25, new()
            {
                [ArmL] = new(152, 0, 24),
                [ElbowL] = new(20, 0, 0),
                [ArmR] = new(152, 0, 24),
                [ElbowR] = new(20, 0, 0),
                [Chest] = new(-12, 0, 0),
            })
            .At(39, Steps.Standing);

    /// <summary>
    /// The right hand alone goes to the face. Its arm is given again at 36 with nearly the values
    /// of 12, so it stays up while the head sways from 10 to -10, and sinks only on the way to the
    /// last key.
    /// </summary>
    public static PoseTimeline Weep() => new PoseTimeline(50, repeats: false).At(0, Steps.Standing)
        .At(12, new()
        {
            [Waist] = new(12, 0, 0),
            [Chest] = new(16, 0, 0),
            [Head] = new(34, 0, 0),
            [ArmR] = new(70, -16, 4),
            [ElbowR] = new(124, 0, 0),
            [HandR] = new(0, 0, 30)
        })
        .At(20, new() { [Head] = new(30, 10, 0) }).At(28, new() { [Head] = new(34, -10, 0) })
            .At(36, new()
            {
                [Waist] = new(11, 0, 0),
                [Chest] = new(15, 0, 0),
                [Head] = new(30, 0, 0),
                [ArmR] = new(70, -16, 4),
                [ElbowR] = new(120, 0, 0),
            })
            .At(49, Steps.Standing);

    /// <summary>
    /// Two nods, the second weaker: the head goes to 26, back past level to -4, then to 22.
    /// </summary>
    public static PoseTimeline Nod() => new PoseTimeline(30, repeats: false).At(0, Steps.Standing)
        .At(7, new() { [Head] = new(26, 0, 0), [Chest] = new(5, 0, 0) })
        .At(12, new() { [Head] = new(-4, 0, 0) }).At(18, new() { [Head] = new(22, 0, 0) }).At(29, Steps.Standing);

    /// <summary>
    /// The head swings 26, -26, 24 and dies out at -8. The forearm waves through the turn of ElbowR
    /// alone, 0, 40, -10, while the upper arm is set once at frame 7.
    /// </summary>
    public static PoseTimeline Refuse() => new PoseTimeline(34, repeats: false).At(0, Steps.Standing)
        .At(7, new() { [Head] = new(0, 26, 0), [ArmR] = new(56, 10, 10), [ElbowR] = new(88, 0, 0), [HandR] = new(20, 0, 0) })
        .At(13, new() { [Head] = new(0, -26, 0), [ElbowR] = new(88, 40, 0) })
        .At(19, new() { [Head] = new(0, 24, 0), [ElbowR] = new(88, -10, 0) })
            .At(25, new() { [Head] = new(0, -8, 0) }).At(33, Steps.Standing);

    /// <summary>On the knees, the forehead to the ground.</summary>
    public static PoseTimeline Kowtow()
    {
        // The zeros for Waist, Chest and Head undo the deep bend of down when this pose returns at
        // frame 56. It names no arms; those come from Salute.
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
        // Only the bend and the arms are new here; the lowered body and the feet drawn back come
        // from kneeling.
        var down = kneeling.With(new()
        {
            [Pelvis] = new(50, 0, 0),
            [Waist] = new(24, 0, 0),
            [Chest] = new(14, 0, 0),
            [Head] = new(30, 0, 0),
            [ArmL] = new(136, -14, 0),
            [ElbowL] = new(40, 0, 0),
            [ArmR] = new(136, -14, 0),
            [ElbowR] = new(40, 0, 0),
            [Pose.Gaze] = default
        });
        // Gaze has keys of its own on frames 0 and 58, each after the pose of the same frame, and
        // is zero while the body is down. The pose down stands at both 38 and 46 to hold the
        // forehead to the ground.
        return new PoseTimeline(70, repeats: false).At(0, Steps.Standing).At(0, new() { [Pose.Gaze] = new(0.75f, 0, 0) })
            .At(14, Salute).At(24, kneeling).At(27, Salute).At(38, down)
            .At(46, down).At(56, kneeling).At(58, Salute).At(58, new() { [Pose.Gaze] = new(0.75f, 0, 0) }).At(69, Steps.Standing);
    }
}
