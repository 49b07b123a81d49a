/*
 * Tests how WorldActors fills a map with people and with the player's hero. The constructor builds
 * a world in memory with maps 5 and 6, tables of static people and an index of two models, then
 * listens to the log. Each test enables the actors, enters a map and runs frames until a counter
 * or a motion shows that loading or walking is over. Much of the state is static, so it is reset
 * before and after each test.
 */
using System.Text;
using VQ.Game.Tests.World;

namespace VQ.Game.Tests.Actors;

public sealed class WorldActorsTests : IDisposable
{
    private readonly MapWorld world = new MapWorld(window: false).Add(5, new TestMap()).Add(6, new TestMap());
    private readonly List<string> log = [];

    public WorldActorsTests()
    {
        PlayerGender.ResetAll();
        ActorKinds.Reset();
        foreach (var (path, file) in People.Files()) world.Add(path, file);
        // Person i stands at x = 4000 + 100 * i + 0.5, so the second is at 4200.5, where the test
        // asks the grid for the height. The first has "0" for a name and the last is of kind 2.
        // The other names hold ^s, which is shown as a blank.
        var people = Enumerable.Range(1, 13)
            .Select(i => $"""["5","{(i == 13 ? 2 : 1)}","{(i == 1 ? "0" : $"Old^sWang {i}")}","{i}","{4000 + i * 100}.5","5000","90"]""");
        world.Add("db/StaticNpc.json",
            Encoding.UTF8.GetBytes($$"""{"data":[{{string.Join(',', people)}},["6","3","Gone","1","4000","4000","0"]]}"""))
            .Add("db/npclist.json", """{"data":[["1","Smith","","7"],["2","Guard","","0"]]}"""u8.ToArray())
            .Add("chars/npc/index.json", """{"1":{"kind":1,"package":"n.vqcm"},"2":{"kind":2,"package":"../1/n.vqcm"}}"""u8.ToArray())
            .Add("chars/npc/1/n.vqcm", Puppet.File().Write());
        Log.Written += Hear;
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        Scene.Clear();
        PlayerGender.ResetAll();
        ActorAssets.Clear();
        ActorKinds.Reset();
        world.Dispose();
    }

    [Fact]
    public void The_maps_people_come_and_go_with_it()
    {
        var actors = WorldActors.Enable(heroWoman: false);
        actors.ReplaceHero = false;
        world.Enter(5).Settle();
        world.Until(() => actors.NpcsLoaded == 13);
        Assert.Contains("[VQ] WorldActors: 13 static NPCs requested for map 5", log);
        Assert.Equal(["", "Old Wang 2", "Old Wang 3"], actors.Npcs.Take(3).Select(npc => npc.DisplayName));
        // The first has no name to show. The thirteenth has one, but is the only person of kind 2.
        Assert.Equal((false, true, false), (actors.Npcs[0].ShowLabel, actors.Npcs[1].ShowLabel, actors.Npcs[12].ShowLabel));
        Assert.Equal(MapWorld.Scene.Grid!.HeightAt(4200.5f, 5000), actors.Npcs[1].PositionCm.Y);

        var seal = actors.AddExtraNpc(1, 9017, 77, "Seal", 4500, 4500)!;
        Assert.Same(seal, actors.AddExtraNpc(1, 9017, 77, "Seal", 4500, 4500));
        world.Until(() => seal.Loaded);
        Assert.Equal(("Seal", true, 14), (seal.DisplayName, seal.ShowLabel, actors.Npcs.Count));
        actors.RemoveExtraNpc(77);
        Assert.Equal((false, 13), (seal.Alive, actors.Npcs.Count));

        world.Enter(6).Settle();
        // The one person of map 6 is of kind 3, which the index of models lacks. The load fails,
        // yet the person still counts in Npcs.
        world.Until(() => actors.NpcsFailed == 1);
        Assert.Equal((0, 1), (actors.NpcsLoaded, actors.Npcs.Count));
        MapWorld.Scene.Leave();
        MapWorld.Frames(2);
        Assert.Empty(actors.Npcs);
        Assert.Null(actors.AddExtraNpc(1, 9017, 77, "Seal", 4500, 4500));
    }

    [Fact]
    public void Offline_the_hero_replaces_the_capsule_once_loaded_and_walks_to_the_given_place()
    {
        var actors = WorldActors.Enable(heroWoman: true);
        world.Enter(5, new Vector3(6000, 0, 6900)).Settle();
        world.Until(() => MapWorld.Scene.Hero == actors.Hero);
        var hero = actors.Hero!;
        Assert.Equal((true, 1), (hero.Woman, hero.Animator!.Motion));
        MapWorld.Scene.RequestMoveTo(new Vector3(5000, 0, 5500));
        // The motion is 1 before the walk too, so without this wait for 3 the next one would end
        // at once.
        world.Until(() => hero.Animator.Motion == 3);
        world.Until(() => hero.Animator.Motion == 1);
        Assert.True(Vector3.Distance(hero.PositionCm with { Y = 0 }, new Vector3(5000, 0, 5500)) < 100);

        world.Enter(6).Settle();        // the hero comes along to the next map
        world.Until(() => MapWorld.Scene.Hero == hero);
    }

    private void Hear(LogLevel level, string text) => log.Add(text);
}
