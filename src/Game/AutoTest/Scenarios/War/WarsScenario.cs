using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.AutoTests.GuildHall;

namespace VQ.Game.AutoTests;

/// <summary>A fort war, both tournaments and a guild war, each from its declaration to the way home.</summary>
[Plays("wars", Limit = 300)]
internal sealed class WarsScenario : PeopleScenario
{
    private const int Town = 17, Fort = 26, Court = 28, Field = 30, NpcTrainer = 78;
    private const int Register = 2, Withdraw = 3, Standings = 4, Enter = 5, Battles = 6; // the trainer's services

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        foreach (var order in (string[])["guild JadeHall 5", "guildmembers 4", "guildregistry 11"]) Mock(order);
        yield return Until(() => Guild.MemberCount == 5, "the guild");
        yield return FortWar();
        yield return Tournament();
        yield return GuildWar();
        yield return Popups();
        Pass("a fort taken, a tournament won, a guild war seen through");
    }

    private static IEnumerator Arrive(int map) => OnMap(map, 40, $"map {map}");

    private static IEnumerator AskTrainer(int service)
    {
        yield return Warp(19_400, 39_000);
        yield return TalkTo(NpcTrainer, 15, "the trainer");
        Check(ClickLink(NpcLinkType.Page, 2) && ClickLink(NpcLinkType.Open, service), $"the trainer lacks service {service}");
    }

    private IEnumerator FortWar()
    {
        const int cannotGo = 292;
        var refused = ItemDb.Msg(cannotGo);
        Step("fort war");
        Mock("fortwar masked");
        yield return Answer(Txt.Yes);
        yield return Arrive(Fort);
        yield return DropAndResume();
        yield return Arrive(Fort);
        yield return Until(() => Sync.TalkToNpc(FortWarSession.SymbolUniqueStart), "a seal");
        yield return Answer(Txt.Yes);
        yield return Until(() => LegacyWarFort.EngraveOpen && LegacyWarFort.TimeOpen, "the engraving");
        Check(Sync.HeroAvatar!.DisplayName == Game.FortWar.PlayerName, "the hero's real name is shown");
        yield return Shot("fort", after: 0.3f);
        Mock("fortwar engraved");
        yield return Until(() => Game.FortWar.GuildIdx == Guild.HeroGuild, "the fort");
        Mock("fortwar end");
        yield return Arrive(Town);
        Sys.Activities.MobaMove(Fort);
        yield return Until(() => Sys.Lines.ChatLog.Any(line => line.Text.Contains(refused, StringComparison.Ordinal)), "the refusal");
        yield return TalkToKeeper();
        Check(ClickLink(NpcLinkType.Page, 2) && ClickLink(NpcLinkType.Open, 5), "the keeper has no way to the fort's warehouse");
        yield return Until(() => LegacyWarFort.WareOpen, "the warehouse");
        yield return Shot("warehouse", after: 0.4f);
        yield return Click("FortWarWareHouseDlg/cell 0", button: 1);
        yield return Answer(Txt.Yes);
        yield return Until(() => Game.FortWar.Warehouse.Ware.Count == 0, "the spoils to be taken");
        yield return Click("FortWarWareHouseDlg/CMI_CLOSEBTN");
        ItemUi.ToggleInventory();
    }

    private IEnumerator Tournament()
    {
        Step("tournament");
        yield return AskTrainer(Withdraw);
        yield return Shot("withdrawal", after: 0.2f);
        yield return Click("GDTCANCEL/GDT_CANCELBTN");
        yield return Answer(Txt.No);
        yield return AskTrainer(Register);
        yield return Until(() => LegacyGuildTour.RegistOpen, "the registration");
        yield return Shot("registration", after: 0.2f);
        yield return Click("GDTENTRY/GDT_ENTRYBTN");
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(972, 1);
        Mock("gtourguilds");
        Mock("gtour start");
        yield return Announced(975);
        yield return AskTrainer(Battles);
        yield return Click("GDViewTournament/battle 0");
        yield return Shot("battles");
        yield return Click("GDViewTournament/GDT_VIEWCANCELBTN");
        yield return AskTrainer(Enter);
        yield return Arrive(Court);
        yield return Until(() => LegacyGuildTour.ScoreOpen && Game.GTour.Score[0] == 1, "the score");
        yield return Shot("court");
        Mock("gtour next");
        yield return Arrive(Town);
        Check(!LegacyGuildTour.ScoreOpen, "the score came home too");

        // When neither guild comes to a match, the first of the two wins.
        (int Msg, object[] Args)[] stages = [(982, [1, 8, 2]), (982, [1, 4, 2]), (983, [1, 3, 4, 2]), (983, [1, 1, 2, 2])];
        foreach (var (msg, args) in stages)
        {
            yield return Announced(msg, args);
            Mock("gtour next");
        }
        yield return Announced(992, "JadeHall", 1);
        yield return AskTrainer(Standings);
        yield return Until(() => Find("GDTournament/mark 2") != null && Find("GDTournament/GDT_LINE1") != null, "the final's tree");
        yield return Shot("semifinals");
        yield return Click("GDTournament/GDT_AGROUP_PUSHUPBTN");
        yield return Shot("group");
        yield return Click("GDTournament/CMI_CLOSEBTN");

        static IEnumerator Announced(int msg, params object[] args) =>
            Wait(() => Logged(GuildWarSession.GTournament, GuildText.Format(msg, args)), 15, $"announcement {msg}");
    }

    private IEnumerator GuildWar()
    {
        Step("guild war: a no holds until the next call");
        Mock("guildwar start");
        yield return Answer(Txt.No);
        AskForMap(Town);
        yield return Answer(Txt.Yes);
        yield return Arrive(Field);
        yield return Until(() => LegacyGuildWarBig.WindowOpen, "the score");
        LegacyGuildWarBig.TestShow();
        yield return Shot("guild war", after: 0.2f);
        yield return Click("MNM_GUILDWAR_BTN/holder/MNM_GUILDWAR_BTN");
        Check(!LegacyGuildWarBig.WindowOpen, "the minimap's button does not close the score");
        yield return DropAndResume();
        Check(Game.MapNum == Field, "a lost link ends the hero's part in the war");
        Mock("guildwar end");
        yield return Arrive(Town);
    }

    private IEnumerator Popups()
    {
        Step("a dismissed offer stays away until it is made again");
        Mock("ptour open");
        Mock("rally on");
        yield return Until(() => LegacyRight.TourPopupShown && Find("rally popup") != null, "the offers");
        yield return Shot("popups");
        LegacyMacroWindows.ToggleExit();
        yield return Pause(0.1f);
        yield return CheckReached("EXITDLG/EXT_BTN_SELECTCHAR", "the offers hide the exit dialog");
        LegacyMacroWindows.ToggleExit();
        Hud.ShowConfirm("?", Txt.Yes, Txt.No, null, null);
        yield return Pause(0.1f);
        yield return CheckReached("HUD/hud/dialog/panel", "the offers hide a question");
        Hud.CloseDialog();
        LegacyLiveMisc.TestAnswerLayout();
        yield return Pause(0.1f);
        LegacyRight.TestMarker("@EVENTJOIN@1"); // the server repeats its offers
        yield return Pause(0.1f);
        yield return CheckReached("AutoAnswerDlg", "the offers hide the question to a reported player");
        LegacyLiveMisc.TestCloseAll();
        yield return Pause(0.1f);
        yield return ClickPopup(0);
        Mock("rally off");
        yield return Until(() => Find("rally popup") == null, "the end of the rally");
        Check(!LegacyRight.TourPopupShown, "the dismissed offer is back");
        Mock("ptour close");
        Mock("ptour open");
        yield return Until(() => LegacyRight.TourPopupShown, "the new offer");

        LegacyRight.TestMarker("@PTJOIN@0");
        yield return ToMap(Fort); // the offer is repeated while the map loads
        yield return ClickPopup(1);
        yield return Until(() => !LegacyRight.TourPopupShown, "the offer to close");
        Mock("ptour pair");
        Game.Chat.Say(".tour bracket");
        yield return Until(() => LegacyRight.BracketOpen, "the bracket");

        string[] first = [.. Enumerable.Range(0, 14).Select(i => $"@PTBM@{i}|Red{i}|Blue{i}|{i % 3}")];
        foreach (var marker in (string[])["@PTB@2", "@PTBR@1/16|14", .. first, "@PTBR@1/8|1", "@PTBM@0|Red0|Blue1|2", "@PTBE@"])
            LegacyRight.TestMarker(marker);
        yield return Click("bracket/prev round");
        yield return Shot("bracket");
    }

    /// <param name="button">0 closes, 1 joins.</param>
    private IEnumerator ClickPopup(int button)
    {
        yield return Until(() => Find("tournament popup") != null, "the offer");
        var place = Hand.ScreenOf(Need("tournament popup").Children.Where(node => node.Name == "button hit").ElementAt(button));
        yield return Hand.WhenHeard(place);
        yield return Hand.Click(place);
    }
}
