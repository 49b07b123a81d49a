using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>How a person looks, from head to toe.</summary>
internal sealed record Appearance(Physique Body, FaceLook Face, Outfit Clothes)
{
    public Action<Hair> Hair { get; init; } = Hairstyles.Men[0];
    public SKColor HairColor { get; init; } = new(0xFF23202E);
    public SKColor Ribbons { get; init; } = Palette.Cinnabar;
    public Action<Prop>? Hat { get; init; }
    public (Shoes Kind, SKColor Color) Shoes { get; init; } = (SampleContent.Shoes.Slippers, new(0xFF2E2A38));

    /// <summary>In the right and in the left hand.</summary>
    public Action<Prop>? Right { get; init; }
    public Action<Prop>? Left { get; init; }
    /// <summary>Hangs from the left arm.</summary>
    public Action<Prop>? OnArm { get; init; }
    /// <summary>On the back, in the figure's own space.</summary>
    public Action<Prop>? OnBack { get; init; }

    /// <summary>Changes the colours of the whole figure, for people who are not of flesh.</summary>
    public Func<Vector3, SurfacePoint, Vector3>? Glaze { get; init; }

    /// <summary>How the arms are held.</summary>
    public Pose Stance { get; init; } = Steps.AtEase;

    public Sculpture Sculpt(string texture)
    {
        var rig = Body.Rig();
        var figure = new Sculpture(rig, texture, 512, Body.Scale) { Glaze = Glaze };
        var head = Face.AddTo(figure, rig, 900, 0.8f / Body.Head + 0.2f);
        var hair = new Hair(rig) { Color = HairColor, Ribbons = Ribbons };
        Hair(hair);
        hair.AddTo(figure, head.Distance, Hat == null ? 600 : 450);
        Hat?.Invoke(new(figure, JointWeights.Of(rig.Find(Joints.Head)), Matrix4x4.Identity));
        if (Body.Head != 1) figure.Grow(Joints.Head, Body.Head);

        new Tailor(figure, Body, Clothes, Face.Skin).Dress();
        Limbs.Hands(figure, Body, Face.Skin);
        Limbs.Feet(figure, Body, Shoes.Kind, Shoes.Color);
        Hold(Right, Joints.HoldR, Prop.Forward);
        Hold(Left, Joints.HoldL, Prop.Forward);
        Hold(OnArm, Joints.ElbowL, Prop.Hung * Matrix4x4.CreateTranslation(0, -0.14f, 0));
        OnBack?.Invoke(new(figure, JointWeights.Of(rig.Find(Joints.Chest)), Matrix4x4.Identity));
        return figure;

        void Hold(Action<Prop>? thing, string joint, Matrix4x4 place) =>
            thing?.Invoke(new(figure, JointWeights.Of(rig.Find(joint)), place * Matrix4x4.CreateTranslation(rig[joint].At)));
    }
}
