using SkiaSharp;

namespace VQ.Engine;

/// <summary>One character's shape. Measures are fractions of the text size; the ink lies around the pen, y upwards.</summary>
internal sealed class Glyph(FontFace? face, ushort id, float advance, Rect ink)
{
    /// <summary>For characters that are in no font.</summary>
    public static readonly Glyph Box = new(null, 1, 0.6f, new Rect(0.07f, 0, 0.46f, 0.7f));

    /// <summary>For characters that only steer the text.</summary>
    public static readonly Glyph Nothing = new(null, 0, 0, default);

    private float? tallFrom;

    public FontFace? Face { get; } = face;

    public ushort Id { get; } = id;

    public float Advance { get; } = advance;

    public Rect Ink { get; } = ink;

    public bool HasInk => Ink.Width > 0;

    /// <summary>Where the part begins that stands up beside the marks, as in ป and ฟ; infinite without one.</summary>
    public float TallFrom => tallFrom ??= FindTallPart();

    public SKPath Outline()
    {
        if (Face != null) return Face.Outline(Id);
        using var box = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        var frame = new SKRect(Ink.X, Ink.Y, Ink.Right, Ink.Top);
        box.AddRect(frame, SKPathDirection.Clockwise);
        frame.Inflate(-0.05f, -0.05f);
        box.AddRect(frame, SKPathDirection.Clockwise);
        return box.Detach();
    }

    private float FindTallPart()
    {
        var above = (Face?.LetterHeight ?? 1) * 1.12f;
        if (Ink.Top <= above) return float.PositiveInfinity;
        using var outline = Outline();
        using var builder = new SKPathBuilder();
        builder.AddRect(new SKRect(Ink.X, above, Ink.Right, Ink.Top), SKPathDirection.Clockwise);
        using var air = builder.Detach();
        using var tall = outline.Op(air, SKPathOp.Intersect);
        return tall is { IsEmpty: false } ? tall.TightBounds.Left : float.PositiveInfinity;
    }
}
