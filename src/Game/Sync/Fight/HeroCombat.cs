using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>
/// Decides what the hero does next in a fight: walk on, strike the target, use the queued skill, or pause.
/// </summary>
internal sealed class HeroCombat(Visit visit)
{
    private const int TiedIcon = 4, FrozenIcon = 6;     // buffs under which the hero can't fight
    private const int InParty = 630;                    // message: party members can't be attacked
    private const double RefusedPause = 0.3;            // seconds

    // Orders that were given while a request was running: another blow, or else a skill or an ability. That one returns false when it
    // comes to nothing.
    private bool blowQueued;
    private Func<bool>? queued;

    public SkillRequest Request { get; } = new();

    public BasicAttackCombo Combo { get; } = new(visit);

    public TargetApproach Approach { get; } = new(visit);

    /// <summary>The target that the hero keeps striking without further orders.</summary>
    public NetActor? Target { get; private set; }

    public bool InSkill => Request.Running || visit.Casting.PreCasting;

    /// <summary>A blow or skill is running, or a skill is queued.</summary>
    public bool Occupied => queued != null || InSkill && !Request.Due;

    /// <summary>
    /// The player has ordered a skill or an ability that is still to come. Older orders that repeat themselves wait for it: a click that
    /// came too soon, a button that is held on the ground, and following. The automatic hunt's skills hold back no order of the player,
    /// nor does a skill whose target can't be reached.
    /// </summary>
    public bool SkillPending => visit.Hunt.Settings == null
        && (queued != null || Approach is { Running: true, Intended.Target: { } target } && !visit.Walk.KnowsNoPathTo(target.Pos));

    /// <summary>The hero fights, or is about to use a skill.</summary>
    public bool Engaged => Target != null || Approach.Running || Occupied;

    /// <summary>A plain blow is running, and no skill is queued.</summary>
    public bool InPlainBlow => Request.Running && ComboRules.IsCombo(Request.SkillIdx) && queued == null;

    /// <summary>The hero can't fight: stunned, under a buff that prevents it, or engraving a seal.</summary>
    public bool CannotFight => visit.Buffs.Stunned || visit.Hero.Engraving || visit.Buffs.Has(TiedIcon) || visit.Buffs.Has(FrozenIcon);

    public bool Attackable(NetActor a) => a.IsMonster || visit.Enemies.CanAttackPlayer(a) || visit.Gates.IsEnemy(a);

    public bool Present(NetActor a) => visit.Actors.Contains(a) || visit.Gates.IsGate(a);

    public void StartAttack(NetActor? a)
    {
        if (a is not { Living: true }) return;
        // A bound or stunned hero still gets the target, and attacks as soon as possible.
        var refused = visit.Sync.Blocks.RefuseIfBlocked(HeroActions.Strike);
        if (refused && (visit.Life.Dead || visit.Talk.InDeal || visit.Hero.Engraving || !WorldSync.AutoAttackMode)) return;
        visit.Talk.Stop();
        if (!visit.Rest.StandUp()) return;
        if (visit.Hunt.Settings == null) visit.Sync.Stick.Overrule(toFight: true); // the automatic hunt leaves the stick to the player
        SetTarget(a);
        TryAttack();
    }

    public void AttackPlayer(NetActor? a)
    {
        if (a is not { Living: true } || visit.Life.Dead || visit.Session.Hero is not { } hero) return;
        if (visit.Hero.Hidden) visit.Say(ItemDb.Msg(HeroFigure.HiddenMessage));
        else if (hero.ChrTotalInfo.bPKMode && visit.Enemies.IsPartyMember(a.Id)) visit.Say(ItemDb.Msg(InParty));
        else if (visit.Enemies.CanAttackPlayer(a)) StartAttack(a);
    }

    public void SetTarget(NetActor a)
    {
        visit.Following.Stop();
        if (a != Target)
        {
            Approach.ResetReachPenalty();
            visit.Walk.CancelPath();
        }
        Target = a;
    }

    /// <summary>Queues a skill until the running request and the pause after it have ended.</summary>
    public void Queue(IntendedSkill intended) =>
        QueueOrder(() => visit.Casting.Execute(intended) is not (CastOutcome.Refused or CastOutcome.Ignored));

    public void Queue(TrainingEntry ability) => QueueOrder(() =>
    {
        visit.Training.Use(ability);
        return true;
    });

    private void QueueOrder(Func<bool> order)
    {
        queued = order;
        blowQueued = false;
    }

    /// <summary>Stops the hero, and turns them towards the target.</summary>
    public void StopAndFace(NetActor? target)
    {
        visit.Walk.Stop();
        visit.Talk.Stop();
        Approach.Halt();
        if (target != null) visit.Hero.Face(target.Pos);
    }

