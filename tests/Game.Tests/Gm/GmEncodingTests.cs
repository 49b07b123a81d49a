/*
 * Checks how the GM tools turn typed text into messages, without a server. Build splits a string
 * at "|" into the fields of an action, picked by its index in GmActions.All, and hands them to
 * GmEncoder. The result is compared byte by byte, or the FormatException by its text. Lists of
 * accounts and monster files go through GmSender.Rows and GmSpawnFile.Read instead.
 */
using VQ.Net;

namespace VQ.Game.Tests.Gm;

public class GmEncodingTests : Engine.Tests.SceneTest
{
    private const uint Hero = 7;

    // Without tables, every number names something.
    public GmEncodingTests() => GameTables.Ready = false;

    /// <summary>
    /// Numbers are written low byte first, and some are scaled by 100: in the first row 655 becomes
    /// 65500, or DC FF. In the fourth, the name loses its spaces and is filled up with 13 zero
    /// bytes to 17.
    /// </summary>
    [Theory]
    [InlineData(0, "655|1", "07000000 DCFF 6400")]
    [InlineData(4, "17|1", "(17) 11000000 00000000")]
    [InlineData(21, "|5", "(17) 05000000 00000000 40000000 00000000")]
    [InlineData(21, " Abcd |5", "41626364 (13) 05000000 00000000 80000000 00000000")]
    [InlineData(22, "0|hi", "0000 40474D524F415240 6869 00")]
    [InlineData(28, "1|3|17|0|1|2|5|0|9", "0100 03 1100 00 0000C842 00000000 00004843 F401 0000 09000000")]
    public void An_action_is_written_field_by_field(int action, string values, string hex)
    {
        // A number in brackets stands for that many zero bytes, the other parts are plain hex:
        // "(17) 11000000 00000000" makes 25 bytes.
        var wanted = hex.Split(' ').SelectMany(part => part[0] == '(' ? new byte[int.Parse(part[1..^1])] : Convert.FromHexString(part));
        Assert.Equal(wanted, ((GmBody)Build(action, values)).Payload);
    }

    /// <summary>
    /// The first row is one step past the largest value: 656 times 100 is 65600, which no longer
    /// fits into 16 bits.
    /// </summary>
    [Theory]
    [InlineData(0, "656|1", "ตรวจค่า X")]
    [InlineData(0, "1|+1", "ตรวจค่า Z")]
    [InlineData(4, "17|21", "ตรวจค่า ชาแนล")]
    [InlineData(15, "2||5", "ตรวจค่า ขอบเขต(-1=ชื่อ,0=ทุกคน,1=แมพ)")]
    [InlineData(15, "-1||5", "กรอกชื่อตัวละครสำหรับขอบเขตรายคน")]
    [InlineData(26, "活动|text", "ตรวจค่า หัวข้อ")]
    [InlineData(37, "a b|x|1|1", "ตรวจค่า ไอดี")]
    [InlineData(45, "1 .plat|1", "ตรวจค่า ช่อง")]
    public void A_wrong_value_is_named(int action, string values, string refusal) =>
        Assert.Equal(refusal, Assert.Throws<FormatException>(() => Build(action, values)).Message);

    [Fact]
    public void Item_tuning_is_a_line_of_chat() => Assert.Equal(".item opt 3 7 20", ((TESTMSG)Build(46, "3|7|20")).Msg);

    /// <summary>
    /// Commas, semicolons and line breaks all separate names. Case is ignored when comparing, and
    /// the first spelling stays, so "b" is dropped after "B".
    /// </summary>
    [Fact]
    public void A_grant_goes_to_each_account_once() =>
        Assert.Equal(["a", "B", "c"], GmSender.Rows(GmActions.All[37], ["a,B;b\nc", "x", "1", "1"]).Select(row => row[0]));

    /// <summary>
    /// The first file shows what is allowed: a line of notes after "@", two groups on one line, and
    /// braces with or without spaces inside.
    /// </summary>
    [Theory]
    [InlineData("  @ note\n$REGENNEW 1 {1 2 17 0 5 5 3 0 0}$REGENNEW 2 { 1 2 17 0 5 5 3 8000 5 }", null)]
    [InlineData("$REGENNEW 1 { 1 2 17 0 5 5 3 0 5 }", "ไม่พบมอน แมพ หรือไอเทมที่ระบุในไฟล์")]
    [InlineData("$REGEN 1 { Nobody 2 Nowhere 0 5 5 3 0 0 }", "ไม่พบมอน แมพ หรือไอเทมที่ระบุในไฟล์")]
    [InlineData("$REGENNEW 1 { 1 2 17 0 5 5 3 0 }", "รูปแบบไฟล์มอนไม่ตรงกับ $REGEN หรือ $REGENNEW")]
    [InlineData("$REGENNEW 1 { 1 2 17 0 5 5 3 0 0 0", "ไม่พบวงเล็บปิดกลุ่มมอน")]
    [InlineData("@ nothing", "ไฟล์ว่าง")]
    public void A_monster_file_is_taken_whole_or_not_at_all(string text, string? refusal)
    {
        if (refusal == null) Assert.Equal(["0", "8000"], GmSpawnFile.Read(text).Select(row => row[7]));
        else Assert.Equal(refusal, Assert.Throws<FormatException>(() => GmSpawnFile.Read(text)).Message);
    }

    private static MSGBASE Build(int action, string values) => GmEncoder.BuildGmBody(GmActions.All[action], values.Split('|'), Hero);
}
