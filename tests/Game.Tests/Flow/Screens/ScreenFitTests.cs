/*
 * Opens the front screens one after another at several window sizes and checks that controls and
 * text lie within the window. Order matters in two places: "strengths" and "equipment" are reached
 * by clicks from the characters, and "rates" by a click from the channels. Check shows a screen,
 * lets two frames pass and measures what is running.
 */
namespace VQ.Game.Tests;

public sealed class ScreenFitTests : FrontTest
{
    [Theory]
    [InlineData(1280, 720, false)]
    [InlineData(1280, 720, true)]
    [InlineData(2560, 1080, false)]
    [InlineData(640, 480, false)]
    [InlineData(720, 1280, false)]
    [InlineData(720, 1280, true)]
    public void Every_control_and_line_lies_on_the_screen(int width, int height, bool mobile)
    {
        // Set before the screens are shown, so that they are laid out for the right kind of
        // device.
        AppInfo.Mobile = mobile;
        Resize(width, height);
        // A crowded case: a name of sixteen characters and thirteen pieces of equipment, for slots
        // 80 to 92.
        var card = new CharacterCard
        {
            Name = "Sixteen letters!",
            Details = [.. Enumerable.Range(80, 13).Select(i => (Txt.SlotName(i), $"worn {i}"))],
        };
        var channels = Enumerable.Range(0, 9).Select(i => new ChannelRow { Index = i }).ToArray();
        Check("title", () => Front.ShowTitle("1.0\nwarning"));
        Check("servers", () => Front.ShowServers([.. Enumerable.Range(0, 8).Select(i => new ServerEntry { Name = $"server {i}" })], 0));
        Check("login", () => Front.ShowLogin(new LoginForm { CanChangeServer = true, ServerName = "server" }));
        Check("register", () => Front.ShowRegister(new RegisterForm()));
        Check("password", () => Front.ShowPasswordChange(new PasswordForm()));
        Check("characters", () => Front.ShowCharacters(new CharSelectModel { Cards = [card, card, card] }));
        Check("strengths", () => Click("รายละเอียด"));
        Check("equipment", () => Click("อุปกรณ์"));
        Check("create", () => Front.ShowCreate(new CreateForm { WeaponNames = ["1", "2", "3", "4", "5", "6"] }));
        Check("channels", () => Front.ShowChannels(channels));
        Check("rates", () => Click("i"));
    }

    /// <summary>
    /// The flag is static and would outlive the test. xUnit calls Dispose after a failed case too.
    /// </summary>
    public override void Dispose()
    {
        AppInfo.Mobile = false;
        base.Dispose();
    }

    private void Check(string screen, Action show)
    {
        show();
        Frames(2);
        var shown = new List<Component>();
        var labels = new List<Label>();
        Screens.All(shown);
        Screens.All(labels);
        // Controls are measured by their box, labels by their letters, since a box can be larger
        // or smaller than its text. Labels without lines or text are skipped because LinesOf reads
        // the first character and line.
        var places = shown.Where(c => c is Selectable && c.Running).Select(c => (c.Node.Path, c.Rt.ScreenRect))
            .Concat(labels.Where(l => l.Running && l.Lines.Length > 0 && l.Text.Length > 0)
                .Select(l => (l.Node.Path + ": " + l.Text, LinesOf(l))));
        // Allows 1.5 pixels beyond each edge: at a width of 720, X must be above -1.5 and the
        // right edge below 721.5. A failure names the screen, the node and its place.
        foreach (var (name, place) in places)
            Assert.True(place is { X: > -1.5f, Y: > -1.5f } && place.Right < Screen.Width + 1.5f && place.Top < Screen.Height + 1.5f,
                $"{screen}: {name} lies at {place}");
    }

    /// <summary>Where a label's letters are, whatever the size of its box.</summary>
    private static Rect LinesOf(Label label)
    {
        var characters = label.Characters;
        // Y grows upwards: the lower edge is the last line's top less its height, the upper edge
        // the first line's top. X starts at the first character for both corners and is widened
        // below.
        var from = label.Rt.ToScreen(new Vector2(characters[0].X, label.Lines[^1].Top - label.Lines[^1].Height));
        var to = label.Rt.ToScreen(new Vector2(characters[0].X, label.Lines[0].Top));
        // All characters are looked at, because the widest line can be any of them and lines may
        // start at different places. The right edge includes the character's advance.
        foreach (var character in characters)
        {
            from.X = MathF.Min(from.X, label.Rt.ToScreen(new Vector2(character.X, 0)).X);
            to.X = MathF.Max(to.X, label.Rt.ToScreen(new Vector2(character.X + character.Advance, 0)).X);
        }
        return Rect.FromEdges(from.X, from.Y, to.X, to.Y);
    }
}
