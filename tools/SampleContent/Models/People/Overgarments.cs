using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Plates over the shoulders.</summary>
/// <param name="Wide">How far the lowest reaches from the arm's middle, in metres.</param>
/// <param name="Rise">How much they stand up at their outer end, in radians.</param>
internal sealed record Shoulders(Cloth Cloth, int Layers, float Wide, float Rise);

/// <summary>What is worn over a robe: shoulder plates, tassets, capes, tails and ribbons. They tell sets apart from afar.</summary>
internal sealed class Overgarments(Sculpture figure, Physique p, Outfit o, Clay body)
{
    private const float Lining = 0.007f;    // metres

    private readonly Rig rig = p.Rig();

    public void Add()
    {
        if (o.Cape != null) Cape(o.Cape);
        foreach (var side in (int[])[1, -1])
        {
            if (o.Shoulders != null) Shoulder(o.Shoulders, side);
            if (o.Tassets != null) Tasset(o.Tassets, side);
            if (o.Tails != null) Tail(o.Tails, side);
            if (o.Ribbon != null) Ribbon(o.Ribbon, side);
        }
    }

    /// <summary>Layer under layer, each wider than the one above it.</summary>
    private void Shoulder(Shoulders plates, int side)
    {
        var outside = side > 0 ? 0.25f : 0.75f;
        for (var layer = plates.Layers - 1; layer >= 0; layer--)
        {
            var wide = plates.Wide * (1 - 0.12f * (plates.Layers - 1 - layer));
            Hoop At(float aside, float down, float size, float rise) =>
                new(new(side * (p.Shoulder + aside), 1.497f - down - 0.048f * layer, 0),
                new(size, Math.Min(size, 0.1f)), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * rise));
            var loft = new Loft(10, 3, At(-0.05f, -0.004f, 0.03f, 0), At(-0.03f, 0.012f, 0.066f, plates.Rise * 0.5f),
                At(-0.02f, 0.066f, wide, plates.Rise))
            {
                Arc = (outside - 0.29f, outside + 0.29f),
                Lining = Lining,
                // Like a petal: longest in the middle.
                Swell = (around, along) => 1 + along * (0.58f * MathF.Cos((around - outside) / 0.29f * MathF.PI / 2) - 0.4f),
            };
            Put(loft, plates.Cloth, _ => Between(side, 0.6f));
        }
    }

    private void Cape(Cloth cloth)
    {
        var s = p.Shoulder;
        var loft = new Loft(22, 4, new Hoop(new(0, 1.528f, 0.022f), 0.07f, 0.07f), new(new(0, 1.5f, 0.014f), s * 0.82f, 0.1f),
            new(new(0, 1.425f, 0.008f), s + 0.076f, 0.15f), new(new(0, 1.24f, 0.008f), s + 0.118f, 0.186f))
        {
            Arc = (-0.46f, 0.46f),
            Slit = 0.03f,
            Lining = Lining,
            LinedFrom = 1,
            Swell = static (around, along) => 1 + 0.04f * along * MathF.Cos(around * MathF.Tau * 9),
        };
        Put(loft, cloth, at => Between(at.X > 0 ? 1 : -1, 0.92f * Wash.SmoothStep(0.06f, 0.16f, Math.Abs(at.X))));
    }

    /// <summary>Over the hip.</summary>
    private void Tasset(Cloth cloth, int side)
    {
        var outside = side > 0 ? 0.25f : 0.75f;
        var loft = new Loft(8, 3, Hoop.Around(body, 1.08f, 0.02f), Hoop.Around(body, 0.98f, 0.044f),
            new(new(0, 0.78f, 0.01f), 0.232f, 0.2f))
        {
            Arc = (outside - 0.13f, outside + 0.13f),
            Lining = Lining,
        };
        Put(loft, cloth, at => Body.Skirt(rig, at));
    }

    /// <summary>From the shoulder down the back, beside where hair hangs.</summary>
    private void Tail(Cloth cloth, int side)
    {
        Hoop At(float x, float y, float z, float wide) =>
            new(new(side * x, y, z), new(wide, 0.005f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * 0.35f));
        var loft = new Loft(6, 8, At(0.13f, 1.47f, 0.07f, 0.02f), At(0.155f, 1.38f, 0.125f, 0.045f), At(0.17f, 1.05f, 0.165f, 0.058f),
            At(0.2f, 0.6f, 0.23f, 0.075f), At(0.24f, 0.24f, 0.31f, 0.09f));
        Put(loft, cloth, at => at.Y > 1 ? Body.Down(rig, at.Y, (Joints.Chest, 1.28f), (Joints.Waist, 1.15f), (Joints.Belly, 1.04f),
            (Joints.Pelvis, 0)) : Body.Skirt(rig, at));
    }

    /// <summary>Half of a ring behind head and shoulders, with a loose end.</summary>
    private void Ribbon(Cloth cloth, int side)
    {
        Vector3[] way =
        [
            new(0, 1.95f, 0.24f), new(0.16f, 1.91f, 0.245f), new(0.31f, 1.76f, 0.25f), new(0.38f, 1.53f, 0.25f), new(0.35f, 1.28f, 0.23f),
            new(0.3f, 1.05f, 0.2f), new(0.34f, 0.8f, 0.24f), new(0.42f, 0.58f, 0.3f),
        ];
        var hoops = new Hoop[way.Length];
        for (var i = 0; i < way.Length; i++)
        {
            var ahead = i == 0 ? Vector3.UnitX : way[Math.Min(i + 1, way.Length - 1)] - way[i - 1];
            hoops[i] = new(way[i] with { X = side * way[i].X }, new(0.02f + 0.006f * i, 0.004f),
                TwoBoneLimb.Between(-Vector3.UnitY, ahead with { X = side * ahead.X }));
        }
        Put(new Loft(5, 22, hoops), cloth, _ => JointWeights.Of(rig.Find(Joints.Chest)));
    }

    private void Put(Loft loft, Cloth cloth, Func<Vector3, JointWeights> skin) => figure.Add(loft.Of(skin),
        (in SurfacePoint s) => cloth.At(s, Math.Min(s.Size.Y - s.Flat.Y, Math.Min(s.Flat.X, s.Size.X - s.Flat.X)) + 0.012f));

    /// <summary>Moves with the chest and, by the given share, with the arm.</summary>
    private JointWeights Between(int side, float arm) =>
        new(rig.Find(Joints.Chest), 1 - arm, rig.Find(side > 0 ? Joints.ArmL : Joints.ArmR), arm);
}
