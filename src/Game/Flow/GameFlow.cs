using VQ.Actors;
using VQ.Game.Effects;

namespace VQ.Game.Flow;

/// <summary>
/// Leads the player from the title screen into the world and back. <see cref="State"/> is the current step; each step
/// has a separate class, which acts only in the states where its screen is shown. Main thread only.
/// </summary>
public sealed partial class GameFlow : Component, IFrontEvents, IAccountEvents
{
    private const double SaveDelay = 1; // s; the login form is saved while the player types

    private OneShotTimer saveAt;

    public GameFlow()
    {
        Messages = new(this);
        AppUpdate = new(this);
        ServerChoice = new(this);
        Login = new(this);
        Guest = new(this);
        Registration = new(this);
        PasswordChange = new(this);
        Choice = new(this);
        Creation = new(this);
        Entry = new(this);
        Exit = new(this);
        Reconnection = new(this);
        QuitConfirmation = new(this);
    }

    /// <summary>Null before the client has begun.</summary>
    public static GameFlow? I { get; private set; }

    public FlowState State { get; internal set; }

    public IFrontUi Front { get; private set; } = null!;

    public IHud Hud { get; private set; } = null!;

    internal CharacterPreview Preview { get; } = new();

    internal FlowMessages Messages { get; }
    internal AppUpdate AppUpdate { get; }
    internal ServerChoice ServerChoice { get; }
    internal LoginAttempt Login { get; }
    internal GuestLogin Guest { get; }
    internal Registration Registration { get; }
    internal PasswordChange PasswordChange { get; }
    internal CharacterChoice Choice { get; }
    internal CharacterCreation Creation { get; }
    internal WorldEntry Entry { get; }
    internal WorldExit Exit { get; }
    internal Reconnection Reconnection { get; }
    internal QuitConfirmation QuitConfirmation { get; }

    public static GameFlow Begin() => I ?? new Node("Game Flow", Boot.Root).Add<GameFlow>();

    protected override void OnCreated()
    {
        I = this;
        GameLoop.ConfirmClose = QuitConfirmation.ConfirmClose;
        LegacyKit.Connection = static () => I?.Net?.Game;
        // The HUD shows the names, and actors stay hidden while they load.
        ActorLabels.Enabled = false;
        ActorBase.HidePlaceholderWhileLoading = true;
        Front = GameUiFactory.CreateFront();
        Front.SetEvents(this);
        Hud = GameUiFactory.CreateHud();
        Front.ShowLoading(Txt.GameTitle, Txt.LoadingData, 0);
        Start(BootRoutine());
    }

    protected override void OnFrame()
    {
        Net?.Poll();
        ShowPreview();
        Entry.FollowLoading();
        Exit.OnFrame();
        Reconnection.OnFrame();
        if (Messages.TakeTimeout()) OnNoAnswer();
        if (logoutDeadline.TryFire()) OnLoggedOut();
        if (saveAt.TryFire()) Settings.Save();
    }

    protected override void OnDestroyed()
    {
        CloseNet();
        Guest.Destroy();
        Entry.Destroy();
        Preview.Destroy();
        Front.Destroy();
        Hud.Destroy();
        if (I != this) return;
        I = null;
        GameLoop.ConfirmClose = null;
    }

    private void ShowPreview()
    {
        if (State is not (FlowState.CharacterSelect or FlowState.CharacterCreate)) Preview.SetViewport(default);
        else if (Front.PreviewStage is { Z: > 0.001f } stage) Preview.SetStage(stage, creating: State == FlowState.CharacterCreate);
        else Preview.SetViewport(Front.PreviewViewport);
    }

    internal void ScheduleSettingsSave() => saveAt.Set(SaveDelay);
}
