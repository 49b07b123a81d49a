/*
 * Lets one player leave by each Way in the middle of a party invitation, a duel, a war or a
 * dungeon, and checks both sides. InitializeAsync brings two players into sight of each other; a
 * test then sets up the shared business, calls Leave, waits until the stayer is released, and
 * calls ComeBack with the same Way. Most tests finally start the same thing anew, which would fail
 * if the server had kept a remnant. Leave and ComeBack must be paired, as ComeBack undoes just the
 * kind of departure it is told.
 */
using System.Numerics;

namespace VQ.LocalServer.Tests;

/// <summary>A player who leaves in the middle of something keeps no other player waiting, and comes back to a clean state.</summary>
public sealed class DepartureTests : IAsyncLifetime
{
    private const int Home = 17, Field = 19, Cave = 60, CaveKeeper = 1253, Bat = 10;

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so every Way starts with a
    /// fresh server and new accounts.
    /// </summary>
    private readonly TestServer server = StartServer();
    private VqClient leaver = null!;
    private GameClient stayer = null!;

    public enum Way { LogsOut, LosesLink, ChangesMap }

    /// <summary>
    /// Taken from the enum, so a new Way is tested everywhere at once; Leave and ComeBack must then
    /// know it too, since both treat the last else as one particular case.
    /// </summary>
    public static TheoryData<Way> Ways => [.. Enum.GetValues<Way>()];

    private DungeonSession Stays => stayer.Dungeon;

    /// <summary>
    /// Looked up at each use, because ComeBack replaces the leaver's client after a lost link; a
    /// session kept in a variable would belong to the closed one.
    /// </summary>
    private DungeonSession Goes => leaver.Game.Dungeon;

    public Task InitializeAsync()
    {
        leaver = server.EnterNewPlayer("Annika");
        stayer = server.EnterNewPlayer("Brunold").Game;
        AwaitEachOther();
        return Task.CompletedTask;
    }

    public async Task DisposeAsync() => await server.DisposeAsync();

