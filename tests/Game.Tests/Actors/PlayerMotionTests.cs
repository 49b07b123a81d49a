/*
 * Tests which motion a player avatar plays after an order, whether it is fighting, resting,
 * riding, dying or still loading, and how motions with files of their own are fetched and kept.
 * The stories give orders to a spawned player and then let its motions run out one after another
 * through End. PlayerStage serves the files, and a test that needs other ones replaces them before
 * the first spawn, because players of one gender share what was loaded, including a failure.
 */
namespace VQ.Game.Tests.Actors;

public sealed class PlayerMotionTests : IDisposable
{
    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A row holds a name for the failure message, the orders, and the motions expected, beginning
    /// with the one that plays right after the orders. For a bare-handed blow, 101 plays once, then
    /// 5, the battle stand, follows and stays. With light feet, a second order to run does not
    /// restart leap 27, which leads on to 28. Disturbing a rest plays 39 and returns to 37, the
    /// resting loop, not to 36.
    /// </summary>
    public static TheoryData<string, Action<PlayerAvatar>, int[]> Stories => new()
    {
        { "fighting bare-handed", p => p.SetBattle(true), [5] },
        { "a blow draws the player into the fight", p => p.Attack(0), [101, 5] },
        { "a broadsword at peace", p => p.SetWeapon(3, null), [51] },
        { "a weapon in hand changes the walk", p => { p.PlayMotion("walk"); p.SetWeapon(3, null); }, [53] },
        { "hit while walking, he walks on", p => { p.PlayMotion("walk"); p.Hit(1); }, [22, 2] },
        { "light feet", p => { p.LightfootGrade = 2600; p.PlayMotion("run"); p.PlayMotion("run"); }, [27, 28] },
        { "light feet, hit on the way", p => { p.LightfootGrade = 2603; p.PlayMotion("walk"); p.Hit(0); }, [24, 31] },
        { "light feet come to rest", p => { p.LightfootGrade = 2605; p.PlayMotion("run"); p.PlayMotion("stand"); }, [29, 1] },
        { "light feet stop in the first leap", p => { p.LightfootGrade = 2600; p.PlayMotion("run"); p.StopMoving(); }, [29, 1] },
        { "light feet stop for good", p => { p.PlayMotion("run"); p.LightfootGrade = 2601; p.LightfootGrade = 0; }, [3] },
        {
            "sitting down on the way ends the way",
            p => { p.LightfootGrade = 2600; p.PlayMotion("run"); p.PlayStateMotion(36, 37, 38, true); },
            [36, 37]
        },
        { "rest", p => p.PlayStateMotion(36, 37, 38, true), [36, 37] },
        { "rest, disturbed", p => { Rest(p); p.Hit(0); }, [39, 37] },
        { "rest, over", p => { Rest(p); p.PlayStateMotion(36, 37, 38, false); }, [38, 1] },
        { "rest, over when he has gone already", p => { Rest(p); p.PlayMotion("run"); p.PlayStateMotion(36, 37, 38, false); }, [3] },
        { "a street stall bears everything", p => { p.PlayStateMotion(40, 41, 42, true); End(p); p.Hit(0); }, [41] },
        { "a bow ends by itself", p => p.PlaySociety(251, 0, 0), [251, 1] },
        {
            "sitting ends when it is asked for again",
            p => { p.PlaySociety(256, 257, 258); End(p); p.PlaySociety(256, 257, 258); },
            [258, 1]
        },
        { "a blow right after the way", p => { p.PlayMotion("run"); p.Attack(0); p.StopMoving(); }, [101, 5] },
        { "a bow right after the way", p => { p.PlayMotion("run"); p.PlaySociety(251, 0, 0); p.StopMoving(); }, [251, 1] },
        { "nothing after the way", p => { p.PlayMotion("run"); p.StopMoving(); }, [1] },
        { "thrown down", p => { p.Die(true); p.PlayMotion("walk"); p.Hit(0); p.Attack(0); }, [25, 44] },
        { "fallen and revived", p => { p.PlayMotion("die"); End(p); p.Revive(); }, [1] },
        { "a rider stands while the mount walks", p => { p.PlayMotion("walk"); p.SetMounted(true); p.PlayMotion("run"); }, [1] },
        { "a rider who gets off goes on", p => { p.SetMounted(true); p.PlayMotion("run"); p.SetMounted(false); }, [3] },
    };

