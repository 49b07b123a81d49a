using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Flow;

// What the parts of the flow offer, by the names that the screens, the world and the test runs use.
public sealed partial class GameFlow
{
    public string? LastMessage => Messages.LastMessage;
    public int MessagesShown => Messages.MessagesShown;
    public string? LastNotice => Messages.LastNotice;
    public bool LastNoticeIsError => Messages.LastNoticeIsError;

    /// <inheritdoc cref="AppUpdate.UrlOpened"/>
    public string? UpdateUrlOpened => AppUpdate.UrlOpened;
    public void OpenUpdateUrl() => AppUpdate.OpenUrl();

    public List<ServerEntry> Servers => ServerChoice.Servers;
    internal ServerEntry? Server => ServerChoice.Chosen;
    public void OnTitleStart() => ServerChoice.Begin();
    public void OnServerChosen(int index) => ServerChoice.Choose(index);

    public void OnLogin(LoginForm form) => Login.Start(form, rememberForm: true);
    public void OnLoginEdited(LoginForm form) => Login.RememberChoice(form.Remember);
    public void OnGuest() => Guest.Begin();
    internal static LoginForm? RememberedLoginForTest() => RememberedLogin.ForTest(I?.Server?.Address);

    public void OnOpenRegister() => Registration.Open();
    public void OnRegister(RegisterForm form) => Registration.Submit(form);

    public bool PasswordChangeOpen => PasswordChange.IsOpen;
    public void OnOpenPasswordChange() => PasswordChange.Open();
    public void OnPasswordChange(PasswordForm form) => PasswordChange.Submit(form);
    /// <summary>Acts as if the server had answered so.</summary>
    internal void TestPasswordChangeResult(int code) => PasswordChange.OnCompleted((PasswordChangeResult)code);

    public CharSelectModel Characters => Choice.Model;
    public void OnCharacterHighlighted(int index) => Choice.Highlight(index);
    public void OnDeleteCharacter(int index) => Choice.AskDelete(index);
    public void ConfirmDelete(uint characterId) => Choice.Delete(characterId);

    public CreateForm? CreateModel => Creation.Form;
    /// <inheritdoc cref="CharacterCreation.NameIsFree"/>
    public bool? LastNameCheck => Creation.NameIsFree;
    public void OnOpenCreate() => Creation.Open();
    public void OnCreateChanged(CreateForm form) => Creation.ShowLook(form);
    public void OnCheckName(CreateForm form) => Creation.CheckName(form);
    public void OnCreateSubmit(CreateForm form) => Creation.Submit(form);

    /// <inheritdoc cref="WorldEntry.World"/>
    public WorldSync? World => Entry.World;
    public GameSystems? Systems => Entry.Systems;
    public void OnEnterWorld(int index) => Entry.Begin(index);
    public void OnChannelChosen(int channel) => Entry.ChooseChannel(channel);

    /// <inheritdoc cref="WorldExit.Running"/>
    public bool ExitRequested => Exit.Running;
    /// <param name="toTitle">True to go to the login screen, false to go back to the character selection.</param>
    public void StartExit(bool toTitle, bool quitApplication) => Exit.Start(toTitle, quitApplication);

    public bool Resuming => Reconnection.Running;
    /// <inheritdoc cref="Reconnection.Successes"/>
    public int Resumes => Reconnection.Successes;
}
