using System.Collections;
using VQ.Net;

namespace VQ.Game.Flow;

// From the start to the login screen.
public sealed partial class GameFlow
{
    private IEnumerator BootRoutine()
    {
        PrepareFrontCamera();
        var check = Start(Content.Init());
        while (!check.IsDone)
        {
            ShowContentProgress();
            yield return null;
        }
        if (Content.State == ContentState.AppUpdateRequired)
        {
            GoAppUpdate();
            yield break;
        }
        if (Content.State != ContentState.Ready)
        {
            Front.ShowLoading(Txt.GameTitle, "", 0);
            Message(string.Format(Txt.ContentFailed, Content.LastError ?? "?"), () =>
            {
                Content.Reset();
                Start(BootRoutine());
            });
            yield break;
        }

        Front.ShowLoading(Txt.GameTitle, Txt.LoadingData, 0.1f);
        yield return LoadServers();
        Front.ShowLoading(Txt.GameTitle, Txt.LoadingData, 0.3f);
        yield return GameTables.Ensure();
        Front.ShowLoading(Txt.GameTitle, Txt.LoadingData, 1);
        if (Servers.Count == 0) GoLogin(Txt.ServerNone, error: true);
        else GoLogin();
    }

    private void ShowContentProgress()
    {
        var done = Content.PatchBytesDone;
        var total = Content.PatchBytesTotal;
        if (Content.State != ContentState.Updating || total <= 0)
        {
            Front.ShowLoading(Txt.GameTitle, Txt.ContentChecking, 0);
            return;
        }
        var text = string.Format(Txt.ContentUpdating, Txt.Mb(done), Txt.Mb(total));
        Front.ShowLoading(Txt.GameTitle, text, Math.Clamp((float)done / total, 0, 1));
    }

    private IEnumerator LoadServers()
    {
        string? json = null;
        yield return Files.ReadText("net.json", text => json = text);
        var list = ServerList.Read(json);
        Servers = list.Servers;
        serverIndex = Math.Clamp(Settings.Int(PrefServer), 0, Math.Max(0, Servers.Count - 1));

        var option = Boot.ArgValue("-vqserver");
        if (ServerList.FromOption(option) is { } named)
        {
            Servers.Insert(0, named);
            serverIndex = 0;
        }
        if (string.IsNullOrEmpty(option)) UseGateway(list.Gateway);
    }

    // Content that comes from the game's own web service shows that its gateway is within reach, too.
    private static void UseGateway(string host)
    {
        if (!Uri.TryCreate(Content.BaseUrl, UriKind.Absolute, out var content) || content.Scheme != "https") return;
        if (host.Length == 0 || !content.Host.Equals(host, StringComparison.OrdinalIgnoreCase)) return;
        TransportFactory.Create = () => new MobileGatewayTransport(content);
        Log.Info($"[VQ] mobile gateway ready: {host}");
    }
}
