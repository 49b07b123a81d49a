using System.Numerics;
using static VQ.World.MarketPlaces;

namespace VQ.SampleContent;

/// <summary>
/// The town's share in the holiday market, which the client builds: where walking is blocked, where it is bright, where snow lies.
/// </summary>
internal static class FestivalGround
{
    /// <summary>Opposite corners.</summary>
    public static readonly Vector3[] DeepSnow = [new(22, 0, 26), new(146, 0, 168)];

    public static void Block(Stage stage)
    {
        for (var turn = 0; turn < 180; turn += 30) stage.Block(GreatTree, new(4.2f, 1.15f), turn);
        foreach (var (place, scale) in MarketTrees) stage.Block(place, new Vector2(3.2f * scale));
        foreach (var stall in TrainingMarket) stage.Block(stall, new(1.75f, 1.2f));
        stage.Block(SleighPosition, new(2.3f, 0.8f));
        foreach (var figure in (Vector2[])[SantaSpot, SnowmanSpot, StagSpot, CalfSpot, .. PlazaSnowmen]) stage.Block(figure, new(0.45f));
        foreach (var post in CanopyPosts.SelectMany(row => row)) stage.Block(post, new(0.15f));
    }

    /// <summary>The higher one hangs, the less of it reaches the ground.</summary>
    public static IEnumerable<Vector3> Lights(Stage stage)
    {
        foreach (var stall in TrainingMarket) yield return Above(stall - new Vector2(0, 2.6f), 3.1f);
        foreach (var (place, _) in MarketTrees) yield return Above(place, 3.8f);
        for (var i = 0; i < 7; i++) yield return Above(GreatTree + new Vector2(float.SinPi(i / 3.5f), float.CosPi(i / 3.5f)) * 5.5f, 3.5f);
        yield return Above(SleighPosition - new Vector2(0, 2.5f), 3.8f);
        foreach (var post in CanopyPosts.SelectMany(row => row)) yield return Above(post, 3.9f);

        Vector3 Above(Vector2 place, float height) => new(place.X, stage.Ground(place.X, place.Y) + height, place.Y);
    }
}
