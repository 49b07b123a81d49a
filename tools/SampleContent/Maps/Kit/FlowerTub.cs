/*
 * Draws a glazed tub with a plant, and blocks walking there. Look picks the glaze by its remainder
 * by 2 and the plant by 3, so the combinations repeat after six.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A glazed tub with a small plum tree or a bush in it.</summary>
internal sealed record FlowerTub(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint glaze = Look % 2 == 0 ? new SKColor(0xFF3E6B6A) : new SKColor(0xFF5A6FA0);
        Tint rim = Palette.OldGold.Darker(0.15f), earth = Palette.Earth.Darker(0.4f);
        s.BlockWalking(-0.5f, -0.5f, 0.5f, 0.5f);
        // The outline climbs the outside, crosses the rim at 0.7 and drops inside to the earth,
        // where the plant's foot is hidden at 0.6.
        s.Turned(Surface.Plain, 10,
        [
            (0, 0.34f, glaze * 0.6f), (0.2f, 0.5f, glaze * 0.9f), (0.5f, 0.54f, glaze * 1.15f), (0.6f, 0.5f, rim), (0.68f, 0.56f, rim),
            (0.7f, 0.46f, rim), (0.64f, 0.44f, earth), (0.66f, 0, earth),
        ]);
        using (s.At(0, 0.6f, 0))
            if (Look % 3 == 0) new Tufts(Leaf.Bush, Look, 3, 0.8f, 0.3f).Draw(s);
            else new LeafTree(Leaf.Blossom, Look, 2.1f).Draw(s);
    }
}
