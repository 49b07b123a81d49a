/*
 * Feeds the client raw CHEAT answers and checks what it makes of them: console lines, a moved
 * hero, a change of map, received items, or rights for the web tool. ConsoleLines serves the
 * console tests: it subscribes to CheatLine, lets the server speak through Tell, and returns the
 * lines that came out. Where the client has to speak, ExpectMessage reads its message. The
 * merchant test needs no world, since BobusangLines is a static formatter.
 */
using Xunit;

namespace VQ.Net.Tests;

/// <summary>What a game master's console and tool make of the server's answers.</summary>
public class GmTests : GameTest
{
    /// <summary>
    /// Renders a line as its class and then the text or, if there is a message number, that number
    /// with its arguments, such as "24 434()". The handler stays subscribed but fills its own
    /// call's list, so a second call in one test still returns just its own lines.
    /// </summary>
    private string[] ConsoleLines(int protocol, int length, params object[] body)
    {
        var lines = new List<string>();
        Client.CheatLine += (cls, msg, text, args) => lines.Add($"{cls} {(msg == 0 ? text : msg + "(" + string.Join(",", args) + ")")}");
        Tell(MP.CHEAT, protocol, length, body);
        return [.. lines];
    }

    /// <summary>
    /// A length is 105 plus the body: one uint gives 109, three give 117. A null line means
    /// silence. Some values are scaled for display: friendship 4500000 is shown as 45 (divided by
    /// 100000), and 12345 and 99 in the map answer become 123 and 0 (whole division by 100).
    /// </summary>
    public static TheoryData<int, int, object[], string?> Answers => new()
    {
        { P.MP_CHEAT_LIFE_ACK, 113, [0u], null },
        { P.MP_CHEAT_AGENTCHECK_ACK, 109, [0u], "23 CHEAT_AGENT_ACK!" },
        { P.MP_CHEAT_BANCHARACTER_ACK, 109, [HeroId], "24 436()" },
        { P.MP_CHEAT_BANCHARACTER_ACK, 109, [0u], null }, // another hero's
        { P.MP_CHEAT_FORBID_NONTARGET, 109, [0u], "34 Does not exist in forbid-chat-list" },
        { P.MP_CHEAT_PET_FRIENDSHIP_NACK, 113, [0u, 1u], "23 There is No Summoned Pet" },
        { P.MP_CHEAT_PET_SELECTED_FRIENDSHIP_ACK, 117, [0u, 4500000u, 9900000u], "23 TargetPet'sFriendship has changed from 45 to 99" },
        { P.MP_CHEAT_PET_SELECTED_FRIENDSHIP_NACK, 117, [0u, 0u, 16777211u], "23 There is No Summoned Pet" },
        { P.MP_CHEAT_BOBUSANG_LEAVE_NACK, 113, [0u, 999u], "23 [LeaveBobusang] Request failed : Map Num is not valiable" },
        { P.MP_CHEAT_BOBUSANG_ONOFF_ACK, 109, [0u], "23 BOBUSNAG is DEACTIVED.." },
        { P.MP_CHEAT_ITEMLIMIT_ACK, 121, [0u, 2u, 8001u, 5u], "23 ตั้งจำนวนจำกัดของไอเทม [8001] เป็น 5 ชิ้นแล้ว" },
        { P.MP_CHEAT_ITEMLIMIT_ACK, 121, [0u, 1u, 8001u, 0u], "23 ปิดอีเวนต์ของไอเทม [8001] แล้ว" },
        { P.MP_CHEAT_AUTONOTE_SETTING_ACK, 117, [0u, 3u, 15u], "23 ตั้งเวลาใช้ซ้ำบันทึกผู้ต้องสงสัยเป็น 15 นาทีแล้ว" },
        { P.MP_CHEAT_EVENTMAP_RESULT, 128, [1u, "พยัคฆ์", (ushort)3], "23 716(3,พยัคฆ์)" },
        { P.MP_CHEAT_WHEREIS_MAPSERVER_ACK, 116, [HeroId, (ushort)17, (byte)2, (ushort)12345, (ushort)99], "24 431(17,2,123,0)" },
        { P.MP_CHEAT_WHEREIS_NACK, 109, [HeroId], "24 434()" },
    };

    [Theory]
    [MemberData(nameof(Answers))]
    public void The_console_says(int protocol, int length, object[] body, string? line)
    {
        EnterWorld();
        Assert.Equal(line == null ? [] : [line], ConsoleLines(protocol, length, body));
    }

