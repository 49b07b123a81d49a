using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What the crafts' desks share.</summary>
internal static class Workbench
{
    public const int MixAbility = 408, ReinforceAbility = 409, DissolveAbility = 410;

    public static bool Knows(this Hero hero, int ability) => Abilities.Of(hero.Character).Level(ability) > 0;

    /// <summary>An item of the bag that a living hero may change or use up.</summary>
    public static Item? Workpiece(this Hero hero, long position, long kind) =>
        !hero.Dead && hero.Items.InBag(position, kind) is { Locked: false } item ? item : null;

    /// <summary>Null when the request names none, or one that doesn't protect such an item.</summary>
    public static Item? ProtectionStone(this Hero hero, RecipeRequest request, ItemInfo protects, bool mix) =>
        hero.MallItem(request.StonePos, request.StoneIdx) is { } stone && hero.KindOf(stone) is { } kind
        && CraftSession.StoneFits(stone.ToWire(), kind.GenGol, kind.MinChub, protects.LimitLevel, mix) ? stone : null;

    /// <summary>Uses up the stone, if any, with the other steps. Clients remove it when they are told of its use.</summary>
    public static bool CommitWith(this Hero hero, Exchange exchange, Item? stone)
    {
        if (stone != null) exchange.Spend(stone.Position);
        if (!exchange.Commit()) return false;
        if (stone != null)
            hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_USE_ACK, new ShopUseAck { dwObjectID = hero.Id, Pos = stone.Position, Id = stone.Kind });
        return true;
    }
}
