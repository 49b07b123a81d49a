/*
 * Covers choosing the game's language and translating Thai text through small dictionaries written
 * by each test. LanguageFiles supplies an empty packaged folder and settings file per test, and
 * its disposal resets the shared state. Translate works on finished text, so the tests also check
 * that Fill and Printf leave enough behind for a filled sentence to be recognised later. Names,
 * plural forms, Chinese punctuation and the choice of font have cases of their own.
 */
using VQ.Engine;

namespace VQ.Data.Tests;

public sealed class GameLanguageTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of this class for each case, so every case starts with new files.
    /// </summary>
    private readonly LanguageFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void The_choice_is_kept_and_told_once()
    {
        // A stored language that is not offered reads as Thai.
        Settings.Set(GameLanguage.Preference, "fr");
        Assert.Equal("th", GameLanguage.Current);
        var told = 0;
        void Count() => told++;
        GameLanguage.Changed += Count;
        try
        {
            // Choosing the same language a second time must raise no second event.
            GameLanguage.Select("zh-Hant");
            GameLanguage.Select("zh-Hant");
        }
        finally
        {
            // The event is static, so a handler left behind would be called by later tests.
            GameLanguage.Changed -= Count;
        }
        // After the reset and the renewed assignment of the settings file name, the choice must
        // still be there, so it has to be kept outside the state that Reset clears.
        GameLanguage.Reset();
        Settings.FileName = Settings.FileName;
        Assert.Equal((1, "zh-Hant"), (told, GameLanguage.Current));
    }

    /// <summary>
    /// The computer's languages are tried in order and unsupported ones are passed over: de-DE is
    /// skipped and zh-Hant-HK gives zh-Hant. When none fits, Thai remains.
    /// </summary>
    [Theory]
    [InlineData("en", "en-GB")]
    [InlineData("ms", "ms-MY")]
    [InlineData("zh-Hans", "zh-CN")]
    [InlineData("zh-Hant", "zh-TW")]
    [InlineData("zh-Hant", "de-DE", "zh-Hant-HK", "en")]
    [InlineData("th", "de-DE")]
    public void Only_the_very_first_start_follows_the_computers_language(string expected, params string[] computer)
    {
        var before = AppInfo.Languages;
        AppInfo.Languages = computer;
        GameLanguage.UseSystemLanguage();
        Assert.Equal(expected, GameLanguage.Current);
        // With a choice saved, the same call must leave it alone, whatever the computer's language
        // is.
        Settings.Set(GameLanguage.Preference, "ms");
        Settings.SaveNow();
        GameLanguage.UseSystemLanguage();
        Assert.Equal("ms", Settings.Text(GameLanguage.Preference));
        AppInfo.Languages = before;
    }

    [Theory]
    [InlineData("ดาบหยก", "jade sword")] // whole
    [InlineData(" ดาบ^sหยก ", "sword of jade")] // with its blank marker
    [InlineData("+3 ดาบ หยก!", "+3 sword of jade!")] // a phrase inside
    [InlineData("ดาบ  ใหม่", "sword  ใหม่")] // word by word
    [InlineData("Lv 5 หนูแดง", "Lv 5 Nu Daeng")] // a name
    [InlineData("หนูแดง ดาบ", "หนูแดง sword")]
    [InlineData("ดาบ 5 ไหม?", "sword 5?")] // the language's word for a question mark, and a mark
    [InlineData("ดาบ ???", "sword ???")]
    [InlineData("[ดาบ] ดาบ NPC ใหม่", "[sword] with somebody")] // a heading, and a whole text
    [InlineData("plain 12", "plain 12")]
    [InlineData("", "")]
    public void Thai_phrases_are_translated_and_the_rest_stays(string source, string expected)
    {
        // The dictionary mixes all three line endings, repeats a key so that the later "sword"
        // must win over "old", and holds one line without a key and one without a tab. The
        // spellings of jade sword with and without a blank are separate entries, which shows which
        // one was matched.
        files["en"] = "ดาบหยก\tjade sword\r\nดาบ หยก\tsword of jade\nดาบ\told\rดาบ\tsword\nดาบ NPC ใหม่\twith somebody\nไหม\t?\n\tno key\nno tab";
        files["names"] = "หนู\tNu\nแดง\tDaeng";
        ThaiNames.Register("หนูแดง");
        Assert.Equal(expected, GameLanguage.Translate(source, "en"));
        // Thai is the source language, so translating into it returns the text unchanged.
        Assert.Equal(source, GameLanguage.Translate(source, "th"));
    }

    /// <summary>
    /// A mark becomes wide only directly behind a Chinese character, so the colons in 12:30 and
    /// behind Aran stay narrow. A widened mark takes up a single blank that follows it, but a run
    /// of three blanks is kept. The blank behind the wide comma in the dictionary text is dropped
    /// as well.
    /// </summary>
    [Theory]
    [InlineData("Aran ขอแต่งงาน ตกลงไหม?", "Aran 向你求婚，同意吗？")]
    [InlineData("เวลา: 12:30, Aran: 5", "时间：12:30, Aran: 5")]
    [InlineData("เวลา:   5 (เวลา) !", "时间：   5 (时间) !")]
    public void Chinese_marks_are_wide_behind_a_character(string source, string expected)
    {
        files["zh-Hans"] = "ขอแต่งงาน ตกลงไหม\t向你求婚， 同意吗\nเวลา\t时间";
        Assert.Equal(expected, GameLanguage.Translate(source, "zh-Hans"));
    }

    /// <summary>
    /// The number right before the word decides, so in "Level 1: 2 boxes" the 2 counts. Only
    /// exactly 1 is singular: 1,001, 0.1 and 11 end in the same digit but take the plural, as does
    /// a word without a number.
    /// </summary>
    [Theory]
    [InlineData("1 กล่อง", "1 box")]
    [InlineData("เลเวล 1: 2 กล่อง", "Level 1: 2 boxes")]
    [InlineData("1,001 กล่อง 0.1 กล่อง 11 กล่อง", "1,001 boxes 0.1 boxes 11 boxes")]
    [InlineData("กล่อง", "boxes")]
    public void English_tells_one_from_many(string source, string expected)
    {
        files["en"] = "กล่อง\tbox(es)\nเลเวล\tLevel\nว่าง {0} ช่อง\t{0} free slot(s)";
        Assert.Equal(expected, GameLanguage.Translate(source, "en"));
        Assert.Equal("1 free slot", GameLanguage.Translate(GameLanguage.Fill("ว่าง {0} ช่อง", 1), "en"));
    }

    [Fact]
    public void Players_keep_their_names_in_every_sentence()
    {
        files["en"] = "{0} ขอแลกเปลี่ยนกับคุณ\t{0} wants to trade with you\nระบบ\tSystem";
        // The player's name is also a dictionary word, which would turn into "System" if it were
        // translated as ordinary text.
        GameLanguage.IsPlayer = static name => name == "ระบบ";
        var question = GameLanguage.Fill("{0} ขอแลกเปลี่ยนกับคุณ", "ระบบ");
        // Cleared before translating, so Fill itself must have noted that the argument is a
        // player's name.
        GameLanguage.IsPlayer = null;
        Assert.Equal("ระบบ wants to trade with you", GameLanguage.Translate(question, "en"));
    }

    [Fact]
    public void A_filled_sentence_is_translated_as_one()
    {
        // The second entry swaps its arguments, so it can only come out right if the sentence is
        // matched as a whole and its parts are put back by number.
        files["en"] = "%s ซื้อ %s แล้ว\t%s has bought the %s\nซื้อ {0} จาก {1}?\tFrom {1}: buy {0}?\nดาบ\tsword\nขาย\tsells\nต้าน\tresists\nต้านไฟ\tfireproof";
        Assert.Equal("สมชาย has bought the sword", InEnglish(ItemDb.Printf("%s ซื้อ %s แล้ว", "สมชาย", "ดาบ")));
        Assert.Equal("สมชาย sells sword 3", InEnglish(ItemDb.Printf("%s ขาย %s %d", "สมชาย", "ดาบ", 3))); // the name joins no phrase
        var question = GameLanguage.Fill("ซื้อ {0} จาก {1}?", "ดาบ", "Aran");
        Assert.Equal("ซื้อ ดาบ จาก Aran?", question);
        // The filled question must be recognised inside a longer text, between a heading and a
        // further line.
        Assert.Equal("[sword] From Aran: buy sword?\nสมชาย sells sword 3", InEnglish($"[ดาบ] {question}\nสมชาย ขาย ดาบ 3"));
        // The argument completes a word, so the entry for the joined word has to win over the
        // entry for its first half.
        Assert.Equal("fireproof", InEnglish(GameLanguage.Fill("ต้าน{0}", "ไฟ"))); // a part of a word
        Assert.Equal("sword", InEnglish(ItemDb.Printf("%s", "ดาบ")));
        // The format has no placeholder, so the extra argument is ignored and the text is
        // translated as it stands.
        Assert.Equal("sword!", InEnglish(ItemDb.Printf("ดาบ!", "Aran")));

        static string InEnglish(string text) => GameLanguage.Translate(text, "en");
    }

    [Fact]
    public void A_text_that_becomes_a_name_is_translated_anew()
    {
        // This first result is the unchanged text. Registering the name afterwards must make it
        // outdated, or the next call would still return Thai.
        Assert.Equal("สมชาย", GameLanguage.Translate("สมชาย", "en"));
        ThaiNames.Register("สมชาย");
        Assert.Equal("Somchai", GameLanguage.Translate("สมชาย", "en"));
    }

    [Fact]
    public void Names_come_from_the_dictionary_before_they_are_romanised()
    {
        files["ms"] = "หนู แดง\tTikus Merah";
        // While Thai is chosen the name is returned as it is, underscore included. In Malay the
        // underscore and the ^s marker both count as the blank in the dictionary key, and a name
        // without an entry is romanised.
        Assert.Equal("หนู_แดง", GameLanguage.Name("หนู_แดง"));
        GameLanguage.Select("ms");
        Assert.Equal(("Tikus Merah", "Tikus Merah", "Nu"),
            (GameLanguage.Name("หนู_แดง"), GameLanguage.Name("หนู^sแดง"), GameLanguage.Name("หนู")));
    }

    [Fact]
    public void A_label_that_was_shown_before_costs_no_memory()
    {
        // Many different labels come first, so the measured one must be remembered even after
        // heavy use. It is translated once before measuring because that first call may allocate.
        for (var i = 0; i < 10_000; i++) GameLanguage.Translate($"ป้าย {i}", "en");
        GameLanguage.Translate("หนู แดง", "en");
        // Counts this thread only, so tests running on other threads do not disturb the result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) GameLanguage.Translate("หนู แดง", "en");
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// The characters in the text decide before the chosen language does: simplified text gets the
    /// SC font even under zh-Hant. Text without Chinese characters, or null, asks for no special
    /// font.
    /// </summary>
    [Theory]
    [InlineData("th", "屠龙 5", "Fonts/VqUiSC")]
    [InlineData("zh-Hant", "屠龍", "Fonts/VqUiTC")]
    [InlineData("en", "繁體中文", "Fonts/VqUiTC")]
    [InlineData("zh-Hant", "简体中文", "Fonts/VqUiSC")]
    [InlineData("zh-Hans", "ดาบ English", null)]
    [InlineData("zh-Hans", null, null)]
    public void Chinese_texts_get_a_font_that_has_them(string language, string? text, string? font)
    {
        GameLanguage.Select(language);
        Assert.Equal(font, GameLanguage.FontNameFor(text));
    }
}
