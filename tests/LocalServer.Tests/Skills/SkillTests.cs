/*
 * Gives a hero a skill, an ability and two quick bar cells, restarts the server and compares what
 * a new login brings back. The comparison uses the session returned by FriendTests.Return, because
 * the old one would still show its own copy even if nothing had been saved.
 */
namespace VQ.LocalServer.Tests;

public class SkillTests
{
    [Fact]
    public async Task Skills_abilities_and_the_quick_bar_outlast_a_restart()
    {
        const int Wave = 701, Body = 106, Slot = 13, PotionSlot = 9;
        await using var server = new TestServer(new() { TestRuns = true });
        var game = server.EnterNewPlayer("Annika").Game;
        game.Chat.Say(".mock level 20");
        game.Chat.Say($".mock teach {Wave} 3");
        server.Until(() => game.Skills.Find(Wave) != null && game.Skills.AbilityExp > 0, "the skill, and training points");
        var potion = game.Items.At(0)!.InfoIdx;
        Assert.True(game.Skills.QuickAdd(Slot, game.Skills.Find(Wave)!.Position, Wave));
        Assert.True(game.Skills.QuickAdd(PotionSlot, 0, potion));
        server.Arrange(game, hero => Abilities.Of(hero.Character).Set(Body, 1));
        // Both cells must be acknowledged before the restart, or a request still under way could
        // be lost with the old server. The points are read after that, as the value to compare
        // with.
        server.Until(() => game.Skills.QuickAcks == 2, "the answers");
        var points = game.Skills.AbilityExp;

        await server.Restart();
        var skills = FriendTests.Return(server, "Annika").Skills;
        Assert.Equal((3, 1, points), (skills.LevelOf(Wave), skills.AbilityLevel(Body), skills.AbilityExp));
        Assert.Equal((Wave, potion), (skills.Cell(Slot)?.SrcIdx, skills.Cell(PotionSlot)?.SrcIdx));
    }
}
