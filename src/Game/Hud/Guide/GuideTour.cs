/*
 * Holds the pages of the tour around the screen in a fixed order and turns one of them into what
 * its card shows. NewPlayerGuide calls At with the index kept in GuideProgress.Icon whenever it
 * redraws the card during the Icons step, and its confirm button raises that index until the last
 * entry ends the guide. The class keeps no state of its own: notes are made anew on each call from
 * the running game, so At needs a loaded world and GameSystems.I.
 */
using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>The guide's last step: what the things on the screen are for.</summary>
internal static class GuideTour
{
    private const int FirstLifePotion = 0, FirstManaPotion = 3; // among the hunt's potions

    /// <summary>
    /// The order here is the order of the tour. Settings store only the index, so inserting or
    /// moving an entry changes where a player resumes; a stored index past the end is clamped to
    /// the last entry.
    /// </summary>
    public static readonly GuidePage[] Entries =
    [
        new("แผนที่ย่อ",
            "แสดงตำแหน่งของเจ้าและผู้คน ชี้ที่เครื่องหมายเพื่อดูชื่อ คลิกบนแผนที่เพื่อเดินไปที่นั่น ปุ่มแว่นขยายเปิดแผนที่เดินทางไปยังถิ่นอื่น")
        {
            TouchBody = "แสดงตำแหน่งของเจ้าและผู้คน แตะบนแผนที่เพื่อเดินไปที่นั่น ปุ่ม + เปิดแผนที่เดินทางไปยังถิ่นอื่น",
            Targets = ["HUD:minimap"],
        },
        new("กิจกรรม",
            "เช็กอินรายวัน สะสมไอเทม และกิจกรรมประจำสัปดาห์ เข้ามารับของทุกวัน")
        { Targets = ["HUD:button กิจกรรม"] },
        new("เติม VQ",
            "เติมเหรียญ VQ เพื่อใช้ในร้านไอเทมมอลและตลาด")
        { Targets = ["HUD:vq topup shortcut"] },
        new("ตลาด VQ",
            "ตลาดซื้อขายเหรียญ VQ ระหว่างผู้เล่น เปิดในหน้าเว็บ")
        { Targets = ["HUD:vq market shortcut"] },
        new("ตลาด NFT",
            "ตลาดซื้อขายอุปกรณ์ NFT ด้วยเหรียญ VQ อุปกรณ์ NFT ที่สวมอยู่ช่วยเพิ่มตำลึงที่ดรอปจากมอนสเตอร์")
        { Targets = ["HUD:nft market shortcut"] },
        new("แจ้งบัค",
            "พบปัญหาในเกม กดที่นี่เพื่อส่งรายงานพร้อมภาพหน้าจอถึงทีมงาน")
        { Targets = ["HUD:button แจ้งบัค"] },
        new("แถบไอคอนด้านขวา",
            "อันดับ กิลด์ VIP ลัคกี้ ค่ายกล และระบบอื่น ๆ อยู่ในแถบนี้ ชี้ค้างที่ไอคอนเพื่อดูชื่อระบบ")
        {
            TouchBody = "อันดับ กิลด์ VIP ลัคกี้ ค่ายกล และระบบอื่น ๆ อยู่ในแถบนี้ แตะลูกศรเพื่อเปิดแถบ",
            Targets = ["Legacy right icon bar:cell *", "Legacy right icon bar:arrow"],
        },
        new("ช่องด่วน",
            "วางสกิลและยาไว้ที่นี่ กดเลข 1 ถึง 0 เพื่อใช้ทันที")
        { TouchBody = "วางสกิลและยาไว้ที่นี่ แตะช่องเพื่อใช้ทันที", Targets = ["Skills:quick bar"], Note = HuntPotions },
        new("ร้านไอเทมมอล",
            "ซื้อไอเทมพิเศษ ชุดแฟชั่น และของใช้ด้วยเหรียญ VQ ได้ที่ร้านไอเทมมอล")
        { Targets = ["Items:button ไอเทมมอล"] },
        new("เมนูหลัก",
            "ช่องเก็บของ ตัวละคร สกิล ทักษะ และการตั้งค่า อยู่ที่แถบเมนูด้านล่าง ปุ่มเมนูเปิดระบบอื่นทั้งหมด")
        { Targets = ["HUD:button เมนู"] },
        new("แชต",
            "พิมพ์คุยกับผู้เล่นอื่น สลับช่องทั่วไป ปาร์ตี้ กิลด์ และตะโกนได้จากแท็บเหนือช่องพิมพ์")
        { Targets = ["Chat:log"] },
        new("ผู้แลกเหรียญ VQ",
            "ที่ลานเมืองนันจูมีผู้แลกเหรียญ VQ แลกตำลึงกับเหรียญ VQ ได้เมื่อเลเวล 10 ขึ้นไป")
        { Note = NextTask },
    ];

    /// <summary>An entry as its card shows it now.</summary>
    public static GuidePage At(int entry)
    {
        // The shared entry stays unchanged, since "with" makes a copy. With 12 entries, index 0
        // gives "1 / 12" and the caption for going on, index 11 gives "12 / 12" and the one that
        // ends the guide. The counter also tells GuideCard to keep its buttons in place.
        var page = Entries[entry];
        return page with
        {
            Counter = $"{entry + 1} / {Entries.Length}",
            Confirm = entry + 1 < Entries.Length ? "ถัดไป" : "จบไกด์",
            Extra = page.Note?.Invoke() is { } note ? GameLanguage.Translate(note) : null,
        };
    }

    private static string HuntPotions()
    {
        var potions = GameSystems.I!.AutoHunt.Hunt.potions;
        return GameLanguage.Fill("ล่าอัตโนมัติใช้ยาเลือดจากช่อง {0} และยาปราณจากช่อง {1} ได้",
            potions[FirstLifePotion].Key, potions[FirstManaPotion].Key);
    }

    /// <summary>What to do after the guide: to read a letter that starts a quest, else to go on with a quest that runs.</summary>
    private static string? NextTask()
    {
        var game = HudPanel.Game!;
        var quests = game.Dungeon;
        // An item without a table row gives null and is passed over. The first usable letter in
        // the order of the items wins.
        var letter = game.Items.All.Select(item => ItemDb.Get(item.InfoIdx)).FirstOrDefault(info =>
            info?.Kind == ItemKind.QuestStarter && ItemDb.CanUseQuestStarter(info.ItemType, game.World!.Level, quests));
        if (letter != null) return GameLanguage.Fill("ต่อไป อ่าน{0}ในกระเป๋า จะรู้ว่าต้องทำอะไร", ItemDb.Name(letter.Idx));
        // Null leaves the card without its extra paragraph.
        return quests.JournalQuests.Any(quest => quests.RunningSubs(quest).Length > 0) ? "ต่อไป ทำตามสมุดภารกิจของเจ้า" : null;
    }
}
