using VQ.Game.Tests.Sync;
using VQ.Net;

namespace VQ.Game.Tests;

/// <summary>Questions from other players, while the player does other things.</summary>
public sealed class IncomingQuestionTests
{
    private readonly List<bool> answers = [];

    private static GameSystems Hub => GameSystems.I!;

    [Fact]
    public async Task Nothing_but_the_player_answers_what_somebody_asks()
    {
        await using var meeting = new Meeting();
        var road = meeting.Road;
        road.Until(() => Hub.Visible, "the windows");
        var touched = new Vector2(Screen.Width, Screen.Height) / 2;
        Input.FeedTouch(1, TouchPhase.Began, touched);
        Input.FeedTouch(1, TouchPhase.Ended, touched);
        road.Frames(3);
        Hub.Incoming.Ask(this, "will you come?", answers.Add);
        road.Frames(3);
        Assert.False(WindowMover.Find("confirmation")!.Panel.ScreenRect.Contains(touched), "the question opens under the finger");
        var life = meeting.World.Current!.Life;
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
            road.Skip(0.5);
            road.Frames(2);
            Assert.True(Hub.Incoming.Open && answers.Count == 0, $"{what} ends the question");
        }

        // A question of the player's own hides it, Escape answers that one, closes the bag next, and only then says no.
        Hub.ItemUi.ToggleInventory();
        Hub.ItemUi.AskConfirm("discard?", "yes", "no", null, () => answers.Add(true));
        road.Frames(2);
        Assert.False(Hub.Incoming.Open);
        Press(Key.Escape);
        Assert.Equal((true, true, 1), (Hub.Incoming.Open, Hub.ItemUi.InventoryOpen, answers.Count));
        Press(Key.Escape);
        Assert.Equal((true, false, 1), (Hub.Incoming.Open, Hub.ItemUi.InventoryOpen, answers.Count));
        Press(Key.Escape);
        Assert.Equal((false, false), (Hub.Incoming.Open, answers[^1]));

        void Press(Key key)
        {
            Input.FeedKey(key, true);
            road.Frames(2);
            Input.FeedKey(key, false);
            road.Skip(0.5);
            road.Frames(2);
        }
    }

    [Fact]
    public async Task Walking_through_a_gate_answers_another_players_question_with_no()
    {
        await using var meeting = new Meeting();
        var road = meeting.Road;
        var friend = meeting.Befriend("Friend");
        var hears = meeting.Game.Friend;
        friend.Friend.AddFriendSyn("Leader");
        road.Until(() => hears.RequestPlayerId != 0, "the request");
        Hub.Incoming.Ask(this, "friends?", hears.AnswerInvite);
        Hub.Incoming.Call(Hub, "to war?", answers.Add);
        meeting.World.UsePortal((int)Meeting.Gate);
        road.Until(() => friend.Friend.Events.Any(e => e.Args is ["Leader"]), "the answer");
        Assert.False(Hub.Incoming.Asks(this));
        Assert.True(Hub.Incoming.Asks(Hub), "the call to a war is lost on the way");
        Assert.Empty(answers);
    }

    [Fact]
    public async Task A_party_that_invites_is_refused_after_a_minute_but_not_between_two_maps()
    {
        await using var meeting = new Meeting();
        var road = meeting.Road;
        var game = meeting.Game;
        road.Until(() => Hub.Visible, "the windows");
        var friend = meeting.Befriend("Friend");
        friend.Dungeon.CreateParty("", 1, 99, isPublic: true, limit: 7, distribution: 0, firstGuest: game.HeroId);
        road.Until(() => Hub.Incoming.Open, "the invitation");

        // The server doesn't say whether the hero may enter.
        road.Server.Faults.IgnoredCategory = MP.SURYUN;
        game.ReplyTimeoutMs = 1_000_000;
        game.EnterSuryun(99, enter: true);
        road.Frames(2);
        Assert.False(Hub.Incoming.Open);
        road.Skip(IncomingQuestions.TimeoutSeconds + 1);
        road.Frames(3);
        Assert.NotEqual(0u, game.Dungeon.InvitationParty);
        game.OnPacket(new Packet(PacketBuilder.Build(MP.SURYUN, P.MP_SURYUN_ENTER_NACK, new MSG_DWORD())));
        road.Frames(2);
        Assert.Equal((0u, false), (game.Dungeon.InvitationParty, Hub.Incoming.Open));
    }

    [Fact]
    public async Task A_call_that_waits_for_long_keeps_no_request_from_the_player()
    {
        await using var meeting = new Meeting();
        var road = meeting.Road;
        road.Until(() => Hub.Visible, "the windows");
        Hub.Incoming.Call(Hub, "to war?", answers.Add);
        road.Frames(2);
        road.Skip(IncomingQuestions.TimeoutSeconds);
        Hub.Incoming.Ask(new(this, box => box.Ask("friends?"), answers.Add) { Name = "friend" });
        road.Frames(2);
        Assert.NotNull(Boot.Root!.Find("incoming/friend"));
        Hub.Incoming.Withdraw(this);
        road.Frames(2);
        Assert.True(Hub.Incoming.Open);
        Assert.Empty(answers);
    }

    [Fact]
    public async Task Another_character_is_not_asked_for_the_one_who_has_left()
    {
        await using var meeting = new Meeting();
        var road = meeting.Road;
        road.Until(() => Hub.Visible, "the windows");
        road.Leave(toTitle: false);
        road.Until(() => meeting.Game.State == GameState.WaitCharacterList, "the way out");
        meeting.Game.OnPacket(new Packet(PacketBuilder.Build(MP.MARRY, P.MP_MARRY_ADD_INVITE, new MSG_NAME_DWORD { Name = "x" })));
        Assert.Single(meeting.Game.Marry.Events);
        road.Until(FlowState.CharacterSelect);
        road.Create("Other");
        road.Flow.OnEnterWorld(1);
        road.Until(FlowState.Channel);
        road.Flow.OnChannelChosen(0);
        road.Until(FlowState.InWorld);
        Assert.Empty(meeting.Game.Marry.Events);
    }
}
