using System.Globalization;
using VQ.Net;

namespace VQ.UiKit;

/// <summary>The chat's rules for texts: what may be typed, where a line breaks, and which colour it has.</summary>
public static class ChatRules
{
    public const int MaxInputBytes = 68;
    public const int ListLineBytes = 65;
    public const int BalloonLineBytes = 24;
    public const int BalloonLines = 3;
    public const float BalloonSeconds = 5;
    public const float NoticeSeconds = 15;

    public static readonly Color BalloonText = C(70, 70, 70);
    public static readonly Color PartyBalloon = C(115, 150, 42);
    public static readonly Color MegaphoneColor = C(217, 206, 247);

    // By chat class, ten to a row.
    private static readonly uint[] colors =
    [
        0x00FF3C, 0xFFFFFF, 0xB9F145, 0x01D1F7, 0xF0FF00, 0xF7B618, 0xFFFF96, 0xEBC3CE, 0xFFFFFF, 0xF7B618,
        0xFF6113, 0xFF6113, 0xFF6113, 0xFF6113, 0xFF6113, 0xFF3413, 0xFF3413, 0x02FFA3, 0xFFD362, 0x73D6FF,
        0xC8C8C8, 0x52FFCC, 0x52FFCC, 0x52FFCC, 0x52FFCC, 0xABC3FF, 0xFF9E06, 0xF0FF00, 0xFF0000, 0xFFFF00,
        0xFF00FF, 0x00FFFF, 0x643264, 0x00FFFF, 0x1CE997, 0x00FF3C, 0xFF1414, 0x14FF3C, 0x90FCDE, 0xFFD600,
        0x90FCDE, 0xFFFC00, 0xFF0000, 0xFF0000, 0xFFFF00, 0xFFFF00, 0x00FF00, 0x01D1F7, 0x90FCDE, 0xC8C8C8,
    ];

    public static Color C(byte r, byte g, byte b) => Engine.Color.Bytes(r, g, b);

    /// <summary>White for an unknown class.</summary>
    public static Color Color(int cls) => Engine.Color.Hex(colors[(uint)cls < colors.Length ? cls : ChatClass.General]);

    public static bool ValidChar(char c) => char.GetUnicodeCategory(c)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);

    /// <summary>Valid, and within the servers' code page.</summary>
    public static bool ValidCp874Char(char c) => ValidChar(c) && (c == '?' || Tis620.EncodeChar(c) != '?');

    public static int Bytes(string? s) => Tis620.ByteCount(s);

    /// <summary>Only digits, Latin letters and Thai.</summary>
    public static bool ValidName(string? name) =>
        !string.IsNullOrEmpty(name) && name.All(c => char.IsAsciiLetterOrDigit(c) || Tis620.EncodeChar(c) is >= 161 and <= 251);

    /// <summary>A Thai vowel or tone mark that belongs to the letter before it.</summary>
    public static bool Combining(char c) => c is '\u0E31' or (>= '\u0E33' and <= '\u0E3A') or (>= '\u0E47' and <= '\u0E4E');

    /// <summary>A Thai vowel that belongs to the letter after it.</summary>
    public static bool LeadingVowel(char c) => c is >= '\u0E40' and <= '\u0E44';

    /// <summary>Where a line of at most so many characters ends: behind a blank in its second half, else between two clusters.</summary>
    public static int BreakPos(ReadOnlySpan<char> s, int max)
    {
        if (max >= s.Length) return s.Length;
        for (var p = max - 1; p >= max / 2; p--)
            if (s[p] == ' ') return p + 1;
        if (max < 2) return max;
        for (var p = max; p >= 2; p--)
            if (!char.IsLowSurrogate(s[p]) && !Combining(s[p]) && !LeadingVowel(s[p - 1])) return p;
        return 1;
    }

    /// <param name="maxLines">What goes beyond is dropped; 0 for no limit.</param>
    public static List<string> Wrap(string? text, int max, int maxLines)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(max, 1);
        List<string> lines = [];
        var rest = text.AsSpan();
        while (rest.Length > max)
        {
            var cut = BreakPos(rest, max);
            if (maxLines != 0 && lines.Count >= maxLines - 1)
            {
                rest = rest[..cut];
                break;
            }
            lines.Add(rest[..cut].TrimEnd(' ').ToString());
            rest = rest[cut..];
            if (rest.StartsWith(' ')) rest = rest[1..];
        }
        if (rest.Length > 0 || lines.Count == 0) lines.Add(rest.ToString());
        return lines;
    }
}
