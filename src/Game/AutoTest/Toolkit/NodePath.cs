namespace VQ.Game.AutoTests;

/// <summary>Finds what a player could see: nodes that are there and switched on.</summary>
internal static class NodePath
{
    /// <summary>
    /// The first active node of a path such as "menu/panel". The first name may lie at any depth; each further one is a
    /// child of the one before. A name may itself hold a slash.
    /// </summary>
    public static Node? Find(string path) => Anywhere(Scene.Roots, path);

    /// <summary>The same, below one node only.</summary>
    public static Node? Find(Node within, string path) => Anywhere(within.Children, path);

    /// <summary>Every active node, each before its children.</summary>
    public static IEnumerable<Node> All() => Scene.Roots.SelectMany(All);

    /// <summary>The same, of one node and below it.</summary>
    public static IEnumerable<Node> All(Node within) => Shown(within) ? within.Children.SelectMany(All).Prepend(within) : [];

    /// <summary>The components of a kind on every active node.</summary>
    public static IEnumerable<T> All<T>() where T : class => All().Select(node => node.Get<T>()).OfType<T>();

    /// <summary>The same, of one node and below it; none without the node.</summary>
    public static IEnumerable<T> All<T>(Node? within) where T : class =>
        within == null ? [] : All(within).Select(node => node.Get<T>()).OfType<T>();

    /// <summary>The first component of a kind on a node or above it.</summary>
    public static T? Above<T>(this Node node) where T : class => node.Get<T>() ?? node.Parent?.Above<T>();

    /// <summary>The first label that says this, in whatever language, and takes clicks itself or by a node above it.</summary>
    public static Node? ButtonSaying(string caption) => All().FirstOrDefault(node => node.Get<Label>()?.Text is { } text
        && (text == caption || text == GameLanguage.Translate(caption)) && UiEvents.Handler<IPointerClick>(node as RectNode) != null);

    private static Node? Anywhere(IReadOnlyList<Node> nodes, string path)
    {
        foreach (var node in nodes)
            if (Shown(node) && (From(node, path) ?? Anywhere(node.Children, path)) is { } found) return found;
        return null;
    }

    private static Node? From(Node node, ReadOnlySpan<char> path)
    {
        if (!path.StartsWith(node.Name)) return null;
        var rest = path[node.Name.Length..];
        if (rest.IsEmpty) return node;
        if (rest[0] != '/') return null;
        foreach (var child in node.Children)
            if (Shown(child) && From(child, rest[1..]) is { } found) return found;
        return null;
    }

    private static bool Shown(Node node) => node.Alive && node.ActiveInTree;
}
