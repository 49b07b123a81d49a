/*
 * Follows the hero's dungeon from server messages: the clock, the mission's count and goal, and
 * the portal. Receive, OnChar and OnInstance each serve another group of protocols and return
 * false for what is not theirs. Changes are stored in the properties first; then a Fuben event
 * tells listeners to read them again. Tell is the common way to restart the count and announce a
 * new stage.
 */
namespace VQ.Net;

/// <summary>The dungeon that the hero is in: its clock, the count of its mission, and the portal to the next room.</summary>
internal sealed class DungeonProgress(LiveMiscSession live)
{
    private const int MissionChanged = 2525, MissionBegins = 2526, MissionDone = 2527, MissionDoneHint = 2528, PortalOpen = 2529;
    private const int Cleared = 1854;
    private const uint InfoKills = 1, InfoDone = 2, InfoTime = 3;
    private const int SwitchOff = 0, SwitchOn = 1;
    private const float CmPerMetre = 100;

    public static readonly Dictionary<uint, int> EntranceNack = new()
    {
        [1] = 2519,
        [2] = 2523,
        [3] = 2515,
        [4] = 2517,
        [5] = 2516,
        [6] = 1210,
        [7] = 2522,
        [12] = 2263,
        [13] = 2520,
    };

    public uint TimeMs { get; private set; }
    public long TimeAt { get; private set; }
    public int Count { get; private set; }
    public int Max { get; private set; }
    public uint MissionFlag { get; private set; }
    public uint MissionSub { get; private set; }
    public bool Portal { get; private set; }
    public float PortalX { get; private set; } // cm
    public float PortalZ { get; private set; }
    public uint PortalKind { get; private set; }

    public bool Receive(Packet p)
    {
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_DUNGEON_ENTRANCE_NACK:
                // The dialog closes for any refusal, but a message appears only for a reason
                // listed in EntranceNack. No Fuben event follows, as no progress has changed.
                live.Push(LiveMiscSession.Kind.CloseNpc);
                if (EntranceNack.TryGetValue(r.U32(), out var msg)) live.SayChat(ChatClass.SysMsg, msg);
                return true;
            case P.MP_DUNGEON_FADEMOVE_ACK: return true;
            // Arguments are evaluated from left to right, so the first number read is the kind and
            // the second the value.
            case P.MP_DUNGEON_INFO_ACK: OnInfo(p.ObjectId, r.U32(), r.U32()); break;
            case P.MP_DUNGEON_SETSWITCH_ACK: OnSwitch(p, r.U32(), r.U32()); break;
            case P.MP_DUNGEON_SENDMSG_SYN: OnMission(r); break;
            default: return false;
        }
        live.Push(LiveMiscSession.Kind.Fuben);
        return true;
    }

    public bool OnChar(Packet p)
    {
        if (p.Protocol != P.MP_CHAR_FB_TIME_ACK) return false;
        // Outside an instance dungeon the clock is not touched, yet the packet counts as handled.
        if (!live.InsDungeonMap) return true;
        SetTime(p.AfterObject().U32());
        live.Push(LiveMiscSession.Kind.Fuben);
        return true;
    }

    public bool OnInstance(Packet p)
    {
        if (p.Protocol != P.MP_INSDUNGEON_CLEAR_MESSAGE) return false;
        live.SayChat(ChatClass.Quest, Cleared);
        return true;
    }

    private void OnInfo(uint id, uint kind, uint value)
    {
        // A time counts only when it is addressed to the hero. Kills are added to the count
        // whatever the id: a count of 3 and a value of 2 give 5.
        if (kind == InfoTime && id == live.HeroId) SetTime(value);
        else if (kind == InfoKills) Count += (int)value;
        else if (kind == InfoDone) Tell(0, 0, MissionDone, MissionDoneHint);
    }

    // The switch's state and the portal's z travel in the header.
    private void OnSwitch(Packet p, uint x, uint kind)
    {
        // Here x is the goal of the new mission; with the switch on, the same number is the
        // portal's position.
        if (p.CheckSum == SwitchOff) Tell(0, (byte)x, MissionChanged, MissionBegins);
        if (p.CheckSum != SwitchOn) return;
        Portal = true;
        // The position arrives in whole metres: 12 becomes 1200 cm.
        PortalX = x * CmPerMetre;
        PortalZ = p.CyptKey * CmPerMetre;
        PortalKind = kind;
        Tell(0, 0, MissionChanged, PortalOpen);
    }

    private void OnMission(ByteReader r)
    {
        MissionFlag = r.U32();
        MissionSub = r.U32();
        // The count precedes the goal in the packet, and only the goal's low byte is used.
        Tell(r.I32(), (byte)r.U32(), MissionChanged, MissionBegins);
    }

    private void SetTime(uint ms)
    {
        TimeMs = ms;
        // The time is stored with the moment it arrived, so that a reader can work out how much
        // has passed since.
        TimeAt = NetClock.Now();
    }

    /// <summary>
    /// Replaces count and goal before it speaks; calls with 0 and 0 clear both.
    /// </summary>
    private void Tell(int count, int max, int headline, int detail)
    {
        Count = count;
        Max = max;
        live.SayChat(ChatClass.Dungeon, headline);
        live.SayChat(ChatClass.Dungeon, detail);
    }
}
