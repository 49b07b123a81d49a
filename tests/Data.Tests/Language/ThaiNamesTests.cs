/*
 * Checks how Thai names are turned into Latin letters or, where the names dictionary knows a part,
 * translated. The first test runs without a dictionary and so sees romanisation alone. The second
 * mixes known and unknown parts.
 */
namespace VQ.Data.Tests;

public sealed class ThaiNamesTests : IDisposable
{
    private readonly LanguageFiles files = new();

    public void Dispose() => files.Dispose();

    /// <summary>
    /// Markers and underscores become blanks, and a blank is put between Latin text and a name that
    /// touches it, as in "Lv5 Nu". Thai as the target returns the name untouched.
    /// </summary>
    [Theory]
    [InlineData("สมชาย", "Somchai")]
    [InlineData("กรรม", "Kam")]
    [InlineData("ความ", "Khwam")]
    [InlineData("เหมือน", "Muean")]
    [InlineData("ขวด", "Khuat")]
    [InlineData("หนู", "Nu")]
    [InlineData("น้ำ", "Nam")]
    [InlineData("เกาะ", "Kao")]
    [InlineData("ไทย", "Thaiya")]
    [InlineData("ศักดิ์", "Sakda")]
    [InlineData("ฤทธิ์", "Ruethot")]
    [InlineData("แ", "Ae")]
    [InlineData("สมชาย^sหนู_2", "Somchai Nu 2")]
    [InlineData("Lv5หนู (หนู)", "Lv5 Nu (Nu)")]
    [InlineData("", "")]
    public void Names_are_written_as_they_sound(string thai, string latin)
    {
        Assert.Equal(latin, ThaiNames.Name(thai, "en"));
        Assert.Equal(thai, ThaiNames.Name(thai, "th"));
    }

    [Fact]
    public void Known_parts_are_translated_the_longest_first()
    {
        // Columns may be missing or empty: Malay then falls back to the first translation, so the
        // sword stays "sword" beside "naga". The longer key must win over the dragon inside it.
        files["names"] = "# parts\nมังกร\tdragon\tnaga\t龙\t龍\r\nมังกรหยก\t Jade Dragon \nดาบ\tsword\t\t剑\nก\tK\nalone\n";
        Assert.Equal("Jade Dragon Nu", ThaiNames.Name("มังกรหยกหนู", "ms"));
        Assert.Equal("naga sword", ThaiNames.Name("มังกรดาบ", "ms"));
        Assert.Equal("龙剑 Nu", ThaiNames.Name("มังกรดาบหนู", "zh-Hans"));
        // The single letter ก has an entry, yet it must not be cut out of a longer syllable.
        Assert.Equal("Kan", ThaiNames.Name("กาน", "en"));
    }
}
