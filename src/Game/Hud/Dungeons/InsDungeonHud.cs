/*
 * Keeps one panel on screen and rebuilds it only when its text or place has changed. Show runs
 * each frame, makes a new instance if the old root is gone, and calls Refresh, which compares the
 * missions' version, the state of the dungeon tables and the layout with what was shown last. A
 * null in shownBody forces a rebuild; Fold and a changed layout set it. The clock is written apart
 * from that, when the seconds change.
 */
using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>The panel of an instance dungeon: the time left, the mission's count, and what the mission is about.</summary>
public sealed class InsDungeonHud
{
    private const string PanelName = "dungeon info";
    private const float Width = 300, Top = 78, Head = 34, BodyWidth = 284;
    private const float TallTop = 352; // below the frames and shortcuts, which fill the top of a tall screen

    private static InsDungeonHud? i;
    /// <summary>
    /// Static, so the panel stays folded when a new instance replaces the old one.
    /// </summary>
    private static bool folded;

    private readonly Ui.Root root = Ui.CreateRoot("Dungeon info", 5);
    private RectNode? panel;
    private LocalizedLabel clock = null!, count = null!;
    private string? shownBody;
    private int shownSeconds, shownVersion;
    private float shownTop;
    private bool tablesSeen;

    public static bool Shown => i?.root.Rt is { Alive: true, Active: true };

    /// <summary>Once a frame while the missions run.</summary>
    public static void Show(DungeonMissions missions)
    {
        if (i is not { root.Rt.Alive: true }) i = new();
        i.root.Rt.Active = true;
        i.Refresh(missions);
    }

    public static void Hide()
    {
        if (Shown) i!.root.Rt.Active = false;
    }

    private static string Body(DungeonMissions missions)
    {
        if (folded) return "";
        missions.InsMissionText(out var title, out var description);
        // The line break is put in only between two texts that both exist; otherwise one of them
        // is empty and joining them gives the other.
        return title.Length > 0 && description.Length > 0 ? $"{title}\n{description}" : title + description;
    }

    private void Refresh(DungeonMissions missions)
    {
        var changed = root.Refresh();
        var top = root.Portrait ? UprightTop() : Top;
        if (changed || top != shownTop) shownBody = null;
        shownTop = top;
        if (shownBody == null || shownVersion != missions.Version || tablesSeen != DungeonDb.Ready)
        {
            shownVersion = missions.Version;
            tablesSeen = DungeonDb.Ready;
            var body = Body(missions);
            // Body never returns null, so a null in shownBody always leads to Build. If only the
            // version changed and the text is the same, the panel stays and just the count is
            // renewed.
            if (body != shownBody) Build(body);
            count.Text = missions.InsCountText();
        }
        var seconds = missions.InsSecondsLeft();
        if (seconds != shownSeconds) clock.Text = GameText.Clock(seconds);
        shownSeconds = seconds;
    }

    // The guide's card may hang in the same place. It may also lie far below it, where it covers nothing.
    private float UprightTop()
    {
        if (HudUxel.Live?.Guide.CardRect is not { } card) return TallTop;
        var unit = root.Canvas.Factor;
        // The card is measured from the lower edge in canvas pixels, and the panel from the upper
        // edge in units. A card from 340 to 400 overlaps the panel's head, which spans 352 to 386,
        // so the panel moves down to 404.
        var (cardTop, cardBottom) = (root.Height - card.Top / unit, root.Height - card.Y / unit);
        return cardTop < TallTop + Head && cardBottom > TallTop ? cardBottom + 4 : TallTop;
    }

    private void Build(string text)
    {
        // The labels go with the old panel, so clock and count must be made anew here.
        panel?.Destroy();
        panel = Ui.Img(root.Rt, PanelName, Color.Black with { A = 0.55f }).Rt;
        clock = Line("", 22, Color.Bytes(255, 230, 150), TextAlign.MiddleCenter, new(0, 2, 96, 30));
        count = Line("", 15, Color.White, TextAlign.MiddleLeft, new(98, 2, 168, 30));
        Ui.Box(Ui.SecondaryButton(panel, folded ? "+" : "-", Fold, 16).Rt, 268, 3, 28, 28).Name = "fold";
        var body = Line(text, 13, Color.Bytes(230, 230, 210), TextAlign.UpperLeft, new(8, Head, BodyWidth, 0));
        body.Wraps = true;
        var height = text.Length == 0 ? 0 : Ui.TextHeight(body, BodyWidth) + 4;
        body.Rt.SizeDelta = new Vector2(BodyWidth, height);
        // Folded or without text, only the head's 34 units remain. A text 40 high gives a body of
        // 44 and a panel of 34 + 44 + 4 = 82.
        Ui.Box(panel, Math.Max(0, (root.Width - Width) / 2), shownTop, Width, height == 0 ? Head : Head + height + 4);
        WindowMover.Control(panel, PanelName);
        shownBody = text;
        // The new clock label is empty; this makes Refresh fill it even if the seconds are the
        // same as before.
        shownSeconds = -1;
    }

    private LocalizedLabel Line(string text, float size, Color color, TextAlign align, Rect box)
    {
        var label = Ui.Outline(Ui.Label(panel!, text, size, color, align), 1);
        Ui.Box(label.Rt, box.X, box.Y, box.Width, box.Height);
        return label;
    }

    private void Fold()
    {
        folded = !folded;
        // Only marks the panel as outdated; the next Refresh rebuilds it.
        shownBody = null;
    }
}
