namespace VQ.LocalServer;

/// <summary>Tells a young hero what each level opens to him, and where to find it.</summary>
public sealed class AdviceDesk(World world)
{
    private const int GuildLevel = 15;
    private const string HowToRise = "ฟื้นที่เดิมได้ชีวิตหนึ่งในสาม ฟื้นที่จุดเซฟได้เต็ม ทั้งสองทางฟรี";

    private static readonly (int Level, string Line)[] advice =
    [
        (1, "มีหมูป่าอยู่ที่ลานฝึกทางตะวันออกเฉียงเหนือของลานเมือง"),
        (1, "ลากปุ่มขวาของเมาส์เพื่อมองรอบตัว ชี้ที่ใครเพื่อดูชื่อ"),
        (2, "กด I เปิดกระเป๋า กด Q ดูภารกิจ ชี้ที่ปุ่มเพื่อดูชื่อ"),
        (2, "ทุกเลเวลได้แต้มสถานะ กด C เพื่อใช้"),
        (2, "ค่ากำลังเสริมดาบ ทวน และหมัด ส่วนความว่องไวเสริมธนูและเข็ม"),
        (3, "จิ้งจอกในทุ่งไผ่ให้ประสบการณ์มากกว่า กด W เพื่อเดินทางไป"),
        (4, "มีแต้มฝึกแล้ว กดปุ่มทักษะที่แถบล่างเพื่อฝึกให้แข็งแกร่งขึ้น"),
        (5, "ล่าอัตโนมัติได้แล้ว กด H เพื่อตั้งค่า กด E เพื่อเริ่ม"),
        (6, "ช่างผ้าและช่างตีเหล็กทางตะวันออกของลานเมืองมีอุปกรณ์ที่ดีกว่า"),
        (7, "ไอเทมมอลมีสัตว์ขี่ กด T แล้วดูในหมวดสัตว์เลี้ยง"),
        (8, "ถ้ำทางตะวันออกเฉียงเหนือของทุ่งไผ่เปิดรับปาร์ตี้ของเจ้าแล้ว"),
        (10, "ตลาดในเมืองล่างจุดพลุทุกสิบนาที"),
        (GuildLevel, "ฝึกความเป็นผู้นำ แล้วไปตั้งกิลด์กับเสมียนกิลด์ได้"),
    ];

    public void Open()
    {
        if (world.TestRuns) return; // they count the lines of the chat
        FirstSteps.Await(world, hero => Advise(hero, hero.Level - 1));
        world.Events.LevelChanged += Advise;
        world.Events.Fell += (hero, _) => hero.Signal(HowToRise);
    }

    private static void Advise(Hero hero, int levelBefore)
    {
        foreach (var (level, line) in advice)
            if (level > levelBefore && level <= hero.Level && (level != GuildLevel || hero.Guild() == null)) hero.Signal(line);
    }
}
