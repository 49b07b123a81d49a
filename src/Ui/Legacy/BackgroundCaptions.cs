namespace VQ.UiKit;

/// <summary>Thai captions over those backgrounds of dialogs that have room for words, but none in the picture.</summary>
public static class BackgroundCaptions
{
    public const int BattleBegins = 60, BattleWon = 61, BattleLost = 62, BattleDrawn = 76;

    private const float SmallestText = 6;

    // By picture value, as the documents write it. Places are pixels of the picture, y down from its top.
    private static readonly Dictionary<string, Region[]> bySprite = new()
    {
        ["( 333 421 477 720 589 )"] =
        [
            new("สกิล", 65, 29, 35, 21),
            new("ฝึกฝน", 59, 51, 42, 22),
            new("ขั้น", 238, 50, 23, 22),
        ],
        ["( 372 0 0 1024 640 )"] =
        [
            new("ค่ายกลปาร์ตี้", 418, 28, 187, 41, 32),
            new("ล็อก", 323, 322, 42, 23, 16),
            new("ใช้ค่ายกล", 755, 461, 138, 41, 30),
            new("รีเซ็ตตำแหน่ง", 764, 529, 119, 28, 19),
        ],
        ["( 373 0 0 1024 640 )"] =
        [
            new("ค่ายกลกิลด์", 419, 40, 188, 43, 32),
            new("ค่ายกลกิลด์", 782, 116, 99, 26, 18),
            new("ล็อก", 350, 335, 35, 21, 15),
            new("ใช้ค่ายกล", 772, 496, 114, 39, 26),
            new("รีเซ็ตตำแหน่ง", 783, 567, 97, 26, 18),
        ],
        ["( 21 0 0 250 413 )"] =
        [
            new("ไอดี", 17, 31, 31, 17),
            new("ชื่อ", 64, 27, 35, 20),
            new("เลเวล", 58, 50, 41, 21),
            new("ขั้น", 155, 50, 28, 21),
            new("กิลด์", 11, 95, 32, 19),
            new("ฐานะ", 149, 95, 34, 19),
            new("ระดับ", 10, 115, 34, 19),
            new("ชื่อเสียง", 144, 115, 39, 19),
            new("ชื่อร้าย", 9, 134, 35, 19),
            new("จุติ", 149, 134, 34, 19),
            new("สถานะตัวละคร", 61, 155, 126, 25, 17),
            new("กาย", 12, 184, 31, 19),
            new("ว่องไว", 6, 214, 37, 20),
            new("กำลัง", 10, 245, 33, 20),
            new("ชีพจร", 7, 275, 36, 19),
            new("โจมตีใกล้", 107, 179, 62, 18),
            new("คริติคอล", 107, 197, 62, 17),
            new("โจมตีไกล", 107, 215, 62, 19),
            new("รัศมี", 124, 235, 45, 18),
            new("พลังชีวิต", 107, 253, 62, 18),
            new("พลังป้องกัน", 99, 271, 70, 19),
            new("พลังลมปราณ", 94, 290, 75, 19),
            new("เกราะป้องกัน", 94, 309, 75, 19),
            new("แต้มที่มี", 24, 334, 53, 20),
            new("ต้านไฟ", 23, 357, 46, 18),
            new("ต้านน้ำ", 23, 376, 46, 17),
            new("ต้านไม้", 23, 392, 46, 15),
            new("ต้านโลหะ", 128, 357, 52, 18),
            new("ต้านดิน", 128, 376, 52, 17),
        ],
    };

    private readonly record struct Region(string Text, int X, int Y, int Width, int Height, int Size = 12);

    /// <summary>Lays the captions over a picture, if there are any for it. They follow the picture's scale.</summary>
    public static void Add(RectNode picture, string sprite, Vector2 size)
    {
        if (!bySprite.TryGetValue(sprite, out var regions)) return;
        foreach (var region in regions)
        {
            var label = Ui.Label(picture, region.Text, region.Size, Ui.TextMain, TextAlign.MiddleCenter, wrap: true);
            label.CutsOff = true;
            label.BestFit = (SmallestText, region.Size);
            var min = new Vector2(region.X, size.Y - region.Y - region.Height) / size;
            var max = new Vector2(region.X + region.Width, size.Y - region.Y) / size;
            label.Rt.Set(min, max, new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        }
    }

    /// <summary>The big word over a fight, on an overlay of 1024 x 768.</summary>
    /// <param name="id">Any other than the three named ones is a draw.</param>
    public static LocalizedLabel BattleTitle(Node parent, int id)
    {
        var text = id switch { BattleBegins => "เริ่มประลอง", BattleWon => "ชนะ", BattleLost => "แพ้", _ => "เสมอ" };
        var title = Ui.Outline(Ui.Label(parent, text, 48, Ui.Gold, TextAlign.MiddleCenter), 1);
        Ui.Box(title.Rt, 256, 32, 512, 128);
        return title;
    }
}
