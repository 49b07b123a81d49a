/*
 * Talks to the agent server from its hello up to the character screen. The hello is answered with
 * two values of the login ticket, and the first list that comes back starts the cipher, before the
 * game settles in character selection. Requests then pass through Ask, which checks for that
 * state, and Receive turns the answers into events. Creation and deletion are also kept as pending
 * requests, so that a later list or a bare acknowledgement can be matched to them.
 */
namespace VQ.Net;

/// <summary>
/// The account at the agent server: the hello, the character list, with which the cipher starts, and what the character
/// screen asks for. A request goes out only while a character list is held.
/// </summary>
internal sealed class AccountSession(GameClient game) : GameSession(game)
{
    private bool enciphered;    // the cipher runs on this connection
    private readonly PendingRequest<CHARACTERMAKEINFO> creation = new(game.PendingRequests, "a character's creation");
    private readonly PendingRequest<MSG_DWORD> deletion = new(game.PendingRequests, "a character's deletion");

    public event Action<SEND_CHARSELECT_INFO>? Listed;
    /// <summary>
    /// The number is 0 when the name is accepted, otherwise the code from the refusal.
    /// </summary>
    public event Action<bool, int>? NameChecked;
    public event Action<SEND_CHARSELECT_INFO>? Created;
    public event Action? CreateRefused;
    public event Action<bool, uint>? Deleted;
    public event Action<MSG_CHANNEL_INFO>? Channels;
    public event Action<int>? ChannelsRefused;

    /// <summary>
    /// Null until a list is accepted. MapSession still needs it on entering the world, to compare
    /// the chosen character's name with the hero's.
    /// </summary>
    public SEND_CHARSELECT_INFO? Characters { get; private set; }
    public int ListCount { get; private set; }

    /// <summary>For a new connection.</summary>
    public void Reset()
    {
        // If this stayed true, the next connection's first list would skip StartCipher and its
        // codec would get no cipher.
        enciphered = false;
        Characters = null;
        ListCount = 0;
    }

    public void RequestCharacterList() =>
        Ask(nameof(RequestCharacterList), P.MP_USERCONN_DIRECTCHARACTERLIST_SYN, new MSGBASE());

    public void CheckName(string name) =>
        Ask(nameof(CheckName), P.MP_USERCONN_CHARACTER_NAMECHECK_SYN, new MSG_NAME { Name = name });

    public void CreateCharacter(CHARACTERMAKEINFO info)
    {
        // The wait begins only if the message went out; otherwise a later list would be taken for
        // the success of a creation that was never requested.
        if (Ask(nameof(CreateCharacter), P.MP_USERCONN_CHARACTER_MAKE_SYN, info)) creation.Begin(info, Game.ReplyTimeoutMs);
    }

    public void CreateCharacter(string name, byte sex, byte hair, byte face, ushort weapon, ushort dress, ushort shoes)
    {
        var info = new CHARACTERMAKEINFO { Name = name, SexType = sex, HairType = hair, FaceType = face };
        info.WearedItemIdx[eWearedItem.Weapon] = weapon;
        info.WearedItemIdx[eWearedItem.Dress] = dress;
        info.WearedItemIdx[eWearedItem.Shoes] = shoes;
        CreateCharacter(info);
    }

    public void DeleteCharacter(uint characterId)
    {
        var request = new MSG_DWORD { dwData = characterId };
        if (Ask(nameof(DeleteCharacter), P.MP_USERCONN_CHARACTER_REMOVE_SYN, request)) deletion.Begin(request, Game.ReplyTimeoutMs);
    }

    public void RequestChannels(uint characterId) =>
        Ask(nameof(RequestChannels), P.MP_USERCONN_CHANNELINFO_SYN, new MSGBASE(characterId));

    private bool Ask(string request, int protocol, MSGBASE body) =>
        Game.Require(GameState.CharacterSelect, request) && Game.Send(MP.USERCONN, protocol, body);

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_USERCONN_AGENT_CONNECTSUCCESS: OnHello(); return true;
            case P.MP_USERCONN_CHARACTERLIST_ACK: OnCharacterList(p); return true;
            case P.MP_USERCONN_CHARACTERLIST_NACK:
                Game.Fail("character list refused (unknown user or wrong auth key); the Agent disconnects");
                return true;

            case P.MP_USERCONN_CHARACTER_NAMECHECK_ACK: NameChecked?.Invoke(true, 0); return true;
            case P.MP_USERCONN_CHARACTER_NAMECHECK_NACK: NameChecked?.Invoke(false, p.Read(new MSG_WORD()).wData); return true;
            case P.MP_USERCONN_CHARACTER_MAKE_NACK: OnCreateRefused(); return true;
            // The id is taken from the pending request, not from the packet. As an argument it is
            // evaluated before OnDeleted completes that request; with none pending it is 0.
            case P.MP_USERCONN_CHARACTER_REMOVE_ACK: OnDeleted(true, deletion.Unanswered().FirstOrDefault()?.dwData ?? 0); return true;
            case P.MP_USERCONN_CHARACTER_REMOVE_NACK: OnDeleted(false, p.Read(new MSG_DWORD()).dwData); return true;
            case P.MP_USERCONN_CHANNELINFO_ACK: Channels?.Invoke(p.Read(new MSG_CHANNEL_INFO())); return true;
            case P.MP_USERCONN_CHANNELINFO_NACK: ChannelsRefused?.Invoke(p.Read(new MSG_BYTE()).bData); return true;
            default: return false;
        }
    }

    private void OnHello()
    {
        var ticket = Game.Ticket!;
        // Sent directly, because Ask demands the state that only the answer to this message brings
        // about.
        Game.Send(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_SYN, new MSG_DWORD2 { dwData1 = ticket.UserIdx, dwData2 = ticket.DistAuthKey });
        Game.Await(GameState.WaitCharacterList);
    }

    private void OnCharacterList(Packet p)
    {
        var list = p.Read(new SEND_CHARSELECT_INFO());
        ListCount++;
        // When the cipher can't start, Characters keeps its old value and no event is raised,
        // though ListCount has already risen.
        if (!enciphered && !StartCipher(list)) return;

        Characters = list;
        Game.Dungeon.ResetParty();
        Game.LeaveWorld();
        Game.Settle(GameState.CharacterSelect);

        // Success has no case of its own in Receive: a list that arrives while a creation is
        // pending counts as one. Created is then raised before Listed, with the same list.
        if (creation.CompleteMatching(static _ => true) != null) Created?.Invoke(list);
        Listed?.Invoke(list);
    }

    // From the first list on, everything in both directions is enciphered. Later lists change nothing.
    private bool StartCipher(SEND_CHARSELECT_INFO list)
    {
        var ticket = Game.Ticket!;
        if (!HselKeyExchange.CreateClientStreams(list, ticket.UserIdx, ticket.DistAuthKey, out var send, out var receive, out var error))
        {
            Game.Fail("cannot start the cipher: " + error);
            Game.Close();
            return false;
        }
        // Must follow the reading of the first list, which arrives in plain and supplies input for
        // the keys.
        Game.Connection.Codec.SetCipher(send, receive);
        enciphered = true;
        return true;
    }

    private void OnCreateRefused()
    {
        // Ends the wait, so that the next list isn't announced as a new character.
        creation.CompleteMatching(static _ => true);
        CreateRefused?.Invoke();
    }

    /// <summary>
    /// The second argument is the character's id on success and the refusal's value otherwise.
    /// </summary>
    private void OnDeleted(bool ok, uint idOrCode)
    {
        deletion.CompleteMatching(static _ => true);
        Deleted?.Invoke(ok, idOrCode);
    }
}
