using System.Numerics;

namespace VQ.LocalServer;

/// <summary>What kinds of people do, as their table numbers it.</summary>
public enum Job { Sells = 1, KeepsGoods = 4, HuntsKillers = 9 }

public static class Jobs
{
    private const int JobColumn = 3;
    private const float Reach = 1_000; // cm; clients speak from 700

    /// <summary>Somebody of that job is near enough to serve him.</summary>
    public static bool IsServedBy(this Hero hero, Job job) => Array.Exists(hero.Map.People, person =>
        hero.World.Lore.Row("npclist", person.Kind)?.Int(JobColumn) == (int)job
        && Vector2.Distance(person.At, hero.Walk.At(hero.World.Now)) <= Reach);
}
