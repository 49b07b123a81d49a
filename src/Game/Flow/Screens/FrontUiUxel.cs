/*
 * Puts the current screen in one layer of a UI root and the busy panel and dialogs in a second
 * layer created after it. The Show methods for screens construct a screen with the data handed in
 * and pass it to Show, which replaces the old screen, asks for focus and draws the new one through
 * Rebuild. Player actions travel back through Events, which the screens read. The root's ticker
 * calls Tick, so redrawing for a new window shape or new skin pictures and the handling of keys
 * stop once Destroy has removed the root.
 */
namespace VQ.Game.Flow;

/// <summary>
/// The screens before the world: one at a time, and above it the busy panel and one dialog. What the player does there
/// goes to the <see cref="IFrontEvents"/>.
/// </summary>
public sealed partial class FrontUiUxel : IFrontUi, IPasswordScreen
{
    private readonly RectNode screens;
    private readonly FrontOverlays overlays;
    private readonly FrontStage stage = new();
    private FrontScreen? screen;
    /// <summary>
    /// The skin version last taken over by Tick; a difference from Skin.Version there leads to a
    /// rebuild.
    /// </summary>
    private int skinVersion = Skin.Version;

    public FrontUiUxel()
    {
        Root = Ui.CreateRoot("Front UI", 10);
        screens = Ui.Stretch(Ui.Node(Root.Rt, "screens"));
        overlays = new FrontOverlays(Root, Ui.Stretch(Ui.Node(Root.Rt, "overlays")));
        Root.Go.Add<UiTicker>().Tick = Tick;
    }

    public Rect PreviewViewport => screen is { Ground: FrontGround.Stage } ? new Rect(0, 0, 1, 1) : default;

    public Vector3 PreviewStage => screen?.PreviewStage ?? default;

    /// <summary>
    /// With no screen the comparison with null gives false, so nobody counts as typing in the
    /// world.
    /// </summary>
    public bool IsTyping => screen?.Focused >= 0;

    internal Ui.Root Root { get; }

    /// <summary>Receives the player's actions; null ignores them.</summary>
    internal IFrontEvents? Events { get; private set; }

    public void SetEvents(IFrontEvents events) => Events = events;

    public void ShowTitle(string version) => Show(new TitleScreen(this, version));

    public void ShowServers(IReadOnlyList<ServerEntry> servers, int selected) => Show(new ServerScreen(this, servers, selected));

    public void ShowLogin(LoginForm form) => Show(new LoginScreen(this, form));

    public void ShowRegister(RegisterForm form) => Show(new RegisterScreen(this, form));

    public void ShowPasswordChange(PasswordForm form) => Show(new PasswordScreen(this, form));

    public void ShowCharacters(CharSelectModel model) => Show(new CharacterScreen(this, model));

    public void ShowCreate(CreateForm form) => Show(new CreateScreen(this, form));

    public void ShowChannels(IReadOnlyList<ChannelRow> rows) => Show(new ChannelScreen(this, rows));

    public void ShowLoading(string title, string detail, float progress)
    {
        // Keeps a loading screen that is already up, so repeated progress calls change its texts
        // and bar without building it again. Set needs the labels to exist, which holds because
        // Show builds before it returns.
        if (screen is not LoadingScreen) Show(new LoadingScreen(this));
        ((LoadingScreen)screen!).Set(title, detail, progress);
    }

    public void HideScreens()
    {
        screen?.Remove();
        screen = null;
        stage.Hide();
        Skin.Release("select");
        Skin.Release("create");
    }

    public void SetNotice(string text, bool error)
    {
        screen?.SetNotice(text, error);
        // An error asks for focus again so that the player can correct a field; a plain notice
        // leaves a request that is already pending untouched.
        focusDue |= error;
    }

    public void SetBusy(string? text) => overlays.SetBusy(text);

    public void ShowMessage(string text, Action? onOk) => overlays.Ask(new(text, Txt.Ok, null, onOk, null));

    public void ShowConfirm(string text, string yes, string no, Action? onYes, Action? onNo) =>
        overlays.Ask(new(text, yes, no, onYes, onNo));

    public void ShowConfirmAbove(string text, string yes, string no, Action? onYes) => overlays.AskFirst(new(text, yes, no, onYes, null));

    public string? Dialog => overlays.Text;

    public void CloseDialogs() => overlays.Close();

    public void Destroy()
    {
        Root.Go.Destroy();
        stage.Destroy();
    }

    private void Show(FrontScreen next)
    {
        // Must be worked out before screen is overwritten. It stays false for the first screen and
        // for one of the same name, and then no click guard is laid.
        var turned = screen != null && screen.Name != next.Name;
        screen?.Remove();
        screen = next;
        focusDue = true;
        Rebuild();
        if (turned) ClickGuard.Over(screens, renews: false); // a double click would lead on, or back again
    }

    /// <summary>Rebuilds the current screen with the data that it was shown with.</summary>
    internal void Rebuild()
    {
        if (screen == null) return;
        screen.Build(screens);
        // The stage follows the screen's ground at each rebuild, so going from a stage screen to
        // one with another ground hides it.
        if (screen.Ground == FrontGround.Stage) stage.Show(screen.Name == "create", screen.PreviewStage.AsVector2());
        else stage.Hide();
    }
}
