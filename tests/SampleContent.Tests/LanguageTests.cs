using SkiaSharp;
using VQ.Data;
using VQ.Engine;
using VQ.Game;
using VQ.Net;

namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class LanguageTests(SampleWorld world)
{
    [Theory]
    [InlineData("en", "เข้าสู่ระบบ", "Log in")]
    [InlineData("ms", "เข้าสู่ระบบ", "Log masuk")]
    [InlineData("zh-Hans", "เข้าสู่ระบบ", "登录")]
    [InlineData("zh-Hant", "เข้าสู่ระบบ", "登入")]
    [InlineData("en", "กำลังโหลดแผนที่ เมืองนันจู", "Loading Nanju Town")]
    [InlineData("en", "แชนแนล 2   ผู้เล่น 15", "Channel 2   Players 15")]
    [InlineData("en", "หมอยาเหมยหลิน", "Healer Meilin")]
    [InlineData("zh-Hans", "จ่าฝูงหมูป่าเขี้ยวเหล็ก", "铁牙野猪王")]
    public void Texts_and_names_read_in_every_language(string language, string thai, string expected)
    {
        Assert.Empty(world.Complaints);
        Assert.Equal(expected, GameLanguage.Translate(thai, language));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("ms")]
    [InlineData("zh-Hans")]
    [InlineData("zh-Hant")]
    public void Texts_with_values_leave_no_Thai_behind(string language)
    {
        string[] texts =
        [
            Txt.ServerNone, Txt.OverlapAsk, string.Format(Txt.CharDeleteAsk, "Nok"), string.Format(Txt.ContentFailed, 404),
            string.Format(Txt.ExitRefused, Txt.Exit(ExitCode.Looting)), Txt.LoginFailed(LoginError.BlockUserLevel, 30),
        ];
        Assert.DoesNotContain(texts, text => GameLanguage.Translate(text, language).Any(c => c is >= 'ก' and <= '๎'));
    }

    [Theory]
    [InlineData("zh-Hans", "VqUiSC", 3)]
    [InlineData("zh-Hant", "VqUiTC", 4)]
    public void The_small_Chinese_fonts_have_every_character(string language, string name, int column)
    {
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppFolders.Packaged, "resources", "Fonts", name + ".otf")));
        var names = from line in Resources.Text("Languages/names")!.Split('\n') where line.Contains('\t') select line.Split('\t')[column];
        var missing = from text in GameLanguage.Words(language).Values.Concat(names) from c in text where font.GetGlyph(c) == 0 select c;
        Assert.Empty(missing.Distinct());
    }
}
