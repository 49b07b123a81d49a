namespace VQ.Net;

/// <summary>Talk and deals with NPCs. This file has the speech, the deal and the shop; the warehouse has its own.</summary>
public sealed partial class NpcSession(GameClient game) : GameSession(game)
{
    public const byte StateDeal = 6;

    private const int ByteLength = 110, WordLength = 111, DwordLength = 113, DwordByteLength = 114, TwoDwordsLength = 121;

    private long _speechSince, _dealerSince;

    public int AnswerTimeoutMs = 10000;

    /// <summary>The hero is busy with an NPC.</summary>
    public bool Deal { get; private set; }
    /// <summary>The NPC last spoken to, and its number on the map.</summary>
    public uint NpcId { get; private set; }
    public int NpcUnique { get; private set; }
    public bool SpeechPending { get; private set; }
    /// <summary>The NPC whose shop was asked for, 0 for none.</summary>
    public int DealerPending { get; private set; }

    /// <summary>Grows with every entry, and with every change of the warehouse.</summary>
    public int Version { get; private set; }

    public int SpeechSent { get; private set; }
    public int SpeechAcks { get; private set; }
    public int SpeechNacks { get; private set; }
    public int StateNotifies { get; private set; }
    public int DealerSent { get; private set; }
    public int DealerAcks { get; private set; }
    /// <summary>Messages that were dropped for their length, or because nobody had asked.</summary>
    public int Guarded { get; private set; }

    /// <summary>The NPC, and its number on the map.</summary>
    public event Action<uint, int>? SpeechAccepted;
    /// <summary>The server's reason, or -1 when it did not answer.</summary>
    public event Action<long>? SpeechRefused;
    public event Action<int>? DealerOpened;
    public event Action? DealerNoAnswer;
    public event Action<uint>? NpcDied;
    public event Action<uint, byte>? DoJobRefused;
    /// <summary>A treasure box was closed.</summary>
    public event Action? BoxClosed;
    public event Action? Changed;

    public void Load()
    {
        ClearDeal();
        NpcId = 0;
        NpcUnique = 0;
        ForgetWarehouse();
        Touch();
    }

    public void Poll()
    {
        long oldest = NetClock.Now() - AnswerTimeoutMs;
        if (SpeechPending && _speechSince <= oldest)
        {
            SpeechPending = false;
            SpeechRefused?.Invoke(-1);
        }
        if (DealerPending != 0 && _dealerSince <= oldest)
        {
            DealerPending = 0;
            DealerNoAnswer?.Invoke();
        }
        PollWarehouse(oldest);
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
        Deal = SpeechPending = Request(MP.NPC, P.MP_NPC_SPEECH_SYN, new MSG_DWORD2 { dwData1 = npcObjectId, dwData2 = npcUniqueIdx });
        _speechSince = NetClock.Now();
        if (Deal) SpeechSent++;
        return Deal;
    }

    public bool OpenDealer(int npcUniqueIdx)
    {
        if (DealerPending != 0 || !Request(MP.ITEM, P.MP_ITEM_DEALER_SYN, new MSG_WORD { wData = (ushort)npcUniqueIdx })) return false;
        DealerPending = npcUniqueIdx;
        _dealerSince = NetClock.Now();
        DealerSent++;
        return true;
    }

    /// <summary>Lets the hero log in beside this NPC from now on.</summary>
    public bool SavePoint(int npcUniqueIdx) =>
        Request(MP.USERCONN, P.MP_USERCONN_SAVEPOINT_SYN, new MSG_DWORD { dwData = (uint)npcUniqueIdx });

    /// <summary>Pays money for so many points of bad fame.</summary>
    public bool PayBail(uint points) => Request(MP.CHAR, P.MP_CHAR_BADFAME_SYN, new MSG_DWORD { dwData = points });

    public bool PayBailInGold(uint points) => Request(MP.CHAR, P.MP_CHAR_BADFAME_GOLD_SYN, new MSG_DWORD { dwData = points });

    /// <summary>A gift code that the player typed.</summary>
    public bool SendCode(string code) => Request(MP.ITEM, P.MP_ITEM_NPCCODE_SYN, new NpcCodeSyn { Name = code });

    public void StartDeal() => Deal = true;

    /// <summary>Forgets the deal without a word to the server: the NPC is gone, or the hero is.</summary>
    public void ClearDeal()
    {
        Deal = SpeechPending = false;
        DealerPending = 0;
    }

    /// <returns>False when there was none.</returns>
    public bool EndDeal()
    {
        if (!Deal) return false;
        Deal = false;
        DealerPending = 0;
        if (Request(MP.CHAR, P.MP_CHAR_STATE_NOTIFY, new MSG_BYTE { bData = StateDeal })) StateNotifies++;
        return true;
    }

    public bool OnNpc(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_NPC_SPEECH_ACK:
                if (!Passes(p.Length == TwoDwordsLength && SpeechPending)) return true;
                SpeechPending = false;
                SpeechAcks++;
                var accepted = p.Read(new MSG_DWORD2());
                SpeechAccepted?.Invoke(accepted.dwData1, (int)accepted.dwData2);
                return true;

            case P.MP_NPC_SPEECH_NACK:
                if (!Passes(p.Length == DwordLength)) return true;
                SpeechPending = false;
                SpeechNacks++;
                SpeechRefused?.Invoke(p.Read(new MSG_DWORD()).dwData);
                return true;

            case P.MP_NPC_CLOSEBOMUL_ACK:
                BoxClosed?.Invoke();
                return true;

            case P.MP_NPC_DOJOB_NACK:
                if (!Passes(p.Length == DwordByteLength)) return true;
                var refused = p.Read(new MSG_DWORDBYTE());
                DoJobRefused?.Invoke(refused.dwData, refused.bData);
                return true;

            case P.MP_NPC_DIE_ACK:
                if (Passes(p.Length == DwordLength)) NpcDied?.Invoke(p.Read(new MSG_DWORD()).dwData);
                return true;

            default:
                return false;
        }
    }

    /// <summary>Takes only the answers that it waits for; other readers see the rest.</summary>
    public bool OnItem(Packet p)
    {
        if (p.Protocol == P.MP_ITEM_PYOGUK_ITEM_INFO_ACK) return TakeWarehouse(p);
        if (p.Protocol != P.MP_ITEM_DEALER_ACK || p.Length != WordLength || DealerPending == 0) return false;
        DealerPending = 0;
        DealerAcks++;
        DealerOpened?.Invoke(p.Read(new MSG_WORD()).wData);
        return true;
    }

    private bool Request(int category, int protocol, MSGBASE body)
    {
        body.dwObjectID = HeroId;
        return InWorld && Game.Send(category, protocol, body);
    }

    private bool Passes(bool check)
    {
        if (!check) Guarded++;
        return check;
    }
}
