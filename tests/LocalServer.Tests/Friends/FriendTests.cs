namespace VQ.LocalServer.Tests;

public class FriendTests
{
    [Fact]
    public async Task Friends_notes_and_a_master_outlast_a_restart()
    {
        await using var town = new Town();
        var (a, b) = (town.Settler("Annika").Game, town.Settler("Brigitte").Game);
        town.Ask(world => world.Roster.Find("Brigitte")!.Character.Level = 9);
        a.Friend.AddFriendSyn("brigitte");
        a.ShiTu.AddOk("Brigitte");
        town.Until(() => b.ShiTu.Events.Count > 0, "both questions");
        b.Friend.InviteAccept();
        b.ShiTu.Answer(true, b.ShiTu.Events.Dequeue().InviterId);
        town.Until(() => a.ShiTu.HeroHasMaster, "the answers");
        b.Logout();
        town.Until(() => a.Friend.List is [{ Name: "Brigitte", LoggedIn: false }], "her logout");
        a.Note.WriteNote("สวัสดี" + new string('x', 300), "Brigitte");
        town.Until(() => a.Note.Events.Count > 0, "the note's receipt");

        await town.Restart();
        b = Return(town, "Brigitte");
        town.Until(() => b.Note.Events.Any(news => news.Kind == NoteSession.EventKind.Alarm), "the news of the note");
        b.Friend.FriendListSyn(1);
        b.Note.NoteListSyn(1, NoteSession.NormalMode);
        town.Until(() => b.Note.Rows[0] != null, "the lists");
        b.Note.ReadNote(b.Note.Rows[0]!.Id);
        town.Until(() => b.Note.ReadId != 0, "the note");

        Assert.Equal(("Annika", "สวัสดี" + new string('x', 249)), (b.Note.ReadFrom, b.Note.ReadText));
        Assert.True(b.Friend.List is [{ Name: "Annika", LoggedIn: false }]);
        Assert.Equal("Brigitte", Return(town, "Annika").ShiTu.HeroMasterName);
    }

    [Fact]
    public void A_yes_counts_only_for_the_question_that_was_asked()
    {
        using var stage = new Backstage();
        var man = stage.Bring("Bruno");
        var rival = stage.Bring("Carlos");
        var woman = stage.Bring("Annika");
        woman.Character.Gender = 1;
        void Accept(StandIn whom) => woman.Ask(MP.MARRY, P.MP_MARRY_ADD_ACCEPT, new MSG_DWORD { dwData = whom.Character.Id });
        string SpouseOf(StandIn one) => Portrait.Looks(one.Hero!).MarryName;

        man.Ask(MP.FRIEND, P.MP_FRIEND_ADD_SYN, new MSG_NAME { Name = "Annika" });
        Accept(man);
        Assert.Equal("0", SpouseOf(man));

        foreach (var suitor in new[] { man, rival }) suitor.Ask(MP.MARRY, P.MP_MARRY_ADD_SYN, new MSG_NAME { Name = "Annika" });
        Accept(man);
        Accept(rival);
        Assert.Equal(("Annika", "0", "Bruno"), (SpouseOf(man), SpouseOf(rival), SpouseOf(woman)));
    }

    [Fact]
    public async Task Where_two_ask_each_other_one_yes_makes_them_friends()
    {
        await using var town = new Town();
        var (a, b) = (town.Settler("Annika").Game, town.Settler("Brigitte").Game);
        a.Friend.AddFriendSyn("Brigitte");
        b.Friend.AddFriendSyn("Annika");
        town.Until(() => a.Friend.RequestPlayerId != 0 && b.Friend.RequestPlayerId != 0, "both questions");
        a.Friend.AnswerInvite(yes: true);
        town.Until(() => b.Friend.List.Count == 1, "the friendship");
        Assert.Equal(0u, b.Friend.RequestPlayerId);
    }

    internal static GameClient Return(Town town, string name)
    {
        var client = town.Client();
        town.LogIn(client, name, "secret99");
        town.EnterWorld(client);
        return client.Game;
    }
}
