using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>What the local server last told of itself, put together from tagged system messages.</summary>
/// <param name="tag">The text with which each of its messages begins.</param>
/// <param name="inParts">The tag is followed by "2/3|", the number of the part and of all parts.</param>
internal sealed class ServerSnapshot(string tag, bool inParts = true)
{
    private string parts = "";
    private GameClient? heard;

    /// <summary>Null until it is complete.</summary>
    public string? Text { get; private set; }

    /// <summary>Its fields; missing ones are empty.</summary>
    public string[] Fields(int least)
    {
        var fields = Text?.Split('|') ?? [];
        return fields.Length >= least ? fields : [.. fields, .. Enumerable.Repeat("", least - fields.Length)];
    }

    /// <summary>Clears the last answer and listens for the next one. Subscribes only once to each connection.</summary>
    public void ListenForNext(GameClient game)
    {
        Text = null;
        if (game == heard) return;
        heard = game;
        game.SystemMessage += Read;
    }

    internal void Read(string line)
    {
        if (!line.StartsWith(tag, StringComparison.Ordinal)) return;
        if (!inParts)
        {
            Text = line[tag.Length..];
            return;
        }
        int slash = line.IndexOf('/'), bar = line.IndexOf('|');
        if (slash < tag.Length || bar < slash) return;
        var part = line[tag.Length..slash];
        var count = line[(slash + 1)..bar];
        if (part == "1") parts = "";
        parts += line[(bar + 1)..];
        if (part == count) Text = parts;
    }
}
