/*
 * Exercises the desktop HUD while no hero is in the world: a reward's tooltip, the two menus, the
 * headings of legacy dialogs, the quick bar's rims, the jackpot strip below the minimap and the
 * reward rows in the chat. Play runs the steps in a fixed order, because they hand panels on to
 * one another. HoverReward needs the activities panel still open and closes it, and
 * LookAtWorldMenu leaves the systems panel open as the parent for CheckHeadings. The skill window
 * and the jackpot are made here and destroyed in a finally block.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The desktop's own HUD, without a server. It begins where <see cref="CheckInPageCheck"/> ends.</summary>
internal sealed class DesktopHudCheck : ReleaseChecks
{
    private const int HoveredDay = 5, LeastHeadings = 80;
    private const string Documents = "LegacyUi", Place = "120, 97";

    /// <summary>
    /// HoveredDay counts from 1 and the array from 0, so day 5 reads Rewards[4].
    /// </summary>
    private static (int Item, int Count) Reward => CheckInPageCheck.Rewards[HoveredDay - 1];

    protected override IEnumerator Play()
    {
        yield return HoverReward();
        yield return LookAtMenu();
        yield return LookAtWorldMenu();
        // The systems panel is still open from LookAtWorldMenu. The headings are drawn into it, so
        // it may close only afterwards.
        CheckHeadings(Hud.Systems.Panel!);
        Hud.CloseSystems();

        var skills = new SkillUiUxel();
        var jackpot = LegacyJackpot.Get();
        try
        {
            CheckRims(skills);
            yield return LookAtJackpot(jackpot);
        }
        finally
        {
            jackpot.Root.Go.Destroy();
            skills.Destroy();
        }
        // Null means that nothing failed; the text is then not used.
        var failure = RewardChatCheck.CheckRewardChat(Hud);
        Check(failure == null, failure!);
        Step("PC hover, both menu grids, 20 page-colored rims, minimap bounds and reward chat passed");
    }

    /// <summary>
    /// A heading is a visible text directly below the root, close to the upper left corner of a
    /// layout that has a caption area. A node at (30, 7) still counts, one at (31, 0) doesn't. The
    /// first number of its TEXT must name a text that isn't empty and that has a symbol.
    /// </summary>
    private static bool IsHeading(LegacyLayout layout, int node) =>
        layout.Parent(node) == 0 && layout.Kind(node) == "STATIC" && !layout.Hidden(node)
        && layout.Point(node) is { X: >= 0 and <= 30, Y: >= -6 and <= 7 } && layout.Get(0, "CAPTIONRECT") != null
        && layout.Nums(node, "TEXT") is [var id, ..] && layout.Text((int)id) != "" && MenuSymbol.Caption((int)id) != MenuSymbol.Shape.None;

    /// <summary>
    /// Fills a single cell, yet PageRimsMatch asks for 20 rims, so the empty cells must have theirs
    /// too.
    /// </summary>
    private static void CheckRims(SkillUiUxel skills)
    {
        var model = new SkillWindowModel();
        model.Quick[0] = new() { Kind = QuickCellView.Item, Count = "5", ItemIdx = Reward.Item };
        skills.Show(true);
        skills.Refresh(model);
        Check(PageRimsMatch(Rims(), model.QuickPage), $"PC quick slots: {Rims().Length}");
    }

    private IEnumerator HoverReward()
    {
        var panel = Hud.Activities.Panel!;
        var cell = panel.Find($"day {HoveredDay}")!;
        // The handlers are called directly with an event at the cell's place on the screen, so the
        // real mouse has no part in this.
        var pointer = PointerEvent.At(Hand.ScreenOf(cell));
        foreach (var handler in cell.Components.OfType<IPointerEnter>()) handler.PointerEnter(pointer);
        var tip = panel.Parent!.Find("item tooltip");
        // The tooltip's first label must hold the item's name, with its underscores shown as
        // spaces, and its last label must be exactly "×5".
        Check(NodePath.All<Label>(tip).ToArray() is [var first, .., { Text: "×5" }]
            && first.Text.Contains(ItemDb.Name(Reward.Item).Replace('_', ' '), StringComparison.Ordinal), "Reward hover contents");
        yield return Shot("reward-hover");
        foreach (var handler in cell.Components.OfType<IPointerExit>()) handler.PointerExit(pointer);
        // A tooltip that is gone and one that is merely inactive both count as hidden.
        Check(tip is not { Alive: true, Active: true }, "Reward hover exit");
        Hud.Activities.CloseActivities();
    }

    private IEnumerator LookAtMenu()
    {
        Hud.OpenMenu();
        var menu = Find("HUD/hud/menu");
        var symbols = Pictures(menu, "menu icon ");
        // A menu or panel that isn't found fails the check instead of throwing. Scale and button
        // size are tested apart: 0.7 for the panel, 217 by 58 for the parent of each symbol.
        Check(menu?.Find("panel") is { } panel && About(panel.Scale.X, 0.7f) && symbols.Length == 9
            && symbols.All(symbol => Measures(symbol.Node.Parent, 217, 58)), "PC menu geometry");
        yield return Shot("pc-menu");
        Hud.CloseMenu();
    }

    private IEnumerator LookAtWorldMenu()
    {
        Hud.DrawSystems();
        var panel = Hud.Systems.Panel;
        Check(panel != null, "World menu geometry");
        // With no hero in the world, the index is drawn here by hand, with PK off, so that there
        // are icons to measure.
        if (HudPanel.Game?.World?.Hero == null) new IndexPage(Hud).DrawSystemIndex(panel, pkOn: false);
        var icons = Pictures(panel, "world icon ");
        Check(icons.Length == 10 && About(panel.Scale.X, 0.75f)
            && icons.All(icon => icon.Texture != null && Measures(icon.Node.Parent, 282, 68)), "World menu geometry");
        yield return Shot("world-menu");
    }

    /// <summary>
    /// Draws the heading of each legacy layout that has one and looks for a menu symbol in it.
    /// </summary>
    private void CheckHeadings(Node parent)
    {
        // OfType also drops the nulls, so a layout that Load returns as null is left out of the
        // count.
        var layouts = Resources.Texts(Documents).Select(LegacyLayout.Load).OfType<LegacyLayout>().ToArray();
        var matches = 0;
        foreach (var layout in layouts)
        {
            // Node 0 is the root and is never tried, so a result of 0 can only mean that no
            // heading was found.
            var node = Enumerable.Range(1, layout.Count - 1).FirstOrDefault(node => IsHeading(layout, node));
            if (node == 0) continue;
            var heading = layout.StaticText(parent, node, 12);
            Check(NodePath.All<MenuSymbol>(heading?.Node).Any(), $"Dialog heading: {layout.Name}");
            // Destroyed at once, so that the headings don't pile up in the panel.
            heading!.Node.Destroy();
            matches++;
        }
        // Without this floor the loop would also pass if hardly a layout had been recognised.
        Check(matches >= LeastHeadings, $"Unexpected legacy icon coverage: {matches}");
        Step($"Legacy layouts loaded: {layouts.Length}, rendered matching header icons: {matches}");
    }

    private IEnumerator LookAtJackpot(LegacyJackpot jackpot)
    {
        var root = jackpot.Root.Rt;
        root.Get<UiTicker>()!.Enabled = false;
        yield return null;
        var minimap = (RectNode)Need("HUD/hud/minimap");
        var line = NodePath.All<Label>(minimap.Find("coordinates")).First();
        jackpot.Build(LegacyJackpot.MinimapBounds(root, minimap), drawn: 1603);
        line.Text = Place;
        yield return null;
        // Written before the frame and again after it, so the label holds this place when it is
        // measured even if an update in between wrote another text.
        line.Text = Place;

        var strip = (RectNode)root.Find("jackpot")!;
        // Screen Y grows upwards. The strip's upper edge must therefore lie within one pixel of
        // the lower edge of the coordinates: if those begin at 900, a strip that ends between 899
        // and 901 passes. The strip must also stay inside the screen at the left, at the bottom
        // and, with one pixel to spare, at the right.
        Rect coordinates = ((RectNode)minimap.Find("coordinates")!).ScreenRect, box = strip.ScreenRect;
        string foot = Point(new(coordinates.Min, 0)), low = Point(new(box.Min, 0)), high = Point(new(box.Max, 0));
        Check(MathF.Abs(box.Max.Y - coordinates.Y) <= 1 && box is { X: >= 0, Y: >= 0 } && box.Max.X <= Screen.Width + 1
            && strip.Find("strip") != null && strip.Find("digit") != null && line.Lines is [.., { End: >= 6 }],
            $"Jackpot geometry: coords {foot}, strip {low} to {high}");
        Log($"Jackpot bottom-left {low}, top-right {high}, coordinates bottom-left {foot}");
        yield return Shot("hud-rims");
    }
}
