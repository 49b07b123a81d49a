using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What a client must know before it is shown a map. Desks add their own when the hero has entered.</summary>
public static class Welcome
{
    // The hero's record comes first: with it the client forgets everything it saw before.
    public static void Send(Hero hero, Place place)
    {
        var id = hero.Id;
        hero.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, CharacterRecords.Whole(hero));
        hero.Send(MP.USERCONN, P.MP_USERCONN_GRIDINIT, new MSGBASE(id));
        hero.Send(MP.USERCONN, P.MP_USERCONN_MAPDESC, new MSG_WORD2
        {
            dwObjectID = id,
            wData1 = (ushort)(hero.Map.Village ? 1 : 0),
            wData2 = (ushort)(PkPermits.Of(hero.World).Allows(place) ? 1 : 0),
        });
        hero.TellLevel();
        hero.Send(MP.ITEM, P.MP_ITEM_PLATINUM_MONEY, new MSG_MONEY { dwObjectID = id, dwRealMoney = hero.Character.Platinum });
        hero.Send(MP.PYOGUK, P.MP_PYOGUK_INFO, new MSG_BYTE { dwObjectID = id, bData = hero.Player.Account.Store.Pages });
        QuestLog.Send(hero);
        var clock = new SERVERTIME { dwObjectID = id, UnixSeconds = DateTimeOffset.UtcNow.ToUnixTimeSeconds() };
        hero.Send(MP.USERCONN, P.MP_USERCONN_GETSERVERTIME_ACK, clock);
    }
}
