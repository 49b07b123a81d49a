namespace VQ.SampleContent;

/// <summary>
/// What players read who chose another language than Thai. Each feature has a file in "Words", which holds every language
/// side by side.
/// </summary>
public sealed class Dictionaries : IMaker
{
    // In the order of the columns, behind the Thai text.
    private static readonly string[] languages = ["en", "ms", "zh-Hans", "zh-Hant"];

    public IEnumerable<Job> Jobs(SampleFiles files) => [new("the languages", () => Write(files))];

    private static void Write(SampleFiles files)
    {
        foreach (var (name, text) in TextFiles.In("Languages")) files.AddResource($"Languages/{name}.txt", text);

        var entries = TextFiles.In("Words").SelectMany(file => TextFiles.Lines(file.Text)).Select(line => line.Split('\t')).ToArray();
        for (var column = 1; column <= languages.Length; column++)
        {
            var words = entries.Select(entry => (Thai: entry[0], Other: entry[column < entry.Length ? column : 1])).ToArray();
            var lines = words.Concat(BookTitles(words)).Select(word => $"{word.Thai}\t{word.Other}\n");
            files.AddResource($"Languages/{languages[column - 1]}.txt", string.Concat(lines));
        }
    }

    // The guide looks a book's title up whole, and would spell an unknown one in Latin letters.
    private static IEnumerable<(string Thai, string Other)> BookTitles((string Thai, string Other)[] words)
    {
        var others = words.ToLookup(word => word.Thai, word => word.Other);
        return MartialArts.All.Select(art => (Books.Title(art.Name), $"{others[Books.Word].Last()}: {others[art.Name].Last()}"));
    }
}
