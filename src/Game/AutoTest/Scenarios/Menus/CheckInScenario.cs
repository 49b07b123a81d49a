using System.Collections;
using VQ.Game.Hud;
using VQ.Net;
using Activity = VQ.Game.Hud.HudUxel.Activity;

namespace VQ.Game.AutoTests;

/// <summary>
/// The day's reward is claimed once; then the pages that are switched off, and the arena's boxes, are shown from fed markers.
/// </summary>
[Plays("checkin")]
internal sealed class CheckInScenario : ItemScenario
{
    private const int FifthGift = 53125, FifthPoints = 5;

    // For each page: what a server would answer, and a piece of what it must say then.
    private static readonly (Activity Page, string Markers, string Says)[] hidden =
    [
        (Activity.Collection, "COLH@1|0|2|0|01000000|3|12|7|2|0 COLC@4|2|10|0|50|0|1|0|80|8000:1,8007:0,11010:1 COLC@5|1|1|6|1|0|0|6|2|50049:0 COLE@",
            "3/12"),
        (Activity.Online, "OEST@17|12|2|0|0|30|4|40|9|1", "17 / 40"),
        (Activity.Bounty, "DBT@0|1|20|20|0|Boars DBT@1|1|50|12|0|Hares DBST@30|200|2|0|0 ITST@3|10|45|150|6|60|2|7|1|1", "12/50"),
        (Activity.War, "TWR@1|North|3|120|1|1 TWR@2|South|2|40|0|1 TWH@21|5|1|120", "21:05"),
        (Activity.Tower, "TWST@12|30|50|40|100|0 TWBUF@1)_Fire__2)_Ice__3)_Wind", "2) Ice"),
        (Activity.Raid, "RDMSG@Boss_73%", "Boss 73%"),
        (Activity.BattlePass, "BP@S1|3|50|350|100|2|1|0 BPT@5|1500|2|10|2500000|4 BPQ@Boars|7|20|0|0|5|1|1500|10|2|3000 BPQE@", "5/1/1k"),
    ];

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Wait(() => Hud.Badge.Claimable, 10, "the glow of a reward that waits");
        Mock("checkin 4");
        yield return Hand.Click(Need("HUD/hud/button กิจกรรม"));
        yield return Shot("hub", after: 0.2f);
        yield return Claim();

        Step("the treasure page has its answer");
        Hud.Activities.OpenActivity(Activity.Treasure);
        yield return Answered();
        Check(Sys.Activities.Feed.Treasure.Count == 1, "the treasure page has no line");
        yield return Hand.Press(Key.Escape);
        Check(!Hud.Activities.IsOpen, "Escape left the window open");

        yield return HiddenPages();
        yield return Arena();
        Check(!Sys.Lines.ChatLog.Any(entry => entry.Text.Contains(".ci", StringComparison.Ordinal)), "a dot command shows in the chat");
    }

    private static IEnumerator Answered() => Wait(() => Hud.Activities.Ready, 6, "the page's answer");

    private static bool Says(string piece) => HudUxel.ActivityTexts().Exists(text => text.Contains(piece, StringComparison.Ordinal));

    // A blank parts the markers; "_" stands for one within them.
    private static void Feed(string markers)
    {
        foreach (var marker in markers.Split(' ')) Mock("notice @" + marker.Replace('_', ' '));
    }

    private IEnumerator Claim()
    {
        Step("the fifth day's reward is given once");
        yield return Hand.Click(Need("activity panel/button เช็กอินรายวัน"));
        yield return Answered();
        yield return Pause(0.3f);
        yield return Hand.Hover(Need("day 12"));
        yield return Shot("days", after: 0.3f);
        yield return ClaimWithFullBag();
        var (gifts, gold) = (ItemCount(FifthGift), Game.World!.GoldMoney);
        yield return Hand.Click(Need("day 5"));
        yield return Wait(() => Find("day 5/claimed stamp") != null, 6, "the stamp on the fifth day");
        Check(!Hud.Badge.Claimable && Says(GameLanguage.Translate("รับรางวัลเรียบร้อย")), "the claim leaves the glow, or has no note");
        yield return Shot("claimed");

        Hud.Activities.RequestActivity(".ci claim");
        yield return Answered();
        Check(ItemCount(FifthGift) == gifts + 1 && Game.World!.GoldMoney == gold + FifthPoints, "the reward was not given exactly once");
    }

    private IEnumerator ClaimWithFullBag()
    {
        Mock("checkin 3"); // the fifth day's reward goes to the mall's bag, the fourth day's to this one
        Mock("fillbag 0");
        yield return Wait(() => Items.FreeInBag < 0, 6, "a full bag");
        Hud.Activities.RequestActivity(".ci claim");
        yield return Answered();
        yield return Pause(0.2f);
        Check(Says(GameLanguage.Translate("ช่องเก็บของไม่พอสำหรับรางวัลวันนี้")), "the page doesn't say that the bag is full");
        Check(Items.Discard(ItemTable.InventoryEnd - 1), "nothing was thrown away");
        yield return ItemOp(() => Items.FreeInBag >= 0, "room in the bag");
        Mock("checkin 4");
        Hud.Activities.Reopen();
        yield return Answered();
    }

    private IEnumerator HiddenPages()
    {
        HudUxel.ToggleActivityPage(Activity.Tower);
        Check(!Hud.Activities.IsOpen, "a page that is switched off has opened");
        Hud.Activities.EnabledPages = ~0;
        foreach (var (page, markers, says) in hidden)
        {
            Step($"the page {page}");
            HudUxel.ToggleActivityPage(page);
            Feed(markers);
            yield return Wait(() => Hud.Activities.Ready && Says(says), 6, $"\"{says}\" on the page {page}");
            yield return Shot($"{page}".ToLowerInvariant(), after: 0.2f);
        }
        Hud.Activities.CloseActivities();
    }

    private IEnumerator Arena()
    {
        Step("the arena's boxes");
        Feed("MOBACH@26,50,81 MOBACOIN@120");
        yield return Wait(() => HudUxel.MobaMenuButtons is ["MOBA Extra 1", "MOBA Extra 2"], 3, "the two arenas among three maps");
        yield return Hand.Click(Need("moba coin/button ร้านค้า"));
        yield return Wait(() => Sys.Activities.Feed.MobaShop.Count > 0, 20, "the arena's wares");
        yield return Pause(1);
        yield return Hand.Click(Need("moba menu/panel/button โจมตี"));
        Check(HudUxel.MobaMenuTitle == "สายโจมตี" && HudUxel.MobaMenuButtons.Length == 2, "the category did not lead to its wares");
        yield return Shot("arena");
        Feed("MOBAEND@0");
        yield return Wait(() => Find("moba coin") == null, 3, "the coins to go with the match");
    }
}
