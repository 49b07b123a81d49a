/*
 * Paints houses on a canvas from the ground up. Hall and Pagoda stack floors: for each they draw a
 * Wall, then the Roof above it, then move y up and narrow the width for the next. Wall divides its
 * area into bays and leaves the lit windows to Window. The order of drawing matters, because a
 * roof throws its shade on the wall already there and the next wall covers part of the roof below.
 * The record's own values are only read: Far, Mist and Seed are the same for a whole house, and
 * Tone blends its colours towards the mist.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The houses of the old town, seen from the front at dusk: swept roofs, red pillars, lamplight behind paper windows.</summary>
/// <param name="Far">Distance from 0 (near) to 1 (hidden by the <paramref name="Mist"/>).</param>
public sealed record Halls(float Far, SKColor Mist, int Seed)
{
    private static readonly SKColor lamp = new(0xFFF0A850), night = new(0xFF10182B), tile = Palette.RoofTile.Mix(Palette.NightBlue, 0.45f);

    /// <summary>How many of the windows are lit.</summary>
    public float Lit { get; init; } = 0.7f;

    /// <param name="x">The middle of the house.</param>
    /// <param name="y">The ground it stands on.</param>
    /// <param name="width">From eave to eave at the lowest roof.</param>
    public void Hall(SKCanvas canvas, float x, float y, float width, int floors = 1)
    {
        for (var floor = 0; floor < floors; floor++)
        {
            float wall = width * (floor == 0 ? 0.2f : 0.13f), roof = width * 0.22f;
            Wall(canvas, SKRect.Create(x - width * 0.36f, y - wall, width * 0.72f, wall), floor);
            Roof(canvas, x, y - wall, width / 2, roof, last: floor == floors - 1);
            // Only 0.72 of the roof's height is climbed, so the next wall stands in front of the
            // ridge and no gap shows. With a width of 100 the wall is 20 and the roof 22 high, and
            // the next floor starts 35.84 up, 76 wide.
            y -= wall + roof * 0.72f;
            width *= 0.76f;
        }
    }

    /// <summary>A tower of many floors that hardly narrows.</summary>
    public void Pagoda(SKCanvas canvas, float x, float y, float width, int floors)
    {
        for (var floor = 0; floor < floors; floor++)
        {
            var wall = width * 0.34f;
            Wall(canvas, SKRect.Create(x - width * 0.3f, y - wall, width * 0.6f, wall), floor);
            // No roof here counts as the last, since the spire takes the place of the horned
            // ridge.
            Roof(canvas, x, y - wall, width / 2, width * 0.2f, last: false);
            y -= wall + width * 0.13f;
            width *= 0.9f;
        }
        using var spire = Drawing.Gradient(new(x, y - width), new(x, y), Tone(Palette.Gold), Tone(Palette.OldGold.Darker(0.5f)));
        canvas.DrawRect(x - width * 0.025f, y - width * 0.75f, width * 0.05f, width * 0.75f, spire);
        for (var i = 0; i < 4; i++)
            canvas.DrawOval(x, y - width * (0.12f + 0.13f * i), width * (0.09f - 0.015f * i), width * 0.035f, spire);
    }

    private void Wall(SKCanvas canvas, SKRect area, int floor)
    {
        using var wood = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), Tone(night), Tone(Palette.Pillar.Darker(0.72f)));
        canvas.DrawRect(area, wood);
        // Setting the lowest bit makes the count odd, so that one bay is in the middle. A hall's
        // ground floor gives 0.72 / 0.2 * 1.6 = 5.76, so 5 bays; its upper floors give 8.86, so 8
        // becomes 9.
        var bays = Math.Max(3, (int)(area.Width / area.Height * 1.6f) | 1);
        var bay = area.Width / bays;
        for (var i = 0; i < bays; i++)
        {
            var window = SKRect.Create(area.Left + i * bay + bay * 0.14f, area.Top + area.Height * 0.24f, bay * 0.72f, area.Height * 0.62f);
            // The wall's left edge in whole pixels is part of the key, so moving a house can
            // change which windows are lit.
            var lit = Noise.Hash(i + 31 * floor, (int)area.Left, Seed) < Lit;
            if (lit) Window(canvas, window);
            else
            {
                using var dark = Drawing.Brush(Tone(night.Lighter(0.05f)));
                canvas.DrawRect(window, dark);
            }
        }
        using var pillar = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), Tone(Palette.Pillar.Darker(0.7f)),
            Tone(Palette.Pillar.Darker(0.25f)));
        // One pillar more than there are bays, centred on their borders. They come after the
        // windows and so stand dark against the glow.
        for (var i = 0; i <= bays; i++) canvas.DrawRect(area.Left + i * bay - bay * 0.06f, area.Top, bay * 0.12f, area.Height, pillar);
    }

    private void Window(SKCanvas canvas, SKRect window)
    {
        using var glow = Drawing.Glow(new(window.MidX, window.MidY), window.Height * 2.2f, lamp.Fade(0.13f * (1 - Far)),
            lamp.Fade(0.045f * (1 - Far)), lamp.Fade(0));
        // Adds light to what is already painted instead of covering it. The glow spreads beyond
        // the window, so it also brightens the wall and neighbours drawn before.
        glow.BlendMode = SKBlendMode.Plus;
        using var paper = Drawing.Gradient(new(0, window.Top), new(0, window.Bottom), Tone(lamp.Darker(0.35f)),
            Tone(lamp.Mix(Palette.Gold.Lighter(0.45f), 0.7f)), Tone(lamp.Darker(0.1f)));
        canvas.DrawRect(window, paper);
        // In a narrower window the bars, at least 0.8 pixels thick, would hide much of the paper.
        if (window.Width > 7)
        {
            using var lattice = Drawing.Pen(Tone(night).Fade(0.75f), Math.Max(0.8f, window.Width * 0.07f));
            for (var i = 1; i < 3; i++)
                canvas.DrawLine(window.Left + window.Width * i / 3, window.Top, window.Left + window.Width * i / 3, window.Bottom, lattice);
            canvas.DrawLine(window.Left, window.Top + window.Height * 0.38f, window.Right, window.Top + window.Height * 0.38f, lattice);
        }
        canvas.DrawRect(SKRect.Inflate(window, window.Height * 2.2f, window.Height * 2.2f), glow);
    }

    /// <param name="y">The line of the eaves.</param>
    /// <param name="reach">From the middle to the tip of an eave.</param>
    public void Roof(SKCanvas canvas, float x, float y, float reach, float height, bool last)
    {
        // From here on the middle of the eaves is the origin and up is negative. The ridge is half
        // its full length, the tip is how far the eaves' ends turn up.
        float ridge = reach * (last ? 0.56f : 0.6f), tip = reach * 0.13f, sag = reach * 0.035f;
        canvas.Save();
        canvas.Translate(x, y);
        using var outline = new SKPathBuilder();
        outline.MoveTo(-reach, -tip);
        outline.CubicTo(-reach * 0.86f, sag, -ridge * 1.12f, -height * 0.3f, -ridge, -height);
        outline.LineTo(ridge, -height);
        outline.CubicTo(ridge * 1.12f, -height * 0.3f, reach * 0.86f, sag, reach, -tip);
        outline.CubicTo(reach * 0.8f, sag * 2.2f, reach * 0.5f, sag * 1.6f, 0, sag * 1.6f);
        outline.CubicTo(-reach * 0.5f, sag * 1.6f, -reach * 0.8f, sag * 2.2f, -reach, -tip);
        outline.Close();
        using var shape = outline.Detach();

        using var shade = Drawing.Gradient(new(0, 0), new(0, reach * 0.16f), SKColors.Black.Fade(0.55f * (1 - Far)),
            SKColors.Black.Fade(0));
        canvas.DrawRect(-reach * 0.7f, 0, reach * 1.4f, reach * 0.16f, shade);
        using var tiles = Drawing.Gradient(new(-reach, -height), new(reach * 0.5f, height * 0.6f), Tone(tile.Lighter(0.2f)),
            Tone(tile.Darker(0.25f)), Tone(tile.Darker(0.62f)));
        canvas.DrawPath(shape, tiles);

        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        // A reach of 90 gives 20 rows to either side, with gaps 1.44 pixels wide.
        var rows = Math.Clamp((int)(reach / 4.5f), 6, 40);
        using var gap = Drawing.Pen(Tone(tile.Darker(0.75f)).Fade(0.55f), Math.Max(0.7f, reach / rows * 0.32f));
        for (var i = -rows; i <= rows; i++)
        {
            var at = (float)i / rows;
            using var row = new SKPathBuilder();
            row.MoveTo(ridge * at, -height);
            // Ends below the lower edge of the roof; the clip cuts it off along the curve.
            row.QuadTo(ridge * at * 1.12f, -height * 0.35f, reach * at * 1.02f, sag * 3);
            using var line = row.Detach();
            canvas.DrawPath(line, gap);
        }
        canvas.Restore();

        // The eaves catch the lamplight from below, the ridge the last light from above.
        using var eave = new SKPathBuilder();
        // The same curves as the outline's underside, run from left to right. Change both
        // together, or the light leaves the edge.
        eave.MoveTo(-reach, -tip);
        eave.CubicTo(-reach * 0.8f, sag * 2.2f, -reach * 0.5f, sag * 1.6f, 0, sag * 1.6f);
        eave.CubicTo(reach * 0.5f, sag * 1.6f, reach * 0.8f, sag * 2.2f, reach, -tip);
        using var edge = eave.Detach();
        using var warm = Drawing.Pen(Tone(Palette.Ochre.Darker(0.35f)), Math.Max(0.8f, reach * 0.016f));
        canvas.DrawPath(edge, warm);
        using var top = Drawing.Pen(Tone(tile.Lighter(last ? 0.12f : 0)), Math.Max(1, reach * (last ? 0.045f : 0.03f)));
        top.StrokeCap = SKStrokeCap.Butt;
        canvas.DrawLine(-ridge * 1.02f, -height, ridge * 1.02f, -height, top);
        if (last)
        {
            using var horns = new SKPathBuilder();
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                horns.MoveTo(side * ridge * 0.94f, -height);
                horns.QuadTo(side * ridge * 1.12f, -height - reach * 0.03f, side * ridge * 1.06f, -height - reach * 0.12f);
            }
            using var path = horns.Detach();
            canvas.DrawPath(path, top);
        }
        canvas.Restore();
    }

    /// <summary>
    /// Mist takes at most 0.85, so a trace of the colour is left even at a distance of 1.
    /// </summary>
    private SKColor Tone(SKColor color) => color.Mix(Mist, Far * 0.85f);
}
