using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A clothed body without head, hands and feet: what cloth lies on.</summary>
internal static class Body
{
    // Parts to paint.
    public const int Robe = 0, Sleeve = 1, Trousers = 2, Cuff = 3, Plates = 4;

    /// <summary>Robes that end below this height hide the legs.</summary>
    public const float LongRobe = 0.3f;

    /// <summary>Arms and legs apart, so that nothing sticks together.</summary>
    public static readonly Dictionary<string, Quaternion> Spread = new()
    {
        [Joints.ArmL] = About(0.7f),
        [Joints.ArmR] = About(-0.7f),
        [Joints.LegL] = About(0.12f),
        [Joints.LegR] = About(-0.12f),
    };

    public static void Sculpt(Clay clay, Physique p, Outfit o)
    {
        var s = p.Shoulder;
        var h = p.Hip;
        var woman = p.Woman;
        var girth = p.Girth;
        clay.On(Joints.Pelvis, Robe, 0.06f).Ball(new(0, 0.965f, 0.008f), (woman ? 0.15f : 0.145f) * girth, 0.11f, 0.11f * girth);
        clay.On(Joints.Belly, Robe, 0.06f)
            .Ball(new(0, 1.09f, 0.05f * (1 - girth)), (woman ? 0.108f : 0.128f) * girth, 0.11f, 0.092f * girth * girth);
        clay.On(Joints.Waist, Robe, 0.06f)
            .Ball(new(0, 1.23f, 0.002f + 0.03f * (1 - girth)), (woman ? 0.122f : 0.146f) * girth, 0.12f, 0.1f * girth);
        clay.On(Joints.Chest, Robe, 0.05f).Ball(new(0, 1.365f, 0.004f), s * 0.86f, 0.104f, 0.104f)
            .Limb(new(0.012f, 1.486f, 0.022f), new(s - 0.03f, 1.437f, 0.006f), 0.04f, 0.04f);
        if (woman && o.Armour == null && p.Head == 1)
            clay.On(Joints.Chest, Robe, 0.04f).Ball(new(0.055f, 1.335f, -0.068f), 0.048f, 0.052f, 0.046f);
        clay.On(Joints.ArmL, Sleeve, 0.035f)
            .Limb(new(s - 0.008f, 1.428f, 0), new(s, 1.185f, 0), woman ? 0.037f : 0.043f, woman ? 0.04f : 0.048f);
        if (o.Sleeves == Sleeves.Bound)
        {
            clay.On(Joints.ElbowL, Sleeve, 0.01f)
                .Limb(new(s, 1.185f, 0), new(s, 1.11f, 0.004f), woman ? 0.041f : 0.049f, woman ? 0.043f : 0.051f);
            clay.On(Joints.ElbowL, Cuff, 0.006f).Limb(new(s, 1.09f, 0), new(s, 0.95f, 0), woman ? 0.036f : 0.042f, woman ? 0.027f : 0.032f);
        }
        else
            clay.On(Joints.ElbowL, Sleeve, 0.01f)
                .Limb(new(s, 1.185f, 0), new(s, 0.97f, 0.006f), woman ? 0.041f : 0.048f, woman ? 0.04f : 0.05f);
        // A long robe hides how broad the legs are, and thinner ones don't come through its cloth.
        var thin = o.Hem < LongRobe ? 0.72f : 1;
        clay.On(Joints.LegL, Trousers, 0.05f).Limb(new(h, 0.88f, 0.005f), new(h, 0.48f, 0), 0.08f * thin, 0.06f * thin);
        clay.On(Joints.KneeL, Trousers, 0.012f).Limb(new(h, 0.48f, 0), new(h, 0.3f, 0.01f), 0.06f * thin, 0.058f * thin)
            .Limb(new(h, 0.3f, 0.01f), new(h, 0.1f, 0.008f), 0.056f * thin, 0.038f);
        if (o.Armour == null) return;
        clay.On(Joints.Chest, Plates, 0.03f).Ball(new(0, 1.345f, woman ? -0.008f : 0), s * 0.9f, 0.125f, woman ? 0.136f : 0.122f);
        clay.On(Joints.Waist, Plates, 0.01f).Limb(new(0, 1.3f, 0), new(0, 1.17f, 0), 0.118f, 0.108f, new(1.28f, 1, 1));
        if (o.Shoulders == null) clay.On(Joints.ArmL, Plates, 0.006f)
            .Ball(new(s + 0.012f, 1.4f, 0), 0.06f, 0.08f, 0.07f, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.25f));
    }

    /// <summary>
    /// Cloth below the waist goes with the leg under it, as the trousers do, so that no knee comes through while a person
    /// sits or lies. Only between the legs it hangs free.
    /// </summary>
    public static JointWeights Skirt(Rig rig, Vector3 at)
    {
        Span<float> shares = stackalloc float[rig.Joints.Count];
        var low = Wash.SmoothStep(1, 0.8f, at.Y);
        var left = Wash.SmoothStep(-0.1f, 0.1f, at.X);
        var free = 1.6f * left * (1 - left) * Wash.SmoothStep(0.9f, 0.6f, at.Y);
        var (thigh, shin) = (Wash.SmoothStep(0.49f, 0.57f, at.Y), Wash.SmoothStep(0.46f, 0.38f, at.Y));
        shares[rig.Find(Joints.Pelvis)] = 1 - low;
        Follow(Joints.SkirtL, Joints.DrapeL, Joints.TrainL, left, shares);
        Follow(Joints.SkirtR, Joints.DrapeR, Joints.TrainR, 1 - left, shares);
        shares[rig.Find(at.Z < 0 ? Joints.HemFront : Joints.HemBack)] = low * free;
        return JointWeights.Largest(shares);

        void Follow(string leg, string drape, string knee, float side, Span<float> shares)
        {
            var share = low * side * (1 - free);
            shares[rig.Find(leg)] = share * thigh;
            shares[rig.Find(drape)] = share * (1 - thigh - shin);
            shares[rig.Find(knee)] = share * shin;
        }
    }

    public static JointWeights SashEnd(Rig rig, Vector3 at) =>
        Down(rig, at.Y, (Joints.Pelvis, 1.06f), (Joints.Sash1, 0.84f), (Joints.Sash2, 0));

    /// <summary>The sleeve stays around the arm; what hangs below the wrist swings.</summary>
    public static JointWeights WideSleeve(Rig rig, Vector3 at)
    {
        var (arm, elbow, end) = at.X > 0 ? (Joints.ArmL, Joints.ElbowL, Joints.SleeveL) : (Joints.ArmR, Joints.ElbowR, Joints.SleeveR);
        Span<float> shares = stackalloc float[rig.Joints.Count];
        var above = Wash.SmoothStep(1.155f, 1.215f, at.Y);
        var swings = 0.8f * Wash.SmoothStep(1.02f, 0.84f, at.Y) * Wash.SmoothStep(0.01f, 0.1f, at.Z);
        shares[rig.Find(arm)] = above;
        shares[rig.Find(elbow)] = (1 - above) * (1 - swings);
        shares[rig.Find(end)] = (1 - above) * swings;
        return JointWeights.Largest(shares);
    }

    /// <summary>From joint to joint as it hangs down; each holds what is above its end.</summary>
    public static JointWeights Down(Rig rig, float y, params (string Joint, float Ends)[] chain) =>
        JointWeights.Between(rig, -y, 0.05f, Array.ConvertAll(chain, link => (link.Joint, -link.Ends)));

    private static Quaternion About(float angle) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
}
