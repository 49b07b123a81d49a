/*
 * Extends TestServer with the steps that tests of guilds share: founding a guild, inviting,
 * travelling and changing a hero on the server. The steps that go through a client end by waiting
 * for their effect, so a test can build on it at once. Travel relies on Arrive for that wait.
 */
namespace VQ.LocalServer.Tests;

/// <summary>What the tests of guilds and their wars do again and again.</summary>
public static class GuildPlay
{
    public const uint Purse = 1_000_000;

    /// <summary>The master of a guild of the highest level that is fit for war.</summary>
    public static GameClient Lead(this TestServer server, string name, string guild)
    {
        var game = server.EnterNewPlayer(name).Game;
        foreach (var order in (string[])[$"guild {guild} 5", "guildmembers 4", $"setmoney {Purse}"]) game.Chat.Say(".mock " + order);
        // The 4 added members and the master make 5. Waiting for the money too makes sure that the
        // last order has been carried out.
        server.Until(() => game.Guild.MemberCount == 5 && game.World!.Money == Purse, guild);
        return game;
    }

    public static void Invite(this TestServer server, GameClient master, GameClient guest)
    {
        master.Guild.AddMemberSyn(guest.HeroId);
        server.Until(() => guest.Guild.Invitation.InviteOpen, "the invitation");
        guest.Guild.Invitation.AddMemberAccept();
        server.Until(() => guest.Guild.HeroRank == GuildSession.MemberRank && master.Guild.Find(guest.HeroId) != null, "the new member");
    }

    public static void Travel(this TestServer server, GameClient game, int map)
    {
        game.ChangeMap(map, 0, 0, state: 1);
        server.Arrive(map, game);
    }

    public static void Arrive(this TestServer server, int map, params GameClient[] games) =>
        server.Until(() => games.All(game => game is { State: GameState.InWorld, World.GridReady: true } && game.MapNum == map),
            $"map {map}");

    /// <summary>
    /// Runs the change on the server's own hero, past the client's session. Invoke needs a result,
    /// so the true has no meaning. The hero must be in the roster.
    /// </summary>
    public static void Arrange(this TestServer server, GameClient game, Action<Hero> change) => server.Invoke(world =>
    {
        change(world.Roster.Find(game.HeroId)!.Hero!);
        return true;
    });
}
