namespace VQ.Net;

/// <summary>Talk and deals with NPCs. This file has the speech, the deal and the shop; the warehouse has its own.</summary>
public sealed partial class NpcSession(GameClient game) : GameSession(game)
{
    public const byte StateDeal = 6;

    private const int DwordByteLength = 114;

    private readonly PendingRequest<MSG_DWORD2> speech = new(game.PendingRequests, "an NPC's time for a talk", blocksDeal: true);
    private readonly PendingRequest<MSG_WORD> dealer = new(game.PendingRequests, "a dealer's goods", blocksDeal: true);
    private readonly PendingRequest<MSG_DWORD> goldBail = new(game.PendingRequests, "less bad fame for gold");
    private bool ignoredRefusal; // a refusal has come since the hero spoke, and was taken for an earlier talk's

    public int AnswerTimeoutMs = PendingRequests.AnswerMs;

    /// <summary>The hero is busy with an NPC.</summary>
    public bool Deal
    {
        get;
        private set
        {
            if (value != field) Game.PendingRequests.NextDeal();
            field = value;
        }
    }
    /// <summary>The NPC last spoken to, and its number on the map.</summary>
    public uint NpcId { get; private set; }
    public int NpcUnique { get; private set; }
    public bool SpeechPending => speech.Waiting;
    /// <summary>The NPC whose shop was asked for, 0 for none.</summary>
    public int DealerPending => dealer.Request?.wData ?? 0;

    /// <summary>Grows with every entry, and with every change of the warehouse.</summary>
    public int Version { get; private set; }

    public int SpeechSent { get; private set; }
    public int SpeechAcks { get; private set; }
    public int SpeechNacks { get; private set; }
    public int StateNotifies { get; private set; }
    public int DealerSent { get; private set; }
    public int DealerAcks { get; private set; }
    /// <summary>Messages that were dropped for their length, or because there was no request for them.</summary>
    public int Guarded { get; private set; }

    /// <summary>The NPC, and its number on the map.</summary>
    public event Action<uint, int>? SpeechAccepted;
    /// <summary>The server's reason, or -1 when it did not answer.</summary>
    public event Action<long>? SpeechRefused;
    public event Action<int>? DealerOpened;
    public event Action? DealerNoAnswer;
    /// <summary>An NPC request timed out, and its session has no other message for that.</summary>
    public event Action? ServiceNoAnswer;
    public event Action<uint>? NpcDied;
    public event Action<uint, byte>? DoJobRefused;
    /// <summary>A treasure box was closed.</summary>
    public event Action? BoxClosed;
    public event Action? Changed;

    public void Load()
    {
        ClearDeal();
        speech.Cancel();
        NpcId = 0;
        NpcUnique = 0;
        ForgetWarehouse();
        Touch();
    }

    public void Touch()
    {
        Version++;
        Changed?.Invoke();
    }

    public bool Speak(uint npcObjectId, int npcUniqueIdx)
    {
        if (!InWorld || SpeechPending) return false;
        NpcId = npcObjectId;
        NpcUnique = npcUniqueIdx;
        var request = new MSG_DWORD2 { dwData1 = npcObjectId, dwData2 = npcUniqueIdx };
        Deal = Request(MP.NPC, P.MP_NPC_SPEECH_SYN, request);
        if (!Deal) return false;
        speech.Begin(request, AnswerTimeoutMs, _ => OnSpeechTimeout());
        ignoredRefusal = false;
        SpeechSent++;
        return true;
    }

    public bool OpenDealer(int npcUniqueIdx)
    {
        var request = new MSG_WORD { wData = (ushort)npcUniqueIdx };
        if (dealer.Waiting || !Request(MP.ITEM, P.MP_ITEM_DEALER_SYN, request)) return false;
        dealer.Begin(request, AnswerTimeoutMs, _ => DealerNoAnswer?.Invoke());
        DealerSent++;
        return true;
    }

    /// <summary>Lets the hero log in beside this NPC from now on.</summary>
    public bool SavePoint(int npcUniqueIdx) =>
        Request(MP.USERCONN, P.MP_USERCONN_SAVEPOINT_SYN, new MSG_DWORD { dwData = (uint)npcUniqueIdx });

    /// <summary>Pays money for so many points of bad fame.</summary>
    public bool PayBail(uint points) => Request(MP.CHAR, P.MP_CHAR_BADFAME_SYN, new MSG_DWORD { dwData = points });

