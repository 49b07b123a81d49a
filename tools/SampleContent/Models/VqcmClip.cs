using System.Numerics;
using VQ.Actors;

namespace VQ.SampleContent;

/// <summary>
/// A motion: keys for the nodes that it moves, by their names. Between keys everything moves evenly; a node without
/// keys rests. A motion that repeats goes from its last frame on to frame 0, so the last one is not the first again.
/// </summary>
/// <param name="lastFrame">Frames run from 0 up to this one, 30 a second.</param>
public sealed class VqcmClip(string name, int lastFrame)
{
    private readonly Dictionary<string, Track> tracks = [];

    private sealed class Track
    {
        public readonly SortedDictionary<int, Vector3> Places = [], Scales = [];
        public readonly SortedDictionary<int, Quaternion> Turns = [];
        public readonly SortedDictionary<int, (Vector3[] Places, Vector2[] Uv)> Shapes = [];
    }

    public int LastFrame => lastFrame;

    internal bool ChangesShapes => tracks.Values.Any(track => track.Shapes.Count > 0);

    /// <summary>Where the node is, relative to its parent.</summary>
    public VqcmClip Move(string node, int frame, Vector3 place)
    {
        Of(node).Places[Checked(frame)] = place;
        return this;
    }

    /// <summary>
    /// Degrees about x, then y, then z, in the parent's space. On figures that face -z, x swings what hangs down
    /// forward, y turns to the figure's right.
    /// </summary>
    public VqcmClip Turn(string node, int frame, float x, float y = 0, float z = 0) =>
        Turn(node, frame, About(Vector3.UnitZ, z) * About(Vector3.UnitY, y) * About(Vector3.UnitX, x));

    public VqcmClip Turn(string node, int frame, Quaternion turn)
    {
        Of(node).Turns[Checked(frame)] = turn;
        return this;
    }

    public VqcmClip Scale(string node, int frame, Vector3 scale)
    {
        Of(node).Scales[Checked(frame)] = scale;
        return this;
    }

    /// <summary>Another form for the rigid shape on the node: all its vertices, in the node's space. It changes at once.</summary>
    public VqcmClip Shape(string node, int frame, Vector3[] places, Vector2[]? uv = null)
    {
        Of(node).Shapes[Checked(frame)] = (places, uv ?? []);
        return this;
    }

    internal void Write(RecordWriter w, Func<string, int> numberOf)
    {
        w.Text(name);
        w.All(0, 0, lastFrame, 160, 30);    // no flags, from frame 0, ticks a frame, frames a second
        w.Write(tracks.Count);
        foreach (var (node, track) in tracks)
        {
            w.Text(node);
            w.Write(numberOf(node));
            w.All<ushort>(Vqcm.AllModels, 0);
            w.All(track.Places.Count, track.Turns.Count, track.Scales.Count, track.Shapes.Count);
            Keys(w, track.Places);
            Keys(w, track.Turns);
            Keys(w, track.Scales);
            foreach (var (frame, shape) in track.Shapes)
            {
                w.All(frame, shape.Places.Length, shape.Uv.Length);
                w.All(shape.Places);
                w.All(shape.Uv);
            }
        }
    }

    private static void Keys<T>(RecordWriter w, SortedDictionary<int, T> keys) where T : unmanaged
    {
        foreach (var (frame, value) in keys)
        {
            w.Write(frame);
            w.All(value);
        }
    }

    public static Quaternion About(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees));

    private int Checked(int frame) =>
        frame >= 0 && frame <= lastFrame
            ? frame
            : throw new ArgumentOutOfRangeException(nameof(frame), $"the motion \"{name}\" has no frame {frame}, only up to {lastFrame}");

    private Track Of(string node)
    {
        if (!tracks.TryGetValue(node, out var track)) tracks[node] = track = new Track();
        return track;
    }
}
