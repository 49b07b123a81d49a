using System.Reflection;

namespace VQ.Game.AutoTests;

/// <summary>The name by which "-vqauto" asks for a scenario, in lower case. One class may play under several.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
internal sealed class PlaysAttribute(string name) : Attribute
{
    public const float DefaultLimit = 240;

    public string Name => name;

    /// <summary>Seconds for the whole run.</summary>
    public float Limit { get; set; } = DefaultLimit;
}

/// <summary>All scenarios by their names.</summary>
public static class ScenarioTable
{
    private static readonly Dictionary<string, Entry> entries = (
        from type in typeof(Scenario).Assembly.GetTypes()
        from plays in type.GetCustomAttributes<PlaysAttribute>()
        select KeyValuePair.Create(plays.Name, new Entry(type, plays.Limit))).ToDictionary();

    public static IReadOnlyCollection<string> Names => entries.Keys;

    /// <summary>Seconds after which a run of the scenario gives up.</summary>
    public static float Limit(string name) => Find(name)?.Limit ?? PlaysAttribute.DefaultLimit;

    /// <summary>Adds a scenario that belongs to another program.</summary>
    internal static void Add(string name, Type type, float limit) => entries[name] = new Entry(type, limit);

    internal static Entry? Find(string name) => entries.GetValueOrDefault(name);

    internal sealed record Entry(Type Type, float Limit)
    {
        public Scenario Create() => (Scenario)Activator.CreateInstance(Type)!;
    }
}
