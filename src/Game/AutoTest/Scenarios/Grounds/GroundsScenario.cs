/*
 * Sends the hero through three separate battle grounds, a skill trial, the survival arena and the
 * event map, and checks after each that he is taken to the right map and that the ground's own
 * display is gone. The mock server supplies skill, kills and rivals, and chat commands start the
 * two bouts. Each part waits for the session or window to reach a state before it acts, because a
 * blow or a kill that comes too early would not count as part of the fight.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>A trial, a bout in the survival arena and a match on the event map, each with its way back.</summary>
[Plays("grounds", Limit = 300)]
internal sealed class GroundsScenario : QuestScenario
{
    /// <summary>
    /// The first five are map numbers. Trainer is an NPC, Art is the number by which the skill is
    /// taught and then found through its icon, and Boar is what the mock is told to slay.
    /// </summary>
    private const int Town = 17, Village = 1, Arena = 42, Court = 143, Yard = 144, Trainer = 78, Art = 104, Boar = 1;
    private const uint Survivor = 30003, Challenger = 30004;
    private const string MiniMap = "HUD/hud/minimap";

    /// <summary>
    /// Looked up anew at each use, so it shows the present grade. It is null until the skill has
    /// arrived.
    /// </summary>
    private static MUGONGBASE? Trained => Game.Skills.All.FirstOrDefault(skill => skill.wIconIdx == Art);

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        yield return ReachLevel(30);
        Mock("gamemaster 2");
        yield return Trial();
        yield return Survival();
        yield return Event();
        // Checked at the very end, so that messages dropped in any of the three parts are caught.
        Check(Dungeon.Guarded == 0, $"messages dropped by the guards: {Dungeon.Guarded}");
    }

    /// <summary>
    /// The attack is tried again until it is accepted. That the rival has fallen is not known here;
    /// the caller waits for it.
    /// </summary>
    private static IEnumerator Fell(uint id) => Wait(() => Sync.AttackById(id), 5, "a blow against the rival");

    private IEnumerator Trial()
    {
        Step("a trial: both texts, the clock, the bar, the result, and home with the skill at grade 1");
        Mock($"teach {Art} 0");
        yield return Wait(() => Trained is { Sung: 0 }, 6, "the skill");
        Check(Sync.NpcPosition(Trainer, out var trainer), "no trainer");
        // Stops 300 units short of the trainer along Z, not on top of him.
        yield return Warp(trainer.X, trainer.Z - 300);
        LegacySuryun.TestOpen(Trained!.Position);
        yield return Pause(0.2f);
        yield return Hand.Click(Need("MPRegist/MP_ROKBTN"));
        yield return OnMap(Yard, 60, "the training yard");
        yield return Wait(() => LegacySuryunGround.GroundMission, 6, "the mission's text");
        Check(!ItemUi.ConfirmOpen, "a box covers the mission's text");
        yield return Shot("trial_mission");
        yield return Wait(() => LegacySuryunGround.GroundNotice, 6, "the cautions");
        yield return Shot("trial_notice");
        yield return Wait(() => LegacySuryunGround.GroundTimeText != "", 30, "the clock");
        // Sent only once the clock shows a text. Five boars must give 50.00%, so the trial asks
        // for ten.
        Mock($"slay {Boar} 5");
        yield return Wait(() => LegacySuryunGround.GroundPercentText == "50.00%", 6, "half of the boars");
        yield return Shot("trial_fight", after: 0.3f);
        // They come back one after the other.
        for (var second = 0; second < 40 && !ItemUi.ConfirmOpen; second++)
        {
            // One order may find fewer than five boars standing, so it is repeated each second,
            // for at most 40 rounds, until the box with the result opens.
            Mock($"slay {Boar} 5");
            yield return Pause(1);
        }
        Check(ItemUi.ConfirmOpen, "the trial has no result");
        yield return Shot("trial_result", after: 0.3f);
        yield return OnMap(Town, 60, "the town");
        // The grade must have gone from 0 to 1, which shows that the trial was passed and not
        // merely ended.
        Check(Trained is { Sung: 1 } && !LegacySuryunGround.GroundGuage, "the skill has not risen, or the gauge has stayed");
    }

    private IEnumerator Survival()
    {
        Step("survival: two stand, one falls, the winner is named, and the minimap is back in the village");
        yield return ToMap(Arena);
        Mock("survivor");
        yield return Wait(() => Game.Survival.AliveCount == 2, 6, "two in the arena");
        // The count of the living stands where the minimap was, so one must be open while the
        // other cannot be found.
        Check(LegacyWarSurvival.CountOpen && Find(MiniMap) == null, "the count has not taken the minimap's place");
        Game.Chat.Say(".survival start");
        yield return Wait(() => Game.Survival.State == SurvivalSession.StateReady, 6, "the countdown");
        yield return Shot("survival_ready", after: 0.1f);
        // In the countdown the other player must not be a target yet; the blow is struck only
        // after the state has changed to the fight.
        Check(!Sync.IsEnemyPlayer(Sync.Find(Survivor)), "an enemy before the fight");
        yield return Wait(() => Game.Survival.State == SurvivalSession.StateFight, 20, "the fight");
        yield return Shot("survival_fight", after: 0.1f);
        yield return Fell(Survivor);
        // Both values are asked for together: one left alive and the bout closed. Only then is the
        // winner's name read.
        yield return Wait(() => Game.Survival is { AliveCount: 1, State: SurvivalSession.StateEnd }, 30, "the end");
        Check(Game.Survival.WinnerName == CharName, $"the winner is {Game.Survival.WinnerName}");
        yield return Shot("survival_end", after: 0.1f);
        yield return OnMap(Village, 60, "the village");
        Check(!LegacyWarSurvival.CountOpen && Find(MiniMap) != null, "the minimap is not back");
    }

    private IEnumerator Event()
    {
        Step("the event map: ready, fight, the winner's title, and back");
        Game.Chat.Say($".eventmap {CharName} 0");
        yield return OnMap(Court, 60, "the event map");
        // The rival is brought in before the start, so the hero has an opponent when the match
        // begins.
        Mock("eventrival 1");
        Game.Chat.Say(".eventmap start");
        yield return Wait(() => LegacyEventMap.TitleShown == BackgroundCaptions.BattleBegins, 6, "the title of the start");
        yield return Shot("event_ready", after: 0.3f);
        // The prefix accepts 09:50 to 09:59, so the test need not hit one exact second of the
        // clock.
        yield return Wait(() => LegacyEventMap.TimeText.StartsWith("09:5", StringComparison.Ordinal), 15, "the fight's clock");
        yield return Shot("event_fight");
        yield return Fell(Challenger);
        yield return Wait(() => LegacyEventMap.TitleShown == BackgroundCaptions.BattleWon, 30, "the winner's title");
        yield return Shot("event_won", after: 0.3f);
        yield return OnMap(Village, 60, "the village again");
        Check(!LegacyEventMap.GuageOpen && Find(MiniMap) != null, "the gauge has stayed");
    }
}
