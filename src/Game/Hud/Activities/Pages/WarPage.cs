/*
 * Draws the daily attack from the war fields in Feed, which Open asks for and a TWH marker
 * answers, and offers the ranking and the way in or out.
 */
namespace VQ.Game.Hud;

/// <summary>The titans' daily attack: when it begins, and how the eight villages stand.</summary>
internal sealed class WarPage(ActivityWindow window) : ActivityPage(window)
{
    public override bool NeedsNoAnswer => Feed.WarSeen || Feed.WarLines.Count > 0;

    /// <summary>
    /// With neither WarSeen nor lines it says that it is loading; with lines alone it points to the
    /// battlefield. Otherwise hour 9 and minute 5 give 09:05, and the village part needs a number
    /// from 1 up.
    /// </summary>
    private string Heading => !Feed.WarSeen ? Feed.WarLines.Count == 0 ? "กำลังโหลด..." : "ตารางหมู่บ้านดูได้ในสมรภูมิไททัน"
        : $"หุ่นบุกทุกวัน {Feed.WarHour:00}:{Feed.WarMin:00}"
            + (Feed.WarMyVillage >= 1 ? $"   หมู่บ้านของคุณ {Feed.WarMyVillage} · {Feed.WarMyPoint} แต้ม" : "");

    public override void Open() => Window.RequestActivity(".war ui");

    public override bool TakeMarker(Marker m) => m.Tag == "TWH" && Answered();

    protected override void Draw()
    {
        Caption(Heading, Left, 62, Wide, 32, 18);
        foreach (var (i, village) in Feed.WarVillages.Index()) AddVillage(i + 1, village, 98 + 32 * i);
        Lines(Feed.WarLines, 2, 362, 22, 15);
        Button("อันดับ", Left, 410, 180, 42, Say(".war rank"));
        Button(Feed.WarSeen ? "ออกจากสมรภูมิไททัน" : "เข้าสู่ไททันบุกเมือง", 210, 410, 366, 42, EnterOrLeave);
    }

    private void AddVillage(int number, ActivityFeed.WarVillage? village, float y)
    {
        // Null and unowned entries both fail this pattern and keep their numbered row.
        if (village is not { Owned: true, Alive: var alive })
        {
            Caption($"{number}) - ว่าง -", 30, y, 420, 30, 17, Ui.TextDim, TextAlign.MiddleLeft);
            return;
        }
        var line = $"{number}) {village.Name}  Lv{village.Level}  {village.Points} แต้ม";
        Caption(line, 30, y, 420, 30, 17, alive ? Ui.TextMain : Ui.Bad, TextAlign.MiddleLeft);
        Caption(alive ? "ปกติ" : "แตก", 460, y, 104, 30, 17, alive ? Ui.Good : Ui.Bad, TextAlign.MiddleRight);
    }

    private void EnterOrLeave()
    {
        // Entering and leaving send the same command; only the button's label differs. The window
        // stays open on failure, so that the note can be read.
        if (DotCommands.ActSay(".war enter")) Window.CloseActivities();
        else Window.Note("ส่งคำขอไม่ได้");
    }
}
