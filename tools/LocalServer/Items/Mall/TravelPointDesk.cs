/*
 * Keeps a character's travel points in the TravelBook section and serves the requests that list
 * and change them. Add, Rename and Delete each return the page concerned, or null to refuse, and
 * the local function On turns that result into the reply. Only Add costs something, namely a
 * memory stone.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The places that a character has stored with memory stones.</summary>
public sealed class TravelBook
{
    public List<Page> Pages { get; init; } = [];

    /// <param name="Point">As clients pack it: see <see cref="Ground.Unpack"/>.</param>
    public sealed record Page(uint Id, string Name, ushort Map, uint Point);
}

/// <summary>Stores, lists, renames and deletes travel points.</summary>
public sealed class TravelPointDesk(World world)
{
    private const int MostPoints = 10;
    private const float Tolerance = 2_000; // cm between the point and where the server has the hero

    private static readonly string[] closedKinds = ["BOSS", "QUEST", "TOURNAMENT", "INSDUNGEON", "RUNNING"];

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.ITEM, P.MP_ITEM_SHOPITEM_MPINFO, (hero, _) =>
        {
            TravelPoint[] points = [.. Pages(hero).Select(page => Wire(hero, page))];
            hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_MPINFO, new TravelPointList { dwObjectID = hero.Id, Show = true, Points = points });
        });
        On(P.MP_ITEM_SHOPITEM_SAVEPOINT_ADD_SYN, Add);
        On(P.MP_ITEM_SHOPITEM_SAVEPOINT_UPDATE_SYN, Rename);
        On(P.MP_ITEM_SHOPITEM_SAVEPOINT_DEL_SYN, Delete);

        // Each request's acknowledgement and refusal follow it in the protocol's list.
        void On(int protocol, Func<Hero, TravelPoint, TravelBook.Page?> serve) =>
            routes.On<TravelPoint>(MP.ITEM, protocol, (hero, request) =>
            {
                // A refusal repeats the id from the request, as there is no page to describe.
                if (serve(hero, request) is { } page) hero.Send(MP.ITEM, protocol + 1, Wire(hero, page));
                else hero.Send(MP.ITEM, protocol + 2, new TravelPoint { dwObjectID = hero.Id, Id = request.Id });
            });
    }

    private static List<TravelBook.Page> Pages(Hero hero) => hero.Character.Sections.Of<TravelBook>().Pages;

    private TravelBook.Page? Add(Hero hero, TravelPoint request)
    {
        if (request.Stone == null || hero.MallItem(request.Stone.Position, ItemIds.MemoryStone) is not { } stone) return null;
        // The client names the map and point itself, so both are compared with where the server
        // has the hero. A distance of exactly 2,000 cm still passes.
        var here = request.Map == hero.Map.Number && Vector2.Distance(Ground.Unpack(request.Point), hero.Walk.At(world.Now)) <= Tolerance;
        // The count is taken before adding: with 9 points stored a tenth is accepted, and with 10
        // the request is refused. The stone is used only after these checks.
        if (!here || !MayStore(hero) || Pages(hero).Count >= MostPoints || !IsNewName(hero, request.Name)) return null;
        var page = new TravelBook.Page(world.Book.NewId(), request.Name, request.Map, request.Point);
        Pages(hero).Add(page);
        hero.Use(stone);
        return page;
    }

    private static TravelBook.Page? Rename(Hero hero, TravelPoint request)
    {
        var pages = Pages(hero);
        var index = pages.FindIndex(page => page.Id == request.Id);
        // Pages are immutable, so a renamed copy takes the old one's index and the order of the
        // list stays. The present name counts as taken too, so renaming a point to the name it has
        // is refused.
        return index >= 0 && IsNewName(hero, request.Name) ? pages[index] = pages[index] with { Name = request.Name } : null;
    }

    private static TravelBook.Page? Delete(Hero hero, TravelPoint request) =>
        Pages(hero).Find(page => page.Id == request.Id) is { } page && Pages(hero).Remove(page) ? page : null;

    private bool MayStore(Hero hero)
    {
        // One listed word in the map's row is enough to close it. A map without a row counts as
        // open.
        var closed = world.GameData.Row("mapkindinfo", hero.Map.Number)?.Texts(0).Intersect(closedKinds).Any() == true;
        // Accounts above or beside the ordinary level may store on closed maps, but instances
        // refuse them as well.
        return !hero.Place!.IsInstance && (!closed || hero.Player.Account.UserLevel != Account.OrdinaryPlayer);
    }

    private static bool IsNewName(Hero hero, string name) =>
        !string.IsNullOrWhiteSpace(name) && !Pages(hero).Exists(page => page.Name == name);

    private static TravelPoint Wire(Hero hero, TravelBook.Page page) =>
        new() { dwObjectID = hero.Id, Id = page.Id, Name = page.Name, Map = page.Map, Point = page.Point };
}
