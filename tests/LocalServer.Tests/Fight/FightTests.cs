/*
 * Checks fights between heroes and monsters: blows, death and revival, chases, lasting arts and
 * walls. TownOf and Options build a server with one map, the small tables below and monsters at
 * given distances east of the start. Clients then use skills and walk, while event handlers
 * collect what they are told. Until waits for an effect to reach a client, Skip moves the clock
 * on, and Invoke or Arrange reads or changes the server's world directly. Handlers must be
 * attached before the action whose answer they count.
 */
using System.Numerics;
using VQ.Data;

namespace VQ.LocalServer.Tests;

/// <summary>Fights in a town of one map, with monsters that a test puts beside its heroes.</summary>
public class FightTests
{
    private const int Boar = 1, Hare = 2, Bandit = 6;
    private const ushort Slash = 1, Punch = 7, Circle = 100, Fire = 705, Curse = 800, Healing = 900, Armour = 1100;
    private static readonly Vector2 start = new(5_000, 5_000);

    /// <summary>
    /// The expected numbers of the tests rest on these tables, for example the boar's 200 life or
    /// the bandit's 900. Only the bandit has a Sight, so it comes by itself, while boar and hare
    /// are struck first. Slash fits the weapon type of the sword below and Punch does not.
    /// </summary>
    private static readonly GameData gameData = new(
        [
            new(Boar) { Life = 200, AttackMin = 10, AttackMax = 12, Exp = 110, Walk = 120, Run = 300 },
            new(Hare) { Life = 200, AttackMin = 1, AttackMax = 1, Walk = 120, Run = 300, Flee = 300 },
            new(Bandit) { Life = 900, AttackMin = 20, AttackMax = 30, Walk = 120, Run = 300, Sight = 700 },
        ],
        [
            Skill(Slash, SkillCode.Attack, 1, skill => skill.WeaponKind = 1),
            Skill(Punch, SkillCode.Attack, 1, skill => skill.WeaponKind = 2),
            Skill(Circle, SkillCode.Attack, 20, skill => skill.DelayTime = 6_000),
            Skill(Fire, SkillCode.Attack, 20, skill => skill.NeedMana = [900]),
            Skill(Healing, SkillCode.Life, 50, skill => skill.TargetKind = 1),
            Skill(Armour, SkillCode.MoreDefence, 0.5f, skill => (skill.TargetKind, skill.Duration) = (1, 20_000)),
            Skill(Curse, SkillCode.Attack, 20, skill => skill.Duration = 12_000),
        ],
        [new() { Idx = 11000, WeaponType = 1, MeleeMin = 20, MeleeMax = 26 }]);

    [Fact]
    public async Task A_dead_hero_who_gains_a_level_stays_dead()
    {
        await using var server = TownOf();
        var hero = server.EnterNewPlayer("Fallen");
        server.Arrange(hero.Game, fallen =>
        {
            // The largest possible damage kills at any life. Death and experience come in one
            // step, so nothing can happen to the hero between them.
            fallen.TakeDamage(new() { RealDamage = uint.MaxValue }, fallen, fallen.World.Now);
            fallen.GainExp(Growth.Exp(1));
        });
        // The new level is awaited first. A level normally fills up the life, so a wrong revival
        // would show by then.
        server.Until(() => hero.Game.World!.Level == 2, "the new level");
        Assert.Equal(0u, hero.Game.World!.Life);
        Assert.True(server.Invoke(world => world.FindHero(hero.Game.HeroId)!.Dead));
    }

