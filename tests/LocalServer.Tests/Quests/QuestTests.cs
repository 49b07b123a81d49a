/*
 * Drives the local server with real game clients through party caves, a boss quest, letter quests
 * and a timed trial, and checks what client and server hold afterwards. Most tests begin with
 * StartServer, which lays out a small world, and Grown, which brings in a hero of level 20 with a
 * known purse. Requests then go through the client's sessions, while Order, Invoke and Arrange set
 * up on the server what would take long to play. Answers are taken in while TestServer.Until
 * polls, so a request needs a wait before its result is read. Skip moves NetClock, not the 20
 * seconds of real time that Until allows.
 */
using System.Numerics;
using static VQ.Net.DungeonSession;

namespace VQ.LocalServer.Tests;

/// <summary>Quests, the cave and the training ground through the clients' real sessions.</summary>
public class QuestTests
{
    /// <summary>
    /// The first four are map numbers. CaveKeeper is both a person and a gate on the home map,
    /// Hunter and DenExit are gates, and Chest is compared with NpcUniqueIdx.
    /// </summary>
    private const int Home = 17, Cave = 60, Den = 72, Yard = 144, CaveKeeper = 1253, Hunter = 215, DenExit = 1088, Chest = 271;
    private const int Robber = 6, ClaySoldier = 9, Bat = 10, Tiger = 181, Letter = 35100, LetterQuest = 301, Art = 104;
    /// <summary>
    /// Grown sets the purse to exactly this sum, so one fee leaves 10,000 - 500 = 9,500 and a
    /// second one would show as 9,000.
    /// </summary>
    private const uint Purse = 10_000, Fee = 500;

    /// <summary>
    /// Sets both coordinates, giving (5000, 5000), where the people stand and where both ends of
    /// the gates lie.
    /// </summary>
    private static readonly Vector2 spot = new(5_000);

    [Fact]
    public async Task A_party_shares_its_cave_and_each_member_pays_for_it_once()
    {
        await using var server = StartServer();
        var master = Grown(server, "Annika");
        var member = Grown(server, "Carlos");
        var stranger = Grown(server, "Dmitri");
        var refusals = new List<int>();
        stranger.Dungeon.EntranceRefused += refusals.Add;
        stranger.Dungeon.RequestEntrance(CaveKeeper, 0, 0, Cave);
        // The pattern matches the whole list, so a further or a different refusal would let the
        // wait run out.
        server.Until(() => refusals is [9], "the refusal of a hero without a party");
        stranger.EnterInsDungeon(Cave, new());
        server.Until(() => refusals is [9, 1] && stranger is { State: GameState.InWorld, MapNum: Home }, "the refusal of a short cut");

        foreach (var game in (GameClient[])[master, stranger]) game.Dungeon.CreateParty(maxLevel: 99, isPublic: false);
        server.Until(() => master.Dungeon.PartyIdx != 0 && stranger.Dungeon.PartyIdx != 0, "two parties");
        // Seats the member directly, without an invitation and its answer. Invoke has to return
        // something, hence the idle true.
        server.Invoke(world =>
        {
            world.FindHero(master.HeroId)!.Party()!.Seat(member.HeroId);
            return true;
        });
        foreach (var game in (GameClient[])[master, member, stranger]) EnterCave(server, game);
        Assert.All([master, member, stranger], game => Assert.Equal(Purse - Fee, game.World!.Money));
        Order(master, $"slay {Bat} 2");
        // Waiting for the member first shows that the kills have been reported, so the stranger's
        // zero below is not merely a late answer. He leads another party and is therefore in
        // another cave.
        server.Until(() => member.Dungeon.MissionProgress == 2, "the other's kills");
        Assert.Equal(0u, stranger.Dungeon.MissionProgress);

        member.LeaveInsDungeon(Home);
        server.Arrive(Home, member);
        var money = member.World!.Money; // including the member's share of the loot
        EnterCave(server, member);
        // Coming back costs no second fee and leads to the same cave: the money is what it was
        // before this entrance, and the two kills still count.
        Assert.Equal((money, 2u), (member.World!.Money, member.Dungeon.Info!.dwMissionCount));

        // Half an hour ends the caves of both parties, and all three heroes are expected home
        // without having asked to leave.
        TestServer.Skip(30 * 60);
        foreach (var game in (GameClient[])[master, member, stranger]) server.Arrive(Home, game);
    }

