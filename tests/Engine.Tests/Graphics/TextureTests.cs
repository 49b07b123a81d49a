namespace VQ.Engine.Tests;

public class TextureTests
{
    // Rows of two pixels, the lower one first.
    private static readonly byte[] pixels = [255, 0, 0, 255, 0, 255, 0, 128, 0, 0, 255, 255, 200, 100, 50, 1];

    [Fact]
    public void A_picture_comes_back_from_its_file_with_the_bottom_row_first_and_straight_alpha()
    {
        var file = new Picture(2, 2, pixels).EncodePng();
        Assert.Equal(pixels, Picture.Decode(file)!.Pixels);

        using var codec = SkiaSharp.SKBitmap.Decode(file);
        Assert.Equal(new SkiaSharp.SKColor(0, 0, 255), codec.GetPixel(0, 0));
        Assert.Null(Texture2D.Decode(file.AsSpan(0, file.Length / 2)));
        Assert.Null(Texture2D.Decode("not a picture"u8));
    }

    [Fact]
    public void A_texture_made_without_a_graphics_card_counts_its_memory_and_frees_it()
    {
        var before = Texture.Loaded.Count;
        var texture = new Texture2D(256, 256, TextureFormat.Rgb24, mips: true);
        texture.Update(255, 255, 1, 1, [1, 2, 3]);
        Assert.Equal(349524, texture.CardBytes);
        Assert.Equal(before + 1, Texture.Loaded.Count);
        texture.Dispose();
        Assert.Equal(before, Texture.Loaded.Count);
        Assert.False(texture.Alive);
    }
}
