/*
 * Checks that the Thai texts of the client, its tables and its people can be read in the other
 * languages, and that the fonts can show them. GameLanguage.Translate is tried on whole texts,
 * while GameLanguage.Words gives the word list of one language for checks on its entries.
 * GameLanguage.Codes.Skip(1) leaves out the first code wherever just the translations count. Two
 * tests read the language files directly, and the font tests open the packaged files with
 * SkiaSharp.
 */
using System.Text.RegularExpressions;
using SkiaSharp;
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
    [InlineData("en", "คัมภีร์กระบี่วงจันทร์", "Book: Moon Circle Sword")]
    [InlineData("zh-Hans", "จ่าฝูงหมูป่าเขี้ยวเหล็ก", "铁牙野猪王")]
    public void Texts_and_names_read_in_every_language(string language, string thai, string expected)
    {
        // A complaint from loading the sample world would make the comparison below meaningless,
        // so it is reported first.
        Assert.Empty(world.Complaints);
        GameTables.Build(); // tells of its names again, which a window's test may have wiped
        Assert.Equal(expected, GameLanguage.Translate(thai, language));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("ms")]
    [InlineData("zh-Hans")]
    [InlineData("zh-Hant")]
    public void No_text_of_the_client_stays_Thai(string language)
    {
        // Range takes a start and a count: 2224 with 7 ends at 2230, 2609 with 6 at 2614.
        int[] accountMessages = [25, 995, 2284, .. Enumerable.Range(2224, 7), .. Enumerable.Range(2609, 6), 2717, 2718, 2719];
        string[] texts =
        [
            .. typeof(Txt).GetFields().Where(f => f.IsLiteral).Select(f => (string)f.GetRawConstantValue()!),
            .. Enum.GetValues<LoginError>().Select(e => Txt.LoginFailed(e, 30)),
            .. Enum.GetValues<RegisterResult>().Select(Txt.RegisterFailed),
            .. Enum.GetValues<PasswordChangeResult>().Select(Txt.PasswordChangeResultText),
            .. Enum.GetValues<ExitCode>().Select(Txt.Exit),
            .. accountMessages.Select(ItemDb.Msg),
        ];
        // This text is a pattern, so an element's name is put in before it is translated, as a
        // player would see it.
        var values = texts.Select(text => text == Txt.ElementResist ? string.Format(text, Txt.Element[0]) : text);
        // The range runs from the first Thai letter to the last sign before the Thai digits. An
        // empty text fails as well, since it would otherwise pass unnoticed.
        Assert.DoesNotContain(values, text => text.Length == 0 || GameLanguage.Translate(text, language).Any(c => c is >= 'ก' and <= '๎'));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("ms")]
    [InlineData("zh-Hans")]
    [InlineData("zh-Hant")]
    public void A_Thai_name_leaves_no_message_half_Thai(string language)
    {
        const string Name = "สมชาย";
        var halfThai = new List<string>();
        foreach (var message in Db.Rows("chat_msg"))
        {
            // Takes the letter of each printf mark, so that "%-5d" gives d. A mark with s is
            // filled with the Thai name, any other with 3.
            var marks = Regex.Matches(message[1], "%[-0-9.]*([a-z])").Select(mark => mark.Groups[1].Value);
            var text = GameLanguage.Translate(ItemDb.Printf(message[1], [.. marks.Select(mark => mark == "s" ? (object)Name : 3)]), language);
            // The name itself rightly stays Thai, so it is cut out before looking for Thai that
            // was left over.
            if (GameLanguage.HasThai(text.Replace(Name, ""))) halfThai.Add($"{message[0]} {text}");
        }
        Assert.Equal("", string.Join("\n", halfThai));
    }

    [Fact]
    public void A_text_is_translated_in_one_place_and_into_every_language()
    {
        // Reads the raw lines rather than the finished word list, where a text listed twice could
        // no longer be seen. Lines without a tab are no entries.
        var texts = Resources.Text("Languages/en")!.Split('\n').Where(line => line.Contains('\t')).Select(line => line.Split('\t')[0]);
        Assert.Empty(texts.GroupBy(text => text).Where(places => places.Count() > 1).Select(places => places.Key));
        Assert.DoesNotContain(GameLanguage.Codes.Skip(1).SelectMany(GameLanguage.Words), word => word.Value.Length == 0);
    }

    [Fact]
    public void A_book_is_called_after_its_art()
    {
        foreach (var words in GameLanguage.Codes.Skip(1).Select(GameLanguage.Words))
            Assert.All(MartialArts.All, art => Assert.EndsWith(words[art.Name], words[Books.Title(art.Name)]));
    }

    /// <summary>
    /// Printf marks are filled by position, so their order must be the same in both texts. Marks
    /// with braces are sorted first: "{1} {0}" and "{0} {1}" both become "{0 {1".
    /// </summary>
    [Fact]
    public void A_translated_sentence_takes_the_same_values()
    {
        foreach (var words in GameLanguage.Codes.Skip(1).Select(GameLanguage.Words))
            Assert.DoesNotContain(words, word => Marks(word.Key) != Marks(word.Value));

        // Numbered marks may change places.
        static string Marks(string text) =>
            string.Join(' ', Regex.Matches(text, "%[0-9.l]*[sdufcxX]").Concat(Regex.Matches(text, @"\{\d").OrderBy(mark => mark.Value)));
    }

    [Fact]
    public void What_the_people_say_is_translated_line_by_line_with_its_stress()
    {
        var pages = Talks.All.SelectMany(talk => talk.Pages).ToArray();
        // Each line of a page and each link is looked up by itself, so a line needs an entry of
        // its own.
        var texts = pages.SelectMany(page => page.Text.Split('\n').Concat(page.Links.Select(link => link.Text)));
        // A text without an entry gives null, which equals no count, so a missing translation
        // fails here just as a wrong number of stars does.
        foreach (var words in GameLanguage.Codes.Skip(1).Select(GameLanguage.Words))
            Assert.DoesNotContain(texts, text => words.GetValueOrDefault(text)?.Count('*') != text.Count('*'));
    }

    [Fact]
    public void Every_packaged_font_has_a_family_name_without_which_Windows_refuses_it()
    {
        var fonts = Directory.GetFiles(Path.Combine(AppFolders.Packaged, "resources", "Fonts"), "*.?tf");
        // The pattern takes both .ttf and .otf files. The fixed count keeps the loop from passing
        // on an empty folder.
        Assert.Equal(4, fonts.Length);
        foreach (var file in fonts)
        {
            using var font = SKTypeface.FromFile(file);
            Assert.True(font.TryGetTableData(0x6E616D65, out var names) && names.Length > 6 + 12, file); // "name": its header and one record
        }
    }

    /// <summary>
    /// The column is where this language's names stand in the tab-separated names file, counted
    /// from 0.
    /// </summary>
    [Theory]
    [InlineData("zh-Hans", "VqUiSC", 3)]
    [InlineData("zh-Hant", "VqUiTC", 4)]
    public void The_small_Chinese_fonts_have_every_character(string language, string name, int column)
    {
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppFolders.Packaged, "resources", "Fonts", name + ".otf")));
        var names = from line in Resources.Text("Languages/names")!.Split('\n') where line.Contains('\t') select line.Split('\t')[column];
        string[] players = ["婷琪昊鑫妍璐睿"];
        // Glyph 0 means that the font lacks the character. The texts searched are the
        // translations, the names and a few characters that players may use.
        var missing = from text in GameLanguage.Words(language).Values.Concat(names).Concat(players) from c in text where font.GetGlyph(c) == 0 select c;
        Assert.Empty(missing.Distinct());
    }
}
