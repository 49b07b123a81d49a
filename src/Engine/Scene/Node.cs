using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// One object of the scene: a place relative to its parent, children, and components. Space is left-handed:
/// x right, y up, z forward, in metres.
/// </summary>
public class Node
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private Vector3 position;
    private Quaternion rotation = Quaternion.Identity;
    private Vector3 scale = Vector3.One;
    private Matrix4x4 world;
    private bool worldStale = true;
    private bool active = true;

    public Node(string name, Node? parent = null)
    {
        Name = name;
        Parent = parent;
        if (parent == null) Scene.AddRoot(this);
        else parent.children.Add(this);
        ActiveInTree = parent?.ActiveInTree ?? true;
    }

    public string Name { get; set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>False from the moment of <see cref="Destroy"/>, though the object lasts until the frame's end.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>Group for cameras, 0 to 31; 5 is the user interface.</summary>
    public int Layer { get; set; }

    /// <summary>The node's own switch.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            RefreshActive(Parent?.ActiveInTree ?? true);
        }
    }

    /// <summary>Whether this node and all above it are switched on.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>Names from the root down to this node, for messages.</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    public Vector3 Position
    {
        get => position;
        set
        {
            position = value;
            MarkMoved();
        }
    }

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
                world = Parent == null ? Local() : Local() * Parent.World;
            }
            return ref world;
        }
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = Parent == null ? value : Vector3.Transform(value, Inverse(Parent.World));
    }

    public Quaternion WorldRotation
    {
        get => Parent == null ? rotation : Quaternion.Normalize(Parent.WorldRotation * rotation);
        set => Rotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.WorldRotation) * value);
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 inWorld) => Vector3.Transform(inWorld, Inverse(World));

    /// <summary>Sets place and turn in one step, with one pass over the children.</summary>
    public void Place(Vector3 newPosition, Quaternion newRotation)
    {
        position = newPosition;
        rotation = newRotation;
        MarkMoved();
    }

    /// <param name="keepWorld">Stay where it is seen; otherwise the local values are kept.</param>
    public void SetParent(Node? parent, bool keepWorld = false)
    {
        if (parent == Parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"\"{Path}\" can't move below itself");
        var was = keepWorld ? World : default;
        if (Parent == null) Scene.DropRoot(this);
        else Parent.children.Remove(this);
        Parent = parent;
        if (parent == null) Scene.AddRoot(this);
        else parent.children.Add(this);
        if (keepWorld && Matrix4x4.Decompose(parent == null ? was : was * Inverse(parent.World), out var s, out var r, out var p))
            (position, rotation, scale) = (p, r, s);
        OnParentChanged();
        MarkMoved();
        RefreshActive(parent?.ActiveInTree ?? true);
    }

    /// <summary>Position among the siblings; later ones are drawn above.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            var to = Math.Clamp(value, 0, siblings.Count - 1);
            if (siblings.IndexOf(this) == to) return;
            siblings.Remove(this);
            siblings.Insert(to, this);
            MarkMoved();
        }
    }

    public void First() => Index = 0;

    public void Last() => Index = int.MaxValue;

    private List<Node> Siblings => Parent?.children ?? Scene.RootList;

    public T Add<T>() where T : Component, new()
    {
        var component = new T { Node = this };
        components.Add(component);
        Scene.Register(component);
        component.Guard(Component.Moment.Created);
        component.Refresh();
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted && component.Alive) return wanted;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest such component here or above.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Collects the components of a kind from here down, inactive ones included.</summary>
    public void All<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T wanted && component.Alive) found.Add(wanted);
        foreach (var child in children) child.All(found);
    }

    /// <summary>A child by its name, or by names joined with "/".</summary>
    public Node? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
            if (child.Alive && child.Name == name) return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    /// <summary>Removes this node and all below it at the end of the frame. It counts as gone at once.</summary>
    public void Destroy()
    {
        if (!Alive) return;
        MarkGone();
        Scene.Remove(this);
    }

    public void DestroyChildren()
    {
        for (var i = children.Count - 1; i >= 0; i--) children[i].Destroy();
    }

    /// <summary>The place relative to the parent.</summary>
    private protected virtual Matrix4x4 Local() => Compose(position, rotation, scale);

    private protected static Matrix4x4 Compose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        m.M11 *= scale.X; m.M12 *= scale.X; m.M13 *= scale.X;
        m.M21 *= scale.Y; m.M22 *= scale.Y; m.M23 *= scale.Y;
        m.M31 *= scale.Z; m.M32 *= scale.Z; m.M33 *= scale.Z;
        m.Translation = position;
        return m;
    }

    private protected virtual void OnParentChanged() { }

    /// <summary>Something about this node's place, order or visibility has changed.</summary>
    private protected virtual void OnMoved() { }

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

    private protected void ForEachComponent(Component.Moment moment)
    {
        for (var i = 0; i < components.Count; i++) components[i].Guard(moment);
    }

    private void RefreshActive(bool parentActive)
    {
        var now = active && parentActive && Alive;
        OnMoved();
        if (now == ActiveInTree) return;
        ActiveInTree = now;
        for (var i = 0; i < components.Count; i++) components[i].Refresh();
        for (var i = 0; i < children.Count; i++) children[i].RefreshActive(now);
    }

    private void MarkGone()
    {
        Alive = false;
        OnMoved();
        foreach (var component in components) component.Alive = false;
        foreach (var child in children) child.MarkGone();
    }

    /// <summary>The removal itself; the scene calls it at the end of the frame.</summary>
    internal void TearDown()
    {
        if (Parent == null) Scene.DropRoot(this);
        else Parent.children.Remove(this);
        TearDownTree();
    }

    internal void TearDown(Component component)
    {
        components.Remove(component);
        EndOf(component);
    }

    private void TearDownTree()
    {
        for (var i = children.Count - 1; i >= 0; i--) children[i].TearDownTree();
        for (var i = components.Count - 1; i >= 0; i--) EndOf(components[i]);
        ActiveInTree = false;
    }

    private static void EndOf(Component component)
    {
        component.Refresh();
        component.Guard(Component.Moment.Destroyed);
    }

    private static Matrix4x4 Inverse(in Matrix4x4 m) => Matrix4x4.Invert(m, out var inverse) ? inverse : Matrix4x4.Identity;
}
