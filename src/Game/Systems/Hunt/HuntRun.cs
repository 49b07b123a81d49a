using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>One hunt, from its start to its end. A few times a second it does the first thing that is due.</summary>
internal sealed class HuntRun(GameSystems hub, Visit map, HuntSettings settings)
{
    private const double Interval = 0.3;                        // seconds
    private const double StuckTime = 4, SkipTime = 20;
    private const double AnswerTime = 8;                        // seconds that the hunt waits for the player, who may be away
    private const float Progress = 50;                          // cm

    private readonly HuntRevival revival = new(hub, map, settings);
    private readonly HuntItems items = new(hub, map, settings);
    private readonly HuntRest rest = new(map, settings);
    private readonly HuntCasts casts = new(map, settings);

    private double next = Clock.Unscaled + Interval;

    // The target that the hero chases, the shortest distance to it so far, and when that was reached.
    private uint stuckTarget;
    private float stuckBest;
    private double stuckSince;

    private double? askedSince;

    /// <summary>The player is busy with something that the hunt must not disturb.</summary>
    private bool Busy => map.Talk.InDeal || hub.NpcUi.TalkOpen || map.Game.Stall.Owner != 0
        || map.Game.Trade.State == ExchangeSession.Phase.Trading;

    /// <summary>The player has to confirm something, has asked for a trade or is in one, or is at a stall.</summary>
    private bool Asked => hub.ItemUi.ConfirmOpen || hub.Trade.Busy;

    // Plain attacks follow each other without a gap. Waiting for them to end would prevent casting, healing and resting in a fight.
    private bool Casting => map.Combat is { InSkill: true, InPlainBlow: false } or { Approach.ForSkill: true };

    /// <returns>False when the hunt must end.</returns>
    public bool Step()
    {
        if (Clock.Unscaled < next) return true;
        next = Clock.Unscaled + Interval;
        if (!revival.Step()) return false;
        if (map.Life.Dead || Paused()) return true;
        items.Step();
        if (settings.joinParty && map.Game.Dungeon is { InvitationParty: not 0, PartyIdx: 0 } party) party.AnswerParty(accept: true);
        if (map.Combat.Approach.Intended?.Target is { } approached) GiveUpIfStuck(approached);
        var busy = Casting || rest.Step() || casts.CastSupportSkill();
        if (!busy) Fight();
        return true;
    }

    private bool Paused()
    {
        if (Busy) return true;
        if (!Asked) askedSince = null;
        else askedSince ??= Clock.Unscaled;
        return Clock.Unscaled - askedSince < AnswerTime || hub.Incoming.OpenFor < AnswerTime;
    }

    public void End()
    {
        if (map.Over) return;
        rest.End();
        map.Hunt.End();
    }

    private void Fight()
    {
        if (map.Actors.Find(map.Hunt.Choose(map.Hunt.Origin, settings)) is not { } target)
        {
            StopAttacking();
            var strayed = MapPoints.FlatDistance(map.Hero.PositionCm, map.Hunt.Origin) > settings.metres * 100f;
            if (strayed && !map.Hero.Moving) map.Walk.To(map.Hunt.Origin);
            return;
        }
        if (GiveUpIfStuck(target)) return;
        if (target != map.Selection.Selected)
        {
            StopAttacking();
            map.Selection.Select(target);
        }
        if (!casts.Attack() && map.Combat.Target == null) map.Selection.AttackById(target.Id);
    }

    private bool GiveUpIfStuck(NetActor target)
    {
        if (!Stuck(target)) return false;
        map.Hunt.Skip(target.Id, Clock.Unscaled + SkipTime);
        stuckTarget = 0;
        map.Hunt.Halt();
        return true;
    }

    private bool Stuck(NetActor target)
    {
        var away = MapPoints.FlatDistance(map.Hero.PositionCm, target.Pos);
        if (target.Id == stuckTarget && map.Hunt.Chasing && away >= stuckBest - Progress) return Clock.Unscaled - stuckSince > StuckTime;
        stuckTarget = target.Id;
        stuckBest = away;
        stuckSince = Clock.Unscaled;
        return false;
    }

    private void StopAttacking()
    {
        if (map.Combat.Target != null) map.Hunt.Halt();
    }
}
