using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// A text in its node's rectangle. All measures hold at once after any change. Its mesh has one quad for every
/// character that isn't blank, in text order, so that modifiers can find the characters.
/// </summary>
public class Label : Graphic
{
    private readonly TextLayout layout = new();
    private string text = "";
    private Font font = Font.BuiltIn;
    private float size = 14;
    private TextAlign align;
    private bool wraps;
    private bool cutsOff;
    private bool rich;
    private bool bold;
    private bool liftsMarks;
    private float spacing = 1;
    private Vector2 shift;
    private (float Smallest, float Largest)? bestFit;
    private bool unread = true;
    private bool unplaced = true;
    private Rect area;
    private float shownSize;
    private Vector2 drawnScale;
    private int drawnGeneration;

    /// <summary>What is shown. "\n" begins a new line.</summary>
    public virtual string Text
    {
        get => text;
        set => Change(ref text, value ?? "", rereads: true);
    }

    public Font Font
    {
        get => font;
        set => Change(ref font, value, rereads: true);
    }

    /// <summary>In units of the node.</summary>
    public float Size
    {
        get => size;
        set => Change(ref size, MathF.Max(1, value), rereads: rich);
    }

    public TextAlign Align
    {
        get => align;
        set => Change(ref align, value);
    }

    /// <summary>Breaks lines at the rectangle's width; else they run past it.</summary>
    public bool Wraps
    {
        get => wraps;
        set => Change(ref wraps, value);
    }

    /// <summary>Leaves out the lines that don't fit in the rectangle's height; else they run past it.</summary>
    public bool CutsOff
    {
        get => cutsOff;
        set => Change(ref cutsOff, value);
    }

    /// <summary>Reads &lt;color=#rrggbb&gt;, &lt;size=n&gt;, &lt;b&gt; and &lt;i&gt; in the text.</summary>
    public bool Rich
    {
        get => rich;
        set => Change(ref rich, value, rereads: true);
    }

    /// <summary>Draws all of it in bold letters, which take no more room.</summary>
    public bool Bold
    {
        get => bold;
        set => Change(ref bold, value);
    }

    /// <summary>Distance of lines, as a multiple of their height.</summary>
    public float LineSpacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    /// <summary>Takes the largest whole size between these two at which the text fits, instead of <see cref="Size"/>.</summary>
    public (float Smallest, float Largest)? BestFit
    {
        get => bestFit;
        set => Change(ref bestFit, value);
    }

    /// <summary>
    /// Raises Thai tone marks above upper vowels. Rich texts always do; on others it is off, since the kit's labels
    /// carry a modifier for it.
    /// </summary>
    public bool LiftsMarks
    {
        get => liftsMarks;
        set => Change(ref liftsMarks, value);
    }

    /// <summary>Moves the text by this many units, as text fields do with texts larger than themselves.</summary>
    public Vector2 Shift
    {
        get => shift;
        set => Change(ref shift, value);
    }

    /// <summary>The size that is drawn: <see cref="Size"/>, or what <see cref="BestFit"/> chose.</summary>
    public float ShownSize
    {
        get
        {
            EnsurePlaced();
            return shownSize;
        }
    }

    /// <summary>Width of the longest line when nothing wraps.</summary>
    public float PreferredWidth => EnsureRead().NaturalWidth * size;

    /// <summary>Height of all lines in the current width.</summary>
    public float PreferredHeight => HeightAt(Rt.Width);

    /// <summary>Where each shown character stands, and at the end the place of a caret behind them.</summary>
    public ReadOnlySpan<CharPlace> Characters => EnsurePlaced().Characters;

    public ReadOnlySpan<LinePlace> Lines => EnsurePlaced().Lines;

    public override Texture? Texture => GlyphPage.Texture;

    public override PixelFit Fit => PixelFit.Quads;

    protected override bool Outdated =>
        drawnGeneration != GlyphPage.Generation || Vector2.Distance(Scale, drawnScale) > drawnScale.Y * 1e-4f;

    /// <summary>Pixels of the screen for one unit, across and up.</summary>
    private Vector2 Scale
    {
        get
        {
            var scale = new Vector2(new Vector2(Rt.World.M11, Rt.World.M12).Length(), Rt.PixelsPerUnit);
            return scale is { X: > 0.01f, Y: > 0.01f } ? scale : Vector2.One;
        }
    }

    /// <summary>Height that the text takes in a width.</summary>
    public float HeightAt(float width) => EnsureRead().HeightAt(size, wraps ? width : float.PositiveInfinity, spacing);

    protected override void Build(UiMesh mesh)
    {
        drawnGeneration = GlyphPage.Generation;
        drawnScale = Scale;
        GlyphQuads.Add(mesh, text, EnsurePlaced(), shownSize, drawnScale, Color, bold, liftsMarks || rich);
    }

    private TextLayout EnsureRead()
    {
        if (!unread) return layout;
        unread = false;
        layout.Read(text, font, size, rich);
        return layout;
    }

    private TextLayout EnsurePlaced()
    {
        EnsureRead();
        if (!unplaced && area == Rt.Rect) return layout;
        unplaced = false;
        area = Rt.Rect;
        shownSize = bestFit is { } fit ? layout.FittingSize(fit.Smallest, fit.Largest, area, wraps, spacing) : size;
        layout.Place(area with { X = area.X + shift.X, Y = area.Y + shift.Y }, shownSize, align, wraps, cutsOff, spacing);
        return layout;
    }

    private void Change<T>(ref T field, T value, bool rereads = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        unplaced = true;
        unread |= rereads;
        MarkDirty();
    }
}
