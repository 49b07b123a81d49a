using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The chest that a boss has guarded: red lacquer, with bands and a lock of gold. One talks to it as to a person.</summary>
internal static class TreasureChest
{
    private static readonly SKColor lacquer = Palette.Pillar;

    public static Sculpture Make(string texture)
    {
        var figure = new Sculpture(Oddities.HerbRig, texture, 256);
        new Prop(figure, JointWeights.Of(0), Matrix4x4.Identity)
            .Clay(0.02f, 300, Prop.Wood(lacquer.Darker(0.2f)), c => c.Box(new(0, 0.25f, 0), 0.55f, 0.25f, 0.36f, 0.02f))
            .Clay(0.02f, 400, Prop.Wood(lacquer), c => c.Box(new(0, 0.6f, 0), 0.57f, 0.13f, 0.38f, 0.11f))
            .Clay(0.014f, 700, Prop.Steel(Palette.Gold), c => c.Box(new(0.34f, 0.37f, 0), 0.04f, 0.375f, 0.395f, 0.035f))
            .Clay(0.01f, 150, Prop.Steel(Palette.Gold), c => c.Box(new(0, 0.47f, -0.39f), 0.08f, 0.1f, 0.025f, 0.02f));
        figure.File.Motion(new MotionBaker(Oddities.HerbRig, [], [], () => []).Bake("stand", WingMotions.Sway(2, 0, 1)), 1, 2);
        GroundShadow.AddTo(figure.File, 0.9f, 0.7f);
        return figure;
    }
}
