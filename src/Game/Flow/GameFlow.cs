using VQ.Actors;
using VQ.Game.Effects;
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>
/// Leads the player from the first picture into the world and back. It owns the connections, the screens and the world,
/// and hears the screens' events; each event counts only in the states where its button is shown. Main thread only.
/// </summary>
public sealed partial class GameFlow : Component, IFrontEvents, IAccountEvents
{
    /// <summary>Null before the client has begun.</summary>
    public static GameFlow? I { get; private set; }

    public FlowState State { get; private set; }

    /// <summary>The connections of the current login; null while there is none.</summary>
    public VqClient? Net { get; private set; }

    public IFrontUi Front { get; private set; } = null!;

    public IHud Hud { get; private set; } = null!;

    /// <summary>The world and its systems are made at the first entry, and stay.</summary>
    public WorldSync? World { get; private set; }

    public GameSystems? Systems { get; private set; }

    private readonly CharacterPreview preview = new();

    public static GameFlow Begin() => I ?? new Node("Game Flow", Boot.Root).Add<GameFlow>();

    protected override void OnCreated()
    {
        I = this;
        LegacyKit.Connection = static () => I?.Net?.Game;
        // The game's own display shows the names, and who is still loading isn't shown at all.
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
        if (State == FlowState.Loading) FollowLoading();
        if (ExitRequested) FollowExit();
        if (resumeAt.Rings()) ResumeNow();
        if (busyUntil.Rings()) OnNoAnswer();
        if (logoutDeadline.Rings()) OnLoggedOut();
        if (saveAt.Rings()) Settings.Save();
    }

    protected override void OnDestroyed()
    {
        CloseNet();
        World?.Leave();
        World?.Node.Destroy();
        Systems?.Node.Destroy();
        preview.Destroy();
        Front.Destroy();
        Hud.Destroy();
        if (I == this) I = null;
    }

    private void ShowPreview()
    {
        if (State is not (FlowState.CharacterSelect or FlowState.CharacterCreate)) preview.SetViewport(default);
        else if (Front.PreviewStage is { Z: > 0.001f } stage) preview.SetStage(stage, creating: State == FlowState.CharacterCreate);
        else preview.SetViewport(Front.PreviewViewport);
    }
}
