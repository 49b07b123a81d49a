/*
 * Plays the tournaments of guilds and of players and the survival bout in the arena, with the
 * herald of the fixture giving most of the orders. A battle between guilds goes through three
 * helpers in a fixed order: Enter brings the fighters to the court, Begin starts the fight, and
 * Tick strikes down the loser and sees both home. Line finds the newest tournament event with a
 * given message number; nearly all waits rest on it. Since old events stay in the list, a wait for
 * a repeated message needs them cleared or its arguments checked.
 */
using static VQ.LocalServer.Tests.WarFixture;
using static VQ.Net.GuildTournamentSession;

namespace VQ.LocalServer.Tests;

/// <summary>The tournaments of guilds and of players, with real clients on every side.</summary>
public class TournamentTests
{
    [Fact]
    public async Task Four_guilds_fight_the_semifinals_the_match_for_third_place_and_the_final()
    {
        await using var fixture = new WarFixture();
        string[] names = ["Annika", "Bjarne", "Carlos", "Dimitri", "Esther"];
        // The guilds are named after their leaders, as in AnnikaHall, which is how the notices are
        // matched below.
        GameClient[] all = [.. names.Select(name => fixture.Lead(name, name + "Hall"))];
        var first = all[0];
        var second = all[1];
        var third = all[2];
        var fourth = all[3];
        var quitter = all[4];
        var watcher = fixture.Herald;
        foreach (var game in all)
        {
            // Waiting for each answer makes the server take the guilds in the order of their
            // names.
            game.GTour.RegistSyn();
            fixture.Until(() => Line(game, 972) != null, "the registration");
        }
        // Withdraws and tries to register again. The two answers awaited below are the withdrawal
        // and the refusal to take the guild back.
        quitter.GTour.RegistCancelSyn();
        quitter.GTour.RegistSyn();
        fixture.Until(() => Line(quitter, 973) != null && Line(quitter, 988) != null, "the withdrawal, which is final");

        fixture.Proclaim(".gtour start");
        fixture.Until(() => Line(watcher, 982) is [_, 4, 2u], "the notice of the semifinals");
        // The guild that withdrew gets a refusal instead of a place on the court.
        quitter.GTour.AskEnter();
        watcher.GTour.AskBattles();
        fixture.Until(() => Line(quitter, 968) != null && watcher.GTour.Battles.Count == 2, "the battles");
        watcher.GTour.ObserverSyn(watcher.GTour.Battles.Find(battle => battle.Guild1 == "AnnikaHall"));
        // The semifinals pair the first guild with the third and the second with the fourth.
        Enter(fixture, first, third, second, fourth);
        // The watcher did not ask to enter as a fighter, so his arrival is awaited apart from
        // theirs.
        fixture.Server.Arrive(Court, watcher);
        // Before the start no blow may count, even between opponents on the court.
        Assert.False(fixture.StrikeDown(first, third));
        // One order starts both semifinals, so all four fighters and the watcher are awaited
        // together.
        Begin(fixture, first, third, second, fourth, watcher);
        // A watcher can't be struck, even while the fight is on.
        Assert.False(fixture.StrikeDown(first, watcher));
        watcher.GTour.ObserverExit();
        fixture.Server.Arrive(Home, watcher);
        // Leaving ends the battle only for the watcher; the first semifinal is decided after this.
        Assert.Equal((true, false), (watcher.GTour.OutButton, watcher.GTour.Started));
        // Annika beats Carlos and Bjarne beats Dimitri, so the losers meet for third place and the
        // winners in the final.
        Tick(fixture, first, third);
        Tick(fixture, second, fourth);

        // The arguments tell the matches apart, as both come under the same number: places 3 and 4
        // here, 1 and 2 for the final.
        fixture.Until(() => Line(watcher, 983) is [_, 3, 4, _], "the notice of the match for third place");
        Play(third, fourth);
        fixture.Until(() => Line(watcher, 983) is [_, 1, 2, _], "the notice of the final");
        // Dimitri has lost twice and is announced as fourth.
        Assert.Equal(["DimitriHall", 1, 4], Line(watcher, 994)!);
        Play(second, first);
        fixture.Until(() => Line(watcher, 990) != null, "the end");
        Assert.Equal(["BjarneHall", 1], Line(watcher, 992)!);
        watcher.Send(MP.GTOURNAMENT, P.MP_GTOURNAMENT_CHEAT, GmBody.Of(0));
        fixture.Until(() => watcher.GTour.CurTournament == Fight1_2, "the standings");
        // Sorted by name: AnnikaHall 2, BjarneHall 1, then 4 for both CarlosHall and DimitriHall,
        // as the standings don't set the third apart from the fourth. Empty places have no guild
        // id and are left out.
        Assert.Equal([2, 1, 4, 4],
            watcher.GTour.Standings.Where(one => one.GuildIdx != 0).OrderBy(one => one.Name).Select(one => one.Rank));

        void Play(GameClient winner, GameClient loser)
        {
            Enter(fixture, winner, loser);
            Begin(fixture, winner, loser);
            Tick(fixture, winner, loser);
        }
    }

