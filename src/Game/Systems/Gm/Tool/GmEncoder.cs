/*
 * Turns an action and the user's answers into a message body, or throws a FormatException that
 * names the field to mend. BuildGmBody walks the fields in order: fixed ones go to WriteFixed,
 * asked ones to WriteGmField, which hands whatever is not text to WriteNumber and its table of
 * ranges. All of them append to one ByteWriter, so the order of the fields is the layout of the
 * message. No state is kept between calls, and a refused value means that no body is returned at
 * all.
 */
using System.Globalization;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Checks what a game master has filled in, and writes it into the body of its message.</summary>
public static class GmEncoder
{
    /// <summary>
    /// Sizes in bytes. WriteText demands a text shorter than its field, so a name has at most 16
    /// bytes.
    /// </summary>
    private const int NameField = 17, TextField = 128;
    private const uint ToNamed = 128, ToSelf = 64; // whom points or gold are for
    /// <summary>
    /// 655 metres are 65,500 cm and fit a ushort; 656 would not.
    /// </summary>
    private const uint Any = uint.MaxValue, AnyWord = ushort.MaxValue, MostMetres = 655;

    private enum Form { Byte, Word, Long, LongFromZero, WordCm, FloatCm }

    /// <summary>
    /// Both limits are inclusive. A kind that is missing here is refused by WriteNumber.
    /// </summary>
    private static readonly Dictionary<string, (uint Least, uint Most, Form Form)> numbers = new()
    {
        ["x"] = (0, MostMetres, Form.WordCm),
        ["z"] = (0, MostMetres, Form.WordCm),
        ["radius"] = (0, MostMetres, Form.WordCm),
        ["fx"] = (0, MostMetres, Form.FloatCm),
        ["fz"] = (0, MostMetres, Form.FloatCm),
        ["word"] = (0, AnyWord, Form.Word),
        ["flag"] = (0, 1, Form.Word),
        ["day"] = (0, 7, Form.Word),
        ["hour"] = (0, 23, Form.Word),
        ["minute"] = (0, 59, Form.Word),
        ["weather"] = (0, 2, Form.Word),
        ["map"] = (1, AnyWord, Form.Word),
        ["event"] = (1, 18, Form.Word),
        ["monster"] = (1, AnyWord, Form.Word),
        ["item"] = (1, AnyWord, Form.Long),
        ["uint"] = (0, Any, Form.Long),
        ["id"] = (1, Any, Form.Long),
        ["amount"] = (1, Any, Form.Long),
        ["flag32"] = (0, 1, Form.Long),
        ["map32"] = (1, AnyWord, Form.Long),
        ["money"] = (1, 1_000_000_000, Form.Long),
        ["count"] = (1, 1000, Form.Long),
        ["quality"] = (0, 4, Form.Long),
        ["channel32"] = (1, 20, Form.LongFromZero),
        ["channel"] = (0, 20, Form.Byte),
        ["currency"] = (1, 3, Form.Byte),
        ["positivebyte"] = (1, byte.MaxValue, Form.Byte),
    };

    /// <param name="values">One for each field that asks.</param>
    /// <exception cref="FormatException">Its message tells the user what to mend.</exception>
    public static MSGBASE BuildGmBody(ActionSpec action, IReadOnlyList<string> values, uint heroId)
    {
        // A missing answer reads as empty, which only optname accepts.
        string Value(int index) => values.ElementAtOrDefault(index)?.Trim() ?? "";

        var w = new ByteWriter();
        // Advances for asked fields only, since values has no entries for the fixed ones.
        var next = 0;
        foreach (var (kind, label) in action.Fields)
        {
            // Depends on the name being the first value: an empty one means the game master. It is
            // handled here because WriteFixed does not see the values.
            if (kind == "grantmode") w.U32(Value(0) == "" ? ToSelf : ToNamed);
            else if (label == null ? !WriteFixed(w, kind, heroId) : !WriteGmField(w, kind, Value(next++)))
                throw new FormatException("ตรวจค่า " + (label ?? kind));
        }
        // An empty optname passes on its own, so the pair has to be checked together: scope -1
        // needs a name.
        if (action.Fields is [{ Kind: "scope" }, ..] && Value(0) == "-1" && Value(1) == "")
            throw new FormatException("กรอกชื่อตัวละครสำหรับขอบเขตรายคน");
        // For a chat action the bytes written above are dropped; writing them served to check the
        // values.
        if (action.ItemCommand is not { } command) return new GmBody { dwObjectID = heroId, Payload = w.ToArray() };
        return new TESTMSG { dwObjectID = heroId, Msg = $"{command} {string.Join(' ', values)}".TrimEnd(), Trim = true };
    }

