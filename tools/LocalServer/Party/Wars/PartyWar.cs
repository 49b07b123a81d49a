using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A war between two parties, from the challenge to the result. The fallen rise again when it is decided.</summary>
public sealed class PartyWar(World world, WarSide challenger, WarSide challenged)
{
    // Clients count the lobby's, the count-down's and the fight's time by themselves.
    private const long AnswerMs = 30_000, LobbyMs = 180_000, ReadyMs = 10_000, FightMs = 120_000, ResultMs = 4_000;
    private const uint Loss = 0, Win = 1, Draw = 2; // a fighter's result
    private const uint Drawn = 0, NoWords = 3; // an outcome; 1 and 2 name the winner
    private const float Apart = 250, Abreast = 120; // cm

    private readonly WarSide[] sides = [challenger, challenged];
    private long until = world.Now + AnswerMs;
    private uint outcome;

    /// <summary>None when it is over.</summary>
    public WarPhase Phase { get; private set; } = WarPhase.Invitation;

    public WarSide Challenged => challenged;
    public bool BothLocked => challenger.Locked && challenged.Locked;

    public WarSide? SideOf(uint member) => Array.Find(sides, side => side.Party.Has(member));

    public WarSide Enemy(WarSide side) => side == challenger ? challenged : challenger;

    public void OpenLobby()
    {
        Enter(WarPhase.Lobby, LobbyMs);
        foreach (var side in sides)
        {
            side.Present.AddRange(side.Master.Place!.Heroes.Where(hero => hero != side.Master && side.Party.Has(hero.Id)));
            side.Tell(P.MP_PARTYWAR_SUGGEST_ACCEPT, Enemy(side).Party.Info(world));
        }
    }

    public void Choose(WarSide side, Hero member, bool fights)
    {
        side.Fighters.Remove(member);
        if (fights) side.Fighters.Add(member);
        var slot = (uint)Array.IndexOf(side.Party.Slots, member.Id);
        Tell(fights ? P.MP_PARTYWAR_ADDMEMBER_ACK : P.MP_PARTYWAR_REMOVEMEMBER_ACK,
            new MSG_DWORD3 { dwData1 = side.Party.Id, dwData2 = member.Id, dwData3 = slot });
    }

    public void Lock(WarSide side)
    {
        side.Locked = true;
        Tell(P.MP_PARTYWAR_LOCK, new MSG_DWORD { dwData = side.Party.Id });
    }

    /// <summary>Unlocks both sides, because either may want to respond to the other's change.</summary>
    public void Unlock(WarSide side)
    {
        challenger.Locked = challenged.Locked = false;
        Tell(P.MP_PARTYWAR_UNLOCK, new MSG_DWORD { dwData = side.Party.Id });
    }

    /// <summary>Places the fighters in two rows around the challenged master.</summary>
    public void Start()
    {
        Enter(WarPhase.Ready, ReadyMs);
        var middle = challenged.Master.Walk.At(world.Now);
        foreach (var side in sides)
        {
            side.Standing.AddRange(side.Fighters.Where(hero => !hero.Dead));
            foreach (var onlooker in side.Present.Except(side.Fighters)) TellEnd(onlooker, NoWords); // closes the onlooker's lobby
            foreach (var (i, hero) in side.Fighters.Index())
            {
                var place = new Vector2(side == challenger ? -Apart : Apart, (i - (side.Fighters.Count - 1) / 2f) * Abreast);
                hero.Teleport(hero.Map.Obstacles.Reach(middle, middle + place));
                hero.Send(MP.PARTYWAR, P.MP_PARTYWAR_READY, new RawBody(w =>
                {
                    w.U32(hero.Id);
                    w.U32(side.Party.Id);
                    w.F32Array([middle.X, 0, middle.Y], 3);
                }));
            }
        }
    }

    public void Tick(long now)
    {
        if (Phase is WarPhase.Ready or WarPhase.Fight && Array.Exists(sides, side => side.Standing.Count == 0)) Decide();
        else if (now >= until) Advance();
    }

    /// <summary>Ends the current phase and begins the next one.</summary>
    public void Advance()
    {
        switch (Phase)
        {
            case WarPhase.Invitation: Cancel(P.MP_PARTYWAR_SUGGEST_DENY); break;
            case WarPhase.Lobby: Cancel(P.MP_PARTYWAR_CANCEL); break;
            case WarPhase.Ready:
                Enter(WarPhase.Fight, FightMs);
                Tell(P.MP_PARTYWAR_FIGHT, new MSGBASE());
                break;
            case WarPhase.Fight: Decide(); break;
            case WarPhase.Result:
                Phase = WarPhase.None;
                foreach (var hero in sides.SelectMany(side => side.Present)) TellEnd(hero, outcome);
                break;
        }
    }

    /// <summary>Cancels the war without a result, and tells both sides by this message.</summary>
    public void Cancel(int protocol)
    {
        Phase = WarPhase.None;
        Tell(protocol, new MSGBASE());
        RaiseFallen();
    }

    /// <summary>Removes a member who leaves the map. If it is the master, an invitation or a lobby is cancelled.</summary>
    public void RemoveMember(WarSide side, Hero hero)
    {
        if (Phase == WarPhase.Lobby && side.Fighters.Contains(hero))
        {
            Choose(side, hero, fights: false);
            Unlock(side);
        }
        side.Lose(hero);
        if (hero == side.Master && Phase is WarPhase.Invitation or WarPhase.Lobby) Cancel(P.MP_PARTYWAR_CANCEL);
    }

    // When the time is up, the side with more left standing wins.
    private void Decide()
    {
        Enter(WarPhase.Result, ResultMs);
        var lead = challenger.Standing.Count - challenged.Standing.Count;
        outcome = lead == 0 ? Drawn : lead > 0 ? 1u : 2u;
        foreach (var side in sides)
        {
            var result = lead == 0 ? Draw : lead > 0 == (side == challenger) ? Win : Loss;
            foreach (var hero in side.Fighters)
                hero.Reply(MP.PARTYWAR, P.MP_PARTYWAR_RESULT, result);
        }
        RaiseFallen();
    }

    private void RaiseFallen()
    {
        foreach (var hero in sides.SelectMany(side => side.Fighters))
            if (hero.Dead) hero.ReviveAt(hero.Walk.End, hero.MaxLife / 3);
    }

    private void TellEnd(Hero hero, uint how) => hero.Send(MP.PARTYWAR, P.MP_PARTYWAR_END, new RawBody(w =>
    {
        w.U32(hero.Id);
        foreach (var side in sides) w.Str(side.Master.Character.Name, 17);
        w.U32(how);
    }));

    private void Enter(WarPhase phase, long lasts)
    {
        Phase = phase;
        until = world.Now + lasts;
    }

    private void Tell(int protocol, IWireStruct body)
    {
        foreach (var side in sides) side.Tell(protocol, body);
    }
}
