namespace VQ.UiKit;

/// <summary>What the colours of tooltip lines mean.</summary>
public static class TipColor
{
    public static readonly Color Default = Color.White;

    /// <summary>Added attributes and effects.</summary>
    public static readonly Color ExtraAttr = Color.Bytes(135, 206, 250);
    public static readonly Color Rare = Color.Bytes(85, 252, 85);

    /// <summary>An attribute, stage or titan that the hero lacks.</summary>
    public static readonly Color Limit = Color.Bytes(230, 20, 20);

    /// <summary>A level or gender that the hero lacks, warnings, and options that do harm.</summary>
    public static readonly Color Enemy = Color.Bytes(248, 50, 50);
    public static readonly Color Unique = Color.Bytes(230, 232, 38);
    public static readonly Color Description = Color.Bytes(200, 215, 170);

    /// <summary>Pets and summons, times of use, quests and states.</summary>
    public static readonly Color Quest = Color.Bytes(255, 200, 0);

    /// <summary>Names of set items, and prices.</summary>
    public static readonly Color SetName = Color.Bytes(255, 255, 0);
    public static readonly Color ItemLevel = Color.Bytes(255, 255, 200);

    /// <summary>Names of items of grade 10 to 19.</summary>
    public static readonly Color Pink = Color.Bytes(255, 212, 234);
    public static readonly Color Attack = Color.Bytes(200, 120, 255);
    public static readonly Color OptionHeader = Color.Bytes(255, 214, 150);
    public static readonly Color WeaponBonus = Color.Bytes(180, 0, 255);
    public static readonly Color Red = Color.Bytes(255, 0, 0);
    public static readonly Color Sealed = Color.Bytes(82, 255, 204);

    private static readonly Color[] qualities =
        [Color.White, Color.Bytes(149, 255, 149), Color.Bytes(32, 183, 255), Color.Bytes(255, 220, 50), Color.Bytes(255, 0, 26)];

    private static readonly Color[] frames =
        [Color.Bytes(119, 119, 119), Color.Bytes(104, 255, 1), Color.Bytes(0, 154, 238), Color.Bytes(199, 114, 13), Color.Bytes(225, 0, 0)];

    /// <summary>An item's name by its quality, 0 to 4.</summary>
    public static Color Quality(int q) => q is >= 0 and <= 4 ? qualities[q] : Default;

    /// <summary>The frame of an item's cell by its quality.</summary>
    public static Color Frame(int q) => frames[q is >= 0 and <= 4 ? q : 0];
}
