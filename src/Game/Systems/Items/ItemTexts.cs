/*
 * Holds row numbers of the message table as constants. Callers pass one to Notice, GameText.Msg,
 * GameText.Fmt or GameText.Label, mostly beside a text of their own. A number must stay equal to
 * its row in the table, so a constant may be renamed or moved but not renumbered at will.
 */
namespace VQ.Game.Systems;

/// <summary>The numbers of the item services' texts in the message table.</summary>
internal static class ItemTexts
{
    public const int ForbiddenWord = 27;
    public const int PurseFull = 115, MoneyLost = 118, MoneyGained = 120, Obtained = 121, ObtainedGear = 2766;
    public const int SplitCount = 185, Price = 214, Sell = 2656;
    /// <summary>
    /// WearRefusal.RefusalText picks from these by the limit that failed; MallUse also fills
    /// NeedsLevel with the level of a mall item.
    /// </summary>
    public const int ForMen = 236, ForWomen = 237, NeedsLevel = 238, NeedsGenGol = 239, NeedsMinChub = 240, NeedsCheRyuk = 241;
    public const int NeedsSimMek = 242;
    public const int AllPagesBought = 308;
    public const int AskDiscard = 363, CannotDiscard = 652, DiscardFailed = 799, ItemLocked = 2124, TitanRegistered = 1535;
    public const int AskQuest = 650, QuestNotReady = 651;
    public const int UseFailed = 678, TooSoon = 909, BagFull = 1435, SafeLocked = 2599, StacksDiffer = 2266;
    /// <summary>
    /// WrongLevel is about the hero's present level, TopLevelTooLow about the highest level
    /// reached.
    /// </summary>
    public const int AskPointItem = 737, AskStatReset = 1683, PointsInUse = 1688, WrongLevel = 1082, TopLevelTooLow = 931;
    public const int PointsFull = 758, NoPoints = 794;
    public const int AskRevive = 761, RevivalOffered = 762, ChoosePlayer = 763;
    public const int AvatarUnfit = 778, AvatarNotNow = 798;
    public const int TypeSomething = 903;
    public const int StageChanged = 1143, NoOptionGear = 1232, WhileHidden = 1329, RideTitanFirst = 1655;
    public const int PetLevel = 1242, PetDead = 1249, PetTooSoon = 1254, SummonPetFirst = 1263, PetInBattle = 1279, PetGearFull = 1287;
    public const int AutoDeleted = 2094;
    public const int TidyTooSoon = 2331, TidyNotNow = 2198, TidyItemHeld = 2199, TidyEmpty = 2274, TidyInPk = 2369;
    public const int AskClearSelected = 2315;
}
