/*
 * Defines the arts that are learned from books and gathers them in one catalogue, All. The
 * builders School, Strike, Wave, Help and Heal fill in what a family of arts shares, and single
 * entries then change what differs. MartialArt extends Skill and overrides the two properties that
 * Skill.ToRow reads for script and tooltip. From All come the skill rows and trials of SkillLists
 * and the texts of Tooltips, so an art's Index ties all these tables together.
 */
namespace VQ.SampleContent;

/// <summary>An art that is learned from a book and grows with use.</summary>
/// <param name="About">One line for its tooltip.</param>
internal sealed record MartialArt(int Index, string Name, string About) : Skill(Index, Name)
{
    /// <summary>
    /// Holds for arts that state no other price. Skill.ToRow writes none of the properties added in
    /// this record, so a change to them does not alter the skill table.
    /// </summary>
    public int Price { get; init; } = 1_500;
    /// <summary>
    /// Set by the builders from the weapon, the element or the sort of help.
    /// </summary>
    public int BookKind { get; init; }

    /// <summary>It can be used only after its first trial on the training ground.</summary>
    public bool NeedsTrial { get; init; }

    /// <summary>The side whose heroes alone can read its book; 0 for all.</summary>
    public int Stage { get; init; }

    /// <summary>The buff whose motif its icon has; 0 leaves the icon to its values.</summary>
    public int LooksLike { get; init; }

    /// <summary>
    /// Goes into column 25 of the skill's row in place of the plain blow, worked out from the art's
    /// number.
    /// </summary>
    protected override string UseEffect => ArtLook.NameOf(Index);

    /// <summary>
    /// Must stay the same sum as in Tooltips, or the skill would point to a text that is not there:
    /// art 700 has text 70700 in both.
    /// </summary>
    protected override int SkillTooltip => MartialArts.TooltipOffset + Index;
}

/// <summary>The schools: one for each weapon, one for each element, and the arts that help.</summary>
internal static partial class MartialArts
{
    /// <summary>Marks a martial art where basic blows have their step.</summary>
    public const int Mark = 100;

    /// <summary>Above every item: their tooltips share the table, under the items' own numbers.</summary>
    public const int TooltipOffset = 70_000;

    /// <summary>
    /// Values of Kind and ChangeKind. Schools and strikes set both, while Help and Heal set only
    /// Kind and so take no option books.
    /// </summary>
    private const int Body = 1, Inner = 2;
    // Kinds of books, as the book's first line names them.
    private const int FirstWeaponBook = 1025, FirstElementBook = 1031, HelpBook = 1036, HealingBook = 1037;

    /// <summary>
    /// They count from 1 because a strike's book is found by adding to FirstElementBook: Fire gives
    /// 1031 and Gold 1034.
    /// </summary>
    private const int Fire = 1, Water = 2, Tree = 3, Gold = 4, Earth = 5;

