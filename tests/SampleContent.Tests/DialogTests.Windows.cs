/*
 * Lists the windows that open without a hero, as pairs of frame name and opening action. Each key
 * becomes two test cases, Thai and English, and serves three times: to find the action, to find
 * the opened frame in the tree, and to name the saved picture. A misspelt key thus fails the
 * search even if the window opens properly. The table is filled through its indexer, so a repeated
 * key would silently replace the earlier row rather than throw. A key that also stands in
 * guildWindows would open the window listed there.
 */
using VQ.Game.Legacy;

namespace VQ.SampleContent.Tests;

public sealed partial class DialogTests
{
    // A row for each dialog: the name of its frame, and how it is opened.
    private static readonly Dictionary<string, Action> windows = new()
    {
        ["JACKFLASH"] = () => LegacyFade.Add("ตกลง"),

        ["DivideBox"] = LegacyItem.TestOpenDivide,
        ["ItemLock"] = LegacyItem.TestOpenSeal,
        ["ItemLockEx"] = () => LegacyItem.TestOpenLock(unlock: false),
        ["ItemUnLockEx"] = () => LegacyItem.TestOpenLock(unlock: true),
        ["LuckerDlg"] = () => LegacyItem2.TestLucker(spinPreview: true),
        ["LuckyDrawIcon"] = LegacyItem2.TestLuckyLayout,
        ["ItemStoneDk"] = () => LegacyItem2.TestStone(xq: false),
        ["ItemStoneXq"] = () => LegacyItem2.TestStone(xq: true),
        ["ItemShop"] = LegacyItem2.TestShop,
        ["UniqueItemMixDlg"] = () => LegacyItem2.TestUnique(progress: false),
        ["UniqueItemProgressBarDlg"] = () => LegacyItem2.TestUnique(progress: true),
        ["chase"] = LegacyItem2.TestChase,
        ["seechase"] = () => LegacyItem2.TestSee(Places.Town),
        ["SafeInfoDlg"] = () => Safe(SafeMode.Change),
        ["SafeFloatBtn"] = () => Safe(SafeMode.Unlocked),
        ["Titan_recall"] = () => LegacyTitan.TestShowRecall(true),
        ["Titan_guage"] = () => LegacyTitan.TestShowGauge(true),
        ["Titan_inventory"] = LegacyTitan.TestOpenInventory,
        ["Titan_Repair"] = LegacyTitan.TestOpenRepair,
        ["Titan_use"] = LegacyTitan.TestOpenRegister,
        ["Titan_Bongin"] = LegacyTitan.TestOpenDissolution,
        ["Titanmix"] = LegacyTitan.TestOpenMix,
        ["TitanmixProgressBarDlg"] = () => LegacyTitan.TestMixProgress(true),
        ["TitanUpgrade"] = LegacyTitan.TestOpenUpgrade,
        ["60"] = LegacyTitan.TestOpenPartsMake,
        ["TitanPartsProgressBarDlg"] = LegacyTitan.TestPartsProgress,
        ["TitanBreak"] = LegacyTitan.TestOpenBreak,
        ["Friend"] = LegacyFriend.TestOpenLayout,
        ["MiniFriend"] = LegacyFriend.TestOpenAdd,
        ["Note"] = LegacyNote.TestOpenLayout,
        ["MiniNote"] = LegacyNote.TestOpenWrite,
        ["MiniMarry"] = LegacyMarry.TestOpenMarry,
        ["MiniShiTu"] = LegacyMarry.TestOpenShiTu,
        ["SK_POINTNOTIFYDLG"] = () => LegacySkillPointNotify.Open(null),
        ["MPRegist"] = () => LegacySuryun.TestOpen(0),
        ["QuestTotal"] = () => LegacyQuestTotal.TestOpen(0),
        ["SurvivalDlg"] = () => LegacyWarSurvival.TestOpen(countdown: false),
        ["BAILDLG"] = () => LegacyNpcSmall.TestOpen(0),
        ["CODEDLG"] = () => LegacyNpcSmall.TestOpen(1),
        ["FAMEGOLDDLG"] = () => LegacyNpcSmall.TestOpen(2),

        ["RankingDlg"] = LegacyRight.ToggleHeroRank,
        ["GuildRankingDlg"] = LegacyRight.ToggleMunpRank,
        ["VipWin"] = LegacyRight.ToggleVip,
        ["OtherCharacterEquip"] = LegacyCharMenu.TestEquipLayout,
        ["OtherCharacterAmuletDlg"] = LegacyCharMenu.TestAmuletLayout,
        ["OPTIONDLG"] = LegacyOption.Toggle,
        ["EXITDLG"] = LegacyMacroWindows.ToggleExit,
        ["GMOpenTalk"] = () => LegacyLiveMisc.TestNotify("GM", "ตกลง"),
        ["AutoAnswerDlg"] = LegacyLiveMisc.TestAnswerLayout,
        ["AutoNoteDlg"] = LegacyLiveMisc.ToggleAutoNote,
        ["InsFUBENInfoDlg"] = LegacyLiveMisc.TestFubenLayout,
        ["EventPlayTime"] = LegacyMisc4.TestEvent,
        ["WantRegist"] = LegacyWanted.TestOpenRegist,
        ["GuildNote"] = LegacyMisc4.TestNote,
        ["SOScall"] = LegacyMisc4.TestSos,
    };

    /// <summary>
    /// Two rows share this method: the mode decides whether SafeInfoDlg or SafeFloatBtn is the
    /// frame that the test then looks for.
    /// </summary>
    private static void Safe(SafeMode mode)
    {
        // The flag is static, so it applies to the whole process. It has to be set before the call
        // below, which builds the window while the flag is on.
        LegacyItem2.ShowSafeLockUi = true;
        LegacyItem2.TestSafe((int)mode);
        // Switched off at once, so that windows opened by later tests are built without it. The
        // frame just opened stays, and the test examines it after this method has returned.
        LegacyItem2.ShowSafeLockUi = false;
    }
}
