using System.Globalization;
using VQ.Net;

namespace VQ.Data;

// The small lists beside the item list: what an item may do, where, and for whom.
public static partial class ItemDb
{
    private static readonly HashSet<int> hiddenItemLocks = [], autoBuffItems = [];
    private static readonly Dictionary<int, int[]> potionDelay = [];
    private static readonly Dictionary<int, (int Gender, int Position)> avatars = [];
    private static readonly Dictionary<string, int> titanRules = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, uint> petRules = new(StringComparer.Ordinal);
    private static readonly Dictionary<int, int[]> petStamina = [];

    /// <summary>Wait before a pet may be summoned again.</summary>
    public static int PetResummonDelayMs { get; private set; }

    /// <summary>The group that a potion waits with and its delay in milliseconds, or null.</summary>
    public static int[]? PotionDelay(int idx) => potionDelay.GetValueOrDefault(idx);

    public static bool BlockedWhileHidden(int id) => hiddenItemLocks.Contains(id);

    /// <summary>Whether the auto-hunt may use the item as a buff.</summary>
    public static bool HuntBuffAllowed(int id) => id is >= 55101 and <= 55212 || autoBuffItems.Contains(id);

    public static bool CanWearAvatar(int id, int gender) =>
        avatars.TryGetValue(id, out var avatar) && (avatar.Gender > 1 || avatar.Gender == gender);

    /// <summary>The part of the body whose look the item changes, -1 for none.</summary>
    public static int AppearanceSlot(ItemInfo? item) =>
        ItemRules.AppearanceSlot(item, item != null && avatars.TryGetValue(item.Idx, out var avatar) ? avatar.Position : null);

    /// <summary>Whether an item may start its quest for a hero of that level.</summary>
    public static bool CanUseQuestStarter(int quest, int level, DungeonSession journal)
    {
        foreach (var row in Db.Rows("item_quest_limits"))
            if (row.Int(0) == quest) return level >= row.Int(1) && level <= row.Int(2) && journal.CanStartItemQuest(quest, row.Int(3));
        return false;
    }

    public static int TitanRule(string key) => titanRules.GetValueOrDefault(key);

    public static uint PetRule(string key) => petRules.GetValueOrDefault(key);

    /// <summary>A pet's greatest stamina at grade 1, 2 or 3.</summary>
    public static uint PetStamina(int kind, int grade) =>
        grade is >= 1 and <= 3 && petStamina.TryGetValue(kind, out var grades) ? (uint)grades[grade - 1] : 0;

    private static void BuildLists()
    {
        Fill(hiddenItemLocks, "hideitemlock");
        Fill(autoBuffItems, "AutoLBuffItem");

        potionDelay.Clear();
        foreach (var row in Db.Rows("Youngyakitemdelay")) potionDelay[row.Int(1)] = [row.Int(0), row.Int(2)];

        avatars.Clear();
        foreach (var row in Db.Rows("AvatarEquip")) avatars[Key(row.Int(0))] = (row.Int(1), row.Int(2));

        titanRules.Clear();
        foreach (var row in Db.Rows("TitanRule"))
            if (CellNumber.TryInt(row[1], out var value)) titanRules.TryAdd(row[0], value);

        petStamina.Clear();
        foreach (var row in Db.Rows("PetList")) petStamina.TryAdd(row.Int(0), [row.Int(20), row.Int(21), row.Int(22)]);

        BuildPetRules();
    }

    // A rule may stand in one cell ("#KEY 5") as well as in two.
    private static void BuildPetRules()
    {
        petRules.Clear();
        PetResummonDelayMs = 0;
        foreach (var row in Db.Rows("PetRule"))
        {
            if (row[0] == "#PET_RESUMMON_VALID_TIME") PetResummonDelayMs = row.Int(1);
            var pieces = string.Join(' ', row.Texts(0)).Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (pieces.Length > 1 && uint.TryParse(pieces[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value))
                petRules.TryAdd(pieces[0], value);
        }
    }

    private static void Fill(HashSet<int> set, string table)
    {
        set.Clear();
        foreach (var row in Db.Rows(table))
            if (ushort.TryParse(row[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out var idx) && items.Has(idx)) set.Add(idx);
    }
}
