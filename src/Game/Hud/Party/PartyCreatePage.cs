/*
 * Draws the form for founding a party and sends its contents to the session. Open sets the
 * defaults, DrawSheet builds the controls anew from the state kept in this object, and Create
 * checks and sends that state. The window closes after a successful request; otherwise the form
 * stays open with its contents.
 */
using System.Globalization;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The form that founds a party. What is typed and chosen outlasts a redraw.</summary>
internal sealed class PartyCreatePage(HudUxel hud) : SystemsPage("สร้างปาร์ตี้", MenuSymbol.Shape.Group)
{
    private const string Document = "PartyCreate";
    private const int ThemeBytes = 28, LevelDigits = 5, SmallestParty = 2;
    private const int ThemeTooLong = 1742; // message

    private readonly DropDown limit = new("PA_CREATE_MEMBERNUM"), loot = new("PA_CREATE_DIVISION");
    /// <summary>
    /// The fields of the latest draw. They hold the sole copy of the typed text, which DrawSheet
    /// reads from the old field before putting a new one in its place; null makes the next draw use
    /// the defaults.
    /// </summary>
    private TextField? theme, minimum, maximum;
    private bool isPublic;
    private uint guest;

    public override void Open(PageRequest request)
    {
        theme = minimum = maximum = null;
        isPublic = true;
        guest = request.Guest;
        limit.Reset();
        loot.Reset();
    }

    public override SheetAnswer DrawSheet(RectNode layer, GameClient? game)
    {
        if (game == null || LegacyLayout.Load(Document) is not { } layout) return SheetAnswer.CloseWindow;
        var win = SystemSheet.EnlargedFrame(layer, hud.Root, layout, Document);
        SystemSheet.DrawStatics(layout, win);
        theme = Field(layout, win, "PA_CREATE_THEME", theme?.Text ?? "", number: false);
        minimum = Field(layout, win, "PA_CREATE_MINLEVEL", minimum?.Text ?? "1", number: true);
        // Math.Max keeps the default at 1 or more, even if NpcDb.MaxLevel is 0.
        maximum = Field(layout, win, "PA_CREATE_MAXLEVEL", maximum?.Text ?? $"{Math.Max(1, NpcDb.MaxLevel)}", number: true);
        DrawChoice(layout, win);
        // Opening one list closes the other, so they don't overlap.
        limit.Draw(layout, win, opening: loot.Close);
        loot.Draw(layout, win, opening: limit.Close);
        LegacyKit.Btn(layout, win, "PA_CREATE_OK", () => Create(game.Dungeon));
        LegacyKit.Btn(layout, win, "PA_CREATE_CANCEL", hud.Systems.Close);
        return SheetAnswer.Drawn;
    }

    private static TextField Field(LegacyLayout layout, Node win, string id, string value, bool number)
    {
        var node = layout.Control(id);
        layout.Basic(win, node)?.Node.Name = $"{id} frame";
        var place = layout.Point(node);
        var field = Ui.Input(win, "", value, limit: number ? LevelDigits : ThemeBytes,
            type: number ? TextContent.Integer : TextContent.Standard, fontSize: LegacyLayout.TextSize, bare: true).ForServer();
        Ui.Box(field.Rt, place.X, place.Y - 1, number ? 30 : 180, 22).Name = id;
        field.Label!.Color = Color.White;
        Ui.Stretch(field.Label.Rt, 2, 0, 1, 0);
        return field;
    }

    private void DrawChoice(LegacyLayout layout, Node win)
    {
        // Both ticks need a value before Choose can capture them, hence the nulls. The call to
        // Choose after both checks are drawn makes the ticks match the remembered choice.
        RawImage? open = null, closed = null;
        open = Check(layout, win, "PA_CREATE_PUBLIC", () => Choose(true));
        closed = Check(layout, win, "PA_CREATE_PRIVATE", () => Choose(false));
        Choose(isPublic);

        void Choose(bool toPublic)
        {
            isPublic = toPublic;
            open?.Enabled = isPublic;
            closed?.Enabled = !isPublic;
        }
    }

    /// <returns>Its tick.</returns>
    private static RawImage? Check(LegacyLayout layout, Node win, string id, Action click)
    {
        var node = layout.Control(id);
        var place = layout.Point(node);
        layout.Picture(win, layout.Get(node, "CHECKBOXIMAGE"), place.X, place.Y, "check box");
        var button = layout.Button(win, node, click);
        return button == null ? null : layout.Picture(button.Node, layout.Get(node, "CHECKIMAGE"), 0, 0, "checked");
    }

    /// <summary>
    /// Closes the page only if the theme fits, both levels parse and the session accepts. A level
    /// that doesn't parse and a refused request end alike, in SocialAction. The first entry of the
    /// member list means two members, so index 4 asks for a limit of 6.
    /// </summary>
    private void Create(DungeonSession session)
    {
        // Counts encoded TIS-620 bytes, not characters: 28 pass, 29 bring the message and send
        // nothing.
        if (Tis620.ByteCount(theme!.Text) > ThemeBytes) hud.AddSystemMessage(ItemDb.Msg(ThemeTooLong));
        else if (int.TryParse(minimum!.Text, CultureInfo.InvariantCulture, out var from)
            && int.TryParse(maximum!.Text, CultureInfo.InvariantCulture, out var to)
            && session.CreateParty(theme.Text, from, to, isPublic, limit.Index + SmallestParty, loot.Index, guest))
            hud.Systems.Close();
        else hud.Systems.SocialAction(sent: false);
    }
}