    [Fact]
    public async Task A_game_master_calls_two_guilds_to_a_battle_and_can_end_it()
    {
        await using var fixture = new WarFixture();
        var jade = fixture.Lead("Annika", "JadeHall");
        var iron = fixture.Lead("Carlos", "IronFist");
        Call(jade, "IronFist"); // Annika is not a game master
        Call(fixture.Herald, "Nobody");
        fixture.Until(() => Line(fixture.Herald, 1460) != null, "the refusal");
        // Neither call, the one without the right nor the one with an unknown guild, has moved
        // anybody.
        Assert.Equal(Home, iron.MapNum);

        Call(fixture.Herald, "IronFist");
        // Nobody asks to enter here: the call itself brings both leaders to the court.
        fixture.Until(() => jade.GTour.Score is [1, 1] && iron.GTour.ScoreNames is ["JadeHall", "IronFist"], "both on the court");
        // Ends the battle with nobody fallen, and both are still sent home.
        fixture.Herald.Send(MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_END, new MSGBASE());
        fixture.Until(() => Line(fixture.Herald, 1459) != null, "the result");
        fixture.Server.Arrive(Home, jade, iron);

        // The body holds the two names one after the other; the first is the same in all calls.
        static void Call(GameClient caller, string other) => caller.Send(MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_START, GmBody.Of(w =>
        {
            w.WriteName("JadeHall");
            w.WriteName(other);
        }));
    }