    [Fact]
    public async Task The_prize_of_a_cleared_cave_waits_until_the_bag_has_room()
    {
        const int prize = 53_125;
        await using var server = StartServer();
        var game = Grown(server, "Annika");
        game.Dungeon.CreateParty(maxLevel: 99, isPublic: false);
        server.Until(() => game.Dungeon.PartyIdx != 0, "the party");
        EnterCave(server, game);
        // Each round is an exchange of its own, and the loop ends when a commit is refused. By
        // then there is no room left for the cave's prize, which is the same item.
        server.Arrange(game, hero =>
        {
            while (hero.Items.Exchange().Give(prize).Commit()) { }
        });
        // A wave kills whatever lives of the 8 bats and 6 clay soldiers. Ten waves are the bound:
        // if no prize has come by then, the count asserted after the cave fails.
        for (var wave = 0; wave < 10 && Waiting() == 0; wave++)
        {
            server.Arrange(game, hero =>
            {
                foreach (var one in hero.Place!.Monsters.Where(one => !one.Dead).ToArray())
                    one.TakeDamage(new() { RealDamage = one.Life }, hero, hero.World.Now);
            });
            TestServer.Skip(20); // until they have come back
            await server.Local.Tick();
        }
        game.LeaveInsDungeon(Home);
        server.Arrive(Home, game);
        Assert.Equal(1, Waiting());
        server.Arrange(game, hero =>
        {
            // BagFor finds the bag that the prize belongs in, so the place is freed where the
            // prize must go.
            var used = hero.Items.Exchange();
            used.Take(hero.Items.In(Slots.BagFor(hero.World.GameData.Item(prize)!)).First().Position);
            used.Commit();
        });
        server.Until(() => Waiting() == 0, "the prize");

        int Waiting() => server.Invoke(world => world.Roster.Find(game.HeroId)!.Character.Sections.Of<DungeonRecords>().Prizes.Count);
    }

