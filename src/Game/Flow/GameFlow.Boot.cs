/*
 * Runs the start as a coroutine: it checks the content, loads the server choice and the game
 * tables, and ends at the login screen with at most one message. A failed step ends the routine
 * early. An outdated application gets its own dialog, while other content failures offer a retry
 * that resets the content and starts a new routine.
 */
using System.Collections;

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
        // Tested before the general failure, because this state is not Ready either and a retry
        // would not help.
        if (Content.State == ContentState.AppUpdateRequired)
        {
            AppUpdate.Ask();
            yield break;
        }
        if (Content.State != ContentState.Ready)
        {
            ShowContentFailure(Txt.ContentFailed, Content.LastError ?? "?");
            yield break;
        }

        Front.ShowLoading(Txt.GameTitle, Txt.LoadingData, 0.1f);
        yield return ServerChoice.Load();
        Front.ShowLoading(Txt.GameTitle, Txt.LoadingData, 0.3f);
        yield return GameTables.Ensure();
        if (Content.KeyFault is { } fault)
        {
            ShowContentFailure(Txt.ContentKeyWrong, fault);
            yield break;
        }
        Front.ShowLoading(Txt.GameTitle, Txt.LoadingData, 1);
        ServerChoice.CheckWorld();
        if (Servers.Count == 0) GoLogin(Txt.ServerNone, error: true);
        else GoLogin();
        // Only the first case that applies is told, so a damaged settings file hides the other two
        // messages.
        if (Settings.DamagedFile is { } file) Messages.Show(Txt.SettingsDamaged + file);
        else if (Server?.IsOfAnotherPlayer == true) Messages.Show(Txt.WorldOfAnother);
        else if (SharedServer.Joined) Messages.Show(Txt.HostHasAccounts);
    }

    // The player may try again.
    private void ShowContentFailure(string text, string why)
    {
        Front.ShowLoading(Txt.GameTitle, "", 0);
        // Both callers end their routine after this call, so the retry does not run beside the old
        // one.
        Messages.Show(GameLanguage.Fill(text, why), () =>
        {
            Content.Reset();
            Start(BootRoutine());
        });
    }

    private void ShowContentProgress()
    {
        var done = Content.PatchBytesDone;
        var total = Content.PatchBytesTotal;
        // Without a known total there is no fraction to show, and the division below needs one
        // above zero.
        if (Content.State != ContentState.Updating || total <= 0)
        {
            Front.ShowLoading(Txt.GameTitle, Txt.ContentChecking, 0);
            return;
        }
        var text = GameLanguage.Fill(Txt.ContentUpdating, Txt.Mb(done), Txt.Mb(total));
        // 30 of 120 bytes gives 0.25; the clamp holds the bar at 1 if more arrives than announced.
        Front.ShowLoading(Txt.GameTitle, text, Math.Clamp((float)done / total, 0, 1));
    }
}
