namespace VQ.Net;

/// <summary>The servers' text: one byte a character, Thai code page 874. What it cannot carry becomes "?".</summary>
public static class Tis620
{
    /// <summary>The character of each byte.</summary>
    public static readonly char[] ToChar = BuildTable();

    public static string Decode(byte[]? bytes) => Decode(bytes, 0, bytes?.Length ?? 0);

    /// <summary>Every byte is a character, zero included: the caller cuts at the terminator.</summary>
    public static string Decode(byte[]? bytes, int offset, int count)
    {
        if (bytes == null || count < 1) return "";
        return string.Create(count, (bytes, offset), static (text, from) =>
        {
            for (var i = 0; i < text.Length; i++) text[i] = ToChar[from.bytes[from.offset + i]];
        });
    }

    public static byte[] Encode(string? s)
    {
        if (string.IsNullOrEmpty(s)) return [];
        var bytes = new byte[s.Length];
        for (var i = 0; i < s.Length; i++) bytes[i] = EncodeChar(s[i]);
        return bytes;
    }

    public static int ByteCount(string? s) => s?.Length ?? 0;

    /// <summary>The text, or as much of it as fits so many bytes.</summary>
    public static string Clip(string? s, int bytes) => ByteCount(s) <= bytes ? s ?? "" : s![..bytes];

    public static byte EncodeChar(char c) => c switch
    {
        < '\u0080' => (byte)c,
        >= '\u0E01' and <= '\u0E3A' or >= '\u0E3F' and <= '\u0E5B' => (byte)(c - 0x0E01 + 0xA1),
        >= '\uF8C1' and <= '\uF8C4' => (byte)(c - 0xF8C1 + 0xDB),
        >= '\uF8C5' and <= '\uF8C8' => (byte)(c - 0xF8C5 + 0xFC),
        '\u20AC' => 0x80,
        '\u2026' => 0x85,
        '\u2018' => 0x91,
        '\u2019' => 0x92,
        '\u201C' => 0x93,
        '\u201D' => 0x94,
        '\u2022' => 0x95,
        '\u2013' => 0x96,
        '\u2014' => 0x97,
        <= '\u00A0' => (byte)c,
        _ => (byte)'?',
    };

    /// <summary>True for what a text may hold: neither a control character nor a byte that the code page leaves unassigned.</summary>
    public static bool IsText(char c) => !char.IsControl(c) && c < '\uF8C1';

    // The inverse of EncodeChar. Unassigned bytes have private-use characters, so that every byte survives.
    private static char[] BuildTable()
    {
        var table = new char[256];
        for (var i = 0; i <= 0xA0; i++) table[i] = (char)i;
        for (var i = 0xA1; i <= 0xFB; i++) table[i] = (char)(i - 0xA1 + 0x0E01);
        for (var i = 0xDB; i <= 0xDE; i++) table[i] = (char)(i - 0xDB + 0xF8C1);
        for (var i = 0xFC; i <= 0xFF; i++) table[i] = (char)(i - 0xFC + 0xF8C5);
        foreach (var c in "\u20AC\u2026\u2018\u2019\u201C\u201D\u2022\u2013\u2014") table[EncodeChar(c)] = c;
        return table;
    }
}
