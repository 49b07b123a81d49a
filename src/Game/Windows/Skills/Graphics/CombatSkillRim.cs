/*
 * Draws an animated rim in one of two ways, chosen by Sweeps. The ring's mesh stays as built while
 * OnFrame turns its node, so it is rebuilt only when something marks it dirty, such as a change in
 * SetActiveSkill. The sweep moves within its mesh, so OnFrame marks it dirty each frame and Build
 * draws it from the clock. Phase shifts both motions.
 */
namespace VQ.Game.Windows;

/// <summary>
/// The turning ring of a combat button, and the mark of a quick cell whose effect runs. On the desktop that mark is a gold
/// frame with a gleam that sweeps across it.
/// </summary>
public sealed class CombatSkillRim : Graphic
{
    private const int Steps = 72;
    /// <summary>
    /// The ring's inner edge lies 4.5 inside the radius, so at 5 it still has a radius of 0.5.
    /// </summary>
    private const float SmallestRadius = 5;
    private const double DegreesPerSecond = 54, SweepsPerSecond = 0.78;

    private bool activeSkill;

    /// <summary>The look of the PC's quick cells.</summary>
    public bool Violet { get; set; }

    /// <summary>In degrees, so that neighbours don't move in step.</summary>
    public float Phase { get; set; }

    private bool Sweeps => Violet && HudLayout.NativeWindowsHud;

    /// <summary>Blue in place of the rainbow.</summary>
    public void SetActiveSkill(bool active)
    {
        if (active == activeSkill) return;
        activeSkill = active;
        MarkDirty();
    }

    protected override void OnFrame()
    {
        if (Sweeps) MarkDirty();
        else Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)double.DegreesToRadians(Angle()));

        // The remainder is taken in double, before the cast to float, so that the turn stays
        // smooth when the clock's value is large.
        double Angle() => (Phase - DegreesPerSecond * Clock.Unscaled) % 360;
    }

    protected override void Build(UiMesh mesh)
    {
        var radius = Math.Min(Rt.Width, Rt.Height) / 2;
        if (radius < SmallestRadius) return;
        if (Sweeps) BuildSweep(mesh, Rt.Rect);
        else BuildRing(mesh, Rt.Rect.Center, radius);
    }

    private void BuildSweep(UiMesh mesh, Rect area)
    {
        // Runs from 0 to 1 in about 1.28 seconds; a Phase of 180 puts it half a sweep ahead.
        var swept = (float)((SweepsPerSecond * Clock.Unscaled + Phase / 360) % 1);
        // From 1 at either end of a sweep down to 0.82 halfway, so the brightness doesn't jump
        // when the sweep restarts.
        var pulse = 0.82f + 0.09f * (1 + MathF.Cos(MathF.Tau * swept));
        var glow = new Color(1, 0.75f, 0.24f, 0.45f);
        QuickDockFrame.Ring(mesh, area, 1, 2, new Color(1, 0.78f, 0.29f, pulse), new Color(1, 0.95f, 0.72f));
        QuickDockFrame.Ring(mesh, area, 2, 5, glow, glow.WithAlpha(0));

        // The slanted band starts wholly left of the area and ends wholly right of it: its nearest
        // edge is 0.35 widths away at both ends.
        var middle = area.X - area.Width + 2.5f * area.Width * swept;
        for (var side = -1; side <= 1; side++)
        {
            var color = (side == 0 ? new Color(1, 0.98f, 0.82f, 0.65f) : new Color(1, 0.91f, 0.6f, 0)).Packed;
            var x = middle + 0.15f * area.Width * side;
            var n = mesh.AddVertex(new Vector2(x, area.Y), default, color);
            mesh.AddVertex(new Vector2(x + area.Width / 2, area.Top), default, color);
            if (side == -1) continue;
            mesh.AddTriangle(n - 2, n - 1, n);
            mesh.AddTriangle(n, n - 1, n + 1);
        }
    }

    private void BuildRing(UiMesh mesh, Vector2 centre, float radius)
    {
        // The last spoke lies on the first but has its own vertices, because the blue ring ends in
        // another colour than it starts with.
        for (var i = 0; i <= Steps; i++)
        {
            var around = (float)i / Steps;
            var (sin, cos) = MathF.SinCos(MathF.Tau * around);
            var way = new Vector2(cos, sin);
            // Two bright and two faint stretches: opacity is 1 at 0 and 0.5 of the way round, and
            // 0.4 at 0.25 and 0.75.
            var color = ColorAt(around, cos).WithAlpha(0.7f + 0.3f * MathF.Cos(2 * MathF.Tau * around));
            var n = mesh.AddVertex(centre + way * (radius - 4.5f), default, color.WithAlpha(0).Packed);
            mesh.AddVertex(centre + way * (radius - 2), default, color.Packed);
            mesh.AddVertex(centre + way * (radius - 0.5f), default, color.Packed);
            if (i == 0) continue;
            mesh.AddTriangle(n - 3, n, n + 1);
            mesh.AddTriangle(n - 3, n + 1, n - 2);
            mesh.AddTriangle(n - 2, n + 1, n + 2);
            mesh.AddTriangle(n - 2, n + 2, n - 1);
        }
    }

    private Color ColorAt(float around, float cos)
    {
        // The fifth power keeps the highlight narrow: 1 where cos is 1, but only about 0.03 a
        // quarter turn on. Violet takes precedence over activeSkill.
        if (Violet) return Color.Lerp(new Color(0.529f, 0.286f, 0.855f), new Color(0.976f, 0.87f, 1), MathF.Pow((cos + 1) / 2, 5));
        return activeSkill ? new Color(0.1f * around, 1 - 0.65f * around, 1) : Color.FromHsv(around, 0.68f, 1);
    }
}
