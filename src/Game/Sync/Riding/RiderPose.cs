using VQ.Actors;

namespace VQ.Game.Sync;

/// <summary>
/// Adjusts a rider's limbs after the current motion has posed them: the legs around the mount, the hands to the reins.
/// Directions are the rider's own: x right, y up, -z ahead.
/// </summary>
internal static class RiderPose
{
    private const string Bone = "Bip01 ";

    /// <param name="side">"L" or "R", as the bones are named.</param>
    public static void SeatLeg(ActorModel rider, Node root, Node pelvis, string side)
    {
        if (FindLimb(rider, side, " Thigh", " Calf", " Foot") is not var (thigh, calf, foot)) return;
        var outward = Outward(root, thigh, pelvis);
        Aim(thigh, calf, ToWorld(root, new Vector3(outward * 0.68f, -0.47f, -0.57f)));
        Aim(calf, foot, ToWorld(root, new Vector3(outward * 0.05f, -1, 0.28f)));
    }

    public static void HoldRein(ActorModel rider, Node root, Node pelvis, string side)
    {
        if (FindLimb(rider, side, " UpperArm", " Forearm", " Hand") is not var (upper, fore, hand)) return;
        var outward = Outward(root, upper, pelvis);
        var rein = pelvis.WorldPosition + ToWorld(root, new Vector3(outward * 0.14f, 0.27f, -0.38f));
        var bend = ToWorld(root, new Vector3(outward * 0.45f, -1, 0));
        if (FindElbow(upper.WorldPosition, fore.WorldPosition, hand.WorldPosition, rein, bend) is not { } elbow) return;
        Aim(upper, fore, elbow - upper.WorldPosition);
        Aim(fore, hand, rein - fore.WorldPosition);
    }

    /// <summary>Where the elbow goes when the hand reaches for a point.</summary>
    /// <param name="bend">Direction in which the elbow may bend.</param>
    /// <returns>Null for an arm without length.</returns>
    public static Vector3? FindElbow(Vector3 shoulder, Vector3 elbow, Vector3 hand, Vector3 goal, Vector3 bend)
    {
        float upper = Vector3.Distance(shoulder, elbow), fore = Vector3.Distance(elbow, hand);
        if (upper < 0.001f || fore < 0.001f) return null;
        var way = Vector3.Normalize(goal - shoulder);
        var reach = Math.Clamp(Vector3.Distance(shoulder, goal), MathF.Abs(upper - fore) + 0.001f, upper + fore - 0.001f);
        var along = (upper * upper - fore * fore + reach * reach) / (2 * reach);
        var aside = MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        return shoulder + way * along + Vector3.Normalize(bend - way * Vector3.Dot(bend, way)) * aside;
    }

    private static (Node, Node, Node)? FindLimb(ActorModel rider, string side, string first, string second, string third) =>
        rider.FindNode(Bone + side + first) is { } a && rider.FindNode(Bone + side + second) is { } b
            && rider.FindNode(Bone + side + third) is { } c ? (a, b, c) : null;

    /// <summary>1 for a limb on the rider's right, -1 for one on the left.</summary>
    private static int Outward(Node root, Node limb, Node pelvis) =>
        Vector3.Dot(limb.WorldPosition - pelvis.WorldPosition, ToWorld(root, Vector3.UnitX)) >= 0 ? 1 : -1;

    private static Vector3 ToWorld(Node root, Vector3 direction) => Vector3.Transform(direction, root.WorldRotation);

    /// <summary>Turns a bone until its end lies in a direction.</summary>
    private static void Aim(Node bone, Node end, Vector3 direction)
    {
        var now = Vector3.Normalize(end.WorldPosition - bone.WorldPosition);
        var wanted = Vector3.Normalize(direction);
        var cos = Vector3.Dot(now, wanted);
        if (!(cos > -0.9999f)) return;      // for opposite directions there is no single axis to turn about
        bone.WorldRotation = Quaternion.Normalize(new Quaternion(Vector3.Cross(now, wanted), 1 + cos)) * bone.WorldRotation;
    }
}