    [Fact]
    public async Task A_monster_strikes_back_dies_lifts_the_hero_to_a_level_and_comes_back()
    {
        await using var server = TownOf((Boar, 150));
        var hero = server.EnterNewPlayer("Hunter");
        var watcher = server.EnterNewPlayer("Watcher");
        var boar = Monster(server, hero);
        var seen = new List<string>();
        // The handlers write short words into one list, so that the test can wait for any of them
        // in the order they come.
        hero.Game.SkillStarted += (m, targets) =>
            seen.Add(m.SkillObjectInfo.Operator == boar ? $"the boar strikes {targets.Count}" : "the hero strikes");
        hero.Game.SkillRefused += why => seen.Add($"{why}"); // it has died meanwhile
        watcher.Game.ObjectDied += (dead, killer) => seen.Add($"{dead == boar} {killer == hero.Game.HeroId}");

        hero.Game.UseSkill(Slash, boar, 90);
        server.Until(() => seen.Contains("the boar strikes 1"), "the boar to strike back");
        // The blows are random within a range, so their number isn't fixed. Each pass waits for at
        // least one new entry, which may also be the boar's own strike.
        while (!hero.Game.World!.Find(boar)!.Dead)
        {
            var answers = seen.Count;
            hero.Game.UseSkill(Slash, boar, 90);
            server.Until(() => seen.Count > answers, "an answer to the blow");
        }
        // The first word says that the dead one is the boar, the second that the hero is named as
        // its killer.
        server.Until(() => seen.Contains("True True"), "the watcher to see it die");
        server.Until(() => (hero.Game.World.Level, hero.Game.World.Life) == (2, 320u), "the level, and the life that comes with it");
        Assert.Equal(10, hero.Game.World.Exp); // the first level takes 100

        TestServer.Skip(seconds: 6);
        server.Until(() => hero.Game.World.Find(boar) == null, "the body to go");
        TestServer.Skip(seconds: 10);
        // The boar returns under the id it had before, newly created and with its full 200 life.
        server.Until(() => hero.Game.World.Find(boar) is { JustCreated: true, Dead: false, Monster.TotalInfo.Life: 200 },
            "the boar to come back");
    }

    [Fact]
    public async Task A_monster_runs_after_a_hero_and_gives_up_far_from_home()
    {
        await using var server = TownOf();
        var hero = server.EnterNewPlayer("Runner");
        TestServer.HoldClock(); // the bandit doesn't chase for long
        // A walk from the start to the start moves nobody, but it shows that the player is there.
        // Monsters leave a hero alone until his first move.
        hero.Game.MoveTo(start.ToWire(), start.ToWire());
        // Spawned only now: otherwise it could reach the hero before the test listens.
        var bandit = server.Invoke(world =>
            world.Heroes.Single().Place!.Spawn(world.GameData.Monster(Bandit)!, start + new Vector2(600, 0)).Id);
        var ways = new List<COMPRESSEDPOS>();
        hero.Game.ObjectMoved += (id, kind) =>
        {
            // The last point of a path is where the bandit is heading, so the test judges its aim
            // and needn't follow its steps.
            if (id == bandit && kind == MoveKind.Path) ways.Add(hero.Game.World!.Find(id)!.Path[^1]);
        };
        server.Until(() => ways.Count > 0, "the bandit to come");
        // It starts 600 cm to the east and stops on that side, at most 200 cm from the hero.
        Assert.InRange(ways[^1].wx, start.X, start.X + 200);

        hero.Game.MoveTo(start.ToWire(), (start - new Vector2(4_000, 0)).ToWire());
        // The server must have taken up the run before the clock moves, or the skipped second
        // would pass with the hero standing.
        server.Until(() => server.Invoke(world => world.Heroes.Single().Walk.End.X < start.X), "the hero to run");
        TestServer.Skip(seconds: 1);
        server.Until(() => ways[^1].wx < start.X, "the chase");
        TestServer.Skip(seconds: 9);
        // Ten seconds after the start of the run the bandit is aiming at a point more than 3,500
        // cm west, with the hero's goal at 4,000.
        server.Until(() => ways[^1].wx < start.X - 3_500, "the bandit to see where he is");
        TestServer.Skip(seconds: 20);
        // Its home is at 5,600, so an aim between 5,240 and 5,960 counts as going home.
        server.Until(() => Math.Abs(ways[^1].wx - start.X - 600) < 360, "the bandit to go home");
    }

