namespace VQ.Game.Tests.Flow;

public sealed class PasswordTests
{
    [Fact]
    public async Task A_password_is_changed_after_what_stands_in_its_way_was_told()
    {
        await using var road = new Road().Begin();
        road.Register("careful1", "secret99");
        road.Front.Login.Remember = true;
        road.Flow.OnOpenPasswordChange();
        Assert.Equal("careful1", road.Front.Password.Id);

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
            road.Flow.OnPasswordChange(form);
            road.Until(() => road.Front.Busy == null, "the answer");
            Assert.Equal(("! " + t.Answer, t.Anew ? "" : t.New), (road.Front.Notice, form.NewPassword));
            Assert.True(road.Flow.PasswordChangeOpen);
        }

        road.Flow.OnPasswordChange(new()
        {
            Id = "careful1",
            OldPassword = "secret99",
            NewPassword = "another11",
            NewPassword2 = "another11",
            Tel = "0812345678",
        });
        road.Until(FlowState.Login);
        Assert.Equal(("รีเซ็ตรหัสผ่านเสร็จสิ้น!", ""), (road.Front.Notice, road.Front.Login.Password));
        road.LogIn("careful1", "another11");
    }

    [Fact]
    public async Task A_new_password_leaves_the_remembered_login_of_another_account()
    {
        await using var road = new Road().Begin();
        road.Register("careful1", "secret99");
        road.Register("regular1", "secret99");
        road.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        road.Until(FlowState.CharacterSelect);
        road.Flow.OnLogout();
        road.Until(FlowState.Login);

        // The remembered account comes last: its own password no longer holds.
        foreach (var (id, left) in new[] { ("careful1", "secret99"), ("regular1", "") })
        {
            road.Flow.OnOpenPasswordChange();
            road.Flow.OnPasswordChange(new()
            {
                Id = id,
                OldPassword = "secret99",
                NewPassword = "another11",
                NewPassword2 = "another11",
                Tel = "0812345678",
            });
            road.Until(FlowState.Login);
            Assert.Equal((id, ""), (road.Front.Login.Id, road.Front.Login.Password));
            road.Skip(1);
            road.Begin();
            Assert.Equal(("regular1", left), (road.Front.Login.Id, road.Front.Login.Password));
        }
    }
}
