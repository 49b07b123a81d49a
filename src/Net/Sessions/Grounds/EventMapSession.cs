/*
 * Carries out the server's orders for the event map and keeps the map, channel, team, phase and
 * result. On the way there the numbers are stored and the notices queued before the game client is
 * told to change maps; the way back leads to the map remembered in BeforeMap. READY, START and END
 * set the phase together with the time at which it began.
 */
namespace VQ.Net;

/// <summary>The event map: the server moves the hero there, runs the event's phases, and moves the hero back.</summary>
public sealed class EventMapSession(GameClient game) : QueueSession<EventMapSession.Event>(game, MP.USERCONN)
{
    private const int MoveNotice = 700, GameMasterLevel = 4;
    /// <summary>
    /// Three numbers after the base part: map, channel and team. A shorter message is taken but
    /// moves nobody.
    /// </summary>
    private const int WayLength = Framing.BaseSize + 3 * sizeof(uint);

    public enum State { None = 0, Ready = 1, Start = 2, End = 3 }

    public enum EventKind { MoveBox = 0, Moving = 1 }

    public readonly record struct Event(EventKind Kind, int Msg = 0);

    public uint MapNum { get; private set; }
    public uint ChannelNum { get; private set; }
    public uint TeamNum { get; private set; }
    /// <summary>The map to return to.</summary>
    public uint BeforeMap { get; private set; }
    public State Phase { get; private set; }
    /// <summary>In ms on the network clock.</summary>
    public long PhaseAt { get; private set; }
    /// <summary>0 lost, 1 won, 2 drawn.</summary>
    public uint Result { get; private set; }

    public bool HeroIsGm => Game.Ticket?.UserLevel == GameMasterLevel;

    /// <summary>
    /// Runs at every entry into a world, the event map included, so BeforeMap has to survive it:
    /// the way back still needs it.
    /// </summary>
    public void Reset()
    {
        Phase = State.None;
        Result = 0;
        Touch();
    }

    public void TestPhase(State phase, uint result)
    {
        // Set ahead of Begin, which calls Touch, so that phase and result are both in place by
        // then.
        Result = result;
        Begin(phase);
    }

    public bool Receive(Packet p)
    {
        if (p.Category != MP.USERCONN || Game.World?.Hero == null) return false;
        switch (p.Protocol)
        {
            case P.MP_USERCONN_MAP_OUT_TO_EVENTMAP:
                if (p.Length >= WayLength) GoThere(p.Read(new MSG_DWORD3()));
                return true;
            case P.MP_USERCONN_MAP_OUT_TO_EVENTBEFOREMAP:
                TellOfMove();
                Game.LeaveEventMap((ushort)BeforeMap);
                return true;
            case P.MP_USERCONN_EVENT_READY or P.MP_USERCONN_EVENT_START:
                // A game master's phase stays as it is at READY and START; END below applies to
                // everybody.
                if (!HeroIsGm) Begin(p.Protocol == P.MP_USERCONN_EVENT_READY ? State.Ready : State.Start);
                return true;
            case P.MP_USERCONN_EVENT_END:
                Result = p.Read(new MSG_DWORD3()).dwData3;
                Begin(State.End);
                return true;
            default:
                return false;
        }
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    private void GoThere(MSG_DWORD3 m)
    {
        MapNum = m.dwData1;
        ChannelNum = m.dwData2;
        TeamNum = m.dwData3;
        // Going from one event map to another must not overwrite the way home: from map 12 to
        // event map 60 and on to 61, BeforeMap stays 12.
        if (!Game.IsEventMapNow) BeforeMap = (uint)Game.MapNum;
        TellOfMove();
        Game.EnterEventMap((int)MapNum, ChannelNum, TeamNum);
    }

    private void TellOfMove()
    {
        Events.EnqueueDroppingOldest(new(EventKind.Moving));
        Enqueue(new(EventKind.MoveBox, MoveNotice));
    }

    private void Begin(State phase)
    {
        Phase = phase;
        PhaseAt = NetClock.Now();
        Touch();
    }
}
