using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The dialogs that belong to no window in particular: the short notice, and one that shows every control.</summary>
public sealed class DialogMaker : IMaker
{
    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new("the notice", () => Notice().Write(files)),
        new("the sample dialog", () => Sample().Write(files)),
    ];

    private static Dialog Notice()
    {
        const int width = 223, height = 32;
        var dialog = new Dialog("JackFlash", width, height);
        // The client asks for this picture by its old place.
        dialog.Ground("notice", SKRectI.Create(522, 988, width, height), (canvas, area) => KitPieces.TitleBand(canvas, area, 1.2f));
        return dialog;
    }

    private static Dialog Sample()
    {
        var dialog = new Dialog("Sample", "ตัวอย่างหน้าต่าง", 360, 330);
        dialog.Text(18, 38, 120, "ชื่อ");
        dialog.Edit("SAMPLE_NAME", 70, 38, 180);
        dialog.Button("SAMPLE_FIND", 260, 38, 82, "ค้นหา", "ค้นหาตามชื่อ");
        dialog.List("SAMPLE_LIST", 18, 70, 324, 112);
        dialog.Check("SAMPLE_ONLY", 18, 192);
        dialog.Text(42, 191, 200, "แสดงเฉพาะผู้ที่ออนไลน์");
        dialog.Cells("SAMPLE_ITEMS", 14, 216, 5, 1);
        dialog.Text(250, 226, 50, "เงิน");
        dialog.Value("SAMPLE_MONEY", 250, 244, 92);
        dialog.Button("SAMPLE_OK", 92, 290, 84, "ตกลง", jade: true);
        dialog.Button("SAMPLE_CANCEL", 184, 290, 84, "ยกเลิก");
        return dialog;
    }
}
