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
