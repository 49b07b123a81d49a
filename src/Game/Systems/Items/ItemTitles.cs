using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Names an item so that its owner can tell it from others of its kind.</summary>
public static class ItemTitles
{
    /// <summary>The name with grade, reinforcement, rare option, gems, quality and lock, or with the size of the stack.</summary>
    public static string TradeItemTitle(GameClient game, ITEMBASE item)
    {
        var title = GameText.ItemName(item.InfoIdx) + (item.Grade30 != 0 ? $" +{item.Grade30}" : "");
        if (ItemRules.IsStackable(item.InfoIdx)) return $"{title} × {ItemRules.Pieces(item)}";
        if (item.OptionIdx != 0 && game.Items.Options.ContainsKey(item.OptionIdx)) title += " [เสริมพลัง]";
        if (item.RareIdx != 0) title += " [แรร์]";
        if (item.StoneIdx != 0) title += " [หิน]";
        if (item.ItemQuality >= 1) title += $" [คุณภาพ {item.ItemQuality}]";
        return item.IsLocked ? title + " [ล็อกแล้ว]" : title;
    }
}
