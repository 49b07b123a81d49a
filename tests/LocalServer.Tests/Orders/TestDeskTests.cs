/*
 * Sends test orders as chat lines that begin with ".mock" and watches the hero's state or the
 * system messages for their effect. The cases run in order on one hero, so later ones rely on what
 * earlier ones left: level 10 gives 800 life, and "hurt 150" brings it down to 650, from where it
 * grows back.
 */
namespace VQ.LocalServer.Tests;

public class TestDeskTests
{
    [Fact]
    public async Task Orders_change_the_hero_and_are_never_heard_by_others()
    {
        await using var server = new TestServer(new() { TestRuns = true });
        var game = server.EnterNewPlayer("Steering").Game;
        var answers = new List<string>();
        game.SystemMessage += answers.Add;

        (string Order, Func<WorldSession, bool> Done)[] cases =
        [
            ("level 10", hero => (hero.Level, hero.Life, hero.Mana) == (10, 800u, 350u)),
            // Life and mana grow back in their own time.
            ("hurt 150", hero => hero.Life is >= 650 and < 800),
            ("mana 5", hero => hero.Mana is >= 5 and < 100),
            ("warp 9000 8000.5", hero => hero.Position is { wx: 9000, wz: 8000 }),
            ("snapshot", _ => answers.Exists(answer => answer.Split('|') is ["@MOCKSNAP@1/1", var mana, var life, _]
                && int.Parse(mana) is >= 5 and < 100 && int.Parse(life) is >= 650 and < 800)),
            ("warp here", _ => answers.Exists(answer => answer.Contains("other words"))),
            ("dance", _ => answers.Exists(answer => answer.Contains("unknown"))),
        ];
        foreach (var (order, done) in cases)
        {
            game.Send(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { Msg = ".mock " + order });
            server.Until(() => done(game.World!), order);
        }
        // Ordinary chat would have come back to the sender as a packet of this kind; none arrived,
        // so the orders were not passed on as talk.
        Assert.Null(game.Stats.Get(MP.CHAT, P.MP_CHAT_ALL));
    }
}
