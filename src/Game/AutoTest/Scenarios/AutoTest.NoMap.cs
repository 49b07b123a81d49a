using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

public sealed partial class AutoTest
{
    private const int UnmadeMap = 55;

    /// <summary>A map that the content lacks says so, and leads back to the characters.</summary>
    private IEnumerator NoMap()
    {
        yield return Arrive();
        yield return Pause(1.5f);

        Step("map change (item kind) to map 55, which has no exported data");
        var told = flow.MessagesShown;
        ChangeMap(UnmadeMap);
        yield return Wait(() => flow.MessagesShown > told, 20, "the 'map not exported' message");
        var message = flow.LastMessage ?? "";
        var right = message.Contains($"{UnmadeMap}") && message.Contains(Txt.MapMaker);
        Metric("message_names_the_map_and_the_export_command", right);
        yield return Pause(0.4f);
        yield return Shot("map_missing");
        Check(right, $"unexpected message: {OneLine(message)}");

        yield return LeaveFailedMap("character select after the missing map");
        Metric("character_map_after", flow.Characters.Cards.FirstOrDefault()?.MapName);
        yield return Pause(1);
        yield return Shot("select_after");
        yield return Logout();
    }

    private void ChangeMap(int map) => flow.Net!.Game.ChangeMap(map, itemIdx: 0, itemPos: 0, state: 1);

    private IEnumerator LeaveFailedMap(string what)
    {
        Step("OK on the message -> exit sequence -> character select");
        flow.Front.CloseDialogs();
        flow.StartExit(toTitle: false, quitApplication: false);
        yield return Wait(FlowState.CharacterSelect, 30, what);
    }
}
