/*
 * Lists the tool's actions as data: each has a title, the category and protocol of its message,
 * and a string of fields. ActionSpec parses that string, the tool asks for the fields with a
 * label, and GmEncoder checks the answers and writes the fields in the order given here. Sections
 * groups the actions by their index in All. A new action therefore needs an entry at the end of
 * All, its index in a section, and field kinds that GmEncoder knows.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Everything that the game-master tool can ask for, and the sections that it is sorted into.</summary>
public static class GmActions
{
    /// <summary>
    /// Both Lucky Draw actions send this number, and only their fixed field, b1 to open or b0 to
    /// close, tells them apart.
    /// </summary>
    private const int LuckyDraw = 244; // a protocol without a name

    /// <summary>
    /// The position in this array is the action's identity, so an entry put in the middle would
    /// shift the indices in Sections. Field order is the order in the message, and some places are
    /// fixed by other code: scope and optname have to be the first two values, optname has to come
    /// first where grantmode is used, and login has to come first in the grant, since GmSender.Rows
    /// splits the first value into accounts. Labels cannot contain blanks, because the string is
    /// split at them. Actions that share a protocol differ in fixed fields, such as d1 to block and
    /// d0 to unblock.
    /// </summary>
    public static readonly ActionSpec[] All =
    [
        new("ย้าย GM ไปพิกัด", MP.CHEAT, P.MP_CHEAT_MOVE_SYN, "hero x:X z:Z"), // 0
        new("ย้ายผู้เล่นไปพิกัด", MP.CHEAT, P.MP_CHEAT_MOVEUSER_SYN, "name:ผู้เล่น x:X z:Z"), // 1
        new("ไปหาผู้เล่น", MP.CHEAT, P.MP_CHEAT_MOVETOCHAR_SYN, "name:ผู้เล่น d0"), // 2
        new("เรียกผู้เล่น", MP.CHEAT, P.MP_CHEAT_MOVETOCHAR_SYN, "name:ผู้เล่น d1"), // 3
        new("ย้าย GM ไปแมพ", MP.CHEAT, P.MP_CHEAT_CHANGEMAP_SYN, "blank map32:แมพ channel32:ชาแนล"), // 4
        new("ย้ายผู้เล่นไปแมพ", MP.CHEAT, P.MP_CHEAT_CHANGEMAP_SYN, "name:ผู้เล่น map32:แมพ channel32:ชาแนล"), // 5
        new("เตะผู้เล่น", MP.CHEAT, P.MP_CHEAT_BANCHARACTER_SYN, "name:ผู้เล่น"), // 6
        new("ตัดการเชื่อมต่อในแมพ", MP.CHEAT, P.MP_CHEAT_BANMAP_SYN, "map:แมพ flag:ยกเว้นตัวเอง(0/1)"), // 7
        new("ระงับบัญชี", MP.CHEAT, P.MP_CHEAT_BLOCKCHARACTER_SYN, "name:ผู้เล่น d1"), // 8
        new("ปลดระงับบัญชี", MP.CHEAT, P.MP_CHEAT_BLOCKCHARACTER_SYN, "name:ผู้เล่น d0"), // 9
        new("ระงับแชท", MP.CHEAT, P.MP_CHEAT_FORBID_CHAT_SYN, "amount:วินาที name:ผู้เล่น text128:เหตุผล"), // 10
        new("ปลดระงับแชท", MP.CHEAT, P.MP_CHEAT_PERMIT_CHAT_SYN, "name:ผู้เล่น"), // 11
        new("ซ่อนหรือแสดงตัวละคร", MP.CHEAT, P.MP_CHEAT_HIDE_SYN, "optname:ผู้เล่น(ว่าง=ตัวเอง) flag32:ซ่อน(0/1)"), // 12
        new("ซ่อนหรือแสดง NPC", MP.CHEAT, P.MP_CHEAT_NPCHIDE_SYN, "word:รหัสNPC word:ดัชนีชาแนล flag:แสดง(0/1)"), // 13
        new("ตั้งค่า PK", MP.CHEAT, P.MP_CHEAT_PKALLOW_SYN, "map:แมพ flag:เปิด(0/1)"), // 14
        new("แจกเงิน", MP.CHEAT, P.MP_CHEAT_MONEY_EXT_SYN, "scope:ขอบเขต(-1=ชื่อ,0=ทุกคน,1=แมพ) optname:ชื่อตัวละคร amount:จำนวน"), // 15
        new("แจกแต้มทักษะ", MP.CHEAT, P.MP_CHEAT_ADDABILTY_EXT_SYN, "scope:ขอบเขต(-1=ชื่อ,0=ทุกคน,1=แมพ) optname:ชื่อตัวละคร amount:จำนวน"), // 16
        new("เสกไอเทม", MP.CHEAT, P.MP_CHEAT_ADDITEM_EXT_SYN, "selfgrant blank item:เลือกไอเทม count:จำนวน"), // 17
        new("เพิ่มวิชา", MP.CHEAT, P.MP_CHEAT_ADDMUGONG_SYN, "word:รหัสวิชา word:ชนิดไอเทม word:ขั้น"), // 18
        new("ปรับขั้นวิชา", MP.CHEAT, P.MP_CHEAT_MUGONGSUNG_SYN, "word:รหัสวิชา word:ขั้น"), // 19
        new("ให้พ้อย", MP.CHEAT, P.MP_CHEAT_GMGETMALL_SYN, "optname:ผู้เล่น(ว่าง=ตัวเอง) money:จำนวน d0 grantmode d0"), // 20
        new("ให้ทอง", MP.CHEAT, P.MP_CHEAT_GMGETGOLD_SYN, "optname:ผู้เล่น(ว่าง=ตัวเอง) money:จำนวน d0 grantmode d0"), // 21
        new("ประกาศ GM", MP.CHEAT, P.MP_CHEAT_NOTICE_SYN, "word:แมพ(0=ทุกแมพ) roar:ข้อความ"), // 22
        new("ตั้งอัตรากิจกรรม", MP.CHEAT, P.MP_CHEAT_EVENT_SYN, "event:รหัสกิจกรรม word:อัตรา"), // 23
        new("เปิด Plus Time", MP.CHEAT, P.MP_CHEAT_PLUSTIME_ON, ""), // 24
        new("ปิด Plus Time", MP.CHEAT, P.MP_CHEAT_PLUSTIME_ALLOFF, ""), // 25
        new("เปิดป้ายกิจกรรม", MP.CHEAT, P.MP_CHEAT_EVENTNOTIFY_ON, "title:หัวข้อ text128:ข้อความ eventzeros"), // 26
        new("ปิดป้ายกิจกรรม", MP.CHEAT, P.MP_CHEAT_EVENTNOTIFY_OFF, ""), // 27
        new("เรียกมอนกิจกรรม", MP.CHEAT, P.MP_CHEAT_EVENT_MONSTER_REGEN, "monster:รหัสมอน positivebyte:จำนวน map:แมพ channel:ชาแนล(0=ทุกช่อง) fx:X f0 fz:Z radius:รัศมี word:รหัสของดรอป uint:อัตราดรอป"), // 28
        new("ล้างมอนกิจกรรม", MP.CHEAT, P.MP_CHEAT_EVENT_MONSTER_DELETE, ""), // 29
        new("เริ่มแข่งกิลด์", MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_START, "name:กิลด์แรก name:กิลด์ที่สอง hero"), // 30
        new("จบแข่งกิลด์", MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_END, ""), // 31
        new("เปิด Survival", MP.SURVIVAL, P.MP_SURVIVAL_READY_SYN, ""), // 32
        new("หยุด Survival", MP.SURVIVAL, P.MP_SURVIVAL_STOP_SYN, ""), // 33
        new("ตั้งตารางอากาศ", MP.WEATHER, P.MP_WEATHER_SET, "map:แมพ w0 day:วันเริ่ม hour:ชั่วโมง minute:นาที day:วันจบ hour:ชั่วโมง minute:นาที weather:อากาศ"), // 34
        new("ใช้อากาศทันที", MP.WEATHER, P.MP_WEATHER_EXE, "weather:อากาศ map:แมพ"), // 35
        new("คืนอากาศตามตาราง", MP.WEATHER, P.MP_WEATHER_RETURN, "map:แมพ"), // 36
        new("แจกเงินกิจกรรมเข้าบัญชี", MP.CHEAT, P.MP_CHEAT_GMGRANT_SYN, "login:ไอดี batch:ชื่อรอบ money:จำนวน currency:สกุล(1พ้อย,2ทอง,3แพลตินัม) b0"), // 37
        new("เปิด Lucky Draw", MP.CHEAT, LuckyDraw, "b1"), // 38
        new("ปิด Lucky Draw", MP.CHEAT, LuckyDraw, "b0"), // 39
        Chat("ให้แพลตินัมแก่ตัวเอง", ".plat", "money:จำนวน"), // 40
        Chat("ตั้งคุณภาพของชิ้นถัดไป", ".qual next", "quality:คุณภาพ(0–4)"), // 41
        Chat("ล้างค่าหายากที่เตรียมไว้", ".item rareclr", ""), // 42
        Chat("เตรียมค่าหายาก", ".item rareset", "id:ชนิด id:ค่า"), // 43
        Chat("ใช้ค่าหายากกับไอเทม", ".item rareapply", "uint:ช่อง"), // 44
        Chat("ตั้งคุณภาพไอเทม", ".item god", "uint:ช่อง id:คุณภาพ"), // 45
        Chat("ใส่ออปชันไอเทม", ".item opt", "uint:ช่อง id:ชนิด id:ค่า"), // 46
    ];

    /// <summary>
    /// Each index of All stands in exactly one section, and the order within a section is free: the
    /// item section starts with 17 and takes in 40 and 37 from further down. An index past the end
    /// of All would fail only when it is looked up, not when this array is built.
    /// </summary>
    public static readonly Section[] Sections =
    [
        new("เคลื่อนย้าย", [0, 1, 2, 3, 4, 5]),
        new("ค้นหาตำแหน่ง", []),
        new("ไอเทม", [17, 15, 16, 18, 19, 20, 21, 40, 37]),
        new("ซ่อน / แสดง", [12, 13]),
        new("ควบคุมแชท", [10, 11]),
        new("ตั้งค่า PK", [14]),
        new("ตัดการเชื่อมต่อ", [6, 7]),
        new("ระงับบัญชี", [8, 9]),
        new("เรียกมอน", [28, 29]),
        new("สนทนา", []),
        new("ประกาศ", [22]),
        new("กิจกรรม", [23, 24, 25, 38, 39]),
        new("แมพกิจกรรม", [30, 31, 32, 33]),
        new("ป้ายกิจกรรม", [26, 27]),
        new("สภาพอากาศ", [34, 35, 36]),
        new("ปรับแต่งไอเทม", [41, 42, 43, 44, 45, 46]),
    ];

    /// <param name="Actions">Indices into <see cref="All"/>. A section without any shows the page for finding and whispering.</param>
    public sealed record Section(string Label, int[] Actions);

    /// <summary>
    /// Setting ItemCommand makes GmEncoder send a line of chat instead of packed bytes. The fields
    /// then serve to ask for the values and check them: ".item opt" with 3, 5 and 20 becomes ".item
    /// opt 3 5 20".
    /// </summary>
    private static ActionSpec Chat(string title, string command, string fields) =>
        new(title, MP.CHAT, P.MP_CHAT_ALL, fields) { ItemCommand = command };
}
