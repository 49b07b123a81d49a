/*
 * Turns the result codes of the servers and of the network client into Thai text for the player.
 * Each method is one switch expression over its code, without state, and ends in a default arm, so
 * a code that isn't listed still gets a text instead of an exception. Login, registration and
 * password change share the two texts for a lost connection. Exit and Revive return short phrases
 * rather than full sentences, and Revive takes a plain number: 3 has no arm and gives "รหัส 3".
 */
using VQ.Net;

namespace VQ.UiKit;

// Why something didn't work, from the codes of the servers and of the network client.
public static partial class Txt
{
    /// <summary>
    /// Shared by LoginFailed, RegisterFailed and PasswordChangeResultText, so the same failure
    /// reads alike in all three. It means that no connection came about.
    /// </summary>
    private const string NoConnection = "เชื่อมต่อเซิร์ฟเวอร์ไม่ได้ ตรวจสอบว่าเซิร์ฟเวอร์เปิดอยู่";
    /// <summary>
    /// The connection was there but ended before an answer came, unlike NoConnection.
    /// </summary>
    private const string ClosedEarly = "เซิร์ฟเวอร์ตัดการเชื่อมต่อก่อนตอบกลับ";

    /// <summary>
    /// What param means depends on the error, and most errors ignore it. For WrongIdPw, 2 selects
    /// the text that also says the id may not exist. For BlockUserLevel, 9999 gives a plain
    /// suspension, 0 a permanent one, and another value is the minutes left, so 90 reads "เหลืออีก
    /// 90 นาที". For OverlappedLoginInOtherServer it is the number of the server set. Since the
    /// default is 0, a caller with a BlockUserLevel must pass the server's value, or the player
    /// reads that the ban is permanent. An unlisted error shows its number.
    /// </summary>
    public static string LoginFailed(LoginError e, long param = 0) => e switch
    {
        LoginError.InvalidVersion => "เวอร์ชันของเกมไม่ตรงกับเซิร์ฟเวอร์ กรุณาอัปเดตเกม",
        LoginError.OverlappedLogin => "บัญชีนี้กำลังออนไลน์อยู่",
        LoginError.NoAgentServer => "เซิร์ฟเวอร์เกมยังไม่เปิด (ไม่มี Agent)",
        LoginError.NoDistributeServer => "เซิร์ฟเวอร์ล็อกอินยังไม่พร้อม ลองใหม่อีกครั้ง",
        LoginError.InvalidUserLevel => "บัญชีนี้ไม่มีสิทธิ์เข้าเซิร์ฟเวอร์นี้",
        LoginError.WrongIdPw => param == 2 ? "ไม่พบไอดีนี้ หรือรหัสผ่านไม่ถูกต้อง" : "ไอดีหรือรหัสผ่านไม่ถูกต้อง",
        LoginError.InvalidDistAuthKey => "รหัสยืนยันการเชื่อมต่อไม่ถูกต้อง ลองเข้าใหม่อีกครั้ง",
        LoginError.DistServerIsBusy => "เซิร์ฟเวอร์ล็อกอินกำลังทำงานหนัก ลองใหม่อีกครั้ง",
        LoginError.AgentServerIsBusy => "เซิร์ฟเวอร์เกมกำลังทำงานหนัก ลองใหม่อีกครั้ง",
        LoginError.AgentMaxConnection => "เซิร์ฟเวอร์เกมเต็ม ลองใหม่ภายหลัง",
        LoginError.BlockUserLevel => param switch
        {
            9999 => "บัญชีนี้ถูกระงับการใช้งาน",
            0 => "บัญชีนี้ถูกระงับถาวร",
            _ => $"บัญชีนี้ถูกระงับ เหลืออีก {param} นาที",
        },
        LoginError.InvalidIp => "มีบัญชีออนไลน์จาก IP นี้มากเกินกำหนด",
        LoginError.DistConnectError => "เซิร์ฟเวอร์ล็อกอินเชื่อมต่อฐานข้อมูลไม่ได้",
        LoginError.MaxUser => "ผู้เล่นเต็มเซิร์ฟเวอร์ ลองใหม่ภายหลัง",
        LoginError.OverlappedLoginInOtherServer => $"บัญชีนี้กำลังออนไลน์ในเซิร์ฟเวอร์อื่น (ชุดที่ {param})",
        LoginError.MinorInAdultServer => "บัญชีนี้อายุไม่ถึงเกณฑ์ของเซิร์ฟเวอร์",
        LoginError.NotCloseBetaWinner => "บัญชีนี้ไม่มีสิทธิ์เข้าทดสอบ",
        LoginError.SecededAccount => "บัญชีนี้ถูกยกเลิกแล้ว",
        LoginError.NoRemainTime => "บัญชีนี้ไม่มีเวลาเล่นคงเหลือ",
        LoginError.NoIpRegen => "IP นี้ไม่ได้รับอนุญาต",
        LoginError.NonAccAdminIp => "IP นี้ไม่ใช่ IP ของผู้ดูแลระบบ",
        LoginError.PartnerWebFailed or LoginError.PartnerIdAuthFailed or LoginError.PartnerAuthCodeFailed => "ยืนยันตัวตนผ่านเว็บไม่สำเร็จ",
        LoginError.ProtectionNumber or LoginError.ProtectionNumberRegist or LoginError.ProtectionNumberInsert => "รหัสป้องกันบัญชีไม่ถูกต้อง",
        LoginError.ConnectFailed => NoConnection,
        LoginError.Disconnected => ClosedEarly,
        LoginError.Timeout => "เซิร์ฟเวอร์ไม่ตอบกลับ ลองใหม่อีกครั้ง",
        LoginError.InvalidInput => LoginIdRule,
        _ => $"เข้าสู่ระบบไม่สำเร็จ (รหัส {(int)e})",
    };

