using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>
/// Leaves the world: the server confirms after a countdown, then the client shows the character selection or the login screen, or
/// quits.
/// </summary>
internal sealed class WorldExit(GameFlow flow) : FlowPart(flow)
{
    private const double CountSeconds = 5;
    private const double QuitPatience = 5; // s without an answer until the program ends all the same
    private const int MaxRetries = 3;
    private const double RetryPause = 1;

    private bool toTitle, quitApplication;
    private int retries;
    private OneShotTimer exitAt, retryAt, answerUntil;

    /// <summary>Whether the player is leaving the world.</summary>
    public bool Running { get; private set; }

    public void Start(bool leaveToTitle, bool quitAfterwards)
    {
        if (Running && (quitApplication || !quitAfterwards) || quitAfterwards && !Flow.QuitConfirmation.ConfirmLeaving(Go)) return;
        Go();

        void Go() => Begin(leaveToTitle, quitAfterwards);
    }

    private void Begin(bool leaveToTitle, bool quitAfterwards)
    {
        if (Running)
        {
            if (quitAfterwards && !quitApplication) QuitInstead();
            return;
        }
        if (Net?.Game is not { World: not null, State: GameState.InWorld or GameState.EnteringWorld } game) return;
        if (!quitAfterwards && game.State == GameState.EnteringWorld) // between two maps
        {
            Refuse();
            return;
        }
        Running = true;
        toTitle = leaveToTitle;
        quitApplication = quitAfterwards;
        retries = 0;
        if (State == FlowState.InWorld) State = FlowState.Leaving;
        Ask();
    }

    // The player was on the way to the characters or the login screen, perhaps on a dead line.
    private void QuitInstead()
    {
        toTitle = quitApplication = true;
        if (!exitAt.IsSet && !retryAt.IsSet) AwaitAnswer();
    }

    private void Ask()
    {
        var game = Net!.Game;
        if (game.State == GameState.InWorld) game.BeginExit(); // else once the hero is on the next map
        AwaitAnswer();

        // The server refuses the exit while the hero is in battle stance.
        if (game.World?.Hero is { } hero) hero.ChrTotalInfo.bPeace = true;
        Flow.World?.HeroAvatar?.StartExitState();
        ShowCountdown(CountSeconds);
    }

    private void AwaitAnswer() => answerUntil.Set(quitApplication ? QuitPatience : FlowMessages.BusyTimeout);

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
            AwaitAnswer();
        }
        else if (answerUntil.TryFire()) OnNoAnswer();
    }

    private void OnNoAnswer()
    {
        if (quitApplication) Quit();
        else if (toTitle)
        {
            End();
            Flow.OnLoggedOut();
            Notice(Txt.LoginFailed(LoginError.Timeout), error: true);
        }
        else Cancel(Txt.LoginFailed(LoginError.Timeout));
    }

    /// <summary>
    /// The server has sent the hero to another map, so it has forgotten the exit. A player who has confirmed that the program shall end
    /// need not ask again.
    /// </summary>
    public void OnMapChanged()
    {
        if (!Running) return;
        exitAt.Clear();
        retryAt.Clear();
        if (quitApplication) Ask();
        else Refuse();
    }

    /// <returns>Whether the program ends with the connection, because the player was about to quit.</returns>
    public bool OnDisconnected()
    {
        var quits = Running && quitApplication;
        if (quits) Quit();
        else End();
        return quits;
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
                Refuse(); // the server has just sent the hero to another map
                return;
            }
            Front.ShowLoading(Txt.BackToSelect, "", 0.5f);
            Hud.Show(false);
            return;
        }
        if (quitApplication)
        {
            Log.Info("[VQ] Server confirmed exit. Closing client.");
            Quit();
            return;
        }
        End();
        Flow.OnLoggedOut();
    }

    // The player has confirmed before the exit began.
    private void Quit()
    {
        End();
        Flow.OnLoggedOut();
        GameLoop.Quit();
    }

    private void Refuse() => Cancel(GameLanguage.Fill(Txt.ExitRefused, Txt.Exit(ExitCode.NotAllowState)));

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
        Refuse();
    }
}
