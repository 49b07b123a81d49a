using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// The root of one layer of user interface. It lies over the whole screen; its units follow the reference
/// resolution, whose width (match 0) or height (match 1) always spans the screen.
/// </summary>
public sealed class Canvas : Component
{
    private static readonly List<Canvas> all = [];
    private static int showings;
    private static bool unsorted;

    private readonly CanvasBatch batch = new();
    private Vector2 reference = new(1280, 720);
    private float match = 1;
    private int order;
    private int shown;
    private UiBuffers? buffers;
    private int buffersOf;
    private bool stale = true;

    /// <summary>The canvases that are on, from the lowest to the highest.</summary>
    public static IReadOnlyList<Canvas> Shown
    {
        get
        {
            if (unsorted)
            {
                unsorted = false;
                all.Sort(static (a, b) => a.order != b.order ? a.order.CompareTo(b.order) : a.shown.CompareTo(b.shown));
            }
            return all;
        }
    }

    /// <summary>Higher ones are drawn above; among equals, the one that was switched on last.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            unsorted = true;
        }
    }

    /// <summary>
    /// Draws this canvas among the cameras, at this depth, instead of above them all. Such a canvas takes no hits.
    /// </summary>
    public float? CameraDepth { get; set; }

    /// <summary>Screen pixels of one unit.</summary>
    public float Factor { get; private set; } = 1;

    /// <summary>Makes the width (match 0) or height (match 1) of a reference resolution span the screen.</summary>
    public void ScaleTo(Vector2 newReference, float newMatch)
    {
        (reference, match) = (newReference, newMatch);
        FitScreen();
    }

    /// <summary>Something below has changed: the canvas is gathered anew before it is drawn.</summary>
    internal void MarkDirty() => stale = true;

    /// <summary>Takes the screen's size; it holds at once.</summary>
    internal void FitScreen()
    {
        Factor = Math.Max(0.01f, float.Lerp(Screen.Width / reference.X, Screen.Height / reference.Y, match));
        Rt.LayRoot(new Vector2(Screen.Width, Screen.Height) / Factor, Factor, this);
    }

    /// <summary>This canvas's place on the graphics card, made anew after a restart of it.</summary>
    internal UiBuffers Buffers(int generation)
    {
        if (buffers != null && buffersOf == generation) return buffers;
        buffersOf = generation;
        return buffers = new UiBuffers();
    }

    internal CanvasBatch Batch()
    {
        // Glyph pages may be cleared while a canvas is gathered; then it is gathered once more.
        for (var tries = 0; tries < 3 && (stale || batch.Outdated); tries++)
        {
            stale = false;
            UiStats.CanvasBuilds++;
            batch.Gather(Rt);
        }
        return batch;
    }

    protected override void OnCreated() => FitScreen();

    protected override void OnEnabled()
    {
        shown = ++showings;
        all.Add(this);
        unsorted = true;
        FitScreen();
    }

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnDestroyed()
    {
        Rt.LeaveCanvas();
        if (buffers != null && buffersOf == Gpu.Generation && Gpu.Ready) buffers.Delete();
    }
}
