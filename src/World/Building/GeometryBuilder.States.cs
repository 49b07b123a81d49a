/*
 * Gives each sub-mesh the render state it is drawn with, and makes a new material only when no
 * earlier one looks the same. GetState reduces a material and its mesh to a StateKey and looks
 * that up; on a miss it lays snow, applies the blending and asks for the texture. The Id of a
 * state is part of the key by which BatchFor groups triangles, so every further state means more
 * batches. ApplyState is shared with the sky.
 */
namespace VQ.World;

// Materials: as few as possible, one for everything that is drawn alike.
public sealed partial class GeometryBuilder
{
    private const MatFlag Drawing = MatFlag.AlphaTest | MatFlag.AlphaBlend | MatFlag.Additive | MatFlag.Subtractive | MatFlag.TwoSided;
    private const MatFlag SeeThrough = Drawing & ~MatFlag.TwoSided;
    /// <summary>
    /// With this limit cut-outs stay within 2410 to 2490 and blended materials within 2960 to 3040,
    /// so no priority can move a cut-out behind a blended one.
    /// </summary>
    private const int MostPriority = 40;

    /// <summary>Where snow lies in a winter town.</summary>
    public static readonly HashSet<string> WinterRoofMaterials = new(StringComparer.OrdinalIgnoreCase)
    {
        "jp_roof00", "jp_roof02", "jp_roof03", "jp_roof04", "54_rerer_roof01", "54_rerer_roof02", "70_sorim_top",
        "jp_tent00", "jp_tent01", "b_h_top01", "bukkung_01", "jangan_07", "nakyang_05", "geabong_07", "geabong_08",
        "store_07", "store_14", "store_10", "store_03", "store_04", "common_06",
    };

    private readonly Dictionary<StateKey, RenderState> states = [];

    /// <summary>
    /// Whatever changes the material's look must be in here, or two different looks would share one
    /// material. The name is left out, so its one effect, the winter roof, has a field of its own.
    /// </summary>
    private readonly record struct StateKey(
        bool WinterRoof, string Texture, MatFlag Flags, int Alpha, bool NoZWrite, int ZPriority, bool Billboard);

    /// <summary>Sets how a material is blended, whether it hides what lies behind it, and when it is drawn.</summary>
    /// <param name="cutoff">Alpha below which a cut-out texture has holes.</param>
    public static void ApplyState(Material mat, MatFlag flags, float alpha, bool noZWrite, int zPriority, float cutoff)
    {
        // The first matching flag below decides: a material with both AlphaTest and AlphaBlend is
        // a cut-out. A priority of 100 becomes 40, which puts an additive material at 3090; opaque
        // ones stay at 2000 and ignore it.
        var z = Math.Clamp(zPriority, -MostPriority, MostPriority);
        // Blend factors: 0 zero, 1 one, 5 source alpha, 10 one minus source alpha.
        var (queue, source, target, writes, fog, tint) =
            (flags & MatFlag.AlphaTest) != 0 ? (2450 + z, 5, 10, !noZWrite, 1, alpha) :
            (flags & MatFlag.AlphaBlend) != 0 ? (3000 + z, 5, 10, false, 1, alpha) :
            (flags & MatFlag.Additive) != 0 ? (3050 + z, 5, 1, false, 0, alpha) :
            (flags & MatFlag.Subtractive) != 0 ? (3050 + z, 1, 1, false, 0, alpha) :
            (2000, 1, 0, !noZWrite, 1, 1);
        mat.Queue = queue;
        mat.Set("_SrcBlend", source);
        mat.Set("_DstBlend", target);
        mat.Set("_ZWrite", writes ? 1 : 0);
        mat.Set("_FogMul", fog);
        mat.Set("_Cutoff", cutoff);
        mat.Color = Color.White.WithAlpha(tint);
        mat.SetKeyword("VQ_CUTOUT", (flags & MatFlag.AlphaTest) != 0);
    }

    /// <summary>How a part of a mesh is drawn; made when the first one of its kind comes.</summary>
    private RenderState GetState(MaterialRec? rec, MeshRec mesh)
    {
        var flags = rec?.Flags ?? MatFlag.NoMaterial;
        var texture = rec == null || (flags & MatFlag.TexMissing) != 0 ? "" : rec.Texture;
        var alpha = Math.Clamp(rec?.Alpha ?? 1, 0, 1);
        var bb = (mesh.Flags & MeshFlag.Billboard) != 0;
        var noZWrite = (mesh.Flags & MeshFlag.NoZWrite) != 0;
        var winterRoof = !bb && rec != null && MapLoader.IsWinterTown(data.MapNum) && WinterRoofMaterials.Contains(rec.Name);
        // SelfIllum is masked out because AddInstance puts it into the vertex colours. Alpha is
        // compared in 255 steps: 0.501 and 0.502 both give 128 and share a state.
        var key = new StateKey(winterRoof, texture, flags & Drawing, (int)MathF.Round(alpha * 255), noZWrite, mesh.ZPriority, bb);
        if (states.TryGetValue(key, out var state)) return state;

        var mat = new Material(bb ? billboard : world, rec is { Name.Length: > 0 } ? rec.Name : "no material");
        LaySnow(mat, solid: (flags & SeeThrough) == 0 && !bb, winterRoof);
        ApplyState(mat, flags, alpha, noZWrite, mesh.ZPriority, MapLoader.CutoutThreshold);
        if (!bb) mat.Set("_Cull", (flags & MatFlag.TwoSided) != 0 ? 0 : 2);
        map.Owned.Add(mat);
        map.MaterialCount++;

        // The Id is the count before this entry is added, so Ids run 0, 1, 2 and are unique within
        // the builder.
        state = states[key] = new RenderState(mat, states.Count, bb);
        if (texture.Length == 0) state.ShowAll();
        else map.Textures.Acquire(dir + texture, readable: false, picture =>
        {
            if (picture != null)
            {
                picture.Wrap = TextureWrap.Repeat;
                picture.Filter = TextureFilter.Trilinear;
                picture.Anisotropy = MapLoader.AnisoLevel;
                mat.MainTexture = picture;
            }
            // Called without a picture too: AddMesh enables a renderer only if TextureDone is set,
            // so a failed load must also end the wait.
            state.ShowAll();
        });
        return state;
    }

    private void LaySnow(Material mat, bool solid, bool winterRoof)
    {
        if (MapLoader.IsWinterTown(data.MapNum) && data.MapNum != MapLoader.FestivalTown && mat.Has("_CitySnow"))
        {
            mat.Set("_CitySnow", 1);
            if (solid) mat.Set("_WinterRoof", 1);
        }
        // Has to come last, so that 2 replaces the 1 that a solid material may have got above. It
        // also applies in the festival town, which the first test leaves out.
        if (winterRoof && mat.Has("_WinterRoof")) mat.Set("_WinterRoof", 2);
    }
}