    public bool PayBailInGold(uint points)
    {
        var request = new MSG_DWORD { dwData = points };
        if (goldBail.Waiting || !Request(MP.CHAR, P.MP_CHAR_BADFAME_GOLD_SYN, request)) return false;
        goldBail.Begin(request, AnswerTimeoutMs);
        return true;
    }

    /// <summary>A gift code that the player typed.</summary>
    public bool SendCode(string code) => Request(MP.ITEM, P.MP_ITEM_NPCCODE_SYN, new NpcCodeSyn { Name = code });

    public void StartDeal() => Deal = true;

    internal void EndGoldBail() => goldBail.Complete();

    /// <summary>Clears the interaction without notifying the server, because the NPC or the hero is gone.</summary>
    public void ClearDeal()
    {
        Deal = false;
        speech.Abandon();
        dealer.Complete();
    }

    /// <returns>False when there was none.</returns>
    public bool EndDeal()
    {
        if (!Deal) return false;
        Deal = false;
        dealer.Complete();
        if (Request(MP.CHAR, P.MP_CHAR_STATE_NOTIFY, new MSG_BYTE { bData = StateDeal })) StateNotifies++;
        return true;
    }

    public bool OnNpc(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_NPC_SPEECH_ACK:
                if (CheckAndCount(p.Length == MSG_DWORD2.Length)) OnAccepted(p.Read(new MSG_DWORD2()));
                return true;

            case P.MP_NPC_SPEECH_NACK:
                if (CheckAndCount(p.Length == MSG_DWORD.Length)) OnRefused(p.Read(new MSG_DWORD()).dwData);
                return true;

            case P.MP_NPC_CLOSEBOMUL_ACK:
                BoxClosed?.Invoke();
                return true;

            case P.MP_NPC_DOJOB_NACK:
                if (!CheckAndCount(p.Length == DwordByteLength)) return true;
                var refused = p.Read(new MSG_DWORDBYTE());
                DoJobRefused?.Invoke(refused.dwData, refused.bData);
                return true;

            case P.MP_NPC_DIE_ACK:
                if (CheckAndCount(p.Length == MSG_DWORD.Length)) NpcDied?.Invoke(p.Read(new MSG_DWORD()).dwData);
                return true;

            default:
                return false;
        }
    }

    /// <summary>Takes only the answers that it waits for; other readers see the rest.</summary>
    public bool OnItem(Packet p)
    {
        if (p.Protocol == P.MP_ITEM_PYOGUK_ITEM_INFO_ACK) return TakeWarehouse(p);
        if (p.Protocol != P.MP_ITEM_DEALER_ACK || p.Length != MSG_WORD.Length || dealer.Complete() == null) return false;
        DealerAcks++;
        DealerOpened?.Invoke(p.Read(new MSG_WORD()).wData);
        return true;
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load();

    internal void OnDealerRefused()
    {
        if (dealer.Complete() != null) DealerNoAnswer?.Invoke();
    }

    /// <summary>Reports that the NPC did not answer, unless the hero deals with another one by now.</summary>
    internal void ReportNoAnswer(PendingRequest answer)
    {
        if (answer.BelongsToCurrentDeal) ServiceNoAnswer?.Invoke();
    }

    private void OnAccepted(MSG_DWORD2 m)
    {
        var waited = speech.Waiting;
        speech.CompleteMatching(request => request.dwData1 == m.dwData1 || request.dwData2 == m.dwData2);
        if (!CheckAndCount(waited && !speech.Waiting)) return; // an NPC whose talk was given up may still agree
        SpeechAcks++;
        SpeechAccepted?.Invoke(m.dwData1, (int)m.dwData2);
    }

    private void OnSpeechTimeout()
    {
        if (ignoredRefusal) speech.Abandoned.Clear(); // the refusal that was ignored answered this talk, so no other one will come
        SpeechRefused?.Invoke(-1);
    }

    // A refusal doesn't say which talk it answers. One that comes late must not end the talk with another NPC.
    private void OnRefused(uint reason)
    {
        var late = speech.Abandoned.Count > 0;
        if (late) speech.Abandoned.RemoveAt(0);
        ignoredRefusal = late && Deal;
        if (!CheckAndCount(!ignoredRefusal)) return;
        speech.Complete();
        SpeechNacks++;
        SpeechRefused?.Invoke(reason);
    }

    private bool Request(int category, int protocol, MSGBASE body)
    {
        body.dwObjectID = HeroId;
        return InWorld && Game.Send(category, protocol, body);
    }

    private bool CheckAndCount(bool check)
    {
        if (!check) Guarded++;
        return check;
    }
}
