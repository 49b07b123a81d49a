namespace VQ.LocalServer;

/// <summary>Clients say in the chat when their automatic hunt begins and ends. Nobody else is to hear it.</summary>
public static class HuntDesk
{
    private const int LeastLevel = 5, LevelTooLow = 2;

    public static void Open(World world)
    {
        world.Commands.On("botst", (hero, words) =>
        {
            if (words.Int(0) == 1 && hero.Level < LeastLevel) Stop(hero, LevelTooLow);
        });
        world.Orders.On("botoff", (hero, words) => Stop(hero, words.Int(0)));
    }

    private static void Stop(Hero hero, int reason) => hero.Signal($"@BOTOFF@{reason}");
}
