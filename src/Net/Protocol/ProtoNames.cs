namespace VQ.Net;

/// <summary>
/// The names of categories and protocols, by their numbers in a message. They are not only for traces:
/// an exchange message without a handler counts as a refusal when its name ends in "_NACK".
/// </summary>
public static partial class ProtoNames
{
    public static readonly string?[] CategoryNames = new string?[MP.MAX + 1];
    public static readonly List<string?>[] ProtocolNames = [.. CategoryNames.Select(_ => new List<string?>())];

    static ProtoNames()
    {
        var category = 0;
        var words = Table.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < words.Length; i++)
        {
            if (!int.TryParse(words[i], out var number))
                ProtocolNames[category].Add(Full(words[i], CategoryNames[category] + "_"));
            else if (number < 0)
                ProtocolNames[category].AddRange(new string?[-number]);
            else
                CategoryNames[category = number] = "MP_" + words[++i];
        }
    }

    public static string Category(int category) =>
        At(CategoryNames, category) ?? "MP_?" + category;

    /// <summary>Where several constants share a byte, their names joined by "|".</summary>
    public static string Protocol(int category, int wireProtocol) =>
        At(At(ProtocolNames, category), wireProtocol) ?? Category(category) + "/" + wireProtocol;

    private static T? At<T>(IReadOnlyList<T>? list, int i) => list != null && i >= 0 && i < list.Count ? list[i] : default;

    private static string Full(string names, string prefix) =>
        string.Join('|', names.Split('|').Select(n => n.StartsWith("MP_") || n.StartsWith("M_") ? n : prefix + n));
}
