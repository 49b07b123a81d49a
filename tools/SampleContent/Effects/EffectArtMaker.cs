using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>What the effects that the client builds by code need: a few pictures, a clip of mist, and a wing beat.</summary>
public sealed class EffectArtMaker : IMaker
{
    private const int OakSide = 256;

    public IReadOnlyList<string> Sources => ["Effects/", "Models/VqcmFile.cs", "Models/VqcmClip.cs"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new("the auras", () =>
        {
            files.AddResource("SkillVisuals/NpcRuneSeal.png", RuneSeal.Paint().EncodePng());
            files.AddResource("SkillVisuals/DevaElements.bytes", ElementMist.Write());
        }),
        new("the violet wings", () =>
        {
            files.AddResource("VioletWingGrid.png", VioletFeathers.Paint().EncodePng());
            files.AddContent("chars/player/man/part/costume_wing_50.vqcm", WingBeat.Write());
        }),
        new("oak grain", () =>
            files.AddResource("RererFestival/RererOak.png", Drawing.Fill(OakSide, OakSide, Oak).EncodePng(opaque: true))),
    ];

    // Grey, without a seam; the grain runs up the picture.
    private static SKColor Oak(int x, int y)
    {
        var u = (float)x / OakSide;
        var v = (float)y / OakSide;
        var rings = float.SinPi(2 * (u * 14 + 3.5f * TileableNoise.Layers(u * 4, v * 2, 4, 2, 801, 2)));
        var pores = TileableNoise.At(u * 128, v * 12, 128, 12, 803);
        return SKColors.Black.Lighter(0.72f + 0.16f * MathF.Sqrt(MathF.Abs(rings)) * MathF.Sign(rings + 0.6f) + 0.24f * (pores - 0.5f));
    }
}
