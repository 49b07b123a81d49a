using System.Text.Json;

namespace VQ.World;

/// <summary>Reads the packaged files that say where a town's dressing goes.</summary>
internal static class DressingFile
{
    private const float Farthest = 4096;    // metres; the length of a line decides how many pieces are made of it

    /// <summary>Null for a file that is missing or damaged, which the log tells once.</summary>
    public static T? Read<T>(string name, Func<JsonElement, T> parse) where T : class
    {
        if (Resources.Text(name) is not { } text)
        {
            Log.Missing("dressing file", name);
            return null;
        }
        try
        {
            using var document = JsonDocument.Parse(text);
            return parse(document.RootElement);
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException or KeyNotFoundException)
        {
            Log.Missing("dressing file", $"{name}: it is damaged ({e.Message})");
            return null;
        }
    }

    /// <summary>A list that isn't there is empty.</summary>
    public static T[] List<T>(this JsonElement record, string field, Func<JsonElement, T> parse) =>
        record.TryGetProperty(field, out var list) ? [.. list.EnumerateArray().Select(parse)] : [];

    public static Vector3[] Positions(this JsonElement record, string field) => record.List(field, Position);

    public static Vector3 Position(this JsonElement record, string field) => Position(record.GetProperty(field));

    private static Vector3 Position(JsonElement place) => new(Metres(place, "x"), Metres(place, "y"), Metres(place, "z"));

    private static float Metres(JsonElement place, string axis)
    {
        var metres = place.GetProperty(axis).GetSingle();
        return Math.Abs(metres) <= Farthest ? metres : throw new FormatException($"{axis} = {metres} lies on no map");
    }
}
