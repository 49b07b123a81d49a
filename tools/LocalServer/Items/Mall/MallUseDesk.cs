/*
 * Handles the use of mall goods. Use applies what works at once and passes the rest to Begin,
 * which starts a timed effect in the character's MallEffects. Both end in hero.Use, which takes
 * the piece if need be and acknowledges. Gold coupons have a request of their own, answered by
 * Redeem.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The mall goods that need no choice: charms and herbs, points, the reset of points, coupons.</summary>
public sealed class MallUseDesk(World world)
{
    public const uint Working = 1; // the parameter of an effect

    private const int StatReset = 55393, OtherStatReset = 55394;
    /// <summary>
    /// Compared with ItemInfo.Kind, while the two numbers above are compared with the item's own
    /// Kind, its index in the item table.
    /// </summary>
    private const int GoldCoupon = 270; // a kind

    public void Open(Routes<Hero> routes)
    {
        routes.On<ShopUse>(MP.ITEM, P.MP_ITEM_SHOPITEM_USE_SYN, (hero, request) =>
        {
            var error = hero.MallItem(request.Pos, request.Id) is { } good && hero.KindOf(good) is { } kind
                ? Use(hero, good, kind)
                : ItemError.NotNow;
            // Success needs no answer here, as hero.Use has sent it already.
            if (error != ItemError.None) hero.Refuse(P.MP_ITEM_SHOPITEM_USE_NACK, error);
        });
        routes.On<MSG_DWORD3>(MP.ITEM, P.MP_ITEM_GOLDITEMUSE_SYN, Redeem);
        world.Events.FillingHeroRecord += (hero, record) =>
        {
            record.ShopItemOption.SkillPoint = hero.Character.SkillPoints;
            // Kinds also yields worn costumes, which are skipped here; CostumeDesk fills in their
            // part of the record.
            foreach (var kind in MallEffects.Kinds(hero.Character, world.GameData))
                if (!kind.IsShopAvatar) new ShopItemEffect(record.ShopItemOption, kind, add: true).Apply();
        };
    }

    private ItemError Use(Hero hero, Item good, ItemInfo kind)
    {
        // For these goods the field holds the lowest level: 30 refuses level 29 and lets 30 pass.
        if (kind.NaeRyukRecoverRate > hero.Level) return ItemError.LevelTooLow;
        if (good.Kind is StatReset or OtherStatReset)
        {
            // A reset has a range of levels, both ends included. With 10 and 50, level 51 is
            // refused too, under the same error.
            if (hero.Level < kind.RangeType || hero.Level > kind.EquipKind) return ItemError.LevelTooLow;
            hero.Allot(default);
        }
        else if (kind is { Kind: ItemKind.ShopIncantation, GenGol: 0, Life: > 0 }) hero.Character.SkillPoints += (uint)kind.Life;
        else if (!ItemIds.IsChaseItem(good.Kind)) return Begin(hero, good, kind); // a chase item only opens its dialog here
        hero.Use(good);
        return ItemError.None;
    }

    private ItemError Begin(Hero hero, Item good, ItemInfo kind)
    {
        var running = hero.Character.Sections.Of<MallEffects>().Running;
        if (kind.ItemType != MallBag.UsedUp || MallEffect.Begin(good, world.GameData) is not { } effect) return ItemError.NotNow;
        // A second good of a running kind is refused, not added to the time left. Nothing has been
        // changed or spent up to this point.
        if (running.Exists(other => other.Kind == good.Kind)) return ItemError.InUseAlready;
        running.Add(effect);
        hero.Use(good, effect.ToWire(Working));
        hero.RecalculatePowers();
        return ItemError.None;
    }

    // The coupon's worth is the table's, whatever the request says.
    private static void Redeem(Hero hero, MSG_DWORD3 request)
    {
        var coupon = hero.MallItemWithId(request.dwData1);
        // A coupon that is not found gives a null kind, so the chain stops before coupon is used.
        // The piece and the gold change hands in one exchange.
        var done = hero.KindOf(coupon) is { Kind: GoldCoupon } kind
            && kind.SellPrice == request.dwData3
            && hero.Items.Exchange().Spend(coupon!.Position).Earn(kind.SellPrice, Purse.Gold).Commit();
        // The request itself goes back as the answer, with the hero's id filled in, whether or not
        // it succeeded.
        request.dwObjectID = hero.Id;
        hero.Send(MP.ITEM, done ? P.MP_ITEM_GOLDITEMUSE_ACK : P.MP_ITEM_GOLDITEMUSE_NACK, request);
    }
}
