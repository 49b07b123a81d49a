/*
 * Draws the mouth straight in the coordinates of the face, around x = 32, with no shift of its
 * own. DrawMouth picks the form: closed mouths are single lines, and open ones go through Open,
 * which fills the hollow and keeps teeth and tongue inside it. Movement comes from numbers written
 * into the path text, so only the points that carry the frame move and the rest of the lips stands
 * still.
 */
using SkiaSharp;

namespace VQ.SampleContent;

internal sealed partial class EmojiFace
{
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
                // Only the lower lip carries the opening: with Bob or Flow it lies at 54, 54.9 and
                // 55.8 in the three frames, and with other moves it stays at 54. The teeth hang
                // from the upper lip and do not move.
                Open($"M19.5 41.5 Q32 44 44.5 41.5 Q43 {54 + open} 32 {54 + open} Q21 {54 + open} 19.5 41.5 Z",
                    teeth: "M20 41 L44 41 L42.6 46 Q32 47.4 21.4 46 Z");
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
                // Two half arcs make the ellipse, because an SVG arc that ends where it starts
                // draws nothing.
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
                // The tongue takes the frame itself and not the opening, so it grows by 1 a frame
                // whatever the move is.
                Shape($"M30 47.2 Q35 48 40 45.6 Q42.4 {54 + frame} 37 {55 + frame} Q31 {55.4f + frame} 30 47.2 Z", tongue, 1.2f);
                break;
            case Mouth.Wavy:
                // Each t mirrors the control point before it, so the humps go up and down in turn.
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
                // Drawn after the mouth so that the drop hangs over the lip. Its top stays at 50
                // while its tip sinks from 57.4 to 60.6 in frame 2.
                Shape($"M38.6 50 Q36.4 {55 + frame * 1.6f} 39 {57.4f + frame * 1.6f} Q42 {56 + frame * 1.6f} 40.6 50 Z", water, 0.7f);
                break;
            case Mouth.Shout:
                // Here the upper lip rises and the lower one rests at 57, hence the minus: the
                // corners go from 44 to 42.2 in frame 2.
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
        using var path = SKPath.ParseSvgPathData(outline);
        // The clip comes after the outline is drawn, or it would cut away the outer half of the
        // edge. It holds until the restore, so the mouth must draw its inside before that.
        canvas.ClipPath(path, antialias: true);
        if (teeth != null) Shape(teeth, white, 0);
        // The tongue reaches from 51.6 to 62.4, well below the lips; the clip leaves just the hump
        // that shows in the mouth.
        if (lick) Oval(tongue, 32, 57, 8.5f, 5.4f);
        canvas.Restore();
    }
}
