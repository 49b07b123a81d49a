/*
 * Draws a looping hammer blow as one square sheet of 16 frames and adds it as a PNG resource.
 * Sheet walks the lifts table, moves the canvas to each cell and paints from back to front:
 * furnace, anvil, smith, then sparks from the impact on. All the painting methods work in a cell
 * of 224 units, and a single lift value sets the smith's whole pose. Solid, Line, Limb and Light
 * are the brushes that the figures share.
 */
using SkiaSharp;
using static System.FormattableString;
using static VQ.SampleContent.Drawing;

namespace VQ.SampleContent;

/// <summary>One blow of a smith's hammer, in 4 x 4 frames. The client lays the workpiece on the anvil.</summary>
public sealed class SmithSheet : IMaker
{
    /// <summary>
    /// Columns also serves as the number of rows, so lifts must hold Columns * Columns values, here
    /// 16.
    /// </summary>
    private const int Columns = 4, Cell = 336;
    private const float Units = 224; // of a cell, as the client shows it
    /// <summary>
    /// Must be the index in lifts where the hammer reaches 0, or the sparks fly before or after the
    /// blow.
    /// </summary>
    private const int Impact = 9; // the frame
    private const float Haft = 36;

    // How high the hammer is: a slow rise, a fast fall, a small rebound.
    private static readonly float[] lifts =
        [0.08f, 0.2f, 0.38f, 0.58f, 0.76f, 0.9f, 1, 0.94f, 0.5f, 0, 0.1f, 0.14f, 0.09f, 0.05f, 0.03f, 0.04f];

    /// <summary>
    /// Hips is the point the upper body turns about; anvilTop places the glow and the sparks.
    /// </summary>
    private static readonly SKPoint anvilTop = new(157, 156), hips = new(72, 150);
    private static readonly SKColor skin = new(0xFFE2AC80), hair = new(0xFF1A1620), leather = new(0xFF7A4A2C), steel = new(0xFF7C8799);
    private static readonly SKColor robe = new(0xFF35607A), ember = new(0xFFFF8A2A), flame = new(0xFFFFE08A);

    public IEnumerable<Job> Jobs(SampleFiles files) =>
        [new("the smith", () => files.AddResource("ForgeSmithStrike.png", Draw(Columns * Cell, Columns * Cell, Sheet).EncodePng()))];

    public IReadOnlyList<string> Sources => ["Ui/Crafts/"];

    private static void Sheet(SKCanvas canvas)
    {
        for (var frame = 0; frame < lifts.Length; frame++)
        {
            canvas.Save();
            // Frame 6 is in column 2 of row 1, so it starts at 672, 336.
            canvas.Translate(frame % Columns * Cell, frame / Columns * Cell);
            canvas.Scale(Cell / Units);
            // The clip leaves a clear margin of 3 units in each cell, so that glows and sparks do
            // not spill into the neighbouring frames.
            canvas.ClipRect(new SKRect(3, 3, Units - 3, Units - 3));
            Furnace(canvas, frame);
            Anvil(canvas);
            Smith(canvas, lifts[frame]);
            // Age runs from 1/8 in frame 9 to 7/8 in frame 15, so the sparks show at the blow
            // itself and are still faintly there in the last frame.
            if (frame >= Impact) Sparks(canvas, (frame - Impact + 1f) / (lifts.Length - Impact + 1));
            canvas.Restore();
        }
    }

