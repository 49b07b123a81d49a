using VQ.World;

namespace VQ.SampleContent;

/// <summary>How the client draws each <see cref="Surface"/>.</summary>
internal static class SurfaceMaterials
{
    /// <param name="Metres">Size of the area that the texture covers, in metres; 0 if each face names its own part of the texture.</param>
    public sealed record SurfaceMaterial(string Name, string Texture, MatFlag Flags, float Metres, float Alpha = 1);

    private static readonly SurfaceMaterial[] all =
    [
        new("plain", "", 0, 1),
        new("cloth", "", MatFlag.TwoSided, 1),
        new("roof tiles", "tex/tiles.png", 0, 1.6f),
        new("masonry", "tex/masonry.png", 0, 4),
        new("rock", "tex/rock.png", 0, 4),
        new("joinery", "tex/joinery.png", 0, 0),
        new("leaves", "tex/leaves.png", MatFlag.AlphaTest | MatFlag.TwoSided, 0),
        new("water", "tex/water.png", MatFlag.AlphaBlend, 8, 0.86f),
        new("halo", "tex/halo.png", MatFlag.AlphaBlend, 0),
        new("flame", "tex/flame.png", MatFlag.AlphaBlend, 0),
        new("crystal", "", 0, 1, 0.99f),     // the client joins materials that differ in nothing but their names
    ];

    public static SurfaceMaterial Of(Surface surface) => all[(int)surface];

    /// <summary>One for each <see cref="Surface"/>, in its order.</summary>
    public static MaterialRec[] Materials() => [.. all.Select(grain => new MaterialRec
    {
        Name = grain.Name,
        Texture = grain.Texture,
        Flags = grain.Flags,
        Alpha = grain.Alpha,
        TextureIndex = -1,
    })];
}