    [Fact]
    public async Task A_frightened_monster_without_a_way_out_heals_only_when_it_is_left_alone()
    {
        // Cells of 100 cm, all of them blocked but the hero's and the one east of it.
        byte[] walls =
        [
            .. "VQWK"u8, 1, 0, 0, 0, 60, 0, 0, 0, 60, 0, 0, 0, .. BitConverter.GetBytes(100f), 0, 0, 0, 0,
            .. Enumerable.Repeat((byte)1, 3_600),
        ];
        // The header takes 24 bytes, and the cells follow row by row with 60 in each. Column 50 of
        // row 50 begins at 5,000 cm, where the hero stands; column 51 holds the hare at 5,150.
        walls[24 + 50 + 50 * 60] = walls[24 + 51 + 50 * 60] = 0;
        await using var server = TownOf(null, walls, (Hare, 150));
        var hero = server.EnterNewPlayer("Trapper");
        uint hare = Monster(server, hero), wounds = 0;
        var blows = 0;
        hero.Game.SkillStarted += (m, targets) =>
        {
            if (m.SkillObjectInfo.Operator == hero.Game.HeroId)
            {
                // Adds up the damage as the client is told it, to compare it with the server's
                // life later.
                wounds += targets[0].RealDamage;
                blows++;
            }
        };
        // 200 * 2 / 3 is 133 in whole numbers, so the loop ends with at least 134 wounds and at
        // most 66 life left. struckBefore moves on after each pass, so each pass waits for its own
        // blow.
        for (var struckBefore = 0; wounds <= 200 * 2 / 3; struckBefore = blows)
        {
            hero.Game.UseSkill(Slash, hare, 90);
            server.Until(() => blows > struckBefore, "the blow");
        }
        var life = server.Invoke(world =>
        {
            // A tick just after the last blow gives the hare the chance to heal. Its life must
            // still be what the blows left.
            world.Tick();
            return world.Heroes.Single().Place!.Monsters.Single().Life;
        });
        Assert.Equal(200 - wounds, life);
        TestServer.Skip(seconds: 5);
        server.Until(() => Heals() > 0, "the hare to heal");

        // The statistics hold nothing for a message that has not come yet, which counts as 0.
        int Heals() => hero.Game.Stats.Get(MP.BOSSMONSTER, P.MP_FIELD_LIFE_NOTIFY)?.Count ?? 0;
    }

    [Fact]
    public async Task A_dead_hero_rises_on_the_spot_or_at_home()
    {
        // Monsters strike for 300 here, more than the 260 life of a new hero, so a single blow
        // kills.
        await using var server = TownOf(damage: 300, (Bandit, 100));
        var hero = server.EnterNewPlayer("Victim");
        var game = hero.Game;
        for (var second = 0; second < 10; second++)
        {
            TestServer.Skip(seconds: 1);
            Assert.Equal(260u, server.Invoke(LifeAfterTick)); // the player may still be looking at the loading screen
        }
        var watcher = server.EnterNewPlayer("Watcher");
        // This first move ends the protection that the ten seconds above have shown.
        game.MoveTo(start.ToWire(), start.ToWire());
        // Reviving on the spot gives a third of the life, 260 / 3 = 86 in whole numbers, and at
        // home the full 260.
        foreach (var (request, life) in ((int, uint)[])[(P.MP_CHAR_REVIVE_PRESENTSPOT_SYN, 260 / 3), (P.MP_CHAR_REVIVE_LOGINSPOT_SYN, 260)])
        {
            // The count is taken before the death, because on the second pass a question from the
            // first one is already in it.
            var asked = Answers(P.MP_USERCONN_READY_TO_REVIVE);
            server.Until(() => game.World!.Life == 0, "the hero to die");
            TestServer.Skip(seconds: 3);
            server.Until(() => Answers(P.MP_USERCONN_READY_TO_REVIVE) > asked, "the question");
            game.Send(MP.CHAR_REVIVE, request, new MSGBASE(game.HeroId));
            server.Until(() => game.World!.Life > 0, "life");
            Assert.Equal(life, game.World!.Life);
            server.Until(() => watcher.Game.World!.Find(game.HeroId)!.Character!.TotalInfo.Life == life, "others to see his life");
            // The same request from a hero who is alive again must be refused and not fill up his
            // life.
            var refused = Answers(P.MP_USERCONN_CHARACTER_REVIVE_NACK);
            game.Send(MP.CHAR_REVIVE, request, new MSGBASE(game.HeroId));
            server.Until(() => Answers(P.MP_USERCONN_CHARACTER_REVIVE_NACK) > refused, "the refusal");
            TestServer.Skip(seconds: 5); // monsters don't attack a revived hero before
        }

        int Answers(int protocol) => game.Stats.Get(MP.USERCONN, protocol)?.Count ?? 0;

        // Single throws with more than one hero in the world, so this can be used only before the
        // watcher enters.
        static uint LifeAfterTick(World world)
        {
            world.Tick();
            return world.Heroes.Single().Life;
        }
    }

