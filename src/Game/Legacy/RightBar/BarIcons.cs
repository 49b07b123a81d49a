/*
 * Holds the right bar's icons as a fixed table, each with its picture, its number, its texts and
 * the action of a click. Whether an icon is shown or glows is a function that is called on each
 * reading, so both follow the game's state while the table stays the same. Other code walks All in
 * order, or gets one icon by its number through Find.
 */
using VQ.Actors;
using VQ.Game.Capture;
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Game.Systems;

namespace VQ.Game.Legacy;

/// <summary>One icon of the right bar.</summary>
/// <param name="Cell">Its index on the sheet of icons; below 0 for one with a separate picture.</param>
/// <param name="Run">What a click does.</param>
internal sealed record BarIcon(int Cell, int Act, string Caption, string Tip, Action Run)
{
    /// <summary>Null for always.</summary>
    public Func<bool>? When { get; init; }

    /// <summary>
    /// Null for an icon without a glow.
    /// </summary>
    public Func<bool>? Glows { get; init; }

    /// <summary>
    /// Without a condition Invoke isn't called and the result is null, which differs from false, so
    /// the icon is shown.
    /// </summary>
    public bool Shown => When?.Invoke() != false;
}

/// <summary>The icons of the right bar, in its order.</summary>
internal static class BarIcons
{
    /// <summary>
    /// Below 0 so that they can't be taken for a place on the sheet, and different so that the two
    /// pictures can be told apart.
    /// </summary>
    public const int MarketCell = -1, BotCell = -2;

    /// <summary>
    /// The order here sets the order on the bar, whatever Cell and Act say. Act has to stay unique,
    /// because Find stops at the first match. Conditions are lambdas so that they read the layout
    /// when asked, not once when the table is built.
    /// </summary>
    public static readonly BarIcon[] All =
    [
        new(2, 5, "สะสม", "สะสมไอเทม", Page(HudUxel.Activity.Collection)) { When = Never },

        new(3, 6, "โจมตี", "สลับโจมตี", LegacyRight.ToggleAttack)
        {
            When = () => !HudLayout.NativeWindowsHud,
            Glows = () => WorldSync.AutoAttackMode,
        },

        new(4, 7, "ปีก", "ปีก/ฉายา/สกิน", LegacyRight.ToggleDock) { Glows = () => PlayerAvatar.DockDebug },

        new(5, 12, "อันดับ", "อันดับผู้เล่น", LegacyRight.ToggleHeroRank),
        new(6, 13, "กิลด์", "อันดับกิลด์", LegacyRight.ToggleMunpRank),
        new(7, 14, "ล้างชื่อ", "ล้างชื่อเสีย", () => LegacyNpcSmall.ToggleFame()),
        new(8, 15, "VIP", "VIP", LegacyRight.ToggleVip),

        new(9, 16, "ค่ายกล", "ค่ายกล", () => LegacyRight.KaikonToggle(FormationMode.Party)),
        new(10, 104, "ค่ายกิลด์", "ค่ายกลกิลด์", () => LegacyRight.KaikonToggle(FormationMode.Guild)),

        new(11, 101, "MTX", "MTX ทัวร์นาเมนท์", LegacyGuildTour.ToggleMtx),

        new(12, 102, "ลัคกี้", "หมุนโชคฟรี", LegacyItem2.ToggleLucker) { Glows = () => LegacyItem2.LuckyIconShown },

        new(13, 103, "วิดีโอ", "อัดวิดีโอ", GameVideo.Toggle) { When = () => HudLayout.NativeWindowsHud },
        new(14, 105, "เช็คอิน", "เช็คอินรับรางวัล", Page(HudUxel.Activity.CheckIn)),
        new(15, 106, "ภารกิจ", "ป้ายประกาศิต (ภารกิจรายวัน)", Page(HudUxel.Activity.Bounty)) { When = Never },

        new(MarketCell, 107, "ตลาด NFT", "ตลาด NFT", () => GameSystems.I?.NftMenu.Open()) { When = () => HudLayout.HandheldPc },

        new(BotCell, 108, "บอท", "บอทล่าอัตโนมัติ (H)", HudUxel.ToggleHuntFromIcon)
        {
            Glows = () => LegacyBot.Open || GameSystems.I?.AutoHunt.Hunting == true,
        },
    ];

    /// <summary>
    /// Null if no icon has the number. Icons that are hidden at the moment are found too.
    /// </summary>
    public static BarIcon? Find(int act) => Array.Find(All, icon => icon.Act == act);

    /// <summary>
    /// Returns an action instead of calling it; a direct call would toggle the page while the table
    /// is being built.
    /// </summary>
    private static Action Page(HudUxel.Activity page) => () => HudUxel.ToggleActivityPage(page);

    /// <summary>
    /// Keeps an icon off the bar while its entry stays in All and can still be found.
    /// </summary>
    private static bool Never() => false;
}
