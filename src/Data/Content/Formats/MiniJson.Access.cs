/*
 * Reads values out of the tree that MiniJson.Parse returns by testing their type, without
 * converting between kinds: the text "5" is not a number here.
 */
using System.Diagnostics.CodeAnalysis;

namespace VQ.Data;

// Typed access that never fails: a value of another kind reads as the caller's default.
public static partial class MiniJson
{
    public static OrderedDictionary<string, object?>? Obj(object? o) => o as OrderedDictionary<string, object?>;

    public static List<object?>? Arr(object? o) => o as List<object?>;

    /// <summary>
    /// Null stands for a missing key, a null member and an o that is no map alike, so lookups can
    /// be chained without checks between them.
    /// </summary>
    public static object? Get(object? o, string key) =>
        o is OrderedDictionary<string, object?> map && map.TryGetValue(key, out var value) ? value : null;

    public static double Num(object? o, double def) => o is double d ? d : def;

    public static float F(object? o, float def) => o is double d ? (float)d : def;

    public static int Int(object? o, int def) => o is double d ? (int)d : def;

    public static bool Bool(object? o, bool def) => o is bool b ? b : def;

    [return: NotNullIfNotNull(nameof(def))]
    public static string? Str(object? o, string? def) => o as string ?? def;

    /// <summary>
    /// The result has count elements whatever the list holds: missing ones become def, surplus ones
    /// are ignored.
    /// </summary>
    public static float[] Floats(object? o, int count, float def)
    {
        var list = Arr(o);
        var floats = new float[count];
        for (var k = 0; k < count; k++) floats[k] = k < list?.Count ? F(list[k], def) : def;
        return floats;
    }

    /// <summary>
    /// Elements that aren't numbers become 0 and keep their place.
    /// </summary>
    public static int[] Ints(object? o)
    {
        var list = Arr(o);
        if (list == null) return [];
        var ints = new int[list.Count];
        for (var k = 0; k < ints.Length; k++) ints[k] = Int(list[k], 0);
        return ints;
    }
}
