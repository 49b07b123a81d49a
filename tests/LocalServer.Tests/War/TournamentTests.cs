using static VQ.LocalServer.Tests.Realm;
using static VQ.Net.GuildTournamentSession;

namespace VQ.LocalServer.Tests;

/// <summary>The tournaments of guilds and of players, with real clients on every side.</summary>
public class TournamentTests
{
    [Fact]
    public async Task Four_guilds_fight_the_semifinals_the_match_for_third_place_and_the_final()
    {
        await using var realm = new Realm();
        string[] names = ["Annika", "Bjarne", "Carlos", "Dimitri", "Esther"];
        GameClient[] all = [.. names.Select(name => realm.Lead(name, name + "Hall"))];
        var first = all[0];
        var second = all[1];
        var third = all[2];
        var fourth = all[3];
        var quitter = all[4];
        var watcher = realm.Herald;
        foreach (var game in all)
        {
            game.GTour.RegistSyn();
            realm.Until(() => Line(game, 972) != null, "the registration");
        }
        quitter.GTour.RegistCancelSyn();
        quitter.GTour.RegistSyn();
        realm.Until(() => Line(quitter, 973) != null && Line(quitter, 988) != null, "the withdrawal, which is final");

        realm.Proclaim(".gtour start");
        realm.Until(() => Line(watcher, 982) is [_, 4, 2u], "the notice of the semifinals");
        quitter.GTour.AskEnter();
        watcher.GTour.AskBattles();
        realm.Until(() => Line(quitter, 968) != null && watcher.GTour.Battles.Count == 2, "the battles");
        watcher.GTour.ObserverSyn(watcher.GTour.Battles.Find(battle => battle.Guild1 == "AnnikaHall"));
        Enter(realm, first, third, second, fourth);
        realm.Town.Arrive(Court, watcher);
        Assert.False(realm.StrikeDown(first, third));
        Begin(realm, first, third, second, fourth, watcher);
        Assert.False(realm.StrikeDown(first, watcher));
        watcher.GTour.ObserverExit();
        realm.Town.Arrive(Home, watcher);
        Assert.Equal((true, false), (watcher.GTour.OutButton, watcher.GTour.Started));
        Tick(realm, first, third);
        Tick(realm, second, fourth);

        realm.Until(() => Line(watcher, 983) is [_, 3, 4, _], "the notice of the match for third place");
        Play(third, fourth);
        realm.Until(() => Line(watcher, 983) is [_, 1, 2, _], "the notice of the final");
        Assert.Equal(["DimitriHall", 1, 4], Line(watcher, 994)!);
        Play(second, first);
        realm.Until(() => Line(watcher, 990) != null, "the end");
        Assert.Equal(["BjarneHall", 1], Line(watcher, 992)!);
        watcher.Send(MP.GTOURNAMENT, P.MP_GTOURNAMENT_CHEAT, GmBody.Of(0));
        realm.Until(() => watcher.GTour.CurTournament == Fight1_2, "the standings");
        Assert.Equal([2, 1, 4, 4],
            watcher.GTour.Standings.Where(one => one.GuildIdx != 0).OrderBy(one => one.Name).Select(one => one.Rank));

        void Play(GameClient winner, GameClient loser)
        {
            Enter(realm, winner, loser);
            Begin(realm, winner, loser);
            Tick(realm, winner, loser);
        }
    }

    [Fact]
    public async Task A_game_master_calls_two_guilds_to_a_battle_and_can_end_it()
    {
        await using var realm = new Realm();
        var jade = realm.Lead("Annika", "JadeHall");
        var iron = realm.Lead("Carlos", "IronFist");
        Call(jade, "IronFist"); // Annika is not a game master
        Call(realm.Herald, "Nobody");
        realm.Until(() => Line(realm.Herald, 1460) != null, "the refusal");
        Assert.Equal(Home, iron.MapNum);

        Call(realm.Herald, "IronFist");
        realm.Until(() => jade.GTour.Score is [1, 1] && iron.GTour.ScoreNames is ["JadeHall", "IronFist"], "both on the court");
        realm.Herald.Send(MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_END, new MSGBASE());
        realm.Until(() => Line(realm.Herald, 1459) != null, "the result");
        realm.Town.Arrive(Home, jade, iron);

        static void Call(GameClient caller, string other) => caller.Send(MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_START, GmBody.Of(w =>
        {
            w.Name("JadeHall");
            w.Name(other);
        }));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Players_who_join_are_paired_fight_and_find_the_result_in_the_bracket(bool loserLeaves)
    {
        await using var realm = new Realm();
        GameClient[] both = [realm.Town.Settler("Annika").Game, realm.Town.Settler("Carlos").Game];
        var markers = new List<string>();
        both[1].Chat.FeatureSignal += markers.Add;
        both[0].Dungeon.CreateParty("", 1, 99, isPublic: false, PartyMember.Slots, 0, firstGuest: both[1].HeroId);
        realm.Until(() => both[1].Dungeon.AnswerParty(true), "the invitation");
        realm.Until(() => both[0].Dungeon.PartyMembers.Count == 2, "friends in one party");
        realm.Proclaim(".ptour open");
        Await("@PTJOIN@1");
        both[0].Chat.Say(".tour join");
        both[1].Chat.Say(".tour join");
        Await("@PTJOIN@0");
        realm.Proclaim(".ptour pair");
        Await("@PTENTER@1");
        foreach (var game in both) game.Chat.Say(".tour enter");
        realm.Town.Arrive(Plain, both);
        if (loserLeaves) both[0].BackToCharacterSelect();
        else Assert.True(realm.StrikeDown(both[1], both[0]));
        await realm.Town.Server.Tick();
        Assert.Equal(Plain, realm.Town.Ask(world => (int)world.Roster.Find(both[1].HeroId)!.Hero!.Map.Number)); // to see the last blow
        realm.Town.Arrive(Home, both[1]);
        both[1].Chat.Say(".tour bracket");
        realm.Until(() => markers.Contains("@PTBE@"), "the bracket");
        Assert.Contains(markers, marker => marker is "@PTBM@0|Annika|Carlos|1" or "@PTBM@0|Carlos|Annika|0");

        realm.Town.Travel(realm.Herald, Field);
        realm.Proclaim(".rally on");
        Await("@EVENTJOIN@1");
        both[1].Chat.Say(".event");
        realm.Town.Arrive(Field, both[1]);

        void Await(string marker)
        {
            realm.Until(() => markers.Contains(marker), marker);
            markers.Clear();
        }
    }

    private static object[]? Line(GameClient game, int msg) => game.GTour.Events.LastOrDefault(e => e.Msg == msg)?.Args;

    private static void Enter(Realm realm, params GameClient[] games)
    {
        foreach (var game in games) game.GTour.AskEnter();
        realm.Town.Arrive(Court, games);
        realm.Until(() => games.All(game => game.GTour.Score is [1, 1] && game.Dungeon.BattleKind == PartyBattleKind.GuildTournament),
            "the score");
    }

    private static void Begin(Realm realm, params GameClient[] games)
    {
        realm.Proclaim(".gtour next");
        realm.Until(() => games.All(game => game.GTour.Started), "the start");
    }

    private static void Tick(Realm realm, GameClient winner, GameClient loser)
    {
        winner.GTour.Events.Clear();
        loser.GTour.Events.Clear();
        Assert.True(realm.StrikeDown(winner, loser));
        realm.Until(() => Line(winner, 970) != null && Line(loser, 971) != null, "the verdict");
        realm.Town.Arrive(Home, winner, loser);
    }
}
