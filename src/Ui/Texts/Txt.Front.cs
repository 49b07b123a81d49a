/*
 * Supplies the Thai wording from the title through server choice, login, registration, character
 * choice, map loading and updates, to leaving and reconnecting. Nearly everything is a
 * compile-time constant, and those with numbered placeholders are patterns for the caller to fill.
 * OnOrOff and SkillMaster are computed instead: both go through OtherMeaning, which asks
 * GameLanguage for a word marked with a trailing blank and falls back to the Thai word. They look
 * it up again at each use and store nothing.
 */
namespace VQ.UiKit;

// Texts of the screens before the world.
public static partial class Txt
{
    public const string GameTitle = "VORQUEL DOREZ";
    public const string GameSubtitle = "วอร์เควลออนไลน์";
    public const string Start = "เริ่มเกม";
    public const string Ok = "ตกลง";
    public const string Cancel = "ยกเลิก";
    public const string Back = "ย้อนกลับ";
    public const string Yes = "ใช่";
    public const string No = "ไม่";
    public const string Close = "ปิด";

    // Servers and login
    public const string ServerTitle = "เลือกเซิร์ฟเวอร์";
    /// <summary>
    /// Names net.json to the player, so the text has to change along with the name of that file.
    /// </summary>
    public const string ServerNone = "ไม่พบรายชื่อเซิร์ฟเวอร์ (net.json)";
    public const string LoginTitle = "เข้าสู่ระบบ";
    public const string Id = "ไอดี";
    public const string Password = "รหัสผ่าน";
    public const string PasswordAgain = "ยืนยันรหัสผ่าน";
    public const string Tel = "เบอร์โทรศัพท์";
    public const string Email = "อีเมล (ไม่บังคับ)";
    public const string RememberId = "จำไอดีและรหัสผ่าน";
    /// <summary>
    /// The same Thai text as LoginTitle. A lookup by the Thai wording, as OtherMeaning does it,
    /// can't tell the two apart and gives both one translation.
    /// </summary>
    public const string Login = "เข้าสู่ระบบ";
    public const string ChangeServer = "เปลี่ยนเซิร์ฟเวอร์";
    public const string Connecting = "กำลังเชื่อมต่อเซิร์ฟเวอร์...";
    public const string LoggingIn = "กำลังเข้าสู่ระบบ...";
    public const string EnteringAgent = "กำลังเข้าสู่เซิร์ฟเวอร์เกม...";
    /// <summary>
    /// Also what LoginFailed returns for InvalidInput. It tells only the upper limit of 16, whereas
    /// IdRule and PwRule also ask for at least 6 when an account is made.
    /// </summary>
    public const string LoginIdRule = "ไอดีและรหัสผ่านต้องเป็น A-Z a-z 0-9 ไม่เกิน 16 ตัว";
    /// <summary>
    /// {0} is the server. The player is asked to type the password himself there.
    /// </summary>
    public const string NewServer = "เซิร์ฟเวอร์ใหม่ {0} พิมพ์รหัสผ่านเอง";
    public const string OverlapAsk = "บัญชีนี้กำลังออนไลน์อยู่\nต้องการตัดการเชื่อมต่อเดิมหรือไม่";
    /// <summary>
    /// For the player who had the older session cut off; he still has to log in again.
    /// OverlapKickedOut is for the other side, whose session was ended.
    /// </summary>
    public const string OverlapKicked = "ส่งคำสั่งตัดการเชื่อมต่อเดิมแล้ว กรุณาเข้าสู่ระบบอีกครั้ง";

