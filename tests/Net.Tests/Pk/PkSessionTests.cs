/*
 * Checks the player-killing mode, the looting that follows a kill, and the rights to hunt a
 * killer. The constructor enters the world and adds a second player, the Victim, whom the messages
 * name. Tests move the clock by Now and let either Client.Poll or Pk.Tick act on it, then look at
 * the session's state and at the messages it sent.
 */
using Xunit;

namespace VQ.Net.Tests;

public sealed class PkSessionTests : GameTest
{
    private const uint Victim = 8;
    private const int Id = Framing.BaseSize + 4; // a message with one number

    public PkSessionTests()
    {
        EnterWorld();
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_ADD, new SEND_CHARACTER_TOTALINFO { BaseObjectInfo = new() { dwObjectID = Victim } });
    }

    private PkSession Pk => Client.Pk;

    private WantedSession Wanted => Client.Wanted;

    /// <summary>
    /// The times fit 60,000 ms plus fame / 200: 99,999 / 200 is cut to 499, and 100,000,000 gives
    /// 560,000. By that sum the last row would be 5,060,000, but it is held at 3,600,000.
    /// </summary>
    [Theory]
    [InlineData(99_999, 3, 1, 60_499)]
    [InlineData(100_000_000, 10, 2, 560_000)]
    [InlineData(1_000_000_000, 10, 5, 3_600_000)]
    public void Bad_fame_gives_more_loot_and_a_longer_mode(uint fame, int picks, int finds, uint ms) =>
        Assert.Equal((picks, finds, ms), (PkSession.LootingChance(fame), PkSession.LootingItemNum(fame), PkSession.LeastModeTime(fame)));

    [Fact]
    public void The_mode_is_left_only_after_its_time_which_each_kill_prolongs()
    {
        Tell(MP.PK, P.MP_PK_PKON_ACK, Id, HeroId, HeroId);
        Now += 15_000;
        Assert.False(Pk.HeroPkModeOff());
        Assert.Equal([46], Pk.Events.Last().Args);
        Pk.OnPlayerKilled(HeroId, Victim);
        // The kill came 15,000 ms into the mode, so the way out opens at 15,000 + 105,000 =
        // 120,000 ms and is still shut at 119,999.
        Now += 104_999;
        Assert.False(Pk.HeroPkModeOff());
        Now++;
        Assert.True(Pk.HeroPkModeOff());
        // The request just made waits for its answer, so another is refused until the poll 10,000
        // ms later gives it up.
        Assert.False(Pk.HeroPkModeOff());
        Now += 10_000; // no answer came
        Client.Poll();
        Assert.True(Pk.HeroPkModeOff());

        Tell(MP.PK, P.MP_PK_PKON_ACK, Id, HeroId, Victim);
        // A byte of 0 ends the mode for the hero and the victim alike, with no message for either
        // of them.
        Tell(MP.PK, P.MP_PK_PKALLOW_CHANGED, new MSG_BYTE());
        Assert.False(Pk.HeroPk || Client.World!.CharacterOf(Victim)!.bPKMode);
    }

    [Fact]
    public void A_loot_takes_one_pick_at_a_time_and_ends_by_its_clock()
    {
        Tell(MP.PK, P.MP_PK_LOOTING_START, Id, HeroId, Victim);
        var start = Now;
        var loot = Pk.LootDialogs[Victim];
        // 1000.5 is too much and sends nothing, while 999 lets the pick go out. The third call is
        // dropped because cell 2 still waits for its answer.
        Pk.SelectCell(Victim, 2, 1000.5f);
        ExpectNoMessage();
        Pk.SelectCell(Victim, 2, 999);
        Pk.SelectCell(Victim, 3, 999);
        Assert.Equal(2, ExpectMessage(MP.PK, P.MP_PK_LOOTING_SELECT_SYN, new MSG_DWORD2()).dwData2);
        ExpectNoMessage();
        Tell(MP.PK, P.MP_PK_LOOTING_MOENYLOOTING, Id + 4, HeroId, Victim, 2u); // cut short
        Assert.True(loot.MsgSync);
        // With four more bytes the amount is there too, so the cell becomes money and the wait
        // ends.
        Tell(MP.PK, P.MP_PK_LOOTING_MOENYLOOTING, Id + 8, HeroId, Victim, 2u, 1_500u);
        Assert.Equal((PkSession.LikMoney, true, false), (loot.CellKind[2], loot.End, loot.MsgSync));

        // The bound of 20,000 ms stops the loop if the loot does not end. Now moves on once more
        // after the tick that closes it, so the time read below is one step of 100 ms late.
        for (; Pk.Looting && Now - start < 20_000; Now += 100)
        {
            Pk.Tick();
            Assert.Equal(Now - start >= 2_000, loot.Shown);
        }
        Assert.InRange(Now - start, 11_000, 11_200);
        Assert.Equal(Victim, ExpectMessage(MP.PK, P.MP_PK_LOOTING_ENDLOOTING, new MSG_DWORD()).dwData);

        Lookups.AutoCloseLoot = true;
        Tell(MP.PK, P.MP_PK_LOOTING_START, Id, HeroId, Victim);
        ExpectMessage(MP.PK, P.MP_PK_LOOTING_ENDLOOTING, new MSG_DWORD());
        Assert.False(Pk.Looting);
    }

    /// <summary>
    /// With 1,000 the hero can just pay, so a message goes out and no Regist event is raised. With
    /// 999 it is the other way round.
    /// </summary>
    [Theory]
    [InlineData(1_000, false)]
    [InlineData(999, true)]
    public void The_hunt_registers_a_killer_when_the_hero_can_pay(uint money, bool asks)
    {
        Client.World!.Money = money;
        Lookups.AutoRegist = 1_000;
        Tell(MP.WANTED, P.MP_WANTED_KILLEDBYPLAYER, new MSG_NAME_DWORD { Name = "Viper", dwData = Victim });
        Assert.Equal(asks, Wanted.Events.Any(e => e.Kind == WantedSession.EventKind.Regist));
        Assert.Equal(asks, Next() == null);
    }

    [Fact]
    public void Rights_to_hunt_that_come_before_the_heros_record_last_until_the_character_selection()
    {
        SendList();
        Client.SelectCharacter(HeroId, 2);
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_ACK, new MSG_BYTE { bData = Map });
        // This comes between the selection and the hero's record, so the session has to keep it
        // until GAMEIN_ACK.
        Tell(MP.WANTED, P.MP_WANTED_INFO_BY_USERLOGIN, Framing.BaseSize + 40, HeroId, 3u, 7u, Victim, "Viper");
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, Hero());
        Assert.Equal(("Viper", 3u), (Wanted.NameOf(7), Wanted.HeroWantedIdx));
        // The list of characters clears the rights, so the next character does not inherit them.
        SendList();
        Assert.Equal((null, 0u), (Wanted.NameOf(7), Wanted.HeroWantedIdx));
    }
}
