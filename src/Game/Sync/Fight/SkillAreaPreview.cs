/*
 * Shows for a short time where a skill would strike, as a ring that follows the hero's aim. Show
 * picks the skill and sets the deadline; Step has to be called repeatedly to redraw the ring and
 * to hide it when the time is up or a condition fails.
 */
namespace VQ.Game.Sync;

/// <summary>With the touch buttons, the player sees on the ground what a skill will strike.</summary>
internal sealed class SkillAreaPreview(Visit visit)
{
    private const double PreviewTime = 1.2, PreviewInterval = 0.05;     // seconds

    private SkillInfo? previewSkill;
    private double previewUntil, nextPreviewDraw;                       // unscaled time
    private SkillAreaRing? previewRing;

    public void Show(int index)
    {
        previewSkill = SkillDb.Get(index);
        // Zero makes the Step below draw at once instead of waiting for the interval.
        nextPreviewDraw = 0;
        previewUntil = Clock.Unscaled + PreviewTime;
        Step();
    }

    public void Step()
    {
        if (previewSkill is not { } s) return;
        var aimed = SkillReach.AimsAtHero(s) || s.Pivot == 1 || visit.Selection.Selected is { Living: true };
        // One failed condition ends the preview for good: the skill is forgotten, and only another
        // Show brings the ring back.
        if (visit.Life.Dead || !aimed || s.TargetRange <= 0 || visit.Hud?.MobileCombatVisible != true || Clock.Unscaled >= previewUntil
            || visit.Scene.Grid is not { } grid)
        {
            previewSkill = null;
            previewRing?.Hide();
            return;
        }
        if (Clock.Unscaled < nextPreviewDraw) return;
        nextPreviewDraw = Clock.Unscaled + PreviewInterval;
        visit.Reach.Circle(s, visit.Selection.Selected, out _, out var pivot, out var radius);
        // The ring is made at the first drawing and then reused. If Create returns null, the next
        // drawing tries again.
        previewRing ??= SkillAreaRing.Create(visit.Scene.Node);
        previewRing?.Show(grid, pivot, radius);
    }

    public void Dispose()
    {
        previewRing?.Dispose();
        previewSkill = null;
        previewRing = null;
    }
}
