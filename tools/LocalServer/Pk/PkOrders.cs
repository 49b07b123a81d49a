using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Scripted players for test runs: a traveller who dies of one blow, a bandit who kills, and many who are wanted.</summary>
public sealed class PkOrders(World world, BountyDesk bounties)
{
    private const uint TravellerId = 30_401, BanditId = 30_402, FirstOutlaw = 30_410;
    private const int Potion = 8000, PlainBlow = 1;

    private static readonly string[] outlaws = ["RedScarf", "NightOwl", "IronClaw", "OneEyedWolf", "Viper"];

    public void Open()
    {
        world.Orders.On("traveller", (hero, _) =>
        {
            var traveller = world.StandIns.Bring(TravellerId, "Traveller", hero).Hero!;
            traveller.Items.Exchange().Give(Potion, 5).Earn(50_000).Commit();
            traveller.Hurt(uint.MaxValue);
        });
        // The damage equals the life that the victim has left, whereas "banditblow" sends a skill
        // request as a client would.
        world.Orders.On("bandit", (hero, _) => hero.TakeDamage(new() { RealDamage = hero.Life }, Bandit(hero).Hero!, world.Now));
        world.Orders.On("banditblow", (hero, _) => Bandit(hero).SendRequest(MP.SKILL, P.MP_SKILL_START_SYN, new MSG_SKILL_START_SYN
        {
            SkillIdx = PlainBlow,
            MainTarget = new() { MainTargetKind = MAINTARGET.KIND_OBJECTID, dwMainTargetID = hero.Id },
        }));
        world.Orders.On("banditwounded", (hero, _) => world.StandIns.Bring(BanditId, "Bandit", hero).Hero!.Hurt(uint.MaxValue));
        world.Orders.On("outlaws", (_, count) =>
        {
            // Names and prizes follow from i alone: i = 6 gives "NightOwl6" and 1 + 222 % 200 = 23
            // times MinPrize.
            for (uint i = 0; i < count.Int(0); i++)
                bounties.Put(FirstOutlaw + i, outlaws[i % outlaws.Length] + i, WantedSession.MinPrize * (1 + i * 37 % 200));
        });
    }

    private StandIn Bandit(Hero victim)
    {
        var bandit = world.StandIns.Bring(BanditId, "Bandit", victim);
        bandit.SendRequest(MP.PK, P.MP_PK_PKON_SYN, new MSGBASE());
        return bandit;
    }
}
