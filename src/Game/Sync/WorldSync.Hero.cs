/*
 * Lets the rest of the client read the hero's state and give him orders, without knowing the parts
 * that do the work. Each member forwards to one part of the visit through Current or Shown, and
 * the operators after it choose the answer for when there is none. Orders to walk, attack, cast or
 * talk go through Shown, while halting, standing still and reviving need only Current. The box for
 * confirming an NPC's question and the requests to leave are reached without either of them.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// The hero, for code outside this folder. Outside the world, orders do nothing and every answer is no.
public sealed partial class WorldSync
{
    // State
    public PlayerAvatar? HeroAvatar => Current?.Hero.Avatar;
    public Vector3 HeroPositionCm => Current?.Hero.PositionCm ?? default;
    public float HeroAngleDeg => Current?.Hero.AngleDeg ?? 0;
    public bool HeroDead => Current?.Life.Dead == true;
    public bool HeroHidden => Current?.Hero.Hidden == true;
    public bool HeroEngraving => Current?.Hero.Engraving == true;
    public bool HeroTradeState => Current?.Hero.Trading == true;
    public bool HeroInTitan => Current?.Titans.HeroInTitan == true;
    public bool HeroStunned => Current?.Buffs.Stunned == true;
    /// <summary>
    /// Made of three negated answers. With no Current all three are false and this one is true, so
    /// a caller that needs a hero in the world has to check for that separately.
    /// </summary>
    public bool HeroStandingForTactic => !HeroDead && !InDeal && !HeroInSkill;
    public int HeroWeaponType => Current?.Hero.Weapon ?? 0;
    /// <summary>
    /// Outside the world each call gives a new empty list, so callers can loop without a null
    /// check.
    /// </summary>
    public List<BuffView> BuffViews => Current?.Buffs.Views ?? [];
    public bool HasBuffIcon(int icon) => Current?.Buffs.Has(icon) == true;
    public void PushVitals() => Current?.Vitals.ShowOnHud();
    public void RefreshHeroLook() => Current?.Looks.RefreshHeroLook();
    public void CheatHeroVisible(bool show) => Shown?.Looks.CheatHeroVisible(show);
    public void FxItemUsed(int item, int position) => Shown?.ItemFlashes.FxItemUsed(item, position);
    public void FxItemDrop(int item) => Shown?.ItemFlashes.FxItemDrop(item);

    // Walking and resting
    public bool HeroMoving => Current?.Hero.Moving == true;
    public bool HeroCannotMove => Current?.Walk.CannotWalk == true;
    public bool ManualRest => Current?.Rest.Manual == true;
    public ushort SelectedLightfoot => Current?.Lightfoot.Selected ?? 0;
    /// <summary>
    /// Setting it is an order rather than a plain store: the value goes to Begin, and is dropped
    /// when there is no Current. Reading gives 0 then.
    /// </summary>
    public uint FollowPlayer { get => Current?.Following.FollowPlayer ?? 0; set => Current?.Following.Begin(value); }
    /// <summary>
    /// Falls back to the running speed and not to 0, so callers have a usable speed even without a
    /// hero.
    /// </summary>
    public float HeroSpeed() => Current?.HeroSpeed.Speed() ?? ActorSpeeds.RunSpeed;
    /// <summary>
    /// True only when the world is shown and Send accepted the target, so false covers both cases.
    /// </summary>
    public bool MoveHeroTo(Vector3 targetCm) => Shown?.Walk.Send(targetCm) == true;
    public bool MoveHeroToPerson(Vector3 placeCm) => Shown?.Walk.SendToPerson(placeCm) == true;
    /// <summary>
    /// The stick is called even when nothing is shown; it gets Shown as an argument and has to cope
    /// with null.
    /// </summary>
    public void MobileMove(Vector2 dir) => Stick.Push(dir, Shown);
    public void HeroMoveStop() => Current?.Walk.Stop();
    public void StandStill() => Current?.Walk.StandStill();
    public bool SetManualRest(bool sit) => Current?.Rest.Set(sit) == true;
    public void SendLightfoot(ushort grade) => Current?.Lightfoot.Send(grade);
    public void SetLightfoot(ushort grade) => Current?.Lightfoot.Set(grade);
    public void UseTraining(TrainingEntry training) => Shown?.Training.Use(training);

    // Fighting
    public bool AutoAttacking => Current?.Combat.Target != null;
    public bool HeroInSkill => Current?.Combat.InSkill == true;
    public bool HeroPreCasting => Current?.Casting.PreCasting == true;
    public bool HeroApproachingForSkill => Current?.Combat.Approach.ForSkill == true;
    public bool HeroCannotAct => Current?.Combat.CannotFight == true;
    public int CastingSkillId => Current?.Casting.SkillId ?? 0;
    public int SkillObjectCount => Current?.SkillObjects.Count ?? 0;
    public bool Attackable(NetActor a) => Current?.Combat.Attackable(a) == true;
    public void StartAttack(NetActor? a) => Shown?.Combat.StartAttack(a);
    public void AttackPlayer(NetActor? a) => Shown?.Combat.AttackPlayer(a);
    public bool AttackById(uint id) => Shown?.Selection.AttackById(id) == true;
    public void AttackNearest() => Shown?.Selection.AttackNearest();
    public void StopForDuel() => Current?.Walk.StopEverything();
    /// <summary>
    /// Without a shown world the skill isn't tried, and the outcome is Ignored rather than a
    /// refusal.
    /// </summary>
    public CastOutcome UseSkill(int skillIdx, bool fromWindow) => Shown?.Casting.Use(skillIdx, fromWindow) ?? CastOutcome.Ignored;
    public void SkillSay(string text) => Current?.Casting.Say(text);
    public float SkillAddRange(SkillInfo s) => Current?.Reach.Added(s) ?? 0;
    public NetActor? MonsterInSkillRange(SkillInfo s) => Current?.Reach.NearestMonster(s);
    public float CooldownFraction(int skill) => Current?.Checks.CooldownFraction(skill) ?? 0;
    /// <summary>
    /// 0 outside the world too, so 0 alone doesn't prove that the skill can be used.
    /// </summary>
    public float CooldownLeftSeconds(int skill) => Current?.Checks.CooldownLeftSeconds(skill) ?? 0;
    public void ShowTouchSkillArea(int index) => Shown?.Preview.Show(index);

    // Death
    public bool VillageRevive => Current?.Life.VillageRevive == true;
    public bool FortRevive => Current?.Life.FortRevive == true;
    public void OnRevive(int where) => Current?.Life.OnRevive(where);

    // Talking
    public bool InDeal => Current?.Talk.InDeal == true;
    public bool TalkBusy => Current?.Talk.Busy == true;
    /// <summary>
    /// The question is held beside the visit, not in it, so these members work without Current, and
    /// a box can be asked, answered or closed at any time.
    /// </summary>
    public bool NpcConfirmOpen => question.Open;
    public string NpcConfirmText => question.Text;
    public void StartTalk(NetActor? a) => Shown?.Talk.Start(a);
    public bool TalkToNpc(int unique) => Shown?.Talk.TalkToNpc(unique) == true;
    public bool TalkToPortal(int unique) => Shown?.Portals.TalkToPortal(unique) == true;
    public void UsePortal(int kind, int? channel = null) => Shown?.Portals.UsePortal(kind, channel);
    public void OpenTownScroll(ITEMBASE item) => Shown?.Scroll.Open(item);
    public void RequestScrollChannels(ITEMBASE item, int map, uint point) => Shown?.Scroll.RequestChannels(item, map, point);
    public bool NearSwapNpc => Shown?.Exchanger.HeroNear == true;
    public void AskNpc(string text, Action? yes, Action? no) => question.Ask(text, yes, no);
    public void AnswerNpcConfirm(bool yes, bool closeBox = true) => question.Answer(yes, closeBox);
    public void CloseNpcConfirm() => question.Close();

    // The HUD's buttons
    public void OnMenuBackToSelect() => BackToSelectRequested?.Invoke();
    /// <summary>
    /// Only raises the event; leaving is up to whoever listens, and without a listener nothing
    /// happens.
    /// </summary>
    public void OnMenuLogout() => LogoutRequested?.Invoke();
    /// <summary>
    /// Only flips the flag. Step reads it at the end of a frame and passes the text, or an empty
    /// one, to the HUD.
    /// </summary>
    public void OnToggleFps() => ShowFps = !ShowFps;
    /// <summary>
    /// Goes through Select and so through Current: the target can be cleared even while Shown is
    /// null.
    /// </summary>
    public void OnClearTarget() => Select(null);
    public void OnTalkPressed() => Shown?.Selection.Talk();
    public void OnAttackPressed() => Shown?.Selection.Attack();

    // The view
    public bool FollowView => Current?.Scene.Cam?.FollowView == true;
    public float CameraDistanceCm => Current?.Scene.Cam?.DistanceCm ?? 0;
    /// <summary>
    /// The camera may be missing although the scene exists; then FollowView reads as false and the
    /// assignment is skipped.
    /// </summary>
    public void ToggleFollowView() => Current?.Scene.Cam?.FollowView = !FollowView;
    public void RotateCamera(float x, float y) => Current?.Scene.Cam?.MouseRotate(x, y);
}