    private static bool WriteFixed(ByteWriter w, string kind, uint heroId)
    {
        switch (kind)
        {
            case "hero": w.U32(heroId); break;
            case "b0" or "b1": w.Bool(kind == "b1"); break;
            case "w0": w.U16(0); break;
            case "d0" or "f0": w.U32(0); break;
            case "d1": w.U32(1); break;
            case "blank": w.Zero(NameField); break;
            case "eventzeros": w.Zero(19); break;
            case "selfgrant": w.I32(-1); break;
            default: return false;
        }
        return true;
    }

    /// <summary>False for a value that its kind refuses.</summary>
    private static bool WriteGmField(ByteWriter w, string kind, string value)
    {
        // The guarded cases come first. An empty optname becomes zeros, while a scope such as 2
        // falls to WriteNumber, which has no rule for it and refuses it.
        switch (kind)
        {
            case "optname" when value == "":
                w.Zero(NameField);
                return true;
            case "scope" when value is "-1" or "0" or "1":
                w.I32(int.Parse(value, CultureInfo.InvariantCulture));
                return true;
            case "name" or "optname": return ChatRules.ValidName(value) && WriteText(w, value, NameField);
            case "login": return IsLogin(value) && WriteText(w, value, 24);
            case "batch": return IsLogin(value) && WriteText(w, value, 64);
            case "title": return WriteText(w, value, 32);
            case "text128": return WriteText(w, value, TextField);
            // The empty check is needed here, as the mark in front would hide an empty text from
            // WriteText. The mark also counts towards the size.
            case "roar": return value != "" && WriteText(w, ChatMarks.RedAlert + value, TextField, trim: true);
            default: return WriteNumber(w, kind, value);
        }
    }

    private static bool IsLogin(string text) => text.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '.' or '-');

    private static bool WriteText(ByteWriter w, string text, int size, bool trim = false)
    {
        // The last test encodes and decodes the text again, which refuses characters that TIS-620
        // cannot carry instead of sending altered ones.
        if (text == "" || Tis620.ByteCount(text) >= size || Tis620.Decode(Tis620.Encode(text)) != text) return false;
        w.StrTail(text, size, trim);
        return true;
    }

    private static bool WriteNumber(ByteWriter w, string kind, string value)
    {
        // Only plain digits parse: signs, blanks and numbers above 4,294,967,295 do not.
        if (!uint.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var n))
        {
            if (kind != "item") return false;
            // An item can also be given by name; an id of 0 then fails the least value of 1.
            n = (uint)GameTables.GmResourceId("item", value);
        }
        if (!numbers.TryGetValue(kind, out var rule) || n < rule.Least || n > rule.Most || !Exists(kind, (int)n)) return false;
        switch (rule.Form)
        {
            case Form.Byte: w.U8((byte)n); break;
            case Form.Word: w.U16((ushort)n); break;
            case Form.Long: w.U32(n); break;
            // Channel 1 is sent as 0; the least value of 1 keeps this from wrapping.
            case Form.LongFromZero: w.U32(n - 1); break;
            case Form.WordCm: w.U16((ushort)(n * 100)); break;
            case Form.FloatCm: w.F32(n * 100); break;
        }
        return true;
    }

    /// <summary>
    /// Until the tables are ready, any number within its range is accepted.
    /// </summary>
    private static bool Exists(string kind, int number) => !GameTables.Ready || kind switch
    {
        "monster" => GameTables.Monster(number) != null,
        "item" => GameTables.HasItem(number),
        _ => true,
    };
}
