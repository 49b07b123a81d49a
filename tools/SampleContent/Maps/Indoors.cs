using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A map without a sky: everybody stands on one level, and the walls are part of its geometry.</summary>
/// <param name="Room">Draws floor and walls, where they stand on the map.</param>
/// <param name="Open">Whether a position would be walkable without any objects.</param>
internal sealed record Indoors(int Number, Stage Stage, MapLighting Lighting, Action<ObjectMeshBuilder> Room, Func<float, float, bool> Open)
{
    public required SkiaSharp.SKColor Mist { get; init; }
    public int Music { get; init; }
    public required MapPart Shown { get; init; }

    public MapFolder Make()
    {
        Stage.Build();
        var room = new ObjectMeshBuilder();
        Room(room);
        var folder = new MapFolder(Number);
        folder.Own["map.json"] = new MapSheet(Number) { Mist = Mist, Music = Music, FixHeight = 0, Sight = 110, MistFrom = 12 }.Write();
        folder.Own["textures.json"] = MapSheet.Textures([]);
        folder.Own["walk.bin"] = MapFiles.Walk(Walk.Make(Open, Stage));
        var geometry = Stage.Geometry(room.Bake("room", Lighting, Matrix4x4.Identity, [.. Stage.Lamps()]));
        folder.Own["geometry.bin"] = MapFiles.Geometry(geometry);
        folder.Aerial = new Aerial(Aerial.Small, Shown).Things(geometry, indoors: true);
        folder.AddSurfaces();
        return folder;
    }
}
