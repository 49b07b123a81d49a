/*
 * Parses by recursive descent over one string with a single position, i, which the methods pass on
 * by reference. Value skips white space and chooses a method by the first character; Array and
 * Object call Value again for their elements and use More to learn whether another follows. Each
 * reader leaves i just behind what it consumed. Depth is passed by value and so falls again on
 * return, while the allowance of values is shared by the whole text.
 */
using System.Globalization;
using System.Text;

namespace VQ.Data;

/// <summary>
/// Lenient JSON reader for manifests, map descriptions, skins and server lists. A value is null, bool, double,
/// string, a list or a map that keeps its members in file order. Faults are <see cref="FormatException"/>s with
/// the position in the text.
/// </summary>
public static partial class MiniJson
{
    private const int MaxDepth = 256;   // deeper texts are hostile: they would overflow the stack and end the process

    /// <param name="mostValues">More than these are refused: a text of empty lists takes thirty times its size in memory.</param>
    public static object? Parse(string s, int mostValues = int.MaxValue)
    {
        var i = 0;
        var value = Value(s, ref i, 0, ref mostValues);
        Ws(s, ref i);
        return i == s.Length ? value : throw new FormatException($"JSON: trailing data at {i}");
    }

    /// <summary>
    /// Reads one value from inside a longer text and leaves i behind it, so what follows is the
    /// caller's business. The number of values is not limited, but the depth is.
    /// </summary>
    public static object? Value(string s, ref int i)
    {
        var left = int.MaxValue;
        return Value(s, ref i, 0, ref left);
    }

    public static void Ws(string s, ref int i)
    {
        while (i < s.Length && s[i] is ' ' or '\n' or '\r' or '\t' or '\uFEFF') i++;
    }

    private static object? Value(string s, ref int i, int depth, ref int left)
    {
        Ws(s, ref i);
        if (i >= s.Length) throw UnexpectedEnd();
        // Containers count as well as their elements, but keys don't: [1,2] uses up three.
        if (left-- <= 0) throw new FormatException($"JSON: too many values at {i}");
        if (depth > MaxDepth) throw new FormatException($"JSON: nested too deeply at {i}");
        switch (s[i])
        {
            case '"': return String(s, ref i);
            case '[': return Array(s, ref i, depth, ref left);
            case '{': return Object(s, ref i, depth, ref left);
            // When the word doesn't match, i has not moved and the case falls to Number, which
            // reports the character as unexpected.
            case 't' when Word(s, ref i, "true"): return true;
            case 'f' when Word(s, ref i, "false"): return false;
            case 'n' when Word(s, ref i, "null"): return null;
            default: return Number(s, ref i);
        }
    }

    private static List<object?> Array(string s, ref int i, int depth, ref int left)
    {
        var list = new List<object?>();
        i++;
        Ws(s, ref i);
        if (i < s.Length && s[i] == ']') { i++; return list; }
        // A comma promises another value, so [1,] fails at the bracket.
        do list.Add(Value(s, ref i, depth + 1, ref left));
        while (More(s, ref i, ']'));
        return list;
    }

    private static OrderedDictionary<string, object?> Object(string s, ref int i, int depth, ref int left)
    {
        var map = new OrderedDictionary<string, object?>(StringComparer.Ordinal);
        i++;
        Ws(s, ref i);
        if (i < s.Length && s[i] == '}') { i++; return map; }
        do
        {
            Ws(s, ref i);
            if (i >= s.Length || s[i] != '"') throw new FormatException($"JSON: key expected at {i}");
            var key = String(s, ref i);
            Ws(s, ref i);
            if (i >= s.Length || s[i] != ':') throw new FormatException($"JSON: ':' expected at {i}");
            i++;
            // A repeated key keeps its first place in the order and takes the last value.
            map[key] = Value(s, ref i, depth + 1, ref left);
        }
        while (More(s, ref i, '}'));
        return map;
    }

    /// <summary>Steps over the comma (true) or the closing bracket (false) behind an element.</summary>
    private static bool More(string s, ref int i, char close)
    {
        Ws(s, ref i);
        if (i >= s.Length) throw UnexpectedEnd();
        if (s[i] != ',' && s[i] != close) throw new FormatException($"JSON: ',' or '{close}' expected at {i}");
        return s[i++] == ',';
    }

    /// <summary>
    /// Moves i only on a match. What follows the word is left to the caller: truex reads as true
    /// and then fails at the x.
    /// </summary>
    private static bool Word(string s, ref int i, string word)
    {
        if (string.CompareOrdinal(s, i, word, 0, word.Length) != 0) return false;
        i += word.Length;
        return true;
    }

    /// <summary>
    /// Collects the characters a number may contain and leaves the grammar to double.Parse. That
    /// accepts more than strict JSON, such as +1 or .5, and rejects runs like 1-2 with a
    /// FormatException.
    /// </summary>
    private static double Number(string s, ref int i)
    {
        var start = i;
        while (i < s.Length && s[i] is >= '0' and <= '9' or '+' or '-' or '.' or 'E' or 'e') i++;
        if (i == start) throw new FormatException($"JSON: unexpected '{s[i]}' at {i}");
        return double.Parse(s.AsSpan(start, i - start),
            NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent,
            CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Expects i on the opening quote and doesn't check it.
    /// </summary>
    public static string String(string s, ref int i)
    {
        var start = ++i;
        var stop = s.AsSpan(start).IndexOfAny('"', '\\');
        if (stop < 0) throw new FormatException("JSON: unterminated string");
        i = start + stop + 1;
        // Without an escape the text is one slice. For "ab" at 0, start is 1, stop is 2 and i
        // becomes 4, just behind the closing quote.
        if (s[i - 1] == '"') return s.Substring(start, stop);

        var text = new StringBuilder(s, start, stop, stop + 16);
        // Steps back onto the backslash, so that the loop reads it and hands it to Escape.
        i--;
        while (i < s.Length)
        {
            var c = s[i++];
            if (c == '"') return text.ToString();
            text.Append(c == '\\' ? Escape(s, ref i) : c);
        }
        throw new FormatException("JSON: unterminated string");
    }

    private static char Escape(string s, ref int i)
    {
        if (i >= s.Length) throw new FormatException("JSON: unterminated escape");
        var c = s[i++];
        switch (c)
        {
            case 'b': return '\b';
            case 'f': return '\f';
            case 'n': return '\n';
            case 'r': return '\r';
            case 't': return '\t';
            case 'u':
                if (i + 4 > s.Length) throw new FormatException("JSON: bad \\u escape");
                i += 4;
                return (char)ushort.Parse(s.AsSpan(i - 4, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
            // Covers the quote, the backslash and the slash, and lets unknown escapes stand for
            // their own character.
            default: return c;
        }
    }

    private static FormatException UnexpectedEnd() => new("JSON: unexpected end");
}