    // One client has the server, the others join it
    public const string HostLeaves = "ผู้เล่นคนอื่นกำลังเล่นผ่านหน้าต่างนี้\nถ้าปิดตอนนี้ เกมของพวกเขาจะจบลงด้วย";
    public const string HostGone = "หน้าต่างแรกปิดไปแล้ว เปิดใหม่แล้วเข้าสู่ระบบ";
    public const string HostHasAccounts = "คุณเล่นผ่านหน้าต่างที่เปิดไว้ก่อน บัญชีเก็บอยู่ที่นั่น และเกมจะจบเมื่อหน้าต่างนั้นปิด";
    /// <summary>
    /// The compiler joins both literals into one constant. The blank at the end of the first keeps
    /// the two sentences apart.
    /// </summary>
    public const string WorldOfAnother = "มีผู้เล่นอีกคนเปิดเกมในเครื่องนี้ไว้ก่อน คุณจึงเล่นในโลกของเขา ตัวละครในโลกของคุณเองยังอยู่ครบ "
        + "เปิดเกมใหม่หลังจากเขาปิดเกมแล้วจะพบอีกครั้ง";

    /// <summary>
    /// Has no placeholder: it ends in "kept at " with a blank, so the place of the old file is
    /// appended directly behind it.
    /// </summary>
    public const string SettingsDamaged = "ไฟล์การตั้งค่าเสียหาย บางส่วนอาจหายไป ไฟล์เดิมเก็บไว้ที่ ";

    // Registration
    public const string Register = "สมัครสมาชิก";
    public const string RegisterTitle = "สมัครสมาชิกใหม่";
    public const string RegisterSubmit = "ยืนยันการสมัคร";
    public const string Registering = "กำลังสมัครสมาชิก...";
    public const string RegisterOk = "สมัครสมาชิกสำเร็จ เข้าสู่ระบบได้เลย";
    /// <summary>
    /// The limits stand in the text as plain digits, here and in the rules below for password,
    /// telephone and e-mail. Nothing ties them to the checks, so a changed limit needs a changed
    /// text as well.
    /// </summary>
    public const string IdRule = "ไอดีต้องเป็น A-Z a-z 0-9 ยาว 6-16 ตัว";
    public const string PwRule = "รหัสผ่านต้องเป็น A-Z a-z 0-9 ยาว 6-16 ตัว";
    public const string PwMismatch = "รหัสผ่านทั้งสองช่องไม่ตรงกัน";
    /// <summary>
    /// Both ends are told: 8 digits at least and 19 at most.
    /// </summary>
    public const string TelRule = "เบอร์โทรศัพท์ต้องมีอย่างน้อย 8 หลัก (ไม่เกิน 19)";
    /// <summary>
    /// Gives only an upper limit, since the label Email calls the address optional.
    /// </summary>
    public const string EmailRule = "อีเมลยาวเกินไป (ไม่เกิน 49 ตัว)";
    /// <summary>
    /// Ends with a blank, and GuestKeptHere begins with one, so the id fits between the two without
    /// further spacing.
    /// </summary>
    public const string GuestIdIs = "ไอดีผู้เล่นทดลองของคุณคือ ";
    public const string GuestKeptHere = " รหัสผ่านเก็บไว้ในเครื่องนี้เท่านั้น";
    public const string GuestUnreadable = "ตอนนี้อ่านข้อมูลผู้เล่นทดลองในเครื่องนี้ไม่ได้ ลองอีกครั้ง";

    // A new password
    public const string PwChange = "เปลี่ยนรหัสผ่าน";
    public const string PwChangeSubmit = "ยืนยันการเปลี่ยนรหัสผ่าน";
    public const string PwOld = "รหัสผ่านปัจจุบัน";
    public const string PwNew = "รหัสผ่านใหม่";
    public const string PwNewAgain = "ยืนยันรหัสผ่านใหม่";
    public const string PwTel = "เบอร์โทรศัพท์ที่ใช้สมัคร";
    public const string PwEmail = "อีเมลที่ใช้สมัคร";
    public const string PwChanging = "กำลังเปลี่ยนรหัสผ่าน...";
    public const string PwIdEmpty = "กรุณากรอกไอดี";
    public const string PwOldEmpty = "กรุณากรอกรหัสผ่านปัจจุบัน";
    public const string PwNewMismatch = "รหัสผ่านใหม่ไม่ตรงกัน!";
    public const string PwNewSame = "รหัสผ่านใหม่เหมือนกับรหัสผ่านปัจจุบัน";
    public const string PwBadChars = "รหัสผ่านใหม่หรือรหัสเข้าระบบอาจมีอักขระที่ละเอียดอ่อน";

