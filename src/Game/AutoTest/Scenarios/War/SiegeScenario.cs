using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.AutoTests.GuildHall;

namespace VQ.Game.AutoTests;

/// <summary>The hero besieges and takes the castle, then sets the tax as its holder and prepares the next siege.</summary>
[Plays("siege", Limit = 300)]
internal sealed class SiegeScenario : PeopleScenario
{
    private const int Town = 17, Castle = 20, CastleSeal = 263, NpcSteward = 262, SiegePage = 6, BattlePage = 7;
    private const uint Gate = 60_001;

    private static SiegeWarSession Siege => Game.Siege;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        foreach (var order in (string[])["guild JadeHall 5", "guildregistry 7"]) Mock(order);
        yield return Until(() => Guild.Level == 5, "the guild");
        yield return Register();
        yield return BreakIn();
        yield return Engrave();
        yield return Tax();
        yield return PrepareDefence();
        yield return LeaveNoClock();
        Pass("the castle is taken, taxed and made ready for the next siege");
    }

    private static IEnumerator Proclaim()
    {
        Mock("siege open");
        yield return Until(() => Siege.State == SiegeWarSession.StateProclamation, "the proclamation");
    }

    private static IEnumerator Enter()
    {
        Mock("siege start");
        yield return AskClerk(11, SiegePage, BattlePage);
        yield return OnMap(Castle, 40, "the castle");
        yield return Until(() => Sync.TestSelectGate(Gate) && LegacyWarSiege.TimeOpen, "the gate and the clock");
    }

    private IEnumerator Register()
    {
        Step("the registration");
        yield return Proclaim();
        yield return AskClerk(14, SiegePage);
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(1034);
        yield return AskClerk(20, SiegePage);
        yield return Until(() => LegacyWarSiege.StartTimeOpen, "the schedule");
        yield return Shot("schedule", after: 0.2f);
        yield return Click("SWStartTime/SW_STARTTIME_OKBTN");
    }

    private IEnumerator BreakIn()
    {
        Step("the gate");
        yield return Enter();
        Game.Dungeon.RequestRestraint();
        yield return WaitForMessage(1032);
        var gate = Sync.Gates[Gate].Net;
        Sync.OnAttackPressed();
        yield return Wait(() => gate.Life < gate.MaxLife, 15, "a blow at the gate");
        yield return Shot("gate");
        Mock("siege breach");
        yield return Until(() => Sync.Gates.Count == 0, "the gate to fall");
    }

    private IEnumerator Engrave()
    {
        Step("one engraving is cancelled, the next takes the castle");
        yield return Warp(25_600, 27_000);
        yield return Begin();
        yield return Until(() => Find("SW_ENGRAVEGUAGE fill") is RectNode { Width: > 0 }, "the gauge to fill");
        yield return Shot("engraving", after: 1);
        yield return Click("Engrave/SW_ENGRAVECANCEL");
        yield return WaitForMessage(1013);
        Check(!LegacyWarSiege.EngraveOpen, "the gauge outlived the cancel");
        yield return Begin();
        Mock("siege engraved");
        yield return OnMap(Town, 40, "the way home");
        Check(!LegacyWarSiege.TimeOpen && Siege.MunpaName == "JadeHall", "the castle did not change hands");

        IEnumerator Begin()
        {
            Check(Sync.TalkToNpc(CastleSeal), "the castle has no seal");
            yield return Answer(Txt.Yes);
            yield return Until(() => LegacyWarSiege.EngraveOpen, "the engraving");
        }
    }

    private IEnumerator Tax()
    {
        Step("the tax shows in the shop");
        yield return TalkTo(NpcSteward, 15, "the steward");
        yield return StrengthenGate();
        Check(ClickLink(NpcLinkType.Open, 0), "the steward keeps no accounts");
        yield return Write("SWProfit", "5");
        yield return Shot("profit");
        yield return Click("SWProfit/SW_TAXCHANGE_OKBTN");
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(1022, 5);
        yield return Warp(18_800, 35_600);
        yield return TalkTo(NpcPotions, 15, "the healer");
        ClickLink(NpcLinkType.Open, 0);
        yield return Until(() => Sys.Shop.IsOpen, "the shop");
        var potion = ItemDb.Get(Sys.Shop.Goods[0].ItemIdx)!;
        var listed = ShopRules.ListedPrice(potion, true);
        Check(listed >= 20 && ShopRules.BuyPrice(potion, true) == listed + listed / 20, "the price bears no tax");
        Sys.Shop.OnShopClose();
        if (ItemUi.InventoryOpen) ItemUi.ToggleInventory();
    }

    private IEnumerator StrengthenGate()
    {
        const int owned = 5_000_000, price = 1_000_000;
        yield return SetMoney(owned);
        var line = NodePath.ButtonsSaying(Find("Npc Talk"), Talk.TalkLinkText(LinkOf(NpcLinkType.Open, 1))).First();
        yield return Hand.Click(line, times: 2);
        yield return Until(() => NodePath.LabelThat(Find(ConfirmBox), text => text.Contains("1,000,000", StringComparison.Ordinal)) != null,
            "the question with its price");
        yield return Shot("gate-price", after: 0.5f);
        Check(Money == owned, "a double click on the line has paid for the gate");
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(1179);
        yield return Until(() => Money == owned - price, "the payment");
    }

    private IEnumerator PrepareDefence()
    {
        Step("the holder names the hour and accepts a helper");
        yield return Proclaim();
        Mock("siegeguilds");
        yield return AskClerk(7, SiegePage, BattlePage);
        yield return Write("SWTimeReg", "21", field: 3);
        yield return Shot("hour");
        yield return Click("SWTimeReg/SW_TIMEREG_OKBTN");
        yield return AskClerk(8, SiegePage, BattlePage);
        yield return Click("SW_PROTECTREG_LIST/row 1");
        yield return Shot("proposals");
        yield return Click("SWProtectReg/SW_PROTECTREG_OKBTN");
        yield return Answer(Txt.Yes);
        Siege.AskTimeInfo();
        yield return Click("SWStartTime/SW_STARTTIME_OKBTN");
        Check(SiegeTimes.THour(Siege.SiegeTime) == 21, "the hour was not taken");
        yield return AskClerk(10, SiegePage);
        yield return Until(() => LegacyWarSiege.InfoOpen && Siege is { DefenceNames.Count: 2, AttackNames.Count: 3 }, "both sides");
        yield return Shot("sides", after: 0.2f);
        yield return Click("SWInfo/SW_INFOCLOSEBTN");
    }

    private IEnumerator LeaveNoClock()
    {
        Step("the clock does not outlast a logout");
        yield return Enter();
        yield return LogInAgain();
        Check(Game.MapNum == Town && !LegacyWarSiege.TimeOpen, "the clock is shown in town");
    }
}
