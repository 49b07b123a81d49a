namespace VQ.LocalServer.Tests;

public class ChatTests
{
    [Fact]
    public async Task An_outsider_cannot_speak_to_a_group_by_naming_it()
    {
        await using var server = new TestServer();
        var clients = new[] { "Annika", "Carlos" }.Select(server.EnterNewPlayer).ToArray();
        var heard = Listen(clients[0]);
        var outsider = clients[1].Game;

        // The outsider himself names the receivers: the id of Annika's hero, then a guild and an
        // alliance by number.
        outsider.Chat.Party("let me in", [clients[0].Game.HeroId]);
        outsider.Chat.Guild("me too", 7);
        outsider.Chat.Alliance("and me", 3);
        // This line is sent last as a marker: once it is heard, the three before it would have
        // been heard too.
        outsider.Chat.Say("hello");
        server.Until(() => heard.Count > 0, "the line for everybody");
        Assert.Equal(["[Carlos]: hello"], heard);
    }

    [Theory]
    [InlineData(P.MP_CHAT_PARTY)]
    [InlineData(P.MP_CHAT_GUILD)]
    [InlineData(P.MP_CHAT_GUILDUNION)]
    public void A_group_s_line_reaches_its_members_only(int protocol)
    {
        using var stage = new WorldFixture();
        stage.World.Events.FillingAppearance += (character, looks) =>
        {
            // Annika and Bruno share number 7 as guild and as alliance, and Carlos has 8 for both.
            looks.MunpaID = looks.dwGuildUnionIdx = character.Name == "Carlos" ? 8u : 7u;
            looks.PositionInMunpa = 50;
        };
        List<string> listeners = [];
        var all = new[] { "Annika", "Bruno", "Carlos" }.Select(stage.Bring).ToArray();
        foreach (var standIn in all)
            standIn.On<MSGBASE>(MP.CHAT, protocol, _ => listeners.Add(standIn.Character.Name));
        // The parties are split the same way, so one expected list fits the three protocols.
        PartyBook.Of(stage.World).Found(all[0].Character.Id, new()).Seat(all[1].Character.Id);
        PartyBook.Of(stage.World).Found(all[2].Character.Id, new());
        // The request carries 8, the number of Carlos's guild, yet the line must go to the group
        // of Annika, who sends it.
        all[0].SendRequest(MP.CHAT, protocol, new MSG_CHAT_WITH_SENDERID { dwSenderID = 8, Msg = "hi" });
        foreach (var standIn in all) standIn.React();
        Assert.Equal(["Annika", "Bruno"], listeners);
    }

    [Fact]
    public async Task A_ban_is_enforced_and_outlasts_a_restart()
    {
        await using var server = new TestServer(new() { TestRuns = true });
        var client = server.EnterNewPlayer("Annika");
        client.Game.Chat.Say(".mock mute 600");
        server.Until(() => client.Game.Chat.MutedUntil > 0, "the ban");

        await server.Restart();
        client = server.Client();
        server.LogIn(client, "Annika", "secret99");
        server.EnterWorld(client);
        var chat = client.Game.Chat;
        var heard = Listen(client);
        server.Until(() => chat.MutedUntil > 0, "the ban after the restart");
        // Only the client's own copy is cleared, so it lets the next line out. A value above 0
        // must then come from the server.
        chat.MutedUntil = 0;
        chat.Say("unheard");
        server.Until(() => chat.MutedUntil > 0, "the reminder");
        Assert.Empty(heard);
    }

    /// <summary>
    /// The list is returned empty and fills as lines arrive, so call this before the lines are
    /// sent.
    /// </summary>
    private static List<string> Listen(VqClient client)
    {
        List<string> lines = [];
        client.Game.Chat.Line += line => lines.Add(line.Line);
        return lines;
    }
}
