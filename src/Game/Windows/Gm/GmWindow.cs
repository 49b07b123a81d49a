/*
 * Builds the game-master window: a column of section buttons and, beside it, an area for the
 * chosen section. A section without actions shows the tools for locating a character and
 * whispering to it; these are made once and only hidden, so what was typed there survives a change
 * of section. Any other section gets a new page each time, with a GmForm on its first action. The
 * owner calls Refit to follow changes of the screen and Destroy at the end.
 */
using VQ.Game.Systems;
using static VQ.Game.Windows.GmKit;

namespace VQ.Game.Windows;

/// <summary>The game-master tool's window: its sections at the left, and the page of the chosen one.</summary>
internal sealed class GmWindow
{
    private const float Width = 710, Height = 580;
    private const int FindSection = 1;

    private readonly GameSystems hub;
    private readonly Ui.Root root = Ui.CreateRoot("GM Tool", 50);
    private readonly RectNode panel, area, tools;
    private readonly List<Ui.Btn> sections = [];
    private readonly LocalizedLabel status, counsel;
    private RectNode? page;

    public GmWindow(GameSystems hub, int grade)
    {
        this.hub = hub;
        panel = Ui.Place(Ui.ClassicPanel(root.Rt, "GM Tool").Rt, new(0.5f), new(0.5f), Vector2.Zero, new(Width, Height));
        Fit();
        WindowMover.Window(panel, "gm tool", 40);
        Text(panel, $"GM TOOL   ·   ระดับ {grade}", 20, new(10, 4, 500, 34), Ui.Gold);
        Close(panel, new(664, 4, 36, 34), Tool.CloseGm);
        // A button's place in the list equals its section's index, which ShowSection relies on to
        // mark the chosen one.
        foreach (var (row, section) in GmActions.Sections.Index())
            sections.Add(Button(panel, section.Label, 15, new(8, 41 + 33 * row, 128, 31), () => ShowSection(row)));
        area = Page(panel, "GM dialog", new(144, 38, 560, 540));

        tools = Page(area, "Where and Counsel", new(0, 0, 540, 510));
        var name = Field(tools, "ชื่อตัวละคร", 16, 26, new(20, 76, 260, 48));
        Button(tools, "ค้นหาตำแหน่ง", 20, new(290, 76, 150, 48), () => Tool.Locate(name.Text));
        status = Status(tools, 20, new(20, 138, 425, 72));
        var message = Field(tools, "ข้อความถึงตัวละคร", 68, 26, new(20, 215, 260, 48));
        Button(tools, "ส่งกระซิบ", 20, new(290, 215, 150, 48), () => Whisper(name, message));
        counsel = Status(tools, 17, new(20, 270, 420, 86));
        Button(tools, "บันทึกบทสนทนา", 16, new(20, 351, 190, 42), Tool.WhisperLog.ExportCounsel);
        // Comes last, because it uses the section buttons, the area and the tools made above.
        ShowSection(FindSection);
    }

    private GmTool Tool => hub.Gm;

    public void ShowStatus(string text) => status.Text = text;

    /// <param name="verbatim">True for a text that must not be translated.</param>
    public void ShowCounsel(string text, bool verbatim)
    {
        // Emptied before the switch, so that the previous text is not shown under the new
        // translation setting.
        counsel.Text = "";
        LocalizedLabel.Preserve(counsel, verbatim);
        counsel.Text = text;
    }

    public void Refit()
    {
        if (root.Refresh()) Fit();
    }

    public void Destroy() => root.Rt.Destroy();

    /// <summary>
    /// Shrinks the window to fit but does not enlarge it: a root 600 wide and 580 high gives min(1,
    /// 600 / 710, 1), about 0.85.
    /// </summary>
    private void Fit() => panel.Scale = new Vector3(Math.Min(1, Math.Min(root.Width / Width, root.Height / Height)));

    private void Whisper(TextField name, TextField message)
    {
        // A message that was not accepted stays in the field, so that it can be sent again.
        if (Tool.WhisperLog.Whisper(name.Text, message.Text)) message.Text = "";
    }

    private void ShowSection(int chosen)
    {
        var (label, actions) = GmActions.Sections[chosen];
        foreach (var (row, button) in sections.Index()) button.SetStyle(row == chosen ? Ui.BtnStyle.TabOn : Ui.BtnStyle.Dark);
        // The import and the sender may still hold callbacks into the old form, so both are
        // released before its page is destroyed. A new GmForm attaches itself again.
        Tool.Import.Cancel();
        Tool.Sender.AttachForm(null);
        page?.Destroy();
        // The tools section returns without making a page, and the next call must not find the
        // destroyed one here.
        page = null;
        tools.Active = actions.Length == 0;
        if (tools.Active) return;

        page = Page(area, label, new(0, 0, 560, 540));
        Text(page, label, 20, new(12, 4, 520, 38), Ui.Gold);
        if (hub.Game is { WebGmCommandsReady: true }) GmForm.Show(hub, page, [.. actions.Select(index => GmActions.All[index])], 0);
        else Text(page, "Agent ยังไม่เปิดชุดคำสั่ง GM", 18, new(12, 54, 520, 40));
    }
}
