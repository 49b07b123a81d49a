namespace VQ.SampleContent;

/// <summary>What players read who chose another language than Thai. "words.txt" holds every language side by side.</summary>
public sealed class Dictionaries : IMaker
{
    // In the order of the columns, behind the Thai text.
    private static readonly string[] languages = ["en", "ms", "zh-Hans", "zh-Hant"];

    public IEnumerable<Job> Jobs(SampleFiles files) => [new("the languages", () => Write(files))];

    private static void Write(SampleFiles files)
    {
        foreach (var (name, text) in TextFiles.In("Languages"))
        {
            if (name != "words")
            {
                files.AddResource($"Languages/{name}.txt", text);
                continue;
            }
            var entries = TextFiles.Lines(text).Select(line => line.Split('\t')).ToArray();
            for (var i = 0; i < languages.Length; i++)
                files.AddResource($"Languages/{languages[i]}.txt", string.Concat(entries.Select(entry => $"{entry[0]}\t{entry[i + 1 < entry.Length ? i + 1 : 1]}\n")));
        }
    }
}
