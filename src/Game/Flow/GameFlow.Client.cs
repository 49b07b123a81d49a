using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Flow;

// Creates the connections for each login attempt, handles their events, and reacts when they close.
public sealed partial class GameFlow
{
    private const double LogoutTimeout = 3;

    private bool expectedClose; // the server closes the connection because it was asked to
    private string? agentFail;  // the last error that the agent connection reported
    private OneShotTimer logoutDeadline;

    /// <summary>The connections of the current login; null while there is none.</summary>
    public VqClient? Net { get; private set; }

    /// <summary>Connections to the agent server that were lost.</summary>
    public int Disconnects { get; private set; }

    internal bool AtCharacterSelect => Net?.Game.State == GameState.CharacterSelect;

    internal VqClient NewClient()
    {
        CloseNet();
        expectedClose = false;
        agentFail = null;
        var client = Net = new VqClient(GameLookups.All);
        if (Boot.HasArg("-vqnettrace")) client.SetTrace(line => Log.Info($"[VQ] net {line}"), hex: false);

        var guard = new CurrentClientGuard(this, client);
        client.Login.Hello += guard.Wrap<uint>(_ => ServerChoice.HasWorldChanged(answers: true)); // nothing has been sent yet
        client.Login.LoginSucceeded += guard.Wrap<LoginTicket>(_ => Login.OnSucceeded());
        client.Login.LoginFailed += guard.Wrap<LoginError, long, string>((error, param, _) => Login.OnFailed(error, param));
        client.Login.RegisterCompleted += guard.Wrap<RegisterResult>(Registration.OnCompleted);
        client.Login.PasswordChangeCompleted += guard.Wrap<PasswordChangeResult>(PasswordChange.OnCompleted);

        client.Game.Failed += guard.Wrap<string>(OnAgentFailed);
        client.Game.Disconnected += guard.Wrap<string>(OnAgentClosed);
        client.Game.CharacterListReceived += guard.Wrap<SEND_CHARSELECT_INFO>(Choice.OnList);
        client.Game.CharacterDeleteCompleted += guard.Wrap<bool, uint>(Choice.OnDeleted);
        client.Game.NameCheckCompleted += guard.Wrap<bool, int>((free, _) => Creation.OnNameChecked(free));
        client.Game.CharacterCreated += guard.Wrap<SEND_CHARSELECT_INFO>(_ => Choice.SelectNext(Creation.Form?.Name));
        client.Game.CharacterCreateFailed += guard.Wrap(Creation.OnRefused);
        client.Game.ChannelListReceived += guard.Wrap<MSG_CHANNEL_INFO>(Entry.OnChannelList);
        client.Game.ChannelListFailed += guard.Wrap<int>(Entry.OnChannelListRefused);
        client.Game.CharacterSelectFailed += guard.Wrap(Entry.OnSelectRefused);
        client.Game.EnteredWorld += guard.Wrap<WorldSession>(Entry.OnEnteredWorld);
        client.Game.EnterWorldFailed += guard.Wrap(Entry.OnEntryRefused);
        client.Game.ExitStartCompleted += guard.Wrap<bool, ExitCode>(Exit.OnStarted);
        client.Game.ExitCompleted += guard.Wrap<bool, ExitCode>(Exit.OnCompleted);
        client.Game.BackToSelectRefused += guard.Wrap(Exit.OnBackToSelectRefused);
        return client;
    }

    /// <summary>For requests that need no login.</summary>
    internal LoginClient ConnectToLogin()
    {
        var login = NewClient().Login;
        login.Connect(Server!.Host, Server.Port);
        return login;
    }

    // Cleared first, so that events which the client raises while it closes are ignored.
    internal void CloseNet()
    {
        var client = Net;
        Net = null;
        client?.Close();
    }

    /// <summary>Closes the connection to simulate a network failure. For tests.</summary>
    public void TestDropConnection() => Net?.Game.Close();

    private void OnAgentFailed(string text)
    {
        agentFail = text;
        Log.Warn($"[VQ] agent: {text}");
    }

    private void OnAgentClosed(string reason)
    {
        Log.Info($"[VQ] flow: agent connection closed ({reason}){(expectedClose ? " - expected" : "")}");
        var expected = expectedClose;
        var retry = (State is FlowState.Loading or FlowState.InWorld || Resuming) && !ExitRequested;
        var fail = agentFail;
        var failure = Net?.Game.Failure ?? LinkFailure.None;
        if (Exit.OnDisconnected()) return;
        if (expected)
        {
            OnLoggedOut();
            return;
        }
        Disconnects++;
        LeaveToLogin();
        var kicked = failure == LinkFailure.LoggedInElsewhere;
        var outdated = failure == LinkFailure.OtherCipher;
        if (!kicked && !outdated && retry && Reconnection.TryAgain()) return;
        Reconnection.Forget();
        var why = (fail ?? reason).Split(" (MP_")[0]; // names of messages are for the log
        var told = kicked ? Txt.OverlapKickedOut : outdated ? Txt.LoginFailed(LoginError.InvalidVersion) : Txt.Disconnected;
        Messages.Show($"{told}\n({why})");
    }

    private void LeaveToLogin()
    {
        logoutDeadline.Clear();
        CloseNet();
        Front.CloseDialogs();
        Entry.Unload();
        GoLogin();
    }

    public void OnLogout()
    {
        if (State != FlowState.CharacterSelect || Net == null) return;
        expectedClose = true;
        Messages.Busy(Txt.LoggingOut);
        Net.Game.Logout();
        logoutDeadline.Set(LogoutTimeout);
    }

    // Forgets the login with its password, and what the hero has heard and typed: others may play here next.
    internal void OnLoggedOut()
    {
        Reconnection.Forget();
        Systems?.ForgetHero();
        LeaveToLogin();
    }

    /// <summary>Wraps event handlers so that they only run while this client is the current one.</summary>
    private sealed class CurrentClientGuard(GameFlow flow, VqClient client)
    {
        private bool Current => flow.Net == client;

        public Action Wrap(Action handle) => () =>
        {
            if (Current) handle();
        };

        public Action<T> Wrap<T>(Action<T> handle) => x =>
        {
            if (Current) handle(x);
        };

        public Action<T, U> Wrap<T, U>(Action<T, U> handle) => (x, y) =>
        {
            if (Current) handle(x, y);
        };

        public Action<T, U, V> Wrap<T, U, V>(Action<T, U, V> handle) => (x, y, z) =>
        {
            if (Current) handle(x, y, z);
        };
    }
}
