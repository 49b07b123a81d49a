using System.Collections;

namespace VQ.Engine;

/// <summary>How a graphic's corners meet the pixels of the screen.</summary>
public enum PixelFit
{
    /// <summary>As they are: turned, round or moving shapes.</summary>
    None,

    /// <summary>Outer edges and borders on whole pixels, thin lines of equal width: pictures.</summary>
    Edges,

    /// <summary>Every quad on whole pixels, its size unchanged: glyphs.</summary>
    Quads,
}

/// <summary>Something that a node of the user interface draws as triangles. Its mesh is built only when it has changed.</summary>
public abstract class Graphic : Component
{
    private readonly UiMesh mesh = new();
    private Color color = Color.White;
    private Color tint = Color.White;
    private bool takesHits = true;
    private bool dirty = true;
    private Routine? tinting;

    public Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            MarkDirty();
        }
    }

    /// <summary>Whether the pointer meets this graphic, however transparent it is.</summary>
    public bool TakesHits
    {
        get => takesHits;
        set
        {
            if (takesHits == value) return;
            takesHits = value;
            Rt.Canvas?.MarkDirty();
        }
    }

    /// <summary>Multiplies what is drawn, apart from the colour: states and fades use it.</summary>
    public Color Tint
    {
        get => tint;
        set
        {
            if (tint == value) return;
            tint = value;
            Rt.Canvas?.MarkDirty();
        }
    }

    /// <summary>The picture under the triangles; white when there is none.</summary>
    public virtual Texture? Texture => null;

    public virtual PixelFit Fit => PixelFit.None;

    /// <summary>True when the mesh no longer suits the screen, though nothing was changed.</summary>
    protected virtual bool Outdated => false;

    /// <summary>Asks for a new mesh before the next drawing.</summary>
    public void MarkDirty()
    {
        dirty = true;
        Rt?.Canvas?.MarkDirty();
    }

    /// <summary>Runs the tint's alpha to a value over a time.</summary>
    public void FadeTo(float alpha, float seconds) => TintTo(tint.WithAlpha(alpha), seconds);

    /// <summary>Runs the tint to a colour over a time.</summary>
    public void TintTo(Color to, float seconds)
    {
        tinting?.Stop();
        if (seconds <= 0 || !Running) Tint = to;
        else if (to != tint) tinting = Start(TintOver(to, seconds));
    }

    /// <summary>Adds the triangles, in the node's own space, in the order in which they are drawn.</summary>
    protected abstract void Build(UiMesh mesh);

    protected override void OnCreated()
    {
        if (Rt.Graphic != null) throw new InvalidOperationException($"\"{Node.Path}\" already draws a {Rt.Graphic.GetType().Name}");
        Rt.Graphic = this;
        Rt.Canvas?.MarkDirty();
    }

    protected override void OnEnabled() => Rt.Canvas?.MarkDirty();

    protected override void OnDisabled() => Rt.Canvas?.MarkDirty();

    protected override void OnResized() => MarkDirty();

    protected override void OnDestroyed()
    {
        if (Rt.Graphic == this) Rt.Graphic = null;
    }

    /// <summary>The current triangles, rebuilt when something has changed.</summary>
    internal UiMesh CurrentMesh()
    {
        if (!dirty && !Outdated) return mesh;
        dirty = false;
        mesh.Clear();
        UiStats.MeshBuilds++;
        try
        {
            Build(mesh);
            for (var i = 0; i < Node.Components.Count; i++)
                if (Node.Components[i] is IMeshModifier modifier && Node.Components[i].Running) modifier.Modify(mesh);
        }
        catch (Exception e)
        {
            mesh.Clear();
            RepeatedErrors.Report(this, nameof(Build), $"[VQ] drawing {Describe()} failed", e);
        }
        return mesh;
    }

    private IEnumerator TintOver(Color to, float seconds)
    {
        var from = tint;
        var start = Clock.Unscaled;
        while (Clock.Unscaled < start + seconds)
        {
            Tint = Color.Lerp(from, to, (float)((Clock.Unscaled - start) / seconds));
            yield return null;
        }
        Tint = to;
    }
}
