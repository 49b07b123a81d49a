using System.Text.Json;
using System.Text.Json.Serialization;

namespace VQ.LocalServer;

/// <summary>
/// What features keep in the book beside a character, an account or the whole world: one class of plain properties
/// each. A section stands under the name of its class, so renaming the class forgets what was kept.
/// </summary>
[JsonConverter(typeof(Converter))]
public sealed class Sections
{
    // A section stays a JsonElement until it is first requested.
    private readonly Dictionary<string, object> sections = [];

    /// <summary>A new one when none was kept. Whatever is changed in it gets saved.</summary>
    public T Of<T>() where T : class, new()
    {
        var name = typeof(T).Name;
        var kept = sections.GetValueOrDefault(name);
        if (kept is T known) return known;
        var section = (kept as JsonElement?)?.Deserialize<T>(AccountBook.Json) ?? new T();
        sections[name] = section;
        return section;
    }

    private sealed class Converter : JsonConverter<Sections>
    {
        public override Sections Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var read = new Sections();
            foreach (var (name, section) in JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(ref reader, options) ?? [])
                read.sections.Add(name, section);
            return read;
        }

        public override void Write(Utf8JsonWriter writer, Sections value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value.sections, options);
    }
}
