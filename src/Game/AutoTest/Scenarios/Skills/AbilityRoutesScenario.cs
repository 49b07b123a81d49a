/*
 * Checks which abilities can be used at all, then uses a few and follows them to their effect.
 * Play compares the training table with two fixed lists of ids, sits and stands with one ability,
 * opens two upgrade previews and ends at the party finder. Use calls the skill system directly, so
 * no icon or skill book takes part.
 */
using System.Collections;
using VQ.Game.Hud;
using static VQ.Game.AutoTests.SkillPages;

namespace VQ.Game.AutoTests;

/// <summary>Exactly the right abilities can be pressed, and some of them are followed to where they lead.</summary>
[Plays("abilityroutes")]
internal sealed class AbilityRoutesScenario : WorldScenario
{
    private const int Sit = 306, PartyFinder = 414;
    private const int Seated = 257, StandsUp = 258; // motions
    private const string UpgradesClosed = "เซิร์ฟเวอร์ปิดระบบอัปเกรดไอเทมนี้";

    protected override IEnumerator Play()
    {
        CharName = TestAccount.Numbered("AbilityQA");
        yield return EnterForSystems();
        // Entries of group 0 must not be usable; entries of other groups pass here and are judged
        // by the two lists below.
        foreach (var entry in TrainingEntry.All) Check(entry.Group != 0 || !entry.CanUse, $"combat passive usable: {entry.Id}");
        foreach (var id in (int[])[201, 204, 207, 301, 306, 311, 312, 313, 405, 406, 409, 413, 414])
            Check(TrainingEntry.Find(id) is { CanUse: true }, $"missing action {id}");
        // The pattern also fails on null, so an id the table doesn't know is reported here instead
        // of passing as unusable.
        foreach (var id in (int[])[202, 203, 205, 206, 208, 209, 404, 411])
            Check(TrainingEntry.Find(id) is { CanUse: false }, $"unexpected action {id}");

        Use(Sit);
        yield return Wait(() => HeroMotion == Seated, 8, "sit start advances to seated loop");
        yield return Pause(2.1f);
        // The same ability toggles: the first use seats the hero, the second makes him stand up.
        Use(Sit);
        yield return Wait(() => HeroMotion == StandsUp, 4, "stand plays the end motion");

        foreach (var id in (int[])[CraftPage.Upgrade, CraftPage.OfficialUpgrade])
        {
            Game.World!.Level = 100;
            Use(id);
            yield return Wait(() => LabelStarting(UpgradesClosed)?.Text == UpgradesClosed, 3, $"upgrade preview {id}");
            // Else its text would pass for the next one's.
            Sys.GameHud!.CloseSystems();
            yield return Wait(() => LabelStarting(UpgradesClosed) == null, 3, $"upgrade preview {id} closed");
        }
        Use(PartyFinder);
        yield return Wait(() => Find("PARTYMATCHING_LIST") != null, 3, "ability 414 opens the party finder");
    }

    /// <summary>
    /// The ability is marked as trained before it is used, so that a lack of training is not what
    /// decides the result.
    /// </summary>
    private static void Use(int id)
    {
        PretendTrained(id);
        Sys.Skills.OnAbilityUse(id);
    }
}
