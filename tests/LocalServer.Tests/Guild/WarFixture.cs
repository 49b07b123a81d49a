using System.Numerics;

namespace VQ.LocalServer.Tests;

/// <summary>The sample's tables with a map for each kind of war, and a game master who begins them.</summary>
public sealed class WarFixture : IAsyncDisposable
{
    public const int Home = WarBook.CastleTown, FortTown = WarBook.FortTown, Field = 19, Castle = 20, Fort = 26, Court = 28, Plain = 30, Arena = 42;
    public const ushort Slash = 1;

    public static readonly Vector2 Middle = new(25_600, 25_600), Seal = new(25_600, 27_300);

    public WarFixture()
    {
        Atlas.Person[] people =
            [new(SampleTables.Healer, 5, Middle, Job.Sells), new(79, 4, Middle, Job.KeepsGoods), new(77, 13, Middle, Job.HuntsKillers)];
        Atlas.Map home = new(Home, Village: true, Middle) { People = people }, arena = new(Arena, Village: false, Middle);
        Server = SampleTables.StartServer(new(
        [
            home,
            new(FortTown, Village: true, Middle) { People = people },
            new(Castle, Village: false, Middle) { People = [new(263, 16, Seal)] },
            .. ((ushort[])[Field, Fort, Court, Plain]).Select(map => new Atlas.Map(map, Village: false, Middle)),
            arena,
        ], [new(1065, arena, Middle, home, Middle)]));
        Herald = Server.EnterNewPlayer("Herald").Game;
        Server.Arrange(Herald, hero => hero.Player.Account.UserLevel = 1);
    }

    public TestServer Server { get; }

    /// <summary>The game master, who has no guild.</summary>
    public GameClient Herald { get; }

    public GameClient Lead(string name, string guild) => Server.Lead(name, guild);

    public void Until(Func<bool> condition, string what) => Server.Until(condition, what);

    public void Proclaim(string word) => Herald.Chat.Say(word);

    public void Put(GameClient game, Vector2 spot) => Server.Arrange(game, hero => hero.Teleport(spot));

    /// <summary>Whether the server takes the blow.</summary>
    public bool Strike(GameClient striker, uint target)
    {
        bool? taken = null;
        striker.SkillRefused += Refused;
        striker.SkillStarted += Taken;
        TestServer.Skip(2); // the blow before is over
        striker.UseSkill(Slash, target, 0);
        Until(() => taken != null, "the answer to a blow");
        striker.SkillRefused -= Refused;
        striker.SkillStarted -= Taken;
        return taken!.Value;

        void Refused(SkillError _) => taken = false;

        void Taken(MSG_SKILLOBJECT_ADD blow, List<TargetEntry> _)
        {
            if (blow.SkillObjectInfo.Operator == striker.HeroId) taken = true;
        }
    }

    /// <summary>Puts both in one place, leaves the target 1 life, and strikes. Returns whether the target has died.</summary>
    public bool StrikeDown(GameClient striker, GameClient target)
    {
        Put(striker, Middle);
        Put(target, Middle);
        Server.Arrange(target, hero => hero.Hurt(uint.MaxValue));
        return Strike(striker, target.HeroId) && Server.Invoke(world => world.Roster.Find(target.HeroId)!.Character.Life == 0);
    }

    /// <summary>Skips the time that players have to leave a finished war, and waits until they are home.</summary>
    public void ComeHome(params GameClient[] games)
    {
        TestServer.Skip(6);
        Server.Arrive(Home, games);
    }

    public ValueTask DisposeAsync() => Server.DisposeAsync();
}
