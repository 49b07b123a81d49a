/*
 * Checks the table that turns a category and a protocol number into a message name, first with
 * single cases and then as a whole against the constants of P, which are read by reflection.
 */
using Xunit;

namespace VQ.Net.Tests;

public class ProtoNamesTests
{
    /// <summary>
    /// A message travels with one byte for its protocol, so 273 shares place 17 (273 - 256), and
    /// 256 and 512 share place 0. A number outside 0 to 255, or a place without a name, gives the
    /// category and the number with a slash between them.
    /// </summary>
    [Theory]
    [InlineData(5, 17, "MP_ITEM_MOVE_SYN|MP_ITEM_RESERVED_273")]
    [InlineData(5, 0, "MP_ITEM_TOTALINFO_LOCAL|MP_ITEM_RESERVED_256|MP_ITEM_PROTOCOL_MAX")]
    [InlineData(5, 84, "MP_ITEM_MUNPA_MOVE_NACK|MP_ITEM_SAFE_CHANGE_NACK")]
    [InlineData(5, 257, "MP_ITEM/257")]
    [InlineData(5, -1, "MP_ITEM/-1")]
    [InlineData(7, 127, "MP_USERCONN_OPTION_ACK")]
    [InlineData(7, 128, "MP_USERCONN/128")]
    [InlineData(11, 9, "MP_CHEAT_MP_SYN")]
    [InlineData(28, 3, "MP_EXCHANGE_APPLY_NACK")]
    [InlineData(79, 7, "M_SHITU_ADD_DENY_ACK")]
    [InlineData(82, 3, "MP_GUILDWAR/3")]
    [InlineData(85, 10, "MP_MALLLIST/10")]
    [InlineData(85, 51, "MP_MALLLIST_ACK")]
    [InlineData(86, 0, "MP_MAX/0")]
    [InlineData(87, 0, "MP_?87/0")]
    [InlineData(-3, 5, "MP_?-3/5")]
    public void Name_of_a_message(int category, int protocol, string expected) =>
        Assert.Equal(expected, ProtoNames.Protocol(category, protocol));

    [Fact]
    public void Names_and_constants_agree()
    {
        var slots = from category in Enumerable.Range(0, MP.MAX + 1)
                    from protocol in Enumerable.Range(0, 256)
                    let name = ProtoNames.Protocol(category, protocol)
                    where !name.Contains('/')
                    select (protocol, names: name.Split('|'));
        var named = slots.ToList();
        // GetRawConstantValue works on constants alone, so a public field of P that is not an int
        // constant would make this line throw.
        var constants = typeof(P).GetFields().ToDictionary(f => f.Name, f => (int)f.GetRawConstantValue()!);

        // The servers' own numbers of messages and of places that these share.
        Assert.Equal((2232, 2198), (constants.Count, named.Count));
        // This finds a constant that has no name in the table; a name that has no constant fails
        // in the lookup on the next line.
        Assert.Equal(constants.Count, named.Sum(s => s.names.Length));
        Assert.All(named, s => Assert.All(s.names, n => Assert.Equal(s.protocol, P.Wire(constants[n]))));
        Assert.Equal((257, 512, 25), (P.MP_ITEM_SAFE_LOCK_SYN, P.MP_ITEM_PROTOCOL_MAX, P.MP_ITEM_PLATINUM_MONEY));
    }
}
