/*
 * Sends chat lines that carry markup, command-like prefixes, line breaks, broken item links and
 * very long text, each as if another player had said it, and checks that the chat shows them as
 * plain text. One fixture serves the whole list. Signals, notices and logged exceptions add up
 * over the run, so they are checked once, after the loop.
 */
using VQ.Game.Tests.Sync;
using VQ.Net;

namespace VQ.Game.Tests.Chat;

public class HostileTextTests
{
    private static readonly string[] texts =
    [
        "<color=red>red</color><size=900>big",
        "@GMROAR@the server is closing",
        "@MRHT@1|2",
        "[EVENT RANK] 1. Friend",
        "one\n[Leader]: two\r\u0085",
        "~u8:กกก",
        "ItemDBIdx:99999999999999999999ก๚-99999999999999999999",
        "ItemDBIdx:๚",
        "%s %n {0} ^e^n &99&07&",
        new('\u0E48', 127),
        new('W', 127),
    ];

    [Fact]
    public async Task Text_from_other_players_is_never_interpreted()
    {
        await using var fixture = new MultiplayerFixture();
        var friend = fixture.AddFriend("Friend");
        var hub = GameSystems.I!;
        fixture.Client.Until(() => hub.Visible, "the chat");
        var signals = 0;
        fixture.Game.Chat.FeatureSignal += signal => signals += texts.Any(signal.Contains) ? 1 : 0; // the check-in has its own signals
        hub.ChatUi.OpenInput();

        foreach (var text in texts)
        {
            // Without this, rows left by the previous text could satisfy the checks for the
            // present one.
            hub.ChatUi.Clear();
            var line = new TESTMSG { dwObjectID = friend.HeroId, Msg = text }; // also what the local server would not carry
            fixture.Game.OnPacket(new Packet(PacketBuilder.Build(MP.CHAT, P.MP_CHAT_ALL, line)));
            fixture.Client.Frames(2);

            List<Label> shown = [];
            Boot.Root!.Find("Chat/chat/log")!.All(shown);
            shown.RemoveAll(row => row.Text.Length == 0);
            Assert.NotEmpty(shown);
            Assert.All(shown, row => Assert.Equal(ChatRules.Color(ChatClass.General), row.Color));
            Boot.Root.Find("Chat/chat/balloons")!.All(shown);
            Assert.All(shown, label => Assert.False(label.Rich || label.Text.Contains('\n')
                || label.Text.Length > ChatRules.ListLineBytes));
        }
        Assert.Equal((0, 0), (signals, hub.ChatUi.NoticeCount));
        Assert.DoesNotContain("Exception", fixture.Client.LogText);
    }
}
