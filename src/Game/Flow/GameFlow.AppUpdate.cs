/*
 * Holds the player at a dialog while the content demands a newer application, with the choice to
 * open the update address or quit. Opening the address builds the same dialog again, so only
 * quitting leads on.
 */
using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

// The content needs a newer application than this one.
public sealed partial class GameFlow
{
    /// <summary>The address that the player was last sent to for an update.</summary>
    public string? UpdateUrlOpened { get; private set; }

    private void GoAppUpdate()
    {
        State = FlowState.AppUpdate;
        Busy(null);
        Front.ShowLoading(Txt.GameTitle, "", 0);
        var text = string.Format(Txt.AppUpdateNeeded, AppInfo.Version, Content.AppMinVersion);
        if (Content.AppNotes.Length > 0) text += "\n" + Content.AppNotes;
        if (Content.AppUrl.Length > 0) text += "\n" + Content.AppUrl;
        NoteMessage(text);
        Log.Info($"[VQ] flow: app update required ({AppInfo.Version} < {Content.AppMinVersion}) {Content.AppUrl}");
        Front.ShowConfirm(text, Txt.AppUpdateOpen, Txt.AppUpdateQuit, () =>
        {
            OpenUpdateUrl();
            GoAppUpdate();
        }, () => GameLoop.Quit());
    }

    public void OpenUpdateUrl()
    {
        // Only absolute http and https addresses are opened; with any other, the call does nothing
        // and UpdateUrlOpened keeps its value.
        if (!Uri.TryCreate(Content.AppUrl, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https")) return;
        // Recorded in test runs too, which open no page.
        UpdateUrlOpened = Content.AppUrl;
        if (!AutoTest.Active) Window.OpenPage(address.AbsoluteUri);
    }
}
