using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Which names and looks a new character may have.</summary>
public static class CharacterRules
{
    private static readonly ushort[] weapons = [11000, 13000, 15000, 17000, 19000, 21000];
    private static readonly ushort[] clothes = [23000, 23010];
    private static readonly ushort[] shoes = [27000, 27010];

    /// <summary>4 to 16 letters, digits or Thai characters. Names that look like a game master's are not for players.</summary>
    public static bool IsName(string name)
    {
        var bytes = Tis620.Encode(name);
        return bytes.Length is >= 4 and <= 16
            && Array.TrueForAll(bytes, b => char.IsAsciiLetterOrDigit((char)b) || b is >= 0xA1 and <= 0xFB)
            && !name.StartsWith("GM", StringComparison.OrdinalIgnoreCase);
    }

    public static bool IsOffered(CHARACTERMAKEINFO request) =>
        request.SexType <= 1
        && request.HairType < (request.SexType == 1 ? 5 : 8)
        && request.FaceType < 5
        && request.WearedItemIdx is [0, var weapon, var dress, var shoe, .. var others]
        && weapons.Contains(weapon) && clothes.Contains(dress) && shoes.Contains(shoe)
        && Array.TrueForAll(others, kind => kind == 0);
}
