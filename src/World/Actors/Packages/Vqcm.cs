namespace VQ.Actors;

/// <summary>The numbers that model packages (".vqcm") are written with.</summary>
public static class Vqcm
{
    public const int HeaderSize = 96, Version = 1;

    /// <summary>What a package is for.</summary>
    public const uint FlagPart = 1, FlagAnimOnly = 2, FlagSkeleton = 4, FlagHasMorph = 8;

    public const byte NodeBone = 0, NodeMesh = 1, NodeLight = 2, NodeCamera = 3, NodeCameraTarget = 4;

    public const uint MatAlphaBlend = 1, MatSubtractive = 2, MatAdditive = 4, MatTwoSided = 1 << 8, MatSelfIllum = 1 << 28;

    public const uint TexHasAlpha = 1, TexFromTif = 2;

    public const int MeshRigid = 0, MeshSkinned = 1, MeshBillboard = 2;

    public const uint MeshNoZWrite = 1u << 31;

    public const uint AnimFailed = 1;

    /// <summary>A track that drives the nodes of its name in every sub-model.</summary>
    public const ushort AllModels = 65535;

    public const int AttachOther = 0, AttachBoneR = 1, AttachBoneL = 2, AttachBoneBack = 3, AttachHead = 4, AttachSpine2 = 5,
        AttachRForearm = 6, AttachLForearm = 7, AttachRHand = 8, AttachLHand = 9, AttachBoneForearm = 10;

    /// <summary>How far a mesh is moved in the order of drawing, -64 to 63.</summary>
    public static int ZPriority(uint meshFlags) => (int)(meshFlags << 1) >> 25;
}
