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
        town.Until(() => lines.Exists(line => line.Contains("กด C")), "the word about his points");
        Assert.Single(lines, line => line.Contains("หมูป่า"));
    }
}
