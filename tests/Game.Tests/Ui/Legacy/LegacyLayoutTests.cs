/*
 * Checks how packaged dialog documents are read: the parsing of number lists, the lookup of
 * controls and their properties, the cutting of pictures from the atlas, and grids. Documents are
 * written under a name with TestDialog and read back through LegacyLayout.Load. Loaded layouts are
 * remembered by name, so every document a test writes needs a name of its own.
 */
namespace VQ.Game.Tests;

public sealed class LegacyLayoutTests : UiTest
{
    /// <summary>
    /// Parentheses only separate and needn't match. What isn't a finite number is left out, not
    /// read as 0, so the numbers after it move up.
    /// </summary>
    [Theory]
    [InlineData("( 0 522 988 745 1020 )", new float[] { 0, 522, 988, 745, 1020 })]
    [InlineData("(1.5\t-2)(1e2", new float[] { 1.5f, -2, 100 })]
    [InlineData("7 seven 1,000 NaN 8", new float[] { 7, 8 })]
    [InlineData("", new float[0])]
    [InlineData(null, new float[0])]
    public void Numbers_stand_between_blanks_and_parentheses(string? value, float[] numbers) =>
        Assert.Equal(numbers, LegacyLayout.Numbers(value));

    [Fact]
    public void A_document_answers_by_control_and_key()
    {
        var dialog = new TestDialog("POINT 10 20 300 200").Text(7, "ใหม่");
        var first = dialog.Add("STATIC", 0, "ID A", "POINT 5 6", "ADDSTRING one", "ADDSTRING two");
        dialog.Add("STATIC", first, "ID A", "POINT 2999.9 10 20 20");
        var parked = dialog.Add("BTN", 0, "ID B", "POINT 10 3000 20 20");
        var layout = dialog.Load();

        // Find respects case and returns the first match, or -1. The other lookups accept that -1
        // and answer null or an empty rectangle, so callers needn't check it.
        Assert.Equal((4, first, -1, -1), (layout.Count, layout.Find("A"), layout.Find("a"), layout.Find("C")));
        Assert.Equal(("one", null, null), (layout.Get(first, "ADDSTRING"), layout.Get(first, "TEXT"), layout.Get(-1, "ID")));
        Assert.Equal(["one", "two"], layout.All(first, "ADDSTRING"));
        Assert.Equal((new Rect(5, 6, 0, 0), default(Rect)), (layout.Point(first), layout.Point(-1)));
        // A control is parked from 3000 on in either direction; 2999.9 is still on the dialog.
        Assert.Equal((false, true), (layout.Hidden(first + 1), layout.Hidden(parked)));
        // Only direct children are listed, so the nested second "A" is missing.
        Assert.Equal([first, parked], layout.Children(0));
        Assert.Equal([parked], layout.Children(0, "BTN"));
        Assert.Equal(("ใหม่", ""), (layout.Text(7), layout.Text(8)));
        Assert.Same(layout, LegacyLayout.Load(dialog.Name));
    }

    /// <summary>
    /// The value holds atlas, left, top, right and bottom; a sixth number is ignored. With u = 2
    /// and a width of 3 the cut runs from 2.5 to 4.5. Y is turned over, as v = 4 counts from the
    /// top: 1 - (4 + 8 - 0.5) / 32.
    /// </summary>
    [Theory]
    [InlineData("( 0 0 0 3 8 )", 0, 2.5f, 2)]
    [InlineData("0 0 0 3 8 99", 1, 3.5f, 1)]     // one more pixel at its left that isn't shown
    [InlineData("( 0 0 0 1 8 )", 0, 2.5f, 0)]    // half a pixel off both sides leaves nothing
    public void Pictures_are_cut_half_a_pixel_inside_their_edges(string value, int edges, float x, float width)
    {
        var pixelsWide = (int)LegacyLayout.Numbers(value)[3];
        var name = $"Cut{pixelsWide}{edges}";
        TestDialog.Write(name,
            $$"""{"nodes":[{"kind":"DLG"}],"sprites":[{"atlas":0,"x1":0,"y1":0,"x2":{{pixelsWide}},"y2":8,"u":2,"v":4,"e":{{edges}}}]}""",
            64, 32);
        var layout = LegacyLayout.Load(name)!;
        Assert.True(layout.Image(value, out var uv, out var size));
        Assert.Equal(new Rect(x / 64, 1 - 11.5f / 32, width / 64, 7f / 32), uv);
        // The size stays that of the whole picture; only the part taken from the atlas shrinks.
        Assert.Equal(new Vector2(pixelsWide, 8), size);
        // Four numbers are too few, and five that match no listed sprite fail as well.
        Assert.False(layout.Image("0 0 0 3", out _, out _));
        Assert.False(layout.Image("0 1 0 3 8", out _, out _));
    }

    [Theory]
    [InlineData("{\"nodes\":[]}")]
    [InlineData("{\"nodes\":[{\"kind\":null}]}")]
    [InlineData("{\"nodes\":[{\"kind\":\"DLG\"")]
    [LogsErrors("LegacyUi/Damaged")]
    public void A_damaged_document_is_as_good_as_none(string text)
    {
        // The three texts differ in length, which keeps their names apart.
        var name = "Damaged" + text.Length;
        TestDialog.Write(name, text);
        Assert.Null(LegacyLayout.Load(name));
        Assert.Null(LegacyLayout.Load("Nowhere"));
    }

    [Fact]
    public void Other_languages_have_pictures_of_their_own()
    {
        var dialog = new TestDialog();
        var thai = dialog.Load();
        // Only the picture of the other language is used: its document is empty, yet the layout
        // loads, with an atlas 32 wide.
        TestDialog.Write(dialog.Name + "_en", "", 32, 32);
        GameLanguage.Select("en");
        try
        {
            Assert.Equal((128, 32), (thai.Atlas.Width, LegacyLayout.Load(dialog.Name)!.Atlas.Width));
        }
        finally
        {
            GameLanguage.Select(GameLanguage.Thai);
        }
        // The Thai layout was kept while English was selected.
        Assert.Same(thai, LegacyLayout.Load(dialog.Name));
    }

    [Fact]
    public void Cells_of_a_grid_lie_between_its_borders()
    {
        Assert.Equal(new LegacyGrid(0, 0, 40, 40, 0, 0, 1, 1), LegacyGrid.Of(new TestDialog().Load(), 0));
        // X and Y are POINT plus the first two numbers of INITGRID, 10 + 4 and 20 + 6. The third
        // sets only the width of a cell; the height stays at 40.
        var grid = LegacyGrid.Of(new TestDialog("POINT 10 20 0 0", "INITGRID 4 6 32", "COLS 4", "ROWS 2").Load(), 0);
        Assert.Equal((14, 26, 32, 40, 8), (grid.X, grid.Y, grid.CellW, grid.CellH, grid.Count));
        // In four columns cell 5 is column 1 of row 1. A border precedes each cell, so two borders
        // and one cell lie before it in both directions.
        Assert.Equal(new Vector2(14 + 2 * 2 + 32, 26 + 2 * 2 + 32), (grid with { CellH = 32, BorderX = 2, BorderY = 2 }).Cell(5));
    }
}
