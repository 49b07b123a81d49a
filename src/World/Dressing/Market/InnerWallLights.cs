/*
 * Hangs lanterns and bulb strings along wall runs read from a dressing file. Hang collects lantern
 * places in anchors and mounts and draws cords into the site's batch, where AddBulb, passed to
 * Cord, adds the bulbs. Build uploads that batch before it asks for glows, because UploadBulbs
 * writes its dots into the same batch.
 */
using System.Collections;
using System.Text.Json;

namespace VQ.World;

/// <summary>Large lanterns along the inside of the town's walls, with strings of coloured bulbs from one to the next.</summary>
internal sealed class InnerWallLights(MarketSite site)
{
    private const float LanternScale = 1.45f, LanternGap = 7, BulbGap = 0.85f;      // the gaps in metres, at most

    private readonly List<Vector3> anchors = [];
    private readonly List<Vector3> mounts = [];
    private readonly List<Vector3> bulbs = [];

    private readonly record struct WallRun(Vector3 A, Vector3 B);

    public IEnumerator Build()
    {
        foreach (var run in DressingFile.Read("RererFestival/InnerWalls17", Runs) ?? [])
        {
            yield return null;
            Hang(run);
        }
        FestivalLanterns.BuildLanterns(site.Map, site.Map.Node, anchors, "Rerer inner wall lanterns", mounts, LanternScale);
        yield return null;
        site.Upload("Rerer inner wall strings");
        site.UploadBulbs("Rerer inner wall coloured lights", bulbs, 0.46f);
        site.UploadBulbs("Rerer inner wall lantern glow", anchors, 1.05f, Color.Bytes(255, 147, 53));
    }

    private static WallRun[] Runs(JsonElement root) => root.List("runs", run => new WallRun(run.Position("a"), run.Position("b")));

    private void Hang(WallRun run)
    {
        var along = (run.B - run.A).Unit();
        // The order of A and B chooses the side: a run towards +x is offset towards -z. A and B
        // must differ in x or z, or there is no direction to take.
        var offWall = Vector3.Cross(Vector3.UnitY, along).Unit();
        var shift = offWall * 0.69f - Vector3.UnitY * 0.48f;
        var start = run.A + along * 0.43f + shift;
        var end = run.B - along * 0.43f + shift;
        // Rounding up keeps gaps within LanternGap: 20 m gives 3 spans of 6.67 m, hence 4
        // lanterns. At least 1 span keeps k / spans from dividing by zero.
        var spans = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(start, end) / LanternGap));
        for (var k = 0; k <= spans; k++)
        {
            var hook = Vector3.Lerp(start, end, (float)k / spans);
            anchors.Add(hook - Vector3.UnitY * 0.638f);
            mounts.Add(hook - offWall * 0.68f);
            if (k == spans) break;
            var next = Vector3.Lerp(start, end, (k + 1f) / spans);
            var pieces = Math.Max(3, (int)MathF.Ceiling(Vector3.Distance(hook, next) / BulbGap));
            site.Batch.Cord(hook, next, sag: 0.35f, pieces, 0.022f, Color.Bytes(106, 85, 55), sides: 5, AddBulb);
        }
    }

    private void AddBulb(Vector3 joint)
    {
        var bulb = joint - Vector3.UnitY * 0.077f;
        // The count is read before the bulb is added, so it equals the index by which UploadBulbs
        // later colours the glow.
        site.Batch.Ball(bulb, new(0.06f, 0.082f, 0.06f), MarketColors.Bulb(bulbs.Count), 8, 5);
        bulbs.Add(bulb);
    }
}
