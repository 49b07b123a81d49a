namespace VQ.LocalServer;

/// <summary>
/// Every desk that serves heroes. A desk is one feature: its <c>Open</c> names the requests, orders, commands and
/// events that it answers. It never awaits between its check and its change, so nothing can come between the two.
/// </summary>
public static class Desks
{
    public static void Open(World world, Routes<Hero> routes)
    {
        // Being in the world
        new MoveDesk(world).Open(routes);
        new PostureDesk().Open(routes);
        new TravelDesk(world).Open(routes);
        new ExitDesk(world).Open(routes);
        new TestDesk(world).Open();

        // Fighting
        new SkillDesk(world).Open(routes);
        new ReviveDesk(world).Open(routes);
        PointDesk.Open(routes);

        // Items
        world.Uses.Open(routes);
        new BagDesk(world.Lore).Open(routes);
        new TidyDesk(world).Open(routes);
        new PotionDesk(world).Open();
        new BoxDesk(world).Open();
        new LootDesk(world).Open();
        new ItemOrders(world).Open();

        // Talking
        new ChatDesk(world).Open(routes);

        // The people of the maps
        new SpeechDesk(world).Open(routes);
        new ShopDesk(world).Open(routes);
        new StoreDesk(world).Open(routes);
    }
}
