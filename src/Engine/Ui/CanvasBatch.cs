using System.Numerics;
using System.Runtime.InteropServices;

namespace VQ.Engine;

/// <summary>One corner as the graphics card gets it: pixels of the screen, and which of the draw's textures.</summary>
[StructLayout(LayoutKind.Sequential)]
internal record struct BatchVertex(Vector2 Position, Vector2 Uv, uint Color, uint Slot);

/// <summary>One draw call: a run of indices, up to <see cref="CanvasBatch.Slots"/> textures, one clip.</summary>
internal struct BatchDraw
{
    public int FirstIndex;
    public int IndexCount;
    public int FirstTexture;
    public int TextureCount;
    public Rect? Clip;
    public int Stencil;
    public StencilStep Step;
}

internal enum StencilStep
{
    /// <summary>Draws where the stencil holds the draw's level.</summary>
    Test,

    /// <summary>Marks the shape one level deeper, without colour.</summary>
    Enter,

    /// <summary>Takes the mark away again.</summary>
    Leave,
}

/// <summary>
/// Everything that a canvas shows, gathered into one vertex list and few draw calls. Neighbours with other textures
/// share a call, since a call carries several.
/// </summary>
internal sealed class CanvasBatch
{
    public const int Slots = 8;

    private readonly List<Hit> hits = [];
    private BatchVertex[] vertices = [];
    private int[] indices = [];
    private Texture?[] textures = new Texture?[32];
    private BatchDraw[] draws = new BatchDraw[8];
    private int textureCount;
    private int drawCount;
    private int glyphs;

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    /// <summary>Counts gatherings, so that the renderer knows when to upload.</summary>
    public int Version { get; private set; }

    public ReadOnlySpan<BatchVertex> Vertices => vertices.AsSpan(0, VertexCount);

    public ReadOnlySpan<int> Indices => indices.AsSpan(0, IndexCount);

    public ReadOnlySpan<BatchDraw> Draws => draws.AsSpan(0, drawCount);

    public ReadOnlySpan<Texture?> Textures => textures.AsSpan(0, textureCount);

    public List<Hit> Hits => hits;

    /// <summary>The glyph pages were cleared since: the quads point at nothing.</summary>
    public bool Outdated => glyphs != GlyphPage.Generation;

    /// <summary>A graphic that the pointer can meet, and the part of the screen where it can.</summary>
    public readonly record struct Hit(Graphic Graphic, Rect Bounds);

    private readonly record struct Context(float Alpha, bool BlocksHits, Rect? Clip, int Stencil);

    /// <param name="root">Null gathers nothing.</param>
    public void Gather(RectNode? root, float alpha, bool blocksHits)
    {
        VertexCount = IndexCount = textureCount = drawCount = 0;
        hits.Clear();
        glyphs = GlyphPage.Generation;
        if (root != null) Visit(root, new Context(alpha, blocksHits, null, 0));
        textures.AsSpan(textureCount).Clear();
        Version++;
    }

