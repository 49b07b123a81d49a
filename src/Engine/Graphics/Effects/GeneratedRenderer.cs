using System.Numerics;

namespace VQ.Engine;

/// <summary>A renderer that makes its own mesh, turned to whichever camera looks at it.</summary>
public abstract class GeneratedRenderer : Renderer
{
    private bool worldSpace;

    /// <summary>Its points and sizes are the scene's, wherever the node goes; else they move and scale with the node.</summary>
    public bool WorldSpace
    {
        get => worldSpace;
        set
        {
            worldSpace = value;
            MarkMoved();
        }
    }

    internal override Matrix4x4 ToScene => worldSpace ? Matrix4x4.Identity : Node.World;

    protected override void OnCreated()
    {
        base.OnCreated();
        Mesh = new Mesh(Node.Name);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Mesh?.Dispose();
    }

    private protected void FitBounds(ReadOnlySpan<Vector3> points, float margin)
    {
        var around = Bounds.Around(points);
        Mesh!.Bounds = around with { Extents = around.Extents + new Vector3(margin) };
    }
}
