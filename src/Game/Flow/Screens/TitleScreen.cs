/*
 * Places the logo, subtitle, start button and language picker at fractions of the page, with other
 * fractions and sizes for portrait and for the Windows layout. Submit, reached by the start button
 * or by Enter, tells Events to go on. Build runs again on each rebuild, so positions always follow
 * the current page size.
 */
namespace VQ.Game.Flow;

/// <summary>The game's name and the way in.</summary>
/// <param name="version">The version, and below it in further lines a warning, if there is one.</param>
internal sealed class TitleScreen(FrontUiUxel front, string? version) : FrontScreen(front, "title")
{
    public override void Submit() => Events?.OnTitleStart();

    protected override void Build()
    {
        var scale = HudLayout.WindowsHud ? 0.5f : 1;
        var logoAt = Portrait ? 0.66f : 0.62f;
        var startAt = HudLayout.WindowsHud ? 0.32f : Portrait ? 0.3f : 0.17f;
        var logoSize = scale * (Portrait ? Math.Min(W - 80, 560) : 400);
        var tabsWidth = Math.Min(W - 24, 560);

        Put(Ui.LanguagePicker(Page, tabsWidth), 0.5f, 1, new Vector2(0.5f, 1), 0, -12, tabsWidth, 44, Legible(scale, 16));
        // Without a logo the title is written as text, higher up on the page than the logo's
        // centre would be.
        if (Ui.Logo(Page, new Vector2(logoSize)) is { } logo)
            Put(logo.Rt, 0.5f, logoAt, new Vector2(0.5f), 0, 0, logo.Rt.Width, logo.Rt.Height);
        else Line(Txt.GameTitle, (Portrait ? 64 : 84) * scale, Ui.Gold, 2, 0.68f, 0, 130);
        // Hangs 22 units below the lower edge of the logo's square: at a size of 400 that is 222
        // below its centre.
        Line(Txt.GameSubtitle, (Portrait ? 30 : 28) * scale, Ui.TextMain, 1.5f, logoAt, -logoSize / 2 - 22, 56);
        Put(Ui.PrimaryButton(Page, Txt.Start, Submit, 34).Rt, 0.5f, startAt, new Vector2(0.5f), 0, 0, 340, 86, scale);
        if (HudLayout.NativeWindowsHud)
        {
            var quit = Ui.SecondaryButton(Page, Txt.AppUpdateQuit, GameLoop.Close, 30);
            Put(quit.Rt, 0.5f, startAt, new Vector2(0.5f), 0, -51, 340, 76, scale);
        }

        // Splits at the first line break alone, so a warning of several lines stays whole in the
        // second part. A null version gives one empty line.
        var lines = (version ?? "").Split('\n', 2);
        var build = Ui.Outline(Ui.Label(Page, lines[0], 18, Ui.TextDim, TextAlign.LowerRight), 1);
        Put(build.Rt, 1, 0, new Vector2(1, 0), -16, 10, Math.Min(W - 32, 700), 36);
        if (lines.Length > 1 && lines[1].Length > 0)
            Line(lines[1], 20, Ui.Bad, 1, Portrait ? 0.3f : 0.17f, Portrait ? -90 : -70, 56, wrap: true);
        Skin.Preload("select");
    }

    private void Line(string text, float size, Color color, float outline, float at, float up, float height, bool wrap = false)
    {
        var label = Ui.Outline(Ui.Label(Page, text, size, color, TextAlign.MiddleCenter, wrap), outline);
        Put(label.Rt, 0.5f, at, new Vector2(0.5f), 0, up, W - 40, height);
    }

    private static void Put(RectNode rt, float atX, float atY, Vector2 pivot, float x, float y, float w, float h, float scale = 1)
    {
        // The anchor is a fraction of the page, and x and y shift from it, with positive y
        // upwards. Scaling comes on top of the given size.
        Ui.Place(rt, new Vector2(atX, atY), pivot, new Vector2(x, y), new Vector2(w, h));
        rt.Scale = new Vector3(scale);
    }
}
