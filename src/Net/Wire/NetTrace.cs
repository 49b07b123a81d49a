using System.Text;

namespace VQ.Net;

/// <summary>How messages are shown in a trace, and which of them are not.</summary>
internal static class NetTrace
{
    public const string Redacted = "\n   [body redacted: carries credentials]";

    private const int DumpLimit = 512;
    private const int BytesPerLine = 32;

    /// <summary>Bodies with a password, a PIN, the login key or the cipher's keys, in either direction.</summary>
    public static bool IsSensitive(int category, int protocol) => category switch
    {
        MP.USERCONN => P.Wire(protocol) is
            P.MP_USERCONN_DIST_CONNECTSUCCESS or
            P.MP_USERCONN_LOGIN_SYN or
            P.MP_USERCONN_CHARACTERLIST_SYN or
            P.MP_USERCONN_CHARACTERLIST_ACK or
            P.MP_USERCONN_LOGIN_DYNAMIC_SYN or
            P.MP_USERCONN_LOGIN_SYN_PARTNER or
            P.MP_USERCONN_REGUSER_SYN or
            P.MP_USERCONN_RESTPWD_SYN,
        MP.ITEM => P.Wire(protocol) is P.MP_ITEM_SAFE_CHECK_SYN or P.MP_ITEM_SAFE_CHANGE_SYN,
        // A mistyped console password is sent as the recipient of a whisper, so whispers are not traced.
        MP.CHAT => P.Wire(protocol) is P.MP_CHAT_WHISPER_SYN or P.MP_CHAT_WHISPER_ACK or P.MP_CHAT_WHISPER_NACK,
        MP.CHEAT => P.Wire(protocol) is P.MP_CHEAT_GM_LOGIN_SYN,
        _ => false,
    };

    /// <summary>At most 512 bytes, 32 to a line, each line with the offset of its first byte.</summary>
    public static string Hex(byte[] b, int from, int to)
    {
        to = Math.Min(to, b.Length);
        var end = Math.Min(to, from + DumpLimit);
        var text = new StringBuilder();
        for (var i = from; i < end; i++)
        {
            if ((i - from) % BytesPerLine == 0) text.Append(i == from ? "" : "\n").Append($"   {i:D5}: ");
            text.Append($"{b[i]:X2} ");
        }
        if (end < to) text.Append($"\n   ... {to - end} more bytes");
        return text.ToString();
    }
}
