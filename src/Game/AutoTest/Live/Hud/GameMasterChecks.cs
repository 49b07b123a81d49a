/*
 * Unlocks the cheat console and sends it commands that read. GmLiveSteps stops early if the
 * unlocking has no effect; otherwise Read sends each query and gives the server time to answer.
 * Local steps follow, for the note dialogs and the target gauge. Everything typed goes through
 * Submit, which uses the same chat input as a player's line.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The cheat console, with commands that only read. Its unlock word is a secret: it stays out of log and result.</summary>
internal sealed class GameMasterChecks : LiveChecks
{
    /// <summary>
    /// Stands in the step title and the log for the command that is really typed. The real word is
    /// put together only inside the Submit call and must not be moved into a logged text.
    /// </summary>
    private const string Unlock = "/<unlock word>";
    private const int LoggedLines = 14;

    public IEnumerator GmLiveSteps()
    {
        var hero = Game.World!.HeroName;
        Log($"user level={Game.Ticket?.UserLevel ?? -1} hero={hero}");
        Step($"gm: {Unlock} (console on, local)");
        // The parts of the text are worked out from left to right, so CheatEnable is read after
        // the command has been submitted and shows its effect.
        Log($"submit {Unlock} -> {Submit("/" + Deployment.Current.ConsoleWord)} cheat={GameSystems.CheatEnable}");
        yield return Shot("gm_open", after: 1.2f);
        // Everything below needs the console, so an account without it ends here with a note in
        // the log and not as a failure.
        if (!GameSystems.CheatEnable)
        {
            Log("not a GM account: the rest is skipped");
            yield break;
        }

        yield return Read("gm: /whereis <hero> (MP_CHEAT_WHEREIS_SYN, a read) -> 431 / 430 line", $"/whereis {hero}");
        yield return Read("gm: /bobu 1 (BOBUSANGINFO_REQUEST, a read) -> PrintInfo CUR / NEXT lines", "/bobu 1");
        yield return Read("gm: /partyinfo <hero party> (PARTYINFO_SYN, a read)", $"/partyinfo {Game.Dungeon.PartyIdx}");
        foreach (var line in Sys.Lines.ChatLog.TakeLast(LoggedLines)) Log($"chat[{line.Class}] {line.Text}");
        yield return Shot("gm_replies");

        Step("gm: /autonotedlg (AutoNoteDlg + AutoAnswerDlg SetActive TRUE, local)");
        Log($"submit -> {Submit("/autonotedlg")} note={LegacyLiveMisc.NoteOpen} answer={LegacyLiveMisc.AnswerOpen}");
        yield return Shot("gm_autonote", after: 1.2f);
        LegacyLiveMisc.TestCloseAll();
        yield return Pause(0.4f);

        Step("gm: the target gauge's life text with the cheat on");
        // Looks for the monster nearest to the hero. With none in sight the result is null:
        // nothing is selected, 0 is logged and the picture is still taken.
        var monster = Game.World.Objects.Values
            .Where(seen => seen is { Kind: WorldObjectKind.Monster, Position: not null })
            .MinBy(seen => SquaredDistance(seen.Position!));
        if (monster != null)
        {
            Sync.SelectById(monster.Id);
            yield return Pause(1.2f);
        }
        Log($"monster={monster?.Id ?? 0}");
        yield return Shot("gm_monster_gauge");
    }

    private IEnumerator Read(string step, string command)
    {
        Step(step);
        Log($"submit -> {Submit(command)}");
        // The answer comes later over the network, so the last chat line is read only after this
        // pause.
        yield return Pause(2.5f);
        // The answers together may be longer than the end of the chat that is logged.
        Log($"last line: {Sys.Lines.ChatLog.LastOrDefault().Text}");
    }

    /// <summary>
    /// A null result is logged as "taken"; any other result is logged as it came back.
    /// </summary>
    private static string Submit(string line) => Sys.ChatInput.SubmitChat(line) ?? "taken";

    /// <summary>
    /// Compares on the ground plane, leaving height out. The root is not needed to find the
    /// smallest: offsets of 3 and 4 give 25, which sorts just as 5 would.
    /// </summary>
    private static float SquaredDistance(COMPRESSEDPOS at) =>
        Vector2.DistanceSquared(new(at.wx, at.wz), new(Sync.HeroPositionCm.X, Sync.HeroPositionCm.Z));
}
