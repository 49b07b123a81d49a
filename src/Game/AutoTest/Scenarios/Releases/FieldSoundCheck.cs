/*
 * Checks how far a fight carries at two zoom levels, then has a real one and listens for it in the
 * mixer's output. Play measures the range first, walks to the monsters if none is in sight, and
 * fights the nearest. The fight must be confirmed by the counters of Sync and heard by a
 * CueMonitor, which watches either the skill's sound or the death sound for its peak. The runner's
 * file about muted audio must exist before the fight starts.
 */
using System.Collections;
using VQ.Game.Sync;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>In the field, at the widest zoom: what can be seen can be heard, and a fight's sound reaches the output.</summary>
internal sealed class FieldSoundCheck : ReleaseChecks
{
    public const int SwordSkill = 101;

    private const float UsualRadius = 70, WidestRadius = 200; // m
    /// <summary>
    /// Both are counted from the cast: the first ends the fight in any case, the second is how long
    /// a death without sound is waited for.
    /// </summary>
    private const float FightSeconds = 75, SilentSeconds = 15;

    private static bool MonsterInSight => Sync.NearestMonster(out _) != 0;

    protected override IEnumerator Play()
    {
        Log($"Map19 position {Point(Sync.HeroPositionCm)} level {Game.World!.Level}");
        var view = WorldScene.I!.Cam!;
        yield return CheckRange(view);
        if (!MonsterInSight) Log($"walk to map19 spawn {Sync.MoveHeroTo(HandOver.Pack)}");
        // Looks at most nine times, 5 seconds apart, so a walk has 45 seconds, and the wait below
        // adds 5 more.
        for (var tick = 0; tick <= 8 && !MonsterInSight; tick++)
        {
            yield return Pause(5);
            Log($"field position {Point(Sync.HeroPositionCm)} actors {Sync.ActorCount} moving {Sync.HeroMoving}");
        }
        yield return Wait(() => MonsterInSight, 5, "map 19 spawn");
        Check(File.Exists(Path.Combine(Record.Folder!, HandOver.Muted)), "Test player audio session must be muted by the local runner");
        yield return Fight(Sync.Find(Sync.NearestMonster(out _))!);
        yield return Pause(2);
    }

    /// <summary>At the usual zoom distant fights are silent, although they can be seen. At the widest, they are heard.</summary>
    private IEnumerator CheckRange(WorldCamera view)
    {
        yield return ZoomTo(view, WorldCamera.DefaultDistanceCm);
        var usual = HearingRadius(view);
        Check(usual == UsualRadius, $"Usual-zoom audio range: {usual}");
        yield return ZoomTo(view, view.MaxDistanceCm);
        var radius = HearingRadius(view);
        // The corner itself may show the sky.
        var ray = view.Cam!.ScreenRay(new(Screen.Width - 2, Screen.Height * 3 / 4));
        // The terrain is searched in centimetres, while the camera works in metres, so the origin
        // and the far limit are converted. The direction has no unit and needs no scaling.
        var hit = WorldScene.I!.Grid!.RaycastTerrain(
            Cm.ToV3(Cm.FromScene(ray.Origin)), Cm.ToV3(ray.Direction), view.Cam.Far / Cm.ToMetres, out var seen);
        // A ray that misses gives 0 metres, and the check below then fails on hit.
        var ground = hit ? Vector3.Distance(Cm.ToScene(Sync.HeroPositionCm), Cm.ToScene(seen)) : 0;
        var gain = MapMusic.CombatGain(ground, radius);
        // The ground seen near the corner must lie beyond the usual 70 m and still be audible
        // there, while at 200 m there must be silence. That proves a range that is wider but still
        // has an end.
        Check(hit && ground > UsualRadius && gain > 0.05f && MapMusic.CombatGain(WidestRadius, radius) == 0,
            $"Max-zoom audio range: {view.DistanceCm} corner {hit} gain {gain} radius {radius}");
        Step($"Map19 zoom {view.DistanceCm} cm, ground corner {ground} m, gain {gain}, outer radius {radius} m");
    }

    private IEnumerator ZoomTo(WorldCamera view, float cm)
    {
        // Zoom takes a difference, not a target: from 1200 to 1500 cm it gets 300. The wait then
        // lets the camera arrive before anything is measured.
        view.Zoom(cm - view.DistanceCm);
        yield return Wait(() => About(view.DistanceCm, cm), 5, $"a zoom of {cm} cm");
    }

    private static float HearingRadius(WorldCamera view) => MapMusic.HearingRadius(view.Cam, Cm.ToScene(Sync.HeroPositionCm));

    /// <summary>
    /// Loads the sounds, casts the skill once, follows up with ordinary attacks, and judges the
    /// result only after the loop. A sound for which there is nothing to load doesn't hold up the
    /// start.
    /// </summary>
    private IEnumerator Fight(NetActor target)
    {
        // A monster whose row names no death sound is expected to use "72".
        var deathCue = target.Row?.DeathSound is { Length: > 0 } own ? own : "72";
        // A sound that takes long to load isn't played any more.
        foreach (var cue in (string[])[.. CueMonitor.CastCues, deathCue])
            yield return Until(() => Resources.Sound("Sound/Combat/" + cue) is not { IsCompleted: false }, $"sound {cue}");
        using var cues = new CueMonitor(deathCue, deathOnly: Boot.HasArg("-vqdeathmonitor"));
        Sync.Select(target);
        var outcome = Sync.UseSkill(SwordSkill, fromWindow: true);
        Log($"cast 101 {outcome} monster {target.KindIndex} cue {deathCue} effects {Volumes.Volume(Volumes.Effects)} "
            + $"enabled {Volumes.Audible(Volumes.Effects)}");

        // The baseline for this cast: a higher count later means that the skill was confirmed.
        var adds = Sync.SkillAddsOwn;
        var followedUp = false;
        for (var begun = Clock.Real; Clock.Real - begun < FightSeconds;)
        {
            cues.Listen();
            // Ordinary attacks start once, after the skill is confirmed and its sound has played,
            // so that they can't stand in for the skill. They finish a monster that survived it.
            if (!followedUp && Sync.SkillAddsOwn > adds && cues.Casts > 0)
            {
                followedUp = true;
                if (target.Living) Sync.StartAttack(target);
            }
            // A death that is heard ends the loop at once. One that stays silent after 10 seconds
            // is listened to until 15 have passed; one after 40 seconds ends it immediately.
            if (cues.Deaths > 0 && target.Dead && (cues.Heard || Clock.Real - begun > SilentSeconds)) break;
            yield return null;
        }

        // The monitor has one peak. It is logged under the sound that was isolated, and the other
        // is given as 0.
        Log($"map19 skill101 {Sync.SkillCasts} sent, adds {Sync.SkillAddsOwn} voice {cues.Casts} peak {(cues.DeathOnly ? 0 : cues.Peak)} "
            + $"monster {target.KindIndex} dead {target.Dead} life {target.Life} death cue {deathCue} count {cues.Deaths} "
            + $"peak {(cues.DeathOnly ? cues.Peak : 0)} nack {Sync.LastNackCode}");
        // Running out of time is no failure by itself; these conditions decide.
        Check(Sync.SkillCasts != 0 && Sync.SkillAddsOwn > adds && target.Dead && cues is { Casts: > 0, Deaths: > 0, Heard: true },
            "Native map 19 combat or output missing; see measured peaks");
        var isolated = cues.DeathOnly ? $"death cue {deathCue}" : "skill 101";
        Step($"Map 19 skill 101 and monster {target.KindIndex} confirmed; isolated {isolated} mixer peak {cues.Peak}");
    }
}
