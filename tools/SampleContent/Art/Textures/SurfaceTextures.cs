/*
 * Computes each surface picture pixel by pixel from its coordinates, with hashed noise for
 * irregularity. Paint runs the listed painters in parallel, yet returns the pictures in the order
 * of the list. The surface painters work out one brightness and pass it through Grey, while Halo
 * and Flame choose their own colours and opacity.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>The grain of roofs, walls and water. All are pale: colour and light come from the corners of what they cover.</summary>
internal static class SurfaceTextures
{
    /// <summary>The textures that all maps have, by their files.</summary>
    public static (string Name, Picture Picture)[] Paint() =>
        [.. new (string Name, Func<Picture> Paint)[]
        {
            ("tex/tiles.png", Tiles), ("tex/masonry.png", Masonry), ("tex/rock.png", Rock), ("tex/joinery.png", JoinerySheet.Paint),
            ("tex/leaves.png", LeafSheet.Paint), ("tex/water.png", Water), ("tex/halo.png", Halo),
            ("tex/flame.png", Flame),
        }.AsParallel().AsOrdered().Select(texture => (texture.Name, texture.Paint()))];

    /// <summary>Eight ribs and eight rows of roof tiles, 1.6 m a side.</summary>
    public static Picture Tiles()
    {
        const int Side = 256, Rib = Side / 8;
        return Drawing.Fill(Side, Side, (x, y) =>
        {
            float across = (x % Rib + 0.5f) / Rib, down = (y % Rib + 0.5f) / Rib;
            // A half-round cover tile over the gap between two troughs.
            var ridge = MathF.Abs(across - 0.5f) * 2;
            // The cover spans ridge below 0.5, where the root stays real and gives the half-round
            // profile; the factor with across brightens its left flank. At the crest, across 0.5,
            // light is 0.72 + 0.3 * 0.6 = 0.9, and the trough starts at 0.42.
            var light = ridge < 0.5f ? 0.72f + 0.3f * MathF.Sqrt(1 - ridge * ridge * 4) * (1.1f - across) : 0.42f + 0.2f * (ridge - 0.5f);
            if (down > 0.86f) light *= 0.62f;       // the shadow of the row above
            // Whole-number division gives all pixels of a tile the same first hash, so tiles
            // differ as units; the second varies by pixel.
            light *= 0.9f + 0.14f * Noise.Hash(x / Rib, y / Rib, 3) + 0.06f * Noise.Hash(x, y, 4);
            return Grey(light);
        });
    }

    /// <summary>Blocks of cut stone, 4 m a side.</summary>
    public static Picture Masonry()
    {
        const int Side = 256, Rows = 8;
        return Drawing.Fill(Side, Side, (x, y) =>
        {
            var row = y * Rows / Side;
            // Odd rows move by half a block, 32 of 64 pixels. The remainder keeps a block cut by
            // the picture's edge whole: x 224 and x 0 both fall in block 0, so their tone matches
            // across the seam.
            var shifted = (x + (row % 2 == 0 ? 0 : Side / 8)) % Side;
            var block = shifted / (Side / 4);
            float inX = shifted % (Side / 4), inY = y % (Side / Rows);
            // Distance in pixels to the nearest edge of the block, 0 on its outermost pixels; two
            // neighbours together therefore make a joint two pixels wide.
            var joint = MathF.Min(MathF.Min(inX, Side / 4 - 1 - inX), MathF.Min(inY, Side / Rows - 1 - inY));
            var light = 0.78f + 0.14f * Noise.Hash(block, row, 7) + 0.1f * (Noise.Hash(x / 2, y / 2, 8) - 0.5f)
                + 0.06f * (Noise.Hash(x, y, 9) - 0.5f);
            if (joint < 1) light *= 0.62f;
            else if (inY < 3) light *= 1.08f;
            return Grey(light);
        });
    }

    public static Picture Rock()
    {
        var stone = GroundTexture.Of(GroundKind.Rock);
        return Drawing.Fill(stone.Side, stone.Side, (x, y) => Grey(stone.Colors[x + y * stone.Side].Y * 1.3f));
    }

    /// <summary>Slow water: long pale streaks.</summary>
    public static Picture Water()
    {
        const int Side = 256;
        return Drawing.Fill(Side, Side, (x, y) =>
        {
            // The noise must repeat after the same 8 and 24 units that the picture spans, or
            // copies would show a seam. Fewer units across than down stretch the waves sideways.
            var wave = TileableNoise.Layers(x * 8f / Side, y * 24f / Side, 8, 24, 21, 3);
            var light = 0.62f + 0.3f * wave + (wave > 0.66f ? (wave - 0.66f) * 1.2f : 0);
            return Grey(light);
        });
    }

    /// <summary>Light that fades away all round.</summary>
    public static Picture Halo()
    {
        const int Side = 128;
        return Drawing.Fill(Side, Side, (x, y) =>
        {
            float u = (x + 0.5f) / Side * 2 - 1, v = (y + 0.5f) / Side * 2 - 1;
            // 1 at the centre and 0 from the inscribed circle outward, so the corners are fully
            // transparent and the root below never gets a negative number.
            var near = Math.Max(0, 1 - MathF.Sqrt(u * u + v * v));
            return new SKColor(255, (byte)(150 + 80 * near), (byte)(70 + 110 * near), (byte)(150 * near * near * MathF.Sqrt(near)));
        });
    }

    /// <summary>Three tongues of one fire: red where they end, nearly white at the heart.</summary>
    public static Picture Flame()
    {
        const int Side = 128;
        return Drawing.Fill(Side, Side, (x, y) =>
        {
            float u = (x + 0.5f) / Side * 2 - 1, up = 1 - (y + 0.5f) / Side;
            var heat = 0f;
            foreach (var (foot, lean, tall, wide) in ((float, float, float, float)[])
                [(0, 0.08f, 0.97f, 0.46f), (-0.3f, -0.2f, 0.62f, 0.3f), (0.32f, 0.16f, 0.7f, 0.3f)])
            {
                var t = up / tall;
                // Above the tip the root of 1 - t would fail, and at the tip half would be 0 and
                // divide by zero.
                if (t >= 1) continue;
                var middle = foot + lean * t + 0.12f * t * MathF.Sin(7 * t + foot * 9);
                var half = wide * MathF.Sqrt(1 - t) * (0.62f + 0.5f * MathF.Sin(MathF.PI * MathF.Min(1, t * 1.5f + 0.12f)));
                // 1 on the tongue's middle line at its foot, negative outside it; starting from 0
                // discards the negatives, and the maximum keeps overlapping tongues from adding
                // up.
                heat = MathF.Max(heat, (1 - MathF.Abs(u - middle) / half) * (1 - 0.45f * t));
            }
            var color = new SKColor(0xFFC83A14).Mix(new(0xFFFF8A2A), Wash.SmoothStep(0.05f, 0.35f, heat))
                .Mix(new(0xFFFFE29A), Wash.SmoothStep(0.3f, 0.75f, heat));
            // The second step fades the lowest 9% of the picture, so the fire has no hard edge at
            // its foot.
            return color.Fade(0.94f * Wash.SmoothStep(0, 0.3f, heat) * Wash.SmoothStep(0, 0.09f, up));
        });
    }

    private static SKColor Grey(float light)
    {
        // Painters may overshoot 1, as bright water does, and the cast to a byte needs a value in
        // range; it cuts off fractions, so 0.5 becomes 127.
        var b = (byte)(Math.Clamp(light, 0, 1) * 255);
        return new(b, b, b);
    }
}
