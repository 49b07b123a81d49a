/*
 * Handles what a game master does to a whole map: notices, lines spoken by monsters, weather and
 * permission to kill players. Weather and permits are stored by map number, and the players there
 * are then told. The weather lives in the world's book and is also sent to heroes as they enter a
 * map.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What a game master does to whole maps: notices, the weather, and whether players may kill each other.</summary>
public sealed class GmWorldDesk(World world)
{
    private const int LongestNotice = 128;

    private Dictionary<ushort, ushort> Skies => world.Book.Sections.Of<Weather>().ByMap;

    public void Open()
    {
        var gm = world.GameMasters;
        // Three bytes are the map's number and at least one byte of text; whatever goes beyond
        // LongestNotice is cut off.
        gm.OnBody(P.MP_CHEAT_NOTICE_SYN, 3,
            (_, request) => Announce(request.U16(), request.Str(Math.Min(request.Remaining, LongestNotice))));
        // If the master's place has no such object, nothing is said and no reply is sent.
        gm.On<TESTMSGID>(P.MP_CHEAT_MOB_CHAT, (master, line) => master.Place!.Find(line.dwSenderID)
            ?.TellWitnesses(MP.CHAT, P.MP_CHAT_FROMMONSTER_ALL, new TESTMSG { dwObjectID = line.dwSenderID, Msg = line.Msg }));
        gm.On<MSG_WORD2>(P.MP_CHEAT_PKALLOW_SYN, (master, request) => master.Report(Permit(request.wData1, request.wData2 != 0)));
        // This request names the weather first and the map second, so the two are swapped for
        // SetWeather.
        gm.On<MSG_WORD2>(P.MP_WEATHER_EXE, (master, request) => master.Report(SetWeather(request.wData2, request.wData1)), MP.WEATHER);
        gm.On<MSG_WORD>(P.MP_WEATHER_RETURN, (master, map) => master.Report(SetWeather(map.wData, MiscSession.WeatherNone)), MP.WEATHER);
        gm.On<MSGBASE>(P.MP_WEATHER_SET, (master, _) => master.Signal(GmReply.Unsupported), MP.WEATHER);
        world.Orders.On("weather", (hero, kind) => SetWeather(hero.Map.Number, kind.Number<ushort>(0)));
        // A client keeps the last weather from map to map.
        world.Events.Entered += hero =>
        {
            // Once one map has an entry, heroes are told on entering any map. Maps without one
            // send 0, which replaces what the client brought from the last map. While there are no
            // entries, there is nothing to replace.
            if (Skies.Count > 0) TellWeather(hero);
        };
    }

    /// <param name="map">0 for all.</param>
    private void Announce(ushort map, string text)
    {
        foreach (var hero in world.Heroes.Where(hero => map == 0 || hero.Map.Number == map)) hero.Signal(text);
    }

    private bool Permit(ushort map, bool allowed)
    {
        if (world.Atlas.Find(map) == null) return false;
        PkPermits.Of(world).ByMap[map] = allowed;
        // Comes after the permit is stored, so that the news can reflect the new state.
        PkDesk.TellPermit(world, map);
        return true;
    }

    private bool SetWeather(ushort map, ushort weather)
    {
        if (world.Atlas.Find(map) == null || weather >= MiscSession.WeatherMax) return false;
        // Must come before the loop, because TellWeather reads the value from Skies.
        Skies[map] = weather;
        foreach (var hero in world.Heroes.Where(hero => hero.Map.Number == map)) TellWeather(hero);
        return true;
    }

    private void TellWeather(Hero hero) =>
        hero.Send(MP.WEATHER, P.MP_WEATHER_STATE, new MSG_WORD { dwObjectID = hero.Id, wData = Skies.GetValueOrDefault(hero.Map.Number) });

    private sealed class Weather
    {
        public Dictionary<ushort, ushort> ByMap { get; init; } = [];
    }
}
