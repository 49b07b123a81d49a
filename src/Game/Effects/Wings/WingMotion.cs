using VQ.Actors;

namespace VQ.Game.Effects;

/// <summary>The flapping of a costume's wing model, lent to other wings: each of their bones turns as far as its donor bone has.</summary>
internal sealed class WingMotion
{
    private const int LastBone = 23;

    // The numbers in the donor bones' names, for the left wing and for the right one.
    private static readonly int[] hingeBones = [6, 2];

    /// <summary>The first of three bones in a row, for each group of feathers.</summary>
    private static readonly int[][] flightChains = [[7, 14, 21], [3, 10, 18]];

    private readonly VqcmNode[] nodes;
    private readonly VqcmAnim motion;
    private readonly VqcmTrack?[] tracks;
    private readonly Quaternion[] posed;
    private readonly Quaternion[] inverseBind;
    private readonly int[] donorBones;

    public WingMotion(VqcmPackage donor, VqcmAnim motion)
    {
        nodes = donor.Nodes;
        this.motion = motion;
        tracks = new VqcmTrack?[nodes.Length];
        posed = new Quaternion[nodes.Length];
        Sample(0);      // without tracks: at rest
        inverseBind = Array.ConvertAll(posed, Quaternion.Inverse);
        foreach (var track in motion.Tracks)
            if (track.Node >= 0 && track.Node < nodes.Length) tracks[track.Node] = track;
        donorBones = [.. Enumerable.Range(0, LastBone + 1).Select(number => donor.FindNode($"Bone{number:00}"))];
    }

    /// <param name="turn">How the pair of wings is turned in the scene.</param>
    public void PoseWings(Wing[] wings, double seconds, Quaternion turn)
    {
        Sample((float)(motion.FrameRate * seconds % (motion.LastFrame + 1)));
        foreach (var wing in wings)
        {
            Follow(wing.Hinge, hingeBones[wing.Side], turn);
            foreach (var feather in wing.Feathers)
                for (var i = 0; i < feather.Bones.Length; i++) Follow(feather.Bones[i], flightChains[wing.Side][feather.Group] + i, turn);
        }
    }

    private void Sample(float frame)
    {
        for (var i = 0; i < nodes.Length; i++)
        {
            VqcmSampler.Node(nodes[i], tracks[i], frame, out _, out var rotation, out _);
            posed[i] = nodes[i].Parent < 0 ? rotation : posed[nodes[i].Parent] * rotation;
        }
    }

    private void Follow(Node bone, int donorBone, Quaternion turn)
    {
        var node = donorBones[donorBone];
        if (node >= 0) bone.WorldRotation = turn * posed[node] * inverseBind[node];
    }
}
