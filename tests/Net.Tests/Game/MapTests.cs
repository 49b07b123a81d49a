/*
 * Follows a hero from one map towards another and checks state, map number and kept data at each
 * outcome. Asking for a special map puts the client into EnteringWorld, a CHANGEMAP_ACK makes it
 * send a game-in request, and a GAMEIN_ACK fills the world. Until the map is granted, a refusal
 * returns the hero to the old map; afterwards it no longer does. The client also remembers the
 * channel and item point of a ChangeMap, which the later tests probe with late, unanswered and
 * overlapping requests.
 */
using Xunit;

namespace VQ.Net.Tests;

/// <summary>From map to map, and what happens when the server says no.</summary>
public class MapTests : GameTest
{
    /// <summary>
    /// Differs from Map, so that MapNum shows where the client believes itself to be; a constant,
    /// because InlineData needs one.
    /// </summary>
    private const int To = 90;

    /// <summary>
    /// Pairs a request with a refusal that ends it. The last two rows use general USERCONN
    /// refusals, which end the wait for a special map just as its own category does.
    /// </summary>
    public static TheoryData<string, Action<GameClient>, int, int> Refusals => new()
    {
        { "dungeon", c => c.EnterInsDungeon(To, new INSDG_RANK_STATE()), MP.INSDUNGEON, P.MP_INSDUNGEON_ENTER_NACK },
        { "siege", c => c.EnterSiegeWar(false, 1, Map, To), MP.SIEGEWAR, P.MP_SIEGEWAR_BATTLEJOIN_NACK },
        { "siege watched", c => c.EnterSiegeWar(true, 1, Map, To), MP.SIEGEWAR, P.MP_SIEGEWAR_OBSERVERJOIN_NACK },
        { "tournament", c => c.EnterGuildTournament(false, 1, 0), MP.GTOURNAMENT, P.MP_GTOURNAMENT_BATTLEJOIN_NACK },
        { "tournament watched", c => c.EnterGuildTournament(true, 1, 2), MP.GTOURNAMENT, P.MP_GTOURNAMENT_OBSERVERJOIN_NACK },
        { "training ground", c => c.EnterSuryun(To, true), MP.SURYUN, P.MP_SURYUN_ENTER_NACK },
        { "any map change", c => c.EnterEventMap(To, 0, 1), MP.USERCONN, P.MP_USERCONN_CHANGEMAP_NACK },
        { "game-in", c => c.LeaveSurvival(To), MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK },
    };

    [Theory]
    [MemberData(nameof(Refusals))]
    public void A_refused_special_map_leaves_the_hero_where_it_stands(string map, Action<GameClient> ask, int category, int refusal)
    {
        EnterWorld();
        // Object 9 is the witness that the attempt did not empty the old world.
        Tell(MP.USERCONN, P.MP_USERCONN_NPC_ADD, new SEND_NPC_TOTALINFO { BaseObjectInfo = new() { dwObjectID = 9 } });

        ask(Client);
        Assert.True(Client.State == GameState.EnteringWorld, map);
        Tell(category, refusal, 113);

        Assert.Equal((GameState.InWorld, Map), (Client.State, Client.MapNum));
        Assert.NotNull(Client.World!.Find(9));
        Now += 60000; // and nothing times out
        Client.Poll();
        Assert.Empty(Failures);
    }

