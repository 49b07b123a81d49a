/*
 * Draws a stroke as two line renderers along the same eleven points, a wide corona and a core a
 * third as wide. Either the caller fills Points and calls Display, or Trace works out a jagged
 * path and displays it itself. Both lines stay disabled until then.
 */
namespace VQ.Game.Effects;

/// <summary>One stroke of lightning: a white filament in a violet corona.</summary>
internal sealed class Bolt
{
    public const int Last = 10;     // of its points

    private readonly LineRenderer corona;
    private readonly LineRenderer core;

    public Bolt(Node wing, bool branch, WingMaterials materials)
    {
        var width = branch ? 0.024f : 0.041f;
        corona = Line(new Node("Lightning corona", wing), width, new Color(0.66f, 0.14f, 1, 0.78f), materials.Corona);
        core = Line(new Node("Lightning filament", wing), 0.33f * width, new Color(1, 0.86f, 1), materials.Filament);
    }

    /// <summary>In the scene's space.</summary>
    public Vector3[] Points { get; } = new Vector3[Last + 1];

    public void Display(bool visible)
    {
        corona.Enabled = core.Enabled = visible;
        if (!visible) return;
        corona.SetPoints(Points);
        core.SetPoints(Points);
    }

    /// <summary>Shows it jagged between two places.</summary>
    /// <param name="kink">Largest distance of its middle from the straight line, in metres.</param>
    public void Trace(Vector3 start, Vector3 end, float seed, float kink, Vector3 forward)
    {
        var way = end - start;
        // The two directions are at right angles to the path and to each other, so the noise moves
        // points sideways and not along it.
        var aside = Vector3.Cross(way, forward).Unit();
        var ahead = Vector3.Cross(way, aside).Unit();
        for (var i = 0; i <= Last; i++)
        {
            var t = (float)i / Last;
            var stray = aside * (2 * Perlin.Noise(seed, 1.81f * i) - 1) + ahead * (0.65f * (2 * Perlin.Noise(seed + 9.31f, 1.23f * i) - 1));
            // The sine is 0 at both ends and 1 at point 5, so the stroke meets start and end while
            // its middle has the most room to stray.
            Points[i] = start + way * t + stray * (float.SinPi(t) * kink);
        }
        Display(true);
    }

    private LineRenderer Line(Node node, float width, Color color, Material material)
    {
        var line = node.Add<LineRenderer>();
        line.WorldSpace = true;
        line.Material = material;
        line.Width = new FloatRange(width, width / 4);
        // Points already exists here, as property initialisers run before the constructor's body.
        line.SetPoints(Points);
        line.SetColors(color, color);
        line.Enabled = false;
        return line;
    }
}
