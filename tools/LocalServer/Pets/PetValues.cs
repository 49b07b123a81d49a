using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Saved values of a pet. They belong to the item that summons it, and so are traded with it.</summary>
public sealed record PetValues(ushort Kind, ushort Grade, uint Friendship, uint Stamina, bool Dead = false)
{
    public const int TopGrade = 3;

    private const int StaminaColumn = 19, PagesColumn = 22; // of "PetList", plus the grade
    private const int GiftsColumn = 26, GiftsOfGrade = 3;

    /// <summary>Null for a kind that the tables don't know.</summary>
    public static PetValues? Newborn(GameData gameData, long kind) => gameData.Row("PetList", kind) == null
        ? null
        : new PetValues((ushort)kind, 1, Rule(gameData, "#DEFAULT_FRIENDSHIP"), 0).Fed(gameData);

    public static uint Rule(GameData gameData, string key)
    {
        foreach (var row in gameData.Rows("PetRule"))
            if (row[0] == key) return (uint)row.Int(1);
        return 0;
    }

    public uint MostStamina(GameData gameData) => (uint)(gameData.Row("PetList", Kind)?.Int(StaminaColumn + Grade) ?? 0);

    public int BagPages(GameData gameData) => Math.Clamp(gameData.Row("PetList", Kind)?.Int(PagesColumn + Grade) ?? 0, 0, 3);

    /// <summary>The buffs that it gives its master, as rows of "PetBuffList".</summary>
    public IEnumerable<TableRow> Gifts(GameData gameData) =>
        (gameData.Row("PetList", Kind)?.TruncatedInts(GiftsColumn + GiftsOfGrade * Grade, GiftsOfGrade) ?? [])
        .Where(gift => gift > 0).Select(gift => gameData.Row("PetBuffList", gift)).OfType<TableRow>();

    public PetValues Fed(GameData gameData) => this with { Stamina = MostStamina(gameData) };

    /// <summary>With more or less of both, within their limits.</summary>
    public PetValues Plus(GameData gameData, long stamina, long friendship = 0) => this with
    {
        Stamina = (uint)Math.Clamp(Stamina + stamina, 0, MostStamina(gameData)),
        Friendship = (uint)Math.Clamp(Friendship + friendship, 0, Rule(gameData, "#MAX_FRIENDSHIP")),
    };

    public PET_TOTALINFO ToWire(uint summonItem, uint master = 0) => new()
    {
        PetMasterUserID = master,
        PetDBIdx = summonItem,
        PetSummonItemDBIdx = summonItem,
        PetKind = Kind,
        PetGrade = Grade,
        PetFriendly = Friendship,
        PetStamina = Stamina,
        bAlive = Dead ? (byte)0 : (byte)1,
    };
}
