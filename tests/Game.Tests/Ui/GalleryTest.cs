/*
 * Builds the Gallery for four combinations of screen, interface size and language, draws it, keeps
 * the picture, and checks that texts fit and that nothing was complained of. The class is
 * abstract, so its theory runs through the classes derived from it. Complain listens from the
 * constructor on, and Dispose takes it off and selects Thai again, since the log and the language
 * are shared with other tests.
 */
using VQ.Engine.Tests;

namespace VQ.Game.Tests;

/// <summary>The kit's widgets on every kind of screen, with whatever skin the application has beside it.</summary>
public abstract class GalleryTest : UiTest
{
    private readonly List<string> complaints = [];

    protected GalleryTest() => Log.Written += Complain;

    public override void Dispose()
    {
        Log.Written -= Complain;
        GameLanguage.Select("th");
        base.Dispose();
    }

    [GpuTheory]
    [InlineData(1280, 720, 100, "th")]
    [InlineData(1920, 1080, 150, "en")]
    [InlineData(2560, 1080, 50, "th")]
    [InlineData(720, 1280, 100, "en")]
    public void Everything_is_drawn_and_no_text_leaves_its_place(int width, int height, int percent, string language)
    {
        using var window = new HiddenWindow();
        (Screen.Width, Screen.Height) = (width, height);
        // Size, scale and language are set before Build, which reads the root's measures and lays
        // the pages out once.
        Settings.Set("vq.interface.percent", percent);
        GameLanguage.Select(language);
        var root = Gallery.Build();
        Frames(20);

        using var target = new RenderTarget(width, height);
        FrameRenderer.Draw(target);
        var picture = target.Read();
        KeptPictures.Save(picture, $"gallery_{(Skin.Ready ? "skin" : "plain")}_{width}_{percent}_{language}");

        var labels = new List<Label>();
        root.Go.All(labels);
        Assert.All(labels.Where(l => l.Text.Length > 0), label =>
        {
            // One unit is allowed for rounding. A label that wraps may be wider than its place
            // when written in one line, so its height is checked instead.
            Assert.True(label.PreferredWidth <= label.Rt.Width + 1 || label.Wraps, $"\"{label.Text}\" is wider than its place");
            Assert.True(!label.Wraps || label.PreferredHeight <= label.Rt.Height + 1, $"\"{label.Text}\" is higher than its place");
        });
        // This comes after the drawing, so complaints made while drawing count as well.
        Assert.Empty(complaints);
        root.Go.Destroy();
    }

    /// <summary>
    /// Anything above Info fails the test. With a skin, even a missing picture does.
    /// </summary>
    private void Complain(LogLevel level, string text)
    {
        // Without a skin, whatever is missing has something that stands in for it.
        if (level != LogLevel.Info && (Skin.Ready || !text.Contains("missing"))) complaints.Add(text);
    }
}
