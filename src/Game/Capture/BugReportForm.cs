/*
 * Shows a form over the HUD, takes an optional picture of the screen and posts both as JSON. Open
 * builds the form unless one is alive; the buttons then start Capture or Submit, which run over
 * several frames and mark themselves with the flags picking and sending. Every change ends in
 * Status, which sets the notice and works out from those flags and the photo which controls can be
 * used. The flags must therefore be changed before Status is called.
 */
using System.Collections;
using System.Text.Json;
using VQ.Game.Hud;
using VQ.Net;

namespace VQ.Game.Capture;

/// <summary>
/// The form in which a player reports a problem, with an optional picture of the screen. The web service answers with a receipt.
/// </summary>
public sealed class BugReportForm : Component
{
    public const string NodeName = "bug report";

    /// <summary>
    /// Added to the configured service address after its trailing slashes are cut. An address from
    /// the command line is used as it stands, without this path.
    /// </summary>
    private const string ServicePath = "/api/bug-reports";
    private const int Order = 15, MostLetters = 3000, ReceiptLetters = 8;
    /// <summary>
    /// HTTP status codes: 201 is the only answer taken as success, and 429 gets its own notice
    /// asking the player to wait.
    /// </summary>
    private const int Created = 201, TooMany = 429;
    private const double TimeoutSeconds = 30;

    private Report report = new();
    private TextField message = null!;
    private Label notice = null!;
    private Ui.Btn attach = null!, clear = null!, submit = null!;
    /// <summary>
    /// Null while no picture is attached, which also keeps the remove button off.
    /// </summary>
    private string? photo;
    private bool sending, picking;

    private bool Idle => !sending && !picking;

    /// <summary>Address that reports are sent to; null if none is configured.</summary>
    private static string? Address => Boot.ArgValue("-vqreporturl") is { Length: > 0 } named ? named
        : Deployment.Current.ReportAddress is { Length: > 0 } service ? service.TrimEnd('/') + ServicePath
        : null;

    public static void Open(RectNode parent)
    {
        // The pattern covers both a missing node and one that is still found but no longer alive,
        // so the form can be opened again right after closing.
        if (parent.Find(NodeName) is not { Alive: true }) HudKit.Overlay(parent, NodeName, Order).Add<BugReportForm>().Build();
    }

    /// <param name="picture">As <see cref="ReportPicture"/> gives it; empty when none was chosen.</param>
    public void OnPicked(string picture)
    {
        picking = false;
        // A cancelled or failed capture keeps the earlier picture. "!full" shows the notice "full"
        // and leaves photo as it was, while any other text that isn't empty replaces it.
        if (picture is not ("" or ['!', ..])) photo = picture;
        Status(picture switch
        {
            "" => photo != null ? "ใช้ภาพที่แนบไว้" : "ยกเลิกการเลือกภาพ",
            ['!', .. var error] => error,
            _ => "แนบภาพแล้ว 1 รูป",
        });
    }

    protected override void OnFrame()
    {
        if (WindowMover.TryTakeEscape(Rt)) Close();
    }

