using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The activities' requests are chat lines that begin with a dot. They wait here, so that the server sees no flood.</summary>
internal static class DotCommands
{
    private const int Most = 12;

    private static readonly Queue<string> sayQueue = [];

    public static bool Idle => sayQueue.Count == 0;

    /// <summary>Queues a command, unless it is queued already or the queue is full.</summary>
    /// <returns>False without a connection or for an empty command, otherwise true.</returns>
    public static bool ActSay(string command)
    {
        if (command == "" || HudPanel.Game == null) return false;
        if (sayQueue.Count < Most && !sayQueue.Contains(command)) sayQueue.Enqueue(command);
        return true;
    }

    /// <summary>Sends the next command once the chat allows it. Without a chat, forgets all of them.</summary>
    public static void PumpSay(ChatSession? chat)
    {
        if (chat == null) sayQueue.Clear();
        else if (chat.CanSendCommand && sayQueue.TryPeek(out var command) && chat.Command(command)) sayQueue.Dequeue();
    }
}
