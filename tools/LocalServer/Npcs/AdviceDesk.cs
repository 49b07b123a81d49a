namespace VQ.LocalServer;

/// <summary>Tells heroes of low level what each level unlocks, and where to find it.</summary>
public sealed class AdviceDesk(World world)
{
    private const string HowToRise = "ฟื้นที่เดิมได้ชีวิตหนึ่งในสาม ฟื้นที่จุดเซฟได้เต็ม ทั้งสองทางฟรี";
    private const string HowToRiseByBoss = "ฟื้นที่จุดเซฟได้ชีวิตเต็ม แล้วกลับมาสู้ใหม่ได้ ถ้าฟื้นที่นี่ บอสยังรออยู่";

    private static readonly Advice[] all =
    [
        new(1, "ลากยาเลือดจากกระเป๋า (I) ลงช่องด่วน 8 แล้วใช้จากช่องนั้นเมื่อบาดเจ็บ"),
        new(2, "ของที่ได้อยู่ในกระเป๋า (I) สิ่งที่ต้องทำอยู่ในสมุดภารกิจ (Q)"),
        new(2, "เลขในวงเล็บคือพิกัด เลขใต้แผนที่ย่อบอกว่าเจ้าอยู่ตรงไหน"),
        new(2, "คลิกหรือแตะบนแผนที่ย่อเพื่อเดินไปที่นั่น"),
        new(2, "ทุกเลเวลได้แต้มสถานะ ใช้ได้ในหน้าต่างตัวละคร (C)"),
        new(2, "ค่ากำลังเสริมกระบี่ ดาบ ทวน และหมัด ส่วนความว่องไวเสริมธนูและเข็ม"),
        new(3, "จิ้งจอกในทุ่งไผ่ให้ประสบการณ์มากกว่า แผนที่เดินทาง (W) พาไปได้", MayTravelToFoxes),
        new(4, "มีแต้มฝึกแล้ว กดปุ่มทักษะที่แถบล่างเพื่อฝึกให้แข็งแกร่งขึ้น",
            hero => Abilities.Of(hero.Character).Exp > 0),
        new(5, "ล่าอัตโนมัติได้แล้ว ตั้งค่าและเริ่มได้ที่เมนู บอท (H, E)"),
        new(5, "ถ้าเปิดยาไว้ (H) บอทจะใช้ยาเลือดจากช่องด่วน 8 ยาปราณจากช่อง 9"),
        new(6, "ช่างผ้าไป๋ซูและช่างตีเหล็กหลี่กังในเมืองนันจูมีอุปกรณ์ที่ดีกว่า"),
        new(7, "ไอเทมมอล (T) มีสัตว์ขี่ในหมวดสัตว์เลี้ยง ขี่แล้วแกร่งขึ้น แต่ไม่เร็วขึ้น"),
        new(8, "ผู้เฝ้าถ้ำวารีหยกในทุ่งไผ่ (440, 410) รับปาร์ตี้ของเจ้าแล้ว"),
        new(10, "ตลาดในเมืองล่างจุดพลุทุกสิบนาที"),
        new(15, "ฝึกความเป็นผู้นำ แล้วไปตั้งกิลด์กับเสมียนกิลด์ได้", hero => hero.Guild() == null),
    ];

    public static IEnumerable<string> Lines => all.Select(advice => advice.Line);

    /// <param name="Level">The level from which the line is useful.</param>
    /// <param name="Holds">Whether the line is true for this hero; null if it always is.</param>
    private sealed record Advice(int Level, string Line, Predicate<Hero>? Holds = null);

    public void Open()
    {
        if (world.TestRuns) return; // test runs count the lines of the chat
        FirstSteps.OnFirstMove(world, hero => Advise(hero, hero.Level - 1));
        world.Events.LevelChanged += Advise;
        world.Events.MayRise += hero => hero.Signal(BossQuest.OfRoom(hero.Map) == null ? HowToRise : HowToRiseByBoss);
    }

    // Outside the towns, the hero has found better prey than the town's already.
    private static bool MayTravelToFoxes(Hero hero) => hero.Map.Village && TravelDesk.HasTravelMap(hero);

    private void Advise(Hero hero, int levelBefore)
    {
        foreach (var (level, line, holds) in all)
            if (level > levelBefore && level <= hero.Level) world.Hints.Tell(hero, line, holds);
    }
}
