using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Travel by scroll: first to which town, then on which channel.</summary>
internal sealed class TownScroll(Visit visit)
{
    public const int ByItem = 1; // the kind of map change

    private const int LeadsNowhere = 55305;
    private const int KeeperOfMapZero = 2000; // added to the town's number, this gives the number of its save point
    private const int BesideKeeper = 50; // cm on each axis

    private static readonly int[] towns = [1, 6, 7, 12, 17];

    private PendingTravel? waiting;

    private bool CanTravel => visit.Ready && !visit.Life.Dead;

    public void Open(ITEMBASE item)
    {
        if (!CanTravel || visit.Talk.InDeal || visit.GameHud is not { } hud) return;
        var points = item.InfoIdx == LeadsNowhere ? [] : ReadTowns();
        if (points.Count == 0)
        {
            visit.Say(Txt.PortalUnknown);
            return;
        }
        hud.TownScroll([.. points.Keys], map =>
        {
            if (visit.Game.Items.Held(item) is { } scroll) RequestChannels(scroll, map, points[map]);
        });
    }

    /// <param name="point">Where to arrive: x in the upper half, z in the lower, in cm.</param>
    public void RequestChannels(ITEMBASE item, int map, uint point)
    {
        if (!CanTravel || visit.Talk.InDeal || visit.Game.Items.At(item.Position) != item) return;
        var sent = visit.Game.AskMapChannels((uint)map, ByItem);
        waiting = sent ? new(item, map, point) : null;
        if (!sent) visit.Say(Txt.PortalUnknown);
    }

    public void OnChannels(MSG_CHANNEL_INFO info)
    {
        if (waiting is not { } request || request.Map != info.wMoveMapNum) return;
        waiting = null;
        if (info.Count == 0 || visit.GameHud is not { } hud)
        {
            visit.Say(Txt.PortalUnknown);
            return;
        }
        var current = Math.Min(visit.Session.Channel, info.Count - 1);
        hud.PortalChannels(info, GameTables.MapName(request.Map), current, channel => Travel(request, channel), () => { });
    }

    public void Forget() => waiting = null;

    private void Travel(PendingTravel request, int channel)
    {
        if (CanTravel && visit.Game.Items.Held(request.Scroll) is { } scroll)
            visit.Game.ChangeMap(request.Map, scroll.InfoIdx, scroll.Position, ByItem, channel, request.Point);
    }

    /// <summary>For each town the point beside the keeper of its save point.</summary>
    private static OrderedDictionary<int, uint> ReadTowns()
    {
        var points = new OrderedDictionary<int, uint>();
        foreach (var row in Db.Get("StaticNpc")?.Rows ?? default)
        {
            var map = row.Int(3) - KeeperOfMapZero;
            if (towns.Contains(map)) points[map] = (uint)(row.Int(4) + BesideKeeper) << 16 | (ushort)(row.Int(5) + BesideKeeper);
        }
        return points;
    }

    private sealed record PendingTravel(ITEMBASE Scroll, int Map, uint Point);
}
