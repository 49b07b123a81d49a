/*
 * Checks how the character list and the two ticket numbers alter the cipher keys a server sends,
 * and how the client builds its two streams from the result. CorrectKeys works out the altered
 * keys, and CreateClientStreams turns them into a sending and a receiving stream.
 */
using Xunit;

namespace VQ.Net.Tests;

public class HselKeyExchangeTests
{
    private static SEND_CHARSELECT_INFO List(int characters)
    {
        var list = new SEND_CHARSELECT_INFO { CharNum = characters };
        foreach (var init in new[] { list.eninit, list.deinit })
        {
            init.iDesCount = 1;
            init.iEncryptType = HselStream.ENCRYPTTYPE_4;
            init.Keys.iLeftKey = 1000;
            init.Keys.iRightKey = 2000;
            init.Keys.iMiddleKey = 3000;
            init.Keys.iRightMultiGab = 4000;
            init.Keys.iMiddlePlusGab = 5000;
        }
        // All four places are filled whatever CharNum says, so the count alone decides how many
        // are mixed in. The ids leave 10, 11, 12 and 13 modulo 251.
        for (var i = 0; i < 4; i++)
        {
            list.BaseObjectInfo[i].dwObjectID = (uint)(251 * 9 + 10 + i);
            list.ChrTotalInfo[i].Level = 100;
            list.ChrTotalInfo[i].LoginMapNum = 17;
            list.ChrTotalInfo[i].Gender = 1;
        }
        return list;
    }

    // With the test's deployment: 7 is added to each level, ids count modulo 251, maps by 3; the masks are 63 and 31.
    [Theory]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(-1, 0, 0, 0, 0)]
    [InlineData(2, 214, 21, 10, 2)]
    [InlineData(9, 428, 46, 20, 4)]    // a list holds four
    public void Characters_and_ticket_are_mixed_into_the_keys(int characters, int level, int id, int map, int gender)
    {
        // For two characters the sums are 2 * (100 + 7) = 214 for levels, 10 + 11 = 21 for ids, 2
        // * (17 / 3) = 10 for maps and 2 for genders. The ticket parts are 0xFFFF under each mask,
        // 63 and 31, and count even without characters.
        var list = List(characters);
        HselKeyExchange.CorrectKeys(list, 0xFFFF, 0xFFFF, out var eninit, out var deinit);

        Assert.Equal((1000 - id, 2000, 3000), (eninit.Keys.iLeftKey, eninit.Keys.iRightKey, eninit.Keys.iMiddleKey));
        Assert.Equal((4000 - level, 5000 + 63), (eninit.Keys.iRightMultiGab, eninit.Keys.iMiddlePlusGab));
        Assert.Equal((1000, 2000 - map, 3000 + 31), (deinit.Keys.iLeftKey, deinit.Keys.iRightKey, deinit.Keys.iMiddleKey));
        Assert.Equal((4000, 5000 - gender), (deinit.Keys.iRightMultiGab, deinit.Keys.iMiddlePlusGab));
        // The list itself keeps its keys; only the results are altered.
        Assert.Equal(5000, list.eninit.Keys.iMiddlePlusGab);
    }

    [Fact]
    public void The_client_sends_with_what_the_server_deciphers_with()
    {
        var list = List(1);
        // Giving the two sets different types shows which is which: the client sends with deinit
        // and receives with eninit.
        list.deinit.iEncryptType = HselStream.ENCRYPTTYPE_1;
        Assert.True(HselKeyExchange.CreateClientStreams(list, 1, 2, out var send, out var receive, out _));
        Assert.Equal((1, 4), (send!.EncryptType, receive!.EncryptType));

        list.eninit.iDesCount = 3;
        Assert.False(HselKeyExchange.CreateClientStreams(list, 1, 2, out send, out receive, out var error));
        // One unusable set leaves both streams null, so no half-working pair comes back.
        Assert.Equal((null, null), (send, receive));
        Assert.Equal("eninit: unsupported HSEL iDesCount 3 (only single pass is implemented)", error);
    }
}
