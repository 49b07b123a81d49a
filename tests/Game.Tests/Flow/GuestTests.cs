/*
 * Runs a client against a test server to check which account the "Guest" button leads to, and how
 * such accounts are stored on the device, shared between windows, replaced and kept apart by
 * world. Store registers an account with a hero and saves it under a guest number; PressGuest then
 * logs in, and Heroes names the characters shown, so "Hero1" means that stored guest 1 was used
 * and an empty string means a new account. Calling Begin again on a fixture plays the next start
 * of the game with the same stored data. Several tests set static state such as Settings.FileName,
 * LogFile.WindowNumber or the delegates of SharedServer, which the client reads while it runs.
 */
using VQ.Net.Tests;

namespace VQ.Game.Tests.Flow;

public sealed class GuestTests
{
    [Fact]
    public async Task A_guest_gets_an_account_that_this_device_keeps_for_the_next_time()
    {
        await using var client = new ClientFixture().Begin();
        // Typed text has to survive the guest login: the guest's own id must not end up in the
        // form.
        client.Front.Login.Id = "halfTyped";

        client.Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
        Assert.Equal("halfTyped", client.Front.Login.Id);
        client.Create("Wanderer");
        client.Enter();
        // Single also checks that the chat has just this one line, the notice that tells the
        // guest's id.
        var told = Assert.Single(client.Flow.Systems!.Lines.ChatLog).Text;
        Assert.StartsWith("[ระบบ] ไอดีผู้เล่นทดลองของคุณคือ g", told);
        await client.Server.DropAgentLinks();
        client.Until(FlowState.Login);

        // No hero is created after this start, so the card "Wanderer" can only belong to the
        // account that was stored during the first visit.
        client.Begin().Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
        Assert.Equal("Wanderer", Assert.Single(client.Flow.Characters.Cards).Name);
    }

    [Fact]
    public async Task A_guest_is_told_when_the_disk_has_refused_their_password()
    {
        await using var client = new ClientFixture().Begin();
        // A plain file stands where the folder of the settings would have to be, so no settings
        // can be written beneath it. The path must be in place before OnGuest, so that the new
        // guest's password meets it.
        var noFolder = Settings.FileName + ".blocked";
        File.WriteAllText(noFolder, "");
        Settings.FileName = Path.Combine(noFolder, "settings.json");
        client.Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
        client.Create("Wanderer");
        client.Enter();
        Assert.EndsWith("เขียนการตั้งค่าลงเครื่องไม่ได้ ใช้ได้จนกว่าจะปิดเกม", client.Flow.Systems!.Lines.ChatLog[^1].Text);
    }

    [Fact]
    public async Task A_guest_who_is_still_online_elsewhere_is_asked_about()
    {
        await using var client = new ClientFixture().Begin();
        // The guest is stored through the fixture's client, which logs out again, so the account
        // is free for the second connection.
        var guest = Store(client, 1);
        var elsewhere = new Net.VqClient(new FakeLookups());
        elsewhere.Start("127.0.0.1", client.Server.LoginPort, guest.Id, guest.Password);
        // The fixture does not drive the second client, so the condition polls it by hand. The
        // account must be online there before OnGuest, or no question would come.
        client.Until(() =>
        {
            elsewhere.Poll();
            return elsewhere.Game.State == Net.GameState.CharacterSelect;
        }, "the other connection");

        client.Flow.OnGuest();
        client.Until(() => client.Front.Dialog != null, "the question");
        Assert.Equal(Txt.OverlapAsk, client.Front.Dialog);
        client.Front.Answer();
        client.Until(FlowState.CharacterSelect);
        // Answering the question leads to the stored account itself; a newly registered guest
        // would have no hero.
        Assert.Equal("Hero1", Heroes(client));
        elsewhere.Close();
    }

