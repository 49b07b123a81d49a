namespace VQ.LocalServer.Tests;

public class FriendTests
{
    [Fact]
    public async Task Friends_notes_and_a_master_outlast_a_restart()
    {
        await using var server = new TestServer();
        var (a, b) = (server.EnterNewPlayer("Annika").Game, server.EnterNewPlayer("Brigitte").Game);
        server.Invoke(world => world.Roster.Find("Brigitte")!.Character.Level = 9);
        // Written in lower case on purpose: the friend is still found and listed as Brigitte.
        a.Friend.AddFriendSyn("brigitte");
        a.ShiTu.AddOk("Brigitte");
        // The master question is sent last, so its arrival shows that the friend question, which
        // is answered first, is there too.
        server.Until(() => b.ShiTu.Events.Count > 0, "both questions");
        b.Friend.InviteAccept();
        b.ShiTu.Answer(true, b.ShiTu.Events.Dequeue().InviterId);
        server.Until(() => a.ShiTu.HeroHasMaster, "the answers");
        // She must be gone before the note is written, so that it has to wait for her return.
        b.Logout();
        server.Until(() => a.Friend.List is [{ Name: "Brigitte", LoggedIn: false }], "her logout");
        a.Note.WriteNote("สวัสดี" + new string('x', 300), "Brigitte");
        server.Until(() => a.Note.Events.Count > 0, "the note's receipt");

        // The clients from before are of no use after this, so both players come back through
        // Return.
        await server.Restart();
        b = Return(server, "Brigitte");
        server.Until(() => b.Note.Events.Any(news => news.Kind == NoteSession.EventKind.Alarm), "the news of the note");
        b.Friend.FriendListSyn(1);
        b.Note.NoteListSyn(1, NoteSession.NormalMode);
        server.Until(() => b.Note.Rows[0] != null, "the lists");
        b.Note.ReadNote(b.Note.Rows[0]!.Id);
        server.Until(() => b.Note.ReadId != 0, "the note");

        // The greeting has 6 characters and 300 follow. The note is cut to 255, which leaves 249
        // of them.
        Assert.Equal(("Annika", "สวัสดี" + new string('x', 249)), (b.Note.ReadFrom, b.Note.ReadText));
        Assert.True(b.Friend.List is [{ Name: "Annika", LoggedIn: false }]);
        Assert.Equal("Brigitte", Return(server, "Annika").ShiTu.HeroMasterName);
    }

    [Fact]
    public void A_yes_counts_only_for_the_question_that_was_asked()
    {
        using var stage = new WorldFixture();
        var man = stage.Bring("Bruno");
        var rival = stage.Bring("Carlos");
        var woman = stage.Bring("Annika");
        woman.Character.Gender = 1;
        void Accept(StandIn whom) => woman.SendRequest(MP.MARRY, P.MP_MARRY_ADD_ACCEPT, new MSG_DWORD { dwData = whom.Character.Id });
        string SpouseOf(StandIn one) => CharacterRecords.Looks(one.Hero!).MarryName;

        man.SendRequest(MP.FRIEND, P.MP_FRIEND_ADD_SYN, new MSG_NAME { Name = "Annika" });
        // He has asked for friendship only, so a yes to marriage finds no question and he stays
        // without a spouse, shown as "0".
        Accept(man);
        Assert.Equal("0", SpouseOf(man));

        foreach (var suitor in new[] { man, rival }) suitor.SendRequest(MP.MARRY, P.MP_MARRY_ADD_SYN, new MSG_NAME { Name = "Annika" });
        Accept(man);
        // Both men have asked, but she is already married by the first yes, so the second changes
        // nothing.
        Accept(rival);
        Assert.Equal(("Annika", "0", "Bruno"), (SpouseOf(man), SpouseOf(rival), SpouseOf(woman)));
    }

    [Fact]
    public async Task Where_two_ask_each_other_one_yes_makes_them_friends()
    {
        await using var server = new TestServer();
        var (a, b) = (server.EnterNewPlayer("Annika").Game, server.EnterNewPlayer("Brigitte").Game);
        a.Friend.AddFriendSyn("Brigitte");
        b.Friend.AddFriendSyn("Annika");
        // Both questions must be open before one is answered, or they would not cross.
        server.Until(() => a.Friend.RequestPlayerId != 0 && b.Friend.RequestPlayerId != 0, "both questions");
        a.Friend.AnswerInvite(yes: true);
        server.Until(() => b.Friend.List.Count == 1, "the friendship");
        // The one yes also settles the question that Brigitte had open, so she has nothing left to
        // answer.
        Assert.Equal(0u, b.Friend.RequestPlayerId);
    }

    /// <summary>
    /// Brings back a player whose account and hero exist already, with the password used at
    /// registration. The client is a new one, so its lists and events start empty.
    /// </summary>
    internal static GameClient Return(TestServer server, string name)
    {
        var client = server.Client();
        server.LogIn(client, name, "secret99");
        server.EnterWorld(client);
        return client.Game;
    }
}
