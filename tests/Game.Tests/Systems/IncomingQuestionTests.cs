/*
 * Plays through what may happen while a question from another player is open: talks, shops, death,
 * a full bag, a gate, a slow server and a change of character. Questions enter through
 * Hub.Incoming or as server packets, and their outcome is read from the answers list, from
 * Incoming.Open or from the game's state. MultiplayerFixture supplies the client and the server,
 * so each test makes it first and runs frames between an act and its check.
 */
using VQ.Game.Tests.Sync;
using VQ.Net;

namespace VQ.Game.Tests;

/// <summary>Questions from other players, while the player does other things.</summary>
public sealed class IncomingQuestionTests
{
    private readonly List<bool> answers = [];

    /// <summary>
    /// The instance is null without the game's services, so this is used after the fixture has been
    /// made.
    /// </summary>
    private static GameSystems Hub => GameSystems.I!;

    [Fact]
    public async Task Only_the_player_answers_another_players_question()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        client.Until(() => Hub.Visible, "the windows");
        // The last touch is put in the middle of the screen before the question comes, so that the
        // check below can tell whether the box keeps clear of the finger.
        var touched = new Vector2(Screen.Width, Screen.Height) / 2;
        Input.FeedTouch(1, TouchPhase.Began, touched);
        Input.FeedTouch(1, TouchPhase.Ended, touched);
        client.Frames(3);
        Hub.Incoming.Ask(this, "will you come?", answers.Add);
        client.Frames(3);
        Assert.False(WindowMover.Find("confirmation")!.Panel.ScreenRect.Contains(touched), "the question opens under the finger");
        var life = fixture.World.Current!.Life;
        (string What, Action Do)[] story =
        [
            ("a talk", () => Hub.Talk.ShowCustom("guide", ["hello"], ["bye"], [Hub.Talk.Close])),
            ("its end", Hub.Talk.OnNpcClose),
            ("the mall", Hub.Shop.OnOpenMall),
            ("its end", Hub.Shop.OnShopClose),
            ("the bag", Hub.ItemUi.ToggleInventory),
            ("death", life.Die),
            ("the choice where to rise", life.ReadyToRevive),
            ("the rising", () => life.OnRevived(new())),
            ("the end of a deal", Hub.Deals.End),
            ("boxes that the game closes", Hub.ItemUi.CloseDialogs),
        ];
        foreach (var (what, act) in story)
        {
            act();
            client.Skip(0.5);
            client.Frames(2);
            // Both halves are needed: a box could vanish without an answer, or answer while it is
            // still shown.
            Assert.True(Hub.Incoming.Open && answers.Count == 0, $"{what} ends the question");
        }

        // A question of the player's own hides it, Escape answers that one, closes the bag next, and only then says no.
        Hub.ItemUi.ToggleInventory();
        // This callback adds true and the other player's question would add false, so the list
        // tells which of the two Escape has answered.
        Hub.ItemUi.AskConfirm("discard?", "yes", "no", null, () => answers.Add(true));
        client.Frames(2);
        Assert.False(Hub.Incoming.Open);
        Press(Key.Escape);
        // The tuple is the incoming question, the bag, and the number of answers. The first Escape
        // answers the player's own question, which brings the hidden one back and leaves the bag
        // open.
        Assert.Equal((true, true, 1), (Hub.Incoming.Open, Hub.ItemUi.InventoryOpen, answers.Count));
        Press(Key.Escape);
        Assert.Equal((true, false, 1), (Hub.Incoming.Open, Hub.ItemUi.InventoryOpen, answers.Count));
        Press(Key.Escape);
        Assert.Equal((false, false), (Hub.Incoming.Open, answers[^1]));

