/*
 * Checks how the client reads messages about the jackpot, the travelling merchant, punishments and
 * payments. Tell is given a total length besides the values, so a test can send a message that is
 * cut short or mostly zeros. Results are read from the sessions' own lists and totals.
 */
using System.Security.Cryptography;
using Xunit;

namespace VQ.Net.Tests;

public class LiveEventSessionTests : GameTest
{
    public LiveEventSessionTests() => EnterWorld();

    [Theory]
    [InlineData(HeroId, 2)]
    [InlineData(9999u, 1)]
    public void Only_a_winner_in_sight_gets_the_jackpots_effect(uint winner, int events)
    {
        Tell(MP.JACKPOT, P.MP_JACKPOT_PRIZE_NOTIFY, Framing.BaseSize + 33, HeroId, 0, winner, 500u, 700u, "Lucky");
        Assert.Equal((events, 700u, "Lucky"), (Client.Jackpot.Events.Count, Client.Jackpot.TotalMoney, Client.Jackpot.Events.Peek().Name));

        // Two bytes of body are too few for the four-byte total, so the old 700 has to stay.
        Tell(MP.JACKPOT, P.MP_JACKPOT_TOTALMONEY_NOTIFY, Framing.BaseSize + 2, HeroId);
        Assert.Equal(700u, Client.Jackpot.TotalMoney);
    }

    /// <summary>
    /// A good takes 8 bytes, and the smallest allowance wins: 24 / 8 = 3, a block of 16 gives 2,
    /// and 15 bytes present give 1. Flag 0 or kind 14 yields none, though the deal still opens.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 15, 24, 24, 3)]
    [InlineData(3, 1, 15, 16, 24, 2)]
    [InlineData(3, 1, 15, 24, 15, 1)]
    [InlineData(3, 0, 15, 24, 24, 0)]
    [InlineData(3, 1, 14, 24, 24, 0)]
    public void The_merchant_has_the_goods_that_count_block_and_bytes_all_allow(
        uint count, ushort flag, byte kind, ushort size, int bytes, int goods)
    {
        Tell(MP.BOBUSANG, P.MP_BOBUSANG_ALL_DEALITEMINFO_TO_GUEST, Framing.BaseSize + 9 + bytes, HeroId, count, flag, kind, size);
        Assert.Equal((goods, true), (Client.Bobusang.Items.Count, Client.Bobusang.OnDealing));
    }

    /// <summary>
    /// Part seconds are cut off, so 59,999 ms is 59 seconds. Minutes are left out when zero, but
    /// seconds are shown even then.
    /// </summary>
    [Theory]
    [InlineData(59_999u, "59 วินาที")]
    [InlineData(3_600_000u, "1 ชั่วโมง 0 วินาที")]
    [InlineData(3_725_000u, "1 ชั่วโมง 2 นาที 5 วินาที")]
    public void A_punishment_tells_its_time(uint ms, string text)
    {
        Tell(MP.AUTONOTE, P.MP_AUTONOTE_PUNISH, Framing.BaseSize + 4, HeroId, ms);
        Assert.Equal([text], Client.AutoNote.Events.Single().Args);
    }

    [Fact]
    public void The_list_of_caught_players_keeps_the_newest_hundred()
    {
        // Of 120 rows of 37 bytes only the first has a name. It falls out at the cap of 100,
        // leaving a blank row first and the added one last, with its date cut to the day.
        Tell(MP.AUTONOTE, P.MP_AUTONOTE_LIST_ALL, Framing.BaseSize + 4 + 120 * 37, HeroId, 120, "Oldest");
        Tell(MP.AUTONOTE, P.MP_AUTONOTE_LIST_ADD, Framing.BaseSize + 37, HeroId, "Newest", "2026-01-02 03:04");
        var rows = Client.AutoNote.Rows;
        Assert.Equal((100, "", "Newest           2026-01-02"), (rows.Count, rows[0].Trim(), rows[^1]));
    }

    [Fact]
    public void The_server_hears_only_the_digest_of_a_fresh_payment_ticket()
    {
        var ticket = Client.Misc.AnnouncePayment(PaymentTicket.Usdt)!;
        var heard = ExpectMessage(MP.EXCHANGE, PaymentTicket.Protocol, new PaymentTicket());
        Assert.Matches("^[0-9a-f]{64}$", ticket);
        // The digest is taken over the 32 bytes that the 64 hex digits stand for, not over the
        // text.
        Assert.Equal(SHA256.HashData(Convert.FromHexString(ticket)), heard.Digest);
        Assert.Equal((HeroId, PaymentTicket.Usdt), (heard.dwObjectID, heard.Channel));
        Assert.NotEqual(ticket, Client.Misc.AnnouncePayment(PaymentTicket.Usdt));
    }
}