    /// <summary>Other windows are simulated by the guests that they have claimed.</summary>
    /// <param name="stored">Numbers of the guests that this device has.</param>
    /// <param name="held">Numbers of the guests that other windows have.</param>
    /// <param name="window">Number of this window.</param>
    /// <param name="gets">Number of the guest that "Guest" leads to.</param>
    [Theory]
    [InlineData("", "", 1, 1)]
    [InlineData("1 2", "", 1, 1)]
    [InlineData("2", "", 1, 2)]      // alone: behind an empty first place
    [InlineData("1", "", 2, 1)]      // alone, but the window before has just closed
    [InlineData("1 2", "1", 2, 2)]   // also when the first window hasn't logged in yet
    [InlineData("1 2 3", "1", 3, 3)]
    [InlineData("1 3", "1", 2, 2)]   // the third friend has yet to come
    [InlineData("2 3", "2", 1, 1)]
    [InlineData("2 3", "2", 2, 1)]   // the first window found the second guest when it was alone
    [InlineData("1 2", "1", 1, 2)]   // windows with logs elsewhere all have the first number
    public async Task Each_window_has_a_guest_from_its_opening_to_its_end(string stored, string held, int window, int gets)
    {
        await using var client = new ClientFixture().Begin();
        // Store needs the running flow for its logins, so it has to come before the flow is
        // destroyed below.
        foreach (var number in Numbers(stored)) Store(client, number);
        // ToArray makes the claims once, while GameFlow.I is still there for Guest. A lazy
        // sequence would build new GuestClaim objects at each pass, and the ones released at the
        // end would not be the ones that were taken.
        var others = Numbers(held).Select(number => (Guest: Guest(number), Claim: new GuestClaim())).ToArray();
        // The window that did the storing has to go first: the claims of the others could fail on
        // a guest that it still holds.
        client.Flow.Node.Destroy();
        client.Frames(1);
        foreach (var other in others) Assert.True(other.Claim.Take(other.Guest));
        LogFile.WindowNumber = window;
        try
        {
            client.Begin();
            // The second round shows that logging out and in again leads this window to the same
            // guest.
            for (var logins = 0; logins < 2; logins++)
            {
                PressGuest(client);
                // With "1 2" stored, "1" held and window 2, guest 2 is stored, so "Hero2" is
                // expected. With "1 3" stored, "1" held and window 2, number 2 is not stored, so a
                // new account without heroes is expected.
                Assert.Equal(Numbers(stored).Contains(gets) ? $"Hero{gets}" : "", Heroes(client));
                LogOut(client);
                // A logout does not give the guest up: a fresh claim on the same number is still
                // refused.
                Assert.False(new GuestClaim().Take(Guest(gets)));
            }
        }
        finally
        {
            // The number is static and the claims would outlast the test, so both are put back
            // even when an assertion fails.
            LogFile.WindowNumber = 1;
            foreach (var other in others) other.Claim.Release();
        }
    }

    [Fact]
    public async Task A_guest_whom_the_server_refuses_twice_is_replaced_until_the_server_knows_them_again()
    {
        await using var client = new ClientFixture().Begin();
        var refused = Store(client, 1);
        // Two refusals are what it takes: Refuse checks that both presses still try the stored
        // account, and the third press below registers another.
        Refuse(client, 2);
        client.Flow.OnGuest();
        // The state right after the call tells the two ways apart: Register for a new account,
        // Connecting for a login with a stored one.
        Assert.Equal(FlowState.Register, client.Flow.State);
        client.Until(FlowState.CharacterSelect);
        client.Create("Interim");
        LogOut(client);
        PressGuest(client); // this window keeps its guest
        Assert.Equal("Interim", Heroes(client));

        // One refusal is enough after a restart. The flow then goes on to the replacement by
        // itself, as PressGuest reaches the character selection without a second press.
        client.Begin().Server.Faults.RefuseNextLogin(Net.LoginError.WrongIdPw);
        PressGuest(client); // still refused, which the player needn't hear again
        Assert.Equal("Interim", Heroes(client));

        client.Begin();
        PressGuest(client);
        // Nothing is refused this time, so the first guest is tried and found again, although a
        // replacement exists.
        Assert.Equal("Hero1", Heroes(client));
        // Id and password must have come through the refusals and the replacement unchanged.
        Assert.Equal((refused.Id, refused.Password), (Guest(1).Load()!.Id, Guest(1).Load()!.Password));
        Assert.Single(Directory.GetFiles(AppFolders.Persistent, $"*guest*{client.Flow.Server!.Port}*.lock")); // not one for each account

        // The replacement was stored beside the first guest, so a second window gets it. The
        // number is back at 1 before the press, so the choice rests on the value that stood while
        // Begin ran.
        LogFile.WindowNumber = 2;
        client.Begin();
        LogFile.WindowNumber = 1;
        PressGuest(client);
        Assert.Equal("Interim", Heroes(client));
    }

    [Fact]
    public async Task A_refused_guest_is_tried_again_when_no_other_can_be_registered()
    {
        await using var client = new ClientFixture().Begin();
        Store(client, 1);
        Refuse(client, 2);
        // After two refusals the next press registers a new guest, but a silent server never
        // answers that. Skipping 26 seconds is enough for the client to give up and return to the
        // login.
        client.Server.Faults.Silent = true;
        client.Flow.OnGuest();
        client.Skip(26);
        client.Until(FlowState.Login);
        client.Server.Faults.Silent = false;
        PressGuest(client);
        // The failed registration left no replacement behind, so this press goes back to the
        // stored guest and succeeds.
        Assert.Equal("Hero1", Heroes(client));
    }

