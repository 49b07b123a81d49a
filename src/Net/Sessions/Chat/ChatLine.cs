namespace VQ.Net;

/// <summary>One line for the chat window.</summary>
public sealed class ChatLine
{
    /// <summary>Values of <see cref="Notify"/>.</summary>
    public const int NoNotice = -1, OperatorNotice = 0, GmWhisperNotice = 6, AlertNotice = 7;

    /// <summary>A <see cref="ChatClass"/>.</summary>
    public int Class;
    /// <summary>Whose object speaks, 0 for none.</summary>
    public uint SenderId;
    /// <summary>The speaker, or the partner of a whisper.</summary>
    public string Name = "";
    /// <summary>The message alone.</summary>
    public string Text = "";
    /// <summary>What the window shows; empty for a line that is meant for a balloon only.</summary>
    public string Line = "";
    /// <summary>The window shows the speaker's name in brackets before it. The speaker can take such a line back.</summary>
    public bool Signed;
    /// <summary>It is shown in a balloon over the speaker's head.</summary>
    public bool Balloon;
    public bool PartyBalloon;
    /// <summary>From 0 on, the text is shown as a notice as well.</summary>
    public int Notify = NoNotice;
    /// <summary>The echo of a whisper that the hero sent.</summary>
    public bool WhisperSent;

    public bool IsPlayerMessage => ChatClass.IsPlayers(Class);
}
