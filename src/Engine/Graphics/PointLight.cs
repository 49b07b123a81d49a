namespace VQ.Engine;

/// <summary>Brightens what is near its node. Each camera uses the nearest few that it can see.</summary>
public sealed class PointLight : Component
{
    private static readonly List<PointLight> running = [];
    private float range = 10;

    /// <summary>Metres; never below 0.1.</summary>
    public float Range
    {
        get => range;
        set => range = Math.Max(0.1f, value);
    }

    public Color Color { get; set; } = Color.White;

    public float Intensity { get; set; } = 1;

    internal static List<PointLight> RunningLights => running;

    internal override void CopyTo(Node other)
    {
        var copy = other.Add<PointLight>();
        copy.Range = Range;
        copy.Color = Color;
        copy.Intensity = Intensity;
        copy.Enabled = Enabled;
    }

    protected override void OnEnabled() => running.Add(this);

    protected override void OnDisabled() => running.Remove(this);
}
