namespace VQ.UiKit;

/// <summary>What the server has told of its live features since the login. Readers watch <see cref="Version"/>.</summary>
public sealed partial class ActivityFeed
{
    public const int Villages = 8;

    private const int KeptLines = 12, UsualWarHour = 22, MostBoxes = 40;

    private readonly List<string[]> bpFill = [], mobaShopFill = [];
    private bool checkinSeen;

    public int Version { get; set; }

    /// <summary>Days claimed, whether today's can be, whether the monthly card runs.</summary>
    public int[]? Checkin { get; private set; }

    /// <summary>The first state after the login has arrived, and has not been shown yet.</summary>
    public bool CheckinPopupPending { get; set; }

    /// <summary>The gold that the monthly card gives a day; -1 until it is known.</summary>
    public int CardDaily { get; private set; } = -1;

    /// <summary>Boxes opened, minutes towards the next, boxes today, the two prizes, minutes a box, limit, need, days, running.</summary>
    public int[]? Online { get; private set; }

    /// <summary>Best floor of the week and ever, the top floor, today's gold and its limit, a pet that waits.</summary>
    public int[]? Tower { get; private set; }

    public string TowerOffer { get; private set; } = "";

    public string[] TowerBuffs { get; set; } = [];

    // The titans' war on the villages
    public bool WarSeen { get; private set; }
    public int WarHour { get; private set; } = UsualWarHour;
    public int WarMin { get; private set; }
    public int WarMyVillage { get; private set; }
    public int WarMyPoint { get; private set; }
    public WarVillage?[] WarVillages { get; } = new WarVillage?[Villages];

    // The battle pass
    public bool BpOn { get; private set; }
    public string BpSeason { get; private set; } = "";
    public int BpTier { get; private set; }
    public int BpMaxTier { get; private set; }
    public int BpXp { get; private set; }
    public int BpXpPerTier { get; private set; } = 1;
    public int BpFree { get; private set; }
    public int BpPrem { get; private set; }

    /// <summary>Days of platinum that are left.</summary>
    public int BpPremium { get; private set; }

    /// <summary>Gold, won and points of a tier: free, then platinum.</summary>
    public int[] BpTierReward { get; } = new int[6];

    public List<string[]> BpQuests { get; } = [];

    // The latest lines of each feature, the oldest first
    public List<string> Treasure { get; } = [];
    public List<string> Raid { get; } = [];
    public List<string> TowerLines { get; } = [];
    public List<string> EventLines { get; } = [];
    public List<string> WarLines { get; } = [];

    // The arena
    public int MobaCoin { get; set; }
    public bool MobaShowCoin { get; set; }
    public int MobaRejoinMap { get; set; }
    public int MobaReturnMap { get; set; }
    public int[] MobaChannels { get; set; } = [];
    public List<string[]> MobaShop { get; } = [];

    /// <summary>The box that the HUD must show next: "ch", "join", "class", "lobby" or "end". It empties this.</summary>
    public string MobaPopup { get; set; } = "";

    public int MobaPopupMap { get; set; }

    /// <summary>How many boxes the grand prize of the online event needs.</summary>
    public static int BoxesNeeded(int[]? online) => online?.ElementAtOrDefault(7) is >= 1 and <= MostBoxes and { } need ? need : MostBoxes;

    /// <summary>An operator's line: those about events and the titans' war are kept.</summary>
    public void TakeText(string text)
    {
        if (text.StartsWith("[EVENT", StringComparison.Ordinal)) Keep(EventLines, text);
        else if (text.IndexOf("ไททันแอทแทค", StringComparison.Ordinal) is >= 0 and <= 2 || text.StartsWith("=== ", StringComparison.Ordinal)
            || text.StartsWith("อันดับ ", StringComparison.Ordinal)) Keep(WarLines, text);
        else return;
        Version++;
    }

    public void Reset()
    {
        Checkin = Online = Tower = null;
        CheckinPopupPending = checkinSeen = WarSeen = BpOn = MobaShowCoin = false;
        CardDaily = -1;
        TowerOffer = BpSeason = MobaPopup = "";
        TowerBuffs = [];
        WarHour = UsualWarHour;
        WarMin = WarMyVillage = WarMyPoint = 0;
        Array.Clear(WarVillages);
        BpTier = BpMaxTier = BpXp = BpFree = BpPrem = BpPremium = 0;
        BpXpPerTier = 1;
        Array.Clear(BpTierReward);
        foreach (var rows in (List<string[]>[])[BpQuests, bpFill, MobaShop, mobaShopFill]) rows.Clear();
        foreach (var lines in (List<string>[])[Treasure, Raid, TowerLines, EventLines, WarLines]) lines.Clear();
        MobaCoin = MobaRejoinMap = MobaReturnMap = MobaPopupMap = 0;
        MobaChannels = [];
        Version++;
    }

    /// <summary>The number that a text begins with, after blanks; 0 for none, and for one that is too large.</summary>
    public static int Int(string? s)
    {
        var text = s.AsSpan().TrimStart(' ');
        var sign = text is ['-', ..] ? 1 : 0;
        var digits = text[sign..].IndexOfAnyExceptInRange('0', '9');
        return Marker.Number((digits < 0 ? text : text[..(sign + digits)]).ToString());
    }

    private static string Keep(List<string> list, string line)
    {
        list.Add(line);
        if (list.Count > KeptLines) list.RemoveAt(0);
        return line;
    }

    public sealed record WarVillage(string Name, int Level, int Points, bool Alive, bool Owned);
}
