using System.Security.Cryptography;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Sends players the list of their characters. The first list of a connection also starts its cipher.</summary>
public static class CharacterList
{
    public static void Send(Player player) => Send(player, Describe(player));

    /// <param name="key">Key of the login, from which the cipher is derived.</param>
    public static void SendFirst(Player player, Peer peer, uint key)
    {
        var list = Describe(player);
        list.eninit = RandomKeys();
        list.deinit = RandomKeys();
        HselKeyExchange.ComputeMix(list, out var taken, out _, out _, out _);
        list.eninit.Keys.iRightMultiGab += taken; // both sides take it off again: it has to be odd afterwards
        Send(player, list); // the last message that is not encrypted

        HselKeyExchange.CorrectKeys(list, player.Account.Index, key, out var send, out var receive);
        peer.StartCipher(Stream(send), Stream(receive));
    }

    private static void Send(Player player, SEND_CHARSELECT_INFO list) =>
        player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_ACK, list);

    private static SEND_CHARSELECT_INFO Describe(Player player)
    {
        var account = player.Account;
        var list = new SEND_CHARSELECT_INFO { CharNum = account.Characters.Count };
        for (var i = 0; i < account.Characters.Count; i++)
        {
            var character = account.Characters[i];
            list.StandingArrayNum[i] = character.Slot;
            list.BaseObjectInfo[i] = CharacterRecords.Header(account, character);
            list.ChrTotalInfo[i] = CharacterRecords.Looks(character, player.World);
        }
        return list;
    }

    private static HSEL_INITIAL RandomKeys() => new()
    {
        iDesCount = HselStream.DES_SINGLE,
        iEncryptType = HselStream.EncryptTypeFlag(RandomNumberGenerator.GetInt32(1, 5)),
        iSwapFlag = HselStream.SWAP_FLAG_ON,
        Keys = new()
        {
            iLeftKey = AnyNumber(),
            iRightKey = AnyNumber(),
            iMiddleKey = AnyNumber(),
            iTotalKey = AnyNumber(),
            iLeftMultiGab = OddNumber(),
            iRightMultiGab = OddNumber(),
            iMiddleMultiGab = OddNumber(),
            iTotalMultiGab = OddNumber(),
            iLeftPlusGab = AnyNumber(),
            iRightPlusGab = AnyNumber(),
            iMiddlePlusGab = AnyNumber(),
            iTotalPlusGab = AnyNumber(),
        },
    };

    private static int AnyNumber() => RandomNumberGenerator.GetInt32(int.MinValue, int.MaxValue);

    // An even multiplier would wear its key down to a constant within 32 messages.
    private static int OddNumber() => AnyNumber() | 1;

    private static HselStream Stream(HSEL_INITIAL keys) =>
        HselStream.Create(keys, out var error) ?? throw new InvalidOperationException(error);
}
