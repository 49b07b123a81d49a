using VQ.Game.Windows;

namespace VQ.Game.Legacy;

/// <summary>What the hunt's dialog draws without a control of its document.</summary>
internal static class BotWidgets
{
    public static readonly Color Command = Color.Bytes(225, 225, 225), Title = Color.Bytes(255, 255, 150);

    private static readonly Color hot = Color.Bytes(255, 235, 4);

    /// <summary>Shrinks a line that is too long for its box, and keeps it in the middle of the box's height.</summary>
    public static void Fit(Label label)
    {
        label.Align = label.Align == TextAlign.UpperCenter ? TextAlign.MiddleCenter : TextAlign.MiddleLeft;
        FitText.On(label, LegacyLayout.TextSize, 7);
    }

    /// <summary>A button of any width, in the look of the one that saves.</summary>
    public static void Plain(LegacyLayout layout, Node win, float x, float y, float width, string text, Action click)
    {
        var like = layout.Find("BOT_BTN_SAVE");
        if (like < 0) return;
        var picture = layout.Picture(win, layout.Get(like, "BASICIMAGE"), x, y, text);
        var height = picture?.Rt.Height ?? 18;
        if (picture != null) Ui.Box(picture.Rt, x, y, width, height);
        var label = LegacyLayout.Label(win, text, x + 2, y, width - 4, height, Command, LegacyAlign.Centre);
        Fit(label);
        Clickable(label, LegacyKit.HitArea(win, $"button {text}", x, y, width, height), click);
    }

    /// <summary>A line of text that can be clicked, if it has something to do.</summary>
    public static void Link(Node box, string text, float x, float y, float width, Color color, Action? click = null,
        LegacyAlign align = LegacyAlign.Left)
    {
        var label = LegacyLayout.Label(box, text, x, y, width, 16, color, align);
        Fit(label);
        if (click != null) Clickable(label, LegacyKit.HitArea(box, $"pick {text}", x, y - 1, width, 17), click);
    }

    public static void SkillIcon(Node win, int skill, float x, float y)
    {
        if (skill == 0 || SkillDb.Get(skill) is not { } info) return;
        Sprite[] sprites = [.. new[] { ItemIcons.ForSkill(info.LowImage), ItemIcons.ForSkill(info.HighImage) }.OfType<Sprite>()];
        foreach (var sprite in sprites)
        {
            var icon = Ui.Img(win, "skill icon", Color.White);
            icon.Sprite = sprite;
            Ui.Box(icon.Rt, x, y, 32, 31);
        }
        if (sprites.Length == 0) LegacyLayout.Label(win, SkillDb.Name(skill), x, y + 8, 32, 16, Color.White, LegacyAlign.Centre, 10);
    }

    private static void Clickable(Label label, LegacyKit.Click area, Action click)
    {
        var resting = label.Color;
        area.OnClick = _ => click();
        area.Hover = over => label.Color = over ? hot : resting;
    }
}
