/*
 * Turns the answer to a chase into a map picture, a mark on one of nine sectors and a sentence.
 * Show keeps the answer in found, from which Build and its helpers derive everything they draw.
 * ShownMap decides for all of them which map is pictured, so picture and mark agree.
 */
using VQ.Game.Hud;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Shows on which map a chased player is, and in which of its nine sectors.</summary>
internal sealed class ChaseResultDialog(LegacyKit kit) : ItemDialog(kit)
{
    private const string Mark = "( 0 236 648 261 678 )";
    private const int NoPicture = 908, InEvent = 923, InArea = 906, FirstArea = 1293;
    private const int EventMap = 44;
    private const int Third = 17066; // cm of a map's side

    private ChaseInfo found = new();

    protected override string Document => "seechase";

    public void Show(ChaseInfo chase)
    {
        // Tested before found is replaced, so an answer without a picture leaves the earlier one
        // intact.
        if (!HudMiniMap.MapPicture(ShownMap(chase), out _, out _))
        {
            Say(NoPicture);
            return;
        }
        found = chase;
        Show();
    }

    /// <summary>Row 0 is the north.</summary>
    internal static (int Column, int Row) MapSector(int x, int z) => (Math.Clamp(x / Third, 0, 2), 2 - Math.Clamp(z / Third, 0, 2));

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Hide);
        Statics(layout, win);
        var place = layout.Point(layout.Control("SEE_CHASE_MAP"));
        Map(win, place);
        // The position becomes a share of the pictured area, then centimetres of the whole
        // picture, which is the scale that MapSector divides by Third.
        var inPicture = MapAtlas.AreaOf(ShownMap(found)).ShareOf(found.X, found.Z) * HudMiniMap.MapExtentCm;
        var (column, row) = MapSector((int)inPicture.X, (int)inPicture.Y);
        layout.Picture(win, Mark, place.X + column * ((int)place.Width / 3), place.Y + row * ((int)place.Height / 3), "chase mark");
        // Sectors count row by row from 0 to 8. At x 40000 and z 5000, column 2 and row 2 give 8,
        // and so message 1293 + 8 = 1301.
        Area(layout, win, layout.Control("SEE_CHASE_MSG"), Sentence(column + 3 * row));
        Btn(layout, win, "CHASE_SEEOKBTN", Hide);
        return win;
    }

    /// <summary>
    /// An EventMap other than 44 doesn't affect the picture; Sentence passes it on as a plain
    /// argument of its message.
    /// </summary>
    private static int ShownMap(ChaseInfo chase) => chase.EventMap == EventMap ? EventMap : chase.Map;

    private void Map(Node win, Rect place)
    {
        if (!HudMiniMap.MapPicture(ShownMap(found), out var texture, out var uv)) return;
        var map = Ui.Box(Ui.Node(win, "chase map"), place.X, place.Y, place.Width, place.Height).Add<RawImage>();
        map.Picture = texture;
        map.Uv = uv;
        map.TakesHits = false;
    }

    private string Sentence(int sector) => found.EventMap == EventMap
        ? ItemDb.Msg(InEvent, found.Name, GameTables.MapName(found.Map), GameTables.MapName(EventMap))
        : ItemDb.Msg(InArea, found.Name, GameTables.MapName(found.Map), found.EventMap, ItemDb.Msg(FirstArea + sector));
}
