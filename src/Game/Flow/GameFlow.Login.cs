using VQ.Game.AutoTests;
using VQ.Net;

namespace VQ.Game.Flow;

// Login, and what stands in its way.
public sealed partial class GameFlow
{
    private const double SaveDelay = 1; // s; the login form is saved while the player types

    private Alarm saveAt;
    private bool overlapKick; // the account's other login has been told to go

    public void OnLogin(LoginForm form) => StartLogin(form, rememberForm: true);

    public void OnLoginEdited(LoginForm form) => SaveRememberedLogin(form);

    private void SaveRememberedLogin(LoginForm form)
    {
        if (AutoTest.Active) return;
        RememberedLogin.Save(form);
        saveAt.Set(SaveDelay);
    }

    internal static LoginForm? RememberedLoginForTest() => RememberedLogin.ForTest();

    private void StartLogin(LoginForm form, bool rememberForm)
    {
        if (State != FlowState.Login) return;
        if (Server is not { } server)
        {
            Notice(Txt.ServerNone, error: true);
            return;
        }
        if (!LoginClient.IsValidCredential(form.Id) || !LoginClient.IsValidCredential(form.Password))
        {
            Notice(Txt.LoginIdRule, error: true);
            return;
        }
        if (rememberForm) SaveRememberedLogin(form);
        resumeId = form.Id;
        resumePw = form.Password;
        loginForm.Id = form.Id;
        loginForm.Password = form.Password;
        loginForm.Remember = form.Remember;
        State = FlowState.Connecting;
        Busy(Txt.Connecting);
        overlapKick = false;

        var options = new LoginOptions { Mac = DeviceKey.DeviceMac() };
        if (LoginReady) Net!.Login.Login(form.Id, form.Password, options); // still there after a refusal
        else
        {
            NewClient();
            Net!.Start(server.Host, server.Port, form.Id, form.Password, options);
        }
    }

    private bool LoginReady => Net?.Login.State == LoginState.Ready;

    // The network client goes on to the agent server by itself.
    private void OnLoginSucceeded()
    {
        if (guestLogin != null)
        {
            guestNoticeId = loginForm.Id;
            loginForm.Id = guestFormId;
            guestLogin = null;
        }
        RestoreTypedId();
        loginForm.Password = "";
        Busy(Resuming ? Txt.Reconnecting : Txt.EnteringAgent);
    }

    private void OnLoginFailed(LoginError e, long param)
    {
        Log.Info($"[VQ] flow: login failed {e} ({param})");
        if (State is not (FlowState.Connecting or FlowState.Login)) return;
        if (Resuming) OnResumeLoginFailed(e, param);
        else if (e == LoginError.Timeout && overlapKick)
        {
            // The server ends the other login without a word.
            overlapKick = false;
            CloseNet();
            GoLogin(Txt.OverlapKicked);
        }
        else
        {
            // After these the server lets the player try again on the same connection.
            if (e is not (LoginError.OverlappedLogin or LoginError.WrongIdPw or LoginError.InvalidInput)) CloseNet();
            loginForm.Password = "";
            EndGuestLogin(forget: e is LoginError.WrongIdPw or LoginError.SecededAccount);
            GoLogin(Txt.LoginFailed(e, param), error: true);
            if (e == LoginError.OverlappedLogin) Front.ShowConfirm(Txt.OverlapAsk, Txt.Yes, Txt.No, TakeOver, null);
        }
    }

    private void TakeOver()
    {
        if (LoginReady) KickOtherLogin(Txt.Connecting);
        else Notice(Txt.LoginFailed(LoginError.Disconnected), error: true); // the question was open for too long
    }

    private void KickOtherLogin(string busy)
    {
        overlapKick = true;
        State = FlowState.Connecting;
        Busy(busy);
        Net!.Login.ForceDisconnectOverlap();
    }
}
