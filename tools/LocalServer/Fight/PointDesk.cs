using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets heroes put the points that their levels bring into strength, agility, body and pulse.</summary>
public static class PointDesk
{
    // By the kind that a request names.
    private static readonly Attributes[] onePoint = [new(1, 0, 0, 0), new(0, 0, 0, 1), new(0, 1, 0, 0), new(0, 0, 1, 0)];

    public static void Open(Routes<Hero> routes) => routes.On<MSG_WORD>(MP.CHAR, P.MP_CHAR_POINTADD_SYN, (hero, request) =>
    {
        var may = request.wData < onePoint.Length && hero.Character.FreePoints() > 0;
        if (may) hero.Allot(hero.Character.Allotted + onePoint[request.wData]);
        hero.Reply(MP.CHAR, may ? P.MP_CHAR_POINTADD_ACK : P.MP_CHAR_POINTADD_NACK);
    });
}
