using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

/// <summary>Content that needs a newer application leads to its update, and there is no way past.</summary>
[Plays("update")]
internal sealed class AppUpdateScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        Step("wait for the update screen (the manifest's app.minVersion is newer than this build)");
        yield return Wait(() => GameFlow.I?.State is FlowState.AppUpdate or FlowState.Login, 60, "update screen");
        Check(Flow.State == FlowState.AppUpdate,
            $"the title screen came up: app {AppInfo.Version} is not older than minVersion {Content.AppMinVersion}");
        yield return Pause(0.5f);
        yield return Shot("update");
        Metric("app_version", AppInfo.Version);
        Metric("app_min_version", Content.AppMinVersion);
        Metric("app_update_url", Content.AppUrl);

        Step("the button asks for the link; the title screen must stay unreachable");
        Flow.OpenUpdateUrl();
        Metric("update_url_opened", Flow.UpdateUrlOpened);
        Flow.OnTitleStart();
        yield return Pause(0.5f);
        Metric("state_after_start_attempt", Flow.State);
        Check(Flow.State == FlowState.AppUpdate, "the flow left the update screen");
    }
}
