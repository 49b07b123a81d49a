using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>No further than the characters: shows that this client and its servers speak the same language.</summary>
[Plays("login")]
internal sealed class LoginScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return ToLogin(shots: true);
        Metric("server_name", Flow.Login.Form.ServerName);
        yield return RegisterAndLogin(shots: false, negativeChecks: false);
        yield return Logout();
    }
}
