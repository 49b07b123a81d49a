/*
 * Draws a ring on the ground for a short while after a touch button asks for a skill's area.
 * ShowTouchSkillArea sets the skill and the deadline, DrawTouchSkillArea redraws or ends the
 * preview, and DropPreview gives the ring back.
 */
namespace VQ.Game.Sync;

// With the touch buttons, the player sees on the ground what a skill will strike.
public sealed partial class WorldSync
{
    private const double PreviewTime = 1.2, PreviewInterval = 0.05;     // seconds

    private SkillInfo? previewSkill;
    private double previewUntil, nextPreviewDraw;                       // unscaled time
    private SkillAreaRing? previewRing;

    public void ShowTouchSkillArea(int index)
    {
        (previewSkill, nextPreviewDraw, previewUntil) = (SkillDb.Get(index), 0, Clock.Unscaled + PreviewTime);
        DrawTouchSkillArea();
    }

    private void DrawTouchSkillArea()
    {
        if (previewSkill is not { } s) return;
        // A skill with Pivot 1 needs no target, because SkillCircle puts its middle at the hero.
        var aimed = AimsAtHero(s) || s.Pivot == 1 || selected is { Living: true };
        if (!Ready || HeroDead || !aimed || s.TargetRange <= 0 || hud?.MobileCombatVisible != true || Clock.Unscaled >= previewUntil || scene?.Grid is not { } grid)
        {
            previewSkill = null;
            previewRing?.Hide();
            return;
        }
        // ShowTouchSkillArea sets this time to 0, so its own first draw is never held back.
        if (Clock.Unscaled < nextPreviewDraw) return;
        nextPreviewDraw = Clock.Unscaled + PreviewInterval;
        SkillCircle(s, selected, out _, out var pivot, out var radius);
        // One ring serves all previews until DropPreview disposes of it.
        previewRing ??= SkillAreaRing.Create(scene.Node);
        previewRing?.Show(grid, pivot, radius);
    }

    private void DropPreview()
    {
        previewRing?.Dispose();
        (previewSkill, previewRing) = (null, null);
    }
}
