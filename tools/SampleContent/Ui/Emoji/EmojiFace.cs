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
        var (x, y) = emoji.Move switch
        {
            Move.Bob => (0f, new[] { 0.8f, -0.6f, -1.8f }[frame]),
            Move.Shake => (new[] { 0f, -1.6f, 1.6f }[frame], 0f),
            Move.Nod => (0f, new[] { 0f, 0.9f, 1.8f }[frame]),
            _ => (0f, 0f),
        };
        canvas.Translate(x, y);
        if (emoji.Extra == Extra.Soul) Behind();

        using var edge = Drawing.Brush(Skin.Darker(0.55f));
        using var skin = Drawing.Glow(new(25, 24), 40, Skin.Lighter(0.42f), Skin, Skin.Darker(0.12f), Skin.Darker(0.32f));
        canvas.DrawCircle(32, 34, 26.5f, edge);
        canvas.DrawCircle(32, 34, 25, skin);

        if (emoji.Extra is Extra.Blush or Extra.Hearts or Extra.Cup or Extra.Flower)
        {
            using var blush = Drawing.Brush(new SKColor(0xFFE8605A).Fade(0.42f), p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.2f));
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

    private bool Blinks => emoji.Move == Move.Blink && frame == 2;

    private void DrawEye(float x, bool left)
    {
        const float y = 29;
        var look = emoji.Eyes;
        if (Blinks && look is not (Eyes.Happy or Eyes.Squeezed or Eyes.Crossed or Eyes.Dizzy)) look = Eyes.Closed;
        switch (look)
        {
            case Eyes.Open:
                Oval(ink, x, y, 3.3f, 4.4f);
                Spark(x - 1, y - 1.6f);
                break;
            case Eyes.Wide:
                Disc(white, x, y, 6.4f);
                Line($"M{x - 6.4f} {y} a6.4 6.4 0 1 0 12.8 0 a6.4 6.4 0 1 0 -12.8 0", 1.1f);
                Disc(ink, x, y, 2.3f);
                break;
            case Eyes.Happy:
                Line($"M{x - 5.2f} {y + 2.4f} Q{x} {y - 6.4f} {x + 5.2f} {y + 2.4f}", 2.8f);
                break;
            case Eyes.Closed:
                Line($"M{x - 5.2f} {y - 0.6f} Q{x} {y + 4.6f} {x + 5.2f} {y - 0.6f}", 2.6f);
                break;
            case Eyes.Wink when left:
                goto case Eyes.Open;
            case Eyes.Wink:
                goto case Eyes.Happy;
            case Eyes.Hearts:
                Heart(x, y, 6.4f + frame * 0.7f);
                break;
            case Eyes.Stars:
                Star(x, y, 6.6f + frame * 0.7f, new(0xFFFFF6C8));
                break;
            case Eyes.Crossed:
                Line($"M{x - 4} {y - 4} L{x + 4} {y + 4} M{x + 4} {y - 4} L{x - 4} {y + 4}", 2.8f);
                break;
            case Eyes.Dizzy:
                Line($"M{x} {y} q2 -2.4 3.2 0.2 q0 4 -3.8 3.6 q-5.2 -0.8 -4.6 -5.4 q1.2 -5 6.6 -4.4", 1.9f);
                break;
            case Eyes.Squeezed:
                Line(left ? $"M{x - 4} {y - 4} L{x + 4} {y} L{x - 4} {y + 4}" : $"M{x + 4} {y - 4} L{x - 4} {y} L{x + 4} {y + 4}", 2.7f);
                break;
            case Eyes.Aside:
                Oval(white, x, y, 5.6f, 4.8f);
                Line($"M{x - 5.6f} {y - 1.6f} Q{x} {y - 6.4f} {x + 5.6f} {y - 1.6f}", 1.7f);
                Disc(ink, x + 2.4f, y, 2.9f);
                break;
            case Eyes.Down:
                Oval(ink, x, y + 2, 3, 2.8f);
                Line($"M{x - 4.8f} {y - 0.8f} Q{x} {y - 2.4f} {x + 4.8f} {y - 0.8f}", 1.8f);
                break;
            case Eyes.Sleepy:
                Oval(ink, x, y + 1.6f, 3, 2.6f);
                Line($"M{x - 5} {y} L{x + 5} {y}", 2.2f);
                break;
            case Eyes.Teary:
                Disc(ink, x, y, 5);
                Spark(x - 1.6f, y - 1.8f, 1.7f);
                Spark(x + 1.5f, y + 1.8f, 1.1f);
                Oval(water, x, y + 4.6f, 4, 1.5f);
                break;
            case Eyes.Coins:
                WindowPieces.Coin(canvas, x, y, 6.4f, Palette.Gold);
                break;
            case Eyes.Narrow:
                Oval(ink, x, y + 0.6f, 3.4f, 2.2f);
                Line(left ? $"M{x - 5} {y - 2.4f} L{x + 5} {y - 0.6f}" : $"M{x - 5} {y - 0.6f} L{x + 5} {y - 2.4f}", 1.9f);
                break;
        }
    }

    private void DrawBrow(float x, bool left)
    {
        float inner = left ? 1 : -1, y = emoji.Eyes is Eyes.Wide ? 18.4f : 20.5f;
        var (near, far) = emoji.Brows switch
        {
            Brows.Calm => (0f, 0.4f),
            Brows.Raised => (-2f, -1.4f),
            Brows.Angry => (3f, -2.2f),
            Brows.Worried => (-2.8f, 1.6f),
            Brows.OneUp => left ? (0.6f, 0.8f) : (-3.2f, -2.2f),
            _ => (float.NaN, 0f),
        };
        if (float.IsNaN(near)) return;
        Line($"M{x + 5.4f * inner} {y + near} Q{x} {y + (near + far) / 2 - 1.4f} {x - 5.4f * inner} {y + far}", 2.3f);
    }

    private void DrawMouth()
    {
        // It opens and shuts with what the face does.
        var open = emoji.Move is Move.Bob or Move.Flow ? frame * 0.9f : 0;
        switch (emoji.Mouth)
        {
            case Mouth.Smile:
                Line("M21.5 43 Q32 52 42.5 43", 2.6f);
                break;
            case Mouth.Grin:
                Open($"M19.5 41.5 Q32 44 44.5 41.5 Q43 {54 + open} 32 {54 + open} Q21 {54 + open} 19.5 41.5 Z", teeth: "M20 41 L44 41 L42.6 46 Q32 47.4 21.4 46 Z");
                break;
            case Mouth.Laugh:
                Open($"M18.5 40.5 Q32 42.5 45.5 40.5 Q45 {56 + open} 32 {56 + open} Q19 {56 + open} 18.5 40.5 Z", lick: true);
                break;
            case Mouth.Flat:
                Line("M24 46 L40 46", 2.6f);
                break;
            case Mouth.Frown:
                Line("M22.5 49.5 Q32 41 41.5 49.5", 2.6f);
                break;
            case Mouth.Round:
                Open("M26.5 47 a5.5 6.4 0 1 0 11 0 a5.5 6.4 0 1 0 -11 0 Z");
                break;
            case Mouth.Small:
                Open("M29.4 46 a2.6 2.9 0 1 0 5.2 0 a2.6 2.9 0 1 0 -5.2 0 Z");
                break;
            case Mouth.Kiss:
                Line("M30 41.6 Q36.4 42.6 32 45.6 Q37 47.6 30 50", 2.3f);
                break;
            case Mouth.Tongue:
                Line("M21.5 43 Q32 50 42.5 43", 2.6f);
                Shape($"M30 47.2 Q35 48 40 45.6 Q42.4 {54 + frame} 37 {55 + frame} Q31 {55.4f + frame} 30 47.2 Z", tongue, 1.2f);
                break;
            case Mouth.Wavy:
                Line("M20.5 47 q3 -4.4 5.8 0 t5.8 0 t5.8 0 t5.6 0", 2.4f);
                break;
            case Mouth.Gritted:
                Shape("M20.5 42.4 Q32 40.6 43.5 42.4 L43 50.6 Q32 52.4 21 50.6 Z", white, 1.8f);
                Line("M20.8 46.6 L43.2 46.6 M26.4 42 L26.4 51 M32 41.6 L32 51.4 M37.6 42 L37.6 51", 1);
                break;
            case Mouth.Smirk:
                Line("M23 46.6 Q34 49 42 41.8", 2.6f);
                break;
            case Mouth.Cat:
                Line("M21 43 Q22.4 49.4 27 49 Q31.4 48.6 32 43.6 Q32.6 48.6 37 49 Q41.6 49.4 43 43", 2.3f);
                break;
            case Mouth.Drool:
                Open("M21 43 Q32 46 43 43 Q41 52.6 32 52.6 Q23 52.6 21 43 Z", lick: true);
                Shape($"M38.6 50 Q36.4 {55 + frame * 1.6f} 39 {57.4f + frame * 1.6f} Q42 {56 + frame * 1.6f} 40.6 50 Z", water, 0.7f);
                break;
            case Mouth.Shout:
                Open($"M23 {44 - open} Q32 {39.4f - open} 41 {44 - open} Q44 57 32 57 Q20 57 23 {44 - open} Z", lick: true);
                break;
            case Mouth.Pout:
                Line("M26 48 Q32 42.8 38 48", 2.6f);
                break;
        }
    }

    private void Open(string outline, string? teeth = null, bool lick = false)
    {
        Shape(outline, new(0xFF6B2A22), 1.8f);
        canvas.Save();
        using var path = Path(outline);
        canvas.ClipPath(path, antialias: true);
        if (teeth != null) Shape(teeth, white, 0);
        if (lick) Oval(tongue, 32, 57, 8.5f, 5.4f);
        canvas.Restore();
    }
}
