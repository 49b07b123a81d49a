using System.Collections;
using System.Text.Json;

namespace VQ.World;

/// <summary>What the festival town gets once a camera looks at it: its trees, snowfall, fireworks, footprints and lights.</summary>
internal static class FestivalTown
{
    private const string Name = "Town", LanternLight = "Lantern light";
    private const int MostLights = 40;
    private const float LightReach = 6;     // metres, as in Shaders/Winter.glsl

    /// <param name="Lights">Places that shine on the ground and the walls.</param>
    /// <param name="Snow">Two opposite corners of the ground that lies deep in snow, or none.</param>
    private sealed record Description(Vector3[] Lights, Vector3[] Snow);

    /// <summary>Builds trees and house lanterns during the load, unseen until <see cref="Open"/>. Each yield may be a pause.</summary>
    public static IEnumerator Prepare(LoadedMap map)
    {
        var town = new Node(Name, map.Node) { Active = false };
        yield return FestivalLanterns.Place(map, town);
        yield return null;
        if (DressingFile.Read("RererFestival/Town", Parse) is not { } description) yield break;
        var modelled = map.Ground(MarketPlaces.TreeModelledAt);
        var plaza = new Node("Christmas plaza", town) { Position = map.Ground(MarketPlaces.GreatTree) - modelled };
        yield return ChristmasTree.Build(map, plaza, modelled);
        foreach (var (place, scale) in MarketPlaces.MarketTrees)
            AddSightObstacle(map, PlaceMarketTree(plaza, map.Ground(place) - modelled * scale, scale), place, scale);
        AddSightObstacle(map, plaza, MarketPlaces.GreatTree, 1);
        foreach (var light in description.Lights) new Node(LanternLight, town).Position = light;
        Shader.SetGlobal("_PlazaSnow", Area(description.Snow, margin: 0));
        map.AtRelease(static () => Shader.SetGlobal("_PlazaSnow", Vector4.Zero));
    }

    public static Node Open(LoadedMap map, Camera camera)
    {
        var town = map.Node.Find(Name) ?? new Node(Name, map.Node);
        town.Active = true;
        if (Boot.HasArg("-offline")) map.Node.Add<RererOfflineSnow>();
        RererFineSnow.Create(map);
        RererFireworks.Place(map, camera);
        new Node("Rerer snow tracks", map.Node).Add<RererSnowTracks>().Init(map);
        PublishLights(town);
        map.AtRelease(static () => Shader.SetGlobal("_EaveCount", 0));
        return town;
    }

    private static Description Parse(JsonElement root) => new(root.Positions("lights"), root.Positions("snow"));

    private static Node PlaceMarketTree(Node plaza, Vector3 position, float scale)
    {
        var tree = plaza.Copy(plaza.Parent);
        tree.Name = "Market Christmas tree";
        tree.Scale = new Vector3(scale);
        tree.Position = position;
        return tree;
    }

    // All parts of a tree fade out together. The copies of a tree share meshes, so the tree's number is stored in a property block
    // of its own.
    private static void AddSightObstacle(LoadedMap map, Node tree, Vector2 place, float scale)
    {
        var whole = new PropertyBlock();
        // Baubles and the star hang a little further out than the boughs.
        whole.Set("_Thing", map.Obstacles.Add(map.Ground(place), (ChristmasTree.Radius + 0.7f) * scale, scale, ChristmasTree.Top * scale));
        foreach (var part in tree.Children) part.Get<MeshRenderer>()?.OwnValues = whole;
    }

    private static void PublishLights(Node town)
    {
        var places = town.Children.Where(child => child.Name == LanternLight).Take(MostLights)
            .Select(light => light.WorldPosition).ToArray();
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
