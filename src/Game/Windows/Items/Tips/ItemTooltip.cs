/*
 * Builds the tooltip lines of an item, whatever its kind. Build looks up the item's row, bundles
 * it with the owned item, session and hero in a TipSubject, and lets one writer after another
 * append to the same TipLines. Gear goes to EquipTip, everything else through WriteOther to the
 * writer for its kind; WriteEnd then adds what may follow either, and Done strips trailing gaps.
 */
using VQ.Net;
using static VQ.Game.Windows.TipLines;

namespace VQ.Game.Windows;

/// <summary>Turns an item into the lines of its tooltip, for every window that shows one.</summary>
public static class ItemTooltip
{
    /// <summary>Kinds of mall goods.</summary>
    public const int Premium = 257, Charm = 258, Herb = 259, Incantation = 260, Makeup = 261, Decoration = 262, Sundries = 263;
    public const int ShopEquip = 264, FlgName = 267, ImageName = 268, ShopPet = 300, PetEquip = 310;

    private const int TreasureFragment = 53590;

    /// <param name="own">The item itself, if there is one. Adds its grade, options and stones.</param>
    /// <param name="hero">Colours the requirements.</param>
    public static List<TipLine> Build(int itemIdx, ITEMBASE? own, ItemSession? items, HeroFacts? hero)
    {
        // An index without a row still gives one title line, such as "[#123]", so the list is
        // never empty.
        if (ItemDb.Get(itemIdx) is not { } info) return [new TipLine($"[#{itemIdx}]", TipColor.Default, true)];
        var subject = new TipSubject(info, own, items, hero);
        var lines = new TipLines();
        if (info.IsEquip) new EquipTip(lines, subject).Write();
        else WriteOther(lines, subject);
        WriteEnd(lines, subject);
        return lines.Done();
    }

    public static bool IsSealed(ITEMBASE? own) => own is { IsSealed: true };

    public static bool IsPetSummon(ItemInfo i) => i.Kind is ItemKind.QuestPet or ShopPet;

    /// <summary>The hero has this item now. It is not another player's, nor one that the hero had before.</summary>
    public static bool Mine(ITEMBASE? own, ItemSession? items) =>
        own != null && (items == null || items.Held(own) != null);

    /// <summary>
    /// The first matching test decides, so the order of the branches matters for a kind that would
    /// satisfy several.
    /// </summary>
    private static void WriteOther(TipLines lines, TipSubject s)
    {
        var info = s.Info;
        lines.Title($"[{ItemDb.Name(info.Idx)}]", TipColor.Default);
        if (info.IsBook) SupplyTips.Book(lines, s);
        else if (info.IsPotion) SupplyTips.Potion(lines, info);
        else if (Has(ItemKind.Extra | ItemKind.ExtraUpgrade)) SupplyTips.Extra(lines, info);
        else if (Has(ItemKind.Quest)) WriteQuestItem(lines, s);
        else if (Has(ItemKind.Change))
        {
            lines.Add(M(2175, ""), TipColor.ItemLevel);
            // For this kind ItemType holds the required level, and 0 means no requirement.
            if (info is { Kind: ItemKind.ChangeLock, ItemType: > 0 }) lines.Level(info.ItemType, s.Hero, TipColor.Enemy);
        }
        else if (Has(ItemKind.Shop))
        {
            MallGoodTip.Write(lines, s);
            // The mall writer adds the sealed text or description itself; going on to the shared
            // call below would write it twice.
            return;
        }
        else if (info.Kind == ItemKind.TitanPaper || Has(ItemKind.TitanEquip)) TitanTip.Write(lines, s);
        lines.SealedOrDescribe(s);

        // One shared bit is enough, so a mask of two kinds matches either of them.
        bool Has(int bits) => (info.Kind & bits) != 0;
    }

    private static void WriteQuestItem(TipLines lines, TipSubject s)
    {
        lines.Add(M(2174, ""), TipColor.ItemLevel);
        if (IsPetSummon(s.Info))
        {
            lines.Gap();
            PetTip.Write(lines, s, catalogue: s.Own == null);
        }
        else lines.Add(M(260), TipColor.Quest);
    }

    private static void WriteEnd(TipLines lines, TipSubject s)
    {
        // EquipTip writes no sealed text, so sealed mall gear gets it here. The other kinds
        // already have theirs from WriteOther.
        if (s.Info.IsEquip && (s.Info.Kind & ItemKind.Shop) != 0 && s.Sealed) lines.Sealed();
        if (s.Info.Idx == TreasureFragment && !s.Sealed)
        {
            lines.Gap();
            lines.Add("หาได้จากการปราบมอนสเตอร์", TipColor.Description);
            lines.Add("สะสมครบ 4 ชิ้น จะรวมเป็นแผนที่สมบัติโดยอัตโนมัติ", TipColor.Description);
            lines.Add("ดับเบิลคลิกแผนที่สมบัติเพื่อดูคำใบ้จุดขุด", TipColor.Description);
        }
        // Goods without an owned item count as one piece, and a count of 1 isn't printed.
        var pieces = s.Own == null ? 1 : ItemRules.Pieces(s.Own, s.Info);
        if (pieces == 1) return;
        lines.Gap();
        lines.Add($"จำนวน {pieces}", TipColor.Default);
    }
}
