using System.Globalization;

namespace VQ.Net;

/// <summary>Texts in the chat that are meant for the program, not for the player.</summary>
public static class ChatMarks
{
    public const string ItemLink = "ItemDBIdx:";
    public const string RedAlert = "@GMROAR@";
    public const string PartyMap = "@PTMAP@";

    /// <summary>Whispers that begin with these numbers: one that is never shown, and "I follow you".</summary>
    public const int SilentWhisper = 10265, FollowWhisper = 83689;

    /// <summary>A signal for a feature: "@", two or more capitals, then "@", a blank or the end.</summary>
    public static bool IsFeatureSignal(string text)
    {
        if (!text.StartsWith('@')) return false;
        var i = 1;
        while (i < text.Length && char.IsAsciiLetterUpper(text[i])) i++;
        return i >= 3 && (i == text.Length || text[i] is '@' or ' ');
    }

    /// <summary>Reads "@PTMAP@map|ask|channel". What is missing or out of range is 0.</summary>
    public static (int Map, bool Ask, int Channel) ReadPartyMap(string text)
    {
        var fields = text[PartyMap.Length..].Split('|');
        int map = Field(0), channel = Field(2);
        return (map is >= 1 and < ushort.MaxValue ? map : 0, Field(1) != 0, channel is >= 0 and <= 99 ? channel : 0);

        int Field(int i) => i < fields.Length && int.TryParse(fields[i], CultureInfo.InvariantCulture, out var value) ? value : 0;
    }
}
