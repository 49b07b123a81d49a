using System.Numerics;

namespace VQ.Engine;

/// <summary>Draws copies of a graphic beneath it, moved by whole pixels so that they stay as sharp as it is.</summary>
public abstract class OffsetCopies : Component, IMeshModifier
{
    private Color color = new(0, 0, 0, 0.5f);
    private Vector2 distance = new(1, -1);

    /// <summary>Its alpha is multiplied with that of what it lies beneath.</summary>
    public Color Color
    {
        get => color;
        set
        {
            color = value;
            Rt.Graphic?.MarkDirty();
        }
    }

    /// <summary>In units, x right and y up.</summary>
    public Vector2 Distance
    {
        get => distance;
        set
        {
            distance = value;
            Rt.Graphic?.MarkDirty();
        }
    }

    public void Modify(UiMesh mesh)
    {
        var scale = Rt.PixelsPerUnit;
        AddCopies(mesh, scale > 0 ? new Vector2(Whole(distance.X * scale), Whole(distance.Y * scale)) / scale : distance);
    }

    protected override void OnEnabled() => Rt.Graphic?.MarkDirty();

    protected override void OnDisabled() => Rt.Graphic?.MarkDirty();

    private protected abstract void AddCopies(UiMesh mesh, Vector2 offset);

    private static float Whole(float pixels) =>
        pixels == 0 ? 0 : MathF.CopySign(MathF.Max(1, MathF.Ceiling(MathF.Abs(pixels) - 0.5f)), pixels);
}

/// <summary>Copies at all four diagonals.</summary>
public sealed class Outline : OffsetCopies
{
    private protected override void AddCopies(UiMesh mesh, Vector2 offset) =>
        mesh.AddCopiesBeneath([offset, new Vector2(offset.X, -offset.Y), new Vector2(-offset.X, offset.Y), -offset], Color);
}

/// <summary>One copy to the side.</summary>
public sealed class Shadow : OffsetCopies
{
    private protected override void AddCopies(UiMesh mesh, Vector2 offset) => mesh.AddCopiesBeneath([offset], Color);
}
