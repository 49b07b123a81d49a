/*
 * Turns a format and its arguments into a text in one pass from left to right, keeping no state
 * between calls. Fill copies plain characters, finds the placeholders and takes the next argument
 * for each; Convert then picks the form by the conversion letter. Numbers are read and written in
 * the invariant culture, so the system's settings don't change the decimal sign.
 */
using System.Globalization;
using System.Text;

namespace VQ.Data;

/// <summary>
/// Fills the message table's printf-style formats as the game always has: every width fills on the left, flags
/// are ignored, and %x writes decimal digits. The texts are written for that.
/// </summary>
internal static class PrintfText
{
    private const string Specification = "-+ #0123456789.l";
    private const string Conversions = "sdufcxX";
    private const int WidestField = 255;

    public static string Fill(string? format, object?[] args)
    {
        if (string.IsNullOrEmpty(format)) return "";
        if (!format.Contains('%')) return format;

        var text = new StringBuilder(format.Length + 16);
        var used = 0;
        for (var i = 0; i < format.Length; i++)
        {
            if (format[i] != '%' || i + 1 == format.Length)
            {
                text.Append(format[i]);
                continue;
            }
            if (format[i + 1] == '%')
            {
                text.Append('%');
                i++;
                continue;
            }
            var letter = i + 1;
            while (letter < format.Length && Specification.Contains(format[letter])) letter++;
            // An unknown letter, or none, leaves the percent sign as text and uses up no argument:
            // "50%)" comes out unchanged.
            if (letter == format.Length || !Conversions.Contains(format[letter]))
            {
                text.Append('%');
                continue;
            }
            var arg = used < args.Length ? args[used] : null;
            // Counted even when the argument is null and writes nothing, so that later
            // placeholders keep their own arguments.
            used++;
            if (arg != null) text.Append(Convert(arg, format[letter], format.AsSpan(i + 1, letter - i - 1)));
            i = letter;
        }
        return text.ToString();
    }

    private static string Convert(object arg, char letter, ReadOnlySpan<char> specification)
    {
        var text = System.Convert.ToString(arg, CultureInfo.InvariantCulture) ?? "";
        return letter switch
        {
            'f' => Fixed(text, specification),
            'd' or 'u' => Padded(text, specification.TrimStart("-+ #").TrimEnd('l')),
            _ => text,
        };
    }

    private static string Fixed(string text, ReadOnlySpan<char> specification)
    {
        if (!double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return text;
        var point = specification.IndexOf('.');
        // Without a point there are six decimals, as in C. The width has no effect here: "%05.2f"
        // writes 3.14159 as 3.14.
        var decimals = point < 0 ? 6 : CellNumber.Int(specification[(point + 1)..].TrimEnd('l'));
        return number.ToString($"F{Math.Clamp(decimals, 0, WidestField)}", CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// A leading 0 survives the trimming of the flags and picks the filler: "%05d" writes 42 as
    /// 00042, "%-5d" as three blanks and 42. A text longer than the width is not cut.
    /// </summary>
    private static string Padded(string text, ReadOnlySpan<char> width) =>
        CellNumber.TryInt(width, out var wide) && wide > text.Length
            ? text.PadLeft(Math.Min(wide, WidestField), width[0] == '0' ? '0' : ' ')
            : text;
}
