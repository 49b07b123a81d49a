/*
 * Turns the id of a window or HUD element into the Thai label shown for it. Ids with a fixed label
 * come from one table; numbered or generated ids are recognised by how they begin, and their label
 * is built from the remainder. An id that fits neither is returned unchanged, so a missing entry
 * shows up as the raw id instead of failing.
 */
namespace VQ.UiKit;

/// <summary>What the layout editor calls the windows and the elements of the HUD.</summary>
public static class UiLayoutNames
{
    /// <summary>
    /// Must match the text that Dock.Button puts before the cell number, trailing space included,
    /// or those ids fall through to the raw id.
    /// </summary>
    private const string Shortcut = "menu shortcut ";
    private const string Combat = "combat ";
    private const string Vendor = "vendor ";

    /// <summary>
    /// Keys match by exact case: "Guild" is found, "guild" is not. A key repeated here would
    /// silently replace the earlier label. Labels may repeat, so they can't identify a window.
    /// </summary>
    private static readonly Dictionary<string, string> names = new(StringComparer.Ordinal)
    {
        ["hero"] = "สถานะตัวละคร",
        ["target"] = "เป้าหมาย",
        ["monster gauge"] = "หลอดเลือดมอนสเตอร์",
        ["minimap"] = "แผนที่ย่อ",
        ["quick bar"] = "แถบคีย์ลัด",
        ["status icons"] = "แถบบัฟ",
        ["mussang"] = "หลอดโหมดวิญญาณ",
        ["chat logRoot"] = "ข้อความแชท",
        ["chat inputRoot"] = "ช่องพิมพ์แชท",
        ["chat tabRoot"] = "แท็บแชท",
        ["bug shortcut"] = "ปุ่มแจ้งบัค",
        ["activity shortcut"] = "ปุ่มกิจกรรม",
        ["vq market shortcut"] = "ปุ่มตลาด VQ",
        ["vq topup shortcut"] = "ปุ่มเติม VQ",
        ["nft market shortcut"] = "ปุ่มตลาด NFT",
        ["fps"] = "FPS",
        ["action"] = "ปุ่มโจมตี / สนทนา",
        ["joystick"] = "จอยสติ๊ก",
        ["mobile shortcut"] = "ปุ่มซ่อนปุ่มสัมผัส",
        ["screen shortcut"] = "ปุ่มเต็มจอ",
        ["announcement"] = "ประกาศ",
        ["lightfoot shortcut"] = "ปุ่มวิ่งเร็ว",
        ["check-in shortcut"] = "ปุ่มเช็กอิน",
        ["pet shortcut"] = "ปุ่มสัตว์เลี้ยง",
        ["HP potion"] = "ปุ่มยา HP",
        ["MP potion"] = "ปุ่มยา MP",
        ["target monster"] = "ปุ่มเลือกเป้าหมาย",
        ["icon bar"] = "แถบไอคอนขวา",
        ["icon bar arrow"] = "ปุ่มแสดงแถบไอคอน",
        ["dungeon info"] = "ข้อมูลดันเจี้ยน",
        ["EventPlayTime"] = "กิจกรรมออนไลน์",
        ["inventory"] = "กระเป๋า",
        ["inventory legacy"] = "กระเป๋า",
        ["mall bag"] = "กระเป๋ามอลล์",
        ["character"] = "ตัวละคร",
        ["skills"] = "สกิล",
        ["skills legacy"] = "สกิล",
        ["abilities"] = "ความสามารถ",
        ["mall"] = "ร้านค้ามอลล์",
        ["activities"] = "กิจกรรม",
        ["hunt"] = "บอทล่ามอนสเตอร์",
        ["npc"] = "สนทนา NPC",
        ["mix recipe"] = "ผสมไอเทม",
        ["redistribution"] = "แจกแต้มสถานะ",
        ["PartyBtnDialog"] = "ปาร์ตี้",
        ["PartyCreate"] = "สร้างปาร์ตี้",
        ["PartyInvite"] = "เชิญเข้าปาร์ตี้",
        ["PartyMatchingDlg"] = "หาปาร์ตี้",
        ["pet status"] = "สัตว์เลี้ยง",
        ["pet inventory"] = "กระเป๋าสัตว์เลี้ยง",
        ["Guild"] = "กิลด์",
        ["Friend"] = "เพื่อน",
        ["Note"] = "จดหมาย",
        ["QuestTotal"] = "ภารกิจ",
        ["OPTIONDLG"] = "ตั้งค่า",
        ["GuildWarehouse"] = "คลังกิลด์",
        ["STREETSTALL"] = "ร้านแผงลอย",
        ["BUYSTALL"] = "ร้านรับซื้อ",
        ["Titan_inventory"] = "ไททัน",
        ["RankingDlg"] = "อันดับ",
        ["VipWin"] = "VIP",
    };

    public static string Of(string id)
    {
        // Looked up before the prefixes, so an entry in the table can override the built label of
        // a single id.
        if (names.TryGetValue(id, out var name)) return name;
        // Cells count from 0 and labels from 1: "menu shortcut 4" ends in 5. A remainder that
        // doesn't parse gives 0, which no dock cell produces.
        if (id.StartsWith(Shortcut, StringComparison.Ordinal))
            return "ปุ่มเมนู " + (CellNumber.TryInt(id.AsSpan(Shortcut.Length), out var n) ? n + 1 : 0);
        // The remainder is kept as text, without the shift by one: "combat 3" ends in 3.
        if (id.StartsWith(Combat, StringComparison.Ordinal)) return "ปุ่มสกิล " + id[Combat.Length..];
        if (id.StartsWith(Vendor, StringComparison.Ordinal)) return id[Vendor.Length..];
        return id.StartsWith("system ", StringComparison.Ordinal) ? "หน้าระบบ" : id;
    }
}
