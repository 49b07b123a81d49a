namespace VQ.Net;

/// <summary>One line for the chat window.</summary>
public sealed class ChatLine
{
    /// <summary>A <see cref="ChatClass"/>.</summary>
    public int Class;
    /// <summary>The message alone.</summary>
    public string Text = "";
    /// <summary>What the window shows.</summary>
    public string Line = "";
    /// <summary>Show it as a notice of this kind as well; -1 for none.</summary>
    public int Notify = -1;
    /// <summary>Whose object speaks, 0 for none.</summary>
    public uint SenderId;
    /// <summary>It hangs over the speaker's head, and nowhere else.</summary>
    public bool Balloon;
}
