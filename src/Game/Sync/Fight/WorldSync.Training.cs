/*
 * Carries out what the training bar asks for. UseTraining checks that the hero is free to act and
 * hands the entry to one method for rest, lightfoot, stance, walking or greeting. Stance and
 * greeting show on the hero only once the request could be sent, while OnSocietyAct plays the
 * greetings of others.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// What the buttons of the training bar do in the world: rest, ways of walking, stance, greetings.
public sealed partial class WorldSync
{
    // Abilities that are commands of the client's own.
    private const int AttackCommand = 311, WalkCommand = 312, StanceCommand = 313, RestCommand = 401;
    private const double SocietyInterval = 2;           // seconds
    /// <summary>
    /// The hero's id is appended, so each hero keeps his own choice.
    /// </summary>
    private const string LightfootEnabled = "vq.lightfoot.enabled.", LightfootEffect = "vq.lightfoot.effect.";

    private double nextSocietyAction;                   // unscaled time

    public void UseTraining(TrainingEntry entry)
    {
        if (!Ready || HeroDead || HeroInSkill || InDeal || HeroAvatar == null || session?.Hero is not { } hero) return;
        // Greetings have stricter terms than the other commands: on foot, standing still, not
        // resting, and not within two seconds of the last.
        if (entry.EffectKind == TrainingEntry.Social && (RidesTitan(session.HeroId) || HeroMoving || ManualRest || Clock.Unscaled < nextSocietyAction)) return;
        // The first matching case wins, and an entry that matches none does nothing.
        switch (entry)
        {
            case { Id: RestCommand }: ToggleRest(); break;
            case { Id: AttackCommand }: AttackById(SelectedId); break;
            case { EffectKind: TrainingEntry.Lightfoot }: ChooseLightfoot((ushort)entry.Effect); break;
            case { Id: StanceCommand }: ToggleStance(hero); break;
            case { Id: WalkCommand }: ToggleWalk(hero); break;
            case { EffectKind: TrainingEntry.Social }: Greet(entry, HeroAvatar); break;
        }
    }

    /// <summary>A duel was declined or is about to begin.</summary>
    public void StopForDuel()
    {
        DropAttackTarget();
        HeroMoveStop();
    }

    private void ToggleRest()
    {
        if (!ManualRest)
        {
            // Going into rest first stops the hero and clears his selection; getting up needs
            // neither.
            HaltHero();
            Select(null);
        }
        SetManualRest(!ManualRest);
    }

    /// <summary>Chosen once more, it is switched off.</summary>
    private void ChooseLightfoot(ushort grade)
    {
        // Example: choosing 2 and then 3 gives 3, and choosing 3 again gives 0, which is none.
        SelectedLightfoot = SelectedLightfoot == grade ? (ushort)0 : grade;
        Settings.Set(LightfootEnabled + session!.HeroId, SelectedLightfoot != 0 ? 1 : 0);
        Settings.Set(LightfootEffect + session.HeroId, SelectedLightfoot);
        Settings.Save();
        if (!HeroMoving) return;
        // Taken before the stop, so that the walk can be started anew to the same place.
        var goal = scene!.Mover!.DestinationCm;
        HeroMoveStop();
        MoveHeroTo(goal);       // now with the other feet
    }

    private void ToggleStance(SEND_HERO_TOTALINFO hero)
    {
        // The opposite of the present stance is asked for, and the local flag turns only if the
        // request went out.
        var wish = hero.ChrTotalInfo.bPeace ? P.MP_PEACEWARMODE_WAR : P.MP_PEACEWARMODE_PEACE;
        if (game!.Send(MP.PEACEWARMODE, wish, new MSGBASE(session!.HeroId))) hero.ChrTotalInfo.bPeace = !hero.ChrTotalInfo.bPeace;
    }

    private void ToggleWalk(SEND_HERO_TOTALINFO hero)
    {
        // Turned first, because the lines below pass on the new mode and then set the speed anew.
        hero.SendMoveInfo.MoveMode = !hero.SendMoveInfo.MoveMode;
        game!.SetWalkMode(hero.SendMoveInfo.MoveMode);
        scene?.SetHeroSpeed(HeroSpeed());
    }

    private void Greet(TrainingEntry entry, PlayerAvatar hero)
    {
        // Set before sending, so a request that fails uses up the interval as well.
        nextSocietyAction = Clock.Unscaled + SocietyInterval;
        if (game!.Send(MP.SOCIETYACT, P.MP_SOCIETYACT_ACT_SYN, new MSG_WORD { dwObjectID = session!.HeroId, wData = (ushort)entry.Id }))
            hero.PlaySociety(entry.Effect, entry.SocietyLoop, entry.SocietyEnd);
    }

    /// <summary>Somebody else greets.</summary>
    private void OnSocietyAct(Packet p)
    {
        var body = p.Body();
        body.Skip(4);
        // The reads must keep this order, id and then action, as each moves on through the body.
        // An unknown player or action is passed over.
        var (player, action) = (Find(body.U32())?.Player, body.U16());
        if (TrainingEntry.Find(action) is { EffectKind: TrainingEntry.Social } entry) player?.PlaySociety(entry.Effect, entry.SocietyLoop, entry.SocietyEnd);
    }
}
