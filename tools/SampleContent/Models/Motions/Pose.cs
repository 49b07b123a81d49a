using System.Collections;
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>
/// The posture of a body: degrees for each joint that isn't at rest, as (forward, left, lean) in the middle of the
/// body and as (forward, outward turn, outward lift) on either side, so that a pose is mirrored by swapping the sides.
/// Under <see cref="Place"/> and the feet's names it has metres instead: (left or outward, up, forward).
/// </summary>
internal sealed class Pose : IEnumerable<KeyValuePair<string, Vector3>>
{
    /// <summary>Where the whole body is.</summary>
    public const string Place = "place";

    private readonly Dictionary<string, Vector3> values = [];

    public Vector3 this[string channel]
    {
        get => values.GetValueOrDefault(channel);
        set => values[channel] = value;
    }

    /// <summary>How much of the body's rotation the head compensates, from 0 to 1; most of it by default.</summary>
    public const string Gaze = "gaze";

    /// <summary>How flat a robe lies on the legs, from 0 to 1.</summary>
    public const string Flat = "flat";

    /// <summary>Where a foot stands, from where it stands at rest.</summary>
    public static string Step(string foot) => "step " + foot;

    /// <summary>What a hand holds of the thing in the other hand: a place in that thing's space.</summary>
    public static string Grip(string hand) => "grip " + hand;

    /// <summary>Where a held thing points, whatever the hand does: degrees up, left and around itself.</summary>
    public static string Aim(string hold) => "aim " + hold;

    /// <summary>This pose with some joints held otherwise.</summary>
    public Pose With(Pose other)
    {
        var both = new Pose();
        foreach (var (channel, value) in values) both[channel] = value;
        foreach (var (channel, value) in other.values) both[channel] = value;
        return both;
    }

    public Pose Mirrored()
    {
        var other = new Pose();
        foreach (var (channel, value) in values)
        {
            var twin = Rig.Mirrored(channel);
            other[twin] = twin == channel ? Flip(channel, value) : value;
        }
        return other;
    }

    public IEnumerator<KeyValuePair<string, Vector3>> GetEnumerator() => values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static Vector3 Flip(string channel, Vector3 v) => channel == Place ? v with { X = -v.X } : v with { Y = -v.Y, Z = -v.Z };
}
