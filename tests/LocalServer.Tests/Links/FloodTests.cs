/*
 * Plays clients that send nonsense, flood or loiter against a real TestServer over loopback TCP.
 * Each test starts its own server, drives raw sockets or full clients, and lets server.Until wait
 * for the awaited state before it asserts. Where time matters, the test moves the clock itself
 * with TestServer.Skip and does not sleep.
 */
using System.Net.Sockets;

namespace VQ.LocalServer.Tests;

/// <summary>Programs that reach the server's ports but don't play.</summary>
public class FloodTests
{
    [Fact]
    public async Task Zeros_without_end_are_refused()
    {
        await using var server = new TestServer();
        using var program = new TcpClient("127.0.0.1", server.Local.LoginPort);
        var zeros = new byte[1 << 16];
        var sending = Task.Run(() =>
        {
            while (true) program.GetStream().Write(zeros);
        });
        // The loop has no exit of its own, so only a failing Write ends the task. If the server
        // kept reading, WaitAsync would throw a TimeoutException after 20 seconds and the
        // assertion for IOException would fail.
        await Assert.ThrowsAsync<IOException>(() => sending.WaitAsync(TimeSpan.FromSeconds(20)));
    }

    [Fact]
    public async Task Requests_without_a_pause_are_all_served_while_others_have_their_turn()
    {
        const int Requests = 1_500;
        const ushort Unknown = 60_000;

        await using var server = new TestServer();
        var flood = server.EnterNewPlayer("Torrent");
        var other = server.EnterNewPlayer("Bystander");
        var answers = 0;
        int? answersBefore = null;
        flood.Game.SkillRefused += _ => answers++;
        // Notes how many answers the flooding player had received by the time the bystander got
        // theirs.
        other.Game.SkillRefused += _ => answersBefore = answers;
        for (var i = 0; i < Requests; i++) flood.Game.UseSkill(Unknown, 0, 0);
        other.Game.UseSkill(Unknown, 0, 0);
        server.Until(() => answers == Requests, "all answers");
        // The bystander asks last, so first come, first served would give 1,500 here. A null,
        // meaning no answer yet, also fails, since comparing null with < yields false.
        Assert.True(answersBefore < Requests, $"the bystander was answered after {answersBefore} of them");
    }

    [Fact]
    public async Task Talking_without_a_login_keeps_no_place_at_a_full_port()
    {
        await using var server = new TestServer();
        TestServer.HoldClock(); // else the talker would be silent for too long in the end
        var refusals = 0;
        var talker = server.Client();
        talker.Login.LoginFailed += (_, _, _) => refusals++;
        talker.Start("127.0.0.1", server.Local.LoginPort, "Nobody", "secret99", null);
        server.Until(() => refusals == 1, "the first refusal");
        // With the talker these make 250 connections, the most that LoopbackPortTests lets a port
        // serve at once.
        var others = Enumerable.Range(0, 249).Select(_ => new TcpClient("127.0.0.1", server.Local.LoginPort)).ToArray();
        // The talker speaks after 6 seconds and is cut off after 12, although its last request is
        // then only 6 seconds old. A refused login therefore must not start its time afresh.
        TestServer.Skip(seconds: 6);
        talker.Login.Login("Nobody", "secret99");
        server.Until(() => refusals == 2, "the second refusal");
        TestServer.Skip(seconds: 6);
        server.Until(() => talker.Login.State == LoginState.Closed, "the end of the connection");
        foreach (var other in others) other.Dispose();
    }

    [Fact]
    public async Task A_silent_connection_makes_room_but_not_while_its_player_is_asked()
    {
        await using var server = new TestServer();
        var resident = server.EnterNewPlayer("Resident");
        var asked = server.Client();
        LoginError? refusal = null;
        asked.Login.LoginFailed += (error, _, _) => refusal = error;
        asked.Start("127.0.0.1", server.Local.LoginPort, "Resident", "secret99", null);
        server.Until(() => refusal == LoginError.OverlappedLogin, "the question");
        var silent = server.Client();
        silent.Login.Connect("127.0.0.1", server.Local.LoginPort);
        server.Until(() => silent.Login.State == LoginState.Ready, "the hello");

        // Both connections idle equally long here, but only the silent one may end: the asked one
        // still has to answer the question about the overlapping login, and the last two lines
        // prove that it can.
        TestServer.Skip(seconds: 301);
        server.Until(() => silent.Login.State == LoginState.Closed, "the silent connection to be ended");
        Assert.Equal(GameState.InWorld, resident.Game.State);
        asked.Login.ForceDisconnectOverlap();
        server.Until(() => asked.Game.State == GameState.CharacterSelect, "the change of places");
    }
}
