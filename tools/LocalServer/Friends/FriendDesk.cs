/*
 * Keeps friend lists, invites and removes friends, and tells friends when somebody comes or goes.
 * Invite leaves an invitation with the other player, and Accept takes it and enters each in the
 * other's list. Part undoes both entries and serves both ways of deleting. The lists hold bare ids
 * in the characters' sections; Friends turns them into roster entries wherever names, presence or
 * numbers are needed.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Friend lists. A friendship has two sides: it is made and ended for both at once.</summary>
public sealed class FriendDesk(World world)
{
    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_NAME>(MP.FRIEND, P.MP_FRIEND_ADD_SYN, Invite);
        routes.On<MSG_DWORD>(MP.FRIEND, P.MP_FRIEND_ADD_ACCEPT, Accept);
        routes.On<MemberMsg>(MP.FRIEND, P.MP_FRIEND_ADD_DENY, Deny);
        routes.On<MSG_NAME>(MP.FRIEND, P.MP_FRIEND_DEL_SYN, DeleteByName);
        routes.On<MSG_DWORD2>(MP.FRIEND, P.MP_FRIEND_DELID_SYN, DeleteById);
        routes.On<MSG_WORD>(MP.FRIEND, P.MP_FRIEND_LIST_SYN, (hero, _) => SendList(hero));
        routes.On<MSGBASE>(MP.FRIEND, P.MP_FRIEND_LOGIN, (hero, _) => Greet(hero));
        world.Events.LoggedOut += character => TellFriends(character, P.MP_FRIEND_LOGOUT_NOTIFY_TO_CLIENT);
    }

    private void Invite(Hero hero, MSG_NAME request)
    {
        var other = world.Roster.Find(request.Name);
        // The order decides which reason the player reads: the lists are checked before presence,
        // so an absent friend is reported as already a friend, not as absent.
        if (other == null || other.Character == hero.Character) Refuse(hero, FriendSession.AddInvalidUser, request.Name);
        else if (Obstacle(hero.Character, other.Character) is { } reason) Refuse(hero, reason, request.Name);
        else if (other.Hero is not { } asked) Refuse(hero, FriendSession.NotLogin, request.Name);
        else if (PrivacyOptions.Of(asked).Refused.HasFlag(PrivacyFlags.Friends)) Refuse(hero, FriendSession.OptionNoFriend, request.Name);
        else
        {
            Invitations.Add(asked, MP.FRIEND, hero);
            asked.Send(MP.FRIEND, P.MP_FRIEND_ADD_INVITE, Invitations.MemberRecord(hero));
        }
    }

    private void Accept(Hero hero, MSG_DWORD answer)
    {
        // Two players may have invited each other and both say yes. The second yes finds the
        // friendship made and must not be answered with a refusal.
        if (Ids(hero.Character).Contains(answer.dwData)) return; // the other's yes came first
        var inviter = Invitations.Take(hero, MP.FRIEND, answer.dwData);
        // The inviter is null without an invitation, or when he is on no map. The lists are
        // checked again, since either may have filled up since the question.
        if (inviter == null || Obstacle(hero.Character, inviter.Character) != null)
        {
            hero.Send(MP.FRIEND, P.MP_FRIEND_ADD_ACCEPT_NACK, new MSG_BYTE { bData = (byte)FriendSession.AddInvalidUser });
            return;
        }
        // Removes the crossing invitation, if there is one; the result doesn't matter.
        Invitations.Take(inviter, MP.FRIEND, hero.Id); // where both have asked, one yes is enough
        Ids(hero.Character).Add(inviter.Id);
        Ids(inviter.Character).Add(hero.Id);
        inviter.Send(MP.FRIEND, P.MP_FRIEND_ADD_ACK, Invitations.MemberRecord(hero));
        hero.Send(MP.FRIEND, P.MP_FRIEND_ADD_ACCEPT_ACK, Invitations.MemberRecord(inviter));
    }

    private static void Deny(Hero hero, MemberMsg answer)
    {
        if (Invitations.Take(hero, MP.FRIEND, answer.PlayerID) is { } inviter) Refuse(inviter, FriendSession.AddDeny, hero.Character.Name);
    }

    /// <summary>
    /// Needs a name that the roster knows and that is on the hero's list; otherwise the client gets
    /// a refusal.
    /// </summary>
    private void DeleteByName(Hero hero, MSG_NAME request)
    {
        if (world.Roster.Find(request.Name)?.Character is { } friend && Part(hero, friend.Id))
            hero.Send(MP.FRIEND, P.MP_FRIEND_DEL_ACK, new MSG_NAME_DWORD { Name = friend.Name, dwData = friend.Id });
        else hero.Send(MP.FRIEND, P.MP_FRIEND_DEL_NACK, new MemberMsg { Name = request.Name });
    }

    /// <summary>
    /// Confirms even when the id was not on the list. The client's second number comes back as the
    /// mark of the last deletion.
    /// </summary>
    private void DeleteById(Hero hero, MSG_DWORD2 request)
    {
        Part(hero, request.dwData1);
        TellDeleted(hero, request.dwData1, last: request.dwData2 != 0);
    }

    /// <summary>
    /// Returns whether the id was on the hero's own list. The other side is cleared even while that
    /// player is absent, but he is told only if he is on a map.
    /// </summary>
    private bool Part(Hero hero, uint id)
    {
        if (!Ids(hero.Character).Remove(id)) return false;
        if (world.Roster.Find(id) is { } former && Ids(former.Character).Remove(hero.Id) && former.Hero is { } other)
            TellDeleted(other, hero.Id, last: true);
        return true;
    }

    private void SendList(Hero hero)
    {
        var friends = Friends(hero.Character);
        hero.Send(MP.FRIEND, P.MP_FRIEND_LIST_ACK, new RawBody(w =>
        {
            // The client reads by position: the hero's id, a count in one byte, then for each
            // friend a name of 17 bytes, an id and a presence flag of four bytes.
            w.U32(hero.Id);
            w.U8((byte)friends.Count);
            foreach (var friend in friends)
            {
                w.Str(friend.Character.Name, 17);
                w.U32(friend.Character.Id);
                w.I32(friend.Online ? 1 : 0);
            }
        }));
    }

    // Clients say it on every map.
    private void Greet(Hero hero)
    {
        // This state belongs to the player and outlasts a change of map, so friends hear of him
        // once per login.
        var greeting = hero.Player.States.Of<Greeting>();
        if (!greeting.Sent) TellFriends(hero.Character, P.MP_FRIEND_LOGIN_NOTIFY);
        greeting.Sent = true;
    }

    private void TellFriends(Character character, int protocol)
    {
        var news = new MSG_NAME_DWORD { Name = character.Name, dwData = character.Id };
        foreach (var friend in Friends(character)) friend.Hero?.Send(MP.FRIEND, protocol, news);
    }

    /// <summary>
    /// A friendship needs a free place on both sides, so the fuller list decides. Deleted
    /// characters take no place, because Friends leaves them out. Looking in one list for the other
    /// is enough, as both are changed together.
    /// </summary>
    private uint? Obstacle(Character one, Character other)
    {
        if (Ids(one).Contains(other.Id)) return FriendSession.AlreadyRegist;
        return Math.Max(Friends(one).Count, Friends(other).Count) >= FriendSession.MaxNum ? FriendSession.AddFullList : null;
    }

    /// <summary>Without those whose characters have been deleted.</summary>
    private List<RosterEntry> Friends(Character character) => [.. Ids(character).Select(world.Roster.Find).OfType<RosterEntry>()];

    /// <summary>
    /// Returns the stored list itself; callers change the friendship by adding to it and removing
    /// from it.
    /// </summary>
    private static List<uint> Ids(Character character) => character.Sections.Of<FriendList>().Ids;

    /// <summary>
    /// The reason travels in the field that otherwise holds a player's id.
    /// </summary>
    private static void Refuse(Hero hero, uint reason, string name) =>
        hero.Send(MP.FRIEND, P.MP_FRIEND_ADD_NACK, new MemberMsg { PlayerID = reason, Name = name });

    private static void TellDeleted(Hero hero, uint id, bool last) => hero.Send(MP.FRIEND, P.MP_FRIEND_DELID_ACK, new RawBody(w =>
    {
        w.U32(hero.Id);
        w.U32(id);
        w.U16(last ? (ushort)1 : (ushort)0);
    }));

    private sealed class Greeting
    {
        public bool Sent { get; set; }
    }

    private sealed class FriendList
    {
        public List<uint> Ids { get; init; } = [];
    }
}
