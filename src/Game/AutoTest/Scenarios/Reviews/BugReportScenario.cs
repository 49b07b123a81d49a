using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The steps through the form for bug reports.</summary>
internal abstract class BugReportScenario : ReviewScenario
{
    private const string Form = "HUD/bug report/report form";

    /// <summary>A test's report must never reach the real service.</summary>
    protected static bool LocalReceiver => Uri.TryCreate(Boot.ArgValue("-vqreporturl"), UriKind.Absolute, out var url) && url.IsLoopback;

    protected static bool PictureAttached => Interactable(Form + "/button เอาภาพออก");

    private static TextField Field => NodePath.All<TextField>(Need(Form)).First();

    protected static void AttachPicture() => Click(Form + "/button แนบภาพ");

    /// <summary>The form empties its field when the receipt comes.</summary>
    protected static IEnumerator Send(float seconds, string what)
    {
        Click(Form + "/button ส่งรายงาน");
        yield return Wait(() => Field.Text == "", seconds, what);
    }

    protected IEnumerator Write(string text)
    {
        Step("write a bug report");
        Click(HudLayer + "button แจ้งบัค");
        yield return null;
        Check(Find("HUD/bug report") != null, "report form did not open");
        Field.Text = Typed(text);
    }
}
