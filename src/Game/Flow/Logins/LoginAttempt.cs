using VQ.Game.AutoTests;
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>Logs the player in, and handles refusals.</summary>
internal sealed class LoginAttempt(GameFlow flow) : FlowPart(flow)
{
    private LoginForm? typed; // the player's login that waits for the server's answer; null when the client logs in by itself

    /// <summary>What the login screen shows.</summary>
    public LoginForm Form { get; } = new();

    /// <summary>The server has been asked to end the account's other login.</summary>
    public bool OtherKicked { get; private set; }

    /// <summary>The server has refused the last password, so the player has to type it: the stored one may be wrong too.</summary>
    public bool PasswordRefused { get; private set; }

    /// <summary>The connection to the login server is open, as it still is after some refusals.</summary>
    public bool CanGoOn => Net?.Login.State == LoginState.Ready;

    /// <inheritdoc cref="RememberedLogin.Save"/>
    public void Remember(LoginForm? accepted)
    {
        if (AutoTest.Active || Flow.Server is not { } server) return;
        RememberedLogin.Save(accepted, server.Address);
        Flow.ScheduleSettingsSave();
    }

    public void RememberChoice(bool remember)
    {
        if (AutoTest.Active || Flow.Server is not { } server) return;
        RememberedLogin.SaveChoice(remember, server.Address);
        Flow.ScheduleSettingsSave();
    }

    /// <param name="rememberForm">The player has typed this login. It is remembered once the server accepts it.</param>
    public void Start(LoginForm form, bool rememberForm)
    {
        if (State != FlowState.Login) return;
        if (Flow.Server is not { } server)
        {
            Notice(Txt.ServerNone, error: true);
            return;
        }
        if (Flow.ServerChoice.HasWorldChanged()) return;
        if (!LoginClient.IsValidCredential(form.Id) || !LoginClient.IsValidCredential(form.Password))
        {
            Notice(Txt.LoginIdRule, error: true);
            return;
        }
        typed = rememberForm ? new LoginForm { Id = form.Id, Password = form.Password, Remember = form.Remember } : null;
        Flow.Reconnection.RememberLogin(form.Id, form.Password);
        Form.Id = form.Id;
        Form.Password = form.Password;
        Form.Remember = form.Remember;
        State = FlowState.Connecting;
        Busy(Txt.Connecting);
        OtherKicked = false;

        var options = new LoginOptions { Mac = DeviceKey.DeviceMac() };
        if (CanGoOn) Net!.Login.Login(form.Id, form.Password, options);
        else Flow.NewClient().Start(server.Host, server.Port, form.Id, form.Password, options);
    }

    /// <summary>The network client goes on to the agent server by itself.</summary>
    public void OnSucceeded()
    {
        Remember(typed);
        typed = null;
        PasswordRefused = false;
        Flow.Guest.OnLoggedIn();
        Flow.Reconnection.RestoreTypedId();
        Form.Password = "";
        Busy(Flow.Resuming ? Txt.Reconnecting : Txt.EnteringAgent);
    }

    public void OnFailed(LoginError e, long param)
    {
        Log.Info($"[VQ] flow: login failed {e} ({param})");
        if (State is not (FlowState.Connecting or FlowState.Login)) return;
        if (Flow.Resuming) Flow.Reconnection.OnLoginFailed(e, param);
        else if (e == LoginError.Timeout && OtherKicked)
        {
            // The server ends the other login without sending an answer.
            Flow.CloseNet();
            Flow.GoLogin(Txt.OverlapKicked);
        }
        else
        {
            var guest = Flow.Guest.LoggingIn;
            // After these the server lets the player try again on the same connection.
            if (e is not (LoginError.OverlappedLogin or LoginError.WrongIdPw or LoginError.InvalidInput)) Flow.CloseNet();
            if (typed != null) PasswordRefused = e == LoginError.WrongIdPw;
            Form.Password = typed is { Remember: true } && !PasswordRefused ? typed.Password : "";
            if (e != LoginError.OverlappedLogin) typed = null;
            if (e is LoginError.WrongIdPw or LoginError.SecededAccount && Flow.Guest.OnRefused()) return;
            Flow.GoLogin(SharedServer.LoginFailed(e, param), error: true);
            if (e == LoginError.OverlappedLogin) Front.ShowConfirm(Txt.OverlapAsk, Txt.Yes, Txt.No, () => TakeOver(guest), null);
        }
    }

    /// <summary>Clears what the player has typed, because it was meant for another server.</summary>
    public void OnServerChanged()
    {
        Form.Password = "";
        Form.Remember = false;
        PasswordRefused = false;
    }

    /// <param name="guest">Null when another account was logging in.</param>
    private void TakeOver(GuestAccount? guest)
    {
        if (!CanGoOn)
        {
            Notice(Txt.LoginFailed(LoginError.Disconnected), error: true); // the question was open for too long
            return;
        }
        Flow.Guest.ContinueWith(guest);
        KickOther(Txt.Connecting);
    }

    public void KickOther(string busy)
    {
        OtherKicked = true;
        State = FlowState.Connecting;
        Busy(busy);
        Net!.Login.ForceDisconnectOverlap();
    }
}
