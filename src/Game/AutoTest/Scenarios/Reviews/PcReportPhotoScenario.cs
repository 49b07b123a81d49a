using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>A bug report with a picture goes from the desktop to the receiver.</summary>
[Plays("pcreportphoto")]
internal sealed class PcReportPhotoScenario : BugReportScenario
{
    protected override IEnumerator Play()
    {
        Check(Loopback.ReportReceiver, "requires local report receiver");
        yield return EnterForSystems();
        yield return WriteReport("ทดสอบแนบไฟล์จาก Windows");
        AttachPicture();
        yield return Wait(() => PictureAttached, 50, "select local PNG");
        yield return Send(15, "attachment receipt");
    }
}
