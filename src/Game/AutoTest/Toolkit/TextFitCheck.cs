using VQ.Game.Effects;

namespace VQ.Game.AutoTests;

/// <summary>
/// Checks that the texts on the screen fit: into their own box, into the button or panel around them, and beside their neighbours.
/// Names and numbers over the world move with it, and are left out.
/// </summary>
internal static class TextFitCheck
{
    private const float Tolerance = 1.5f; // pixels
    private const float Gap = 2; // pixels between two texts on a line
    private const float Capitals = 0.72f, Descent = 0.2f; // of the size: what nearly every line fills above and below its baseline
    private const float Visible = 0.1f, Opaque = 0.5f;
    private const float OnOneLine = 0.25f; // of the lower one's height
    private const float Legible = 7.5f; // pixels
    private const float Thickest = 4; // pixels of a line that may cross a text
    private const float NoPlace = 8; // units: a text that is hung at a point

    private static readonly string[] world = ["name labels", "floaters", "balloons", "Stall titles"];

    /// <summary>The labels that the player sees now.</summary>
    public static IEnumerable<Label> Shown() =>
        from label in NodePath.All<Label>()
        where label.Running && label.Rt.Canvas is { Running: true } && !string.IsNullOrWhiteSpace(label.Text) && Alpha(label) > Visible
        where !world.Any(name => label.Node.Path.Contains($"/{name}/", StringComparison.Ordinal))
        select label;

    /// <summary>Describes every text that doesn't fit, one line for each fault.</summary>
    public static IEnumerable<string> Faults(IEnumerable<Label> labels)
    {
        var texts = labels.Select(label => new Inked(label, Ink(label))).Where(text => text.Lines.Length > 0).ToArray();
        // The comet that runs round a reward passes the end of a text for a moment only.
        var drawn = NodePath.All<Graphic>()
            .Where(graphic => graphic is { Running: true, Node.Name: not "scale grip" } and not CheckInOrb.MovingImage).ToList();
        foreach (var text in texts)
            if ((Fault(text) ?? Cover(text, drawn)) is { } fault) yield return $"{text} {fault}";
        for (var i = 0; i < texts.Length; i++)
            for (var j = 0; j < i; j++)
                if (texts[i].Meets(texts[j])) yield return $"{texts[j]} meets {texts[i]}";
    }

    /// <summary>Around the texts and the panel in which they stand, in pixels.</summary>
    public static Rect Bounds(IEnumerable<Label> labels)
    {
        var rects = labels.Select(label => Panel(label.Rt)?.ScreenRect ?? label.Rt.ScreenRect).ToArray();
        return Rect.FromEdges(rects.Min(r => r.X), rects.Min(r => r.Y), rects.Max(r => r.Right), rects.Max(r => r.Top));
    }

    private static string? Fault(Inked text)
    {
        var label = text.Label;
        if (label.CutsOff && !label.Text.AsSpan(label.Lines[^1].End).IsWhiteSpace()) return "is cut off";
        var size = label.ShownSize * label.Rt.PixelsPerUnit;
        if (size < Legible) return $"is only {size:0.0} pixels high";
        if (Overflow(text.Box, new Rect(0, 0, Screen.Width, Screen.Height)) > Tolerance) return "leaves the screen";
        if (label.Rt.Width > NoPlace && Overflow(text.Box, label.Rt.ScreenRect) is > Tolerance and var past)
            return Passes("its place", past);
        return Panel(label.Rt) is { } panel && StandsIn(panel.ScreenRect, text.Lines[0])
            && Overflow(text.Box, panel.ScreenRect) is > Tolerance and var beyond ? Passes(panel.Name, beyond) : null;

        string Passes(string what, float pixels) => $"passes {what} by {pixels:0} of {text.Box.Width:0} pixels";
    }

