/*
 * Tests the orders of a game master from two sides. Two tests start a server whose options name
 * the game master, bring in a second player, send orders as cheat packets or as chat lines that
 * begin with a dot, and wait with Until for the effect to show at the clients. The last one does
 * without a TestServer: it sends its requests straight into a WorldFixture and reads the
 * character's items right afterwards.
 */
namespace VQ.LocalServer.Tests;

public class GameMasterTests
{
    [Fact]
    public async Task The_option_makes_a_game_master_whose_orders_hold_over_a_restart()
    {
        await using var server = new TestServer(ServerOptions.Parse(["--gm", "annika:2"]));
        var master = server.EnterNewPlayer("Annika").Game;
        var player = server.EnterNewPlayer("Brigitte").Game;
        // The option spells the name in lower case and the player doesn't, so the match must
        // ignore case.
        Assert.Equal((2, Account.OrdinaryPlayer), (master.Ticket!.UserLevel, player.Ticket!.UserLevel));

        // An ordinary player tries to block the master first. Were that obeyed, the master's own
        // orders below would have no effect.
        player.Send(MP.CHEAT, P.MP_CHEAT_BLOCKCHARACTER_SYN, new MSG_NAME_DWORD { Name = "Annika", dwData = 1 });
        master.Send(MP.CHEAT, P.MP_CHEAT_HIDE_SYN, new MSG_NAME_DWORD { dwData = 1 });
        master.Send(MP.WEATHER, P.MP_WEATHER_EXE, new MSG_WORD2 { wData1 = 1, wData2 = (ushort)master.World!.MapNum });
        server.Until(() => player.Misc.Weather == 1 && player.World!.Find(master.HeroId) == null, "snow, and no master in sight");
        master.Send(MP.CHEAT, P.MP_CHEAT_BLOCKCHARACTER_SYN, new MSG_NAME_DWORD { Name = "Brigitte", dwData = 1 });
        server.Until(() => player.State != GameState.InWorld, "the end of her connection");

        await server.Restart();
        master = FriendTests.Return(server, "Annika");
        server.Until(() => master.Misc.Weather == 1, "the snow");
        // The block is kept with the account, so after the restart a fresh login has to fail with
        // BlockUserLevel.
        var again = server.Client();
        LoginError? refusal = null;
        again.Login.LoginFailed += (why, _, _) => refusal = why;
        again.Start("127.0.0.1", server.Local.LoginPort, "Brigitte", "secret99", null);
        server.Until(() => refusal == LoginError.BlockUserLevel, "her refusal");
    }

    [Fact]
    public async Task Invalid_arguments_are_reported_and_a_kick_tells_its_duration()
    {
        await using var server = new TestServer(ServerOptions.Parse(["--gm", "annika:2"]));
        var master = server.EnterNewPlayer("Annika").Game;
        var player = server.EnterNewPlayer("Brigitte").Game;
        // The two lists keep the answers to the master apart from what reaches the player, whose
        // list takes in chat lines as well as system messages.
        List<string> told = [], heard = [];
        master.SystemMessage += told.Add;
        player.SystemMessage += heard.Add;
        player.Chat.Line += line => heard.Add(line.Text);

        master.Chat.Say(".ptour open");
        server.Until(() => heard.Contains("@PTJOIN@1"), "the tournament");
        player.Chat.Say(".tour join");
        server.Until(() => heard.Contains("@PTJOIN@0"), "the player's place");
        master.Chat.Say(".ptour start");
        // The word is misspelt on purpose: the master must be told about it by name.
        master.Chat.Say(".seige start");
        master.Chat.Say(".tower");
        server.Until(() => told.Exists(line => line.Contains(".seige")), "an answer to a mistyped word");
        Assert.Contains("this needs other words: ptour start", told);
        Assert.DoesNotContain(told, line => line.Contains(".tower"));
        master.Chat.Say(".ptour pair");
        player.Chat.Say(".tour bracket");
        server.Until(() => heard.Exists(line => line.StartsWith("@PTBM@0|Brigitte")), "the only match");
        // This line begins with a dot like a command, yet it has to reach the player as ordinary
        // chat.
        master.Chat.Say("...");
        server.Until(() => heard.Contains("..."), "a line that is no command");

        master.Send(MP.CHEAT, P.MP_CHEAT_BANCHARACTER_SYN, new MSG_NAME { Name = "Brigitte" });
        server.Until(() => player.State != GameState.InWorld, "the kick");
        var again = server.Client();
        (LoginError Why, long Minutes)? refusal = null;
        again.Login.LoginFailed += (why, minutes, _) => refusal = (why, minutes);
        again.Start("127.0.0.1", server.Local.LoginPort, "Brigitte", "secret99", null);
        // A kick gives the same error as a block, so the minutes tell them apart. The variable
        // stays null until the refusal arrives, and null doesn't equal the pair.
        server.Until(() => refusal == (LoginError.BlockUserLevel, 1), "the minute that is left");
    }

    [Fact]
    public void Gear_is_conjured_and_tuned_and_wrong_words_change_nothing()
    {
        using var stage = new WorldFixture();
        var master = stage.Bring("Annika");
        master.Hero!.Player.Account.UserLevel = 1;
        void Say(string line) => master.SendRequest(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { Msg = line });

        Say(".qual next 3");
        // Quality 9 is a wrong value and must leave the 3 in force, or Single finds no sword of
        // quality 3 below.
        Say(".qual next 9");
        master.SendRequest(MP.CHEAT, P.MP_CHEAT_ITEM_SYN, new MSG_WORD2 { wData1 = WorldFixture.Sword, wData2 = 1 });
        var sword = master.Character.Items.Single(item => item.Quality == 3);
        // Option 99 must change nothing, and option 7 then gives the 20 attack. The sword is
        // looked up again by its id because the comparison needs its state after the tuning.
        Say($".item opt {sword.Position} 99 20");
        Say($".item opt {sword.Position} 7 20");
        Assert.Equal(new ItemBonus { Attack = 20 }, master.Character.Items.Single(item => item.Id == sword.Id).Option);
    }
}
