/*
 * Sorts the account and connection messages and calls the handler for each, from the greeting and
 * the character list through entering a map to objects appearing and dying. A case that breaks
 * reports the message as handled; an unknown number returns false, so that the caller can tell.
 * Small answers are raised as events right here, while those that move the client's state or
 * change the world go to methods of their own.
 */
namespace VQ.Net;

// Account and connection messages: one line for each, the work in the files beside this one.
public sealed partial class GameClient
{
    private bool OnUserConn(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_USERCONN_AGENT_CONNECTSUCCESS: OnHello(); break;
            case P.MP_USERCONN_CHARACTERLIST_NACK:
                Fail("character list refused (unknown user or wrong auth key); the Agent disconnects");
                break;
            case P.MP_USERCONN_CHARACTERLIST_ACK: OnCharacterList(p); break;
            // The server's check is answered at once and touches no state.
            case P.MP_USERCONN_CONNECTION_CHECK: _conn.Send(MP.USERCONN, P.MP_USERCONN_CONNECTION_CHECK_OK, new MSGBASE()); break;
            case P.MP_USERCONN_DISCONNECTED_BY_OVERLAPLOGIN:
                Fail("this account was logged in from somewhere else (MP_USERCONN_DISCONNECTED_BY_OVERLAPLOGIN)");
                break;
            case P.MP_USERCONN_GETSERVERTIME_ACK: OnServerTime(p); break;

            case P.MP_USERCONN_CHARACTERSELECT_ACK: OnCharacterSelected(p); break;
            case P.MP_USERCONN_CHARACTERSELECT_NACK: OnCharacterSelectRefused(); break;
            // Success carries no code, so 0 is passed; a refusal passes the server's own.
            case P.MP_USERCONN_CHARACTER_NAMECHECK_ACK: NameCheckCompleted?.Invoke(true, 0); break;
            case P.MP_USERCONN_CHARACTER_NAMECHECK_NACK: NameCheckCompleted?.Invoke(false, p.Read(new MSG_WORD()).wData); break;
            case P.MP_USERCONN_CHARACTER_MAKE_NACK: OnCreateRefused(); break;
            // The success answer is not read for an id: the character is the one remembered when
            // the request was sent. A refusal carries a code in its place.
            case P.MP_USERCONN_CHARACTER_REMOVE_ACK: OnDeleted(true, _pendingDelete); break;
            case P.MP_USERCONN_CHARACTER_REMOVE_NACK: OnDeleted(false, p.Read(new MSG_DWORD()).dwData); break;
            case P.MP_USERCONN_CHANNELINFO_ACK: ChannelListReceived?.Invoke(p.Read(new MSG_CHANNEL_INFO())); break;
            case P.MP_USERCONN_CHANNELINFO_NACK: ChannelListFailed?.Invoke(p.Read(new MSG_BYTE()).bData); break;

            case P.MP_USERCONN_GAMEIN_ACK: OnGameIn(p); break;
            case P.MP_USERCONN_GAMEIN_NACK: OnGameInRefused(); break;
            case P.MP_USERCONN_GRIDINIT: OnGridInit(); break;
            case P.MP_USERCONN_MAPDESC: OnMapDesc(p.Read(new MSG_WORD2())); break;
            // The only case that returns its handler's result, since OnMapChange turns down a
            // packet that is too short to hold the map.
            case P.MP_USERCONN_CHANGEMAP_ACK or P.MP_USERCONN_CHEAT_CHANGEMAP_ACK: return OnMapChange(p);
            case P.MP_USERCONN_CHANGEMAP_NACK: OnMapChangeRefused(); break;
            case P.MP_USERCONN_BACKTOCHARSEL_ACK: BackToSelectAcks++; break; // the list that follows moves the state
            case P.MP_USERCONN_BACKTOCHARSEL_NACK: OnBackToSelectRefused(); break;

            case P.MP_USERCONN_CHARACTER_ADD: OnPlayerAdd(p); break;
            case P.MP_USERCONN_PET_ADD: OnPetAdd(p); break;
            case P.MP_USERCONN_MONSTER_ADD: OnMonsterAdd(p, WorldObjectKind.Monster); break;
            // Bosses use the same record as ordinary monsters; only the kind tells them apart
            // afterwards.
            case P.MP_USERCONN_BOSSMONSTER_ADD: OnMonsterAdd(p, WorldObjectKind.BossMonster); break;
            case P.MP_USERCONN_NPC_ADD: OnNpcAdd(p); break;
            // The id is taken from the body, not from the header.
            case P.MP_USERCONN_OBJECT_REMOVE: OnObjectRemove(p.Read(_dword).dwData); break;
            case P.MP_USERCONN_CHARACTER_DIE or P.MP_USERCONN_MONSTER_DIE: OnDeath(p); break;

            default: return false;
        }
        return true;
    }
}
