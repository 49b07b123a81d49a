using System.Globalization;
using System.Text.RegularExpressions;

namespace VQ.Game.Systems;

/// <summary>
/// A list of event monsters: groups such as "$REGENNEW 1 { monster count map channel x z radius item rate }". Behind
/// "$REGEN" the monster, the map and the item are names. Lines that begin with "@" are comments.
/// </summary>
public static partial class GmSpawnFile
{
    private const int GroupLength = 13;
    private const int Monster = 0, Map = 2, Item = 7, Rate = 8;

    /// <returns>For each group the nine values of the action that calls monsters.</returns>
    /// <exception cref="FormatException">Its message tells the user what is wrong.</exception>
    public static List<string[]> Read(string text)
    {
        var lines = text.Split('\n').Where(line => !line.TrimStart().StartsWith('@'));
        var tokens = lines.SelectMany(line => Token().Matches(line)).Select(token => token.Value);
        List<string[]> rows = [.. tokens.Chunk(GroupLength).Select(ReadGroup)];
        return rows.Count > 0 ? rows : throw new FormatException("ไฟล์ว่าง");
    }

    private static string[] ReadGroup(string[] group)
    {
        if (group is not ["$REGEN" or "$REGENNEW", var number, "{", .. var values, var end] || group.Length < GroupLength
            || !uint.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var n) || n == 0)
            throw new FormatException("รูปแบบไฟล์มอนไม่ตรงกับ $REGEN หรือ $REGENNEW");
        if (end != "}") throw new FormatException("ไม่พบวงเล็บปิดกลุ่มมอน");
        if (group[0] == "$REGEN")
        {
            values[Monster] = $"{GameTables.GmResourceId("monster", values[Monster])}";
            values[Map] = $"{GameTables.GmResourceId("map", values[Map])}";
            values[Item] = $"{GameTables.GmResourceId("item", values[Item])}";
        }
        if (values[Monster] == "0" || values[Map] == "0" || (values[Item] == "0" && values[Rate] != "0"))
            throw new FormatException("ไม่พบมอน แมพ หรือไอเทมที่ระบุในไฟล์");
        return values;
    }

    [GeneratedRegex(@"[{}]|[^\s{}]+")]
    private static partial Regex Token();
}
