namespace VQ.Actors;

/// <summary>How a surface of a package is drawn: what its material record and its mesh's flags come to.</summary>
internal readonly record struct ActorLook(
    string Texture, bool Lost, ActorLook.Blend Mode, bool CutOut, bool Culls, bool Lit, bool WritesDepth, int Alpha, int ZPriority)
{
    public enum Blend { Solid, Alpha, Subtractive, Additive }

    // The one texture that is not among the content: "SkillPlant", which ships with the application, takes its place.
    public const string Plant = "846dc73cad4ecaeb.png";

    private const int MaxPriority = 40;

    public static ActorLook Of(VqcmMaterial? material, VqcmMesh mesh)
    {
        var flags = material?.Flags ?? 0;
        var texture = material?.Texture ?? "";
        // Without any of the flags a material is solid. So is one that should be blended but is fully opaque.
        var alpha = (int)Math.Clamp((1 - (material?.Transparency ?? 0)) * 255, 0, 255);
        var mode = (flags & Vqcm.MatAlphaBlend) != 0 && alpha <= 254 ? Blend.Alpha
            : (flags & Vqcm.MatSubtractive) != 0 ? Blend.Subtractive
            : (flags & Vqcm.MatAdditive) != 0 ? Blend.Additive
            : Blend.Solid;
        var holes = material != null && (material.TexFlags & Vqcm.TexHasAlpha) != 0 && texture != ""
            && ((material.TexFlags & Vqcm.TexFromTif) != 0 || ActorMaterials.CutoutAnyAlpha);
        return new ActorLook(
            texture,
            Lost: texture == "" && material?.SrcTexture is { Length: > 0 },
            mode,
            CutOut: mode == Blend.Solid && holes || texture == Plant,
            Culls: (flags & Vqcm.MatTwoSided) == 0 && mesh.Kind != Vqcm.MeshBillboard,
            Lit: mode is Blend.Solid or Blend.Alpha && (flags & Vqcm.MatSelfIllum) == 0,
            WritesDepth: (mesh.Flags & Vqcm.MeshNoZWrite) == 0,
            mode == Blend.Solid ? 255 : alpha,
            Math.Clamp(Vqcm.ZPriority(mesh.Flags), -MaxPriority, MaxPriority));
    }

    /// <summary>The same for all that look alike; the material's name is no part of it.</summary>
    public string Key =>
        $"{(Lost ? "?" : Texture)}|{(int)Mode}{(CutOut ? "c" : "")}"
        + $"{(Culls ? "" : "2")}{(Lit ? "" : "s")}{(WritesDepth ? "" : "z")}|{Alpha}|{ZPriority}";

    public void Apply(Material to, bool withLight)
    {
        const int zero = 0, one = 1, sourceAlpha = 5, rest = 10;
        var (source, target, depth, fog, queue) = (CutOut, Mode) switch
        {
            (true, _) => (sourceAlpha, rest, WritesDepth, 1, 2450 + ZPriority),
            (_, Blend.Additive) => (sourceAlpha, one, false, 0, 3050 + ZPriority),
            (_, Blend.Subtractive) => (one, one, false, 0, 3050 + ZPriority),
            (_, Blend.Alpha) => (sourceAlpha, rest, false, 1, 3000 + ZPriority),
            _ => (one, zero, WritesDepth, 1, 2000),
        };
        to.Set("_SrcBlend", source);
        to.Set("_DstBlend", target);
        to.Set("_ZWrite", depth ? 1 : 0);
        to.Set("_FogMul", fog);
        to.Set("_Cutoff", ActorMaterials.Cutoff);
        to.Set("_Cull", Culls ? 2 : 0);
        to.Color = new Color(1, 1, 1, Alpha / 255f);
        to.SetKeyword("VQ_CUTOUT", CutOut);
        to.Queue = queue;
        if (!withLight) return;
        to.Set("_Lit", Lit ? 1 : 0);
        to.Set("_TwoSidedLight", Culls ? 0 : 1);
    }
}
