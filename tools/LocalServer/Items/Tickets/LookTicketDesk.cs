using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Tickets for a new name, a title or a new look.</summary>
public sealed class LookTicketDesk(World world)
{
    private const uint BadName = 3, TakenName = 4, NameFailed = 6, LookFailed = 2; // reasons that clients have words for
    private const int BeforeTitle = 9, TitleSize = 17; // bytes of the answer

    public void Open(Routes<Hero> routes)
    {
        routes.On<NameRequest>(MP.ITEM, P.MP_ITEM_SHOPITEM_NCHANGE_SYN, Rename);
        routes.On<NameRequest>(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CUSTOMIZING_SYN, Entitle);
        routes.On<AppearanceRequest>(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE_SYN, ChangeLook);
        world.Events.FillingAppearance += (character, record) =>
        {
            var looks = character.Sections.Of<Looks>();
            record.Height = looks.Height;
            record.Width = looks.Width;
            record.CustomizingName = looks.Title;
        };
    }

    private void Rename(Hero hero, NameRequest wish)
    {
        var ticket = hero.GoodWithId(wish.Ticket);
        var fault = ticket == null || !ItemIds.IsNameTicket(ticket.Kind) ? NameFailed
            : !CharacterRules.IsName(wish.Name) ? BadName
            : world.Roster.Find(wish.Name) != null ? TakenName
            : 0;
        if (fault == 0)
        {
            hero.Spend(ticket!);
            hero.Character.Name = wish.Name;
            hero.Place!.RefreshForWitnesses(hero);
        }
        var answer = fault == 0 ? P.MP_ITEM_SHOPITEM_NCHANGE_ACK : P.MP_ITEM_SHOPITEM_NCHANGE_NACK;
        hero.Reply(MP.ITEM, answer, fault);
    }

    private static void Entitle(Hero hero, NameRequest wish)
    {
        if (hero.GoodWithId(wish.Ticket) is not { Kind: ItemIds.TitleTicket } ticket || !CharacterRules.IsName(wish.Name))
        {
            hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CUSTOMIZING_NACK, BadName);
            return;
        }
        hero.Spend(ticket);
        hero.Character.Sections.Of<Looks>().Title = wish.Name;
        hero.Place!.RefreshForWitnesses(hero);
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CUSTOMIZING_ACK, new Answer(body =>
        {
            body.U32(hero.Id);
            body.Zero(BeforeTitle);
            body.Str(wish.Name, TitleSize);
        }));
    }

    private static void ChangeLook(Hero hero, AppearanceRequest wish)
    {
        var character = hero.Character;
        var looks = character.Sections.Of<Looks>();
        var sameBody = wish.Gender == character.Gender && wish.Height == looks.Height && wish.Width == looks.Width;
        var ticket = hero.Good(wish.Slot);
        if (!wish.IsValid || !(ticket?.Kind == ItemIds.LookTicket || ticket?.Kind == ItemIds.FaceTicket && sameBody))
        {
            hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE_NACK, LookFailed);
            return;
        }
        hero.Spend(ticket!);
        character.Gender = wish.Gender;
        character.Face = wish.Face;
        character.Hair = wish.Hair;
        looks.Height = wish.Height;
        looks.Width = wish.Width;
        hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE_ACK);
        wish.dwObjectID = wish.Slot = hero.Id;
        hero.TellWitnesses(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE, wish);
    }
}
