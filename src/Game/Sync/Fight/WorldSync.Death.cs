/*
 * Turns the server's word that somebody died into what the player sees and hears. The hero goes
 * straight through HeroDie, which also ends whatever he was doing. Anyone else is only marked with
 * DieFlag and halted by HandleDied, and DoDie later makes him Dead, with his sound and fall.
 * HeroDead and Dead keep either ending from running twice, until a revival clears them.
 */
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

// How everybody dies: the blow that killed is seen to land first, then the body falls.
public sealed partial class WorldSync
{
    private const int FallEffect = 27;
    private const string UsualDeathSound = "72";

    public bool HeroDead { get; private set; }

    /// <summary>Killed by the hero.</summary>
    public int Kills { get; private set; }

    private void HandleDied(uint dead, uint attacker)
    {
        if (!Ready || session == null) return;
        if (dead == session.HeroId)
        {
            HeroDie();
            return;
        }
        if (Find(dead) is not { } a) return;
        (a.DieFlag, a.DieFlagTime, a.Moving) = (true, Clock.Time, false);
        // He walks no further from here on, but Dead stays false until DoDie, so he is still
        // upright for the last blows.
        a.Path.Clear();
        if (attacker == session.HeroId) Kills++;
        // Selection and automatic attack let go of him now, before the body falls.
        if (a == selected) Select(null);
        if (a == autoTarget) DropAttackTarget();
    }

    private void HeroDie()
    {
        if (HeroDead || session == null) return;
        (HeroDead, ManualRest) = (true, false);
        // Without an avatar the sound comes from the hero's map position, converted from
        // centimetres to the scene.
        MapMusic.CombatSound("playerDeath", HeroAvatar?.Root.WorldPosition ?? Cm.ToScene(HeroPositionCm), monsterDeath: false);
        // Must come before PushVitals below, which reads it for the HUD.
        session.Life = 0;
        DropAttackTarget();
        CancelSkillIntent();
        (preCastSkill, preCastTarget, pendingMove) = (null, null, null);
        (approaching, inSkill, awaitingAnswer) = (false, false, false);
        (talkTarget, talkWalking, speechTarget) = (null, false, null);
        NpcDrop();
        scene?.StopHero();
        if (HeroAvatar is { Loaded: true } hero) hero.Die(fly: false);
        PlayEffectNumSilent(session.HeroId, FallEffect, 0);
        Say(Txt.YouDied);
        PushVitals();
        PushTarget();
    }

    /// <summary>Somebody's last hits have landed.</summary>
    private void DoDie(NetActor a)
    {
        if (a.Dead) return;
        (a.Dead, a.DiedTime, a.Life, a.Moving, a.Rotating) = (true, Clock.Time, 0, false, false);
        a.Path.Clear();
        if (a.Player is { } player)
        {
            MapMusic.CombatSound("playerDeath", player.Root.WorldPosition, monsterDeath: false);
            PlayEffectNumSilent(a.Id, FallEffect, 0);
        }
        else if (a.IsMonster && a.Row is not { GatheringObject: true })
            MapMusic.CombatSound(a.Row?.DeathSound is { Length: > 0 } own ? own : UsualDeathSound, Cm.ToScene(a.Pos), monsterDeath: true);
        // Gathering objects made no sound above, but they get this motion like everybody else.
        ApplyActorMotion(a, "die");
    }

    /// <summary>Ends all dealings with NPCs.</summary>
    private void NpcDrop()
    {
        game?.Npc.ClearDeal();
        CloseNpcConfirm();
        NpcWindowsClose?.Invoke();
    }
}
