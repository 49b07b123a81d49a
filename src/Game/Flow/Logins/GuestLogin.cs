using VQ.Game.AutoTests;
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>Logs in with a guest account, which the client creates at the first use.</summary>
internal sealed class GuestLogin(GameFlow flow) : FlowPart(flow)
{
    // Test runs have separate guest accounts.
    private readonly string testKey = Guid.NewGuid().ToString("N");

    private readonly GuestClaim claim = new();

    private GuestAccount? registering; // the guest whose account is being created
    private string typedId = "";       // what the player had typed before
    private string? idToTell;          // shown to the player in the world

    public bool IsRegistering => registering != null;

    /// <summary>The guest that is logging in; null for none.</summary>
    public GuestAccount? LoggingIn { get; private set; }

    public void Begin()
    {
        if (State != FlowState.Login || Flow.Server is not { } server) return;
        Use(GuestAccount.At(server, AutoTest.Active ? testKey : null));
    }

    private void Use(GuestAccount guest)
    {
        // Another client on this device may play as this one. It doesn't know the guests of a test run.
        while (!AutoTest.Active && !claim.Take(guest)) guest = guest.Next();
        if (guest.Load() is { } known)
        {
            LogIn(guest, known);
            return;
        }
        State = FlowState.Register;
        registering = guest;
        Flow.Registration.Submit(GuestAccount.NewForm());
    }

    public void OnRegistered(RegisterForm form, RegisterResult result)
    {
        var guest = registering!;
        registering = null;
        if (result != RegisterResult.Success)
        {
            Flow.GoLogin(Txt.RegisterFailed(result), error: true);
            return;
        }
        // On a disk without file locks another client may have stored one in the meantime.
        while (guest.Load() != null) guest = guest.Next();
        var login = new LoginForm { Id = form.Id, Password = form.Password };
        guest.Save(login);
        State = FlowState.Login;
        LogIn(guest, login);
    }

    private void LogIn(GuestAccount guest, LoginForm form)
    {
        LoggingIn = guest;
        typedId = Flow.Login.Form.Id;
        idToTell = null;
        Flow.Login.Start(form, rememberForm: false);
        if (State != FlowState.Connecting) End(refused: true);
    }

    /// <summary>The player ends the account's other connection, so its login goes on.</summary>
    /// <param name="guest">Null when the account isn't a guest's.</param>
    public void ContinueWith(GuestAccount? guest) => LoggingIn = guest;

    public void OnLoggedIn()
    {
        if (LoggingIn == null) return;
        idToTell = LoggingIn.Id;
        Flow.Login.Form.Id = typedId;
        LoggingIn.OnAccepted();
        LoggingIn = null;
    }

    /// <param name="refused">Whether the server refused the account itself.</param>
    public void End(bool refused)
    {
        registering = null;
        idToTell = null;
        if (LoggingIn == null) return;
        if (refused) LoggingIn.OnRefused();
        Flow.Login.Form.Id = typedId;
        Flow.Login.Form.Password = "";
        LoggingIn = null;
    }

    /// <summary>
    /// At the login screen the client needs no guest, unless it is about to log in again after a lost connection, or the player is asked
    /// whether to end the guest's other connection.
    /// </summary>
    public void OnFrame()
    {
        if (State == FlowState.Login && !Flow.Resuming && Front.Dialog == null) claim.Release();
    }

    public void Destroy() => claim.Release();

    /// <summary>Shows the guest's id in the chat, once, and tells the player if the password could not be saved.</summary>
    public void TellId()
    {
        if (idToTell == null) return;
        SystemLine(Txt.GuestIdIs + idToTell + Txt.GuestKeptHere);
        if (!Settings.SaveNow()) SystemLine(Txt.SettingsNotKept);
        idToTell = null;
    }
}