    [Fact]
    public async Task A_boss_quest_goes_on_until_its_prize_is_carried_out()
    {
        await using var server = StartServer();
        var game = Grown(server, "Annika");
        var refused = false;
        game.MapChangeFailed += () => refused = true;
        game.ChangeMap(Hunter, 0, 0, state: 0);
        server.Until(() => refused, "the closed room");

        Order(game, $"mallitem {PassTiger} 1");
        // The condition itself acts. UsePass gets null until the pass has arrived, and its first
        // success ends the wait, so the pass is used once.
        server.Until(() => game.Dungeon.UsePass(game.Items.All.FirstOrDefault(item => item.InfoIdx == PassTiger)), "the pass");
        server.Until(() => game.Dungeon.IsStartQuest(QuestTiger), "the quest");
        game.ChangeMap(Hunter, 0, 0, state: 0);
        // These are the steps running at the moment: 9 and 10 inside the room, 7 and 8 outside
        // with another try open, 11 and 12 once the chest has given its prize.
        server.Until(() => game.Dungeon.RunningSubs(QuestTiger) is [9, 10], "the room's steps");

        await server.Restart();
        var client = server.Client();
        server.LogIn(client, "Annika", "secret99");
        server.EnterWorld(client);
        // The former session was connected to the server that has ended, so the rest of the test
        // goes on with the new client's.
        game = client.Game;
        server.Until(() => game.MapNum == Home && game.Dungeon.RunningSubs(QuestTiger) is [7, 8], "another try");
        game.ChangeMap(Hunter, 0, 0, state: 0);
        server.Arrive(Den, game);
        // The hero dies by his own blow while the boss lives. Reviving at the login spot takes him
        // home, where the quest must offer another try.
        server.Arrange(game, hero => hero.TakeDamage(new() { RealDamage = hero.Life }, hero, hero.World.Now));
        game.Send(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_LOGINSPOT_SYN, new MSGBASE(game.HeroId));
        server.Until(() => game.MapNum == Home && game.Dungeon.RunningSubs(QuestTiger) is [7, 8], "another try after a death");
        game.ChangeMap(Hunter, 0, 0, state: 0);
        server.Arrive(Den, game);
        game.Dungeon.SendNpcTalk(Chest, QuestTiger, 0); // there is no chest yet
        server.Arrange(game, hero => // the boss burns to death, after its hunter
        {
            // The hero falls first, so the boss dies at the hands of a dead hunter, and the chest
            // must appear all the same. Single also demands exactly one monster in the den.
            var boss = hero.Place!.Monsters.Single();
            hero.TakeDamage(new() { RealDamage = hero.Life }, boss, hero.World.Now);
            boss.TakeDamage(new() { RealDamage = boss.Life }, hero, hero.World.Now);
        });
        server.Until(() => game.World!.Objects.Values.Any(one => one.Npc?.TotalInfo.NpcUniqueIdx == Chest), "the chest");
        game.Send(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_PRESENTSPOT_SYN, new MSGBASE(game.HeroId));
        // The boss is dead but the chest unopened, so leaving sets the quest back to its outer
        // steps.
        game.ChangeMap(DenExit, 0, 0, state: 0);
        server.Until(() => game.MapNum == Home && game.Dungeon.RunningSubs(QuestTiger) is [7, 8], "another try after leaving");
        game.ChangeMap(Hunter, 0, 0, state: 0);
        server.Arrive(Den, game);
        server.Arrange(game, hero => hero.Walk = Walk.Standing(hero.Place!.Monsters.Single().Walk.End));
        Order(game, "bossbox"); // the first chest is still there if the room wasn't closed in between
        server.Until(() => game.World!.Objects.Values.Any(one => one.Npc?.TotalInfo.NpcUniqueIdx == Chest), "the chest again");
        game.Dungeon.SendNpcTalk(Chest, QuestTiger, 0);
        server.Until(() => game.Dungeon.RunningSubs(QuestTiger) is [11, 12], "the prize");
        // Taking the prize is not yet the end: the hero returns to the gate's place and must leave
        // through it before the quest counts as completed.
        server.Arrange(game, hero => hero.Walk = Walk.Standing(spot));
        game.ChangeMap(DenExit, 0, 0, state: 0);
        server.Until(() => game.Dungeon.QuestCompleted(QuestTiger), "the end of the quest");
    }

    [Fact]
    public async Task A_letter_starts_its_hunt_once_and_the_party_s_kills_count()
    {
        await using var server = StartServer();
        var game = Grown(server, "Annika");
        Order(game, $"loot {Letter} 2");
        server.Until(
            () => game.Items.All.FirstOrDefault(item => item.InfoIdx == Letter) is { } letter && game.Items.UseQuestStarter(letter),
            "the letter");
        server.Until(() => game.Dungeon.IsStartQuest(LetterQuest), "the quest");
        var friend = Grown(server, "Carlos");
        game.Dungeon.CreateParty(maxLevel: 99, isPublic: false);
        // Both calls are repeated at each poll until they return true, since the party and then
        // the invitation take time to reach the clients.
        server.Until(() => game.Dungeon.InviteMember(friend.HeroId), "the party");
        server.Until(() => friend.Dungeon.AnswerParty(true), "the invitation");
        // The friend has not read a letter, yet these five kills must complete the quest of the
        // other member.
        Order(friend, $"slay {Robber} 5");
        server.Until(() => game.Dungeon.QuestCompleted(LetterQuest), "its end");
        Assert.False(game.Dungeon.CanStartItemQuest(LetterQuest, 0));
    }

