/*
 * Serves tickets that change how a character appears to others. Rename, Entitle and ChangeLook
 * each check the request, spend the ticket, change the character and then let those around the
 * hero know. The title, height and width live in the Looks section, and the FillingAppearance
 * event copies them into appearance records.
 */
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

    private void Rename(Hero hero, NameRequest request)
    {
        var ticket = hero.MallItemWithId(request.Ticket);
        // The first fault found is the one reported, and 0 means none. A missing ticket always
        // gives a fault, so the ticket is there when it is spent below.
        var fault = ticket == null || !ItemIds.IsNameTicket(ticket.Kind) ? NameFailed
            : !CharacterRules.IsName(request.Name) ? BadName
            : world.Roster.Find(request.Name) != null ? TakenName
            : 0;
        if (fault == 0)
        {
            hero.Spend(ticket!);
            hero.Character.Name = request.Name;
            // Comes after the change, so that witnesses are shown the new name.
            hero.Place!.RefreshForWitnesses(hero);
        }
        var answer = fault == 0 ? P.MP_ITEM_SHOPITEM_NCHANGE_ACK : P.MP_ITEM_SHOPITEM_NCHANGE_NACK;
        hero.Reply(MP.ITEM, answer, fault);
    }

    private static void Entitle(Hero hero, NameRequest request)
    {
        // A missing ticket and an unfit name get the same reason.
        if (hero.MallItemWithId(request.Ticket) is not { Kind: ItemIds.TitleTicket } ticket || !CharacterRules.IsName(request.Name))
        {
            hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CUSTOMIZING_NACK, BadName);
            return;
        }
        hero.Spend(ticket);
        hero.Character.Sections.Of<Looks>().Title = request.Name;
        hero.Place!.RefreshForWitnesses(hero);
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CUSTOMIZING_ACK, new RawBody(body =>
        {
            body.U32(hero.Id);
            body.Zero(BeforeTitle);
            body.Str(request.Name, TitleSize);
        }));
    }

    private static void ChangeLook(Hero hero, AppearanceRequest request)
    {
        var character = hero.Character;
        var looks = character.Sections.Of<Looks>();
        // Compared before anything is changed, since a face ticket is good only for a new face and
        // hair. A request that also alters gender, height or width needs the look ticket.
        var sameBody = request.Gender == character.Gender && request.Height == looks.Height && request.Width == looks.Width;
        // Found by slot alone, so the kind is checked in the next condition.
        var ticket = hero.MallItem(request.Slot);
        if (!request.IsValid || !(ticket?.Kind == ItemIds.LookTicket || ticket?.Kind == ItemIds.FaceTicket && sameBody))
        {
            hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE_NACK, LookFailed);
            return;
        }
        hero.Spend(ticket!);
        character.Gender = request.Gender;
        character.Face = request.Face;
        character.Hair = request.Hair;
        looks.Height = request.Height;
        looks.Width = request.Width;
        hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE_ACK);
        // The hero's own request is passed on to the witnesses, with the hero's id in place of the
        // ticket's slot.
        request.dwObjectID = request.Slot = hero.Id;
        hero.TellWitnesses(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE, request);
    }
}