    /// <summary>
    /// The answers of the server come first, then those of the network client. The text for Timeout
    /// also hints at forbidden characters in the id, which LoginFailed doesn't do. A result without
    /// an arm shows its number, so a player can report it.
    /// </summary>
    public static string RegisterFailed(RegisterResult r) => r switch
    {
        RegisterResult.IllegalIdOrPassword => "ไอดีหรือรหัสผ่านมีอักขระที่ใช้ไม่ได้",
        RegisterResult.IdAlreadyExists => "ไอดีนี้มีผู้ใช้แล้ว",
        RegisterResult.DatabaseError => "ฐานข้อมูลของเซิร์ฟเวอร์ผิดพลาด ลองใหม่ภายหลัง",
        RegisterResult.IllegalTelOrEmail => "เบอร์โทรศัพท์หรืออีเมลมีอักขระที่ใช้ไม่ได้",
        RegisterResult.MacOrIpAlreadyRegistered => "เครื่องนี้หรือ IP นี้สมัครสมาชิกไปแล้ว",
        RegisterResult.RegistrationDisabled => "เซิร์ฟเวอร์ปิดรับสมัครสมาชิกอยู่",
        RegisterResult.ConnectFailed => NoConnection,
        RegisterResult.Disconnected => ClosedEarly,
        RegisterResult.Timeout => "เซิร์ฟเวอร์ไม่ตอบกลับ (ไอดีอาจมีอักขระต้องห้าม)",
        RegisterResult.InvalidInput => "ข้อมูลที่กรอกไม่ถูกต้อง",
        _ => $"สมัครสมาชิกไม่สำเร็จ (รหัส {(int)r})",
    };

    /// <summary>
    /// Handles Success too, so the caller can show the returned text whatever the outcome. Its
    /// default arm gives no number and sends the player to the administrators, so a new result
    /// needs an arm here to be recognisable.
    /// </summary>
    public static string PasswordChangeResultText(PasswordChangeResult r) => r switch
    {
        PasswordChangeResult.NoSuchAccount => "บัญชีไม่มีอยู่!",
        PasswordChangeResult.WrongOldPassword => "รหัสผ่านของคุณไม่ถูกต้อง!",
        PasswordChangeResult.WrongEmail => "อีเมลมีข้อผิดพลาด!",
        PasswordChangeResult.WrongPhone => "หมายเลขโทรศัพท์มีข้อผิดพลาด!",
        PasswordChangeResult.IllegalNewPassword => "รหัสผ่านใหม่ไม่ถูกต้อง อย่าป้อนอักขระพิเศษ!",
        PasswordChangeResult.Success => "รีเซ็ตรหัสผ่านเสร็จสิ้น!",
        PasswordChangeResult.ConnectFailed => NoConnection,
        PasswordChangeResult.Disconnected => ClosedEarly,
        PasswordChangeResult.Timeout => "เซิร์ฟเวอร์ไม่ตอบกลับ",
        _ => "ข้อผิดพลาดที่ไม่รู้จัก กรุณาติดต่อผู้ดูแลระบบเพื่อดู!",
    };

    /// <summary>Why the hero may not leave the world.</summary>
    public static string Exit(ExitCode c) => c switch
    {
        ExitCode.PkMode => "อยู่ในโหมด PK",
        ExitCode.Looting => "กำลังถูกเก็บของ",
        ExitCode.SpeedHack => "ส่งคำสั่งเร็วเกินไป",
        ExitCode.DieOnExit => "ตัวละครตายระหว่างออกจากเกม",
        ExitCode.NotAllowState => "สถานะตอนนี้ออกจากเกมไม่ได้",
        ExitCode.NotInLoginMap => "ออกจากเกมในแผนที่นี้ไม่ได้",
        _ => $"รหัส {(int)c}",
    };

    /// <summary>
    /// Returns whole sentences that can be shown as they are. An error without an arm falls to the
    /// last one, which shows the number behind the enum value.
    /// </summary>
    public static string Skill(SkillError e) => e switch
    {
        SkillError.Refused => "เซิร์ฟเวอร์ปฏิเสธการใช้สกิล",
        SkillError.SkillInfoMissing => "เซิร์ฟเวอร์ไม่รู้จักสกิลนี้",
        SkillError.SkillLevelZero => "ยังไม่ได้เรียนสกิลนี้",
        SkillError.StateCannotUseSkill => "ตอนนี้ใช้สกิลไม่ได้",
        SkillError.NoTarget => "ไม่มีเป้าหมาย",
        SkillError.ComboTest => "ลำดับคอมโบไม่ถูกต้อง",
        SkillError.OutOfRange => "เป้าหมายอยู่ไกลเกินไป",
        SkillError.Evade => "เป้าหมายหลบได้",
        _ => $"ใช้สกิลไม่ได้ (รหัส {(int)e})",
    };

    /// <summary>Why a dead hero may not come back yet.</summary>
    public static string Revive(int code) => code switch
    {
        1 => "ตัวละครยังไม่ตาย",
        2 => "กำลังถูกเก็บของ",
        4 => "กำลังออกจากเกม",
        _ => $"รหัส {code}",
    };
}
