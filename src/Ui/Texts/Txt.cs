using System.Globalization;

namespace VQ.UiKit;

/// <summary>
/// What the client says to the player, in Thai; labels translate it when they show it. Texts with "{0}" are formats.
/// </summary>
public static partial class Txt
{
    /// <summary>By weapon type; the gaps belong to no weapon.</summary>
    public static readonly string[] WeaponNames =
        ["มือเปล่า", "กระบี่", "หมัด", "ดาบ", "ทวน", "ธนู", "อาวุธลับ", "", "", "", "ขวาน", "มีดสั้น"];

    /// <summary>What a character's radar chart compares.</summary>
    public static readonly string[] CharRadarAxes = ["โจมตี", "ความเร็ว", "ระยะ", "โจมตีหมู่", "ทนทาน", "เล่นง่าย"];

    public static readonly string[] Element = ["ไฟ", "น้ำ", "ไม้", "ทอง", "ดิน"];

    /// <summary>The weapon school of a character.</summary>
    public static string WeaponLine(int weaponType) =>
        "สาย" + ((uint)weaponType < (uint)WeaponNames.Length && WeaponNames[weaponType].Length > 0 ? WeaponNames[weaponType] : WeaponNames[0]);

    /// <summary>The rank that a character has chosen; empty before.</summary>
    public static string Stage(int stage) => stage switch
    {
        64 => "เทพ",
        65 => "จอมเทพ",
        128 => "มาร",
        129 => "จอมมาร",
        _ => "",
    };

    /// <summary>A place to wear something: 80 to 89, and 950 to 952 for jewels.</summary>
    public static string SlotName(int pos) => pos switch
    {
        80 => "หมวก",
        81 => "อาวุธ",
        82 => "ชุด",
        83 => "รองเท้า",
        84 or 85 => "แหวน",
        86 => "ผ้าคลุม",
        87 => "สร้อยคอ",
        88 => "ปลอกแขน",
        89 => "เข็มขัด",
        950 or 951 => "ต่างหู",
        952 => "กำไล",
        _ => "",
    };

    /// <summary>Bytes as MB, with one decimal.</summary>
    public static string Mb(long bytes) => (bytes / 1048576f).ToString("F1", CultureInfo.InvariantCulture);
}
