using VQ.Data;

namespace VQ.SampleContent;

/// <summary>Turns talks into the three tables that the client reads them from: pages, what is said, captions of links.</summary>
internal static class Scripts
{
    private static readonly List<string> captions = [.. Talks.All.SelectMany(talk => talk.Pages).SelectMany(page => page.Links).Select(link => link.Text).Distinct()];

    public static IEnumerable<Row> Pages() =>
        from talk in Talks.All
        from page in talk.Pages
        select Row.Of(talk.Person, page.Number, Dialogue(talk, page),
            // The file counts the types from one less.
            string.Join(' ', page.Links.Select(link => $"{captions.IndexOf(link.Text) + 1}:{link.Type - 1}:{link.Data}")));

    public static IEnumerable<Row> Lines() =>
        from talk in Talks.All from page in talk.Pages select Row.Of([Dialogue(talk, page), .. page.Text.Split('\n').Select(Stress)]);

    public static IEnumerable<Row> Captions() => captions.Select((text, i) => Row.Of(i + 1, text));

    private static int Dialogue(Talk talk, Page page) => 100 * talk.Person + page.Number;

    private static string Stress(string line)
    {
        var parts = line.Split('*');
        return string.Concat(parts.Select((part, i) => i % 2 == 0 ? part : $"$cs{part}$ce"));
    }
}
