namespace VQ.Actors;

/// <summary>One motion: for each node that it moves, a track of keys.</summary>
public sealed class VqcmAnim
{
    /// <summary>Name of the file that it was made from.</summary>
    public string File = "";

    public uint Flags;
    public int FirstFrame;

    /// <summary>Frames run from 0 up to this one.</summary>
    public int LastFrame;

    public int TicksPerFrame, FrameSpeed;
    public VqcmTrack[] Tracks = [];

    /// <summary>Frames a second.</summary>
    public float FrameRate = 30;

    /// <summary>Keys of all tracks together.</summary>
    public int KeyCount;

    /// <summary>The exporter could not convert this motion.</summary>
    public bool Failed => (Flags & Vqcm.AnimFailed) != 0;

    /// <summary>In seconds.</summary>
    public float Duration => (LastFrame + 1f) / FrameRate;

    internal static VqcmAnim Read(VqcmPackage.Rd r)
    {
        var anim = new VqcmAnim
        {
            File = r.Str(),
            Flags = r.U32(),
            FirstFrame = r.Count(),
            LastFrame = r.Count(),
            TicksPerFrame = r.Count(),
            FrameSpeed = r.Count(),
        };
        anim.Tracks = new VqcmTrack[r.Count(r.Count(), VqcmTrack.SmallestBytes)];
        for (var i = 0; i < anim.Tracks.Length; i++)
        {
            var track = anim.Tracks[i] = VqcmTrack.Read(r);
            anim.KeyCount += track.PosFrames.Length + track.RotFrames.Length + track.ScaleFrames.Length + track.Morph.Length;
        }
        return anim;
    }
}

/// <summary>A motion's place in its package. Several motions may share one record.</summary>
/// <param name="MotionIndex">The number by which it is asked for.</param>
public readonly record struct VqcmAnimEntry(int MotionIndex, int Offset, int Size, int LastFrame)
{
    internal const int Bytes = 16;
}
