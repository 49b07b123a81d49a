/*
 * Builds the tree part by part as a coroutine, yielding between tiers so that the work is spread
 * out. The part methods add shapes to one shared batch in the tree's own space, with the trunk's
 * foot at the origin; Part moves them to the foot and uploads them. Bulbs bypass the batch, so
 * their positions include the foot already. Boughs, lights and ornaments take their places from
 * Outline, a cone, and Luck varies them in a repeatable way.
 */
using System.Collections;
using static VQ.World.MarketColors;

namespace VQ.World;

/// <summary>The great tree of the plaza: tiers of snowy boughs, wound with lights, a star on top and parcels beneath.</summary>
internal sealed class ChristmasTree
{
    /// <summary>
    /// Top is the height of the trunk's end; the star rises above it.
    /// </summary>
    public const float Radius = 4.2f, Top = 12.6f;      // metres; the radius is that of the lowest boughs

    private const int Tiers = 9, Parcels = 15;
    private const float Lowest = 1.5f;      // metres

    private readonly MarketSite site;
    private readonly ShapeBatch b;
    private readonly Vector3 foot;

    private ChristmasTree(LoadedMap map, Node plaza, Vector3 foot)
    {
        site = new MarketSite(map, plaza, map.NewMaterial(FestivalLanterns.BodyShader));
        b = site.Batch;
        this.foot = foot;
    }

    /// <summary>Gives the plaza the tree's parts as its children, standing on a point of the plaza's own space.</summary>
    public static IEnumerator Build(LoadedMap map, Node plaza, Vector3 foot) => new ChristmasTree(map, plaza, foot).Build();

    private IEnumerator Build()
    {
        Part("Snow bank", SnowBank);
        Part("Trunk", () => b.Rod(default, new(0, Top, 0), 0.5f, 0.05f, Timber, 10));
        for (var tier = 0; tier < Tiers; tier++)
        {
            // The lambda captures the loop variable, which works because Part calls it at once.
            Part($"Boughs {tier + 1}", () => Tier(tier));
            yield return null;
        }
        Part("Garland", Garland);
        Part("Baubles", Baubles);
        yield return null;
        site.UploadBulbs("Fairy lights", FairyLights(), 0.36f);
        Part("Star", Star);
        site.UploadBulbs("Star glow", [foot + new Vector3(0, Top + 0.85f, 0)], 2.4f, Color.Bytes(255, 170, 60));
        for (var i = 0; i < Parcels; i++) Part($"Parcel {i + 1}", () => Parcel(i));
    }

    /// <summary>
    /// Transforms from vertex 0, so the batch must hold nothing but this part when it starts;
    /// anything left over would be moved by the foot again.
    /// </summary>
    private void Part(string name, Action build)
    {
        build();
        b.Transform(0, Matrix4x4.CreateTranslation(foot));
        site.Upload(name);
    }

    /// <summary>A point of the tree's outline.</summary>
    /// <param name="height">From 0 at the lowest boughs' tips to 1 at the top.</param>
    /// <param name="outside">Metres beyond the tips.</param>
    private static Vector3 Outline(float height, float angle, float outside = 0)
    {
        // The cone narrows evenly: at height 0.5 the reach is 2.1 m and y is 7.05 m.
        var reach = Radius * (1 - height) + outside;
        return new Vector3(MathF.Cos(angle) * reach, float.Lerp(Lowest, Top, height), MathF.Sin(angle) * reach);
    }

    // The same on every machine, from 0 to 1.
    private static float Luck(int index, int salt) => (index * 0.618034f + index * index * 0.137f * salt + salt * 0.414f) % 1;

    private void SnowBank()
    {
        b.Ball(default, new(3.6f, 0.3f, 3.6f), Snow.Shaded(0.8f), 24, 6);
        for (var i = 0; i < 14; i++)
            b.Ball(Outline(0.2f, i * MathF.Tau / 14) with { Y = 0 },
                new Vector3(0.9f, 0.2f, 0.9f) * (0.7f + 0.5f * Luck(i, 1)), Snow, 10, 4);
    }

    private void Tier(int tier)
    {
        // A dark core, so that the tree is not see-through.
        var from = (float)tier / Tiers;
        // At angle 0 the x of the outline is the reach itself, which gives the core's thickness.
        // The core runs up into the tiers above, but not past the trunk's top, which limits the
        // last two tiers.
        var core = Outline(from, 0);
        b.Rod(new(0, core.Y + 0.25f, 0), new(0, Math.Min(Top, core.Y + 3), 0), core.X * 0.62f, 0.03f, FirBough.Shade, 12);
        for (var whorl = 0; whorl < 2; whorl++)
        {
            var height = from + whorl * 0.5f / Tiers;
            // From 21 boughs at the bottom down to 6 near the top.
            var boughs = (int)(6 + 15 * (1 - height));
            for (var i = 0; i < boughs; i++)
            {
                // A whorl has at most 21 boughs, fewer than 23, so no two boughs of the tree share
                // a number and its luck.
                var number = (tier * 2 + whorl) * 23 + i;
                // The second whorl is shifted by half a bough, and each tier turns by one more
                // radian, so that boughs don't line up above each other.
                var angle = (i + 0.5f * whorl + 0.4f * Luck(number, 2)) * MathF.Tau / boughs + tier;
                var tip = Outline(height + 0.02f * (Luck(number, 3) - 0.5f), angle, 0.35f * Luck(number, 4) - 0.05f);
                FirBough.Build(b, tip, snowy: Luck(number, 5) < 0.6f);
            }
        }
    }

