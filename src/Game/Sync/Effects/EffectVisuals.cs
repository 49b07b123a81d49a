using System.Collections;
using VQ.Actors;
using VQ.Game.Effects;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Runs effect scripts over time. Each visual, sound and follow-up effect is a separate routine that ends with its map.</summary>
internal sealed class EffectVisuals(Visit visit)
{
    private const int MaxVisuals = 96;

    private int activeVisuals;

    public EffectModels Models => field ??= new(visit.ActorRoot, MaxVisuals);

    public void ShowAura(SkillFxInfo fx, SkillFxInfo.Visual visual, FxCast cast, uint token) =>
        visit.Sync.Start(RunVisual(fx, visual, cast, token, aura: true));

    public void ScheduleVisual(SkillFxInfo fx, SkillFxInfo.Visual visual, FxCast cast, uint token)
    {
        if (activeVisuals < MaxVisuals) visit.Sync.Start(RunVisual(fx, visual, cast, token, aura: false));
    }

    /// <param name="aura">An effect of worn items: it has no end time, and doesn't count towards the limit of visuals.</param>
    private IEnumerator RunVisual(SkillFxInfo fx, SkillFxInfo.Visual visual, FxCast cast, uint token, bool aura)
    {
        PackageAsset? package = null;
        FxVisual? shown = null;
        if (!aura) activeVisuals++;
        try
        {
            var due = Clock.Time + SkillFxInfo.Seconds(visual.frame);
            var afterimage = FxVisual.IsAfterimage(visual);
            if (!visual.light && !afterimage)
            {
                if (string.IsNullOrEmpty(visual.package)) yield break;
                yield return ActorAssets.Load(EffectModels.PathOf(visual.package), loaded => package = loaded);
                if (package == null) yield break;
            }
            while (Clock.Time < due && Wanted()) yield return null;
            if (!Wanted() || afterimage && cast.Caster.Model == null) yield break;

            shown = new FxVisual(visual, cast, visit.ActorRoot, Models, package, token != 0, PersistentEffects.BelongsToActor(token));
            package = null;     // the model has it now
            var born = Clock.Time;
            var lifetime = aura ? double.MaxValue : FxVisual.Lifetime(visual, fx.EndFrame);
            while (Clock.Time - born < lifetime && Wanted())
            {
                shown.Update(Clock.Time - born);
                yield return null;
            }
        }
        finally
        {
            ActorAssets.Release(package);
            shown?.Dispose();
            if (!aura) activeVisuals--;
        }

        bool Wanted() => FxGoesOn(cast.Caster, token);
    }

    /// <summary>Starts the script's next effect when this one has ended, if the persistent effect is still on.</summary>
    public IEnumerator ContinueEffect(SkillFxInfo fx, FxCast cast, List<TargetEntry>? targets, uint token)
    {
        for (var due = Clock.Time + SkillFxInfo.Seconds(fx.EndFrame); Clock.Time < due;) yield return null;
        if (FxGoesOn(cast.Caster, token)) visit.Effects.PlayVisuals(fx.Next, cast, targets, token);
    }

    public void PlaySounds(SkillFxInfo fx, ActorBase caster, uint token)
    {
        foreach (var cue in fx.Sounds)
            if (cue is [var frame, var sound, ..] && sound >= 1 && sound is not (127 or >= 193 and <= 196))
                visit.Sync.Start(PlaySoundCue(caster, frame, sound, token));
    }

    private IEnumerator PlaySoundCue(ActorBase caster, int frame, int sound, uint token)
    {
        // Sounds of steps and breath, which are not played for players.
        if (caster is PlayerAvatar && sound is >= 6 and <= 9 or >= 1292 and <= 1295 or 1600) yield break;
        for (var due = Clock.Time + SkillFxInfo.Seconds(frame); Clock.Time < due;) yield return null;
        if (FxGoesOn(caster, token)) MapMusic.CombatSound(sound.ToString(), caster.Root.WorldPosition, monsterDeath: false);
    }

    private bool FxGoesOn(ActorBase caster, uint token) => !visit.Over && caster.Alive && visit.PersistentEffects.Alive(token);
}
