/*
 * Gives newcomers hints through world.Hints when they first move. Greet compares the hero's
 * channel with those of the other heroes: if they are in different ones, the hero is told so, and
 * if someone shares the channel, the hero and those neighbours learn how to deal with each other.
 * The set told lets a character get that second hint once.
 */
namespace VQ.LocalServer;

/// <summary>Helps people who play together for the first time to find each other, and to each other's menu.</summary>
public sealed class MeetingDesk(World world)
{
    private const string Elsewhere = "ผู้เล่นอื่นอยู่อีกแชนแนล กด Esc แล้วเลือกตัวละครใหม่เพื่อเปลี่ยน";
    private const string HowToDeal = "คลิกขวาหรือแตะค้างที่ผู้เล่นเพื่อแลกเปลี่ยน ชวนเข้าปาร์ตี้ หรือกระซิบ";

    /// <summary>
    /// Add returns false for a character already in here, so Greet skips it.
    /// </summary>
    private readonly HashSet<Character> told = [];

    public void Open() => FirstSteps.OnFirstMove(world, Greet);

    private void Greet(Hero hero)
    {
        Hero[] near = [.. Others(hero).Where(other => other.Place!.Channel == hero.Place!.Channel)];
        if (AllAreElsewhere(hero)) world.Hints.Tell(hero, Elsewhere, AllAreElsewhere);
        if (near.Length == 0) return;
        foreach (var one in near.Append(hero))
            if (told.Add(one.Character)) world.Hints.Tell(one, HowToDeal);
    }

    /// <summary>
    /// Any() matters because All() is true for an empty list: a hero who is alone would be told
    /// that others are elsewhere.
    /// </summary>
    private bool AllAreElsewhere(Hero hero) =>
        Others(hero).Any() && Others(hero).All(other => other.Place!.Channel != hero.Place!.Channel);

    private IEnumerable<Hero> Others(Hero hero) => world.Heroes.Where(other => other != hero && other.Player.Peer is not StandIn);
}
