/*
 * Sends the requests of the character screen: the list, name checks, creating, deleting, channels
 * and the final selection. Each method first checks the state. What a later answer needs, such as
 * the character being deleted or the chosen channel, is remembered here, and only SelectCharacter
 * moves the client on to a waiting state.
 */
namespace VQ.Net;

// What the character screen asks for. Each is allowed only while a character list is held.
public sealed partial class GameClient
{
    public void RequestCharacterList()
    {
        if (!Require(GameState.CharacterSelect, nameof(RequestCharacterList))) return;
        _conn.Send(MP.USERCONN, P.MP_USERCONN_DIRECTCHARACTERLIST_SYN, new MSGBASE());
    }

    public void CheckName(string name)
    {
        if (!Require(GameState.CharacterSelect, nameof(CheckName))) return;
        _conn.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_NAMECHECK_SYN, new MSG_NAME { Name = name });
    }

    public void CreateCharacter(CHARACTERMAKEINFO info)
    {
        if (!Require(GameState.CharacterSelect, nameof(CreateCharacter))) return;
        // Holds whether the request really went out, so a failed send leaves nothing pending.
        _pendingCreate = _conn.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_MAKE_SYN, info);
    }

    /// <summary>
    /// Only fills the record; the state check and the sending happen in the other overload.
    /// </summary>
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
        if (!Require(GameState.CharacterSelect, nameof(DeleteCharacter))) return;
        // Remembered only after a successful send, because the server's confirmation is matched to
        // this id.
        if (_conn.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_REMOVE_SYN, new MSG_DWORD { dwData = characterId }))
            _pendingDelete = characterId;
    }

    public void RequestChannels(uint characterId)
    {
        if (!Require(GameState.CharacterSelect, nameof(RequestChannels))) return;
        _conn.Send(MP.USERCONN, P.MP_USERCONN_CHANNELINFO_SYN, new MSGBASE(characterId));
    }

    /// <param name="channel">From 0.</param>
    public void SelectCharacter(uint characterId, int channel)
    {
        if (!Require(GameState.CharacterSelect, nameof(SelectCharacter))) return;
        var m = new MSG_WORD { dwObjectID = characterId, wData = (ushort)channel };
        // Nothing below may change if the send fails, or the client would wait for an answer to a
        // question never asked.
        if (!_conn.Send(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_SYN, m)) return;
        _selectedCharId = characterId;
        _channel = channel;
        // A channel left over from an unfinished map change would otherwise override this choice
        // at the next one.
        _requestedMapChannel = null;
        Await(GameState.WaitCharacterSelect);
    }
}
