/*
 * Runs the hero's way into and out of an instance dungeon and keeps what the server tells about
 * it: info, mission progress, the clear result and the ranks. RequestEntrance sends a request and
 * keeps it waiting until an answer, a timeout or Clear. Receive checks each handled message's
 * length and passes it to a handler, which stores the values before it raises an event, so
 * listeners can read the properties. Entering and leaving are handed on to Game after their
 * events.
 */
using System.Globalization;

namespace VQ.Net;

/// <summary>A party's own copy of a dungeon: the way in and out, its missions, and the hero's records.</summary>
internal sealed class InstanceDungeon(DungeonSession session) : DungeonFeature(session)
{
    private const int EntranceLength = 121, InfoLength = 141, ResultLength = 125, ClearLength = 143, RankSize = 16;
    private const string ClearLine = "อันดับ {0} · เวลา {1} · กำจัด {2} · สมาชิก {3}\nEXP {4} · แต้มทักษะ {5} · เงิน {6}";
    private const string ClearItem = " · ไอเทม #{0} × {1}";

    private readonly PendingRequest<MSG_DWORD_WORD3> entrance =
        new(session.Client.PendingRequests, "the way into a dungeon", blocksDeal: true);

    public event Action<int>? EntranceRefused, Entering, Returning;
    public event Action? InfoReceived;
    public event Action<uint>? MissionUpdated;
    public event Action<MSG_DWORD4>? MissionResult;

    public bool EntrancePending => entrance.Waiting;
    public int EntranceRequests { get; private set; }
    public int EntranceAcks { get; private set; }
    public int EntranceNacks { get; private set; }
    public int Returns { get; private set; }
    public MSG_INSDUNGEON_INFO? Info { get; private set; }
    public int InfoTick { get; private set; }
    public uint MissionProgress { get; private set; }
    public uint NextMission { get; private set; }
    public string ClearResult { get; private set; } = "";
    public List<MSG_DWORD4> Ranks { get; } = [];
    public bool RankListReceived { get; private set; }
    public Dictionary<int, int> Ignored { get; } = [];

    public bool RequestEntrance(int kind, int itemIdx, int itemPos, int targetMap)
    {
        // One request at a time: a second call returns false until the first has ended.
        if (entrance.Waiting) return false;
        var m = new MSG_DWORD_WORD3
        {
            dwData = (uint)kind,
            wData1 = (ushort)itemIdx,
            wData2 = (ushort)itemPos,
            wData3 = (ushort)targetMap,
        };
        if (!Send(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTRANCE_SYN, m)) return false;
        // The wait starts only once the message is sent. Silence reaches listeners through the
        // same event as a refusal, with code -1.
        entrance.Begin(m, Session.AnswerTimeoutMs, _ => EntranceRefused?.Invoke(DungeonSession.NoAnswer));
        EntranceRequests++;
        return true;
    }

    /// <summary>
    /// No answer is awaited, so the result only tells whether the message was sent.
    /// </summary>
    public bool NpcMissionEvent(int npcUnique) =>
        Send(MP.INSDUNGEON, P.MP_INSDUNGEON_NPC_MISSIONEVENT_SYN, new MSG_DWORD { dwData = (uint)npcUnique });

