using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The tuft of leaves that the client puts on the plants of skills, in place of their models' own texture.</summary>
internal sealed class SkillPlantMaker : IMaker
{
    private const int Side = 256;
    private const string Leaf = "M0 0C-17-70-15-150 0-236C15-150 17-70 0 0Z";
    private const string Rib = "M0 0V-215";

    // From the outermost pair, which lies behind the others, to the middle leaf.
    private static readonly (float Degrees, float Size)[] leaves =
        [(-52, 0.6f), (50, 0.62f), (-33, 0.8f), (31, 0.84f), (-15, 0.95f), (16, 0.92f), (0, 1)];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
        [new("the plant of skills", () => files.AddResource("SkillPlant.png", Bleed.Into(Drawing.Draw(Side, Side, Tuft)).EncodePng()))];

    private static void Tuft(SKCanvas canvas)
    {
        using var blade = Drawing.Gradient(default, new(0, -Side), Palette.Jade.Darker(0.6f), Palette.Jade, Palette.Jade.Lighter(0.4f));
        using var line = Drawing.Pen(Palette.Jade.Darker(0.55f), 1.5f);
        foreach (var (degrees, size) in leaves)
        {
            canvas.Save();
            canvas.Translate(Side / 2f, Side - 4);
            canvas.RotateDegrees(degrees);
            canvas.Scale(size);
            canvas.DrawOutline(Leaf, blade);
            canvas.DrawOutline(Leaf, line);
            canvas.DrawOutline(Rib, line);
            canvas.Restore();
        }
    }
}
