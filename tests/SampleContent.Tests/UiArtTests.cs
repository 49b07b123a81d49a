/*
 * Holds the sample's pictures against the descriptions that tell where to cut them: the skin's
 * sprite list, the table of faces and the JSON file beside each dialog's sheet. Each test reads
 * such a description, decodes the picture it speaks of and checks sizes, places or pixels. Json
 * and Resource look in the packaged resources, while some skin sheets and the table of faces come
 * from the content folder.
 */
using System.Text.Json;

namespace VQ.SampleContent.Tests;

/// <summary>What the user interface asks for by name, measure or place.</summary>
public sealed class UiArtTests(SampleFolder sample) : IClassFixture<SampleFolder>
{
    /// <summary>
    /// These names get the prefix "kit." before they are looked up, while those in Layers are used
    /// as they are.
    /// </summary>
    private const string Kit = "window field titlebar btn_gold btn_gold_down btn_gold_hi btn_dark btn_dark_down btn_dark_hi tab_on tab_off close round slot slot_lock slot_sel bar "
        + "fill_blue fill_gold fill_red fill_yellow toggle_on toggle_off knob scroll";

    private const string Layers = "select.info select.server create.panel create.title create.class hud.menubar hud.quick hud.chat hud.frame hud.portrait hud.plate inv.bag inv.char skill.window";

    [Fact]
    public void Each_sprite_of_the_skin_lies_by_itself_on_a_sheet_of_the_told_size()
    {
        var skin = Json("UiSkin/skin.json");
        // Turns each atlas into an empty grid of its picture's size, in which the test marks
        // pixels as taken. Sheets marked "base" come with the application, the others with the
        // content.
        var sheets = skin.GetProperty("atlases").EnumerateObject().ToDictionary(a => a.Name, a =>
        {
            var file = a.Value.GetProperty("file").GetString()!;
            var picture = Read(a.Value.GetProperty("where").GetString() == "base"
                ? Resource("UiSkin/" + file)
                : Path.Combine(sample.Content, "ui/skin", file));
            Assert.Equal((Int(a.Value, "w"), Int(a.Value, "h")), (picture.Width, picture.Height));
            return new bool[picture.Width, picture.Height];
        });
        var sprites = skin.GetProperty("sprites");
        foreach (var name in Kit.Split(' ').Select(name => "kit." + name).Concat(Layers.Split(' ')))
        {
            var sprite = sprites.GetProperty(name);
            var sheet = sheets[sprite.GetProperty("atlas").GetString()!];
            // Marks the sprite's pixels one by one. A pixel already marked means an overlap, and
            // one outside the sheet fails too, because the array throws. Sprites that are in
            // neither list of names are not looked at.
            for (var x = Int(sprite, "x"); x < Int(sprite, "x") + Int(sprite, "w"); x++)
                for (var y = Int(sprite, "y"); y < Int(sprite, "y") + Int(sprite, "h"); y++)
                {
                    Assert.False(sheet[x, y], $"{name} lies over another sprite");
                    sheet[x, y] = true;
                }
        }
    }

    [Theory]
    [InlineData("UiSkin/LoginClassic/wordmark.png", 496, 64)]
    [InlineData("UiSkin/LoginClassic/frame.png", 560, 586)]
    [InlineData("UiSkin/LoginClassic/lock.png", 25, 30)]
    [InlineData("UiSkin/LoginClassic/account.png", 25, 30)]
    [InlineData("UiSkin/CharacterSelect/amber.png", 192, 207)]
    public void Some_pictures_are_cut_or_placed_by_their_pixels(string path, int width, int height)
    {
        var picture = Read(Resource(path));
        Assert.Equal((width, height), (picture.Width, picture.Height));
    }

    [Fact]
    public void Every_frame_of_every_face_shows_a_face()
    {
        var sheet = Read(Resource("LegacyUi/Emoji1.png"));
        var rows =
            JsonDocument.Parse(File.ReadAllBytes(Path.Combine(sample.Content, "db/image_emoji_icon.json"))).RootElement.GetProperty("data");
        // The rows have to be numbered 0 to 69 without a gap and in this order.
        Assert.Equal(Enumerable.Range(0, 70), rows.EnumerateArray().Select(row => Cell(row, 0)));
        foreach (var row in rows.EnumerateArray())
        {
            Assert.InRange(Cell(row, 2), 2, 20);
            // Column 2 holds the number of frames, and each frame takes four cells from column 3
            // on. With 2 frames, at is 3 and then 7, and the last cell read is column 10.
            for (var at = 3; at < 3 + 4 * Cell(row, 2); at += 4)
            {
                var (x, y) = ((Cell(row, at) + Cell(row, at + 2)) / 2, (Cell(row, at + 1) + Cell(row, at + 3)) / 2);
                // The table counts y from the other edge than the picture does, hence the flip: on
                // a sheet 256 high, y = 10 is row 245. The pixel in the middle of each frame has
                // to be fully opaque.
                Assert.Equal(1, sheet[x, sheet.Height - 1 - y].A);
            }
        }

        // The table keeps its numbers as strings, so GetInt32 would throw here.
        static int Cell(JsonElement row, int i) => int.Parse(row[i].GetString()!);
    }

    [Fact]
    public void Dialogs_have_all_the_pictures_and_texts_that_their_controls_name()
    {
        foreach (var file in Directory.GetFiles(Resource("LegacyUi"), "*.json"))
        {
            var dialog = JsonDocument.Parse(File.ReadAllBytes(file)).RootElement;
            var sheet = Read(Path.ChangeExtension(file, ".png"));
            var texts = dialog.GetProperty("texts").EnumerateArray().Select(text => Int(text, "id")).ToHashSet();
            // The key is spelled just as controls write it, spaces and brackets included, for
            // example "( 1 0 0 32 32 )". Any change to this format breaks the lookup below.
            // ToDictionary also throws if two sprites have the same key.
            var pictures = dialog.GetProperty("sprites").EnumerateArray()
                .ToDictionary(s => $"( {Int(s, "atlas")} {Int(s, "x1")} {Int(s, "y1")} {Int(s, "x2")} {Int(s, "y2")} )");
            // u and v are the corner on the sheet, while x1 to y2 only give the size: u = 100, x1
            // = 10 and x2 = 42 end at 132, which has to be within the width.
            Assert.All(pictures.Values, s =>
                Assert.True(Int(s, "u") + Int(s, "x2") - Int(s, "x1") <= sheet.Width
                    && Int(s, "v") + Int(s, "y2") - Int(s, "y1") <= sheet.Height));
            foreach (var property in dialog.GetProperty("nodes").EnumerateArray()
                .SelectMany(node => node.GetProperty("props").EnumerateArray()))
            {
                var key = property.GetProperty("k").GetString()!;
                var value = property.GetProperty("v").GetString()!;
                if (key.EndsWith("IMAGE", StringComparison.Ordinal)) Assert.Contains(value, pictures.Keys);
                // Such a value may hold more than the text's id, so only the part before the first
                // space is parsed.
                if (key is "TEXT" or "BTNTEXT" or "TOOLTIPMSG") Assert.Contains(int.Parse(value.Split(' ')[0]), texts);
            }
        }
    }

    private static int Int(JsonElement of, string name) => of.GetProperty(name).GetInt32();

    private static Picture Read(string file) => Picture.Decode(File.ReadAllBytes(file))!;

    private string Resource(string path) => Path.Combine(sample.Packaged, "resources", path);

    private JsonElement Json(string path) => JsonDocument.Parse(File.ReadAllBytes(Resource(path))).RootElement;
}
