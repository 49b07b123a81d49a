using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Takes heroes from map to map.</summary>
public sealed class TravelDesk(World world)
{
    private const float PortalReach = 1500; // cm
    private const uint ByPortal = 0, ByItem = 1, ByGameMaster = 3; // kinds of map change

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD2>(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_SYN, ListChannels);
        routes.On<MSG_DWORD5>(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, ChangeMap);
        world.Events.Spoken += (hero, _) => hero.States.Of<ChannelChoice>().Portal = 0;
    }

    /// <summary>Whether the travel map leads away from where the hero is.</summary>
    public static bool HasTravelMap(Hero hero) => hero.World.GameData.Row("PublicPortals", hero.Map.Number) != null;

    /// <summary>Adds players and PK to one channel, because the list of a test run would otherwise show neither.</summary>
    private static void PretendBusyChannel(MSG_CHANNEL_INFO channels)
    {
        const int Second = 1;
        channels.PlayerNum[Second] = 17;
        channels.bPKAllowChannel[Second] = true;
    }

    private void ListChannels(Hero hero, MSG_DWORD2 request)
    {
        if (request.dwData2 == ByPortal && FindPortal(hero, request.dwData1) is { } portal)
        {
            hero.States.Of<ChannelChoice>().Portal = portal.Key;
            var channels = world.DescribeChannels(portal.To);
            channels.wMoveMapNum = (ushort)portal.Key;
            if (world.Options.TestRuns) PretendBusyChannel(channels);
            hero.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_ACK, channels);
        }
        else if (request.dwData2 == ByItem && world.Atlas.Find(request.dwData1) is { } map)
        {
            var channels = world.DescribeChannels(map);
            channels.dwChangeMapState = ByItem;
            hero.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_ACK, channels);
        }
        else hero.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_NACK, new MSGBASE());
    }

    private void ChangeMap(Hero hero, MSG_DWORD5 request)
    {
        var target = request.dwData1;
        var kind = request.dwData4;
        var channel = request.dwData5 - 1;
        if (channel >= world.Channels || hero.Dead) Refuse(hero);
        else if (kind == ByPortal && FindPortal(hero, target) is { } portal)
            Pass(hero, portal, IsTakenAlong(hero, portal.Key) ? hero.Place!.Channel : (int)channel);
        else if (kind == ByGameMaster && hero.Player.Account.IsGameMaster && world.Atlas.Find(target) is { } map)
            Send(hero, map, channel, map.Start);
        else if (kind == ByItem && request.dwData2 != 0 && world.Atlas.Find(target) is { } named)
        {
            if (!ScrollTravel.Go(hero, request.dwData2, request.dwData3, named, (int)channel)) Refuse(hero);
        }
        else if (kind == ByItem && world.TestRuns && target <= byte.MaxValue)
        {
            // Test runs need no item, and may also travel to maps that the atlas doesn't have.
            var goal = world.Atlas.Find(target) ?? new((ushort)target, Village: false, Start: new(25_600));
            Send(hero, goal, channel, goal.Start);
        }
        else Refuse(hero);
    }

    private static void Refuse(Hero hero) => hero.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_NACK, new MSGBASE());

    private void Pass(Hero hero, Atlas.Portal portal, int channel)
    {
        var place = world.EntranceRules.TryGetValue(portal.To.Number, out var rule)
            ? rule(hero, portal.To, channel)
            : world.Place(portal.To, channel);
        if (place == null) Refuse(hero);
        else hero.Player.Travel(place, portal.Arrival);
    }

    private void Send(Hero hero, Atlas.Map map, uint channel, Vector2 arrival) =>
        hero.Player.Travel(world.Place(map, (int)channel), arrival);

    private Atlas.Portal? FindPortal(Hero hero, uint key)
    {
        if (world.Atlas.FindPortal(key) is not { } portal) return null;
        if (portal.From == hero.Place?.Map && IsAt(hero, portal)) return portal;
        return IsPublic(hero, portal) ? portal with { Arrival = portal.To.Start } : null;
    }

    /// <summary>The travel map leads from anywhere in one of its regions to the start of each of the others.</summary>
    private bool IsPublic(Hero hero, Atlas.Portal portal) =>
        HasTravelMap(hero) && world.GameData.Row("PublicPortals", portal.To.Number)?.Int(1) == portal.Key;

    private bool IsAt(Hero hero, Atlas.Portal portal) =>
        Vector2.Distance(portal.At, hero.Walk.At(world.Now)) < PortalReach || IsShownTheWay(hero, portal.Key);

    /// <summary>
    /// A person beside the hero offers the portal, and the player has not been shown its channels. Clients then name the first
    /// channel, so the hero stays on the current one: friends would be separated otherwise.
    /// </summary>
    private bool IsTakenAlong(Hero hero, uint key) => IsShownTheWay(hero, key) && hero.States.Of<ChannelChoice>().Portal != key;

    /// <summary>A person beside the hero offers this portal in a dialog.</summary>
    private bool IsShownTheWay(Hero hero, uint key) =>
        hero.PeopleNear().Any(person => world.GameData.Wares.Ways.Contains((person.Unique, key)));

    private sealed class ChannelChoice
    {
        /// <summary>The portal whose channels the player has been shown in the present talk; 0 for none.</summary>
        public uint Portal { get; set; }
    }
}
