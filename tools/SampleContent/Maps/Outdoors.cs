using System.Text.Json;
using SkiaSharp;
using VQ.Data;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>A map under the sky: land, and what stands on it.</summary>
internal sealed record Outdoors(int Number, Land Land, Stage Stage, Air Air)
{
    /// <summary>How far one sees, and where the mist begins, in metres.</summary>
    public float Sight { get; init; } = 240;
    public float MistFrom { get; init; } = 60;
    public SKColor Mist { get; init; } = new(41, 43, 69);
    public int Music { get; init; }

    public MapFolder Make()
    {
        Stage.Build();
        var folder = new MapFolder(Number);
        var tiles = new GroundTiles(Land);
        folder.Own["map.json"] = Info();
        folder.Own["textures.json"] = JsonSerializer.SerializeToUtf8Bytes(new
        {
            format = "vq-textures",
            textures = Enumerable.Range(0, tiles.Count).Select(i => new { index = i, file = Terrain.File(i), width = GroundTiles.Side, height = GroundTiles.Side }),
        });
        folder.Own["terrain.bin"] = MapFiles.Terrain(Terrain.Make(Land, tiles, Air, Stage));
        folder.Own["walk.bin"] = MapFiles.Walk(Walk.Make(Land, Stage));
        folder.Own["geometry.bin"] = MapFiles.Geometry(Stage.Geometry());
        AddTextures(folder, tiles);
        return folder;
    }

    private byte[] Info() => JsonSerializer.SerializeToUtf8Bytes(new
    {
        map = Number,
        terrain = new { },
        environment = new
        {
            ambient = (int[])[255, 255, 255],
            backColor = Rgb(Mist),
            sight = Sight * 100,
            fov = 60,
            bgm = Music,
            fog = new { enabled = true, color = Rgb(Mist), start = MistFrom * 100, end = Sight * 97 },
            sky = new { enabled = false },
        },
        bounds = new { min = (int[])[0, 0, 0], max = (int[])[Land.Side * 100, 10_000, Land.Side * 100] },
    });

    private static int[] Rgb(SKColor color) => [color.Red, color.Green, color.Blue];

    // Cards that know packed textures get the ground in one piece, others a picture for each tile.
    private void AddTextures(MapFolder folder, GroundTiles tiles)
    {
        foreach (var variant in (string[])["dxt", "png"])
            foreach (var (name, picture) in SurfaceTextures.All) folder.Add(variant, name, picture);
        var pictures = tiles.Paint();
        var white = Drawing.Fill(GroundTiles.Side, GroundTiles.Side, (_, _) => SKColors.White);
        folder.Add("dxt", "tiles.vtex", VtexFile.Write(VtexInfo.FormatDxt1, [white, .. pictures]));
        folder.Add("dxt", "tiles.json", JsonSerializer.SerializeToUtf8Bytes(new { layers = pictures.Select((_, i) => Terrain.File(i)).Prepend("white") }));
        folder.Add("png", "terrain_color.jpg", tiles.Overview(pictures));
        foreach (var (i, file) in pictures.AsParallel().Select((picture, i) => (i, picture.EncodeJpeg()))) folder.Add("png", Terrain.File(i), file);
    }
}
