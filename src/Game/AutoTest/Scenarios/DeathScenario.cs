/*
 * Lets the hero be beaten to death, revives them and proves that the server takes their moves
 * again. Play runs straight through: fight, dead state, Escape with the revive choice on screen,
 * revive, walk, logout. Counters read before an action are compared with their values after it, so
 * the packets of the fight don't count for the walk.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>A hero fights until they die, revives on the spot, and walks on. Needs monsters that hit hard.</summary>
[Plays("death")]
internal sealed class DeathScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return Arrive(woman: true, weapon: 1);
        yield return Pause(2);

        Step("fight until the hero dies");
        var begun = Clock.Real;
        // The attack is renewed whenever it has lapsed, such as after a kill, or the hero might
        // stand idle and outlive the 60 seconds.
        while (!Sync.HeroDead && Clock.Real - begun < 60)
        {
            if (!Sync.AutoAttacking) Sync.AttackNearest();
            yield return Pause(0.25f);
        }
        Check(Sync.HeroDead, $"the hero did not die within 60 s (start the mock with --mob-damage 120); damage taken {Sync.DamageTaken}");
        Metric("seconds_until_death", Clock.Real - begun);
        yield return Pause(1.5f);
        yield return Shot("dead");

        Step("wait for MP_USERCONN_READY_TO_REVIVE, then revive on the spot");
        yield return Pause(5.5f);
        yield return Shot("revive_dialog");

        yield return Hand.Press(Key.Escape);
        Check(LegacyMacroWindows.ExitOpen && Hand.Reaches(Need("EXITDLG/EXT_BTN_SELECTCHAR")), "the dead can't leave by Escape");
        yield return Hand.Press(Key.Escape);
        // The second Escape may take away only the exit dialog; the revive choice must survive it,
        // as the dead hero still has to answer.
        Check(!LegacyMacroWindows.ExitOpen && Find("revive") != null, "Escape must close the exit dialog, and leave the choice");
        Sync.OnRevive(0);
        var session = Game.World!;
        yield return Wait(() => !Sync.HeroDead && session.Life > 0, 10, "MP_USERCONN_CHARACTER_REVIVE and life > 0");
        Metric("life_after_revive", $"{session.Life}/{session.MaxLife}");
        yield return Pause(1);
        yield return Shot("revived");

        Step("walk after the revive (the server accepts moves again)");
        var corrections = Sync.CorrectionsReceived;
        // Read before the move is ordered, so that a packet sent at once is still seen as new by
        // the wait below.
        var sent = Sync.MovesSent;
        Sync.MoveHeroTo(Sync.HeroPositionCm + new Vector3(-500, 0, 400));
        yield return Wait(() => Sync.MovesSent > sent, 3, "move packet after revive");
        yield return Wait(() => !Sync.HeroMoving, 10, "arrival after revive");
        Metric("corrections_after_revive", Sync.CorrectionsReceived - corrections);
        WorldMetrics();
        yield return LeaveToSelect();
        yield return Logout();
    }
}
