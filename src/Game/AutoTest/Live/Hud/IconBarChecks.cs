/*
 * Works through the icon column at the right edge by calling the icons' actions directly instead
 * of clicking. IconBarLiveSteps sets the order: the bar itself, the two client switches, the
 * windows, the formation boards, and last the tournament views fed from local markers. Most icons
 * go through OnAndOff, which leaves them as they were found, while formations and tournament views
 * are closed with TestCloseAll. Results go to the log and to pictures, with no Check. BarPlace and
 * the public action numbers also serve HudRuleChecks.
 */
using System.Collections;
using VQ.Actors;
using VQ.Game.Legacy;
using VQ.Game.Sync;

namespace VQ.Game.AutoTests;

/// <summary>The column of icons at the right edge, and all that they open. Nothing is pressed that would change the character.</summary>
internal sealed class IconBarChecks : LiveChecks
{
    /// <summary>The icons' actions.</summary>
    public const int Bounty = 106, NoIcon = -1;
    /// <summary>
    /// Action numbers as TestAct and TestHover take them. They are not a running index, so a new
    /// icon needs its own number and not the next free one.
    /// </summary>
    private const int Collection = 5, Attack = 6, Wings = 7, HeroRanking = 12, GuildRanking = 13, BadFame = 14, Vip = 15, Formation = 16;
    private const int Mtx = 101, LuckyDraw = 102, CheckIn = 105;

    private static readonly string[] bracket =
    [
        "@PTENTER@0", "@PTB@2", "@PTBR@Round 1|2", "@PTBM@1|alpha|beta|0", "@PTBM@2|gamma|delta|2",
        "@PTBR@Final|1", "@PTBM@3|alpha||2", "@PTBE@",
    ];

    public static string BarPlace
    {
        get
        {
            // Read once, so the four numbers logged belong to the same rectangle.
            var bar = LegacyRight.BarRect;
            return $"bar x={bar.X} y={bar.Y} w={bar.Width} h={bar.Height}";
        }
    }

    public IEnumerator IconBarLiveSteps()
    {
        yield return LookAtBar();
        yield return FlipSwitches();
        yield return OpenWindows();
        yield return ShowFormations();
        yield return FeedTournament();
        // The tournament views have no close step of their own, so this call clears them before
        // the last picture.
        yield return Show(LegacyRight.TestCloseAll, "iconbar_end", pause: 0.4f);
    }

    private IEnumerator LookAtBar()
    {
        Step("iconbar: the bar beside the minimap, the HUD's own shortcuts under it");
        yield return Pause(3);
        var news = Game.LiveMisc;
        Log($"{BarPlace} sheet={LegacyRight.Available} heroTop={news.HeroTop.Count} munpTop={news.MunpTop.Count} vip={news.VipLevel}");
        yield return Shot("iconbar_bar");
        yield return Show(() => LegacyRight.TestHover(HeroRanking), "iconbar_tip_rank", pause: 0.4f);
        yield return Show(() => LegacyRight.TestHover(Bounty), "iconbar_tip_bounty", pause: 0.4f);
        // NoIcon ends the hover, so that no tip is left over the pictures that follow.
        LegacyRight.TestHover(NoIcon);

        Step("iconbar: hide / show arrow");
        yield return Show(() => LegacyRight.TestHide(true), "iconbar_hidden", pause: 0.4f);
        // Brings the bar back before the icons are used in the next steps.
        LegacyRight.TestHide(false);
        yield return Pause(0.3f);
    }

    private IEnumerator FlipSwitches()
    {
        // Both are switches and not windows. OnAndOff uses them twice, so attack mode and wings
        // should end as they began.
        Step("iconbar: icon 6 basic attack off / on, icon 7 (F8) wings off / on - client switches");
        yield return OnAndOff(Attack, 0.4f, "iconbar_attack_off", () => $"attack mode={WorldSync.AutoAttackMode}");
        yield return OnAndOff(Wings, 0.6f, "iconbar_wings_off", () => $"dock={PlayerAvatar.DockDebug}", after: 0.4f);
        // Logged again after both switches are back, to be compared with the values logged while
        // they were off.
        Log($"attack mode={WorldSync.AutoAttackMode} dock={PlayerAvatar.DockDebug}");
    }

