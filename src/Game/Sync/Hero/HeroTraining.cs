using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>What the buttons of the training bar do in the world: rest, ways of walking, stance, greetings.</summary>
internal sealed class HeroTraining(Visit visit)
{
    // Abilities that are commands for the client itself.
    private const int AttackCommand = 311, WalkCommand = 312, StanceCommand = 313, RestCommand = 401;
    private const double SocietyInterval = 2;           // seconds

    private double nextSocietyAction;                   // unscaled time

    public void Use(TrainingEntry entry)
    {
        if (visit.Life.Dead || visit.Talk.InDeal) visit.Sync.Blocks.RefuseIfBlocked(HeroActions.Walk);
        if (visit.Life.Dead || visit.Talk.InDeal || visit.Hero.Avatar == null || visit.Session.Hero is not { } hero) return;
        // How the hero walks can change during a blow. It would be lost in the queue when the player then sends the hero away.
        if (visit.Combat.InSkill && entry is not ({ EffectKind: TrainingEntry.Lightfoot } or { Id: WalkCommand }))
        {
            visit.Combat.Queue(entry);
            return;
        }
        if (entry.EffectKind == TrainingEntry.Social
            && (visit.Titans.Rides(visit.Session.HeroId) || visit.Hero.Moving || visit.Rest.Manual || Clock.Unscaled < nextSocietyAction))
            return;
        // The hero sits at their own stall, and would stand up.
        if (visit.Game.Stall.Mine && entry is { EffectKind: TrainingEntry.Social } or { Id: RestCommand }) return;
        switch (entry)
        {
            case { Id: RestCommand }: visit.Rest.Toggle(); break;
            case { Id: AttackCommand }: visit.Selection.AttackById(visit.Selection.SelectedId); break;
            case { EffectKind: TrainingEntry.Lightfoot }: visit.Lightfoot.Choose((ushort)entry.Effect); break;
            case { Id: StanceCommand }: ToggleStance(hero); break;
            case { Id: WalkCommand }: ToggleWalk(hero); break;
            case { EffectKind: TrainingEntry.Social }: Greet(entry, visit.Hero.Avatar); break;
        }
    }

    private void ToggleStance(SEND_HERO_TOTALINFO hero)
    {
        var mode = hero.ChrTotalInfo.bPeace ? P.MP_PEACEWARMODE_WAR : P.MP_PEACEWARMODE_PEACE;
        if (visit.Game.Send(MP.PEACEWARMODE, mode, new MSGBASE(visit.Session.HeroId))) hero.ChrTotalInfo.bPeace = !hero.ChrTotalInfo.bPeace;
    }

    private void ToggleWalk(SEND_HERO_TOTALINFO hero)
    {
        hero.SendMoveInfo.MoveMode = !hero.SendMoveInfo.MoveMode;
        visit.Game.SetWalkMode(hero.SendMoveInfo.MoveMode);
        visit.Scene.SetHeroSpeed(visit.HeroSpeed.Speed());
    }

    private void Greet(TrainingEntry entry, PlayerAvatar hero)
    {
        nextSocietyAction = Clock.Unscaled + SocietyInterval;
        if (visit.Game.Send(MP.SOCIETYACT, P.MP_SOCIETYACT_ACT_SYN,
            new MSG_WORD { dwObjectID = visit.Session.HeroId, wData = (ushort)entry.Id }))
            hero.PlaySociety(entry.Effect, entry.SocietyLoop, entry.SocietyEnd);
    }

    /// <summary>Plays the greeting of another player.</summary>
    public void OnSocietyAct(Packet p)
    {
        var body = p.Body();
        body.Skip(4);
        var player = visit.Actors.Find(body.U32())?.Player;
        var action = body.U16();
        if (TrainingEntry.Find(action) is { EffectKind: TrainingEntry.Social } entry)
            player?.PlaySociety(entry.Effect, entry.SocietyLoop, entry.SocietyEnd);
    }
}
