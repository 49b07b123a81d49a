using System.Numerics;

namespace VQ.SampleContent;

/// <summary>
/// The joints of a figure where they are at rest: feet at 0, facing -z, left hand at +x. None is turned, so what a
/// motion says about a joint is easy to picture.
/// </summary>
internal sealed class Rig
{
    public sealed record Joint(string Name, int Parent, Vector3 At);

    private readonly List<Joint> joints = [];

    public IReadOnlyList<Joint> Joints => joints;

    public Joint this[string name] => joints[Find(name)];

    /// <param name="at">In the figure's space.</param>
    public Rig Add(string name, string? parent, Vector3 at)
    {
        joints.Add(new(name, parent == null ? -1 : Find(parent), at));
        return this;
    }

    /// <summary>The same joint on both sides; the name's "L" or "R" tells which.</summary>
    public Rig Pair(string left, string parent, Vector3 at) =>
        Add(left, parent, at).Add(Mirrored(left), joints.Exists(joint => joint.Name == Mirrored(parent)) ? Mirrored(parent) : parent,
            at * new Vector3(-1, 1, 1));

    public int Find(string name) =>
        joints.FindIndex(joint => joint.Name == name) is >= 0 and var found
            ? found
            : throw new ArgumentException($"the figure has no joint \"{name}\"");

    public bool Has(string name) => joints.Exists(joint => joint.Name == name);

    /// <summary>The joint on the other side; the same one in the middle.</summary>
    public int Mirror(int joint) =>
        joints.FindIndex(other => other.Name == Mirrored(joints[joint].Name)) is >= 0 and var found ? found : joint;

    public void AddTo(VqcmFile file, float scale)
    {
        foreach (var joint in joints)
            file.Node(joint.Name, joint.Parent, (joint.Parent < 0 ? joint.At : joint.At - joints[joint.Parent].At) * scale);
    }

    /// <summary>The transformation of each joint, relative to the rest pose, when joints are turned.</summary>
    public Matrix4x4[] Pose(IReadOnlyDictionary<string, Quaternion> turns)
    {
        var moved = new Matrix4x4[joints.Count];
        for (var i = 0; i < moved.Length; i++)
        {
            var (name, parent, at) = joints[i];
            moved[i] = Matrix4x4.CreateTranslation(-at) * Matrix4x4.CreateFromQuaternion(turns.GetValueOrDefault(name, Quaternion.Identity))
                * Matrix4x4.CreateTranslation(at);
            if (parent >= 0) moved[i] *= moved[parent];
        }
        return moved;
    }

    public static string Mirrored(string name)
    {
        foreach (var (left, right) in (ReadOnlySpan<(string, string)>)[(" L ", " R "), ("_L", "_R")])
        {
            if (name.Contains(left, StringComparison.Ordinal)) return name.Replace(left, right);
            if (name.Contains(right, StringComparison.Ordinal)) return name.Replace(right, left);
        }
        return name;
    }
}
