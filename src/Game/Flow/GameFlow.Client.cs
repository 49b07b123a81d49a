using VQ.Net;

namespace VQ.Game.Flow;

// The connections: new ones for each attempt, and who hears them.
public sealed partial class GameFlow
{
    private string? agentFail; // what the agent connection said last about itself

    private bool AtCharacterSelect => Net?.Game.State == GameState.CharacterSelect;

    private void NewClient()
    {
        CloseNet();
        expectedClose = false;
        agentFail = null;
        var client = Net = new VqClient();
        if (Boot.HasArg("-vqnettrace")) client.SetTrace(line => Log.Info($"[VQ] net {line}"), hex: false);

        var only = new WhileCurrent(this, client);
        client.Login.LoginSucceeded += only.Do<LoginTicket>(_ => OnLoginSucceeded());
        client.Login.LoginFailed += only.Do<LoginError, long, string>((error, param, _) => OnLoginFailed(error, param));
        client.Login.RegisterCompleted += only.Do<RegisterResult>(OnRegisterCompleted);
        client.Login.PasswordChangeCompleted += only.Do<PasswordChangeResult>(OnPasswordChangeCompleted);

        client.Game.Failed += only.Do<string>(OnAgentFailed);
        client.Game.Disconnected += only.Do<string>(OnAgentClosed);
        client.Game.CharacterListReceived += only.Do<SEND_CHARSELECT_INFO>(OnCharacterList);
        client.Game.NameCheckCompleted += only.Do<bool, int>((free, _) => OnNameChecked(free));
        client.Game.CharacterCreated += only.Do<SEND_CHARSELECT_INFO>(_ => selectName = createForm?.Name);
        client.Game.CharacterCreateFailed += only.Do(OnCreateRefused);
        client.Game.CharacterDeleteCompleted += only.Do<bool, uint>(OnDeleted);
        client.Game.ChannelListReceived += only.Do<MSG_CHANNEL_INFO>(OnChannelList);
        client.Game.ChannelListFailed += only.Do<int>(OnChannelListRefused);
        client.Game.CharacterSelectFailed += only.Do(OnSelectRefused);
        client.Game.EnteredWorld += only.Do<WorldSession>(OnEnteredWorld);
        client.Game.EnterWorldFailed += only.Do(OnEntryRefused);
        client.Game.ExitStartCompleted += only.Do<bool, ExitCode>(OnExitStarted);
        client.Game.ExitCompleted += only.Do<bool, ExitCode>(OnExited);
        client.Game.BackToSelectRefused += only.Do(OnBackToSelectRefused);
    }

    // Forgotten first: what a closing client still reports moves nothing.
    private void CloseNet()
    {
        var client = Net;
        Net = null;
        client?.Close();
    }

    private void OnAgentFailed(string text)
    {
        agentFail = text;
        Log.Warn($"[VQ] agent: {text}");
    }

    /// <summary>Lets a client's events through for as long as it is the flow's own.</summary>
    private sealed class WhileCurrent(GameFlow flow, VqClient client)
    {
        private bool Current => flow.Net == client;

        public Action Do(Action handle) => () =>
        {
            if (Current) handle();
        };

        public Action<T> Do<T>(Action<T> handle) => x =>
        {
            if (Current) handle(x);
        };

        public Action<T, U> Do<T, U>(Action<T, U> handle) => (x, y) =>
        {
            if (Current) handle(x, y);
        };

        public Action<T, U, V> Do<T, U, V>(Action<T, U, V> handle) => (x, y, z) =>
        {
            if (Current) handle(x, y, z);
        };
    }
}
