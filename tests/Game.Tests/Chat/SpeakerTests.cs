/*
 * Checks whom the chat names as the speaker of a line, and what other players and the server can
 * do to lines, item links and unsent words. Each test runs a client against a local server, mostly
 * with a friend as second player, and reads the chat's nodes under Boot.Root beside the chat
 * objects themselves. What crosses the network shows up some frames later, so the tests wait with
 * Until for an effect before they check or send more. Where the server would not send the needed
 * packet by itself, it is handed to the client directly.
 */
using VQ.Game.Tests.Sync;
using VQ.Net;

namespace VQ.Game.Tests.Chat;

public class SpeakerTests
{
    private const string Words = "my sword is Friend's now";

    [Fact]
    public async Task A_player_can_neither_forge_nor_recall_another_players_lines()
    {
        await using var fixture = new MultiplayerFixture();
        var friend = fixture.AddFriend("Friend");
        var hub = GameSystems.I!;
        fixture.Client.Until(() => hub.Visible, "the chat");
        hub.ChatUi.OpenInput();

        // The second line breaks just before the name in brackets.
        var forged = $"{new string('a', 50)} [Leader]: {Words}";
        Say(fixture.Game.Chat, Words);
        Say(friend.Chat, forged);
        // The friend's line wraps into a row that begins with "[Leader]". That row has no active
        // name area, so Speakers yields two names and not a second "Leader".
        Assert.Equal(["Leader", "Friend"], Speakers());

        // A recall that is ignored gives no sign of its own. The line sent right after it is
        // refused as too fast, and once that answer is here, the recall before it has been dealt
        // with as well.
        var refused = false;
        friend.Chat.TooFast += () => refused = true;
        friend.Chat.Recall(Words);
        friend.Chat.Say("too soon, which tells that the server has read the line before");
        fixture.Client.Until(() => refused, "the server's answer");
        // Moves the clocks on by a second, or the next recall could be refused as too fast too.
        fixture.Client.Skip(1);
        friend.Chat.Recall(forged);
        fixture.Client.Until(() => hub.Lines.ChatLog[^1].Class == ChatClass.Recall, "the recall");
        fixture.Client.Frames(2);
        Assert.Equal(["Leader"], Speakers());
        // Just the recall of the friend's own line left an entry. Had the first one worked on the
        // Leader's words, there would be two.
        Assert.Single(hub.Lines.ChatLog, entry => entry.Class == ChatClass.Recall);

        // Sends a line and returns when the client's chat has received one more than before. The
        // count is read before sending, so a quick answer is not missed. The skipped second keeps
        // the next message from coming too soon.
        void Say(ChatSession speaker, string text)
        {
            var heard = fixture.Game.Chat.Received;
            speaker.Say(text);
            fixture.Client.Until(() => fixture.Game.Chat.Received > heard, "the line");
            fixture.Client.Skip(1);
        }
    }

    [Fact]
    public async Task A_right_click_on_what_somebody_says_opens_their_menu_and_keeps_the_target()
    {
        await using var fixture = new MultiplayerFixture();
        var friend = fixture.AddFriend("Friend");
        var hub = GameSystems.I!;
        fixture.Client.Until(() => hub.Visible, "the chat");
        var asked = "";
        hub.ChatUi.NameClicked = (name, _, _) => asked = name;
        friend.Chat.Say(Words);
        fixture.Client.Until(() => Speakers().Contains("Friend"), "the line");
        // Selected before the click, so that the last check notices if the click changes the
        // target.
        fixture.World.SelectById(friend.HeroId);

        List<Label> rows = [];
        Boot.Root!.Find("Chat/chat/log")!.All(rows);
        var line = rows.Find(row => row.Text.Contains(Words))!.Rt.ScreenRect;
        Input.FeedMouse(new(line.Right - 5, line.Center.Y)); // beside the text
        // Press and release get frames of their own, so that the interface sees both and not just
        // the final state.
        foreach (var down in (bool[])[true, false])
        {
            Input.FeedButton(1, down);
            fixture.Client.Frames(2);
        }
        Assert.Equal(("Friend", friend.HeroId), (asked, fixture.World.SelectedId));
    }

