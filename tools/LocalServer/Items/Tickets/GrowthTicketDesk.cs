/*
 * Serves two requests that cost a scroll: one spends free attribute points, the other moves a hero
 * between the two first stages. Allot and ChangeSide check everything before they spend the
 * scroll, and their result picks the acknowledgement or refusal that Answer sends.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Tickets that change a hero's attribute points or stage.</summary>
public static class GrowthTicketDesk
{
    private const byte OneSide = 64, OtherSide = 128; // the first stages

    public static void Open(Routes<Hero> routes)
    {
        routes.On<PointAllocation>(MP.ITEM, P.MP_ITEM_ADDPOINT_SYN, (hero, request) =>
            Answer(hero, Allot(hero, request) ? P.MP_ITEM_ADDPOINT_ACK : P.MP_ITEM_ADDPOINT_NACK));
        routes.On<MSG_DWORD2>(MP.ITEM, P.MP_ITEM_SHOPITEM_JOBCHANGE_SYN, (hero, request) =>
            Answer(hero, ChangeSide(hero, request) ? P.MP_ITEM_SHOPITEM_JOBCHANGE_ACK : P.MP_ITEM_SHOPITEM_JOBCHANGE_NACK));
    }

    private static void Answer(Hero hero, int protocol) => hero.Send(MP.ITEM, protocol, new MSG_DWORD { dwObjectID = hero.Id });

    private static bool Allot(Hero hero, PointAllocation request)
    {
        // In the order of the dialog, which is not that of the sheet.
        var points = new Attributes(CheRyuk: request.Values[0], MinChub: request.Values[1],
            GenGol: request.Values[2], SimMek: request.Values[3]);
        // Each value is checked by itself because a sum can hide a negative one: 5 and -2 add up
        // to 3, which would take points from one attribute to feed another.
        if (request.Values.Min() < 0 || points.Sum() == 0 || points.Sum() > hero.Character.FreePoints()) return false;
        if (hero.MallItemWithId(request.ItemDbId) is not { Kind: ItemIds.PointScroll } scroll) return false;
        hero.Spend(scroll);
        // The request holds only the new points, so they are added to those allotted earlier.
        hero.Allot(hero.Character.Allotted + points);
        return true;
    }

    private static bool ChangeSide(Hero hero, MSG_DWORD2 request)
    {
        var character = hero.Character;
        // Heroes at any other stage are refused and keep the scroll.
        if (character.Stage is not (OneSide or OtherSide) || hero.MallItem(request.dwData1, ItemIds.StageScroll) is not { } scroll)
            return false;
        hero.Spend(scroll);
        character.Stage = character.Stage == OneSide ? OtherSide : OneSide;
        hero.TellAll(MP.CHAR, P.MP_CHAR_STAGE_NOTIFY, new MSG_BYTE { dwObjectID = hero.Id, bData = character.Stage });
        return true;
    }
}
