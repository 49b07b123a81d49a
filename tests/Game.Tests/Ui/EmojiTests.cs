/*
 * Checks the way from a code such as &05 in a label to the picture over its letters. EmojiSet
 * reads codes and cuts faces out of a stored table and its picture, EmojiText hides the letters
 * and shows the faces, and the picker gives back a number. The constructor empties Db and packages
 * the picture, but each test stores the table itself, since some need a time without it.
 */
namespace VQ.Game.Tests;

public sealed class EmojiTests : UiTest
{
    private readonly RectNode page;

    public EmojiTests()
    {
        page = Page();
        Db.Clear();
        // A blank picture will do: its size of 64 by 32 is what the cuts are reckoned from.
        Package("LegacyUi/Emoji901.png", new Picture(64, 32, new byte[64 * 32 * 4]).EncodePng());
    }

    // Face 5 has two frames, face 6 one; the rest are rows that count for nothing.
    private static void StoreTable() => Db.Store(Db.Parse("image_emoji_icon", """
        {"data":[["5","901","2","0","0","16","16","16","0","32","16"],["6","901","1","0","16","16","32"],
        ["5","901","1","0","0","8","8"],["7","901","0"],["8","999","1","0","0","8","8"],["70","901","1","0","0","8","8"]]}
        """));

    private LocalizedLabel Line(string text)
    {
        var label = Ui.Label(page, text, 20, Color.White);
        Ui.Box(label.Rt, 0, 0, 400, 40);
        EmojiText.On(label);
        return label;
    }

    /// <summary>
    /// A doubled ampersand is no code at its first sign but is one at its second. Thai digits are
    /// digits to Unicode but not here, and a null text or an index of -1 gives -1 instead of an
    /// exception.
    /// </summary>
    [Theory]
    [InlineData("&05", 0, 5)]
    [InlineData("&&05", 0, -1)]
    [InlineData("&&05", 1, 5)]
    [InlineData("&69", 0, 69)]
    [InlineData("&70", 0, -1)]
    [InlineData("&5 ", 0, -1)]
    [InlineData("& 05", 0, -1)]
    [InlineData("&0", 0, -1)]
    [InlineData("&๐๕", 0, -1)]
    [InlineData("&05", -1, -1)]
    [InlineData(null, 0, -1)]
    public void A_code_is_an_ampersand_and_two_digits_below_70(string? text, int at, int face) =>
        Assert.Equal(face, EmojiSet.CodeAt(text, at));

    [Fact]
    public void A_face_lies_in_the_place_of_its_letters()
    {
        StoreTable();
        var label = Line("hi &0512&06");
        label.Node.Add<Shadow>();
        Frames();
        Assert.Equal(2, label.Node.Get<EmojiText>()!.Shown);

        // Characters 3 to 5 are the letters of &05. The face is centred over them and is as wide
        // as they are, up to 28.
        var (first, last) = (label.Characters[3], label.Characters[5]);
        var picture = label.Node.Find("emoji")!.Get<RawImage>()!;
        Assert.Equal((first.X + last.X + last.Advance) / 2, picture.Rt.Anchored.X, 0.01f);
        Assert.Equal(MathF.Min(28, last.X + last.Advance - first.X), picture.Rt.Width, 0.01f);

        // "hi" and "12" are seen, with their shadows; the codes between and behind them aren't.
        var mesh = new UiMesh();
        // The mesh has no quad for the space at index 2, so from the third quad on the letter's
        // index is one higher: ten quads for eleven characters.
        for (var i = 0; i < 10; i++)
        {
            var place = label.Characters[i < 2 ? i : i + 1];
            mesh.AddQuad(new Rect(place.X, place.Top - 20, place.Advance, 20), default, 0xFFFFFFFF);
        }
        label.Node.Get<EmojiText>()!.Modify(mesh);
        // Each quad has four vertices, so i * 4 is the first of quad i. A changed colour marks a
        // hidden letter.
        Assert.Equal("##...##...",
            string.Concat(Enumerable.Range(0, 10).Select(i => mesh.Vertices[i * 4].Color == 0xFFFFFFFF ? '#' : '.')));

        label.Text = "hi";
        Frames();
        Assert.Equal(0, label.Node.Get<EmojiText>()!.Shown);
    }

    [Fact]
    public void Faces_come_when_their_table_does()
    {
        var label = Line("&05");
        // The label has looked for its face and found none by now, so it must look again once the
        // table is there.
        Frames(3);
        Assert.Equal(0, label.Node.Get<EmojiText>()!.Shown);
        StoreTable();
        Frames();
        Assert.Equal(1, label.Node.Get<EmojiText>()!.Shown);
    }

    [Fact]
    public void Faces_are_cut_from_their_picture_and_play_six_frames_a_second()
    {
        StoreTable();
        // The numbers asked for run from -1 to 71, past both ends. Face 7 has no frames, face 8
        // names a picture that isn't packaged, and 70 is too high.
        Assert.Equal([5, 6], Enumerable.Range(-1, 73).Where(n => EmojiSet.Get(n) != null));
        var face = EmojiSet.Get(5)!;
        // The row gives left, top, right and bottom in pixels: 16 / 64 = 0.25 and 16 / 32 = 0.5.
        // Heights count from the bottom, so the top half starts at 0.5. The second row for face 5
        // doesn't replace the first.
        Assert.Equal([new Rect(0, 0.5f, 0.25f, 0.5f), new Rect(0.25f, 0.5f, 0.25f, 0.5f)], face.Frames);
        var changes = 0;
        var last = EmojiSet.Frame(face);
        for (var i = 0; i < 50; i++)
        {
            Frames();
            // Face 5 has two frames, so each step of its animation shows as a change and none is
            // missed.
            if (EmojiSet.Frame(face) == last) continue;
            last = EmojiSet.Frame(face);
            changes++;
        }
        Assert.Equal(6, changes);
    }

    [Fact]
    public void The_picker_gives_the_number_of_the_face_that_was_clicked()
    {
        var picked = new List<int>();
        var picker = EmojiSet.Picker(page, 100, 100, 20, picked.Add);
        var cell = Named(picker, "face 37");
        // Ten faces make a row, so 37 lies in row 3 at column 7, and y falls as rows go down.
        Assert.Equal(new Vector2(7 * 20, -3 * 20), cell.Anchored);
        // This click with another button must pick nothing, which the single 37 below confirms.
        Click(cell, button: 1);
        Click(cell);
        Assert.Equal([37], picked);

        // The picker was built before the table came, so its cells have to fetch their pictures
        // later.
        StoreTable();
        Frames();
        Assert.NotNull(Named(picker, "face 5").Get<RawImage>()!.Picture);
    }
}
