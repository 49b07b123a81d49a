/*
 * Tests the text rules of the chat, which need no scene: line breaks, valid names, caret codes,
 * item links and the address of the translation service.
 */
namespace VQ.Game.Tests.Chat;

public class ChatTextTests
{
    /// <summary>
    /// The widths count UTF-16 units. "abc😀" has 3 + 2 = 5, too many for 4, and the pair isn't
    /// split. In Thai a tone mark stays with its consonant and a leading vowel with the one after
    /// it. A limit of 2 lines drops the rest, and 0 sets no limit.
    /// </summary>
    [Theory]
    [InlineData("abcd efgh", 6, 0, "abcd|efgh")]
    [InlineData("abcdefghij", 4, 0, "abcd|efgh|ij")]
    [InlineData("abcdefghij", 4, 2, "abcd|efgh")]
    [InlineData("กกกน้ำ", 4, 0, "กกก|น้ำ")]
    [InlineData("กกกเกม", 4, 0, "กกก|เกม")]
    [InlineData("abc😀", 4, 0, "abc|😀")]
    [InlineData("่่่่่", 3, 0, "่|่|่่่")]
    [InlineData("", 4, 0, "")]
    public void Lines_break_at_blanks_and_never_inside_a_cluster(string text, int max, int lines, string expected) =>
        Assert.Equal(expected, string.Join('|', ChatRules.Wrap(text, max, lines)));

    [Theory]
    [InlineData("ทดสอบAb9", true)]
    [InlineData("a?", false)]
    [InlineData("你", false)]
    [InlineData("", false)]
    public void Names_are_letters_and_digits_of_the_code_page(string name, bool valid) => Assert.Equal(valid, ChatRules.ValidName(name));

    /// <summary>
    /// ^s is a blank and ^^ a caret, an unknown code or a caret at the end vanishes, and ^e empties
    /// the whole text.
    /// </summary>
    [Theory]
    [InlineData("a^sb^^c^xd^", "a b^cd")]
    [InlineData("a^eb", "")]
    public void Carets_are_decoded(string wire, string text) => Assert.Equal(text, GameText.Keyword(wire));

    [Theory]
    [InlineData("[Mei]: ItemDBIdx:5001ก๚99999999", 5001u)]
    [InlineData("[Mei]: ItemDBIdx:5001", 0u)]
    [InlineData("[Mei]: ItemDBIdx:-5ก๚12", 0u)]
    public void A_link_to_no_known_item_stays_as_it_came(string line, uint db)
    {
        var text = line;
        // The tuple is evaluated from left to right, so text is compared after Parse may have
        // changed it.
        Assert.Equal((db, line), (ItemLinkText.Parse(ref text), text));
    }

    [Theory]
    [InlineData("http://127.0.0.1:8000/content/", "http://127.0.0.1:8000/api/chat-translation")]
    [InlineData("https://elsewhere.invalid/content/", null)]
    [InlineData("http://elsewhere.invalid/", null)]
    [InlineData("file:///content/", null)]
    [InlineData(null, null)]
    public void Lines_go_for_translation_to_a_trusted_host_only(string? content, string? service) =>
        Assert.Equal(service, ChatTranslation.Address(content));
}