    [Theory]
    [MemberData(nameof(Stories))]
    public void One_motion_leads_to_the_next(string story, Action<PlayerAvatar> does, int[] motions)
    {
        var player = stage.Spawn();
        does(player);
        // Read before time moves on, so the first entry is what the orders themselves have
        // started.
        var played = new List<int> { player.Animator!.Motion };
        for (var i = 0; i < 3; i++)
        {
            // The step is longer than the longest clip in People, so a motion played once has run
            // out after it, while a loop just goes on.
            End(player);
            // A motion that stays is noted once. No story expects more than two motions, so the
            // later rounds show that the last one holds.
            if (player.Animator.Motion != played[^1]) played.Add(player.Animator.Motion);
        }
        Assert.True(motions.SequenceEqual(played), $"{story}: {string.Join(", ", played)}");
    }

    // Whatever ends the rest, the sword must be visible again.
    [Fact]
    public void The_weapon_is_away_only_during_a_rest()
    {
        // Getting up, walking, striking, dying and bowing are each tried in peace and in battle,
        // on a new player every time.
        var ends = new Action<PlayerAvatar>[]
        {
            p => p.PlayStateMotion(36, 37, 38, false), p => p.PlayMotion("walk"), p => p.Attack(71),
            p => p.Die(false), p => p.PlaySociety(251, 0, 0),
        };
        foreach (var end in ends)
            foreach (var battle in new[] { false, true })
            {
                var player = stage.Spawn();
                player.SetWeapon(WeaponType.Gum, "Sword01.MOD");
                player.SetBattle(battle);
                // The sword must have arrived first, or the count of 0 during the rest would prove
                // nothing.
                ActorStage.Until(() => player.WeaponModelCount == 1);
                Rest(player);
                Assert.Equal(0, player.WeaponModelCount);
                end(player);
                // The model may need some frames to come back, so the test waits for it instead of
                // looking at once.
                ActorStage.Until(() => player.WeaponModelCount == 1);
            }
    }

    [Fact]
    public void Motions_requested_before_the_model_has_loaded_are_kept()
    {
        // Does not wait for the load, so the orders below meet avatars that have no model yet.
        PlayerAvatar New() => ActorFactory.SpawnPlayer(false, null);
        var sitting = New();
        var dead = New();
        var walking = New();
        var riding = New();
        sitting.PlayStateMotion(40, 41, 42, true);
        dead.Die(false);
        walking.PlayStateMotion(40, 41, 42, true);
        walking.PlayMotion("walk");
        riding.SetMounted(true);
        riding.PlayMotion("walk");
        ActorStage.Until(() => sitting.Loaded && dead.Loaded && walking.Loaded && riding.Loaded);
        // Lead-ins are left out after a load: the sitter is found in 41 and not in 40, and the
        // dead one lies in 43 without falling first. The later walk has replaced the sitting, and
        // the rider stands in 1.
        Assert.Equal((41, 43, 2, 1), (sitting.Animator!.Motion, dead.Animator!.Motion, walking.Animator!.Motion, riding.Animator!.Motion));
    }

