namespace VQ.Net;

// The quick bar, abilities and stat points, for other classes. Every request returns whether it was sent.
public sealed partial class SkillSession
{
    private const int StatKinds = 4;

    /// <summary>What was refused, and the server's code.</summary>
    public event Action<QuickOp, int> QuickRefused
    {
        add => Quick.Refused += value;
        remove => Quick.Refused -= value;
    }

    /// <summary>The hero's free points or base values have changed at the player's request.</summary>
    public event Action? PointAdded;

    public bool QuickBusy => Quick.Busy;
    public int QuickSent => Quick.Sent;
    public int QuickAcks => Quick.Acks;
    public int QuickErrors => Quick.Errors;

    public uint AbilityExp => Training.Exp;
    public bool TrainingPending => Training.Pending;

    /// <summary>The result of the last training or redistribution; empty for none.</summary>
    public string TrainingNotice => Training.Notice;

    public int PointRequests { get; private set; }
    public int PointAcks { get; private set; }

    internal QuickSlots Quick { get; } = new(game);

    private AbilityTraining Training { get; } = new(game);

    /// <summary>Null for an empty slot.</summary>
    public QuickCell? Cell(int slot) => Quick.Sources.Occupant(slot) is { } source ? new(slot, source.Kind, source.Pos, source.Idx) : null;

    /// <summary>What has another cell on that page already is moved.</summary>
    public bool QuickAdd(int slot, int srcPos, int srcIdx) => Quick.Add(slot, srcPos, srcIdx);

    public bool QuickMove(int fromSlot, int toSlot) => Quick.Move(fromSlot, toSlot);

    public bool QuickRemove(int slot) => Quick.Remove(slot);

    public bool OnQuick(Packet p) => Quick.Receive(p);

    public void OnItemDeleted(ITEMBASE item) => Quick.OnItemDeleted(item);

    public int AbilityLevel(int id) => Training.Level(id);

    public bool TrainAbility(int id, int cost) => Training.Train(id, cost);

    /// <param name="level">The ability's level now.</param>
    public bool Redistribute(int id, int level, int cost, bool down) => Training.Redistribute(id, level, cost, down);

    /// <summary>A ticket has unlearned an ability.</summary>
    public void ApplyTrainingReset(int id, uint balance, uint refund) => Training.Reset(id, balance, refund);

    public bool PointAdd(int kind)
    {
        if (!AskPoint(P.MP_CHAR_POINTADD_SYN, kind)) return false;
        PointRequests++;
        return true;
    }

    public bool PointMinus(int kind) => Game.World?.Hero?.ShopItemOption.StatePoint > 0 && AskPoint(P.MP_CHAR_POINTMINUS_SYN, kind);

    /// <summary>The server has taken a point back from a base value: it is free again.</summary>
    public void OnPointMinusAck()
    {
        if (Game.World?.Hero?.ShopItemOption is not { } points) return;
        if (points.StatePoint != 0) points.StatePoint--;
        points.UseStatePoint++;
        PointAdded?.Invoke();
    }

    private bool AskPoint(int protocol, int kind) =>
        kind is >= 0 and < StatKinds && InWorld && Game.Send(MP.CHAR, protocol, new MSG_WORD { dwObjectID = HeroId, wData = (ushort)kind });

    private void OnPointAdded(WorldSession world)
    {
        if (world.Hero?.ShopItemOption is { UseStatePoint: > 0 } points) points.UseStatePoint--;
        PointAcks++;
        PointAdded?.Invoke();
    }
}
