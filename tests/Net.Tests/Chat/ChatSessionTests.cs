/*
 * Feeds server messages to a client in the world and checks which chat lines, notices and state
 * come out. The constructor makes a second character, Mei, known and then collects the lines that
 * Chat raises, so each test starts with an empty list. Time moves only where a test raises Now,
 * and messages the client sends are read back with Next.
 */
using Xunit;

namespace VQ.Net.Tests;

public class ChatSessionTests : GameTest
{
    private const uint Other = 9;

    private readonly List<ChatLine> lines = [];

    public ChatSessionTests()
    {
        EnterWorld();
        // Without this the sender would be a stranger, whose lines are hidden, and there would be
        // no name to show before the text.
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_ADD, new SEND_CHARACTER_TOTALINFO
        {
            BaseObjectInfo = new() { dwObjectID = Other, ObjectName = "Mei" },
        });
        Client.Chat.Line += lines.Add;
    }

    private ChatSession Chat => Client.Chat;

    /// <summary>
    /// The limit is 127 bytes. A Thai letter takes one, so 127 fit and 128 do not. Text outside the
    /// Thai code page travels as UTF-8 behind the mark "~u8:": 41 × 3 + 4 = 127 fits, 31 × 4 + 4 =
    /// 128 does not. Text that itself looks like the mark must also survive the round trip.
    /// </summary>
    [Theory]
    [InlineData("ก", 127, true)]
    [InlineData("ก", 128, false)]
    [InlineData("?", 127, true)]
    [InlineData("你", 41, true)]
    [InlineData("😀", 31, false)]
    [InlineData("~u8:", 1, true)]
    public void Text_that_fits_a_message_arrives_unchanged(string piece, int times, bool fits)
    {
        var text = string.Concat(Enumerable.Repeat(piece, times));
        Assert.Equal(fits, PlayerChatText.TryPack(text, out var wire));
        if (!fits) return;
        Tell(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { dwObjectID = Other, Msg = wire });
        Assert.Equal((text, "[Mei]: " + text), (lines.Single().Text, lines[0].Line));
    }

    [Fact]
    public void Broken_packing_is_neither_sent_nor_unpacked()
    {
        // Half a surrogate pair has no valid UTF-8 form, so packing fails. On the way in, a marked
        // text that cannot be unpacked is kept as it came.
        Assert.False(PlayerChatText.TryPack("\uD83D", out _));
        Assert.All(new[] { "~u8:กก", "~u8:a\tb" }, wire => Assert.Equal(wire, PlayerChatText.Unpack(wire)));
    }

    [Fact]
    public void Repeats_and_strangers_are_hidden_but_not_a_game_master()
    {
        var line = new TESTMSG { dwObjectID = Other, Msg = "hi" };
        // The line arrives at 0, 299 and 300 after the first. The second is hidden and the third
        // shown, so the span runs from the last line shown, not from the hidden repeat. The second
        // hidden line is the stranger's, 404.
        foreach (var wait in new[] { 0, 299, 1 })
        {
            Now += wait;
            Tell(MP.CHAT, P.MP_CHAT_ALL, line);
        }
        Tell(MP.CHAT, P.MP_CHAT_GM, line);
        Tell(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { dwObjectID = 404, Msg = "who" });
        Assert.Equal([ChatClass.General, ChatClass.General, ChatClass.GmChat], lines.Select(l => l.Class));
        Assert.Equal(2, Chat.Hidden);
    }

    [Fact]
    public void Whisper_partners_keep_their_order_and_following_is_no_whisper()
    {
        string? follower = null;
        Chat.FollowNotice += name => follower = name;
        Chat.Whisper("A", "1");
        Assert.Null(Chat.CycleWhisper("/", up: true));
        Chat.Whisper("B", "2");
        Chat.Whisper("C", "3");
        Tell(MP.CHAT, P.MP_CHAT_WHISPER, new MSG_CHAT { Name = "B", Msg = "yes?" });
        Tell(MP.CHAT, P.MP_CHAT_WHISPER, new MSG_CHAT { Name = "D", Msg = " 83689" });

        Assert.Equal(["C", "A", "", "B", ""], Chat.WhisperList);
        Assert.Equal(("From B: yes?", "D"), (lines.Single().Line, follower));
        // Starting from C, going up passes A, skips the blank, gives B, then wraps round to C;
        // going down wraps back to B. Blank slots stay in the list but are never offered.
        Assert.Equal(["/A ", "/B ", "/C ", "/B "], new[] { true, true, true, false }.Select(up => Chat.CycleWhisper("/x", up)));
        Assert.Null(Chat.CycleWhisper("x", up: true));
    }

    /// <summary>
    /// A field that cannot be used becomes 0 or false instead of stopping the marker: 70000 is
    /// beyond 16 bits, x is no number. The sender's id in the result proves that the event was
    /// raised even then.
    /// </summary>
    [Theory]
    [InlineData("@PTMAP@17|1|3", 17, true, 3)]
    [InlineData("@PTMAP@70000|0", 0, false, 0)]
    [InlineData("@PTMAP@x||100", 0, false, 0)]
    public void A_party_marker_is_read_and_not_shown(string text, int map, bool ask, int channel)
    {
        (uint, int, bool, int) heard = default;
        Chat.PartyMapMarker += (a, b, c, d) => heard = (a, b, c, d);
        Tell(MP.CHAT, P.MP_CHAT_PARTY, new MSG_CHAT_WITH_SENDERID { dwSenderID = Other, Msg = text });
        Assert.Equal((Other, map, ask, channel), heard);
        Assert.Empty(lines);
    }

    [Fact]
    public void A_party_line_names_the_members_and_ends_with_its_text()
    {
        Chat.Party("go", [0, 5, 0, 6]);
        var sent = Next()!;
        // Zeros are dropped and the ids close up at the front of seven slots, which make up the 28
        // bytes below. The final 3 covers the two letters and one byte more, so the text's unused
        // room is not sent.
        Assert.Equal([5u, 6, 0, 0, 0, 0, 0], sent.Read(new SEND_PARTY_CHAT()).MemberID);
        Assert.Equal(Framing.BaseSize + 28 + 1 + 17 + 3, sent.Length);
    }

    [Fact]
    public void Announcements_need_their_key_or_their_length()
    {
        var events = 0;
        Chat.ServerEvent += _ => events++;
        Tell(MP.CLIENT, P.MP_CLIENT_SECOND_SYN, 430);
        Tell(MP.CLIENT, P.MP_CLIENT_SECOND_SYN, new MSG_CHAT_WORD2());
        foreach (var key in new ushort[] { 555, 777, Map, Map + 1 })
        {
            var message = PacketBuilder.Build(MP.CLIENT, P.MP_CLIENT_MSG_SYN, new TESTMSG { Msg = $"{key}" });
            // The key sits in the packet's header, so the packet is built by hand. Each text
            // repeats its key, which shows who passed: 555, 777 and the current map, 17, but not
            // 18.
            BitConverter.TryWriteBytes(message.AsSpan(MsgHeader.CyptKey), key);
            Client.OnPacket(new(message));
        }
        Assert.Equal(1, events);
        Assert.Equal(["555", "777", "17"], lines.Select(l => l.Line));
    }

    [Fact]
    public void A_ban_outlasts_a_map_change_but_does_not_pass_to_another_character()
    {
        // The time is larger than 32 bits can hold, so it must stay a 64-bit value throughout.
        // Loading the same hero keeps it; another object id clears it.
        Tell(MP.CHAT, P.MP_CHAT_FORBIDCHAT, new stTime64t { time64t = 5_000_000_000 });
        Chat.Load(Hero());
        Assert.Equal(5_000_000_000, Chat.MutedUntil);
        Chat.Load(new() { BaseObjectInfo = new() { dwObjectID = HeroId + 1 } });
        Assert.Equal(0, Chat.MutedUntil);
    }
}
