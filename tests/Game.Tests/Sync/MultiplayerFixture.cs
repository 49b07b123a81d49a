/*
 * Runs a full client against a local server and settles it in the world as Leader; further clients
 * without a picture can join the same server. A friend is registered, logged in, given a character
 * and handed out only when the first client's world shows them. Companions are polled by the frame
 * loop, so waiting goes through Client.Until, not through blocking calls. On disposal they are
 * closed before the main client's fixture.
 */
using VQ.Game.Tests.Flow;
using VQ.LocalServer;
using VQ.Net;
using VQ.Net.Tests;

namespace VQ.Game.Tests.Sync;

/// <summary>The whole client in the world of a real server, with a friend beside the hero.</summary>
internal sealed class MultiplayerFixture : IAsyncDisposable
{
    public const uint Gate = 71, GateBack = 72;
    /// <summary>
    /// Static fields are set in the order of the text, so the two maps must stand before the atlas
    /// that uses them. The gates mirror each other: each one's arrival point is where the other
    /// stands.
    /// </summary>
    private static readonly Atlas.Map town = new(17, Village: true, new(9500, 5800)), field = new(19, Village: false, new(9500, 5800));
    private static readonly Atlas atlas = new([town, field],
        [new(Gate, town, new(9500, 5800), field, new(9000, 5500)), new(GateBack, field, new(9000, 5500), town, new(9500, 5800))]);

    public MultiplayerFixture(bool window = false)
    {
        Client = new ClientFixture(atlas, window);
        Client.Settle("Leader");
    }

    public ClientFixture Client { get; }

    public WorldSync World => Client.Flow.World!;

    public GameClient Game => Client.Flow.Net!.Game;

    /// <summary>Adds a player without a picture of the world: only the network layer of that client runs.</summary>
    public GameClient AddFriend(string name)
    {
        // Each step needs the result of the one before: the account for the log-in, the character
        // list for creating, and the created character's id for selecting.
        Register(name);
        var friend = Add();
        friend.Start("127.0.0.1", Client.Server.LoginPort, name, "secret99");
        Client.Until(() => friend.Game.State == GameState.CharacterSelect, "the friend's characters");
        friend.Game.CreateCharacter(name, sex: 1, hair: 4, face: 2, weapon: 11000, dress: 23010, shoes: 27000);
        Client.Until(() => friend.Game.Characters!.CharNum == 1, "the friend's character");
        friend.Game.SelectCharacter(friend.Game.Characters!.BaseObjectInfo[0].dwObjectID, 0);
        Client.Until(() => World.Find(friend.Game.HeroId) != null, "the friend");
        return friend.Game;
    }

    /// <summary>Waits until the server knows where a hero walks to, or stands. With the clocks held, that takes no time.</summary>
    public void WaitUntilServerKnows(uint hero, Vector2 goal)
    {
        Client.Until(() => Vector2.Distance(End(), goal) < 2, "the server to hear of a way");

        // The end of the walk is read inside the server's world, and Result blocks until it is
        // there. The hero must be in the roster already.
        Vector2 End() => Client.Server.Invoke(world => world.Roster.Find(hero)!.Hero!.Walk.End).Result;
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var companion in Scene.All<Companion>()) companion.Client.Close();
        await Client.DisposeAsync();
    }

    private void Register(string name)
    {
        // A client of its own does the registering and is closed afterwards; AddFriend logs in
        // with a new one. The handler is attached before connecting, and sets the flag when a
        // frame polls the answer.
        var door = Add();
        var done = false;
        door.Login.RegisterCompleted += _ => done = true;
        door.Login.Connect("127.0.0.1", Client.Server.LoginPort);
        door.Login.Register(new() { Id = name, Password = "secret99", Tel = "0812345678" });
        Client.Until(() => done, "the friend's account");
        door.Close();
    }

    private static VqClient Add() => new Node("companion").Add<Companion>().Client;

    private sealed class Companion : Component
    {
        public VqClient Client { get; } = new(new FakeLookups());

        protected override void OnFrame() => Client.Poll();
    }
}
