/*
 * Plays the cave alone, with mock orders doing the killing and moving the clock. Play first meets
 * the keeper's two refusals, for the level and for the missing party, then clears the cave, enters
 * a second copy that times out, and reads the journal. The order matters: AskAlone leaves behind
 * the party that GoIn needs, and the journal's figures are the sums of the kills made in Clear.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The cave from its keeper to its reward, a second visit that runs out of time, and what the journal keeps of it.</summary>
[Plays("cave", Limit = 300)]
internal sealed class CaveScenario : QuestScenario
{
    private const int Field = 19, Cave = 60, Keeper = 1253, WayOut = 1255, Bat = 10, ClaySoldier = 9, Fee = 500, Prize = 53125, WrongLevel = 3;
    private const string Panel = "Dungeon info/dungeon info", Journal = "Legacy quest total/QuestTotal/";

    private static DungeonMissions Missions => Sys.Dungeons.Missions;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        yield return ToMap(Field);
        yield return AskTooEarly();
        yield return ReachLevel(20);
        yield return AskAlone();
        yield return GoIn();
        yield return Clear();
        yield return RunOutOfTime();
        yield return ReadJournal();
        Check(Dungeon.Guarded == 0, $"messages dropped by the guards: {Dungeon.Guarded}");
    }

    private IEnumerator AskTooEarly()
    {
        Step("who lacks the level reads that, and isn't asked for a party");
        yield return Warp(44000, 40600);
        yield return TalkTo(Keeper, 15, "the cave's keeper");
        Talk.OnNpcLink(0);
        // The level is judged ahead of the party: the error is set, and the party question stays
        // closed.
        Check(Sys.Dungeons.Entrance is { EntranceOpen: false, LastEntranceError: WrongLevel }, "the level was not named");
        yield return Shot("too_early", after: 0.3f);
    }

    private IEnumerator AskAlone()
    {
        Step("without a party the keeper asks for one");
        yield return TalkTo(Keeper, 15, "the cave's keeper");
        yield return Shot("entrance", after: 0.3f);
        Talk.OnNpcLink(0);
        // The question must be on screen while no request to enter has been counted yet.
        Check(Sys.Dungeons.Entrance is { EntranceOpen: true, EntranceRequests: 0 } && Talk.CustomLabels.Count == 3,
            "no question for a party");
        yield return Shot("party_question", after: 0.3f);
        Talk.OnNpcClose();
        // A party of one is enough for the keeper, so nobody is invited.
        Dungeon.CreateParty(maxLevel: 99, isPublic: false);
        yield return Wait(() => Dungeon.PartyIdx != 0, 6, "a party");
    }

    /// <summary>
    /// Used for both visits, so it compares the purse with its own start: the fee of 500 is due
    /// each time.
    /// </summary>
    private IEnumerator GoIn()
    {
        var before = Money;
        yield return TalkTo(Keeper, 15, "the cave's keeper");
        Talk.OnNpcLink(0);
        yield return OnMap(Cave, 60, "the cave");
        Mock("calm 600");
        Check(Money == before - Fee, $"the fee took {before - Money}");
        // A fresh copy has just under 1800 seconds left; the lower bound of 1700 leaves room for a
        // slow entry.
        Check(DungeonMissions.InsDungeonShown && Missions.InsSecondsLeft() is > 1700 and < 1800,
            $"the clock reads {Missions.InsSecondsLeft()} s");
    }

    private IEnumerator Clear()
    {
        Step("kills count up, the next mission follows, the last one brings the reward");
        // Counted beforehand, so that the reward must be a new one and not one already in the bag.
        var prizes = ItemCount(Prize);
        Mock($"slay {Bat} 3");
        yield return Wait(() => Missions.InsCountText().EndsWith("3/8", StringComparison.Ordinal), 6, "three bats");
        yield return Shot("mission", after: 0.3f);
        // The link is cut in the middle of the mission on purpose: the panel and the count of 3/8
        // have to come back with the new connection.
        yield return DropAndResume();
        yield return Wait(() => DungeonMissions.InsDungeonShown && Missions.InsCountText().EndsWith("3/8", StringComparison.Ordinal), 6,
            "the cave as it was before the link was lost");
        Mock("calm 600");
        // Five more on top of the three make the eight that the first mission asks for.
        Mock($"slay {Bat} 5");
        // The clock began below 1800, so a reading above that can only come from time added with
        // the second mission.
        yield return Wait(() => Missions.InsCurMission?.Idx == 2 && Missions.InsSecondsLeft() > 1800, 6,
            "the second mission, and more time");
        yield return Hand.Click(Need(Panel + "/fold"));
        yield return Wait(() => Need(Panel) is RectNode { Height: 34 }, 2, "the folded panel");
        yield return Hand.Click(Need(Panel + "/fold"));
        Mock($"slay {ClaySoldier} 6");
        yield return Wait(() => Dungeon.ClearResult != "" && ItemCount(Prize) > prizes, 6, "the reward");
        yield return Shot("cleared", after: 0.3f);
        Hud.OpenSystem(HudUxel.SystemPage.Journal);
        yield return Shot("result", after: 0.2f);
        Hud.CloseSystems();

        Sync.AutoConfirmPortal = true;
        // The talk is tried again until it succeeds or 15 seconds are over.
        yield return Wait(() => Sync.TalkToPortal(WayOut), 15, "the way out");
        yield return OnMap(Field, 60, "the field");
        Check(!DungeonMissions.InsDungeonShown, "the panel has stayed");
    }

    /// <summary>
    /// Needs the party and level from before and the hero back in the field, which is where Clear
    /// ends.
    /// </summary>
    private IEnumerator RunOutOfTime()
    {
        Step("a new copy; when its time is up the hero is sent back");
        yield return GoIn();
        // Clear got as far as mission 2 and the reward; starting at mission 1 again proves a new
        // copy and not the old one.
        Check(Missions.InsCurMission?.Idx == 1, "the cave was not made again");
        Mock("dungeontime 1");
        yield return OnMap(Field, 60, "the field, after the time");
        Check(Dungeon.Returns == 1, "the server has not called the hero back");
    }

    private IEnumerator ReadJournal()
    {
        Step("the journal: the running quest, the record, and an entry that is saved over a new login");
        Mock("mallitem 51510 1");
        yield return Wait(() => ItemCount(DungeonSession.PassTiger) == 1, 6, "the pass");
        Bag.OnItemActivate(ItemPos(DungeonSession.PassTiger, 390, 470));
        // Climbs one level at a time from the 20 reached earlier, so that level 21, whose journal
        // entry is looked for at the end, is passed through and not skipped.
        for (var level = 21; level <= 26; level++) yield return ReachLevel(level);
        yield return Hand.Press(Key.Q);
        yield return Click(Journal + "QUE_QUESTDLG/QUE_QUESTLIST/row 0");
        Check(LegacyQuestTotal.Rows.Count == 3, "the quest has not unfolded to its two steps");
        yield return Shot("journal_quests");
        yield return Click(Journal + "QUE_INSDGRANKBTN");
        // The 14 are the 8 bats and 6 clay soldiers slain in Clear; the second visit killed
        // nothing and so must not change the record.
        Check(LegacyQuestTotal.Rows is [_, _, "Total kill: 14", "Rank: S", _], "no record of the cave");
        yield return Shot("journal_records");
        yield return Click(Journal + "QUE_JOURNALBTN");
        yield return Click(Journal + "QUE_JOURNALDLG/QUE_JOURNALCHECKBOX2BTN");
        yield return Shot("journal_events");
        yield return Click(Journal + "QUE_JOURNALDLG/QUE_JOURNALSAVE");

        // A new login drops what the client merely remembered, so the entry and the quest steps
        // checked below must come from the server.
        yield return LogInAgain();
        yield return Hand.Press(Key.Q);
        yield return Wait(() => Game.LiveMisc.SavedJournals.Count == 1, 6, "the saved entry");
        yield return Click(Journal + "QUE_JOURNALDLG/QUE_JOURNALSAVEDLIST");
        Check(LegacyQuestTotal.Rows is [_, _, var saved, _] && saved == ItemDb.Msg(635, 21), "the saved list does not hold level 21");
        Check(Subs(DungeonSession.QuestTiger) == "7,8", "the quest was not kept");
    }
}
