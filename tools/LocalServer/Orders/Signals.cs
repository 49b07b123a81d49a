using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lines from the server to one client: the answers to commands and orders.</summary>
public static class Signals
{
    private const int LongestLine = 127; // bytes, one for each character
    private const int PartHeading = 8; // "123/456|"

    /// <summary>Clients show it in rows of 71 characters and translate each by itself, so a Thai line is no longer than that.</summary>
    public static void Signal(this Hero hero, string line) => hero.Send(MP.SIGNAL, P.MP_SIGNAL_COMMONUSER, new TESTMSG { Msg = line });

    /// <summary>A text of any length, as lines that begin with the tag and "2/3|".</summary>
    public static void SignalInParts(this Hero hero, string tag, string text)
    {
        char[][] parts = text.Length == 0 ? [[]] : [.. text.Chunk(LongestLine - PartHeading - tag.Length)];
        for (var i = 0; i < parts.Length; i++) hero.Signal($"{tag}{i + 1}/{parts.Length}|{new string(parts[i])}");
    }
}
