using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>Logs in again after a lost connection, and enters the world with the same character on the same channel.</summary>
internal sealed class Reconnection(GameFlow flow) : FlowPart(flow)
{
    private const int MaxTries = 4;
    private const double FirstPause = 1, LaterPause = 4; // s before an attempt

    private string? id, password; // of the last login
    private string? typedId;      // what the player had typed, while another id is being logged in
    private int tries;
    private int chosenChannel; // from 0
    private OneShotTimer nextTry;

    // The channel on which the hero was last, by map: that of a tournament isn't the one on which friends wait at home.
    private readonly Dictionary<int, int> channels = [];

    public bool Running { get; private set; }

    /// <summary>Reconnections that led back into the world.</summary>
    public int Successes { get; private set; }

    /// <summary>0 for none.</summary>
    public uint Character { get; private set; }

    public void RememberLogin(string loginId, string loginPassword)
    {
        id = loginId;
        password = loginPassword;
    }

    /// <param name="channel">The channel that the player has chosen.</param>
    public void RememberCharacter(uint character, int channel)
    {
        Character = character;
        chosenChannel = channel;
        channels.Clear();
    }

    /// <summary>
    /// Settles which channel the hero is on after an entry, and remembers it. A gate may have changed it, and an instance may have a
    /// channel that is not in the list.
    /// </summary>
    public void SettleChannel(WorldSession world)
    {
        // The server takes the hero back into some instances, whatever channel was asked for.
        if (Running && world.MapNum != Flow.Choice.ChosenMap) world.Channel = channels.GetValueOrDefault(world.MapNum, world.Channel);
        channels[world.MapNum] = world.Channel;
    }

    /// <summary>The channel to return to, if the list offers this many.</summary>
    /// <param name="map">Where the server will let the hero in.</param>
    public int ChannelOf(int map, int offered)
    {
        var last = channels.GetValueOrDefault(map, chosenChannel);
        return last < offered ? last : Math.Clamp(chosenChannel, 0, Math.Max(offered, 1) - 1);
    }

    /// <summary>Schedules the next attempt. False if there is no login or character to return to, or all attempts have been made.</summary>
    public bool TryAgain()
    {
        if (id == null || password == null || Character == 0 || tries >= MaxTries) return false;
        Running = true;
        nextTry.Set(tries == 0 ? FirstPause : LaterPause);
        tries++;
        Log.Info($"[VQ] flow: reconnecting, try {tries} of {MaxTries}");
        Flow.Messages.ShowBusyWithoutTimeout(Txt.Reconnecting); // no request is pending yet, so there is no timeout
        return true;
    }

    public void OnFrame()
    {
        if (!nextTry.TryFire()) return;
        if (State != FlowState.Login)
        {
            Forget();
            return;
        }
        var form = Flow.Login.Form;
        typedId = form.Id;
        Flow.Login.Start(new LoginForm { Id = id!, Password = password!, Remember = form.Remember }, rememberForm: false);
        if (State == FlowState.Connecting) Busy(Txt.Reconnecting);
        else Forget(); // nothing was sent, and the login screen can be used as it stands
    }

    public void OnLoginFailed(LoginError e, long param)
    {
        RestoreTypedId();
        var login = Flow.Login;
        var overlapped = e == LoginError.OverlappedLogin;
        if (overlapped && login.CanGoOn && !login.OtherKicked)
        {
            // Most likely this is the lost connection, which the server has not closed yet.
            login.KickOther(Txt.Reconnecting);
            return;
        }
        var mayPass = e is LoginError.ConnectFailed or LoginError.Disconnected or LoginError.Timeout || (overlapped && login.OtherKicked);
        Flow.CloseNet();
        login.Form.Password = "";
        Flow.GoLogin();
        if (mayPass && TryAgain()) return;
        Forget();
        Notice(SharedServer.LoginFailed(e, param), error: true);
    }

    public void RestoreTypedId()
    {
        Flow.Login.Form.Id = typedId ?? Flow.Login.Form.Id;
        typedId = null;
    }

    public void OnBackInWorld()
    {
        if (!Running) return;
        End();
        Successes++;
        SystemLine(Txt.Reconnected);
    }

    /// <summary>Ends the current reconnection. A later connection loss can start another one.</summary>
    public void End()
    {
        Running = false;
        tries = 0;
        nextTry.Clear();
    }

    public void Forget()
    {
        End();
        id = password = typedId = null;
        Character = 0;
    }

    /// <summary>Ends the reconnection after the server has refused one of its steps. Does nothing when none is running.</summary>
    public void OnStepRefused()
    {
        if (Running) Forget();
    }
}