    [Fact]
    public async Task Who_falls_in_a_battle_of_guilds_only_watches_after_rising()
    {
        await using var fixture = new WarFixture();
        var jade = fixture.Lead("Annika", "JadeHall");
        var mate = fixture.Server.EnterNewPlayer("Dimitri").Game;
        fixture.Server.Invite(jade, mate);
        var iron = fixture.Lead("Carlos", "IronFist");
        foreach (var game in (GameClient[])[jade, iron])
        {
            game.GTour.RegistSyn();
            fixture.Until(() => Line(game, 972) != null, "the registration");
        }
        fixture.Proclaim(".gtour start");
        GameClient[] all = [jade, mate, iron];
        // With two guilds there are no semifinals, and the first notice is already that of the
        // final.
        fixture.Until(() => all.All(game => Line(game, 983) != null), "the notice of the final");
        foreach (var game in all) game.GTour.AskEnter();
        fixture.Server.Arrive(Court, all);
        // JadeHall has two fighters and IronFist one, so the score is 2 to 1 from either side.
        // Enter can't be used, as it waits for 1 to 1.
        fixture.Until(() => all.All(game => game.GTour.Score is [2, 1] or [1, 2]), "the score");
        Begin(fixture, all);
        // One of two falls, so JadeHall still has its leader and the battle goes on.
        Assert.True(fixture.StrikeDown(iron, mate));
        fixture.Until(() => iron.GTour.Score is [1, 1], "the fall");
        mate.Send(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_PRESENTSPOT_SYN, new MSGBASE(mate.HeroId));
        // Read from the server, because the strike below is judged there.
        fixture.Until(() => fixture.Server.Invoke(world => world.Roster.Find(mate.HeroId)!.Character.Life > 0), "the fallen to rise");
        Assert.True(mate.GTour.OutButton);
        await fixture.Server.Local.Tick();
        // Alive again, the fallen one still can't strike, and the score below does not count him
        // back in.
        Assert.False(fixture.Strike(mate, iron.HeroId));
        Assert.Equal([1u, 1u], iron.GTour.Score);
        // The battle was still open: it takes the fall of the other guild's last fighter to decide
        // it.
        Tick(fixture, iron, jade);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Players_who_join_are_paired_fight_and_find_the_result_in_the_bracket(bool loserLeaves)
    {
        await using var fixture = new WarFixture();
        GameClient[] both = [fixture.Server.EnterNewPlayer("Annika").Game, fixture.Server.EnterNewPlayer("Carlos").Game];
        var markers = new List<string>();
        // Only the second player's signals are gathered, so the waits below tell what that client
        // has received.
        both[1].Chat.FeatureSignal += markers.Add;
        both[0].Dungeon.CreateParty("", 1, 99, isPublic: false, PartyMember.Slots, 0, firstGuest: both[1].HeroId);
        // AnswerParty is tried again until it can be sent, which is once the invitation has
        // arrived.
        fixture.Until(() => both[1].Dungeon.AnswerParty(true), "the invitation");
        fixture.Until(() => both[0].Dungeon.PartyMembers.Count == 2, "friends in one party");
        fixture.Proclaim(".ptour open");
        Await("@PTJOIN@1");
        both[0].Chat.Say(".tour join");
        both[1].Chat.Say(".tour join");
        Await("@PTJOIN@0");
        fixture.Proclaim(".ptour pair");
        Await("@PTENTER@1");
        foreach (var game in both) game.Chat.Say(".tour enter");
        fixture.Server.Arrive(Plain, both);
        // Annika loses in both cases, either by leaving the world or by a blow; the rest of the
        // test is the same.
        if (loserLeaves) both[0].BackToCharacterSelect();
        else Assert.True(fixture.StrikeDown(both[1], both[0]));
        await fixture.Server.Local.Tick();
        // The winner is still there, to see the last blow.
        Assert.Equal(Plain, fixture.Server.Invoke(world => (int)world.Roster.Find(both[1].HeroId)!.Hero!.Map.Number));
        fixture.Server.Arrive(Home, both[1]);
        both[1].Chat.Say(".tour bracket");
        fixture.Until(() => markers.Contains("@PTBE@"), "the bracket");
        // The last number is the place of the winner among the two names, counted from 0. Carlos
        // wins, so it is 1 when he stands second and 0 when he stands first.
        Assert.Contains(markers, marker => marker is "@PTBM@0|Annika|Carlos|1" or "@PTBM@0|Carlos|Annika|0");

        // The herald goes first, and the rally then brings the player to the same map.
        fixture.Server.Travel(fixture.Herald, Field);
        fixture.Proclaim(".rally on");
        Await("@EVENTJOIN@1");
        both[1].Chat.Say(".event");
        fixture.Server.Arrive(Field, both[1]);

        // Clears the list after a match, so that the next wait can't be met by an old marker. The
        // bracket is awaited without it, since its lines are still to be read.
        void Await(string marker)
        {
            fixture.Until(() => markers.Contains(marker), marker);
            markers.Clear();
        }
    }

    [Fact]
    public async Task Friends_in_one_party_fight_for_the_arena_agree_on_no_duel_there_and_rise_outside()
    {
        await using var fixture = new WarFixture();
        var jade = fixture.Server.EnterNewPlayer("Annika").Game;
        var iron = fixture.Server.EnterNewPlayer("Carlos").Game;
        jade.Dungeon.CreateParty("", 1, 99, isPublic: false, PartyMember.Slots, 0, firstGuest: iron.HeroId);
        fixture.Until(() => iron.Dungeon.AnswerParty(true), "the invitation");
        foreach (var game in (GameClient[])[jade, iron, fixture.Herald]) fixture.Server.Travel(game, Arena);
        fixture.Server.Arrange(jade, hero => hero.Player.Account.UserLevel = 1);
        // Tried again until the friend is in sight and the request goes out; the duel must then
        // fall back to idle without reaching the other side.
        fixture.Until(() => jade.Dungeon.ApplyDuel(iron.HeroId), "the friend in sight");
        fixture.Until(() => jade.Dungeon.Duel == DuelPhase.Idle, "the refusal");
        Assert.Equal(DuelPhase.Idle, iron.Dungeon.Duel);

        jade.Chat.Say(".survival start");
        fixture.Until(() => jade.Survival.State == SurvivalSession.StateReady, "the countdown");
        // Moves the clock past the countdown instead of waiting for it.
        TestServer.Skip(16);
        fixture.Until(() => jade.Survival.State == SurvivalSession.StateFight, "the fight");
        Assert.True(fixture.StrikeDown(iron, jade));
        // Three went to the arena, so one fall leaves two.
        fixture.Until(() => iron.Survival.AliveCount == 2, "the fall");
        fixture.Server.EndArrivals();
        // Asks to rise on the spot, but in the arena this leads home.
        jade.Send(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_PRESENTSPOT_SYN, new MSGBASE(jade.HeroId));
        fixture.Server.Arrive(Home, jade);
        // With the herald down only one is left standing, though all three came in without any
        // guild.
        Assert.True(fixture.StrikeDown(iron, fixture.Herald));
        fixture.Until(() => iron.Survival.WinnerName == "Carlos", "the winner");

        TestServer.HoldClock(); // else it would end by itself
        jade.Chat.Say(".survival stop"); // from outside
        fixture.Until(() => iron.Survival.State == SurvivalSession.StateNone, "the end of the bout");
    }

    /// <summary>
    /// Gives null as long as no such event has come, which is what the waits test; of several it
    /// takes the newest.
    /// </summary>
    private static object[]? Line(GameClient game, int msg) => game.GTour.Events.LastOrDefault(e => e.Msg == msg)?.Args;

    /// <summary>
    /// Expects one fighter for each guild. The score is awaited after the arrival, because the
    /// client learns it separately from the map.
    /// </summary>
    private static void Enter(WarFixture fixture, params GameClient[] games)
    {
        foreach (var game in games) game.GTour.AskEnter();
        fixture.Server.Arrive(Court, games);
        fixture.Until(() => games.All(game => game.GTour.Score is [1, 1] && game.Dungeon.BattleKind == PartyBattleKind.GuildTournament),
            "the score");
    }

    private static void Begin(WarFixture fixture, params GameClient[] games)
    {
        fixture.Proclaim(".gtour next");
        fixture.Until(() => games.All(game => game.GTour.Started), "the start");
    }

    /// <summary>
    /// The old verdicts must go first: a guild that plays again still has one from its earlier
    /// battle, and the wait would end on that. The winner is told by one message and the loser by
    /// another.
    /// </summary>
    private static void Tick(WarFixture fixture, GameClient winner, GameClient loser)
    {
        winner.GTour.Events.Clear();
        loser.GTour.Events.Clear();
        Assert.True(fixture.StrikeDown(winner, loser));
        fixture.Until(() => Line(winner, 970) != null && Line(loser, 971) != null, "the verdict");
        fixture.Server.Arrive(Home, winner, loser);
    }
}
