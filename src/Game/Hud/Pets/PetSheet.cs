/*
 * Draws a pet's status by walking once through the nodes of a legacy document and choosing, by
 * kind and by words in the id, what each shows. The same code serves the full and the small
 * document, which is why ids are often matched by their ending. Values are read from the pet at
 * the time of drawing; clicks go to PetsPage, which redraws or reports the request. Make a new
 * instance for each drawing, because the tabs are counted along the way.
 */
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>One drawing of a summoned pet's status. The document's controls are known by words in their ids.</summary>
internal sealed class PetSheet(PetsPage page, GameClient game, PET_TOTALINFO pet, LegacyLayout layout, RectNode win)
{
    private const float TouchMargin = 12;

    private static readonly GaugeColors friendship = new(Color.Bytes(47, 12, 20), Color.Bytes(237, 35, 53), Color.Bytes(255, 139, 122));
    private static readonly GaugeColors stamina = new(Color.Bytes(51, 34, 9), Color.Bytes(219, 149, 21), Color.Bytes(255, 221, 114));

    /// <summary>
    /// Number of tabs met so far in this drawing; it gives the next tab its sheet, beginning with
    /// 0.
    /// </summary>
    private int tabs;

    private readonly record struct GaugeColors(Color Track, Color Fill, Color Highlight);

    private uint Id => pet.PetSummonItemDBIdx;

    private uint MostStamina => ItemDb.PetStamina(pet.PetKind, pet.PetGrade);

    public void Draw()
    {
        var sheet = layout.Find(page.Sheet == 0 ? "PS_SHEET1" : "PS_SHEET2");
        // Node 0 is the window itself, whose frame has been drawn already.
        for (var node = 1; node < layout.Count; node++)
        {
            var id = layout.Get(node, "ID") ?? "";
            // Keeps the nodes directly in the window and those of the sheet in view; the other
            // sheet's nodes drop out here.
            if (layout.Parent(node) != 0 && layout.Parent(node) != sheet || IsLeftOut(node, id)) continue;
            switch (layout.Kind(node))
            {
                case "STATIC": DrawStatic(node, id); break;
                case "GUAGENE": DrawGauge(node, id); break;
                // The number is passed by value, so each tab's click keeps its own sheet although
                // the counter goes on.
                case "PUSHUPBTN": DrawTab(node, tabs++); break;
                case "BTN": DrawButton(node, id); break;
            }
        }
    }

    /// <summary>
    /// Also drops, in the small window, a nameless text that directly follows a gauge.
    /// </summary>
    private bool IsLeftOut(int node, string id) => id == "PSMN_STATE" && layout.Get(node, "TEXTALIGN") == "1"
        || page.Mini && id == "" && layout.Kind(node) == "STATIC" && layout.Kind(node - 1) == "GUAGENE";

    private void DrawStatic(int node, string id)
    {
        GameTables.PetArt(pet.PetKind, pet.PetGrade, out var name, out var icon, out _);
        // The node's own picture goes first, so that the value lies on top of it.
        layout.Basic(win, node);
        if (Ends("_NAME"))
        {
            var label = LegacyKit.Value(layout, win, id, name);
            // The paw belongs to a name in the window itself, not to one inside a sheet.
            if (label != null && layout.Parent(node) == 0) MenuSymbol.Heading(label, MenuSymbol.Shape.Paw);
        }
        else if (id == "PS_GRADE") LegacyKit.Value(layout, win, id, $"{pet.PetGrade}");
        else if (Ends("_STATE")) LegacyKit.Value(layout, win, id, pet.bRest != 0 ? "พัก" : "ปกติ");
        else if (Ends("GUAGETEXT1")) DrawGaugeText(node, "PS_GUAGE1", $"{PetSession.FriendshipPoints(pet.PetFriendly)}");
        else if (Ends("GUAGETEXT2")) DrawGaugeText(node, "PS_GUAGE2", $"{pet.PetStamina} / {MostStamina}");
        else if (id == "PS_INVENNUM") LegacyKit.Value(layout, win, id, $"{PetBag.PageCells * PetBag.Pages(pet)}");
        else if (id == "PS_IMAGE") DrawPortrait(layout.Point(node), icon);
        else layout.StaticText(win, node);

        bool Ends(string word) => id.EndsWith(word, StringComparison.Ordinal);
    }

