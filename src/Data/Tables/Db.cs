using System.Collections;
using System.Text;
using VQ.Engine;

namespace VQ.Data;

/// <summary>
/// The game's data tables by name, whatever its case. A table is read once from "db/NAME.json" and stays.
/// Main thread only.
/// </summary>
public static class Db
{
    private const string ItemList = "itemlist", NewbornPets = "NewBornPetItems";

    private static readonly OrderedDictionary<string, Table> tables = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The table, or null while it isn't loaded.</summary>
    public static Table? Get(string name) => tables.GetValueOrDefault(name);

    /// <summary>The table's rows; none while it isn't loaded.</summary>
    public static TableRows Rows(string name) => Get(name)?.Rows ?? default;

    /// <summary>Keeps a table under its name, in place of the one that had it.</summary>
    public static void Store(Table table) => tables[table.Name] = table;

    /// <summary>Forgets every table. The client never does; a test begins with it.</summary>
    public static void Clear() => tables.Clear();

    /// <summary>Reads a table unless it is there. One that is missing or damaged is logged and stays absent.</summary>
    public static IEnumerator Load(string name)
    {
        if (Get(name) != null) yield break;
        Table? table = null;
        yield return Read(name, t => table = t);
        if (table == null)
        {
            Log.Error($"[VQ] missing table {name}");
            yield break;
        }
        if (name.Equals(ItemList, StringComparison.OrdinalIgnoreCase))
        {
            Table? pets = null;
            yield return Read(NewbornPets, t => pets = t);
            if (pets != null) table = WithNewbornPets(table, pets);
        }
        Store(table);
    }

    public static IEnumerator Preload(IEnumerable<string> names)
    {
        foreach (var name in names) yield return Load(name);
    }

    /// <summary>
    /// Loads one table after the other and leaves a frame behind each: the typed databases load so. Their files are all
    /// read meanwhile.
    /// </summary>
    internal static IEnumerator LoadSpread(string[] names)
    {
        var loads = Array.ConvertAll(names, name => new CoStepper(Load(name)));
        try
        {
            foreach (var load in loads) load.Step();
            foreach (var load in loads)
            {
                while (load.Step()) yield return null;
                yield return null;
            }
        }
        finally
        {
            foreach (var load in loads) load.Dispose();
        }
    }

    /// <summary>Makes a table of a table file's text, without storing it.</summary>
    public static Table Parse(string name, string json) => TableText.Parse(name, Encoding.UTF8.GetBytes(json), out _);

    /// <summary>Every table with its number of rows, for the log.</summary>
    public static string Summary() => string.Join(' ', tables.Values.Select(t => $"{t.Name}={t.Rows.Count}"));

    private static IEnumerator Read(string name, Action<Table?> done)
    {
        Table? table = null;
        yield return Content.ReadFor($"db/{name}.json", bytes => bytes == null || Parse(name, bytes, out table));
        done(table);
    }

    private static bool Parse(string name, byte[] bytes, out Table? table)
    {
        table = null;
        string? fault;
        try
        {
            table = TableText.Parse(name, bytes, out fault);
        }
        catch (FormatException e)
        {
            fault = e.Message;
        }
        if (fault != null) Log.Error($"[VQ] db/{name}.json is damaged: {fault}");
        return fault == null;
    }

    private static Table WithNewbornPets(Table items, Table pets)
    {
        var known = new HashSet<string>(items.Rows.Count, StringComparer.Ordinal);
        foreach (var row in items.Rows) known.Add(row[0]);
        return items.With(pets, row =>
        {
            if (known.Add(row[0])) return true;
            Log.Error($"[VQ] duplicate NewBorn summon item {row[0]}");
            return false;
        });
    }
}
