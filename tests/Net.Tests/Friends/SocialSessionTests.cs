/*
 * Checks the friend, note, marriage and teacher sessions through messages that the server sends to
 * a hero in the world. The tests look at the events that each session queues and at the friend
 * pages, with care for short messages, exaggerated counts and requests that overlap.
 */
using Xunit;

namespace VQ.Net.Tests;

public class SocialSessionTests : GameTest
{
    public SocialSessionTests() => EnterWorld();

    [Theory]
    [InlineData(MP.FRIEND, P.MP_FRIEND_ADD_ACK)]
    [InlineData(MP.FRIEND, P.MP_FRIEND_ADD_INVITE)]
    [InlineData(MP.FRIEND, P.MP_FRIEND_LIST_ACK)]
    [InlineData(MP.NOTE, P.MP_NOTE_NOTELIST_ACK)]
    [InlineData(MP.NOTE, P.MP_NOTE_READNOTE_ACK)]
    [InlineData(MP.MARRY, P.MP_MARRY_ADD_ACK)]
    [InlineData(MP.MARRY, P.MP_MARRY_DEL_NACK)]
    [InlineData(MP.SHITU, P.MP_SHITU_ADD_SHIFU_ACK)]
    public void An_answer_that_is_cut_short_changes_nothing(int category, int protocol)
    {
        // The body is too short for these messages. Counts cannot be negative, so a sum of 0
        // proves that none of the four sessions queued anything.
        Tell(category, protocol, 115, HeroId, 3u);
        Assert.Equal(0, Client.Friend.Events.Count + Client.Note.Events.Count + Client.Marry.Events.Count + Client.ShiTu.Events.Count);
    }

    [Fact]
    public void A_list_that_claims_forty_friends_gives_thirty()
    {
        // An entry takes 25 bytes: a name of 17 and two numbers of 4. Thirty are kept on three
        // pages, and the last, number 30, is even and so logged out.
        var entries = Enumerable.Range(1, 40).SelectMany(id => new object[] { $"Friend{id}", id, id % 2 });
        Tell(MP.FRIEND, P.MP_FRIEND_LIST_ACK, 110 + 40 * 25, [HeroId, (byte)40, .. entries]);
        Assert.Equal(new(30, "Friend30", LoggedIn: false), Client.Friend.Page(3, out var pages)[^1]);
        Assert.Equal(3, pages);
        Assert.Empty(Client.Friend.Page(4, out _));
    }

    [Fact]
    public void A_second_friend_request_waits_for_the_answer_to_the_first()
    {
        void Invite(uint id) => Tell(MP.FRIEND, P.MP_FRIEND_ADD_INVITE, new MemberMsg { PlayerID = id, Name = "Somebody" });
        Invite(1);
        // Dropped while the first request is open. After the refusal the third gets through, which
        // makes two events in total.
        Invite(2);
        Assert.Equal(1u, Client.Friend.RequestPlayerId);
        Client.Friend.InviteDeny();
        Invite(3);
        Assert.Equal((3u, 2), (Client.Friend.RequestPlayerId, Client.Friend.Events.Count));
    }

    [Fact]
    public void Each_question_knows_its_own_inviter()
    {
        Tell(MP.MARRY, P.MP_MARRY_ADD_INVITE, new MemberMsg { PlayerID = 1, Name = "Suitor" });
        Tell(MP.SHITU, P.MP_SHITU_ADD_INVITE, new MemberMsg { PlayerID = 2, Name = "Pupil" });
        Assert.Equal((1u, 2u), (Client.Marry.Events.Single().InviterId, Client.ShiTu.Events.Single().InviterId));
    }
}
