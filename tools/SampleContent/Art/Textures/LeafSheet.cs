/*
 * Paints eight kinds of leaves, one to a square, and tells through Part which cell of the sheet a
 * kind has. Paint moves and clips the canvas to each square and hands it to one of five painters,
 * some of which serve several kinds with other colours, sizes and counts. Each painter lays its
 * leaves or tufts down in a loop whose index also gives the depth, so later ones lie on top and
 * are mostly paler. Noise.Hash with fixed seeds makes every run the same.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>The squares of the leaf sheet, from its upper left.</summary>
internal enum Leaf { Pine, Broad, Blossom, Willow, Bamboo, Grass, Reed, Bush }

/// <summary>Cut-out sprays of leaves. What is further back in a spray is painted first and darker.</summary>
internal static class LeafSheet
{
    /// <summary>
    /// Four by two cells hold exactly the eight leaves; a ninth would need another row or column.
    /// </summary>
    private const int Side = 256, Columns = 4, Rows = 2;

    /// <summary>
    /// Counts cells by the same enum number and columns as Paint does, so the two must change
    /// together.
    /// </summary>
    public static Sheet Part(this Leaf leaf) => Sheet.Cell((int)leaf, Columns, Rows);

    public static Picture Paint() => Bleed.Into(Drawing.Draw(Side * Columns, Side * Rows, canvas =>
    {
        foreach (var leaf in Enum.GetValues<Leaf>())
        {
            canvas.Save();
            canvas.Translate((int)leaf % Columns * Side, (int)leaf / Columns * Side);
            // Leaves near the edge reach over it; without the clip they would show up in the
            // neighbouring cell.
            canvas.ClipRect(new(0, 0, Side, Side));
            Paint(canvas, leaf);
            canvas.Restore();
        }
    }));

    private static void Paint(SKCanvas canvas, Leaf leaf)
    {
        switch (leaf)
        {
            case Leaf.Pine: Pad(canvas, new(0xFF2B4A3C), new(0xFF7FA07A)); break;
            case Leaf.Broad: Crown(canvas, new(0xFF3A5234), new(0xFFA2B36A), 9, 900); break;
            case Leaf.Blossom: Crown(canvas, new(0xFF8E4A5C), new(0xFFFFD9DC), 6.5f, 1000); break;
            case Leaf.Willow: Strands(canvas, new(0xFF4B6A45), new(0xFFB4C47E)); break;
            case Leaf.Bamboo: Spray(canvas, new(0xFF3F5F3A), new(0xFFB2C678)); break;
            case Leaf.Grass: Blades(canvas, new(0xFF5C7048), new(0xFFAFBC80), 95, 0.82f, 5); break;
            case Leaf.Reed: Blades(canvas, new(0xFF5B6748), new(0xFFC9BE8A), 34, 0.96f, 6); break;
            case Leaf.Bush: Crown(canvas, new(0xFF2F4A36), new(0xFF8CA877), 8, 900); break;
        }
    }

    // A flat cushion of needles, as old pines carry them one above the other.
    private static void Pad(SKCanvas canvas, SKColor dark, SKColor pale)
    {
        const int Tufts = 150;
        for (var i = 0; i < Tufts; i++)
        {
            // The square root spreads the tufts evenly over the disc: a hash of 0.25 goes half way
            // out, where without the root they would crowd in the middle.
            float depth = (float)i / Tufts, angle = Noise.Hash(i, 1, 5) * MathF.Tau, far = MathF.Sqrt(Noise.Hash(i, 2, 5));
            // The disc is flattened to 102 by 44 pixels, and its centre climbs from 0.66 of the
            // side to 0.4 as depth grows, so paler tufts pile up above the dark ones.
            var at = new SKPoint(Side / 2f + MathF.Cos(angle) * far * Side * 0.4f,
                Side * (0.66f - 0.26f * depth) + MathF.Sin(angle) * far * Side * 0.17f);
            for (var n = 0; n < 13; n++)
            {
                // An angle in radians from upright: the 13 needles fan out to about 77 degrees on
                // both sides, each a little off its place.
                var lean = (n - 6) / 6f * 1.35f + (Noise.Hash(i, n, 6) - 0.5f) * 0.3f;
                var length = 22 + 12 * Noise.Hash(n, i, 7);
                using var needle = Drawing.Pen(dark.Mix(pale, depth * 0.8f + 0.2f * Noise.Hash(i, n, 8)), 2.6f);
                canvas.DrawLine(at.X, at.Y, at.X + MathF.Sin(lean) * length, at.Y - MathF.Cos(lean) * length, needle);
            }
        }
    }

    private static void Crown(SKCanvas canvas, SKColor dark, SKColor pale, float size, int leaves)
    {
        for (var i = 0; i < leaves; i++)
        {
            var depth = (float)i / leaves;
            var angle = Noise.Hash(i, 3, 5) * MathF.Tau;
            // Later leaves keep to a smaller disc, down to 0.65 of the first, so the dark ones
            // still show around the rim.
            var far = MathF.Sqrt(Noise.Hash(i, 4, 5)) * (1 - 0.35f * depth);
            float x = Side / 2f + MathF.Cos(angle) * far * Side * 0.43f, y = Side / 2f + MathF.Sin(angle) * far * Side * 0.43f - depth * 14;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(Noise.Hash(i, 5, 5) * 360);
            // The upper left of the crown has the light.
            var lit = Math.Clamp(0.5f * depth + 0.5f * (1 - y / Side) + 0.3f * (Noise.Hash(i, 6, 5) - 0.5f), 0, 1);
            // Half way through, at y = 64, lit is 0.25 + 0.375 = 0.625, give or take 0.15 by
            // chance.
            using var paint = Drawing.Brush(dark.Mix(pale, lit));
            canvas.DrawOval(0, 0, size * (0.8f + 0.5f * Noise.Hash(i, 7, 5)), size * 0.5f, paint);
            canvas.Restore();
        }
    }

    private static void Strands(SKCanvas canvas, SKColor dark, SKColor pale)
    {
        for (var i = 0; i < 26; i++)
        {
            var depth = i / 26f;
            var x = 14 + Noise.Hash(i, 1, 11) * (Side - 28);
            var length = Side * (0.62f + 0.36f * Noise.Hash(i, 2, 11));
            var sway = (Noise.Hash(i, 3, 11) - 0.5f) * 22;
            for (float y = 0; y < length; y += 6.5f)
            {
                // Leaves alternate, right on even steps and left on odd ones.
                var side = (int)(y / 6.5f) % 2 == 0 ? 1 : -1;
                // The square keeps the strand nearly straight at its top: half way down it has
                // only a quarter of its sway.
                var at = x + sway * (y / length) * (y / length);
                using var paint = Drawing.Pen(dark.Mix(pale, 0.65f * depth + 0.35f * Noise.Hash(i, (int)y, 12)), 3.4f);
                canvas.DrawLine(at, y, at + side * 6.5f, y + 11, paint);
            }
        }
    }

    private static void Spray(SKCanvas canvas, SKColor dark, SKColor pale)
    {
        for (var i = 0; i < 46; i++)
        {
            float depth = i / 46f, along = Noise.Hash(i, 1, 13);
            canvas.Save();
            // Twigs hang from the upper middle to both sides.
            canvas.Translate(Side * (0.5f + (Noise.Hash(i, 2, 13) - 0.5f) * 0.72f * (0.35f + along)), Side * (0.06f + 0.6f * along));
            // The blade is drawn along the x axis, so 90 degrees points it down; chance turns it
            // up to 55 degrees either way.
            canvas.RotateDegrees(90 + (Noise.Hash(i, 3, 13) - 0.5f) * 110);
            using var blade = new SKPathBuilder();
            var length = 58 + 34 * Noise.Hash(i, 4, 13);
            blade.MoveTo(0, 0);
            blade.QuadTo(length * 0.3f, -9.5f, length, 0);
            blade.QuadTo(length * 0.3f, 8, 0, 0);
            using var path = blade.Detach();
            // The gradient is in the blade's own turned space, so it runs from foot to tip
            // whichever way the blade hangs.
            using var paint = Drawing.Gradient(default, new(length, 0), dark.Mix(pale, depth * 0.7f), dark.Mix(pale, 0.3f + depth * 0.7f));
            canvas.DrawPath(path, paint);
            canvas.Restore();
        }
    }

    private static void Blades(SKCanvas canvas, SKColor dark, SKColor pale, int count, float tall, float width)
    {
        for (var i = 0; i < count; i++)
        {
            var depth = (float)i / count;
            var lean = (Noise.Hash(i, 1, 17) - 0.5f) * 1.5f;
            var height = Side * tall * (0.45f + 0.55f * Noise.Hash(i, 2, 17));
            var root = Side * (0.5f + (Noise.Hash(i, 3, 17) - 0.5f) * 0.34f);
            // A lean of 0.5 and a height of 200 carry the tip 62 pixels aside.
            var tip = new SKPoint(root + lean * height * 0.62f, Side - height);
            using var blade = new SKPathBuilder();
            blade.MoveTo(root - width / 2, Side);
            // The control point stays almost above the root, so the blade rises upright first and
            // bends over towards its tip.
            blade.QuadTo(root + lean * 8, Side - height * 0.6f, tip.X, tip.Y);
            blade.QuadTo(root + lean * 8 + width, Side - height * 0.5f, root + width / 2, Side);
            using var path = blade.Detach();
            using var paint = Drawing.Gradient(new(0, Side), new(0, Side - height), dark, dark.Mix(pale, 0.4f + 0.6f * depth));
            canvas.DrawPath(path, paint);
        }
    }
}
