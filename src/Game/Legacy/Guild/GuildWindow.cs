using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What the windows of guilds, unions and field wars share. They are open only while the hero is in the world.</summary>
internal abstract class GuildWindow(LegacyKit kit, string document) : LegacyWindow(kit)
{
    protected const int NameLength = GuildWire.Name - 1;

    /// <summary>Maximum length of a notice or a note, in characters.</summary>
    protected const int TextLength = 136;

    /// <summary>Colour of the selected row or entry.</summary>
    protected static readonly Color Chosen = new(1, 1, 0);

    protected override string Document => document;

    protected static GameClient Client => LegacyKit.Game!;

    protected static GuildSession Guild => Client.Guild;

    /// <summary>Colour of the line that explains why a list is empty.</summary>
    protected static readonly Color Hint = Color.Bytes(172, 182, 199);

    /// <summary>The player whom the hero has selected in the world.</summary>
    public static CHARACTER_TOTALINFO? TargetPlayer => Client.World?.Player(TargetId)?.Character?.TotalInfo;

    public static uint TargetId => GameSystems.I?.WorldView?.SelectedId ?? 0;

    protected static void Area(LegacyLayout layout, Node win, string id, string text) =>
        LegacyKit.Area(layout, win, layout.Control(id), text);

    /// <inheritdoc cref="LegacyKit.Paragraph"/>
    protected static TextField? Paragraph(LegacyLayout layout, Node win, string id, string text, int limit, Action<string> changed) =>
        LegacyKit.Paragraph(layout, win, id, text, limit, changed);

    protected static void Tab(LegacyLayout layout, Node win, string id, bool pushed, Action click) =>
        LegacyKit.Btn(layout, win, id, click)?.Pushed = pushed;

    /// <summary>Shows the name of a player, guild or union, which is never translated.</summary>
    protected static void ProperName(LegacyLayout layout, Node win, string id, string name, Color? color = null) =>
        LocalizedLabel.Preserve(LegacyKit.Value(layout, win, id, name, color));

    /// <summary>A list of players or guilds.</summary>
    /// <param name="none">The text that an empty list shows.</param>
    protected void Names(
        LegacyLayout layout, RectNode win, string id, IReadOnlyList<string> rows, string none, Color[]? colors = null, int selected = -1,
        Action<int>? pick = null)
    {
        if (rows.Count == 0) Kit.ListBox(layout, win, id, [none], Redraw, [Hint], rowsEnd: RowsEnd(layout, id));
        else Kit.ListBox(layout, win, id, rows, Redraw, colors, selected, pick, rowsEnd: RowsEnd(layout, id), names: true);
    }

    /// <summary>A guild list ends where the document's text area does, if that is within the control.</summary>
    protected static float? RowsEnd(LegacyLayout layout, string id)
    {
        const float tallest = 300; // a control's height beyond it means nothing
        var control = layout.Control(id);
        var height = layout.Point(control).Height;
        if (layout.Nums(control, "TEXTRECT") is not [_, _, _, var end, ..]) return null;
        return height is > 0 and <= tallest ? Math.Min(height, end) : end;
    }

    /// <summary>For a list: white rows, and the chosen one marked.</summary>
    protected static Color[] RowColors(int count, int chosen) =>
        [.. Enumerable.Range(0, count).Select(row => row == chosen ? Chosen : Color.White)];

    protected RectNode Framed(LegacyLayout layout, Action? close) => Kit.Frame(layout, document, close);

    /// <summary>Closes a window that an NPC opened, and ends the interaction unless the talk is open again.</summary>
    public void CloseDeal()
    {
        if (!Open) return;
        Hide();
        if (GameSystems.I is { Talk.TalkOpen: false }) Client.Npc.EndDeal();
    }
}
