/*
 * Collects the data for a new account in a centred panel with a notice line and the two buttons
 * below. The fields edit the shared form in place, so a rebuild keeps the entries, and Submit
 * hands the form to Events without comparing the two passwords itself.
 */
namespace VQ.Game.Flow;

internal sealed class RegisterScreen(FrontUiUxel front, RegisterForm form) : FrontScreen(front, "register")
{
    public override void Submit() => Events?.OnRegister(form);

    public override void Back() => Events?.OnBack();

    protected override string Hint => $"{Txt.PwRule}\n{Txt.TelRule}";

    protected override void Build()
    {
        var panel = CenterPanel(560, Txt.RegisterTitle, Portrait ? 120 : 0, rows =>
        {
            AddField(rows, Txt.Id, form.Id, v => form.Id = v, 16, TextContent.Alphanumeric);
            AddField(rows, Txt.Password, form.Password, v => form.Password = v, 16, password: true);
            AddField(rows, Txt.PasswordAgain, form.Password2, v => form.Password2 = v, 16, password: true);
            AddPhone(rows, Txt.Tel, form.Tel, v => form.Tel = v);
            AddField(rows, Txt.Email, form.Email, v => form.Email = v, 49, TextContent.Email);
            AddNotice(rows, 52);
            AddBackAndConfirm(rows, Txt.RegisterSubmit, 24);
        });
        AddLogo(panel, 24, 170);
    }
}
