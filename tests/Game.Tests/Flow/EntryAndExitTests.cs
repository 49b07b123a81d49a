/*
 * Takes a client through registration, login, character creation, channel choice and the way out
 * of the world, with the refusals that can occur at each stage. The tests call the handlers on
 * GameFlow that a screen would call, wait with Until for the state to change, and read the notice,
 * dialog or loading text from the scripted front. Where the way into the world is not the point,
 * Settle does it in one call.
 */
using VQ.LocalServer;
using VQ.Net;

namespace VQ.Game.Tests.Flow;

public sealed class EntryAndExitTests
{
    [Fact]
    public async Task A_new_player_comes_from_the_first_start_into_the_world_and_back()
    {
        await using var client = new ClientFixture().Begin();
        var flow = client.Flow;

        flow.OnOpenRegister();
        flow.OnRegister(new() { Id = "newcomer1", Password = "secret99", Password2 = "secret99", Tel = "1234567" });
        // No frame has run since the call, so the client judges the number by itself, without
        // asking the server. The same holds for the short name further down.
        Assert.Equal("! " + Txt.TelRule, client.Front.Notice);
        client.Register("newcomer1", "secret99");
        Assert.Equal((Txt.RegisterOk, "newcomer1"), (client.Front.Notice, client.Front.Login.Id));

        flow.OnLogin(new() { Id = "newcomer1", Password = "mistaken" });
        // Until returns at once if the state already fits, so this wait relies on OnLogin having
        // left the login state before it returns.
        client.Until(FlowState.Login);
        Assert.Equal("! ไอดีหรือรหัสผ่านไม่ถูกต้อง", client.Front.Notice);
        client.LogIn("newcomer1", "secret99");
        Assert.Equal("", client.Front.Login.Password);

        flow.OnOpenCreate();
        flow.OnCreateSubmit(new() { Name = "ab" });
        Assert.Equal("! " + Txt.NameShort, client.Front.Notice);
        flow.OnCreateSubmit(new() { Name = "นักดาบ77", Woman = true, Hair = 9, Weapon = -1 });
        client.Until(FlowState.CharacterSelect);
        var card = Assert.Single(flow.Characters.Cards);
        Assert.Equal(("นักดาบ77", true), (card.Name, card.Woman));

        client.Enter(channel: 2);
        Assert.Equal(2, flow.Net!.Game.World!.Channel);
        Assert.Equal("", client.Front.Screen);

        client.Leave(toTitle: false);
        client.Until(FlowState.CharacterSelect);
        flow.OnLogout();
        client.Until(FlowState.Login);
        Assert.Null(flow.Net);
        Assert.Equal(0, flow.MessagesShown);
    }

    [Fact]
    public async Task A_refused_channel_leads_back_to_the_characters_and_costs_no_later_reconnection()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("newcomer1", "secret99");
        client.LogIn("newcomer1", "secret99");
        client.Create("Wanderer");
        client.Flow.OnEnterWorld(0);
        client.Until(FlowState.Channel);
        // The server refuses this channel, which puts the player back among the characters with a
        // dialog that has to be answered before going on.
        client.Flow.OnChannelChosen(19);
        client.Until(FlowState.CharacterSelect);
        Assert.Equal(Txt.SelectFailed, client.Front.Dialog);

        client.Front.Answer();
        client.Enter();
        // The connection drops only after a successful entry, so Resuming shows whether the
        // earlier refusal has spoilt the chance to reconnect.
        client.Flow.TestDropConnection();
        client.Until(FlowState.Login);
        Assert.True(client.Flow.Resuming);
    }

    [Fact]
    [LogsErrors("map load failed")]
    public async Task A_map_that_fails_to_load_leads_back_to_character_selection()
    {
        await using var client = new ClientFixture().Settle("Wanderer");
        // The player has been in this map once already. Its file is deleted between leaving and
        // coming back, so it is the second loading that fails.
        client.EnterMissingMap();
        Assert.StartsWith("ดาวน์โหลดข้อมูลแผนที่", client.Front.Dialog);

        // Closing the dialog starts the ordinary exit countdown. Leave waits until the server has
        // confirmed it and then skips it, which is why the answer is passed in as the action to
        // begin with.
        client.Leave(() => client.Front.Answer());
        Assert.StartsWith(Txt.BackToSelect, client.Front.Loading);
        client.Until(FlowState.CharacterSelect);
    }

    [Theory]
    [InlineData(P.MP_USERCONN_GAMEIN_NACK, Txt.MapChangeFailed)]
    [InlineData(P.MP_USERCONN_BACKTOCHARSEL_NACK, "ออกจากเกมไม่ได้ในขณะนี้ (สถานะตอนนี้ออกจากเกมไม่ได้)")]
    public async Task A_player_who_may_not_leave_stays_in_the_world_and_is_told_why(byte refusal, string told)
    {
        await using var client = new ClientFixture().Settle("Remainer");
        var messages = new List<string>();
        client.Flow.Hud.SystemMessageSink = messages.Add;
        // This refusal answers a request to go back to the characters, so the client must have
        // made one. The server is told to ignore that category, or it would grant the request
        // itself, and the test waits until the client is expecting the list. The other refusal is
        // sent to a player who has asked for nothing.
        if (refusal == P.MP_USERCONN_BACKTOCHARSEL_NACK)
        {
            client.Server.Faults.IgnoredCategory = MP.USERCONN;
            client.Leave(toTitle: false);
            client.Until(() => client.Flow.Net!.Game.State == GameState.WaitCharacterList, "the last question");
        }
        await client.Server.Invoke(world =>
        {
            var hero = world.Heroes.Single();
            hero.Reply(MP.USERCONN, refusal);
            return hero.Id;
        });
        client.Until(() => messages.Count > 0, "the refusal");
        // Compares the whole list, so a refusal that is reported twice fails as well.
        Assert.Equal([Txt.SystemPrefix + told], messages);
        // ExitRequested must be false again, as the refusal ends the attempt to leave.
        Assert.Equal((FlowState.InWorld, "", false), (client.Flow.State, client.Front.Screen, client.Flow.ExitRequested));
    }
}
