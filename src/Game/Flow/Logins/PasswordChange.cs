/*
 * Takes the player from the login screen to a form for a new password and back. Open puts the flow
 * into the Register state and shows the form, Submit checks and sends it, and OnCompleted handles
 * the answer: success returns to the login screen, a refusal leaves the form open for another try.
 * Registration uses the same state, so a form that isn't null marks this one as open until Close
 * clears it.
 */
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>A new password for an account. The flow's state is that of a registration; the open form tells them apart.</summary>
internal sealed class PasswordChange(GameFlow flow) : FlowPart(flow)
{
    private const int FirstResultText = 2224; // of the message table, for the servers' codes from 1 to 7

    private PasswordForm? form;

    /// <summary>The fields that the player has to fill in again.</summary>
    private enum Clears { Nothing, NewPassword, IdAndNewPassword }

    private sealed record Refusal(string Text, Clears Clears = Clears.Nothing);

    public bool IsOpen => State == FlowState.Register && form != null;

    public void Open()
    {
        if (State != FlowState.Login) return;
        State = FlowState.Register;
        Show(new PasswordForm { Id = Flow.Login.Form.Id });
    }

    private void Show(PasswordForm shown)
    {
        form = shown;
        (Front as IPasswordScreen)?.ShowPasswordChange(shown);
    }

    public void Close() => form = null;

    public void Submit(PasswordForm f)
    {
        if (!IsOpen) return;
        if (WhyNot(f) is { } refusal)
        {
            Refuse(f, refusal);
            return;
        }
        if (Flow.ServerChoice.HasWorldChanged()) return;
        // OnCompleted takes the id for the login screen from here.
        form = f;
        Busy(Txt.PwChanging);
        Flow.ConnectToLogin()
            .ChangePassword(f.Id, f.OldPassword, f.NewPassword, f.Tel ?? "", f.Email ?? "", DeviceKey.DeviceMac());
    }

    private Refusal? WhyNot(PasswordForm f)
    {
        if (Flow.Server == null) return new(Txt.ServerNone);
        if (string.IsNullOrEmpty(f.Id)) return new(Txt.PwIdEmpty);
        if (string.IsNullOrEmpty(f.OldPassword)) return new(Txt.PwOldEmpty);
        if (f.NewPassword != f.NewPassword2) return new(GameText.Msg(2718, Txt.PwNewMismatch), Clears.NewPassword);
        if (f.NewPassword == f.OldPassword) return new(GameText.Msg(2717, Txt.PwNewSame), Clears.NewPassword);
        // A new password of 0 to 19 characters passes here, so "abc1" fails only at the next
        // check, for 6 to 16, which leaves the fields as typed.
        if (!LoginClient.IsAlnum(f.Id, 1, 19) || !LoginClient.IsAlnum(f.NewPassword, 0, 19))
            return new(GameText.Msg(2719, Txt.PwBadChars), Clears.IdAndNewPassword);
        if (!LoginClient.IsAlnum(f.NewPassword, 6, 16)) return new(Txt.PwRule);
        return f is { Tel: null or { Length: <= 19 }, Email: null or { Length: <= 49 }, OldPassword.Length: <= 19 }
            ? null
            : new(Txt.EmailRule);
    }

    private void Refuse(PasswordForm f, Refusal refusal)
    {
        if (refusal.Clears == Clears.IdAndNewPassword) f.Id = "";
        if (refusal.Clears != Clears.Nothing)
        {
            f.NewPassword = f.NewPassword2 = "";
            Show(f);
        }
        Notice(refusal.Text, error: true);
    }

    public void OnCompleted(PasswordChangeResult result)
    {
        Log.Info($"[VQ] flow: password change result {result}");
        Flow.CloseNet();
        Busy(null);
        // The form may have been closed during the wait; the connection and the busy message are
        // cleared even then.
        if (!IsOpen) return;
        var text = Txt.PasswordChangeResultText(result);
        // Code 1 gives message 2224 and code 7 gives 2230; other results keep the text from Txt.
        if (result is >= PasswordChangeResult.NoSuchAccount and <= PasswordChangeResult.Success)
            text = GameText.Msg(FirstResultText - 1 + (int)result, text);
        if (result != PasswordChangeResult.Success)
        {
            Notice(text, error: true);
            return;
        }
        var login = Flow.Login.Form;
        login.Id = form!.Id;
        login.Password = "";
        // Overwrites the stored old password with an empty one, but leaves the remembered login of
        // another account or server alone.
        if (login.Remember && !RememberedLogin.IsOfAnother(login.Id, Flow.Server?.Address)) Flow.Login.Remember(login);
        Flow.GoLogin(text);
    }
}
