using VQ.Net;

namespace VQ.Game.Flow;

// A lost connection: the flow logs in again by itself, and enters with the same character on the same channel.
public sealed partial class GameFlow
{
    private const int ResumeTries = 4;
    private const double FirstPause = 1, LaterPause = 4; // s before an attempt

    private string? resumeId, resumePw; // of the last login
    private string? resumeFormId;       // what the player had typed, while another id is being logged in
    private uint resumeCharId;
    private int resumeChannel;
    private int resumeTry;
    private Alarm resumeAt;

    public bool Resuming { get; private set; }

    /// <summary>Reconnections that led back into the world.</summary>
    public int Resumes { get; private set; }

    /// <summary>Connections to the agent server that were lost.</summary>
    public int Disconnects { get; private set; }

    /// <summary>Cuts the connection as a bad line would.</summary>
    public void TestDropConnection() => Net?.Game.Close();

    private void OnAgentClosed(string reason)
    {
        Log.Info($"[VQ] flow: agent connection closed ({reason}){(expectedClose ? " - expected" : "")}");
        var expected = expectedClose;
        var retry = (State is FlowState.Loading or FlowState.InWorld || Resuming) && !ExitRequested;
        var fail = agentFail;
        EndExit();
        if (expected)
        {
            OnLoggedOut();
            return;
        }
        Disconnects++;
        LeaveToLogin();
        var kicked = fail?.Contains("logged in from somewhere else") == true;
        if (!kicked && retry && TryResume()) return;
        ForgetResume();
        var why = (fail ?? reason).Split(" (MP_")[0]; // names of messages are for the log
        Message($"{(kicked ? Txt.OverlapKickedOut : Txt.Disconnected)}\n({why})");
    }

    private void LeaveToLogin()
    {
        logoutDeadline.Clear();
        CloseNet();
        UnloadWorld();
        GoLogin();
    }

    /// <summary>False when nothing is known to go back to, or every try was made.</summary>
    private bool TryResume()
    {
        if (resumeId == null || resumePw == null || resumeCharId == 0 || resumeTry >= ResumeTries) return false;
        Resuming = true;
        resumeAt.Set(resumeTry == 0 ? FirstPause : LaterPause);
        resumeTry++;
        Log.Info($"[VQ] flow: reconnecting, try {resumeTry} of {ResumeTries}");
        Busy(Txt.Reconnecting);
        busyUntil.Clear(); // nobody is being asked yet
        return true;
    }

    private void ResumeNow()
    {
        if (State != FlowState.Login)
        {
            ForgetResume();
            return;
        }
        resumeFormId = loginForm.Id;
        StartLogin(new LoginForm { Id = resumeId!, Password = resumePw!, Remember = loginForm.Remember }, rememberForm: false);
        if (State == FlowState.Connecting) Busy(Txt.Reconnecting);
        else
        {
            RestoreTypedId();
            loginForm.Password = "";
            ForgetResume();
        }
    }

    private void OnResumeLoginFailed(LoginError e, long param)
    {
        RestoreTypedId();
        var overlapped = e == LoginError.OverlappedLogin;
        if (overlapped && LoginReady && !overlapKick)
        {
            // Most likely the lost connection itself, which the server still believes in.
            KickOtherLogin(Txt.Reconnecting);
            return;
        }
        var mayPass = e is LoginError.ConnectFailed or LoginError.Disconnected or LoginError.Timeout || (overlapped && overlapKick);
        overlapKick = false;
        CloseNet();
        loginForm.Password = "";
        GoLogin();
        if (mayPass && TryResume()) return;
        ForgetResume();
        Notice(Txt.LoginFailed(e, param), error: true);
    }

    private void RestoreTypedId()
    {
        loginForm.Id = resumeFormId ?? loginForm.Id;
        resumeFormId = null;
    }

    /// <summary>Gives up the way back that is under way; a later loss may begin another.</summary>
    private void EndResume()
    {
        Resuming = false;
        resumeTry = 0;
        resumeAt.Clear();
    }

    private void ForgetResume()
    {
        EndResume();
        resumeId = resumePw = resumeFormId = null;
        resumeCharId = 0;
    }

    /// <summary>The server has refused a step on the way back. A refusal of what the player chose himself changes nothing.</summary>
    private void OnStepRefused()
    {
        if (Resuming) ForgetResume();
    }
}
