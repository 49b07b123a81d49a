/*
 * Turns the clients' party war requests into calls on the PartyWar they concern, after checking
 * who asks and in which phase. Suggest lists a new war, the challenged master's answer opens its
 * lobby or cancels it, and in the lobby the masters choose, lock and start. A war that ends only
 * takes the phase None and stays listed until the next Tick, so lookups must skip that phase. Open
 * also ties the wars to attack rules, deaths, departures and party changes.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets two masters agree on a party war and choose their fighters, and lets those strike each other.</summary>
public sealed class PartyWarDesk(World world, PartyDesk parties)
{
    private const uint NotMaster = 2, SameParty = 3, EnemyMasterAway = 4, NoEnemyParty = 5, EnemyAtWar = 6, AtWar = 7, Unfit = 9;

    private readonly List<PartyWar> wars = [];

    /// <summary>Whether the hero's state and place allow a duel or a party war.</summary>
    public static bool MayFight(Hero hero) =>
        hero is { Dead: false, Sparring: false, Place: { IsInstance: false, Map.Number: not SurvivalDesk.Arena } }
        && !CharacterRecords.Looks(hero).bPKMode;

    /// <summary>
    /// Membership of either party counts, not being chosen: an onlooker is at war too, from the
    /// invitation on.
    /// </summary>
    public PartyWar? WarOf(Hero hero) => wars.Find(war => war.Phase != WarPhase.None && war.SideOf(hero.Id) != null);

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD>(MP.PARTYWAR, P.MP_PARTYWAR_SUGGEST, (hero, request) => Suggest(hero, request.dwData));
        routes.On<MSGBASE>(MP.PARTYWAR, P.MP_PARTYWAR_SUGGEST_ACCEPT, (hero, _) => Answer(hero, accepts: true));
        routes.On<MSGBASE>(MP.PARTYWAR, P.MP_PARTYWAR_SUGGEST_DENY, (hero, _) => Answer(hero, accepts: false));
        routes.On<MSG_DWORD2>(MP.PARTYWAR, P.MP_PARTYWAR_ADDMEMBER_SYN, (hero, request) => Choose(hero, request.dwData1, fights: true));
        routes.On<MSG_DWORD2>(MP.PARTYWAR, P.MP_PARTYWAR_REMOVEMEMBER_SYN, (hero, request) => Choose(hero, request.dwData1, fights: false));
        foreach (var command in new[] { P.MP_PARTYWAR_LOCK, P.MP_PARTYWAR_UNLOCK, P.MP_PARTYWAR_START, P.MP_PARTYWAR_CANCEL })
            routes.On<MSG_DWORD>(MP.PARTYWAR, command, (hero, _) => Obey(hero, command));
        parties.Changed += CallOff;
        world.AttackRules.Add(Judge);
        // Only the list changes here. The next Tick of the war finds a side with nobody standing
        // and decides it.
        world.Events.Fell += (hero, _) => WarOf(hero)?.SideOf(hero.Id)!.Standing.Remove(hero);
        world.Events.Leaving += Leave;
        world.Events.Ticked += Tick;
    }

    private Verdict Judge(Hero striker, Hero target)
    {
        // A blow that involves no fighter is left to the other rules. Once a fighter is involved,
        // it is forbidden unless both stand on opposite sides in the Fight phase, so count-down,
        // result time and outsiders are all covered.
        if (!IsFighter(striker) && !IsFighter(target)) return Verdict.NotApplicable;
        return WarOf(striker) is { Phase: WarPhase.Fight } war && war.SideOf(striker.Id) is { } side
            && side.Standing.Contains(striker) && war.Enemy(side).Standing.Contains(target)
            ? Verdict.AllowedInContest
            : Verdict.Forbidden;
    }

    /// <summary>
    /// Relies on the numeric order of WarPhase, so moving or inserting a phase changes whose blows
    /// Judge rules on.
    /// </summary>
    private bool IsFighter(Hero hero) => WarOf(hero) is { Phase: >= WarPhase.Ready } war && war.SideOf(hero.Id)!.Fighters.Contains(hero);

    /// <summary>
    /// The order of the checks matters: later ones use the party, target and master found by
    /// earlier ones, and the first to fail picks the code. The client may name any member of the
    /// enemy party, but the challenge goes to that party's master, who must be in sight.
    /// </summary>
    private void Suggest(Hero hero, uint id)
    {
        if (hero.LedParty() is not { } party) Refuse(hero, NotMaster);
        else if (WarOf(hero) is { } running) RefuseSecond(hero, running);
        else if (hero.Place!.Find(id) is not Hero target || target.Party() is not { } enemy) Refuse(hero, NoEnemyParty);
        else if (enemy == party) Refuse(hero, SameParty);
        else if (hero.Place.Find(enemy.Master) is not Hero master || !hero.InSight.Contains(master)) Refuse(hero, EnemyMasterAway);
        else if (WarOf(master) != null) Refuse(hero, EnemyAtWar);
        else if (!MayFight(hero) || !MayFight(master)) Refuse(hero, Unfit);
        else
        {
            // The war begins as an invitation with its clock running. If nobody answers in 30
            // seconds, Tick ends it as if it were denied.
            wars.Add(new(world, new(party, hero), new(enemy, master)));
            hero.Reply(MP.PARTYWAR, P.MP_PARTYWAR_SUGGEST_WAIT);
            master.Send(MP.PARTYWAR, P.MP_PARTYWAR_SUGGEST, new MSG_NAME { Name = hero.Character.Name });
        }
    }

    // A refusal makes the client forget its war. So when two challenges cross, the first is cancelled as well.
    private static void RefuseSecond(Hero hero, PartyWar running)
    {
        // A master who challenges again while his own invitation is open loses that one too. From
        // the lobby on, the running war continues and he merely gets the refusal.
        if (running.Phase == WarPhase.Invitation) running.Cancel(P.MP_PARTYWAR_CANCEL);
        Refuse(hero, AtWar);
    }

    private void Answer(Hero hero, bool accepts)
    {
        var war = WarOf(hero);
        // An acceptance may come after the invitation has ended, and its sender must learn that no
        // war follows. A late denial needs no answer.
        if (war == null && accepts) hero.Send(MP.PARTYWAR, P.MP_PARTYWAR_CANCEL, new MSGBASE());
        if (war is not { Phase: WarPhase.Invitation } || war.Challenged.Master != hero) return;
        if (accepts) war.OpenLobby();
        else war.Cancel(P.MP_PARTYWAR_SUGGEST_DENY);
    }

    private void Choose(Hero hero, uint id, bool fights)
    {
        // The chosen hero must be in the Present list of the master's own, unlocked side. Fitness
        // is tested only for adding, so a member who has become unfit can still be taken out.
        if (LobbyOf(hero) is { } war && war.SideOf(hero.Id) is { Locked: false } side
            && side.Present.Find(member => member.Id == id) is { } chosen && (!fights || MayFight(chosen)))
            war.Choose(side, chosen, fights);
        else hero.Send(MP.PARTYWAR, fights ? P.MP_PARTYWAR_ADDMEMBER_NACK : P.MP_PARTYWAR_REMOVEMEMBER_NACK, new MSGBASE());
    }

    private void Obey(Hero hero, int command)
    {
        if (LobbyOf(hero) is not { } war) return;
        var side = war.SideOf(hero.Id)!;
        switch (command)
        {
            // Locking needs a fighter and starting needs both locks, so no war starts with an
            // empty side. A start without both locks matches no case and gets no answer.
            case P.MP_PARTYWAR_LOCK when side.Fighters.Count > 0: war.Lock(side); break;
            case P.MP_PARTYWAR_LOCK: hero.Send(MP.PARTYWAR, P.MP_PARTYWAR_ADDMEMBER_NACK, new MSGBASE()); break;
            case P.MP_PARTYWAR_UNLOCK: war.Unlock(side); break;
            case P.MP_PARTYWAR_START when war.BothLocked: war.Start(); break;
            case P.MP_PARTYWAR_CANCEL: war.Cancel(P.MP_PARTYWAR_CANCEL); break;
        }
    }

    /// <summary>The war in whose lobby the hero is a master; null for none.</summary>
    private PartyWar? LobbyOf(Hero hero) =>
        WarOf(hero) is { Phase: WarPhase.Lobby } war && war.SideOf(hero.Id)!.Master == hero ? war : null;

    // Both sides know the other's slots as they were when the lobby opened.
    private void CallOff(Party party) =>
        wars.Find(war => war.Phase != WarPhase.None && war.SideOf(party.Master) != null)?.Cancel(P.MP_PARTYWAR_CANCEL);

    private void Leave(Hero hero)
    {
        if (WarOf(hero) is { } war) war.RemoveMember(war.SideOf(hero.Id)!, hero);
    }

    private void Tick(long now)
    {
        // Removal waits until the loop is over, because changing the list inside it would throw.
        foreach (var war in wars) war.Tick(now);
        wars.RemoveAll(war => war.Phase == WarPhase.None);
    }

    private static void Refuse(Hero hero, uint code) => hero.Send(MP.PARTYWAR, P.MP_PARTYWAR_NACK, new MSG_DWORD { dwData = code });
}
