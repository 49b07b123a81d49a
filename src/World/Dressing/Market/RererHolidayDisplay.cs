/*
 * Builds the market in steps that the loader can spread out, adding each feature to one shared
 * batch and uploading it under a name. StringLights has to be called for the eaves first, since it
 * only collects cords and bulbs; Finish then uploads those, places the figures, and hands over to
 * the wall lights, the stalls and the canopy. Whatever is in the batch at an upload becomes part
 * of that mesh, so each step must finish and upload before another starts.
 */
using System.Collections;
using static VQ.World.MarketColors;
using static VQ.World.MarketPlaces;

namespace VQ.World;

/// <summary>
/// Builds the holiday market of the festival town while it loads. Nothing is left to chance, and nothing moves afterwards.
/// </summary>
/// <param name="body">The material of the wall lanterns, which shows the colours of vertices.</param>
internal sealed class RererHolidayDisplay(LoadedMap map, Material? body)
{
    private const float StallScale = 1.12f;

    private readonly MarketSite site = new(map, map.Node, body);
    /// <summary>
    /// Bulbs under the eaves, already in map coordinates. Those on figures are kept apart in the
    /// site, which moves them with their figure and gives them a smaller glow.
    /// </summary>
    private readonly List<Vector3> bulbs = [];

    /// <summary>Hangs a string of lights under an eave, if it is a level one of fair length around the plaza.</summary>
    public void StringLights(Vector3 a, Vector3 b)
    {
        var middle = (a + b) / 2;
        var length = Vector3.Distance(a, b);
        // Both ends may differ by at most 0.55 m in height, and the length must be 3 to 18 m. The
        // bounds on x and z apply to the middle, so one end may lie outside.
        if (middle.X is < 48 or > 128 || middle.Z is < 42 or > 140 || Math.Abs(a.Y - b.Y) > 0.55f || length is < 3 or > 18) return;
        // Rounding up keeps the pieces within 0.83 m: a 10 m eave gets 13.
        site.Batch.Cord(a, b, sag: 0.33f, (int)MathF.Ceiling(length / 0.83f), 0.02f, Color.Bytes(69, 67, 62), sides: 4,
            joint => bulbs.Add(joint - new Vector3(0, 0.065f, 0)));
    }

    /// <summary>Builds all the rest. The loader may pause wherever it yields.</summary>
    public IEnumerator Finish()
    {
        yield return null;
        site.Upload("Rerer festive light cords");
        PlazaFigures();
        yield return null;
        PhotoFigures();
        yield return null;
        site.UploadBulbs("Rerer six-colour bulbs", bulbs, 0.3f);
        // Comes after both groups of figures, because their bulbs are complete and in map
        // coordinates only once PlaceFigure has returned.
        site.UploadBulbs("Rerer figure fairy lights", site.FigureBulbs, 0.145f);
        yield return new InnerWallLights(site).Build();
        yield return ChristmasMarket();
    }

    private void PlazaFigures()
    {
        new Snowman(Scale: 1.3f, Yaw: -18, Scarf: Color.Bytes(202, 44, 64)).Build(site, PlazaSnowmen[0]);
        new Snowman(Scale: 1.05f, Yaw: 25, Scarf: Color.Bytes(30, 155, 153)).Build(site, PlazaSnowmen[1]);
        new Snowman(Scale: 1.14f, Yaw: 145, Scarf: Color.Bytes(80, 102, 196)).Build(site, PlazaSnowmen[2]);
        site.Upload("Rerer plaza snowmen");
    }

    private void PhotoFigures()
    {
        new Snowman(Scale: 0.84f, Yaw: -8, Scarf: Color.Bytes(202, 79, 42), Cap: Pine, Pompom: Gold).Build(site, SnowmanSpot);
        // The builder must fill the site's own list: PlaceFigure moves just the bulbs added to
        // that list during this call.
        site.PlaceFigure(SantaSpot, yaw: -8, scale: 1.09f, () => Santa.Build(site.Batch, site.FigureBulbs));
        site.PlaceFigure(StagSpot, yaw: 60, scale: 1.11f, () => new Reindeer(site.Batch, calf: false).Build(site.FigureBulbs));
        site.PlaceFigure(CalfSpot, yaw: 36, scale: 0.72f, () => new Reindeer(site.Batch, calf: true).Build(site.FigureBulbs));
        site.Upload("Rerer Christmas photo spot");
    }

    private IEnumerator ChristmasMarket()
    {
        var timber = map.NewMaterial("RererFestival/MarketTimber");
        // Without the texture the stalls are still built, only with no oak set on their material.
        // Repeat lets the grain continue beyond one width of the picture.
        if (Resources.Texture("RererFestival/RererOak") is { } oak)
        {
            oak.Wrap = TextureWrap.Repeat;
            timber?.Set("_Oak", oak);
        }
        var lanterns = new List<Vector3>();
        // The index serves as the stall's stock, which must stay within 0 to 5, so the six places
        // use each value once.
        foreach (var (stock, place) in TrainingMarket.Index())
        {
            yield return null;
            var stall = new MarketStall(site.Batch, stock);
            // Each stall is a mesh of its own because the position, rotation and scale that the
            // timber's shader receives belong to one renderer.
            site.FinishTimber($"Rerer market stall {stock + 1}", timber, place, BoothYaw, StallScale, lit: true, stall.Build);
            // Scales and moves the lantern's place but does not turn it, which agrees with the
            // stall only while BoothYaw is 0. For side -1 the offset is (-1.4, 2.16, -1.55).
            lanterns.Add(map.Ground(place) + StallScale * MarketStall.LanternAt(-1));
            lanterns.Add(map.Ground(place) + StallScale * MarketStall.LanternAt(1));
        }
        site.UploadBulbs("Rerer market amber lanterns", lanterns, 0.57f, Candle);
        yield return null;
        site.FinishTimber("Rerer gift sleigh", timber, SleighPosition, yaw: 182, scale: 1.13f, lit: false, () => Sleigh.Build(site.Batch));
        yield return new PlazaCanopy(site).Build();
        yield return null;
        ContactShadows();
    }

    private void ContactShadows()
    {
        // Sizes are half extents along the map's axes and take no account of a figure's yaw. A
        // stall's shadow is 5.16 by 3.6 m.
        foreach (var stall in TrainingMarket) Shadow(stall, 2.58f, 1.8f);
        Shadow(SleighPosition, 2.85f, 1.38f);
        Shadow(SnowmanSpot, 0.84f, 0.66f);
        Shadow(SantaSpot, 0.94f, 0.72f);
        Shadow(StagSpot, 1.12f, 0.77f);
        Shadow(CalfSpot, 0.65f, 0.49f);
        var shade = map.NewMaterial("RererFestival/Footprint");
        shade?.Set("_SoftShadow", 1);
        site.Upload("Rerer market contact shadows", shade);
    }

    private void Shadow(Vector2 place, float halfWidth, float halfDepth)
    {
        var awayFromLight = place + new Vector2(0.2f, 0.28f);
        // The corners go round the edge in order, as a quad needs. Each also travels with its
        // vertex as a value from -1 to 1 that tells the place within the shadow.
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)])
        {
            // Every corner takes its own ground height, so the quad tilts with a slope, and the
            // 0.035 m added below keeps it from flickering against the ground. For the stall at
            // (41.4, 101.7) the first corner is at (39.02, 100.18).
            var ground = map.Ground(awayFromLight + corner * new Vector2(halfWidth, halfDepth));
            site.Batch.Add(ground + new Vector3(0, 0.035f, 0), Color.White, corner);
        }
        site.Batch.CloseQuad();
    }
}
