/*
 * Covers three events beyond ordinary play: the question put to a player suspected of automatic
 * play, the jackpot and the VIP boxes. The first two run over real connections against a
 * TestServer, and wait for what the clients have received. The VIP test needs no network and hands
 * its requests straight to a world built by WorldFixture.
 */
using VQ.Data;

namespace VQ.LocalServer.Tests;

public class LiveEventTests
{
    /// <summary>
    /// Three wrong answers bring verdict 1716. With none, the test skips 121 seconds instead, and
    /// the verdict for lost time is 1717.
    /// </summary>
    [Theory]
    [InlineData(3, 1716)]
    [InlineData(0, 1717)]
    public async Task A_suspect_who_fails_or_lets_the_time_pass_is_listed(int wrongAnswers, int verdict)
    {
        await using var server = new TestServer(new() { TestRuns = true });
        var reporter = server.EnterNewPlayer("Watchful").Game;
        var suspect = server.EnterNewPlayer("Tireless").Game;
        server.Until(() => reporter.World!.Find(suspect.HeroId) != null, "the suspect in sight");

        reporter.AutoNote.Ask(suspect.HeroId, heroHidden: false);
        server.Until(() => suspect.AutoNote.Image.Length == AutoNoteSession.ImageSize, "the question");
        for (var i = 0; i < wrongAnswers; i++) suspect.AutoNote.Answer(0, 0, 0, 0);
        if (wrongAnswers == 0) TestServer.Skip(121);

        server.Until(() => reporter.AutoNote.Rows is [{ } row] && row.StartsWith("Tireless"), "his name on the list");
        server.Until(() => suspect.AutoNote.Events.Any(e => e.Msg == verdict), "the verdict");
    }

    [Fact]
    public async Task Only_a_game_master_awards_the_jackpot_and_everybody_hears_of_it()
    {
        await using var server = new TestServer(new() { TestRuns = true });
        var player = server.EnterNewPlayer("Greedy").Game;
        var master = server.EnterNewPlayer("Generous").Game;
        server.Invoke(world => world.Roster.Find("Generous")!.Account.UserLevel = 1);

        // Both send the same request, the ordinary player first. Had it counted, the news would
        // carry the player's id or the total would differ from 50,000.
        foreach (var game in (GameClient[])[player, master])
            game.Send(MP.CHEAT, P.MP_CHEAT_JACKPOT_GETPRIZE, new MSG_DWORD { dwObjectID = game.HeroId });

        server.Until(() => player.Jackpot.Events.Count > 0 && master.Jackpot.Events.Count > 0, "the prize");
        Assert.All(player.Jackpot.Events, news => Assert.Equal(master.HeroId, news.UserId));
        Assert.Equal(50_000u, player.Jackpot.TotalMoney);

        await server.Restart();
        var latecomer = server.EnterNewPlayer("Latecomer").Game;
        server.Until(() => latecomer.Jackpot.TotalMoney == 50_000, "what was left before the restart");
    }

    [Fact]
    public void A_VIP_box_is_given_once_and_only_for_a_level_that_is_reached()
    {
        var box = VipTier.All[0].Box;
        // The boxes must exist as items in the game data of this otherwise empty world before one
        // can be given.
        var boxes = VipTier.All.Select(tier => new ItemInfo { Idx = tier.Box, Kind = ItemKind.Change });
        using var stage = new WorldFixture(new([], [], [.. boxes]));
        var guest = stage.Bring("Guest");
        stage.World.Orders.Run(guest.Hero!, "topup 599");

        // The top-up of 599 reaches level 1 but not 2. So 0 is below the range, the second 1 is a
        // repetition, 2 is not reached yet, and the last two lie far beyond; one box is the whole
        // yield.
        foreach (var level in (uint[])[0, 1, 1, 2, 11, uint.MaxValue])
            guest.SendRequest(MP.CHAR, P.MP_CHAR_VIP_GET_SYN, new MSG_DWORD { dwData = level });

        Assert.Equal([box], guest.Hero!.Items.In(Slots.Bag).Select(item => (int)item.Kind).Where(kind => kind >= box));
    }
}