        void Press(Key key)
        {
            // The key stays down for two frames, so that a frame sees the press before the release
            // arrives.
            Input.FeedKey(key, true);
            client.Frames(2);
            Input.FeedKey(key, false);
            client.Skip(0.5);
            client.Frames(2);
        }
    }

    [Fact]
    public async Task A_full_bag_is_told_once_until_there_has_been_room_and_never_over_a_question()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        client.Until(() => Hub.Visible, "the windows");
        Hub.ItemUi.AskConfirm("discard?", "yes", "no", null, () => answers.Add(false));
        // Two alerts arrive while the player's own question is open. They neither answer nor cover
        // it, but the notice is kept: Read finds it once that question has closed, with no further
        // alert.
        LoseFind();
        LoseFind();
        Assert.Equal((true, 0, false), (Hub.ItemUi.ConfirmOpen, answers.Count, Hub.Incoming.Open));
        Hub.ItemUi.CloseConfirm();
        Read();
        // Nothing has left the bag since the notice was read, so this alert stays silent.
        LoseFind();
        Assert.False(Hub.Incoming.Open);

        var items = fixture.Game.Items;
        var held = items.Count;
        Assert.True(items.Discard(items.All.First(item => ItemTable.Of(item.Position) == ItemTable.Inventory).Position));
        // The alert has to wait for the count to drop, or the bag would still be as full as before
        // and the notice would stay away.
        client.Until(() => items.Count < held, "room in the bag");
        LoseFind();
        Read();
        Hub.Bag.FullBag.ExpectAnswer(); // the player sends a gift code
        LoseFind();
        Read();

        // An item that lands in the shop's range shows that there was a free place, so the next
        // alert is told again although the number of items has grown.
        var free = items.FirstFree(ItemTable.ShopInvenStart, ItemTable.ShopInvenEnd);
        items.Put(new() { Id = uint.MaxValue, Position = (ushort)free });
        items.Touch(); // the other bag had room
        LoseFind();
        Read();

        // Hands the alert to the game as a packet in the hero's name, so that no real find has to
        // be lost.
        void LoseFind()
        {
            var alert = new MSG_DWORD { dwObjectID = fixture.Game.HeroId };
            fixture.Game.OnPacket(new Packet(PacketBuilder.Build(MP.ITEM, P.MP_ITEM_FULLINVEN_ALERT, alert)));
            client.Frames(2);
        }

        // Expects the notice to be open and closes it with Escape, which leaves the next alert to
        // open it anew or not.
        void Read()
        {
            client.Frames(2);
            Assert.True(Hub.Incoming.Open);
            client.Skip(0.5);
            Input.FeedKey(Key.Escape, true);
            client.Frames(2);
            Input.FeedKey(Key.Escape, false);
            client.Frames(2);
            Assert.False(Hub.Incoming.Open);
        }
    }

    [Fact]
    public async Task Walking_through_a_gate_answers_another_players_question_with_no()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        var friend = fixture.AddFriend("Friend");
        var hears = fixture.Game.Friend;
        friend.Friend.AddFriendSyn("Leader");
        client.Until(() => hears.RequestPlayerId != 0, "the request");
        // The two questions differ in owner and in kind. The gate answers what came through Ask
        // with no, while what came through Call outlives the change of map.
        Hub.Incoming.Ask(this, "friends?", hears.AnswerInvite);
        Hub.Incoming.Call(Hub, "to war?", answers.Add);
        fixture.World.UsePortal((int)MultiplayerFixture.Gate);
        // The refusal is read on the friend's side, where an event that carries just the hero's
        // name arrives, so it has gone all the way through the server.
        client.Until(() => friend.Friend.Events.Any(e => e.Args is ["Leader"]), "the answer");
        Assert.False(Hub.Incoming.HasQuestionFrom(this));
        Assert.True(Hub.Incoming.HasQuestionFrom(Hub), "the call to a war is lost on the way");
        // The call alone writes to this list, so an empty one shows that it is still unanswered.
        Assert.Empty(answers);
    }

    [Fact]
    public async Task A_party_that_invites_is_refused_after_a_minute_but_not_between_two_maps()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        var game = fixture.Game;
        client.Until(() => Hub.Visible, "the windows");
        var friend = fixture.AddFriend("Friend");
        // The friend founds the party with the hero as its first guest, which is what makes the
        // server send the invitation.
        friend.Dungeon.CreateParty("", 1, 99, isPublic: true, limit: 7, distribution: 0, firstGuest: game.HeroId);
        client.Until(() => Hub.Incoming.Open, "the invitation");
        var shown = Invitation();
        Settings.Set("vq.interface.percent", 80);
        client.Frames(3);
        // A node other than the one before proves that the HUD was really rebuilt, and one that
        // isn't null proves that the question was put back into it.
        Assert.True(Invitation() is { } again && again != shown, "the question is lost when the HUD is rebuilt");

        // The server doesn't say whether the hero may enter.
        client.Server.Faults.IgnoredCategory = MP.SURYUN;
        // The game's own wait for a reply, now 1,000 seconds, must outlast the time skipped below.
        // Otherwise the wait could end by itself instead of by the server's refusal.
        game.ReplyTimeoutMs = 1_000_000;
        game.EnterSuryun(99, enter: true);
        client.Frames(2);
        Assert.False(Hub.Incoming.Open);
        client.Skip(IncomingQuestions.TimeoutSeconds + 1);
        client.Frames(3);
        // The question's time has run out while it was hidden, yet the party isn't refused as long
        // as the entry is undecided. The refusal of the entry ends that state, and within two
        // frames the invitation is gone.
        Assert.NotEqual(0u, game.Dungeon.InvitationParty);
        game.OnPacket(new Packet(PacketBuilder.Build(MP.SURYUN, P.MP_SURYUN_ENTER_NACK, new MSG_DWORD())));
        client.Frames(2);
        Assert.Equal((0u, false), (game.Dungeon.InvitationParty, Hub.Incoming.Open));

        static Node? Invitation() => Boot.Root!.Find("HUD/hud/party invitation");
    }

    [Fact]
    public async Task A_call_that_waits_for_long_keeps_no_request_from_the_player()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        client.Until(() => Hub.Visible, "the windows");
        Hub.Incoming.Call(Hub, "to war?", answers.Add);
        client.Frames(2);
        // The call has now waited for the full timeout. A request that arrives after that must be
        // shown within two frames instead of queuing behind it.
        client.Skip(IncomingQuestions.TimeoutSeconds);
        Hub.Incoming.Ask(new(this, box => box.Ask("friends?"), answers.Add) { Name = "friend" });
        client.Frames(2);
        Assert.NotNull(Boot.Root!.Find("incoming/friend"));
        // Withdrawing goes by owner and gives no answer. The call belongs to Hub and stays, so the
        // box is still open, and the list that both callbacks write to is empty.
        Hub.Incoming.Withdraw(this);
        client.Frames(2);
        Assert.True(Hub.Incoming.Open);
        Assert.Empty(answers);
    }

    [Fact]
    public async Task Another_character_is_not_asked_for_the_one_who_has_left()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        client.Until(() => Hub.Visible, "the windows");

        // The proposal comes just before the characters, which may follow within the same poll.
        var game = fixture.Game;
        var proposals = 0;
        // The handler is wrapped, not replaced: it takes each packet first, and its result is
        // passed on. The proposal therefore reaches the game right after the way back to the
        // characters was acknowledged.
        var deliver = game.Connection.PacketReceived!;
        game.Connection.PacketReceived = packet =>
        {
            var taken = deliver(packet);
            if (!packet.Is(MP.USERCONN, P.MP_USERCONN_BACKTOCHARSEL_ACK)) return taken;
            game.OnPacket(new Packet(PacketBuilder.Build(MP.MARRY, P.MP_MARRY_ADD_INVITE, new MSG_NAME_DWORD { Name = "x" })));
            proposals = game.Marry.Events.Count;
            return taken;
        };
        client.Leave(toTitle: false);
        client.Until(FlowState.CharacterSelect);
        // Shows that the proposal did arrive; without this, the empty list at the end would prove
        // nothing.
        Assert.Equal(1, proposals);
        client.Create("Other");
        client.Flow.OnEnterWorld(1);
        client.Until(FlowState.Channel);
        client.Flow.OnChannelChosen(0);
        client.Until(FlowState.InWorld);
        Assert.Empty(fixture.Game.Marry.Events);
    }
}
