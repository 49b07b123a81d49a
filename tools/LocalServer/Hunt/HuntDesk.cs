namespace VQ.LocalServer;

/// <summary>Clients report the start and end of automatic hunting as chat commands, which other players don't see.</summary>
public static class HuntDesk
{
    private const int LeastLevel = 5, LevelTooLow = 2;

    public static void Open(World world)
    {
        world.Commands.On("botst", (hero, arguments) =>
        {
            if (arguments.Int(0) == 1 && hero.Level < LeastLevel) Stop(hero, LevelTooLow);
        });
        world.Orders.On("botoff", (hero, arguments) => Stop(hero, arguments.Int(0)));
    }

    private static void Stop(Hero hero, int reason) => hero.Signal($"@BOTOFF@{reason}");
}
