/*
 * Keeps joints, nextOfName and tracks under the same index as Model.Targets, so that posing looks
 * up no names. UpdateJoints rebuilds the joints and the chains of equal names once TargetsVersion
 * has changed, then binds the current motion again. Bind takes a motion's tracks from the cache,
 * or has Match find them through the chains.
 */
namespace VQ.Actors;

// Which track of a motion drives which node. Recalculated when parts are added or removed.
public sealed partial class ActorAnimator
{
    private const int MaxBindings = 24;

    private readonly Dictionary<VqcmAnim, VqcmTrack?[]> bindings = [];
    private readonly Dictionary<string, int> firstOfName = new(StringComparer.Ordinal);
    private readonly List<int> morphing = [];
    private Joint[] joints = [];
    private int[] nextOfName = [];
    private VqcmTrack?[] tracks = [];
    private int seenTargets = -1;

    private void UpdateJoints()
    {
        if (seenTargets == Model.TargetsVersion) return;
        seenTargets = Model.TargetsVersion;
        var targets = Model.Targets;
        var old = joints;
        joints = new Joint[targets.Count];
        nextOfName = new int[targets.Count];
        firstOfName.Clear();
        // Backwards, so that each chain ascends: a name at 0 and 3 gives firstOfName 0,
        // nextOfName[0] = 3 and nextOfName[3] = -1, its end.
        for (var i = targets.Count - 1; i >= 0; i--)
        {
            var target = targets[i];
            var rest = new Pose { Pos = target.DefPos, Rot = target.DefRot, Scale = target.DefScale };
            // What was there before keeps its pose.
            var known = i < old.Length && old[i].Node == target.T;
            // A node that now has another index starts from its rest pose.
            joints[i] = new Joint { Node = target.T, Rest = rest, Now = known ? old[i].Now : rest, Before = known ? old[i].Before : rest };
            nextOfName[i] = firstOfName.GetValueOrDefault(target.Name, -1);
            firstOfName[target.Name] = i;
        }
        // The cached arrays fit the old targets only.
        bindings.Clear();
        if (Clip != null) Bind(Clip);
    }

    private void Bind(VqcmAnim motion)
    {
        if (!bindings.TryGetValue(motion, out var bound))
        {
            // A full cache is emptied whole; a motion that returns is matched again.
            if (bindings.Count >= MaxBindings) bindings.Clear();
            bound = bindings[motion] = Match(motion);
        }
        tracks = bound;
        writeAll = true;
        morphing.Clear();
        for (var i = 0; i < joints.Length; i++)
        {
            // The hints belong to the previous motion's keys.
            joints[i].PosHint = joints[i].RotHint = joints[i].ScaleHint = 0;
            if (Model.Targets[i].Rigid is not { } meshes) continue;
            if (tracks[i] is { Morph.Length: > 0 }) morphing.Add(i);
            else
                foreach (var mesh in meshes) mesh.Undo();
        }
    }

    /// <summary>The base's nodes take the last track of their name and sub-model, those of parts the first of their name.</summary>
    private VqcmTrack?[] Match(VqcmAnim motion)
    {
        var bound = new VqcmTrack?[joints.Length];
        foreach (var track in motion.Tracks)
            for (var i = firstOfName.GetValueOrDefault(track.Name, -1); i >= 0; i = nextOfName[i])
            {
                var target = Model.Targets[i];
                if (target.PartNode ? bound[i] == null : track.Model == Vqcm.AllModels || track.Model == target.Model) bound[i] = track;
            }
        return bound;
    }
}
