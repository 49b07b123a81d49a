namespace VQ.Net;

// The agent's hello, the character list with the cipher's keys, and the answers of the character screen.
public sealed partial class GameClient
{
    private bool _keysSet;       // the cipher runs on this connection
    private bool _pendingCreate; // a creation was sent
    private uint _pendingDelete; // the character whose deletion was sent, 0 for none

    public SEND_CHARSELECT_INFO? Characters { get; private set; }
    /// <summary>Lists received since <see cref="Connect"/>.</summary>
    public int CharacterListCount { get; private set; }

    private void OnHello()
    {
        _conn.Send(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_SYN,
            new MSG_DWORD2 { dwData1 = Ticket!.UserIdx, dwData2 = Ticket.DistAuthKey });
        Await(GameState.WaitCharacterList);
    }

    private void OnCharacterList(Packet p)
    {
        var list = p.Read(new SEND_CHARSELECT_INFO());
        CharacterListCount++;
        if (!_keysSet && !StartCipher(list)) return;

        Characters = list;
        Dungeon.ResetParty();
        World = null;
        Settle(GameState.CharacterSelect);

        if (_pendingCreate)
        {
            _pendingCreate = false;
            CharacterCreated?.Invoke(list);
        }
        CharacterListReceived?.Invoke(list);
    }

    // From the first list on, everything in both directions is enciphered. Later lists change nothing.
    private bool StartCipher(SEND_CHARSELECT_INFO list)
    {
        if (!HselKeyExchange.CreateClientStreams(list, Ticket!.UserIdx, Ticket.DistAuthKey,
            out var send, out var receive, out var error))
        {
            Fail("cannot start the cipher: " + error);
            _conn.Close();
            return false;
        }
        _conn.Codec.SetCipher(send, receive);
        _keysSet = true;
        return true;
    }

    private void OnCreateRefused()
    {
        _pendingCreate = false;
        CharacterCreateFailed?.Invoke();
    }

    private void OnDeleted(bool ok, uint idOrCode)
    {
        _pendingDelete = 0;
        CharacterDeleteCompleted?.Invoke(ok, idOrCode);
    }

    private void OnCharacterSelected(Packet p)
    {
        _mapNum = p.Read(new MSG_BYTE()).bData;
        if (State == GameState.WaitCharacterSelect) RequestGameIn();
    }

    private void OnCharacterSelectRefused()
    {
        if (State != GameState.WaitCharacterSelect) return;
        Settle(GameState.CharacterSelect);
        CharacterSelectFailed?.Invoke();
    }
}
