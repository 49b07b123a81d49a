/*
 * Checks that text shows even without a usable font, and that glyphs survive when the shared page
 * of letters fills up. Labels are measured through their mesh or through the batch of their
 * canvas, without a picture being drawn.
 */
namespace VQ.Engine.Tests;

public sealed class FontTests : SceneTest
{
    [Fact]
    public void A_missing_or_damaged_font_is_null_and_texts_still_show()
    {
        Assert.Null(Resources.Font("Fonts/Nobody"));
        Assert.Null(Font.Load([1, 2, 3], "damaged"));
        var label = new RectNode("text").Add<Label>();
        label.Text = "a武\uFFFF";
        // Each of the three characters gets its own four corners, even U+FFFF, which is no valid
        // character.
        Assert.Equal(3 * 4, label.CurrentMesh().VertexCount);
        Assert.True(label.PreferredWidth > 10);
    }

    [Fact]
    public void Symbols_of_the_labels_are_drawn_whatever_the_system_has()
    {
        var kanit = Resources.Font("Fonts/Kanit-Regular")!;
        foreach (var symbol in "×‹›◆·−—＋") Assert.NotSame(Glyph.Box, kanit.Glyph(symbol));
    }

    [Fact]
    public void A_full_page_is_emptied_and_every_text_draws_again()
    {
        var page = Page();
        var label = Box(page, "text", 0, 0, 100, 30).Add<Label>();
        label.Font = Resources.Font("Fonts/Kanit-Regular")!;
        label.Text = "ก";
        var canvas = page.Get<Canvas>()!;
        canvas.Batch();

        var generation = GlyphPage.Generation;
        // Each new size needs its own place on the page, so asking for ever smaller letters fills
        // it until it has been emptied four times.
        for (var size = 320f; GlyphPage.Generation < generation + 4; size -= 0.5f)
            foreach (var letter in "กขคงจฉชซดตนบปผพฟมยรลวสหอ") GlyphPage.Get(label.Font.Glyph(letter), size, 0, false, false);
        Assert.InRange(GlyphPage.Texture.Width, GlyphPage.SmallestSide, GlyphPage.LargestSide);

        var before = UiStats.MeshBuilds;
        var vertices = canvas.Batch().Vertices;
        // The label itself did not change. Its mesh is built again only because its letter has
        // lost its place on the page.
        Assert.Equal(before + 1, UiStats.MeshBuilds);
        // Corners 0 and 2 lie opposite each other, so their mean is the middle of the letter. The
        // width serves for both axes, which takes the page to be square.
        var middle = (vertices[0].Uv + vertices[2].Uv) / 2 * GlyphPage.Texture.Width;
        var inked = 0;
        for (var y = -4; y < 4; y++)
            for (var x = -4; x < 4; x++)
                if (GlyphPage.Texture.Pixels[((int)middle.Y + y) * GlyphPage.Texture.Width + (int)middle.X + x] > 0) inked++;
        // More than 8 of the 64 pixels around the middle must hold ink, which shows that the new
        // corners point at a drawn letter and not at an emptied spot.
        Assert.True(inked > 8);
        Assert.Same(GlyphPage.Texture, canvas.Batch().Textures[0]);
    }
}
