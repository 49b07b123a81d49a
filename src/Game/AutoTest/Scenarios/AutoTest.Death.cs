using System.Collections;

namespace VQ.Game.AutoTests;

public sealed partial class AutoTest
{
    /// <summary>A hero fights until he dies, rises where he fell, and walks on. Needs monsters that strike hard.</summary>
    private IEnumerator Death()
    {
        yield return Arrive(woman: true, weapon: 1);
        var world = flow.World!;
        yield return Pause(2);

        Step("fight until the hero dies");
        var begun = Clock.Real;
        while (!world.HeroDead && Clock.Real - begun < 60)
        {
            if (!world.AutoAttacking) world.AttackNearest();
            yield return Pause(0.25f);
        }
        Check(world.HeroDead, $"the hero did not die within 60 s (start the mock with --mob-damage 120); damage taken {world.DamageTaken}");
        Metric("seconds_until_death", Clock.Real - begun);
        yield return Pause(1.5f);
        yield return Shot("dead");

        Step("wait for MP_USERCONN_READY_TO_REVIVE, then revive on the spot");
        yield return Pause(5.5f);
        yield return Shot("revive_dialog");
        world.OnRevive(0);
        var session = flow.Net!.Game.World!;
        yield return Wait(() => !world.HeroDead && session.Life > 0, 10, "MP_USERCONN_CHARACTER_REVIVE and life > 0");
        Metric("life_after_revive", $"{session.Life}/{session.MaxLife}");
        yield return Pause(1);
        yield return Shot("revived");

        Step("walk after the revive (the server accepts moves again)");
        var (corrections, sent) = (world.CorrectionsReceived, world.MovesSent);
        world.MoveHeroTo(world.HeroPositionCm + new Vector3(-500, 0, 400));
        yield return Wait(() => world.MovesSent > sent, 3, "move packet after revive");
        yield return Wait(() => !world.HeroMoving, 10, "arrival after revive");
        Metric("corrections_after_revive", world.CorrectionsReceived - corrections);
        WorldMetrics();
        yield return LeaveToSelect();
        yield return Logout();
    }
}
