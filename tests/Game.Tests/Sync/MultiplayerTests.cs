/*
 * Plays whole scenarios between a real client and a local server: leaving, changing servers,
 * dying, walking and changing maps. Some tests wrap the connection's PacketReceived handler to
 * hold back or delay packets, and pass the rest on to the old handler. The walking tests hold the
 * clocks and move time on frame by frame, waiting before each frame until the server knows the
 * current goal, so that thread timing does not blur the distances they measure.
 */
using VQ.Game.Legacy;
using VQ.Game.Tests.Flow;
using VQ.Game.Tests.World;
using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>Several players in the world of a real server.</summary>
public class MultiplayerTests
{
    private const double Frame = 1 / 60.0;  // seconds

    [Fact]
    public async Task An_exit_that_is_granted_between_two_maps_ends_and_can_be_begun_again()
    {
        const int field = 19;
        await using var fixture = new MultiplayerFixture();
        var (client, game) = (fixture.Client, fixture.Game);
        var deliver = game.Connection.PacketReceived!;
        Packet? granted = null;
        game.Connection.PacketReceived = packet =>
        {
            // Only the first grant is kept back, and true is returned as if it had been handled.
            // It is delivered straight after the acknowledged change of map, when the old map is
            // gone and the new one not yet entered.
            if (granted == null && packet.Is(MP.CHAR, P.MP_CHAR_EXIT_ACK))
            {
                granted = packet;
                return true;
            }
            var taken = deliver(packet);
            if (packet.Is(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK)) deliver(granted!);
            return taken;
        };
        client.Leave(() => client.Flow.StartExit(toTitle: false, quitApplication: false));
        client.Until(() => granted != null, "the grant");
        // The server itself sends the hero away. This starts only after the grant was caught,
        // because the handler above needs it when the change is acknowledged.
        await client.Server.Invoke(world =>
        {
            world.Heroes.Single().Player.Travel(world.Place(world.Atlas.Find(field)!, 0), new(9000, 5500));
            return true;
        });
        client.Until(() => game.World!.MapNum == field && client.Flow.State == FlowState.InWorld, "the other map");
        Assert.False(client.Flow.ExitRequested);
    }

    [Fact]
    public async Task A_hero_with_the_same_number_on_another_server_has_lists_and_an_attack_mode_of_their_own()
    {
        const int find = 8001;
        await using var fixture = new MultiplayerFixture();
        var (client, hero) = (fixture.Client, fixture.Game.HeroId);
        // This same object is asked again at the end, so its content has to follow whichever hero
        // is logged in.
        var list = GameSystems.I!.Bag.AutoDelete;
        Assert.False(list.Has(find));

        client.Leave(toTitle: true);
        client.Until(FlowState.Login);
        // Written at the login screen, under a key without any server, so that the next entry
        // finds and adopts it.
        Settings.Set($"vq.hunt.{hero}", new HuntSettings { trash = [find] }.ToJson()); // as an earlier version stored it
        client.LogIn("Leader", "secret99");
        client.Enter();
        Assert.Equal([find], GameSystems.I.AutoHunt.Hunt.trash);
        fixture.World.ToggleAutoAttackMode();

        client.Leave(toTitle: true);
        client.Until(FlowState.Login);
        // The same server under another host name counts as a different one, yet gives the hero
        // the same number. That makes the number alone useless as a key, which is the case wanted
        // here.
        client.Flow.Servers.Add(new() { Host = "localhost", Port = client.Server.LoginPort });
        client.Flow.OnChangeServer();
        client.Flow.OnServerChosen(1);
        Settings.Set(AutoDeleteList.Key(hero), $"{find}");
        client.LogIn("Leader", "secret99");
        client.Enter();
        Assert.Equal(hero, fixture.Game.HeroId);
        Assert.True(list.Has(find));
        // Neither the trash list nor the toggled attack mode of the first server may show up here,
        // while the auto-delete entry stored after the change must.
        Assert.Empty(GameSystems.I.AutoHunt.Hunt.trash);
        Assert.True(WorldSync.AutoAttackMode);
    }

