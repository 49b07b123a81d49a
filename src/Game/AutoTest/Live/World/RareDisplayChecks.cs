/*
 * Plays three local scenes in turn: the hero's look in the exit countdown, tooltips that can carry
 * titan lines, and three phases of an event map. Tooltips arrive as lists of TipLine, which Text
 * joins into one log line. Each scene undoes its own change: the stance from the saved peace flag,
 * the hover with -1, -1, and the event map with phase -1.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Checks the hero's look during the exit countdown, the tooltips with titan lines, and the phases of an event map.</summary>
internal sealed class RareDisplayChecks : SceneChecks
{
    private const int QuickSlots = 10, SkillCell = 0, QuickBarTip = 0;

    private static readonly (int Phase, uint Result, string Shot)[] phases =
        [(1, 0, "misc5_event_ready"), (2, 0, "misc5_event_start"), (3, 1, "misc5_event_end")];

    private static string WeaponLine => $"weapon hidden={Avatar.WeaponHidden} models={Avatar.WeaponModelCount}";

    public IEnumerator Misc5LiveSteps()
    {
        yield return ExitLook();
        yield return QuickTip();
        // Takes the first item in the bag that fits; without one the log says so and the run goes
        // on.
        Log(Items.All.FirstOrDefault(IsForTitans) is { } item
            ? $"titan item pos={item.Position} tip: {Text(ItemTooltip.Build(item.InfoIdx, item, Items, hero: null))}"
            : "no titan item in the bag");
        yield return EventMap();
    }

    /// <summary>
    /// An item number unknown to ItemDb counts as no titan item. TitanPaper has to match the whole
    /// kind, whereas for TitanEquip one shared bit is enough.
    /// </summary>
    private static bool IsForTitans(ITEMBASE item) =>
        ItemDb.Get(item.InfoIdx) is { } info && (info.Kind == ItemKind.TitanPaper || (info.Kind & ItemKind.TitanEquip) != 0);

    /// <summary>
    /// A missing tip gives "none", an empty one an empty string, so the log tells them apart.
    /// </summary>
    private static string Text(List<TipLine>? tip) => tip == null ? "none" : string.Join(" | ", tip.Select(line => line.Text));

    private IEnumerator ExitLook()
    {
        Step("misc5: exit count-down look (local)");
        var peace = Avatar.Peace;
        Log($"before {WeaponLine} peace={peace}");
        yield return Show(Avatar.StartExitState, "misc5_exit_weapon", () => $"exit {WeaponLine} peace={Avatar.Peace}", pause: 1);
        // Follows the exit state directly, so the log shows whether going to battle changes the
        // hidden weapon.
        Avatar.SetBattle(true);
        yield return Pause(1);
        Log($"war mode {WeaponLine}");
        // SetBattle takes the opposite of Peace: a hero who was at peace gets SetBattle(false).
        Avatar.SetBattle(!peace);
        yield return Pause(0.4f);
    }

    private IEnumerator QuickTip()
    {
        Step("misc5: quick bar tooltip (titan lines), not riding");
        // The default is -1 because 0 is a slot too. If the first skill lies in slot 3 the result
        // is 3; empty cells are null and don't match.
        var slot = Enumerable.Range(0, QuickSlots).FirstOrDefault(at => Game.Skills.Cell(at)?.Kind == SkillCell, -1);
        if (slot < 0) yield break;
        Log($"quick {slot} tip: {Text(Sys.Skills.QuickTip(slot))} inTitan={Sync.HeroInTitan}");
        yield return Show(() => Sys.SkillUi.HoverForTest(QuickBarTip, slot), "misc5_quick_tip");
        Sys.SkillUi.HoverForTest(-1, -1);
    }

    private IEnumerator EventMap()
    {
        foreach (var (phase, result, shot) in phases)
        {
            Step($"misc5: event map phase {phase} (local)");
            yield return Show(() => LegacyEventMap.TestPhase(phase, result), shot, () => State(phase), pause: 1.5f);
        }
        // Phase -1 ends the event display. The pause lets that take effect before the gauge and
        // the minimap are logged.
        LegacyEventMap.TestPhase(-1, 0);
        yield return Pause(0.6f);
        Log($"after clear guage={LegacyEventMap.GuageOpen} minimap hidden={LegacyEventMap.MiniMapHidden}");

        static string State(int phase) => $"event phase={phase} guage={LegacyEventMap.GuageOpen} time={LegacyEventMap.TimeText} "
            + $"title={LegacyEventMap.TitleShown} minimap hidden={LegacyEventMap.MiniMapHidden}";
    }
}
