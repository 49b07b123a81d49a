/*
 * Follows accounts through registration, login, takeover, reconnection and password change, with
 * real clients against a TestServer. A client first talks to the login port, then goes on to the
 * agent for its character list, and enters the world from there. Refusals arrive as events, so the
 * tests store them in local variables and wait with server.Until. Two tests replace static
 * settings for a while and put them back in a finally block.
 */
namespace VQ.LocalServer.Tests;

public class LoginTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_new_player_registers_logs_in_makes_a_character_and_sees_the_world(bool throughGateway)
    {
        await using var server = new TestServer();
        // The factory is static and shared by all clients in the process, so it is kept here and
        // restored in the finally block; otherwise later tests would connect through a gateway
        // that no longer exists.
        var direct = TransportFactory.Create;
        var gateway = new Uri($"http://127.0.0.1:{server.Local.GatewayPort}");
        if (throughGateway) TransportFactory.Create = () => new MobileGatewayTransport(gateway, Engine.HttpRequest.Direct);
        try
        {
            var resident = server.EnterNewPlayer("Resident");
            var trace = new List<string>();
            server.Register("newcomer1", "secret99");
            var client = server.Client();
            client.SetTrace(trace.Add, hex: true);

            LoginError? refusal = null;
            client.Login.LoginFailed += (error, _, _) => refusal = error;
            client.Start("127.0.0.1", server.Local.LoginPort, "newcomer1", "mistaken", null);
            server.Until(() => refusal != null, "the refusal");
            Assert.Equal(LoginError.WrongIdPw, refusal);

            client.Login.Login("newcomer1", "secret99"); // on the same connection
            server.Until(() => client.Game.State == GameState.CharacterSelect, "the character list");
            Assert.Equal(0, client.Game.Characters!.Count);

            // The name mixes Thai letters and digits, and is compared after its way to the server
            // and back, so an encoding that loses letters would show.
            server.MakeCharacter(client, "นักดาบ77");
            server.EnterWorld(client);
            server.Until(() => client.Game.World!.Objects.Count > 0, "somebody in sight");

            Assert.Equal("นักดาบ77", client.Game.World!.HeroName);
            Assert.Equal("Resident", client.Game.World.Find(resident.Game.HeroId)!.Name);
            Assert.Contains(trace, line => line.StartsWith("AGENT << MP_USERCONN_CHARACTER_ADD (7/35)"));
            // The trace was started before either login, so this covers the successful one with
            // the real password too.
            Assert.DoesNotContain(trace, line => line.Contains("secret99"));
        }
        finally
        {
            TransportFactory.Create = direct;
        }
    }

    [Fact]
    public async Task An_account_is_online_once_and_only_its_owner_can_take_it_over()
    {
        await using var server = new TestServer();
        var first = server.EnterNewPlayer("Traveller");
        string? farewell = null;
        first.Game.Failed += text => farewell = text;

        var second = server.Client();
        var refusals = new List<LoginError>();
        second.Login.LoginFailed += (error, _, _) => refusals.Add(error);
        second.Start("127.0.0.1", server.Local.LoginPort, "Traveller", "mistaken", null);
        server.Until(() => refusals.Count == 1, "the refusal");
        // Nothing is expected to answer the next request, so a short timeout keeps the wait brief.
        second.Login.ReplyTimeoutMs = 200;
        // The last login failed on its password, so this client has not proved to own the account
        // and must not be able to throw out the first. The server stays silent, and the client
        // reports its own timeout as the second refusal.
        second.Login.ForceDisconnectOverlap();
        server.Until(() => refusals.Count == 2, "nothing to happen");
        Assert.Equal([LoginError.WrongIdPw, LoginError.Timeout], refusals);

        // Back to a generous limit, or a slow but proper answer to the next login could be counted
        // as a timeout.
        second.Login.ReplyTimeoutMs = 15000;
        second.Login.Login("Traveller", "secret99");
        server.Until(() => refusals.Count == 3, "the refusal");
        Assert.Equal(LoginError.OverlappedLogin, refusals[2]);
        // The right password alone does not end the first session; that takes the explicit request
        // that follows.
        Assert.Equal(GameState.InWorld, first.Game.State);

        second.Login.ForceDisconnectOverlap();
        server.Until(() => second.Game.State == GameState.CharacterSelect && first.Game.State == GameState.Closed, "the change of places");
        Assert.Contains("logged in from somewhere else", farewell);
    }

    [Fact]
    public async Task A_client_with_the_keys_of_other_servers_is_told_at_once()
    {
        await using var server = new TestServer();
        var client = server.Client();
        LoginError? refusal = null;
        client.Login.LoginFailed += (error, _, _) => refusal = error;
        // Deployment.Current is static, so it must be put back even if the wait fails, or the
        // following tests would run with the wrong keys.
        var own = Deployment.Current;
        try
        {
            // Inverts each byte of the mask key, for instance 0x0F to 0xF0, so that no byte
            // matches. Everything else stays the same, the client version included, which leaves
            // the key as the sole cause of the InvalidVersion refusal.
            Deployment.Current = new()
            {
                MaskKey = [.. own.MaskKey.Select(key => (byte)~key)],
                ClientVersion = own.ClientVersion,
                Cipher = own.Cipher,
                ProtectionNumber = own.ProtectionNumber,
                ContentKey = own.ContentKey,
            };
            client.Start("127.0.0.1", server.Local.LoginPort, "stranger", "secret99", null);
            server.Until(() => refusal != null, "the refusal");
        }
        finally
        {
            Deployment.Current = own;
        }
        Assert.Equal(LoginError.InvalidVersion, refusal);
    }

    [Fact]
    public async Task An_expired_login_ticket_is_refused()
    {
        await using var server = new TestServer();
        server.Register("latecomer", "secret99");
        var client = server.Client();
        string? failure = null;
        client.Game.Failed += text => failure = text;
        // Runs after the login has succeeded and before the client connects to the agent, so the
        // 61 seconds pass while the ticket is on its way. Returning true lets the client go on and
        // present it.
        client.BeforeAgentConnect = _ =>
        {
            TestServer.Skip(seconds: 61);
            return true;
        };
        client.Start("127.0.0.1", server.Local.LoginPort, "latecomer", "secret99", null);
        server.Until(() => failure != null, "the refusal");
        Assert.StartsWith("character list refused", failure);
        server.Until(() => client.Game.State == GameState.Closed, "the end");
    }

    [Fact]
    public async Task A_dropped_player_comes_back_to_the_same_spot()
    {
        await using var server = new TestServer();
        var player = server.EnterNewPlayer("Wanderer");
        var start = player.Game.World!.Position;
        player.Game.MoveTo(start, new((ushort)(start.wx + 100), start.wz));
        // Asks the server's own record of the walk, since that is the position the player must
        // come back to; the client may show the hero ahead of it.
        server.Until(() => server.Invoke(world => world.Heroes.Single().Walk.At(world.Now).X >= start.wx + 100), "his arrival");

        await server.Local.DropAgentLinks();
        server.Until(() => player.Game.State == GameState.Closed, "the loss");
        server.LogIn(player, "Wanderer", "secret99");
        server.EnterWorld(player);
        Assert.Equal(start.wx + 100, player.Game.World!.Position.wx);
    }

    [Fact]
    public async Task A_refused_registration_tells_why()
    {
        await using var server = new TestServer();
        server.Register("original", "secret99");
        // Differs from the existing login only in its capital letter, so logins are compared
        // without regard to case.
        Assert.Equal(RegisterResult.IdAlreadyExists, server.TryRegister("Original", "secret99", "0812345678"));
        // The login has 17 characters; the password is one that other registrations here use with
        // success, so the login is to blame.
        Assert.Equal(RegisterResult.IllegalIdOrPassword, server.TryRegister("longerThanALogin1", "secret99", "0812345678"));
        Assert.Equal(RegisterResult.IllegalTelOrEmail, server.TryRegister("another1", "secret99", "no telephone"));
    }

    [Fact]
    public async Task Accounts_outlive_the_server_and_a_changed_password_replaces_the_old_one()
    {
        await using var server = new TestServer();
        server.Register("keeper", "secret99");
        var client = server.Client();
        PasswordChangeResult? result = null;
        client.Login.PasswordChangeCompleted += r => result = r;

        (string Old, string New, string Tel, PasswordChangeResult Expected)[] cases =
        [
            ("mistaken", "another11", "0812345678", PasswordChangeResult.WrongOldPassword),
            ("secret99", "another11", "0899999999", PasswordChangeResult.WrongPhone),
            ("secret99", "short", "0812345678", PasswordChangeResult.IllegalNewPassword),
            ("secret99", "another11", "081-234 5678", PasswordChangeResult.Success),
        ];
        client.Login.Connect("127.0.0.1", server.Local.LoginPort);
        // The order matters: the three refusals come first and must leave the old password valid,
        // or the last case would fail. That one also shows that hyphens and spaces in a telephone
        // number don't count, as 081-234 5678 matches 0812345678.
        foreach (var change in cases)
        {
            // Without this the wait below would be satisfied at once by the answer to the previous
            // change.
            result = null;
            client.Login.ChangePassword("keeper", change.Old, change.New, change.Tel, "", "");
            server.Until(() => result != null, "the answer");
            Assert.Equal(change.Expected, result);
        }

        // The login after the restart can only succeed if the new password was written to the file
        // and read again, while the last assertion makes sure that it isn't there in plain text.
        await server.Restart();
        server.LogIn(server.Client(), "keeper", "another11");
        var kept = File.ReadAllText(server.AccountsFile);
        Assert.Contains("keeper", kept);
        Assert.DoesNotContain("another11", kept);
    }

    [Fact]
    public async Task A_test_can_order_a_refusal_and_silence()
    {
        await using var server = new TestServer();
        server.Register("patient", "secret99");
        var client = server.Client();
        (LoginError, long)? refusal = null;
        client.Login.LoginFailed += (error, parameter, _) => refusal = (error, parameter);

        // Holds for one login only. The password is right, so the refusal and its parameter 30 can
        // come from nowhere but this order.
        server.Local.Faults.RefuseNextLogin(LoginError.BlockUserLevel, 30);
        client.Start("127.0.0.1", server.Local.LoginPort, "patient", "secret99", null);
        server.Until(() => refusal != null, "the refusal");
        Assert.Equal((LoginError.BlockUserLevel, 30), refusal);

        refusal = null;
        server.Local.Faults.Silent = true;
        // The server will not answer any more, so the client's own timeout has to end the wait;
        // its parameter is 0.
        client.Login.ReplyTimeoutMs = 200;
        client.Login.Login("patient", "secret99");
        server.Until(() => refusal != null, "the client to give up");
        Assert.Equal((LoginError.Timeout, 0), refusal);
    }
}
