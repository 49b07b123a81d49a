/*
 * Holds damage, healing and stuns back until a blow is seen to land, then changes life and shield
 * and shows the result. Queue turns target entries into timed PendingHit values, ApplyDue takes
 * out those whose time has come, and ApplyHit passes them to the hero, a gate or another actor.
 * Nothing queued lands unless ApplyDue is called with the current game time. ApplyWithoutShowing
 * goes round the queue and changes the hero at once.
 */
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Applies hits at the moment when they are seen to land.</summary>
internal sealed class Hits(Visit visit)
{
    private const int StruckEffect = 24, StruckTitanEffect = 3264;
    private const string StunScript = "monster_stun_s.beff";

    /// <summary>
    /// The first list is in order of queueing, not of time. The second is scratch space for
    /// ApplyDue.
    /// </summary>
    private readonly List<PendingHit> hits = [], landing = [];

    /// <param name="time">Game time of the hit; with keys, of the beginning of the motion.</param>
    /// <param name="keys">Pairs of a frame and the percentage of the damage that lands at that frame.</param>
    public void Queue(List<TargetEntry> targets, uint attacker, double time, int[][]? keys)
    {
        foreach (var entry in targets)
        {
            var whole = entry.RealDamage;
            if (keys is not { Length: > 1 } || whole == 0)
            {
                // Without keys the time is taken as given, even if it has passed. A single key
                // adds its frame's seconds. A blow without damage ignores several keys and lands
                // at the beginning of the motion, but not before now.
                var at = keys == null ? time : Math.Max(Clock.Time, keys.Length == 1 ? time + SkillFxInfo.Seconds(keys[0][0]) : time);
                // A heal may get the same time as the last pending hit. It still comes after it,
                // because ApplyDue keeps the order of queueing.
                if (keys == null && entry.HealLife != 0) at = Math.Max(at, LastHitOn(entry.TargetID));
                QueueHit(new(at, entry.TargetID, attacker, entry, whole, First: true));
                continue;
            }
            var left = (long)whole;
            for (var i = 0; i < keys.Length; i++)
            {
                // The last share is whatever is left, so its own percentage is not read and the
                // shares add up to the whole. For 101 damage with 30, 30 and 40 percent they are
                // 30, 30 and 41. The cap on the others keeps percentages above 100 in total from
                // dealing too much.
                var share = i == keys.Length - 1
                    ? left
                    : Math.Min(left, (long)Math.Round((long)keys[i][1] * whole / 100.0, MidpointRounding.ToEven));
                // When the report comes late, shares whose frame has passed are due now instead of
                // in the past.
                QueueHit(new(Math.Max(Clock.Time, time + SkillFxInfo.Seconds(keys[i][0])), entry.TargetID, attacker, entry, share,
                    First: i == 0));
                left -= share;
            }
        }
    }

    // Life that is given back after a blow must not be capped before that blow has landed.
    private double LastHitOn(uint id)
    {
        double last = 0;
        foreach (var hit in hits)
            if (hit.Target == id) last = Math.Max(last, hit.Time);
        return last;
    }

    /// <summary>Called when the server has reported the hero's life and shield, which already include the pending hits.</summary>
    public void OnLifeReported()
    {
        // PendingHit is a value type, so the changed copy has to be written back. Hits queued
        // after this stay uncounted and will still change life and shield.
        for (var i = 0; i < hits.Count; i++)
            if (hits[i].Target == visit.Session.HeroId) hits[i] = hits[i] with { Counted = true };
    }

    /// <summary>While the map loads, hits on the hero change their life and shield, and nothing of it is shown.</summary>
    public void ApplyWithoutShowing(List<TargetEntry> targets)
    {
        var s = visit.Session;
        foreach (var entry in targets)
        {
            if (entry.TargetID != s.HeroId) continue;
            // Damage and healing are netted as signed numbers before clamping: life 100, damage
            // 150 and healing 20 give -30, hence 0. The upper limit is never below the present
            // life, so a life above MaxLife is not cut.
            s.Life = (uint)Math.Clamp((long)s.Life - entry.RealDamage + entry.HealLife, 0, Math.Max(s.Life, s.MaxLife));
            s.Shield -= Math.Min(s.Shield, entry.ShieldDamage);
        }
    }

    private void QueueHit(in PendingHit hit)
    {
        // The actor's counter rises only for a hit that was accepted into the list, because
        // ApplyHit lowers it once for each hit that lands.
        if (hits.TryAddBounded(hit) && visit.Actors.Find(hit.Target) is { } a) a.PendingHits++;
    }

    public void ApplyDue(double now)
    {
        // Due hits are moved out before any is applied, so a hit queued meanwhile can't disturb
        // the loops. Those still waiting are shifted to the front in their old order, and the tail
        // is cut off.
        landing.Clear();
        var waiting = 0;
        for (var i = 0; i < hits.Count; i++)
        {
            if (hits[i].Time <= now) landing.Add(hits[i]);
            else hits[waiting++] = hits[i];
        }
        hits.RemoveRange(waiting, hits.Count - waiting);
        foreach (var hit in landing) ApplyHit(hit);
    }

    private void ApplyHit(in PendingHit hit)
    {
        var a = visit.Actors.Find(hit.Target);
        if (hit is { Damage: > 0, First: true } && visit.Effects.ActorOf(hit.Target) is { } struck)
            MapMusic.CombatSound(a is { IsMonster: true } ? "monsterHit" : "playerImpact", struck.Root.WorldPosition, monsterDeath: false);
        // The floor matters for an actor that appeared after the hit was queued: that hit was
        // never added to its counter.
        if (a != null) a.PendingHits = Math.Max(0, a.PendingHits - 1);
        // The hero is handled first, then the gates are asked. An actor is changed only if no gate
        // took the hit.
        if (hit.Target == visit.Session.HeroId) HitHero(hit);
        else if (!HitGate(hit) && a != null) HitActor(a, hit);
    }

