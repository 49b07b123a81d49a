namespace VQ.Game.Flow;

/// <summary>Shows the player messages and waiting notices outside the world. Test runs follow the flow by them.</summary>
internal sealed class FlowMessages(GameFlow flow)
{
    /// <summary>Seconds that a server may take to answer.</summary>
    public const double BusyTimeout = 25;

    private OneShotTimer busyUntil;

    public string? LastMessage { get; private set; }

    public int MessagesShown { get; private set; }

    /// <summary>The notice on the current screen.</summary>
    public string? LastNotice { get; private set; }

    public bool LastNoticeIsError { get; private set; }

    /// <summary>Locks the screens while a request is pending; null unlocks them. The wait ends after <see cref="BusyTimeout"/>.</summary>
    public void Busy(string? text)
    {
        flow.Front.SetBusy(text);
        if (text == null) busyUntil.Clear();
        else busyUntil.Set(BusyTimeout);
    }

    /// <summary>Locks the screens without a timeout, until the flow continues.</summary>
    public void ShowBusyWithoutTimeout(string text)
    {
        Busy(text);
        busyUntil.Clear();
    }

    /// <summary>Whether the server has taken too long. True once for each wait.</summary>
    public bool TakeTimeout()
    {
        if (!busyUntil.TryFire()) return false;
        flow.Front.SetBusy(null);
        return true;
    }

    public void Show(string text, Action? onOk = null)
    {
        Note(text);
        Log.Info($"[VQ] flow message: {text.Replace('\n', ' ')}");
        flow.Front.ShowMessage(text, onOk);
    }

    /// <summary>Records a message that is shown elsewhere.</summary>
    public void Note(string text)
    {
        LastMessage = text;
        MessagesShown++;
    }

    public void Notice(string text, bool error)
    {
        LastNotice = text;
        LastNoticeIsError = error;
        Log.Info($"[VQ] flow notice: {text.Replace('\n', ' ')}");
        flow.Front.SetNotice(text, error);
    }

    public void ForgetNotice() => LastNotice = null;
}
