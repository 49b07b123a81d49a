using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Each kind of war, from its declaration to the way home.</summary>
[Plays("wars", Limit = 300)]
internal sealed class WarsScenario : GuildScenario
{
    private const int Town = 17, Castle = 20, Fort = 26, Court = 28, Field = 30, CastleSeal = 263;
    private const uint Gate = 60_001;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        foreach (var order in (string[])["guild JadeHall 5", "guildmembers 4", "guildregistry 5"]) Mock(order);
        yield return Until(() => Guild.MemberCount == 5, "the guild");
        yield return Siege();
        yield return FortWar();
        yield return Tournament();
        yield return GuildWar();
        yield return Popups();
        Pass("a castle and a fort taken, a battle won, a guild war seen through");
    }

    private static IEnumerator Arrive(int map) => OnMap(map, 40, $"map {map}");

    private IEnumerator Yes() => Answer("ใช่");

    private IEnumerator Siege()
    {
        Step("siege");
        Mock("siege open");
        yield return Until(() => Game.Siege.State == SiegeWarSession.StateProclamation, "the proclamation");
        Game.Siege.AttackRegist();
        Game.Siege.AskGuildList();
        Game.Siege.AskTimeInfo();
        yield return Until(() => LegacyWarSiege.StartTimeOpen && Game.Siege.AttackNames is ["JadeHall"], "the lists");
        yield return Shot("siege lists");
        LegacyWarSiege.TestCloseAll();
        Mock("siege start");
        yield return AskClerk(11, 6, 7);
        yield return Arrive(Castle);
        yield return Until(() => Sync.TestSelectGate(Gate) && LegacyWarSiege.TimeOpen, "the gate and the clock");
        var gate = Sync.Gates[Gate].Net;
        Sync.OnAttackPressed();
        yield return Wait(() => gate.Life < gate.MaxLife, 15, "a blow at the gate");
        yield return Shot("gate");
        Mock("siege breach");
        yield return Until(() => Sync.Gates.Count == 0, "the gate to fall");
        yield return Warp(25_600, 27_000);
        Check(Sync.TalkToNpc(CastleSeal), "the castle has no seal");
        yield return Yes();
        yield return Until(() => LegacyWarSiege.EngraveOpen, "the engraving");
        yield return Pause(1);
        yield return Shot("engraving");
        Mock("siege engraved");
        yield return Arrive(Town);
        Check(!LegacyWarSiege.TimeOpen && Game.Siege.MunpaName == "JadeHall", "the castle did not change hands");
        Sys.WarNpcs.CastleNpc(0);
        yield return Write("SWProfit", "5");
        yield return Shot("profit");
        yield return Click("SWProfit/SW_TAXCHANGE_OKBTN");
        yield return Yes();
        yield return Until(() => Game.Siege.TaxForBuy(1000) == 1050, "the tax");
    }

    private IEnumerator FortWar()
    {
        Step("fort war");
        Mock("fortwar start");
        yield return Yes();
        yield return Arrive(Fort);
        yield return Until(() => Sync.TalkToNpc(FortWarSession.SymbolUniqueStart), "a seal");
        yield return Yes();
        yield return Until(() => LegacyWarFort.EngraveOpen && LegacyWarFort.TimeOpen, "the engraving");
        yield return Shot("fort");
        Mock("fortwar engraved");
        yield return Until(() => Game.FortWar.GuildIdx == Guild.HeroGuild, "the fort");
        Mock("fortwar end");
        yield return Arrive(Town);
        yield return Warp(13_600, 39_400);
        LegacyWarFort.WarehouseEntry(5);
        yield return Until(() => LegacyWarFort.WareOpen, "the warehouse");
        yield return Shot("warehouse");
        yield return Click("FortWarWareHouseDlg/cell 0", button: 1);
        yield return Yes();
        yield return Until(() => Game.FortWar.Warehouse.Ware.Count == 0, "the spoils to be taken");
        LegacyWarFort.CloseWare();
        ItemUi.ToggleInventory();
    }

    private IEnumerator Tournament()
    {
        Step("tournament");
        Sys.WarNpcs.GuildTourNpc(2);
        yield return Click("GDTENTRY/GDT_ENTRYBTN");
        yield return Shot("registration");
        yield return Yes();
        yield return Told(972, 1);
        Mock("gtourguilds");
        Mock("gtour start");
        yield return Pause(1);
        Sys.WarNpcs.GuildTourNpc(6);
        yield return Click("GDViewTournament/battle 0");
        yield return Shot("battles");
        yield return Click("GDViewTournament/GDT_VIEWCANCELBTN");
        Sys.WarNpcs.GuildTourNpc(5);
        yield return Arrive(Court);
        yield return Until(() => LegacyGuildTour.ScoreOpen && Game.GTour.Score[0] == 1, "the score");
        yield return Shot("court");
        Mock("gtour next");
        yield return Arrive(Town);
        Sys.WarNpcs.GuildTourNpc(4);
        yield return Click("GDTournament/GDT_AGROUP_PUSHUPBTN");
        Check(!LegacyGuildTour.ScoreOpen && Game.GTour.Standings[0].Rank == 4, "the battle was not won");
        yield return Shot("standings");
        LegacyGuildTour.TestCloseAll();
    }

    private IEnumerator GuildWar()
    {
        Step("guild war");
        Mock("guildwar start");
        yield return Yes();
        yield return Arrive(Field);
        yield return Until(() => LegacyGuildWarBig.WindowOpen, "the score");
        LegacyGuildWarBig.TestShow();
        yield return Shot("guild war");
        Mock("guildwar end");
        yield return Arrive(Town);
    }

    private IEnumerator Popups()
    {
        Step("pop-ups");
        Mock("ptour open");
        Mock("rally on");
        yield return Until(() => LegacyRight.TourPopupShown, "the offer");
        yield return Shot("popups");
        Game.Chat.Say(".tour join");
        yield return Until(() => !LegacyRight.TourPopupShown, "the offer to close");
        Mock("ptour pair");
        Game.Chat.Say(".tour bracket");
        yield return Until(() => LegacyRight.BracketOpen, "the bracket");
        yield return Shot("bracket");
    }
}
