using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>
/// Leaves the world: the server confirms after a countdown, then the client shows the character selection or the login screen, or
/// quits.
/// </summary>
internal sealed class WorldExit(GameFlow flow) : FlowPart(flow)
{
    private const double CountSeconds = 5;
    private const int MaxRetries = 3;
    private const double RetryPause = 1;

    private bool toTitle, quitApplication;
    private int retries;
    private OneShotTimer exitAt, retryAt, answerUntil;

    /// <summary>Whether the player is leaving the world.</summary>
    public bool Running { get; private set; }

    public void Start(bool leaveToTitle, bool quitAfterwards)
    {
        if (Running || quitAfterwards && !Flow.QuitConfirmation.ConfirmLeaving(Go)) return;
        Go();

        void Go() => Begin(leaveToTitle, quitAfterwards);
    }

    private void Begin(bool leaveToTitle, bool quitAfterwards)
    {
        if (Net?.Game is not { State: GameState.InWorld } game || Running) return;
        Running = true;
        toTitle = leaveToTitle;
        quitApplication = quitAfterwards;
        retries = 0;
        if (State == FlowState.InWorld) State = FlowState.Leaving;
        game.BeginExit();
        answerUntil.Set(FlowMessages.BusyTimeout);

        // The server refuses the exit while the hero is in battle stance.
        if (game.World?.Hero is { } hero) hero.ChrTotalInfo.bPeace = true;
        Flow.World?.HeroAvatar?.StartExitState();
        ShowCountdown(CountSeconds);
    }

    private void ShowCountdown(double seconds)
    {
        var text = GameLanguage.Fill(Txt.ExitCountdown, (int)Math.Ceiling(seconds));
        Hud.SetBanner(text);
        if (Flow.Entry.Failed) Front.ShowLoading(Txt.BackToSelect, text, 0); // there is no HUD without a world
    }

    public void OnFrame()
    {
        if (!Running) return;
        if (exitAt.IsSet) ShowCountdown(exitAt.Left);
        if (exitAt.TryFire() || retryAt.TryFire())
        {
            Net?.Game.FinishExit();
            answerUntil.Set(FlowMessages.BusyTimeout);
        }
        else if (answerUntil.TryFire()) Cancel(Txt.LoginFailed(LoginError.Timeout));
    }

    public void OnStarted(bool ok, ExitCode code)
    {
        if (!Running) return;
        answerUntil.Clear();
        if (ok) exitAt.Set(CountSeconds);
        else Cancel(GameLanguage.Fill(Txt.ExitRefused, Txt.Exit(code)));
    }

    public void OnCompleted(bool ok, ExitCode code)
    {
        if (!Running) return;
        answerUntil.Clear();
        if (ok) LeaveWorld();
        else if (code == ExitCode.SpeedHack && retries < MaxRetries)
        {
            // The server's countdown has not ended yet.
            retries++;
            retryAt.Set(RetryPause);
        }
        else Cancel(GameLanguage.Fill(Txt.ExitRefused, Txt.Exit(code)));
    }

    private void LeaveWorld()
    {
        Hud.SetBanner(null);
        if (!toTitle)
        {
            if (!Net!.Game.BackToCharacterSelect()) // the character list that follows unloads the world
            {
                // The server has just sent the hero to another map.
                Cancel(GameLanguage.Fill(Txt.ExitRefused, Txt.Exit(ExitCode.NotAllowState)));
                return;
            }
            Front.ShowLoading(Txt.BackToSelect, "", 0.5f);
            Hud.Show(false);
            return;
        }
        End();
        Flow.OnLoggedOut();
        if (!quitApplication) return;
        Log.Info("[VQ] Server confirmed exit. Closing client.");
        GameLoop.Quit(); // the player has confirmed before the exit began
    }

    private void Cancel(string why)
    {
        End();
        SystemLine(why);
        if (State == FlowState.Leaving) State = FlowState.InWorld;
        if (State != FlowState.Loading) return;
        // System lines are not visible while loading. If the world failed to load, the message is the only way out.
        Message(why, Flow.Entry.Failed ? () => Start(toTitle, quitApplication) : null);
    }

    public void End()
    {
        Running = false;
        exitAt.Clear();
        retryAt.Clear();
        answerUntil.Clear();
        Hud.SetBanner(null);
    }

    public void OnBackToSelectRefused()
    {
        if (!Flow.Entry.Failed)
        {
            Front.HideScreens();
            Hud.Show(true);
        }
        Cancel(GameLanguage.Fill(Txt.ExitRefused, Txt.Exit(ExitCode.NotAllowState)));
    }
}
