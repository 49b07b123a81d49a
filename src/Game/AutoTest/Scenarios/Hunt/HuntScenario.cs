/*
 * Covers the hunt page in the HUD and then a short hunt. Play first turns through the tabs and
 * help pages, types a bounty and binds the first learned attack, all by clicks inside Panel. The
 * refusal for a low level is tested next, before RestAndStrike raises the level. RestAndStrike
 * then forces a rest, lifts it again, and waits until the bound attack has been cast.
 */
using System.Collections;
using VQ.Game.Systems;

namespace VQ.Game.AutoTests;

/// <summary>Goes through the HUD's hunt page, then lets the hunt rest, find a monster and strike it.</summary>
[Plays("hunt")]
internal sealed class HuntScenario : SkillScenario
{
    private const string Panel = "HUD/hud/hunt settings/hunt panel";
    private const int RestByte = 124, ManaRest = 1;

    private static readonly string[] tabs = ["พื้นที่ล่า", "สกิล", "ยา", "ช่วยเหลือ"];
    /// <summary>
    /// In the order in which "›" brings them. The click comes before the check, so the first entry
    /// is what the first click must show.
    /// </summary>
    private static readonly string[] helpPages = ["นั่งฟื้นพลัง", "สัตว์และ PK", "ไอเทม", "วิชาช่วย", "ค่าหัว"];

    private static AutoHunt Hunt => Sys.AutoHunt;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Sys.Hud.ToggleMenu();
        Hand.ClickObject(Need("HUD/hud/menu/panel/button บอท"));
        foreach (var (i, tab) in tabs.Index())
        {
            Check(Find($"{Panel}/button {tab}") != null, $"missing hunt tab {tab}");
            yield return Choose($"button {tab}");
            yield return Shot($"hunt-{i}");
        }
        foreach (var (i, page) in helpPages.Index())
        {
            yield return Choose("button ›");
            Check(InPanel<Label>().Exists(label => label.Text == GameLanguage.Translate(page)), $"missing help page {page}");
            yield return Shot($"hunt-help-{i + 1}");
        }
        yield return TypeBounty("9999999");
        // The field must cap the price: 9999999 typed in is kept as 1,000,000.
        Check(Hunt.Hunt.bountyPrice == 1_000_000, "bounty limit");
        yield return TypeBounty("1000");
        yield return Shot("hunt-bounty");
        yield return PickAttack();
        // ToggleHunt returns the reason for a refusal, so a text that is not empty and a hunt that
        // is not running belong together.
        Check(Hunt.ToggleHunt() != "" && !Hunt.Hunting, "low level guard");
        yield return RestAndStrike();
    }

    private static IEnumerator Choose(string name)
    {
        Hand.ClickObject(Need($"{Panel}/{name}"));
        yield return null;
    }

    /// <summary>
    /// Need looks the panel up at each call, so the list reflects the page that is open now.
    /// </summary>
    private static List<T> InPanel<T>() where T : Component
    {
        var found = new List<T>();
        Need(Panel).All(found);
        return found;
    }

    private IEnumerator TypeBounty(string price)
    {
        var field = InPanel<TextField>().FirstOrDefault() ?? throw new TestFailure("missing bounty field");
        field.Focus();
        field.SelectAll();
        yield return Hand.Type(price);
        yield return Hand.Press(Key.Return);
    }

    private IEnumerator PickAttack()
    {
        yield return Choose("button สกิล");
        yield return Choose("choose skill");
        yield return Shot("hunt-picker");
        var attack = Hunt.HuntSkills(self: false).FirstOrDefault();
        // FirstOrDefault gives 0 for an empty list, so 0 means that no attack has been learned.
        Check(attack != 0, "no learned attack in picker");
        yield return Choose($"button {SkillDb.Name(attack)}");
        Check(Hunt.Hunt.attacks[0] is { enabled: true } rule && rule.skill == attack, "touch skill selection did not bind the attack");
    }

    // Mana and ability are changed in the client's own copy only.
    private static IEnumerator RestAndStrike()
    {
        Mock("level 10");
        Mock("gather 5");
        yield return Wait(() => Hero.Level == 10, 6, "level for hunting");
        yield return Pause(0.8f);
        var abilities = Hero.Hero!.AbilityInfo.AbilityDataArray;
        // Both values are kept here, because the array is changed in place and must get its old
        // byte back before the strike.
        var (level, mana) = (abilities[RestByte], Hero.Mana);
        abilities[RestByte] = (byte)'B';
        Hero.Mana = 0;
        // With no mana at all, the hero is below the threshold of 50 percent and has to sit down.
        Hunt.Hunt.restPercent[ManaRest] = 50;
        var refusal = Hunt.ToggleHunt();
        Check(Hunt.Hunting, $"start hunting: {refusal}");
        yield return Wait(() => Hunt.HuntResting, 4, "sit when below mana threshold");
        // Takes away every reason to rest: the threshold drops to 0, and the mana and the ability
        // return to their saved values.
        Hunt.Hunt.restPercent[ManaRest] = 0;
        Hero.Mana = mana;
        abilities[RestByte] = level;
        yield return Wait(() => !Hunt.HuntResting, 4, "resume hunting after rest");
        // A cast is accepted as well as a target, because a quick kill may already have cleared
        // the selection. The next wait insists on the cast.
        yield return Wait(() => Sync.SelectedId != 0 || Sync.SkillCasts > 0, 8, "acquire a monster");
        yield return Wait(() => Sync.SkillCasts > 0, 10, "configured hunt attack");
        Hunt.StopHunt();
        Check(!Hunt.Hunting && !Sync.AutoAttacking, "stop hunting");
    }
}
