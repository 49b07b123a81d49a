namespace VQ.Game.Systems;

/// <summary>One action of the game-master tool: its message, and the fields that are written into it.</summary>
/// <param name="fields">
/// Separated by blanks. A field is a kind that <see cref="GmEncoder"/> knows: "hero" stands for a fixed value, "map:แมพ" asks the
/// user for a value by this label.
/// </param>
public sealed class ActionSpec(string title, int category, int protocol, string fields)
{
    public string Title => title;

    public int Category => category;

    public int Protocol => protocol;

    /// <summary>If set, the action is sent as this line of chat, followed by its values.</summary>
    public string? ItemCommand { get; init; }

    public Field[] Fields { get; } = [.. fields.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Field.Parse)];

    /// <summary>The fields that the user fills in.</summary>
    public Field[] Asked => [.. Fields.Where(one => one.Label != null)];

    public bool Is(int inCategory, int withProtocol) => category == inCategory && protocol == withProtocol;

    /// <param name="Label">Null for a fixed value.</param>
    public sealed record Field(string Kind, string? Label)
    {
        public static Field Parse(string text) => text.Split(':', 2) is [var kind, var label] ? new(kind, label) : new(text, null);
    }
}
