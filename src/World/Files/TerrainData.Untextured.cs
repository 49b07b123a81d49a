namespace VQ.World;

// Tiles whose texture the export couldn't find take over one that lies nearby.
public sealed partial class TerrainData
{
    public static bool ResolveUntextured { get; set; } = true;

    /// <summary>Tiles that came without a texture, and how many of them got one.</summary>
    public int UntexturedTiles, UntexturedResolved;

    public void ResolveUntexturedTiles()
    {
        if (Array.TrueForAll(Textures, HasFile) || TilesX < 1 || TilesZ < 1) return;
        var side = FacesPerTile >= 1 && FacesPerObj >= FacesPerTile ? FacesPerObj / FacesPerTile : Math.Max(TilesX, TilesZ);
        var slots = new SortedSet<int>();
        for (var z = 0; z < TilesZ; z += side)
            for (var x = 0; x < TilesX; x += side)
                ResolveBlock(x, z, Math.Min(TilesX, x + side), Math.Min(TilesZ, z + side), slots);
    }

    private static bool HasFile(TerrainTileTexture texture) => texture.File.Length > 0;

    private void ResolveBlock(int x0, int z0, int x1, int z1, SortedSet<int> slots)
    {
        slots.Clear();
        for (var z = z0; z < z1; z++)
            for (var x = x0; x < x1; x++)
            {
                var slot = TileTexture(Tiles[x + z * TilesX]);
                if (slot < Textures.Length) slots.Add(slot);
            }

        var replacements = Replacements(slots);
        if (replacements.Count == 0) return;
        for (var z = z0; z < z1; z++)
        {
            for (var x = x0; x < x1; x++)
            {
                ref var tile = ref Tiles[x + z * TilesX];
                if (!replacements.TryGetValue(TileTexture(tile), out var other)) continue;
                UntexturedTiles++;
                if (other < 0) continue;
                tile = (ushort)(tile & 0xC000 | other);
                UntexturedResolved++;
            }
        }
    }

    /// <summary>For each slot without a texture the nearest one below it that has one, else the nearest above, else -1.</summary>
    private Dictionary<int, int> Replacements(SortedSet<int> slots)
    {
        var found = new Dictionary<int, int>();
        var below = -1;
        foreach (var slot in slots)
        {
            if (HasFile(Textures[slot])) below = slot;
            else found[slot] = below;
        }
        var above = -1;
        foreach (var slot in slots.Reverse())
        {
            if (HasFile(Textures[slot])) above = slot;
            else if (found[slot] < 0) found[slot] = above;
        }
        return found;
    }
}
