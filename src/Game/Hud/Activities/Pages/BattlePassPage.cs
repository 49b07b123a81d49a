/*
 * Shows the season and its quests from the Feed, which holds all the server data; the page itself
 * keeps only the chosen tab, the page within it and the time of the last poll. Open sends the
 * first request through the window, and the BPQE marker counts as its answer. From then on Tick
 * repeats the request through DotCommands. Draw builds everything anew from the Feed, so the quest
 * list may differ in length from one drawing to the next.
 */
namespace VQ.Game.Hud;

/// <summary>The season's tier, and its daily, weekly and monthly quests. It requests new data every few seconds.</summary>
internal sealed class BattlePassPage(ActivityWindow window) : ActivityPage(window)
{
    private const int QuestsAPage = 7, FullRow = 11;
    private const double PollInterval = 3; // seconds

    private static readonly string[] tabs = ["รายวัน", "รายสัปดาห์", "รายเดือน"];

    private int bpTab, bpPage;
    private double lastPoll;

    public override string NoAnswer => "Battle Pass ปิดอยู่ (เซิร์ฟเวอร์ไม่ตอบ)";

    private bool Platinum => Feed.BpPremium >= 1;

    /// <summary>
    /// Integer division cuts the rest off rather than rounding: 1999 gives "1k" and 1,500,000 gives
    /// "1m".
    /// </summary>
    public static string Kilo(int v) => v switch { < 1000 => $"{v}", < 1_000_000 => $"{v / 1000}k", _ => $"{v / 1_000_000}m" };

    public override void Open()
    {
        lastPoll = Clock.Unscaled;
        Window.RequestActivity(".bp ui");
    }

    public override bool TakeMarker(Marker m) => m.Tag == "BPQE" && Answered();

    public override void Tick()
    {
        // lastPoll moves on whether or not the command is queued, so a refused poll waits a full
        // interval. ActSay drops a duplicate, so a slow chat does not pile these requests up.
        if (!Feed.BpOn || Clock.Unscaled - lastPoll <= PollInterval) return;
        lastPoll = Clock.Unscaled;
        DotCommands.ActSay(".bp ui");
    }

    protected override void Draw()
    {
        if (!Feed.BpOn)
        {
            Caption("Battle Pass ปิดอยู่", Left, 110, Wide, 40, 20);
            return;
        }
        AddSeason();
        foreach (var (t, name) in tabs.Index())
            Button((t == bpTab ? "• " : "") + name, Left + 186 * t, 154, 180, 36, Turn(() => ShowTab(t)));

        // A row needs 11 fields because AddQuest reads up to field 10. Field 4 holds the tab's
        // index, 0 to 2.
        var quests = Feed.BpQuests.FindAll(quest => quest.Length >= FullRow && Marker.Field(quest, 4) == bpTab);
        // Rounds up: 15 quests give (15 + 6) / 7 = 3 pages, and none still gives one. The clamp
        // below then holds when a poll brings a shorter list.
        var pages = Math.Max(1, (quests.Count + QuestsAPage - 1) / QuestsAPage);
        bpPage = Math.Clamp(bpPage, 0, pages - 1);
        foreach (var (r, quest) in quests.Skip(bpPage * QuestsAPage).Take(QuestsAPage).Index()) AddQuest(quest, 208 + 36 * r);
        var done = quests.Count(quest => Marker.Field(quest, 3) != 0);
        Caption($"ครบ {done}/{quests.Count}  ·  รางวัล: ธรรมดา | PLATINUM (โกล/พ้อย/วอน)", 24, 444, 400, 26, 14, Ui.TextDim,
            TextAlign.MiddleLeft);
        // Turn returns an action, so the last brackets run it at once with the page that the pager
        // hands over.
        if (pages > 1) Pager(430, 444, 146, 28, bpPage, pages, to => Turn(() => bpPage = to)());
        var waiting = Feed.BpFree > 0 || Platinum && Feed.BpPrem > 0;
        // The claim stands first in the combined delegate, so the data asked for after it can
        // already reflect it.
        Button("รับรางวัลทั้งหมด", 160, BottomRow, 280, 46, When(waiting, Say(".bp claimui") + Say(".bp ui")));
    }

    private void ShowTab(int tab)
    {
        // The page goes back to the first because each tab has its own number of pages.
        bpTab = tab;
        bpPage = 0;
    }

    private void AddSeason()
    {
        Caption($"ซีซั่น {Feed.BpSeason}   Tier {Feed.BpTier}/{Feed.BpMaxTier}   XP {Feed.BpXp}", Left, 60, Wide, 28, 18, Ui.Gold);
        // XP counts from the season's start, so the tiers already passed are taken off: 340 XP in
        // tier 3 at 100 a tier fills (340 - 300) / 100 = 0.4. The cast to float also prevents a
        // whole-number division.
        Bar(24, 90, 546, 8, (Feed.BpXp - (float)Feed.BpTier * Feed.BpXpPerTier) / Feed.BpXpPerTier, Color.Bytes(95, 165, 240));
        var state = Platinum ? $"สถานะ: PLATINUM (เหลือ {Feed.BpPremium} วัน)" : "สถานะ: FREE";
        Caption($"{state}   รอรับ ธรรมดา {Feed.BpFree} · PLATINUM {(Platinum ? $"{Feed.BpPrem}" : "-")}", Left, 102, Wide, 24, 15);
        Caption($"รางวัลต่อ Tier {Tier(0)}  |  PLATINUM {Tier(3)}", Left, 126, Wide, 24, 14, Ui.TextDim);

        string Tier(int first)
        {
            // Reads three entries from first on, so the array must hold at least six: 0 to 2 for
            // everyone, 3 to 5 for PLATINUM.
            var reward = Feed.BpTierReward;
            return $"{reward[first]} โกล {Kilo(reward[first + 1])} วอน {reward[first + 2]} พ้อย";
        }
    }

    private void AddQuest(string[] quest, float y)
    {
        // At least 1, because the bar divides by it. Whether the quest is done comes from field 3,
        // not from comparing progress with target.
        var target = Math.Max(1, At(2));
        var done = At(3) != 0;
        var progress = Math.Min(At(1), target);
        Cell(quest[0], 24, 198, done ? Ui.Good : Ui.TextMain, TextAlign.MiddleLeft);
        Bar(228, y, 110, 8, done ? 1 : (float)progress / target, done ? Color.Bytes(102, 238, 140) : Color.Bytes(70, 200, 105, 220));
        Cell(done ? "ครบ" : $"{progress}/{At(2)}", 340, 58, Ui.TextMain);
        Cell(Rewards(5), 400, 84, Ui.TextMain);
        Cell(Rewards(8), 488, 88, Platinum ? Color.Bytes(224, 204, 255) : Color.Bytes(138, 132, 160));

        int At(int field) => Marker.Field(quest, field);

        string Rewards(int first) => $"{Kilo(At(first))}/{Kilo(At(first + 1))}/{Kilo(At(first + 2))}";

        // The text box is 32 high and starts 12 above y, which centres it on the 8-high bar drawn
        // at y.
        void Cell(string text, float x, float width, Color color, TextAlign align = TextAlign.MiddleCenter) =>
            Caption(text, x, y - 12, width, 32, 15, color, align);
    }
}
