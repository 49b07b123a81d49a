/*
 * Lists the caught players in grey below the instructions and offers a button to report someone.
 * The report goes to the player selected in the world, not to a row of the list. The rows are read
 * from the session whenever the window is built.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The players who were caught playing automatically, and the button that reports the selected one.</summary>
internal sealed class AutoNoteDialog(LegacyKit kit) : LegacyWindow(kit)
{
    public static readonly Color Grey = Color.Bytes(128, 128, 128);

    private const int Manual = 1721, NobodySelected = 1704;

    protected override string Document => "AutoNoteDlg";

    protected override RectNode Build(LegacyLayout layout)
    {
        var caught = LegacyKit.Game?.AutoNote.Rows ?? [];
        var win = Kit.Frame(layout, Document, Hide);
        Statics(layout, win);
        Area(layout, win, layout.Control("AND_TEXTAREA_MANUAL"), ItemDb.Msg(Manual))?.Color = Grey;
        // An empty list gets one line of text instead, which isn't marked as a name.
        if (caught.Count == 0) Kit.ListBox(layout, win, "AND_LIST_AUTO", ["ยังไม่มีรายชื่อ"], Redraw, [Grey]);
        else Kit.ListBox(layout, win, "AND_LIST_AUTO", caught, Redraw, [.. caught.Select(_ => Grey)], names: true);
        Btn(layout, win, "AND_BTN_ASK", Report);
        return win;
    }

    private static void Report()
    {
        if (GameSystems.I is not { Game: { } game, WorldView: { } world }) return;
        var suspect = game.World?.Find(world.SelectedId);
        // No selection and a selection that isn't a player get the same message. Selecting the
        // hero sends nothing and says nothing.
        if (suspect is not { Kind: WorldObjectKind.Player }) GameMessages.Line(ItemDb.Msg(NobodySelected));
        else if (suspect.Id != game.HeroId) game.AutoNote.Ask(suspect.Id, world.HeroHidden);
    }
}
