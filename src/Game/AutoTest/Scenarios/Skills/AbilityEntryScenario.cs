/*
 * Double-clicks five ability icons in the skill book and checks that each one opens its feature,
 * or declines when a condition is missing. Play enters the world, raises the hero to level 100 and
 * marks the five abilities as trained, then runs attack, trade, stall and reinforcement in turn.
 * The stages share one session, so each must leave target, trade and windows as the next expects
 * them. Every press goes through Icon, which brings the book to the right page first, and the mock
 * server supplies monsters, loot and the peer's stall.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.AutoTests.SkillPages;

namespace VQ.Game.AutoTests;

/// <summary>A double click on an ability's icon reaches its feature, and each refuses what it should.</summary>
[Plays("abilityentry")]
internal sealed class AbilityEntryScenario : WorldScenario
{
    private const int Attack = 311, Trade = 405, Stall = 406, Reinforce = 409, StallSearch = 413;
    private const int Hidden = 1; // a special state
    private const int Sword = 11000, Gem = 50000;
    private const uint Peer = 30002, ServersOption = 7811;

    protected override IEnumerator Play()
    {
        CharName = TestAccount.Numbered("EntryQA");
        yield return EnterForSystems();
        Game.World!.Level = 100;
        Game.World.Hero!.HeroTotalInfo.MaxLevel = 100;
        PretendTrained(Attack, Trade, Stall, Reinforce, StallSearch);
        Sys.Skills.Invalidate();
        yield return Attacking();
        yield return Trading();
        yield return Stalls();
        yield return Reinforcement();
    }

    /// <summary>
    /// The PASS line is written after Check, so the log shows how far the run got and which step
    /// came last.
    /// </summary>
    private static void Assert(bool holds, string detail)
    {
        Check(holds, detail);
        Log($"PASS {detail}");
    }

    /// <summary>
    /// Finds a button by how its text begins and throws TestFailure if there is none, so a missing
    /// row is reported by name. The pause gives the window time to react before the caller looks at
    /// the result.
    /// </summary>
    private static IEnumerator TriggerLabel(string start)
    {
        Trigger(LabelStarting(start)?.Node ?? throw new TestFailure($"missing button {start}"));
        yield return Pause(0.25f);
    }

    private IEnumerator Attacking()
    {
        // The first half needs an empty selection: the attack icon must then start no auto attack,
        // deal no hit and pick no target by itself.
        Sync.OnClearTarget();
        // This count serves both halves. It must stay equal after the click without a target, and
        // rise above this value once a monster is selected.
        var hits = Sync.HitsDealt;
        yield return Icon(Attack);
        Assert(!Sync.AutoAttacking && Sync.HitsDealt == hits && Sync.SelectedId == 0, "311 empty selection stays empty");
        Mock("gather 2 200");
        yield return Pause(0.6f);
        var monster = Sync.NearestMonster(out _);
        Assert(monster != 0 && Sync.SelectById(monster), "select monster");
        yield return Icon(Attack);
        yield return Wait(() => Sync.HitsDealt > hits, 10, "311 selected monster took server damage");
        // Ends the fight and drops the monster, because Trading begins with a click that must find
        // no target.
        Sync.StopForDuel();
        Sync.OnClearTarget();
    }

    private IEnumerator Trading()
    {
        yield return Icon(Trade);
        // With nothing selected the click must leave the trade session idle. The same click after
        // selecting the peer must lead to the Trading phase with that peer as partner.
        Assert(Game.Trade.State == ExchangeSession.Phase.Idle, "405 no target does not apply");
        Assert(Sync.SelectById(Peer), "select visible trade peer");
        yield return Icon(Trade);
        yield return Wait(() => Game.Trade is { State: ExchangeSession.Phase.Trading, Partner: Peer }, 4,
            "405 selected peer confirmed by mock");
        // The trade is cancelled and given a moment to end, so that it is not still running when
        // the stall stage begins.
        Game.Trade.Cancel();
        yield return Pause(0.4f);
    }

    private IEnumerator Stalls()
    {
        // Sets the hidden state straight in the client's skill data, so the refusal can be seen
        // without a skill that hides the hero. It is cleared again before the second click, which
        // must succeed.
        Game.Skills.SpecialState[Hidden] = true;
        yield return Icon(Stall);
        Assert(!LegacyStall.KindSelectOpen, "406 hidden actor cannot open stall setup");
        Game.Skills.SpecialState[Hidden] = false;
        yield return Icon(Stall);
        Assert(LegacyStall.KindSelectOpen, "406 kind select window (StallOption.bin)");
        LegacyStall.TestChooseKind(StallSession.KindSell);
        // Two things must hold: the session says the stall is the hero's own, and the stall window
        // is open.
        yield return Wait(() => Game.Stall.Mine && LegacyStall.StallOpen, 4, "406 server accepted stall and owner");

        yield return Icon(StallSearch);
        Assert(!LegacyStall.FindOpen, "413 rejects search while the stall window is open");
        // The box that tells why covers the book until it is answered.
        yield return Hand.Click(Need($"confirm/panel/button {Txt.Ok}"));
        // The search was refused because the stall window was open, so closing it is what lets the
        // same icon open the search window next.
        LegacyStall.TestCloseStall();
        yield return Pause(0.4f);
        yield return Icon(StallSearch);
        Assert(LegacyStall.FindOpen, "413 search window (ItemSearch.bin)");
        LegacyStall.TestCloseFind();

        Mock("entryshop");
        yield return WaitAWhile(() => Game.Stall.Nearby.ContainsKey(Peer), 4);
        // The condition is tested again after the wait, so the verdict and its PASS line come from
        // this assertion.
        Assert(Game.Stall.Nearby.ContainsKey(Peer), "peer stall title broadcast");
        Game.Stall.Enter(Peer);
        yield return Wait(() => Game.Stall is { Owner: Peer, Mine: false }, 4, "entered peer stall");
        LegacyStall.TestCloseStall();
        yield return Pause(0.3f);
    }

    private IEnumerator Reinforcement()
    {
        var craft = Game.Craft;
        // Both texts are prefixes that LabelStarting looks for, so they must match the beginning
        // of the rows in the reinforcement window, item name included.
        var weaponRow = ItemDb.Name(Sword) + " · เลือกเป็นไอเทมหลัก";
        var gemRow = "ตีบวกด้วย " + ItemDb.Name(Gem);
        Mock($"loot {Sword} 1");
        Mock($"loot {Gem} 1");
        yield return Pause(0.5f);
        yield return Icon(Reinforce);
        yield return Wait(() => LabelStarting(weaponRow) != null, 5, "409 select inventory weapon");
        yield return TriggerLabel(weaponRow);
        Assert(LabelStarting(gemRow) != null, "409 compatible reinforcement material");
        yield return TriggerLabel(gemRow);
        // Cancelling the question must send nothing, which shows as a craft session that is not
        // busy. The main weapon stays chosen, since the next step presses the material row again
        // without picking the weapon.
        yield return TriggerLabel("ยกเลิก");
        Assert(!craft.Busy, "409 cancel leaves recipe unsubmitted");

        yield return TriggerLabel(gemRow);
        yield return TriggerLabel("ยืนยัน");
        // The mock refuses the first submission. Waiting for the notice together with Busy being
        // false proves that the window is unlocked, so the same recipe can be sent a second time.
        yield return Wait(() => craft is { Notice: "เซิร์ฟเวอร์ปฏิเสธการตีบวก", Busy: false }, 4, "409 mock rejection unlocks unchanged recipe");
        yield return Pause(0.3f);
        yield return TriggerLabel(gemRow);
        yield return TriggerLabel("ยืนยัน");
        yield return Wait(() => craft.Notice == "ตีบวกสำเร็จ", 5, "409 mock accepted target and gem and returned success");
        var items = Game.Items.All;
        // Success shows in the bag: a sword carries the option number the server returned, and no
        // gem is left. The second half would fail if the material were kept.
        Assert(items.Any(item => item is { InfoIdx: Sword, OptionIdx: ServersOption }) && items.All(item => item.InfoIdx != Gem),
            "409 applied returned equipment option and consumed ingredient");
    }

    /// <summary>
    /// Brings the book to the ability and double-clicks its icon. It can be called from any stage
    /// because it first clears what covers the book, then opens the book if needed, and changes
    /// tabs if the icon is not on the page shown.
    /// </summary>
    private IEnumerator Icon(int id)
    {
        // A dimmed backdrop would take the click meant for the icon, so it is pressed first to
        // dismiss what lies over the book.
        if (Find("HUD/hud/world systems/dim") is { } dim)
        {
            Hand.ClickObject(dim);
            yield return Pause(0.2f);
        }
        if (!Sys.SkillUi.WindowOpen) Sys.Skills.OnSkillWindowButton();
        yield return Pause(0.3f);
        if (Find($"ability {id}") == null)
        {
            yield return ClickIfThere(PcTrainingTab, pause: 0.25f);
            // Integer division gives the group tab from the id: 311 / 100 is 3 and 405 / 100 is 4.
            yield return ClickIfThere($"MGI_SURYUN_PUSHUP{id / 100}", pause: 0.25f);
        }
        var icon = Find($"ability {id}");
        Check(icon != null, $"missing ability icon {id}");
        Log($"ability icon {id} {Hand.FakeClick(Hand.ScreenOf(icon), 2)}");
        yield return Hand.WhenDone;
        yield return Pause(0.3f);
    }
}
