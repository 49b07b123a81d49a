/*
 * Feeds the client hand-built server packets through Tell or OnPacket, then checks what it sends
 * back, tells its callbacks or keeps as state. The tests move time by raising Now and calling
 * Client.Poll, so waiting periods pass without a real delay. In each test the sequence of steps is
 * itself under test: moving a packet or a poll changes what the client is able to know at that
 * point.
 */
using Xunit;

namespace VQ.Net.Tests;

/// <summary>Orders and refusals that the protocol allows and the local server never sends.</summary>
public sealed class ServerQuirkTests : ItemTest
{
    private const int Fort = 26;
    private const uint Opponent = 6001;

    /// <summary>
    /// A refusal makes the client try the next number once: announced 0 is asked for as 0 and then
    /// 1, announced 1 as 1 and then 2. The second refusal ends the attempts.
    /// </summary>
    [Theory]
    [InlineData(0u)]
    [InlineData(1u)]
    public void The_way_into_a_forts_war_is_asked_for_with_both_numbers_of_its_channel(uint announced)
    {
        Tell(MP.FORTWAR, P.MP_FORTWAR_START, new FortWarStart { Map = Fort, Channel = announced });
        Client.FortWar.JoinSyn();
        Assert.Equal((Fort, announced), Asked());
        RefuseTheWay();
        Assert.Equal((Fort, announced + 1), Asked());
        RefuseTheWay();
        ExpectNoMessage();

        (int, uint) Asked()
        {
            var request = ExpectMessage(MP.MOVE, P.MP_MOVE_RECONN_SYN, new MSG_NAME_DWORD2());
            return ((int)request.dwData1, request.dwData2);
        }

        void RefuseTheWay() => Client.OnPacket(new Packet(PacketBuilder.Build(MP.MOVE, P.MP_MOVE_RECONN_NACK, new MSGBASE(HeroId))));
    }

    [Fact]
    public void Each_question_about_a_link_takes_its_own_answer_whatever_the_order()
    {
        List<string> told = [];
        var known = new Dictionary<uint, ITEMBASE>();
        for (var i = 0; i < 2; i++)
        {
            var item = Make(0, Sword);
            known[item.dwDBIdx] = item;
            Items.Identify(item.dwDBIdx, answer => told.Add($"{item.dwDBIdx} {answer != null}"));
        }
        uint first = known.Keys.First(), second = known.Keys.Last();
        Items.Identify(999, answer => told.Add($"999 {answer != null}"));

        // A refusal carries a code and the asker but no item, so it cannot be matched yet.
        // Question 999 is told False only after the other two have had their answers.
        Refuse(1, HeroId); // the third question is refused first
        Refuse(2, HeroId); // the server limits such questions
        Refuse(1, Opponent);
        Assert.Empty(told);
        Answer(second);
        Answer(first);
        Assert.Equal([$"{second} True", $"{first} True", "999 False"], told);
        Assert.Equal(0, Items.LinkVersion); // nothing has opened by itself

        // Two questions are now open for the same item, and two answers come. Only the one from
        // RequestItemLink may raise LinkVersion, so it ends at 1 and not 2.
        Items.Identify(first, _ => told.Add("at last"));
        Refuse(2, HeroId);
        Items.RequestItemLink(first);
        Answer(first);
        Answer(first);
        Assert.Equal(1, Items.LinkVersion);

        void Refuse(uint code, uint asker) =>
            Tell(MP.ITEMEXT, P.MP_ITEMEXT_SELECT_NACK, new MSG_DWORD { dwObjectID = asker, dwData = code });

        void Answer(uint item) => Tell(MP.ITEMEXT, P.MP_ITEMEXT_SELECT_ACK, new LinkAnswer(known[item]));
    }

