using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What is kept of a titan. It lies in the paper that calls it, and so changes hands with that.</summary>
/// <param name="Owner">The character who has registered it; 0 for nobody.</param>
public sealed record TitanValues(ushort Kind, ushort Grade, uint Fuel, uint Spell, uint Owner)
{
    public const ushort UsualScale = 90; // per cent

    /// <summary>With a full tank. A paper names its titan where a weapon names its skill.</summary>
    public static TitanValues New(Lore lore, ItemInfo paper, uint owner)
    {
        var row = lore.Row(TitanGrades.Table, paper.PlusMugongIdx);
        return new((ushort)paper.PlusMugongIdx, (ushort)paper.PlusValue, Full(TitanColumn.Fuel), Full(TitanColumn.Spell), owner);

        uint Full(int column) => (uint)(row?.Int(TitanGrades.CellOf(paper.PlusValue, column)) ?? 0);
    }

    public TITAN_TOTALINFO ToWire(uint paper, bool riding = false) => new()
    {
        TitanDBIdx = paper,
        TitanCallItemDBIdx = paper,
        TitanKind = Kind,
        TitanGrade = Grade,
        Fuel = Fuel,
        Spell = Spell,
        RegisterCharacterIdx = Owner,
        bRiding = riding && Owner != 0 ? 1 : 0,
        Scale = UsualScale,
    };
}
