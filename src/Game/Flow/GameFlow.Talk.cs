using VQ.Net;

namespace VQ.Game.Flow;

// What the player is told, and how long he is kept waiting.
public sealed partial class GameFlow
{
    /// <summary>Seconds that a server may take to answer.</summary>
    private const double BusyTimeout = 25;

    private Alarm busyUntil;

    /// <summary>The last message box, the last notice line, and how many boxes there were: a test run follows the flow by them.</summary>
    public string? LastMessage { get; private set; }

    public string? LastNotice { get; private set; }

    public bool LastNoticeIsError { get; private set; }

    public int MessagesShown { get; private set; }

    /// <summary>Locks the screens while a server is asked; null frees them. No wait lasts for ever.</summary>
    private void Busy(string? text)
    {
        Front.SetBusy(text);
        if (text == null) busyUntil.Clear();
        else busyUntil.Set(BusyTimeout);
    }

    private void Message(string text, Action? onOk = null)
    {
        NoteMessage(text);
        Log.Info($"[VQ] flow message: {text.Replace('\n', ' ')}");
        Front.ShowMessage(text, onOk);
    }

    private void NoteMessage(string text)
    {
        LastMessage = text;
        MessagesShown++;
    }

    private void Notice(string text, bool error)
    {
        LastNotice = text;
        LastNoticeIsError = error;
        Front.SetNotice(text, error);
    }

    private void SystemLine(string text) => Hud.AddSystemMessage(Txt.SystemPrefix + text);

    private void OnNoAnswer()
    {
        Front.SetBusy(null);
        switch (State)
        {
            case FlowState.CharacterSelect or FlowState.CharacterCreate or FlowState.Channel:
                EndResume(); // the next entry is the player's own
                Message(Txt.LoginFailed(LoginError.Timeout));
                break;
            case FlowState.Register when PasswordChangeOpen:
                OnPasswordChangeCompleted(PasswordChangeResult.Timeout);
                break;
            case FlowState.Register:
                OnRegisterCompleted(RegisterResult.Timeout);
                break;
            case FlowState.Connecting when Resuming:
                OnLoginFailed(LoginError.Timeout, 0);
                break;
            case FlowState.Connecting:
                CloseNet();
                GoLogin(Txt.LoginFailed(LoginError.Timeout), error: true);
                break;
        }
    }
}
