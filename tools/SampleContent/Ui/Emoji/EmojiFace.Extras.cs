/*
 * Draws the extra that goes with a chat face, such as a tear, a hat or a waving hand. DrawExtra
 * chooses by emoji.Extra and moves the drawing according to frame, which runs from 0 to 2.
 * Outlines are path strings in the face's own units, with the middle of the face at x 32 and y
 * growing downwards. Small helpers carry the repeated work: Hand fixes colour and outline, Letter
 * adds a dark edge, and Drop, Heart and Star scale a unit outline through Small. Helpers that
 * change the canvas save and restore it, so that later drawing is not displaced.
 */
using SkiaSharp;

namespace VQ.SampleContent;

internal sealed partial class EmojiFace
{
    private static readonly SKColor red = new(0xFFE0483F), hand = new(0xFFFBDD8C), paper = new(0xFFF4EAD0), steel = new(0xFFC9D6E4);

    private void DrawExtra()
    {
        // Two clocks for the movement: grow is 0, 1, 2 for slight shifts, and t is 0, 3.2, 6.4 for
        // things that fall.
        float grow = frame, t = frame * 3.2f;
        switch (emoji.Extra)
        {
            case Extra.Tear:
                // Falls 0.8 * 3.2 = 2.56 a frame, from 36 to 41.12.
                Drop(15.4f, 36 + t * 0.8f, 3.4f);
                break;
            case Extra.Streams:
                foreach (var x in (ReadOnlySpan<float>)[19, 45])
                {
                    Shape($"M{x - 3} 34 Q{x - 4.4f} 46 {x - 3.4f} 56 L{x + 3.4f} 56 Q{x + 4.4f} 46 {x + 3} 34 Z", water, 0.6f);
                    // The highlight slides down the still stream. At most it reaches 36 + 6.4 + 5
                    // = 47.4, well inside the band that ends at 56.
                    Line($"M{x - 0.6f} {36 + t} l0 5", 1.5f, white);
                }
                break;
            case Extra.Sweat:
                Drop(51, 17 + t * 0.7f, 4.6f);
                break;
            case Extra.Vein:
                Line("M44 11 q3.4 3 1 6.6 M46.6 17.6 q3.4 -3 7 -0.6 M53.6 12.4 q-3.6 -1 -3.4 -5 M44.2 10.8 q4.4 0.4 6 -3.6", 2.2f, red);
                break;
            case Extra.Sleep:
                // The two letters fade against each other: the large one goes 1, 0.8, 0.6 while
                // the small one goes 0.4, 0.7, 1 and rises.
                Letter("M44 9 L51 9 L44 17 L51 17", 2.6f, 1 - 0.2f * frame, 0);
                Letter("M54 3 L59 3 L54 9 L59 9", 2, 0.4f + 0.3f * frame, -frame);
                break;
            case Extra.Hearts:
                Heart(53, 15 - grow * 2.4f, 5.4f);
                Heart(10, 20 - grow * 2, 3.6f);
                break;
            case Extra.Steam:
                // Side mirrors the puffs about x 32. With i each puff lies further out and higher,
                // and is larger and paler, the opacity being 0.9, 0.68 and 0.46.
                foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                    for (var i = 0; i < 3; i++)
                        Disc(white.Fade(0.9f - 0.22f * i), 32 + side * (24 + i * 3.2f + grow), 16 - i * 3.8f - grow, 3 + i * 0.7f);
                break;
            case Extra.Question:
                Letter("M46 9 q0.6 -5.6 6 -5.6 q5.4 0.4 5 5 q-0.6 3 -5 5.4 l0 2.2 M52 20.6 l0 0.4", 3.2f, 1, 0);
                break;
            case Extra.Exclamation:
                Letter("M53 2.6 L52 13 M51.6 18.6 l0 0.4", 4, 1, 0, red);
                break;
            case Extra.Notes:
                // A negative rise lifts the notes, by 1.6 a frame.
                Letter("M48 18 L48 7 L57 4.4 L57 15 M46.4 18 l0.6 0 M55.4 15 l0.6 0", 2.6f, 1, -grow * 1.6f);
                break;
            case Extra.Bubble:
                // The radius grows faster than the centre moves, 4, 6.2, 8.4 against one unit a
                // frame, so the bubble swells in all directions. The highlight follows more
                // slowly.
                Disc(water.Fade(0.72f), 40 + grow, 39 + grow, 4 + grow * 2.2f);
                Disc(white, 38.4f + grow * 0.4f, 36.6f + grow * 0.4f, 1 + grow * 0.3f);
                break;
            case Extra.Bandage:
                Shape("M10.6 21 L26 9.4 L31 14.6 L11 29.6 Q9 25 10.6 21 Z", paper, 1);
                Line("M17 18.4 l4.4 5 M21.4 15 l4.4 5", 1, paper.Darker(0.3f));
                break;
            case Extra.Flower:
                for (var i = 0; i < 5; i++)
                {
                    // Sine for x and minus cosine for y put the first petal straight up, at 50,
                    // 9.6, and the others follow 72 degrees apart. The gold centre comes last to
                    // cover the petals' inner edges.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                    Disc(new SKColor(0xFFF29BA6), 50 + 4.4f * sin, 14 - 4.4f * cos, 3.6f);
                }
                Disc(Palette.Gold, 50, 14, 2.4f);
                break;
            case Extra.Cup:
                // Cup, drink and steam all subtract grow, so they rise together by one unit a
                // frame. A height without it would come apart from the rest.
                Shape($"M38 {47 - grow} L56 {47 - grow} Q55 {60 - grow} 50 {60 - grow} L44 {60 - grow} Q39 {60 - grow} 38 {47 - grow} Z",
                    new(0xFF8FC2B0), 1.3f);
                Oval(new SKColor(0xFF6B4A2A), 47, 47.4f - grow, 7.6f, 1.8f);
                Line($"M44 {43 - grow} q-2 -2.6 0 -5 M50 {43 - grow} q-2 -2.6 0 -5", 1.3f, white);
                break;
            case Extra.Fire:
                // The outer flame goes first, or it would hide the inner one. Only the tips move,
                // by 0.6 and by 1 a frame, while the base stays on the head.
                Shape($"M32 {2 - grow * 0.6f} Q{41 + grow} 8 41 15 Q45 13 45 9 Q51 18 43 23 L21 23 Q13 17 19 8 Q20 12 23.4 13 Q23 7 32 {2 - grow * 0.6f} Z",
                    new(0xFFF2762E), 1.2f);
                Shape($"M32 {9 - grow} Q38 15 36 22 L28 22 Q25 15 32 {9 - grow} Z", new(0xFFFFD45A), 0);
                break;
            case Extra.Frost:
                Shape("M9 25 Q18 9 32 8.6 Q46 9 55 25 L50 22 L48 31 L44 21 L40 27 L36 20 L32 29 L28 20 L24 26 L20 21 L16 31 L14 22 Z",
                    new(0xFFDCF0FF), 1);
                break;
            case Extra.Hat:
                Shape("M4 22 Q20 8 32 1.6 Q44 8 60 22 Q46 27 32 27 Q18 27 4 22 Z", Palette.Ochre, 1.5f);
                Line("M32 2.6 L14 23.6 M32 2.6 L26 26 M32 2.6 L38 26 M32 2.6 L50 23.6", 0.9f, Palette.Ochre.Darker(0.4f));
                break;
            case Extra.Crown:
                Shape("M17 17 L14 3.4 L23.4 9.6 L32 0.8 L40.6 9.6 L50 3.4 L47 17 Q32 12.6 17 17 Z", Palette.Gold, 1.5f);
                Disc(red, 32, 10.4f, 2);
                break;
            case Extra.Sword:
                // Blade, guard and grip are drawn in this order, so the guard covers the end of
                // the blade.
                Shape("M55 3 L60 2 L59.4 7 L38 48 L34.4 46 Z", steel, 1.1f);
                Shape("M31 43.4 L43 49.6 L41.8 52.4 L29.8 46.2 Z", Palette.OldGold, 0.9f);
                Shape("M34 49.6 L37.6 51.4 L32.4 61 L28.8 59 Z", Palette.Cinnabar, 0.9f);
                break;
            case Extra.Fist:
                Hand($"M40 {47 - grow} q0 -6 5 -6 l9 0 q6 0.4 6 6 l0 7 q-0.6 7 -7 7 l-7 0 q-6 -0.4 -6 -7 Z M44.6 {42 - grow} l0 7 M49.6 {41.6f - grow} l0 7.4 M54.6 {42 - grow} l0 7");
                break;
            case Extra.Thumb:
                Hand($"M42 {49 - grow} l5 -3 q2.4 -4 2 -9 q4.6 -1 5.2 4 q0 3 -1 5 l5.6 0 q3 1 2.4 4 q0.4 9 -5 10.6 l-9 0 l-5.2 -2 Z M47 {46 - grow} l0 14");
                break;
            case Extra.Wave:
                canvas.Save();
                // Swings through -14, 0 and 14 degrees about 52, 60, near the wrist, so the
                // fingers move far and the wrist hardly at all.
                canvas.RotateDegrees(-14 + 14 * frame, 52, 60);
                Hand("M45 58 l-3 -9 q-0.4 -3 2.6 -2.6 l2.4 4 l0 -11 q0.4 -2.6 2.8 -2 l1 7.4 l1 -8.6 q1.4 -2.2 3 -0.4 l0.2 9 l2 -6.8 q2 -1.6 3 0.6 l-1 11 q-0.6 7 -5 9 l-6 0 Z");
                canvas.Restore();
                break;
            case Extra.Clap:
                // The hands mirror each other about x 32: 27 and 37 add up to 64, and grow is
                // subtracted from one and added to the other. Their starting points are 10, 12 and
                // 14 apart.
                Hand($"M{27 - grow} 60 l-6.4 -7 q-1 -3 2 -3 l9 -5 q3 0 2 3 l-1.6 11 Z");
                Hand($"M{37 + grow} 60 l6.4 -7 q1 -3 -2 -3 l-9 -5 q-3 0 -2 3 l1.6 11 Z");
                break;
            case Extra.Pray:
                Hand("M31.6 42 q-2.6 0.4 -3 4 l-2.6 10 q0 5 5.6 6 Z");
                Hand("M32.4 42 q2.6 0.4 3 4 l2.6 10 q0 5 -5.6 6 Z");
                break;
            case Extra.Dumpling:
                Shape($"M36 {58 - grow} Q36 {47 - grow} 47 {45 - grow} Q59 {47 - grow} 59 {58 - grow} Q47 {63 - grow} 36 {58 - grow} Z",
                    paper, 1.3f);
                Line($"M47 {46 - grow} l-5 7 M47 {46 - grow} l0 8 M47 {46 - grow} l5 7", 1, paper.Darker(0.35f));
                break;
            case Extra.Coin:
                // The coin hops: y is 17, 13, 17. The array has three entries, so a fourth frame
                // would throw here.
                WindowPieces.Coin(canvas, 51, 17 - new[] { 0, 4, 0 }[frame], 7.4f, Palette.Gold);
                break;
            case Extra.Mask:
                Shape("M12 37 Q32 31 52 37 L49.6 50 Q32 62 14.4 50 Z", Palette.NightBlue, 1.5f);
                Line("M15 42 Q32 38 49 42 M17 47.6 Q32 45 47 47.6", 0.9f, Palette.NightBlue.Lighter(0.3f));
                break;
            case Extra.Scroll:
                Shape($"M20 {50 + grow * 0.5f} l26 0 l0 13 l-26 0 Z", paper, 1.2f);
                // The two rolls come after the sheet because they cover its ends, which reach one
                // unit under each.
                Shape($"M17 {48 + grow * 0.5f} l4 0 l0 16 l-4 0 Z M45 {48 + grow * 0.5f} l4 0 l0 16 l-4 0 Z", Palette.Cinnabar, 1);
                Line($"M25 {54 + grow * 0.5f} l15 0 M25 {58 + grow * 0.5f} l11 0", 1.1f);
                break;
            case Extra.Lantern:
                canvas.Save();
                // Moving the origin to 51, 33 before turning makes the lantern swing about that
                // point instead of the canvas corner.
                canvas.Translate(51, 33);
                canvas.RotateDegrees(-7 + 7 * frame);
                Lantern.Draw(canvas, default, 14, red, 0);
                canvas.Restore();
                break;
            case Extra.Sparkle:
                // One star grows to 7.6 while the other shrinks to 3.2, so they twinkle in turn.
                Star(53, 13, 5.4f + grow * 1.1f);
                Star(11, 16, 5.4f - grow * 1.1f);
                break;
            case Extra.Cloud:
                foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(42, 8, 5), (48, 6, 6), (55, 9, 4.4f), (48, 10, 5)])
                    Disc(Palette.Mist.Darker(0.2f), x, y, r);
                // The rain falls by 1.6 a frame below the cloud, whose discs stay still.
                Line($"M43 {15 + t * 0.5f} l-1 3 M49 {16 + t * 0.5f} l-1 3 M55 {15 + t * 0.5f} l-1 3", 1.5f, water);
                break;
            case Extra.Hush:
                Hand("M30 63 l-1 -15 q0.4 -4.6 3.2 -4.6 q2.8 0.4 2.8 4.6 l0 6 l7 1 q3 2 2 8 Z");
                break;
        }
    }

    // It leaves through the top of the head.
    private void Behind() =>
        Shape($"M40 12 Q44 {4 - frame} 51 {3 - frame} Q60 {4 - frame} 59 {12 - frame} Q57 19 49 19 Q44 20 38 17 Z", white.Fade(0.85f), 1);

    private void Hand(string outline) => Shape(outline, hand, 1.5f);

    // With a dark edge, since it stands on the chat's own ground.
    private void Letter(string way, float width, float opacity, float rise, SKColor? color = null)
    {
        canvas.Save();
        canvas.Translate(0, rise);
        // The dark line is 2 wider and drawn first, so 1 unit of it shows on either side of the
        // light one. Both take the same opacity and fade together.
        Line(way, width + 2, ink.Fade(opacity));
        Line(way, width, (color ?? white).Fade(opacity));
        canvas.Restore();
    }

    /// <summary>
    /// The tip lies 1.5 sizes above y: at size 3.4 that is 5.1 units.
    /// </summary>
    private void Drop(float x, float y, float size) => Small("M0 -1.5 Q1.3 0.2 0.7 1 Q0 1.6 -0.7 1 Q-1.3 0.2 0 -1.5 Z", x, y, size, water);

    private void Heart(float x, float y, float size) =>
        Small("M0 1 C-1.9 -0.3 -0.9 -1.4 0 -0.35 C0.9 -1.4 1.9 -0.3 0 1 Z", x, y, size, red);

    private void Star(float x, float y, float size) =>
        Small("M0 -1 Q0.2 -0.2 1 0 Q0.2 0.2 0 1 Q-0.2 0.2 -1 0 Q-0.2 -0.2 0 -1 Z", x, y, size, white);

    // The outline lies around 0, 0 and reaches about 1 away.
    private void Small(string outline, float x, float y, float size, SKColor color)
    {
        canvas.Save();
        // The move has to come before the scaling, or x and y would be multiplied by size too.
        canvas.Translate(x, y);
        canvas.Scale(size);
        // Scaling also thickens the outline, so its width is divided by size first: 0.9 / 5.4
        // scaled by 5.4 is 0.9 again. The size must therefore not be zero.
        Shape(outline, color, 0.9f / size);
        canvas.Restore();
    }
}
