namespace VQ.Net;

/// <summary>Everything the hero owns as items, by slot position.</summary>
public sealed class ItemSession(GameClient game) : GameSession(game)
{
    private readonly Dictionary<int, ITEMBASE> _items = [];

    public int Version { get; private set; }

    public event Action? Changed;
    /// <summary>An item has left the hero's possession.</summary>
    public event Action<ITEMBASE>? Deleted;

    public ITEMBASE? At(int pos) => _items.GetValueOrDefault(pos);

    /// <summary>At every game-in: what the hero record carries. Warehouse, storage and pet bag come later.</summary>
    public void Load(SEND_HERO_TOTALINFO h)
    {
        _items.Clear();
        var items = h.ItemTotalInfo;
        Put(items.Inventory);
        Put(items.ShopInventory);
        Put(items.WearedItem);
        Put(items.Weared2Item);
        Put(items.PetWearedItem);
        Put(items.TitanWearedItem);
        Put(items.TitanShopItem);
        Version++;
        Changed?.Invoke();
    }

    private void Put(ITEMBASE[] items)
    {
        foreach (var item in items)
            if (!item.IsEmpty) _items[item.Position] = item;
    }

    /// <summary>Empties a slot.</summary>
    public void Remove(int pos)
    {
        if (_items.Remove(pos, out var item)) Deleted?.Invoke(item);
    }

    public void Poll() { }

    public bool LegacyPre(Packet p) => false;
    public void LegacyDone() { }
    public bool SpecialReply(Packet p) => false;
    public bool OnPacket(Packet p) => false;
    public bool OnSkinPacket(Packet p) => false;

    public void ObtainFromQuest(ITEMOBTAINARRAY m)
    {
        Put(m.ItemInfo);
        Version++;
        Changed?.Invoke();
    }
}
