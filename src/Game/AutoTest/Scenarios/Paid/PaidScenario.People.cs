/*
 * Supplies the entries that cost coins, money for coins, or a waiting guild applicant to the list
 * that Play runs. Each coroutine first puts the hero in a known state through mock commands or
 * calls, then opens the window and waits until the data behind the price has arrived. Play then
 * reads price and balance, clicks, and compares.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;
using static VQ.Game.AutoTests.GuildHall;

namespace VQ.Game.AutoTests;

// A place in the guild, and what coins are spent on.
internal sealed partial class PaidScenario
{
    private const string Market = "nft market", HudYes = "question/panel/button ยืนยัน";

    private static long Coins => Game.World!.GoldMoney;

    /// <summary>
    /// Order matters for the two applicant entries: the first has no Leave, so the guild window
    /// stays open and the second only needs to click row 0 of it. Applicants count as the currency
    /// here: 6 before and 5 after makes 1 paid, equal to the price of 1.
    /// </summary>
    private PaidButton[] People() =>
    [
        new("item of the coin market", ShowMarket, Market + "/panel/buy nft", () => Coins, () => Game.NftMarket.Listings[0].Price)
        {
            Yes = HudYes,
            Leave = () => Hand.Press(Key.Escape),
        },
        new("swap with the coin pool", ShowPool, "pool exchange/panel/exchange", () => Money, () => Game.Pool.Quote!.Silver)
        {
            Yes = HudYes,
            Leave = () => Hand.Press(Key.Escape),
        },
        new("spin of the lucky wheel", ShowWheel, "LUCKER_BTN_START", () => Coins, () => 2) { Leave = () => Click("LUCKER_BTN_EXIT") },
        new("applicant taken in", ShowApplicants, "GuildTraineeInfo/GT_OKBTN", () => Guild.Trainees.Applicants.Count, () => 1),
        new("applicant turned away", () => Click("GT_MUNHALIST/row 0"), "GuildTraineeInfo/GT_CANCERBTN",
            () => Guild.Trainees.Applicants.Count, () => 1)
        {
            Leave = () => Click("GuildTraineeInfo/GT_INFOCLOSEBTN"),
        },
    ];

    private IEnumerator ShowMarket()
    {
        Mock("setgold 1000");
        yield return Until(() => Coins == 1000, "coins");
        Hud.OpenNftMarket();
        // The price function reads Listings[0], so an empty or still loading list must not get
        // past this wait.
        yield return Until(() => Game.NftMarket is { Loading: false, Listings.Count: > 0 }, "the listings");
    }

    private IEnumerator ShowPool()
    {
        yield return SetMoney(9_000_000);
        Mock("level 20");
        yield return Warp(SwapNpc.X + 200, SwapNpc.Z + 200);
        yield return Until(() => Sync.TalkToNpc(SwapNpc.Unique), "the exchanger");
        yield return Until(() => Game.Pool.Known, "the pool's terms");
        yield return Write("pool exchange/panel/VQ amount", "5");
        // The quote must be the one for 5 coins, since its Silver is the price that Play compares.
        yield return Until(() => Game.Pool.Quote is { Coins: 5 }, "the quote");
    }

    private IEnumerator ShowWheel()
    {
        LegacyItem2.ToggleLucker();
        // Spending the free spin here leaves Play's own clicks to be paid; otherwise the first of
        // them would take nothing and the price of 2 wouldn't match.
        yield return Click("LUCKER_BTN_START"); // the day's first spin is free
        yield return Until(() => Items.LuckerFreeSpin == false, "the free spin");
        yield return Until(() => Find("LUCKER_BTN_START") != null, "the wheel to stand still");
    }

    private IEnumerator ShowApplicants()
    {
        Mock("guildlevel 5"); // it was founded for the price of its next level
        yield return Until(() => Guild.Level == GuildSession.MaxLevel, "the guild");
        Guild.Trainees.MunpaRegist();
        Mock("guildapplicants 6");
        yield return With<GuildHall>().OpenFunctions();
        yield return Click("Guild/GD_MUNHA");
        yield return Until(() => Guild.Trainees.Applicants.Count == 6, "the applicants");
    }
}
