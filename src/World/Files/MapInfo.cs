/*
 * Turns the JSON text of a map's description into plain fields for the code that builds the map.
 * Parse reads the top level itself, leaves the environment with its fog and sky to
 * ReadEnvironment, and has MapLightInfo make one record for each light. The field initialisers are
 * the defaults: a section that is absent leaves them as they are. Only a root that isn't an object
 * makes Parse itself throw.
 */
namespace VQ.World;

/// <summary>
/// A map's description, "map.json". Colours are four numbers from 0 to 255. A value of the wrong type counts as missing.
/// </summary>
public sealed class MapInfo
{
    public int MapNum;
    public string SourceScene = "";
    public float[] Ambient = [255, 255, 255, 255];
    public float[] BackColor = [0, 0, 0, 255];

    public bool FogEnabled;
    public float[] FogColor = [255, 255, 255, 255];
    public float FogStart;          // cm
    public float FogEnd;            // cm
    public float FogDensity = 1;

    public float Sight = 30000;     // cm
    public float Fov = 45;

    public bool SkyEnabled;
    /// <summary>Numbers of the geometry's meshes that form the sky.</summary>
    public int[] SkyMeshes = [];
    public V3 SkyOffset;

    /// <summary>Number of the background music.</summary>
    public int Bgm;

    /// <summary>
    /// Both corners stay at zero when the file gives no bounds.
    /// </summary>
    public V3 BoundsMin;
    public V3 BoundsMax;

    /// <summary>
    /// False only when the file has the key "terrain" with the value null; a file without the key
    /// counts as having terrain.
    /// </summary>
    public bool HasTerrain = true;
    /// <summary>Everybody stands at one height, whatever the ground does.</summary>
    public bool FixHeightEnabled;
    public float FixHeight;         // cm

    public MapLightInfo[] Lights = [];
    public int ObjectCount;
    /// <summary>
    /// Keys are compared ordinally, so upper and lower case differ.
    /// </summary>
    public Dictionary<string, int> Counts = new(StringComparer.Ordinal);

    public static MapInfo Parse(string json)
    {
        var root = MiniJson.Obj(MiniJson.Parse(json)) ?? throw new MapFormatException("map.json: not an object");
        var info = new MapInfo
        {
            MapNum = MiniJson.Int(MiniJson.Get(root, "map"), 0),
            SourceScene = MiniJson.Str(MiniJson.Get(MiniJson.Get(root, "source"), "scene"), ""),
            HasTerrain = !root.TryGetValue("terrain", out var terrain) || terrain != null,
            ObjectCount = MiniJson.Arr(MiniJson.Get(root, "objects"))?.Count ?? 0,
        };
        if (MiniJson.Obj(MiniJson.Get(root, "environment")) is { } environment) info.ReadEnvironment(environment);
        if (MiniJson.Obj(MiniJson.Get(root, "bounds")) is { } bounds)
            (info.BoundsMin, info.BoundsMax) = (Vec(MiniJson.Get(bounds, "min")), Vec(MiniJson.Get(bounds, "max")));
        // Entries that aren't numbers are left out. With "a": 5 and "b": "x", Count("a") gives 5
        // and Count("b") gives -1, as for an unknown key.
        foreach (var (key, value) in MiniJson.Obj(MiniJson.Get(root, "counts")) ?? [])
            if (value is double) info.Counts[key] = MiniJson.Int(value, 0);
        if (MiniJson.Arr(MiniJson.Get(root, "lights")) is { } lights) info.Lights = [.. lights.Select(MapLightInfo.Parse)];
        return info;
    }

    /// <summary>A statistic of the export, -1 when it isn't given.</summary>
    public int Count(string key) => Counts.GetValueOrDefault(key, -1);

    /// <summary>
    /// Asks for three numbers with 0 as the fallback, so the indexing below needs no check of the
    /// length.
    /// </summary>
    public static V3 Vec(object? value)
    {
        var v = MiniJson.Floats(value, 3, 0);
        return new V3(v[0], v[1], v[2]);
    }

    /// <summary>
    /// The fallback is 255, so a colour that is absent would come out white and opaque. Callers
    /// that have another default must test for the value first.
    /// </summary>
    internal static float[] Color(object? value) => MiniJson.Floats(value, 4, 255);

    /// <summary>
    /// Runs on an object whose fields still hold their defaults, and some of the reads below pass
    /// the present value as the fallback to keep it.
    /// </summary>
    private void ReadEnvironment(object environment)
    {
        object? Member(string key) => MiniJson.Get(environment, key);

        // The presence of a value is what turns the fixed height on. One that isn't a number still
        // does so, with height 0.
        if (Member("fixHeight") is { } height) (FixHeightEnabled, FixHeight) = (true, MiniJson.F(height, 0));
        if (Member("ambient") is { } ambient) Ambient = Color(ambient);
        // Without the test, a missing colour would turn the black default white.
        if (Member("backColor") is { } back) BackColor = Color(back);
        // Without a number in the file, the sight stays at 30000 cm.
        Sight = MiniJson.F(Member("sight"), Sight);
        Fov = MiniJson.F(Member("fov"), Fov);
        Bgm = MiniJson.Int(Member("bgm"), 0);
        if (MiniJson.Obj(Member("fog")) is { } fog)
        {
            // Fog needs its own "enabled": a fog section with only a colour and distances leaves
            // it off. The sky below works likewise.
            FogEnabled = MiniJson.Bool(MiniJson.Get(fog, "enabled"), false);
            if (MiniJson.Get(fog, "color") is { } color) FogColor = Color(color);
            FogStart = MiniJson.F(MiniJson.Get(fog, "start"), 0);
            FogEnd = MiniJson.F(MiniJson.Get(fog, "end"), 0);
            FogDensity = MiniJson.F(MiniJson.Get(fog, "density"), 1);
        }
        if (MiniJson.Obj(Member("sky")) is { } sky)
        {
            SkyEnabled = MiniJson.Bool(MiniJson.Get(sky, "enabled"), false);
            SkyMeshes = MiniJson.Ints(MiniJson.Get(sky, "meshes"));
            SkyOffset = Vec(MiniJson.Get(sky, "offset"));
        }
    }
}

/// <summary>A light of the scene that the map was exported from.</summary>
public sealed class MapLightInfo
{
    public float[] Color = [255, 255, 255, 255];
    public V3 Pos;
    public float Radius;
    public uint Flag;

    /// <summary>
    /// A negative flag becomes 0 before the cast, since uint has no negative values.
    /// </summary>
    internal static MapLightInfo Parse(object? light) => new()
    {
        Color = MapInfo.Color(MiniJson.Get(light, "color")),
        Pos = MapInfo.Vec(MiniJson.Get(light, "pos")),
        Radius = MiniJson.F(MiniJson.Get(light, "radius"), 0),
        Flag = (uint)Math.Max(0, MiniJson.Num(MiniJson.Get(light, "flag"), 0)),
    };
}
