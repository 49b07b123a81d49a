/*
 * Shows the cells, clock and remaining picks of one loot, and sends clicks on cells to LegacyPk.
 * LegacyPk calls ShowLoot again whenever the session changes. ShowLoot compares the new state with
 * the drawn one: if they are equal it only replaces the clock's text, otherwise it calls Show.
 * Hiding clears Loot, which frees the window for another body.
 */
using VQ.Game.Windows;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The hidden cells of one dead player. Its clock changes in place, so that no pick and no drag is lost.</summary>
internal sealed class LootDialog(LegacyPk pk) : LegacyWindow(pk)
{
    private const int CellSide = 40, CascadeStep = 20, CascadeLength = 10;
    private const int EdgeMargin = 14; // on a tall screen the quick bar stands at the right edge
    private const string Ended = "PLI_STC_END", Hint = "PLI_STC_NONE";

    private static readonly Color yellow = new(1, 1, 0), green = Color.Bytes(0, 255, 60);

    private LocalizedLabel? time;
    /// <summary>
    /// What the window last showed, apart from the clock. A value that Build draws and that can
    /// change must be in here, or its change won't appear.
    /// </summary>
    private (int Place, int Chance, int ItemNum, int Opened, bool Waits) drawn;

    /// <summary>Null while it is closed.</summary>
    public PkSession.Loot? Loot { get; private set; }

    protected override string Document => "looting";

    protected override bool OpensByItself => true;

    /// <param name="place">Number of older loots. Each window opens a little further down than the previous one.</param>
    public void ShowLoot(PkSession.Loot loot, int place)
    {
        // Opened cells are only counted, which is enough to notice a pick as long as opened cells
        // stay open.
        var state = (place, loot.Chance, loot.ItemNum, loot.CellKind.Count(kind => kind != PkSession.Unopened), loot.MsgSync);
        if (Open && state == drawn) time?.Text = $"{loot.Time}";
        else if (Show()) Loot = loot;
        drawn = state;
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var loot = Loot!;
        // Moves right and down by 20 for each older loot and starts over after 10: place 3 is
        // shifted by 60, place 12 by 40.
        var corner = layout.Point(0).Min + new Vector2(drawn.Place % CascadeLength * CascadeStep);
        var win = Kit.FrameAt(layout, $"looting {loot.DiePlayer}", () => pk.Close(loot), corner, keepFree: EdgeMargin);
        Statics(layout, win, skip: [Ended, Hint]);
        // Once the loot has ended, a notice takes the place of the usual text, and the hint,
        // chance and item count stay empty.
        if (loot.End) Value(layout, win, Ended, ItemDb.Msg(PkMessageIds.NoPicksLeft));
        else
        {
            layout.StaticText(win, layout.Control(Ended));
            layout.StaticText(win, layout.Control(Hint));
        }
        LocalizedLabel.Preserve(Value(layout, win, "PLI_STC_TARGETNAME", loot.Target));
        Value(layout, win, "PLI_STC_BADFAME", $"{loot.BadFame}");
        time = Value(layout, win, "PLI_STC_TIME", $"{loot.Time}", yellow);
        Value(layout, win, "PLI_STC_CHANCE", loot.End ? "" : $"{loot.Chance}", green);
        Value(layout, win, "PLI_STC_ITEM", loot.End ? "" : $"{loot.ItemNum}");
        Btn(layout, win, "PLI_BTN_CLOSE", () => pk.Close(loot));
        var grid = layout.Control("PLI_IGD_ITEM");
        if (grid >= 0) Cells(layout, win, LegacyGrid.Of(layout, grid), loot);
        // Comes last, when all controls are in the window. MsgSync is part of the drawn state, so
        // the controls come back when it changes.
        Disabled(win, loot.MsgSync);
        return win;
    }

    protected override void OnHidden()
    {
        Loot = null;
        time = null;
    }

    private static void Cells(LegacyLayout layout, RectNode win, LegacyGrid grid, PkSession.Loot loot)
    {
        // The smaller count keeps the index within both the layout's grid and the loot's arrays.
        foreach (var cell in Enumerable.Range(0, Math.Min(grid.Count, PkSession.LootItemNum)))
        {
            var at = grid.Cell(cell);
            if (loot.CellKind[cell] == PkSession.LikItem)
                Ui.Box(ItemPicture.Of(win, $"cell {cell}", loot.CellItem[cell]).Rt, at.X, at.Y, CellSide, CellSide);
            else if (layout.Picture(win, PictureOf(loot.CellKind[cell]), at.X, at.Y, $"cell {cell}") is { } picture)
                Ui.Box(picture.Rt, at.X, at.Y, CellSide, CellSide);
            // An ended loot keeps its pictures but takes no more clicks.
            if (!loot.End) HitArea(win, $"hit {cell}", at.X, at.Y, CellSide, CellSide).OnClick = _ => LegacyPk.Select(loot.DiePlayer, cell);
        }
    }

    /// <summary>
    /// Kinds not named here, such as Unopened, get the last picture. The parts are 40 by 50 in the
    /// atlas, and Cells fits them into squares of 40.
    /// </summary>
    private static string PictureOf(int kind) => kind switch
    {
        PkSession.LikMoney => "( 21 335 840 375 890 )",
        PkSession.LikExp => "( 21 295 840 335 890 )",
        PkSession.LikNone => "( 21 415 840 455 890 )",
        _ => "( 21 375 840 415 890 )",
    };
}
