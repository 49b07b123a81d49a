/*
 * Computes a figure's joint turns for each frame and stores them as sparse keyframes. Bake first
 * lets PoseAt solve every frame by itself: sampled angles, then hips, legs, held things, gripping
 * arms and head, in an order where later steps use earlier results. Swing then goes through the
 * frames in sequence, because what hangs depends on the frame before, and writes into the same
 * arrays of turns. Only after that can Bake choose keys with Keys and write the clip.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>
/// Turns a timeline of poses into a motion clip: inverse kinematics for the legs, a steady head, and physics for what hangs from
/// the figure.
/// </summary>
/// <param name="arms">The arms that can hold one weapon together.</param>
/// <param name="scale">Size of the finished figure, relative to the one that the poses are written for.</param>
internal sealed class MotionBaker(Rig rig, TwoBoneLimb[] legs, TwoBoneLimb[] arms, Func<Pendulum[]> hanging, float scale = 1)
{
    private const int SettlingRounds = 4;       // rounds after which what hangs swings the same each time

    private const int root = 0;     // the joint that carries the body

    /// <param name="speed">Speed over the ground in m/s; 0 for a motion on the spot.</param>
    public VqcmClip Bake(string name, PoseTimeline timeline, float speed = 0)
    {
        var frames = timeline.Frames;
        var stances = new Stance[frames];
        for (var f = 0; f < frames; f++) stances[f] = PoseAt(timeline, f);
        Swing(stances, timeline.Repeats, new Vector3(0, 0, speed));

        var clip = new VqcmClip(name, frames - 1);
        for (var joint = 0; joint < rig.Joints.Count; joint++)
        {
            var turns = Array.ConvertAll(stances, stance => stance.Turns[joint]);
            // A joint that stays within 0.1 degrees of no turn gets no keys at all.
            if (turns.Any(turn => Angle(turn, Quaternion.Identity) > 0.1f))
                foreach (var f in Keys(frames, (a, b, at, t) => Angle(Quaternion.Slerp(turns[a], turns[b], t), turns[at]) < 0.3f))
                    clip.Turn(rig.Joints[joint].Name, f, turns[f]);
        }
        if (timeline.Channels.Contains(Pose.Flat)) Flatten(clip, timeline);
        var places = Array.ConvertAll(stances, stance => stance.Place);
        foreach (var f in Keys(frames, (a, b, at, t) => Vector3.Distance(Vector3.Lerp(places[a], places[b], t), places[at]) < 0.0008f))
            clip.Move(rig.Joints[root].Name, f, places[f] * scale);
        var moved = Array.ConvertAll(places, place => GroundShadow.Under((place - rig.Joints[root].At) * scale));
        foreach (var f in Keys(frames, (a, b, at, t) => Vector3.Distance(Vector3.Lerp(moved[a], moved[b], t), moved[at]) < 0.02f))
            clip.Move(GroundShadow.Joint, f, moved[f]);
        return clip;
    }

    private void Flatten(VqcmClip clip, PoseTimeline timeline)
    {
        float Flat(int frame) => timeline.Sample(Pose.Flat, frame).X;
        foreach (var joint in rig.Joints.Where(joint => Joints.Cloth.Contains(joint.Name)))
            foreach (var f in Keys(timeline.Frames, (a, b, at, t) => Math.Abs(float.Lerp(Flat(a), Flat(b), t) - Flat(at)) < 0.02f))
                clip.Scale(joint.Name, f, Vector3.Lerp(Vector3.One, new(1.1f, 1, 0.56f), Flat(f)));
    }

    /// <summary>
    /// Place is that of the root, and Turns are relative to the parent joint. Swing changes the
    /// array in place.
    /// </summary>
    private sealed record Stance(Vector3 Place, Quaternion[] Turns);

    private Stance PoseAt(PoseTimeline timeline, float frame)
    {
        var place = rig.Joints[root].At + timeline.Sample(Pose.Place, frame) * new Vector3(1, 1, -1);
        var turns = new Quaternion[rig.Joints.Count];
        for (var i = 0; i < turns.Length; i++) turns[i] = Turn(rig.Joints[i], timeline.Sample(rig.Joints[i].Name, frame));

        // A leg without a step channel keeps its sampled angles and doesn't pull the hips down.
        var walking = legs.Where(leg => timeline.Channels.Contains(Pose.Step(leg.End)))
            .Select(leg => (Leg: leg, Foot: Foot(leg, timeline, frame))).ToArray();
        var (places, world) = JointTransforms(place, turns);
        // Hips come down as far as the feet need it.
        float low = 0;
        foreach (var (leg, foot) in walking)
        {
            var hip = rig[leg.Root].At;
            var knee = rig[leg.Middle].At;
            var ankle = rig[leg.End].At;
            var reach = (Vector3.Distance(hip, knee) + Vector3.Distance(knee, ankle)) * 0.995f;
            var way = foot.At - places[rig.Find(leg.Root)];
            // The greatest height of the hip above the ankle at which the leg still reaches. With
            // a reach of 0.9 m and the foot 0.54 m away horizontally it is 0.72 m, so a hip 0.8 m
            // up must sink by 0.08 m. The limit of 0.01 keeps the square root real when the foot
            // is too far away.
            var most = MathF.Sqrt(Math.Max(reach * reach - way.X * way.X - way.Z * way.Z, 0.01f));
            low = Math.Max(low, -way.Y - most);
        }
        // low starts at 0 and takes the largest need of the walking legs, so the body is lowered
        // here but not raised. The joints sink with it, so their places are computed again.
        place.Y -= low;
        (places, world) = JointTransforms(place, turns);

        foreach (var (leg, foot) in walking)
        {
            var hip = rig.Find(leg.Root);
            var knee = rig.Find(leg.Middle);
            var ankle = rig.Find(leg.End);
            var body = world[rig.Joints[hip].Parent];
            var forward = Vector3.Transform(-Vector3.UnitZ, Quaternion.Slerp(body, foot.Turn, 0.5f));
            var (upper, lower) = leg.Reach(rig.Joints[knee].At - rig.Joints[hip].At, rig.Joints[ankle].At - rig.Joints[knee].At,
                foot.At - places[hip], forward);
            // Reach gives turns in the figure's space; the conjugate of the parent's turn makes
            // them relative. At the ankle this cancels the leg's turn, so the foot keeps the one
            // that Foot chose.
            turns[hip] = Quaternion.Conjugate(body) * upper;
            turns[knee] = Quaternion.Conjugate(upper) * lower;
            turns[ankle] = Quaternion.Conjugate(lower) * foot.Turn;
        }

        // This comes after the legs to see the solved knee: the drape turns half as far, 30
        // degrees for a knee at 60.
        foreach (var (drape, knee) in (ReadOnlySpan<(string, string)>)[(Joints.DrapeL, Joints.KneeL), (Joints.DrapeR, Joints.KneeR)])
            if (rig.Has(drape)) turns[rig.Find(drape)] = Quaternion.Slerp(Quaternion.Identity, turns[rig.Find(knee)], 0.5f);

        foreach (var hold in (ReadOnlySpan<string>)[Joints.HoldR, Joints.HoldL])
        {
            if (!timeline.Channels.Contains(Pose.Aim(hold))) continue;
            var held = rig.Find(hold);
            var at = timeline.Sample(Pose.Aim(hold), frame);
            // The aim is in the figure's space, whatever the arm does. world is updated as well,
            // because GripHeldThing reads it.
            world[held] = VqcmClip.About(Vector3.UnitY, -at.Y) * VqcmClip.About(Vector3.UnitX, at.X) * VqcmClip.About(Vector3.UnitZ, at.Z);
            turns[held] = Quaternion.Conjugate(world[rig.Joints[held].Parent]) * world[held];
        }
        foreach (var arm in arms)
            if (timeline.Channels.Contains(Pose.Grip(arm.End)))
                GripHeldThing(arm, timeline.Sample(Pose.Grip(arm.End), frame), turns, places, world);

        if (rig.Has(Joints.Neck))
            LevelHead(timeline.Channels.Contains(Pose.Gaze) ? timeline.Sample(Pose.Gaze, frame).X : 0.75f, turns, world);
        return new(place, turns);
    }

    /// <summary>Keeps the head upright; the neck takes one half of it.</summary>
    private void LevelHead(float gaze, Quaternion[] turns, Quaternion[] world)
    {
        var neck = rig.Find(Joints.Neck);
        var head = rig.Find(Joints.Head);
        // If the body leans 40 degrees and gaze is 0.75, calm turns back 30. Neck and head take 15
        // each, so the head still leans 10. A gaze of 1 cancels the lean, and 0 lets the head go
        // with the body.
        var calm = Quaternion.Slerp(Quaternion.Identity, Quaternion.Conjugate(world[rig.Joints[neck].Parent]), gaze);
        var half = Quaternion.Slerp(Quaternion.Identity, calm, 0.5f);
        turns[neck] = half * turns[neck];
        turns[head] = half * turns[head];
    }

    /// <summary>Brings a hand to the thing that the other one holds, and closes it around its shaft.</summary>
    private void GripHeldThing(TwoBoneLimb arm, Vector3 at, Quaternion[] turns, Vector3[] places, Quaternion[] world)
    {
        var shoulder = rig.Find(arm.Root);
        var elbow = rig.Find(arm.Middle);
        var hand = rig.Find(arm.End);
        var hold = rig.Find(arm.End == Joints.HandL ? Joints.HoldR : Joints.HoldL);
        var body = world[rig.Joints[shoulder].Parent];
        // Elbows hang down and a little aside.
        var away = Vector3.Transform(new Vector3(-0.45f * Math.Sign(rig.Joints[shoulder].At.X), 0.8f, -0.4f), body);
        var (a, b) = (rig.Joints[elbow].At - rig.Joints[shoulder].At, rig.Joints[hand].At - rig.Joints[elbow].At);
        // What is too far away is held nearer to the other hand.
        var target = places[hold] + Vector3.Transform(at, world[hold]);
        // Each round covers 5% of the remaining way to the other hand. The limit ends the loop
        // even when that hand is out of reach itself; about a fifth of the distance is left by
        // then.
        for (var i = 0; i < 30 && Vector3.Distance(target, places[shoulder]) > a.Length() + b.Length(); i++)
            target = Vector3.Lerp(target, places[hold], 0.05f);
        var fist = new Vector3(0, -0.08f, 0);       // from the wrist
        var (upper, lower) = arm.Reach(a, b, target - places[shoulder], away);
        // The wrist belongs 8 cm from the target, in a direction that depends on the forearm,
        // which in turn depends on where the wrist is. So the arm is first solved without the
        // fist, and then corrected three times from its own last result.
        for (var i = 0; i < 3; i++)
            (upper, lower) = arm.Reach(a, b, target - Vector3.Transform(fist, Around(lower)) - places[shoulder], away);
        turns[shoulder] = Quaternion.Conjugate(body) * upper;
        turns[elbow] = Quaternion.Conjugate(upper) * lower;
        turns[hand] = Quaternion.Conjugate(lower) * Around(lower);

        Quaternion Around(Quaternion forearm)
        {
            var held = Vector3.Transform(Vector3.UnitZ, forearm);
            var shaft = Vector3.Transform(Vector3.UnitZ, world[hold]);
            // The shaft may be gripped in either direction, so the nearer one is taken: at 120
            // degrees apart, the hand turns by only 60 towards the opposite direction.
            return TwoBoneLimb.Between(held, Vector3.Dot(held, shaft) < 0 ? -shaft : shaft) * forearm;
        }
    }

    private (Vector3 At, Quaternion Turn) Foot(TwoBoneLimb leg, PoseTimeline timeline, float frame)
    {
        var joint = rig[leg.End];
        var side = Math.Sign(joint.At.X);
        var step = timeline.Sample(Pose.Step(leg.End), frame) * new Vector3(side, 1, -1);
        var angles = timeline.Sample(leg.End, frame);
        var turn = Turn(joint, angles);
        var pivot = angles.X < 0 ? leg.Ball : leg.Heel;
        // The foot rolls over the ball when its pitch is negative, otherwise over the heel.
        // Shifting the ankle keeps that point where the step puts it, so that it neither slides
        // nor sinks as the foot turns.
        return (joint.At + step + pivot - Vector3.Transform(pivot, turn), turn);
    }

    private (Vector3[] Places, Quaternion[] World) JointTransforms(Vector3 place, Quaternion[] turns)
    {
        var places = new Vector3[turns.Length];
        var world = new Quaternion[turns.Length];
        // Parents must come before their children in rig.Joints, since their results are read
        // here. The joints' own positions are those at rest, so the difference to the parent is
        // the bone that the parent's turn moves.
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
        Vector3[]? earlier = null;
        // A repeating motion is run five times, from -4 to 0, and earlier carries over from its
        // last frame to its first, so the end of the swing leads into the start. Each round
        // overwrites the turns of the one before. Other motions run once, from where Hang puts
        // things.
        for (var round = repeats ? -SettlingRounds : 0; round <= 0; round++)
            foreach (var (place, turns) in stances)
            {
                var (places, world) = JointTransforms(place, turns);
                // Some hang from others: each is put where the one before has swung to.
                for (var i = 0; i < pendulums.Length; i++)
                {
                    var joint = joints[i];
                    var parent = rig.Joints[joints[i]].Parent;
                    places[joint] = places[parent] + Vector3.Transform(rig.Joints[joint].At - rig.Joints[parent].At, world[parent]);
                    if (earlier == null) pendulums[i].Hang(places[joint], world[parent]);
                    world[joint] = pendulums[i].Follow((earlier ?? places)[joint], places[joint], world[parent], wind);
                    turns[joint] = Quaternion.Conjugate(world[parent]) * world[joint];
                }
                earlier = places;
            }
    }

    /// <summary>Selects as few keyframes as possible such that linear interpolation between them is accurate enough.</summary>
    private static IEnumerable<int> Keys(int frames, Func<int, int, int, float, bool> near)
    {
        // Each key reaches as far as all frames in between stay near. For the values 0, 1, 2, 3,
        // 3, 3 and a small tolerance the keys are 0, 3 and 5. The first and last frames are always
        // keys. There must be at least one frame, or the end is never met.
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
        // The same numbers give mirrored movement on both sides: (10, 20, 5) becomes (10, -20, 5)
        // for x > 0 and (10, 20, -5) for x < 0. In the middle all signs change. The turn about x
        // is applied first and the one about z last.
        var degrees = joint.At.X switch { > 0 => new Vector3(v.X, -v.Y, v.Z), < 0 => new Vector3(v.X, v.Y, -v.Z), _ => -v };
        return VqcmClip.About(Vector3.UnitZ, degrees.Z) * VqcmClip.About(Vector3.UnitY, degrees.Y)
            * VqcmClip.About(Vector3.UnitX, degrees.X);
    }

    /// <summary>
    /// q and -q are the same turn, hence the absolute value. Rounding can bring the product above
    /// 1, where Acos would return NaN.
    /// </summary>
    private static float Angle(Quaternion a, Quaternion b) =>
        float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, Math.Abs(Quaternion.Dot(a, b)))));
}
