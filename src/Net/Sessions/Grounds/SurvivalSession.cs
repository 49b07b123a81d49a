/*
 * Follows the arena's state as the server announces it, with the countdown, the number alive, the
 * winner and the limited items used. Receive passes each new state to ChangeStateTo, which sets
 * the countdown's end; RemainSeconds derives the time left from it, and Tick clears it once it has
 * passed. Limited items are a matter of the fight alone: OnItemUsed counts them and ItemUseCheck
 * compares the count with the server's limit.
 */
namespace VQ.Net;

/// <summary>The survival arena: everybody fights everybody, and the last one alive wins.</summary>
public sealed class SurvivalSession(GameClient game) : QueueSession<SurvivalSession.Event>(game, MP.SURVIVAL)
{
    public const int StateNone = 0, StateReady = 1, StateFight = 2, StateEnd = 3;
    public const uint TimeReady = 15_000, TimeEnd = 10_000, TimeStartRender = 2_000; // ms

    private const int WinnerIs = 1471, GetReady = 1472, Stopped = 1473, NotUsableHere = 786, LimitReached = 932;
    private const int PotionKind = 512, UsableKinds = 0x90F, FirstLimitedItem = 8000, LastLimitedItem = 8013;

    public enum EventKind
    {
        Chat = 0,
        ChatSurvival = 1,
        Count = 2,
        Winner = 3,
        /// <summary>On the object <see cref="Event.Data"/>.</summary>
        WinnerEffect = 4,
        State = 5,
        MiniMapOn = 6,
        Moving = 7,
    }

    public sealed record Event(EventKind Kind, int Msg, object[] Args, uint Data = 0);

    /// <summary>In ms; it may wrap.</summary>
    public Func<uint> Now { get; set; } = static () => (uint)NetClock.Now();

    public int State { get; private set; }
    /// <summary>When the countdown ends, 0 without one.</summary>
    public uint StateRemainEnd { get; private set; }
    public uint AliveCount { get; private set; }
    public string? WinnerName { get; private set; }
    /// <summary>How many limited items may be used in a fight, and how many were.</summary>
    public uint UsingCountLimit { get; private set; }
    public uint ItemUsingCounter { get; private set; }

    /// <summary>
    /// Whole seconds, rounded down: 1,999 ms give 1. A time already past gives 0.
    /// </summary>
    public uint RemainSeconds => StateRemainEnd == 0 ? 0 : (uint)Math.Max(0, RemainMs) / 1000;

    /// <summary>
    /// Subtracting as uint and then reading the result as int stays right when the clock wraps:
    /// with the end at 500 and now at 4,294,967,196, 600 ms are left.
    /// </summary>
    private int RemainMs => (int)(StateRemainEnd - Now());

    public void Push(EventKind kind, int msg = 0, params object[] args) => Enqueue(new(kind, msg, args));

    public void Init()
    {
        State = StateNone;
        StateRemainEnd = AliveCount = UsingCountLimit = ItemUsingCounter = 0;
        WinnerName = null;
        Touch();
    }

    public void ChangeStateTo(int next)
    {
        // A state announced twice neither restarts its countdown nor queues another event.
        if (next == State) return;
        State = next;
        // Each round counts its items from 0. The limit is left alone, since the server sends it
        // in a message of its own.
        if (next == StateReady) ItemUsingCounter = 0;
        StateRemainEnd = next switch
        {
            StateNone or StateFight => 0,
            StateReady => Now() + TimeReady,
            StateEnd => Now() + TimeEnd,
            _ => StateRemainEnd,
        };
        Push(EventKind.State);
    }

    public void Tick()
    {
        // An end of 0 means no countdown. At exactly 0 ms left it still stands; it is cleared from
        // -1 on.
        if (StateRemainEnd == 0 || RemainMs >= 0) return;
        StateRemainEnd = 0;
        Touch();
    }

    /// <summary>The message that refuses an item, or 0.</summary>
    public int ItemUseCheck(int itemIdx, int kind, bool survivalMap)
    {
        if (!survivalMap) return 0;
        // 512 shares no bit with 0x90F, so potions need a comparison of their own. Other kinds
        // pass with any one bit of the mask.
        if (kind != PotionKind && (kind & UsableKinds) == 0) return NotUsableHere;
        // With a limit of 3, the fourth use is refused. Until the server sends a limit it is 0,
        // which refuses every limited item in a fight.
        return IsLimited(itemIdx) && ItemUsingCounter >= UsingCountLimit ? LimitReached : 0;
    }

    /// <summary>The server has let the hero use an item. An attempt that is refused doesn't count.</summary>
    public void OnItemUsed(int itemIdx, int position)
    {
        if (IsLimited(itemIdx)) ItemUsingCounter++;
    }

    public bool Receive(Packet p)
    {
        if (!CanReceive(p)) return false;
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_SURVIVAL_ALIVEUSER_COUNT:
                AliveCount = r.U32();
                Push(EventKind.Count);
                break;
            case P.MP_SURVIVAL_RETURNTOMAP:
                // The events are queued and the state is cleared before the game client is told to
                // leave.
                Push(EventKind.MiniMapOn);
                ChangeStateTo(StateNone);
                Push(EventKind.Moving);
                Game.LeaveSurvival(r.I32());
                break;
            case P.MP_SURVIVAL_NONE_ACK:
                ChangeStateTo(StateNone);
                Push(EventKind.Chat, Stopped);
                break;
            case P.MP_SURVIVAL_READY_ACK:
                ChangeStateTo(StateReady);
                Push(EventKind.Chat, GetReady);
                break;
            case P.MP_SURVIVAL_FIGHT_ACK:
                ChangeStateTo(StateFight);
                // Must follow ChangeStateTo, which sets the end to 0 for a fight. This gives the
                // fight's opening a countdown of 2 seconds.
                StateRemainEnd = Now() + TimeStartRender;
                break;
            case P.MP_SURVIVAL_END_ACK: OnEnd(r.U32(), r.Str(17)); break;
            case P.MP_SURVIVAL_ITEMUSINGCOUNT_LIMIT: UsingCountLimit = r.U32(); break;
            case P.MP_SURVIVAL_READY_NACK or P.MP_SURVIVAL_STOP_NACK: break;
            default: return false;
        }
        Touch();
        return true;
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Init();

    /// <summary>
    /// Both bounds count, 8000 and 8013. Outside the fight no item is limited, so uses while
    /// getting ready aren't counted.
    /// </summary>
    private bool IsLimited(int itemIdx) => State == StateFight && itemIdx is >= FirstLimitedItem and <= LastLimitedItem;

    private void OnEnd(uint winner, string name)
    {
        ChangeStateTo(StateEnd);
        // In place before the Winner event is queued, so whoever takes that event finds the name.
        WinnerName = name;
        Push(EventKind.Winner);
        Push(EventKind.ChatSurvival, WinnerIs, name);
        if (winner == HeroId || Game.World?.Find(winner) != null) Events.EnqueueDroppingOldest(new(EventKind.WinnerEffect, 0, [], winner));
    }
}
