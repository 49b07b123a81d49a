/*
 * Sets a small LeafTree and some Tufts into a turned stone ring filled with earth.
 */
namespace VQ.SampleContent;

/// <summary>A plum tree in a ring of stone.</summary>
internal sealed record PlantedTree(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone.Lighter(0.1f), earth = Palette.Earth.Darker(0.3f);
        s.BlockWalking(-1.25f, -1.25f, 1.25f, 1.25f);
        // The profile runs up the outside, over the rim and inwards to radius 0, which closes the
        // bed. Its earth lies between 0.4 and 0.46, and the plants' heights below follow from
        // that.
        s.Turned(Surface.Plain, 12,
        [
            (-0.5f, 1.4f, stone * 0.6f), (0.42f, 1.36f, stone), (0.46f, 1.3f, stone * 1.2f),
            (0.46f, 1.08f, stone * 1.2f), (0.4f, 1.06f, earth), (0.46f, 0, earth),
        ]);
        using (s.At(0, 0.4f, 0)) new LeafTree(Leaf.Blossom, Look, 4.6f).Draw(s);
        using (s.At(0, 0.42f, 0)) new Tufts(Leaf.Grass, Look, 5, 0.5f, 0.85f).Draw(s);
    }
}
