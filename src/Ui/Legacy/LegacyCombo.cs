/*
 * Draws a drop-down list from a dialog's document and holds the chosen index and whether the list
 * is open. A click on the head, its button or a row changes that state first and then calls the
 * caller's rebuild, which has to lead to another Draw before the change is seen. Nodes already
 * drawn are not updated.
 */
using System.Text.RegularExpressions;

namespace VQ.UiKit;

/// <summary>A drop-down list of a dialog. The window keeps it, so that its choice outlasts a rebuild, and draws it last.</summary>
public sealed partial class LegacyCombo
{
    private const float UsualRow = 20;

    private static readonly Color chosen = new(1, 1, 0);

    public int Selected { get; private set; }

    public bool Unfolded { get; private set; }

    /// <summary>
    /// Folds the list as well, so a click on a row chooses and closes in one step. The index isn't
    /// checked until Draw.
    /// </summary>
    public void Reset(int selected = 0)
    {
        Selected = selected;
        Unfolded = false;
    }

    /// <param name="rebuild">Called when the list was opened or closed, or when an entry was chosen.</param>
    /// <param name="names">The entries; null for those of the document.</param>
    public void Draw(LegacyLayout layout, Node win, string id, Action rebuild, IReadOnlyList<string>? names = null)
    {
        var node = layout.Control(id);
        if (node < 0) return;
        var entries = layout.All(node, "ADDSTRING").Select(LegacyLayout.Numbers);
        // Entries without a number are left out, so Selected counts only those that remain.
        names ??= [.. entries.Where(ids => ids.Length > 0).Select(ids => layout.Text((int)ids[0]))];
        // The names may be fewer than at the last Draw. With none at all the index is 0 and the
        // head's caption null.
        if (Selected >= names.Count) Selected = 0;
        var place = layout.Point(node);
        var color = layout.Nums(node, "COMBOTEXTCOLOR") is [var r, var g, var b, ..]
            ? Color.Bytes((int)r & 255, (int)g & 255, (int)b & 255)
            : Color.White;

        layout.Basic(win, node);
        var head = LegacyKit.HitArea(win, id, place.X, place.Y, place.Width, place.Height);
        head.OnClick = _ => Flip();
        LegacyLayout.Label(head.Node, names.ElementAtOrDefault(Selected), 6, 3, place.Width - 24, place.Height, color);
        foreach (var child in layout.Children(node))
            if (IsButton(layout, child)) layout.Button(head.Node, child, Flip)?.Pushed = Unfolded;
        if (Unfolded) DrawOptions(layout, win, node, names, color, rebuild);

        void Flip()
        {
            Unfolded = !Unfolded;
            rebuild();
        }
    }

    [GeneratedRegex(@"\([^)]*\)")]
    private static partial Regex PictureValue();

    private static bool IsButton(LegacyLayout layout, int node) =>
        layout.Kind(node) == "PUSHUPBTN" || layout.Get(node, "ID")?.EndsWith("COMBOBTN", StringComparison.Ordinal) == true;

    private void DrawOptions(LegacyLayout layout, Node win, int node, IReadOnlyList<string> names, Color color, Action rebuild)
    {
        var place = layout.Point(node);
        var pictures = PictureValue().Matches(layout.Get(node, "INITCOMBOLIST") ?? ""); // of the first, a middle and the last row
        var y = place.Y + place.Height;
        foreach (var (index, name) in names.Index())
        {
            // Of five rows, row 0 takes the first picture, rows 1 to 3 the second and row 4 the
            // third; a single row takes the first. With fewer than three pictures no row gets one.
            var picture = pictures.Count < 3 ? null : pictures[index == 0 ? 0 : index == names.Count - 1 ? 2 : 1].Value;
            var height = layout.Image(picture, out _, out var size) ? size.Y : UsualRow;
            // Stretches the picture to the control's width: 150 over a picture of 100 gives 1.5.
            // The lower bound of 1 prevents a division by zero.
            layout.Picture(win, picture, place.X, y, "combo row", sx: place.Width / Math.Max(1, size.X));
            var option = LegacyKit.HitArea(win, $"combo option {index}", place.X, y, place.Width, height);
            option.OnClick = _ =>
            {
                Reset(index);
                rebuild();
            };
            LegacyLayout.Label(option.Node, name, 6, 2, place.Width - 8, height, index == Selected ? chosen : color);
            y += height;
        }
    }
}
