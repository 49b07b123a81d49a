/*
 * Describes a face as colours, proportions and SVG outlines, and turns it into a painted head on a
 * figure. AddTo has Skull model the clay, asks Draw for a decal of half the face and Flesh for the
 * skin colour, and adds the mesh with both combined. Draw works in millimetres and relies on the
 * order of its strokes and on nested canvas states. The clay that AddTo returns is still needed
 * afterwards, as the hair is laid by its distance function.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// A face, drawn in millimetres: x from the middle to the figure's left, y down from above the brows. The other half
/// is its mirror.
/// </summary>
internal sealed record FaceLook(bool Woman)
{
    /// <summary>
    /// Has to stand above the presets: static fields are set in textual order, and each preset
    /// copies this colour into Hair while it is constructed.
    /// </summary>
    private static readonly SKColor ink = new(0xFF1B1620);

    /// <summary>
    /// Begins and ends on x = 0, so that the half and its mirror meet without a gap. Mouth,
    /// LowerLip and Beard keep the same rule.
    /// </summary>
    private const string Moustache = "M0 89 C5 87.5 14 89 22 97 C14 94.5 6 93 0 93.4 Z";

    /// <summary>
    /// Each preset names only what differs; the rest comes from the defaults that Woman selects.
    /// Old, for example, keeps a man's eyes and lips.
    /// </summary>
    public static readonly FaceLook
        Kind = new(false)
        {
            Brow = "M13 28 C22 21.5 35 21 48 27 C36 25.4 24 27.6 14 31.6 Z",
            Mouth = "M0 95.4 C7 95 13 93.8 20 91.8 C14 96.6 6 97.2 0 97.2 Z",
            Nose = 1.2f
        },
        Stern = new(false) { Brow = "M11 33 C20 24 36 18.6 50 21.6 C37 23.6 24 29.6 13 37.4 Z", Jaw = 1.06f, Skin = new(0xFFD9A981) },
        Moustached = new(false) { Beard = Moustache, Jaw = 1.12f, Nose = 1.2f },
        Bearded = new(false)
        {
            Beard = Moustache + " M0 105 C8 104 14 107 22 104 C30 100 38 92 42 80 C46 100 34 124 14 130 L0 131 Z",
            Jaw = 1.08f,
            Skin = new(0xFFCF9C73),
        },
        Old = new(false)
        {
            Hair = new(0xFFC8C6CC),
            Brow = "M11 28 C22 20.4 38 20 53 31 C38 27 24 28.6 13 33.4 Z",
            Skin = new(0xFFDDB592),
            Jaw = 0.94f,
            Nose = 1.15f,
        },
        Gentle = new(true) { Brow = "M15 27 C24 23 35 22.6 45 27.4 C35 25.4 24 26 15.4 28.8 Z", Lips = new(0xFFC86A62) };

    /// <summary>
    /// Defaults that depend on Woman are chosen during construction. A with expression that changes
    /// Woman therefore keeps the colours and outlines of the copied face.
    /// </summary>
    public SKColor Skin { get; init; } = Woman ? new(0xFFF3D0B4) : new(0xFFE6BB96);
    public SKColor Iris { get; init; } = new(0xFF3A2620);
    public SKColor Lips { get; init; } = Woman ? new(0xFFC0473F) : new(0xFFB87464);
    /// <summary>
    /// Colours only brows and beard. The hair on the head takes Appearance.HairColor, so grey
    /// people need both.
    /// </summary>
    public SKColor Hair { get; init; } = ink;
    public string Brow { get; init; } =
        Woman ? "M14 27 C22 21.5 34 19.5 46 25 C35 22.6 23 24.6 14.6 29 Z" : "M12 27.5 C22 21 36 18.6 49 25 C37 23.6 23 27 13 32.4 Z";
    /// <summary>
    /// Serves twice: as the filled white of the eye and as the clip that keeps the iris inside it.
    /// </summary>
    public string White { get; init; } = Woman
        ? "M17.5 42 C22 33.5 37 31.5 46.5 38.5 C40 46 25 47.5 17.5 42 Z"
        : "M17 41.5 C23 34.8 36 33.4 45.5 39 C39 44.4 26 45.4 17 41.5 Z";
    public string Lid { get; init; } = Woman
        ? "M15.6 43 C21 32 38 28.6 51 36 C48.4 36.4 47.6 37.2 46.8 39.2 C37 33.4 23.6 35.4 17.8 42 Z"
        : "M15 42.4 C22 33 37 30.8 48.6 38 C36.6 34.6 23.6 36.4 17.4 41.8 Z";
    public string Mouth { get; init; } =
        Woman ? "M0 93 C3 91.6 8 92.6 16 96 C10 96.6 4 96.2 0 96.6 Z" : "M0 94.6 C6 93.6 13 94.8 20 94.2 C13 96.2 6 96 0 96.2 Z";
    public string LowerLip { get; init; } = Woman ? "M0 96.6 C5 96.6 10 96.8 15.4 96.2 C11 101.4 5 102.4 0 102.4 Z" : "";
    public string Beard { get; init; } = "";
    /// <summary>
    /// Jaw and Nose shape only the clay. Draw reads neither, so the painted features stay where
    /// they are when these change.
    /// </summary>
    public float Jaw { get; init; } = Woman ? 0.94f : 1;
    public float Nose { get; init; } = 1;

    /// <summary>Skin that blushes where it is in the shade.</summary>
    public static Paint Flesh(SKColor color)
    {
        var open = ColorMath.Of(color);
        var hidden = ColorMath.Of(color.Mix(new(0xFF8A5566), 0.6f));
        // The weight of the open colour runs from -0.1 at Shade 0 to 1.2 at Shade 1. It passes 0
        // near 0.08 and 1 near 0.85, so moderately open skin already has its full colour.
        return (in SurfacePoint point) => ColorMath.Mix(hidden, open, point.Shade * 1.3f - 0.1f);
    }

    /// <returns>What shades the hair.</returns>
    public Clay AddTo(Sculpture figure, Rig rig, int triangles = 1200, float throat = 1)
    {
        var clay = new Clay(rig);
        Skull.Sculpt(clay, Woman, Jaw, Nose, throat);
        var face = Draw();
        var flesh = Flesh(Skin);
        // The decal is looked up by x and y alone. Without the test of the normal, the face would
        // appear on the back of the head too.
        figure.Add(new ClayMesher(0.0058f, triangles, 0.06f).Of(clay), (in SurfacePoint point) =>
            point.Part == Skull.Skin && point.Normal.Z < -0.1f
                ? face.Over(flesh(point), point.Place.X, point.Place.Y)
                : flesh(point), 1, 2.4f);
        return clay;
    }

    /// <summary>Half of the front of the head, from the middle outwards.</summary>
    public Decal Draw() => Decal.Draw(new(0, 1.56f), new(0.08f, 0.15f), 5, canvas =>
    {
        // y here: 150 mm cover the face from 1.71 down to 1.56.
        var shade = Skin.Mix(new(0xFF9A4A48), 0.5f);
        using var soft = Drawing.Brush(shade.Fade(0.3f), p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.6f));
        canvas.DrawOval(33, 33.5f, 16, 5, soft);            // under the brow
        canvas.DrawOval(0, 69.6f, 9, 3.4f, soft);           // under the nose
        canvas.DrawOval(0, 105, 11, 3, soft);               // under the lip
        using var side = Drawing.Brush(shade.Fade(0.2f), p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2));
        canvas.DrawOutline("M6 34 C9 42 7 54 8.5 64 L12 63 C11 52 13 42 12 34 Z", side);
        using var blush = Drawing.Brush(Lips.Fade(Woman ? 0.24f : 0.14f),
            p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4));
        canvas.DrawOval(41, 60, 13, 8, blush);

        canvas.Save();
        // Enlarges the eye about (32, 40): a corner at x = 17.5 moves to about 15.5. The brow is
        // drawn after the matching Restore and keeps its size.
        canvas.Scale(1.14f, 1.22f, 32, 40);
        using var white = Drawing.Brush(new SKColor(0xFFF4EDE4));
        canvas.DrawOutline(White, white);
        canvas.Save();
        // Iris, pupil and the shadow of the lid reach beyond the eye's opening and are cut here.
        // The lid itself must wait for the Restore, since it lies outside.
        using (var opening = SKPath.ParseSvgPathData(White)) canvas.ClipPath(opening, antialias: true);
        using var iris = Drawing.Glow(new(32, 41.5f), 7.2f, Iris.Lighter(0.3f), Iris, Iris.Darker(0.5f));
        canvas.DrawOval(32, 38.6f, 6.4f, 7, iris);
        using var pupil = Drawing.Brush(ink);
        canvas.DrawOval(32, 38.4f, 3, 3.4f, pupil);
        using var underLid = Drawing.Brush(ink.Fade(0.35f), p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.2f));
        canvas.DrawRect(14, 28, 36, 7.4f, underLid);
        canvas.Restore();
        using var gleam = Drawing.Brush(SKColors.White.Fade(0.95f));
        canvas.DrawCircle(30, 36.8f, 1.5f, gleam);
        using var line = Drawing.Brush(ink);
        canvas.DrawOutline(Lid, line);
        using var lower = Drawing.Pen(shade.Darker(0.25f).Fade(0.6f), 0.7f);
        canvas.DrawOutline(Woman ? "M24 45.6 C32 47.4 40 45 45 41" : "M23 44.8 C31 46 39 44 44 41", lower);
        canvas.Restore();
        using var hair = Drawing.Brush(Hair.Mix(Skin, 0.08f));
        canvas.DrawOutline(Brow, hair);
        // Thinner eyebrows would be invisible from a few metres away.
        using var fuller = Drawing.Pen(Hair.Mix(Skin, 0.08f), Woman ? 1 : 1.8f);
        canvas.DrawOutline(Brow, fuller);

        using var nostril = Drawing.Pen(shade.Darker(0.4f).Fade(0.7f), 1);
        canvas.DrawOutline("M2.6 67.6 C4.6 68.8 7 68.2 8.2 66", nostril);
        // Stays in force to the end, so the beard rises 3 mm with the mouth, while the scaling
        // below is undone before it. A lip point at y = 95 lands at 96 - 1.3 - 3 = 91.7.
        canvas.Translate(0, -3);
        canvas.Save();
        canvas.Scale(1.2f, 1.3f, 0, 96);
        using var lips = Drawing.Brush(Woman ? Lips.Darker(0.2f) : Lips.Darker(0.55f));
        canvas.DrawOutline(Mouth, lips);
        using var lip = Drawing.Brush(Lips);
        canvas.DrawOutline(LowerLip, lip);
        canvas.Restore();
        // Comes after the lips so that a moustache covers the mouth where they overlap.
        using var beard = Drawing.Brush(Hair.Mix(Skin, 0.1f).Fade(0.92f));
        canvas.DrawOutline(Beard, beard);
    });
}
