using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The steps through the form for bug reports.</summary>
internal sealed class ReportForm : WorldScenario
{
    private const string Form = "HUD/bug report/report form";

    public static bool PictureAttached => Interactable(Form + "/button เอาภาพออก");

    private static TextField Field => NodePath.All<TextField>(Need(Form)).First();

    public static void AttachPicture() => Trigger(Form + "/button แนบภาพ");

    /// <summary>Sends the form, and waits for the receipt, after which the form clears its field.</summary>
    public static IEnumerator Send(float seconds, string what)
    {
        Trigger(Form + "/button ส่งรายงาน");
        yield return Wait(() => Field.Text == "", seconds, what);
    }

    public IEnumerator Fill(string text)
    {
        Step("write a bug report");
        Trigger(HudLayer + "button แจ้งบัค");
        yield return null;
        Check(Find("HUD/bug report") != null, "report form did not open");
        Field.Text = MarkTyped(text);
    }
}
