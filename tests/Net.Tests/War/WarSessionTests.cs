/*
 * Sends packets of chosen lengths and contents to the siege, fort, tournament and guild war
 * sessions of a game client and checks what each session keeps, refuses or gives up. The
 * constructor enters the world first, so each test starts with a hero whose id is HeroId. Tell
 * delivers a message, Now is the clock in milliseconds, and Client.Poll lets the sessions act on
 * the time that has passed, so a timeout test moves Now before it polls. The date tests need no
 * message: they call the siege calculations directly.
 */
using Xunit;
using static VQ.Net.SiegeTimes;

namespace VQ.Net.Tests;

/// <summary>What a well-behaved server never does to the sessions of wars, and how these calculate with dates.</summary>
public sealed class WarSessionTests : GameTest
{
    /// <summary>
    /// As a count this is far more than a message can hold, so a session that believed it would
    /// read past the end.
    /// </summary>
    private const uint Many = uint.MaxValue;

    public WarSessionTests() => EnterWorld();

    private SiegeWarSession Siege => Client.Siege;

    /// <summary>
    /// The last number of a row is one less than the bytes that the message needs after its base.
    /// With 3, a body of 3 bytes must be ignored and a body of 4 taken.
    /// </summary>
    [Theory]
    [InlineData(MP.SIEGEWAR, P.MP_SIEGEWAR_MOVEIN_ACK, 3)]
    [InlineData(MP.SIEGEWAR, P.MP_SIEGEWAR_BATTLEJOIN_ACK, 21)]
    [InlineData(MP.SIEGEWAR, P.MP_SIEGEWAR_RETURNTOMAP, 3)]
    [InlineData(MP.SIEGEWAR_PROFIT, P.MP_SIEGEWAR_PROFIT_INFO, 28)]
    [InlineData(MP.FORTWAR, P.MP_FORTWAR_ING, 126)]
    [InlineData(MP.FORTWAR, P.MP_FORTWAR_WAREHOUSE_INFO_ACK, 11)]
    [InlineData(MP.GTOURNAMENT, P.MP_GTOURNAMENT_BATTLEJOIN_ACK, 54)]
    [InlineData(MP.GTOURNAMENT, P.MP_GTOURNAMENT_RETURNTOMAP, 3)]
    [InlineData(MP.GUILDWAR, GuildWarSession.MP_GUILDWAR_GUILDWARINFO, 6)]
    public void A_message_that_lacks_a_byte_changes_nothing(int category, int protocol, int bytes)
    {
        var before = Versions();
        Tell(category, protocol, Framing.BaseSize + bytes, HeroId);
        // The client must also stay in the world: a short message is dropped without ending the
        // connection.
        Assert.Equal((before, GameState.InWorld), (Versions(), Client.State));
        Tell(category, protocol, Framing.BaseSize + bytes + 1, HeroId);
        Assert.NotEqual(before, Versions());

        // One sum over all four sessions spares each row from naming the session that its category
        // reaches.
        int Versions() => Siege.Version + Client.FortWar.Version + Client.GTour.Version + Client.GuildWar.Version;
    }

    [Fact]
    public void A_ranking_without_players_is_taken() => Assert.True(Client.GuildWar.Receive(
        new(PacketBuilder.Build(MP.GUILDWAR, GuildWarSession.MP_GUILDWAR_PLAYERRANDLIST, new MSG_WORD()))));

    [Fact]
    public void A_count_that_lies_is_cut_to_the_limit_and_to_the_message()
    {
        // There is room for nine entries of 13 bytes, yet 5 gates are kept, so here the limit
        // cuts. The proposals below have two entries of 22 bytes and a third that lacks one byte,
        // so there the message cuts and 2 remain.
        Tell(MP.SIEGEWAR, P.MP_SIEGEWAR_BATTLEJOIN_ACK, Framing.BaseSize + 22 + 9 * 13, HeroId, 0, 0, 0, 0, 0, Many);
        Tell(MP.SIEGEWAR, P.MP_SIEGEWAR_PROPOSALLIST_ACK, Framing.BaseSize + 2 + 2 * 22 + 21, HeroId, Many);
        Assert.Equal((5, 2), (Siege.Gates.Count, Siege.Proposals.Count));
    }

