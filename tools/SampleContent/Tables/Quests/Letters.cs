using VQ.Data;
using VQ.Net;

namespace VQ.SampleContent;

/// <summary>The quests of the first levels. Each begins with a letter, and who has done what it asks gets the next.</summary>
internal static class Letters
{
    private const int Step = 2; // with step 0 or 1, a quest hasn't begun

    /// <param name="Task">
    /// What to do, and where: by names that stand on the maps, and by the place in metres as the minimap counts it. The server
    /// says it as well, in one line of at most 71 characters.
    /// </param>
    private sealed record Letter(int Quest, int Item, int Level, string Title, string Story, string Task)
    {
        public required int Exp { get; init; }
        public required int Money { get; init; }
        public (int Item, int Pieces) Prize { get; init; }

        /// <summary>Whom to slay, and how many; or whom to see.</summary>
        public int Monster { get; init; }
        public int Count { get; init; } = 1;
        public int Person { get; init; }

        /// <summary>Robbers lose it too, so anybody may begin with it.</summary>
        public bool Found { get; init; }
    }

    // No other thing looks like one of them.
    private static readonly (ItemIcon Family, int Step)[] icons =
    [
        (ItemIcon.Letter, 3), (ItemIcon.Letter, 4), (ItemIcon.Letter, 7), (ItemIcon.Letter, 8), (ItemIcon.Letter, 9),
        (ItemIcon.Letter, 0), (ItemIcon.Scroll, 6), (ItemIcon.Scroll, 7),
    ];

    // In the order in which they come.
    private static readonly Letter[] all =
    [
        new(302, 35_101, 1, "จดหมายจากครูฝึก", "หมูป่าบุกลานฝึกของข้าอีกแล้ว ลูกศิษย์หนีขึ้นหลังคากันหมด",
            "ล้มหมูป่าเขี้ยวสั้น 3 ตัวในทุ่งไผ่ (320, 142) หรือในเมือง (201, 390)")
            { Monster = Monsters.Boar, Count = 3, Exp = 60, Money = 200, Prize = (8_000, 10) },
        new(303, 35_102, 1, "จดหมายจากคนขายตำรา", "มีตำราเล่มหนึ่งพลิกหน้าเองทุกคืน ข้าอยากให้คนมีดาบมาดูสักหน่อย",
            "ไปคุยกับคนขายตำราเหวินซูที่ตลาดในเมืองนันจู (93, 130)")
            { Person = People.BookSeller, Exp = 120, Money = 400, Prize = (8_007, 10) },
        new(304, 35_103, 2, "จดหมายจากแม่ค้าผ้าไหม", "จิ้งจอกลากผ้าไหมของข้าไปปูรัง มันเลือกแต่ม้วนสีแดง",
            "ล้มจิ้งจอกแดง 4 ตัวริมถนนกลางเมืองนันจู (156, 240)")
            { Monster = Monsters.Fox, Count = 4, Exp = 250, Money = 500, Prize = (29_000, 1) },
        new(305, 35_104, 3, "จดหมายจากหมอยา", "สมุนไพรในร้านหมดแล้ว แต่คนไข้ยังไม่หมด",
            "ตัดกอสมุนไพร 4 กอริมสระทางเหนือของเมืองนันจู (246, 397)")
            { Monster = Monsters.Herbs, Count = 4, Exp = 350, Money = 500, Prize = (31_000, 1) },
        new(306, 35_105, 4, "จดหมายจากนายด่าน", "หมีมานั่งขวางทางขึ้นเขา แล้วยังไม่ยอมจ่ายค่าผ่านทาง",
            "ล้มหมีภูผา 4 ตัวทางตะวันออกของทุ่งไผ่ (386, 260)")
            { Monster = Monsters.Bear, Count = 4, Exp = 800, Money = 1_200, Prize = (25_010, 1) },
        new(301, 35_100, 5, "จดหมายไร้ชื่อ", "มีคนขอให้ช่วย แต่ไม่ยอมบอกชื่อ",
            "ล้มโจรป่าไผ่ 5 คน ทีละคน ที่ชายค่ายอีกฝั่งแม่น้ำของทุ่งไผ่ (204, 305)")
            { Monster = Monsters.Robber, Count = 5, Exp = 2_000, Money = 4_000, Prize = (32_000, 1), Found = true },
        new(307, 35_106, 7, "จดหมายเปื้อนโคลน", "มันกินไร่เผือกไปทั้งไร่ แล้วหันมามองรั้วบ้านข้า",
            "ล้มจ่าฝูงหมูป่าเขี้ยวเหล็กในทุ่งไผ่ (352, 194) ชวนเพื่อนด้วย")
            { Monster = Monsters.BoarChief, Exp = 2_500, Money = 4_000, Prize = (34_000, 1) },
        new(308, 35_107, 9, "จดหมายจากพรานเฒ่า", "วานรขว้างหินใส่ทุกคนที่จะมาหาข้า ใครผ่านมันมาได้ ข้ามีงานใหญ่ให้",
            "ล้มวานรศิลา 6 ตัวทางเหนือของทุ่งไผ่ (324, 428)")
            { Monster = Monsters.Ape, Count = 6, Exp = 5_000, Money = 6_000, Prize = (DungeonSession.PassTiger, 1) },
    ];

    public static IEnumerable<Item> Items() => all.Zip(icons, (letter, icon) =>
        new Item(letter.Item, letter.Title, ItemKind.QuestStarter, icon.Family, icon.Step)
        {
            ItemType = letter.Quest,
            About = $"{letter.Story}\n{letter.Task}",
        });

    /// <summary>The texts of the journal: quest, step, title and what to do.</summary>
    public static IEnumerable<(int Quest, int Step, string Title, string Text)> Journal() =>
        all.SelectMany(letter => new[]
        {
            (letter.Quest, 0, letter.Title, letter.Story),
            (letter.Quest, Step, letter.Title, letter.Task),
        });

    /// <summary>Quest, lowest and highest level, the quest that must be done before.</summary>
    public static IEnumerable<Row> Limits() => all.Select((letter, i) =>
        Row.Of(letter.Quest, letter.Level, Growth.MaxLevel, i == 0 || letter.Found ? 0 : all[i - 1].Quest));

    /// <summary>
    /// For the local server: quest, step, letter, monster, how many, person, experience, money, prize, its pieces, what to do.
    /// </summary>
    public static IEnumerable<Row> Tasks() => all.Select(letter => Row.Of(letter.Quest, Step, letter.Item, letter.Monster, letter.Count,
        letter.Person, letter.Exp, letter.Money, letter.Prize.Item, letter.Prize.Pieces, letter.Task));
}
