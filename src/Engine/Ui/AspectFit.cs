using System.Numerics;

namespace VQ.Engine;

/// <summary>Keeps its node's shape and makes it cover the parent: the longer side is cropped.</summary>
public sealed class AspectFit : Component
{
    private float ratio = 1;
    private Vector2 fitted;

    /// <summary>Width divided by height.</summary>
    public float Ratio
    {
        get => ratio;
        set
        {
            ratio = Math.Max(0.001f, value);
            fitted = default;
            Apply();
        }
    }

    protected override void OnLate() => Apply();

    private void Apply()
    {
        if (Node.Parent is not RectNode above || above.Size == fitted) return;
        fitted = above.Size;
        var size = above.Width / ratio >= above.Height
            ? new Vector2(above.Width, above.Width / ratio)
            : new Vector2(above.Height * ratio, above.Height);
        Rt.Set(new Vector2(0.5f), new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, size);
    }
}
