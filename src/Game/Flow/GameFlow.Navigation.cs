using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

// Between title, servers and login, and the way back from every screen.
public sealed partial class GameFlow
{
    private const string PrefServer = "vq.server";

    private readonly LoginForm loginForm = new();
    private int serverIndex;

    public List<ServerEntry> Servers { get; private set; } = [];

    private ServerEntry? Server => Servers.Count == 0 ? null : Servers[Math.Clamp(serverIndex, 0, Servers.Count - 1)];

    private void GoLogin(string? notice = null, bool error = false)
    {
        registering = null;
        EndGuestLogin(forget: false);
        guestNoticeId = null;
        State = FlowState.Login;
        Busy(null);
        PrepareFrontCamera();
        loginForm.ServerName = Server?.Name ?? "";
        loginForm.CanChangeServer = Servers.Count > 1;
        if (!AutoTest.Active) RememberedLogin.Fill(loginForm);
        Front.ShowLogin(loginForm);
        LastNotice = null;
        if (notice != null) Notice(notice, error);
    }

    private void GoServers()
    {
        State = FlowState.ServerSelect;
        Front.ShowServers(Servers, serverIndex);
    }

    public void GoTitle()
    {
        State = FlowState.Title;
        Busy(null);
        PrepareFrontCamera();
        var version = $"v{AppInfo.Version}  {AppInfo.Platform}  data {Content.Version}";
        Front.ShowTitle(Content.Offline ? $"{version}\n{Txt.ContentOffline}" : version);
    }

    public void OnTitleStart()
    {
        if (State != FlowState.Title) return;
        if (Servers.Count == 0) Message(Txt.ServerNone);
        else if (Servers.Count > 1) GoServers();
        else
        {
            serverIndex = 0;
            GoLogin();
        }
    }

    public void OnChangeServer()
    {
        if (State == FlowState.Login) GoServers();
    }

    public void OnServerChosen(int index)
    {
        if (State != FlowState.ServerSelect || index < 0 || index >= Servers.Count) return;
        if (index != serverIndex) CloseNet();
        serverIndex = index;
        Settings.Set(PrefServer, index);
        saveAt.Set(SaveDelay);
        GoLogin();
    }

    public void OnBack()
    {
        switch (State)
        {
            case FlowState.Login when HudLayout.NativeWindowsHud:
                Front.ShowConfirm(Txt.AppUpdateQuit, Txt.AppUpdateQuit, Txt.Back, () => GameLoop.Quit(), null);
                break;
            case FlowState.Register:
                passwordForm = null;
                GoLogin();
                break;
            case FlowState.ServerSelect:
                GoLogin();
                break;
            case FlowState.CharacterCreate when AtCharacterSelect:
                Busy(Txt.EnteringAgent);
                Net!.Game.RequestCharacterList();
                break;
            case FlowState.CharacterCreate or FlowState.Channel:
                GoCharacters();
                break;
        }
    }

    /// <summary>Behind the screens lies nothing of the world.</summary>
    private static void PrepareFrontCamera()
    {
        if (Camera.Main is { } camera)
        {
            camera.Clear = CameraClear.Color;
            camera.Background = Ui.Back;
        }
        Fog.Enabled = false;
    }
}
