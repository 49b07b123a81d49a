/*
 * Makes six materials from one shader, which differ in texture and render queue, and paints the
 * mist and glow textures pixel by pixel. Make and Paint put what they create on one list, and
 * Dispose releases that list, so anything created past them would stay behind. The shader and the
 * atlas belong to the caller and are not on it.
 */
namespace VQ.Game.Effects;

/// <summary>What a pair of wings is drawn with. Their order among each other is fixed: light lies over feathers and mist.</summary>
internal sealed class WingMaterials : IDisposable
{
    private const int FirstQueue = 3000;

    private readonly List<IDisposable> made = [];
    private readonly Shader plain;

    public WingMaterials(Shader plain, Texture atlas)
    {
        this.plain = plain;
        Feather = Make("feather", order: -1, atlas);
        Feather.Set("_ZWrite", 1);      // or the dark underside would show through the top
        Mist = Make("mist", order: 0, Paint("cloud", 32, Cloud));
        Discharge = Make("plasma", order: 1);
        Glow = Make("glow", order: 3, Paint("halo", 96, Halo));
        Corona = Make("plasma", order: 4);
        Filament = Make("plasma", order: 5);
    }

    public Material Feather { get; }

    public Material Mist { get; }

    public Material Discharge { get; }

    public Material Glow { get; }

    public Material Corona { get; }

    public Material Filament { get; }

    public void Dispose() => made.ForEach(thing => thing.Dispose());

    private static Color Cloud(Vector2 pixel)
    {
        // Opacity falls from the centre to 0 at 16 pixels. The middle of an edge, 15.5 away, still
        // has 0.03, and the corners have none.
        var inside = Math.Clamp(1 - Vector2.Distance(pixel, new Vector2(15.5f)) / 16, 0, 1);
        return new Color(0.37f, 0.14f, 0.56f, inside * Perlin.Noise(0.15f * pixel.X, 0.15f * pixel.Y) * 0.76f);
    }

    private static Color Halo(Vector2 pixel)
    {
        var away = Vector2.Distance(pixel, new Vector2(47.5f)) / 47.5f;
        var core = MathF.Exp(-66 * away * away);
        // The last factor fades the halo over its outer tenth: at 0.95 of the radius it halves the
        // alpha, from 1 on it is 0, so the square picture shows no border.
        var alpha = Math.Min(1, core + 0.57f * MathF.Exp(-5 * away * away)) * Math.Clamp(10 * (1 - away), 0, 1);
        return new Color(0.62f + 0.38f * core, 0.075f + 0.825f * core, 1, alpha);
    }

    private Material Make(string name, int order, Texture? texture = null)
    {
        var material = new Material(plain, name) { MainTexture = texture, Queue = FirstQueue + order };
        made.Add(material);
        return material;
    }

    private Texture2D Paint(string name, int side, Func<Vector2, Color> colorAt)
    {
        var pixels = new uint[side * side];
        // Pixels run row by row: in a picture 32 wide, index 33 is x 1, y 1.
        for (var i = 0; i < pixels.Length; i++) pixels[i] = colorAt(new Vector2(i % side, i / side)).Packed;
        var texture = new Texture2D(side, side) { Name = name, Wrap = TextureWrap.Clamp };
        texture.SetPixels(pixels);
        made.Add(texture);
        return texture;
    }
}
