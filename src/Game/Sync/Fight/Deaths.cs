using VQ.Game.Legacy;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Plays deaths: the fatal hit is shown first, then the body falls.</summary>
internal sealed class Deaths(Visit visit)
{
    public const int FallEffect = 27;
    private const string UsualDeathSound = "72";
    private const double DeathDelay = 0.2, LongestDeathDelay = 1.5, RemoveFadeStart = 2.5;      // seconds

    public void OnDied(uint dead, uint attacker)
    {
        if (dead == visit.Session.HeroId)
        {
            visit.Life.Die();
            // The death may have been reported before, without the attacker.
            if (visit.Life.TryMarkKillerKnown())
                LegacyMisc4.OnHeroDied(attacker, visit.Actors.Find(attacker) is { Kind: WorldObjectKind.Player });
            return;
        }
        if (visit.Gates.Die(dead) || visit.Actors.Find(dead) is not { } a) return;
        a.DieFlag = true;
        a.DieFlagTime = Clock.Time;
        a.Moving = false;
        a.Path.Clear();
        if (attacker == visit.Session.HeroId) visit.Sync.Kills++;
        if (a == visit.Selection.Selected) visit.Selection.Select(null);
        visit.Combat.Forget(a);
    }

    /// <summary>Called when the last hits have been shown: lets the body fall.</summary>
    private void DoDie(NetActor a)
    {
        if (a.Dead) return;
        a.Dead = true;
        a.DiedTime = Clock.Time;
        a.Life = 0;
        a.Moving = false;
        a.Rotating = false;
        a.Path.Clear();
        if (a.Player is { } player)
        {
            visit.Rest.EndOf(a.Id, player);
            MapMusic.CombatSound("playerDeath", player.Root.WorldPosition, monsterDeath: false);
            visit.Effects.PlaySilent(a.Id, FallEffect, 0);
        }
        else if (a.IsMonster && a.Row is not { GatheringObject: true })
            MapMusic.CombatSound(a.Row?.DeathSound is { Length: > 0 } own ? own : UsualDeathSound, Cm.ToScene(a.Pos), monsterDeath: true);
        ActorMotion.ApplyActorMotion(a, "die");
    }

    public void Revive(NetActor a, Vector3 place)
    {
        a.Dead = false;
        a.DieFlag = false;
        a.PendingHits = 0;
        a.Motion = "";
        a.Life = a.MaxLife;     // the server doesn't report the life after a revival
        a.Player?.Revive();
        a.Monster?.Revive();
        visit.Motion.StopActor(a, place);
        a.Actor?.ShowLabel = visit.Spawner.ShowsName(a);
        if (a == visit.Selection.Selected) visit.Selection.ShowOnHud();
    }

    /// <summary>Lets the body fall when the last hits have been shown, and hides the name some time later.</summary>
    public void StepDeath(NetActor a, double now)
    {
        if (a is { DieFlag: true, Dead: false })
        {
            var since = now - a.DieFlagTime;
            if (since > DeathDelay && a.PendingHits < 1 || since > LongestDeathDelay) DoDie(a);
        }
        if (a is { Dead: true, Actor: { ShowLabel: true } corpse } && now - a.DiedTime > RemoveFadeStart) corpse.ShowLabel = false;
    }
}
