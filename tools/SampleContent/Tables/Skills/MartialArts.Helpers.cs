/*
 * Adds the arts that serve the automatic hunt, and the small builders that they and the rest of
 * the class use. The array from Helpers is spread into the end of All. Curse starts from Strike
 * and Side from Help, each replacing what differs, while Aura and Regrowing take a finished art
 * and append one more group of values.
 */
namespace VQ.SampleContent;

internal static partial class MartialArts
{
    /// <summary>
    /// The first two are values of Stage, and Side also picks the element by them. StageLevel is
    /// the level asked by the arts of the sides and by art 60.
    /// </summary>
    private const int Hwa = 64, Geuk = 128, StageLevel = 20;

    /// <summary>The rest of the arts that the automatic hunt can keep up. Each lights the buff that the hunt looks for.</summary>
    private static MartialArt[] Helpers() =>
    [
        Curse(1202, "ดัชนีสลายเกราะ", SkillValue.LessDefence, 0.2f, 0.5f),
        Curse(1203, "ฝ่ามือสลายพลัง", SkillValue.LessAttack, 0.1f, 0.35f),
        Help(60, "ลมปราณฉับไว", SkillValue.SkipsGathering, 1, 1, 200) with
        {
            About = "ผู้บรรลุขั้นสูงสุดออกกระบวนท่าได้ทันที",
            Level = StageLevel,
            LooksLike = 133,
        },
        Help(2013, "ธงศึกปราบมาร", SkillValue.MoreAttack, 0.1f, 0.45f, 150) with { Level = 10, Price = 3_600, LooksLike = 140 },
        .. Sides(1204, "กายาศักดิ์สิทธิ์", "กายาอสูร", 39, SkillValue.MoreLife, 150, 900),
        .. Sides(1206, "ธารปราณสวรรค์", "วังวนปราณมืด", 40, SkillValue.MoreMana, 80, 500),
        Side(1210, "บุปผาคืนชีวา", Hwa, 37, SkillValue.StealsLife, 8, 50),
        Side(1211, "มารสูบโลหิต", Geuk, 45, SkillValue.StealsLifeShare, 0.05f, 0.2f),
        .. Sides(1218, "อานุภาพวัชระ", "โทสะมารคลั่ง", 34, SkillValue.Damage, 1.1f, 1.5f),
        .. Sides(1220, "จันทร์ดูดปราณ", "มารกลืนปราณ", 35, SkillValue.StealsMana, 4, 24),
        .. Sides(1222, "ตะวันฟื้นกาย", "เงามารฟื้นกาย", 36, SkillValue.Regrows, 20, 110).Select(Regrowing),
    ];

    /// <summary>
    /// Help takes its tooltip line from here. A value without a case gives an empty line, so its
    /// art must set About itself, as 60 and 1200 do.
    /// </summary>
    private static string HelpsBy(SkillValue what) => what switch
    {
        SkillValue.MoreAttack => "เพิ่มพลังโจมตีของเจ้าชั่วขณะ",
        SkillValue.MoreDefence => "เพิ่มพลังป้องกันของเจ้าชั่วขณะ",
        SkillValue.MoreDodging => "หลบการโจมตีได้บ่อยขึ้นชั่วขณะ",
        SkillValue.Damage => "สร้างความเสียหายได้มากขึ้นชั่วขณะ",
        SkillValue.MoreLife => "เพิ่มพลังชีวิตสูงสุดชั่วขณะ",
        SkillValue.MoreMana => "เพิ่มพลังปราณสูงสุดชั่วขณะ",
        SkillValue.Regrows => "ฟื้นพลังชีวิตทีละน้อย",
        SkillValue.StealsLife or SkillValue.StealsLifeShare => "ดูดพลังชีวิตจากศัตรูที่เจ้าโจมตี",
        SkillValue.StealsMana => "ดูดพลังปราณจากศัตรูที่เจ้าโจมตี",
        _ => "",
    };

    /// <summary>The buff of an element shows only for an art that also helps to learn.</summary>
    private static MartialArt Aura(this MartialArt art, int element) =>
        art with { Attrib = element, Values = [.. art.Values, (SkillValue.MoreExp, 2, 12)] };

    /// <summary>
    /// Appends to the values already there, so art 902 ends with three groups once Aura has added
    /// its own. Six is the limit: a seventh would start at column 69 + 13 * 6 = 147, where
    /// Skill.ToRow keeps other settings.
    /// </summary>
    private static MartialArt Regrowing(this MartialArt art) =>
        art with { Interval = 5_000, Values = [.. art.Values, (SkillValue.RegrowsShare, 0.01f, 0.05f)] };

    /// <summary>
    /// Keeps the reach and the wait of Strike but replaces its values as a whole, so the weaker
    /// inner damage must be listed again beside the weakening, which lasts 12 seconds.
    /// </summary>
    private static MartialArt Curse(int index, string name, SkillValue what, float first, float last) => Strike(index, name, 0, 30) with
    {
        About = "ทำให้ศัตรูอ่อนแอลงชั่วขณะ",
        Level = 10,
        Price = 3_600,
        Duration = 12_000,
        Values = [(SkillValue.InnerMin, 8, 40), (SkillValue.InnerMax, 12, 60), (what, first, last)],
    };

    /// <summary>
    /// The dark art takes the number after the light one, so that number must stay free: 1204 also
    /// uses 1205. Both have the same buff and the same strength.
    /// </summary>
    private static MartialArt[] Sides(int index, string light, string dark, int buff, SkillValue what, float first, float last) =>
        [Side(index, light, Hwa, buff, what, first, last), Side(index + 1, dark, Geuk, buff, what, first, last)];

    /// <summary>
    /// Lasts 180 seconds. Only the art of the Hwa side gets an element, Gold; the other keeps 0.
    /// The buff's number serves just to choose the icon.
    /// </summary>
    private static MartialArt Side(int index, string name, int stage, int buff, SkillValue what, float first, float last) =>
        Help(index, name, what, first, last, 180) with
        {
            Stage = stage,
            Level = StageLevel,
            Price = 20_000,
            Attrib = stage == Hwa ? Gold : 0,
            LooksLike = buff,
        };
}
