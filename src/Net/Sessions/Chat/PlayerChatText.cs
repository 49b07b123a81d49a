using System.Text;

namespace VQ.Net;

/// <summary>Carries any text through the chat's TIS-620 fields: what the code page lacks travels as a marker and UTF-8 bytes.</summary>
public static class PlayerChatText
{
    public const string Marker = "~u8:";
    /// <summary>What a chat field holds beside its terminator.</summary>
    public const int MaxWireBytes = 127;

    private static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static bool NeedsUtf8(string text) => IsPacked(text) || text.Any(c => c != '?' && Tis620.EncodeChar(c) == '?');

    /// <summary>False when the text does not fit, or is no valid Unicode; <paramref name="wire"/> is then the text itself.</summary>
    public static bool TryPack(string text, out string wire)
    {
        wire = text;
        if (!NeedsUtf8(text)) return text.Length <= MaxWireBytes;
        try
        {
            var bytes = utf8.GetBytes(text);
            if (Marker.Length + bytes.Length > MaxWireBytes) return false;
            wire = Marker + Tis620.Decode(bytes);
            return true;
        }
        catch (EncoderFallbackException)
        {
            return false;
        }
    }

    /// <summary>What was not packed, or was packed wrongly, comes back as it is.</summary>
    public static string Unpack(string wire)
    {
        if (!IsPacked(wire)) return wire;
        var bytes = Tis620.Encode(wire[Marker.Length..]);
        if (!System.Text.Unicode.Utf8.IsValid(bytes)) return wire;
        var text = utf8.GetString(bytes);
        return text.Any(char.IsControl) ? wire : text;
    }

    /// <summary>What a player said, on one line.</summary>
    public static string Read(string wire) => Unpack(wire).ReplaceLineEndings(" ");

    private static bool IsPacked(string text) => text.StartsWith(Marker, StringComparison.Ordinal);
}
