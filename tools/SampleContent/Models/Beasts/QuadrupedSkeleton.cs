using System.Numerics;
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>The bones of an animal on four legs. Metres; heights are those above the ground.</summary>
/// <param name="Length">Distance from the shoulders to the hips.</param>
/// <param name="Wide">Half the distance between the left and the right feet.</param>
internal sealed record QuadrupedSkeleton(float Shoulder, float Hip, float Length, float Wide)
{
    public const string Tail3 = "Tail3", Jaw = "Jaw";

    /// <summary>Not named as a pelvis: the selection ring lies under a pelvis, but under the middle of a beast.</summary>
    public const string Rump = "Rump";

    /// <summary>Where the neck ends in the head, seen from the shoulder: up and forward.</summary>
    public Vector2 Neck { get; init; } = new(0.1f, 0.3f);

    /// <summary>Where the tail begins, and how long it is.</summary>
    public (float Up, float Length) Tail { get; init; } = (0, 0.3f);

    public float Front => -Length / 2;
    public float Back => Length / 2;
    public Vector3 HeadAt => new(0, Shoulder + Neck.X, Front - Neck.Y);
    public Vector3 TailAt => new(0, Hip + Tail.Up, Back + 0.12f * Length);

    public Rig Rig()
    {
        var third = new Vector3(0, -0.1f, 0.95f) * (Tail.Length / 3);
        return new Rig()
            .Add(Hips, null, new(0, Hip * 0.9f, Back)).Add(Rump, Hips, new(0, Hip * 0.9f, Back))
            .Add(Belly, Rump, new(0, Hip * 0.88f, Back - Length * 0.28f)).Add(Waist, Belly, new(0, Shoulder * 0.86f, Front + Length * 0.4f))
                .Add(Chest, Waist, new(0, Shoulder * 0.86f, Front + Length * 0.12f))
            .Add(Joints.Neck, Chest, new(0, Shoulder * 0.92f, Front - 0.06f)).Add(Head, Joints.Neck, HeadAt)
            .Add(Jaw, Head, HeadAt + new Vector3(0, -0.04f, -0.02f))
            .Pair(ArmL, Chest, new(Wide, Shoulder * 0.68f, Front - 0.02f)).Pair(ElbowL, ArmL, new(Wide, Shoulder * 0.46f, Front + 0.05f))
                .Pair(HandL, ElbowL, new(Wide, Shoulder * 0.15f, Front))
            .Pair(LegL, Rump, new(Wide, Hip * 0.78f, Back)).Pair(KneeL, LegL, new(Wide, Hip * 0.5f, Back - 0.09f))
                .Pair(FootL, KneeL, new(Wide, Hip * 0.24f, Back + 0.08f))
            .Add(Tail1, Rump, TailAt).Add(Tail2, Tail1, TailAt + third).Add(Tail3, Tail2, TailAt + third * 2);
    }

    /// <summary>Front legs fold back like arms, hind legs forward like human legs.</summary>
    public TwoBoneLimb[] Legs()
    {
        TwoBoneLimb Make(string hip, string knee, string foot, int bends, float high, float toe)
        {
            var ground = new Vector3(0, -high, toe);
            return new(hip, knee, foot, bends, ground, ground);
        }
        return
        [
            Make(ArmL, ElbowL, HandL, -1, Shoulder * 0.15f, -0.03f), Make(ArmR, ElbowR, HandR, -1, Shoulder * 0.15f, -0.03f),
            Make(LegL, KneeL, FootL, 1, Hip * 0.24f, -0.08f), Make(LegR, KneeR, FootR, 1, Hip * 0.24f, -0.08f),
        ];
    }

    public Pendulum[] Hanging()
    {
        var third = new Vector3(0, -0.1f, 0.95f) * (Tail.Length / 3);
        return [new(Tail1, third, 5, 0.6f, 0.1f), new(Tail2, third, 3, 0.6f, 0.08f), new(Tail3, third, 2, 0.6f, 0.08f)];
    }

    /// <summary>Thick where they join the body, thin at the ankles.</summary>
    /// <param name="paw">Width of the feet, relative to the usual one.</param>
    public void SculptLegs(Clay clay, float thick, float paw = 1.2f)
    {
        var rig = clay.Rig;
        Vector3 At(string joint) => rig[joint].At;
        clay.On(ArmL, Beast.ForeLegs, 0.06f).Limb(At(ArmL) + new Vector3(-0.02f, 0.03f, 0), At(ElbowL), thick * 1.7f, thick * 1.05f);
        clay.On(ElbowL, Beast.ForeLegs, 0.02f).Limb(At(ElbowL), At(HandL), thick, thick * 0.66f);
        clay.On(LegL, Beast.HindLegs, 0.07f).Limb(At(LegL) + new Vector3(-0.02f, 0.02f, 0), At(KneeL), thick * 2.2f, thick * 1.35f);
        clay.On(KneeL, Beast.HindLegs, 0.03f).Limb(At(KneeL), At(FootL), thick * 1.2f, thick * 0.66f);
        (string, int, float)[] paws = [(HandL, Beast.ForePaws, Front - 0.015f), (FootL, Beast.HindPaws, Back + 0.01f)];
        foreach (var (joint, part, z) in paws)
            clay.On(joint, part, 0.02f).Limb(At(joint), new(Wide, thick * 0.7f, z), thick * 0.65f, thick * 0.68f)
                .Ball(new(Wide, thick * 0.55f, z - 0.015f), thick * 0.75f * paw, thick * 0.55f, thick * paw);
    }
}
