using System.Numerics;

namespace VQ.Engine;

// Where the node is: beside its parent, and in the scene.
public partial class Node
{
    private Vector3 position;
    private Quaternion rotation = Quaternion.Identity;
    private Vector3 scale = Vector3.One;
    private Matrix4x4 world;
    private bool worldStale = true;

    /// <summary>Position relative to the parent, in metres; in the user interface, in canvas units.</summary>
    public Vector3 Position
    {
        get => position;
        set
        {
            position = value;
            MarkMoved();
        }
    }

    /// <summary>Rotation relative to the parent.</summary>
    public Quaternion Rotation
    {
        get => rotation;
        set
        {
            rotation = value;
            MarkMoved();
        }
    }

    public Vector3 Scale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            MarkMoved();
        }
    }

    /// <summary>From this node's space to the scene's (row vectors). For user interface nodes: to screen pixels.</summary>
    public ref readonly Matrix4x4 World
    {
        get
        {
            if (worldStale)
            {
                worldStale = false;
                world = Compose(Origin + position, rotation, scale);
                if (Parent != null) world *= Parent.World;
            }
            return ref world;
        }
    }

    /// <summary>Position in the scene.</summary>
    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = (Parent == null ? value : Vector3.Transform(value, Inverse(Parent.World))) - Origin;
    }

    public Quaternion WorldRotation
    {
        get => Parent == null ? rotation : Quaternion.Normalize(Parent.WorldRotation * rotation);
        set => Rotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.WorldRotation) * value);
    }

    /// <summary>Converts a point from this node's space to the scene's.</summary>
    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>Converts a point from the scene's space to this node's.</summary>
    public Vector3 ToLocal(Vector3 inWorld) => Vector3.Transform(inWorld, Inverse(World));

    /// <summary>Sets place and turn in one step, with one pass over the children.</summary>
    public void Place(Vector3 newPosition, Quaternion newRotation)
    {
        position = newPosition;
        rotation = newRotation;
        MarkMoved();
    }

    /// <summary>Where the node would be at <see cref="Position"/> 0, seen from its parent.</summary>
    private protected virtual Vector3 Origin => Vector3.Zero;

    private void PlaceInScene(in Matrix4x4 place)
    {
        if (Matrix4x4.Decompose(Parent == null ? place : place * Inverse(Parent.World), out var s, out var r, out var p))
        {
            position = p - Origin;
            rotation = r;
            scale = s;
        }
    }

    private static Matrix4x4 Compose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        m.M11 *= scale.X; m.M12 *= scale.X; m.M13 *= scale.X;
        m.M21 *= scale.Y; m.M22 *= scale.Y; m.M23 *= scale.Y;
        m.M31 *= scale.Z; m.M32 *= scale.Z; m.M33 *= scale.Z;
        m.Translation = position;
        return m;
    }

    /// <summary>What draws a mesh here; the first of them, when there are several.</summary>
    internal Renderer? Renderer { get; set; }

    internal void MarkMoved()
    {
        OnMoved();
        MarkWorldStale();
    }

    private void MarkWorldStale()
    {
        // Below a stale node everything is stale already.
        if (worldStale) return;
        worldStale = true;
        for (var renderer = Renderer; renderer != null; renderer = renderer.Next) renderer.MarkMoved();
        foreach (var child in children) child.MarkWorldStale();
    }

    private static Matrix4x4 Inverse(in Matrix4x4 m) => Matrix4x4.Invert(m, out var inverse) ? inverse : Matrix4x4.Identity;
}
