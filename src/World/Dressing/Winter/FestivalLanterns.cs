using System.Collections;

namespace VQ.World;

/// <summary>Dresses the winter towns: silk lanterns on their walls and under their eaves, and snow on their roofs.</summary>
public static class FestivalLanterns
{
    public const string BodyShader = "RererFestival/LanternBody";

    private const string LightMapName = "_RererHouseLights";
    private const int LightMapSide = 512, LightReach = 5;       // metres, and texels
    private const int EdgesAtOnce = 200;
    private const int SnowVertices = 30_000; // in one mesh; a town's snow is too much for one frame of loading
    private const float SweptRadius = 7; // metres

    /// <summary>The dressing of a town that is being loaded. The loader may pause wherever it yields.</summary>
    public static IEnumerator PlaceWallAndRoofSnow(LoadedMap map)
    {
        var dressing = TownDressing.Of(map.MapNum) ?? new TownDressing([], [], [], []);
        if (dressing.Swept is [var floor, ..])
        {
            Shader.SetGlobal("_Swept", new Vector4(floor.X, floor.Z, SweptRadius, 0));
            map.AtRelease(static () => Shader.SetGlobal("_Swept", Vector4.Zero));
        }
        yield return null;
        var body = BuildLanterns(map, map.Node, dressing.Anchors, "Wall lanterns", dressing.Mounts, scale: 1).Material;
        var market = map.MapNum == MapLoader.FestivalTown ? new RererHolidayDisplay(map, body) : null;
        var snow = new MeshBuilder();
        for (var i = 0; i < dressing.Edges.Length; i++)
        {
            if (i % EdgesAtOnce == 0) yield return null;
            if (snow.VertexCount > SnowVertices)
            {
                ShowSnow();
                yield return null;
            }
            var edge = dressing.Edges[i];
            if (!edge.Ridge) market?.StringLights(edge.A, edge.B);
            RoofSnow.Lay(snow, edge);
        }
        yield return null;
        ShowSnow();
        if (market != null) yield return market.Finish();

        void ShowSnow()
        {
            map.Show(map.Node, "Ridge and eave snow", snow, body);
            snow.Clear();
        }
    }

    /// <summary>Hangs the festival town's house lanterns, and lets them shine on what is beside them.</summary>
    public static IEnumerator Place(LoadedMap map, Node town)
    {
        if (DressingFile.Read("RererFestival/Eaves", root => root.Positions("anchors")) is not { } anchors) yield break;
        yield return null;
        SetLightMap(map, anchors);
        yield return null;
        BuildLanterns(map, town, anchors, "House lanterns", mounts: null, scale: 1);
    }

    /// <summary>One mesh with a lantern at every anchor.</summary>
    /// <param name="mounts">Where each one's cord is fixed; null for lanterns without cords.</param>
    public static MeshRenderer BuildLanterns(
        LoadedMap map, Node town, IReadOnlyList<Vector3> anchors, string name, IReadOnlyList<Vector3>? mounts, float scale)
    {
        var builder = new MeshBuilder();
        var lantern = SilkLantern.Build(scale);
        var fixedAt = new List<Vector3>(); // for each vertex, so that a lantern fades out as a whole, together with its wall
        for (var i = 0; i < anchors.Count; i++)
        {
            builder.Add(lantern, Matrix4x4.CreateTranslation(anchors[i]));
            if (mounts != null) SilkLantern.AddCord(builder, mounts[i], anchors[i], scale);
            while (fixedAt.Count < builder.VertexCount) fixedAt.Add(mounts?[i] ?? anchors[i]);
        }
        return map.Show(town, name, builder, map.NewMaterial(BodyShader), mounts: [.. fixedAt]);
    }

    public static void SetLightMap(LoadedMap map, IReadOnlyList<Vector3> anchors)
    {
        Shader.SetGlobal(LightMapName, map.NewTexture("house lights", LightMapSide, PaintLightMap(anchors)));
        map.AtRelease(static () => Shader.SetGlobal(LightMapName, (Texture?)null));
    }

    /// <summary>Red is the glow of the strongest lantern at a place, green that glow times the lantern's height by 64 m.</summary>
    internal static uint[] PaintLightMap(IReadOnlyList<Vector3> anchors)
    {
        var texels = new uint[LightMapSide * LightMapSide];
        foreach (var anchor in anchors)
        {
            var column = (int)MathF.Floor(anchor.X);
            var row = (int)MathF.Floor(anchor.Z);
            for (var r = Math.Max(0, row - LightReach); r <= Math.Min(LightMapSide - 1, row + LightReach); r++)
                for (var c = Math.Max(0, column - LightReach); c <= Math.Min(LightMapSide - 1, column + LightReach); c++)
                    Brighten(ref texels[r * LightMapSide + c], new Vector2(c + 0.5f - anchor.X, r + 0.5f - anchor.Z), anchor.Y);
        }
        return texels;
    }

    private static void Brighten(ref uint texel, Vector2 away, float height)
    {
        var glow = (uint)MathF.Round(MathF.Exp(-0.21f * away.LengthSquared()) * 255);
        if ((texel & 255) < glow) texel = glow | (uint)Math.Clamp(MathF.Round(height * glow / 64), 0, 255) << 8 | 0xFF000000;
    }
}
