/*
 * Dresses the arena in steps, as a coroutine that the loader drives. It first changes the
 * materials the map already has, then walks the lamps once to paint their pools and collect their
 * lantern geometry. When all pools are painted they become one texture, which the ground and the
 * moonlit scenery share. The lantern meshes come last, when their batches are complete.
 */
using System.Collections;

namespace VQ.World;

/// <summary>Turns the arena into a night scene while it loads: moonlit scenery, lanterns with their pools of light, fireflies.</summary>
public static class MobaNight
{
    private const string GroundShader = "RuduRadodOdizeve";

    private static readonly Color moonlight = new(0.30f, 0.45f, 0.64f);

    /// <summary>The loader may pause wherever it yields.</summary>
    public static IEnumerator Dress(LoadedMap map)
    {
        // Must come before anything new is made: lantern and firefly materials also join map.Owned
        // with the world shader, and would be changed along with the scenery.
        var scenery = ShadeScenery(map);
        if (map.Node.Find("sky") is { } sky) sky.Active = false;
        var root = new Node("Arena lanterns", map.Node);
        var lanterns = new ArenaLanterns(map);
        var pools = new LampPools();
        foreach (var place in ArenaPlaces.Lamps)
        {
            var region = ArenaPlaces.RegionOf(place);
            pools.PaintPool(place, region);
            lanterns.Stand(place, region);
            // One lamp per step keeps each step short.
            yield return null;
        }
        lanterns.Garland(ArenaPlaces.Lamps[0], ArenaPlaces.Lamps[1], ArenaRegion.FirstBase);
        lanterns.Garland(ArenaPlaces.Lamps[8], ArenaPlaces.Lamps[9], ArenaRegion.SecondBase);
        Fireflies.Add(map, root);
        yield return null;
        var poolTexture = map.NewTexture("lamp pools", LampPools.PoolSize, pools.Texels);
        foreach (var page in map.Terrain?.Pages ?? []) LightGround(page.Mat, poolTexture);
        foreach (var material in scenery) LightScenery(material, poolTexture);
        Log.Info($"[VQ] MOBA 120 lanterns placed: {ArenaPlaces.Lamps.Length}");
        yield return lanterns.Show(root);
    }

    /// <returns>The materials that have got the moonlit shader. The others are only darkened.</returns>
    private static List<Material> ShadeScenery(LoadedMap map)
    {
        var moonlit = Shader.Find("MobaMoonlitScenery");
        var scenery = new List<Material>();
        // Enumerates map.Owned lazily, so the loop must not add anything to it.
        foreach (var material in map.Owned.OfType<Material>().Where(material => material.Has("_Color")))
        {
            // Without the moonlit shader the list stays empty, and world materials are darkened by
            // the branch below instead.
            if (moonlit != null && material.Shader.Name == MapLoader.ShaderWorld)
            {
                material.Shader = moonlit;      // its queue and keywords stay
                scenery.Add(material);
            }
            else if (material.Shader.Name != GroundShader) material.Color *= moonlight;
        }
        return scenery;
    }

    private static void LightGround(Material ground, Texture pools)
    {
        // A ground material without this property is left as it is.
        if (!ground.Has("_LampPools")) return;
        ground.Set("_LampPools", pools);
        ground.Set("_MoonOcclusion", Resources.OptionalTexture("MobaMoonOcclusion"));
        // The relief is optional; pools and occlusion are set by then. It has to repeat, as the
        // ground is tiled with it.
        if (Resources.OptionalTexture("MobaGroundRelief") is not { } relief) return;
        relief.Wrap = TextureWrap.Repeat;
        ground.Set("_GroundRelief", relief);
    }

    private static void LightScenery(Material material, Texture pools)
    {
        material.Set("_LampPools", pools);
        if (IsCrystal(material.Name) || IsCrystal(material.MainTexture?.Name)) material.Set("_Crystal", 1);
    }

    /// <summary>
    /// A missing name counts as no crystal.
    /// </summary>
    private static bool IsCrystal(string? name) => name?.Contains("crystal", StringComparison.OrdinalIgnoreCase) == true;
}
