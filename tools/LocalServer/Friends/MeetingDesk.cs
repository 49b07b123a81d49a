namespace VQ.LocalServer;

/// <summary>Helps people who play together for the first time to find each other, and to each other's menu.</summary>
public sealed class MeetingDesk(World world)
{
    private const string Elsewhere = "ผู้เล่นอื่นอยู่อีกแชนแนล กด Esc แล้วเลือกตัวละครใหม่เพื่อเปลี่ยน";
    private const string HowToDeal = "คลิกขวาที่ผู้เล่นเพื่อแลกเปลี่ยน ชวนเข้าปาร์ตี้ หรือกระซิบ";

    private readonly HashSet<Character> told = [];

    public void Open() => FirstSteps.Await(world, Greet);

    private void Greet(Hero hero)
    {
        Hero[] others = [.. world.Heroes.Where(other => other != hero && other.Player.Peer is not StandIn)];
        Hero[] near = [.. others.Where(other => other.Place!.Channel == hero.Place!.Channel)];
        if (near.Length == 0)
        {
            if (others.Length > 0) world.Hints.Tell(hero, Elsewhere);
            return;
        }
        foreach (var one in near.Append(hero))
            if (told.Add(one.Character)) world.Hints.Tell(one, HowToDeal);
    }
}