    [Fact]
    public async Task Every_use_of_a_skill_is_answered()
    {
        // The heroes of test runs know five arts.
        await using var server = new TestServer(Options(null, [], (Boar, 150), (Boar, 2_000)) with { TestRuns = true });
        var hero = server.EnterNewPlayer("Student");
        var friend = server.EnterNewPlayer("Friend");
        uint boar = Monster(server, hero), self = hero.Game.HeroId;
        // The second boar lives 2,000 cm away, beyond the range of 200 that the skills have.
        var far = hero.Game.World!.Objects.Values.Single(o => o.Position.wx > start.X + 1_000).Id;
        var answers = new List<string>();
        hero.Game.SkillRefused += why => answers.Add($"{why}");
        hero.Game.SkillStarted += (m, targets) =>
        {
            // A boar that was struck strikes back, and its blows must not be taken for answers to
            // the hero.
            if (m.SkillObjectInfo.Operator != self) return;
            var (aim, hit) = (m.SkillObjectInfo.MainTarget.dwMainTargetID, targets.Single());
            // Usually the answer is the aim and the healed life. If the skill reached someone
            // other than its aim, the text says so and the comparison fails.
            answers.Add(aim == hit.TargetID ? $"{aim} {hit.HealLife}" : $"aimed at {aim}, reached {hit.TargetID}");
        };

        (int Skill, uint Target, string Answer)[] cases =
        [
            (999, boar, "SkillInfoMissing"),
            (Curse, boar, "SkillLevelZero"), // never learned
            (Punch, boar, "SkillLevelZero"), // the hero holds a sword
            (Slash, 4711, "NoTarget"),
            (Slash, friend.Game.HeroId, "NoTarget"),
            (Slash, far, "OutOfRange"),
            (Fire, boar, "StateCannotUseSkill"), // too little mana
            (Circle, boar, $"{boar} 0"),
            (Circle, boar, "StateCannotUseSkill"), // too soon
            (Healing, friend.Game.HeroId, $"{self} 50"), // it works only on oneself
            (Armour, self, $"{self} 0"),
        ];
        // The order of the cases counts: the second Circle is refused only because the first has
        // just started its delay of 6,000 ms.
        foreach (var (skill, target, answer) in cases)
        {
            answers.Clear();
            hero.Game.UseSkill((ushort)skill, target, 0);
            server.Until(() => answers.Count > 0, $"the answer to {skill} on {target}");
            // The skill is part of both sides so that a failure names the case.
            Assert.Equal((skill, answer), (skill, answers[0]));
        }

        var ended = 0;
        hero.Game.SkillEnded += _ => ended++;
        // The armour lasts 20,000 ms, and no other skill with a duration was started above.
        TestServer.Skip(seconds: 20);
        server.Until(() => ended > 0, "the armour to wear off");
    }

