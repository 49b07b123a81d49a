/*
 * Runs one test for each pair of window and language: it opens the window, lets it run for some
 * frames, and checks that nothing was complained about and that each label fits. The constructor
 * and Dispose frame every test, because the kit, the log and the language are static: what one
 * sets, the other has to take back. The windows themselves come from the two tables in the other
 * parts of the class.
 */
using VQ.Engine.Tests;
using VQ.Game.Tests;

namespace VQ.SampleContent.Tests;

/// <summary>
/// Opens each window on its sample document. The kit leaves out a control that it doesn't find, so a misspelt id would be an
/// invisible button. With VQ_PICTURES naming a folder, each is saved there as a picture.
/// </summary>
[Collection(SampleWorld.Shared)]
public sealed partial class DialogTests : UiTest
{
    private readonly List<string> complaints = [];
    /// <summary>
    /// Field initializers run before the constructor body, so this holds the delegate as it was
    /// before the constructor replaces it.
    /// </summary>
    private readonly Func<bool> inWorld = LegacyKit.InWorld;

    public DialogTests(SampleWorld sample)
    {
        AppFolders.Packaged = sample.Packaged;
        LegacyKit.InWorld = () => true;
        Log.Reset();
        Log.Written += Complain;
    }

    public static IEnumerable<object[]> Windows =>
        windows.Keys.Concat(guildWindows.Keys).SelectMany(frame => new object[][] { [frame, "th"], [frame, "en"] });

    public override void Dispose()
    {
        Log.Written -= Complain;
        LegacyKit.InWorld = inWorld;
        LegacyKit.Connection = static () => null;
        GameLanguage.Select("th");
        base.Dispose();
    }

    [GpuTheory]
    [MemberData(nameof(Windows))]
    public void A_window_finds_every_control_and_picture_that_it_asks_for(string frame, string language)
    {
        using var window = new HiddenWindow();
        (Screen.Width, Screen.Height) = (1920, 1080);
        // The language is chosen before the window is built, so that its labels get their texts in
        // it.
        GameLanguage.Select(language);
        if (guildWindows.ContainsKey(frame)) BringHero();
        (guildWindows.GetValueOrDefault(frame) ?? windows[frame])();
        Frames(20);

        var win = Named(Boot.Root!, frame);
        // The picture is saved before the checks, so a window that fails them can still be looked
        // at.
        if (KeptPictures.Folder is { } folder)
            Save(win, Path.Combine(folder, $"{frame}_{language}.png"));
        Assert.Empty(complaints);
        var labels = new List<Label>();
        win.All(labels);
        // Labels that wrap may be wider in one line; the others get one unit of tolerance for
        // rounding.
        Assert.All(labels, label =>
            Assert.True(label.Wraps || label.PreferredWidth <= label.Rt.Width + 1, $"\"{label.Text}\" is wider than its place"));
    }

    private static void Save(RectNode win, string file)
    {
        using var target = new RenderTarget(Screen.Width, Screen.Height);
        FrameRenderer.Draw(target);
        var screen = target.Read();
        var at = win.ScreenRect;
        // A margin of 12 shows the surroundings, and the intersection keeps windows at the edge
        // from reading outside the screen.
        var part = new Rect(at.X - 12, at.Y - 12, at.Width + 24, at.Height + 24).Intersect(new Rect(0, 0, screen.Width, screen.Height));
        var picture = Drawing.Fill((int)part.Width, (int)part.Height, (x, y) =>
        {
            // Screen rows count upwards, picture rows downwards. With Y 100 and height 50, Top is
            // 150 and picture row 0 reads screen row 149.
            var color = screen[(int)part.X + x, (int)part.Top - 1 - y];
            return new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));
        });
        File.WriteAllBytes(file, picture.EncodePng(opaque: true));
    }

    private void Complain(LogLevel level, string text)
    {
        // Anything above Info counts, since the kit reports a missing control or picture through
        // the log and carries on.
        if (level != LogLevel.Info) complaints.Add(text);
    }
}
