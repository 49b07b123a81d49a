using System.Text.Json;

namespace VQ.World;

/// <summary>What the festival town gets once a camera looks at it: its trees, snowfall, fireworks, footprints and lights.</summary>
internal static class FestivalTown
{
    private const string LanternLight = "Lantern light";
    private const int MostLights = 40;
    private const float LightReach = 6;     // metres, as in Shaders/Winter.glsl

    /// <param name="Lights">Places that shine on the ground and the walls.</param>
    /// <param name="Snow">Two opposite corners of the ground that lies deep in snow, or none.</param>
    private sealed record Description(Vector3[] Lights, Vector3[] Snow);

    public static Node Open(LoadedMap map, Camera camera)
    {
        var town = new Node("Town", map.Node);
        if (DressingFile.Read("RererFestival/Town", Parse) is { } description) Furnish(map, town, description);
        if (Boot.HasArg("-offline")) map.Node.Add<RererOfflineSnow>();
        RererFineSnow.Create(map);
        RererFireworks.Place(map, camera);
        new Node("Rerer snow tracks", map.Node).Add<RererSnowTracks>().Init(map);
        FestivalLanterns.Place(map, town);
        PublishLights(town);
        map.AtRelease(static () =>
        {
            Shader.SetGlobal("_EaveCount", 0);
            Shader.SetGlobal("_PlazaSnow", Vector4.Zero);
        });
        return town;
    }

    private static Description Parse(JsonElement root) => new(root.Positions("lights"), root.Positions("snow"));

    private static void Furnish(LoadedMap map, Node town, Description description)
    {
        var modelled = map.Ground(MarketPlaces.TreeModelledAt);
        var plaza = new Node("Christmas plaza", town) { Position = map.Ground(MarketPlaces.GreatTree) - modelled };
        ChristmasTree.Build(map, plaza, modelled);
        foreach (var (place, scale) in MarketPlaces.MarketTrees) PlaceMarketTree(plaza, map.Ground(place) - modelled * scale, scale);
        foreach (var light in description.Lights) new Node(LanternLight, town).Position = light;
        if (description.Snow.Length > 0) Shader.SetGlobal("_PlazaSnow", Area(description.Snow, margin: 0));
    }

    private static void PlaceMarketTree(Node plaza, Vector3 position, float scale)
    {
        var tree = plaza.Copy(plaza.Parent);
        tree.Name = "Market Christmas tree";
        tree.Scale = new Vector3(scale);
        tree.Position = position;
    }

    private static void PublishLights(Node town)
    {
        var places = town.Children.Where(child => child.Name == LanternLight).Take(MostLights).Select(light => light.WorldPosition).ToArray();
        var slots = new Vector4[MostLights];
        for (var i = 0; i < places.Length; i++) slots[i] = new Vector4(places[i], 1);
        Shader.SetGlobal("_EaveLights", slots);
        Shader.SetGlobal("_EaveCount", places.Length);
        Shader.SetGlobal("_EaveArea", Area(places, LightReach));
    }

    /// <summary>Least x and z, then the greatest.</summary>
    private static Vector4 Area(Vector3[] places, float margin)
    {
        var box = Bounds.Around(places);
        return new Vector4(box.Min.X - margin, box.Min.Z - margin, box.Max.X + margin, box.Max.Z + margin);
    }
}
