/*
 * Checks the change of a password: which entries are refused and with what message, and what
 * becomes of the login form and the remembered login afterwards. The accounts are registered with
 * the test server first, and each change goes through OnPasswordChange, which returns to the login
 * when it succeeds and leaves the form open when it does not.
 */
namespace VQ.Game.Tests.Flow;

public sealed class PasswordTests
{
    [Fact]
    public async Task A_password_is_changed_after_what_stands_in_its_way_was_told()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("careful1", "secret99");
        client.Front.Login.Remember = true;
        client.Flow.OnOpenPasswordChange();
        // The form for the change takes over the id that stands in the login form.
        Assert.Equal("careful1", client.Front.Password.Id);

        // What the player wrote, the answer, and whether the new password has to be written again.
        (string Old, string New, string Again, string Tel, string Answer, bool Anew)[] tries =
        [
            ("", "another11", "another11", "0812345678", Txt.PwOldEmpty, false),
            ("secret99", "another11", "another12", "0812345678", Txt.PwNewMismatch, true),
            ("secret99", "secret99", "secret99", "0812345678", Txt.PwNewSame, true),
            ("secret99", "short", "short", "0812345678", Txt.PwRule, false),
            ("secret99", "another11", "another11", "08123456780812345678", Txt.EmailRule, false),
            ("mistaken", "another11", "another11", "0812345678", "รหัสผ่านของคุณไม่ถูกต้อง!", false),
        ];
        foreach (var t in tries)
        {
            var form = new PasswordForm { Id = "careful1", OldPassword = t.Old, NewPassword = t.New, NewPassword2 = t.Again, Tel = t.Tel };
            client.Flow.OnPasswordChange(form);
            // Covers both kinds of refusal: one found on the spot leaves nothing to wait for, and
            // one from the server ends the waiting when it arrives.
            client.Until(() => client.Front.Busy == null, "the answer");
            // The new password is emptied only where it has to be chosen or typed anew.
            // "another11" against "another12" clears it, while "short" stays so that it can be
            // lengthened.
            Assert.Equal(("! " + t.Answer, t.Anew ? "" : t.New), (client.Front.Notice, form.NewPassword));
            Assert.True(client.Flow.PasswordChangeOpen);
        }

        client.Flow.OnPasswordChange(new()
        {
            Id = "careful1",
            OldPassword = "secret99",
            NewPassword = "another11",
            NewPassword2 = "another11",
            Tel = "0812345678",
        });
        client.Until(FlowState.Login);
        Assert.Equal(("รีเซ็ตรหัสผ่านเสร็จสิ้น!", ""), (client.Front.Notice, client.Front.Login.Password));
        // The login with the new password proves that the server has really changed it.
        client.LogIn("careful1", "another11");
    }

    [Fact]
    public async Task A_new_password_leaves_the_remembered_login_of_another_account()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("careful1", "secret99");
        client.Register("regular1", "secret99");
        client.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        client.Until(FlowState.CharacterSelect);
        client.Flow.OnLogout();
        client.Until(FlowState.Login);

        // The remembered account comes last: its own password no longer holds.
        foreach (var (id, left) in new[] { ("careful1", "secret99"), ("regular1", "") })
        {
            client.Flow.OnOpenPasswordChange();
            client.Flow.OnPasswordChange(new()
            {
                Id = id,
                OldPassword = "secret99",
                NewPassword = "another11",
                NewPassword2 = "another11",
                Tel = "0812345678",
            });
            client.Until(FlowState.Login);
            // The form names the account that was just changed, whichever one is remembered.
            Assert.Equal((id, ""), (client.Front.Login.Id, client.Front.Login.Password));
            client.Skip(1);
            client.Begin();
            // After a restart the form shows the remembered "regular1" in both rounds. Its
            // password "secret99" survives the change of "careful1" and is dropped only when its
            // own is changed.
            Assert.Equal(("regular1", left), (client.Front.Login.Id, client.Front.Login.Password));
        }
    }
}