    /// <summary>Called when a blow or a skill has been sent to the server.</summary>
    public void OnSent(int skill, int motionMs)
    {
        visit.Sync.SkillsSent++;
        blowQueued = false;
        Request.Begin(skill, motionMs);
    }

    /// <summary>Forgets the target; the hero still walks up to the target of a skill.</summary>
    public void DropTarget()
    {
        Target = null;
        blowQueued = false;
        if (Approach.Intended == null) Approach.Halt();
    }

    /// <summary>Called when an actor has died or left.</summary>
    public void Forget(NetActor a)
    {
        if (a == Target) DropTarget();
    }

    /// <summary>Cancels everything that the hero was going to do; a running blow or skill goes on.</summary>
    public void Stop()
    {
        queued = null;
        Approach.Halt();
        DropTarget();
    }

    /// <summary>Also ends a running blow or skill.</summary>
    public void Abort()
    {
        Stop();
        Request.End();
        visit.Casting.Abort();
    }

    public void OnRefused(SkillError code)
    {
        visit.Sync.LastNackCode = (int)code;
        visit.Sync.SkillsRefused++;
        visit.Sync.SkillNacks++;
        blowQueued = false;
        Request.End();
        Combo.Pause(RefusedPause);
        visit.Say(Txt.Skill(code));
        if (code == SkillError.OutOfRange) Approach.ShortenReach();
        if (code is not (SkillError.ComboTest or SkillError.OutOfRange or SkillError.Evade)) DropTarget();
    }

    public void Step()
    {
        if (Request.Due) Request.End();
        if (!InSkill && RunQueuedOrder()) return;
        if (PrepareBlow()) TryAttack();
    }

    /// <summary>
    /// Does what the player has asked for during a request, also when the server has refused that request: the queued skill or ability,
    /// or else the waiting walk. When both wait, the walk is the older order.
    /// </summary>
    /// <returns>False when nothing was waiting.</returns>
    private bool RunQueuedOrder()
    {
        if (queued != null && Combo.Paused) return true;
        var order = queued;
        queued = null;
        if (order?.Invoke() == true) return true;
        if (!visit.Walk.TakePendingPath()) return order != null;
        Combo.Break();
        return true;
    }

    private bool PrepareBlow()
    {
        if (Approach is { Running: true, Intended: { } intended })
        {
            if (!InSkill) ApproachForSkill(intended);
            return false;
        }
        if (Target is not { } target) return false;
        if (!target.Living || visit.Life.Dead)
        {
            DropTarget();
            return false;
        }
        if (InSkill) return false;
        if (Approach.Running) return ContinueApproach(target);
        // The last blow may have ended some frames ago, with another order or a stun.
        if (blowQueued || !Combo.PauseDue) return true;
        Combo.Pause(ComboRules.ComboDelayMs(visit.Hero.Weapon) / 1000.0);
        return false;
    }

    private void ApproachForSkill(IntendedSkill intended)
    {
        if (visit.Life.Dead || intended.Target is not { Living: true } target || !Present(target)) Approach.Halt();
        else if (ContinueApproach(target)) visit.Casting.Execute(intended);
    }

    /// <summary>Whether the hero has reached the target, or has to walk to its new position.</summary>
    private bool ContinueApproach(NetActor target)
    {
        if (Approach.Arrived(target))
        {
            visit.Walk.Stop();
            Approach.Halt();
            return true;
        }
        if (Approach.OnTheWay) return false;
        Approach.Retry();
        return true;
    }

    private void TryAttack()
    {
        if (Target is not { } target) return;
        if (visit.Life.Dead || !target.Living || !Present(target) || !Attackable(target))
        {
            DropTarget();
            return;
        }
        if (Request.Running) blowQueued = true;
        if (InSkill || Combo.Paused || CannotFight) return;
        if (Combo.Next() is not { } blow) DropTarget();
        else if (Approach.Reaches(target, visit.Reach.Of(blow))) Strike(target, blow);
        else
        {
            Combo.Break();
            Approach.Begin(target, blow.Range);
        }
    }

    private void Strike(NetActor target, SkillRow blow)
    {
        StopAndFace(target);
        visit.Game.UseSkill((ushort)blow.Index, target.Id, visit.Hero.AngleDeg);
        if (visit.Hero.Avatar is { Loaded: true } hero) hero.Attack(ComboRules.AttackMotion(blow.Index), speed: 1);
        Combo.OnStruck(blow);
        OnSent(blow.Index, blow.AnimMs);
    }
}