    /// <summary>
    /// No number may occur twice, as it is the key of the art's rows. SkillLists.Sides and
    /// SkillLists.Replaced name some of these arts by number, among them 700, 702 and 1002, and
    /// must follow when one is renumbered. Art 1100 sets its element directly and so goes without
    /// the learning bonus that Aura adds.
    /// </summary>
    public static readonly MartialArt[] All =
    [
        .. School(1, 100, "กระบี่วงจันทร์", "กระบี่ทะลวงเมฆ", "กระบี่ใบหลิว", "กระบี่เงาเจ็ดสาย", "กระบี่หิมะโปรย"),
        .. School(2, 200, "ฝ่ามือคลื่นซัด", "หมัดพยัคฆ์ดำ", "เท้าเงาวายุ", "หมัดร้อยก้าว", "ฝ่ามือสยบมังกร"),
        .. School(3, 300, "ดาบกวาดสารทิศ", "ดาบผ่าขุนเขา", "ดาบเพลิงสนธยา", "ดาบคลั่งพสุธา", "ดาบสายฟ้าฟาด"),
        .. School(4, 400, "ทวนพายุหมุน", "ทวนมังกรผงาด", "ทวนสามประสาน", "ทวนทะลวงทัพ", "ทวนดาราร่วง"),
        .. School(5, 500, "ฝนศรหมื่นดอก", "ศรทะลวงเกราะ", "ศรคู่หงส์", "ศรเงาจันทร์", "ศรอัสนี"),
        .. School(6, 600, "บุปผาโปรยปราย", "เข็มพิษเหมันต์", "มีดบินไร้เงา", "จักรดาราเวียน", "หมื่นเข็มคืนฝัก"),

        Strike(700, "ฝ่ามืออัคคี", Fire, 46), Wave(701, "คลื่นเพลิงผลาญ", Fire, 58),
        Strike(705, "เปลวไฟเกาะกาย", Fire, 44) with { About = "ไฟลุกต่ออีกสองอึดใจ", Duration = 2_000, Interval = 1_000, Values = [(SkillValue.InnerMin, 12, 60), (SkillValue.InnerMax, 16, 80), (SkillValue.Burns, 20, 90)] },
        Strike(800, "ดัชนีวารี", Water, 44), Wave(801, "เกลียวน้ำแข็ง", Water, 56),
        Strike(1000, "ฝ่ามือทองคำ", Gold, 48), Wave(1001, "ระฆังทองสะท้าน", Gold, 60),

        Help(702, "ไออุ่นคุ้มกาย", SkillValue.MoreAttack, 0.06f, 0.3f, 120).Aura(Fire),
        Help(802, "ม่านหมอกวารี", SkillValue.MoreDefence, 0.08f, 0.36f, 120).Aura(Water),
        Help(902, "พฤกษาคุ้มกาย", SkillValue.Regrows, 10, 60, 120).Regrowing().Aura(Tree),
        Help(1002, "เกราะทองคำ", SkillValue.MoreDefence, 0.12f, 0.6f, 90).Aura(Gold),
        Help(1100, "กายาเหล็ก", SkillValue.MoreDefence, 0.1f, 0.44f, 200) with { Attrib = Earth },
        Help(1101, "ปราณเสริมกำลัง", SkillValue.MoreAttack, 0.08f, 0.4f, 200),
        Help(1102, "ก้าวเบาดั่งขนนก", SkillValue.MoreDodging, 8, 30, 200).Aura(Earth),
        Help(1200, "คืนสนองศัตรู", SkillValue.CounterBlows, 15, 60, 10) with { DelayTime = 30_000, About = "สะท้อนความเสียหายบางส่วนกลับไปยังผู้โจมตี" },

        Heal(900, "ลมปราณรักษา", 160, 900), Heal(905, "น้ำค้างคืนชีพ", 320, 1_600) with { Level = 15, Price = 5_000 },

        .. Helpers(),
    ];

    /// <summary>
    /// The text is written for every art, even when it is empty, so each tooltip number in the
    /// skill table finds a row.
    /// </summary>
    public static IEnumerable<Row> Tooltips() => All.Select(art => Row.Of(TooltipOffset + art.Index, art.About));

