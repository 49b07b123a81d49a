/*
 * Binds a learned sword skill to the first quick slot, mounts a borrowed horse, shrinks the status
 * window and strikes a monster from the saddle. The order matters: the ride has to end and the
 * mini window has to be open before monsters are gathered, because the attack checks again on each
 * frame that hero, horse and window are still in that state. Success is read from the counters and
 * the monster's life that the session keeps, compared with their values before the blow.
 */
using System.Collections;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The first quick slot hurts a monster from the saddle, while the small status window is open.</summary>
[Plays("mountedcombat")]
internal sealed class MountedCombatScenario : PetScenario
{
    private const int Sword = 101;
    private const string SmallToggle = Status + "/PSMN_TOGGLE_B_BTN";

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Mock("level 10");
        yield return Wait(() => Hero.Level == 10 && Hero.Mana == Hero.MaxMana, 6, "level and mana");
        var skill = Known.Find(Sword);
        Check(skill != null, "missing learned sword skill 101");
        Skills.OnQuickPage(0);
        yield return PutSkill(skill.Position, 0, "bind learned skill to the first quick slot");
        Check(OnBar(0, Sword), "slot 1 did not bind skill 101");

        var horse = Borrow(Horse);
        yield return Wait(() => Shown(horse) && Find(RideButton) != null, 12, "white dragon horse and ride control");
        yield return Hand.Click(Need(RideButton));
        yield return Wait(() => Pets.HorseMounted(horse), 5, "server-confirmed white dragon horse ride");
        yield return RideAway(horse);
        yield return Hand.Click(Need(Status + "/PS_TOGGLE_S_BTN", "missing full pet status toggle"));
        yield return Wait(() => Find(SmallToggle) != null, 5, "mini pet status");
        Check(!Flow.Hud.MenuOpen, "mini pet status blocks quick hotkeys");
        yield return Shot("white-dragon-horse-mini");

        Mock("calm 600");
        Mock("gather 5 300");
        yield return Wait(() => Sync.NearestMonster(out var distance) != 0 && distance < 450, 6, "monster in range");
        // The nearest monster is asked for anew, since another may have come closer than the one
        // that ended the wait.
        yield return Attack(horse, Sync.NearestMonster(out _));
    }

    /// <summary>The server hears where the horse is, and its own way doesn't take it from under its rider.</summary>
    private static IEnumerator RideAway(uint horse)
    {
        var record = Sync.Find(horse)!;
        // Ten metres along z, long enough for the horse to be reported as moving while the hero is
        // still under way.
        Sync.MoveHeroTo(Sync.HeroPositionCm + new Vector3(0, 0, 1000));
        yield return Wait(() => record.Moving, 3, "a report of where the ridden horse is");
        yield return Engine.Wait.EndOfFrame;
        // Taken at the end of a frame, with the rider seated; a horse that also walked by itself
        // would show a gap on the next frame.
        var seated = record.Actor!.Root.WorldPosition;
        yield return null; // all have moved, and the rider hasn't been seated again
        var gap = Vector3.Distance(record.Actor.Root.WorldPosition, seated);
        Check(gap < 0.01f, $"the horse has gone {gap:0.00} m from under its rider");
        yield return Wait(() => !Sync.HeroMoving && !record.Moving, 8, "the end of the ride");
    }

    private IEnumerator Attack(uint horse, uint target)
    {
        var monster = Sync.Find(target);
        Check(monster is { Life: > 0 } && Sync.SelectById(target), "missing live target");
        var life = monster.Life;
        // The counters run on through the session, so only their growth from here tells about this
        // attack.
        var (casts, adds, nacks) = (Sync.SkillCasts, Sync.SkillAddsOwn, Sync.SkillNacks);
        yield return UseFirstSlot();
        Log($"mounted quick skill={Sword} target={target} range={DistanceTo(target)} refusal={Sync.LastSkillRefusal}");
        var deadline = Clock.Real + 10;
        // The timeout is checked first, then the state of the ride, then a refusal, and success
        // last. A blow that lands after the hero was thrown off therefore still fails.
        while (true)
        {
            Check(Clock.Real <= deadline, $"mounted quick attack timed out: casts={Sync.SkillCasts - casts} "
                + $"own adds={Sync.SkillAddsOwn - adds} hp={life}->{monster.Life}");
            Check(Pets.HorseMounted(horse) && Find(SmallToggle) != null && !Flow.Hud.MenuOpen,
                "mount, mini status or hotkey eligibility changed during attack");
            Check(Sync.SkillNacks == nacks, $"skill NACK {Sync.LastNackCode}");
            // Exactly one cast, one own add and one hit. With 7 casts before, 8 passes; at 9 this
            // stays false and the loop runs into its deadline.
            var once = Sync.SkillCasts == casts + 1 && Sync.SkillAddsOwn == adds + 1 && Sync.LastOwnAddHits == 1;
            if (once && Sync.LastOwnAddDamage > 0 && monster.Life < life) break;
            yield return null;
        }
        Metric("mounted_hit", $"skill={Sword} target={target} hp={life}->{monster.Life} damage={Sync.LastOwnAddDamage}");
    }

    private IEnumerator UseFirstSlot()
    {
        // With this option nothing is clicked. The log line tells whoever drives the keyboard to
        // press 1, and the ten seconds in Attack begin right after it.
        if (StartOptions.Value("-vqmountedinput") == "keyboard")
        {
            Log("READY mountedcombat keyboard 1");
            yield break;
        }
        var cell = Scene.All<SkillCell>().FirstOrDefault(cell => cell is { Kind: 0, Pos: 0, Node.ActiveInHierarchy: true });
        Check(cell != null, "first quick slot missing from HUD");
        yield return Hand.Click(cell.Node);
    }
}