    [Fact]
    public async Task A_hundred_blows_at_once_are_no_more_than_ten_seconds_leave_room_for()
    {
        await using var server = TownOf((Bandit, 100));
        var hero = server.EnterNewPlayer("Whirlwind");
        var bandit = Monster(server, hero);
        // Full dodging for a minute lets the bandit outlast the blows, which could otherwise kill
        // it before the count is complete.
        server.Arrange(hero.Game, striker => striker.Place!.Monsters.Single().AddLastingSkill(
            new(id: 1, Skill(1, SkillCode.MoreDodging, 100, art => art.Duration = 60_000), level: 1, striker, striker, striker.World.Now)));
        int struck = 0, refused = 0;
        hero.Game.SkillStarted += (m, _) => struck += m.SkillObjectInfo.Operator == hero.Game.HeroId ? 1 : 0;
        hero.Game.SkillRefused += why => refused += why == SkillError.ComboTest ? 1 : 0;
        StrikeAHundredTimes();
        // Ten seconds at half a second each leave room for 20 blows, with a margin of two.
        Assert.InRange(struck, 20, 22); // half a second each
        TestServer.Skip(seconds: 10);
        StrikeAHundredTimes();
        // Ten more seconds make room for another 20 to 22, added to the first count.
        Assert.InRange(struck, 40, 44);

        void StrikeAHundredTimes()
        {
            // Each request ends as a blow or as a refusal for this one reason, so the sum must
            // grow by exactly 100. A refusal for another reason isn't counted, and the wait would
            // fail.
            var answers = struck + refused + 100;
            for (var i = 0; i < 100; i++) hero.Game.UseSkill(Slash, bandit, 90);
            server.Until(() => struck + refused == answers, "all answers");
        }
    }

    [Fact]
    public async Task One_art_makes_blows_miss_and_another_returns_a_share_of_them()
    {
        await using var server = TownOf((Bandit, 100));
        var hero = server.EnterNewPlayer("Dancer");
        var bandit = Monster(server, hero);
        var blows = new List<TargetEntry>();
        hero.Game.SkillStarted += (m, targets) =>
        {
            if (m.SkillObjectInfo.Operator == bandit) blows.Add(targets[0]);
        };
        // The art must be on the hero before his first move, because that move brings on the
        // bandit's blows.
        Bear(SkillCode.MoreDodging, 100);
        hero.Game.MoveTo(start.ToWire(), start.ToWire());
        for (var blow = 1; blow <= 3; blow++)
        {
            server.Until(() => blows.Count >= blow, "a blow");
            TestServer.Skip(seconds: 2);
        }
        Assert.All(blows, blow => Assert.True(blow.Dodge));

        Bear(SkillCode.CounterBlows, 50);
        // The blow is built by hand to have a known damage: half of 40 goes back to the striker,
        // so 900 becomes 880.
        var life = server.Invoke(world =>
        {
            var struck = world.Heroes.Single();
            var striker = struck.Place!.Monsters.Single();
            var skillUse = new SkillUse(striker, Slash, level: 1);
            skillUse.AddDamage(struck, 40);
            skillUse.Apply(world.Now);
            return striker.Life;
        });
        Assert.Equal(900u - 20, life);

        // The index is made from the code, so that two arts with different codes don't share one.
        void Bear(int code, float value) => server.Arrange(hero.Game, bearer =>
        {
            var art = Skill(1000 + code, code, value, art => art.Duration = 60_000);
            bearer.AddLastingSkill(new(id: 1, art, level: 1, bearer, bearer, bearer.World.Now));
        });
    }

    [Fact]
    public async Task A_curse_weakens_heroes_too_and_ends_when_it_kills()
    {
        await using var server = new TestServer(Options(null, [], (Boar, 100)) with { TestRuns = true });
        var hero = server.EnterNewPlayer("Hunter");
        var boar = Monster(server, hero);
        server.Arrange(hero.Game, cursed =>
        {
            // Both values are taken before the arts are added, as the base for the halves.
            var (attack, defence) = (CombatStats.Attack(cursed, gameData).Max, cursed.Defence);
            foreach (var code in (int[])[SkillCode.LessAttack, SkillCode.LessDefence])
            {
                var art = Skill(1000 + code, code, 0.5f, art => art.Duration = 60_000);
                cursed.AddLastingSkill(new(id: 1, art, level: 1, cursed, cursed, cursed.World.Now));
            }
            Assert.Equal((attack / 2, defence / 2), (CombatStats.Attack(cursed, gameData).Max, cursed.Defence));
            // The hero has not learned the curse, and using it would be refused without this
            // entry.
            cursed.Character.Skills.Add(new(Id: 1, Curse, Position: 650, Level: 1));
            // The boar keeps 1 of its 200 life, so the first damage of the curse, which is 20,
            // kills it. The curse could run for 12,000 ms, but must end with its victim.
            cursed.Place!.Monsters.Single().TakeDamage(new() { RealDamage = 199 }, cursed, cursed.World.Now);
        });

        var ended = false;
        hero.Game.SkillEnded += _ => ended = true;
        hero.Game.UseSkill(Curse, boar, 0);
        server.Until(() => ended && hero.Game.World!.Find(boar)!.Dead, "the end of boar and curse");
    }

