/*
 * Follows the hero through his dealings with other guilds: he applies to one, joins and leaves a
 * rival, then leads a guild of his own through two wars, two unions and a move. The steps form one
 * chain, as guild, money and even open windows are handed on from one to the next. A typical step
 * clicks through a window, answers the question that follows and waits until the session shows the
 * result. The mock server plays the rivals, applicants and allies.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.AutoTests.GuildHall;

namespace VQ.Game.AutoTests;

/// <summary>The hero among other guilds: as an applicant, as a plain member, and as a master at war and in a union.</summary>
[Plays("guildbonds", Limit = 300)]
internal sealed class GuildBondsScenario : PeopleScenario
{
    private const string Rivals = "SunMoonSect";
    /// <summary>
    /// Each war is staked with 200,000 out of 1,000,000, so 800,000 is what remains while one is
    /// running.
    /// </summary>
    private const uint Purse = 1_000_000, Stake = 200_000;

    private static GuildFieldWarSession War => Game.FieldWar;

    /// <summary>
    /// Created at first use and then kept, so all steps work with the same helper.
    /// </summary>
    private GuildHall Hall => field ??= With<GuildHall>();

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        yield return SetMoney(Purse);
        yield return Apply();
        yield return BeAMember();
        yield return TakeAStudent();
        yield return DeclareAndMakePeace();
        yield return AcceptAndSurrender();
        yield return Unite();
        yield return LeaveUnion();
        yield return MoveHome();
    }

    private IEnumerator Apply()
    {
        Step("the catalogue: empty, then six pages");
        yield return AskClerk(23, StudentPage);
        yield return WaitForMessage(1642);
        // The refused request still holds a deal for a moment. It must be over before the clerk is
        // asked again.
        yield return Until(() => !Sync.InDeal, "the end of the deal");
        Mock("guildregistry 21");
        yield return AskClerk(23, StudentPage);
        yield return Until(() => Find("GuildTrainee/mark 4") != null, "the guilds' marks");
        yield return Click("GuildTrainee/GU_CHK2");
        yield return Shot("catalogue", after: 0.3f);
        yield return Click("GuildTrainee/GU_SEARCHBACKLISTBTN");
        // With 21 guilds the sixth page holds just one, as the pattern demands: five pages of four
        // make 20, and one is left.
        yield return Until(() => Guild.Trainees is { TraineeIndex: 6, TraineeSlots: [not null, null, ..] }, "the sixth page");
        yield return Click("GuildTrainee/GU_SEARCHFRONTLISTBTN");
        yield return Until(() => Guild.Trainees.TraineeIndex == 1, "the first page");
        yield return Click("GuildTrainee/GU_CHK1");
        yield return Click("GuildTrainee/GU_OKBTN");
        yield return Answer(Txt.Ok);
        yield return WaitForMessage(1467);
        yield return Click("GuildTrainee/CMI_CLOSEBTN");
    }

    private IEnumerator BeAMember()
    {
        Step("an invitation that is closed gets no answer");
        Mock($"rivalguild {Rivals} 5");
        Mock("rivalinvite");
        yield return Until(() => LegacyGuild.InviteShown, "the invitation");
        yield return Shot("invitation");
        yield return Click("GuildInvite/CMI_CLOSEBTN");
        yield return Until(() => Find("GuildInvite") == null, "the end of the invitation");
        // Closing the window is not the same as refusing. The log is read once the window is gone,
        // and the refusal's message must not be in it.
        Check(!Logged(ChatClass.SysMsg, ItemDb.Msg(36)), "closing the invitation has refused it");

        Step("invited; a plain member may only leave");
        Mock("rivalinvite");
        yield return Click("GuildInvite/GD_IOKBTN");
        // The rival guild was made with five members, and the hero is the sixth.
        yield return Until(() => Guild is { Name: Rivals, MemberCount: 6 }, "the roster");
        yield return AskClerk(2, GuildPage);
        yield return WaitForMessage(GuildText.NotMaster);
        Talk.OnNpcClose();
        yield return Hall.OpenFunctions();
        // The button exists for a plain member but cannot be pressed.
        Check(!Need("Guild/GD_NOTICE").Get<LegacyButton>()!.Interactable, "a plain member may change the notice");
        yield return Shot("member");
        yield return Click("Guild/GD_SECEDE");
        yield return Answer(Txt.Yes);
        // The hero has to be out of the rivals' guild before the next step makes him master of his
        // own.
        yield return WaitForMessage(48);
    }

    private IEnumerator TakeAStudent()
    {
        Step("an applicant becomes a student");
        Mock("guild JadeHall 5");
        Mock("guildmembers 4");
        Mock("guildstudents 3");
        // The hero, four members and three students make eight.
        yield return Until(() => Guild.MemberCount == 8, "the guild");
        yield return AskClerk(21, StudentPage);
        yield return WaitForMessage(1483);
        Mock("guildapplicant");
        yield return Hall.OpenFunctions();
        yield return Click("Guild/GD_MUNHA");
        yield return Until(() => Guild.Trainees.Applicants.Count == 1, "the applicant");
        yield return Shot("applicants", after: 0.2f);
        yield return Click("GuildTraineeInfo/GT_OKBTN");
        // Both sides must agree: the guest is on the roster as a student and no longer among the
        // applicants.
        yield return Until(() => Guild.Find(Guest)?.Rank == GuildSession.Student && Guild.Trainees.Applicants.Count == 0, "the student");
        yield return Click("GuildTraineeInfo/GT_INFOCLOSEBTN");
    }

    private IEnumerator DeclareAndMakePeace()
    {
        Step("a war with a stake ends in peace");
        // The guild window is still open from TakeAStudent, so this step and both endings of a war
        // click in it without opening it again.
        yield return Click("Guild/GD_DECLARE");
        yield return Write("GFWarDeclare", Rivals);
        yield return Shot("declare");
        yield return Click("GFWarDeclare/GFW_MONEY_CHK");
        // The amount is typed with its comma and must still arrive as 200000, which the wait below
        // compares with Stake.
        yield return Write("GFWarDeclare", "200,000", field: 1);
        yield return Click("GFWarDeclare/GFW_DECLARE_OKBTN");
        yield return Until(() => War.Enemies is [{ Money: Stake }] && Money == Purse - Stake, "the war");
        yield return Shot("war", after: 0.2f);
        yield return Answer(Txt.Ok);
        yield return Click("Guild/GD_RELATIONBTN");
        yield return Shot("relations");
        yield return Click("GuildWarInfo/GW_INFOCLOSEBTN");
        yield return EndWar("GD_SUGGEST", "GFW_INFO_SUGGEST_OKBTN");
        // The peace raises the middle figure of the record, and the stake comes back, so the purse
        // is whole again for the second war.
        Check(War.Record == "0 - 1 - 0" && Money == Purse, $"after the peace: {War.Record}, {Money}");
    }

    private IEnumerator AcceptAndSurrender()
    {
        Step("a second declaration takes the open question away; a surrender costs the stake");
        Mock("rivalwar 100000");
        // This click opens the question about the first declaration. It is left unanswered on
        // purpose, so that the second declaration can withdraw it.
        yield return Click("GFWarResult/GFW_RESULT_OKBTN");
        Mock($"rivalwar {Stake}");
        yield return Until(() => !Sys.Incoming.Open, "the question to be withdrawn");
        yield return Shot("declaration", after: 0.2f);
        yield return Click("GFWarResult/GFW_RESULT_OKBTN");
        yield return Answer(Txt.Yes);
        yield return Until(() => War.Enemies is [{ Money: Stake }], "the war");
        yield return Answer(Txt.Ok);
        yield return EndWar("GD_SURRENDER", "GFW_INFO_SURREND_OKBTN");
        // The last figure rises for the surrender, while the draw stays on record. The stake isn't
        // returned: 1,000,000 less 200,000 leaves 800,000.
        Check(War.Record == "0 - 1 - 1" && Money == Purse - Stake, $"after the surrender: {War.Record}, {Money}");
    }

    /// <summary>
    /// Peace and surrender take the same road and differ only in the button in the guild window and
    /// the button that confirms. Row 0 is picked, so the war to be ended must be the first in the
    /// list.
    /// </summary>
    private IEnumerator EndWar(string function, string ok)
    {
        yield return Click("Guild/" + function);
        yield return Click("GFW_INFO_LIST/row 0");
        yield return Shot(function.ToLowerInvariant());
        yield return Click("GFWarInfo/" + ok);
        yield return Answer(Txt.Yes);
        yield return Until(() => War.Enemies.Count == 0, "the end of the war");
        yield return Answer(Txt.Ok);
    }

    private IEnumerator Unite()
    {
        Step("a union is founded, joined, marked and written to");
        // Closes the guild window left open since TakeAStudent, before the clerk is visited.
        yield return Hand.Press(Key.G);
        yield return AskClerk(4, UnionPage);
        yield return Write("GuildUnionCreate", "FivePeaks");
        yield return Shot("union");
        yield return Click("GuildUnionCreate/GDU_OKBTN");
        // The wait does more than look: once the union stands, it also selects the rival, who is
        // then the target of the invitation. The order of the two conditions keeps the selection
        // until after the founding.
        yield return Until(() => Game.Union.IsHeroUnionMaster && Sync.SelectById(Rival), "the union");
        yield return Hall.OpenFunctions();
        yield return Click("Guild/GD_INVITEUNION");
        yield return Until(() => Game.Union.IsSameUnion(Rival), "the ally");
        yield return Hand.Press(Key.G);

        // The picture must lie in the union's folder before its name, without the ending, is
        // typed. A union's mark is 15 in size, where a guild's is 12.
        SaveBitmap(GuildMarkWindow.UnionFolder, "peaks.bmp", 15);
        yield return AskClerk(6, UnionPage);
        yield return Write("GuildMark", "peaks");
        yield return Click("GuildMark/GUM_REGISTOKBTN");
        // Read from the ally and not from the hero, so it proves that the mark has reached the
        // other guild.
        yield return Until(() => Game.World!.CharacterOf(Rival)!.dwGuildUnionMarkIdx != 0, "the ally's mark");

        Mock($"loot {GuildUnionSession.NoteItem}");
        yield return Until(() => ItemCount(GuildUnionSession.NoteItem) == 1, "the paper");
        // Using the paper from the bag opens the note's window. The paper is spent only by
        // sending, which the wait below confirms.
        Bag.OnItemActivate(ItemPos(GuildUnionSession.NoteItem, 0, ItemTable.InventoryEnd));
        yield return Write("AllyNote", "We march at dawn");
        yield return Shot("note");
        yield return Click("AllyNote/AN_SENDOKBTN");
        yield return Until(() => ItemCount(GuildUnionSession.NoteItem) == 0, "the paper to be used up");

        yield return Hall.OpenFunctions();
        yield return Click("Guild/GD_REMOVEUNION");
        yield return Click("GFWarInfo/GFW_GDU_REMOVE_OKBTN");
        yield return Answer(Txt.Yes);
        yield return Until(() => !Game.Union.IsSameUnion(Rival) && Game.Union.OtherGuildNames() is [], "the ally's removal");
        yield return Hand.Press(Key.G);
    }

    private IEnumerator LeaveUnion()
    {
        Step("the guild joins another's union, and leaves it after a question");
        const string union = "EastWind";
        // Asked for directly, without a window. The own union must be gone before the other one's
        // invitation comes.
        Game.Union.DestroySyn();
        yield return Until(() => Game.Union.UnionIdx == 0, "the end of the own union");
        Mock("rivalunion " + union);
        yield return Answer(Txt.Yes);
        yield return Until(() => Game.Union.UnionName == union, "the other union");
        yield return Hall.OpenFunctions();
        yield return Click("Guild/GD_SECEDEUNION");
        yield return Shot("leave-union", after: 0.3f);
        yield return Answer(Txt.Yes);
        yield return Until(() => Game.Union.UnionIdx == 0, "the leaving");
        yield return Hand.Press(Key.G);
    }

    private IEnumerator MoveHome()
    {
        Step("the guild moves, and its warehouse with it");
        const int village = 12, villageKeeper = 181;
        yield return AskClerk(16, GuildPage, MovePage);
        yield return Answer(Txt.Yes);
        yield return Until(() => Guild.Location == village && !Sync.InDeal, "the new home");
        // The old keeper is tried first and must turn the hero away, because the warehouse has
        // moved with the guild.
        yield return TalkToKeeper();
        ClickLink(NpcLinkType.Open, 2);
        yield return WaitForMessage(725);
        Talk.OnNpcClose();
        yield return ToMap(village);
        yield return TalkTo(villageKeeper, 30, "the village's keeper");
        yield return Shot("village", after: 0.3f);
        ClickLink(NpcLinkType.Open, 2);
        // Being open is not enough: the storage must also have been unlocked.
        yield return Until(() => Guild.Warehouse is { IsOpen: true, StorageLocked: false }, "the warehouse");
    }
}
