namespace VQ.Actors;

/// <summary>
/// Interpolates between the keys of a track. The caller keeps a hint for each list of keys: when playing forward, it
/// finds the next key without a search.
/// </summary>
public static class VqcmSampler
{
    /// <summary>The key at or before a frame that lies between the first key and the last.</summary>
    public static int FindKey(int[] frames, int n, float f, ref int hint)
    {
        var h = hint;
        if (h >= 0 && h < n - 1 && f >= frames[h])
        {
            if (f < frames[h + 1]) return h;
            if (h + 2 < n && f < frames[h + 2]) return hint = h + 1;
        }
        int low = 0, high = n - 1;
        while (high - low >= 2)
        {
            var middle = (low + high) / 2;
            if (f >= frames[middle]) low = middle;
            else high = middle;
        }
        return hint = low;
    }

    /// <summary>False, and zeros, when there are no keys. Before the first and after the last key the value stands still.</summary>
    public static bool Vec3(int[] frames, Vector3[] values, float frame, ref int hint, out Vector3 value)
    {
        if (!Between(frames, frame, ref hint, out var key, out var t))
        {
            value = key < 0 ? default : values[key];
            return key >= 0;
        }
        value = Vector3.Lerp(values[key], values[key + 1], t);
        return true;
    }

    /// <summary>False, and no turn, when there are no keys.</summary>
    public static bool Quat(int[] frames, Quaternion[] values, float frame, ref int hint, out Quaternion value)
    {
        if (!Between(frames, frame, ref hint, out var key, out var t))
        {
            value = key < 0 ? Quaternion.Identity : values[key];
            return key >= 0;
        }
        value = Slerp(values[key], values[key + 1], t);
        return true;
    }

    /// <summary>Turns evenly from one to the other, the shorter way round.</summary>
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t)
    {
        var dot = (double)a.X * b.X + (double)a.Y * b.Y + (double)a.Z * b.Z + (double)a.W * b.W;
        var side = dot < 0 ? -1 : 1;
        dot *= side;
        double fromA = 1 - t, fromB = t;
        if (dot <= 0.9995)
        {
            var angle = Math.Acos(dot);
            var sin = Math.Sin(angle);
            fromA = Math.Sin(fromA * angle) / sin;
            fromB = Math.Sin(fromB * angle) / sin;
        }
        fromB *= side;
        double x = fromA * a.X + fromB * b.X, y = fromA * a.Y + fromB * b.Y, z = fromA * a.Z + fromB * b.Z, w = fromA * a.W + fromB * b.W;
        var length = Math.Sqrt(x * x + y * y + z * z + w * w);
        return length < 1e-20 ? a : new Quaternion((float)(x / length), (float)(y / length), (float)(z / length), (float)(w / length));
    }

    /// <summary>Which form a rigid mesh has at a frame; -1 when the track has none. Forms change at once.</summary>
    public static int MorphKey(VqcmTrack track, float frame)
    {
        var keys = track.Morph;
        for (var i = 0; i < keys.Length; i++)
            if (keys[i].Frame >= frame) return i;
        return keys.Length - 1;
    }

    /// <summary>A node's place relative to its parent; what the track doesn't move stays at rest.</summary>
    public static void Node(VqcmNode node, VqcmTrack? track, float frame, out Vector3 pos, out Quaternion rot, out Vector3 scale)
    {
        pos = node.Pos;
        rot = node.Rot;
        scale = node.Scale;
        if (track == null) return;
        int posHint = 0, rotHint = 0, scaleHint = 0;
        if (Vec3(track.PosFrames, track.PosValues, frame, ref posHint, out var p)) pos = p;
        if (Quat(track.RotFrames, track.RotValues, frame, ref rotHint, out var q)) rot = q;
        if (Vec3(track.ScaleFrames, track.ScaleValues, frame, ref scaleHint, out var s)) scale = s;
    }

    /// <summary>True when the value lies a share t after a key. Otherwise it is the key's own, or there is none: -1.</summary>
    private static bool Between(int[] frames, float frame, ref int hint, out int key, out float t)
    {
        t = 0;
        var last = frames.Length - 1;
        if (last <= 0 || frame <= frames[0])
        {
            key = last < 0 ? -1 : 0;
            return false;
        }
        if (frame >= frames[last])
        {
            key = last;
            return false;
        }
        key = FindKey(frames, frames.Length, frame, ref hint);
        t = (frame - frames[key]) / (frames[key + 1] - frames[key]);
        return t > 0;
    }
}