    [Fact]
    public void A_way_ends_before_what_stands_in_it()
    {
        // Four by three cells of 50 cm; the third column is a wall with a gap in the upper row.
        byte[] file =
        [
            .. "VQWK"u8, 1, 0, 0, 0, 4, 0, 0, 0, 3, 0, 0, 0, .. BitConverter.GetBytes(50f), 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0,
        ];
        // The map is 200 by 150 cm. The wall covers x from 100 to 150 where y is below 100, and
        // the gap is the row from 100 to 150.
        var wall = new Obstacles(file);
        Assert.InRange(wall.Reach(new(25, 25), new(175, 25)).X, 75, 100);
        // This way runs through the gap at y = 125 and reaches its goal unchanged.
        Assert.Equal(new(175, 125), wall.Reach(new(25, 125), new(175, 125)));
        Assert.Equal(new(25, 25), wall.Free(new(25, 25)));
        // A point inside the wall is moved out of its column, while the free point before it came
        // back as it was.
        Assert.NotInRange(wall.Free(new(125, 25)).X, 100, 150);
        // The starting point is free but fails the extra condition, so another spot must be found
        // that meets it and is still on the map.
        Assert.InRange(wall.Free(new(25, 25), spot => spot.Y > 60).Y, 60, 150);
        // 30 bytes hold the header of 24 and just 6 of the 12 cells.
        Assert.Throws<InvalidDataException>(() => new Obstacles(file.AsSpan(0, 30)));
    }

    private static TestServer TownOf(params (int, int)[] monsters) => TownOf(null, [], monsters);

    private static TestServer TownOf(int damage, params (int, int)[] monsters) => TownOf(damage, [], monsters);

    /// <summary>
    /// The other two overloads end here. A damage of null leaves the monsters the attack values of
    /// their own kinds.
    /// </summary>
    private static TestServer TownOf(int? damage, byte[] walls, params (int, int)[] monsters) => new(Options(damage, walls, monsters));

    /// <param name="monsters">Each with how far east of the heroes' start it lives, in cm.</param>
    private static ServerOptions Options(int? damage, byte[] walls, params (int Kind, int East)[] monsters) => new()
    {
        Atlas = new(
        [
            new(17, Village: true, start)
            {
                ReadObstacles = () => new(walls),
                MonsterSpawns = [.. monsters.Select(m => new Atlas.MonsterSpawn(m.Kind, start + new Vector2(m.East, 0)))],
            },
        ], []),
        GameData = gameData,
        MobDamage = damage,
    };

    /// <summary>
    /// Monsters reach the client some time after the hero has entered, so their list can't be read
    /// at once.
    /// </summary>
    private static uint Monster(TestServer server, VqClient client)
    {
        server.Until(() => client.Game.World!.Objects.Values.Any(o => o.Kind == WorldObjectKind.Monster), "a monster");
        return client.Game.World!.Objects.Values.First(o => o.Kind == WorldObjectKind.Monster).Id;
    }

    /// <summary>
    /// The value is repeated for all levels, so the level at which a test uses the skill makes no
    /// difference. The extra settings come last and can replace the range too.
    /// </summary>
    private static SkillInfo Skill(int index, int code, float value, Action<SkillInfo>? more = null)
    {
        var skill = new SkillInfo { Index = index, Range = 200 };
        skill.SetArray(code, [.. Enumerable.Repeat(value, SkillInfo.Levels)]);
        more?.Invoke(skill);
        return skill;
    }
}
