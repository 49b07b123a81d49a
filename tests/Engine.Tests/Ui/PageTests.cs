/*
 * Draws a page into a render target on the graphics device, reads the pixels back and checks
 * edges, letters and screen shots. Draw builds the same page for a given scale and a shift by part
 * of a pixel, and returns the picture. Run sums up one row of it as stretches of colour, and Ink
 * counts the pixels that the text touches. A HiddenWindow has to be open before anything is drawn,
 * so each test holds one until it ends.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

/// <summary>A page with every kind of graphic, drawn for real at the sizes that players choose.</summary>
public sealed class PageTests : SceneTest
{
    private static readonly Color gold = Color.Hex(0xF4CE68);
    private static readonly Color night = Color.Hex(0x283254);

    [GpuFact]
    public void The_page_is_sharp_at_every_size_and_place()
    {
        using var window = new HiddenWindow();
        foreach (var percent in (ReadOnlySpan<int>)[50, 100, 150])
        {
            foreach (var shift in (ReadOnlySpan<float>)[0, 0.3f, 0.5f, 0.8f])
            {
                var picture = Draw(percent, shift);
                var what = $"{percent} %, moved by {shift}";
                var scale = percent / 100f;
                // Across the frame's middle: a hard edge, the same line on both sides, and one inside without a seam.
                var row = Run(picture, (int)(720 - 100 * scale), 0, (int)(340 * scale));
                // The panel covers 20 to 320 units and the row runs from 0 to 340, so it begins
                // and ends in black. Gold has to follow the black at once, without a mixed pixel
                // between.
                Assert.True(row[0].Color == Color.Black && row[1].Color == gold && row[^2].Color == gold,
                    $"{what}: {string.Join(' ', row)}");
                Assert.Equal(row.Skip(1).SkipLast(1).Select(r => r.Length), row.Skip(1).SkipLast(1).Select(r => r.Length).Reverse());
                // The frame's 4 units are 2, 4 or 6 pixels. A mixed pixel may stand between gold
                // and night; it then counts as the last of these, and the pure gold is one
                // shorter.
                Assert.Equal((int)(4 * scale), row[1].Length + (row[2].Color == night ? 0 : 1));
                // Single fails if a seam splits the inside in two. 300 units less 4 on each side
                // leave 292, so at 50 % the stretch is 143 to 147 pixels long.
                Assert.InRange(Assert.Single(row, r => r.Color == night).Length, 292 * scale - 3, 292 * scale + 1);
            }
        }
    }

    [GpuFact]
    public void Letters_keep_their_ink_wherever_the_window_stands()
    {
        using var window = new HiddenWindow();
        var still = Ink(Draw(100, 0));
        foreach (var shift in (ReadOnlySpan<float>)[0.25f, 0.5f, 0.75f]) Assert.Equal(still, Ink(Draw(100, shift)));
        // Blurred letters would touch many pixels and fill few, so more than a quarter of the
        // touched ones must have the full colour.
        Assert.True(still.Full > still.Any / 4, $"{still.Full} of {still.Any} pixels carry the whole colour");
    }

    [GpuFact]
    public void A_larger_screen_shot_shows_the_same_page()
    {
        using var window = new HiddenWindow();
        (Screen.Width, Screen.Height) = (320, 180);
        var page = Page();
        Box(page, "mark", 640, 360, 320, 180).Add<Image>().Color = gold;
        var picture = ScreenShot.Take(3);
        Assert.Equal((960, 540), (picture.Width, picture.Height));
        // The box starts at half the page's width and is a quarter of it wide: 480 to 719 of 960
        // pixels. The neighbours on both sides must still be black.
        Assert.Equal([Color.Black, gold, gold, Color.Black],
            new[] { picture[479, 200], picture[480, 200], picture[719, 200], picture[720, 200] });
        Assert.Equal(new Vector2(320, 180), page.ScreenRect.Size);
    }

    private static Picture Draw(int percent, float shift)
    {
        // The tests call this several times in one scene, and the page of the call before would be
        // drawn as well.
        Scene.Clear();
        var page = Page();
        page.Get<Canvas>()!.ScaleTo(new Vector2(1280, 720) * (100f / percent), 1);
        var frame = new Texture2D(24, 24);
        // The outer 4 pixels are gold and the 16 by 16 within are night. The sprite's border of 6
        // takes in 2 pixels of night, so what is stretched between the corners never blends gold
        // into the middle.
        frame.SetPixels(Enumerable.Range(0, 24 * 24)
            .Select(i => i % 24 is < 4 or > 19 || i / 24 is < 4 or > 19 ? gold.Packed : night.Packed).ToArray().AsSpan());
        var panel = Box(page, "panel", 20 + shift, 20 + shift, 300, 160).Add<Image>();
        panel.Sprite = new Sprite(frame, 100, new Border(6, 6, 6, 6));
        panel.Sliced = true;

        var text = Box(page, "text", 20 + shift, 200 + shift, 600, 60).Add<Label>();
        text.Font = Resources.Font("Fonts/Kanit-Regular")!;
        text.Size = 22;
        text.LiftsMarks = true;
        text.Text = "ที่นี่มีผู้กล้าอยู่ เข้าสู่ยุทธภพ The quick fox 0123";

        var round = Box(page, "round", 400, 20, 100, 100);
        var mask = round.Add<Image>();
        mask.Fill = ImageFill.Radial;
        mask.Amount = 0.6f;
        round.Add<ShapeMask>();
        Box(round, "masked", 0, 0, 100, 50).Add<Image>().Color = gold;
        var clip = Box(page, "clip", 520, 20, 100, 100);
        clip.Add<RectMask>();
        Box(clip, "clipped", 50, 50, 200, 200).Add<Image>().Color = night;

        using var target = new RenderTarget(Screen.Width, Screen.Height);
        FrameRenderer.Draw(target);
        var picture = target.Read();
        KeptPictures.Save(picture, $"page_{percent}_{shift}");
        // The texture may go only now, after the page that shows it has been drawn and read.
        frame.Dispose();
        return picture;
    }

    /// <summary>Stretches of one colour along a row, with their lengths.</summary>
    private static List<(Color Color, int Length)> Run(Picture picture, int y, int from, int to)
    {
        var runs = new List<(Color Color, int Length)>();
        for (var x = from; x < to; x++)
        {
            var color = picture[x, y];
            if (runs.Count > 0 && runs[^1].Color == color) runs[^1] = (color, runs[^1].Length + 1);
            else runs.Add((color, 1));
        }
        return runs;
    }

    private static (int Any, int Full) Ink(Picture picture)
    {
        var any = 0;
        var full = 0;
        // Rows count from the bottom. The label lies 200 to 260 units below the top, and at 100 %
        // a unit is a pixel; 5 more rows above it catch ink that stands out.
        for (var y = 720 - 260; y < 720 - 195; y++)
        {
            for (var x = 0; x < 640; x++)
            {
                any += picture[x, y].R > 0 ? 1 : 0;
                full += picture[x, y].R > 0.98f ? 1 : 0;
            }
        }
        return (any, full);
    }
}
