/*
 * Opens accounts on the login server, from the player's own form or from one generated for a
 * guest, and logs guests in with credentials kept for that server. OnGuest either reuses a saved
 * account or sends a generated form through OnRegister; OnRegisterCompleted then starts the
 * guest's login or leads the player back to the login screen. The field registering tells these
 * two cases apart, and guestLogin marks a guest's login until EndGuestLogin. A password change
 * shares the Register state, so passwordForm must be null wherever a registration is sent or its
 * answer used.
 */
using VQ.Game.AutoTests;
using VQ.Net;

namespace VQ.Game.Flow;

// New accounts: a player's own, or one that the client makes for a guest.
public sealed partial class GameFlow
{
    // Test runs keep guests of their own.
    private readonly string testGuestKey = Guid.NewGuid().ToString("N");

    private RegisterForm registerForm = new();
    private GuestAccount? registering; // the guest whose account is being opened
    private GuestAccount? guestLogin;  // the guest who is being logged in
    private string guestFormId = "";   // what the player had typed before
    private string? guestNoticeId;     // told in the world

    public void OnGuest()
    {
        if (State != FlowState.Login || Server is not { } server) return;
        var guest = GuestAccount.At(server, AutoTest.Active ? testGuestKey : null);
        if (guest.Load() is { } known)
        {
            StartGuestLogin(guest, known);
            return;
        }
        // OnRegister returns at once unless passwordForm is null and the state is Register, so
        // both are set before the call.
        passwordForm = null;
        State = FlowState.Register;
        registering = guest;
        OnRegister(GuestAccount.NewForm());
    }

    private void StartGuestLogin(GuestAccount guest, LoginForm form)
    {
        guestLogin = guest;
        guestFormId = loginForm.Id;
        guestNoticeId = null;
        StartLogin(form, rememberForm: false);
        // If StartLogin has not reached Connecting, no login is under way, so the saved guest is
        // dropped and the typed id comes back.
        if (State != FlowState.Connecting) EndGuestLogin(forget: true);
    }

    /// <summary>
    /// Does nothing without a guest login. The typed id is restored, but the password is emptied
    /// and has to be typed again.
    /// </summary>
    private void EndGuestLogin(bool forget)
    {
        if (guestLogin == null) return;
        if (forget) guestLogin.Forget();
        loginForm.Id = guestFormId;
        loginForm.Password = "";
        guestLogin = null;
        guestFormId = "";
        guestNoticeId = null;
    }

    public void OnOpenRegister()
    {
        if (State != FlowState.Login) return;
        passwordForm = null;
        State = FlowState.Register;
        registerForm = new RegisterForm { Id = loginForm.Id };
        Front.ShowRegister(registerForm);
    }

    public void OnRegister(RegisterForm f)
    {
        if (State != FlowState.Register || passwordForm != null) return;
        // Separators go before the check: "010-1234 5678" becomes 11 digits and passes the rule of
        // 8 to 19.
        f.Tel = (f.Tel ?? "").Replace(" ", "").Replace("-", "");
        if (WhyNotRegister(f) is { } refusal)
        {
            Refuse(refusal);
            return;
        }
        // Kept until the answer, which carries only a result; OnRegisterCompleted takes the id and
        // password from here.
        registerForm = f;
        Busy(Txt.Registering);
        NewClient();
        Net!.Login.Connect(Server!.Host, Server.Port);
        Net.Login.Register(new RegisterInfo
        {
            Id = f.Id,
            Password = f.Password,
            Tel = f.Tel,
            Email = f.Email ?? "",
            Mac = DeviceKey.DeviceMac(),
        });
    }

    /// <summary>
    /// The first broken rule decides the text; null means that the form may be sent. Tel must not
    /// be null here, which OnRegister ensures, while a missing Email passes and the longest allowed
    /// has 49 characters.
    /// </summary>
    private string? WhyNotRegister(RegisterForm f) =>
        Server == null ? Txt.ServerNone
        : !LoginClient.IsAlnum(f.Id, 6, 16) ? Txt.IdRule
        : !LoginClient.IsAlnum(f.Password, 6, 16) ? Txt.PwRule
        : f.Password != f.Password2 ? Txt.PwMismatch
        : f.Tel.Length is < 8 or > 19 || !f.Tel.All(char.IsAsciiDigit) ? Txt.TelRule
        : f.Email?.Length >= 50 ? Txt.EmailRule
        : null;

    private void OnRegisterCompleted(RegisterResult r)
    {
        Log.Info($"[VQ] flow: register result {r}");
        // Closed before the state is checked, so the connection does not outlive an answer that
        // comes after the player has left the screen.
        CloseNet();
        Busy(null);
        if (State != FlowState.Register || passwordForm != null) return;
        var done = registerForm;
        // A guest has no form to correct, so a failure leads back to the login screen; a player
        // stays on the form and sees a notice.
        if (registering is { } guest)
        {
            registering = null;
            registerForm = new RegisterForm();
            if (r != RegisterResult.Success)
            {
                GoLogin(Txt.RegisterFailed(r), error: true);
                return;
            }
            var login = new LoginForm { Id = done.Id, Password = done.Password };
            guest.Save(login);
            State = FlowState.Login;
            StartGuestLogin(guest, login);
        }
        else if (r == RegisterResult.Success)
        {
            registerForm = new RegisterForm();
            loginForm.Id = done.Id;
            loginForm.Password = "";
            GoLogin(Txt.RegisterOk);
        }
        else Notice(Txt.RegisterFailed(r), error: true);
    }
}
