/*
 * Checks the quest, stage, dungeon and arena state that the client builds from the server's
 * messages. Each test starts with the hero in the world, sends messages through Tell, and reads
 * the session back. Requests without an answer are given up in Session.Poll, while the arena takes
 * its time from a clock of its own that the test replaces.
 */
using Xunit;
using static VQ.Net.DungeonSession;

namespace VQ.Net.Tests;

public class QuestSessionTests : GameTest
{
    public QuestSessionTests() => EnterWorld();

    private DungeonSession Session => Client.Dungeon;

    [Theory]
    [InlineData(MP.QUEST, P.MP_QUEST_START_ACK, 126)]
    [InlineData(MP.QUEST, P.MP_QUEST_MAINDATA_LOAD, 110)]
    [InlineData(MP.CHAR, P.MP_CHAR_CHANGESTAGE_NACK, 117)]
    [InlineData(MP.INSDUNGEON, P.MP_INSDUNGEON_INFO_ACK, 140)]
    [InlineData(MP.INSDUNGEON, P.MP_INSDUNGEON_RANK_TOTAL_INFO, 129)] // its count doesn't fit
    [InlineData(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTRANCE_ACK, 121)] // without a request
    [InlineData(MP.ITEMEXT, P.MP_ITEMEXT_NJQUEST_ACK, 211)] // also without a request
    public void An_answer_that_does_not_fit_changes_nothing(int category, int protocol, int length)
    {
        var version = Session.Version;
        // The row of 110 bytes carries the hero's id alone, the longer ones a quest number as
        // well.
        Tell(category, protocol, length, length < 113 ? [HeroId] : [HeroId, (uint)QuestTiger]);
        Assert.Equal((1, version, GameState.InWorld), (Session.Guarded, Session.Version, Client.State));
        Assert.Empty(Session.JournalQuests);
        ExpectNoMessage();
    }

    [Fact]
    public void A_quest_is_under_way_after_its_first_steps_and_completed_only_by_a_whole_ending()
    {
        Tell(MP.QUEST, P.MP_QUEST_START_ACK, new SEND_QUEST_IDX { MainQuestIdx = QuestTiger });
        Assert.False(Session.IsStartQuest(QuestTiger));
        Session.SetSub(QuestTiger, 7, true);
        Session.SetSub(QuestTiger, 1, true);
        Assert.False(Session.IsStartQuest(QuestTiger));
        // Step 7 is set by now, but the quest counts as under way only when step 1 has been
        // cleared again.
        Session.SetSub(QuestTiger, 1, false);
        Assert.True(Session.IsStartQuest(QuestTiger));

        Tell(MP.QUEST, P.MP_QUEST_END_ACK, new SEND_QUEST_IDX { MainQuestIdx = QuestTiger, dwFlag = 1, dwData = 1 });
        Assert.True(Session.QuestCompleted(QuestTiger));
        // Without dwData the ending is not a whole one: it takes back the completion, yet does not
        // count as giving up. That needs the DELETE_ACK below.
        Tell(MP.QUEST, P.MP_QUEST_END_ACK, new SEND_QUEST_IDX { MainQuestIdx = QuestTiger, dwFlag = 1 });
        Assert.False(Session.QuestCompleted(QuestTiger) || Session.QuestGivenUp(QuestTiger));
        Tell(MP.QUEST, P.MP_QUEST_DELETE_ACK, new SEND_QUEST_IDX { MainQuestIdx = QuestTiger });
        Assert.True(Session.QuestGivenUp(QuestTiger));
    }

    [Fact]
    public void Requests_go_one_at_a_time_and_are_given_up_without_an_answer()
    {
        var heard = new List<string>();
        Session.StageNoAnswer += () => heard.Add("stage");
        Session.EntranceRefused += code => heard.Add($"entrance {code}");
        Session.PassRefused += code => heard.Add($"pass {code}");
        Session.AnswerTimeoutMs = 0;
        // Functions rather than results, so that each can be asked again: twice before the poll
        // and once after it.
        Func<bool>[] requests =
        [
            () => Session.ChangeStage(1),
            () => Session.RequestEntrance(1253, 0, 0, 60),
            () => Session.UsePass(new() { wIconIdx = PassTiger }),
        ];

        // The first call is accepted and the second refused, as one of its kind is waiting. The
        // three kinds do not block each other.
        Assert.All(requests, ask => Assert.True(ask() && !ask()));
        Session.Poll();
        Assert.Equal(["stage", "entrance -1", "pass -1"], heard);
        Assert.All(requests, ask => Assert.True(ask()));
    }

    [Fact]
    public void The_arena_counts_the_potions_drunk_in_each_fight_and_its_countdown_survives_the_clocks_wrap()
    {
        const int Potion = 8000, PotionKind = 512, BookKind = 1024;
        var arena = Client.Survival;
        // The clock starts 5,001 ms before it wraps to 0, so 13,001 ms later it reads 8,000. A
        // plain comparison of the two readings would go wrong; their unsigned difference is still
        // 13,001.
        var now = uint.MaxValue - 5_000;
        arena.Now = () => now;
        Tell(MP.SURVIVAL, P.MP_SURVIVAL_ITEMUSINGCOUNT_LIMIT, new MSG_DWORD { dwData = 1 });
        Tell(MP.SURVIVAL, P.MP_SURVIVAL_READY_ACK, new MSGBASE());
        now += 13_001;
        Assert.Equal(1u, arena.RemainSeconds);
        // 0 means that the item may be used, any other value is the number of a refusal. The same
        // book is refused on the survival map and allowed elsewhere.
        Assert.Equal((786, 0), (arena.ItemUseCheck(1, BookKind, survivalMap: true), arena.ItemUseCheck(1, BookKind, survivalMap: false)));

        Tell(MP.SURVIVAL, P.MP_SURVIVAL_FIGHT_ACK, new MSGBASE());
        // Asking twice does not use up the limit of 1. The count rises with RaiseUsed, after which
        // the third check is refused with 932.
        Assert.Equal((0, 0), (arena.ItemUseCheck(Potion, PotionKind, true), arena.ItemUseCheck(Potion, PotionKind, true)));
        Client.Items.RaiseUsed(Potion, 0);
        Assert.Equal(932, arena.ItemUseCheck(Potion, PotionKind, true));
        // A new READY_ACK opens the next round and sets the count back to 0.
        Tell(MP.SURVIVAL, P.MP_SURVIVAL_READY_ACK, new MSGBASE());
        Assert.Equal(0u, arena.ItemUsingCounter);
    }
}
