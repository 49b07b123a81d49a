/*
 * Draws one lantern in a space of its own, in which the body is 20 units wide and hangs below 0,
 * 0, and lets the canvas move and scale that to the caller's place and size. The parts go on from
 * back to front: light, cord, body, ribs, wooden caps, tassel.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A round paper lantern, and the light that it throws around it.</summary>
public static class Lantern
{
    /// <param name="top">Where it hangs from.</param>
    /// <param name="size">The width of its body.</param>
    public static void Draw(SKCanvas canvas, SKPoint top, float size, SKColor paper, float glow = 1)
    {
        canvas.Save();
        canvas.Translate(top.X, top.Y);
        // With a size of 40 the scale is 2, so the light reaches 156 pixels and the pens are twice
        // as thick.
        canvas.Scale(size / 20);
        // Fade turns an opacity into a byte, so 0.4 * glow must stay within 0 to 1, which allows a
        // glow up to 2.5.
        using var light = Drawing.Glow(new(0, 15), 78, paper.Lighter(0.35f).Fade(0.4f * glow), paper.Fade(0.13f * glow),
            paper.Fade(0.03f * glow), paper.Fade(0));
        // Plus adds the light to what is already on the canvas, so the surroundings must be
        // painted before the lantern.
        light.BlendMode = SKBlendMode.Plus;
        canvas.DrawCircle(0, 15, 78, light);
        using var cord = Drawing.Pen(Palette.Night, 0.7f);
        canvas.DrawLine(0, 0, 0, 6, cord);
        canvas.DrawLine(0, 24, 0, 33, cord);
        var body = new SKRect(-10, 7, 10, 23.5f);
        using var silk = Drawing.Glow(new(-1, 16), 12, Palette.Parchment, Palette.Gold.Mix(paper, 0.35f), paper, paper.Darker(0.45f));
        canvas.DrawOval(body, silk);
        using var rib = Drawing.Pen(paper.Darker(0.55f).Fade(0.5f), 0.35f);
        // All ribs share the body's top and height, so they meet at its poles and look like hoops
        // on a round body; the last one is its outline.
        foreach (var width in (ReadOnlySpan<float>)[3, 7, 10])
            canvas.DrawOval(SKRect.Create(-width, body.Top, 2 * width, body.Height), rib);
        using var wood = Drawing.Brush(Palette.Night.Mix(Palette.OldGold, 0.25f));
        canvas.DrawRoundRect(SKRect.Create(-4.5f, 6, 9, 2), 0.8f, 0.8f, wood);
        canvas.DrawRoundRect(SKRect.Create(-4.5f, 22.6f, 9, 2), 0.8f, 0.8f, wood);
        using var tassel = Drawing.Pen(paper.Darker(0.2f), 0.9f);
        for (var i = -1; i <= 1; i++) canvas.DrawLine(0, 28, i * 1.3f, 37, tassel);
        canvas.Restore();
    }
}
