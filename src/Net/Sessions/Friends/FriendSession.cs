/*
 * Keeps the friend list and one open invitation, and turns the server's messages into events for
 * the window and the chat. Requests only send and leave the list alone; it changes when Handle
 * receives an answer. Handle reads the fields in each message's own order and passes them to
 * OnNamed, OnDeleted or OnList, which update the state and queue events. FriendListSyn asks the
 * server until OnList has set Loaded, and from then on opens the list held here. Entering the
 * world resets everything.
 */
namespace VQ.Net;

/// <summary>The hero's friend list: fetched once after each entry into the world, then kept in step.</summary>
public sealed class FriendSession(GameClient game) : SocialSession<FriendSession.Event>(game, MP.FRIEND)
{
    /// <summary>
    /// MaxNum is PerPage times MaxPage, so a full list fills the three pages exactly. Change them
    /// together, because Page returns nothing beyond MaxPage.
    /// </summary>
    public const int MaxNum = 30, PerPage = 10, MaxPage = 3;

    // Why the server refuses a request.
    public const uint AddInvalidUser = 1, AddFullList = 2, AddDeny = 3, NotLogin = 4, AlreadyRegist = 5, OptionNoFriend = 7;

    /// <summary>
    /// Width of a name in the messages. CheatSyn clips a name to one less, 16.
    /// </summary>
    private const int NameField = 17;
    private const int InvitedMsg = 80, AddedMsg = 81, DeniedMsg = 82, UnknownMsg = 83, FullMsg = 84, AbsentMsg = 85, KnownMsg = 86,
        DeletedMsg = 87, NotDeletedMsg = 88, NotAcceptedMsg = 97, AskedMsg = 100, UnwantedMsg = 106;

    private readonly List<Friend> list = [];

    public enum EventKind { Chat, SysChat, Invite, ShowPage, Open }

    /// <summary>
    /// Chat, SysChat and Invite use Msg and Args, ShowPage uses only Page, and Open uses none of
    /// them.
    /// </summary>
    public sealed record Event(EventKind Kind, int Msg = 0, params object[] Args)
    {
        public int Page { get; init; }
    }

    public sealed record Friend(uint Id, string Name, bool LoggedIn);

    /// <summary>In the server's order.</summary>
    public IReadOnlyList<Friend> List => list;

    /// <summary>The whole list has arrived.</summary>
    public bool Loaded { get; private set; }

    /// <summary>Id of the player who waits for the hero's answer; 0 for none.</summary>
    public uint RequestPlayerId { get; private set; }

    public string RequestPlayerName { get; private set; } = "";

    /// <summary>
    /// Counted from 1. Queuing a ShowPage event doesn't change it; a login change or the last of
    /// several deletions shows this page again.
    /// </summary>
    public int SelectedPage { get; set; } = 1;

    /// <summary>The window shows the list.</summary>
    public bool DialogActive { get; set; }

    public void Reset()
    {
        list.Clear();
        ForgetRequest();
        Loaded = DialogActive = false;
        SelectedPage = 1;
        Events.Clear();
        Touch();
    }

    /// <summary>Tells the hero's friends that the hero is here.</summary>
    public bool LogInNotify() => Send(P.MP_FRIEND_LOGIN, new MSGBASE());

    public bool AddFriendSyn(string name)
    {
        // A name already listed is refused here without asking the server.
        if (IsInList(name))
        {
            Say(KnownMsg, name);
            return false;
        }
        if (!CheatSyn(add: true, name)) return false;
        Enqueue(new(EventKind.SysChat, AskedMsg));
        return true;
    }

    /// <summary>Adds or deletes by name, whatever the list holds.</summary>
    public bool CheatSyn(bool add, string name) =>
        Send(add ? P.MP_FRIEND_ADD_SYN : P.MP_FRIEND_DEL_SYN, new MSG_NAME { Name = Tis620.Clip(name, NameField - 1) });

