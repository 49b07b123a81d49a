/*
 * Checks how DungeonSession treats party, battle and party war messages that have a wrong length
 * or refuse something, and a request that gets no answer. Each test starts with the hero in the
 * world. Tell with a length sends a message of that many bytes, filled from the values after it.
 */
using Xunit;

namespace VQ.Net.Tests;

public class PartySessionTests : GameTest
{
    public PartySessionTests() => EnterWorld();

    private DungeonSession Session => Client.Dungeon;

    [Theory]
    [InlineData(MP.PARTY, P.MP_PARTY_INFO, 501)]
    [InlineData(MP.PARTY, P.MP_PARTY_CREATE_ACK, 151)]
    [InlineData(MP.PARTY, P.MP_PARTY_ADD_ACK, 146)]
    [InlineData(MP.PARTY, P.MP_PARTY_ADD_INVITE, 133)]
    [InlineData(MP.PARTY, P.MP_PARTY_SENDPOS, 120)]
    [InlineData(MP.PARTY, P.MP_PARTY_MATCHING_INFO, 305)]
    [InlineData(MP.BATTLE, P.MP_BATTLE_INFO, 119)]
    [InlineData(MP.BATTLE, P.MP_BATTLE_VIMU_APPLY, 114)]
    [InlineData(MP.PARTYWAR, P.MP_PARTYWAR_SUGGEST, 125)]
    public void A_message_of_a_wrong_length_changes_nothing(int category, int protocol, int length)
    {
        var before = (Session.Version, Session.WarVersion);
        Tell(category, protocol, length, HeroId, 1);
        Assert.Equal(1, Session.Guarded);
        Assert.Equal(before, (Session.Version, Session.WarVersion));
    }

    /// <summary>
    /// Each row ends with the code sent and the message number expected for it. Codes can share a
    /// number, as 9 and 10 of the party war share 879.
    /// </summary>
    [Theory]
    [InlineData(MP.PARTY, P.MP_PARTY_ERROR, 9, 1739)]
    [InlineData(MP.PARTY, P.MP_PARTY_ERROR, 10, 89)]
    [InlineData(MP.PARTY, P.MP_PARTY_ADD_NACK, 4, 158)]
    [InlineData(MP.PARTY, P.MP_PARTY_ADD_NACK, 0, 89)]
    [InlineData(MP.PARTY, P.MP_PARTY_INVITE_ACCEPT_NACK, 6, 77)]
    [InlineData(MP.PARTYWAR, P.MP_PARTYWAR_NACK, 9, 879)]
    [InlineData(MP.PARTYWAR, P.MP_PARTYWAR_NACK, 10, 879)]
    [InlineData(MP.PARTYWAR, P.MP_PARTYWAR_NACK, 99, 866)]
    [InlineData(MP.PARTYWAR, P.MP_PARTYWAR_NACK, 12, 0)]
    public void A_refusal_is_told_by_its_message(int category, int protocol, int code, int message)
    {
        // Either event may set this, and 0 is what remains when no message is told.
        var told = 0;
        Session.PartyFeedback += (number, _) => told = number;
        Session.WarMessage += (number, _) => told = number;
        Tell(category, protocol, 113, HeroId, code);
        Assert.Equal(message, told);
    }

    [Fact]
    public void A_creation_without_an_answer_is_given_up()
    {
        // Nullable, so that no refusal at all differs from a refusal with code 0.
        int? refusal = null;
        Session.PartyCreateRefused += code => refusal = code;
        // With 0 the next poll gives up, so the clock need not move. The second CreateParty has to
        // come before that poll, while the first still waits.
        Session.AnswerTimeoutMs = 0;
        Assert.True(Session.CreateParty(50, isPublic: true));
        Assert.False(Session.CreateParty(50, isPublic: true));
        Session.Poll();
        Assert.Equal(-1, refusal);
        Assert.False(Session.PartyPending);
    }
}
