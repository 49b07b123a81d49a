namespace VQ.Game.Flow;

/// <summary>What the login screens ask for beyond <see cref="IFrontEvents"/>. Whoever hears those may answer these too.</summary>
public interface IAccountEvents
{
    void OnOpenPasswordChange();

    void OnPasswordChange(PasswordForm form);

    /// <summary>Play without an account of one's own.</summary>
    void OnGuest();

    /// <summary>The player has changed whether this device remembers the login.</summary>
    void OnLoginEdited(LoginForm form);
}
