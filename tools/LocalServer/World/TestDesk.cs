/*
 * Runs chat lines that begin with ".mock " as orders on the hero who typed them. Obey splits the
 * line, turns the words after the order's name into numbers, checks them and calls the delegate
 * from the table. Those delegates index their numbers without checks of their own, so they rely on
 * Obey having counted them.
 */
using System.Globalization;
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Obeys the orders that test runs of the client give as chat lines. Answers are tagged system messages.</summary>
public sealed class TestDesk
{
    private const string Begin = ".mock ";

    private readonly World world;
    private readonly Dictionary<string, Action<Hero, float[]>> orders;

    public TestDesk(World world)
    {
        this.world = world;
        // Casts to whole numbers drop fractions: "calm 2.9" spares the hero for 2,000 ms.
        orders = new()
        {
            ["snapshot"] = (hero, _) => Answer(hero, $"@MOCKSNAP@1/1|{hero.Mana}|{hero.Life}"),
            ["warp"] = (hero, to) => hero.Appear(new(to[0], to[1])),
            ["level"] = (hero, level) => hero.Reach((int)level[0]),
            ["mana"] = (hero, mana) => hero.SetMana((uint)mana[0]),
            ["hurt"] = (hero, life) => hero.Hurt((uint)life[0]),
            ["calm"] = (hero, seconds) => hero.SparedUntil = world.Now + 1_000 * (long)seconds[0],
            ["gather"] = Gather,
        };
    }

    /// <returns>False for a line that is no order.</returns>
    public bool Obey(Hero hero, string line)
    {
        if (!line.StartsWith(Begin, StringComparison.Ordinal)) return false;
        var words = line[Begin.Length..].Split(' ');
        // A word that is no number becomes NaN, which Contains finds although NaN == NaN is false.
        // Two spaces in a row give an empty word, and so a refusal too.
        var numbers = words.Skip(1).Select(word => float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : float.NaN).ToArray();
        if (!orders.TryGetValue(words[0], out var order)) Answer(hero, $"unknown order: {line}");
        else if (numbers.Contains(float.NaN) || numbers.Length < LeastNumbers(words[0])) Answer(hero, $"the order needs other numbers: {line}");
        else order(hero, numbers);
        return true;
    }

    /// <summary>
    /// An order that reads more than one number must be listed here, or a short line would make its
    /// delegate index past the end. The distance for "gather" is optional and so isn't counted.
    /// </summary>
    private static int LeastNumbers(string order) => order switch { "snapshot" => 0, "warp" => 2, _ => 1 };

    /// <summary>Brings the nearest monsters around the hero: how many, and how far from him in cm.</summary>
    private void Gather(Hero hero, float[] order)
    {
        var (count, distance) = ((int)order[0], order.Length > 1 ? order[1] : 200);
        var here = hero.Walk.At(world.Now);
        var nearest = hero.Place!.Monsters.Where(m => !m.Dead && !m.Kind.Rooted).OrderBy(m => Vector2.Distance(here, m.Walk.At(world.Now))).Take(count);
        // Monsters stand on a circle at equal angles, divided by the number asked for: with 4 they
        // go to 0, 90, 180 and 270 degrees. If only 2 are found, they take the first two angles.
        foreach (var (i, monster) in nearest.ToArray().Index())
            monster.Move(here + Vector2.Transform(new(distance, 0), Matrix3x2.CreateRotation(MathF.Tau * i / count)));
    }

    private static void Answer(Hero hero, string text) => hero.Send(MP.SIGNAL, P.MP_SIGNAL_COMMONUSER, new TESTMSG { Msg = text });
}
