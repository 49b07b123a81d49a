/*
 * Builds a pair of feathered wings as a package of its own, with a motion that repeats. Make lofts
 * nine feathers for each side, binds each to the joint of its wing, and then bakes the waves of
 * those two joints. The feathers themselves do not bend; a wing turns as a whole.
 */
using System.Numerics;
using SkiaSharp;
using VQ.Actors;

namespace VQ.SampleContent;

/// <summary>A costume for the back: feathers that open and close by themselves. It is hung on the chest.</summary>
/// <param name="Span">1 for wings as wide as the arms.</param>
internal sealed record Wings(string File, SKColor Quill, SKColor Tip, float Span)
{
    public static readonly Wings[] All =
    [
        new("wing01", Palette.Parchment, Palette.Jade, 1),
        new("wing02", Palette.Gold, new(0xFFD0402A), 1.25f),
        new("wing03", Palette.NightBlue, new(0xFF8FB8F0), 1.4f),
    ];

    /// <summary>
    /// These names tie together the rig, the feathers' weights and the timeline.
    /// </summary>
    private const string Left = "Wing_L", Right = "Wing_R";

    private static readonly Rig rig = new Rig().Add("wings", null, default).Pair(Left, "wings", new(0.05f, 0.06f, 0.13f));

    public Sculpture Make(string texture, float scale)
    {
        var figure = new Sculpture(rig, texture, 256, scale, Vqcm.FlagPart);
        for (var side = 1; side >= -1; side -= 2)
            for (var i = 0; i < 9; i++)
            {
                // From the long ones that point up to the short ones that hang.
                var share = i / 8f;
                // Measured from straight up: 0.5 for the first feather, 2.4 for the last, which
                // points down and outwards.
                var angle = 0.5f + 1.9f * share;
                // Span stretches the length only, not widths or roots: at 1.4 the feathers run
                // from 1.036 to 0.532.
                var length = Span * (0.74f - 0.36f * share);
                var root = new Vector3(side * (0.05f + 0.1f * (1 - share)), 0.06f + 0.1f * (1 - share), 0.135f + 0.006f * i);
                var way = new Vector3(side * MathF.Sin(angle), MathF.Cos(angle), 0.32f);
                var turn = TwoBoneLimb.Between(-Vector3.UnitY, way);
                // The sag grows with the square of the distance, so the root stays put and the tip
                // drops by 0.1.
                Hoop At(float along, float wide) =>
                    new(root + way * (length * along) + new Vector3(0, -0.1f * along * along, 0), new(wide, 0.004f), turn);
                var feather = new Loft(6, 5, At(0, 0.012f), At(0.35f, 0.05f), At(0.72f, 0.078f), At(0.93f, 0.052f), At(1, 0.004f));
                figure.Add(feather.Of(_ => JointWeights.Of(rig.Find(side > 0 ? Left : Right))), (in SurfacePoint s) =>
                {
                    // The shaft runs along the middle of both faces, at 0.25 and 0.75 of the way
                    // around.
                    var shaft = Wash.SmoothStep(0.06f, 0.02f, Math.Abs(s.Share.X % 0.5f - 0.25f));
                    var tone = Vector3.Lerp(ColorMath.Of(Quill), ColorMath.Of(Tip), Wash.SmoothStep(0.35f, 1, s.Share.Y));
                    return tone * (0.84f + 0.05f * MathF.Cos(s.Flat.Y * 260) + 0.12f * shaft);
                });
            }
        var timeline = new PoseTimeline(80, repeats: true).Wave(Left, new(0, 16, 9)).Wave(Right, new(0, 16, 9));
        figure.File.Motion(new MotionBaker(rig, [], [], () => []).Bake("open and close", timeline), 1);
        return figure;
    }
}
