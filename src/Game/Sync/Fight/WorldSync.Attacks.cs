using VQ.Actors;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

// Plain blows: one after the other, in the chain of the hero's weapon, against the target that he has taken on.
public sealed partial class WorldSync
{
    private const double PursuitTick = 1, AnswerTime = 10;      // seconds
    private const float LeastApproach = 30, ApproachMargin = 50;        // cm
    private const int UnknownMotionMs = 500;
    private const int ChainEnd = ComboRules.MaxComboNum, OutsideChain = ComboRules.SkillComboNum;
    private const int TitanBlows = 10000;
    private const int TiedIcon = 4, FrozenIcon = 6;             // buffs under which he can't fight
    private const int InParty = 630;                            // message: not against one's own party

    private NetActor? autoTarget;

    /// <summary>The step of the chain that was struck last, 0 for none.</summary>
    private int comboNum;
    private int comboWeapon;

    // One request at a time: until its motion has ended, and the server has answered it.
    private bool inSkill, awaitingAnswer;
    private int castSkillIdx;
    private double skillSentTime = double.MinValue, skillBusyUntil, answerDeadline;       // game time

    /// <summary>Another blow was wanted meanwhile.</summary>
    private bool nextQueued;

    /// <summary>Until then he doesn't strike, in game time.</summary>
    private double delayUntil;

    /// <summary>How much shorter every reach is taken to be, in cm: the server found the last one too long.</summary>
    private float rangePenalty;

    /// <summary>The way that the hero takes when his motion has ended.</summary>
    private Vector3[]? pendingMove;

    /// <summary>Whether he goes on striking by himself.</summary>
    public static bool AutoAttackMode { get; private set; } = true;

    public int SkillsSent { get; private set; }

    public bool AutoAttacking => autoTarget != null;

    public bool HeroInSkill => inSkill || preCastSkill != null;

    public bool HeroStandingForTactic => !HeroDead && !InDeal && !HeroInSkill;

    /// <summary>He can't fight: stunned, tied, or busy with a seal.</summary>
    public bool HeroCannotAct => HeroStunned || HeroEngraving || HasBuffIcon(TiedIcon) || HasBuffIcon(FrozenIcon);

    /// <summary>A <see cref="WeaponType"/>.</summary>
    public int HeroWeaponType => session?.Hero is { } hero ? GameTables.WeaponTypeOfItem(hero.ChrTotalInfo.WearedItemIdx[eWearedItem.Weapon]) : 0;

    public void ToggleAutoAttackMode()
    {
        AutoAttackMode = !AutoAttackMode;
        if (!AutoAttackMode) DropAttackTarget();
    }

    public bool Attackable(NetActor a) => a.IsMonster || CanAttackPlayer(a);

    public void StartAttack(NetActor? a)
    {
        if (a is not { Living: true } || HeroDead || InDeal || HeroEngraving || !AutoAttackMode) return;
        (talkTarget, talkWalking) = (null, false);
        if (ManualRest && !SetManualRest(false)) return;
        TakeOn(a);
        TryAttack();
    }

    public void AttackPlayer(NetActor? a)
    {
        if (a is not { Living: true } || HeroDead || session?.Hero is not { } hero) return;
        if (HeroHidden) Say(ItemDb.Msg(Hidden));
        else if (hero.ChrTotalInfo.bPKMode && IsPartyMember(a.Id)) Say(ItemDb.Msg(InParty));
        else if (CanAttackPlayer(a))
        {
            FollowPlayer = 0;
            StartAttack(a);
        }
    }

    private void TakeOn(NetActor a)
    {
        if (a != autoTarget) rangePenalty = 0;
        autoTarget = a;
    }

    /// <summary>Forgets whom the hero fights; a skill that he walks up for stays.</summary>
    private void DropAttackTarget()
    {
        autoTarget = null;
        nextQueued = false;
        if (approachSkill == null) approaching = false;
    }

    /// <summary>Still on the map, and the same one.</summary>
    private bool Present(NetActor a) => Find(a.Id) == a;

    private void TryAttack()
    {
        if (autoTarget is not { } target) return;
        if (HeroDead || !target.Living || !Present(target) || !Attackable(target))
        {
            DropAttackTarget();
            return;
        }
        if (inSkill) nextQueued = true;
        if (HeroInSkill || Clock.Time < delayUntil || HeroCannotAct) return;
        if (NextBlow() is not { } blow)
        {
            DropAttackTarget();
            return;
        }
        if (FlatDistance(HeroPositionCm, target.Pos) - target.RadiusCm > AttackRange(blow))
        {
            Approach(target, blow.Range);
            return;
        }
        StandBefore(target);
        game!.UseSkill((ushort)blow.Index, target.Id, HeroAngleDeg);
        SkillsSent++;
        if (HeroAvatar is { Loaded: true } hero) hero.Attack(ComboRules.AttackMotion(blow.Index), speed: 1);
        comboNum = blow.ComboNum;
        BeginRequest(blow.Index, blow.AnimMs);
    }

    /// <summary>The next step of the chain, or its first one again; null when this weapon has none.</summary>
    private SkillRow? NextBlow()
    {
        var weapon = HeroWeaponType;
        var first = ComboRules.ComboMin(weapon);
        if (first == 0 || weapon == WeaponType.Event) return null;
        var level = session!.Level;
        if (weapon != comboWeapon || comboNum is ChainEnd or OutsideChain || comboNum >= 2 * level) comboNum = 0;
        comboWeapon = weapon;
        if (RidesTitan(session.HeroId)) first += TitanBlows;
        if (GameTables.Skill(first + comboNum) is { } next && level >= next.RestrictLevel && next.ComboNum == comboNum + 1) return next;
        if (comboNum == 0) return null;
        comboNum = 0;
        return GameTables.Skill(first) is { ComboNum: 1 } begin ? begin : null;
    }

    private float AttackRange(SkillRow blow) =>
        MathF.Max(0, (blow.ComboNum == OutsideChain ? 0 : ThrowBonus(blow.WeaponKind)) + blow.Range - rangePenalty);

    /// <summary>A skilful hand reaches farther with bow and hidden weapons, in cm.</summary>
    private int ThrowBonus(int weaponKind) => weaponKind is WeaponType.Gung or WeaponType.Amgi ? (session!.Hero?.HeroTotalInfo.wMinChub ?? 0) / 3 : 0;

    /// <summary>Stops the hero, and turns him to whom he means.</summary>
    private void StandBefore(NetActor target)
    {
        HeroMoveStop();
        (pendingMove, approaching) = (null, false);
        var way = target.Pos - HeroPositionCm;
        if (way.X * way.X + way.Z * way.Z > 1) scene!.SetHeroPosition(HeroPositionCm, GameAngle.FromDirection(way.X, way.Z));
    }

    private void BeginRequest(int skill, int motionMs)
    {
        (nextQueued, inSkill, awaitingAnswer, castSkillIdx) = (false, true, true, skill);
        skillSentTime = Clock.Time;
        skillBusyUntil = skillSentTime + (motionMs < 1 ? UnknownMotionMs : motionMs) / 1000.0;
        answerDeadline = skillSentTime + AnswerTime;
    }
}