    [Fact]
    public void A_hero_between_two_maps_is_brought_back_by_a_new_login()
    {
        EnterWorld();
        Client.ChangeMap(To, 0, 0, 0);
        // The grant comes first, so the hero has already given up the old map and the refused
        // game-in leaves no place to return to: the client reports a failure and closes the
        // connection.
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK, 113, 0u, (uint)To);
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK, new MSGBASE());
        Client.Poll();
        Assert.Equal(["failed: the server refused a map that it had granted", "disconnected: closed locally"], Failures);
    }

    [Fact]
    public void A_special_map_that_could_not_be_asked_for_is_not_waited_for()
    {
        EnterWorld();
        // With the connection closed the request cannot go out, and the client must not start a
        // wait that no answer would end.
        Server.Close();
        Client.LeaveInsDungeon(To);
        Assert.Equal((GameState.InWorld, Map), (Client.State, Client.MapNum));
    }

    [Fact]
    public void A_late_refusal_does_not_call_back_a_hero_on_its_way()
    {
        EnterWorld();
        Client.EnterInsDungeon(To, new INSDG_RANK_STATE());
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK, 113, 0u, (uint)To);
        // Before a grant, this same refusal brings the hero back, as the "dungeon" row shows; here
        // it comes too late to count.
        Tell(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTER_NACK, 113);
        Assert.Equal((GameState.EnteringWorld, To), (Client.State, Client.MapNum));
    }

    /// <summary>
    /// Length 113 holds two uints, and 115 adds a ushort for the channel. A usable channel in the
    /// answer (7) wins over the requested 4, while 20 falls back to 4.
    /// </summary>
    [Theory]
    [InlineData(113, 0, 4)]  // no channel in the answer: the one asked for
    [InlineData(115, 7, 7)]
    [InlineData(115, 20, 4)] // there is no such channel
    public void The_answer_names_the_channel(int length, int answered, uint expected)
    {
        EnterWorld();
        Client.ChangeMap(To, 0, 0, 0, channel: 4);
        ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, new MSG_DWORD5());
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK, length, length == 113 ? [0u, (uint)To] : [0u, (uint)To, (ushort)answered]);

        var gameIn = ExpectMessage(MP.USERCONN, P.MP_USERCONN_GAMEIN_SYN, new MSG_DWORD3());
        Assert.Equal((HeroId, expected, (uint)To), (gameIn.dwObjectID, gameIn.dwData1, gameIn.dwData2));
    }

    [Fact]
    public void An_item_leads_to_its_own_point_of_the_map()
    {
        EnterWorld();
        Client.ChangeMap(To, 8001, 12, state: 1, itemPoint: 555);
        ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, new MSG_DWORD5());
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK, 113, 0u, (uint)To);
        // The item point turns the entry into GAMEINPOS_SYN, with the channel in dwData1 (2 when
        // the caller names none) and the point in dwData2.
        var asked = ExpectMessage(MP.USERCONN, P.MP_USERCONN_GAMEINPOS_SYN, new MSG_DWORD2());
        Assert.Equal((2u, 555L), (asked.dwData1, asked.dwData2));
    }

    /// <summary>
    /// The request names channel 4 and point 555. An answer for map 90 still uses both after 31
    /// seconds; one for map 91 does not match, so a plain game-in goes out with channel 2.
    /// </summary>
    [Theory]
    [InlineData(To, P.MP_USERCONN_GAMEINPOS_SYN, 4u)]
    [InlineData(To + 1, P.MP_USERCONN_GAMEIN_SYN, 2u)] // another map is not what was asked for
    public void A_late_answer_still_leads_where_its_request_was_meant_to(int map, int entry, uint channel)
    {
        EnterWorld();
        Client.ChangeMap(To, 8001, 12, state: 1, channel: 4, itemPoint: 555);
        ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, new MSG_DWORD5());
        Now += 31000;
        Client.Poll();
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK, 113, 0u, (uint)map);
        Assert.Equal(channel, ExpectMessage(MP.USERCONN, entry, new MSG_DWORD3()).dwData1);
    }

    [Fact]
    public void A_request_that_was_never_answered_does_not_lead_the_next_one_astray()
    {
        EnterWorld();
        Client.ChangeMap(To, 8001, 12, state: 1, channel: 4, itemPoint: 555);
        // The newer request replaces what was remembered of the first, so the grant leads to a
        // plain game-in on channel 2, although both named the same map.
        Client.EnterInsDungeon(To, new INSDG_RANK_STATE());
        ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, new MSG_DWORD5());
        ExpectMessage(MP.INSDUNGEON, P.MP_INSDUNGEON_ENTER_SYN, new MSG_INSDG_ENTER());
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK, 113, 0u, (uint)To);
        Assert.Equal(2u, ExpectMessage(MP.USERCONN, P.MP_USERCONN_GAMEIN_SYN, new MSG_DWORD3()).dwData1);
    }

    [Fact]
    public void A_new_map_keeps_what_the_hero_data_does_not_tell()
    {
        EnterWorld();
        var world = Client.World!;
        Tell(MP.USERCONN, P.MP_USERCONN_MAPDESC, new MSG_WORD2 { wData1 = 1, wData2 = 1 });
        Tell(MP.USERCONN, P.MP_USERCONN_GRIDINIT, new MSGBASE());
        Tell(MP.USERCONN, P.MP_USERCONN_NPC_ADD, new SEND_NPC_TOTALINFO { BaseObjectInfo = new() { dwObjectID = 9 } });
        Tell(MP.CHAR, P.MP_CHAR_LEVEL_NOTIFY, new MSG_LEVEL { Level = 20, CurExpPoint = 1000, MaxExpPoint = 9000 });
        Assert.Equal((true, true, true, 1), (world.IsVillage, world.PkAllowed, world.GridReady, world.Objects.Count));

        // The world object is kept and refilled, so references to it stay valid. Objects and the
        // grid's readiness are reset, while village, killing permission and MaxExp survive.
        // Platinum is -1 because no message here has told it.
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, Hero());
        Assert.Same(world, Client.World);
        Assert.Equal((true, true, false, 0), (world.IsVillage, world.PkAllowed, world.GridReady, world.Objects.Count));
        Assert.Equal((9000L, -1L), (world.MaxExp, world.Platinum));
    }
}