    /// <summary>
    /// Either the id or the name is enough to recognise the chosen hero, so a changed name or a
    /// changed id alone is accepted. Both being different fails, and so does a name of control
    /// characters, even with the right id.
    /// </summary>
    [Theory]
    [InlineData(HeroId, "[GM] พยัคฆ์", true)]
    [InlineData(HeroId + 1, "พยัคฆ์", true)]
    [InlineData(HeroId + 1, "[GM] พยัคฆ์", false)]
    [InlineData(HeroId, "\u0003\u0001", false)]
    public void Only_a_hero_that_cannot_be_the_chosen_one_ends_the_connection(uint id, string name, bool enters)
    {
        Client.BackToCharacterSelect();
        SendList();
        Client.Characters!.BaseObjectInfo[0].ObjectName = "พยัคฆ์";
        Client.SelectCharacter(HeroId, 0);
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_ACK, new MSG_BYTE { bData = Map });
        var hero = Hero();
        hero.BaseObjectInfo.dwObjectID = id;
        hero.BaseObjectInfo.ObjectName = name;
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, hero);
        Assert.Equal(enters ? LinkFailure.None : LinkFailure.OtherCipher, Client.Failure);
    }

    [Fact]
    public void Lines_of_the_client_and_of_the_player_keep_a_second_between_them()
    {
        var chat = Client.Chat;
        // Counted from here, "hello" leaves at 1200 ms, "and more" at 2400 and ".botst 1" at 3600.
        // The player's lines overtake the waiting command although it was given earlier. Once no
        // command waits, two lines of the player may leave together.
        Now += 5000;
        chat.Command(".ci");
        chat.Say("hello");
        chat.Command(".botst 1");
        Assert.Equal([".ci"], Lines());
        Pass(500);
        Assert.Empty(Lines());
        Pass(700);
        Assert.Equal(["hello"], Lines());
        Pass(500);
        chat.Say("and more"); // a second after "hello" was typed, but not after it went out
        Assert.Empty(Lines());
        Pass(700);
        Assert.Equal(["and more"], Lines());
        Pass(900);
        Assert.Empty(Lines());
        Pass(300);
        Assert.Equal([".botst 1"], Lines());
        Pass(1200);
        chat.Say("at leisure");
        chat.Say("in haste"); // the server may refuse that
        Assert.Equal(["at leisure", "in haste"], Lines());

        void Pass(int ms)
        {
            Now += ms;
            Client.Poll();
        }

        // Empties the queue of sent messages, so each assertion sees only what left since the
        // previous call.
        List<string> Lines()
        {
            List<string> lines = [];
            while (Next() is { } p) lines.Add(p.Read(new TESTMSG()).Msg);
            return lines;
        }
    }

    [Fact]
    public void A_duel_whose_battle_is_late_is_fought_all_the_same()
    {
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_ADD, new SEND_CHARACTER_TOTALINFO { BaseObjectInfo = new() { dwObjectID = Opponent } });
        Tell(MP.BATTLE, P.MP_BATTLE_VIMU_APPLY, new MSG_DWORD { dwData = Opponent });
        Client.Dungeon.AnswerDuel(accept: true);
        Tell(MP.BATTLE, P.MP_BATTLE_VIMU_ACCEPT_ACK, new MSG_DWORD { dwData = Opponent });
        // Outlasts the client's wait for the battle, so the duel falls back to Idle. The battle
        // information must then be enough by itself to name the opponent.
        Now += 20_000;
        Client.Poll();
        Assert.Equal(DuelPhase.Idle, Client.Dungeon.Duel); // the hero may trade meanwhile

        Tell(MP.BATTLE, P.MP_BATTLE_INFO, 200,
            HeroId, (byte)0, 0, (byte)PartyBattleKind.Duel, (byte)BattlePhase.Fight, 0, HeroId, Opponent);
        Assert.True(Client.Dungeon.IsDuelOpponent(Opponent));
    }

    /// <summary>
    /// Puts the hero's id and the item's id before the item record. Tests only send it, hence no
    /// Read.
    /// </summary>
    private sealed class LinkAnswer(ITEMBASE item) : IWireStruct
    {
        public void Write(ByteWriter w)
        {
            w.U32(HeroId);
            w.U32(item.dwDBIdx);
            item.Write(w);
        }

        public void Read(ByteReader r) => throw new NotSupportedException();
    }
}
