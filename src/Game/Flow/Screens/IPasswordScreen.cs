namespace VQ.Game.Flow;

/// <summary>Front screens that can also change an account's password.</summary>
public interface IPasswordScreen
{
    void ShowPasswordChange(PasswordForm form);
}