    public void FriendListSyn(int page)
    {
        // The page matters only for a fetch, and is remembered only if the request went out. A
        // loaded list opens at page 1.
        if (Loaded) OpenList();
        else if (Send(P.MP_FRIEND_LIST_SYN, new MSG_WORD { wData = (ushort)page })) SelectedPage = page;
    }

    /// <param name="last">Whether this is the last of several deletions. Its answer refreshes the page.</param>
    public bool DelFriendSynById(uint id, bool last) =>
        IsInList(id) && Send(P.MP_FRIEND_DELID_SYN, new MSG_DWORD2 { dwData1 = id, dwData2 = last ? 1u : 0 });

    public void AnswerInvite(bool yes)
    {
        if (yes) InviteAccept();
        else InviteDeny();
    }

    public void InviteAccept()
    {
        Send(P.MP_FRIEND_ADD_ACCEPT, new MSG_DWORD { dwData = RequestPlayerId });
        // The id has to be sent before this clears it. Clearing it also lets OnInvited take the
        // next invitation.
        ForgetRequest();
    }

    public void InviteDeny()
    {
        Send(P.MP_FRIEND_ADD_DENY, new MemberMsg { PlayerID = RequestPlayerId, Name = Game.World?.HeroName ?? "" });
        ForgetRequest();
    }

    /// <param name="page">Page number, counted from 1.</param>
    /// <param name="total">Number of pages, at least 1.</param>
    public List<Friend> Page(int page, out int total)
    {
        // Division truncates toward zero, so an empty list gives -1 / 10 + 1 = 1 page; 10 friends
        // give 1 and 11 give 2.
        total = (list.Count - 1) / PerPage + 1;
        return page is < 1 or > MaxPage ? [] : [.. list.Skip((page - 1) * PerPage).Take(PerPage)];
    }

    public bool IsInList(uint id) => list.Exists(friend => friend.Id == id);

    public bool IsInList(string name) => list.Exists(friend => friend.Name == name);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    protected override bool Handle(int protocol, ByteReader body)
    {
        switch (protocol)
        {
            case P.MP_FRIEND_ADD_ACK or P.MP_FRIEND_ADD_NACK or P.MP_FRIEND_ADD_INVITE or P.MP_FRIEND_ADD_ACCEPT_ACK
                or P.MP_FRIEND_DEL_NACK or P.MP_FRIEND_ADDID_ACK:
                OnNamed(protocol, body, body.U32(), body.Str(NameField));
                return true;
            case P.MP_FRIEND_DEL_ACK or P.MP_FRIEND_LOGIN_NOTIFY or P.MP_FRIEND_LOGOUT_NOTIFY_TO_CLIENT:
                // Here the name precedes the number. Arguments are evaluated in the order written,
                // so swapping these two would misread the body.
                OnNamed(protocol, body, name: body.Str(NameField), number: body.U32());
                return true;
            case P.MP_FRIEND_ADD_ACCEPT_NACK:
                // Other codes are taken too, but say nothing.
                if ((uint)body.U8() is >= AddInvalidUser and <= NotLogin) Say(NotAcceptedMsg);
                return true;
            case P.MP_FRIEND_DELID_ACK:
                OnDeleted(body);
                return true;
            case P.MP_FRIEND_LIST_ACK:
                OnList(body);
                return true;
            default:
                // This one message is accepted without any effect; the rest are reported as not
                // handled.
                return protocol == P.MP_FRIEND_LOGIN_FRIEND;
        }
    }