    [Fact]
    public void An_answer_that_never_comes_is_given_up()
    {
        Siege.AskGuildList();
        Client.GTour.AskBattles();
        Client.FortWar.Warehouse.MoveToInventory(new() { Position = FortWarehouse.WareStart }, 0, toEmpty: true, toInventory: true);
        Assert.True(Siege.Pending);
        Assert.True(Client.GTour.Pending);
        Assert.True(Client.FortWar.Warehouse.WareDisabled);
        // The clock stops exactly on the timeout, so a request must already be given up when its
        // full waiting time has passed, not a millisecond later.
        Now += Client.ReplyTimeoutMs;
        Client.Poll();
        Assert.False(Siege.Pending || Client.GTour.Pending || Client.FortWar.Warehouse.WareDisabled);
    }

    [Fact]
    public void No_seal_holds_the_hero_for_ever()
    {
        const uint seconds = 60;
        Tell(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_START_ACK, Framing.BaseSize + 8, HeroId, HeroId, seconds);
        Assert.True(Client.FortWar.HeroEngraveState);
        // The end of the war must release the hero even though none of the 60 seconds have passed,
        // and must raise the event that hides the engraving.
        Tell(MP.FORTWAR, P.MP_FORTWAR_END, Framing.BaseSize + 2);
        Assert.False(Client.FortWar.HeroEngraveState);
        Assert.Contains(Client.FortWar.Events, static e => e.Kind == FortWarSession.EventKind.EngraveHide);

        Tell(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_START_ACK, Framing.BaseSize + 8, HeroId, HeroId, seconds);
        Tell(MP.SIEGEWAR, P.MP_SIEGEWAR_ENGRAVE_ACK, Framing.BaseSize + 8, HeroId, 0, HeroId);
        // After the 60,000 ms of the seal itself both states still hold. They fall when a further
        // reply timeout has passed without an answer and the client is polled.
        Now += seconds * 1000;
        Assert.True(Client.FortWar.HeroEngraveState);
        Assert.True(Siege.HeroEngraveState);
        Now += Client.ReplyTimeoutMs;
        Client.Poll();
        Assert.False(Client.FortWar.HeroEngraveState || Siege.HeroEngraveState);
    }

    /// <summary>
    /// Numbers are read leniently: a leading space, a plus sign and trailing letters pass, so "12x"
    /// counts as 12. The two results are independent: 29 February 2023 is not sent and leaves the
    /// window open, while month 13 or an empty hour is not sent but closes it.
    /// </summary>
    [Theory]
    [InlineData("2024", "2", "29", "10", true, true)]
    [InlineData(" 2025", "+3", "07", "12x", true, true)]
    [InlineData("2023", "2", "29", "10", false, false)]
    [InlineData("2024", "13", "1", "10", false, true)]
    [InlineData("2024", "1", "1", "", false, true)]
    public void Only_a_day_that_exists_is_registered(string year, string month, string day, string hour, bool sent, bool closes) =>
        Assert.Equal((sent, closes), (Siege.RegistTimeSyn(year, month, day, hour, out var close), close));

    [Fact]
    public void A_period_that_ends_on_the_first_is_written_on_the_last_day_before()
    {
        // The arguments run from year to second: 30 December of year 9 and two days give 1 January
        // of year 10 at midnight. AsEnd writes that moment as hour 24 of 31 December.
        var end = StTimeAdd(StTime(9, 12, 30, 0, 0, 0), StTime(0, 0, 2, 0, 0, 0));
        Assert.Equal(StTime(10, 1, 1, 0, 0, 0), end);
        Assert.Equal((12u, 31u, 24u), AsEnd(end));
    }

    [Fact]
    public void A_refused_engraving_says_whose_it_was()
    {
        // The refusal's code stands where a success names the new master.
        Tell(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_START_NACK, new MSG_NAME_DWORD { Name = "?", dwData = HeroId });
        Assert.Contains(Client.FortWar.Events, e => e.Kind == FortWarSession.EventKind.Effect && e.Data == HeroId);
    }

    [Fact]
    public void A_negative_tax_is_refused()
    {
        Assert.False(Siege.Profit.CheckProfit(CastleProfit.ChangeTax, -1, 0));
        Assert.Equal(1025, Siege.Events.Last().Msg);
    }
}
