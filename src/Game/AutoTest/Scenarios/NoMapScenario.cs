/*
 * Asks for a map with no exported data, expects a message naming that map and the export command,
 * then checks the way back to character select and logs out.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>A map that the content lacks says so, and leads back to the characters.</summary>
[Plays("nomap")]
internal sealed class NoMapScenario : WorldScenario
{
    private const int UnmadeMap = 55;

    protected override IEnumerator Play()
    {
        yield return Arrive();
        yield return Pause(1.5f);

        Step("map change (item kind) to map 55, which has no exported data");
        // Taken before the request, so the wait ends only on a message that arrives after it.
        var told = Flow.MessagesShown;
        AskForMap(UnmadeMap);
        yield return Wait(() => Flow.MessagesShown > told, 20, "the 'map not exported' message");
        var message = Flow.LastMessage ?? "";
        var right = message.Contains($"{UnmadeMap}") && message.Contains(Txt.MapMaker);
        Metric("message_names_the_map_and_the_export_command", right);
        yield return Pause(0.4f);
        yield return Shot("map_missing");
        // Checked after the metric and the screenshot, so both exist even when the wording is
        // wrong.
        Check(right, $"unexpected message: {OneLine(message)}");

        yield return LeaveFailedMap("character select after the missing map");
        Metric("character_map_after", Flow.Characters.Cards.FirstOrDefault()?.MapName);
        yield return Pause(1);
        yield return Shot("select_after");
        yield return Logout();
    }
}