    [Theory]
    [MemberData(nameof(Ways))]
    public void An_invitation_or_an_application_ends_with_its_guest(Way way)
    {
        Found(Stays);
        Stays.InviteMember(Goes.HeroId);
        Goes.FindParties();
        // The condition acts as well as checks: it is repeated until ApplyTo succeeds. The list
        // may still be empty at first, hence FirstOrDefault, and && holds the application back
        // until the invitation has arrived.
        server.Until(() => Goes.InvitationParty != 0 && Goes.ApplyTo(Goes.Matching.FirstOrDefault()), "the invitation and the list");
        server.Until(() => Stays.Applicant != 0, "the application");
        List<int> told = [];
        Stays.PartyFeedback += (message, _) => told.Add(message);

        Leave(way);
        server.Until(() => Stays.Applicant == 0 && told.Contains(PartyMessageIds.InvitationDenied), "the master to be told");
        ComeBack(way);
        Assert.Equal((0u, 0u, 0u), (Goes.PartyIdx, Goes.InvitationParty, Goes.AppliedParty));
        // A forgotten invitation or application would stand in the way of this new one.
        Join();
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void A_challenge_ends_and_a_duel_is_lost(Way way)
    {
        Stays.ApplyDuel(Goes.HeroId);
        server.Until(() => Stays.Duel == DuelPhase.Waiting, "the challenge");
        Leave(way);
        server.Until(() => Stays.Duel == DuelPhase.Idle, "the challenge to end");
        ComeBack(way);

        StartDuel();
        // Carries the duel past its count-down; only then does leaving count as a defeat and not
        // as a cancelled challenge.
        TestServer.Skip(6);
        server.Until(() => Stays.IsDuelOpponent(Goes.HeroId), "the fight");
        Leave(way);
        server.Until(() => Stays.VimuResult == DuelTitle.Won, "the victory");
        TestServer.Skip(7);
        server.Until(() => Stays is { Duel: DuelPhase.Idle, BattleKind: PartyBattleKind.None }, "the duel's end");
        ComeBack(way);
        Assert.Equal(BattlePhase.None, Goes.VimuState);
        // Both must be free again for a second duel to reach its count-down.
        StartDuel();
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void A_war_is_called_off_before_its_start_and_lost_after_it(Way way)
    {
        Found(Stays);
        Found(Goes);
        // The same two parties go through all three rounds, so each round also proves that the one
        // before left nothing behind. Leaving while waiting or in the lobby just ends the war,
        // while leaving after the start gives the stayer the victory.
        foreach (var phase in (WarPhase[])[WarPhase.Waiting, WarPhase.Lobby, WarPhase.Ready])
        {
            BringWarTo(phase);
            Leave(way);
            if (phase == WarPhase.Ready)
            {
                server.Until(() => Stays is { War: WarPhase.Result, WarResult: 1 }, "the victory");
                TestServer.Skip(4);
            }
            server.Until(() => Stays.War == WarPhase.None, $"the war to end after {phase}");
            ComeBack(way);
            server.Until(() => Goes is { War: WarPhase.None, LeadsParty: true }, "her party");
        }
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void A_dungeon_goes_on_without_a_member_and_takes_them_back(Way way)
    {
        Found(Stays);
        Join();
        foreach (var game in (GameClient[])[stayer, leaver.Game])
        {
            game.Chat.Say(".mock level 20");
            EnterCave(game.Dungeon);
        }
        Leave(way);
        // The two bats of the cave are slain while she is away, so the progress of 2 that she sees
        // at the end can only come from the dungeon's own record.
        stayer.Chat.Say($".mock slay {Bat} 2");
        server.Until(() => Stays.MissionProgress == 2, "the other's kills");

        ComeBack(way);
        server.Until(() => Goes.PartyMembers.Count == 2 && Stays.PartyRoster[Goes.HeroId].Online, "her party");
        var money = leaver.Game.World!.Money;
        // After a lost link she wakes up in the cave itself. Having logged out or changed the map,
        // she is outside and must enter again.
        if (way == Way.LosesLink) server.Until(() => Goes.Info != null, "the cave, where she lost her link");
        else
        {
            Assert.Null(Goes.Info);
            EnterCave(Goes);
        }
        // She shares the progress made without her, but her money is the same as before: coming
        // back pays nothing for it.
        Assert.Equal((2u, money), (Goes.MissionProgress, leaver.Game.World!.Money));
    }

    private static TestServer StartServer()
    {
        // The bats are 4,000 away from the arrival spot on both axes, which keeps them apart from
        // the heroes who enter.
        Vector2 spot = new(5_000), farOff = new(9_000);
        Atlas.Map home = new(Home, Village: false, spot) { People = [new(CaveKeeper, 88, spot)] };
        Atlas.Map cave = new(Cave, Village: false, spot) { MonsterSpawns = [new(Bat, farOff), new(Bat, farOff)] };
        return SampleTables.StartServer(new([home, cave, new(Field, Village: false, spot)], [new(CaveKeeper, home, spot, cave, spot)]));
    }

    private void Leave(Way way)
    {
        // Read before she goes, while her session still knows the hero, because the stayer's view
        // is searched for this id afterwards.
        var id = Goes.HeroId;
        if (way == Way.LogsOut) leaver.Game.BackToCharacterSelect();
        else if (way == Way.LosesLink) leaver.Close();
        else TravelTo(Field);
        server.Until(() => stayer.World!.Find(id) == null, "her to go");
    }

    private void ComeBack(Way way)
    {
        // A closed client isn't used again: a new one takes its place and logs in. After a logout
        // the old one is still connected and already on its way to the character list.
        if (way == Way.LosesLink) server.LogIn(leaver = server.Client(), "Annika", "secret99");
        if (way == Way.ChangesMap) TravelTo(Home);
        else
        {
            server.Until(() => leaver.Game.State == GameState.CharacterSelect, "her list");
            server.EnterWorld(leaver);
        }
        // In the dungeon test the stayer is still in the cave while she may return elsewhere, and
        // waiting for mutual sight would then never end.
        if (stayer.MapNum == Home) AwaitEachOther();
        Assert.Equal(0, Stays.Guarded + Goes.Guarded);
    }

    private void TravelTo(int map)
    {
        leaver.Game.ChangeMap(map, itemIdx: 0, itemPos: 0, state: 1);
        server.Until(() => leaver.Game.State == GameState.InWorld && leaver.Game.World!.MapNum == map, $"map {map}");
    }

    private void AwaitEachOther() =>
        server.Until(() => stayer.World!.Find(Goes.HeroId) != null && leaver.Game.World!.Find(Stays.HeroId) != null, "both in sight");

    private void Found(DungeonSession master)
    {
        master.CreateParty(maxLevel: 99, isPublic: true);
        server.Until(() => master.LeadsParty, "the party");
    }

    private void Join()
    {
        Stays.InviteMember(Goes.HeroId);
        // AnswerParty returns false as long as no invitation has come, so it is simply tried until
        // it takes effect.
        server.Until(() => Goes.AnswerParty(true), "the invitation");
        server.Until(() => Stays.PartyMembers.Count == 2, "the new member");
    }

    private void StartDuel()
    {
        Goes.ApplyDuel(Stays.HeroId);
        server.Until(() => Stays.AnswerDuel(true), "her challenge");
        server.Until(() => Stays.VimuState == BattlePhase.Ready && Goes.VimuState == BattlePhase.Ready, "the count-down");
    }

    /// <summary>
    /// Walks through the phases in order and stops at the one asked for. Both sides are awaited at
    /// each step, since a reply sent before the other side knows of the challenge would be lost.
    /// </summary>
    private void BringWarTo(WarPhase phase)
    {
        Stays.SuggestWar(Goes.HeroId);
        server.Until(() => Stays.War == WarPhase.Waiting && Goes.War == WarPhase.Invitation, "the challenge");
        if (phase == WarPhase.Waiting) return;
        Goes.ReplyWar(true);
        server.Until(() => Stays.War == WarPhase.Lobby && Goes.War == WarPhase.Lobby, "the lobby");
        if (phase == WarPhase.Lobby) return;
        foreach (var master in (DungeonSession[])[Stays, Goes])
        {
            master.ToggleWarSlot(0);
            master.WarCommand(P.MP_PARTYWAR_LOCK);
        }
        // The start is refused until both masters' locks have reached the stayer, so the command
        // is repeated until it is accepted.
        server.Until(() => Stays.WarCommand(P.MP_PARTYWAR_START), "both locks");
        server.Until(() => Stays.War == WarPhase.Ready, "the count");
    }

    private void EnterCave(DungeonSession session)
    {
        session.RequestEntrance(CaveKeeper, 0, 0, Cave);
        server.Until(() => session.Info != null, "the cave");
    }
}
