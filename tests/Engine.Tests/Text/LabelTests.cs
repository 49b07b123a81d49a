/*
 * Checks how a Label measures, breaks, places and draws its text. Add puts a label into a box on a
 * fresh page, or on one that the test hands over. The tests then change properties and read the
 * results with no frame between, so the label has to bring its layout up to date on reading.
 * CurrentMesh gives the label's own quads, four vertices each, and Canvas.Batch gives what reaches
 * the screen, in pixels. Expected heights come from the font's Ascent and Descent times the size.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class LabelTests : SceneTest
{
    private static readonly Font kanit = Resources.Font("Fonts/Kanit-Regular")!;

    [Fact]
    public void Measures_hold_at_once_and_grow_evenly_with_the_size()
    {
        var label = Add("เข้าสู่ระบบ Login", 300, 60, size: 10);
        var width = label.PreferredWidth;
        label.Size = 84;
        Assert.Equal(width * 8.4f, label.PreferredWidth, 0.01f);
        label.Text += "\nsecond";
        Assert.Equal(2 * 84 * (kanit.Ascent + kanit.Descent), label.PreferredHeight, 0.01f);

        // A box made to measure takes the text on one line.
        label.Text = "เข้าสู่ระบบ Login";
        label.Wraps = true;
        // The width is exactly what the text asks for, so the least rounding error in the
        // comparison would push a word onto a second line. The height of 10 sets no limit, as
        // CutsOff is not set.
        label.Rt.SizeDelta = new Vector2(label.PreferredWidth, 10);
        Assert.Equal(1, label.Lines.Length);
    }

    [Fact]
    public void Each_character_and_line_tells_its_place()
    {
        var label = Add("ab\nc", 100, 200, size: 20);
        var alignments = new[]
        {
            (TextAlign.UpperLeft, 0f, 0f),
            (TextAlign.MiddleCenter, 0.5f, 0.5f),
            (TextAlign.LowerRight, 1f, 1f),
            (TextAlign.UpperRight, 1f, 0f),
        };
        foreach (var (align, across, down) in alignments)
        {
            label.Align = align;
            // The text has four characters, yet places[4] is read below: one more entry stands
            // behind the last character. The \n at index 2 has an entry too, so the second line
            // begins at 3.
            var places = label.Characters;
            var lines = label.Lines;
            Assert.Equal([0, 3], new[] { lines[0].First, lines[1].First });
            Assert.Equal(places[0].X + places[0].Advance, places[1].X, 0.001f);
            // The node's pivot is its upper left corner.
            Assert.Equal((100 - places[0].Advance - places[1].Advance) * across, places[0].X, 0.001f);
            Assert.Equal((100 - places[3].Advance) * across, places[3].X, 0.001f);
            // Y runs upwards from the pivot, so tops inside the box are zero or negative.
            // LowerRight puts all the height that the two lines leave free above the first.
            Assert.Equal(-(200 - lines[0].Height - lines[1].Height) * down, lines[0].Top, 0.001f);
            Assert.Equal(lines[0].Top - lines[0].Height, lines[1].Top, 0.001f);
            Assert.Equal(lines[1].Top, places[3].Top);
            Assert.Equal(places[3].X + places[3].Advance, places[4].X, 0.001f);
        }
    }

    [Theory]
    [InlineData("น้ำที่ ปี\nนี้")]
    [InlineData("a\tb\u00a0c 武")]
    [InlineData("ok 😀!\u200b")]          // a pair and a silent character have their places too
    [InlineData("")]
    public void Every_character_but_blanks_has_one_quad_in_text_order_on_whole_pixels(string text)
    {
        var page = Page();
        page.Get<Canvas>()!.ScaleTo(new Vector2(1280, 720) / 1.37f, 1);
        var label = Add(text, 301.3f, 77.7f, 17, page);
        label.Align = TextAlign.MiddleCenter;
        var mesh = label.CurrentMesh();
        Assert.Equal(text.Count(c => !char.IsWhiteSpace(c)) * 4, mesh.VertexCount);

        var last = float.NegativeInfinity;
        for (var i = 0; i < mesh.VertexCount; i += 4)
        {
            Vector2 low = mesh.Vertices[i].Position, high = mesh.Vertices[i + 2].Position;
            Assert.True(high.X >= low.X);
            Assert.True(high.Y >= low.Y);
            // The order is checked only where it can be relied on: a new line starts again at the
            // left, a tone mark may stand left of what precedes it, and a quad without width has
            // no place to compare.
            if (high.X > low.X && !text.Contains('\n') && !text.Contains('้')) Assert.True(low.X > last);
            if (high.X > low.X) last = low.X;
        }
        foreach (var vertex in page.Get<Canvas>()!.Batch().Vertices)
            Assert.True((vertex.Position - new Vector2(MathF.Round(vertex.Position.X), MathF.Round(vertex.Position.Y))).Length() < 0.01f,
                $"{vertex.Position}");
    }

    [Fact]
    public void Text_that_does_not_fit_overflows_is_clipped_or_shrinks()
    {
        var label = Add("one two three four", 60, 50, size: 20);
        label.Wraps = true;
        Assert.Equal(4, label.Lines.Length);
        label.CutsOff = true;
        Assert.Equal(1, label.Lines.Length);
        Assert.Equal(3 * 4, label.CurrentMesh().VertexCount);

        label.BestFit = (6, 20);
        Assert.Equal(2, label.Lines.Length);
        var size = label.ShownSize;
        label.BestFit = (size + 1, size + 1);
        Assert.True(label.PreferredHeight > 50);

        label.Text = "unbreakable";
        label.BestFit = (6, 40);
        Assert.Equal(1, label.Lines.Length);
        // PreferredWidth goes by Size, here 20, and not by the size that BestFit picks, so it is
        // scaled by ShownSize / Size. The word must fit the 60 units and leave at most 10 of them
        // empty.
        Assert.InRange(label.ShownSize * label.PreferredWidth / label.Size, 50, 60);
    }

    [Fact]
    public void Rich_texts_show_their_marks_as_styles()
    {
        var label = Add("<color=#ff0000>ก<b>ข</b></color>ค<size=40>ง</size> a<b", 300, 60, size: 20);
        label.Rich = true;
        label.Color = Color.Hex(0x00FF00, 0.5f);
        var mesh = label.CurrentMesh();
        // Without the marks ก, ข, ค, ง, a, < and b are left, and a blank that has no quad. The
        // last <b is never closed and stays as text.
        Assert.Equal(7 * 4, mesh.VertexCount);
        // Alpha is the highest byte and red the lowest, so 0x800000FF is red at half strength. The
        // mark sets the hue, while the alpha stays the label's 0.5.
        Assert.Equal([0x800000FF, 0x800000FF, 0x8000FF00],
            new[] { mesh.Vertices[0].Color, mesh.Vertices[4].Color, mesh.Vertices[8].Color });
        Assert.Equal(40 * (kanit.Ascent + kanit.Descent), label.Lines[0].Height, 0.01f);
        label.Rich = false;
        Assert.Equal((label.Text.Length - 1) * 4, label.CurrentMesh().VertexCount);
    }

    [Fact]
    public void Outlines_and_shadows_lie_beneath_as_faint_as_the_text()
    {
        var label = Add("ก", 100, 40, size: 20);
        label.Color = Color.White.WithAlpha(0.5f);
        var outline = label.Node.Add<Outline>();
        outline.Color = Color.Black;
        outline.Distance = new Vector2(2, -2);
        var shadow = label.Node.Add<Shadow>();
        shadow.Color = Color.Black.WithAlpha(0.5f);
        shadow.Distance = new Vector2(1, -1);

        var vertices = label.CurrentMesh().Vertices;
        // The outline turns one quad into five, and the shadow, added after it, doubles all five.
        // Vertices 0 to 19 are the shadow's copies, 20 to 35 the outline's, and the last four are
        // the text, drawn on top.
        Assert.Equal(2 * 5 * 4, vertices.Length);
        var text = vertices[^4];
        Assert.Equal(Color.White.WithAlpha(0.5f).Packed, text.Color);
        Assert.Equal(0x80000000, vertices[^8].Color);
        Assert.Equal(new Vector2(2, 2), Vector2.Abs(vertices[^8].Position - text.Position));
        // Vertex 16 begins the shadow's copy of the text itself. Its alpha is 0.5 of the shadow
        // times 0.5 of the text: 0.25, or 0x40.
        Assert.Equal(0x40000000u, vertices[16].Color);
        Assert.Equal(text.Position + new Vector2(1, -1), vertices[16].Position);
    }

    [Fact]
    public void A_still_label_costs_nothing_and_a_new_scale_draws_it_again()
    {
        var page = Page();
        var label = Add("น้ำ Water", 100, 40, 20, page);
        var canvas = page.Get<Canvas>()!;
        // The first batch builds the mesh, so it has to come before the counter is read.
        canvas.Batch();
        var builds = UiStats.MeshBuilds;
        // The runtime takes a few bytes for itself now and then; what the label takes would show in every round.
        var bytes = Enumerable.Range(0, 3).Min(round =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 100; i++)
            {
                // The canvas must put its batch together again, but from the mesh that the label
                // already has.
                canvas.MarkDirty();
                canvas.Batch();
                _ = label.PreferredWidth + label.Lines.Length;
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Assert.Equal((builds, 0), (UiStats.MeshBuilds, bytes));

        label.Node.Scale = new Vector3(2);
        canvas.Batch();
        Assert.Equal(builds + 1, UiStats.MeshBuilds);
    }

    private static Label Add(string text, float width, float height, float size, RectNode? page = null)
    {
        var label = Box(page ?? Page(), "text", 10.4f, 20.6f, width, height).Add<Label>();
        label.Font = kanit;
        label.Text = text;
        label.Size = size;
        return label;
    }
}
