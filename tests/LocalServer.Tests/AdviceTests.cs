namespace VQ.LocalServer.Tests;

public class AdviceTests
{
    [Fact]
    public async Task A_new_hero_is_advised_at_his_first_steps_and_at_his_next_level()
    {
        await using var town = new Town();
        var player = town.Settler("Novice");
        var lines = new List<string>();
        player.Game.SystemMessage += lines.Add;

        var start = player.Game.World!.Position;
        player.Game.MoveTo(start, new((ushort)(start.wx + 2_000), start.wz));
        town.Until(() => lines.Exists(line => line.Contains("หมูป่า")), "the way to the boars");

        town.Ask(world =>
        {
            world.FindHero(player.Game.HeroId)!.Earn(Growth.Exp(1));
            return true;
        });
        town.Until(() => lines.Exists(line => line.Contains("(C)")), "the word about his points");
        Assert.Single(lines, line => line.Contains("หมูป่า"));
    }

    [Fact]
    public async Task Who_plays_together_learns_how_to_find_and_to_ask_the_others()
    {
        await using var town = new Town();
        var (first, second) = (Listener("Annika", channel: 0), Listener("Brigitte", channel: 1));
        Walk(second);
        town.Until(() => second.Lines.Exists(line => line.Contains("แชนแนล")), "the word about the other channel");
        Assert.DoesNotContain(first.Lines, line => line.Contains("แชนแนล"));

        second.Game.Logout();
        town.Until(() => second.Game.State != GameState.InWorld, "the way out");
        var third = Listener("Celine", channel: 0);
        Walk(third);
        town.Until(() => new[] { first, third }.All(one => one.Lines.Exists(line => line.Contains("คลิกขวา"))), "the word about the menu");

        (GameClient Game, List<string> Lines) Listener(string name, int channel)
        {
            town.Register(name, "secret99");
            var client = town.Client();
            var lines = new List<string>();
            client.Game.SystemMessage += lines.Add;
            town.LogIn(client, name, "secret99");
            town.MakeCharacter(client, name);
            town.EnterWorld(client, channel);
            return (client.Game, lines);
        }

        static void Walk((GameClient Game, List<string>) one)
        {
            var start = one.Game.World!.Position;
            one.Game.MoveTo(start, new((ushort)(start.wx + 2_000), start.wz));
        }
    }
}