    // The account's characters
    public const string CharTitle = "เลือกตัวละคร";
    public const string CharEmpty = "ยังไม่มีตัวละคร";
    public const string CharEnter = "เข้าเกม";
    public const string CharCreate = "สร้างตัวละคร";
    public const string CharDelete = "ลบ";
    public const string CharDeleteLong = "ลบตัวละคร";
    public const string CharNew = "ตัวละครใหม่";
    public const string CharNewHint = "แตะเพื่อสร้างตัวละครใหม่";
    public const string CharInfoTitle = "ข้อมูลตัวละคร";
    public const string CharAt = "อยู่ที่ {0}";
    /// <summary>
    /// {0} is the character's name, set in quotation marks. The second line warns that a deletion
    /// can't be undone.
    /// </summary>
    public const string CharDeleteAsk = "ต้องการลบตัวละคร \"{0}\" หรือไม่\nลบแล้วไม่สามารถกู้คืนได้";
    public const string CharDeleted = "ลบตัวละครแล้ว";
    public const string CharDeleteFailed = "ลบตัวละครไม่สำเร็จ (รหัส {0})";
    /// <summary>
    /// The limit of 4 is part of the text and not a placeholder, so it must be edited here if the
    /// number of characters changes.
    /// </summary>
    public const string CharFull = "สร้างตัวละครได้สูงสุด 4 ตัว";
    public const string Level = "เลเวล";
    public const string Logout = "ออกจากระบบ";
    public const string LoggingOut = "กำลังออกจากระบบ...";

    // A new character
    public const string CreateTitle = "สร้างตัวละคร";
    public const string CharName = "ชื่อตัวละคร";
    public const string CheckName = "ตรวจชื่อ";
    public const string Gender = "เพศ";
    public const string Male = "ชาย";
    public const string Female = "หญิง";
    public const string Hair = "ทรงผม";
    public const string Face = "ใบหน้า";
    public const string Weapon = "อาวุธเริ่มต้น";
    public const string Cloth = "เสื้อผ้า";
    public const string Shoes = "รองเท้า";
    public const string CreateSubmit = "สร้างตัวละคร";
    public const string Creating = "กำลังสร้างตัวละคร...";
    public const string CreateFailed = "สร้างตัวละครไม่สำเร็จ ลองเปลี่ยนชื่อแล้วสร้างใหม่";
    public const string NameEmpty = "กรุณาใส่ชื่อตัวละคร";
    /// <summary>
    /// Covers both ends, 4 to 16 letters, although its name speaks of short names alone.
    /// </summary>
    public const string NameShort = "ชื่อตัวละครต้องยาว 4-16 ตัวอักษร";
    public const string NameInvalid = "ชื่อนี้ใช้ไม่ได้ (มีอักขระต้องห้ามหรือคำไม่สุภาพ)";
    public const string NameFree = "ชื่อนี้ใช้ได้";
    public const string NameTaken = "ชื่อนี้ถูกใช้แล้วหรือเป็นคำต้องห้าม";
    public const string NameChecking = "กำลังตรวจชื่อ...";

