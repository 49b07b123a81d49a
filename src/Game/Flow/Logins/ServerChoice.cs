using System.Collections;
using System.Text;
using VQ.Game.AutoTests;
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>The login servers, and the one that the player has chosen.</summary>
internal sealed class ServerChoice(GameFlow flow) : FlowPart(flow)
{
    private const string PrefServer = "vq.server", ListFile = "net.json";

    private int index;

    public List<ServerEntry> Servers { get; private set; } = [];

    /// <summary>Null when there are none.</summary>
    public ServerEntry? Chosen => Servers.Count == 0 ? null : Servers[Math.Clamp(index, 0, Servers.Count - 1)];

    public IEnumerator Load()
    {
        string? json = null;
        yield return Files.ReadText(ListFile, text => json = text);
        Servers = ServerList.Read(json).Servers;
        index = Within(Servers);

        // The list in the content may be changed at any time, so only the list that ships with the application may name a gateway.
        byte[]? packaged = null;
        yield return Files.ReadStreaming(ListFile, bytes => packaged = bytes);
        var shipped = packaged == null ? new ServerList() : ServerList.Read(Encoding.UTF8.GetString(packaged));
        if (shipped.Servers.Count > 0 && !AutoTest.Active) RememberedLogin.Adopt(shipped.Servers[Within(shipped.Servers)].Address);

        var option = Boot.ArgValue("-vqserver");
        if (ServerList.FromOption(option) is { } named)
        {
            Servers.Insert(0, named);
            index = 0;
        }
        if (string.IsNullOrEmpty(option)) UseGateway(shipped.Gateway);
    }

    /// <summary>
    /// Looks whose world the chosen server has now; see <see cref="SharedServer.IsOfAnotherPlayer"/>. Later only
    /// <see cref="HasWorldChanged"/> does so, which tells the player.
    /// </summary>
    /// <param name="answers">A server has just answered there.</param>
    /// <returns>Whether it is another one than the last time.</returns>
    public bool CheckWorld(bool answers = false)
    {
        if (Chosen is not { } server || SharedServer.IsOfAnotherPlayer is not { } look) return false;
        // One that answers but has closed its port can't be the player's own: that one keeps it open.
        var now = look(server) ?? (answers || server.IsOfAnotherPlayer);
        if (server.IsOfAnotherPlayer == now) return false;
        server.IsOfAnotherPlayer = now;
        return true;
    }

    /// <summary>
    /// Called before anything is sent, and once more when the server answers, since another one may have been opened in between:
    /// whether the server has another world than before. Then the login screen is shown again, without the login that was meant for
    /// the former world, and the player is told.
    /// </summary>
    public bool HasWorldChanged(bool answers = false)
    {
        if (!CheckWorld(answers)) return false;
        Flow.CloseNet();
        Flow.Reconnection.Forget();
        Flow.Guest.End();
        Flow.Login.OnServerChanged();
        Flow.Login.Form.Id = "";
        Flow.GoLogin();
        Message(Chosen!.IsOfAnotherPlayer ? Txt.WorldOfAnother : Txt.HostHasAccounts);
        return true;
    }

    private static int Within(List<ServerEntry> servers) => Math.Clamp(Settings.Int(PrefServer), 0, Math.Max(0, servers.Count - 1));

    // If the content was loaded from the game's web service, its gateway can be reached as well.
    private static void UseGateway(string host)
    {
        if (!Uri.TryCreate(Content.BaseUrl, UriKind.Absolute, out var content) || content.Scheme != "https") return;
        if (host.Length == 0 || !content.Host.Equals(host, StringComparison.OrdinalIgnoreCase)) return;
        TransportFactory.Create = () => new MobileGatewayTransport(content, HttpRequest.Direct);
        Log.Info($"[VQ] mobile gateway ready: {host}");
    }

    public void Show()
    {
        State = FlowState.ServerSelect;
        Front.ShowServers(Servers, index);
    }

    public void Choose(int chosen)
    {
        if (State != FlowState.ServerSelect || chosen < 0 || chosen >= Servers.Count) return;
        if (chosen != index)
        {
            Flow.CloseNet();
            Flow.Login.OnServerChanged();
        }
        index = chosen;
        Settings.Set(PrefServer, chosen);
        Flow.ScheduleSettingsSave();
        Flow.GoLogin();
    }

    /// <summary>From the title: a single server needs no choice.</summary>
    public void Begin()
    {
        if (State != FlowState.Title) return;
        if (Servers.Count == 0) Message(Txt.ServerNone);
        else if (Servers.Count > 1) Show();
        else
        {
            index = 0;
            Flow.GoLogin();
        }
    }
}
