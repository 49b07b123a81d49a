namespace VQ.Net;

/// <summary>Talk and deals with NPCs, and the warehouse.</summary>
public sealed class NpcSession(GameClient game) : GameSession(game)
{
    private const int AcceptedLength = 121, RefusedLength = 113;
    private const byte StateDeal = 6;

    private long _speechSince;

    public int AnswerTimeoutMs = 10000;

    /// <summary>The hero is busy with an NPC.</summary>
    public bool Deal { get; private set; }
    /// <summary>The NPC last spoken to, and its number on the map.</summary>
    public uint NpcId { get; private set; }
    public int NpcUnique { get; private set; }
    public bool SpeechPending { get; private set; }

    /// <summary>Messages that were dropped for their length.</summary>
    public int Guarded { get; private set; }

    /// <summary>The NPC, and its number on the map.</summary>
    public event Action<uint, int>? SpeechAccepted;
    /// <summary>The server's reason, or -1 when it did not answer.</summary>
    public event Action<long>? SpeechRefused;

    public void Load()
    {
        ClearDeal();
        (NpcId, NpcUnique) = (0, 0);
    }

    public void Poll()
    {
        if (!SpeechPending || NetClock.Now() - _speechSince < AnswerTimeoutMs) return;
        SpeechPending = false;
        SpeechRefused?.Invoke(-1);
    }

    public bool Speak(uint npcObjectId, int npcUniqueIdx)
    {
        if (!InWorld || SpeechPending) return false;
        (NpcId, NpcUnique) = (npcObjectId, npcUniqueIdx);
        Deal = SpeechPending = Game.Send(MP.NPC, P.MP_NPC_SPEECH_SYN, new MSG_DWORD2 { dwObjectID = HeroId, dwData1 = npcObjectId, dwData2 = npcUniqueIdx });
        _speechSince = NetClock.Now();
        return Deal;
    }

    /// <summary>Lets the hero log in beside this NPC from now on.</summary>
    public bool SavePoint(int npcUniqueIdx) =>
        InWorld && Game.Send(MP.USERCONN, P.MP_USERCONN_SAVEPOINT_SYN, new MSG_DWORD { dwObjectID = HeroId, dwData = (uint)npcUniqueIdx });

    public void StartDeal() => Deal = true;

    /// <summary>Forgets the deal without a word to the server: the NPC is gone, or the hero is.</summary>
    public void ClearDeal() => (Deal, SpeechPending) = (false, false);

    /// <returns>False when there was none.</returns>
    public bool EndDeal()
    {
        if (!Deal) return false;
        Deal = false;
        if (InWorld) Game.Send(MP.CHAR, P.MP_CHAR_STATE_NOTIFY, new MSG_BYTE { dwObjectID = HeroId, bData = StateDeal });
        return true;
    }

    public bool OnNpc(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_NPC_SPEECH_ACK:
                if (p.Length != AcceptedLength || !SpeechPending)
                {
                    Guarded++;
                    return true;
                }
                SpeechPending = false;
                var accepted = p.Read(new MSG_DWORD2());
                SpeechAccepted?.Invoke(accepted.dwData1, (int)accepted.dwData2);
                return true;

            case P.MP_NPC_SPEECH_NACK:
                if (p.Length != RefusedLength)
                {
                    Guarded++;
                    return true;
                }
                SpeechPending = false;
                SpeechRefused?.Invoke(p.Read(new MSG_DWORD()).dwData);
                return true;

            default:
                return false;
        }
    }

    public bool OnItem(Packet p) => false;
    public bool OnPyoguk(Packet p) => false;
}
