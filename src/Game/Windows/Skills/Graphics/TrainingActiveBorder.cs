/*
 * Draws a rectangular band whose vertices brighten near a moving point, and two discs on that
 * point. Build derives the point from the unscaled clock, so OnFrame asks for a new mesh every
 * frame. PointAt turns a step of the lap into a position, and both the band and the discs use it,
 * which keeps them together.
 */
namespace VQ.Game.Windows;

/// <summary>A coloured border with a light that runs around it, clockwise from the upper left corner.</summary>
public sealed class TrainingActiveBorder : Graphic
{
    private const int StepsPerSide = 12, Steps = 4 * StepsPerSide, DiscSteps = 16;
    private const float Width = 1.4f;
    private const double LapsPerSecond = 0.6;

    /// <summary>The light's glow is larger.</summary>
    public bool Gold { get; set; }

    public Color RimColor { get; set; } = Color.Bytes(23, 144, 230, 210);

    public static void Disc(UiMesh mesh, Vector2 centre, float radius, Color core, Color edge)
    {
        var middle = mesh.AddVertex(centre, default, core.Packed);
        for (var k = 0; k < DiscSteps; k++)
        {
            var (sin, cos) = MathF.SinCos(-MathF.Tau * k / DiscSteps);
            mesh.AddVertex(centre + radius * new Vector2(cos, sin), default, edge.Packed);
        }
        // The remainder leads the last triangle back to the first edge vertex: k = 16 gives middle
        // + 1.
        for (var k = 1; k <= DiscSteps; k++) mesh.AddTriangle(middle, middle + k, middle + k % DiscSteps + 1);
    }

    protected override void OnFrame() => MarkDirty();

    protected override void Build(UiMesh mesh)
    {
        var head = (float)(LapsPerSecond * Clock.Unscaled % 1);
        // Step 48 falls on step 0 again, so the extra pair closes the band.
        for (var i = 0; i <= Steps; i++)
        {
            // The distance to the head is measured the short way round: with the head at 0.95,
            // step 0 is 0.05 away, not 0.95. Times 6, it reaches 1 at a sixth of a lap, where the
            // light has faded out.
            var fromHead = Math.Min(1, 6 * MathF.Abs(((float)i / Steps - head + 1.5f) % 1 - 0.5f));
            var color = Lit(0.8f * (1 - fromHead * fromHead * (3 - 2 * fromHead))).Packed;
            var n = mesh.AddVertex(PointAt(i, 0), default, color);
            mesh.AddVertex(PointAt(i, Width), default, color);
            if (i == 0) continue;
            mesh.AddTriangle(n - 2, n, n - 1);
            mesh.AddTriangle(n, n + 1, n - 1);
        }

        var step = (int)(head * Steps);
        var dot = Vector2.Lerp(PointAt(step, Width / 2), PointAt(step + 1, Width / 2), head * Steps - step);
        Disc(mesh, dot, Gold ? 6 : 4.5f, Lit(0.35f), RimColor.WithAlpha(0));
        Disc(mesh, dot, 2.5f, Color.White, Lit(0.55f));
    }

    private Color Lit(float share) => Color.Lerp(RimColor, Color.White, share);

    private Vector2 PointAt(int step, float inset)
    {
        // Runs from -1 towards 1 along a side; the corner at 1 is step 0 of the next side.
        var along = 2f * (step % StepsPerSide) / StepsPerSide - 1;
        var way = (step / StepsPerSide % 4) switch
        {
            0 => new Vector2(along, 1),
            1 => new Vector2(1, -along),
            2 => new Vector2(-along, -1),
            _ => new Vector2(-1, along),
        };
        return Rt.Rect.Center + way * (Rt.Size / 2 - new Vector2(inset));
    }
}
