using System.Numerics;

namespace VQ.LocalServer;

/// <summary>The NPCs that are near enough for a hero to deal with.</summary>
public static class TalkRange
{
    private const float Reach = 1_000; // cm; clients speak from 700

    public static IEnumerable<Atlas.Person> People(Place place) => place.Map.People.Concat(place.All<Visitor>().Select(one => one.Person));

    public static IEnumerable<Atlas.Person> PeopleNear(this Hero hero)
    {
        var here = hero.Walk.At(hero.World.Now);
        return People(hero.Place!).Where(person => Vector2.Distance(person.At, here) <= Reach);
    }

    /// <summary>Whether an NPC with this job is near enough to serve the hero.</summary>
    public static bool IsServedBy(this Hero hero, Job job) => hero.PeopleNear().Any(person => person.Job == job);

    public static Atlas.Person? PersonNear(this Hero hero, long unique) => hero.PeopleNear().FirstOrDefault(one => one.Unique == unique);
}
