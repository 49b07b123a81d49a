/*
 * Defines the three pieces of one set and the row with the bonus for wearing them. Kind ties the
 * two together: each piece carries it as SetKind, and Bonus writes it into cell 1.
 */
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>The set whose wearer walks in the mist of the five elements. The tailor sells it.</summary>
internal static class DevaSet
{
    private const int Kind = 37;
    private const string About = "สวมครบชุดแล้วหมอกห้าธาตุจะล้อมกาย";

    public static readonly Item[] Pieces =
    [
        Piece(25_900, "ผ้าคาดศีรษะเทวะ", ItemKind.Hat, ItemIcon.Hat, slot: 0) with { PhyDef = 4, Model = WornModels.Diadem },
        Piece(23_900, "อาภรณ์เทวะ", ItemKind.Dress, ItemIcon.Robe, slot: 2) with { PhyDef = 12, Model = WornModels.HeavenlyRobe },
        Piece(27_900, "รองเท้าเทวะ", ItemKind.Shoes, ItemIcon.Shoes, slot: 3) with { PhyDef = 5, Model = WornModels.HeavenlyBoots },
    ];

    public static Row Bonus(int number)
    {
        // These are cells of the row. The number of pieces needed follows Pieces, so a fourth
        // piece would raise it from 3 to 4.
        const int Life = 7, Script = 16, Needed = 36;
        return new Row(38) { [0] = number, [1] = Kind, [Life] = 80, [Script] = "equip_deva_elements", [Needed] = Pieces.Length };
    }

    private static Item Piece(int id, string name, int kind, ItemIcon icon, int slot) =>
        new(id, name, kind, icon, 9) { About = About, EquipKind = slot, Level = 1, Price = 1_500, SetKind = Kind };
}