    // By what is drawn later in the same window, such as the field that the text names.
    private static string? Cover(Inked text, List<Graphic> drawn)
    {
        var canvas = text.Label.Rt.Canvas;
        var cover = drawn.Skip(drawn.IndexOf(text.Label) + 1).FirstOrDefault(other => other is not Label && other.Rt.Canvas == canvas
            && other.Color.A * other.Tint.A > Opaque && text.Lines.Any(line => Covers(other.Rt.ScreenRect, line)));
        return cover == null ? null : $"runs under {cover.Node.Name}";
    }

    private static bool Covers(Rect picture, Rect line) =>
        picture.Width > Thickest && picture.Y < line.Center.Y && picture.Top > line.Center.Y && picture.X > line.X && picture.X < line.Right - Tolerance;

    // And not below it or beside it, as some captions do.
    private static bool StandsIn(Rect panel, Rect line) =>
        panel.Contains(line.Center) || panel.Contains(new Vector2(line.X + Tolerance, line.Center.Y));

    private static float Overflow(Rect text, Rect room) => MathF.Max(room.X - text.X, text.Right - room.Right);

    private static RectNode? Panel(RectNode node)
    {
        var above = node.Parent as RectNode;
        while (above != null && !Draws(above)) above = above.Parent as RectNode;
        return above;
    }

    private static bool Draws(RectNode node) =>
        node.Graphic is { Running: true } and not Label && node.Graphic.Color.A * node.Graphic.Tint.A > Visible;

    // Of each line that is seen, without the blanks at its ends; in pixels of the screen.
    private static Rect[] Ink(Label label)
    {
        var characters = label.Characters;
        var size = label.ShownSize * label.Rt.PixelsPerUnit;
        var boxes = new List<Rect>();
        foreach (var line in label.Lines)
        {
            int first = line.First, end = line.End;
            while (first < end && char.IsWhiteSpace(label.Text[first])) first++;
            while (end > first && char.IsWhiteSpace(label.Text[end - 1])) end--;
            if (first == end) continue;
            var from = label.Rt.ToScreen(new Vector2(characters[first].X, line.Baseline));
            var to = label.Rt.ToScreen(new Vector2(characters[end - 1].X + characters[end - 1].Advance, line.Baseline));
            var box = Rect.FromEdges(from.X, from.Y - Descent * size, to.X, from.Y + Capitals * size);
            if (!ScrolledAway(label.Rt, box)) boxes.Add(box);
        }
        return [.. boxes];
    }

    private static bool ScrolledAway(RectNode node, Rect line)
    {
        for (var above = node; above != null; above = above.Parent as RectNode)
            if (above.Get<RectMask>() is { Running: true } && !above.ScreenRect.Contains(line.Center)) return true;
        return false;
    }

    private static float Alpha(Label label)
    {
        var alpha = label.Color.A * label.Tint.A;
        for (Node? node = label.Node; node != null; node = node.Parent)
            if (node.Get<Group>() is { Running: true } group) alpha *= group.Alpha;
        return alpha;
    }

    private sealed record Inked(Label Label, Rect[] Lines)
    {
        public Rect Box { get; } = Lines.Length == 0
            ? default
            : Rect.FromEdges(Lines.Min(line => line.X), Lines.Min(line => line.Y), Lines.Max(line => line.Right), Lines.Max(line => line.Top));

        // Bold texts of the dialogs are drawn twice.
        public bool Meets(Inked other) => Label.Text != other.Label.Text && Lines.Any(line => other.Lines.Any(its => Touch(line, its)));

        public override string ToString() => $"\"{RunRecord.OneLine(Label.Text)}\" ({Label.Node.Path})";

        private static bool Touch(Rect a, Rect b) =>
            MathF.Min(a.Right, b.Right) - MathF.Max(a.X, b.X) > -Gap
            && MathF.Min(a.Top, b.Top) - MathF.Max(a.Y, b.Y) > OnOneLine * MathF.Min(a.Height, b.Height);
    }
}
