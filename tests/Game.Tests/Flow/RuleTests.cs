/*
 * Checks rules that need no running client: which character names are accepted, how codes and
 * sizes become text, and how server entries are read. Each test passes fixed input to static
 * methods and compares the result, so the tests share no state and need no order.
 */
using VQ.Net;

namespace VQ.Game.Tests.Flow;

public sealed class RuleTests
{
    /// <summary>
    /// Null means the name is accepted. Thai marks count towards the length: น, ั and ก make three
    /// characters and are refused, a tone mark makes four and passes. Seventeen characters get the
    /// same refusal as three.
    /// </summary>
    [Theory]
    [InlineData("Wanderer", null)]
    [InlineData("นัก่", null)] // three letters and a tone mark
    [InlineData("นัก", Txt.NameShort)]
    [InlineData("seventeenLetters1", Txt.NameShort)]
    [InlineData("two words", Txt.NameInvalid)]
    [InlineData("naïve", Txt.NameInvalid)]
    [InlineData("", Txt.NameEmpty)]
    public void A_characters_name_is_checked_before_the_server_sees_it(string name, string? refusal) =>
        Assert.Equal(refusal, CharMakeRules.CheckName(name));

    [Fact]
    public void Codes_become_sentences()
    {
        Assert.EndsWith(" 30 นาที", Txt.LoginFailed(LoginError.BlockUserLevel, 30));
        Assert.Equal("เข้าสู่ระบบไม่สำเร็จ (รหัส 0)", Txt.LoginFailed(LoginError.None));
        // An unknown weapon such as -1 falls back to the same line as 8.
        Assert.Equal(("สายมือเปล่า", "สายขวาน", "สายมือเปล่า"), (Txt.WeaponLine(8), Txt.WeaponLine(10), Txt.WeaponLine(-1)));
        // 1,572,864 bytes are 1.5 times 1,048,576.
        Assert.Equal(("0.0", "1.5"), (Txt.Mb(0), Txt.Mb(1_572_864)));
    }

    [Fact]
    public void Unusable_servers_are_left_out_of_the_server_list()
    {
        var list = ServerList.Read("""
            {"servers": [{"name": "Nanju", "host": "play.example", "port": 1}, {"port": 0}, {"host": "other"}, {"port": 70000}, {"host": ""}]}
            """);
        // The third entry lacks a name and a port: its name comes from its place in the file,
        // counting the dropped second entry, and its port becomes 14401.
        Assert.Equal(["Nanju play.example:1", "server 3 other:14401"], list.Servers.Select(s => $"{s.Name} {s.Host}:{s.Port}"));
        Assert.Empty(ServerList.Read("{").Servers);
        Assert.Empty(ServerList.Read(null).Servers);
    }

    /// <summary>
    /// The last colon separates the port, so "::1:5" is host "::1" and port 5. A refused option
    /// gives null, which the test turns into port 0.
    /// </summary>
    [Theory]
    [InlineData("host:14401", "host", 14401)]
    [InlineData("::1:5", "::1", 5)]
    [InlineData("host", null, 0)]
    [InlineData("host:0", null, 0)]
    [InlineData("host:+5", null, 0)]
    [InlineData(":14401", null, 0)]
    public void A_server_can_be_named_at_the_start(string option, string? host, int port)
    {
        var server = ServerList.FromOption(option);
        Assert.Equal((host, port), (server?.Host, server?.Port ?? 0));
    }
}
