namespace VQ.UiKit;

/// <summary>What the player does on the front screens. What doesn't suit the flow's state is ignored.</summary>
public interface IFrontEvents
{
    void OnTitleStart();

    /// <summary>The player selects a server, by its index in the list that was shown.</summary>
    void OnServerChosen(int index);

    void OnLogin(LoginForm form);

    void OnOpenRegister();

    void OnRegister(RegisterForm form);

    void OnBack();

    void OnChangeServer();

    /// <summary>The player selects a character slot without entering the world.</summary>
    void OnCharacterHighlighted(int index);

    /// <summary>The player wants to play the character in this slot.</summary>
    void OnEnterWorld(int index);

    void OnOpenCreate();

    void OnDeleteCharacter(int index);

    void OnLogout();

    /// <summary>The player has changed the look of the new character; the preview follows.</summary>
    void OnCreateChanged(CreateForm form);

    void OnCheckName(CreateForm form);

    void OnCreateSubmit(CreateForm form);

    /// <summary>The player selects a channel, counted from 0.</summary>
    void OnChannelChosen(int channel);
}
