/*
 * Runs a fixed series of live checks on rules the client evaluates itself, and leaves the findings
 * as log lines and screenshots for a reader to judge. Fix1LiveSteps is the entry point: it calls
 * the plain methods directly and yields the coroutines one after another, so each step is over
 * before the next begins. Several steps change the client's own state to provoke a rule, such as a
 * stun, a changed SafeStatic, a test invitation or a local gate. Their logs and pictures therefore
 * have to come before the state is put back.
 */
using System.Collections;
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// Checks rules that the client applies itself: whom the hero may attack, what blocks them, and which items they may give away.
/// </summary>
internal sealed class RuleChecks : LiveChecks
{
    /// <summary>
    /// The first two only limit how many lines are logged. TopSung is the Sung value from which a
    /// skill enters the second count in SkillOptions.
    /// </summary>
    private const int MostPlayers = 12, MostItems = 10, TopSung = 12;
    private const uint Gate = 1001;

    /// <summary>
    /// Needs a hero in the world, because the first step already reads the hero's record and level
    /// data.
    /// </summary>
    public IEnumerator Fix1LiveSteps()
    {
        Enemies();
        yield return Stun();
        yield return SafeLock();
        Offers();
        yield return Invitation();
        yield return SkillOptions();
        yield return SelectedGate();
    }

    private void Enemies()
    {
        Step("fix1: the enemy rule for the players in view (read only)");
        // ElementAtOrDefault gives the default value instead of throwing when the channel number
        // lies outside the list.
        Log($"pkAllowed={Hero.PkAllowed} village={Hero.IsVillage} channel={Hero.Channel} "
            + $"battleCh={Game.LiveMisc.BattleChannel.ElementAtOrDefault(Hero.Channel)} heroPk={HeroRecord.bPKMode} "
            + $"battleKind={(int)Game.Dungeon.BattleKind} guild={HeroRecord.MunpaID} safe={HeroRecord.SafeStatic} "
            + $"maxLevel={Hero.Hero!.HeroTotalInfo.MaxLevel} maxActors={WorldSync.MaxActors}");
        var count = 0;
        foreach (var seen in Hero.Objects.Values)
        {
            // An object counts only if it is another player and Sync has an actor for it, since
            // both rules below take the actor.
            if (seen.Kind != WorldObjectKind.Player || seen.Id == Hero.HeroId || Sync.Find(seen.Id) is not { } actor) continue;
            // Counting goes on after the limit: with 15 players, 12 are listed and the last line
            // still says 15.
            if (++count > MostPlayers) continue;
            // Without a record the line shows pk=False and guild=0, the same as for a peaceful
            // player without a guild.
            var record = seen.Character?.TotalInfo;
            Log($"player lv{actor.Level} pk={record?.bPKMode == true} guild={record?.MunpaID ?? 0} "
                + $"enemy={Sync.IsEnemyPlayer(actor)} attackable={Sync.CanAttackPlayer(actor)}");
        }
        Log($"players in view={count}");
    }

    private IEnumerator Stun()
    {
        Step("fix1: stun holds the hero (client copy): MoveHeroTo is refused, then accepted again");
        var goal = Sync.HeroPositionCm + new Vector3(150, 0, 0);
        Sync.TestStun(1.5f);
        // The values are read from left to right in the same frame as the stun, so the move is
        // tried while the flags just logged still apply.
        Log($"cannotMove={Sync.HeroCannotMove} cannotAct={Sync.HeroCannotAct} move={Sync.MoveHeroTo(goal)}");
        yield return WaitAWhile(() => !Sync.HeroCannotMove, 5);
        Log($"after: cannotMove={Sync.HeroCannotMove} engraving={Sync.HeroEngraving} tradeState={Sync.HeroTradeState}");
    }

    private IEnumerator SafeLock()
    {
        Step("fix1: safe lock 2599 on discard / sell / buy (the hero's SafeStatic set to 0 on the client copy only, then restored)");
        // A negative position means that no item was found; the discard is then left out, but the
        // lock itself is still queried.
        var position = FirstHeld(ItemTable.InventoryStart, ItemTable.InventoryEnd);
        var safe = HeroRecord.SafeStatic;
        // Taken before the lock is provoked, so that the difference logged below covers only the
        // notices of this step.
        var notices = Sys.Lines.ItemNotices;
        HeroRecord.SafeStatic = 0;
        Log($"SafeLocked={Sys.SafeLocked()} notice={Notice}");
        if (position >= 0)
        {
            Bag.OnItemDiscard(position);
            Log($"discard pos {position} -> confirm box={Sys.Question.ConfirmOpen} notice={Notice}");
        }
        // The value goes back before the first yield of this method, so no later frame runs with
        // the 0.
        HeroRecord.SafeStatic = safe;
        Log($"notices +{Sys.Lines.ItemNotices - notices} bag item pos={position}");
        yield return Shot("fix1_safelock", after: 0.8f);
    }