    // Channels, and into the world
    public const string ChannelTitle = "เลือกแชนแนล";
    /// <summary>
    /// {0} is the channel and {1} its players.
    /// </summary>
    public const string ChannelRow = "แชนแนล {0}   ผู้เล่น {1}";
    /// <summary>
    /// Begins with three blanks because it is a suffix, which they keep apart from the row's text
    /// in front of it.
    /// </summary>
    public const string ChannelPk = "   PK";
    public const string ChannelAsking = "กำลังขอรายชื่อแชนแนล...";
    public const string ChannelNotYours = "ตัวละครนี้ไม่ใช่ของบัญชีนี้";
    public const string ChannelMapDown = "เซิร์ฟเวอร์แผนที่ของตัวละครนี้ปิดอยู่";
    public const string SelectFailed = "เข้าเกมไม่ได้: ตัวละครไม่ถูกต้องหรือเซิร์ฟเวอร์แผนที่ปิดอยู่";
    public const string EnterFailed = "เซิร์ฟเวอร์แผนที่ปฏิเสธการเข้าเกม";
    public const string Entering = "กำลังเข้าสู่เกม...";

    // Loading and updates. Sizes are in MB.
    public const string LoadingMap = "กำลังโหลดแผนที่ {0}";
    public const string LoadingData = "กำลังโหลดข้อมูลเกม...";
    /// <summary>
    /// Must stay a constant string, because MapMissing is a constant and may only interpolate other
    /// constant strings.
    /// </summary>
    public const string MapMaker = "tools/SampleContent"; // what makes maps for this client
    /// <summary>
    /// The doubled braces survive the interpolation as single ones, while {MapMaker} is replaced at
    /// compile time. The constant therefore still contains {0} and {1} for the caller to fill; with
    /// single braces it would not compile.
    /// </summary>
    public const string MapMissing = $"แผนที่ {{0}} ({{1}}) ยังไม่ได้แปลงข้อมูลสำหรับไคลเอนต์นี้\nต้องรัน {MapMaker} ก่อน";
    /// <summary>
    /// Takes the same two values as MapMissing, but the advice differs: connect to the internet to
    /// download the map, rather than run a tool.
    /// </summary>
    public const string MapNotOffline = "แผนที่ {0} ({1}) ไม่มีในข้อมูลที่ติดตั้งมากับเกม\nต้องเชื่อมต่ออินเทอร์เน็ตเพื่อดาวน์โหลด";
    /// <summary>
    /// {1} of {2} are already MB when they are filled in, because the unit is fixed in the text. A
    /// caller that counts bytes has to convert both first.
    /// </summary>
    public const string DownloadingMap = "กำลังดาวน์โหลดแผนที่ {0}  {1} / {2} MB";
    /// <summary>
    /// The cause goes into {1}, alone in brackets on the last line, so a long technical message
    /// doesn't break up the advice above it.
    /// </summary>
    public const string MapDownloadFailed = "ดาวน์โหลดข้อมูลแผนที่ {0} ไม่สำเร็จ\nตรวจสอบการเชื่อมต่ออินเทอร์เน็ตแล้วลองใหม่อีกครั้ง\n({1})";
    public const string MapFailed = "โหลดแผนที่ {0} ไม่สำเร็จ: {1}";
    public const string ContentChecking = "กำลังตรวจสอบข้อมูลเกม...";
    /// <summary>
    /// {0} of {1}, both in MB as in DownloadingMap, but without a map's name in front, so the
    /// numbering starts one lower.
    /// </summary>
    public const string ContentUpdating = "กำลังอัปเดตข้อมูลเกม  {0} / {1} MB";
    public const string ContentFailed = "ไม่สามารถโหลดข้อมูลเกมได้\nตรวจสอบการเชื่อมต่ออินเทอร์เน็ตแล้วลองใหม่อีกครั้ง\n({0})";
    public const string ContentRetry = "ลองใหม่";
    /// <summary>
    /// The data server can't be reached. ContentIncomplete is for an update still under way; with
    /// either one the game goes on with the data on this machine.
    /// </summary>
    public const string ContentOffline = "ออฟไลน์: เชื่อมต่อเซิร์ฟเวอร์ข้อมูลไม่ได้ ใช้ข้อมูลที่มีอยู่ในเครื่อง";
    public const string ContentIncomplete = "เกมกำลังอัปเดต ตอนนี้ใช้ข้อมูลเดิมที่มีอยู่ในเครื่อง";
    /// <summary>
    /// Asks for a restart of the game, unlike ContentOffline and ContentIncomplete, which let the
    /// player go on.
    /// </summary>
    public const string ContentOutdated = "เกมมีการอัปเดตแล้ว กรุณาปิดเกมแล้วเปิดใหม่";
    /// <summary>
    /// Starts with ContentOutdated, so an edit there changes this text too. The result is one
    /// longer constant, and a dictionary that goes by the whole text needs an entry of its own for
    /// it.
    /// </summary>
    public const string MapOutdated = $"{ContentOutdated}\nหากยังเข้าไม่ได้ รอสักครู่แล้วลองใหม่อีกครั้ง";
    /// <summary>
    /// Has the same first line as ContentFailed but leaves out the advice to check the connection
    /// and try again. {0} is the detail.
    /// </summary>
    public const string ContentKeyWrong = "ไม่สามารถโหลดข้อมูลเกมได้\n({0})";
    /// <summary>
    /// {0} is the version the player has and {1} the one required; swapped, the text would tell him
    /// the opposite.
    /// </summary>
    public const string AppUpdateNeeded = "ต้องอัปเดตตัวเกมก่อนจึงจะเล่นได้\nเวอร์ชันของคุณ {0}   เวอร์ชันที่ต้องใช้ {1}";
    public const string AppUpdateHost = "ปุ่มอัปเดตจะเปิดเว็บไซต์ {0}";
    public const string AppUpdateOpen = "อัปเดตเกม";
    public const string AppUpdateQuit = "ออกจากเกม";
    public const string QuitAsk = "ออกจากเกมใช่หรือไม่";

