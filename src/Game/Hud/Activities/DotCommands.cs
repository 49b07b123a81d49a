using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The activities' requests are chat lines that begin with a dot. They wait here, so that the server sees no flood.</summary>
internal static class DotCommands
{
    private const int Most = 12;

    private static readonly Queue<string> sayQueue = [];

    public static bool Idle => sayQueue.Count == 0;

    /// <returns>False without a connection. A command is dropped silently when it is already queued or the queue is full.</returns>
    public static bool ActSay(string command) => HudPanel.Game != null && Add(command);

    public static bool Add(string command)
    {
        if (command == "") return false;
        if (sayQueue.Count < Most && !sayQueue.Contains(command)) sayQueue.Enqueue(command);
        return true;
    }

    public static void PumpSay(ChatSession? chat)
    {
        if (chat == null) sayQueue.Clear();
        else if (chat.CanSendCommand && sayQueue.TryPeek(out var command) && chat.Command(command)) sayQueue.Dequeue();
    }
}
