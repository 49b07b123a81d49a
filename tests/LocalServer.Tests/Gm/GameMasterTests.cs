namespace VQ.LocalServer.Tests;

public class GameMasterTests
{
    [Fact]
    public async Task The_option_makes_a_game_master_whose_orders_hold_over_a_restart()
    {
        await using var town = new Town(ServerOptions.Parse(["--gm", "annika:2"]));
        var master = town.Settler("Annika").Game;
        var player = town.Settler("Brigitte").Game;
        Assert.Equal((2, Account.OrdinaryPlayer), (master.Ticket!.UserLevel, player.Ticket!.UserLevel));

        player.Send(MP.CHEAT, P.MP_CHEAT_BLOCKCHARACTER_SYN, new MSG_NAME_DWORD { Name = "Annika", dwData = 1 });
        master.Send(MP.CHEAT, P.MP_CHEAT_HIDE_SYN, new MSG_NAME_DWORD { dwData = 1 });
        master.Send(MP.WEATHER, P.MP_WEATHER_EXE, new MSG_WORD2 { wData1 = 1, wData2 = (ushort)master.World!.MapNum });
        town.Until(() => player.Misc.Weather == 1 && player.World!.Find(master.HeroId) == null, "snow, and no master in sight");
        master.Send(MP.CHEAT, P.MP_CHEAT_BLOCKCHARACTER_SYN, new MSG_NAME_DWORD { Name = "Brigitte", dwData = 1 });
        town.Until(() => player.State != GameState.InWorld, "the end of her connection");

        await town.Restart();
        master = FriendTests.Return(town, "Annika");
        town.Until(() => master.Misc.Weather == 1, "the snow");
        var again = town.Client();
        LoginError? refusal = null;
        again.Login.LoginFailed += (why, _, _) => refusal = why;
        again.Start("127.0.0.1", town.Server.LoginPort, "Brigitte", "secret99", null);
        town.Until(() => refusal == LoginError.BlockUserLevel, "her refusal");
    }

    [Fact]
    public async Task Wrong_words_are_answered_and_a_kick_tells_how_long_it_lasts()
    {
        await using var town = new Town(ServerOptions.Parse(["--gm", "annika:2"]));
        var master = town.Settler("Annika").Game;
        var player = town.Settler("Brigitte").Game;
        List<string> told = [], heard = [];
        master.SystemMessage += told.Add;
        player.SystemMessage += heard.Add;
        player.Chat.Line += line => heard.Add(line.Text);

        master.Chat.Say(".ptour open");
        town.Until(() => heard.Contains("@PTJOIN@1"), "the tournament");
        player.Chat.Say(".tour join");
        master.Chat.Say(".ptour start");
        master.Chat.Say(".seige start");
        master.Chat.Say(".tower");
        town.Until(() => told.Exists(line => line.Contains(".seige")), "an answer to a mistyped word");
        Assert.Contains("this needs other words: ptour start", told);
        Assert.DoesNotContain(told, line => line.Contains(".tower"));
        master.Chat.Say(".ptour pair");
        player.Chat.Say(".tour bracket");
        town.Until(() => heard.Exists(line => line.StartsWith("@PTBM@0|Brigitte")), "the only match");
        master.Chat.Say("...");
        town.Until(() => heard.Contains("..."), "a line that is no command");

        master.Send(MP.CHEAT, P.MP_CHEAT_BANCHARACTER_SYN, new MSG_NAME { Name = "Brigitte" });
        town.Until(() => player.State != GameState.InWorld, "the kick");
        var again = town.Client();
        (LoginError Why, long Minutes)? refusal = null;
        again.Login.LoginFailed += (why, minutes, _) => refusal = (why, minutes);
        again.Start("127.0.0.1", town.Server.LoginPort, "Brigitte", "secret99", null);
        town.Until(() => refusal == (LoginError.BlockUserLevel, 1), "the minute that is left");
    }

    [Fact]
    public void Gear_is_conjured_and_tuned_and_wrong_words_change_nothing()
    {
        using var stage = new Backstage();
        var master = stage.Bring("Annika");
        master.Hero!.Player.Account.UserLevel = 1;
        void Say(string line) => master.Ask(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { Msg = line });

        Say(".qual next 3");
        Say(".qual next 9");
        master.Ask(MP.CHEAT, P.MP_CHEAT_ITEM_SYN, new MSG_WORD2 { wData1 = Backstage.Sword, wData2 = 1 });
        var sword = master.Character.Items.Single(item => item.Quality == 3);
        Say($".item opt {sword.Position} 99 20");
        Say($".item opt {sword.Position} 7 20");
        Assert.Equal(new ItemBonus { Attack = 20 }, master.Character.Items.Single(item => item.Id == sword.Id).Option);
    }
}
