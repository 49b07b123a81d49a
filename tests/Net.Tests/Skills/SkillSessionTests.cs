/*
 * Drives the skill session through server messages and checks the hero's arts, special states and
 * rage. EnterWith logs in a hero with the given arts and then subscribes to the events, which the
 * handlers write as short lines into told, so one comparison covers which events came, in what
 * order and with what values. Answers that match no request or no art must leave the state alone
 * and raise Guarded.
 */
using Xunit;

namespace VQ.Net.Tests;

/// <summary>The hero's martial arts follow the server's answers, and only those that fit.</summary>
public class SkillSessionTests : GameTest
{
    private readonly List<string> told = [];

    private SkillSession Skills => Client.Skills;

    /// <summary>
    /// Every art starts at Sung 3 with 50 experience, the values that the expected lines count
    /// from.
    /// </summary>
    private void EnterWith(params (ushort Position, ushort Skill)[] arts)
    {
        EnterWorld();
        var hero = Hero();
        // The arts fill the array from index 0 whatever their position, so an art at 640 may sit
        // at index 1 and has to be found by its Position.
        for (var i = 0; i < arts.Length; i++)
            hero.MugongTotalInfo.mugong[i] = new()
            {
                dwDBIdx = 1,
                Position = arts[i].Position,
                wIconIdx = arts[i].Skill,
                Sung = 3,
                ExpPoint = 50,
            };
        // One state starts switched on, so that the special state test can see it go off.
        hero.BaseObjectInfo.SingleSpecialState[1] = true;
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, hero);
        // Entering makes the client send a friend login; it is taken here, ahead of the requests
        // that the tests look for.
        ExpectMessage(MP.FRIEND, P.MP_FRIEND_LOGIN, new MSGBASE());
        // Subscribing after the entry keeps whatever the loading of the hero raises out of told.
        Skills.MugongRefused += (op, code) => told.Add($"{op} refused {code}");
        Skills.Learned += art => told.Add($"learned {art.wIconIdx}");
        Skills.Forgotten += art => told.Add($"forgot {art.wIconIdx}");
        Skills.SungChanged += (art, before, why) => told.Add($"{art.wIconIdx} {before}->{art.Sung} {why}");
        Skills.ExpChanged += (art, before) => told.Add($"{art.wIconIdx} {before}->{art.ExpPoint}");
    }

    [Fact]
    public void Arts_move_one_at_a_time_and_never_leave_their_range()
    {
        EnterWith((600, 101), (640, 102), (655, 901));
        // 640 and 650 belong to different ranges. The accepted moves stay within one: 655 to 679,
        // and 600 to 640.
        Assert.False(Skills.MoveMugong(640, 650));
        Assert.False(Skills.MoveMugong(601, 600)); // nothing lies there
        Assert.True(Skills.MoveMugong(655, 679));
        // Refused only because the move before it is unanswered; the same removal is accepted
        // further down.
        Assert.False(Skills.RemoveMugong(600));
        var asked = ExpectMessage(MP.MUGONG, P.MP_MUGONG_MOVE_SYN, new MSG_MUGONG_MOVE_SYN());
        Tell(MP.MUGONG, P.MP_MUGONG_MOVE_ACK, asked);
        Assert.Equal((null, 901, 679), (Skills.At(655), Skills.At(679)!.wIconIdx, Skills.At(679)!.Position));

        // The target is occupied, so the two arts change places.
        Assert.True(Skills.MoveMugong(600, 640));
        Tell(MP.MUGONG, P.MP_MUGONG_MOVE_ACK, ExpectMessage(MP.MUGONG, P.MP_MUGONG_MOVE_SYN, new MSG_MUGONG_MOVE_SYN()));
        Assert.Equal((102, 101), (Skills.At(600)!.wIconIdx, Skills.At(640)!.wIconIdx));

        Tell(MP.MUGONG, P.MP_MUGONG_MOVE_ACK, new MSG_MUGONG_MOVE_SYN { FromPos = 600, ToPos = 605 }); // without a request
        Assert.Equal((102, 1), (Skills.At(600)!.wIconIdx, Skills.Guarded));

        Assert.True(Skills.RemoveMugong(600));
        // At the timeout a poll gives the request up and reports code -1, which frees the session
        // for the next one. The server's own refusal carries no code here and is told as 0.
        Now += Skills.AnswerTimeoutMs;
        Client.Poll();
        Assert.True(Skills.RemoveMugong(640));
        Tell(MP.MUGONG, P.MP_MUGONG_REM_NACK, new MSGBASE());
        Assert.Equal(["Remove refused -1", "Remove refused 0"], told);
    }

    [Fact]
    public void A_move_that_is_confirmed_late_has_happened_all_the_same()
    {
        EnterWith((600, 101), (610, 102));
        Assert.True(Skills.MoveMugong(600, 605));
        var late = ExpectMessage(MP.MUGONG, P.MP_MUGONG_MOVE_SYN, new MSG_MUGONG_MOVE_SYN());
        // The first request has timed out on the client, yet the server did carry it out. Its late
        // answer must still move the art to 605 without ending the second request.
        Now += Skills.AnswerTimeoutMs;
        Client.Poll();
        Assert.True(Skills.MoveMugong(610, 611));
        Tell(MP.MUGONG, P.MP_MUGONG_MOVE_ACK, late);
        Assert.Equal((101, true), (Skills.At(605)!.wIconIdx, Skills.MugongBusy)); // the second one is still awaited
        Tell(MP.MUGONG, P.MP_MUGONG_MOVE_ACK, late); // a repeated answer counts for the request that is still pending
        Assert.False(Skills.MugongBusy);
    }

    [Fact]
    public void Arts_are_learned_grow_and_are_forgotten()
    {
        EnterWith((600, 101));
        var version = Skills.Version;
        Tell(MP.MUGONG, P.MP_MUGONG_ADD_ACK,
            new MSG_MUGONG_ADD_ACK { MugongBase = new() { dwDBIdx = 9, wIconIdx = 102, Position = 601, Sung = 1 } });
        // The three words are position, new level and reason, which gives the line "102 1->2 6".
        Tell(MP.MUGONG, P.MP_MUGONG_SUNG_NOTIFY, new MSG_WORD3 { wData1 = 601, wData2 = 2, wData3 = 6 });
        Tell(MP.MUGONG, P.MP_MUGONG_EXPPOINT_NOTIFY, new MSG_MUGONGEXP { absPos = 600, ExpPoint = 80 });
        Tell(MP.MUGONG, P.MP_MUGONG_REM_ACK, new MSG_MUGONG_REM_SYN { TargetPos = 600, wMugongIdx = 101 });
        Assert.Equal(["learned 102", "102 1->2 6", "101 50->80", "forgot 101"], told);
        // The four messages raise the version by one each. Art 102 has its new level; the two
        // other numbers are not among the hero's arts and give 0 and 1.
        Assert.Equal((4, 2, 0, 1), (Skills.Version - version, Skills.LevelOf(102), Skills.LevelOf(2000), Skills.LevelOf(10050)));

        // Beyond the last slot.
        Tell(MP.MUGONG, P.MP_MUGONG_ADD_ACK, new MSG_MUGONG_ADD_ACK { MugongBase = new() { dwDBIdx = 9, Position = 680 } });
        // Position 601 holds art 102 and not 7, so nothing is removed.
        Tell(MP.MUGONG, P.MP_MUGONG_REM_ACK, new MSG_MUGONG_REM_SYN { TargetPos = 601, wMugongIdx = 7 });
        Tell(MP.MUGONG, P.MP_MUGONG_SUNG_NOTIFY, 114, 0u, (ushort)601, (ushort)9);
        // Each of the three messages was counted, and art 102 is left with level 2.
        Assert.Equal((3, 1, 2), (Skills.Guarded, Skills.Count, Skills.At(601)!.Sung));
    }

    [Fact]
    public void A_book_gives_its_option_and_is_gone()
    {
        EnterWith((600, 101));
        var book = new ITEMBASE { dwDBIdx = 5, wIconIdx = 21001, Position = 7 };
        Client.Items.ObtainFromQuest(new() { ItemInfo = [book] });
        Lookups.OptionIndexByItem = item => item == 21001 ? 33 : 0;
        // Sharing the book's position is not enough; this record is not the item in the bag.
        Assert.False(Skills.ChangeOption(Skills.At(600)!, new() { Position = 7 }));
        Assert.True(Skills.ChangeOption(Skills.At(600)!, book));
        var asked = ExpectMessage(MP.MUGONG, P.MP_MUGONG_OPTION_SYN, new MSG_WORD4());
        // The answer names position 1 and item 7, which match no book: neither the art nor the bag
        // changes, and the true answer is still accepted afterwards.
        Tell(MP.MUGONG, P.MP_MUGONG_OPTION_ACK, new MSG_WORD4 { wData1 = asked.wData1, wData3 = 1, wData4 = 7 }); // no such book
        Assert.Equal((0, book), (Skills.At(600)!.OptionIndex, Client.Items.At(7)));
        // The version is noted just before the real answer, to show that using up the book counts
        // as a change to the bag.
        var bag = Client.Items.Version;
        Tell(MP.MUGONG, P.MP_MUGONG_OPTION_ACK, asked);
        Assert.NotEqual(bag, Client.Items.Version);
        Assert.Equal((33, null), (Skills.At(600)!.OptionIndex, Client.Items.At(7)));
    }

    [Fact]
    public void Special_states_are_the_heros_own_but_everybodys_are_told()
    {
        EnterWith();
        Assert.Equal([false, true, false, false], Skills.SpecialState);
        Skills.SpecialStateChanged += (who, state, on, forced, ack) => told.Add($"{who} {state} {on} {forced} {ack}");
        // Moving the clock sets the time of use apart from the time of entry.
        Now += 500;
        // bVal is left false, so this acknowledgement switches state 1 off; it also stamps
        // SpecialUsedAt, which is checked at the end.
        Tell(MP.CHAR, P.MP_CHAR_SINGLE_SPECIAL_STATE_ACK, new MSG_SINGLE_SPECIAL_STATE { Operator = HeroId, State = 1 });
        Tell(MP.CHAR, P.MP_CHAR_SINGLE_SPECIAL_STATE_NOTIFY,
            new MSG_SINGLE_SPECIAL_STATE { Operator = 8, State = 2, bVal = true, Forced = true });
        // The hero has states 0 to 3. State 4 is told to listeners but has no place in the array,
        // which stays all false.
        Tell(MP.CHAR, P.MP_CHAR_SINGLE_SPECIAL_STATE_NOTIFY, new MSG_SINGLE_SPECIAL_STATE { Operator = HeroId, State = 4, bVal = true });
        Assert.Equal([$"{HeroId} 1 False False True", "8 2 True True False", $"{HeroId} 4 True False False"], told);
        Assert.Equal([false, false, false, false], Skills.SpecialState);
        Assert.Equal(Now, Skills.SpecialUsedAt[1]);
    }

    [Fact]
    public void Rage_fills_up_to_its_maximum()
    {
        EnterWith();
        var changes = 0;
        Client.HeroChanged += () => changes++;
        // The flags choose what the number does: 8 sets the maximum, 0 just the current charge,
        // and 2 also makes the rage ready.
        void Rage(uint value, byte flags) =>
            Tell(MP.CHAR, P.MP_CHAR_MUSSANG_INFO, new MSG_DWORDBYTE { dwObjectID = HeroId, dwData = value, bData = flags });
        Rage(900, 8);
        Assert.Equal((900u, null), (Client.World!.Hero!.HeroTotalInfo.MaxMussangPoint, Skills.CurrentMussangCharge));
        Rage(300, 0);
        Assert.False(Skills.MussangReady);
        Rage(900, 2);
        // Only the low 16 bits count, so 0x1000C becomes 12. The three rage messages and this one
        // make the four hero changes.
        Tell(MP.CHAR, P.MP_CHAR_MINCHUB_NOTIFY, new MSG_DWORD { dwData = 0x1000C });
        Assert.Equal((900u, true, (ushort)12, 4),
            (Skills.CurrentMussangCharge ?? 0, Skills.MussangReady, Client.World.Hero.HeroTotalInfo.wMinChub, changes));
    }
}
