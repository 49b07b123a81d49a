using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>
/// Looks at the client on any server: logs in with the remembered account, enters the world with its selected character,
/// and runs the one family of checks that the environment names.
/// </summary>
[Plays(LiveCheck.Scenario, Limit = 300)]
internal sealed class LiveCheckScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return ToLogin(shots: false);
        yield return LoginAsRemembered();
        yield return Shot("characters", after: 1);
        yield return EnterWorld(shots: false);
        yield return Wait(() => Flow.Systems is { Visible: true }, 40, "world ready");
        yield return Shot("world", after: 4);
        Log($"map={Game.World!.MapNum} channel={Game.World.Channel} party={Game.Dungeon.PartyIdx}");

        yield return LiveFamilies.Choose(LiveCheck.Family)(this);
    }
}
