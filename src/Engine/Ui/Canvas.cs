using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// The root of one layer of user interface. It lies over the whole screen; its units follow the reference
/// resolution, whose width (match 0) or height (match 1) always spans the screen.
/// A canvas inside another only has a separate order for drawing and hits: its node is placed and scaled like any
/// other, hides and fades with the nodes above it, and is not cut by their masks.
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
    private float factor = 1;
    private InheritedState gatheredIn;

    /// <summary>What a canvas takes over from the nodes above it.</summary>
    private readonly record struct InheritedState(Matrix4x4 Place, float Alpha, bool BlocksHits, bool Visible);

    /// <summary>The canvases that are on, from the lowest to the highest.</summary>
    public static IReadOnlyList<Canvas> Shown
    {
        get
        {
            if (unsorted)
            {
                unsorted = false;
                all.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
            }
            return all;
        }
    }

    /// <summary>Higher ones are drawn above; among equals, the one that was switched on or came to the front last.</summary>
    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            unsorted = true;
        }
    }

    /// <summary>
    /// Draws this canvas among the cameras, at this depth, instead of above them all. Such a canvas takes no hits.
    /// </summary>
    public float? CameraDepth { get; set; }

    /// <summary>Screen pixels of one unit.</summary>
    public float Factor => Root.factor;

    /// <summary>The outermost canvas around this one, which spans the screen; itself when there is none.</summary>
    public Canvas Root => Outer?.Root ?? this;

    private Canvas? Outer => (Node.Parent as RectNode)?.Canvas;

    // Among equals an inner canvas stays above the one around it, also when that is switched on again.
    private (int Order, int Shown, int Depth) Rank
    {
        get
        {
            if (Outer == null) return (order, shown, 0);
            var outer = Outer.Rank;
            return (order, Math.Max(shown, outer.Shown), outer.Depth + 1);
        }
    }

    /// <summary>Makes the width (match 0) or height (match 1) of a reference resolution span the screen.</summary>
    public void ScaleTo(Vector2 newReference, float newMatch)
    {
        reference = newReference;
        match = newMatch;
        FitScreen();
    }

    /// <summary>Draws it above the other canvases of its order.</summary>
    public void ToFront()
    {
        shown = ++showings;
        unsorted = true;
    }

    /// <summary>Draws it where a canvas of the same order was drawn that it replaces.</summary>
    public void TakePlaceOf(Canvas former)
    {
        shown = former.shown;
        unsorted = true;
    }

    public bool LiesAbove(Canvas other) => Rank.CompareTo(other.Rank) > 0;

    /// <summary>A node below has changed: the canvas is rebuilt before it is drawn.</summary>
    internal void MarkDirty() => stale = true;

    /// <summary>Takes the screen's size at once.</summary>
    internal void FitScreen()
    {
        Rt.SetCanvas(this);
        if (Outer != null) return;
        factor = Math.Max(0.01f, float.Lerp(Screen.Width / reference.X, Screen.Height / reference.Y, match));
        Rt.LayRoot(new Vector2(Screen.Width, Screen.Height) / factor, factor);
    }

    /// <summary>This canvas's buffers on the graphics card, created again for each generation of the card's state.</summary>
    internal UiBuffers Buffers(int generation)
    {
        if (buffers != null && buffersOf == generation) return buffers;
        buffersOf = generation;
        return buffers = new UiBuffers();
    }

    internal CanvasBatch Batch()
    {
        var around = ReadInheritedState();
        stale |= around != gatheredIn;
        gatheredIn = around;
        // Glyph pages may be cleared while a canvas is gathered; then it is gathered once more.
        for (var tries = 0; tries < 3 && (stale || batch.Outdated); tries++)
        {
            stale = false;
            UiStats.CanvasBuilds++;
            batch.Gather(around.Visible ? Rt : null, around.Alpha, around.BlocksHits);
        }
        return batch;
    }

    protected override void OnCreated() => FitScreen();

    protected override void OnEnabled()
    {
        ToFront();
        all.Add(this);
        FitScreen();
    }

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnDestroyed()
    {
        Rt.LeaveCanvas();
        if (buffers != null && buffersOf == Gpu.Generation && Gpu.Ready) buffers.Delete();
    }

    private InheritedState ReadInheritedState()
    {
        var around = new InheritedState(Rt.World, Alpha: 1, BlocksHits: true, Visible: true);
        for (var node = Node.Parent as RectNode; node?.Canvas != null; node = node.Parent as RectNode)
        {
            if (!node.Canvas.Running) return around with { Visible = false };
            if (node.Get<Group>() is { Running: true } group)
                around = around with { Alpha = around.Alpha * group.Alpha, BlocksHits = around.BlocksHits && group.BlocksHits };
        }
        return around;
    }
}
