using System.Collections;

namespace VQ.Game.AutoTests;

// The link to the local server: orders go out as chat lines, answers come back as system messages.
public sealed partial class AutoTest
{
    private readonly ServerSnapshot mockSnap = new("@MOCKSNAP@");
    private readonly ServerSnapshot npcSnap = new("@MOCKNPC@");
    private readonly ServerSnapshot dgSnap = new("@MOCKDG@", inParts: false);

    /// <summary>Lost outside the world.</summary>
    private void Mock(string command) => flow.Net?.Game.Chat.Say(".mock " + command);

    private IEnumerator MockSnapshot() => Ask(mockSnap, "snapshot");

    private IEnumerator NpcSnapshot() => Ask(npcSnap, "npcsnap");

    private IEnumerator DgSnapshot() => Ask(dgSnap, "dgsnap");

    private IEnumerator Ask(ServerSnapshot snapshot, string command)
    {
        if (flow.Net?.Game is { } game) snapshot.Hear(game);
        snapshot.Text = null;
        Mock(command);
        yield return Wait(() => snapshot.Text != null, 5, $"the mock's state (.mock {command})");
    }
}
