using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>What is fought over, such as the stone in which a guild engraves its name.</summary>
internal static class WarThings
{
    public static Sculpture Seal(string texture, SKColor face) => Standing(texture, side: 256, shadow: 1.2f, thing => thing
        .Clay(0.04f, 300, Prop.Wood(Palette.Mist), c => c.Box(new(0, 0.2f, 0), 0.8f, 0.2f, 0.55f, 0.06f))
        .Clay(0.03f, 400, Prop.Wood(Palette.Mist.Lighter(0.2f)), c => c.Box(new(0, 1.3f, 0), 0.52f, 1, 0.18f, 0.12f))
        .Clay(0.02f, 300, Prop.Steel(face), c => c.Box(new(0, 1.4f, 0), 0.32f, 0.6f, 0.21f, 0.03f)));

    /// <param name="side">Width and height of the texture, in pixels.</param>
    public static Sculpture Standing(string texture, int side, float shadow, Action<Prop> shape)
    {
        var figure = new Sculpture(Oddities.HerbRig, texture, side);
        shape(new Prop(figure, JointWeights.Of(0), Matrix4x4.Identity));
        figure.File.Motion(new MotionBaker(Oddities.HerbRig, [], [], () => []).Bake("stand", WingMotions.Sway(2, 0, 1)), 1, 2);
        if (shadow > 0) GroundShadow.AddTo(figure.File, shadow, shadow);
        return figure;
    }
}
