using VQ.World;

namespace VQ.Actors;

/// <summary>One material for all surfaces of actors that look alike, whatever package they come from.</summary>
public static class ActorMaterials
{
    public const string ShaderActor = "VQ/Actor";

    /// <summary>Alpha below which cut-out textures have holes.</summary>
    public const float Cutoff = 0.3f;

    public const int AnisoLevel = 2;

    private static readonly Dictionary<string, ActorMaterial> cache = new(StringComparer.Ordinal);
    private static Shader? shader;
    private static bool lightsApplied;
    private static Vector3 lightDir = new(-0.3522082f, 0.7547319f, -0.5534701f);
    private static Color ambient = new(0.62f, 0.62f, 0.62f);
    private static Color light = new(0.5f, 0.5f, 0.5f);

    /// <summary>Cuts out every texture with clear places, not only those that were made for it.</summary>
    public static bool CutoutAnyAlpha { get; set; }

    /// <summary>The actors' own shader is in use, so that light falls on them.</summary>
    public static bool Lit { get; private set; }

    public static int Count => cache.Count;

    /// <param name="index">Number of the package's material; any other number stands for none.</param>
    /// <returns>To be given back with <see cref="Release"/>.</returns>
    public static ActorMaterial Acquire(PackageAsset asset, int index, VqcmMesh mesh)
    {
        var record = (uint)index < (uint)asset.Data.Materials.Length ? asset.Data.Materials[index] : null;
        var look = ActorLook.Of(record, mesh);
        var key = look.Key;
        if (!cache.TryGetValue(key, out var material))
        {
            material = cache[key] = new ActorMaterial(key) { TextureMissing = look.Lost };
            Make(material, look, record?.Name is { Length: > 0 } name ? name : "no material");
        }
        material.Refs++;
        return material;
    }

    public static void Release(ActorMaterial? material)
    {
        if (material is not { Refs: > 0 } || --material.Refs > 0) return;
        cache.Remove(material.Key);
        material.Mat?.Dispose();
        if (material.TexRel != "" && material.Mat != null) ActorTextures.Cache.Release(material.TexRel, readable: false);
    }

    /// <summary>The actors' shader; the map's, without light, where this machine can't draw with it.</summary>
    public static Shader? ResolveShader()
    {
        if (shader != null) return shader;
        shader = Shader.Find(ShaderActor);
        Lit = shader is { Supported: true };
        if (Lit) return shader;
        Log.Warn($"[VQ] shader {ShaderActor} is not available; actors use the unlit {MapLoader.ShaderWorld}");
        return shader = Shader.Find(MapLoader.ShaderWorld);
    }

    public static void ResetShader() => (shader, lightsApplied) = (null, false);

    /// <summary>The sun of all actors.</summary>
    public static void SetLight(Vector3 towardsLight, Color ambientColor, Color lightColor)
    {
        if (towardsLight.LengthSquared() > 1e-8f) lightDir = Vector3.Normalize(towardsLight);
        ambient = ambientColor;
        light = lightColor;
        lightsApplied = false;
        ApplyLight();
    }

    public static void ApplyLight()
    {
        if (lightsApplied) return;
        lightsApplied = true;
        Shader.SetGlobal("_VQActorLightDir", new Vector4(lightDir, 0));
        Shader.SetGlobal("_VQActorAmbient", ambient);
        Shader.SetGlobal("_VQActorLight", light);
    }

    private static void Make(ActorMaterial made, ActorLook look, string name)
    {
        made.TextureDone = true;
        if (look.Texture != "" && look.Texture != ActorLook.Plant) made.TexRel = ActorIO.TexDir + look.Texture;
        if (ResolveShader() is not { } drawnWith) return;
        ApplyLight();
        var material = made.Mat = new Material(drawnWith, name);
        look.Apply(material, Lit);
        if (look.Texture == ActorLook.Plant) material.MainTexture = Resources.Texture("SkillPlant");
        if (made.TexRel == "") return;

        made.TextureDone = false;
        ActorTextures.Cache.Acquire(made.TexRel, readable: false, texture =>
        {
            made.TextureDone = true;
            made.TextureMissing |= texture == null;
            if (texture == null || !material.Alive) return;
            texture.Wrap = TextureWrap.Repeat;
            texture.Filter = TextureFilter.Trilinear;
            texture.Anisotropy = AnisoLevel;
            material.MainTexture = texture;
        });
    }
}
