using System.Collections;
using VQ.Game.Sync;

namespace VQ.Game.AutoTests;

/// <summary>A new hero is at the server's position, standing and walking, and kills a monster.</summary>
[Plays("world")]
internal sealed class WalkAndFightScenario : WorldScenario
{
    private const float MostError = 100; // cm between the hero's position in the client and on the server
    private const float FightLimit = 20; // s

    private static readonly Vector3[] legs = [new(700, 0, 150), new(650, 0, -550), new(-150, 0, -450)]; // cm from the point of entry
    private static readonly Vector3 longLeg = new(900, 0, 300);

    private float worstError;

    protected override IEnumerator Play()
    {
        yield return Arrive();
        yield return Pause(2.5f);
        yield return Shot("start");

        Step("walk 3 legs and compare with the server position after each");
        var origin = Sync.HeroPositionCm;
        for (var leg = 1; leg <= legs.Length; leg++) yield return WalkLeg(leg, origin + legs[leg - 1]);
        Metric("server_position_error_max_cm", worstError);

        Step("ask for the server position in the middle of a walk");
        Check(Sync.MoveHeroTo(origin + longLeg), "the mid-walk move was not accepted");
        yield return Wait(() => Sync.HeroMoving, 3, "mid-walk leg started");
        yield return Pause(1);
        yield return CompareWithServer("midwalk", "server position answer in the middle of a walk");

        yield return KillNearestMonster();
        yield return LeaveToSelect();
        yield return Logout();
    }

    private IEnumerator WalkLeg(int leg, Vector3 goal)
    {
        var sent = Sync.MovesSent;
        Check(Sync.MoveHeroTo(goal), $"leg {leg}: the move request was not accepted by the world scene");
        yield return Wait(() => Sync.MovesSent > sent && Sync.HeroMoving, 3, $"leg {leg} started (move packet sent)");
        if (leg == 1)
        {
            yield return Pause(0.7f);
            yield return Shot("walking");
        }
        yield return Wait(() => !Sync.HeroMoving, 12, $"leg {leg} arrival");
        Metric($"leg{leg}_arrival_miss_cm", MapPoints.FlatDistance(Sync.HeroPositionCm, goal));
        yield return CompareWithServer($"leg{leg}", $"server position answer (MP_MOVE_CORRECTION) after leg {leg}");
    }

    private IEnumerator CompareWithServer(string key, string awaited)
    {
        Sync.ProbeServerPosition();
        yield return Wait(() => Sync.LastServerPositionErrorCm >= 0, 5, awaited);
        Metric($"{key}_server_position_error_cm", Sync.LastServerPositionErrorCm);
        worstError = Math.Max(worstError, Sync.LastServerPositionErrorCm);
        yield return Pause(0.3f);
    }

    private IEnumerator KillNearestMonster()
    {
        Step("select the nearest monster and attack until it dies (20 s at most)");
        var monster = Sync.NearestMonster(out var away);
        Check(monster != 0, "no monster in view");
        Metric("nearest_monster_distance_cm", away);
        Check(Sync.SelectById(monster), "the nearest monster could not be selected");
        yield return Pause(0.4f);
        yield return Shot("target_selected");

        Check(Sync.AttackById(monster), "attack could not start");
        var begun = Clock.Real;
        var seen = false;
        while (Sync.Find(monster) is { Living: true } && Clock.Real - begun < FightLimit)
        {
            if (!seen && Sync.HitsDealt > 0)
            {
                seen = true;
                yield return Shot("attacking");
            }
            else yield return null;
        }
        var died = Sync.Find(monster) is not { Living: true };
        Metric("monster_died", died);
        Metric("attack_seconds", Clock.Real - begun);
        Sync.ShowFps = true;
        yield return Pause(1.2f);
        yield return Shot("after_fight");
        yield return Pause(1);
        WorldMetrics();
        Check(worstError <= MostError, $"position error against the server {worstError:0} cm (limit {MostError})");
        Check(died,
            $"the monster did not die within {FightLimit} s "
            + $"(hits {Sync.HitsDealt}, skills sent {Sync.SkillsSent}, refused {Sync.SkillsRefused})");
    }
}
