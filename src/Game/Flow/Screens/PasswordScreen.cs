/*
 * Collects the account, the old password, the new one twice, a phone number and an e-mail address
 * in a centred panel. Each field writes straight into the form, so its entries survive a rebuild
 * and Submit passes that same object to Accounts, which may be absent. Checks on the entries are
 * not made here.
 */
namespace VQ.Game.Flow;

internal sealed class PasswordScreen(FrontUiUxel front, PasswordForm form) : FrontScreen(front, "password")
{
    public override void Submit() => Accounts?.OnPasswordChange(form);

    public override void Back() => Events?.OnBack();

    protected override void Build()
    {
        var panel = CenterPanel(560, Txt.PwChange, Portrait ? 120 : 0, rows =>
        {
            AddField(rows, Txt.Id, form.Id, v => form.Id = v, 16, TextContent.Alphanumeric);
            AddField(rows, Txt.PwOld, form.OldPassword, v => form.OldPassword = v, 16, password: true);
            AddField(rows, Txt.PwNew, form.NewPassword, v => form.NewPassword = v, 16, password: true);
            AddField(rows, Txt.PwNewAgain, form.NewPassword2, v => form.NewPassword2 = v, 16, password: true);
            AddPhone(rows, Txt.PwTel, form.Tel, v => form.Tel = v);
            AddField(rows, Txt.PwEmail, form.Email, v => form.Email = v, 49, TextContent.Email);
            AddNotice(rows, 52);
            AddBackAndConfirm(rows, Txt.PwChangeSubmit, 22);
        });
        AddLogo(panel, 24, 170);
    }
}
