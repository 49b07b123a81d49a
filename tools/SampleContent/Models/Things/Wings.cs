using System.Numerics;
using VQ.Game;

namespace VQ.SampleContent;

/// <summary>A costume for the back: feathers that open and close by themselves. It is hung on the chest.</summary>
internal static class Wings
{
    private const string Left = "Wing_L", Right = "Wing_R";

    private static readonly Rig rig = new Rig().Add("wings", null, default).Pair(Left, "wings", new(0.05f, 0.06f, 0.13f));

    public static Sculpture Make(string texture, float scale)
    {
        var figure = new Sculpture(rig, texture, 256, scale, Vqcm.FlagPart);
        for (var side = 1; side >= -1; side -= 2)
            for (var i = 0; i < 9; i++)
            {
                // From the long ones that point up to the short ones that hang.
                var share = i / 8f;
                var (angle, length) = (0.45f + 2.05f * share, 0.78f - 0.42f * share);
                var root = new Vector3(side * (0.05f + 0.1f * (1 - share)), 0.06f + 0.1f * (1 - share), 0.135f + 0.006f * i);
                var way = new Vector3(side * MathF.Sin(angle), MathF.Cos(angle), 0.32f);
                var turn = Leg.Between(-Vector3.UnitY, way);
                Hoop At(float along, float wide) => new(root + way * (length * along) + new Vector3(0, -0.1f * along * along, 0), new(wide, 0.004f), turn);
                var feather = new Loft(6, 5, At(0, 0.008f), At(0.3f, 0.036f), At(0.7f, 0.046f), At(0.94f, 0.026f), At(1, 0.002f));
                figure.Add(feather.Of(_ => Skin.Of(rig.Find(side > 0 ? Left : Right))), (in Spot s) =>
                {
                    var shaft = Dye.Step(0.06f, 0.02f, Math.Abs(s.Share.X % 0.5f - 0.25f));
                    var tone = Vector3.Lerp(Dye.Of(Palette.Parchment), Dye.Of(Palette.Jade), Dye.Step(0.35f, 1, s.Share.Y));
                    return tone * (0.8f + 0.12f * MathF.Cos(s.Flat.Y * 300) + 0.12f * shaft);
                });
            }
        var score = new Score(80, repeats: true).Wave(Left, new(0, 16, 9)).Wave(Right, new(0, 16, 9));
        figure.File.Motion(new Performer(rig, [], [], () => []).Perform("open and close", score), 1);
        return figure;
    }
}