    [Fact]
    public void A_party_has_seven_lines_and_a_short_answer_none()
    {
        EnterWorld();
        // One byte under 352 the answer is dropped whole. At 352 the body below fills just the
        // first line; the rest reads as zero, and an empty name is shown as !!!.
        Assert.Empty(ConsoleLines(P.MP_CHEAT_PARTYINFO_ACK, 351));
        var lines = ConsoleLines(P.MP_CHEAT_PARTYINFO_ACK, 352, 0u, 0u, (byte)0, 8u, -1, (byte)4, (ushort)0, "หงส์", (ushort)30);
        Assert.Equal(7, lines.Length);
        Assert.Equal("23 หงส์, 30, -1, 4", lines[0]);
        Assert.Equal("23 !!!, 0, 0, 0", lines[6]);
    }

    [Theory]
    [InlineData(0, "○")]
    [InlineData(2, "●")]
    [InlineData(7, "◁")]
    [InlineData(31, "")]
    [InlineData(-1, "□")]
    public void The_merchant_is_reported(int state, string word)
    {
        // Year from bit 28, month from 24, day from 18, hour from 12, minute from 6. The arguments
        // 2, 10 and 0 below count from zero and come out as channel 3, position 11 and sale 1,
        // while map 6 stays 6.
        var time = 3u << 28 | 12u << 24 | 31u << 18 | 9u << 12 | 5u << 6;
        Assert.Equal(
            [
                $"[ CUR]  3 Channel BOBUSANG {word} MAP: 6 POS:11 SELL: 1",
                "APPEARANCE   :  3Y/12M/31D/ 9H/ 5N",
                "DISAPPEARANCE:  0Y/ 0M/ 0D/ 0H/ 0N",
            ],
            GameClient.BobusangLines("CUR", 6, 2, time, 0, 10, 0, state));
    }

    [Fact]
    public void A_game_master_is_taken_to_another_map()
    {
        EnterWorld();
        Tell(MP.CHEAT, P.MP_CHEAT_MOVE_ACK, 117, HeroId, 0u, (ushort)700, (ushort)800);
        Assert.Equal("(700,800)", Client.World!.Position.ToString());
        Tell(MP.CHEAT, P.MP_CHEAT_CHANGEMAP_ACK, 111, HeroId, (ushort)33);
        Assert.Equal(33u, ExpectMessage(MP.USERCONN, P.MP_USERCONN_GAMEIN_SYN, new MSG_DWORD3()).dwData2);
        Assert.Equal(GameState.EnteringWorld, Client.State);
    }

    [Fact]
    public void Items_are_handed_over_only_when_all_are_there()
    {
        EnterWorld();
        var gift = new ITEMOBTAINARRAY { dwObjectID = HeroId, ItemInfo = [new ITEMBASE { dwDBIdx = 4, Position = 7 }] };
        // The message announces one item but is too short to hold it, so place 7 stays empty until
        // the complete array arrives.
        Tell(MP.CHEAT, P.MP_CHEAT_ITEM_ACK, 120 + 85, HeroId, 0u, (byte)1);
        Assert.Null(Client.Items.At(7));
        Tell(MP.CHEAT, P.MP_CHEAT_ITEM_ACK, gift);
        Assert.NotNull(Client.Items.At(7));
    }

    [Fact]
    public void The_tool_asks_only_when_it_is_on_and_its_rights_are_the_accounts()
    {
        EnterWorld();
        Assert.False(Client.RequestWebGm());
        // The switch is static and so shared with other tests in the process; the finally block
        // turns it off even when the assertion fails.
        GameClient.GmToolEnabled = true;
        try
        {
            Assert.True(Client.RequestWebGm("หงส์"));
        }
        finally
        {
            GameClient.GmToolEnabled = false;
        }
        Assert.Equal("หงส์", ExpectMessage(MP.CHEAT, 241, new MSG_NAME()).Name);

        // One client gets the three levels in turn, so a later answer must also take back what
        // level 1 had granted.
        foreach (var (level, ready) in new[] { ((byte)1, true), ((byte)2, false), ((byte)4, false) })
        {
            Tell(MP.CHEAT, 243, 110, HeroId, level);
            Assert.Equal(ready, Client.WebGmCommandsReady);
        }
    }
}
