namespace VQ.Net;

/// <summary>The hero's abilities: four groups of 41 slots, the battle abilities first.</summary>
public sealed class ABILITY_TOTALINFO : WireRecord
{
    private const int GroupSize = 41;
    private const int Slots = ProtoConst.eAGK_Max * GroupSize;
    private const byte LevelZero = 65; // levels are letters, from 'A' on

    public byte[] AbilityDataArray = new byte[Slots]; // levels
    public byte[] AbilityQuickPositionArray = new byte[Slots];

    private List<int>? battleSlots;

    public IReadOnlyList<int> BattleSlots => OrderedBattleSlots;

    /// <summary>
    /// The battle abilities that have a level. The order matters where several apply, as the last one counts:
    /// ascending at first, later ones as they came.
    /// </summary>
    public List<int> OrderedBattleSlots
    {
        get
        {
            if (battleSlots != null) return battleSlots;
            battleSlots = [];
            for (var i = 0; i < Math.Min(GroupSize, AbilityDataArray.Length); i++)
                if (AbilityDataArray[i] > LevelZero) battleSlots.Add(i);
            return battleSlots;
        }
    }

    public void SetAbilityByte(int slot, byte value)
    {
        if ((uint)slot >= (uint)AbilityDataArray.Length) return;
        bool was = AbilityDataArray[slot] > LevelZero, now = value > LevelZero;
        if (slot < GroupSize && was != now)
        {
            if (now) OrderedBattleSlots.Add(slot);
            else OrderedBattleSlots.Remove(slot);
        }
        AbilityDataArray[slot] = value;
    }

    /// <summary>Sets an ability back to level 0 and takes it off the quick bar. False for an id that names none.</summary>
    public bool Unlearn(int id)
    {
        const int quickCells = 10;
        int group = id / 100 - 1, index = id % 100, slot = group * GroupSize + index;
        if (slot is < 0 or >= Slots) return false;
        SetAbilityByte(slot, LevelZero);
        for (var page = 0; page < ProtoConst.eAGK_Max; page++)
        {
            for (var cell = 0; cell < quickCells; cell++)
            {
                var pair = AbilityQuickPositionArray.AsSpan(page * GroupSize + 2 * cell, 2);
                if (pair[0] == 'A' + group && pair[1] == 'A' + index) pair.Clear();
            }
        }
        return true;
    }

    public override void Read(ByteReader r)
    {
        battleSlots = null;
        base.Read(r);
    }

    protected override void Fields(WireFields f)
    {
        f.Bytes(ref AbilityDataArray, Slots);
        f.Bytes(ref AbilityQuickPositionArray, Slots);
    }
}
