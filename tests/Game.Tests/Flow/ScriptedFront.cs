/*
 * Lets the flow run without a real user interface. The Show methods keep the form or rows they get
 * and pass a name to the private Show, which records changes of screen. Dialog methods keep the
 * text and callbacks until Answer runs one of them. Forms are kept by reference, so a test can
 * edit Login and hand the same object back to the flow.
 */
namespace VQ.Game.Tests.Flow;

/// <summary>Front screens that draw nothing: they remember what they were asked to show.</summary>
internal sealed class ScriptedFront : IFrontUi, IPasswordScreen
{
    /// <summary>
    /// The callbacks of the open dialog. There is one pair, so a new dialog replaces the one
    /// before; null means that the answer only closes it.
    /// </summary>
    private Action? yes, no;

    /// <summary>The screen that is shown; empty in the world.</summary>
    public string Screen { get; private set; } = "";

    /// <summary>Every screen so far, without repeats.</summary>
    public List<string> Screens { get; } = [];

    /// <summary>
    /// Errors start with "! ", so a test can tell them from plain notices. A change of screen
    /// empties it.
    /// </summary>
    public string Notice { get; private set; } = "";

    public string? Busy { get; private set; }

    /// <summary>The open dialog's text.</summary>
    public string? Dialog { get; private set; }

    /// <summary>What the loading screen says.</summary>
    public string Loading { get; private set; } = "";

    public LoginForm Login { get; private set; } = new();

    public RegisterForm Register { get; private set; } = new();

    public PasswordForm Password { get; private set; } = new();

    public IReadOnlyList<ChannelRow> Channels { get; private set; } = [];

    public Rect PreviewViewport => default;

    public Vector3 PreviewStage => default;

    public bool IsTyping => false;

    /// <summary>Presses a button of the open dialog.</summary>
    public void Answer(bool agree = true)
    {
        // The callback is taken out before closing, which clears both fields, and runs after it,
        // so a dialog that the callback opens stays open.
        var then = agree ? yes : no;
        CloseDialogs();
        then?.Invoke();
    }

    public void SetEvents(IFrontEvents events) { }

    public void ShowTitle(string version) => Show("title");

    public void ShowServers(IReadOnlyList<ServerEntry> servers, int selected) => Show("servers");

    public void ShowLogin(LoginForm form)
    {
        Login = form;
        Show("login");
    }

    public void ShowRegister(RegisterForm form)
    {
        Register = form;
        Show("register");
    }

    public void ShowPasswordChange(PasswordForm form)
    {
        Password = form;
        Show("password");
    }

    public void ShowCharacters(CharSelectModel model) => Show("characters");

    public void ShowCreate(CreateForm form) => Show("create");

    public void ShowChannels(IReadOnlyList<ChannelRow> rows)
    {
        Channels = rows;
        Show("channels");
    }

    /// <summary>
    /// Progress calls update the text each time, but "loading" enters the list of screens only once
    /// in a row.
    /// </summary>
    public void ShowLoading(string title, string detail, float progress)
    {
        Loading = $"{title} {detail}";
        Show("loading");
    }

    public void HideScreens() => Show("");

    public void SetNotice(string text, bool error) => Notice = (error ? "! " : "") + text;

    public void SetBusy(string? text) => Busy = text;

    public void ShowMessage(string text, Action? onOk)
    {
        Dialog = text;
        yes = onOk;
        no = null;
    }

    public void ShowConfirm(string text, string yesText, string noText, Action? onYes, Action? onNo)
    {
        Dialog = text;
        yes = onYes;
        no = onNo;
    }

    /// <summary>
    /// Keeps no dialog below: the earlier text and callbacks are gone.
    /// </summary>
    public void ShowConfirmAbove(string text, string yesText, string noText, Action? onYes) =>
        ShowConfirm(text, yesText, noText, onYes, null);

    public void CloseDialogs()
    {
        Dialog = null;
        yes = null;
        no = null;
    }

    public void Destroy() => CloseDialogs();

    private void Show(string screen)
    {
        // Showing the same screen again keeps its notice and adds no entry. Only repeats in a row
        // are dropped: login, register, login gives three entries. HideScreens comes through here
        // too, so entering the world adds an empty name.
        if (screen == Screen) return;
        Screen = screen;
        Notice = "";
        Screens.Add(screen);
    }
}
