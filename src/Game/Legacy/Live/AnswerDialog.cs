/*
 * Shows a picture question with a countdown and collects four colour picks as the answer. Ask
 * begins a new question, ShowFor restarts only the time, and Retry empties the answer for another
 * attempt at the same picture. Pick sends the answer with the fourth colour and leaves the window
 * open. Tick, called from outside, keeps the countdown current between rebuilds. The dialog owns
 * the picture's texture, which it disposes when another question comes or the window is hidden.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>A reported player names four colours in the order of a picture. Only the server closes it.</summary>
internal sealed class AnswerDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const int Colors = 4, Instructions = 1722;

    private readonly List<uint> answer = [];
    private Texture2D? picture;
    private LocalizedLabel? countdown;
    private double deadline;
    private int shownSeconds;
    private float shift; // the window comes up in another place each time, so that no macro finds its buttons

    protected override string Document => "AutoAnswerDlg";

    protected override bool OpensByItself => true;

    /// <summary>
    /// Rounds down and stops at 0; a countdown that has run out doesn't close the window.
    /// </summary>
    private int SecondsLeft => (int)Math.Max(0, deadline - Clock.Unscaled);

    /// <param name="image">The picture with the question. Null, for tests, shows the window without one.</param>
    public void Ask(uint seconds, byte[]? image)
    {
        picture?.Dispose();
        picture = Decode(image);
        // The upper bound is exclusive, so the shift is -60 to 60. It is chosen here and not in
        // Build, which runs again with every pick and would make the window jump.
        shift = image == null ? 0 : Random.Shared.Next(-60, 61);
        answer.Clear();
        ShowFor(seconds);
    }

    public void ShowFor(uint seconds)
    {
        deadline = Clock.Unscaled + seconds;
        Show();
    }

    public void Retry()
    {
        answer.Clear();
        Redraw();
    }

    public void Tick()
    {
        // The label is written only when the whole second changes, not on every tick.
        if (Frame == null || shownSeconds == SecondsLeft) return;
        shownSeconds = SecondsLeft;
        countdown?.Text = $"{shownSeconds,2}";
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameAt(layout, Document, null, layout.Point(0).Min + new Vector2(0, shift));
        win.Get<WindowMover>()?.TakesClicks = true;
        Statics(layout, win, skip: ["ASD_STC_QUESTION", "ASD_STC_ANSWER", "ASD_STC_TIME"]);
        Area(layout, win, layout.Control("ASD_TEXTAREA_DESC"), ItemDb.Msg(Instructions))?.Color = AutoNoteDialog.Grey;
        // One star stands for each pick, so the colours themselves aren't shown.
        Value(layout, win, "ASD_STC_ANSWER", string.Concat(answer.Select(_ => "   *  ")));
        shownSeconds = SecondsLeft;
        countdown = Value(layout, win, "ASD_STC_TIME", $"{shownSeconds,2}");
        foreach (var color in Enumerable.Range(0, Colors)) Btn(layout, win, $"ASD_BTN_COLOR{color + 1}", () => Pick((uint)color));
        if (picture == null) return win;

        var image = Ui.Box(Ui.Node(win, "captcha"), 70, 180, picture.Width, picture.Height).Add<RawImage>();
        image.Picture = picture;
        image.TakesHits = false;
        return win;
    }

    protected override void OnHidden()
    {
        picture?.Dispose();
        picture = null;
        answer.Clear();
    }

    private static Texture2D? Decode(byte[]? bgr)
    {
        const int width = AutoNoteSession.ImageWidth, height = AutoNoteSession.ImageHeight;
        // A missing or short image gives no picture, and the window then comes without one. Extra
        // bytes are ignored.
        if (bgr is not { Length: >= AutoNoteSession.ImageSize }) return null;
        var pixels = new uint[width * height];
        // Three bytes make a pixel, in the order blue, green, red: pixel 2 takes red from byte 8,
        // green from 7 and blue from 6.
        for (var i = 0; i < pixels.Length; i++) pixels[i] = Color.Bytes(bgr[3 * i + 2], bgr[3 * i + 1], bgr[3 * i]).Packed;
        var texture = new Texture2D(width, height) { Filter = TextureFilter.Nearest };
        texture.SetPixels(pixels);
        return texture;
    }

    private void Pick(uint color)
    {
        // After four picks further clicks are ignored until Retry or Ask clears the answer, so one
        // answer is sent only once.
        if (answer.Count == Colors) return;
        answer.Add(color);
        if (answer is [var a, var b, var c, var d]) LegacyKit.Game?.AutoNote.Answer(a, b, c, d);
        Redraw();
    }
}
