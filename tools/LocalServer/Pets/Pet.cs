using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A summoned pet. Its master's client moves it; the server changes its stamina and friendship.</summary>
public sealed class Pet(uint id, uint summonItem, Hero master, PetValues values) : Being
{
    private const long Pulse = 10_000; // ms
    private const int StaminaEachPulse = 10, FriendshipEachPulse = 2_000;
    private const float LeftBehind = 3_000; // cm

    private static readonly Vector2[] places = [new(120, 0), new(-120, 0), new(0, -160)]; // cm from its master

    private long nextPulse = master.World.Now + Pulse;

    public override uint Id => id;
    public uint SummonItem => summonItem;
    public PetValues Values => values;
    public bool Resting { get; set; }
    public bool Ridden { get; private set; }

    private GameData GameData => master.World.GameData;

    /// <summary>The pet of a test run is lent: no item summons it.</summary>
    public bool Lent { get; init; }

    /// <summary>A game master has hidden its master, who goes on seeing it.</summary>
    public bool IsHiddenFrom(Hero hero) => master.Hidden && hero != master;

    /// <param name="called">Whether it was summoned from its item; otherwise it has followed its master to another map.</param>
    public void EnterMap(bool called = true)
    {
        var summoned = SummonedPets.Of(master);
        summoned.Add(this, master.Character.Sections.Of<PetRoom>().Places);
        var beside = places[summoned.Pets.Count - 1];
        Walk = Walk.Standing(master.Map.Obstacles.Free(master.Walk.At(master.World.Now) + beside));
        master.Place!.Enter(this, master.World.Now);
        if (called) Tell(P.MP_PET_SUMMON_ACK);
        master.Send(MP.PET, P.MP_PET_MAXSTAMINA_NOTIFY, new MSG_DWORD { dwObjectID = master.Id, dwData = values.MostStamina(GameData) });
        master.RecalculatePowers();
    }

    /// <summary>Puts the pet back into its item: the master's client won't summon it again by itself.</summary>
    public void Seal()
    {
        Tell(P.MP_PET_SEAL_ACK);
        LeaveMap();
    }

    public void LeaveMap()
    {
        SummonedPets.Of(master).Remove(this);
        Place?.Leave(this);
        master.RecalculatePowers();
    }

    public void SetRidden(bool rider)
    {
        Ridden = rider;
        Tell(rider ? PetSession.Mounted : PetSession.Dismounted);
    }

    public void Change(PetValues changed)
    {
        values = changed;
        if (!Lent && master.Items.WithId(summonItem) is { } item) master.Items.Exchange().Replace(item with { Pet = values }).Commit();
        master.Send(MP.PET, P.MP_PET_VALUEINFO,
            new MSG_DWORD4 { dwObjectID = master.Id, dwData1 = values.Stamina, dwData2 = values.Friendship, dwData4 = id });
    }

    public override void Tick(long now)
    {
        if (!Lent && !IsCarried())
        {
            Seal();
            return;
        }
        var masterAt = master.Walk.At(now);
        if (Ridden) Walk = master.Walk;
        else if (Vector2.Distance(Walk.At(now), masterAt) > LeftBehind) Warp(masterAt);
        if (now < nextPulse) return;
        nextPulse = now + Pulse;
        var changed = Resting
            ? values.Plus(GameData, StaminaEachPulse)
            : values.Plus(GameData, -StaminaEachPulse, values.Stamina > 0 ? Fondness() : 0);
        if (changed != values) Change(changed);
    }

    public override (int, IWireStruct) AppearanceMessage(long now, bool arriving)
    {
        var record = new SEND_PET_TOTALINFO
        {
            BaseObjectInfo = { dwObjectID = id },
            TotalInfo = values.ToWire(summonItem, master.Id),
            MoveInfo = { CurPos = Walk.At(now).ToWire() },
            MasterName = master.Character.Name,
            MasterID = master.Id,
            bLogin = arriving ? (byte)1 : (byte)0,
        };
        record.TotalInfo.bSummonning = 1;
        record.TotalInfo.bRest = Resting ? (byte)1 : (byte)0;
        if (Ridden) record.AddableInfo.Add(AddableInfoKind.Mounted, [1]);
        return (P.MP_USERCONN_PET_ADD, record);
    }

    /// <summary>Friendship gained in one pulse: each piece of pet equipment adds the base value once more.</summary>
    private int Fondness() => FriendshipEachPulse * (1 + master.Items.In(Slots.PetWorn).Count());

    private bool IsCarried() => master.Items.WithId(summonItem) is { } item && !master.Items.Pledged.Contains(summonItem)
        && (Slots.Bag.Has(item.Position) || Slots.MallBag.Has(item.Position));

    private void Warp(Vector2 to)
    {
        Walk = Walk.Standing(to);
        TellWitnesses(MP.MOVE, P.MP_MOVE_PET_WARP_ACK, new MOVE_POS { dwObjectID = master.Id, dwMoverID = id, cpos = to.ToWire() });
    }

    private void Tell(int protocol) => TellWitnesses(MP.PET, protocol, new MSG_DWORD { dwObjectID = master.Id, dwData = id });
}
