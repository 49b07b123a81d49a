/*
 * Turns the letters of the hero's battle abilities into bonuses. The constructor goes through the
 * battle slots, gets a level from each letter, and finds the kind in AbilityBaseInfo and the
 * values in the AbilityCalcInfo row of that level. Take then stores the one cell, or the two for
 * elements, that belongs to the kind. Since it assigns, the order of the slots decides which of
 * two abilities of a kind remains.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>What the hero's battle abilities add. Of two abilities of one kind the later counts; nothing is summed.</summary>
internal sealed class PassiveAbilities
{
    private const int KindColumn = 13, IndexColumn = 14;

    private static readonly RowIndex<int> levels = new("AbilityCalcInfo", static row => row.Int(0));

    /// <param name="addSung">Levels that mall items add to every ability.</param>
    public PassiveAbilities(ABILITY_TOTALINFO info, int addSung, int weaponKind)
    {
        // Without the table all bonuses stay 0.
        if (Db.Get("AbilityBaseInfo") is not { } abilities) return;
        foreach (var slot in info.BattleSlots)
        {
            if (!GameTables.BattleRow(slot, out var row)) continue;
            // A 'C' with 2 added levels gives 67 + 2 - 65 = 4. The cast wraps, so a cell of 0
            // without added levels becomes 191 and counts only if the table has a row for it.
            var level = (byte)(info.AbilityDataArray[slot] + addSung - 'A'); // levels are letters
            if (levels.Find(level) is { } values)
                Take((Kind)abilities.Int(row, KindColumn), abilities.Int(row, IndexColumn), values, weaponKind);
        }
    }

    /// <summary>
    /// The numbers are those in the kind column. Take ignores any number that isn't listed here.
    /// </summary>
    private enum Kind
    {
        Weapon = TrainingEntry.Attack, Life = TrainingEntry.Life, Defence = TrainingEntry.Defence,
        Element = 4, NaeRyuk = 7, Shield = 8, Ungi = 9,
        GenGol = 11, MinChub = 12, CheRyuk = 13, SimMek = 14, Lightfoot = 15,
    }

    public int Attack { get; private set; }

    public int Defence { get; private set; }

    public BaseStats Stats { get; private set; }

    public int Life { get; private set; }

    public int NaeRyuk { get; private set; }

    public int Shield { get; private set; }

    public int Ungi { get; private set; }

    public float LightfootSpeed { get; private set; }

    /// <summary>In percent.</summary>
    public float[] AttrAttack { get; } = new float[Elements.Count];

    /// <summary>As fractions.</summary>
    public float[] AttrRegist { get; } = new float[Elements.Count];

    /// <summary>
    /// The index matters for two kinds only: it must match the held weapon's type for Weapon, and
    /// it names the element, counted from 1, for Element.
    /// </summary>
    private void Take(Kind kind, int index, TableRow values, int weaponKind)
    {
        switch (kind)
        {
            case Kind.Weapon when index == weaponKind: Attack = values.Int(1); break;
            case Kind.Element when index is >= 1 and <= Elements.Count:
                AttrAttack[index - 1] = values.Float(2) * 100;
                // The two factors leave a fraction, apart from float rounding.
                // StatCalculation.Resistance cuts its result to a whole number, so even a tiny
                // difference here can shift it by one percent.
                AttrRegist[index - 1] = values.Float(3) * 100 * 0.01f;
                break;
            case Kind.Life: Life = values.Int(4); break;
            case Kind.Defence: Defence = values.Int(5); break;
            case Kind.NaeRyuk: NaeRyuk = values.Int(6); break;
            case Kind.Shield: Shield = values.Int(7); break;
            case Kind.Ungi: Ungi = values.Int(8); break;
            // Replaces one figure and keeps the three that other abilities have set.
            case Kind.GenGol: Stats = Stats with { Gen = values.Int(9) }; break;
            case Kind.MinChub: Stats = Stats with { Min = values.Int(9) }; break;
            case Kind.CheRyuk: Stats = Stats with { Che = values.Int(9) }; break;
            case Kind.SimMek: Stats = Stats with { Sim = values.Int(9) }; break;
            case Kind.Lightfoot: LightfootSpeed = values.Float(10); break;
        }
    }
}
