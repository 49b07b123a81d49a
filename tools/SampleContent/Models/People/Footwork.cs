using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>How the body stands in a fight; the arms are the weapon's affair.</summary>
internal static class Footwork
{
    /// <summary>The left foot ahead, knees bent, the body turned aside.</summary>
    public static readonly Pose Stance = new()
    {
        [Pose.Place] = new(0, -0.1f, 0.02f),
        [Pelvis] = new(3, -32, 0),
        [Waist] = new(3, 6, 0),
        [Chest] = new(3, 10, 0),
        [Pose.Step(FootL)] = new(0.03f, 0, 0.24f),
        [FootL] = new(0, 8, 0),
        [Pose.Step(FootR)] = new(0.05f, 0, -0.26f),
        [FootR] = new(0, 52, 0),
    };

    /// <summary>The weight on the front leg, its knee over the foot.</summary>
    public static readonly Pose Lunge = new()
    {
        [Pose.Place] = new(0.02f, -0.2f, 0.2f),
        [Pelvis] = new(8, 8, 0),
        [Waist] = new(6, 12, 0),
        [Chest] = new(4, 14, 0),
        [Pose.Step(FootL)] = new(0.03f, 0, 0.5f),
        [FootL] = new(0, 4, 0),
        [Pose.Step(FootR)] = new(0.05f, 0, -0.34f),
        [FootR] = new(-24, 42, 0),
    };

    /// <summary>The weight on the back leg, everything drawn away from the enemy.</summary>
    public static readonly Pose Coil = new()
    {
        [Pose.Place] = new(-0.03f, -0.16f, -0.12f),
        [Pelvis] = new(0, -48, -3),
        [Waist] = new(0, -16, 0),
        [Chest] = new(-2, -18, 0),
        [Pose.Step(FootL)] = new(0.03f, 0.02f, 0.2f),
        [FootL] = new(-8, 6, 0),
        [Pose.Step(FootR)] = new(0.05f, 0, -0.28f),
        [FootR] = new(0, 58, 0),
    };

    /// <summary>The side to the enemy, as when shooting.</summary>
    public static readonly Pose Aside = new()
    {
        [Pose.Place] = new(0, -0.08f, -0.03f),
        [Pelvis] = new(0, -58, 0),
        [Waist] = new(0, -12, 0),
        [Chest] = new(-2, -12, 0),
        [Pose.Step(FootL)] = new(0.03f, 0, 0.27f),
        [FootL] = new(0, 20, 0),
        [Pose.Step(FootR)] = new(0.05f, 0, -0.27f),
        [FootR] = new(0, 74, 0),
    };
}
