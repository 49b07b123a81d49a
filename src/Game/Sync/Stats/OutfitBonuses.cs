/*
 * Finds the worn pieces and sums the bonuses that don't depend on a piece's grade or level limit.
 * WornPiece.All turns the item session into a list, from which OutfitBonuses counts sets and top
 * qualities and looks up their rows in StatTables. AppearanceBonus works separately, from the ids
 * in the hero's shop options. Both do all their work in the constructor, and StatCalculation then
 * only reads the results.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>A piece that the hero wears, with its row of the item list.</summary>
internal readonly record struct WornPiece(int Pos, ITEMBASE Item, ItemInfo Info)
{
    /// <summary>
    /// The order here is the order in which EquipmentTotals adds the pieces, and its sums depend on
    /// it. StatCalculation looks for the weapon at 81.
    /// </summary>
    private static readonly int[] positions = [80, 81, 82, 83, 84, 85, 86, 87, 88, 89, 950, 951, 952];

    /// <summary>
    /// Gives an empty list without a session. Empty positions and items that have no row in ItemDb
    /// are left out, so Info is set in each entry.
    /// </summary>
    public static List<WornPiece> All(ItemSession? items)
    {
        var worn = new List<WornPiece>();
        foreach (var pos in positions)
            if (items?.At(pos) is { IsEmpty: false } item && ItemDb.Get(item.InfoIdx) is { } info) worn.Add(new(pos, item, info));
        return worn;
    }
}

/// <summary>What the appearance items add.</summary>
internal sealed class AppearanceBonus
{
    public AppearanceBonus(SHOPITEMOPTION shop)
    {
        foreach (var id in shop.Avatar)
        {
            if (id <= 1 || ItemDb.Get(id) is not { } item) continue;
            // Negative values count as 0, so an appearance item can't lower a stat.
            Stats += BaseStats.Of(item).Map(static v => Math.Max(0, v));
            for (var k = 0; k < Pvp.Length; k++) Pvp[k] += Math.Max(0, item.Pvp[k]) * 100;
            Lightfoot += (ushort)item.ItemGrade;
            // The sum is kept in 8 bits and wraps: 200 and 100 give 44. The same goes for Weapon
            // and Decisive.
            Critical += (byte)Math.Max(0, item.Critical);
            Weapon += (byte)Math.Max(0, item.MeleeMin);
            Decisive += (byte)item.NaeRyukRecover;
        }
    }

    public BaseStats Stats { get; }

    public float[] Pvp { get; } = new float[8];

    public ushort Lightfoot { get; }

    public byte Critical { get; }

    public byte Weapon { get; }

    public byte Decisive { get; }
}

/// <summary>
/// The bonuses of all worn pieces together: sets, unique pieces and qualities. A hero below the level limit of a piece gets them in
/// full.
/// </summary>
internal sealed class OutfitBonuses
{
    private const int GodQuality = 4;

    public OutfitBonuses(List<WornPiece> worn)
    {
        var pieces = new Dictionary<int, int>();
        var gods = 0;
        foreach (var (_, item, info) in worn)
        {
            if (info.SetItemKind != 0) pieces[info.SetItemKind] = pieces.GetValueOrDefault(info.SetItemKind) + 1;
            if (info.Kind == ItemKind.Unique)
            {
                var (stats, defence) = StatTables.UniqueOf(info.Idx);
                UniqueStats += stats;
                UniqueDefence += defence;
            }
            // The cap applies after each piece, so two qualities with 30 Gen each stop at 40.
            Quality = (Quality + StatTables.QualityOf(item.ItemQuality, item.ItemEntry1, item.ItemEntry2)).Capped();
            if (item.ItemQuality == GodQuality) gods++;
        }
        // Added after the loop and thus not capped; it can lift the sum above the limits.
        Quality += StatTables.DragonOf(gods);

        // A set gives a result for each row whose number of pieces is reached. With rows for 3 and
        // 5 pieces, five worn pieces get both bonuses.
        foreach (var set in StatTables.SetOpts(pieces))
        {
            SetStats += set.Stats;
            SetWeapon += set.Weapon;
            SetCritical += set.Critical;
            SetDefence += set.PhyDef;
            Elements.Add(SetRegist, set.Regist);
            Elements.Add(SetAttack, set.Attack);
        }
    }

    public QualityOpt Quality { get; }

    /// <summary>
    /// Kept apart from the other stats because StatCalculation leaves them out of the attack.
    /// </summary>
    public BaseStats UniqueStats { get; }

    public int UniqueDefence { get; }

    public BaseStats SetStats { get; }

    public WeaponValues SetWeapon { get; }

    public int SetCritical { get; }

    public int SetDefence { get; }

    public float[] SetRegist { get; } = new float[Elements.Count];

    public float[] SetAttack { get; } = new float[Elements.Count];
}
