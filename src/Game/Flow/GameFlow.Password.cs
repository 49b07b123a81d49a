using VQ.Net;

namespace VQ.Game.Flow;

// A new password for an account. The flow's state is that of a registration; the open form tells them apart.
public sealed partial class GameFlow
{
    private const int FirstResultText = 2224; // of the message table, for the servers' codes from 1 to 7

    private PasswordForm? passwordForm;

    public bool PasswordChangeOpen => State == FlowState.Register && passwordForm != null;

    public void OnOpenPasswordChange()
    {
        if (State != FlowState.Login) return;
        State = FlowState.Register;
        ShowPasswordChange(new PasswordForm { Id = loginForm.Id });
    }

    private void ShowPasswordChange(PasswordForm form)
    {
        passwordForm = form;
        (Front as IPasswordScreen)?.ShowPasswordChange(form);
    }

    public void OnPasswordChange(PasswordForm f)
    {
        if (!PasswordChangeOpen || !MayChange(f)) return;
        passwordForm = f;
        Busy(Txt.PwChanging);
        NewClient();
        Net!.Login.Connect(Server!.Host, Server.Port);
        Net.Login.ChangePassword(f.Id, f.OldPassword, f.NewPassword, f.Tel ?? "", f.Email ?? "", DeviceKey.DeviceMac());
    }

    private bool MayChange(PasswordForm f)
    {
        if (Server == null) return Refuse(Txt.ServerNone);
        if (string.IsNullOrEmpty(f.Id)) return Refuse(Txt.PwIdEmpty);
        if (string.IsNullOrEmpty(f.OldPassword)) return Refuse(Txt.PwOldEmpty);
        if (f.NewPassword != f.NewPassword2) return AskAnew(f, PwMsg(2718, Txt.PwNewMismatch));
        if (f.NewPassword == f.OldPassword) return AskAnew(f, PwMsg(2717, Txt.PwNewSame));
        if (!LoginClient.IsAlnum(f.Id, 1, 19) || !LoginClient.IsAlnum(f.NewPassword, 0, 19))
        {
            f.Id = "";
            return AskAnew(f, PwMsg(2719, Txt.PwBadChars));
        }
        if (!LoginClient.IsAlnum(f.NewPassword, 6, 16)) return Refuse(Txt.PwRule);
        return f is { Tel: null or { Length: <= 19 }, Email: null or { Length: <= 49 }, OldPassword.Length: <= 19 }
            || Refuse(Txt.EmailRule);
    }

    private bool Refuse(string why)
    {
        Notice(why, error: true);
        return false;
    }

    private bool AskAnew(PasswordForm f, string why)
    {
        f.NewPassword = f.NewPassword2 = "";
        ShowPasswordChange(f);
        return Refuse(why);
    }

    /// <summary>Acts as if the server had answered so.</summary>
    internal void TestPasswordChangeResult(int code) => OnPasswordChangeCompleted((PasswordChangeResult)code);

    private void OnPasswordChangeCompleted(PasswordChangeResult r)
    {
        Log.Info($"[VQ] flow: password change result {r}");
        CloseNet();
        Busy(null);
        if (!PasswordChangeOpen) return;
        var text = Txt.PasswordChangeResultText(r);
        if (r is >= PasswordChangeResult.NoSuchAccount and <= PasswordChangeResult.Success)
            text = PwMsg(FirstResultText - 1 + (int)r, text);
        if (r != PasswordChangeResult.Success)
        {
            Notice(text, error: true);
            return;
        }
        loginForm.Id = passwordForm!.Id;
        loginForm.Password = "";
        if (loginForm.Remember) SaveRememberedLogin(loginForm);
        passwordForm = null;
        GoLogin(text);
    }

    private static string PwMsg(int msg, string fallback) => ItemDb.Msg(msg) is { Length: > 0 } text ? text : fallback;
}
