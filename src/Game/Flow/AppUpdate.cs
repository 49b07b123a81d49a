/*
 * Holds the player at a dialog while the content asks for a newer application. Ask builds the text
 * and shows the dialog; its first button opens the page and calls Ask again, so the question
 * returns instead of the game going on, and the second button quits.
 */
using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>The content needs a newer application than this one.</summary>
internal sealed class AppUpdate(GameFlow flow) : FlowPart(flow)
{
    private const int MostLines = 8, MostLetters = 400;

    public string? UrlOpened { get; private set; }

    /// <summary>
    /// Null unless the address is absolute and http or https; then the host line is left out and
    /// OpenUrl does nothing.
    /// </summary>
    private static Uri? Page =>
        Uri.TryCreate(Content.AppUrl, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" ? address : null;

    public void Ask()
    {
        State = FlowState.AppUpdate;
        Busy(null);
        Front.ShowLoading(Txt.GameTitle, "", 0);
        var text = GameLanguage.Fill(Txt.AppUpdateNeeded, AppInfo.Version, Content.AppMinVersion);
        if (Content.AppNotes.Length > 0) text += "\n" + Short(Content.AppNotes);
        if (Content.AppUrl.Length > 0) text += "\n" + Short(Content.AppUrl);
        if (Page is { } page) text += "\n" + GameLanguage.Fill(Txt.AppUpdateHost, page.IdnHost);
        Flow.Messages.Note(text);
        Log.Info($"[VQ] flow: app update required ({AppInfo.Version} < {Content.AppMinVersion}) {Content.AppUrl}");
        Front.ShowConfirm(text, Txt.AppUpdateOpen, Txt.AppUpdateQuit, () =>
        {
            OpenUrl();
            Ask();
        }, () => GameLoop.Quit());
    }

    public void OpenUrl()
    {
        if (Page is not { } page) return;
        UrlOpened = Content.AppUrl;
        // An automatic test finds the address in UrlOpened, without a browser being opened.
        if (!AutoTest.Active) Window.OpenPage(page.AbsoluteUri);
    }

    /// <summary>Shortens the content server's text, so that the last line of the message stays visible.</summary>
    private static string Short(string text)
    {
        // Lines are limited first, then letters: 500 letters on one line become 400 and an
        // ellipsis.
        var shown = string.Join('\n', text.Split('\n').Take(MostLines));
        return shown.Length > MostLetters ? shown[..MostLetters] + "…" : shown;
    }
}