    /// <summary>
    /// The full window centres the text on its gauge and lets it shrink from size 10 to 9. The
    /// small one uses the text node's own place and aligns to the right.
    /// </summary>
    private void DrawGaugeText(int node, string gauge, string text)
    {
        var at = layout.Point(page.Mini ? node : layout.Control(gauge));
        if (page.Mini) HudKit.Outlined(win, text, 10, Color.White, TextAlign.MiddleRight, new Rect(at.X, at.Y - 2, at.Width - 2, 14));
        else FitText.On(HudKit.Outlined(win, text, 10, Color.White, TextAlign.MiddleCenter, new Rect(at.X, at.Y - 3, at.Width, 16)), 10, 9);
    }

    private void DrawPortrait(Rect at, int icon)
    {
        // If the pet's icon has no picture, that of its summon item stands in; without either, the
        // portrait is clear.
        var sprite = ItemIcons.ForIcon(icon) ?? (game.Pets.FindItem(Id) is { } item ? ItemIcons.ForItem(item.InfoIdx) : null);
        var portrait = Ui.Img(win, "pet portrait", sprite == null ? Color.Clear : Color.White);
        portrait.Sprite = sprite;
        Ui.Box(portrait.Rt, at.X, at.Y, 40, 40);
    }

    private void DrawGauge(int node, string id)
    {
        // A gauge whose id ends in 2 shows stamina, any other friendship.
        var hunger = id.EndsWith('2');
        var colors = hunger ? stamina : friendship;
        var most = hunger ? MostStamina : ItemDb.PetRule("#MAX_FRIENDSHIP");
        var at = layout.Point(node);
        // 150 of 200 on a gauge 80 wide fills 60. The divisor is at least 1, so a maximum of 0
        // doesn't divide by zero, and a value above the maximum stops at the full width.
        var filled = at.Width * Math.Min((hunger ? pet.PetStamina : pet.PetFriendly) / (float)Math.Max(most, 1), 1);
        layout.Basic(win, node);
        Ui.Box(Ui.Img(win, $"{id} track", colors.Track).Rt, at.X, at.Y, at.Width, at.Height);
        Ui.Box(Ui.Img(win, $"{id} fill", colors.Fill).Rt, at.X, at.Y, filled, at.Height);
        Ui.Box(Ui.Img(win, $"{id} highlight", colors.Highlight).Rt, at.X, at.Y, filled, 2);
    }

    private void DrawTab(int node, int sheet) => layout.Button(win, node, () => page.ShowSheet(sheet))?.Pushed = page.Sheet == sheet;

    private void DrawButton(int node, string id)
    {
        // The first word found in the id decides. A button with none of them is still drawn, but
        // without an action.
        Action? click = Has("INVEN") ? page.ToggleBag
            : Has("USEREST") ? () => page.Report(game.Pets.Command(Id, pet.bRest != 0 ? P.MP_PET_REST_OFF : P.MP_PET_REST_ON))
            : Has("LOCK") ? () => page.Report(game.Pets.Command(Id, P.MP_PET_SEAL_SYN))
            : Has("TOGGLE") ? page.ToggleMini
            : null;
        if (layout.Button(win, node, click) is not { } button || !Has("TOGGLE") || !Ui.HandheldLayout) return;
        // On handhelds the toggle gets a clear area reaching 12 units past each edge, so that a
        // finger finds it. It is a child of the button.
        var area = Ui.Img(button.Node, "touch area", Color.Clear, raycast: true);
        Ui.Stretch(area.Rt, -TouchMargin, -TouchMargin, -TouchMargin, -TouchMargin);

        bool Has(string word) => id.Contains(word, StringComparison.Ordinal);
    }
}
