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

    /// <summary>The first active label whose text fits, anywhere.</summary>
    public static Label? LabelThat(Func<string, bool> fits) => All<Label>().FirstOrDefault(label => fits(label.Text));

    /// <summary>The same, of one node and below it.</summary>
    public static Label? LabelThat(Node? within, Func<string, bool> fits) => All<Label>(within).FirstOrDefault(label => fits(label.Text));

    /// <summary>The first label that says exactly this, in whatever language.</summary>
    public static Label? LabelSaying(string caption) => LabelThat(text => Says(text, caption));

    /// <summary>The same, of one node and below it.</summary>
    public static Label? LabelSaying(Node? within, string caption) => LabelThat(within, text => Says(text, caption));

    /// <summary>The labels that say this and take clicks, themselves or by a node above them.</summary>
    public static IEnumerable<Node> ButtonsSaying(string caption) => Scene.Roots.SelectMany(root => ButtonsSaying(root, caption));

    /// <summary>The same, of one node and below it.</summary>
    public static IEnumerable<Node> ButtonsSaying(Node? within, string caption) => All<Label>(within)
        .Where(label => Says(label.Text, caption) && UiEvents.Handler<IPointerClick>(label.Rt) != null)
        .Select(label => label.Node);

    private static bool Says(string text, string caption) => text == caption || text == GameLanguage.Translate(caption);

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

    private static bool Shown(Node node) => node.Alive && node.ActiveInHierarchy;
}
