/*
 * Translates the columns of a mall item's row into effect lines. Each entry of the static table
 * pairs a column with the messages it has for certain kinds of item. Write goes through the table
 * from top to bottom, so its order is the order on screen, and adds the PvP lines last.
 */
using static VQ.Game.Windows.ItemTooltip;

namespace VQ.Game.Windows;

/// <summary>
/// The effects of mall items. Their rows use the columns of gear, and the meaning of a column depends on the kind of item.
/// </summary>
internal static class MallEffects
{
    /// <summary>
    /// These groups must stay above the table: static fields are initialised in the order they are
    /// written, and the table spreads these arrays while it is being built. Below it they would
    /// still be null.
    /// </summary>
    private static readonly int[] premium = [Premium], charms = [Charm, FlgName], looks = [Decoration, ImageName];
    private static readonly int[] herbs = [Herb], spells = [Incantation], petGear = [PetEquip];

    /// <param name="Shown">The number to print, if it isn't the column's value.</param>
    /// <param name="Kinds">Null for every kind.</param>
    private sealed record Meaning(int[]? Kinds, int Msg, Func<ItemInfo, int>? Shown = null);

    /// <summary>
    /// Kinds may overlap within an entry: pet gear with LimitCheRyuk gets both 1400, which is for
    /// every kind, and 1448. CheRyuk has a second entry that reacts only to the value 1, for
    /// sundries. Where Shown is given, the column merely decides whether the line appears: an
    /// EquipKind of 2 with a RangeType of 30 prints 30.
    /// </summary>
    private static readonly (Func<ItemInfo, int> Column, Meaning[] Meanings)[] columns =
    [
        (i => i.GenGol, [new(premium, 1395), new([.. charms, .. looks], 1437), new(herbs, 1409), new(spells, 1470)]),
        (i => i.MinChub, [new(premium, 1403), new([.. charms, .. looks], 1438), new(herbs, 1433)]),
        (i => i.CheRyuk, [new(premium, 1430), new([.. charms, .. looks], 1441), new(herbs, 1399), new(spells, 1396)]),
        (i => i.CheRyuk == 1 ? 1 : 0, [new([Sundries], 1402)]),
        (i => i.SimMek, [new(premium, 1431), new([.. charms, .. looks], 1439), new(herbs, 1421)]),
        (i => i.Life, [new(charms, 1397), new([.. herbs, .. looks], 1419), new(spells, 1417)]),
        (i => i.Shield, [new(charms, 1416), new([.. herbs, .. looks], 1420)]),
        (i => i.NaeRyuk, [new(charms, 1428), new([.. herbs, .. looks], 1418)]),
        (i => i.LimitJob, [new(charms, 1422), new(spells, 1432), new(looks, 1397)]),
        (i => i.LimitGender, [new(charms, 1423), new(looks, 1416)]),
        (i => i.LimitLevel, [new(charms, 1424), new(looks, 1426)]),
        (i => i.LimitGenGol, [new(charms, 1406), new(looks, 1427), new(petGear, 1450)]),
        (i => i.LimitMinChub, [new(charms, 1410), new(looks, 1425), new(petGear, 1451)]),
        (i => i.LimitCheRyuk, [new(null, 1400), new(petGear, 1448)]),
        (i => i.LimitSimMek, [new(charms, 1395), new(looks, 1434), new(petGear, 1448)]),
        (i => i.ItemGrade, [new(charms, 1429), new(looks, 1394), new(petGear, 1447)]),
        (i => i.RangeType, [new(charms, 1452), new(looks, 1405), new(petGear, 1551)]),
        (i => i.EquipKind, [new([FlgName, .. looks], 1393, i => i.RangeType)]),
        (i => i.MeleeMin, [new(looks, 1449)]),
        (i => i.RangeMin, [new(charms, 1392, _ => 0), new(looks, 1401)]),
        (i => i.RangeMax, [new(charms, 1394), new(looks, 1474)]),
        (i => i.Critical, [new(charms, 1390), new(looks, 1681)]),
        (i => i.PhyDef, [new(charms, 1415)]),
        (i => i.PlusMugongIdx, [new(charms, 1419), new(looks, 1407)]),
        (i => i.PlusValue, [new(charms, 1420), new(looks, 1408)]),
        (i => i.AllPlusKind, [new(charms, 1418), new(looks, 1392, _ => 0)]),
        (i => i.NaeRyukRecover, [new([Premium, Incantation, Makeup, ShopEquip, PetEquip, .. charms, .. looks], 1682)]),
    ];

    public static void Write(TipLines lines, ItemInfo info)
    {
        lines.Gap();
        foreach (var (column, meanings) in columns)
        {
            // The test is on the column and not on the printed number, so a meaning that shows a
            // constant 0 still gets its line.
            if (column(info) == 0) continue;
            // There is no stop at the first match; each meaning that fits the kind adds a line.
            foreach (var (kinds, msg, shown) in meanings) lines.Opt(kinds?.Contains(info.Kind) ?? true, msg, (shown ?? column)(info));
        }
        lines.Pvp(info, gapBefore: true);
    }
}
