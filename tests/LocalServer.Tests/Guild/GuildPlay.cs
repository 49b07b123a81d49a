namespace VQ.LocalServer.Tests;

/// <summary>What the tests of guilds and their wars do again and again.</summary>
public static class GuildPlay
{
    public const uint Purse = 1_000_000;

    /// <summary>The master of a guild of the highest level that is fit for war.</summary>
    public static GameClient Lead(this Town town, string name, string guild)
    {
        var game = town.Settler(name).Game;
        foreach (var order in (string[])[$"guild {guild} 5", "guildmembers 4", $"setmoney {Purse}"]) game.Chat.Say(".mock " + order);
        town.Until(() => game.Guild.MemberCount == 5 && game.World!.Money == Purse, guild);
        return game;
    }

    public static void Invite(this Town town, GameClient master, GameClient guest)
    {
        master.Guild.AddMemberSyn(guest.HeroId);
        town.Until(() => guest.Guild.Invitation.InviteOpen, "the invitation");
        guest.Guild.Invitation.AddMemberAccept();
        town.Until(() => guest.Guild.HeroRank == GuildSession.MemberRank && master.Guild.Find(guest.HeroId) != null, "the new member");
    }

    public static void Travel(this Town town, GameClient game, int map)
    {
        game.ChangeMap(map, 0, 0, state: 1);
        town.Arrive(map, game);
    }

    public static void Arrive(this Town town, int map, params GameClient[] games) =>
        town.Until(() => games.All(game => game is { State: GameState.InWorld, World.GridReady: true } && game.MapNum == map),
            $"map {map}");

    public static void Arrange(this Town town, GameClient game, Action<Hero> change) => town.Ask(world =>
    {
        change(world.Roster.Find(game.HeroId)!.Hero!);
        return true;
    });
}
