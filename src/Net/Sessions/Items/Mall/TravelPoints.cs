/*
 * Mirrors the server's list of stored places and sends the requests that change it. Save and Edit
 * only check and send; the local list changes when Receive gets the acknowledgement or a whole new
 * list. Request parks a callback in showPoints, and OnList calls it once a list arrives that is
 * flagged to be shown. Saving also registers the stone with ShopItemUses, which handles the
 * acknowledgement of its use.
 */
namespace VQ.Net;

/// <summary>The places that the hero has stored with memory stones.</summary>
internal sealed class TravelPoints(ItemSession items, ShopItemUses uses) : ItemFeature(items)
{
    private const int UsualCapacity = 10;
    private const int PointLength = Framing.BaseSize + TravelPoint.Size;

    private readonly List<TravelPoint> points = [];
    private readonly PendingRequest<Action<List<TravelPoint>>> showPoints = new(items.Client.PendingRequests, "the stored places");

    public int Capacity
    {
        get
        {
            // One active scroll of this group is enough to raise the limit from 10 to the maximum
            // of the list message.
            foreach (var scroll in ItemIds.WideMemoryScrolls)
                if (Items.BuffActive(scroll)) return TravelPointList.Max;
            return UsualCapacity;
        }
    }

    public static bool ValidName(string? name) => FitsField(name, TravelPoint.NameSize);

    public void Clear()
    {
        points.Clear();
        // Drops the waiting callback without calling it.
        showPoints.Complete();
    }

    public bool Request(Action<List<TravelPoint>> ready)
    {
        if (showPoints.Waiting || !Send(P.MP_ITEM_SHOPITEM_MPINFO, new MSGBASE())) return false;
        showPoints.Begin(ready, Items.AnswerTimeoutMs, _ => Refuse());
        return true;
    }

    public bool Save(ITEMBASE stone, string name, int map, uint point)
    {
        if (!Slots.HoldsUsable(stone) || stone.wIconIdx != ItemIds.MemoryStone || points.Count >= Capacity || !IsFree(name)) return false;
        var request = new TravelPoint { Name = name, Map = (ushort)map, Point = point, Stone = stone };
        if (!Send(P.MP_ITEM_SHOPITEM_SAVEPOINT_ADD_SYN, request)) return false;
        // Comes after the send, so that a stone isn't expected to be used when no request went
        // out.
        uses.Expect(stone);
        return true;
    }

    /// <param name="newName">Null deletes the point.</param>
    public bool Edit(TravelPoint point, string? newName) =>
        Find(point.Id) != null && (newName == null || IsFree(newName)) && Send(
            newName == null ? P.MP_ITEM_SHOPITEM_SAVEPOINT_DEL_SYN : P.MP_ITEM_SHOPITEM_SAVEPOINT_UPDATE_SYN,
            new TravelPoint { Id = point.Id, Name = newName ?? point.Name, Map = point.Map, Point = point.Point });

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_SHOPITEM_MPINFO:
                if (p.Length >= TravelPointList.FixedSize) OnList(p.Read(new TravelPointList()), p.Length);
                break;
            case P.MP_ITEM_SHOPITEM_SAVEPOINT_ADD_ACK or P.MP_ITEM_SHOPITEM_SAVEPOINT_UPDATE_ACK or P.MP_ITEM_SHOPITEM_SAVEPOINT_DEL_ACK:
                if (p.Length == PointLength) OnPoint(p.Protocol, p.Read(new TravelPoint()));
                break;
            case P.MP_ITEM_SHOPITEM_SAVEPOINT_UPDATE_NACK or P.MP_ITEM_SHOPITEM_SAVEPOINT_DEL_NACK:
                if (p.Length == PointLength) Refuse();
                break;
            default: return false;
        }
        return true;
    }

    private TravelPoint? Find(uint id) => points.Find(point => point.Id == id);

    /// <summary>
    /// The comparison is case-sensitive: "Home" and "home" can both be stored.
    /// </summary>
    private bool IsFree(string name) => ValidName(name) && !points.Exists(point => point.Name == name);

    private void OnList(TravelPointList m, int length)
    {
        // The length must fit the announced count exactly, or the list is dropped and the old
        // points stay.
        if (m.Announced > TravelPointList.Max || length != TravelPointList.FixedSize + TravelPoint.Size * m.Announced) return;
        points.Clear();
        points.AddRange(m.Points);
        // A list without the flag refreshes the points and leaves the request waiting. The
        // callback gets a new list, so later additions and removals don't reach it, but the
        // TravelPoint objects are shared and a rename does.
        if (m.Show) showPoints.Complete()?.Invoke([.. points]);
    }

    private void OnPoint(int protocol, TravelPoint point)
    {
        var known = Find(point.Id);
        switch (protocol)
        {
            case P.MP_ITEM_SHOPITEM_SAVEPOINT_DEL_ACK when known != null: points.Remove(known); break;
            case P.MP_ITEM_SHOPITEM_SAVEPOINT_UPDATE_ACK when known != null: known.Name = point.Name; break;
            // An id that is already known is ignored, which keeps ids unique for Find. The bound
            // is the list's maximum, not Capacity, which depends on active buffs.
            case P.MP_ITEM_SHOPITEM_SAVEPOINT_ADD_ACK when known == null && points.Count < TravelPointList.Max: points.Add(point); break;
        }
    }
}
