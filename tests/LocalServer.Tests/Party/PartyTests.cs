/*
 * Plays three logged-in clients against one local server and checks parties, loot and experience
 * sharing, duels, party wars and formations. A test acts through a client's session, then waits
 * with server.Until for the state that the server's answers bring about; where a client can't show
 * or cause something, server.Invoke reads or changes the world directly. The private helpers at
 * the end bring the three players into a common starting state: Found must come before Invite, and
 * Agree and OpenLobby build the duel and the war up to the point where the tests diverge.
 * Conditions given to Until often act as well, for instance by answering an invitation, and are
 * tried again until they return true.
 */
namespace VQ.LocalServer.Tests;

/// <summary>Real clients against the party's desks.</summary>
public sealed class PartyTests : IAsyncLifetime
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no party, duel or bag is carried
    /// from one test to the next.
    /// </summary>
    private readonly TestServer server = new(new() { TestRuns = true, GameData = SampleTables.ReadGameData() });
    /// <summary>
    /// Filled by InitializeAsync, which xUnit awaits before the test body runs; hence the null!
    /// here.
    /// </summary>
    private GameClient annika = null!, bruno = null!, carlos = null!;

    public Task InitializeAsync()
    {
        annika = server.EnterNewPlayer("Annika").Game;
        bruno = server.EnterNewPlayer("Brunold").Game;
        carlos = server.EnterNewPlayer("Carlos").Game;
        GameClient[] all = [annika, bruno, carlos];
        // Each of the three clients must know three names, its own included, before a test aims a
        // request at another hero's id.
        server.Until(() => all.All(one => all.All(other => one.World!.NameOf(other.HeroId) != null)), "all to see each other");
        return Task.CompletedTask;
    }

    public async Task DisposeAsync() => await server.DisposeAsync();

    [Fact]
    public void A_party_that_is_founded_for_a_player_invites_them()
    {
        annika.Dungeon.CreateParty("", 1, 99, isPublic: false, PartyMember.Slots, 0, firstGuest: bruno.HeroId);
        // The answer stands inside the condition: it is tried until it returns true, so no
        // separate wait for the invitation is needed.
        server.Until(() => bruno.Dungeon.AnswerParty(true), "the invitation");
        server.Until(() => annika.Dungeon.PartyMembers.Count == 2, "the guest");
    }

    /// <summary>
    /// Both found their party before either waits, so the two invitations cross. Nobody calls
    /// AnswerParty: the mutual wish is enough, and the equal PartyIdx rules out two separate
    /// parties of two.
    /// </summary>
    [Fact]
    public void Two_who_found_a_party_for_each_other_are_in_one()
    {
        annika.Dungeon.CreateParty("", 1, 99, isPublic: true, PartyMember.Slots, 0, firstGuest: bruno.HeroId);
        bruno.Dungeon.CreateParty("", 1, 99, isPublic: true, PartyMember.Slots, 0, firstGuest: annika.HeroId);
        server.Until(() => annika.Dungeon.PartyMembers.Count == 2 && bruno.Dungeon.PartyMembers.Count == 2, "one party");
        Assert.Equal(annika.Dungeon.PartyIdx, bruno.Dungeon.PartyIdx);
    }

    [Fact]
    public void A_banned_member_does_not_return_by_inviting_the_master()
    {
        // Another test serves as preparation: after it Annika leads a party with Bruno as her only
        // guest.
        A_party_that_is_founded_for_a_player_invites_them();
        var refused = 0;
        // With transfer false ManageMember bans the member; with true it hands over the lead.
        annika.Dungeon.ManageMember(bruno.HeroId, transfer: false);
        server.Until(() => bruno.Dungeon.PartyIdx == 0, "the ban");
        // Subscribed only once the ban has arrived, so that earlier feedback isn't counted as the
        // refusal.
        bruno.Dungeon.PartyFeedback += (_, _) => refused++;
        bruno.Dungeon.CreateParty("", 1, 99, isPublic: true, PartyMember.Slots, 0, firstGuest: annika.HeroId);
        server.Until(() => refused > 0, "the refusal");
        Assert.NotEqual(annika.Dungeon.PartyIdx, bruno.Dungeon.PartyIdx);
    }

    /// <summary>
    /// Takes one party through application, a wound, a ban, a change of master and a restart. Each
    /// stage needs the members and the master which the stage before has left.
    /// </summary>
    [Fact]
    public async Task A_party_follows_its_members_and_outlasts_a_restart()
    {
        Found(annika);
        Invite(bruno);
        carlos.Dungeon.FindParties();
        // The pattern admits just one row, so Bruno must already be counted and no second party
        // may be listed.
        server.Until(() => carlos.Dungeon.Matching is [{ Name: "Annika", Count: 2 }], "the public list");
        Assert.True(carlos.Dungeon.ApplyTo(carlos.Dungeon.Matching[0]));
        server.Until(() => annika.Dungeon.AnswerApplication(true), "the application");
        server.Until(() => bruno.Dungeon.PartyMembers.Count == 3 && carlos.Dungeon.PartyMembers.Count == 3, "three members");

        bruno.Chat.Say(".mock hurt 100");
        // Read from Annika's roster, not Bruno's own state: his wound has to reach the other
        // member's client. The lower bound keeps a zero from passing as a wound.
        server.Until(() => annika.Dungeon.PartyRoster[bruno.HeroId].Life is > 0 and < 90, "the gauge to fall");
        Assert.False(bruno.Dungeon.ManageMember(carlos.HeroId, transfer: false));
        // The line above shows that Bruno's client refuses by itself. This sends the ban past that
        // check, so that the server has to refuse it too.
        bruno.Dungeon.SendMember(P.MP_PARTY_BAN_SYN, carlos.HeroId);
        server.Until(() => bruno.Dungeon.LastPartyProtocol == P.MP_PARTY_BAN_NACK, "the refusal");

        annika.Dungeon.ManageMember(bruno.HeroId, transfer: true);
        // This call succeeds only when Bruno's client knows that he leads, so it proves the
        // transfer and sends the ban of Carlos at once.
        server.Until(() => bruno.Dungeon.ManageMember(carlos.HeroId, transfer: false), "the lead");
        server.Until(() => carlos.Dungeon.PartyIdx == 0 && annika.Dungeon.PartyMembers.Count == 2, "the ban");
        // Copied before the restart, to be compared with what a fresh client is told afterwards.
        uint[] slots = [.. annika.Dungeon.PartySlots];

        await server.Restart();
        var again = server.Client();
        server.LogIn(again, "Annika", "secret99");
        server.EnterWorld(again);
        server.Until(() => again.Game.Dungeon.PartyMaster != 0, "the party");
        Assert.Equal(slots, again.Game.Dungeon.PartySlots);
        // Only Annika has logged in again, so the offline first slot is Bruno's: he is still a
        // member without being there.
        Assert.False(again.Game.Dungeon.PartyRoster[slots[0]].Online);
        Assert.Equal(0, annika.Dungeon.Guarded + bruno.Dungeon.Guarded + carlos.Dungeon.Guarded);
    }

    [Fact]
    public void Nobody_joins_uninvited_and_nobody_waits_for_a_master_who_has_gone()
    {
        Found(annika);
        // An acceptance without any invitation, sent raw because no invitation is there to be
        // answered through the session.
        bruno.Send(MP.PARTY, P.MP_PARTY_INVITE_ACCEPT_SYN, new MSG_DWORD { dwData = annika.Dungeon.PartyIdx });
        bruno.Dungeon.FindParties();
        // The list is asked for after the forged acceptance. Waiting for it gives the server time
        // to deal with both; without it the next check could pass too early.
        server.Until(() => bruno.Dungeon.Matching.Count == 1, "the public list");
        Assert.Equal(0u, bruno.Dungeon.PartyIdx);

        bruno.Dungeon.ApplyTo(bruno.Dungeon.Matching[0]);
        server.Until(() => annika.Dungeon.Applicant != 0, "the application");
        // She leaves with the application unanswered. The applicant must be released, with
        // AppliedParty back at 0, and told why.
        annika.BackToCharacterSelect();
        server.Until(() => bruno.Dungeon is { AppliedParty: 0, PartyChatMessageId: PartyMessageIds.MasterAbsent }, "the refusal");
    }

    [Fact]
    public void A_friend_leads_the_party_of_a_master_who_was_deleted()
    {
        Found(annika);
        Invite(bruno);
        // Taken while she is in the world, since the deletion needs it after she has left.
        var master = annika.HeroId;
        annika.BackToCharacterSelect();
        server.Until(() => annika.State == GameState.CharacterSelect, "her list");
        annika.DeleteCharacter(master);
        // One remaining member is enough to keep the party alive, and the lead passes to him.
        server.Until(() => bruno.Dungeon is { LeadsParty: true, PartyMembers.Count: 1 }, "the lead");
    }

    [Fact]
    public void Experience_and_loot_are_shared_with_the_members_in_sight()
    {
        Found(annika, Party.InTurn);
        Invite(bruno);
        uint finder = 0;
        annika.Dungeon.PartyLoot += (member, _, _) => finder = member;
        // Under the rule InTurn two finds go once round a party of two, so one of them must fall
        // to Bruno although Annika is credited with both kills.
        for (var i = 0; i < 2; i++)
            server.Invoke(world => KillRewards.Award(world.FindHero(annika.HeroId)!, Item.New(WorldFixture.Potion)));
        server.Until(() => finder == bruno.HeroId, "the other's turn");

        // What doesn't fit into one bag falls to the next member.
        server.Arrange(bruno, hero =>
        {
            // Stacks of 1,000 fill the bag quickly but may leave room for fewer; single pieces
            // then fill that rest. Each loop ends when Commit returns false, after which not even
            // one potion fits.
            foreach (var pieces in (uint[])[1_000, 1])
                while (hero.Items.Exchange().Give(WorldFixture.Potion, pieces).Commit()) { }
        });
        var found = server.Invoke(world =>
        {
            var hero = world.FindHero(annika.HeroId)!;
            // Counted before and after inside one Invoke. In turn Annika would get one of the two;
            // with Bruno's bag full she gets both, hence 2.
            var before = hero.Items.Count(WorldFixture.Potion, Slots.Bag);
            for (var i = 0; i < 2; i++) Assert.True(KillRewards.Award(hero, Item.New(WorldFixture.Potion)));
            return hero.Items.Count(WorldFixture.Potion, Slots.Bag) - before;
        });
        Assert.Equal(2, found);

        var gains = server.Invoke(world =>
        {
            // 10 points among the two members make 5 each. Carlos stands by but isn't in the party
            // and gets 0.
            KillRewards.ShareExp(world.FindHero(annika.HeroId)!, 10);
            return new[] { annika, bruno, carlos }.Select(one => world.FindHero(one.HeroId)!.Character.Exp).ToArray();
        });
        Assert.Equal([5, 5, 0], gains);
    }

    [Fact]
    public void A_duel_is_between_two_and_kills_nobody()
    {
        Agree();
        // Agree stops at the count-down, in which blows are still forbidden; only after the skip
        // do the rules change.
        Assert.Equal(Verdict.Forbidden, Judge(annika, bruno));
        TestServer.Skip(6);
        server.Until(() => annika.Dungeon.IsDuelOpponent(bruno.HeroId), "the start");
        // The permission holds for the pair alone: Annika may not hit the onlooker Carlos, nor may
        // he hit Bruno.
        Assert.Equal([Verdict.AllowedInContest, Verdict.Forbidden, Verdict.Forbidden],
            [Judge(annika, bruno), Judge(annika, carlos), Judge(carlos, bruno)]);

        Strike(annika, bruno);
        server.Until(() => annika.Dungeon.VimuResult == DuelTitle.Won && bruno.Dungeon.VimuResult == DuelTitle.Lost, "the titles");
        // The loser is still in the world with full life: the duel ends in a title, not in a
        // death.
        Assert.True(server.Invoke(world => world.FindHero(bruno.HeroId) is { } loser && loser.Life == loser.MaxLife));
        TestServer.Skip(7);
        server.Until(() => bruno.Dungeon is { Duel: DuelPhase.Idle, BattleKind: PartyBattleKind.None }, "the end");
        Assert.Equal(0, annika.Dungeon.Guarded + bruno.Dungeon.Guarded);
    }

    [Fact]
    public void A_duel_in_which_both_fall_at_once_is_a_draw()
    {
        Agree();
        TestServer.Skip(6);
        server.Until(() => annika.Dungeon.IsDuelOpponent(bruno.HeroId), "the start");
        // Both lives are lowered within one Invoke, so neither falls first. No blow follows: a
        // life of 1 is already enough to lose.
        server.Invoke(world =>
        {
            foreach (var game in (GameClient[])[annika, bruno]) world.FindHero(game.HeroId)!.Character.Life = 1;
            return true;
        });
        server.Until(() => annika.Dungeon.VimuResult != 0 && bruno.Dungeon.VimuResult != 0, "the titles");
        Assert.Equal((DuelTitle.Draw, DuelTitle.Draw), (annika.Dungeon.VimuResult, bruno.Dungeon.VimuResult));
    }

    /// <summary>
    /// The challenges cross, and neither side calls AnswerDuel: each challenge counts as the answer
    /// to the other.
    /// </summary>
    [Fact]
    public void Two_who_challenge_each_other_at_once_are_agreed()
    {
        Assert.True(annika.Dungeon.ApplyDuel(bruno.HeroId) && bruno.Dungeon.ApplyDuel(annika.HeroId));
        server.Until(() => annika.Dungeon.Duel == DuelPhase.Accepted && bruno.Dungeon.Duel == DuelPhase.Accepted, "the agreement");
        TestServer.Skip(6);
        server.Until(() => annika.Dungeon.IsDuelOpponent(bruno.HeroId) && bruno.Dungeon.IsDuelOpponent(annika.HeroId), "the start");
    }

    [Fact]
    public void A_player_who_leaves_ends_the_challenge_and_loses_the_duel()
    {
        carlos.Dungeon.ApplyDuel(bruno.HeroId);
        server.Until(() => bruno.Dungeon.Duel == DuelPhase.Invited, "the challenge");
        carlos.BackToCharacterSelect();
        // Bruno must be idle again before Agree can have Annika challenge him.
        server.Until(() => bruno.Dungeon.Duel == DuelPhase.Idle, "the challenge to end");

        Agree();
        // He leaves during the count-down, before any blow is allowed, and Annika is still given
        // the victory.
        bruno.BackToCharacterSelect();
        server.Until(() => annika.Dungeon.VimuResult == DuelTitle.Won, "the victory");
    }

    /// <summary>
    /// With true Carlos is struck down, with false he goes back to his character list. Both must
    /// give Annika's side the same result.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_party_war_is_won_when_the_other_side_has_fallen_or_left(bool falls)
    {
        OpenLobby();
        foreach (var master in new[] { annika.Dungeon, carlos.Dungeon })
        {
            // Slot 0 is the master's own here, so Annika fights Carlos while Bruno, whose slot
            // isn't chosen, stays an onlooker. Both masters have to lock before the start is
            // accepted.
            master.ToggleWarSlot(0);
            master.WarCommand(P.MP_PARTYWAR_LOCK);
        }
        server.Until(() => annika.Dungeon.WarCommand(P.MP_PARTYWAR_START), "both locks");
        server.Until(() => carlos.Dungeon.War == WarPhase.Ready
            && bruno.Dungeon.War == WarPhase.None, "the count, and the onlooker's lobby to close");
        TestServer.Skip(10);
        server.Until(() => annika.Dungeon.IsWarEnemy(carlos.HeroId), "the fight");
        Assert.Equal([Verdict.AllowedInContest, Verdict.Forbidden], [Judge(annika, carlos), Judge(bruno, carlos)]);

        if (falls) Strike(annika, carlos);
        else carlos.BackToCharacterSelect();
        server.Until(() => annika.Dungeon is { War: WarPhase.Result, WarResult: 1 }, "the victory");
        // By the time the result is shown the fallen Carlos is alive again.
        if (falls) Assert.False(server.Invoke(world => world.FindHero(carlos.HeroId)!.Dead));
        TestServer.Skip(4);
        // The war is over but the party remains: PartyIdx must not be 0.
        server.Until(() => annika.Dungeon is { War: WarPhase.None, PartyIdx: not 0, Guarded: 0 }, "the end");
    }

    [Fact]
    public void A_lobby_closes_when_a_master_leaves()
    {
        OpenLobby();
        carlos.BackToCharacterSelect();
        server.Until(() => annika.Dungeon.War == WarPhase.None && bruno.Dungeon.War == WarPhase.None, "the lobby to close");
    }

    /// <summary>
    /// Three commands go out and only the last may take effect: Bruno isn't the master, and 3016
    /// gets a single id here, while the guild test needs four for it. The last also names Carlos,
    /// who is no member and must be left out.
    /// </summary>
    [Fact]
    public void Only_the_master_grants_a_formation_and_only_to_members()
    {
        Found(annika);
        Invite(bruno);
        List<string> told = [];
        foreach (var one in new[] { annika, bruno, carlos })
            one.Chat.FeatureSignal += marker => told.Add($"{one.World!.HeroName} {marker}");
        var life = bruno.World!.MaxLife;

        bruno.Chat.Say($".kk 0 3000 {annika.HeroId:x}");
        annika.Chat.Say($".kk 0 3016 {bruno.HeroId:x}");
        annika.Chat.Say($".kk 0 3001 {bruno.HeroId:x} {carlos.HeroId:x}");
        server.Until(() => told.Count(line => line.Contains("@KKBF@")) == 2 && bruno.World.MaxLife > life, "the buff");
        const string marker = "@KKBF@1|3001|30|0|0|0|8|0|0|0|10|0|0|8";
        // Sorted, because the order in which the two clients hear of it isn't fixed. A marker for
        // Carlos or for a refused formation would break the equality.
        Assert.Equal([$"Annika {marker}", $"Brunold {marker}"], told.Where(line => line.Contains("@KKBF@")).Order());
    }

    [Fact]
    public void A_guild_s_formation_takes_five_and_no_party()
    {
        annika.Chat.Say(".mock guild Cranes");
        server.Until(() => annika.Guild.HeroGuild != 0, "the guild");
        var ids = server.Invoke(world => Enumerable.Range(30_001, 4).Select(id =>
        {
            var master = world.FindHero(annika.HeroId)!;
            world.StandIns.Bring((uint)id, $"Crane{id}", master);
            world.Enrol(master.Guild()!, world.Roster.Find((uint)id)!.Character.AsFellow(GuildSession.MemberRank));
            return $"{id:x}";
        }).ToArray());
        List<string> told = [];
        annika.Chat.FeatureSignal += told.Add;

        // Three ids and the master make four people, one too few.
        annika.Chat.Say($".kk 1 3015 {string.Join(' ', ids.Take(3))}");
        annika.Chat.Say($".kk 1 3016 {string.Join(' ', ids.Take(4))}");
        server.Until(() => told.Count > 0, "the buff");
        // 3015 was asked for first, so had it been granted, its marker would stand here instead.
        Assert.StartsWith("@KKBF@1|3016|", told[0]);
    }

    /// <summary>
    /// Founds a public party for levels 1 to 99 and returns only when the client knows that it
    /// leads, since inviting or suggesting a war depends on that.
    /// </summary>
    private void Found(GameClient master, int lootRule = Party.ToFinder)
    {
        master.Dungeon.CreateParty("", 1, 99, isPublic: true, limit: 7, lootRule);
        server.Until(() => master.Dungeon.LeadsParty, "the party");
    }

    /// <summary>
    /// The inviter is always Annika, so she must lead a party already. It waits for both sides, as
    /// her member list and the guest's knowledge of the master arrive separately.
    /// </summary>
    private void Invite(GameClient guest)
    {
        annika.Dungeon.InviteMember(guest.HeroId);
        server.Until(() => guest.Dungeon.AnswerParty(true), "the invitation");
        server.Until(() => annika.Dungeon.PartyMembers.ContainsKey(guest.HeroId) && guest.Dungeon.PartyMaster != 0, "the new member");
    }

    /// <summary>
    /// Leaves Annika and Bruno in the count-down, not in the fight; a test that wants blows has to
    /// skip time first.
    /// </summary>
    private void Agree()
    {
        annika.Dungeon.ApplyDuel(bruno.HeroId);
        server.Until(() => bruno.Dungeon.AnswerDuel(true), "the challenge");
        server.Until(() => annika.Dungeon.VimuState == BattlePhase.Ready && bruno.Dungeon.VimuState == BattlePhase.Ready, "the count-down");
    }

    /// <summary>
    /// Sets Annika and Bruno against Carlos, who is alone in his party. Bruno sees the lobby too,
    /// though only the masters negotiate.
    /// </summary>
    private void OpenLobby()
    {
        Found(annika);
        Invite(bruno);
        Found(carlos);
        annika.Dungeon.SuggestWar(carlos.HeroId);
        server.Until(() => carlos.Dungeon.ReplyWar(true), "the challenge");
        server.Until(() => new[] { annika, bruno, carlos }.All(one => one.Dungeon.War == WarPhase.Lobby), "the lobby");
    }

    /// <summary>
    /// Asks the server's attack rules for a verdict without striking, so nobody's life changes.
    /// Both heroes must be in the world.
    /// </summary>
    private Verdict Judge(GameClient striker, GameClient target) =>
        server.Invoke(world => world.AttackRules.Judge(world.FindHero(striker.HeroId)!, world.FindHero(target.HeroId)!));

    /// <summary>
    /// Builds the blow on the server instead of letting the client use a skill, so range and weapon
    /// of the client play no part. 1,000,000 damage is meant to fell the target at once; it takes
    /// effect with Apply, not with AddDamage.
    /// </summary>
    private void Strike(GameClient striker, GameClient target) => server.Invoke(world =>
    {
        var skillUse = new SkillUse(world.FindHero(striker.HeroId)!, skill: 1, level: 1);
        skillUse.AddDamage(world.FindHero(target.HeroId)!, 1_000_000);
        skillUse.Apply(world.Now);
        return true;
    });
}
