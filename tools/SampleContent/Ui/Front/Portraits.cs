/*
 * Draws two heads side by side from SVG path data, in units of 100 by 100 for each head. One
 * routine serves both: a record supplies colours and facial outlines, and a flag picks the parts
 * that differ in kind, such as ears, moustache or hair ornaments. The layers go from back to
 * front, so hair and clothes behind the face come first and loose strands last. Each helper draws
 * in the units and the scale that the head's routine has set, and uses the paints it is lent
 * without disposing of them.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>The heads on the slots of the character selection: a man on the left half, a woman on the right one.</summary>
internal static class Portraits
{
    private const int Side = 256;

    /// <summary>
    /// The strings are SVG paths in the head's 100 units. Brow, Eye and Lid describe only the eye
    /// at the left, since the other one is its mirror image about x = 50. Brow and Lid are open
    /// lines that a brush follows from the outer end to the nose. Mouth is an open line for the man
    /// and a closed shape for the woman, as Head strokes the one and fills the other.
    /// </summary>
    private sealed record Look(SKColor Skin, SKColor Hair, SKColor Robe, SKColor Lips, string Face, string Hairline,
        string Brow, string Eye, string Lid, string Mouth);

    private static readonly SKColor ink = new(0xFF15131F);

    private static readonly Look man = new(new(0xFFE7BC97), new(0xFF1D1B2B), Palette.NightBlue.Lighter(0.06f), new(0xFFB0705E),
        // A broad jaw, and all hair combed up into the topknot.
        "M50 24 C38 24 33 31 32.8 42 C32.6 50 33.4 57 35 62 C36.6 67.4 42.4 74.4 46 75.4 C48.6 76 51.4 76 54 75.4 C57.6 74.4 63.4 67.4 65 62 C66.6 57 67.4 50 67.2 42 C67 31 62 24 50 24 Z",
        "M50 32.4 C44 32 37.4 34 35.2 40.4 C34.6 42.4 34.4 45 34.2 48 C31.8 45 31 37 32.8 31 C35.6 22.6 42 18.2 50 18.2 C58 18.2 64.4 22.6 67.2 31 C69 37 68.2 45 65.8 48 C65.6 45 65.4 42.4 64.8 40.4 C62.6 34 56 32 50 32.4 Z",
        "M36.6 43.6 C39.6 40.6 43.4 41 47.4 44", "M39.2 49 C41 47.4 44.4 47.4 46.8 49.4 C44.6 50.5 41.4 50.4 39.2 49 Z",
        "M38.6 48.8 C41 46.8 44.6 46.8 47.2 49.2", "M45 67 C47.4 66.2 49 66.6 50 66.6 C51 66.6 52.6 66.2 55 67");

    /// <summary>
    /// The hairline comes down to a parting at y 30.6 and runs on beside the cheeks to y 60, so it
    /// also narrows the face beneath it.
    /// </summary>
    private static readonly Look woman = new(new(0xFFF2CDB0), new(0xFF211722), Palette.Cinnabar.Mix(Palette.Dusk, 0.15f), new(0xFFC0473F),
        "M50 25 C39.4 25 34.6 32.4 34.7 43 C34.8 51 36.8 57.6 40.6 62.8 C43.8 67 47 69.8 50 69.8 C53 69.8 56.2 67 59.4 62.8 C63.2 57.6 65.2 51 65.3 43 C65.4 32.4 60.6 25 50 25 Z",
        "M50 30.6 C46 37 39.6 39 37.4 45 C36.4 49.4 36.4 54.6 37.6 60 C32.6 55 31 44 32.4 34.6 C34.4 24.6 41.6 19.6 50 19.6 C58.4 19.6 65.6 24.6 67.6 34.6 C69 44 67.4 55 62.4 60 C63.6 54.6 63.6 49.4 62.6 45 C60.4 39 54 37 50 30.6 Z",
        "M39.4 44 C41.8 42 44.4 41.8 47 42.8", "M39.6 49 C41.2 46.2 44.8 46 47 49.2 C45 51.2 41.6 51.2 39.6 49 Z",
        "M38.6 49.4 C40.6 45.6 45 45 47.4 49.2",
        "M47 61.4 C48.4 60.4 49.4 60.4 50 61 C50.6 60.4 51.6 60.4 53 61.4 C51.8 63.4 50.8 63.8 50 63.8 C49.2 63.8 48.2 63.4 47 61.4 Z");

    public static Picture Paint() => Drawing.Draw(2 * Side, Side, canvas =>
    {
        // 100 units become 256 pixels, so the shift by 100 below moves exactly one slot to the
        // right.
        canvas.Scale(Side / 100f);
        Head(canvas, man, isWoman: false);
        canvas.Translate(100, 0);
        Head(canvas, woman, isWoman: true);
    });

    private static void Head(SKCanvas canvas, Look look, bool isWoman)
    {
        canvas.Save();
        // Keeps each head in its slot. The man's robe runs from -4 to 104 and would otherwise
        // reach into the neighbour. Set before the scale further down, so the background still
        // fills the whole slot.
        canvas.ClipRect(SKRect.Create(100, 100));
        using var night = Drawing.Glow(new(36, 30), 90, Palette.NightBlue.Lighter(0.22f), Palette.NightBlue, Palette.Night);
        canvas.DrawRect(0, 0, 100, 100, night);
        using var moon = Drawing.Brush(Palette.Mist.Fade(0.22f));
        canvas.DrawCircle(64, 34, 31, moon);
        canvas.Scale(0.96f, 0.96f, 50, 2); // a caption covers the lowest quarter

        // One paint for the hair behind, the hairline and the woman's front strands, so that the
        // light runs through them without a break.
        using var hair = Drawing.Gradient(new(30, 14), new(72, 70), look.Hair.Lighter(0.2f), look.Hair, look.Hair.Darker(0.3f));
        if (isWoman) BehindWoman(canvas, hair);
        else BehindMan(canvas, hair, look);
        // Comes after the hair behind and before the face: the robe hides the lower end of the
        // sword's hilt, and the chin hides the top of the neck.
        Clothes(canvas, look, isWoman);

        using var skin = Drawing.Gradient(new(36, 26), new(66, 72), look.Skin.Lighter(0.14f), look.Skin,
            look.Skin.Mix(new(0xFF8A5566), 0.42f));
        // Drawn before the face, which covers their inner edges.
        if (!isWoman) Ears(canvas, look);
        canvas.DrawOutline(look.Face, skin);
        canvas.Save();
        // The blurred shade and blush spread beyond their shapes; the clip stops them at the edge
        // of the face. The shade's outline goes out to x 70 on purpose, past the cheek.
        using (var face = SKPath.ParseSvgPathData(look.Face)) canvas.ClipPath(face, antialias: true);
        using var shade = Drawing.Brush(new SKColor(0xFF7A4658).Fade(0.3f),
            p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.2f));
        canvas.DrawOutline("M50 20 L70 20 L70 76 L54 76 C62 66 62 52 60 42 Z", shade); // the side away from the light
        canvas.DrawOval(50, 30, 18, 8, shade); // under the hair
        using var blush = Drawing.Brush(look.Lips.Fade(isWoman ? 0.34f : 0.06f),
            p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.4f));
        canvas.DrawOval(40, 56, 4, 2.6f, blush);
        canvas.DrawOval(60, 56, 4, 2.6f, blush);
        canvas.Restore();

        for (var side = 0; side < 2; side++)
        {
            canvas.Save();
            // Mirrors about x = 50, so the iris at 43.4 appears again at 56.6. The spark is
            // mirrored too and sits on the outer side of both eyes.
            if (side == 1) canvas.Scale(-1, 1, 50, 0);
            Eye(canvas, look, isWoman);
            canvas.Restore();
        }
        using var nose = Drawing.Pen(look.Skin.Mix(new(0xFF6A3848), 0.62f), 0.75f);
        canvas.DrawOutline("M51 48 C52 52 53 54.6 52.4 56.2 C51.6 57.2 49.4 57 48.4 56.4", nose);
        // Follows the form of Mouth: a closed shape is filled, an open line is stroked 1.1 wide.
        using var lips = isWoman ? Drawing.Brush(look.Lips) : Drawing.Pen(look.Lips.Darker(0.35f), 1.1f);
        canvas.DrawOutline(look.Mouth, lips);
        // For the woman this is the dark line between the lips, for the man a faint one just under
        // the mouth, where Darker gets 0.
        using var lip = Drawing.Pen(look.Lips.Darker(isWoman ? 0.45f : 0).Fade(0.7f), 0.6f);
        canvas.DrawOutline(isWoman ? "M47 61.5 C49 62.2 51 62.2 53 61.5" : "M47.2 68.2 C49 69 51 69 52.8 68.2", lip);
        if (!isWoman) Moustache(canvas, look);

        // Has to follow the face, whose top at y 24 or 25 lies under the hair and would show as
        // bare skin.
        canvas.DrawOutline(look.Hairline, hair);
        using var gleam = Drawing.Pen(look.Hair.Lighter(0.42f).Fade(0.5f), 0.55f);
        canvas.DrawOutline("M36 33 C39 26 44 22.6 50 21.6 M38.4 35 C41 29 45 25.6 50 24.6 M34.4 38 C35 34 36 31 38 28", gleam);
        // Last of all, as flower and strands lie over hairline and cheeks.
        if (isWoman) BeforeWoman(canvas, hair);
        canvas.Restore();
    }

    private static void Eye(SKCanvas canvas, Look look, bool isWoman)
    {
        using var white = Drawing.Brush(Palette.Parchment);
        using var shape = SKPath.ParseSvgPathData(look.Eye);
        canvas.DrawPath(shape, white);
        canvas.Save();
        // The iris is a full circle, cut by the lids through this clip. Restore comes before the
        // lid's line, which runs outside the eye's shape.
        canvas.ClipPath(shape, antialias: true);
        using var iris = Drawing.Gradient(new(0, 46), new(0, 51), ink, new(0xFF5A3A2C));
        canvas.DrawCircle(43.4f, 48.6f, isWoman ? 2.3f : 1.9f, iris);
        canvas.Restore();
        using var spark = Drawing.Brush(SKColors.White);
        canvas.DrawCircle(42.7f, 47.8f, 0.5f, spark);
        using var lash = Drawing.Brush(ink);
        // The width falls from 1.15 at the outer corner to 0.55 towards the nose.
        using var lid = new Brush(isWoman ? 1.7f : 1.5f, 60, 0.7f).Stroke(look.Lid, t => 1.15f - 0.6f * t);
        canvas.DrawPath(lid, lash);
        // The width starts at 0.5 on the outside, is greatest with about 0.87 at t = 0.82 and ends
        // at 0.85 near the nose.
        using var brow = new Brush(isWoman ? 1.5f : 3.1f, 70, 0.8f).Stroke(look.Brow, t => 0.5f + 0.9f * t - 0.55f * t * t);
        using var hair = Drawing.Brush(look.Hair.Fade(0.92f));
        canvas.DrawPath(brow, hair);
    }

    private static void Clothes(SKCanvas canvas, Look look, bool isWoman)
    {
        // The neck reaches down to y 95 or 97, so that skin fills the V that the robe leaves open;
        // robe and collar cover the rest.
        using var neck = Drawing.Gradient(new(42, 62), new(58, 80), look.Skin.Darker(0.16f), look.Skin.Mix(new(0xFF7A4658), 0.5f));
        canvas.DrawOutline(isWoman
            ? "M44.6 60 L55.4 60 L56 79 L64 84 L50 97 L36 84 L44 79 Z"
            : "M39.6 60 L60.4 60 L62 77 L68 83 L50 95 L32 83 L38 77 Z", neck);
        using var robe = Drawing.Gradient(new(20, 76), new(78, 100), look.Robe.Lighter(0.2f), look.Robe, look.Robe.Darker(0.5f));
        canvas.DrawOutline(isWoman
            ? "M41 77 C30 80 18 84 10 108 L90 108 C82 84 70 80 59 77 L52 92 L50 95 L48 92 Z"
            : "M37 75.6 C22 77.6 2 79 -4 108 L104 108 C98 79 78 77.6 63 75.6 L52 90 L50 94 L48 90 Z", robe);
        // The collar's left side lies over the right one.
        using var linen = Drawing.Gradient(new(38, 74), new(60, 100), Palette.Parchment, Palette.Parchment.Mix(Palette.Mist, 0.5f));
        using var trim = Drawing.Gradient(new(34, 74), new(66, 100), isWoman ? Palette.Gold : Palette.Night.Lighter(0.06f),
            isWoman ? Palette.OldGold.Darker(0.3f) : Palette.Night);
        // Linen and trim of one side are finished before the other side begins. Grouping the four
        // calls by paint would break the overlap where the sides cross.
        canvas.DrawOutline("M60.4 75.4 C58 84 52 92 45 100 L50.4 100 C57 92.6 62 84.6 63.6 76.4 Z", linen);
        canvas.DrawOutline("M63.4 76.2 C61.6 85 56 93 49.4 100 L57.6 100 C63.6 93 67.4 85.6 68.6 77.8 Z", trim);
        canvas.DrawOutline("M39.6 75.4 C42 84 48 92 55.6 100 L49.4 100 C42.4 92.6 37.8 84.6 36.4 76.4 Z", linen);
        canvas.DrawOutline("M36.6 76.2 C38.4 85 44 93 50.8 100 L42 100 C36.2 93 32.6 85.6 31.4 77.8 Z", trim);
    }

    private static void BehindMan(SKCanvas canvas, SKPaint hair, Look look)
    {
        canvas.DrawOutline("M44 18 C40 12 42 5 50 4.6 C58 5 60 12 56 18 Z", hair); // the topknot
        using var gold = GoldFrame.Gold(new SKRect(42, 10, 58, 20));
        // The paint comes set for outlines, as BeforeWoman uses it, but the crown, the pin and the
        // hilt's fittings are filled shapes.
        gold.IsStroke = false;
        canvas.DrawOutline("M43 19.6 L42 12.6 L46 15 L50 10.6 L54 15 L58 12.6 L57 19.6 C53 18.4 47 18.4 43 19.6 Z M37 15.4 L63 13.6 L63 14.8 L37 16.6 Z", gold);
        // A sword's hilt over the shoulder.
        using var grip = Drawing.Gradient(new(76, 58), new(84, 66), look.Robe.Lighter(0.1f), Palette.Night);
        canvas.DrawOutline("M72 80 L84.4 55 L88 56.8 L75.6 82 Z", grip);
        canvas.DrawOutline("M83.4 55.4 L86 49.6 L91.4 52.4 L88.6 58 Z M70.6 73.4 L81.6 78.8 L80.4 81.4 L69.4 76 Z", gold);
    }

    private static void Ears(SKCanvas canvas, Look look)
    {
        // The same tint that darkens the skin's shaded end, at 0.22 instead of 0.42, so the ears
        // lie between the lit and the shaded cheek.
        using var skin = Drawing.Brush(look.Skin.Mix(new(0xFF8A5566), 0.22f));
        canvas.DrawOutline("M34 46 C30.6 43.6 29.4 47 30.4 51.6 C31.2 55.4 33 58.4 35 57.6 Z M66 46 C69.4 43.6 70.6 47 69.6 51.6 C68.8 55.4 67 58.4 65 57.6 Z", skin);
    }

    private static void Moustache(SKCanvas canvas, Look look)
    {
        // A fifth of skin colour makes it softer than the hair on the head. The two halves mirror
        // each other and leave a gap from x 49.4 to 50.6 under the nose.
        using var hair = Drawing.Brush(look.Hair.Mix(look.Skin, 0.2f));
        canvas.DrawOutline("M49.4 62 C46.6 61 43.4 62 41.6 65.6 C44.2 64 47 63.8 49.4 63.6 Z M50.6 62 C53.4 61 56.6 62 58.4 65.6 C55.8 64 53 63.8 50.6 63.6 Z", hair);
    }

    private static void BehindWoman(SKCanvas canvas, SKPaint hair)
    {
        canvas.DrawOutline("M32 36 C25 52 27 70 20 88 C34 92 66 92 80 88 C73 70 75 52 68 36 Z", hair);
        canvas.DrawOutline("M50 20 C42 22 34 17 35 10.4 C36 4 46 4 50 12 C54 4 64 4 65 10.4 C66 17 58 22 50 20 Z", hair); // two loops
        // The holes in the loops are painted, not cut out, in a colour close to the night behind.
        // If the background in Head changes, this has to change with it.
        using var gap = Drawing.Brush(Palette.NightBlue.Lighter(0.05f));
        canvas.DrawOval(41, 11.6f, 2.4f, 2, gap);
        canvas.DrawOval(59, 11.6f, 2.4f, 2, gap);
    }

    private static void BeforeWoman(SKCanvas canvas, SKPaint hair)
    {
        using var gold = GoldFrame.Gold(new SKRect(40, 14, 72, 34));
        gold.StrokeWidth = 1;
        canvas.DrawOutline("M43 18.4 C47 16.4 53 16.4 57 18.4 M66 24 L74 19 M68.6 25.6 L68.6 33 M71 24 L71 36", gold);
        using var flower = Drawing.Brush(Palette.Parchment.Mix(Palette.Cinnabar, 0.2f));
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            // Sine for x and minus cosine for y put the first petal straight above the centre, at
            // 66, 21.3, and the others 72 degrees apart. Neighbours are 2.7 apart with a radius of
            // 1.8, so they overlap, and the heart covers the small gap left in the middle.
            canvas.DrawCircle(66 + 2.3f * sin, 23.6f - 2.3f * cos, 1.8f, flower);
        }
        using var heart = Drawing.Brush(Palette.Gold);
        canvas.DrawCircle(66, 23.6f, 1.1f, heart);
        canvas.DrawCircle(50, 26.4f, 1, heart); // on the forehead
        // Strands before the ears, in the hair's own paint, which hide the sides of the face from
        // y 44 down to 74.
        canvas.DrawOutline("M36.6 44 C34.4 54 36 64 33.6 74 C37.8 66 37.4 54 38.2 46 Z M63.4 44 C65.6 54 64 64 66.4 74 C62.2 66 62.6 54 61.8 46 Z", hair);
    }
}
