/*
 * Checks what happens to a label's letters: ThaiMarkFix lifts tone marks, TextSpanColors paints
 * letters and LocalizedLabel keeps the source text across languages. The first two are handed
 * meshes from the Mesh helper, one quad of four vertices per letter, with or without quads for
 * blanks, because both kinds have to be matched to the text.
 */
namespace VQ.Game.Tests;

public sealed class TextTests : UiTest
{
    // A mark, its vowel's height, and how far it rises; all letters are 10 high.
    [Theory]
    [InlineData("กิ่ง", 2, 5, 4)]
    [InlineData("กิ่ง", 2, 12, 4.4f)]
    [InlineData("น้ำ", 1, 5, 3.2f)]
    [InlineData("ก่อน", 1, 5, 0)]
    [InlineData("่ำ", 0, 5, 0)]
    [InlineData("ก กิ่ง", 4, 5, 4)]
    public void A_tone_mark_rises_above_its_vowel(string text, int mark, float vowel, float rise)
    {
        var label = Ui.Label(Boot.Root!, text, 20, Color.White);
        foreach (var blanks in new[] { true, false })       // with quads, and without
        {
            // The height goes to the letter before the mark; in "น้ำ" that is the consonant, as
            // the vowel follows the mark.
            var mesh = Mesh(text, blanks, i => i == mark - 1 ? vowel : 10);
            label.Node.Get<ThaiMarkFix>()!.Modify(mesh);
            // Without blanks the quad's number falls behind the letter's: in "ก กิ่ง" the mark is
            // letter 4 but quad 3.
            var quad = blanks ? mark : text[..mark].Count(c => c != ' ');
            for (var i = 0; i < mesh.VertexCount / 4; i++) Assert.Equal(i == quad ? rise : 0, mesh.Vertices[i * 4].Position.Y, 0.001f);
        }

        // Another font's letters may not match the text: then it is left alone.
        var other = Mesh(text + "กก", true, _ => 10);
        var unmatched = ThaiMarkFix.Unmatched;
        label.Node.Get<ThaiMarkFix>()!.Modify(other);
        Assert.Equal((unmatched + 1, 0), (ThaiMarkFix.Unmatched, other.Vertices[mark * 4].Position.Y));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Letters_take_the_colours_of_their_places(bool blanks)
    {
        var label = Ui.Label(Boot.Root!, "a bcd", 20, Color.White);
        var colors = label.Node.Add<TextSpanColors>();
        colors.Colors = [Ui.Good, Ui.Good, Ui.Bad, Ui.Bad];
        var mesh = Mesh(label.Text, blanks, _ => 10);
        colors.Modify(mesh);
        // The blank uses up the second colour, so b at place 2 is the first bad one, and d, beyond
        // the four colours, keeps its 0.
        Assert.Equal([Ui.Good.Packed, Ui.Bad.Packed, Ui.Bad.Packed, 0],
            from i in new[] { 0, 2, 3, 4 } select mesh.Vertices[(blanks ? i : Math.Max(0, i - 1)) * 4].Color);
    }

    [Fact]
    public void A_label_keeps_its_source_through_every_language()
    {
        var label = Ui.Label(Boot.Root!, "ตกลง", 20, Color.White);
        GameLanguage.Select("en");
        Assert.Equal("OK", label.Text);
        LocalizedLabel.Preserve(label);
        Assert.Equal("ตกลง", label.Text);
        LocalizedLabel.Preserve(label, false);
        // Hidden before the switch, so the change of language has to reach an inactive label too.
        label.Node.Active = false;
        GameLanguage.Select("th");
        Assert.Equal("ตกลง", label.Text);
    }

    private static UiMesh Mesh(string text, bool blanks, Func<int, float> height)
    {
        var mesh = new UiMesh();
        for (var i = 0; i < text.Length; i++)
            if (blanks || text[i] != ' ') mesh.AddQuad(new Rect(i * 10, 0, 10, height(i)), default, 0);
        return mesh;
    }
}
