/*
 * Follows a player along the whole way from registration through login, character and channel into
 * the world and back, including the refusals met at each stage. Methods of the flow stand for the
 * player's clicks, the fixture's Until waits for the state that the server's answer leads to, and
 * the texts on Front show what the player is told. The later tests use a channel that is refused,
 * a map that can't be loaded and refusals sent by hand from the server.
 */
using VQ.LocalServer;
using VQ.Net;

namespace VQ.Game.Tests.Flow;

public sealed class RoadTests
{
    [Fact]
    public async Task A_new_player_comes_from_the_first_start_into_the_world_and_back()
    {
        await using var road = new Road().Begin();
        var flow = road.Flow;

        flow.OnOpenRegister();
        flow.OnRegister(new() { Id = "newcomer1", Password = "secret99", Password2 = "secret99", Tel = "1234567" });
        // The notice is there right after the call, so the number is refused without asking the
        // server; the same holds for the short name "ab" below.
        Assert.Equal("! " + Txt.TelRule, road.Front.Notice);
        road.Register("newcomer1", "secret99");
        Assert.Equal((Txt.RegisterOk, "newcomer1"), (road.Front.Notice, road.Front.Login.Id));

        flow.OnLogin(new() { Id = "newcomer1", Password = "mistaken" });
        road.Until(FlowState.Login);
        Assert.Equal("! ไอดีหรือรหัสผ่านไม่ถูกต้อง", road.Front.Notice);
        road.LogIn("newcomer1", "secret99");
        // The password does not stay in the form once the login has succeeded.
        Assert.Equal("", road.Front.Login.Password);

        flow.OnOpenCreate();
        flow.OnCreateSubmit(new() { Name = "ab" });
        Assert.Equal("! " + Txt.NameShort, road.Front.Notice);
        flow.OnCreateSubmit(new() { Name = "นักดาบ77", Woman = true, Hair = 9, Weapon = -1 });
        road.Until(FlowState.CharacterSelect);
        var card = Assert.Single(flow.Characters.Cards);
        Assert.Equal(("นักดาบ77", true), (card.Name, card.Woman));

        road.Enter(channel: 2);
        Assert.Equal(2, flow.Net!.Game.World!.Channel);
        Assert.Equal("", road.Front.Screen);

        road.Leave(toTitle: false);
        road.Until(FlowState.CharacterSelect);
        flow.OnLogout();
        road.Until(FlowState.Login);
        // After the logout no connection is left, and the whole way took no message that had to be
        // answered.
        Assert.Null(flow.Net);
        Assert.Equal(0, flow.MessagesShown);
    }

    [Fact]
    public async Task A_refused_channel_leads_back_to_the_characters_and_costs_no_later_reconnection()
    {
        await using var road = new Road().Begin();
        road.Register("newcomer1", "secret99");
        road.LogIn("newcomer1", "secret99");
        road.Create("Wanderer");
        road.Flow.OnEnterWorld(0);
        road.Until(FlowState.Channel);
        // The server refuses this channel, which must lead back to the characters with a message
        // and not be treated as a lost line.
        road.Flow.OnChannelChosen(19);
        road.Until(FlowState.CharacterSelect);
        Assert.Equal(Txt.SelectFailed, road.Front.Dialog);

        road.Front.Answer();
        road.Enter();
        road.Flow.TestDropConnection();
        road.Until(FlowState.Login);
        // The refusal before must leave no trace: a line cut after a normal entry still starts the
        // reconnection.
        Assert.True(road.Flow.Resuming);
    }

    [Fact]
    [LogsErrors("map load failed")]
    public async Task Out_of_a_world_that_cannot_be_loaded_leads_the_way_back()
    {
        await using var road = new Road().Settle("Wanderer");
        road.EnterMissingMap();
        Assert.StartsWith("ดาวน์โหลดข้อมูลแผนที่", road.Front.Dialog);

        // Answering the message is itself the way out, so it is passed to Leave as the step that
        // starts the leaving.
        road.Leave(() => road.Front.Answer());
        Assert.StartsWith(Txt.BackToSelect, road.Front.Loading);
        road.Until(FlowState.CharacterSelect);
    }

    [Theory]
    [InlineData(P.MP_USERCONN_GAMEIN_NACK, Txt.MapChangeFailed)]
    [InlineData(P.MP_USERCONN_BACKTOCHARSEL_NACK, "ออกจากเกมไม่ได้ในขณะนี้ (สถานะตอนนี้ออกจากเกมไม่ได้)")]
    public async Task A_player_who_may_not_leave_stays_in_the_world_and_is_told_why(byte refusal, string told)
    {
        await using var road = new Road().Settle("Remainer");
        var messages = new List<string>();
        // System messages are collected here to compare their exact text and number.
        road.Flow.Hud.SystemMessageSink = messages.Add;
        if (refusal == P.MP_USERCONN_BACKTOCHARSEL_NACK)
        {
            // With this category ignored the server doesn't answer the request to leave, so the
            // client is left waiting and the refusal below arrives as its answer. The other
            // refusal needs no such request.
            road.Server.Faults.IgnoredCategory = MP.USERCONN;
            road.Leave(toTitle: false);
            road.Until(() => road.Flow.Net!.Game.State == GameState.WaitCharacterList, "the last question");
        }
        await road.Server.Ask(world =>
        {
            var hero = world.Heroes.Single();
            hero.Reply(MP.USERCONN, refusal);
            return hero.Id;
        });
        road.Until(() => messages.Count > 0, "the refusal");
        Assert.Equal([Txt.SystemPrefix + told], messages);
        // The player is still in the world without any screen over it, and the wish to leave has
        // been dropped.
        Assert.Equal((FlowState.InWorld, "", false), (road.Flow.State, road.Front.Screen, road.Flow.ExitRequested));
    }
}
