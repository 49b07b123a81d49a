using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Something that hangs from a joint and follows late: a lock of hair, the end of a sash.</summary>
/// <param name="Tip">Position of its end at rest, relative to the joint.</param>
/// <param name="Stiff">Acceleration towards the position that the body gives it, in g.</param>
/// <param name="Weight">Acceleration downwards, in g.</param>
/// <param name="Damping">Share of its speed that it loses in each step, from 0 to 1.</param>
internal sealed record Pendulum(string Joint, Vector3 Tip, float Stiff, float Weight = 1, float Damping = 0.12f)
{
    private const float G = 9.8f, Step = 1 / 120f;
    private const int Steps = 4;    // in a frame

    private Vector3 at, before;

    public void Hang(Vector3 from, Quaternion parent) => at = before = from + Vector3.Transform(Tip, parent);

    /// <param name="from">Current position of the joint.</param>
    /// <param name="wind">Acceleration by the headwind, in m/s²; the caller passes the figure's speed.</param>
    /// <returns>How it is turned, in the figure's space.</returns>
    public Quaternion Follow(Vector3 earlier, Vector3 from, Quaternion parent, Vector3 wind)
    {
        var length = Tip.Length();
        var held = Vector3.Transform(Tip, parent);
        for (var i = 1; i <= Steps; i++)
        {
            var joint = Vector3.Lerp(earlier, from, i / (float)Steps);
            var pull = new Vector3(0, -Weight * G, 0) + (joint + held - at) / length * (Stiff * G) + wind;
            var next = at + (at - before) * (1 - Damping) + pull * (Step * Step);
            before = at;
            at = joint + Vector3.Normalize(next - joint) * length;
        }
        return TwoBoneLimb.Between(held, at - from) * parent;
    }
}
