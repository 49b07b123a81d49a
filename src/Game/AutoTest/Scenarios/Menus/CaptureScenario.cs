using System.Collections;
using VQ.Game.Capture;

namespace VQ.Game.AutoTests;

/// <summary>A bug report is written and sent while the screen is recorded.</summary>
[Plays("capture")]
internal sealed class CaptureScenario : WorldScenario
{
    private const string Form = "report form/";
    private const int FrameCountAt = 48; // in the file

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        GameVideo.Toggle();
        var begun = Clock.Unscaled;
        yield return Report();

        Step("the video is as long as all that took");
        yield return Pause(1);
        var taken = GameVideo.Frames;
        var seconds = 0.0;
        // A frame is taken at the end of the step before the one that sees it.
        while (GameVideo.Frames == taken)
        {
            seconds = Clock.Unscaled - begun;
            yield return null;
        }
        GameVideo.Toggle();
        var file = File.ReadAllBytes(GameVideo.LastPath);
        var frames = BitConverter.ToInt32(file, FrameCountAt);
        Check(!GameVideo.Recording && Math.Abs(frames / 12.0 - seconds) < 1, $"{frames} frames for {seconds:0.0} s");
        var first = Picture.Decode(file.AsSpan(file.AsSpan().IndexOf("00dc"u8) + 8));
        Check(first is { Width: 960, Height: 540 } && first[480, 270].R > 0.05f, "the video's first picture is missing or black");
    }

    private static IEnumerator Told(string text) => Wait(
        () => Need("report form").Children.Any(child =>
            child.Get<Label>()?.Text.StartsWith(GameLanguage.Translate(text), StringComparison.Ordinal) ?? false),
        10, $"\"{text}\" in the form");

    private IEnumerator Report()
    {
        Step("an empty report is refused, a whole one gets its receipt");
        yield return Hand.Click(Need("HUD/hud/button แจ้งบัค"));
        yield return Hand.Click(Need(Form + "button ส่งรายงาน"));
        yield return Told("กรุณาพิมพ์รายละเอียดก่อนส่ง");
        var field = Need(Form + "input พบปัญหาอะไร และเกิดขึ้นตอนไหน");
        yield return Hand.Click(field);
        yield return Hand.Type(MarkTyped(
            "หมูป่าเดินทะลุกำแพงด้านทิศใต้ของลานเมือง แล้วไม่กลับมาอีกเลย ลองเข้าเกมใหม่แล้วก็ยังเป็นเหมือนเดิม"));
        yield return Hand.Click(Need(Form + "button แนบภาพ"));
        yield return Told("แนบภาพแล้ว 1 รูป");
        yield return Shot("form");
        yield return Hand.Click(Need(Form + "button ส่งรายงาน"));
        yield return Told("รับรายงานแล้ว เลขที่");
        Check(field.Get<TextField>()!.Text == "", "the sent text stays in the form");
    }
}