    [Fact]
    public async Task A_killer_who_is_named_after_the_death_is_still_a_reason_to_call_the_guild()
    {
        await using var fixture = new MultiplayerFixture();
        var killer = fixture.AddFriend("Friend").HeroId;
        var game = fixture.Game;
        game.World!.Hero!.ChrTotalInfo.MunpaID = 7;
        // The death comes first and names nobody, so there is no question yet. The second message
        // names the friend as killer, and only then may the client ask.
        Hear(MP.CHAR, P.MP_CHAR_YOUAREDIED, new MSGBASE(game.HeroId));
        Assert.False(LegacyMisc4.SosAsks);
        Hear(MP.USERCONN, P.MP_USERCONN_CHARACTER_DIE, new MSG_DWORD2 { dwData1 = killer, dwData2 = game.HeroId });
        Assert.True(LegacyMisc4.SosAsks);

        // Hands the message straight to the client's game, past the server, whose own hero does
        // not die.
        void Hear(int category, int protocol, MSGBASE message) =>
            game.OnPacket(new Packet(PacketBuilder.Build(category, protocol, message)));
    }

    [Fact]
    public async Task Over_a_slow_and_uneven_line_others_walk_without_jumps()
    {
        // Only the main client, which the fixture's constructor creates, gets the slow line. The
        // factory is reset before the friend joins, and again in the finally block in case the
        // constructor throws.
        TransportFactory.Create = () => new SlowTransport();
        try
        {
            await using var fixture = new MultiplayerFixture();
            TransportFactory.Create = TransportFactory.DefaultCreate;
            var friend = fixture.AddFriend("Friend");
            var seen = fixture.World.Find(friend.HeroId)!;
            var start = friend.World!.Position;
            fixture.Client.HoldClocks();
            (int X, int Z)[] corners = [(300, 0), (300, 200), (0, 200), (-300, 0)];

            // The friend runs from corner to corner, as a real client would report it, and stops in the middle of the last leg.
            var walker = new WalkingPlayer(friend, start, corners);
            float worst = 0, farthest = 0;
            var last = seen.Actor!.PositionCm;
            // The walker finishes earlier than its picture on the slow line, so the loop goes on
            // until the seen actor stands as well.
            while (!walker.Done || seen.Moving)
            {
                fixture.WaitUntilServerKnows(friend.HeroId, walker.Goal);
                fixture.Client.Skip(Frame);
                walker.Step();
                var now = seen.Actor.PositionCm;
                var step = Vector2.Distance(new(now.X, now.Z), new(last.X, last.Z));
                // How far a step exceeds what 400 cm/s allow in that frame. At 1/60 second that is
                // about 6.7 cm, so a step of 10 cm counts as 3.3 and a jump of a metre as over 93.
                worst = MathF.Max(worst, step - 400 * Clock.UnscaledDelta);
                farthest = MathF.Max(farthest, Vector2.Distance(new(now.X, now.Z), walker.At));
                last = now;
            }
            Assert.InRange(worst, -1, 5);
            // The picture trails the walker by at most 150 cm, or 0.375 seconds of running. The
            // lower bound of 10 proves that the line really delayed something.
            Assert.InRange(farthest, 10, 150);
            Pass(fixture.Client, 0.4);
            Assert.InRange(Vector2.Distance(new(seen.Actor.PositionCm.X, seen.Actor.PositionCm.Z), walker.At), 0, 2);
        }
        finally
        {
            TransportFactory.Create = TransportFactory.DefaultCreate;
        }
    }

    [Fact]
    public async Task The_hero_is_where_the_server_says()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        var world = fixture.World;

        var leg = Vector3.Zero;
        // Keeps the end of the leg being walked, which Run compares with the server's knowledge.
        // Go must come first, as it waits until a leg has begun.
        WorldScene.I!.Mover!.LegStarted += (_, to) => leg = to;
        client.HoldClocks();

