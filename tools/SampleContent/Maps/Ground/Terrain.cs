/*
 * Packs a land, its tiles and the light on it into one TerrainData, turning metres into hundredths
 * of a metre. Make fills in sizes, heights and textures and leaves the colours to Light, which
 * works in passes over one array with an entry for each height point: light and patches, shade
 * around things, lamps, then bytes. The land must have its heights and kinds, and the stage its
 * footprints and lamps, beforehand, as both are only read here.
 */
using System.Numerics;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>Turns land into the client's terrain: heights, tiles, and the light of the hour in every corner.</summary>
internal static class Terrain
{
    private const float Shade = 1.3f;       // metres around a thing where the ground is darker

    /// <summary>
    /// A side of 512 m gives 513 points, 256 tiles, 8 objects of 64 faces and a length of 51200.
    /// </summary>
    public static TerrainData Make(Land land, GroundTiles tiles, MapLighting lighting, Stage stage) => new()
    {
        VertsX = Land.Points,
        VertsZ = Land.Points,
        TilesX = Land.Tiles,
        TilesZ = Land.Tiles,
        ObjX = Land.Side / 64,
        ObjZ = Land.Side / 64,
        FacesPerObj = 64,
        FacesPerTile = Land.Tile,
        MaxX = Land.Side * 100,
        MaxZ = Land.Side * 100,
        FaceSize = 100,
        TileSize = Land.Tile * 100,
        Flags = TerrainData.FlagHasVertexColors,
        Heights = [.. land.Heights.Select(height => height * 100)],
        Colors = Light(land, lighting, stage),
        Tiles = tiles.Tiles,
        Textures =
        [
            .. Enumerable.Range(0, tiles.Count).Select(i => new TerrainTileTexture { File = tiles.File(i), Used = true, TextureIndex = i }),
        ],
    };

    private static byte[] Light(Land land, MapLighting lighting, Stage stage)
    {
        var light = new Vector3[Land.Points * Land.Points];
        // Each row writes only its own entries of light, so the rows can run in parallel without a
        // lock.
        Parallel.For(0, Land.Points, z =>
        {
            for (var x = 0; x < Land.Points; x++)
            {
                // Broad patches, so that no pattern of the tiles shows from afar.
                var patch = 0.84f + 0.3f * Noise.Layers(x / 19f, z / 19f, 211, 3) + 0.1f * (Noise.At(x / 3f, z / 3f, 215) - 0.5f);
                var tint = land.KindAt(x, z) == GroundKind.Grass
                    ? Vector3.Lerp(new(0.88f, 1, 0.94f), new(1.08f, 1.04f, 0.90f),
                        Wash.SmoothStep(0.35f, 0.68f, Noise.Layers(x / 14f, z / 14f, 216, 3)))
                    : Vector3.One;
                light[x + z * Land.Points] = lighting.Light(land.Normal(x, z)) * tint * patch;
            }
        });
        // A thing may have several footprints, one over the other: the nearest one alone counts.
        var nearest = new float[light.Length];
        // Starting at Shade leaves points that no footprint reaches at full light, since the
        // factor below becomes 0.62 + 0.38 = 1; at distance 0 it is 0.62.
        Array.Fill(nearest, Shade);
        foreach (var footprint in stage.Footprints())
            Lattice.Ground.Near(footprint.Place, footprint.Low, footprint.High, Shade,
                (at, away) => nearest[at] = MathF.Min(nearest[at], away));
        for (var at = 0; at < light.Length; at++) light[at] *= 0.62f + 0.38f * Wash.SmoothStep(0, Shade, nearest[at]);
        // Lamps come after the shade, so their light is added undimmed.
        foreach (var lamp in stage.Lamps())
        {
            var reach = new Vector2(lamp.Reach);
            Lattice.Ground.Near(Matrix4x4.CreateTranslation(lamp.At), -reach, reach, 0, (at, _) =>
            {
                int x = at % Land.Points, z = at / Land.Points;
                light[at] += lamp.Light(new(x, land.Heights[at], z), land.Normal(x, z));
            });
        }
        var colors = new byte[light.Length * 4];
        // The fourth byte must be caught first, because a Vector3 has no index 3. Clamping waits
        // until here so that lamps add to unclamped light; 0.5 becomes 128.
        for (var i = 0; i < colors.Length; i++)
            colors[i] = i % 4 == 3 ? (byte)255 : (byte)(Math.Clamp(light[i / 4][i % 4], 0, 1) * 255 + 0.5f);
        return colors;
    }
}
