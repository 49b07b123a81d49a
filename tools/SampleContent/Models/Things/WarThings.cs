using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// What is fought over: a castle's gate, and the stone in which a guild engraves its name. Each is mirrored from one half.
/// </summary>
internal static class WarThings
{
    public static Sculpture Gate(string texture) => Standing(texture, 0, thing =>
    {
        thing.Clay(0.08f, 500, Thing.Wood(Palette.Pillar), c => c.Box(new(1.76f, 2.6f, 0), 1.72f, 2.6f, 0.25f, 0.06f));
        foreach (var height in (float[])[0.7f, 2.6f, 4.5f])
            thing.Clay(0.05f, 200, Thing.Steel(Palette.OldGold), c => c.Box(new(1.76f, height, 0), 1.68f, 0.13f, 0.32f, 0.04f));
    });

    public static Sculpture Seal(string texture, SKColor face) => Standing(texture, 1.2f, thing => thing
        .Clay(0.04f, 300, Thing.Wood(Palette.Mist), c => c.Box(new(0, 0.2f, 0), 0.8f, 0.2f, 0.55f, 0.06f))
        .Clay(0.03f, 400, Thing.Wood(Palette.Mist.Lighter(0.2f)), c => c.Box(new(0, 1.3f, 0), 0.52f, 1, 0.18f, 0.12f))
        .Clay(0.02f, 300, Thing.Steel(face), c => c.Box(new(0, 1.4f, 0), 0.32f, 0.6f, 0.21f, 0.03f)));

    private static Sculpture Standing(string texture, float shadow, Action<Thing> shape)
    {
        var figure = new Sculpture(Oddities.HerbRig, texture, 256);
        shape(new Thing(figure, Skin.Of(0), Matrix4x4.Identity));
        figure.File.Motion(new Performer(Oddities.HerbRig, [], [], () => []).Perform("stand", Flutter.Sway(2, 0, 1)), 1, 2);
        if (shadow > 0) GroundShadow.AddTo(figure.File, shadow, shadow);
        return figure;
    }
}
