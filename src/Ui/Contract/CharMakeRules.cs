using VQ.Net;

namespace VQ.UiKit;

/// <summary>What a new character can choose from, and how it may be called.</summary>
public static class CharMakeRules
{
    public const int MaleHairs = 8;
    public const int FemaleHairs = 5;
    public const int MaleFaces = 5;
    public const int FemaleFaces = 5;

    /// <summary>The map on which every character begins.</summary>
    public const byte StartArea = 17;

    // Bytes of the servers' text code, in which Thai vowels and tone marks count as letters do.
    public const int NameMin = 4;
    public const int NameMax = 16;

    public static readonly int[] Weapons = [11000, 13000, 15000, 17000, 19000, 21000];
    public static readonly int[] Clothes = [23000, 23010];
    public static readonly int[] Shoes = [27000, 27010];

    public static int HairCount(bool woman) => woman ? FemaleHairs : MaleHairs;

    public static int FaceCount(bool woman) => woman ? FemaleFaces : MaleFaces;

    /// <summary>Why the name can't be used, or null. Whether it is free only the server knows.</summary>
    public static string? CheckName(string? name)
    {
        if (string.IsNullOrEmpty(name)) return Txt.NameEmpty;
        var bytes = Tis620.Encode(name);
        if (bytes.Length is < NameMin or > NameMax) return Txt.NameShort;
        // A letter that the code lacks comes back as another one.
        return bytes.All(IsLetter) && Tis620.Decode(bytes) == name ? null : Txt.NameInvalid;
    }

    private static bool IsLetter(byte b) => char.IsAsciiLetterOrDigit((char)b) || b is >= 0xA1 and <= 0xFB;
}
