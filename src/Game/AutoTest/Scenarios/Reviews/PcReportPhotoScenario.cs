using System.Collections;
using static VQ.Game.AutoTests.ReportForm;

namespace VQ.Game.AutoTests;

/// <summary>A bug report with a picture goes from the desktop to the receiver.</summary>
[Plays("pcreportphoto")]
internal sealed class PcReportPhotoScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        Check(Loopback.ReportReceiver, "requires local report receiver");
        yield return EnterForSystems();
        yield return With<ReportForm>().Fill("ทดสอบแนบไฟล์จาก Windows");
        AttachPicture();
        yield return Wait(() => PictureAttached, 50, "select local PNG");
        yield return Send(15, "attachment receipt");
    }
}
