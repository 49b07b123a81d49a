using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>How a message looks.</summary>
public enum RowStyle { Chat, Announcement, Compact, Lottery, Pickup }

/// <summary>One message in the chat. It may take several rows.</summary>
internal sealed class ChatMessage(string source, Color color)
{
    private string? text;

    public string Text => text ??= Framed ? $"-  {Shown}  -" : Shown;

    public Color Color => color;

    public RowStyle Style { get; init; }

    /// <summary>The game's own text: it follows the player's language.</summary>
    public bool Translated { get; init; }

    /// <summary>One of many, such as what a kill has brought. A closed chat shows it only while it is the newest. It may hold markup.</summary>
    public bool Minor { get; init; }

    /// <summary>Between dashes, which tell it from a channel of the same colour.</summary>
    public bool Framed { get; init; }

    /// <summary>Database index of a linked item, 0 for none.</summary>
    public uint Link { get; init; }

    /// <summary>What a player said; null for every other message, however it reads.</summary>
    public ChatLine? Said { get; init; }

    /// <summary>The player whose menu opens when the name before the text is clicked; null for game masters, who have no menu.</summary>
    public string? Signature => Said is { Signed: true, Class: not ChatClass.GmChat } ? Said.Name : null;

    /// <summary>Set when the message comes into the history.</summary>
    public long Id { get; set; }

    public double Time { get; } = Clock.Unscaled;

    public bool IsEmpty => string.IsNullOrEmpty(source);

    private string Shown => Translated ? Localized(source) : source;

    /// <summary>Discards the translated text, because the language has changed.</summary>
    public void Translate() => text = null;

    /// <summary>The game's own text in the player's language. The dictionaries know whole sentences, so it isn't wrapped yet.</summary>
    public static string Localized(string source) => GameLanguage.Translate(source).DecodeSpaces().Replace("^n", " ");
}

/// <param name="First">Only the first row of a message can be clicked for its speaker; the others are indented.</param>
/// <param name="Link">The message's link, in its last row.</param>
internal readonly record struct ChatRow(ChatMessage Message, string Text, bool First = false, uint Link = 0)
{
    public string? Sender => First ? Message.Signature : null;
}
