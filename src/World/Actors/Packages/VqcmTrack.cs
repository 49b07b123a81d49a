namespace VQ.Actors;

/// <summary>What a motion does to the nodes of one name. A channel without keys leaves them as they rest.</summary>
public sealed class VqcmTrack
{
    internal const int SmallestBytes = 26;

    public string Name = "";
    public int Node = -1;

    /// <summary>The sub-model whose nodes it drives, or <see cref="Vqcm.AllModels"/>.</summary>
    public ushort Model = Vqcm.AllModels;

    /// <summary>Frames of the keys, strictly rising.</summary>
    public int[] PosFrames = [], RotFrames = [], ScaleFrames = [];

    public Vector3[] PosValues = [];
    public Quaternion[] RotValues = [];
    public Vector3[] ScaleValues = [];
    public VqcmMorphKey[] Morph = [];

    internal static VqcmTrack Read(VqcmPackage.Rd r)
    {
        var track = new VqcmTrack { Name = r.Str(), Node = r.I32(), Model = r.U16() };
        r.U16();    // reserved
        int positions = r.Count(), rotations = r.Count(), scales = r.Count(), morphs = r.Count();
        (track.PosFrames, track.PosValues) = r.ReadKeys<Vector3>(positions, track.Name);
        (track.RotFrames, track.RotValues) = r.ReadKeys<Quaternion>(rotations, track.Name);
        (track.ScaleFrames, track.ScaleValues) = r.ReadKeys<Vector3>(scales, track.Name);
        if (morphs == 0) return track;
        track.Morph = new VqcmMorphKey[r.Count(morphs, VqcmMorphKey.SmallestBytes)];
        for (var i = 0; i < morphs; i++)
        {
            track.Morph[i] = VqcmMorphKey.Read(r);
            if (i > 0 && track.Morph[i].Frame <= track.Morph[i - 1].Frame)
                throw new VqcmException($"track '{track.Name}': morph key frames are not increasing");
        }
        return track;
    }
}

/// <summary>A whole shape that a rigid mesh takes on from one frame on.</summary>
public sealed class VqcmMorphKey
{
    internal const int SmallestBytes = 12;

    public int Frame;
    public Vector3[] Positions = [];
    public Vector2[] Uv = [];

    internal static VqcmMorphKey Read(VqcmPackage.Rd r)
    {
        var key = new VqcmMorphKey { Frame = r.Count() };
        int vertices = r.Count(), uvs = r.Count();
        key.Positions = r.All<Vector3>(vertices);
        key.Uv = r.All<Vector2>(uvs);
        return key;
    }
}
