namespace VQ.Engine;

/// <summary>
/// One object of the scene: a place relative to its parent, children, and components. Space is left-handed:
/// x right, y up, z forward, in metres.
/// </summary>
public partial class Node
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private bool active = true;

    public Node(string name, Node? parent = null)
    {
        Name = name;
        Parent = parent;
        if (parent == null) Scene.AddRoot(this);
        else parent.children.Add(this);
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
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
            RefreshActive();
        }
    }

    /// <summary>Whether this node and all above it are switched on.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Names from the root down to this node, for messages.</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Moves this node, with all below it, to the end of another's children. What is destroyed stays where it is.</summary>
    /// <param name="keepWorld">Stay where it is seen; otherwise the local values are kept.</param>
    public void SetParent(Node? parent, bool keepWorld = false)
    {
        if (parent == Parent || !Alive) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"\"{Path}\" can't move below itself");
        var was = keepWorld ? World : default;
        if (Parent == null) Scene.DropRoot(this);
        else Parent.children.Remove(this);
        Parent = parent;
        if (parent == null) Scene.AddRoot(this);
        else parent.children.Add(this);
        OnParentChanged();
        if (keepWorld) PlaceInScene(was);
        MarkMoved();
        RefreshActive();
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

    /// <summary>Draws it beneath its siblings.</summary>
    public void ToBack() => Index = 0;

    /// <summary>Draws it above its siblings.</summary>
    public void ToFront() => Index = int.MaxValue;

    private List<Node> Siblings => Parent?.children ?? Scene.RootList;

    /// <summary>Creates a component on this node. Its OnCreated has run when this returns.</summary>
    public T Add<T>() where T : Component, new()
    {
        var component = new T { Node = this };
        components.Add(component);
        Scene.Register(component);
        component.InvokeSafely(Component.Moment.Created);
        component.Refresh();
        return component;
    }

    /// <summary>The first component of this type on this node; null if there is none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted && component.Alive) return wanted;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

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

    /// <summary>
    /// A second one of a thing in the scene and all below it, with the same names, places and switches. Of the
    /// components, only meshes that move as one piece and lights come along.
    /// </summary>
    public Node Copy(Node? parent)
    {
        var copy = new Node(Name, parent) { Layer = Layer, Position = position, Rotation = rotation, Scale = scale, Active = active };
        foreach (var component in components)
            if (component.Alive) component.CopyTo(copy);
        foreach (var child in children)
            if (child.Alive) child.Copy(copy);
        return copy;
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

    private protected virtual void OnParentChanged() { }

    /// <summary>Something about this node's place, order or visibility has changed.</summary>
    private protected virtual void OnMoved() { }

    private protected void ForEachComponent(Component.Moment moment)
    {
        for (var i = 0; i < components.Count; i++) components[i].InvokeSafely(moment);
    }

    private void RefreshActive()
    {
        UpdateActiveInHierarchy();
        if (!ActiveInHierarchy) Scene.StopOrphans();
    }

    private void UpdateActiveInHierarchy()
    {
        var now = active && Alive && (Parent?.ActiveInHierarchy ?? true);
        OnMoved();
        if (now == ActiveInHierarchy) return;
        ActiveInHierarchy = now;
        // A component may change the state again while it is notified; the last change wins.
        for (var i = 0; i < components.Count; i++) components[i].Refresh();
        for (var i = 0; i < children.Count; i++) children[i].UpdateActiveInHierarchy();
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
        // Once more, for what was built on it since.
        MarkGone();
        TearDownTree();
    }

    internal void TearDown(Component component)
    {
        components.Remove(component);
        NotifyDestroyed(component);
    }

    private void TearDownTree()
    {
        for (var i = children.Count - 1; i >= 0; i--) children[i].TearDownTree();
        for (var i = components.Count - 1; i >= 0; i--) NotifyDestroyed(components[i]);
        ActiveInHierarchy = false;
    }

    private static void NotifyDestroyed(Component component)
    {
        component.Refresh();
        component.InvokeSafely(Component.Moment.Destroyed);
    }
}
