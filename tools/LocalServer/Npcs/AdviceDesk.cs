namespace VQ.LocalServer;

/// <summary>Tells heroes of low level what each level unlocks, and where to find it.</summary>
public sealed class AdviceDesk(World world)
{
    private const int GuildLevel = 15;
    private const string HowToRise = "ฟื้นที่เดิมได้ชีวิตหนึ่งในสาม ฟื้นที่จุดเซฟได้เต็ม ทั้งสองทางฟรี";

    private static readonly (int Level, string Line)[] advice =
    [
        (1, "คลิกขวาค้างไว้แล้วลาก หรือลากนิ้วทางขวาของจอ เพื่อมองรอบตัว"),
        (2, "ของที่ได้อยู่ในกระเป๋า (I) สิ่งที่ต้องทำอยู่ในสมุดภารกิจ (Q)"),
        (2, "ทุกเลเวลได้แต้มสถานะ ใช้ได้ในหน้าต่างตัวละคร (C)"),
        (2, "ค่ากำลังเสริมกระบี่ ดาบ ทวน และหมัด ส่วนความว่องไวเสริมธนูและเข็ม"),
        (3, "จิ้งจอกในทุ่งไผ่ให้ประสบการณ์มากกว่า แผนที่เดินทาง (W) พาไปได้"),
        (4, "มีแต้มฝึกแล้ว กดปุ่มทักษะที่แถบล่างเพื่อฝึกให้แข็งแกร่งขึ้น"),
        (5, "ล่าอัตโนมัติได้แล้ว ตั้งค่าและเริ่มได้ที่เมนู บอท (H, E)"),
        (6, "ช่างผ้าและช่างตีเหล็กทางตะวันออกของลานเมืองมีอุปกรณ์ที่ดีกว่า"),
        (7, "ไอเทมมอล (T) มีสัตว์ขี่ในหมวดสัตว์เลี้ยง"),
        (8, "ถ้ำทางตะวันออกเฉียงเหนือของทุ่งไผ่เปิดรับปาร์ตี้ของเจ้าแล้ว"),
        (10, "ตลาดในเมืองล่างจุดพลุทุกสิบนาที"),
        (GuildLevel, "ฝึกความเป็นผู้นำ แล้วไปตั้งกิลด์กับเสมียนกิลด์ได้"),
    ];

    public void Open()
    {
        if (world.TestRuns) return; // test runs count the lines of the chat
        FirstSteps.Await(world, hero => Advise(hero, hero.Level - 1));
        world.Events.LevelChanged += Advise;
        world.Events.Fell += (hero, _) => hero.Signal(HowToRise);
    }

    private void Advise(Hero hero, int levelBefore)
    {
        foreach (var (level, line) in advice)
            if (level > levelBefore && level <= hero.Level && (level != GuildLevel || hero.Guild() == null)) world.Hints.Tell(hero, line);
    }
}
