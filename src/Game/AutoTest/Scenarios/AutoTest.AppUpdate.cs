using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

public sealed partial class AutoTest
{
    /// <summary>Content that needs a newer application leads to its update, and there is no way past.</summary>
    private IEnumerator AppUpdate()
    {
        Step("wait for the update screen (the manifest's app.minVersion is newer than this build)");
        yield return Wait(() => (flow = GameFlow.I!)?.State is FlowState.AppUpdate or FlowState.Login, 60, "update screen");
        Check(flow.State == FlowState.AppUpdate, $"the title screen came up: app {AppInfo.Version} is not older than minVersion {Content.AppMinVersion}");
        yield return Pause(0.5f);
        yield return Shot("update");
        Metric("app_version", AppInfo.Version);
        Metric("app_min_version", Content.AppMinVersion);
        Metric("app_update_url", Content.AppUrl);

        Step("the button asks for the link; the title screen must stay unreachable");
        flow.OpenUpdateUrl();
        Metric("update_url_opened", flow.UpdateUrlOpened);
        flow.OnTitleStart();
        yield return Pause(0.5f);
        Metric("state_after_start_attempt", flow.State);
        Check(flow.State == FlowState.AppUpdate, "the flow left the update screen");
    }
}