    [Fact]
    public async Task The_prize_of_a_letter_waits_until_the_bag_has_room()
    {
        const ushort prize = 32_000;
        await using var server = StartServer();
        var game = Grown(server, "Annika");
        var lines = new List<string>();
        game.Chat.Line += line => lines.Add(line.Text);
        Order(game, $"loot {Letter} 1");
        server.Until(
            () => game.Items.All.FirstOrDefault(item => item.InfoIdx == Letter) is { } letter && game.Items.UseQuestStarter(letter),
            "the letter");
        server.Until(() => game.Dungeon.IsStartQuest(LetterQuest), "the quest");
        // Fills the bag before the kills, so that the task ends with nowhere to put its prize.
        server.Arrange(game, hero =>
        {
            while (hero.Items.Exchange().Give(prize).Commit()) { }
        });
        Order(game, $"slay {Robber} 5");
        server.Until(() => Told("เสร็จสิ้นแล้ว") == 1 && Told("รางวัลจากจดหมายรอ") == 1, "the end of the task");
        // Two kills beyond the five, and a tick, give the server a chance to announce the task
        // again or to complete it. Neither may happen while the bag is full, so both messages are
        // still counted once at the end.
        Order(game, $"slay {Robber} 2");
        await server.Local.Tick();
        Assert.False(game.Dungeon.QuestCompleted(LetterQuest));

        server.Arrange(game, hero =>
        {
            var used = hero.Items.Exchange();
            used.Take(hero.Items.In(Slots.BagFor(hero.World.GameData.Item(prize)!)).First().Position);
            used.Commit();
        });
        server.Until(() => game.Dungeon.QuestCompleted(LetterQuest), "the prize");
        Assert.Equal((1, 1), (Told("เสร็จสิ้นแล้ว"), Told("รางวัลจากจดหมายรอ")));

        int Told(string words) => lines.Count(line => line.Contains(words));
    }

    [Fact]
    public async Task Completing_a_letters_task_brings_the_next_letter()
    {
        const int Boar = 1, Bookseller = 72;
        var home = new Atlas.Map(Home, Village: true, spot)
        {
            People = [new(Bookseller, 3, spot, Job.Sells)],
            MonsterSpawns = [.. Enumerable.Repeat(new Atlas.MonsterSpawn(Boar, spot + new Vector2(4_000)), 4)],
        };
        // This world starts without test runs, so the hero comes from EnterNewPlayer and the kills
        // from Invoke instead of from chat orders.
        await using var server = SampleTables.StartServer(new([home], []), testRuns: false);
        var game = server.EnterNewPlayer("Annika").Game;
        var start = game.World!.Position;
        // The first step ends the hero's arrival, and the first letter is awaited after it.
        game.MoveTo(start, new((ushort)(start.wx + 500), start.wz));
        Read(35101, quest: 302);
        server.Invoke(world =>
        {
            var hero = world.FindHero(game.HeroId)!;
            // Three of the four boars are enough for quest 302, whose end brings letter 35102. The
            // talk with the bookseller does the same for quest 303 and letter 35103.
            foreach (var boar in hero.Place!.Monsters.Take(3).ToArray()) boar.TakeDamage(new() { RealDamage = boar.Life }, hero, world.Now);
            return true;
        });
        Read(35102, quest: 303);
        Assert.True(game.Npc.Speak(1, Bookseller));
        Read(35103, quest: 304);

        void Read(int letter, int quest)
        {
            server.Until(
                () => game.Items.All.FirstOrDefault(item => item.InfoIdx == letter) is { } found && game.Items.UseQuestStarter(found),
                $"letter {letter}");
            server.Until(() => game.Dungeon.IsStartQuest(quest), "its quest");
        }
    }

