using System.Buffers;

namespace VQ.Data;

// Words that may not be said, and those that only game masters may have in their name.
public static partial class ItemDb
{
    private static readonly SearchValues<string> none = SearchValues.Create([], StringComparison.OrdinalIgnoreCase);

    private static SearchValues<string> filterWords = none, gmFilterWords = none;

    public static int FilterWordCount { get; private set; }

    public static bool ChatFiltered(string? text) => text.AsSpan().ContainsAny(filterWords);

    public static bool GmWordInName(string? text) => text.AsSpan().ContainsAny(gmFilterWords);

    // The table is a stream of words; "#SLANG" and the like say what those behind them are.
    private static void BuildChatFilter()
    {
        List<string> slang = [], gm = [];
        List<string>? section = null;
        foreach (var row in Db.Rows("FilterWord"))
        {
            foreach (var piece in row.Texts(0).SelectMany(cell => cell.Split([',', '\t'], StringSplitOptions.RemoveEmptyEntries)))
            {
                if (piece.StartsWith('@')) continue;
                if (piece.StartsWith('#'))
                {
                    section = piece switch { "#SLANG" => slang, "#GM" => gm, "#SYSTEM" or "#BYTE" => null, _ => section };
                    continue;
                }
                var word = piece.Replace(" ", "");
                if (word.Length > 0) section?.Add(word);
            }
        }
        filterWords = SearchValues.Create(slang.ToArray(), StringComparison.OrdinalIgnoreCase);
        gmFilterWords = SearchValues.Create(gm.ToArray(), StringComparison.OrdinalIgnoreCase);
        FilterWordCount = slang.Count;
    }
}
