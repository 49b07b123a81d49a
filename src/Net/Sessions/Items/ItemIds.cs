namespace VQ.Net;

/// <summary>The items that the client treats by their number.</summary>
public static class ItemIds
{
    public const int PetApple = 8501;

    public const int FirstPetStone = 36001, FirstRevivalStone = 36003, LastPetStone = 36005; // two upgrade a pet, three revive one
    public const int FirstPunch = 51000, LastPunch = 51002; // they make sockets
    public const int InlayTool = 51003;
    public const int FirstGem = 51004, LastGem = 51100;
    public const int LockStone = 51500, UnlockStone = 51501;

    public const int TitleTicket = 52004;
    public const int MixBonus = 55322;
    public const int LookTicket = 55354, FaceTicket = 55355;
    public const int SealScroll = 55356;
    public const int StageScroll = 55360;
    public const int OptionResetScroll = 55364;
    public const int PetSlotScroll = 55366, PetRevival = 55382, FirstPetUpgrade = 55384, LastPetUpgrade = 55385;
    public const int SkillOptionTicket = 55387;
    public const int CurseTicket = 55389;
    public const int TrainingTicket = 55391;
    public const int PointScroll = 55392;
    public const int MemoryStone = 55601;

    public static bool IsPunch(int id) => id is >= FirstPunch and <= LastPunch;

    public static bool IsStoneTool(int id) => IsPunch(id) || id is InlayTool or LockStone or UnlockStone;

    public static bool IsNameTicket(int id) => id is 55352 or 57799 or 59707;

    public static bool IsLookTicket(int id) => id is LookTicket or FaceTicket;

    /// <summary>It gives gear a new rare option.</summary>
    public static bool IsRareTicket(int id) => id is >= 55640 and <= 55642 or 63084;

    public static bool IsSpecialTicket(int id) =>
        id is TitleTicket or SkillOptionTicket or CurseTicket or TrainingTicket || IsNameTicket(id) || IsLookTicket(id) || IsRareTicket(id);

    public static bool IsStatReset(int id) => id is 55393 or 55394;

    /// <summary>A mall item that revives or upgrades a pet.</summary>
    public static bool IsPetScroll(int id) => id is PetRevival or FirstPetUpgrade or LastPetUpgrade;

    /// <summary>A stone that protects an item in a craft.</summary>
    public static bool IsCraftStone(int id) => IsReinforceStone(id) || IsMixStone(id);

    public static bool IsReinforceStone(int id) => id is >= 55633 and <= 55635;

    public static bool IsMixStone(int id) => id is >= 55636 and <= 55638;

    /// <summary>With a material, it changes the quality of equipment.</summary>
    public static bool IsQualityStone(int id) => id is >= 51503 and <= 51505;

    /// <summary>It is used up in a separate window or dialog, not by a double click alone.</summary>
    public static bool HasOwnWindow(int id) =>
        IsQualityStone(id) || IsNameTicket(id) || IsRareTicket(id) || IsStatReset(id)
        || id is TitleTicket or SkillOptionTicket or CurseTicket or TrainingTicket or PointScroll or StageScroll
            or 55351 or >= PetRevival and <= LastPetUpgrade or >= 51512 and <= 51539 or >= 51547 and <= 51552;

    /// <summary>Wherever it lies, it is used like a potion: the server knows what it does.</summary>
    public static bool UsesServerScript(int id) => id is 55219 or 55303 or 55306 or 55350 or PetSlotScroll or 55398;

    public static bool IsWarehouseScroll(int id) => id is 55351 or 57506 or 57507;

    public static bool IsTownScroll(int id) => id is 55301 or 55303 or 55305 or 57508 or 57509;

    public static bool IsBossPass(int id) => DungeonSession.QuestOfPass(id) != 0;

    /// <summary>It finds another player.</summary>
    public static bool IsChaseItem(int id) => id is 55353 or 57504 or 57505;

    /// <summary>It takes the hero to a travel point.</summary>
    public static bool IsMemoryScroll(int id) => id is 55302 or 55304 or 55357 or 55362 or 57510 or 57511 || WideMemoryScrolls.Contains(id);

    /// <summary>While one of these is in use, the hero may keep twice as many travel points.</summary>
    public static ReadOnlySpan<int> WideMemoryScrolls => [55365, 55371, 55390, 58010];

    /// <summary>How far a shout item carries, as the server counts it; -1 for any other item.</summary>
    public static int ShoutKind(int id) => id switch
    {
        55627 or 55628 => 1,
        55629 or 55630 => 2,
        55631 or 55632 or 57593 => 0,
        _ => -1,
    };

    public static bool IsSingleUseShout(int id) => id is 55628 or 55630 or 55632 or 57593;
}