    [Fact]
    public async Task A_guest_whose_password_cannot_be_read_for_a_moment_is_neither_lost_nor_written_over()
    {
        if (OperatingSystem.IsWindows()) return; // the system keeps the key there
        await using var client = new ClientFixture().Begin();
        Store(client, 1);
        var key = Path.Combine(AppFolders.Persistent, "login.key");
        // Without its key the stored password is still there but can't be read, which must not be
        // taken for having no guest.
        File.Move(key, key + ".away");
        client.Flow.OnGuest();
        // The flow stays at the login with a notice. Had it registered a new guest here, that one
        // could have taken the place of the unreadable one.
        Assert.Equal((FlowState.Login, "! " + Txt.GuestUnreadable), (client.Flow.State, client.Front.Notice));
        File.Move(key + ".away", key);
        PressGuest(client);
        Assert.Equal("Hero1", Heroes(client));
    }

    [Fact]
    public async Task Logins_for_the_players_own_world_never_reach_that_of_another_player_at_the_same_address()
    {
        await using var client = new ClientFixture().Begin();
        Store(client, 1);
        client.Register("regular1", "secret99");
        client.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        client.Until(FlowState.CharacterSelect);
        LogOut(client);
        Assert.Equal("secret99", client.Front.Login.Password);

        // The host of the player's own world has closed, and another player of this machine has opened theirs.
        bool? another = true;
        // The delegate captures the variable, so the later assignments change its answer: true for
        // the world of another player, null for no server, false for the player's own.
        SharedServer.IsOfAnotherPlayer = _ => another;
        client.Flow.OnLogin(client.Front.Login);
        // The refusal stands right after the call, without any waiting, and the login of the
        // player's own world is taken out of the form.
        Assert.Equal((FlowState.Login, Txt.WorldOfAnother), (client.Flow.State, client.Front.Dialog));
        Assert.Equal(("", ""), (client.Front.Login.Id, client.Front.Login.Password));
        client.Front.Answer();
        PressGuest(client);
        // The stored guest 1 belongs to the player's own world, so the press led to a new account
        // that needs a hero.
        client.Create("Visitor");
        LogOut(client);

        another = null; // no server runs: the last one may come back
        PressGuest(client);
        Assert.Equal("Visitor", Heroes(client));
        LogOut(client);

        another = false;
        // Back in the own world the first press only shows a message and offers the remembered
        // login again. The press after the answer goes through to the guest of this world.
        client.Flow.OnGuest();
        Assert.Equal((FlowState.Login, Txt.HostHasAccounts), (client.Flow.State, client.Front.Dialog));
        Assert.Equal(("regular1", "secret99"), (client.Front.Login.Id, client.Front.Login.Password));
        client.Front.Answer();
        PressGuest(client);
        Assert.Equal("Hero1", Heroes(client));
    }

