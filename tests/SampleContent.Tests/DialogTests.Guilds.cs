/*
 * Lists the windows of guilds and wars, each under the name of its frame with the action that
 * opens it, and supplies the hero they need. The test looks a frame up here first; if it is found,
 * BringHero runs before the action, and the window is then searched for by the same name. A key
 * must therefore match the name of the frame that its action creates. The entries are delegates,
 * so building the table opens nothing.
 */
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.SampleContent.Tests;

public sealed partial class DialogTests
{
    // These windows are built only for a hero.
    private static readonly Dictionary<string, Action> guildWindows = new()
    {
        ["Guild"] = LegacyGuild.TestOpenMain,
        ["GuildCreate"] = LegacyGuild.OpenCreate,
        ["GuildLevelUp"] = LegacyGuild.OpenLevelUp,
        ["GuildMark"] = LegacyGuild.OpenMark,
        ["JoinOption"] = () => new JoinOptionWindow(LegacyGuild.Get()).Show(),
        ["GuildInvite"] = ShowGuildInvitation,
        ["GuildRank"] = () => new GuildRankWindow(LegacyGuild.Get()).Show(),
        ["GuildNickName"] = () => new GuildNicknameWindow(LegacyGuild.Get()).Show(),
        ["GuildNotice"] = () => new GuildNoticeWindow(LegacyGuild.Get()).Show(),
        ["GuildWarehouse"] = () => new GuildWarehouseWindow(LegacyGuild.Get()).Show(),
        ["GuildPlusTime"] = () => new PlusTimeWindow(LegacyGuild.Get()).Show(),
        ["GuildTraineeInfo"] = () => new ApplicantsWindow(LegacyGuild.Get()).Show(),
        ["GuildTrainee"] = () => new TraineeCatalogueWindow(LegacyGuild.Get(), () => { }).Show(),
        ["GuildUnionCreate"] = LegacyGuildUnion.TestOpenCreate,
        ["AllyNote"] = LegacyGuildUnion.TestOpenNote,
        ["GFWarInfo"] = LegacyGuildWar.ShowSurrend,
        ["GuildWarInfo"] = LegacyGuildWar.OpenRelation,
        ["GFWarDeclare"] = () => LegacyGuildFieldWar.TestOpenDeclare(check: false),
        ["GFWarResult"] = LegacyGuildFieldWar.TestOpenResult,

        ["GUILDWARDLG"] = ShowGuildWar,
        ["SWTimeReg"] = LegacyWarSiege.OpenTimeReg,
        ["SWProtectReg"] = () => LegacyWarSiege.TestOpen("protect"),
        ["SWInfo"] = () => LegacyWarSiege.TestOpen("info"),
        ["SWProfit"] = () => LegacyWarSiege.TestOpen("profit"),
        ["Engrave"] = () => LegacyWarSiege.TestOpen("engrave"),
        ["SWCount"] = () => LegacyWarSiege.TestOpen("count"),
        ["SWStartTime"] = () => LegacyWarSiege.TestOpen("starttime"),
        ["FortWarEngraveDlg"] = () => LegacyWarFort.TestOpen("engrave"),
        ["FortWarTimeDlg"] = () => LegacyWarFort.TestOpen("time"),
        ["FortWarWareHouseDlg"] = () => LegacyWarFort.TestOpen("ware"),
        ["GDTENTRY"] = LegacyGuildTour.ToggleMtx,
        ["GDTCANCEL"] = LegacyGuildTour.OpenCancel,
        ["GDTournament"] = () => LegacyGuildTour.TestOpenStanding(0),
        ["GDViewTournament"] = LegacyGuildTour.TestOpenBattles,
        ["EventMapCount"] = () => LegacyGuildTour.TestOpenScore(observer: true),
        ["WantNpc"] = () => LegacyWanted.TestOpenNpc(0),
    };

    /// <summary>
    /// The invitation is drawn straight onto a root made here, whose name "incoming" is not the key
    /// of its row. The callbacks are empty because the test presses nothing.
    /// </summary>
    private static void ShowGuildInvitation()
    {
        var root = Ui.CreateRoot("incoming", 15);
        // LegacyKit.Game must not be null, so this can't run before BringHero.
        GuildInvitationBox.Draw(new(root.Rt, root, () => { }, () => { }), LegacyKit.Game!.Guild.Invitation);
    }

    private static void ShowGuildWar()
    {
        // Attach comes first, so that the window is in place when TestShow fills it.
        LegacyGuildWarBig.Attach();
        LegacyGuildWarBig.TestShow();
    }

    /// <summary>
    /// The hero arrives as a packet, the way a server would announce it, so the client sets up its
    /// own state. Apart from the object id 1 the record has default values, so windows must cope
    /// with a nearly empty hero.
    /// </summary>
    private static void BringHero()
    {
        var game = new GameClient(GameLookups.All);
        var hero = new SEND_HERO_TOTALINFO { BaseObjectInfo = { dwObjectID = 1 } };
        game.OnPacket(new Packet(PacketBuilder.Build(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, hero)));
        // The delegate returns this one client at each call. It is static and outlives the test
        // until Dispose sets it back to null.
        LegacyKit.Connection = () => game;
    }
}
