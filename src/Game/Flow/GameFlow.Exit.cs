using VQ.Net;

namespace VQ.Game.Flow;

// Out of the world: the server lets the hero go after a countdown. Then to the characters, to the login, or home.
public sealed partial class GameFlow
{
    private const double ExitCountSeconds = 5;
    private const int ExitRetries = 3;
    private const double ExitRetryPause = 1;
    private const double LogoutTimeout = 3;

    private bool leaveToTitle, quitAfterExit;
    private bool expectedClose; // the server closes the connection because it was asked to
    private int exitRetries;
    private Alarm exitAt, exitRetryAt, exitAnswerUntil, logoutDeadline;

    /// <summary>The player is on his way out of the world.</summary>
    public bool ExitRequested { get; private set; }

    /// <param name="toTitle">To the login screen; otherwise back to the characters.</param>
    public void StartExit(bool toTitle, bool quitApplication)
    {
        if (Net?.Game is not { State: GameState.InWorld } game || ExitRequested) return;
        ExitRequested = true;
        leaveToTitle = toTitle;
        quitAfterExit = quitApplication;
        exitRetries = 0;
        if (State == FlowState.InWorld) State = FlowState.Leaving;
        game.BeginExit();
        exitAnswerUntil.Set(BusyTimeout);

        // The server will not let a fighter go.
        if (game.World?.Hero is { } hero) hero.ChrTotalInfo.bPeace = true;
        World?.HeroAvatar?.StartExitState();
        ShowCountdown(ExitCountSeconds);
    }

    private void ShowCountdown(double seconds)
    {
        var text = string.Format(Txt.ExitCountdown, (int)Math.Ceiling(seconds));
        Hud.SetBanner(text);
        if (worldErrorShown) Front.ShowLoading(Txt.BackToSelect, text, 0); // there is no HUD without a world
    }

    private void FollowExit()
    {
        if (exitAt.IsSet) ShowCountdown(exitAt.Left);
        if (exitAt.Rings() || exitRetryAt.Rings())
        {
            Net?.Game.FinishExit();
            exitAnswerUntil.Set(BusyTimeout);
        }
        else if (exitAnswerUntil.Rings()) CancelExit(Txt.LoginFailed(LoginError.Timeout));
    }

    private void OnExitStarted(bool ok, ExitCode code)
    {
        if (!ExitRequested) return;
        exitAnswerUntil.Clear();
        if (ok) exitAt.Set(ExitCountSeconds);
        else CancelExit(string.Format(Txt.ExitRefused, Txt.Exit(code)));
    }

    private void OnExited(bool ok, ExitCode code)
    {
        if (!ExitRequested) return;
        exitAnswerUntil.Clear();
        if (ok) LeaveWorld();
        else if (code == ExitCode.SpeedHack && exitRetries < ExitRetries)
        {
            // The server's countdown is a little behind.
            exitRetries++;
            exitRetryAt.Set(ExitRetryPause);
        }
        else CancelExit(string.Format(Txt.ExitRefused, Txt.Exit(code)));
    }

    private void LeaveWorld()
    {
        Hud.SetBanner(null);
        if (!leaveToTitle)
        {
            Front.ShowLoading(Txt.BackToSelect, "", 0.5f);
            Hud.Show(false);
            Net!.Game.BackToCharacterSelect(); // the character list that follows unloads the world
            return;
        }
        EndExit();
        OnLoggedOut();
        if (!quitAfterExit) return;
        Log.Info("[VQ] Server confirmed exit. Closing client.");
        GameLoop.Quit();
    }

    private void CancelExit(string why)
    {
        EndExit();
        SystemLine(why);
        if (State == FlowState.Leaving) State = FlowState.InWorld;
        if (State != FlowState.Loading) return;
        // The system lines aren't seen here, and out of a world that failed there is no other way.
        Message(why, worldErrorShown ? () => StartExit(leaveToTitle, quitAfterExit) : null);
    }

    private void EndExit()
    {
        ExitRequested = false;
        exitAt.Clear();
        exitRetryAt.Clear();
        exitAnswerUntil.Clear();
        Hud.SetBanner(null);
    }

    private void OnBackToSelectRefused()
    {
        EndExit();
        Front.HideScreens();
        Hud.Show(true);
        if (State == FlowState.Leaving) State = FlowState.InWorld;
    }

    public void OnLogout()
    {
        if (State != FlowState.CharacterSelect || Net == null) return;
        expectedClose = true;
        Busy(Txt.LoggingOut);
        Net.Game.Logout();
        logoutDeadline.Set(LogoutTimeout);
    }

    // Nothing of this login is needed any more, its password least of all.
    private void OnLoggedOut()
    {
        ForgetResume();
        LeaveToLogin();
    }

    private void UnloadWorld()
    {
        World?.Leave();
        Hud.Show(false);
        worldErrorShown = false;
    }
}
