namespace VQ.Game.Flow;

/// <summary>Events of the login screens beyond <see cref="IFrontEvents"/>. Implementing them is optional.</summary>
public interface IAccountEvents
{
    void OnOpenPasswordChange();

    void OnPasswordChange(PasswordForm form);

    /// <summary>Play without a registered account.</summary>
    void OnGuest();

    /// <summary>The player has changed whether this device remembers the login.</summary>
    void OnLoginEdited(LoginForm form);
}