    /// <summary>
    /// Shield damage goes along with the first share only, or a blow of three shares would take it
    /// three times.
    /// </summary>
    private bool HitGate(in PendingHit hit) => visit.Gates.Hit(
        hit.Target, hit.Attacker, hit.Damage, hit.First ? hit.Entry.ShieldDamage : 0, hit.Entry.Critical || hit.Entry.Decisive);

    private void HitHero(in PendingHit hit)
    {
        var s = visit.Session;
        var entry = hit.Entry;
        if (hit.Damage > 0)
        {
            visit.Sync.DamageTaken += hit.Damage;
            visit.Sync.HitsTaken++;
            visit.Hunt.OnHeroStruck(hit.Attacker);
            visit.Selection.SelectAttacker(hit.Attacker);
            // A counted hit leaves life and shield alone here, as the reported values include it.
            // Text, statistics and stun still follow.
            if (!hit.Counted) s.Life = (uint)Math.Max(0, s.Life - hit.Damage);
            if (visit.Hero.Avatar is { Loaded: true } hero && !visit.Life.Dead && !visit.Combat.Request.Running) hero.Hit(0);
            if (hit.First) visit.Effects.PlaySilent(s.HeroId, StruckEffect, StruckTitanEffect);
            Float(null, $"-{hit.Damage}", FloatKind.HeroDamage);
        }
        else if (hit.First && entry.Dodge) Float(null, Txt.Dodge, FloatKind.Miss);

        // Healing, shield damage and stun belong to the whole blow, so later shares skip them.
        // Healing follows the damage: life 100 of 120, hit for 50 and healed by 80, ends at 120.
        if (hit.First)
        {
            if (entry.HealLife != 0)
            {
                visit.Sync.LastHealOnHero = entry.HealLife;
                if (!hit.Counted) s.Life = (uint)Math.Min(s.MaxLife, (long)s.Life + entry.HealLife);
                Float(null, $"+{entry.HealLife}", FloatKind.Heal);
            }
            if (!hit.Counted) s.Shield -= Math.Min(s.Shield, entry.ShieldDamage);
            if (Stuns(entry))
            {
                visit.Sync.HeroStuns++;
                visit.Buffs.Stun(entry.StunTime / 1000.0);
                ShowStun(s.HeroId, null, entry, own: true);
            }
        }
        visit.Vitals.ShowOnHud();
    }

    private void HitActor(NetActor a, in PendingHit hit)
    {
        var entry = hit.Entry;
        var own = hit.Attacker == visit.Session.HeroId;
        if (hit.Damage > 0)
        {
            a.Life = Math.Max(0, a.Life - hit.Damage);
            if (own)
            {
                visit.Sync.DamageDealt += hit.Damage;
                visit.Sync.HitsDealt++;
            }
            if (a.Living) Flinch(a);
            if (hit.First && a.Kind == WorldObjectKind.Player) visit.Effects.PlaySilent(a.Id, StruckEffect, StruckTitanEffect);
            Float(a, $"-{hit.Damage}", entry.Critical || entry.Decisive ? FloatKind.Critical : FloatKind.Damage, own);
        }
        else if (hit.First && entry.Dodge) Float(a, Txt.Dodge, FloatKind.Miss, own);

        if (hit.First)
        {
            if (entry.HealLife != 0)
            {
                // A MaxLife below 1 can't serve as a limit: capping at 0 would wipe out the life
                // instead of healing it.
                a.Life = a.MaxLife < 1 ? a.Life + entry.HealLife : Math.Min(a.MaxLife, a.Life + entry.HealLife);
                Float(a, $"+{entry.HealLife}", FloatKind.Heal, own);
            }
            if (Stuns(entry)) ShowStun(a.Id, a, entry, own);
        }
        if (a == visit.Selection.Selected) visit.Selection.ShowOnHud();
    }

    private static void Flinch(NetActor a)
    {
        if (a.Monster is { Loaded: true } monster)
        {
            // A monster that is walking keeps its walking motion and shows no flinch.
            if (!a.Moving) monster.Hit(0);
        }
        else if (a.Player is { Loaded: true } player) player.Hit(0);
    }

    private static bool Stuns(TargetEntry entry) => (entry.TargetFlag & TARGET_FLAG.STUN) != 0 && entry.StunTime != 0;

    private void ShowStun(uint id, NetActor? a, TargetEntry entry, bool own)
    {
        StunFx(id, entry.StunTime);
        Float(a, Txt.Stunned, FloatKind.Miss, own);
    }

    /// <summary>Shows stars around an actor's head, for a time in ms.</summary>
    private void StunFx(uint id, uint ms)
    {
        // Both calls must use the same id and key, since the second sets the end of the effect
        // that the first adds.
        visit.PersistentEffects.Add(id, FxQueue.KeyStun, EffectNums.Find(StunScript), 0);
        visit.PersistentEffects.EndAfter(id, FxQueue.KeyStun, ms / 1000.0);
    }

    /// <param name="a">Null for the hero.</param>
    /// <param name="own">Whether the hero caused it or is affected by it.</param>
    public void Float(NetActor? a, string text, FloatKind kind, bool own = true) =>
        visit.Hud?.FloatText(visit.Vitals.HeadOf(a), text, kind, own);
}
