/*
 * Creates accounts, both from the player's form and for GuestLogin, which sets the Register state
 * itself and calls Submit with a generated form. Submit checks the form and sends it; OnCompleted
 * closes the connection and hands the result to GuestLogin or, after a success, to the login
 * screen. When the player's registration is refused, form and state stay, so it can be sent again.
 */
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>A new account.</summary>
internal sealed class Registration(GameFlow flow) : FlowPart(flow)
{
    private RegisterForm form = new(); // the one under way

    public void Open()
    {
        if (State != FlowState.Login) return;
        State = FlowState.Register;
        form = new RegisterForm { Id = Flow.Login.Form.Id };
        Front.ShowRegister(form);
    }

    public void Submit(RegisterForm f)
    {
        if (State != FlowState.Register || Flow.PasswordChange.IsOpen) return;
        // WhyNot needs a Tel that isn't null and has digits only: "010-1234 5678" becomes
        // "01012345678".
        f.Tel = (f.Tel ?? "").Replace(" ", "").Replace("-", "");
        if (WhyNot(f) is { } refusal)
        {
            Notice(refusal, error: true);
            return;
        }
        if (Flow.ServerChoice.HasWorldChanged()) return;
        form = f;
        Busy(Txt.Registering);
        Flow.ConnectToLogin().Register(new RegisterInfo
        {
            Id = f.Id,
            Password = f.Password,
            Tel = f.Tel,
            Email = f.Email ?? "",
            Mac = DeviceKey.DeviceMac(),
        });
    }

    /// <summary>
    /// The first broken rule is reported. A missing Email passes, as null &gt;= 50 is false.
    /// </summary>
    private string? WhyNot(RegisterForm f) =>
        Flow.Server == null ? Txt.ServerNone
        : !LoginClient.IsAlnum(f.Id, 6, 16) ? Txt.IdRule
        : !LoginClient.IsAlnum(f.Password, 6, 16) ? Txt.PwRule
        : f.Password != f.Password2 ? Txt.PwMismatch
        : f.Tel.Length is < 8 or > 19 || !f.Tel.All(char.IsAsciiDigit) ? Txt.TelRule
        : f.Email?.Length >= 50 ? Txt.EmailRule
        : null;

    public void OnCompleted(RegisterResult result)
    {
        Log.Info($"[VQ] flow: register result {result}");
        Flow.CloseNet();
        Busy(null);
        if (State != FlowState.Register || Flow.PasswordChange.IsOpen) return;
        // Kept apart because the field is emptied before the guest's login starts from this form.
        var done = form;
        if (Flow.Guest.IsRegistering)
        {
            form = new RegisterForm();
            Flow.Guest.OnRegistered(done, result);
        }
        else if (result == RegisterResult.Success)
        {
            form = new RegisterForm();
            Flow.Login.Form.Id = done.Id;
            Flow.Login.Form.Password = "";
            Flow.GoLogin(Txt.RegisterOk);
        }
        else Notice(Txt.RegisterFailed(result), error: true);
    }
}
