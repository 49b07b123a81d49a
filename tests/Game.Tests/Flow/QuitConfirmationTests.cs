/*
 * Checks when closing the window needs a confirmation. GameLoop.ConfirmClose returns true if the
 * window may close and false if the player is asked first; a request soon after the question
 * counts as a double click, and one after LetPlayerRead counts as a yes. SharedServer.Players
 * supplies the number of players on a server hosted here; it is static, as is ConfirmClose, so the
 * tests that set them reset them in a finally block.
 */
using SDL;
using VQ.Game.Tests.World;

namespace VQ.Game.Tests.Flow;

public sealed class QuitConfirmationTests
{
    [Fact]
    public async Task The_host_is_asked_before_the_window_closes_while_others_play()
    {
        await using var client = new ClientFixture().Begin();
        SharedServer.Players = client.Server.CountPlayers;
        try
        {
            // Nobody is playing yet and the client is not in the world, so nothing is asked.
            Assert.True(GameLoop.ConfirmClose!());
            client.Flow.OnGuest();
            client.Until(FlowState.CharacterSelect);
            Assert.True(GameLoop.ConfirmClose()); // the only player is the host

            // One player is added to the real count to stand for a guest of the host.
            SharedServer.Players = () => client.Server.CountPlayers() + 1;
            Assert.False(GameLoop.ConfirmClose());
            Assert.Contains(Txt.HostLeaves, client.Front.Dialog);
            client.Front.ShowMessage("something else", null);
            Assert.False(GameLoop.ConfirmClose()); // the question was replaced before the player answered, so it is asked again
            Assert.False(GameLoop.ConfirmClose()); // a double click
            // Enough time passes for the question to have been read, so the next request is taken
            // as the answer.
            LetPlayerRead(client);
            Assert.True(GameLoop.ConfirmClose()); // closing while the question is open confirms it
        }
        finally
        {
            SharedServer.Players = null;
        }
    }

    [Fact]
    public async Task In_the_world_the_first_click_on_the_window_s_cross_asks_and_a_later_one_closes()
    {
        await using var client = new ClientFixture().Settle("Patient");
        // In the world a question comes even when no server is hosted here.
        Assert.False(GameLoop.ConfirmClose!());
        Assert.False(GameLoop.ConfirmClose()); // a double click
        LetPlayerRead(client);
        Assert.True(GameLoop.ConfirmClose());
        try
        {
            SharedServer.Players = static () => 2;
            // The earlier confirmation covered only leaving the world. The new reason has not been
            // told yet, so it needs a question of its own.
            Assert.False(GameLoop.ConfirmClose()); // somebody has joined since, which the player doesn't know yet
            LetPlayerRead(client);
            Assert.True(GameLoop.ConfirmClose());
        }
        finally
        {
            SharedServer.Players = null;
        }
    }

    [Fact]
    public async Task A_double_click_does_not_count_after_a_frame_that_took_long()
    {
        await using var client = new ClientFixture().Settle("Patient");
        client.HoldClocks();
        client.Frames(1);
        var clock = Clock.Source;
        // The clock jumps 2 seconds ahead after the last frame, as if that frame had been slow.
        // The old source is kept in a local because the lambda would otherwise call itself.
        Clock.Source = () => clock() + 2;
        Assert.False(GameLoop.ConfirmClose!());
        client.Frames(3);
        // The frames since then take in the jump, but it must not pass for time in which the
        // player could read.
        Assert.False(GameLoop.ConfirmClose());
    }

    [Fact]
    public async Task A_busy_server_does_not_hold_up_the_window()
    {
        await using var client = new ClientFixture().Begin();
        using var busy = new ManualResetEventSlim();
        // Keeps the server occupied until the event is set, or for 20 seconds at most, so that a
        // failure can't hang the test.
        var work = client.Server.Invoke(_ => busy.Wait(TimeSpan.FromSeconds(20)));
        Assert.Equal(0, client.Server.CountPlayers());
        // The work is still going on, so the count was given without waiting for it.
        Assert.False(work.IsCompleted);
        busy.Set();
    }

    [GpuFact]
    public void Alt_F4_asks_once_for_as_long_as_it_is_held()
    {
        using var world = new MapWorld(window: true);
        var asked = 0;
        // Refusing keeps the window open, so that further requests can be counted.
        GameLoop.ConfirmClose = () =>
        {
            asked++;
            return false;
        };
        try
        {
            // As Windows sends them: the request to close comes before its key, and again with each repeat.
            Send(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED, SDL_EventType.SDL_EVENT_KEY_DOWN);
            Send(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED, SDL_EventType.SDL_EVENT_KEY_DOWN);
            // Two pairs of events but one question: the second pair is only the held key
            // repeating.
            Assert.Equal(1, asked);
            // Letting go of the key ends the repeat, so the next press asks again.
            Send(SDL_EventType.SDL_EVENT_KEY_UP);
            Send(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED, SDL_EventType.SDL_EVENT_KEY_DOWN);
            Assert.Equal(2, asked);
        }
        finally
        {
            GameLoop.ConfirmClose = null;
        }
    }

    /// <summary>
    /// Queues the events together and then runs one frame, so that a request to close and the key
    /// that belongs to it are handled in the same frame, in the order given.
    /// </summary>
    private static unsafe void Send(params SDL_EventType[] types)
    {
        foreach (var type in types)
        {
            var e = new SDL_Event { type = (uint)type };
            if (type != SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED)
            {
                e.key.key = SDL_Keycode.SDLK_F4;
                e.key.down = type == SDL_EventType.SDL_EVENT_KEY_DOWN;
            }
            SDL3.SDL_PushEvent(&e);
        }
        MapWorld.Frames(1);
    }

    /// <summary>
    /// The second takes the player past the span of a double click, and the frame lets the game
    /// notice it.
    /// </summary>
    private static void LetPlayerRead(ClientFixture client)
    {
        client.Skip(1);
        client.Frames(1);
    }
}
