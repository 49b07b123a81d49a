namespace VQ.Net;

/// <summary>
/// What the server has shown since the hero entered the world: the hero's values, the map and the objects in sight.
/// It decides nothing; every value is the last one the server sent. It lives on through map changes.
/// </summary>
public sealed class WorldSession
{
    public SEND_HERO_TOTALINFO? Hero;
    public Packet? HeroRaw;
    public uint HeroId;
    public string HeroName = "";

    public int MapNum;
    /// <summary>From 0.</summary>
    public int Channel;
    /// <summary>The hero's last known position; replaced, never changed in place.</summary>
    public COMPRESSEDPOS Position = new();

    public uint Life, MaxLife;
    public uint Shield, MaxShield;
    public uint Mana, MaxMana;
    public int Level;
    public long Exp;
    /// <summary>Experience that the level needs; 0 until the first level notice.</summary>
    public long MaxExp;
    public uint LevelUpPoint;

    public uint Money, MallMoney, GoldMoney;
    /// <summary>-1 until the server reports it.</summary>
    public long Platinum = -1;

    public ItemSession? Items;
    /// <summary>Storage pages owned; -1 until known.</summary>
    public int WarehousePages = -1;

    /// <summary>The server has set up this map's grid.</summary>
    public bool GridReady;
    public bool IsVillage;
    public bool PkAllowed;

    public readonly Dictionary<uint, WorldObject> Objects = [];

    public WorldObject? Find(uint id) => Objects.GetValueOrDefault(id);

    /// <summary>Another player in sight; null for anybody else.</summary>
    public WorldObject? Player(uint id) => Find(id) is { Kind: WorldObjectKind.Player } player ? player : null;

    /// <summary>The character record of the hero or of a player in sight.</summary>
    public CHARACTER_TOTALINFO? CharacterOf(uint id) => id == HeroId ? Hero?.ChrTotalInfo : Find(id)?.Character?.TotalInfo;

    /// <summary>What mall items do for the hero or for a player in sight.</summary>
    public SHOPITEMOPTION? ShopOptionOf(uint id) => id == HeroId ? Hero?.ShopItemOption : Find(id)?.Character?.ShopItemOption;

    /// <summary>The name of the hero or of an object in sight; null for anybody else.</summary>
    public string? NameOf(uint id) => id == HeroId ? HeroName : Find(id)?.Name;

    /// <summary>Takes over the hero's data of a game-in. What that data does not carry stays as it was.</summary>
    public void SetHero(SEND_HERO_TOTALINFO h, Packet raw, int mapNum, int channel)
    {
        Hero = h;
        HeroRaw = raw;
        HeroName = h.BaseObjectInfo.ObjectName;
        HeroId = h.BaseObjectInfo.dwObjectID;
        MapNum = mapNum;
        Channel = channel;
        Position = h.SendMoveInfo.CurPos.Clone();

        Life = h.ChrTotalInfo.Life;
        MaxLife = h.ChrTotalInfo.MaxLife;
        Shield = h.ChrTotalInfo.Shield;
        MaxShield = h.ChrTotalInfo.MaxShield;
        Level = h.ChrTotalInfo.Level;

        Mana = h.HeroTotalInfo.wNaeRyuk;
        MaxMana = h.HeroTotalInfo.wMaxNaeRyuk;
        Exp = h.HeroTotalInfo.ExpPoint;
        LevelUpPoint = h.HeroTotalInfo.LevelUpPoint;
        Money = h.HeroTotalInfo.Money;
        MallMoney = h.HeroTotalInfo.MallMoney;
        GoldMoney = h.HeroTotalInfo.GoldMoney;

        GridReady = false;
        Objects.Clear();
    }

    /// <summary>The items in the bag, in the order of their cells.</summary>
    public List<ITEMBASE> InventoryItems() => Items != null
        ? At(ItemTable.InventoryStart, ItemTable.InventoryEnd)
        : NonEmpty(Hero?.ItemTotalInfo.Inventory);

    /// <summary>The items worn, the second set after the first.</summary>
    public List<ITEMBASE> EquippedItems() => Items != null
        ? [.. At(ItemTable.WearStart, ItemTable.WearEnd), .. At(ItemTable.Wear2Start, ItemTable.Wear2End)]
        : [.. NonEmpty(Hero?.ItemTotalInfo.WearedItem), .. NonEmpty(Hero?.ItemTotalInfo.Weared2Item)];

    public static List<ITEMBASE> NonEmpty(ITEMBASE[]? a)
    {
        var found = new List<ITEMBASE>();
        foreach (var item in a ?? [])
            if (item is { IsEmpty: false }) found.Add(item);
        return found;
    }

    private List<ITEMBASE> At(int from, int to)
    {
        var found = new List<ITEMBASE>();
        for (var pos = from; pos < to; pos++)
            if (Items!.At(pos) is { } item) found.Add(item);
        return found;
    }
}