    // The fifth art of a school stands ten above the first where the fourth place was already taken.
    private static MartialArt[] School(int weapon, int first, string circle, string thrust, string third, string fourth, string last)
    {
        // Only the number skips; the place still runs from 0 to 4 and sets the strength. Weapon 3
        // gets 300, 301, 302, 304 and 310, and weapon 5 ends with 510.
        int[] index = weapon switch { 3 => [0, 1, 2, 4, 10], 5 => [0, 1, 2, 3, 10], _ => [0, 1, 2, 3, 4] };
        // The two weapons that are thrown or shot reach farther. The circle art sets 250 again for
        // all schools, since it lies around the hero.
        var reach = weapon is 5 or 6 ? 800 : 250;
        return
        [
            Art(0, circle, "กวาดศัตรูรอบตัว") with { TargetRange = 450, AroundSelf = true, Range = 250, Mana = 40, DelayTime = 6_000 },
            Art(1, thrust, "โจมตีเป้าหมายเดียวอย่างแม่นยำ") with { Mana = 36, DelayTime = 3_000, GatherMs = 300, GatherEffect = Effects.Gather },
            Art(2, third, "ออกมือเร็ว พักสั้น") with { Level = 10, Price = 3_600, Mana = 40, DelayTime = 2_000 },
            Art(3, fourth, "หลายครั้งในลมหายใจเดียว") with { Level = 15, Price = 7_500, Mana = 48, DelayTime = 8_000 },
            Art(4, last, "ท่าไม้ตายของสำนัก") with { NeedsTrial = true, Level = 20, Price = 16_000, Mana = 70, DelayTime = 15_000, TargetRange = 350 },
        ];

        // Strength grows with the place: at 0 the attack goes from 20 to 120 and the damage from
        // 1.2 to 2.4, at 4 from 120 to 480 and from 2.4 to 4.4. Mark makes Skill.ToRow write the
        // experience for each step.
        MartialArt Art(int place, string name, string about) => new(first + index[place], name, about)
        {
            Level = 5,
            Kind = Body,
            ChangeKind = Body,
            WeaponKind = weapon,
            BookKind = FirstWeaponBook + weapon - 1,
            ComboNum = Mark,
            Range = reach,
            Values =
            [
                (SkillValue.Attack, 20 + 25 * place, 120 + 90 * place),
                (SkillValue.Damage, 1.2f + 0.3f * place, 2.4f + 0.5f * place),
            ],
        };
    }

    /// <summary>
    /// The base of Wave and Curse too, so a change here reaches them wherever they do not replace
    /// it. Mana is that of the first step; Skill.ToRow raises it by a tenth for each further one,
    /// so 46 becomes 96 at the twelfth.
    /// </summary>
    private static MartialArt Strike(int index, string name, int element, int mana) => new(index, name, "พลังภายในพุ่งใส่เป้าหมาย")
    {
        Level = 5,
        Kind = Inner,
        BookKind = FirstElementBook + element - 1,
        ComboNum = Mark,
        ChangeKind = Inner,
        Range = 700,
        Attrib = element,
        Mana = mana,
        DelayTime = 4_000,
        ActionMs = 900,
        Values = [(SkillValue.InnerMin, 36, 210), (SkillValue.InnerMax, 52, 290)],
    };

    /// <summary>
    /// Hits as hard as Strike on each target, and pays for its radius with a wait of 9 seconds
    /// instead of 4.
    /// </summary>
    private static MartialArt Wave(int index, string name, int element, int mana) => Strike(index, name, element, mana) with
    {
        About = "พลังภายในแผ่เป็นวงรอบเป้าหมาย",
        Level = 10,
        Price = 3_600,
        TargetRange = 400,
        DelayTime = 9_000,
    };

    /// <summary>
    /// Aimed at oneself, hence no range. The length comes in seconds and is stored in ms: 120 gives
    /// 120,000. The one value grows from first to last over the twelve steps.
    /// </summary>
    private static MartialArt Help(int index, string name, SkillValue what, float first, float last, int seconds) =>
        new(index, name, HelpsBy(what))
        {
            Level = 5,
            Kind = Inner,
            BookKind = HelpBook,
            ComboNum = Mark,
            Range = 0,
            TargetKind = 1,
            Duration = 1_000 * seconds,
            Mana = 40,
            DelayTime = 10_000,
            ActionMs = 900,
            LastingEffect = Effects.Afterglow,
            Values = [(what, first, last)],
        };

    /// <summary>
    /// Has no duration, as life returns at once. For 160 to 900, the second step gives 160 + 740 /
    /// 11, rounded to 227.27.
    /// </summary>
    private static MartialArt Heal(int index, string name, float first, float last) => new(index, name, "ฟื้นพลังชีวิตทันที")
    {
        Level = 5,
        Kind = Inner,
        BookKind = HealingBook,
        ComboNum = Mark,
        Range = 0,
        TargetKind = 1,
        Attrib = Tree,
        Mana = 50,
        DelayTime = 12_000,
        ActionMs = 1_000,
        Values = [(SkillValue.Life, first, last)],
    };
}