    // The way back
    public const string SystemPrefix = "[ระบบ] ";
    public const string BackToSelect = "กลับไปเลือกตัวละคร";
    public const string ExitCountdown = "กำลังออกจากเกมใน {0} วินาที";
    /// <summary>
    /// {0} is a short reason inside the brackets, such as the phrases that Exit returns.
    /// </summary>
    public const string ExitRefused = "ออกจากเกมไม่ได้ในขณะนี้ ({0})";
    public const string Disconnected = "การเชื่อมต่อกับเซิร์ฟเวอร์ขาดหาย";
    public const string Reconnecting = "การเชื่อมต่อหลุด กำลังเชื่อมต่อใหม่...";
    public const string Reconnected = "เชื่อมต่อใหม่แล้ว";
    public const string AgentFailed = "เชื่อมต่อเซิร์ฟเวอร์เกมไม่ได้";
    /// <summary>
    /// Shown to the side that lost its session to a login elsewhere.
    /// </summary>
    public const string OverlapKickedOut = "บัญชีนี้ถูกเข้าสู่ระบบจากที่อื่น";

    /// <summary>A switch's state in the player's language. Thai has the words of "open" and "close" for it.</summary>
    public static string OnOrOff(bool on) => OtherMeaning(on ? "เปิด" : "ปิด");

    /// <summary>On a skill at its last level. Thai has the word of "success" for it.</summary>
    public static string SkillMaster => OtherMeaning("สำเร็จ");

    // In the dictionaries a blank tells the two meanings of a word apart.
    private static string OtherMeaning(string thai)
    {
        // The blank makes a key of its own. "ปิด" is also the text of Close, so OnOrOff(false)
        // asks for "ปิด " and can get the word for a switch that is off instead of the one on a
        // button.
        var word = GameLanguage.Translate(thai + " ");
        // An unchanged answer counts as no entry. Then the Thai word is returned without the
        // blank, so the marker doesn't reach the screen, and the other meaning's translation isn't
        // used in its place.
        return word != thai + " " ? word : thai;
    }
}
