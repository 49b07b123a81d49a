using VQ.Game.AutoTests;
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>Logs in with a guest account, which the client creates at the first use.</summary>
internal sealed class GuestLogin(GameFlow flow) : FlowPart(flow)
{
    // Test runs have separate guest accounts.
    private readonly string testKey = Guid.NewGuid().ToString("N");

    private GuestAccount? registering; // the guest whose account is being created
    private GuestAccount? loggingIn;
    private string typedId = "";       // what the player had typed before
    private string? idToTell;          // shown to the player in the world

    public bool IsRegistering => registering != null;

    public void Begin()
    {
        if (State != FlowState.Login || Flow.Server is not { } server) return;
        Use(GuestAccount.At(server, AutoTest.Active ? testKey : null));
    }

    private void Use(GuestAccount guest)
    {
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
        while (guest.Load() != null) guest = guest.Next(); // another client has registered one in the meantime
        var login = new LoginForm { Id = form.Id, Password = form.Password };
        guest.Save(login);
        State = FlowState.Login;
        LogIn(guest, login);
    }

    private void LogIn(GuestAccount guest, LoginForm form)
    {
        loggingIn = guest;
        typedId = Flow.Login.Form.Id;
        idToTell = null;
        Flow.Login.Start(form, rememberForm: false);
        if (State != FlowState.Connecting) End(refused: true);
    }

    public void OnLoggedIn()
    {
        if (loggingIn == null) return;
        idToTell = Flow.Login.Form.Id;
        Flow.Login.Form.Id = typedId;
        loggingIn.OnAccepted();
        loggingIn = null;
    }

    /// <summary>The guest is online, so another client on this device plays as that guest: this one takes the next.</summary>
    /// <returns>False when no guest was logging in.</returns>
    public bool TakeNext()
    {
        if (loggingIn is not { } taken) return false;
        End(refused: false);
        State = FlowState.Login;
        Use(taken.Next());
        return true;
    }

    /// <param name="refused">Whether the server refused the account itself.</param>
    public void End(bool refused)
    {
        registering = null;
        idToTell = null;
        if (loggingIn == null) return;
        if (refused) loggingIn.OnRefused();
        Flow.Login.Form.Id = typedId;
        Flow.Login.Form.Password = "";
        loggingIn = null;
    }

    /// <summary>Shows the guest's id in the chat, once.</summary>
    public void TellId()
    {
        if (idToTell == null) return;
        SystemLine(Txt.GuestIdIs + idToTell + Txt.GuestKeptHere);
        idToTell = null;
    }
}