    private void Garland()
    {
        const int Swags = 34;
        // Neighbouring swags share a hook, so the cord has no gaps. The sag shrinks from 0.46 to
        // about 0.05 with the narrowing tree.
        for (var i = 0; i < Swags; i++)
            b.Cord(Hook(i), Hook(i + 1), sag: 0.42f * (1.1f - (float)i / Swags), pieces: 7, 0.04f, Gold, sides: 5, _ => { });

        // Climbs from 0.07 to 0.93 of the height while winding 34 * 0.72 radians, almost four
        // turns, 0.3 m outside the tips.
        static Vector3 Hook(int i) => Outline(0.07f + 0.86f * i / Swags, i * 0.72f, 0.3f);
    }

    private void Baubles()
    {
        const int Count = 84;
        ReadOnlySpan<Color> colors = [Velvet, Gold, Color.Bytes(226, 48, 62), Color.Bytes(70, 150, 214), Gold];
        for (var i = 0; i < Count; i++)
        {
            // Evenly over the cone: most of it is low down.
            var height = 0.92f * (1 - MathF.Sqrt((i + 0.5f) / Count));
            var radius = 0.13f + 0.1f * (1 - height) + 0.04f * Luck(i, 6);
            // Each step turns about 137.5 degrees, which scatters successive baubles around the
            // tree. Gold is listed twice and so gets two in five.
            b.Ball(Outline(height, i * 2.399963f, 0.12f) - new Vector3(0, 0.15f, 0), new Vector3(radius), colors[i % colors.Length], 10, 6);
        }
    }

    private List<Vector3> FairyLights()
    {
        const int Count = 260, Turns = 9;
        var lights = new List<Vector3>();
        for (var i = 0; i < Count; i++)
        {
            // The root makes lights denser towards the wide bottom: the first sits at 0.92, the
            // last close to 0. The angle follows the height, so they form a spiral of up to 8.6
            // turns, with the sine as a slight wave.
            var height = 0.96f * (1 - MathF.Sqrt((i + 0.5f) / Count));
            lights.Add(foot + Outline(height + 0.008f * MathF.Sin(i * 1.3f), -height * Turns * MathF.Tau, 0.22f));
        }
        return lights;
    }

    // Two, across each other, so that it is a star from every side.
    private void Star()
    {
        var middle = new Vector3(0, Top + 0.85f, 0);
        b.Rod(new(0, Top - 0.3f, 0), middle, 0.1f, 0.04f, Gold);
        foreach (var across in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitZ])
            for (var corner = 0; corner < 10; corner++)
                foreach (var side in ShapeBatch.BothSides)
                {
                    var color = corner % 2 == 0 ? Candle : Gold;
                    // Two raised middles, 0.2 m to either side of the star's plane, give it
                    // thickness. The face takes the three vertices just added, so nothing may be
                    // added in between.
                    b.Add(middle + Vector3.Cross(across, Vector3.UnitY) * (0.2f * side), color);
                    b.Add(Rim(corner, across), color);
                    b.Add(Rim(corner + 1, across), color);
                    b.Face(b.VertexCount - 3, b.VertexCount - 2, b.VertexCount - 1);
                }

        // Even corners are the five points, odd ones the notches. Corner 0 points straight up, and
        // corner 10 falls on it again, which closes the rim.
        Vector3 Rim(int corner, Vector3 across) =>
            middle + (across * float.SinPi(corner / 5f) + Vector3.UnitY * float.CosPi(corner / 5f)) * (corner % 2 == 0 ? 0.9f : 0.38f);
    }

    private void Parcel(int i)
    {
        ReadOnlySpan<Color> wraps = [Cranberry, Pine, Color.Bytes(62, 96, 176), Velvet, Snow];
        // Half sizes: placing the centre at half.Y makes the parcel stand on the ground.
        var half = new Vector3(0.3f + 0.2f * Luck(i, 7), 0.22f + 0.26f * Luck(i, 8), 0.3f + 0.14f * Luck(i, 9));
        var wrap = wraps[i % wraps.Length];
        b.Gift(new(0, half.Y, 0), half, wrap, wrap == Snow ? Cranberry : Gold);
        if (i % 3 == 0) b.Gift(new(0.1f, 0.2f, -half.Z - 0.3f), new(0.22f, 0.2f, 0.2f), wraps[(i + 2) % wraps.Length], Gold);
        // One slot of 24 degrees for each parcel, with a shift of less than half a slot, keeps
        // their order around the trunk.
        var angle = (i + 0.5f * Luck(i, 10)) * MathF.Tau / Parcels;
        var outwards = -90 - float.RadiansToDegrees(angle);
        // Moves the parcel and its small companion together, 3.78 m from the trunk and up to 25
        // degrees off the outward direction. Part adds the tree's foot afterwards.
        b.Transform(0, MarketSite.Standing(Outline(0.1f, angle) with { Y = 0 }, outwards + 50 * (Luck(i, 11) - 0.5f), 1));
    }
}
