/*
 * Lays out the kit look's frame and hands its two panes to the page that fills them. The frame is
 * made first, since the tabs, the close button and both panes are placed inside it. `KitSkillPage`
 * and `KitTrainingPage` draw their lists on `Catalogue` and describe the chosen entry in
 * `Details`.
 */
using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>The frame of the window in the kit's look: a tab for each page, a catalogue, and a pane for details.</summary>
internal sealed class KitBook
{
    private readonly SkillUiUxel window;

    public KitBook(SkillUiUxel window)
    {
        this.window = window;
        var portrait = window.Portrait;
        var (width, height) = portrait ? (640, 1000) : (1080, 625);
        Frame = Framed(window.Layer, window.AbilityView ? "abilities" : "skill window", 0, 0, width, height);
        Ui.FitMenuWindow(Frame, window.Root.Width, window.Root.Height, width, height);
        WindowMover.Window(Frame, window.AbilityView ? "abilities" : "skills", 60);
        Caption(Frame, Txt.GameTitle, 21, Ui.Gold, 15, 8, 190, 46);
        PageTab(Txt.SkillTitle, MenuSymbol.Shape.Sword, 202, abilities: false);
        PageTab(Txt.SkillTopAbility, MenuSymbol.Shape.Book, 349, abilities: true);
        Ui.WindowClose(Frame, () => window.Events?.OnSkillWindowButton()).At(width - 58, 8, 46, 46);
        // Portrait stacks the panes: the catalogue ends at 64 + 490 = 554 and the details start at
        // 560. Landscape sets them side by side, with the catalogue ending at 508 and the details
        // starting at 516.
        Catalogue = portrait ? Framed(Frame, "catalogue", 10, 64, 620, 490) : Framed(Frame, "catalogue", 10, 64, 498, 549);
        Details = new(portrait ? Framed(Frame, "inspector", 10, 560, 620, 428) : Framed(Frame, "inspector", 516, 64, 554, 549));
    }

    public RectNode Frame { get; }

    public RectNode Catalogue { get; }

    public DetailPane Details { get; }

    private void PageTab(string text, MenuSymbol.Shape symbol, float x, bool abilities)
    {
        var open = window.AbilityView == abilities;
        // The open page's tab gets no click action, so pressing it does not open the same page
        // again.
        var tab = Ui.WindowTab(Frame, text, open, 23, open ? null : () => window.OpenPage(abilities)).At(x, 8, 143, 46);
        if (HudLayout.NativeWindowsHud) MenuSymbol.Attach(tab, symbol);
    }
}
