/*
 * Tests how a kind number becomes a monster, an NPC, a pet or a map object: the description that
 * ActorKinds finds, the package it names and the motions the finished actor plays. Files are
 * in-memory entries of the ActorStage, written before they are asked for, and a load then moves on
 * with the stage's frames until the actor is Loaded or Failed. ActorKinds and Db hold static
 * state, which is cleared before and after a test; otherwise a kind remembered from one test could
 * answer in the next.
 */
using System.Text;
using VQ.SampleContent;

namespace VQ.Game.Tests.Actors;

public sealed class KindActorTests : IDisposable
{
    private readonly ActorStage stage = new();

    public KindActorTests()
    {
        ActorKinds.Reset();
        Db.Clear();
        // Entry a has a negative scale, b repeats a name and steps out of its folder, c is no
        // object and d names no package. The tests rely on the odd entries not spoiling the
        // others.
        Write("chars/mon/index.json", """
            {"a": {"kind": 1, "name": "Wolf", "package": "wolf.vqcm", "scale": -2, "tall": 100, "motionId": 9},
             "b": {"kind": 65, "name": "Wolf", "package": "../shared/a.vqcm"}, "c": 7, "d": {"kind": 9}}
            """);
        // The motions of a monster, but for running and being thrown, and those of an NPC and a pet.
        stage.Files["chars/mon/1/wolf.vqcm"] = stage.Files["chars/npc/5/wolf.vqcm"] = Animal(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11);
    }

    public void Dispose()
    {
        stage.Dispose();
        ActorKinds.Reset();
        Db.Clear();
    }

    [Fact]
    public void A_kind_is_described_by_the_index_its_own_file_and_the_tables()
    {
        Write("chars/mon/12/kind.json", """{"kind": 12, "name": "Bear", "package": "bear.vqcm", "scale": 2}""");
        // A scale of -2 counts as 1. A package path starts at the kind's own folder, so
        // ../shared/a.vqcm leads from chars/mon/65 to chars/mon/shared. Kind 12 is not in the
        // index and comes from its own file.
        Assert.Equal(("Wolf", 1f, "chars/mon/1/wolf.vqcm"), Of(1));
        Assert.Equal(("Wolf ", 1f, "chars/mon/shared/a.vqcm"), Of(65));
        Assert.Equal(("Bear", 2f, "chars/mon/12/bear.vqcm"), Of(12));

        // The row for 1 replaces name, scale and motion id (9 becomes 1), even though this kind
        // has been looked up before. In the row for 65 the empty name and the unreadable scale x
        // leave the earlier values standing.
        Db.Store(Db.Parse("monsterlist", """{"data":[["1","หมาป่า","","","","1","","1.5"],["65","","","","","","","x"]]}"""));
        Assert.Equal(("หมาป่า", 1.5f, "chars/mon/1/wolf.vqcm"), Of(1));
        Assert.Equal(("Wolf ", 1f, "chars/mon/shared/a.vqcm"), Of(65));
        Assert.Equal(1, Find(true, 1).MotionId);

        (string, float, string?) Of(int kind)
        {
            var info = Find(true, kind);
            return (info.Name, info.Scale, info.Package);
        }
    }

    [Fact]
    public void A_kind_that_is_nowhere_is_looked_for_once()
    {
        // 77 is found nowhere, while 9 is listed without a package. Both come back as an info with
        // an Error, not as null.
        Assert.Equal("kind 77 is not in chars/mon/index.json", Find(true, 77).Error);
        Assert.Equal("no model exported", Find(true, 9).Error);
        Find(true, 77);
        Find(false, 12);
        Find(false, 13);
        // Misses are remembered too: 77 was asked for twice and read once, and two NPC kinds share
        // one try at the missing index and one warning.
        Assert.Equal((1, 1), (stage.Reads["chars/mon/77/kind.json"], stage.Reads["chars/npc/index.json"]));
        Assert.Equal(["[VQ] chars/npc/index.json not found; falling back to the per-kind kind.json files"], stage.Warnings);
    }

    [Fact]
    public void A_monster_does_what_it_was_told_before_it_had_a_model()
    {
        var monster = ActorFactory.SpawnMonster(1, null);
        Assert.Equal(("Monster 1", false), (monster.Node.Name, monster.Loaded));
        Assert.NotNull(monster.Node.Find("placeholder"));
        // The order arrives while there is just a capsule and must be kept until the model comes.
        monster.PlayMotion("run");
        ActorStage.Until(() => monster.Loaded);
        Assert.Equal((2, 2), (monster.Animator!.Motion, monster.Animator.BaseMotion));      // it can't run, so it walks
        Assert.Equal(1.15f, monster.LabelHeightM, 1e-5);
        // Blow 7 falls back to attack motion 3. Its clip of 10 frames is over within the second
        // that follows, and then the walk goes on.
        Assert.True(monster.Attack(7));
        Assert.Equal(3, monster.Animator.Motion);
        monster.Animator.Advance(1);
        Assert.Equal(2, monster.Animator.Motion);
    }

