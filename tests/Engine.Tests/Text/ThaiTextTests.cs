/*
 * Checks where lines of Thai, Chinese and Latin text may break, and where Thai marks stand around
 * their letters. The line tests go through Wrap, which runs a TextLayout without any scene and
 * cuts the text at the lines it reports. The mark tests work on glyph measures, which are shares
 * of the font size, and compare edges of ink after ThaiMarks or a lift has moved a mark.
 */
namespace VQ.Engine.Tests;

public sealed class ThaiTextTests
{
    private static readonly Font kanit = Resources.Font("Fonts/Kanit-Regular")!;
    private static readonly Font chinese = Resources.Font("Fonts/VqUiSC")!;

    /// <summary>
    /// A blank stays at the end of the line it closes, so the lines joined give back the text. The
    /// hyphen in kanak-kanak is no place to break: the word is cut where the room ends, after
    /// "kanak-k".
    /// </summary>
    [Theory]
    [InlineData("one two three", 5, "one |two |three")]
    [InlineData("a kanak-kanak", 7, "a |kanak-k|anak")]                  // only a word that fits no line is cut
    [InlineData("ไม่สามารถเข้าสู่ระบบได้", 8.5f, "ไม่สามารถ|เข้าสู่ระบบ|ได้")]  // between words, though no blank shows them
    [InlineData("ตรวจสอบไอดี และรหัสผ่าน", 13, "ตรวจสอบไอดี |และรหัสผ่าน")]
    [InlineData("少林寺的武功。好", 11, "少林寺的武|功。好")]                 // no line begins with a full stop
    public void Lines_break_where_a_reader_would(string text, float width, string lines)
    {
        Assert.Equal(lines, string.Join('|', Wrap(text, width)));
    }

    [Fact]
    public void No_width_parts_a_letter_from_its_vowels_and_marks()
    {
        const string text = "เซิร์ฟเวอร์กำลังปิดปรับปรุงน้ำที่เก่าแก่ ใต้ต้นไม้ใหญ่โตเท่าฟ้าผ่า";
        for (var width = 0.1f; width < 20; width += 0.3f)
        {
            var lines = Wrap(text, width);
            Assert.Equal(text, string.Concat(lines));
            foreach (var line in lines)
            {
                // These vowels and marks belong to the letter before them and may not begin a
                // line. Those in the next check are written before their letter and may not end
                // one.
                Assert.False("ะาำิีึืุู่้์ั็".Contains(line[0]), line);
                Assert.False("เแโใไ".Contains(line[^1]), line);
            }
        }
    }

    /// <summary>The kit raises a tone mark by 0.8 times the height of the vowel's quad beneath it.</summary>
    [Fact]
    public void Quads_leave_the_room_by_which_tone_marks_are_raised()
    {
        for (var size = 8f; size <= 84; size++)
        {
            foreach (var vowel in "ัิีึื")
            {
                Glyph lower = kanit.Glyph(vowel), tone = kanit.Glyph('่');
                // The lift is taken from the quad's height in whole pixels, while the ink scales
                // smoothly. The gap may therefore vary, up to 2.5 pixels for small sizes and 8 %
                // of the size above 31.
                var lift = 0.8f * GlyphPage.Get(lower, size, 0, false, false).Height;
                var gap = tone.Ink.Y * size + MathF.Round(lift) - lower.Ink.Top * size;
                Assert.InRange(gap, 0, MathF.Max(2.5f, 0.08f * size));
            }
        }
    }

    [Theory]
    [InlineData("ปี่", 1)]
    [InlineData("ฟ้า", 1)]
    [InlineData("ฝั่ง", 2)]
    [InlineData("ฎุ", 1)]
    [InlineData("น้ำ", 1)]
    public void Marks_keep_clear_of_what_a_letter_has_in_their_place(string text, int at)
    {
        var glyphs = text.Select(c => kanit.Glyph(c)).ToArray();
        Glyph letter = glyphs[0], mark = glyphs[at];
        var offset = ThaiMarks.Offset(text, glyphs, at, lifts: true);
        // A mark is drawn from the pen's place behind the letter, hence the letter's advance. A
        // vowel between the two, as in ฝั่ง, is counted as adding none.
        Assert.True(letter.Advance + mark.Ink.Right + offset.X < letter.TallFrom);
        if (text[at] == 'ุ') Assert.True(mark.Ink.Top + offset.Y < letter.Ink.Y);
        if (text[1] is 'ั' && at == 2 || text.Contains('ำ')) Assert.True(mark.Ink.Y + offset.Y > glyphs[text.Contains('ำ') ? 2 : 1].Ink.Top);
    }

    private static List<string> Wrap(string text, float width)
    {
        var layout = new TextLayout();
        // The first character picks the font for the whole text, so the text may not be empty.
        // Read has to come before Place, which lays out what was read.
        layout.Read(text, text[0] > '\u2E80' ? chinese : kanit, 10, false);
        layout.Place(new Rect(0, 0, width * 5.5f, 100), 10, TextAlign.UpperLeft, wraps: true, cutsOff: false, 1);
        var lines = new List<string>();
        foreach (var line in layout.Lines) lines.Add(text[line.First..line.End]);
        return lines;
    }
}
