/*
 * Turns a score into a clip of sparse keys, in three passes over its frames. Hold works out a
 * stance for each frame from the score, Swing then goes through the stances in order and
 * overwrites the turns of the joints that hang, and Keys finally picks the frames that
 * interpolation needs. Turns are kept relative to the parent joint and indexed like rig.Joints.
 * Stand converts them to places and rotations in the figure's space, where feet, hands and
 * pendulums are solved before being converted back. In that space -Z is ahead, while scores count
 * forwards as positive.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Lets a figure perform a score: its legs find their steps, its head stays calm, what hangs from it follows.</summary>
/// <param name="arms">Those that may hold a thing together.</param>
/// <param name="scale">Of the finished figure to the one that scores are written for.</param>
internal sealed class Performer(Rig rig, Leg[] legs, Leg[] arms, Func<Pendulum[]> hanging, float scale = 1)
{
    /// <summary>
    /// A repeating score passes through Swing five times, rounds -4 to 0, and each round overwrites
    /// the turns of the one before, so only the settled last one is kept.
    /// </summary>
    private const int Rehearsals = 4;       // rounds after which what hangs swings the same each time

    private const int root = 0;     // the joint that carries the body

    /// <param name="speed">Of the ground, in m/s.</param>
    public VqcmClip Perform(string name, Score score, float speed = 0)
    {
        var frames = score.Frames;
        var stances = new Stance[frames];
        for (var f = 0; f < frames; f++) stances[f] = Hold(score, f);
        // Must run before keys are chosen, since it changes the Turns arrays in place. Ahead is
        // -Z, so the headwind of a positive speed blows towards +Z.
        Swing(stances, score.Repeats, new Vector3(0, 0, speed));

        var clip = new VqcmClip(name, frames - 1);
        for (var joint = 0; joint < rig.Joints.Count; joint++)
        {
            var turns = Array.ConvertAll(stances, stance => stance.Turns[joint]);
            // A joint that stays within 0.1 degrees of no turn gets no keys at all.
            if (turns.Any(turn => Angle(turn, Quaternion.Identity) > 0.1f))
                foreach (var f in Keys(frames, (a, b, at, t) => Angle(Quaternion.Slerp(turns[a], turns[b], t), turns[at]) < 0.3f))
                    clip.Turn(rig.Joints[joint].Name, f, turns[f]);
        }
        if (score.Channels.Contains(Pose.Flat)) Flatten(clip, score);
        var places = Array.ConvertAll(stances, stance => stance.Place);
        foreach (var f in Keys(frames, (a, b, at, t) => Vector3.Distance(Vector3.Lerp(places[a], places[b], t), places[at]) < 0.0008f))
            clip.Move(rig.Joints[root].Name, f, places[f] * scale);
        // Measured from the root's rest position and after scaling, so the tolerance of 0.02
        // applies to the finished figure, whereas the 0.0008 for places applies before scaling.
        var moved = Array.ConvertAll(places, place => GroundShadow.Under((place - rig.Joints[root].At) * scale));
        foreach (var f in Keys(frames, (a, b, at, t) => Vector3.Distance(Vector3.Lerp(moved[a], moved[b], t), moved[at]) < 0.02f))
            clip.Move(GroundShadow.Joint, f, moved[f]);
        return clip;
    }

    /// <summary>
    /// Widens and thins the cloth in proportion to the channel's X: 0 leaves (1, 1, 1), 0.5 gives
    /// (1.05, 1, 0.78). Lerp doesn't clamp, so values outside 0 to 1 extrapolate.
    /// </summary>
    private void Flatten(VqcmClip clip, Score score)
    {
        float Flat(int frame) => score.Sample(Pose.Flat, frame).X;
        foreach (var joint in rig.Joints.Where(joint => Joints.Cloth.Contains(joint.Name)))
            foreach (var f in Keys(score.Frames, (a, b, at, t) => Math.Abs(float.Lerp(Flat(a), Flat(b), t) - Flat(at)) < 0.02f))
                clip.Scale(joint.Name, f, Vector3.Lerp(Vector3.One, new(1.1f, 1, 0.56f), Flat(f)));
    }

    /// <summary>
    /// Place is the root's position before scaling. The array in Turns stays writable, and Swing
    /// relies on that.
    /// </summary>
    private sealed record Stance(Vector3 Place, Quaternion[] Turns);

    /// <summary>
    /// Later steps build on earlier ones: drapes need the solved knees, and gripping arms need the
    /// aimed thing. The world array isn't rebuilt after legs or arms are solved, so a new step that
    /// reads those joints must call Stand again.
    /// </summary>
    private Stance Hold(Score score, float frame)
    {
        var place = rig.Joints[root].At + score.Sample(Pose.Place, frame) * new Vector3(1, 1, -1);
        var turns = new Quaternion[rig.Joints.Count];
        for (var i = 0; i < turns.Length; i++) turns[i] = Turn(rig.Joints[i], score.Sample(rig.Joints[i].Name, frame));

        // Legs without a step channel keep their sampled turns and don't pull the hips down.
        var walking = legs.Where(leg => score.Channels.Contains(Pose.Step(leg.Foot)))
            .Select(leg => (Leg: leg, Foot: Foot(leg, score, frame))).ToArray();
        var (places, world) = Stand(place, turns);
        // Hips come down as far as the feet need it.
        float low = 0;
        foreach (var (leg, foot) in walking)
        {
            var hip = rig[leg.Hip].At;
            var knee = rig[leg.Knee].At;
            var ankle = rig[leg.Foot].At;
            var reach = (Vector3.Distance(hip, knee) + Vector3.Distance(knee, ankle)) * 0.995f;
            var way = foot.At - places[rig.Find(leg.Hip)];
            // Greatest height of the hip above the ankle at this horizontal distance, by
            // Pythagoras. With a reach of 0.9 and 0.3 sideways it is about 0.85, so a hip 0.88
            // above the ankle must sink by 0.03. The floor of 0.01 keeps the root real when the
            // foot is out of reach.
            var most = MathF.Sqrt(Math.Max(reach * reach - way.X * way.X - way.Z * way.Z, 0.01f));
            low = Math.Max(low, -way.Y - most);
        }
        place.Y -= low;
        (places, world) = Stand(place, turns);

        foreach (var (leg, foot) in walking)
        {
            var hip = rig.Find(leg.Hip);
            var knee = rig.Find(leg.Knee);
            var ankle = rig.Find(leg.Foot);
            var body = world[rig.Joints[hip].Parent];
            // The knee points halfway between where the body and the foot face.
            var forward = Vector3.Transform(-Vector3.UnitZ, Quaternion.Slerp(body, foot.Turn, 0.5f));
            var (upper, lower) = leg.Reach(rig.Joints[knee].At - rig.Joints[hip].At, rig.Joints[ankle].At - rig.Joints[knee].At,
                foot.At - places[hip], forward);
            // A joint's world turn is its parent's times its own, so the conjugate of the parent's
            // gives the own turn back. The foot's angles thus count in the figure's space, not
            // from the shin.
            turns[hip] = Quaternion.Conjugate(body) * upper;
            turns[knee] = Quaternion.Conjugate(upper) * lower;
            turns[ankle] = Quaternion.Conjugate(lower) * foot.Turn;
        }

        foreach (var (drape, knee) in (ReadOnlySpan<(string, string)>)[(Joints.DrapeL, Joints.KneeL), (Joints.DrapeR, Joints.KneeR)])
            if (rig.Has(drape)) turns[rig.Find(drape)] = Quaternion.Slerp(Quaternion.Identity, turns[rig.Find(knee)], 0.5f);

        foreach (var hold in (ReadOnlySpan<string>)[Joints.HoldR, Joints.HoldL])
        {
            if (!score.Channels.Contains(Pose.Aim(hold))) continue;
            var held = rig.Find(hold);
            var at = score.Sample(Pose.Aim(hold), frame);
            world[held] = VqcmClip.About(Vector3.UnitY, -at.Y) * VqcmClip.About(Vector3.UnitX, at.X) * VqcmClip.About(Vector3.UnitZ, at.Z);
            turns[held] = Quaternion.Conjugate(world[rig.Joints[held].Parent]) * world[held];
        }
        foreach (var arm in arms)
            if (score.Channels.Contains(Pose.Grip(arm.Foot))) Hold(arm, score.Sample(Pose.Grip(arm.Foot), frame), turns, places, world);

        if (rig.Has(Joints.Neck)) Look(score.Channels.Contains(Pose.Gaze) ? score.Sample(Pose.Gaze, frame).X : 0.75f, turns, world);
        return new(place, turns);
    }

    /// <summary>Keeps the head upright; the neck takes one half of it.</summary>
    private void Look(float gaze, Quaternion[] turns, Quaternion[] world)
    {
        var neck = rig.Find(Joints.Neck);
        var head = rig.Find(Joints.Head);
        // At a gaze of 1 this undoes the body's rotation entirely. If the body leans by 20
        // degrees, 0.75 gives 15 back, 7.5 each for neck and head.
        var calm = Quaternion.Slerp(Quaternion.Identity, Quaternion.Conjugate(world[rig.Joints[neck].Parent]), gaze);
        var half = Quaternion.Slerp(Quaternion.Identity, calm, 0.5f);
        turns[neck] = half * turns[neck];
        turns[head] = half * turns[head];
    }

    /// <summary>Brings a hand to the thing that the other one holds, and closes it around its shaft.</summary>
    private void Hold(Leg arm, Vector3 at, Quaternion[] turns, Vector3[] places, Quaternion[] world)
    {
        var shoulder = rig.Find(arm.Hip);
        var elbow = rig.Find(arm.Knee);
        var hand = rig.Find(arm.Foot);
        var hold = rig.Find(arm.Foot == Joints.HandL ? Joints.HoldR : Joints.HoldL);
        var body = world[rig.Joints[shoulder].Parent];
        // Elbows hang down and a little aside.
        var away = Vector3.Transform(new Vector3(-0.45f * Math.Sign(rig.Joints[shoulder].At.X), 0.8f, -0.4f), body);
        var (a, b) = (rig.Joints[elbow].At - rig.Joints[shoulder].At, rig.Joints[hand].At - rig.Joints[elbow].At);
        // What is too far away is held nearer to the other hand.
        var target = places[hold] + Vector3.Transform(at, world[hold]);
        // Each round goes 5% of the remaining way, so after 30 about a fifth of the distance is
        // left; Reach limits whatever is still too far.
        for (var i = 0; i < 30 && Vector3.Distance(target, places[shoulder]) > a.Length() + b.Length(); i++)
            target = Vector3.Lerp(target, places[hold], 0.05f);
        var fist = new Vector3(0, -0.08f, 0);       // from the wrist
        var (upper, lower) = arm.Reach(a, b, target - places[shoulder], away);
        // The wrist's offset depends on the forearm's turn, which depends on where the wrist is,
        // so the solution is refined from a first guess without the offset.
        for (var i = 0; i < 3; i++)
            (upper, lower) = arm.Reach(a, b, target - Vector3.Transform(fist, Around(lower)) - places[shoulder], away);
        turns[shoulder] = Quaternion.Conjugate(body) * upper;
        turns[elbow] = Quaternion.Conjugate(upper) * lower;
        turns[hand] = Quaternion.Conjugate(lower) * Around(lower);

        Quaternion Around(Quaternion forearm)
        {
            var held = Vector3.Transform(Vector3.UnitZ, forearm);
            var shaft = Vector3.Transform(Vector3.UnitZ, world[hold]);
            // A shaft has two directions; taking the nearer one keeps the wrist's turn within 90
            // degrees, so 150 becomes 30.
            return Leg.Between(held, Vector3.Dot(held, shaft) < 0 ? -shaft : shaft) * forearm;
        }
    }

    private (Vector3 At, Quaternion Turn) Foot(Leg leg, Score score, float frame)
    {
        var joint = rig[leg.Foot];
        var side = Math.Sign(joint.At.X);
        var step = score.Sample(Pose.Step(leg.Foot), frame) * new Vector3(side, 1, -1);
        var angles = score.Sample(leg.Foot, frame);
        var turn = Turn(joint, angles);
        var pivot = angles.X < 0 ? leg.Ball : leg.Heel;
        // Places the ankle so that the pivot stays put while the foot turns about it: the ball for
        // negative X, otherwise the heel. Without a turn the pivot cancels out.
        return (joint.At + step + pivot - Vector3.Transform(pivot, turn), turn);
    }

    /// <summary>
    /// Needs each parent to come before its children in rig.Joints, as their results are read while
    /// the arrays fill.
    /// </summary>
    private (Vector3[] Places, Quaternion[] World) Stand(Vector3 place, Quaternion[] turns)
    {
        var places = new Vector3[turns.Length];
        var world = new Quaternion[turns.Length];
        for (var i = 0; i < turns.Length; i++)
        {
            var (_, parent, at) = rig.Joints[i];
            (places[i], world[i]) = parent < 0
                ? (place, turns[i])
                : (places[parent] + Vector3.Transform(at - rig.Joints[parent].At, world[parent]), world[parent] * turns[i]);
        }
        return (places, world);
    }

    private void Swing(Stance[] stances, bool repeats, Vector3 wind)
    {
        var pendulums = hanging();
        var joints = Array.ConvertAll(pendulums, pendulum => rig.Find(pendulum.Joint));
        // Null only at the very first frame, where the pendulums are hung at rest. Later rounds
        // carry on from the last frame, so their speed survives the loop.
        Vector3[]? earlier = null;
        for (var round = repeats ? -Rehearsals : 0; round <= 0; round++)
            foreach (var (place, turns) in stances)
            {
                var (places, world) = Stand(place, turns);
                // Some hang from others: each is put where the one before has swung to.
                for (var i = 0; i < pendulums.Length; i++)
                {
                    var joint = joints[i];
                    var parent = rig.Joints[joints[i]].Parent;
                    // Computed anew because the parent may be a pendulum that has just moved; the
                    // pendulums must therefore be listed from the parent outwards.
                    places[joint] = places[parent] + Vector3.Transform(rig.Joints[joint].At - rig.Joints[parent].At, world[parent]);
                    if (earlier == null) pendulums[i].Hang(places[joint], world[parent]);
                    world[joint] = pendulums[i].Follow((earlier ?? places)[joint], places[joint], world[parent], wind);
                    turns[joint] = Quaternion.Conjugate(world[parent]) * world[joint];
                }
                earlier = places;
            }
    }

    /// <summary>The fewest frames between which the way is straight enough.</summary>
    private static IEnumerable<int> Keys(int frames, Func<int, int, int, float, bool> near)
    {
        // Stretches each span until a frame inside it would stray too far, then starts the next
        // from there. If 0 to 3 is straight but 0 to 4 isn't, five frames give keys 0, 3 and 4.
        // Needs at least one frame, or the end is never met.
        for (var from = 0; ;)
        {
            yield return from;
            if (from == frames - 1) yield break;
            var to = from + 1;
            while (to + 1 < frames
                && Enumerable.Range(from + 1, to - from).All(at => near(from, to + 1, at, (at - from) / (float)(to + 1 - from))))
                to++;
            from = to;
        }
    }

    private static Quaternion Turn(Rig.Joint joint, Vector3 v)
    {
        // Equal values on both sides give mirrored turns: (10, 20, 30) becomes (10, -20, 30) at
        // positive X and (10, 20, -30) at negative X. In the middle all three are negated.
        var degrees = joint.At.X switch { > 0 => new Vector3(v.X, -v.Y, v.Z), < 0 => new Vector3(v.X, v.Y, -v.Z), _ => -v };
        return VqcmClip.About(Vector3.UnitZ, degrees.Z) * VqcmClip.About(Vector3.UnitY, degrees.Y)
            * VqcmClip.About(Vector3.UnitX, degrees.X);
    }

    /// <summary>
    /// A quaternion and its negative are the same turn, hence Abs; Min keeps rounding above 1 from
    /// making Acos return NaN.
    /// </summary>
    private static float Angle(Quaternion a, Quaternion b) =>
        float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, Math.Abs(Quaternion.Dot(a, b)))));
}
