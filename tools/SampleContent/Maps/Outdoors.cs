/*
 * Turns land, a stage and a lighting into the MapFolder of one outdoor map. Make builds the stage
 * first, then takes tiles, terrain, walkable cells and geometry from the same Land and Stage, so
 * these must be complete before it is called. AddGround stores the ground pictures twice, under
 * "dxt" and under "png".
 */
using System.Text.Json;
using SkiaSharp;
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>A map under the sky: land, and what stands on it.</summary>
/// <param name="Sky">Null where the client paints one itself.</param>
internal sealed record Outdoors(MapSheet Sheet, Land Land, Stage Stage, MapLighting Lighting, SkyPainting? Sky = null)
{
    public MapPart Shown { get; init; } = MapPart.Whole;

    public MapFolder Make()
    {
        Stage.Build();
        var tiles = new GroundTiles(Land);
        var folder = new MapFolder(Sheet.Number);
        // Whether a painting is given decides about the sky, whatever the sheet itself says; with
        // makes a copy, so Sheet stays as it was.
        folder.Own["map.json"] = (Sheet with { Sky = Sky != null }).Write();
        folder.Own["textures.json"] = MapSheet.Textures(Enumerable.Range(0, tiles.Count).Select(tiles.File));
        var terrain = Terrain.Make(Land, tiles, Lighting, Stage);
        var geometry = Stage.Geometry(Sky == null ? [] : [Sky.Paint()]);
        folder.Own["terrain.bin"] = MapFiles.Terrain(terrain);
        folder.Own["walk.bin"] = MapFiles.Walk(Walk.Make(Land.CanStand, Stage));
        folder.Own["geometry.bin"] = MapFiles.Geometry(geometry);
        folder.AddSurfaces();
        AddGround(folder, tiles);
        folder.Aerial = new Aerial(Sheet.Number == Places.Town ? Aerial.Large : Aerial.Small, Shown)
            .Ground(Land).Things(geometry, indoors: false);
        return folder;
    }

    // Cards that know packed textures get the ground in one piece, others a picture for each tile.
    private static void AddGround(MapFolder folder, GroundTiles tiles)
    {
        // White comes first in the packed file, so picture i is layer i + 1, and "tiles.json" must
        // name the layers in the same order. AsOrdered below keeps files[i] the encoding of
        // picture i.
        var pictures = tiles.Paint();
        var white = Drawing.Fill(GroundTiles.Side, GroundTiles.Side, (_, _) => SKColors.White);
        folder.Add("dxt", "tiles.vtex", VtexFile.Write(VtexInfo.FormatDxt1, [white, .. pictures]));
        folder.Add("dxt", "tiles.json",
            JsonSerializer.SerializeToUtf8Bytes(new { layers = pictures.Select((_, i) => tiles.File(i)).Prepend("white") }));
        folder.Add("png", "terrain_color.jpg", tiles.Overview(pictures));
        var files = pictures.AsParallel().AsOrdered().Select((picture, i) => MapFolder.Encode(tiles.File(i), picture)).ToArray();
        for (var i = 0; i < files.Length; i++) folder.Add("png", tiles.File(i), files[i]);
    }
}
