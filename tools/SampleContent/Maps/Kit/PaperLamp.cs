using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A red paper lantern with its light. It hangs around the origin.</summary>
internal static class PaperLamp
{
    private static readonly Tint gold = Palette.OldGold, silk = Tint.Shining(new(0xFFF2502A)), heart = Tint.Shining(new(0xFFFFB45A));

    /// <param name="light">Colour and strength of the light on the walls around it.</param>
    /// <param name="reach">Range of the light in metres.</param>
    public static void Draw(ObjectMeshBuilder s, Vector3 light, float reach, float size = 1)
    {
        using (s.At(0, 0, 0, scale: size))
            s.Turned(Surface.Plain, 10,
            [
                (-0.6f, 0.02f, gold), (-0.31f, 0.03f, gold), (-0.27f, 0.13f, gold), (-0.26f, 0.14f, silk),
                (-0.1f, 0.3f, heart), (0.08f, 0.31f, heart),
                (0.25f, 0.15f, silk), (0.29f, 0.12f, gold), (0.31f, 0.012f, gold), (0.75f, 0.01f, gold),
            ]);
        s.Lamp(0, 0, 0, light, reach, 1.7f * size);
    }
}