    [Fact]
    public async Task A_trial_that_runs_out_of_time_costs_the_fee_and_gives_nothing()
    {
        await using var server = StartServer();
        var game = Grown(server, "Annika");
        Order(game, $"teach {Art} 0");
        server.Until(() => game.Skills.All.Any(skill => skill.wIconIdx == Art), "the skill");
        game.Suryun.Go(Art);
        server.Until(() => game.Suryun is { GroundState: SuryunSession.Created, GroundSkill: Art }, "the ground");
        TestServer.Skip(27);
        server.Until(() => game.Suryun.GroundState == SuryunSession.Fighting, "the fight");

        // A lost link costs nothing: the trial begins again.
        await server.Local.DropAgentLinks();
        // A hero who is not found gives null, which is not equal to false, so the wait ends only
        // with a known hero who is offline.
        server.Until(() => server.Invoke(world => world.Roster.Find(game.HeroId)?.Online == false), "the logout");
        var client = server.Client();
        server.LogIn(client, "Annika", "secret99");
        server.EnterWorld(client);
        game = client.Game;
        server.Until(() => game.Suryun is { GroundState: SuryunSession.Created, GroundSkill: Art }, "the ground again");
        TestServer.Skip(27);
        server.Until(() => game.Suryun.GroundState == SuryunSession.Fighting, "the second fight");
        TestServer.Skip(600);
        server.Until(() => game.Suryun.GroundWinner == 1, "the failure");
        TestServer.Skip(9);
        server.Arrive(Home, game);
        // The trial began twice but was paid for once, hence 9,500 and not 9,000. Sung is still 0,
        // so the failure gave nothing.
        Assert.Equal((Purse - Fee, 0), (game.World!.Money, game.Skills.All.First(skill => skill.wIconIdx == Art).Sung));
    }

    private static TestServer StartServer()
    {
        Atlas.Map home = Map(Home, Robber, 5) with { People = [new(CaveKeeper, 88, spot), new(78, 45, spot, Job.Trains)] };
        Atlas.Map cave = Map(Cave, Bat, 8), den = Map(Den, Tiger, 1);
        // The helper makes maps with one kind of monster, so the soldiers' spawns are taken from a
        // second map of the same number, which is then dropped.
        cave = cave with { MonsterSpawns = [.. cave.MonsterSpawns, .. Map(Cave, ClaySoldier, 6).MonsterSpawns] };
        return SampleTables.StartServer(new([home, cave, den, Map(Yard, 0, 0)],
            [new(CaveKeeper, home, spot, cave, spot), new(Hunter, home, spot, den, spot), new(DenExit, den, spot, home, spot)]));

        // The monsters live too far off to attack.
        static Atlas.Map Map(ushort number, int monster, int count) => new(number, Village: false, spot)
        {
            MonsterSpawns = [.. Enumerable.Repeat(new Atlas.MonsterSpawn(monster, spot + new Vector2(4_000)), count)],
        };
    }

    /// <summary>
    /// The name serves as account id and hero name, so it must differ between the heroes of one
    /// test. The purse is ordered last and awaited, so callers can reckon from it.
    /// </summary>
    private static GameClient Grown(TestServer server, string name)
    {
        var game = server.EnterNewPlayer(name).Game;
        Order(game, "level 20");
        Order(game, $"setmoney {Purse}");
        server.Until(() => game.World!.Money == Purse, "his money");
        return game;
    }

    private static void Order(GameClient game, string order) => game.Chat.Say(".mock " + order);

    /// <summary>
    /// The hero needs a party first. The wait ends at once if Info is already set, so it has to be
    /// empty before the call.
    /// </summary>
    private static void EnterCave(TestServer server, GameClient game)
    {
        game.Dungeon.RequestEntrance(CaveKeeper, 0, 0, Cave);
        server.Until(() => game.Dungeon.Info != null, "the cave");
    }
}
