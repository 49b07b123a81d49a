using VQ.Game.AutoTests;
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>Logs in with a guest account, which the client creates at the first use.</summary>
internal sealed class GuestLogin(GameFlow flow) : FlowPart(flow)
{
    // Test runs have separate guest accounts.
    private readonly string testKey = Guid.NewGuid().ToString("N");

    private readonly Dictionary<string, WindowGuest> windowGuests = []; // by the key of the login server's first guest

    private bool registering;
    private LoginForm? created;  // this run's last new guest
    private WindowGuest? window; // whose guest is logging in, or plays
    private string typedId = ""; // what the player had typed before
    private string? idToTell;    // shown to the player in the world

    public bool IsRegistering => registering;

    /// <summary>The guest that is logging in; null for none.</summary>
    public GuestAccount? LoggingIn { get; private set; }

    /// <summary>Called at each login screen, so that this window has its guest before another one looks for a free one.</summary>
    public void Reserve()
    {
        if (Flow.Server is { } server) Of(server);
    }

    public void Begin()
    {
        if (State != FlowState.Login || Flow.Server is not { } server || Flow.ServerChoice.HasWorldChanged()) return;
        if (!Settings.Refresh(GuestAccount.AllKeys))
        {
            Notice(Txt.GuestUnreadable, error: true); // a new guest might be written over a stored one
            return;
        }
        window = Of(server);
        window.FindStored();
        if (server.IsOfAnotherPlayer) window.Adopt(GuestAccount.OfOwnWorld(server));
        Use(window.Guest);
    }

    private WindowGuest Of(ServerEntry server)
    {
        var first = GuestAccount.At(server, AutoTest.Active ? testKey : null);
        if (!windowGuests.TryGetValue(first.Key, out var guest)) windowGuests[first.Key] = guest = new(first);
        return guest;
    }

    private void Use(GuestAccount guest)
    {
        var known = guest.Load();
        if (known?.Password.Length == 0 && known.Id == created?.Id) known = created;
        if (known == null) Register();
        else if (known.Password.Length > 0) LogIn(guest, known);
        else if (window!.OnRefused()) Use(window.Guest);
        else Flow.GoLogin(Txt.GuestUnreadable, error: true);
    }

    private void Register()
    {
        State = FlowState.Register;
        registering = true;
        Flow.Registration.Submit(GuestAccount.NewForm());
    }

    public void OnRegistered(RegisterForm form, RegisterResult result)
    {
        registering = false;
        if (result != RegisterResult.Success)
        {
            window!.StartOver();
            Flow.GoLogin(Txt.RegisterFailed(result), error: true);
            return;
        }
        created = new() { Id = form.Id, Password = form.Password };
        window!.Store(created);
        State = FlowState.Login;
        LogIn(window.Guest, created);
    }

    private void LogIn(GuestAccount guest, LoginForm form)
    {
        LoggingIn = guest;
        typedId = Flow.Login.Form.Id;
        idToTell = null;
        Flow.Login.Start(form, rememberForm: false);
        if (State != FlowState.Connecting) OnRefused();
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

    /// <summary>The server refuses the account itself.</summary>
    /// <returns>Whether the login goes on with another guest.</returns>
    public bool OnRefused()
    {
        if (LoggingIn == null) return false;
        End();
        if (!window!.OnRefused()) return false;
        State = FlowState.Login;
        Use(window.Guest);
        return true;
    }

    public void End()
    {
        registering = false;
        idToTell = null;
        if (LoggingIn == null) return;
        Flow.Login.Form.Id = typedId;
        Flow.Login.Form.Password = "";
        LoggingIn = null;
    }

    public void Destroy()
    {
        foreach (var guest in windowGuests.Values) guest.Release();
    }

    /// <summary>Shows the guest's id in the chat, once, and tells the player if the password could not be saved.</summary>
    public void TellId()
    {
        if (idToTell == null) return;
        SystemLine(Txt.GuestIdIs + idToTell + Txt.GuestKeptHere);
        if (!IsStored()) SystemLine(Txt.SettingsNotKept);
        idToTell = null;
    }

    private bool IsStored()
    {
        var guest = window!.Guest;
        // The device may have been unable to protect the password when the guest was created.
        if (guest.Id == created?.Id && guest.Load()?.Password != created.Password) guest.Save(created);
        return Settings.SaveNow() && guest.Load()?.Password.Length > 0;
    }
}
