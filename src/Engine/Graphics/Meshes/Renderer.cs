using System.Numerics;

namespace VQ.Engine;

/// <summary>Draws a mesh at its node, with one material for each of the mesh's parts. Without a material, a part isn't drawn.</summary>
public abstract class Renderer : Component
{
    private Mesh? mesh;
    private Material?[] materials = [];

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            MarkMoved();
        }
    }

    /// <summary>The first part's material. Setting it leaves the other parts undrawn.</summary>
    public Material? Material
    {
        get => materials.Length > 0 ? materials[0] : null;
        set
        {
            if (materials.Length == 1) materials[0] = value;
            else materials = [value];
        }
    }

    /// <summary>One for each part of the mesh. Setting it keeps the array: it may be shared.</summary>
    public Material?[] Materials
    {
        get => materials;
        set => materials = value;
    }

    /// <summary>Values that go before the materials' own for this renderer, such as a colour that fades.</summary>
    public PropertyBlock? OwnValues { get; set; }

    /// <summary>Whether any camera had it in view in the last drawn frame.</summary>
    public bool Seen => Slot >= 0 && RendererTable.WasSeen(Slot);

    /// <summary>The box around it in the scene.</summary>
    public Bounds Bounds => OwnBounds.Transform(ToScene);

    internal virtual VertexMode VertexMode => VertexMode.Rigid;

    /// <summary>From the space of its mesh to the scene's.</summary>
    internal virtual Matrix4x4 ToScene => Node.World;

    /// <summary>The box around it in its node's space.</summary>
    internal virtual Bounds OwnBounds => mesh?.Bounds ?? default;

    /// <summary>Its place in the table of what may be drawn, -1 when it is off.</summary>
    internal int Slot { get; set; } = -1;

    /// <summary>The next renderer on the same node.</summary>
    internal Renderer? Next { get; private set; }

    /// <summary>Call it after a change of position or size.</summary>
    internal void MarkMoved()
    {
        if (Slot >= 0) RendererTable.MarkMoved(Slot);
    }

    protected override void OnCreated()
    {
        Next = Node.Renderer;
        Node.Renderer = this;
    }

    protected override void OnEnabled() => RendererTable.Add(this);

    protected override void OnDisabled() => RendererTable.Remove(this);

    protected override void OnDestroyed()
    {
        if (Node.Renderer == this) Node.Renderer = Next;
        else
        {
            for (var r = Node.Renderer; r != null; r = r.Next)
                if (r.Next == this) r.Next = Next;
        }
    }
}

/// <summary>A mesh that moves as one piece.</summary>
public sealed class MeshRenderer : Renderer
{
    internal override void CopyTo(Node other)
    {
        var copy = other.Add<MeshRenderer>();
        copy.Mesh = Mesh;
        copy.Materials = [.. Materials];
        copy.OwnValues = OwnValues;
        copy.Enabled = Enabled;
    }
}
