/*
 * Connects a FrontUiUxel to a Listener that writes each event as a short text into a log. A test
 * shows a screen through Front, acts with Click, Key or Type, which also let frames run, and
 * compares Heard and Shown with what it expects. The Listener also plays the game's part where a
 * screen depends on a reply: to a login through Answer, to a changed character with new counts,
 * and to a name check with a notice.
 */
namespace VQ.Game.Tests;

/// <summary>The front screens with a simulated mouse and keyboard, and a log of what reaches the game.</summary>
public abstract class FrontTest : UiTest
{
    protected FrontTest()
    {
        Front = new FrontUiUxel();
        Game = new Listener(this);
        Front.SetEvents(Game);
    }

    protected FrontUiUxel Front { get; }

    protected Listener Game { get; }

    /// <summary>What reached the game since the last look.</summary>
    protected string Heard
    {
        // Reading has a side effect: the log is emptied, so a second read gives an empty string.
        // Entries are in order and joined by a comma, such as "logout, enter 0".
        get
        {
            var heard = string.Join(", ", Game.Log);
            Game.Log.Clear();
            return heard;
        }
    }

    /// <summary>
    /// Looked up at each use, because nodes can be replaced, for example when the window changes
    /// its size.
    /// </summary>
    protected static Node Screens => Scene.Find("VQ/Front UI/screens")!;

    protected static Node Overlays => Scene.Find("VQ/Front UI/overlays")!;

    /// <summary>
    /// Finds buttons of the screens only; for a dialog, pass a node found under Overlays.
    /// </summary>
    protected void Click(string button) => Click(Named(Screens, "button " + button));

    /// <summary>
    /// Press and release are fed with frames in between, so the screens see them as separate
    /// events. Shift goes down before the key and is released in any case. Engine.Key is written
    /// out because Key alone would mean this method.
    /// </summary>
    protected void Key(Key key, bool shift = false)
    {
        if (shift) Input.FeedKey(Engine.Key.LeftShift, true);
        Input.FeedKey(key, true);
        Frames();
        Input.FeedKey(key, false);
        Input.FeedKey(Engine.Key.LeftShift, false);
        Frames();
    }

    protected void Type(string text)
    {
        Input.FeedText(text);
        Frames();
    }

    protected static string Shown(Node from) => string.Join("|", Labels(from).Select(l => l.Text));

    /// <summary>
    /// Hidden and empty labels are left out, so Shown gives only texts that are in use.
    /// </summary>
    private static List<LocalizedLabel> Labels(Node from)
    {
        var labels = new List<LocalizedLabel>();
        from.All(labels);
        return labels.FindAll(l => l.Running && l.Text.Length > 0);
    }

    protected sealed class Listener(FrontTest test) : IFrontEvents, IAccountEvents
    {
        public List<string> Log { get; } = [];

        /// <summary>How the game answers a login.</summary>
        public Action? Answer { get; set; }

        public void OnTitleStart() => Log.Add("start");

        public void OnServerChosen(int index) => Log.Add($"server {index}");

        /// <summary>
        /// Logs first, then runs Answer within the same call, so whatever it shows appears while
        /// the key press is still being handled.
        /// </summary>
        public void OnLogin(LoginForm form)
        {
            Log.Add($"login {form.Id}/{form.Password}");
            Answer?.Invoke();
        }

        public void OnOpenRegister() => Log.Add("open register");

        public void OnRegister(RegisterForm form) => Log.Add($"register {form.Id}/{form.Tel}/{form.Email}");

        public void OnBack() => Log.Add("back");

        public void OnChangeServer() => Log.Add("change server");

        public void OnCharacterHighlighted(int index) => Log.Add($"highlight {index}");

        public void OnEnterWorld(int index) => Log.Add($"enter {index}");

        public void OnOpenCreate() => Log.Add("open create");

        public void OnDeleteCharacter(int index) => Log.Add($"delete {index}");

        public void OnLogout() => Log.Add("logout");

        /// <summary>
        /// Gives a woman 5 hairs and 4 faces and a man 8 and 5. The screen has to read the counts
        /// after this call.
        /// </summary>
        public void OnCreateChanged(CreateForm form)
        {
            (form.HairCount, form.FaceCount) = form.Woman ? (5, 4) : (8, 5);
            Log.Add("changed");
        }

        /// <summary>
        /// Says only that the check is running; the test gives the result itself with SetNotice.
        /// </summary>
        public void OnCheckName(CreateForm form)
        {
            Log.Add($"check {form.Name}");
            test.Front.SetNotice(Txt.NameChecking, false);
        }

        public void OnCreateSubmit(CreateForm form) => Log.Add($"create {form.Name}");

        public void OnChannelChosen(int channel) => Log.Add($"channel {channel}");

        public void OnOpenPasswordChange() => Log.Add("open password");

        public void OnPasswordChange(PasswordForm form) => Log.Add($"password {form.NewPassword}");

        public void OnGuest() => Log.Add("guest");

        public void OnLoginEdited(LoginForm form) => Log.Add("edited");
    }
}
