using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Something that hangs from a joint and follows late: a lock of hair, the end of a sash.</summary>
/// <param name="Tip">Its end, from the joint, as it hangs at rest.</param>
/// <param name="Stiff">How much it wants to be where the body holds it, in g.</param>
/// <param name="Weight">How much it wants to hang down, in g.</param>
/// <param name="Calm">How fast it comes to rest, from 0 to 1.</param>
internal sealed record Pendulum(string Joint, Vector3 Tip, float Stiff, float Weight = 1, float Calm = 0.12f)
{
    private const float G = 9.8f, Step = 1 / 120f;
    private const int Steps = 4;    // in a frame

    private Vector3 at, before;

    public void Hang(Vector3 from, Quaternion parent) => at = before = from + Vector3.Transform(Tip, parent);

    /// <param name="from">Where its joint is.</param>
    /// <param name="wind">Of the body's own way through the air, in m/s.</param>
    /// <returns>How it is turned, in the figure's space.</returns>
    public Quaternion Follow(Vector3 earlier, Vector3 from, Quaternion parent, Vector3 wind)
    {
        var length = Tip.Length();
        var held = Vector3.Transform(Tip, parent);
        for (var i = 1; i <= Steps; i++)
        {
            var joint = Vector3.Lerp(earlier, from, i / (float)Steps);
            var pull = new Vector3(0, -Weight * G, 0) + (joint + held - at) / length * (Stiff * G) + wind;
            var next = at + (at - before) * (1 - Calm) + pull * (Step * Step);
            before = at;
            at = joint + Vector3.Normalize(next - joint) * length;
        }
        return Leg.Between(held, at - from) * parent;
    }
}
