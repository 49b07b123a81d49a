namespace VQ.Game.Windows;

/// <summary>The colours, panes and labels that the parts of the skill window share.</summary>
internal static class SkillWidgets
{
    private const float SmallestCaption = 14;

    /// <summary>What is chosen or switched on.</summary>
    public static readonly Color Jade = Color.Bytes(104, 220, 178);

    /// <summary>Text colour in the PC skill book.</summary>
    public static readonly Color LegacyInk = Color.Bytes(221, 217, 158);

    /// <summary>Where the buff icons begin in the touch layout's upper left corner.</summary>
    public static float BelowHero(Ui.Root root) => HudLayout.Layers(root) ? HudLayout.BelowHero() : 150;

    public static RectNode Framed(Node parent, string name, float x, float y, float w, float h, string art = "pane") =>
        Ui.ArtBox(parent, name, art, x, y, w, h, hit: true).Rt;

    /// <summary>A text that wraps, and shrinks until it fits its box.</summary>
    public static LocalizedLabel Caption(
        Node parent, string text, float size, Color color, float x, float y, float w, float h, TextAlign align = TextAlign.MiddleLeft)
    {
        var label = ItemWidgets.MallLabel(parent, text, size, color, x, y, w, h, align);
        label.BestFit = (SmallestCaption, size);
        return label;
    }

    /// <summary>An empty, outlined text over a cell, less four insets.</summary>
    public static LocalizedLabel Over(
        Node cell, float size, TextAlign align, float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        var label = Ui.Outline(Ui.Label(cell, "", size, Color.White, align), 1);
        Ui.Stretch(label.Rt, left, top, right, bottom);
        return label;
    }

    public static RectNode Inset(RectNode node, float by) => Ui.Stretch(node, by, by, by, by);

    /// <summary>A drawn frame over a whole cell, that lets the pointer through.</summary>
    public static T Rim<T>(Node cell, string name) where T : Graphic, new()
    {
        var rim = Ui.Stretch(Ui.Node(cell, name)).Add<T>();
        rim.TakesHits = false;
        return rim;
    }

    /// <summary>Lets a filling reach from its parent's left edge to a share of its width.</summary>
    public static void FillTo(this RectNode fill, float share) => fill.AnchorMax = new Vector2(Math.Clamp(share, 0, 1), 1);

    /// <summary>Takes a node off the screen at once, so that its successor is the only one of its name.</summary>
    public static void Discard(ref RectNode? node)
    {
        if (node is { Alive: true })
        {
            node.Active = false;
            node.Destroy();
        }
        node = null;
    }
}
