namespace VQ.World;

/// <summary>The fireworks over the plaza: a minute's show every ten minutes, by a clock that all players share.</summary>
public sealed class RererFireworks : Component
{
    public const double Period = 600, Duration = 60;    // seconds

    private readonly FireworkShow show = new();
    private ParticleRenderer display = null!;
    private Camera? view;

    /// <summary>The server's time in Unix seconds, or null while it isn't known. Then the device's clock runs the show.</summary>
    public static Func<double?>? ServerSeconds { get; set; }

    public static RererFireworks Place(LoadedMap map, Camera? camera)
    {
        var node = new Node("Rerer plaza fireworks", map.Node) { Position = map.Ground(MarketPlaces.GreatTree) };
        var fireworks = node.Add<RererFireworks>();
        fireworks.view = camera;
        fireworks.display.Material = map.NewMaterial("RererFestival/FireworkSpark");
        return fireworks;
    }

    public void DrawAt(double seconds)
    {
        // As a float, Unix seconds would move in steps of two minutes.
        var inShow = seconds % Period;
        if (inShow < Duration && view != null) display.Show(show.DotsAt((float)inShow, view.Node.WorldRotation));
        else display.Show([]);
        display.Enabled = display.Count > 0;
    }

    protected override void OnCreated()
    {
        display = Node.Add<ParticleRenderer>();
        display.Capacity = FireworkShow.MostDots;
        display.Enabled = false;
    }

    protected override void OnLate() => DrawAt(ServerSeconds?.Invoke() ?? DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() / 1000.0);
}
