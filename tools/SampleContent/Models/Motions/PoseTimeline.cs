using System.Numerics;

namespace VQ.SampleContent;

/// <summary>
/// A motion as keyframes: poses at some frames, interpolated smoothly without overshooting. Each joint only uses the poses that
/// name it, so that an arm may lag behind the hip.
/// </summary>
/// <param name="frames">Length in frames, 30 per second.</param>
/// <param name="repeats">Whether frame 0 follows the last frame.</param>
internal sealed class PoseTimeline(int frames, bool repeats)
{
    private readonly Dictionary<string, SortedList<float, Vector3>> keys = [];
    private readonly List<(string Channel, Vector3 Size, int Times, float Phase)> waves = [];

    public int Frames => frames;

    public bool Repeats => repeats;

    public IEnumerable<string> Channels => keys.Keys.Concat(waves.Select(wave => wave.Channel)).Distinct();

    public PoseTimeline At(float frame, Pose pose)
    {
        foreach (var (channel, value) in pose)
        {
            if (!keys.TryGetValue(channel, out var own)) keys[channel] = own = [];
            own[frame] = value;
        }
        return this;
    }

    /// <summary>Adds a periodic swing to a joint, for example for breathing.</summary>
    /// <param name="times">Number of periods over the whole length.</param>
    /// <param name="phase">Delay as a share of a period.</param>
    public PoseTimeline Wave(string channel, Vector3 size, int times = 1, float phase = 0)
    {
        waves.Add((channel, size, times, phase));
        return this;
    }

    public Vector3 Sample(string channel, float frame)
    {
        var value = keys.TryGetValue(channel, out var own) ? Between(own, frame) : default;
        foreach (var wave in waves)
            if (wave.Channel == channel) value += wave.Size * MathF.Sin((wave.Times * frame / frames - wave.Phase) * MathF.Tau);
        return value;
    }

    private Vector3 Between(SortedList<float, Vector3> own, float frame)
    {
        var n = own.Count;
        if (n == 1) return own.Values[0];
        var next = 0;
        while (next < n && own.Keys[next] <= frame) next++;
        if (!repeats && (next == 0 || next == n)) return own.Values[next == 0 ? 0 : n - 1];
        var before = Key(next - 2);
        var from = Key(next - 1);
        var to = Key(next);
        var after = Key(next + 1);
        var length = to.At - from.At;
        var t = (frame - from.At) / (to.At - from.At);
        Vector3 result = default;
        for (var axis = 0; axis < 3; axis++)
        {
            var slope = (to.Value[axis] - from.Value[axis]) / length;
            var (a, b) = (Speed(Slope(before, from, axis), slope), Speed(slope, Slope(to, after, axis)));
            var t2 = t * t;
            var t3 = t * t * t;
            result[axis] = from.Value[axis] * (2 * t3 - 3 * t2 + 1) + to.Value[axis] * (3 * t2 - 2 * t3)
                + length * (a * (t3 - 2 * t2 + t) + b * (t3 - t2));
        }
        return result;

        (float At, Vector3 Value) Key(int i)
        {
            if (!repeats) return (own.Keys[Math.Clamp(i, 0, n - 1)], own.Values[Math.Clamp(i, 0, n - 1)]);
            var round = (int)MathF.Floor(i / (float)n);
            return (own.Keys[i - round * n] + round * frames, own.Values[i - round * n]);
        }
    }

    private static float Slope((float At, Vector3 Value) a, (float At, Vector3 Value) b, int axis) =>
        b.At > a.At ? (b.Value[axis] - a.Value[axis]) / (b.At - a.At) : 0;

    // Never beyond a key: where the way turns back it stands still for a moment.
    private static float Speed(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
