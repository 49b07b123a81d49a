namespace VQ.Game.Systems;

/// <summary>One action of the game-master tool: its message, and the fields that are written into it.</summary>
/// <param name="fields">Divided by blanks: a fixed kind such as "hero", or a kind that asks for a value, a colon and its label.</param>
public sealed class ActionSpec(string title, int category, int protocol, string fields)
{
    public string Title => title;

    public int Category => category;

    public int Protocol => protocol;

    /// <summary>It is sent as this line of chat, followed by its values.</summary>
    public string? ItemCommand { get; init; }

    public Field[] Fields { get; } = [.. fields.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Field.Parse)];

    /// <summary>The fields that the user fills in.</summary>
    public Field[] Asked => [.. Fields.Where(one => one.Label != null)];

    public bool Is(int inCategory, int withProtocol) => category == inCategory && protocol == withProtocol;

    /// <param name="Label">Null for a fixed one.</param>
    public sealed record Field(string Kind, string? Label)
    {
        public static Field Parse(string text) => text.Split(':', 2) is [var kind, var label] ? new(kind, label) : new(text, null);
    }
}
