/*
 * Changes gear in the bag in exchange for a ticket from the mall bag. MakeRare draws a new rare
 * option, ResetOption removes the forged one, and lifting a curse turns the piece into another
 * kind. The curse dialog takes two requests: CheckCursed only says whether the piece qualifies,
 * and LiftCurse does the work. Both get their answer from Cleansed, so they judge a piece by the
 * same rule.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Tickets that change a piece of gear in the bag: a new rare option, no forged option, no curse.</summary>
public sealed class GearTicketDesk(World world)
{
    private const int WithoutCurse = 5; // column of the unique items: what the piece becomes

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD4>(MP.ITEM, P.MP_ITEM_SHOPITEM_RARECREATE_SYN, MakeRare);
        routes.On<MSG_DWORD4>(MP.ITEM, P.MP_ITEM_SHOPITEM_REINFORCERESET_SYN, ResetOption);
        routes.On<ReserveGear>(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_SYN, CheckCursed);
        routes.On<CancelCurse>(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_SYN, LiftCurse);
        // Nothing is reserved between the two steps: the second one checks everything again.
        routes.On<MSGBASE>(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_RELEASE, (_, _) => { });
    }

    private void MakeRare(Hero hero, MSG_DWORD4 request)
    {
        var ticket = hero.MallItem(request.dwData2, request.dwData1);
        var gear = hero.Items.InBag(request.dwData4, request.dwData3);
        // The ticket's own GenGol and MinChub serve as the lowest and highest level of gear it
        // works on, both included. With 10 and 20 there, gear of level 20 passes and gear of level
        // 21 is refused.
        if (hero.KindOf(ticket) is not { } band || !ItemIds.IsRareTicket(band.Idx)
            || hero.KindOf(gear) is not { IsEquip: true } kind || kind.LimitLevel < band.GenGol || kind.LimitLevel > band.MinChub
            || ItemRules.EventWeapon(kind.WeaponType))
        {
            hero.Refuse(P.MP_ITEM_SHOPITEM_RARECREATE_NACK);
            return;
        }
        var rare = gear! with { Rare = ItemBonus.Draw(kind, world.Chance), Maker = hero.Character.Name };
        // The ticket and the piece change in one exchange, so that neither goes through without
        // the other.
        hero.Items.Exchange().Spend(ticket!.Position).Replace(rare).Commit();
        hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_RARECREATE_ACK, ItemWire.RareFind(hero, rare));
    }

    private static void ResetOption(Hero hero, MSG_DWORD4 request)
    {
        // Gear without a forged option is refused here, before the scroll is touched.
        if (hero.MallItem(request.dwData2, ItemIds.OptionResetScroll) is not { } scroll
            || hero.Items.InBag(request.dwData4, request.dwData3) is not { Option: not null } gear)
        {
            hero.Refuse(P.MP_ITEM_SHOPITEM_REINFORCERESET_NACK);
            return;
        }
        hero.Items.Exchange().Replace(gear with { Option = null, Smith = null }).Commit();
        hero.Use(scroll);
        hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_REINFORCERESET_ACK, new MSG_DWORD { dwObjectID = hero.Id });
    }

    private void CheckCursed(Hero hero, ReserveGear request)
    {
        // The request itself is sent back as the answer, so it needs the hero's id first.
        request.dwObjectID = hero.Id;
        var answer = Cleansed(hero.Items.InBag(request.Gear.Position, request.Gear.InfoIdx)) != null
            ? P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_ACK
            : P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_NACK;
        hero.Send(MP.ITEMEXT, answer, request);
    }

    private void LiftCurse(Hero hero, CancelCurse request)
    {
        var gear = hero.Items.InBag(request.GearPos, request.GearIdx);
        if (Cleansed(gear) is not { } cleansed || hero.MallItem(request.ScrollPos, ItemIds.CurseTicket) is not { } ticket)
        {
            hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_NACK);
            return;
        }
        hero.Items.Exchange().Spend(ticket.Position).Replace(cleansed).Commit();
        // The client is told of the change as a loss of the old piece and a gain of the new one.
        // In the bag it is a single replacement, already done, which is why the old gear is still
        // at hand for this message.
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_DELETEITEM, ItemWire.Removed(hero, gear!));
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ACK, ItemWire.Obtained(hero, [cleansed]));
    }

    /// <summary>
    /// Looks up which kind the piece becomes; null means that it can't be cleansed. The copy
    /// differs only in Kind, so position, options and the rest carry over.
    /// </summary>
    private Item? Cleansed(Item? gear) =>
        gear != null && world.GameData.Item(world.GameData.Row("UniqueItemOptionList", gear.Kind)?.Int(WithoutCurse) ?? 0) is { } kind
            ? gear with { Kind = (ushort)kind.Idx }
            : null;
}
