/*
 * Shows the survival bout's counter and the training ground's windows without a real bout. The
 * survival steps open the counter by a hook and feed a locally built packet to the client; the
 * training ground steps put it through its states with TestGround: mission, fight, result, then
 * none. Each state needs some seconds before its windows are read, so the pauses are part of the
 * check. FirstMission supplies a skill and grade from the game's own table, so that the mission
 * window has real data.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The windows of the survival bout and of the training ground, from states that are set in the client alone.</summary>
internal sealed class GroundChecks : LiveChecks
{
    private const int NoGround = -1, Mission = 0, Fight = 1, Result = 2; // states of the training ground
    /// <summary>
    /// Here 0 is a real winner, the hero, so "nobody yet" has to be -1.
    /// </summary>
    private const int NoPercent = -1, NoWinner = -1, HeroWins = 0;

    public IEnumerator SurvivalLiveSteps()
    {
        var survival = Game.Survival;
        Step("survival: state of the account");
        yield return Pause(1);
        Log($"survival map={GameTables.IsSurvivalMap(Game.World!.MapNum)} state={survival.State} alive={survival.AliveCount}"
            + $" limit={survival.UsingCountLimit} counter open={LegacyWarSurvival.CountOpen}");

        Step("survival: SurvivalDlg.bin + the Ready countdown (layout, nothing sent)");
        LegacyWarSurvival.TestOpen(countdown: true);
        yield return Pause(1.3f);
        var first = LegacyWarSurvival.NumberShown;
        Log($"survival ready: counter open={LegacyWarSurvival.CountOpen} seconds={first}");
        yield return ShotNow("survival_counter_ready");
        yield return Pause(1.1f);
        var second = LegacyWarSurvival.NumberShown;
        // More than a second lies between the two readings, so a running counter must have
        // dropped: 4 and then 3 gives True. A counter that has ended reads None and must not pass
        // for a smaller number, so it gives False.
        Log($"survival ready: seconds={second} counts down={second != BattleOverlay.None && second < first}");
        yield return ShotNow("survival_counter_ready_fade");

        Step("survival: the fight start picture (layout)");
        // The packet is built here and handed to the client's own receiver, so the fight start
        // takes the path of a server message while nothing goes over the network.
        Game.OnPacket(new Packet(PacketBuilder.Build(MP.SURVIVAL, P.MP_SURVIVAL_FIGHT_ACK, new MSGBASE())));
        yield return Pause(0.6f);
        Log($"survival fight: title={LegacyWarSurvival.TitleShown == BackgroundCaptions.BattleBegins}"
            + $" seconds={LegacyWarSurvival.NumberShown}");
        yield return ShotNow("survival_fight_start");
        LegacyWarSurvival.TestCloseAll();
        yield return MinimapBack();
    }

    public IEnumerator SuryunLiveSteps()
    {
        Step("suryun: MPRegist.bin (nothing registered)");
        // Takes the first skill still at grade 0. If there is none, position 0 is used and the
        // window is opened all the same.
        int position = Game.Skills.All.FirstOrDefault(skill => skill.Sung == 0)?.Position ?? 0;
        yield return Show(() => LegacySuryun.TestOpen(position), "suryun_regist",
            () => $"training skill pos={position} linked={LegacySuryun.LinkedSkill} open={LegacySuryun.Open}", pause: 1.2f);
        LegacySuryun.Close();
        yield return Pause(0.4f);
    }

    public IEnumerator Suryun2LiveSteps()
    {
        var ground = Game.Suryun;
        var (skill, sung) = FirstMission();
        Step("suryun2: the training ground windows from a local battle state (nothing registered or sent)");
        Log($"mission skill={skill} sung={sung}");

        ground.TestGround(Mission, skill, sung, NoPercent, NoWinner);
        yield return Look("suryun_mission", () => $"{Windows()} guage={LegacySuryunGround.GroundGuage}", pause: 1.5f);
        // The state is not set again: this look comes 4.5 s after the first, about 6 s after the
        // mission began, to show what the windows do once 5 s have passed.
        yield return Look("suryun_notice", () => $"after 5 s {Windows()}", pause: 4.5f);

        ground.TestGround(Fight, skill, sung, percent: 0.4f, NoWinner);
        yield return Look("suryun_fight",
            () => $"fight {Windows()} time={LegacySuryunGround.GroundTimeText} percent={LegacySuryunGround.GroundPercentText}", 1.5f);

        ground.TestGround(Result, skill, sung, percent: 1, HeroWins);
        // Waits 5 s after the result is set, so that the picture is taken once the result window
        // has had time to appear.
        yield return Shot("suryun_result_win", after: 5);

        // Any question still open is dropped before the state behind it is taken away.
        DropQuestion();
        // Puts the ground back to no state, no percent and no winner; otherwise the made-up battle
        // would stay on in the client.
        ground.TestGround(NoGround, 0, 0, NoPercent, NoWinner);
        yield return Pause(0.5f);
        Log($"after reset guage={LegacySuryunGround.GroundGuage}");
    }

    private static string Windows() => $"mission={LegacySuryunGround.GroundMission} notice={LegacySuryunGround.GroundNotice}";

    /// <summary>The table's first skill, with the grade from which its first mission leads on; 0 and 0 without one.</summary>
    private static (ushort Skill, byte Sung) FirstMission()
    {
        const int RowCells = 23, SkillCell = 1, AimCell = 2;
        foreach (var row in Db.Get("Suryundata")?.Rows ?? default)
        {
            // Passes over rows that are too short or whose skill cell is not a number from 1 to
            // 65535. The length is tested first, so the cells can then be read without running
            // past the end.
            if (row.Length < RowCells || !ushort.TryParse(row[SkillCell], out var skill) || skill == 0) continue;
            // The first usable row ends the search. The grade is one below the aim, so an aim of
            // 12 gives 11. An aim of 0, above 255 or unreadable gives 0, which also keeps the
            // subtraction from wrapping round.
            return (skill, byte.TryParse(row[AimCell], out var aim) && aim > 0 ? (byte)(aim - 1) : default);
        }
        return default;
    }
}
