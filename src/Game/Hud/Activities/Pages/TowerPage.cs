/*
 * Draws the tower values, buff offers and text lines found in Feed, and sends clicks back as
 * .tower commands; Open requests the data, and four marker tags count as its answer.
 */
namespace VQ.Game.Hud;

/// <summary>The hero's floors in the tower, and the choice of a buff for the next one.</summary>
internal sealed class TowerPage(ActivityWindow window) : ActivityPage(window)
{
    public override void Open() => Window.RequestActivity(".tower");

    public override bool TakeMarker(Marker m) => m.Tag is "TWST" or "TWRW" or "TWMSG" or "TWBUF" && Answered();

    protected override void Draw()
    {
        // Needs at least six values in this order. With fewer, the hint to enter the tower and
        // refresh takes their place.
        if (Feed.Tower is [var week, var ever, var top, var gold, var limit, var pet, ..])
        {
            Caption($"ชั้นสูงสุดสัปดาห์นี้ {week}/{top}   ตลอดกาล {ever}", Left, 66, Wide, 32, 19);
            Caption($"โกลวันนี้ {gold}/{limit}", Left, 98, Wide, 30, 17);
            var title = pet >= 1 ? "รับสัตว์เลี้ยง: " + ItemDb.Name(pet) : "ไม่มีสัตว์เลี้ยงค้างรับ";
            Button(title, 120, 134, 360, 42, When(pet >= 1, Request(".tower claim")));
        }
        else Caption("เข้าไปในหอคอยท้าทาย / อารีน่าเงา (ทางเข้าดันเจี้ยน) แล้วกดรีเฟรช", Left, 66, Wide, 60, 17);

        if (Feed.TowerBuffs.Length == 3)
        {
            Caption("เลือกบัฟชั้นนี้", Left, 182, Wide, 30, 18, Ui.Gold);
            foreach (var (i, buff) in Feed.TowerBuffs.Index())
                Button($"{i + 1}) {buff}", Left + 186 * i, 214, 180, 52, () => Choose(i + 1));
        }
        Lines(Feed.TowerLines, 5, 274, 36, 16);
    }

    private void Choose(int buff)
    {
        DotCommands.ActSay($".tower buff {buff}");
        // Without three offers Draw leaves the buff buttons out, so a choice can't be repeated
        // from a redrawn page.
        Feed.TowerBuffs = [];
        Feed.Version++;
    }
}
