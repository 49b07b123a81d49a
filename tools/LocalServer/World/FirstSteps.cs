namespace VQ.LocalServer;

/// <summary>Who is still at his loading screen would miss what he is told, so it waits until he walks.</summary>
public static class FirstSteps
{
    /// <param name="greet">Gets each hero once, after his login.</param>
    public static void Await(World world, Action<Hero> greet)
    {
        var arrivals = new List<Hero>();
        world.Events.LoggedIn += arrivals.Add;
        world.Events.Leaving += hero => arrivals.Remove(hero);
        world.Events.Beat += now =>
        {
            for (int i = arrivals.Count - 1; i >= 0; i--)
            {
                var hero = arrivals[i];
                if (hero.Walk.IsOver(now)) continue;
                arrivals.RemoveAt(i);
                greet(hero);
            }
        };
    }
}