        // Through the gap of the wall: a way with corners.
        var goal = new Vector3(9500, 0, 7000);
        Go(goal);
        while (world.MovesSent < 2) Run(Frame);
        Run(0.5);
        // A hero on the move may be up to 30 cm off; the later probes find him standing and allow
        // only 2.
        Assert.InRange(Probe(), 0, 30);
        Assert.False(world.HeroMoving);

        Go(goal);
        Run(0.5);
        world.HeroMoveStop();
        Assert.InRange(Probe(), 0, 2);

        Go(world.HeroPositionCm + new Vector3(120, 0, 90));
        Run(0.5);
        // The way is 150 cm long (120 and 90 at a right angle), which takes 0.375 seconds at 400
        // cm/s, so he has arrived.
        Assert.False(world.HeroMoving);
        Assert.InRange(Probe(), 0, 2);
        // One correction for each of the three probes, and none that the server sent unasked.
        Assert.Equal(3, world.CorrectionsReceived);

        void Go(Vector3 to)
        {
            Assert.True(world.MoveHeroTo(to));
            client.Until(() => world.HeroMoving, "a way");
        }

        void Run(double seconds)
        {
            for (var until = Clock.Real + seconds; Clock.Real < until; client.Skip(Frame))
                fixture.WaitUntilServerKnows(fixture.Game.HeroId, new(leg.X, leg.Z));
        }

        float Probe()
        {
            world.ProbeServerPosition();
            // The error is below zero as long as the answer is missing.
            client.Until(() => world.LastServerPositionErrorCm >= 0, "the server's answer");
            return world.LastServerPositionErrorCm;
        }
    }

    [Fact]
    public async Task Changing_maps_leaks_nothing()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        var world = fixture.World;
        var after = new List<(int, int, int, int, int)>();
        for (var i = 0; i < 12; i++)
        {
            var map = world.MapNum;
            world.UsePortal((int)(map == 17 ? MultiplayerFixture.Gate : MultiplayerFixture.GateBack));
            client.Until(() => client.Flow.State == FlowState.InWorld && world.Ready && world.MapNum != map, "the other map");
            // Textures that are still loading would change the counts from one round to the next.
            client.Until(() => MapWorld.Scene.Map!.Settled, "its textures");
            client.Frames(2);
            after.Add(MapWorld.Count());
        }
        // The journey starts in the town, so odd rounds end there: rounds 3 and 11 compare the
        // same map. The rounds before them let things that are loaded once settle.
        Assert.Equal(after[3], after[^1]);
    }

    [Fact]
    public async Task Windows_notice_a_change_of_map_that_ends_in_the_frame_in_which_it_begins()
    {
        await using var fixture = new MultiplayerFixture();
        var deliver = fixture.Game.Connection.PacketReceived!;
        fixture.Game.Connection.PacketReceived = packet =>
        {
            var taken = deliver(packet);
            if (packet.Is(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK)) Thread.Sleep(100); // the next answer has come before the client looks
            return taken;
        };
        var kit = new TravellersKit();
        fixture.World.UsePortal((int)MultiplayerFixture.Gate);
        fixture.Client.Until(() => fixture.World is { MapNum: 19, Ready: true }, "the other map");
        Assert.True(kit.HasLeft);
    }

    private static void Pass(ClientFixture client, double seconds)
    {
        for (var until = Clock.Real + seconds; Clock.Real < until;) client.Skip(Frame);
    }

    private sealed class TravellersKit() : LegacyKit("Traveller's kit", WindowOrder)
    {
        /// <summary>
        /// Once set it stays set, so a single tick outside the world is enough and later ticks
        /// inside don't hide it.
        /// </summary>
        public bool HasLeft { get; private set; }

        protected override void Tick() => HasLeft |= !InWorld();
    }
}
