/*
 * Pictures the windows for proposing marriage and for taking a master, and presses OK only in
 * account states the client turns down itself. Both coroutines first log the account's state and
 * then choose their steps by it, so different accounts run different branches. A refusal is
 * recognised by its message number in the chat, looked up with Said.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>The windows that ask for a spouse and for a master. A request is tried only where the client itself refuses it.</summary>
internal sealed class MarriageChecks : LiveChecks
{
    private const int NotMarried = 1826, AlreadyMarried = 1848, OnlyMenPropose = 1849, HasMaster = 2086; // message numbers
    private const int Man = 0;
    /// <summary>
    /// The name handed to AddOk. It is used only in branches that are refused, so it never has to
    /// belong to a player.
    /// </summary>
    private const string Nobody = "x";

    public IEnumerator MarryLiveSteps()
    {
        var marry = Game.Marry;
        Step("marry: state of the account");
        Log($"marry gender={HeroRecord.Gender} marryName='{HeroRecord.MarryName}' married={marry.HeroMarried}");

        Step("marry: emLink_MaryDlg -> MiniMarry.bin (centred, name edit cleared)");
        yield return Show(() => LegacyMarry.ToggleMarry(), "marry_window", () => $"marry window open={LegacyMarry.MarryOpen}", pause: 1);
        // The same link closes the window it opened, so the log below should read False.
        LegacyMarry.ToggleMarry();
        yield return Pause(0.5f);
        Log($"marry window after second link open={LegacyMarry.MarryOpen}");

        // Leaves out the unmarried man, whose proposal the client would not refuse. A woman should
        // get 1849 and a married man 1848. Loosening this condition could send a real request.
        if (HeroRecord.Gender != Man || marry.HeroMarried)
        {
            Step("marry: OK refused by the client (sends nothing)");
            LegacyMarry.TestOpenMarry();
            yield return Pause(0.5f);
            yield return Show(() => marry.AddOk(Nobody), "marry_ok_refused",
                () => $"marry ok chat1849={Said(OnlyMenPropose)} chat1848={Said(AlreadyMarried)} window open={LegacyMarry.MarryOpen}");
        }
        // The divorce link is followed only by an unmarried hero, who gets message 1826. For a
        // married one it would be a real step.
        if (!marry.HeroMarried)
        {
            Step("marry: emLink_MaryDelDlg unmarried -> 1826 (sends nothing)");
            LegacyMarry.DivorceLink();
            yield return Pause(0.8f);
            Log($"marry divorce chat1826={Said(NotMarried)}");
        }
        LegacyMarry.TestCloseAll();
    }

    public IEnumerator ShiTuLiveSteps()
    {
        var shiTu = Game.ShiTu;
        Step("shitu: state of the account");
        Log($"shitu masterId={HeroRecord.ShiTuId} masterName='{HeroRecord.ShiTuName}' hasMaster={shiTu.HeroHasMaster}");

        Step("shitu: emLink_Baishi -> MiniShiTu.bin");
        yield return Show(() => LegacyMarry.ToggleShiTu(), "shitu_window", () => $"shitu window open={LegacyMarry.ShiTuOpen}", pause: 1);
        // Without a master, OK would go through as a request, so this step is skipped then.
        if (shiTu.HeroHasMaster)
        {
            Step("shitu: OK with a master -> 2086 (sends nothing, the window stays)");
            yield return Show(() => shiTu.AddOk(Nobody), "shitu_ok_refused",
                () => $"shitu ok chat2086={Said(HasMaster)} window open={LegacyMarry.ShiTuOpen}");
        }
        // The window is still open in both cases, as the refusal does not close it, so this toggle
        // closes it.
        LegacyMarry.ToggleShiTu();
        yield return Pause(0.5f);
        Log($"shitu window after second link open={LegacyMarry.ShiTuOpen}");
    }
}
