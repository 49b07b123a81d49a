/*
 * Turns the current clip and frame into node transforms. Evaluate first brings the joints up to
 * date, then samples each bound track over the joint's rest pose, blends that with Before while a
 * fade runs, places the node and keeps the result in Now, from which the next fade starts. Morphs
 * follow once the nodes are placed.
 */
namespace VQ.Actors;

// What runs for every moving node of every actor that is seen.
public sealed partial class ActorAnimator
{
    public static Quaternion Nlerp(Quaternion a, Quaternion b, float t)
    {
        // q and -q are the same rotation; a negative dot product flips b, so that the blend takes
        // the shorter way.
        var r = a * (1 - t) + b * (Quaternion.Dot(a, b) < 0 ? -t : t);
        var length = r.Length();
        return length < 1e-12f ? a : r * (1 / length);
    }

    /// <summary>Works out the pose and puts the model's nodes into it.</summary>
    public void Evaluate()
    {
        if (Clip == null || disposed) return;
        UpdateJoints();
        float frame = Frame, wrap = 0, fade = 1;
        // Frame runs on to just below LastFrame + 1. With LastFrame 30, frame 30.25 samples frame
        // 30 and goes a quarter of the way to the first key.
        if (IsLooping && SmoothLoop && Clip.LastFrame > 0 && frame > Clip.LastFrame)
        {
            wrap = MathF.Min(frame - Clip.LastFrame, 1);
            frame = Clip.LastFrame;
        }
        var fades = fading;
        if (fades)
        {
            if (fadeDuration > 0) fade = MathF.Min(fadeTime / fadeDuration, 1);
            fading = fade < 1;
        }
        // Taken from fades, not fading, so that the pass that completes a fade still writes the
        // joints without a track, at their rest pose.
        var all = writeAll || fades;
        writeAll = false;

        for (var i = 0; i < joints.Length; i++)
        {
            var track = tracks[i];
            if (track == null && !all) continue;
            ref var joint = ref joints[i];
            var pose = joint.Rest;
            var scaled = all;
            if (track != null) scaled |= Sample(track, frame, wrap, ref joint, ref pose);
            if (fades)
            {
                pose.Pos = Vector3.Lerp(joint.Before.Pos, pose.Pos, fade);
                pose.Rot = Nlerp(joint.Before.Rot, pose.Rot, fade);
                pose.Scale = Vector3.Lerp(joint.Before.Scale, pose.Scale, fade);
            }
            joint.Node.Place(pose.Pos, pose.Rot);
            if (scaled) joint.Node.Scale = pose.Scale;
            joint.Now = pose;
        }
        EverEvaluated = true;
        foreach (var target in morphing) Morph(target, tracks[target]!, frame);
    }

    /// <returns>Whether the track scales the node.</returns>
    private static bool Sample(VqcmTrack track, float frame, float wrap, ref Joint joint, ref Pose pose)
    {
        // A channel that yields no sample keeps the rest pose's value.
        if (VqcmSampler.Vec3(track.PosFrames, track.PosValues, frame, ref joint.PosHint, out var pos))
            pose.Pos = wrap > 0 ? Vector3.Lerp(pos, track.PosValues[0], wrap) : pos;
        if (VqcmSampler.Quat(track.RotFrames, track.RotValues, frame, ref joint.RotHint, out var rot))
            pose.Rot = wrap > 0 ? Nlerp(rot, track.RotValues[0], wrap) : rot;
        if (!VqcmSampler.Vec3(track.ScaleFrames, track.ScaleValues, frame, ref joint.ScaleHint, out var scale)) return false;
        pose.Scale = wrap > 0 ? Vector3.Lerp(scale, track.ScaleValues[0], wrap) : scale;
        return true;
    }

    private void Morph(int target, VqcmTrack track, float frame)
    {
        // Morphs take one key and ignore wrap.
        var key = track.Morph[VqcmSampler.MorphKey(track, frame)];
        foreach (var rigid in Model.Targets[target].Rigid!) rigid.Apply(track, key);
    }

    private struct Pose
    {
        public Vector3 Pos, Scale;
        public Quaternion Rot;
    }

    /// <summary>One node that motions may move, with all that posing it takes.</summary>
    private struct Joint
    {
        public Node Node;
        public Pose Rest;

        /// <summary>As it was last put.</summary>
        public Pose Now;

        /// <summary>Where the current fade began.</summary>
        public Pose Before;

        /// <summary>
        /// Kept from frame to frame for the sampler; Bind zeroes them for each motion.
        /// </summary>
        public int PosHint, RotHint, ScaleHint;
    }
}