    private IEnumerator OpenWindows()
    {
        Step("iconbar: 12 hero ranking (RankingDlg.bin)");
        yield return OnAndOff(HeroRanking, 0.8f, "iconbar_rank_hero", () => $"hero rank open={LegacyRight.HeroRankOpen}");
        Step("iconbar: 13 guild ranking (GuildRankingDlg.bin)");
        yield return OnAndOff(GuildRanking, 0.8f, "iconbar_rank_guild", () => $"guild rank open={LegacyRight.MunpRankOpen}");
        Step("iconbar: 14 bad fame clear (FameGoldDialog.bin, OK not pressed)");
        yield return OnAndOff(BadFame, 0.6f, "iconbar_famegold");
        Step("iconbar: 15 VIP (asks MP_ITEM_GOLD_MONEY_SYN, the claim button is not pressed)");
        var news = Game.LiveMisc;
        // Waits longer than the other icons, because the level and total come with the answer to a
        // request.
        yield return OnAndOff(
            Vip, 2.5f, "iconbar_vip", () => $"vip open={LegacyRight.VipOpen} level={news.VipLevel} total={news.VipTotal}");
        Step("iconbar: 101 MTX (GDTENTRY.bin in MTX mode, nothing registered)");
        yield return OnAndOff(Mtx, 0.6f, "iconbar_mtx", () => $"mtx open={LegacyGuildTour.MtxOpen}");
        Step("iconbar: 102 lucky draw window");
        yield return OnAndOff(LuckyDraw, 0.6f, "iconbar_lucker", after: 0.3f);
        Step("iconbar: 5 / 105 / 106 this client's collection / check-in / bounty pages");
        // The action number goes into the picture's name, giving iconbar_page_5, iconbar_page_105
        // and iconbar_page_106.
        foreach (var page in new[] { Collection, CheckIn, Bounty }) yield return OnAndOff(page, 2, $"iconbar_page_{page}", after: 0.3f);
    }

    private IEnumerator ShowFormations()
    {
        Step("iconbar: 16 / 104 formation boards (Kaikon, \"use\" not pressed)");
        LegacyRight.TestAct(Formation);
        yield return Pause(0.8f);
        Log($"kaikon (party, leader check)={LegacyRight.KaikonOpen}");
        // The icon's own action depends on the party and leader check, whose outcome was logged
        // above. If it opened nothing, the party board is opened directly so that the pictures
        // below still have something to show.
        if (!LegacyRight.KaikonOpen) LegacyRight.TestKaikon(FormationMode.Party);
        yield return Shot("iconbar_kaikon_party", after: 0.6f);
        yield return Show(() => LegacyRight.TestKaikonPick(2), "iconbar_kaikon_pick", pause: 0.4f);
        // Closes the party board first, so the guild board is shown by itself.
        LegacyRight.TestCloseAll();
        yield return Pause(0.3f);
        yield return Show(() => LegacyRight.TestKaikon(FormationMode.Guild), "iconbar_kaikon_guild", pause: 0.6f);
        LegacyRight.TestCloseAll();
        yield return Pause(0.3f);
    }

    private IEnumerator FeedTournament()
    {
        Step("iconbar: tournament pop-up / bracket from local markers (nothing joined)");
        yield return Show(() => Feed("@PTJOIN@1"), "iconbar_tour_join", () => $"tour popup={LegacyRight.TourPopupShown}", pause: 0.5f);
        yield return Show(() => Feed("@PTJOIN@0", "@PTENTER@1"), "iconbar_tour_enter", pause: 0.5f);
        yield return Show(() => Feed(bracket), "iconbar_bracket", () => $"bracket open={LegacyRight.BracketOpen}", pause: 0.5f);

        static void Feed(params string[] markers) => Array.ForEach(markers, LegacyRight.TestMarker);
    }

    /// <summary>
    /// Hands ShowAndClose a single action for both opening and closing, so it suits icons whose
    /// action works as a toggle. The formation icon is handled separately for its leader check.
    /// </summary>
    private IEnumerator OnAndOff(int action, float pause, string shot, Func<string>? state = null, float after = 0.2f) =>
        ShowAndClose(() => LegacyRight.TestAct(action), shot, state, pause, after);
}
