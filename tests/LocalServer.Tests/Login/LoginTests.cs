namespace VQ.LocalServer.Tests;

public class LoginTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_new_player_registers_logs_in_makes_a_character_and_sees_the_world(bool throughGateway)
    {
        await using var town = new Town();
        var direct = TransportFactory.Create;
        var gateway = new Uri($"http://127.0.0.1:{town.Server.GatewayPort}");
        if (throughGateway) TransportFactory.Create = () => new MobileGatewayTransport(gateway, Engine.HttpRequest.Direct);
        try
        {
            var resident = town.Settler("Resident");
            var trace = new List<string>();
            town.Register("newcomer1", "secret99");
            var client = town.Client();
            client.SetTrace(trace.Add, hex: true);

            LoginError? refusal = null;
            client.Login.LoginFailed += (error, _, _) => refusal = error;
            client.Start("127.0.0.1", town.Server.LoginPort, "newcomer1", "mistaken", null);
            town.Until(() => refusal != null, "the refusal");
            Assert.Equal(LoginError.WrongIdPw, refusal);

            client.Login.Login("newcomer1", "secret99"); // on the same connection
            town.Until(() => client.Game.State == GameState.CharacterSelect, "the character list");
            Assert.Equal(0, client.Game.Characters!.Count);

            town.MakeCharacter(client, "นักดาบ77");
            town.EnterWorld(client);
            town.Until(() => client.Game.World!.Objects.Count > 0, "somebody in sight");

            Assert.Equal("นักดาบ77", client.Game.World!.HeroName);
            Assert.Equal("Resident", client.Game.World.Find(resident.Game.HeroId)!.Name);
            Assert.Contains(trace, line => line.StartsWith("AGENT << MP_USERCONN_CHARACTER_ADD (7/35)"));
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
        await using var town = new Town();
        var first = town.Settler("Traveller");
        string? farewell = null;
        first.Game.Failed += text => farewell = text;

        var second = town.Client();
        var refusals = new List<LoginError>();
        second.Login.LoginFailed += (error, _, _) => refusals.Add(error);
        second.Start("127.0.0.1", town.Server.LoginPort, "Traveller", "mistaken", null);
        town.Until(() => refusals.Count == 1, "the refusal");
        second.Login.ReplyTimeoutMs = 200;
        second.Login.ForceDisconnectOverlap();
        town.Until(() => refusals.Count == 2, "nothing to happen");
        Assert.Equal([LoginError.WrongIdPw, LoginError.Timeout], refusals);

        second.Login.ReplyTimeoutMs = 15000;
        second.Login.Login("Traveller", "secret99");
        town.Until(() => refusals.Count == 3, "the refusal");
        Assert.Equal(LoginError.OverlappedLogin, refusals[2]);
        Assert.Equal(GameState.InWorld, first.Game.State);

        second.Login.ForceDisconnectOverlap();
        town.Until(() => second.Game.State == GameState.CharacterSelect && first.Game.State == GameState.Closed, "the change of places");
        Assert.Contains("logged in from somewhere else", farewell);
    }

    [Fact]
    public async Task A_client_with_the_keys_of_other_servers_is_told_at_once()
    {
        await using var town = new Town();
        var client = town.Client();
        LoginError? refusal = null;
        client.Login.LoginFailed += (error, _, _) => refusal = error;
        var own = Deployment.Current;
        try
        {
            Deployment.Current = new()
            {
                MaskKey = [.. own.MaskKey.Select(key => (byte)~key)],
                ClientVersion = own.ClientVersion,
                Cipher = own.Cipher,
                ProtectionNumber = own.ProtectionNumber,
                ContentKey = own.ContentKey,
            };
            client.Start("127.0.0.1", town.Server.LoginPort, "stranger", "secret99", null);
            town.Until(() => refusal != null, "the refusal");
        }
        finally
        {
            Deployment.Current = own;
        }
        Assert.Equal(LoginError.InvalidVersion, refusal);
    }

    [Fact]
    public async Task Who_comes_from_the_login_server_too_late_is_not_let_in()
    {
        await using var town = new Town();
        town.Register("latecomer", "secret99");
        var client = town.Client();
        string? failure = null;
        client.Game.Failed += text => failure = text;
        client.BeforeAgentConnect = _ =>
        {
            Town.Skip(seconds: 61);
            return true;
        };
        client.Start("127.0.0.1", town.Server.LoginPort, "latecomer", "secret99", null);
        town.Until(() => failure != null, "the refusal");
        Assert.StartsWith("character list refused", failure);
        town.Until(() => client.Game.State == GameState.Closed, "the end");
    }

    [Fact]
    public async Task A_dropped_player_comes_back_to_the_same_spot()
    {
        await using var town = new Town();
        var player = town.Settler("Wanderer");
        var start = player.Game.World!.Position;
        player.Game.MoveTo(start, new((ushort)(start.wx + 100), start.wz));
        town.Until(() => town.Ask(world => world.Heroes.Single().Walk.At(world.Now).X >= start.wx + 100), "his arrival");

        await town.Server.DropAgentLinks();
        town.Until(() => player.Game.State == GameState.Closed, "the loss");
        town.LogIn(player, "Wanderer", "secret99");
        town.EnterWorld(player);
        Assert.Equal(start.wx + 100, player.Game.World!.Position.wx);
    }

    [Fact]
    public async Task A_refused_registration_tells_why()
    {
        await using var town = new Town();
        town.Register("original", "secret99");
        Assert.Equal(RegisterResult.IdAlreadyExists, town.TryRegister("Original", "secret99", "0812345678"));
        Assert.Equal(RegisterResult.IllegalIdOrPassword, town.TryRegister("longerThanALogin1", "secret99", "0812345678"));
        Assert.Equal(RegisterResult.IllegalTelOrEmail, town.TryRegister("another1", "secret99", "no telephone"));
    }

    [Fact]
    public async Task Accounts_outlive_the_server_and_a_changed_password_replaces_the_old_one()
    {
        await using var town = new Town();
        town.Register("keeper", "secret99");
        var client = town.Client();
        PasswordChangeResult? result = null;
        client.Login.PasswordChangeCompleted += r => result = r;

        (string Old, string New, string Tel, PasswordChangeResult Expected)[] cases =
        [
            ("mistaken", "another11", "0812345678", PasswordChangeResult.WrongOldPassword),
            ("secret99", "another11", "0899999999", PasswordChangeResult.WrongPhone),
            ("secret99", "short", "0812345678", PasswordChangeResult.IllegalNewPassword),
            ("secret99", "another11", "081-234 5678", PasswordChangeResult.Success),
        ];
        client.Login.Connect("127.0.0.1", town.Server.LoginPort);
        foreach (var change in cases)
        {
            result = null;
            client.Login.ChangePassword("keeper", change.Old, change.New, change.Tel, "", "");
            town.Until(() => result != null, "the answer");
            Assert.Equal(change.Expected, result);
        }

        await town.Restart();
        town.LogIn(town.Client(), "keeper", "another11");
        var kept = File.ReadAllText(town.AccountsFile);
        Assert.Contains("keeper", kept);
        Assert.DoesNotContain("another11", kept);
    }

    [Fact]
    public async Task A_test_can_order_a_refusal_and_silence()
    {
        await using var town = new Town();
        town.Register("patient", "secret99");
        var client = town.Client();
        (LoginError, long)? refusal = null;
        client.Login.LoginFailed += (error, parameter, _) => refusal = (error, parameter);

        town.Server.Faults.RefuseNextLogin(LoginError.BlockUserLevel, 30);
        client.Start("127.0.0.1", town.Server.LoginPort, "patient", "secret99", null);
        town.Until(() => refusal != null, "the refusal");
        Assert.Equal((LoginError.BlockUserLevel, 30), refusal);

        refusal = null;
        town.Server.Faults.Silent = true;
        client.Login.ReplyTimeoutMs = 200;
        client.Login.Login("patient", "secret99");
        town.Until(() => refusal != null, "the client to give up");
        Assert.Equal((LoginError.Timeout, 0), refusal);
    }
}
