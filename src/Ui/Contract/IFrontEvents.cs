namespace VQ.UiKit;

/// <summary>What the player does on the front screens. What doesn't suit the flow's state is ignored.</summary>
public interface IFrontEvents
{
    void OnTitleStart();

    void OnServerChosen(int index);

    void OnLogin(LoginForm form);

    void OnOpenRegister();

    void OnRegister(RegisterForm form);

    void OnBack();

    void OnChangeServer();

    void OnCharacterHighlighted(int index);

    void OnEnterWorld(int index);

    void OnOpenCreate();

    void OnDeleteCharacter(int index);

    void OnLogout();

    void OnCreateChanged(CreateForm form);

    void OnCheckName(CreateForm form);

    void OnCreateSubmit(CreateForm form);

    void OnChannelChosen(int channel);
}
