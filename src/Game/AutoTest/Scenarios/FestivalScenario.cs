/*
 * Walks through the holiday sights and checks that each is really built, moving or lit. Play goes
 * from the town's market to the snow village and on to the night arena, and the two portals have
 * to be taken in that order, since the second is reached from the village. SnowOff and DevaSet run
 * while still in town. Most checks look up scene nodes by name and compare their counts or states,
 * so renaming a node in the scene breaks them.
 */
using System.Collections;
using VQ.Game.Effects;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>An evening out: the holiday market, the Deva set, and through the gates to the snow town and the night arena.</summary>
[Plays("festival")]
internal sealed class FestivalScenario : ItemScenario
{
    private const int Village = 1, Arena = MapLoader.NightArena;
    private const string SnowOption = "vq.opt.snow";

    private static readonly int[] devaPieces = [25_900, 23_900, 27_900];

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Market();
        yield return SnowOff();
        yield return DevaSet();
        yield return Through(portal: 1040, at: new(9_200, 4_000), Village);
        Need("Ridge and eave snow");
        yield return Shot("village");
        yield return Through(portal: 1042, at: new(25_600, 28_800), Arena);
        Check(WorldScene.I!.Map!.Terrain!.Pages.TrueForAll(page => page.Mat.Has("_LampPools")), "ground without night");
        Check(Need("Arena lanterns").Children.Count(child => child.Name == "Lantern mesh") == 7, "not seven lantern meshes");
        yield return Warp(27_300, 27_300);
        // Swarms without particles are left out, so a glade whose renderer exists but is empty
        // fails the check.
        Check(Scene.All<ParticleRenderer>().Count(swarm => swarm.Count > 0) == 6, "not all six glades have fireflies");
        yield return Shot("arena", after: 1);
    }

    private IEnumerator Market()
    {
        Step("the market");
        Check(Need("Town/Christmas plaza").Children.Count == 31, "the great tree lacks parts");
        yield return Warp(8_900, 9_000);
        var tracks = Need("Rerer snow tracks").Get<RererSnowTracks>()!;
        // The tracks may already hold prints from the warp or earlier steps, so only the growth
        // counts: from 4, the wait needs 6 or more, and the hero at rest.
        var before = tracks.Steps;
        Sync.MoveHeroTo(new Vector3(8_950, 0, 9_500));
        yield return Wait(() => tracks.Steps > before + 1 && !Sync.HeroMoving, 15, "footprints");
        Check(Need("Rune aura").Get<NpcRuneAura>()!.Hue == RuneHue.Violet, "the coin exchanger's seal is not violet");
        Check(RererFireworks.ServerSeconds!() != null, "the fireworks don't follow the server's clock");
        yield return Shot("market");
    }

    private IEnumerator SnowOff()
    {
        Step("the option stops the snow, and the prints stay");
        var flakes = Need("Rerer fine snowfall").Get<MeshRenderer>()!;
        Check(flakes.Enabled && Sync.WeatherShown == "snow", "no snow falls");
        // The option works in reverse: 1 turns the snow off and 0 brings it back.
        Settings.Set(SnowOption, 1);
        yield return Wait(() => !flakes.Enabled && Sync.WeatherShown == "none", 10, "the end of both snowfalls");
        // Indices left in the mesh mean that there are still prints to draw, not just an empty
        // node that stayed.
        Check(Need("Rerer snow tracks").Get<MeshRenderer>()!.Mesh!.IndexCount(0) > 0, "the footprints have gone with the snow");
        // Put back, because the setting would otherwise outlast this step and carry over into the
        // village.
        Settings.Set(SnowOption, 0);
    }

    private IEnumerator DevaSet()
    {
        Step("the Deva set");
        var bagPlace = 0;
        foreach (var piece in devaPieces)
        {
            // Runs before each of the three pieces, so the mist must be absent with none, one and
            // two of them worn.
            Check(Find("Deva elements") == null, "the mist shows before the set is whole");
            Mock($"loot {piece}");
            yield return ItemOp(() => ItemCount(piece) == 1, "a piece of the set");
            bagPlace = PosOf(piece);
            Bag.Activate(bagPlace, use: true);
            // Wearing a piece moves it out of its bag cell, so a changed position is the sign that
            // the server agreed.
            yield return ItemOp(() => PosOf(piece) != bagPlace, "the piece to be worn");
        }
        yield return Wait(() => Find("Deva elements") != null, 10, "the set's mist");
        yield return Shot("deva", after: 1);
        // By now PosOf gives the place where the piece is worn, and activating it there takes it
        // off; one missing piece must end the mist.
        Bag.Activate(PosOf(devaPieces[0]), use: true);
        yield return Wait(() => Find("Deva elements") == null, 10, "the end of the mist");
    }

    /// <param name="at">Near the portal, in cm.</param>
    private IEnumerator Through(int portal, Vector2 at, int map)
    {
        Step($"to map {map}");
        // The keeper is spoken to just once, without a retry, so the hero has to be put near the
        // portal first.
        yield return Warp(at.X, at.Y);
        Sync.AutoConfirmPortal = true;
        Check(Sync.TalkToPortal(portal), $"portal {portal} has no keeper");
        yield return OnMap(map, 90, "through the portal");
    }
}
