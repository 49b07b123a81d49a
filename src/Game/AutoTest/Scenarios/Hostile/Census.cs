using System.Collections;
using System.Reflection;
using System.Text;

namespace VQ.Game.AutoTests;

/// <summary>Counts the entries of every collection that the client can reach from its static fields, by the field that holds it.</summary>
internal sealed class Census
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const int Slack = 20; // entries
    private const int MostPauses = 2;

    private static readonly Assembly[] client =
    [
        typeof(Node).Assembly, typeof(Net.Packet).Assembly, typeof(ItemDb).Assembly, typeof(LegacyKit).Assembly,
        typeof(World.WorldScene).Assembly, typeof(Census).Assembly,
    ];

    // These collections grow slowly, up to a known limit.
    private static readonly Dictionary<string, int> ownLimits = new()
    {
        ["Log.missed"] = Log.MostMissed,
        ["PlayerGender.told"] = Log.MostMissed,
        ["GlyphPage.cells"] = 1 << 18, // a full page is emptied
        ["NamePictures.found"] = 120, // the pictures that its code names
    };

    // By names such as "WorldSession.Objects"; all collections of one name together.
    private readonly Dictionary<string, int> entries = [];
    private readonly Dictionary<Type, (FieldInfo Field, string Name)[]> fields = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    private readonly Stack<(object Value, string Holder)> waiting = new();

    public static Census Take()
    {
        var census = new Census();
        foreach (var type in client.SelectMany(assembly => assembly.GetTypes()).Where(type => Own(type) && !type.ContainsGenericParameters))
            foreach (var field in type.GetFields(Declared | BindingFlags.Static).Where(MayHold))
                census.Meet(field.GetValue(null), NameOf(field));
        while (census.waiting.TryPop(out var next)) census.Visit(next.Value, next.Holder);
        census.seen.Clear();
        census.seen.TrimExcess();
        return census;
    }

    /// <summary>
    /// The collections that keep growing from one census to the next. Those that belong to windows, for example, also shrink.
    /// </summary>
    public static string[] Growing(IReadOnlyList<Census> series) =>
    [
        .. from name in series[^1].entries.Keys
           let counts = series.Select(census => census.entries.GetValueOrDefault(name)).ToArray()
           where ownLimits.TryGetValue(name, out var limit) ? counts[^1] > limit : Rises(counts)
           select $"{name} ({string.Join(' ', counts)})",
    ];

    private static bool Rises(int[] counts)
    {
        var steps = counts.Zip(counts[1..], (before, after) => after - before).ToArray();
        return steps.Min() >= 0 && steps.Count(step => step == 0) <= MostPauses && steps.Sum() > Math.Max(Slack, counts[0] / 5);
    }

    private static bool Own(Type type) => client.Contains(type.Assembly) && type.Namespace != typeof(Census).Namespace;

    private static bool MayHold(FieldInfo field) => !field.IsLiteral && MayHold(field.FieldType);

    private static bool MayHold(Type type) =>
        type.IsValueType
            ? !type.IsPrimitive && type.GetFields(Declared | BindingFlags.Instance).Any(MayHold)
            : type != typeof(string) && !type.IsPointer && !type.IsFunctionPointer;

    private static string NameOf(FieldInfo field) => $"{field.DeclaringType!.Name}.{field.Name.TrimStart('<').Split('>')[0]}";

    private void Meet(object? value, string holder)
    {
        if (value is not (null or string) && (value.GetType().IsValueType || seen.Add(value))) waiting.Push((value, holder));
    }

    private void Visit(object value, string holder)
    {
        var type = value.GetType();
        if (value is Delegate handlers)
        {
            Meet(handlers.GetInvocationList().Select(handler => handler.Target).ToArray(), holder);
        }
        else if (value is StringBuilder text)
        {
            Count(holder, text.Length);
        }
        else if (value is Array array)
        {
            // Arrays of plain values are buffers, such as those of meshes. They are measured by the allocated memory.
            if (MayHold(type.GetElementType()!)) Count(holder, array);
        }
        else if (value is IEnumerable collection && type.Namespace?.StartsWith("System.Collections", StringComparison.Ordinal) == true)
        {
            Count(holder, collection);
        }
        else if (Own(type) || type.IsValueType)
        {
            foreach (var (field, name) in FieldsOf(type)) Meet(field.GetValue(value), type.IsValueType ? holder + "[]" : name);
        }
    }

    private void Count(string holder, IEnumerable collection)
    {
        var count = 0;
        foreach (var entry in collection)
        {
            count++;
            Meet(entry, holder);
        }
        Count(holder, count);
    }

    private void Count(string holder, int count) => entries[holder] = entries.GetValueOrDefault(holder) + count;

    private (FieldInfo Field, string Name)[] FieldsOf(Type? type)
    {
        if (type == null) return [];
        if (fields.TryGetValue(type, out var known)) return known;
        var own = type.GetFields(Declared | BindingFlags.Instance).Where(MayHold).Select(field => (field, NameOf(field)));
        return fields[type] = [.. own, .. FieldsOf(type.BaseType)];
    }
}