    [Theory]
    [InlineData(false, 0, 9, 10)]
    [InlineData(true, 0, 8, 11)]
    [InlineData(true, 1, 9, 10)]        // this one has no motions for it, so it just falls
    public void A_monster_dies_and_lies_until_it_is_revived(bool fly, int lacksFlight, int falls, int lies)
    {
        // The package must be replaced before the spawn reads it. It lacks 8 and 11, so even a
        // death with fly has to use 9 and 10.
        if (lacksFlight == 1) stage.Files["chars/mon/1/wolf.vqcm"] = Animal(1, 2, 3, 5, 9, 10);
        var monster = ActorFactory.SpawnMonster(1, null);
        ActorStage.Until(() => monster.Loaded);
        var ended = new List<int>();
        monster.MotionEnded += ended.Add;
        monster.Die(fly);
        Assert.Equal(falls, monster.Animator!.Motion);
        // A dead monster ignores the order to walk and refuses both blow and hit. Hit is tried
        // because Attack returns false; after a true, || would stop.
        monster.PlayMotion("walk");
        Assert.False(monster.Attack(0) || monster.Hit(0));
        for (var i = 0; i < 4; i++) monster.Animator.Advance(1);
        Assert.Equal((lies, true), (monster.Animator.Motion, monster.Animator.IsFinished));
        // Four seconds pass, yet falling and lying each report their end once: lying does not
        // loop, it just stays finished.
        Assert.Equal([falls, lies], ended);
        monster.Revive();
        Assert.Equal((1, false), (monster.Animator.Motion, monster.Dead));
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(6, false)]
    public void Some_people_answer_a_click(int kind, bool answers)
    {
        // Both kinds point to the same package through ../5/wolf.vqcm, so a different answer can't
        // come from the motions in the file.
        Write($"chars/npc/{kind}/kind.json", $$"""{"kind": {{kind}}, "package": "../5/wolf.vqcm"}""");
        var npc = ActorFactory.SpawnNpc(kind, null);
        ActorStage.Until(() => npc.Loaded);
        // Click comes before Motion in the tuple, and items are evaluated from left to right, so
        // the motion read is the one after the click.
        Assert.Equal((answers, answers ? 2 : 1), (npc.Click(), npc.Animator!.Motion));
    }

    /// <summary>
    /// The numbers after plays are the motions in the package. Running is 4, or 2 where that is
    /// missing; dying is 9, or else 1; the unknown name gives 1. Of these, just 9 is played without
    /// a loop.
    /// </summary>
    [Theory]
    [InlineData("run", 4, 1, 2, 4, 9)]
    [InlineData("run", 2, 1, 2)]
    [InlineData("die", 9, 1, 9)]
    [InlineData("die", 1, 1, 2)]
    [InlineData("dance", 1, 1, 2)]
    public void A_pet_makes_do_with_the_motions_it_has(string name, int plays, params int[] has)
    {
        stage.Files["chars/pet/cat.vqcm"] = Animal(has);
        var pet = ActorFactory.NewActor<PetActor>(null, "cat");
        ActorSystem.Run(pet.Load(new KindInfo { Package = "chars/pet/cat.vqcm" }));
        pet.PlayMotion(name);
        ActorStage.Until(() => pet.Loaded);
        Assert.Equal((plays, plays != 9), (pet.Animator!.Motion, pet.Animator.IsLooping));
    }

    [Fact]
    public void A_gate_is_named_after_its_source_model()
    {
        var gate = ActorFactory.NewActor<MapObjectActor>(null, "gate");
        ActorSystem.Run(gate.Load("siege", "Gate01.CHX", 0));
        ActorStage.Until(() => gate.Failed);
        // The stage has no such file, so the load fails, and the message shows the path made from
        // the source name: in lower case, with .vqcm in place of .CHX.
        Assert.Equal("npc 0: package chars/siege/gate01.vqcm: file not found", gate.Error);
    }

    [Fact]
    public void A_damaged_package_leaves_a_capsule_and_one_line_that_names_it()
    {
        stage.Files["chars/mon/1/wolf.vqcm"] = new byte[200];
        var monster = ActorFactory.SpawnMonster(1, null);
        ActorStage.Until(() => monster.Failed);
        // If the failure were reported again in a later frame, these frames would bring out the
        // second line.
        ActorStage.Frames(3);
        Assert.Equal(
        [
            "[VQ] actor Monster 1 failed to load: monster 1: package chars/mon/1/wolf.vqcm: VqcmException: not a VQCM package (placeholder kept)",
        ],
            stage.Warnings);
        Assert.NotNull(monster.Node.Find("placeholder"));
    }

    [Fact]
    public void An_actor_that_goes_while_it_loads_gives_its_package_back()
    {
        var monster = ActorFactory.SpawnMonster(1, null);
        // Waits until the package has been read, so that the load is under way when the node goes.
        ActorStage.Until(() => stage.Reads.ContainsKey("chars/mon/1/wolf.vqcm"));
        monster.Node.Destroy();
        ActorStage.Frames(10);
        // This Load takes a reference of its own, so without it the count must be 0.
        Assert.Equal(0, stage.Load("chars/mon/1/wolf.vqcm")!.Refs - 1);
    }

    private static byte[] Animal(params int[] motions)
    {
        var file = new VqcmFile();
        Puppet.Box(file.Rigid("body", file.Node("root")), new(-0.2f), new(0.2f), -1, _ => []);
        // The motion number also sets the height of the root, so motion 3 puts it at y = 3 and the
        // poses differ from one another.
        foreach (var motion in motions) file.Motion(new VqcmClip($"{motion}", 10).Move("root", 0, new(0, motion, 0)), motion);
        return file.Write();
    }

    /// <summary>
    /// Runs the lookup and returns what its callback got, also for a kind that has an Error. The
    /// callback may come some frames later, hence the wait.
    /// </summary>
    private static KindInfo Find(bool monster, int kind)
    {
        KindInfo? found = null;
        ActorSystem.Run(ActorKinds.Get(monster, kind, info => found = info));
        ActorStage.Until(() => found != null);
        return found!;
    }

    private void Write(string path, string text) => stage.Files[path] = Encoding.UTF8.GetBytes(text);
}