    /// <param name="number">The character's id or, in a refusal, the reason.</param>
    private void OnNamed(int protocol, ByteReader body, uint number, string name)
    {
        // Both fields have been read by now, so a message that was too short changes nothing.
        if (body.Overrun) return;
        switch (protocol)
        {
            case P.MP_FRIEND_ADD_ACK or P.MP_FRIEND_ADD_ACCEPT_ACK:
                Say(AddedMsg, name);
                if (number == RequestPlayerId) ForgetRequest(); // both have asked each other
                list.TryAddBounded(new(number, name, LoggedIn: true));
                // An accepted invitation refreshes the page only while the window shows the list;
                // the answer to the hero's own request does so regardless.
                if (protocol == P.MP_FRIEND_ADD_ACK || DialogActive) ShowPage(1);
                break;
            case P.MP_FRIEND_DEL_ACK:
                Delete(number);
                Say(DeletedMsg, name);
                ShowPage(1);
                break;
            case P.MP_FRIEND_ADD_NACK: OnRefused(number, name); break;
            case P.MP_FRIEND_ADD_INVITE: OnInvited(number, name); break;
            case P.MP_FRIEND_DEL_NACK: Say(NotDeletedMsg, name); break;
            case P.MP_FRIEND_ADDID_ACK: Say(AddedMsg, name); break;
            // Of the messages that Handle passes on, only the login and logout notices get here.
            default: SetLogin(number, protocol == P.MP_FRIEND_LOGIN_NOTIFY); break;
        }
    }

    private void OnRefused(uint reason, string name)
    {
        switch (reason)
        {
            case AddInvalidUser: Say(UnknownMsg, name); break;
            case AddFullList: Say(FullMsg, name); break;
            case AddDeny: Say(DeniedMsg, name); break;
            case NotLogin: Say(AbsentMsg, name); break;
            case AlreadyRegist: Say(KnownMsg, name); break;
            case OptionNoFriend: Say(UnwantedMsg); break;
        }
    }

    private void OnInvited(uint id, string name)
    {
        if (list.Count == MaxNum) Say(FullMsg, name);
        // One invitation is open at a time. Another that arrives meanwhile is dropped, so the id
        // and name stay those of the first.
        if (RequestPlayerId != 0) return;
        RequestPlayerId = id;
        RequestPlayerName = name;
        Enqueue(new(EventKind.Invite, InvitedMsg, name));
    }

    private void OnDeleted(ByteReader body)
    {
        var id = body.U32();
        var last = body.U16() != 0;
        if (body.Overrun) return;
        Delete(id);
        if (last) ShowPage(SelectedPage);
    }

    private void OnList(ByteReader body)
    {
        // A count above MaxNum is cut: 40 reads the first 30 entries.
        var friends = new Friend[Math.Min((int)body.U8(), MaxNum)];
        // The body holds name, id and login state in this order, and the named arguments are
        // evaluated as written, so their order must stay.
        for (var i = 0; i < friends.Length; i++) friends[i] = new(Name: body.Str(NameField), Id: body.U32(), LoggedIn: body.I32() != 0);
        // The old list is replaced only after a complete read; a damaged message leaves it and
        // Loaded as they were.
        if (body.Overrun) return;
        list.Clear();
        // An id of 0 ends the list: 5, 8, 0, 9 keeps only 5 and 8.
        list.AddRange(friends.TakeWhile(friend => friend.Id != 0));
        Loaded = true;
        OpenList();
    }

    private void SetLogin(uint id, bool on)
    {
        // A Friend can't be modified in place, so a copy with the new state takes its position and
        // the order stays.
        for (var i = 0; i < list.Count; i++)
            if (list[i].Id == id) list[i] = list[i] with { LoggedIn = on };
        if (DialogActive) ShowPage(SelectedPage);
    }

    private void Delete(uint id)
    {
        var index = list.FindIndex(friend => friend.Id == id);
        // An unknown id is passed over, so a repeated answer leaves the list as it is.
        if (index >= 0) list.RemoveAt(index);
    }

    private void ForgetRequest()
    {
        RequestPlayerId = 0;
        RequestPlayerName = "";
    }

    private void OpenList()
    {
        // Queued ahead of Open, so a reader that takes events in order knows the page before it
        // opens the window.
        ShowPage(1);
        Enqueue(new(EventKind.Open));
    }

    private void ShowPage(int page) => Enqueue(new(EventKind.ShowPage) { Page = page });

    private void Say(int msg, params object[] args) => Enqueue(new(EventKind.Chat, msg, args));
}
