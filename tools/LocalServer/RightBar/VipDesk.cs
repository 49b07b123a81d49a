/*
 * Keeps a total of topped-up baht and the set of claimed levels in a section of each character,
 * and works out the VIP level from the total whenever it is needed. Open connects the packets,
 * events, item use and the two topup commands to their handlers. A top-up can make levels
 * claimable, a claim puts that level's box among the hero's items, and using the box swaps it for
 * its contents.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>VIP levels and their boxes. This server has no payment service: an order or a game master tops up.</summary>
public sealed class VipDesk(World world)
{
    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD4>(MP.ITEM, P.MP_ITEM_GOLD_MONEY_SYN, (hero, _) => Tell(hero));
        routes.On<MSG_DWORD>(MP.CHAR, P.MP_CHAR_VIP_GET_SYN, (hero, request) => Claim(hero, (int)request.dwData));
        routes.On<PaymentTicket>(MP.EXCHANGE, PaymentTicket.Protocol, (_, _) => { });
        world.Uses.On(kind => TierOf(kind.Idx) != null, OpenBox);
        world.Events.Entered += Tell;
        world.Events.FillingAppearance += (character, record) => record.VipLevel = (ushort)VipTier.LevelOf(Of(character).Total);
        world.Orders.On("topup", (hero, baht) => TopUp(hero, baht.Number<ushort>(0)));
        world.GameMasters.AddCommand("topup", "BAHT", (master, baht) => TopUp(master, baht.Number<ushort>(0)));
    }

    private static Vip Of(Character character) => character.Sections.Of<Vip>();

    private static VipTier? TierOf(int box) => VipTier.All.FirstOrDefault(tier => tier.Box == box);

    /// <summary>
    /// Claimed is tested first, so a level once taken can't be claimed again. With level 3 reached,
    /// 1 to 3 are claimable, while 0 and negative numbers count as unreached, which keeps them away
    /// from the index in Claim.
    /// </summary>
    private static VipBox StateOf(Vip vip, int level) =>
        vip.Claimed.Contains(level) ? VipBox.Claimed
        : level >= 1 && level <= VipTier.LevelOf(vip.Total) ? VipBox.Claimable
        : VipBox.Unreached;

    private static void TopUp(Hero hero, ushort baht)
    {
        var total = Of(hero.Character).Total += baht;
        hero.TellAll(MP.CHAR, P.MP_CHAR_VIPLEVEL_ACK, new MSG_DWORD { dwObjectID = hero.Id, dwData = (uint)VipTier.LevelOf(total) });
        Tell(hero);
    }

    private static void Tell(Hero hero) => hero.Send(MP.CHAR, P.MP_CHAR_VIP_GOLD_ACK, new RawBody(body =>
    {
        var vip = Of(hero.Character);
        body.U32(hero.Id);
        body.U32(vip.Total);
        body.U16((ushort)VipTier.LevelOf(vip.Total));
        for (var level = 1; level <= VipTier.All.Count; level++) body.I32((int)StateOf(vip, level));
    }));

    private static void Claim(Hero hero, int level)
    {
        var vip = Of(hero.Character);
        var gift = hero.Items.Exchange();
        // The state is checked before the tier list is indexed; level 1 reads entry 0. If the
        // commit fails, the level is not marked, so the hero can claim it later.
        if (StateOf(vip, level) != VipBox.Claimable || !gift.Give(VipTier.All[level - 1].Box).Commit())
        {
            hero.Reply(MP.CHAR, P.MP_CHAR_VIP_GET_NACK);
            return;
        }
        vip.Claimed.Add(level);
        hero.Receive(gift);
        hero.Send(MP.CHAR, P.MP_CHAR_VIP_GET_ACK, new RawBody(body => body.U32Array([hero.Id, (uint)level, (uint)VipBox.Claimed], 3)));
    }

    // Unlike other boxes it gives all that it lists.
    private static void OpenBox(ItemUse use)
    {
        var exchange = use.Hero.Items.Exchange().Spend(use.Item.Position);
        // A tier is certain to exist here, because Open registers this handler only for kinds that
        // TierOf finds.
        foreach (var (id, count) in TierOf(use.Item.Kind)!.Items) exchange.Give((ushort)id, (uint)count);
        BoxDesk.HandOut(use, exchange);
    }

    private sealed class Vip
    {
        public uint Total { get; set; }
        public HashSet<int> Claimed { get; init; } = [];
    }
}
