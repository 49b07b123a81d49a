namespace VQ.UiKit;

/// <summary>Everything that the item windows show. It is rebuilt for each change; windows only read it.</summary>
public sealed class ItemWindowModel
{
    /// <summary>The occupied cells by position.</summary>
    public Dictionary<int, ItemSlotView> Slots = [];
    public string Gold = "0";
    public string GoldMoney = "0";
    public string Platinum = "-";
    public List<(string Name, string Value)> CharacterInfo = [];

    /// <summary>Life, inner power and shield, 0 to 1.</summary>
    public float[] ResourceFractions = new float[3];
    public string HeroLine = "";
    public string StageLine = "";
    public List<(string Name, string Value)> Stats = [];
    public List<(string Name, string Value)> Elements = [];

    /// <summary>The server hasn't answered an item request yet.</summary>
    public bool Busy;
    public int StatPoints;
    public int StatMinusPoints;
    public ShopView? Shop;
    public StoreView? Store;
}

public sealed class ItemSlotView
{
    public int Pos;
    public int ItemIdx;

    /// <summary>Its database index, which no other item has.</summary>
    public uint Id;

    /// <summary>Empty for an item that doesn't stack.</summary>
    public string Count = "";

    /// <summary>"+" and the grade.</summary>
    public string Plus = "";
    public int Grade;

    /// <summary>0 to 4 for equipment, else -1.</summary>
    public int Quality = -1;
    public bool Unusable;
    public bool Rare;
    public bool Reinforced;
    public bool Sealed;

    /// <summary>In use, as a summoned pet is.</summary>
    public bool Active;

    /// <summary>Offered in the current trade, or in the hero's own stall.</summary>
    public bool Offered;
    public bool Nft;

    /// <summary>What remains of it, 1 to 0.</summary>
    public float Cooldown;
}

/// <summary>An open shop.</summary>
public sealed class ShopView
{
    public string Title = "";
    public int Tab;

    /// <summary>The tabs that hold goods, in the goods' order.</summary>
    public List<int> Tabs = [];

    /// <summary>The item mall, not a shop of the town.</summary>
    public bool Mall;
}

/// <summary>An open warehouse.</summary>
public sealed class StoreView
{
    public string Title = "";

    /// <summary>How many the player owns.</summary>
    public int Pages;
    public int Page;

    /// <summary>With the most that fits, once there are pages.</summary>
    public string Money = "0";
    public bool ListMode;

    /// <summary>Page, most money, price.</summary>
    public List<string[]> ListRows = [];
    public string Note = "";
}
