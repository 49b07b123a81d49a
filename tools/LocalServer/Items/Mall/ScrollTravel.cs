using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Scrolls take a hero home, to a chosen town, or to a stored travel point. Each is used up on the way.</summary>
public static class ScrollTravel
{
    private const int HomeScroll = 55303;

    private static readonly int[] townScrolls = [55301, 57508, 57509];
    private static readonly Vector2 besideKeeper = new(50, -150); // cm

    public static void Open(World world) => world.Uses.On(kind => kind.Idx == HomeScroll, use =>
    {
        var (map, spot) = world.HomeOf(use.Hero.Character);
        use.Accept();
        use.Hero.Player.Travel(world.Place(map, use.Hero.Character.Channel), spot);
    });

    /// <returns>False when the hero has no such scroll, or it doesn't lead to that map.</returns>
    public static bool Go(Hero hero, uint kind, uint position, Atlas.Map map, int channel)
    {
        if (hero.MallItem(position, kind) is not { } scroll || Goals(hero, scroll, map) is not [var first, ..] goals) return false;
        hero.Spend(scroll); // the client receives its bags again on the other map
        hero.Player.Travel(hero.World.Place(map, channel), first, goals);
        return true;
    }

    private static Vector2[] Goals(Hero hero, Item scroll, Atlas.Map map)
    {
        if (townScrolls.Contains(scroll.Kind)) return [.. map.People.Where(SavePoints.Keeps).Select(keeper => keeper.At + besideKeeper)];
        if (!ItemIds.IsMemoryScroll(scroll.Kind)) return [];
        var pages = hero.Character.Sections.Of<TravelBook>().Pages;
        return [.. pages.Where(page => page.Map == map.Number).Select(page => Ground.Unpack(page.Point))];
    }
}