    [Fact]
    public async Task A_login_never_reaches_a_world_that_another_player_opens_while_the_client_connects()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("regular1", "secret99");
        var looks = 0;
        // Only the first look finds no server, and each later one finds another player's. The
        // check before connecting therefore passes, and a check made during the connection has to
        // catch the change.
        SharedServer.IsOfAnotherPlayer = _ => ++looks == 1 ? null : true;
        client.Flow.OnLogin(new() { Id = "regular1", Password = "secret99" });
        client.Until(() => client.Front.Dialog != null, "the notice");
        Assert.Equal((FlowState.Login, Txt.WorldOfAnother), (client.Flow.State, client.Front.Dialog));
        // No connection is left, and the form no longer offers the login that was meant for the
        // player's own world.
        Assert.Equal((null, "", ""), (client.Flow.Net, client.Front.Login.Id, client.Front.Login.Password));
    }

    [Fact]
    public async Task A_cut_line_is_not_mended_in_the_world_of_another_player_whose_own_login_is_offered()
    {
        await using var client = new ClientFixture().Settle("Homely");
        var there = new LoginForm { Id = "visitor1", Password = "secret99", Remember = true };
        // The mark keeps logins for joined worlds apart from those for the player's own world at
        // the same address, so this one must come up only when the world is another's.
        RememberedLogin.Save(there, client.Flow.Server!.Address + ServerEntry.JoinedMark);
        client.Front.Login.Id = "Homely";
        client.Flow.TestDropConnection();
        client.Until(FlowState.Login);
        // The world changes hands between the cut and the first try to reconnect, which the skip
        // of 1.1 seconds brings about.
        SharedServer.IsOfAnotherPlayer = _ => true;
        client.Skip(1.1);
        Assert.Equal((FlowState.Login, Txt.WorldOfAnother), (client.Flow.State, client.Front.Dialog));
        // The reconnection is given up altogether and not merely put off.
        Assert.Equal((null, false), (client.Flow.Net, client.Flow.Resuming));
        Assert.Equal((there.Id, there.Password), (client.Front.Login.Id, client.Front.Login.Password));
    }

    /// <param name="own">Whether the accounts of the player's own world have the stored guest.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_guest_of_an_earlier_version_is_found_again_in_the_world_that_has_them(bool own)
    {
        await using var client = new ClientFixture().Begin();
        var stored = Store(client, 1);
        // Both delegates are set before the restart, so the client meets another player's world
        // from its start.
        SharedServer.IsOfAnotherPlayer = _ => true;
        SharedServer.IsOwnAccount = id => own && id == stored.Id;
        client.Begin();
        Assert.Equal(Txt.WorldOfAnother, client.Front.Dialog);
        client.Front.Answer();
        PressGuest(client);
        // If the stored guest is an account of the player's own world, it must not be used here,
        // and a new one without heroes appears. If it is not, it belongs to this other world and
        // its "Hero1" is found.
        Assert.Equal(own ? "" : "Hero1", Heroes(client));
    }

    [Fact]
    public async Task A_guest_that_another_client_has_stored_meanwhile_is_kept()
    {
        await using var client = new ClientFixture().Begin();
        var server = client.Flow.Server!;
        client.Flow.OnGuest();
        Assert.Equal(FlowState.Register, client.Flow.State);
        var theirs = new LoginForm { Id = "gTheirs1", Password = "secret99" };
        // The other client's entry is written by hand, so the key has to be the one under which
        // GuestAccount looks for the first guest.
        var key = $"vq.guest.{server.Host}.{server.Port}";
        var password = StoredPassword.EncodePw(theirs.Password);
        // This happens while the registration is still unanswered, so the client's own guest gets
        // saved after theirs.
        File.WriteAllText(Settings.FileName, $$"""{"{{key}}.id": "{{theirs.Id}}", "{{key}}.pw": "{{password}}"}""");
        client.Until(FlowState.CharacterSelect);

        Settings.FileName = Settings.FileName; // read again, as at the next start
        var guest = GuestAccount.At(server, null);
        // Their guest keeps the first place, and the one registered here went to the next number
        // instead of replacing it.
        Assert.Equal((theirs.Id, true), (guest.Load()!.Id, guest.Next().Load() != null));
    }

    /// <summary>
    /// Empty entries are dropped, so "" gives no numbers instead of making int.Parse throw, and "1
    /// 3" gives 1 and 3.
    /// </summary>
    private static int[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    /// <summary>
    /// Needs a running flow with a chosen server, because the guests are stored separately for each
    /// one.
    /// </summary>
    private static GuestAccount Guest(int number) => GuestAccount.At(GameFlow.I!.Server!, null).WithNumber(number);

    /// <summary>Makes a guest with a hero, as this device would have them from the day before.</summary>
    private static LoginForm Store(ClientFixture client, int number)
    {
        var login = new LoginForm { Id = $"gStored{number}", Password = "secret99" };
        client.Register(login.Id, login.Password);
        client.LogIn(login.Id, login.Password);
        client.Create($"Hero{number}");
        LogOut(client);
        // The form is cleared so that the id of this login does not show up in what a test checks
        // later.
        client.Front.Login.Id = "";
        Guest(number).Save(login);
        return login;
    }

    /// <summary>
    /// Each round also proves that the stored guest is still being tried, since the state becomes
    /// Connecting and not Register. A guest must have been stored before.
    /// </summary>
    private static void Refuse(ClientFixture client, int times)
    {
        for (; times > 0; times--)
        {
            client.Server.Faults.RefuseNextLogin(Net.LoginError.SecededAccount);
            client.Flow.OnGuest();
            Assert.Equal(FlowState.Connecting, client.Flow.State);
            client.Until(FlowState.Login);
            Assert.Equal("! บัญชีนี้ถูกยกเลิกแล้ว", client.Front.Notice);
        }
    }

    /// <summary>
    /// Fits only where no question or message comes up in between; tests that expect one call
    /// OnGuest themselves.
    /// </summary>
    private static void PressGuest(ClientFixture client)
    {
        client.Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
    }

    private static void LogOut(ClientFixture client)
    {
        client.Flow.OnLogout();
        client.Until(FlowState.Login);
    }

    /// <summary>
    /// Gives an empty string for an account without characters, which the tests take as the sign of
    /// a newly registered guest.
    /// </summary>
    private static string Heroes(ClientFixture client) => string.Join(' ', client.Flow.Characters.Cards.Select(card => card.Name));
}
