namespace VQ.SampleContent;

/// <summary>Each martial art has a book that teaches it.</summary>
internal static class Books
{
    private const int OptionBook = 1040;
    private const int Covers = 9; // books that lie side by side differ; the tenth cover is the option book's

    /// <summary>A book's number lies this much above its skill's.</summary>
    public const int Offset = 8_900;

    private static readonly Item farSight = new(10_800, "ตำราเสริมทักษะ · ก้าวไกล", OptionBook, ItemIcon.Book, 9)
    {
        Level = 10,
        Price = 6_000,
        About = "ทักษะหนึ่งจะไปได้ไกลขึ้น",
    };

    private static readonly Item fartherSight = new(10_801, "ตำราเสริมทักษะ · ก้าวไกล II", OptionBook, ItemIcon.Tablet, 6)
    {
        Level = 20,
        Price = 18_000,
        About = farSight.About,
    };

    public static string Title(string art) => $"คัมภีร์{art}";

    public static IEnumerable<Item> All() =>
        MartialArts.All.Select((art, i) => new Item(art.Index + Offset, Title(art.Name), art.BookKind, ItemIcon.Book, i % Covers)
        {
            Skill = art.Index,
            Grade = art.NeedsTrial ? 1 : 0,
            Level = art.Level,
            Stage = art.Stage,
            Price = art.Price,
            Listed = art.Price,
            About = art.About,
        }).Concat([farSight, fartherSight]);

    /// <summary>
    /// What a book of this kind adds to a skill: its number, the skills it is for (3 for all), its family and grade,
    /// the book, then pairs of what and how much.
    /// </summary>
    public static IEnumerable<Row> Options()
    {
        const int Range = 1;
        yield return Row.Of(1, 3, 1, 1, farSight.Id, Range, 100);
        yield return Row.Of(2, 3, 1, 2, fartherSight.Id, Range, 200);
    }
}