    public void Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_INSDUNGEON_ENTRANCE_ACK:
                // An ack counts only while a request waits; otherwise it must not move the hero
                // into a dungeon.
                if (Session.CheckAndCount(entrance.Waiting) && Exactly(p, EntranceLength)) OnEntrance(p.Read(new MSG_INSDG_ENTRANCE()));
                break;
            // Both refusals carry one code and end the waiting request in the same way.
            case P.MP_INSDUNGEON_ENTRANCE_NACK or P.MP_INSDUNGEON_ENTER_NACK:
                if (Exactly(p, MSG_DWORD.Length)) OnRefused(p.AfterObject().I32());
                break;
            case P.MP_INSDUNGEON_RETURNTOMAP:
                if (Exactly(p, MSG_DWORD.Length)) OnReturn(p.AfterObject().I32());
                break;
            case P.MP_INSDUNGEON_INFO_ACK:
                if (Exactly(p, InfoLength)) OnInfo(p.Read(new MSG_INSDUNGEON_INFO()));
                break;
            case P.MP_INSDUNGEON_MISSION_UPDATE:
                if (AtLeast(p, MSG_DWORD.Length)) OnProgress(p.AfterObject().U32());
                break;
            case P.MP_INSDUNGEON_MISSION_RESULT:
                if (AtLeast(p, ResultLength)) OnResult(p.Read(new MSG_DWORD4()));
                break;
            case P.MP_INSDUNGEON_CLEAR_RANK_INFO:
                if (AtLeast(p, ClearLength)) OnCleared(p.AfterObject());
                break;
            case P.MP_INSDUNGEON_RANK_TOTAL_INFO:
                if (AtLeast(p, MSG_DWORD.Length)) OnRanks(p.AfterObject());
                break;
            default:
                // A protocol not seen before starts from 0, so its first message makes the count
                // 1.
                Ignored[p.Protocol] = Ignored.GetValueOrDefault(p.Protocol) + 1;
                break;
        }
    }

    public void OnInfo(MSG_INSDUNGEON_INFO m)
    {
        Info = m;
        // The tick is taken on arrival, so that times in Info can be measured from it. The cast
        // keeps the low 32 bits and may give a negative number.
        InfoTick = (int)NetClock.Now();
        MissionProgress = m.dwMissionCount;
        Session.Touch();
        InfoReceived?.Invoke();
    }

    /// <summary>
    /// Forgets the dungeon and ends a waiting request. The counters, Ignored and InfoTick keep
    /// their values.
    /// </summary>
    public void Clear()
    {
        entrance.Complete();
        Info = null;
        MissionProgress = NextMission = 0;
        ClearResult = "";
        Ranks.Clear();
        RankListReceived = false;
    }

    private void OnEntrance(MSG_INSDG_ENTRANCE m)
    {
        entrance.Complete();
        EntranceAcks++;
        // Listeners hear of the map before Game starts the change, so they can still act on the
        // old one.
        Entering?.Invoke((int)m.dwData);
        Game.EnterInsDungeon((int)m.dwData, m.RankState);
    }

    private void OnRefused(int code)
    {
        entrance.Complete();
        EntranceNacks++;
        EntranceRefused?.Invoke(code);
    }

    private void OnReturn(int map)
    {
        Returns++;
        Returning?.Invoke(map);
        Game.LeaveInsDungeon(map);
    }

    private void OnProgress(uint count)
    {
        MissionProgress = count;
        Session.Touch();
        MissionUpdated?.Invoke(count);
    }

    private void OnResult(MSG_DWORD4 m)
    {
        // Stored before the event, so a listener that reads NextMission gets the same value as
        // dwData3 of the message.
        NextMission = m.dwData3;
        Session.Touch();
        MissionResult?.Invoke(m);
    }

    private void OnCleared(ByteReader r)
    {
        // The fields are read in message order, which is not the order of the text: members come
        // first here but fourth in ClearLine.
        uint members = r.U32(), time = r.U32(), kills = r.U32(), rank = r.U32();
        uint exp = r.U32(), skillPoints = r.U32(), money = r.U32();
        var item = r.U16();
        ClearResult = string.Format(CultureInfo.InvariantCulture, ClearLine, rank, time, kills, members, exp, skillPoints, money);
        // The amount is read only when an item is named; with item 0 the line ends at the money.
        if (item != 0) ClearResult += string.Format(CultureInfo.InvariantCulture, ClearItem, item, r.U32());
        Session.Touch();
    }

    private void OnRanks(ByteReader r)
    {
        var count = r.U32();
        // The count comes from the message, so it is held against the bytes that are there. With
        // 40 bytes left, 40 / 16 allows 2 ranks; a count of 3 is turned down and the old list
        // stays.
        if (!Session.CheckAndCount(count <= r.Remaining / RankSize)) return;
        Ranks.Clear();
        for (var i = 0; i < count; i++) Ranks.Add(new() { dwData1 = r.U32(), dwData2 = r.U32(), dwData3 = r.U32(), dwData4 = r.U32() });
        // This tells an empty list from one that has not come: a count of 0 also sets it.
        RankListReceived = true;
        Session.Touch();
    }
}
