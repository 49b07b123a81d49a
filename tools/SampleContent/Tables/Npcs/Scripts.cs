namespace VQ.SampleContent;

/// <summary>Turns talks into the three tables that the client reads them from: pages, what is said, captions of links.</summary>
internal static class Scripts
{
    private static readonly Dictionary<string, int> captions = Talks.All.SelectMany(talk => talk.Pages).SelectMany(page => page.Links)
        .DistinctBy(link => link.Text).Index()
        .ToDictionary(entry => entry.Item.Text, entry => entry.Item.Caption != 0 ? entry.Item.Caption : entry.Index + 1);

    public static IEnumerable<Row> Pages() =>
        from talk in Talks.All
        from page in talk.Pages
        select Row.Of(talk.Person, page.Number, Dialogue(talk, page),
            // The file counts the types from one less.
            string.Join(' ', page.Links.Select(link => $"{captions[link.Text]}:{link.Type - 1}:{link.Data}")));

    public static IEnumerable<Row> Lines() =>
        from talk in Talks.All.Append(Quests.CaveTerms)
        from page in talk.Pages
        select Row.Of([Dialogue(talk, page), .. page.Text.Split('\n').Select(Stress)]);

    public static IEnumerable<Row> Captions() => captions.Select(caption => Row.Of(caption.Value, caption.Key));

    public static int Dialogue(Talk talk, Page page) => 100 * talk.Person + page.Number;

    private static string Stress(string line)
    {
        var parts = line.Split('*');
        return string.Concat(parts.Select((part, i) => i % 2 == 0 ? part : $"$cs{part}$ce"));
    }
}
