using System.Globalization;

namespace VQ.UiKit;

/// <summary>A signal of the server's live features: "@TAG@field|field|…".</summary>
public sealed class Marker(string tag, string body)
{
    public string Tag => tag;

    public string Body => body;

    public string[] Fields { get; } = body.Split('|');

    /// <summary>All fields as numbers.</summary>
    public int[] Ints => Array.ConvertAll(Fields, Number);

    /// <summary>A field as a number; 0 where there is none.</summary>
    public int this[int index] => Field(Fields, index);

    /// <summary>Null when the tag is never closed.</summary>
    public static Marker? Parse(string message)
    {
        var end = message.Length > 1 ? message.IndexOf('@', 1) : -1;
        return end > 0 ? new(message[1..end], message[(end + 1)..]) : null;
    }

    public static int Field(string[] fields, int index) => index < fields.Length ? Number(fields[index]) : 0;

    /// <summary>0 unless the whole text is a number.</summary>
    public static int Number(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;
}
