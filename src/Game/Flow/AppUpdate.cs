using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>The content needs a newer application than this one.</summary>
internal sealed class AppUpdate(GameFlow flow) : FlowPart(flow)
{
    public string? UrlOpened { get; private set; }

    public void Ask()
    {
        State = FlowState.AppUpdate;
        Busy(null);
        Front.ShowLoading(Txt.GameTitle, "", 0);
        var text = string.Format(Txt.AppUpdateNeeded, AppInfo.Version, Content.AppMinVersion);
        if (Content.AppNotes.Length > 0) text += "\n" + Content.AppNotes;
        if (Content.AppUrl.Length > 0) text += "\n" + Content.AppUrl;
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
        if (!Uri.TryCreate(Content.AppUrl, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https")) return;
        UrlOpened = Content.AppUrl;
        if (!AutoTest.Active) Window.OpenPage(address.AbsoluteUri);
    }
}
