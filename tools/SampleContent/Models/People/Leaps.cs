/*
 * Builds the three stages of a long jump: a take-off that ends in the air, a repeating flight, and
 * a landing that starts in the air and ends standing. Leap and Land play once over ten frames,
 * while Glide loops for as long as the flight lasts. Keys set the height of the body and the steps
 * of the feet separately, so both have to be raised for the figure to leave the ground.
 */
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>The art of light feet.</summary>
internal static class Leaps
{
    /// <summary>Down into the knees, and up from the ground.</summary>
    public static PoseTimeline Leap() => new PoseTimeline(10, repeats: false).At(0, Steps.Standing)
        .At(4, new()
        {
            [Pose.Place] = new(0, -0.26f, 0),
            [Waist] = new(20, 0, 0),
            [Chest] = new(12, 0, 0),
            [ArmL] = new(-50, 0, 20),
            [ArmR] = new(-50, 0, 20),
            [Pose.Step(FootL)] = new(0.02f, 0, 0.03f),
            [Pose.Step(FootR)] = new(0.03f, 0, -0.03f),
            [FootL] = new(0, 10, 0),
            [FootR] = new(0, 10, 0)
        })
        .At(9, new()
        {
            [Pose.Place] = new(0, 0.2f, 0.05f),
            [Hips] = new(18, 0, 0),
            [Waist] = default,
            [Chest] = new(-6, 0, 0),
            [ArmL] = new(-46, 0, 28),
            [ArmR] = new(-46, 0, 30),
            [Pose.Step(FootL)] = new(0, 0.26f, 0.1f),
            [FootL] = new(-50, 0, 0),
            [Pose.Step(FootR)] = new(0, 0.2f, -0.3f),
            [FootR] = new(-76, 0, 0)
        });

    /// <summary>
    /// Both air and crouch are laid over Standing, so joints they leave out take its values. That
    /// is how the feet, spread 0.2 ahead and behind at frame 0, are back under the body by frame 4,
    /// where the knees take up a drop of 0.24.
    /// </summary>
    public static PoseTimeline Land() => new PoseTimeline(10, repeats: false)
        .At(0, Steps.Standing.With(new()
        {
            [Pose.Place] = new(0, 0.06f, 0.05f),
            [Hips] = new(16, 0, 0),
            [ArmL] = new(-40, 0, 30),
            [ArmR] = new(-40, 0, 30),
            [Pose.Step(FootL)] = new(0, 0.12f, 0.2f),
            [FootL] = new(-20, 0, 0),
            [Pose.Step(FootR)] = new(0, 0.16f, -0.2f),
            [FootR] = new(-50, 0, 0)
        }))
        .At(4, Steps.Standing.With(new()
        {
            [Hips] = default,
            [Pose.Place] = new(0, -0.24f, 0),
            [Waist] = new(18, 0, 0),
            [Chest] = new(10, 0, 0),
            [ArmL] = new(20, 0, 36),
            [ArmR] = new(10, 0, 36)
        })).At(9, Steps.Standing);

    /// <summary>Long leaps close to the ground, the arms behind like wings.</summary>
    public static PoseTimeline Glide()
    {
        // Two strides of 12 frames each. No key is set at 24, since the loop comes back to frame 0
        // there.
        var timeline = new PoseTimeline(24, repeats: true);
        // The height of the stride, left foot ahead and right foot trailing, both well off the
        // ground.
        Pose leap = new()
        {
            [Pose.Place] = new(0, 0.1f, 0.05f),
            [Hips] = new(26, 0, 0),
            [Chest] = new(-6, 0, 0),
            [ArmL] = new(-52, 0, 26),
            [ElbowL] = new(12, 0, 0),
            [ArmR] = new(-48, 0, 30),
            [ElbowR] = new(12, 0, 0),
            [HandR] = new(-40, 0, 0),
            [Pose.Step(FootL)] = new(-0.03f, 0.38f, 0.36f),
            [FootL] = new(-16, 0, 0),
            [Pose.Step(FootR)] = new(-0.03f, 0.34f, -0.62f),
            [FootR] = new(-84, 0, 0),
        };
        // The left foot comes down to 0.02 under the body while the right stays up at 0.3. No arm
        // is named here.
        Pose touch = new()
        {
            [Pose.Place] = new(0, -0.03f, 0.05f),
            [Pose.Step(FootL)] = new(-0.05f, 0.02f, 0.08f),
            [FootL] = new(-20, 0, 0),
            [Pose.Step(FootR)] = new(-0.05f, 0.3f, -0.3f),
            [FootR] = new(-70, 0, 0)
        };
        // The second stride is the first one mirrored, 12 frames later: 0 becomes 12 and 7 becomes
        // 19. ArmR and HandR are then put back from leap, so the right arm does not swap poses
        // with the left at each stride; ElbowR needs no such care, as both elbows are set to 12.
        return timeline.At(0, leap).At(7, touch).At(12, leap.Mirrored().With(new() { [ArmR] = leap[ArmR], [HandR] = leap[HandR] }))
            .At(19, touch.Mirrored()).Wave(Chest, new(0, 8, 0), 1, 0.2f);
    }
}
