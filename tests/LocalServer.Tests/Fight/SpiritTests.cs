/*
 * Plays the spirit mode through once with a single client: refused with a part of the gauge,
 * granted with a full one, and over after its time. Charge sends a test command as a chat line,
 * which is why the server runs with TestRuns, and Ask makes the request through the client's
 * skills.
 */
namespace VQ.LocalServer.Tests;

public class SpiritTests
{
    [Fact]
    public async Task Spirit_mode_needs_a_full_gauge_empties_it_and_ends_by_itself()
    {
        await using var server = new TestServer(new() { TestRuns = true });
        var game = server.EnterNewPlayer("Fierce").Game;
        Assert.Equal(SpiritDesk.Full, game.World!.Hero!.HeroTotalInfo.MaxMussangPoint);

        Charge(60);
        server.Until(() => game.Skills.CurrentMussangCharge == 60, "the charge");
        Ask();
        server.Until(() => game.Stats.Get(MP.CHAR, P.MP_CHAR_MUSSANG_NACK) != null, "the refusal");
        // The refusal must free the client to ask again, or the second request below would not go
        // out.
        Assert.True(game.Skills.MussangSendOk);
        Assert.False(game.LiveMisc.HeroMussang);

        Charge(60);
        server.Until(() => game.Skills.MussangReady, "a full gauge");
        Ask();
        server.Until(() => game.LiveMisc.HeroMussang && game.Skills.CurrentMussangCharge == 0, "the mode");
        Assert.Equal(SpiritDesk.Lasts, game.LiveMisc.HeroMussangTime);

        // Lasts is in milliseconds. The division cuts off a part of a second, so one more is added
        // to be surely past the end.
        TestServer.Skip((int)SpiritDesk.Lasts / 1000 + 1);
        server.Until(() => !game.LiveMisc.HeroMussang, "its end");

        void Charge(int points) => game.Send(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { Msg = $".mock spirit {points}" });

        void Ask() => game.Skills.AskMussang();
    }
}
