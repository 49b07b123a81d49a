using System.Text;

namespace VQ.Game.Hud;

/// <summary>
/// Finds elements of any window by "root:element". A name that ends with "*" matches all that begin so, and the largest
/// of them is taken; "*" alone as the element means the root's main window.
/// </summary>
internal static class GuideTargets
{
    private const int Deepest = 6, DeepestDumped = 4;
    private const float LeastWidth = 4;

    /// <summary>Null when none of them is on the screen.</summary>
    public static RectNode? Find(string[] targets)
    {
        foreach (var target in targets)
        {
            var colon = target.IndexOf(':');
            var element = target.AsSpan(colon + 1);
            var roots = Boot.Root?.Children ?? [];
            for (var i = 0; i < roots.Count; i++)
            {
                if (!roots[i].Active || !Matches(roots[i], target.AsSpan(0, colon))) continue;
                if ((element is "*" ? MainWindow(roots[i]) : Below(roots[i], element, Deepest)) is { } found) return found;
            }
        }
        return null;
    }

    /// <summary>Lists every element on the screen with its size. For finding the names of new targets.</summary>
    public static string Dump()
    {
        var text = new StringBuilder("[GUIDE] ui tree\n");
        if (Boot.Root != null) Add(Boot.Root, "", DeepestDumped);
        return text.ToString();

        void Add(Node parent, string path, int levels)
        {
            foreach (var node in parent.Children.Where(child => child.Active))
            {
                if (node is RectNode rect) text.Append($"{path}/{node.Name}  {rect.Rect.Width:0}x{rect.Rect.Height:0}\n");
                if (levels > 0) Add(node, $"{path}/{node.Name}", levels - 1);
            }
        }
    }

    private static bool Matches(Node node, ReadOnlySpan<char> name) =>
        name.EndsWith('*') ? node.Name.AsSpan().StartsWith(name[..^1]) : name.SequenceEqual(node.Name);

    private static RectNode? Below(Node parent, ReadOnlySpan<char> name, int levels)
    {
        RectNode? best = null;
        for (var i = 0; i < parent.Children.Count; i++)
        {
            var child = parent.Children[i];
            if (!child.Active || !child.Alive) continue;
            var found = child is RectNode { Rect.Width: > LeastWidth } rect && Matches(child, name) ? rect
                : best == null && levels > 1 ? Below(child, name, levels - 1) : null;
            if (found != null && (best == null || Area(found) > Area(best))) best = found;
        }
        return best;
    }

    // When the root's layer covers the whole screen, returns the largest element in it.
    private static RectNode? MainWindow(Node root)
    {
        if (root.Children.OfType<RectNode>().FirstOrDefault(child => child is { Active: true, Children.Count: > 0 }) is not { } layer)
            return null;
        return HasOwnSize(layer) ? layer
            : layer.Children.OfType<RectNode>().Where(child => child.Active && HasOwnSize(child)).MaxBy(Area) ?? layer;
    }

    private static bool HasOwnSize(RectNode node) => node.AnchorMin == node.AnchorMax;

    private static float Area(RectNode node) => node.Rect.Width * node.Rect.Height;
}