    /// <summary>Lit from the right, where the fire is.</summary>
    private static void Solid(SKCanvas canvas, string outline, SKColor color)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        var box = path.Bounds;
        using var fill = Gradient(new(box.Left, box.Bottom), new(box.Right, box.Top), color.Darker(0.45f), color, color.Mix(flame, 0.3f));
        using var edge = Pen(Palette.Night.Fade(0.8f), 1.1f);
        canvas.DrawPath(path, fill);
        canvas.DrawPath(path, edge);
    }

    private static void Line(SKCanvas canvas, string line, SKColor color, float width)
    {
        using var pen = Pen(color, width);
        pen.StrokeCap = SKStrokeCap.Round;
        canvas.DrawOutline(line, pen);
    }

    private static void Limb(SKCanvas canvas, SKPoint from, SKPoint to, SKColor color, float width)
    {
        // Path data needs a point as its decimal mark; under a culture that writes a comma the
        // numbers would be misread.
        var line = Invariant($"M{from.X} {from.Y} L{to.X} {to.Y}");
        // The darker line is 1.6 wider, which leaves an edge of 0.8 on each side of the limb.
        Line(canvas, line, color.Darker(0.5f), width + 1.6f);
        Line(canvas, line, color, width);
    }

    private static void Light(SKCanvas canvas, SKPoint centre, float radius, SKColor color)
    {
        using var glow = Glow(centre, radius, color, color.Fade(0));
        canvas.DrawCircle(centre, radius, glow);
    }

    /// <summary>
    /// The canvas has y pointing down, so 0 degrees is to the right, 90 is down and -90 is up.
    /// </summary>
    private static SKPoint Toward(SKPoint from, float degrees, float length) =>
        from + new SKPoint(length * float.CosPi(degrees / 180), length * float.SinPi(degrees / 180));

    private static void Furnace(SKCanvas canvas, int frame)
    {
        var brick = Palette.Pillar.Mix(Palette.NightBlue, 0.55f);
        Solid(canvas, "M156 200 V104 Q158 72 176 62 V22 H200 V62 Q217 72 218 104 V200 Z", brick);
        Solid(canvas, "M172 16 H204 V24 H172 Z", brick.Lighter(0.1f));
        Line(canvas, "M177 38 H199 M177 52 H199 M168 70 H208 M160 86 H214", brick.Darker(0.4f), 0.8f);
        Line(canvas, "M157 142 H217 M157 160 H217 M157 180 H217", brick.Darker(0.4f), 0.8f);
        Solid(canvas, "M169 130 V110 Q169 92 188 92 Q207 92 207 110 V130 Z", hair);
        Light(canvas, new(188, 118), 30, ember.Fade(0.8f));
        for (var i = 0; i < 4; i++)
        {
            // A flame repeats every 8 frames, so it goes round twice in 16 and the loop closes
            // without a jump. The 0.7 sets the four flames out of step.
            var sway = float.SinPi(frame / 4f + i * 0.7f);
            float x = 177 + 7.4f * i, top = 108 - 6 * sway - (i is 1 or 2 ? 6 : 0);
            using var fire = Gradient(new(x, 130), new(x, top), flame, ember);
            canvas.DrawOutline(Invariant($"M{x - 6} 129 Q{x - 8} 118 {x + 2 * sway} {top} Q{x + 8} 120 {x + 6} 129 Z"), fire);
        }
        // One shadow serves furnace, anvil and smith. It is drawn here, before the other two, so
        // that it lies under them.
        using var shadow = Brush(Palette.Night.Fade(0.55f));
        canvas.DrawOval(116, 209, 98, 8, shadow);
    }

    private static void Anvil(SKCanvas canvas)
    {
        Solid(canvas, "M134 184 H180 L184 209 Q157 214 130 209 Z", Palette.Earth);
        Line(canvas, "M133 194 Q157 199 181 194", hair, 2);
        Solid(canvas, "M128 158 H182 L200 160 Q192 169 172 170 Q168 178 178 185 H136 Q146 178 142 170 L128 167 Z", steel.Darker(0.2f));
        Line(canvas, "M130 159.5 H184", flame.Fade(0.8f), 1.4f);
        Light(canvas, anvilTop + new SKPoint(0, -8), 28, ember.Fade(0.55f));
    }

    private static void Smith(SKCanvas canvas, float lift)
    {
        Solid(canvas, "M56 146 L40 180 L38 200 H52 L58 182 L74 162 L88 180 L88 200 H102 L104 174 L90 144 Z", Palette.NightBlue);
        Solid(canvas, "M37 196 H53 V203 Q61 205 60 210 H35 Z M87 196 H103 V203 Q114 204 113 210 H86 Z", hair.Lighter(0.1f));

        // The body leans into the blow.
        var lean = float.Lerp(13, -5, lift);
        // At lift 0 the body turns 13 degrees clockwise, towards the anvil; at lift 1 it tips 5
        // degrees back.
        var leaning = SKMatrix.CreateRotationDegrees(lean, hips.X, hips.Y);
        // The arms are drawn outside the leaning canvas, so their shoulders are mapped by hand to
        // stay on the body. Tongs come first, to lie behind it.
        Tongs(canvas, leaning.MapPoint(84, 100));
        canvas.Save();
        canvas.Concat(in leaning);
        Solid(canvas, "M55 150 Q50 120 52 98 Q56 85 72 84 Q90 86 94 102 Q95 126 91 150 Z", robe);
        Solid(canvas, "M76 100 L93 102 Q96 130 92 146 H66 Q76 126 76 100 Z", leather);
        Line(canvas, "M68 86 L78 102 M83 87 L90 102", Palette.Parchment, 2);
        Head(canvas);
        canvas.Restore();
        // The skirt of the apron stays upright and covers the seam where the leaning body meets
        // the legs.
        Solid(canvas, "M66 146 H93 L104 180 Q86 188 66 182 Z", leather);
        Solid(canvas, "M53 141 L94 143 V151 L53 149 Z M56 147 Q46 156 44 170 L51 169 Q53 158 60 149 Z", Palette.Cinnabar.Lighter(0.1f));
        HammerArm(canvas, leaning.MapPoint(68, 98), lift);
    }

    private static void Head(SKCanvas canvas)
    {
        Limb(canvas, new(75, 86), new(77, 76), skin.Darker(0.15f), 10);
        Solid(canvas, "M66 66 Q66 53 79 53 Q90 54 90 65 L93 72 L90 73 Q90 84 80 83 Q68 80 66 66 Z", skin);
        Solid(canvas, "M65 73 Q60 52 78 50 Q88 50 90 59 L75 62 L73 72 Z M68 52 Q62 42 71 40 Q79 41 76 50 Z", hair.Lighter(0.08f));
        Solid(canvas, "M76 74 Q83 79 90 75 Q92 86 88 93 Q78 86 76 74 Z", hair.Lighter(0.08f));
        Line(canvas, "M65 63 L90 59.5 M65 63 Q58 64 54 72 M65 63 Q58 60 52 63", Palette.Cinnabar.Lighter(0.15f), 3);
        Line(canvas, "M82 64.5 L89 66 M84.5 68.5 H87", hair, 1.5f);
    }

    private static void Tongs(SKCanvas canvas, SKPoint shoulder)
    {
        // Elbow and hand stay fixed so that the tongs hold still on the anvil; just the upper arm
        // follows the shoulder.
        SKPoint elbow = new(96, 132), hand = new(113, 146);
        Line(canvas, "M104 143 L130 153 L141 149 M104 150 L130 151 L141 156", steel, 2);
        Limb(canvas, elbow, hand, skin.Darker(0.2f), 9);
        Limb(canvas, shoulder, elbow, robe.Darker(0.3f), 13);
    }

    private static void HammerArm(SKCanvas canvas, SKPoint shoulder, float lift)
    {
        // At lift 1 the upper arm points 28 degrees above level, the forearm almost straight up
        // and the hammer back over the shoulder. At lift 0 forearm and hammer are nearly level,
        // and the hammer's face lands near 157, 135, close to where Sparks starts. Changing an
        // angle or length here moves that point.
        var elbow = Toward(shoulder, float.Lerp(52, -28, lift), 27);
        var hand = Toward(elbow, float.Lerp(2, -88, lift), 26);
        canvas.Save();
        canvas.Translate(hand);
        canvas.RotateDegrees(float.Lerp(2, -128, lift));
        Limb(canvas, new(-9, 0), new(Haft, 0), Palette.Ochre, 3.6f);
        Solid(canvas, Invariant($"M{Haft - 8} -11 l2 -2 h11 l2 2 v22 l-2 2 h-11 l-2 -2 Z"), steel.Lighter(0.15f));
        canvas.Restore();
        Limb(canvas, elbow, hand, skin, 9.5f);
        // A line without length still paints its round caps, which makes the dot for the fist.
        Limb(canvas, hand, hand, skin, 11.5f);
        Limb(canvas, shoulder, elbow, robe.Lighter(0.08f), 14);
    }

    /// <param name="age">From 0 at the blow to 1.</param>
    private static void Sparks(SKCanvas canvas, float age)
    {
        var struck = anvilTop + new SKPoint(0, -18);
        Light(canvas, struck, 52, flame.Fade(0.9f * (1 - age) * (1 - age) * (1 - age)));
        for (var i = 0; i < 16; i++)
        {
            // The 16 sparks fan over the upper half circle, from -176 to -3.5 degrees. The
            // remainder varies their reach between 40 and 64 without chance, so each run draws the
            // same sheet.
            float degrees = -176 + 11.5f * i, reach = 40 + i * 7 % 5 * 6;
            // The square root makes a spark start fast and slow down, while the second term pulls
            // it downward ever faster.
            SKPoint At(float t) => Toward(struck, degrees, reach * MathF.Sqrt(t)) + new SKPoint(0, 26 * t * t);
            // The tail is the same path at an earlier time, about 0.07 when age is 0.125, so each
            // streak follows its own curve.
            SKPoint tail = At(age * 0.55f + 0.3f * age * age), tip = At(age);
            Line(canvas, Invariant($"M{tail.X} {tail.Y} L{tip.X} {tip.Y}"), flame.Mix(ember, age).Fade(1 - age * age), 1.6f);
        }
    }
}
