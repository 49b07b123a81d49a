/*
 * Models the bare head and neck in clay that the caller owns and has yet to mesh. Sculpt adds
 * shapes from the chest upwards, each tied to a joint and to one of three part numbers, by which a
 * painter can tell skin, ears and throat apart. Paired features are given for the left side alone.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Skull, face, ears and neck of everybody, before hair and paint.</summary>
internal static class Skull
{
    public const int Skin = 0, Ears = 1, Throat = 2;

    /// <param name="jaw">Width of the jaw, relative to the usual one.</param>
    /// <param name="throat">Thickness of the neck, relative to the usual one.</param>
    public static void Sculpt(Clay clay, bool woman, float jaw = 1, float nose = 1, float throat = 1)
    {
        var neck = (woman ? 0.03f : 0.036f) * throat;
        clay.On(Joints.Chest, Throat, 0.02f).Limb(new(0, 1.43f, 0.026f), new(0, 1.49f, 0.02f), neck * 1.3f, neck * 1.06f);
        // Starts at the point and radius where the chest's limb ends, so the throat has no step
        // although two joints move it.
        clay.On(Joints.Neck, Throat, 0.02f).Limb(new(0, 1.49f, 0.02f), new(0, 1.6f, 0.012f), neck * 1.06f, neck);
        clay.On(Joints.Head, Skin, 0.035f)
            .Ball(new(0, 1.702f, 0.016f), 0.071f, 0.087f, 0.088f)
            .Ball(new(0, woman ? 1.67f : 1.664f, -0.022f), 0.05f * jaw, woman ? 0.064f : 0.069f, 0.058f);
        clay.On(Joints.Head, Skin, 0.026f)
            .Limb(new(0.035f * jaw, 1.636f, 0.004f), woman ? new(0.002f, 1.596f, -0.056f) : new(0.005f, 1.589f, -0.057f),
                0.015f, woman ? 0.0075f : 0.0115f);
        clay.On(Joints.Head, Skin, 0.03f).Ball(new(0, 1.624f, -0.058f), 0.028f, 0.024f, woman ? 0.018f : 0.019f);
        // Only the tip of the nose grows with its factor; the root stays at 0.004.
        clay.On(Joints.Head, Skin, 0.014f)
            .Carve(new(0.034f, 1.674f, -0.091f), 0.021f, 0.012f, 0.017f)
            .Limb(new(0, 1.68f, -0.079f), new(0, 1.648f, woman ? -0.088f : -0.091f), 0.004f, (woman ? 0.006f : 0.007f) * nose);
        clay.On(Joints.Head, Ears, 0.006f)
            .Ball(new(0.071f, 1.664f, 0.01f), 0.007f, 0.024f, 0.014f, Quaternion.CreateFromYawPitchRoll(-0.3f, 0.2f, -0.08f));
    }
}
