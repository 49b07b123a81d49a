/*
 * Puts the face together from back to front: the head, the blush, then eyes, brows, mouth and
 * extra, each over what came before. The parts share the canvas, the emoji and the frame given to
 * the constructor. Draw shifts the canvas and does not shift it back, so the caller saves and
 * restores around it.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Draws one face in one of its three frames, on a canvas of 64 by 64.</summary>
internal sealed partial class EmojiFace(SKCanvas canvas, Emoji emoji, int frame)
{
    private static readonly SKColor ink = new(0xFF3B2414), white = new(0xFFFFFBF0), tongue = new(0xFFD8584E), water = new(0xFF7CC4F0);

    private SKColor Skin => emoji.Tone switch
    {
        Tone.Red => new(0xFFF08A58),
        Tone.Green => new(0xFFB9D07A),
        Tone.Blue => new(0xFFA9CBEA),
        Tone.Pale => new(0xFFE9E4D6),
        _ => new(0xFFF8D060),
    };

    public void Draw()
    {
        // The frame is an index into three offsets and must be 0 to 2. Since y grows downwards,
        // Bob starts 0.8 low and ends 1.8 high.
        var (x, y) = emoji.Move switch
        {
            Move.Bob => (0f, new[] { 0.8f, -0.6f, -1.8f }[frame]),
            Move.Shake => (new[] { 0f, -1.6f, 1.6f }[frame], 0f),
            Move.Nod => (0f, new[] { 0f, 0.9f, 1.8f }[frame]),
            _ => (0f, 0f),
        };
        canvas.Translate(x, y);
        // Before the head, which then covers the middle of it.
        if (emoji.Extra == Extra.Soul) Behind();

        using var edge = Drawing.Brush(Skin.Darker(0.55f));
        using var skin = Drawing.Glow(new(25, 24), 40, Skin.Lighter(0.42f), Skin, Skin.Darker(0.12f), Skin.Darker(0.32f));
        // The darker disc is 1.5 larger all round, and that ring is the edge of the head.
        canvas.DrawCircle(32, 34, 26.5f, edge);
        canvas.DrawCircle(32, 34, 25, skin);

        if (emoji.Extra is Extra.Blush or Extra.Hearts or Extra.Cup or Extra.Flower)
        {
            using var blush = Drawing.Brush(new SKColor(0xFFE8605A).Fade(0.42f),
                p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.2f));
            canvas.DrawOval(16.5f, 39, 4.4f, 2.8f, blush);
            canvas.DrawOval(47.5f, 39, 4.4f, 2.8f, blush);
        }
        DrawEye(22.5f, left: true);
        DrawEye(41.5f, left: false);
        DrawBrow(22.5f, left: true);
        DrawBrow(41.5f, left: false);
        DrawMouth();
        DrawExtra();
    }
}