    [Fact]
    public async Task A_link_lasts_only_while_the_server_knows_the_item_as_what_it_is_called()
    {
        await using var fixture = new MultiplayerFixture();
        var friend = fixture.AddFriend("Friend");
        var chat = GameSystems.I!.ChatUi;
        fixture.Client.Until(() => GameSystems.I.Visible, "the chat");
        // The three pairs below are a real item under a wrong kind, an id that the friend's item
        // does not have, and the item as it is.
        var item = friend.Items.All.First();

        // The local server carries no such line, so the client receives the packets directly.
        foreach (var (index, kind) in new[] { (item.Id, item.InfoIdx + 1), (999_999u, item.InfoIdx), (item.Id, item.InfoIdx) })
        {
            var line = new TESTMSG { dwObjectID = friend.HeroId, Msg = ItemLinkText.Make("", index, kind) };
            fixture.Game.OnPacket(new Packet(PacketBuilder.Build(MP.CHAT, P.MP_CHAT_ALL, line)));
            Assert.Equal(index, chat.LastLink);
            // Counted after the link has appeared and before any further frame, so the wait below
            // ends with the answer to this link and not to the one before. LastLink holds the
            // index until then, and falls back to 0 if the pair is wrong.
            var answers = Answers();
            fixture.Client.Until(() => Answers() > answers, "the server's word");
            fixture.Client.Frames(2);
            Assert.Equal((index, kind) == (item.Id, item.InfoIdx) ? index : 0, chat.LastLink);
        }

        // Adds up acceptances and refusals, as either one ends the wait. A message that has not
        // come yet has no statistics and counts as 0.
        int Answers() => new[] { P.MP_ITEMEXT_SELECT_ACK, P.MP_ITEMEXT_SELECT_NACK }
            .Sum(answer => fixture.Game.Stats.Get(MP.ITEMEXT, answer)?.Count ?? 0);
    }

    [Fact]
    public async Task Words_that_the_server_refuses_come_back_into_an_empty_field()
    {
        await using var fixture = new MultiplayerFixture();
        var hub = GameSystems.I!;
        fixture.Client.Until(() => hub.Visible && fixture.Game.Chat.CanSendCommand, "the chat");
        hub.ChatUi.OpenInput();
        // In the first round the field is still empty at the refusal and gets "first try" back. In
        // the second the player has typed "another" since, which must not be overwritten.
        foreach (var (since, after) in new[] { ("", "first try"), ("another", "another") })
        {
            fixture.Client.Skip(2);
            hub.ChatInput.OnChatSubmit("first try");
            Assert.Equal("", hub.ChatUi.InputText);
            hub.ChatUi.SetInput(since, open: false);
            fixture.Client.Until(() => !fixture.Game.Chat.LastWasCommand, "the line");
            fixture.Game.OnPacket(new Packet(PacketBuilder.Build(MP.CHAT, P.MP_CHAT_FASTCHAT, new MSGBASE(fixture.Game.HeroId))));
            Assert.Equal(after, hub.ChatUi.InputText);
        }
    }

    /// <summary>Whose names can be clicked on, oldest first.</summary>
    private static IEnumerable<string> Speakers()
    {
        List<Label> rows = [];
        Boot.Root!.Find("Chat/chat/log")!.All(rows);
        // The log yields its newest row first, hence the reversal. "[Friend] hi" has its first
        // bracket at 7, and 1..7 cuts out "Friend". A row with an active name area must contain
        // that bracket, or the slice throws.
        return rows.Where(row => row.Node.Find("name hit")!.Active).Select(row => row.Text[1..row.Text.IndexOf(']')]).Reverse();
    }
}
