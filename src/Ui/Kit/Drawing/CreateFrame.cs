/*
 * Draws a plate, its rim and a moving streak as one mesh. Select and SweepOnce set the state and
 * the streak's start time, which is negative while none runs. Until the time is up, OnFrame marks
 * the mesh dirty each frame. Build lets LayOutline fill the shared corners before the plate, the
 * rim and AddStreak follow them.
 */
namespace VQ.UiKit;

/// <summary>
/// A plate with a thin rim, in a button with round corners. Chosen, it turns jade and gold, and a streak of light runs
/// once around it.
/// </summary>
public sealed class CreateFrame : Graphic
{
    private const int Steps = 5;    // pieces of a round corner
    private const float SweepSeconds = 0.8f;
    private const float SweepLength = 30;

    private static readonly Color bronze = Color.Bytes(146, 117, 68);
    private static readonly Color gold = Color.Bytes(248, 210, 120);
    private static readonly Color selectedFill = Color.Bytes(25, 76, 59, 250);
    private static readonly Color shade = new(0.02f, 0.04f, 0.06f, 0.8f);
    private static readonly Color streak = new(1, 0.95f, 0.72f);

    /// <summary>
    /// Six points for each of four corners, a closed ring of 24. Without rounding, the six points
    /// of a corner coincide.
    /// </summary>
    private readonly Vector2[] corners = new Vector2[4 * (Steps + 1)];
    private double start = -1;
    private bool selected;
    private bool sweepOnly;
    private Matrix4x4 builtFor;    // the rim lies on whole pixels there

    /// <param name="animate">Let the streak run.</param>
    public void Select(bool active, bool animate)
    {
        selected = active;
        start = active && animate ? Clock.Unscaled : -1;
        MarkDirty();
    }

    /// <summary>Shows nothing but one run of the streak, and then removes its own node.</summary>
    public void SweepOnce()
    {
        // The rim's width decides how the outline is snapped, so the streak takes the path of a
        // chosen frame's rim.
        selected = true;
        sweepOnly = true;
        start = Clock.Unscaled;
        MarkDirty();
    }

    protected override bool Outdated => Rt.World != builtFor;

    protected override void OnFrame()
    {
        if (start < 0) return;
        if (Clock.Unscaled - start >= SweepSeconds)
        {
            // Cleared before the last MarkDirty, so that the final mesh has no streak.
            start = -1;
            if (sweepOnly)
            {
                Node.Destroy();
                return;
            }
        }
        MarkDirty();
    }

    protected override void Build(UiMesh mesh)
    {
        builtFor = Rt.World;
        var pixel = 1 / Math.Max(0.01f, Rt.PixelsPerUnit);
        // Whole pixels, at least one: at 1.5 pixels a unit, a chosen rim of 2 units gets 3. An odd
        // count makes the offset 0.5, so that the rim's edges, not its middle, lie on pixel
        // borders.
        var rim = Math.Max(1, MathF.Round((selected ? 2 : 1) / pixel));
        var middle = Rt.Rect.Center;
        var round = LayOutline(rim % 2 / 2);
        if (!sweepOnly)
        {
            mesh.AddVertex(middle, default, (selected ? selectedFill : Color).Packed);
            foreach (var corner in corners) mesh.AddVertex(corner, default, (selected ? selectedFill : Color).Packed);
            // Vertex 0 has to be the middle, so the plate comes first in the mesh. The modulo
            // leads from the last point back to vertex 1.
            for (var i = 0; i < corners.Length; i++) mesh.AddTriangle(0, i + 1, (i + 1) % corners.Length + 1);
            for (var i = 0; i < corners.Length && round; i++)
                if (corners[i].Y < middle.Y) mesh.AddLine(corners[i] - Vector2.UnitY, Next(i) - Vector2.UnitY, 2, shade.Packed, pixel);
            for (var i = 0; i < corners.Length; i++)
                mesh.AddLine(corners[i], Next(i), rim * pixel, (selected ? gold : bronze).Packed, pixel);
        }
        if (start >= 0) AddStreak(mesh, pixel);
    }

    private void AddStreak(UiMesh mesh, float pixel)
    {
        var length = 0f;
        for (var i = 0; i < corners.Length; i++) length += Vector2.Distance(corners[i], Next(i));
        // The head runs one streak length too far, so that the tail leaves the outline as well.
        // With a length of 400, the streak covers 185 to 215 after 0.4 seconds.
        var head = (length + SweepLength) * Math.Clamp((float)(Clock.Unscaled - start) / SweepSeconds, 0, 1);
        var passed = 0f;
        for (var i = 0; i < corners.Length; i++)
        {
            var side = Vector2.Distance(corners[i], Next(i));
            var from = Math.Max(0, head - SweepLength - passed);
            var to = Math.Min(side, head - passed);
            // This also skips sides of no length, which would divide by zero.
            if (from < to) mesh.AddLine(Along(i, from / side), Along(i, to / side), 4, streak.Packed, pixel);
            passed += side;
        }
    }

    private Vector2 Along(int i, float share) => Vector2.Lerp(corners[i], Next(i), share);

    private Vector2 Next(int i) => corners[(i + 1) % corners.Length];

    /// <summary>Clockwise from the top right corner.</summary>
    /// <param name="offset">Distance from the middle of the rim to the nearest whole pixel.</param>
    /// <returns>Whether the corners are round.</returns>
    private bool LayOutline(float offset)
    {
        var (left, bottom) = Snapped(Rt.Rect.Min + new Vector2(2), offset);
        var (right, top) = Snapped(Rt.Rect.Max - new Vector2(2), offset);
        var radius = Node.Parent?.Get<Button>() == null ? 0 : Math.Max(0, Math.Min(8, Math.Min(right - left, top - bottom) / 2));
        ReadOnlySpan<Vector2> centres =
        [
            new(right - radius, top - radius), new(right - radius, bottom + radius),
            new(left + radius, bottom + radius), new(left + radius, top - radius),
        ];
        for (var i = 0; i < corners.Length; i++)
        {
            var (corner, step) = Math.DivRem(i, Steps + 1);
            // The angle falls from 90 degrees, straight up: i = 8 is corner 1, step 2, at -36
            // degrees.
            var (sin, cos) = MathF.SinCos((1 - corner - (float)step / Steps) * MathF.PI / 2);
            corners[i] = centres[corner] + new Vector2(cos, sin) * radius;
        }
        return radius > 0;
    }

    private (float X, float Y) Snapped(Vector2 corner, float offset)
    {
        var screen = Rt.ToScreen(corner);
        // With an offset of 0.5, 10.8 becomes 10.5; with 0, it becomes 11.
        var snapped = new Vector2(MathF.Round(screen.X - offset), MathF.Round(screen.Y - offset)) + new Vector2(offset);
        return Rt.FromScreen(snapped, out var local) ? (local.X, local.Y) : (corner.X, corner.Y);
    }
}
