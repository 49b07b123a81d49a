namespace VQ.LocalServer;

/// <summary>Delays messages until the hero moves, because a player who still sees the loading screen would miss them.</summary>
public static class FirstSteps
{
    /// <param name="greet">Called once after each login, when the hero begins to move.</param>
    public static void OnFirstMove(World world, Action<Hero> greet)
    {
        var arrivals = new List<Hero>();
        world.Events.LoggedIn += arrivals.Add;
        world.Events.Leaving += hero => arrivals.Remove(hero);
        world.Events.Ticked += now =>
        {
            for (var i = arrivals.Count - 1; i >= 0; i--)
            {
                var hero = arrivals[i];
                if (hero.Walk.IsOver(now)) continue;
                arrivals.RemoveAt(i);
                greet(hero);
            }
        };
    }
}
