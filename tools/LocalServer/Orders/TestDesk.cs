using System.Numerics;

namespace VQ.LocalServer;

/// <summary>
/// In test runs, obeys the lines that begin with ".mock ". Orders only prepare a test: what is being tested goes
/// through the same desk as a player's request. Here are the orders that belong to no other desk.
/// </summary>
public sealed class TestDesk(World world)
{
    // Among so many gathered monsters there is always one of a kind that survives several skills.
    private const int Pack = 5, Sturdy = 5;
    private const float SturdyBehind = 150; // cm; it is never the nearest

    public void Open()
    {
        if (!world.TestRuns) return;
        world.Commands.On("mock", Obey);
        world.Events.Created += (_, character) => TestCharacter.Equip(character, world.Book);
        var orders = world.Orders;
        orders.On("snapshot",
            (hero, _) => hero.SignalInParts("@MOCKSNAP@", $"{hero.Mana}|{hero.Life}|{QuickDesk.Snapshot(hero.Character)}"));
        orders.On("warp", (hero, to) => hero.Teleport(new(to.Float(0), to.Float(1))));
        orders.On("level", (hero, level) => hero.SetLevel(level.Int(0)));
        orders.On("mana", (hero, mana) =>
        {
            hero.SetMana(mana.Number<uint>(0));
            hero.DelayRegeneration();
        });
        orders.On("hurt", (hero, life) => hero.Hurt(life.Number<uint>(0)));
        orders.On("calm", (hero, seconds) => hero.IgnoredByMonstersUntil = world.Now + 1_000L * seconds.Int(0));
        orders.On("unheard", (hero, seconds) => hero.UnheardUntil = world.Now + 1_000L * seconds.Int(0));
        orders.On("slay", (hero, arguments) => Slay(hero, arguments.Int(0), arguments.Int(1, otherwise: 1)));
        orders.On("gather", (hero, arguments) => Gather(hero, arguments.Int(0), arguments.Float(1, otherwise: 200)));
    }

    private void Obey(Hero hero, CommandArguments order)
    {
        hero.EndArrival(); // a run gives its orders on a map that it sees
        if (!world.Orders.Run(hero, order.Rest())) hero.Signal($"unknown order: {order.Rest()}");
    }

    /// <summary>Lets the hero kill so many of a kind, each with one blow.</summary>
    private void Slay(Hero hero, int kind, int count)
    {
        foreach (var monster in hero.Place!.Monsters.Where(one => !one.Dead && one.Kind.Number == kind).Take(count).ToArray())
            monster.TakeDamage(new() { RealDamage = monster.Life }, hero, world.Now);
    }

    /// <summary>Brings the nearest monsters around the hero, whole, and sends away any other that would be nearer than they.</summary>
    /// <param name="distance">From the hero, in cm.</param>
    private void Gather(Hero hero, int count, float distance)
    {
        var here = hero.Walk.At(world.Now);
        var living = hero.Place!.Monsters.Where(monster => !monster.Dead && !monster.Kind.Rooted).OrderBy(Away).ToList();
        var ring = living.Take(count).ToList();
        if (count >= Pack && !ring.Exists(IsSturdy) && world.GameData.Monster(Sturdy) is { } kind)
            ring = [.. ring.Take(count - 1), living.Find(IsSturdy) ?? hero.Place.Spawn(kind, here)];
        foreach (var monster in living.Except(ring).Where(monster => Away(monster) < distance).ToArray())
            monster.Move(Around(2 * distance, Random.Shared.NextSingle()));
        foreach (var (i, monster) in ring.Index())
        {
            monster.Heal();
            monster.Move(Around(distance + (IsSturdy(monster) ? SturdyBehind : 0), (float)i / count));
        }

        float Away(Monster monster) => Vector2.Distance(here, monster.Walk.At(world.Now));

        Vector2 Around(float radius, float turn) => here + Vector2.Transform(new(radius, 0), Matrix3x2.CreateRotation(MathF.Tau * turn));

        static bool IsSturdy(Monster monster) => monster.Kind.Number == Sturdy;
    }
}
