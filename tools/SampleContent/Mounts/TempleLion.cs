using System.Numerics;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>The lion of temple gates come alive: golden, with a mane of red curls and a tail like a flame.</summary>
internal static class TempleLion
{
    private static readonly Tack tack = new(1.08f, -0.02f, 1.52f, new(0xFF2F7060));

    public static Beast Make() =>
        new(new(1.15f, 1.1f, 1, 0.17f) { Neck = new(0.14f, 0.3f), Tail = (-0.12f, 0.55f) }, new(2, 4) { RunFrames = 18 }, Body, Head, Coat)
        { Triangles = 7600 };

    private static void Body(Clay c, Frame f)
    {
        c.On(Joints.Chest, Fur, 0.1f).Ball(new(0, 0.85f, -0.42f), 0.23f, 0.26f, 0.27f);
        c.On(Joints.Waist, Fur, 0.1f).Ball(new(0, 0.85f, 0), 0.2f, 0.2f, 0.4f);
        c.On(Frame.Rump, Fur, 0.1f).Ball(new(0, 0.86f, 0.42f), 0.2f, 0.21f, 0.23f);
        c.On(Joints.Neck, Mane, 0.06f).Limb(new(0, 0.96f, -0.54f), new(0, 1.2f, -0.68f), 0.22f, 0.21f);
        f.SculptLegs(c, 0.08f, 1.45f);
        Vector3 T(float up, float back) => f.TailAt + new Vector3(0, up, back);
        c.On(Joints.Tail1, Tail, 0.03f).Limb(T(-0.02f, -0.04f), T(0.02f, 0.2f), 0.05f, 0.04f);
        c.On(Joints.Tail2, Mane, 0.03f).Limb(T(0.02f, 0.2f), T(0.2f, 0.36f), 0.05f, 0.12f);
        c.On(Frame.Tail3, Mane, 0.03f).Limb(T(0.2f, 0.36f), T(0.48f, 0.57f), 0.12f, 0.012f);
        c.On(Joints.ElbowL, Mane, 0.02f).Ball(new(0.19f, 0.52f, -0.36f), 0.06f);
        c.On(Joints.FootL, Mane, 0.02f).Ball(new(0.18f, 0.3f, 0.64f), 0.06f);
        tack.Sculpt(c);
    }

    private static void Head(Clay c, Frame f)
    {
        var h = f.HeadAt;
        c.On(Joints.Head, Fur, 0.04f).Ball(h + new Vector3(0, 0.03f, -0.06f), 0.19f, 0.175f, 0.18f)
            .Ball(h + new Vector3(0.055f, -0.05f, -0.24f), 0.08f, 0.06f, 0.075f)
            .Limb(h + new Vector3(0, 0.06f, -0.19f), h + new Vector3(0, 0.01f, -0.28f), 0.06f, 0.05f);
        c.On(Frame.Jaw, Fur, 0.015f).Limb(h + new Vector3(0, -0.12f, -0.12f), h + new Vector3(0, -0.15f, -0.25f), 0.085f, 0.05f);
        c.On(Joints.Head, Nose, 0.004f).Ball(h + new Vector3(0, 0.008f, -0.325f), 0.042f, 0.026f, 0.022f);
        c.On(Joints.Head, Horn, 0.001f)
            .Limb(h + new Vector3(0.06f, -0.09f, -0.28f), h + new Vector3(0.06f, -0.165f, -0.285f), 0.016f, 0.004f);
        c.On(Joints.Head, Eye, 0.002f).Ball(h + new Vector3(0.09f, 0.07f, -0.205f), 0.03f);
        c.On(Joints.Head, Mane, 0.008f).Limb(h + new Vector3(0.05f, 0.11f, -0.21f), h + new Vector3(0.15f, 0.16f, -0.14f), 0.028f, 0.02f);
        for (var ring = 0; ring < 2; ring++)
            for (var i = 0; i < 7; i++)
            {
                var (sin, cos) = MathF.SinCos(0.22f + i * 0.45f);
                var wide = 0.21f + 0.035f * ring;
                var curl = h + new Vector3(wide * sin, wide * cos - 0.04f * ring, 0.13f * ring - 0.02f);
                c.On(ring == 0 ? Joints.Head : Joints.Neck, Mane, 0.012f).Ball(curl, 0.072f);
            }
    }

    private static Vector3 Coat(in Spot s) => tack.Paint(s) ?? s.Part switch
    {
        Eye => Look(s, Palette.Jade.Darker(0.3f)),
        Nose => Dye.Of(new(0xFF5A2A28)),
        Horn => Dye.Of(Ivory),
        Mane => Hair(s, new(0xFFB8452E), new(0xFF8A2E26), Palette.Cinnabar, 0),
        _ => Hair(s, new(0xFFE0B052), new(0xFFF4E2B0), new(0xFFF0DDB0), 0.25f),
    };
}