    [Fact]
    public void Motions_with_files_of_their_own_come_when_they_are_needed_and_the_last_one_wins()
    {
        var listed = Enumerable.Range(300, 40).Select(i => $$"""{"motionIndex": {{i}}, "pack": "man/anim/m{{i}}.vqcm"}""");
        // The list runs from 300 to 339, but files are written up to 338 alone, so 339 is known
        // and still can't be loaded.
        stage.Actors.Files["chars/player/man.json"] = People.Description("man", string.Join(',', listed));
        for (var i = 300; i < 339; i++) stage.Actors.Files[$"chars/player/man/anim/m{i}.vqcm"] = People.Skeleton().Write();
        var player = stage.Spawn();
        // No file has arrived while these orders are given, so the player goes on standing in 1.
        // The order for 301 comes last and must win, in whatever order the files come in.
        player.PlayMotionIndex(300, loop: true);
        player.PlayMotionIndex(301, loop: true);
        player.PlayMotionIndex(300, loop: true);
        player.PlayMotionIndex(339, loop: true);        // it has no file
        Assert.Equal(1, player.Animator!.Motion);
        player.PlayMotionIndex(301, loop: true);
        ActorStage.Until(() => player.Animator.Motion == 301);
        // Gives late files the chance to push 301 aside. 300 was ordered twice, but its file must
        // have been read once.
        ActorStage.Frames(10);
        Assert.Equal((301, 1), (player.Animator.Motion, stage.Actors.Reads["chars/player/man/anim/m300.vqcm"]));
        Assert.Equal(
        [
            "[VQ] player motion 339 (chars/player/man/anim/m339.vqcm) could not be loaded",
            "[VQ] player motion 339 does not exist for man",
        ],
            stage.Actors.Warnings);

        // Fetches 37 more clips, one after another. Asking for 301 in each round marks it as used,
        // so it stays, while 300, untouched since the beginning, has been dropped to make room.
        for (var i = 302; i < 339; i++)
        {
            player.Gender.TryGetClip(301, out _);       // in use all the time
            ActorSystem.Run(player.Gender.LoadClip(i, _ => { }));
            ActorStage.Frames(3);
        }
        Assert.Equal((PlayerGender.MaxCachedClips, true, false),
            (player.Gender.CachedClips, player.Gender.TryGetClip(301, out _), player.Gender.TryGetClip(300, out _)));
    }

    [Fact]
    public void A_crowd_may_ask_for_more_motions_at_once_than_are_kept()
    {
        var listed = Enumerable.Range(300, 40).Select(i => $$"""{"motionIndex": {{i}}, "pack": "man/anim/m{{i}}.vqcm"}""");
        stage.Actors.Files["chars/player/man.json"] = People.Description("man", string.Join(',', listed));
        for (var i = 300; i < 340; i++) stage.Actors.Files[$"chars/player/man/anim/m{i}.vqcm"] = People.Skeleton().Write();
        var gender = stage.Spawn().Gender;
        var came = 0;
        // Forty loads start before a frame passes. A null clip is not counted, so reaching 40
        // means that each request got its clip, although no more than MaxCachedClips are kept
        // afterwards.
        for (var i = 300; i < 340; i++) ActorSystem.Run(gender.LoadClip(i, clip => came += clip == null ? 0 : 1));
        ActorStage.Until(() => came == 40);
        Assert.Equal(PlayerGender.MaxCachedClips, gender.CachedClips);
        Assert.Empty(stage.Actors.Warnings);
    }

    [Theory]
    [InlineData("man.json", """{"defaultParts": {}, "motions": []}""", "man.json: defaultParts.hair missing")]
    [InlineData("man.json", "", "man.json: JSON: unexpected end")]
    [InlineData("man.vqcm", "VQCM", "chars/player/man.vqcm: VqcmException: not a VQCM package (too short)")]
    public void Without_its_skeleton_a_gender_stays_a_capsule_and_one_line_says_why(string file, string content, string error)
    {
        // Spoils one file before the first spawn: a description without default parts, an empty
        // description, or four bytes where a package should be.
        stage.Actors.Files["chars/player/" + file] = System.Text.Encoding.UTF8.GetBytes(content);
        var player = stage.Spawn();
        // A second player of the same gender meets the same failure, which must not be logged
        // again.
        stage.Spawn();
        Assert.Equal(error, player.Error);
        Assert.NotNull(player.Node.Find("placeholder"));
        Assert.Single(stage.Actors.Warnings, $"[VQ] player man: {error}");
    }

    private static void Rest(PlayerAvatar player)
    {
        // The rest begins with 36, and one End takes it into the loop 37, the state from which the
        // callers go on.
        player.PlayStateMotion(36, 37, 38, true);
        End(player);
    }

    /// <summary>Lets the motion come to its end.</summary>
    private static void End(PlayerAvatar player) => player.Animator!.Advance(1.7f);
}
