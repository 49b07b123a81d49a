namespace VQ.UiKit;

/// <summary>The screens before the world. One is shown at a time; dialogs and the busy panel lie above it.</summary>
public interface IFrontUi
{
    void SetEvents(IFrontEvents events);

    void ShowTitle(string version);

    void ShowServers(IReadOnlyList<ServerEntry> servers, int selected);

    /// <summary>What the player enters is written into the form; so do the other screens with theirs.</summary>
    void ShowLogin(LoginForm form);

    void ShowRegister(RegisterForm form);

    void ShowCharacters(CharSelectModel model);

    void ShowCreate(CreateForm form);

    void ShowChannels(IReadOnlyList<ChannelRow> rows);

    /// <param name="progress">0 to 1.</param>
    void ShowLoading(string title, string detail, float progress);

    /// <summary>Removes the current screen; a busy panel stays.</summary>
    void HideScreens();

    /// <summary>Shows a line on the current screen, such as the reason for a refusal.</summary>
    void SetNotice(string text, bool error);

    /// <summary>Locks the screens behind a text; null frees them.</summary>
    void SetBusy(string? text);

    /// <summary>Shows a dialog with one button.</summary>
    void ShowMessage(string text, Action? onOk);

    void ShowConfirm(string text, string yes, string no, Action? onYes, Action? onNo);

    /// <summary>The same in front of the open dialog, which comes back after a no.</summary>
    void ShowConfirmAbove(string text, string yes, string no, Action? onYes);

    /// <summary>What the open dialog says; null while there is none.</summary>
    string? Dialog { get; }

    void CloseDialogs();

    /// <summary>Where the character preview is drawn, as fractions of the screen; empty when there is none.</summary>
    Rect PreviewViewport { get; }

    /// <summary>Where the preview's character stands when it fills the screen: x and y as fractions, z its scale.</summary>
    Vector3 PreviewStage { get; }

    /// <summary>A text field of the current screen has the keyboard.</summary>
    bool IsTyping { get; }

    void Destroy();
}
