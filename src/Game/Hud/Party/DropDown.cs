/*
 * Draws a closed list with its arrow button, and opens or closes the entries below it on a click.
 * Picking an entry stores its index, rewrites the shown text and closes the list. The choice lives
 * in this object, not in the drawn nodes, so it outlasts a new Draw; after Reset the next Draw
 * reads the default again.
 */
using System.Text.RegularExpressions;

namespace VQ.Game.Hud;

/// <summary>A document's drop-down list that has a picture for each entry. It changes in place, and keeps its choice.</summary>
internal sealed partial class DropDown(string id)
{
    private const float Row = 19;

    private RectNode? list;
    private int? chosen;

    /// <summary>
    /// 0 also stands for no choice yet, before the first Draw and after Reset.
    /// </summary>
    public int Index => chosen ?? 0;

    /// <summary>Selects the document's default entry.</summary>
    public void Reset() => chosen = null;

    public void Close()
    {
        list?.Destroy();
        list = null;
    }

    /// <param name="opening">Closes the window's other lists.</param>
    public void Draw(LegacyLayout layout, Node win, Action opening)
    {
        Close();
        var node = layout.Control(id);
        var box = layout.Point(node);
        var textIds = layout.All(node, "ADDSTRING").Select(entry => (int)LegacyLayout.Numbers(entry).FirstOrDefault());
        string[] entries = [.. textIds.Select(layout.Text)];
        chosen ??= (int)layout.Num(node, "SELECTCOMBOINDEX");

        var ground = layout.Basic(win, node, raycast: true);
        var selection = LegacyLayout.Label(win, entries.ElementAtOrDefault(Index), box.X + 3, box.Y + 1, box.Width - 20, Row, Color.White);
        selection.Node.Name = $"{id} selection";
        ground?.Node.Add<LegacyKit.Click>().OnClick = _ => Toggle();
        var arrow = layout.Control($"{id}BTN");
        var at = layout.Point(arrow);
        if (layout.Button(win, arrow, Toggle) is { } button) Ui.Box(button.Rt, box.X + at.X, box.Y + at.Y, at.Width, at.Height);

        void Toggle()
        {
            // The callback must leave this list alone: if it closed it too, list would be null
            // below and a click meant to close it would open it again.
            opening();
            if (list != null) Close();
            else DrawList(layout, win, entries, selection);
        }
    }

    [GeneratedRegex(@"\([^)]*\)")]
    private static partial Regex PictureValue();

    private void DrawList(LegacyLayout layout, Node win, string[] entries, LocalizedLabel selection)
    {
        var node = layout.Find(id);
        var box = layout.Point(node);
        // Pictures pair with entries by position, each a bracketed group with its brackets. An
        // entry beyond the last group gets null.
        var pictures = PictureValue().Matches(layout.Get(node, "INITCOMBOLIST") ?? "");
        list = Ui.Box(Ui.Node(win, $"{id} list"), box.X, box.Y + Row + 1, box.Width, Row * entries.Length);
        foreach (var (i, entry) in entries.Index())
        {
            var option = LegacyKit.HitArea(list, $"{id} option {i}", 0, Row * i, box.Width, Row);
            layout.Picture(option.Node, pictures.ElementAtOrDefault(i)?.Value, 0, 0, "ground");
            var label = LegacyLayout.Label(option.Node, entry, 2, 0, box.Width - 4, Row, Color.White);
            option.Hover = over => label.Color = over ? Ui.Gold : Color.White;
            option.OnClick = _ =>
            {
                // Close comes last because it destroys the list that holds this very option.
                chosen = i;
                selection.Text = entry;
                Close();
            };
        }
    }
}
