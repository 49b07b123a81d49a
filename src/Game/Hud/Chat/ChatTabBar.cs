/*
 * Fills the bar with equally wide tabs from the left and two arrows at the right end. A click on a
 * tab only reports its index; the look changes when the owner calls Highlight, which ChatUxel also
 * does after each rebuild, since a new bar has no tab highlighted. The PC shows the state by
 * swapping pictures, touch by button styles.
 */
namespace VQ.Game.Hud;

/// <summary>The six tabs, and the two buttons that scroll the history.</summary>
internal sealed class ChatTabBar
{
    private const float Gap = 3, WidestTab = 86;
    private const int ScrollLines = 3, FontSize = 12;

    /// <summary>
    /// The position is the tab's index, as passed to the chosen callback and to Highlight.
    /// </summary>
    private static readonly string[] names =
        [Txt.ChatTabAll, Txt.ChatTabParty, Txt.ChatTabGuild, Txt.ChatTabAlliance, Txt.ChatTabShout, Txt.ChatTabWhisper];

    private readonly bool pc = HudLayout.WindowsHud;
    private readonly RectNode bar;
    private readonly Ui.Btn[] tabs = new Ui.Btn[ChatTab.Count];
    /// <summary>
    /// Filled only on the PC; Highlight takes a null entry as the sign to use a button style.
    /// </summary>
    private readonly RawImage?[] art = new RawImage?[ChatTab.Count];

    public ChatTabBar(RectNode bar, Action<int> chosen, Action<int> scroll)
    {
        this.bar = bar;
        var arrow = pc ? 24 : 28;
        // With six tabs and a bar of 390 on the PC, this is (390 - 48 - 21) / 6 = 53.5. The seven
        // gaps are the ones behind each tab and the one between the arrows.
        var width = Math.Min((bar.Width - 2 * arrow - (ChatTab.Count + 1) * Gap) / ChatTab.Count, WidestTab);
        for (var t = 0; t < tabs.Length; t++) AddTab(t, width, chosen);
        // Positive steps scroll up, as with the Page Up key in ChatTyping.
        AddArrow("▲", bar.Width - 2 * arrow - Gap, arrow, () => scroll(ScrollLines));
        AddArrow("▼", bar.Width - arrow, arrow, () => scroll(-ScrollLines));
    }

    public void Highlight(int tab)
    {
        for (var t = 0; t < tabs.Length; t++)
        {
            var on = t == tab;
            if (art[t] is { } picture)
                picture.Picture = Resources.Texture(on ? "UiSkin/Hud/Desktop/chat-active" : "UiSkin/Hud/Desktop/chat-tab");
            else tabs[t].SetStyle(on ? Ui.BtnStyle.TabOn : Ui.BtnStyle.TabOff);
            tabs[t].Text!.Color = on ? Ui.Gold : Ui.TextMain;
        }
    }

    /// <summary>
    /// Each call has its own tab parameter for the click handler to capture; a handler made in the
    /// constructor's loop would share the loop variable and report its final value.
    /// </summary>
    private void AddTab(int tab, float width, Action<int> chosen)
    {
        var button = pc
            ? Ui.BareButton(bar, names[tab], Ui.TextMain, FontSize, () => chosen(tab))
            : Ui.Tab(bar, names[tab], on: false, FontSize, () => chosen(tab));
        Ui.Box(button.Rt, (width + Gap) * tab, 0, width, bar.Height);
        Ui.Stretch(button.Text!.Rt, 2, 0, 2, 0);
        if (pc) art[tab] = HudLayout.DesktopArt(button.Rt, "chat-tab");
        FitText.On(button.Text, FontSize, 9);
        tabs[tab] = button;
    }

    private void AddArrow(string arrow, float x, float width, Action click)
    {
        var button = pc ? Ui.BareButton(bar, arrow, Ui.Gold, 9, click) : Ui.SecondaryButton(bar, arrow, click, FontSize);
        Ui.Box(button.Rt, x, 0, width, bar.Height);
        Ui.Stretch(button.Text!.Rt);
        if (pc) HudLayout.DesktopArt(button.Rt, "chat-tab");
    }
}