    private void Visit(RectNode node, Context context)
    {
        if (!node.ActiveInHierarchy || !node.Alive) return;
        ShapeMask? shape = null;
        RectMask? clip = null;
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.Running) continue;
            if (component is Group group)
                context = context with { Alpha = context.Alpha * group.Alpha, BlocksHits = context.BlocksHits && group.BlocksHits };
            else if (component is RectMask rectMask) clip = rectMask;
            else if (component is ShapeMask shapeMask) shape = shapeMask;
        }

        if (clip != null) context = context with { Clip = Clipped(context.Clip, node.ScreenRect) };
        var graphic = node.Graphic is { Running: true } running ? running : null;
        if (graphic != null && (shape == null || shape.ShowsShape)) Add(graphic, context, StencilStep.Test, context.Stencil);
        if (graphic != null && graphic.TakesHits && context.BlocksHits)
            hits.Add(new Hit(graphic, context.Clip is { } visible ? visible.Intersect(node.ScreenRect) : node.ScreenRect));

        var below = context;
        if (shape != null && graphic != null)
        {
            Add(graphic, context, StencilStep.Enter, context.Stencil);
            // The pointer, too, meets nothing beyond the shape's rectangle.
            below = below with { Stencil = context.Stencil + 1, Clip = Clipped(context.Clip, node.ScreenRect) };
        }
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i] is RectNode child && child.Canvas == node.Canvas) Visit(child, below);
        if (shape != null && graphic != null) Add(graphic, context, StencilStep.Leave, context.Stencil + 1);
    }

    private void Add(Graphic graphic, in Context context, StencilStep step, int stencil)
    {
        var mesh = graphic.CurrentMesh();
        // A mask keeps its shape while it fades.
        var tint = step == StencilStep.Test ? graphic.Tint.WithAlpha(graphic.Tint.A * context.Alpha) : Color.White;
        if (mesh.IndexCount == 0 || tint.A <= 0) return;
        var plain = tint == Color.White;
        var fades = tint.WithAlpha(1) == Color.White;     // most tints do no more
        var share = (uint)MathF.Round(Math.Min(tint.A, 1) * 256);

        var slot = (uint)SlotFor(graphic.Texture, context.Clip, stencil, step);
        Reserve(mesh.VertexCount, mesh.IndexCount);
        var first = VertexCount;
        var source = mesh.Vertices;
        ref readonly var world = ref graphic.Node.World;
        for (var i = 0; i < source.Length; i++)
        {
            ref readonly var v = ref source[i];
            vertices[first + i] = new BatchVertex(Vector2.Transform(v.Position, world), v.Uv,
                plain ? v.Color : fades ? Faded(v.Color, share) : (Color.FromPacked(v.Color) * tint).Packed, slot);
        }
        VertexCount += source.Length;
        if (world.M12 == 0 && world.M21 == 0)
        {
            var placed = vertices.AsSpan(first, source.Length);
            if (graphic.Fit == PixelFit.Edges) PixelSnap.Edges(placed);
            else if (graphic.Fit == PixelFit.Quads) PixelSnap.Quads(placed, new Vector2(world.M41, world.M42));
        }
        foreach (var index in mesh.Indices) indices[IndexCount++] = first + index;
        draws[drawCount - 1].IndexCount = IndexCount - draws[drawCount - 1].FirstIndex;
    }

    /// <param name="share">The factor for the alpha, in 256ths.</param>
    private static uint Faded(uint color, uint share) => color & 0xFFFFFF | ((color >> 24) * share + 128 >> 8) << 24;

    /// <summary>The texture's place in the current draw call; begins a new call where this one can't take it.</summary>
    private int SlotFor(Texture? texture, Rect? clip, int stencil, StencilStep step)
    {
        if (drawCount > 0)
        {
            ref var last = ref draws[drawCount - 1];
            if (last.Clip == clip && last.Stencil == stencil && last.Step == step && step == StencilStep.Test)
            {
                for (var i = 0; i < last.TextureCount; i++)
                    if (textures[last.FirstTexture + i] == texture) return i;
                if (last.TextureCount < Slots)
                {
                    AddTexture(texture);
                    return last.TextureCount++;
                }
            }
        }
        if (drawCount == draws.Length) Array.Resize(ref draws, drawCount * 2);
        draws[drawCount++] = new BatchDraw
        {
            FirstIndex = IndexCount,
            FirstTexture = textureCount,
            TextureCount = 1,
            Clip = clip,
            Stencil = stencil,
            Step = step,
        };
        AddTexture(texture);
        return 0;
    }

    private void AddTexture(Texture? texture)
    {
        if (textureCount == textures.Length) Array.Resize(ref textures, textureCount * 2);
        textures[textureCount++] = texture;
    }

    private void Reserve(int moreVertices, int moreIndices)
    {
        if (VertexCount + moreVertices > vertices.Length)
            Array.Resize(ref vertices, Math.Max(VertexCount + moreVertices, vertices.Length * 2));
        if (IndexCount + moreIndices > indices.Length) Array.Resize(ref indices, Math.Max(IndexCount + moreIndices, indices.Length * 2));
    }

    private static Rect Clipped(Rect? outer, in Rect r)
    {
        var area = Rect.FromEdges(MathF.Round(r.X), MathF.Round(r.Y), MathF.Round(r.Right), MathF.Round(r.Top));
        return outer?.Intersect(area) ?? area;
    }
}