    private void Offers()
    {
        Step("fix1: the exchange's item rule on the bag (which items the exchange would refuse; nothing is sent)");
        var rules = new OfferRules(Sys);
        var carried = Items.All.Where(own => ItemTable.Of(own.Position) is ItemTable.Inventory or ItemTable.ShopInven);
        foreach (var item in carried.Take(MostItems))
        {
            // The rule returns only yes or no and leaves its reason in Notice. Comparing the text
            // before and after tells a refusal with a message from one that left the text
            // unchanged, logged as (silent).
            var before = Notice;
            var verdict = rules.ExchangeCanAdd(item) ? "ok" : $"refused: {(Notice == before ? "(silent)" : Notice)}";
            Log($"item {item.InfoIdx} pos {item.Position} static {item.ItemStatic} quick {item.QuickPosition} -> {verdict} "
                + $"titanRegistered={Bag.Guards.TitanPaperRegistered(item)} linkLocked={Sys.LinkLocked(item)}");
        }
    }

    private IEnumerator Invitation()
    {
        Step("fix1: the exchange request box (msg 321) as MP_EXCHANGE_APPLY raises it; closed without an answer");
        // The hero's own id stands in as the inviting player, so no second player is needed.
        yield return Show(() => Game.Trade.TestInvite(Hero.HeroId), "fix1_exchange_request",
            () => $"invites={Sys.Trade.ExchangeInvites} tradeState={Game.Trade.State}");
        // Has to be read before Reset, which ends the trade state that the question belongs to.
        Log($"exchange question shown={Sys.Incoming.IsShown(Sys.Trade)}");
        Game.Trade.Reset();
        yield return Pause(0.3f);
    }

    private IEnumerator SkillOptions()
    {
        Step("fix1: the skill option change list (suryun NPC entry 7; nothing chosen)");
        // Counted before the list opens; the caption below reuses this text, while listOpen is
        // read when the caption is made.
        var counts = $"skills={Game.Skills.All.Count()} at 12={Game.Skills.All.Count(skill => skill.Sung >= TopSung)}";
        var options = Sys.Skills.Options;
        yield return Show(options.OpenSkillOptionChange, "fix1_skill_option", () => $"{counts} listOpen={options.SkillOptionChangeOpen}");
        DropQuestion();
        yield return Pause(0.3f);
    }

    private IEnumerator SelectedGate()
    {
        Step("fix1: a castle gate as the selected object (local gate; the target frame shows its name and life)");
        LocalContentOverlay.Use();
        Sync.TestGates([(Gate, 2)]);
        yield return Pause(0.5f);
        // 600 cm along x and 900 cm along z put the gate about 1082 cm from the hero.
        Sync.TestMoveGate(Gate, Sync.HeroPositionCm + new Vector3(600, 0, -900));
        yield return Pause(5);
        // Stays null if the gate isn't in the list; the log then shows life=- and enemy=False
        // instead of failing.
        var gate = Sync.Gates.GetValueOrDefault(Gate)?.Net;
        // Selecting comes first in the text and so runs before the attack on the same gate.
        Log($"selected={Sync.TestSelectGate(Gate)} life={(gate == null ? "-" : $"{gate.Life}/{gate.MaxLife}")} "
            + $"enemy={gate != null && Sync.GateEnemy(gate)} attack={Sync.AttackById(Gate)}");
        yield return Shot("fix1_gate_selected", after: 0.8f);
        yield return Show(() => Sync.TestGateHit(Gate, 54321), "fix1_gate_hit", pause: 0.6f);

        // The target is cleared while the gate still exists, so that the deletion below doesn't
        // hit a selected object.
        Sync.OnClearTarget();
        yield return Show(() => Sync.TestGateDelete(Gate), "fix1_end", () => $"gates={Sync.Gates.Count} "
            + $"guildNotice={Game.Guild.HeroGuild != 0 && !string.IsNullOrEmpty(Game.Guild.Notice)} botOff={Sys.AutoHunt.BotOffCode}");
    }
}
