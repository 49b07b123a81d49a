using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Saved values of a titan. They belong to the paper that calls it, and so are traded with it.</summary>
/// <param name="Owner">The character who has registered it; 0 for none.</param>
public sealed record TitanValues(ushort Kind, ushort Grade, uint Fuel, uint Spell, uint Owner)
{
    public const ushort UsualScale = 90; // per cent

    /// <summary>A titan with full fuel and spell. A paper names its titan where a weapon names its skill.</summary>
    public static TitanValues New(GameData gameData, ItemInfo paper, uint owner)
    {
        var row = gameData.Row(TitanGrades.Table, paper.PlusMugongIdx);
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