    private static string? ReceiptOf(HttpRequest request)
    {
        try
        {
            // The body is read only for status 201. Any other status, a missing id, an id that
            // isn't a GUID or malformed JSON all end as null, which Submit treats as not sent.
            var id = request.Status == Created ? JsonSerializer.Deserialize<Receipt>(request.Body, JsonSerializerOptions.Web)?.Id : null;
            return Guid.TryParse(id, out _) ? id : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void Build()
    {
        // Hero and map are taken once, when the form opens, so a later map change isn't reported.
        // Without a world they stay "" and 0.
        if (HudPanel.Game?.World is { } hero) report = report with { Hero = hero.HeroName, Map = hero.MapNum };
        HudKit.Dim(Node, "dim", 0.52f);
        var panel = HudKit.Hang(Ui.ClassicPanel(Node, "report form").Rt, HudKit.Centre, 0, 0, 564, 416);
        WindowMover.Window(panel, "bug form", 62);
        MenuSymbol.Heading(HudKit.Text(panel, "แจ้งบัค", 30, Ui.Gold, TextAlign.MiddleLeft, new Rect(23, 12, 400, 47)),
            MenuSymbol.Shape.Mail);
        HudKit.Close(panel, new Rect(505, 12, 42, 42), Close);

        message = Ui.Input(panel, "พบปัญหาอะไร และเกิดขึ้นตอนไหน", limit: MostLetters, fontSize: 20);
        message.Multiline = true;
        Ui.Box(message.Rt, 22, 73, 520, 165);
        // The typed text and the placeholder get the same layout, so typing begins where the hint
        // stood.
        foreach (var label in (Label[])[message.Label!, (Label)message.Placeholder!])
        {
            label.Align = TextAlign.UpperLeft;
            label.Wraps = true;
            Ui.Stretch(label.Rt, 14, 8, 14, 8);
        }
        notice = HudKit.Text(panel, "", 17, Ui.TextMain, TextAlign.MiddleLeft, new Rect(24, 300, 516, 49));
        attach = Add("แนบภาพ", 19, new Rect(22, 250, 150, 45), () => Start(Capture()));
        clear = Add("เอาภาพออก", 18, new Rect(181, 250, 150, 45), RemovePicture);
        submit = Add("ส่งรายงาน", 21, new Rect(338, 354, 205, 46), () => Start(Submit()), jade: true);
        // Must come last, because Status touches the notice, the message field and all three
        // buttons.
        Status("แนบภาพได้ 1 รูป");

        Ui.Btn Add(string caption, int size, Rect box, Action click, bool jade = false)
        {
            var button = Ui.ClassicButton(panel, caption, click, size, jade);
            button.Button.Target = button.Text;
            button.Button.Tints = true; // pale while it can't be pressed
            HudKit.Box(button.Rt, box);
            FitText.On(button.Text!, size, 12);
            return button;
        }
    }

    private void Close()
    {
        // Does nothing while a capture or an upload is under way, so neither of them resumes on a
        // destroyed form.
        if (Idle) Node.Destroy();
    }

    private void RemovePicture()
    {
        photo = null;
        Status("นำภาพออกแล้ว");
    }

    private void Status(string text)
    {
        notice.Text = text;
        attach.Button.Interactable = submit.Button.Interactable = Idle;
        clear.Button.Interactable = Idle && photo != null;
        // Stays open for typing during a capture, but is locked while a report is on its way.
        message.Interactable = !sending;
    }

    private IEnumerator Capture()
    {
        picking = true;
        Status("กำลังเลือกภาพ");
        var veil = Node.GetOrAdd<Group>();
        // Makes the form invisible and lets one frame be drawn without it, so that it doesn't
        // cover the game in its own picture.
        veil.Alpha = 0;
        yield return Wait.EndOfFrame;
        veil.Alpha = 1; // shown with the next frame, whatever the capture does
        OnPicked(ReportPicture.OfScreen());
    }

    private IEnumerator Submit()
    {
        if (!Idle) yield break;
        // The text is trimmed first, so a message of blanks counts as empty below. The field
        // itself keeps what was typed.
        report = report with { Message = message.Text.Trim(), Image = photo ?? "" };
        if (report.Message == "")
        {
            Status("กรุณาพิมพ์รายละเอียดก่อนส่ง");
            yield break;
        }
        if (Address is not { } address)
        {
            Status("เกมนี้ไม่มีบริการรับรายงาน");
            yield break;
        }
        sending = true;
        Status("กำลังส่งรายงาน…");
        var body = JsonSerializer.SerializeToUtf8Bytes(report, JsonSerializerOptions.Web);
        using var request = HttpRequest.Post(address, body, "application/json", TimeoutSeconds);
        while (!request.IsDone) yield return null;
        // Reset before the answer is judged, so that Status enables the buttons again on success
        // and on failure alike.
        sending = false;

        if (ReceiptOf(request) is not { } id)
        {
            // The message and the picture are kept here, so the player can send again without
            // entering them anew.
            Status(request.Status == TooMany ? "ส่งถี่เกินไป กรุณารอสักครู่" : "ยังส่งไม่สำเร็จ ลองส่งอีกครั้ง");
            yield break;
        }
        // Cleared only once a receipt has come, and before Status, which then switches the remove
        // button off.
        photo = null;
        message.Text = "";
        // Every text that Guid.TryParse accepts is at least 32 characters long, so taking the
        // first 8 can't run past its end.
        Status("รับรายงานแล้ว เลขที่ " + id[..ReceiptLetters]);
    }

    /// <param name="Image">A JPEG file in base64.</param>
    private sealed record Report(string Message = "", string Hero = "", string Image = "", int Map = 0);

    private sealed record Receipt(string? Id);
}
