using VQ.Game.AutoTests;
using VQ.Net;

namespace VQ.Game.Flow;

// Moves between the screens.
public sealed partial class GameFlow
{
    internal void GoLogin(string? notice = null, bool error = false)
    {
        Guest.End();
        PasswordChange.Close();
        State = FlowState.Login;
        Messages.Busy(null);
        PrepareFrontCamera();
        Guest.Reserve();
        Login.Form.ServerName = Server?.Name ?? "";
        Login.Form.CanChangeServer = Servers.Count > 1;
        if (!AutoTest.Active)
        {
            var address = Server?.Address;
            RememberedLogin.Fill(Login.Form, address, withPassword: !Login.PasswordRefused);
            if (notice == null && address != null && RememberedLogin.IsNew(address))
            {
                notice = GameLanguage.Fill(Txt.NewServer, address);
                error = true;
            }
        }
        if (notice == null && ContentNotice() is { } aboutContent)
        {
            notice = aboutContent;
            error = Content.Outdated;
        }
        Front.ShowLogin(Login.Form);
        Log.Info("[VQ] flow: login screen");
        Messages.ForgetNotice();
        if (notice != null) Messages.Notice(notice, error);
    }

    /// <summary>What the player should know about the content in use; null while it is the server's newest.</summary>
    private static string? ContentNotice() =>
        Content.Outdated ? Txt.ContentOutdated
        : Content.UpdateIncomplete ? Txt.ContentIncomplete
        : Content.Offline ? Txt.ContentOffline
        : null;

    public void GoTitle()
    {
        State = FlowState.Title;
        Messages.Busy(null);
        PrepareFrontCamera();
        var version = $"v{AppInfo.Version}  {AppInfo.Platform}  data {Content.Version}";
        Front.ShowTitle(ContentNotice() is { } notice ? $"{version}\n{notice}" : version);
    }

    public void OnChangeServer()
    {
        if (State == FlowState.Login) ServerChoice.Show();
    }

    public void OnBack()
    {
        switch (State)
        {
            case FlowState.Login when HudLayout.NativeWindowsHud:
                Front.ShowConfirm(Txt.AppUpdateQuit, Txt.AppUpdateQuit, Txt.Back, GameLoop.Close, null);
                break;
            case FlowState.Register or FlowState.ServerSelect:
                GoLogin();
                break;
            case FlowState.CharacterCreate when AtCharacterSelect:
                Messages.Busy(Txt.EnteringAgent);
                Net!.Game.RequestCharacterList();
                break;
            case FlowState.CharacterCreate or FlowState.Channel:
                Choice.Show();
                break;
        }
    }

    private void OnNoAnswer()
    {
        switch (State)
        {
            case FlowState.CharacterSelect or FlowState.CharacterCreate or FlowState.Channel:
                Reconnection.End(); // the next entry is the player's own
                Messages.Show(Txt.LoginFailed(LoginError.Timeout));
                break;
            case FlowState.Register when PasswordChange.IsOpen:
                PasswordChange.OnCompleted(PasswordChangeResult.Timeout);
                break;
            case FlowState.Register:
                Registration.OnCompleted(RegisterResult.Timeout);
                break;
            case FlowState.Connecting when Resuming:
                Login.OnFailed(LoginError.Timeout, 0);
                break;
            case FlowState.Connecting:
                CloseNet();
                GoLogin(Txt.LoginFailed(LoginError.Timeout), error: true);
                break;
        }
    }

    /// <summary>Shows a plain background behind the screens, in place of the world.</summary>
    internal static void PrepareFrontCamera()
    {
        if (Camera.Main is { } camera)
        {
            camera.Clear = CameraClear.Color;
            camera.Background = Ui.Back;
        }
        Fog.Enabled = false;
    }
}
