/*
 * Switches the hero's killing mode on and off and follows the mode of the players in sight.
 * `AskPlayer` only puts the question; `SwitchOn` and `SwitchOff` send the request, and the mode
 * itself changes when `Receive` gets the server's answer. `change` blocks a second request
 * meanwhile. `modeStart` and `continueTime` together set the earliest moment at which the hero may
 * ask to leave.
 */
using static VQ.Net.PkSession;

namespace VQ.Net;

/// <summary>The killing mode of the hero and of the players in sight.</summary>
internal sealed class PkModes(GameClient game, PkSession session)
{
    private readonly PendingRequest<MSGBASE> change = new(game.PendingRequests, "a change of the killing mode");
    private long modeStart;
    private uint continueTime = ModeTime; // ms from its start until the mode may be left

    public bool Syncing => change.Waiting;

    public bool AskPlayer(bool inPartyWar)
    {
        // A map that forbids the mode is named first, even during a party war.
        if (!session.PkAllow || inPartyWar)
        {
            session.Chat(session.PkAllow ? PkMessageIds.InContest : PkMessageIds.NotAllowed);
            return false;
        }
        // A missing hero fails this pattern too, so the question is put only to a known hero who
        // is not in the mode.
        if (Syncing || session.Hero is not { bPKMode: false }) return false;
        session.Push(EventKind.PkModeBox, PkMessageIds.AskMode);
        return true;
    }

    /// <summary>
    /// Only the first reason that applies is told, and then nothing is sent.
    /// </summary>
    public void SwitchOn(bool dead, bool vimuing, bool hidden)
    {
        if (dead) session.Chat(PkMessageIds.WrongState);
        else if (vimuing) session.Chat(PkMessageIds.InContest);
        else if (hidden) session.Chat(PkMessageIds.WhileHidden);
        else Ask(P.MP_PK_PKON_SYN);
    }

    public bool SwitchOff()
    {
        if (Syncing || !session.HeroPk) return false;
        var left = modeStart + continueTime - NetClock.Now();
        // Whole seconds plus one, so that 0 is never shown: with 29,500 ms left the line says 30,
        // with 400 ms it says 1.
        if (left > 0) session.Chat(PkMessageIds.TooSoon, (int)(left / 1000 + 1));
        else Ask(P.MP_PK_PKOFF_SYN);
        // True says that the time was up, not that the mode is off; that comes with the answer.
        return left <= 0;
    }

    public void Prolong()
    {
        // Added to the span, not to the present moment: 60,000 ms and two kills make 180,000 ms
        // from the start.
        continueTime += ModeTime;
        session.Chat(PkMessageIds.Prolonged, ModeTime / 1000);
    }

    /// <summary>The mode's time runs on from map to map.</summary>
    public void Reset() => change.Complete();

    public bool Receive(Packet p)
    {
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_PK_PKON_ACK: OnEntered(r.U32()); break;
            case P.MP_PK_PKON_NACK: OnRefused(r.U8()); break;
            case P.MP_PK_PKOFF_ACK: OnLeft(r.U32(), asked: true); break;
            case P.MP_PK_DISAPPEAR: OnLeft(r.U32(), asked: false); break;
            case P.MP_PK_PKOFF_NACK: change.Complete(); break;
            case P.MP_PK_PKALLOW_CHANGED when r.Need(1): OnPermission(r.Bool()); break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// `change` begins only after a successful send, so a failed one doesn't hold up the next try.
    /// </summary>
    private void Ask(int protocol)
    {
        var request = new MSGBASE();
        if (session.Send(protocol, request)) change.Begin(request, PendingRequests.AnswerMs);
    }

    private void OnEntered(uint id)
    {
        if (game.World!.CharacterOf(id) is not { } player) return;
        if (id == session.HeroId)
        {
            change.Complete();
            modeStart = NetClock.Now();
            // Replaces what earlier kills had added. A bad fame of 2,000,000 gives 10,000 + 60,000
            // = 70,000 ms.
            continueTime = LeastModeTime(player.BadFame);
            session.Chat(PkMessageIds.ModeOn);
        }
        player.bPKMode = true;
        FxQueue.AddPk(id);
        session.TellMode(id, true);
    }

    private void OnRefused(int code)
    {
        change.Complete();
        var msg = code switch
        {
            CodeNotAllow => PkMessageIds.NotAllowed,
            CodeStateConflict => PkMessageIds.WrongState,
            CodeVimuing => PkMessageIds.InContest,
            _ => 0,
        };
        if (msg != 0) session.Chat(msg);
    }

    /// <summary>
    /// Without a request the mode has simply ended: the line differs, and a wait that may be
    /// running is left alone.
    /// </summary>
    private void OnLeft(uint id, bool asked)
    {
        if (game.World!.CharacterOf(id) is not { } player) return;
        player.bPKMode = false;
        FxQueue.Remove(id, FxQueue.KeyPk);
        if (id == session.HeroId)
        {
            if (asked) change.Complete();
            session.Chat(asked ? PkMessageIds.ModeOff : PkMessageIds.ModeOver);
        }
        session.TellMode(id, false);
    }

    private void OnPermission(bool allowed)
    {
        session.SetPkAllow(allowed);
        if (!allowed)
        {
            // The hero's id is appended so that the hero is covered even if not among the objects.
            // If it comes twice, `bPKMode` is already false the second time and the pattern skips
            // it.
            foreach (var id in game.World!.Objects.Keys.Append(session.HeroId))
            {
                if (game.World.CharacterOf(id) is not { bPKMode: true } player) continue;
                player.bPKMode = false;
                session.Push(EventKind.PkMode, id: id);
            }
        }
        session.Chat(allowed ? PkMessageIds.NowAllowed : PkMessageIds.NowForbidden);
    }
}
