namespace VQ.UiKit;

/// <summary>Shows the faces of a text: each code is hidden, and its picture is shown in its place.</summary>
public sealed class EmojiText : Component, IMeshModifier
{
    private readonly List<Spot> spots = [];
    private readonly List<RawImage> pictures = [];
    private Label? text;

    private readonly record struct Spot(int Face, Rect Box);

    /// <summary>Largest side of a face, as a multiple of the text's size.</summary>
    public float SizeFactor { get; set; } = 1.4f;

    /// <summary>Faces that are seen now.</summary>
    public int Shown { get; private set; }

    /// <summary>After <see cref="FitText"/>, which may still shrink the text.</summary>
    public override int LateOrder => 1;

    public static EmojiText? On(Label? text) => text?.Node.GetOrAdd<EmojiText>();

    /// <summary>Makes the glyphs under the faces transparent, with their outlines and shadows.</summary>
    public void Modify(UiMesh mesh)
    {
        FindSpots();
        var vertices = mesh.Vertices;
        for (var quad = 0; spots.Count > 0 && quad + 3 < vertices.Length; quad += 4)
        {
            var corners = vertices.Slice(quad, 4);
            if (!IsUnderFace((corners[0].Position + corners[1].Position + corners[2].Position + corners[3].Position) / 4)) continue;
            foreach (ref var corner in corners) corner.Color &= 0x00FFFFFF;
        }
    }

    protected override void OnLate()
    {
        FindSpots();
        Shown = 0;
        for (var i = 0; i < Math.Max(spots.Count, pictures.Count); i++)
        {
            if (i == pictures.Count) pictures.Add(NewPicture());
            var face = i < spots.Count ? EmojiSet.Get(spots[i].Face) : null;
            pictures[i].Enabled = face != null;
            if (face == null) continue;
            Shown++;
            pictures[i].Picture = face.Texture;
            pictures[i].Uv = EmojiSet.Frame(face);
            var side = Math.Min(SizeFactor * text!.ShownSize, spots[i].Box.Width);
            Ui.Place(pictures[i].Rt, Rt.Pivot, new Vector2(0.5f), spots[i].Box.Center, new Vector2(side));
        }
    }

    protected override void OnEnabled() => Rt.Graphic?.MarkDirty();

    protected override void OnDisabled()
    {
        Rt.Graphic?.MarkDirty();
        foreach (var picture in pictures) picture.Enabled = false;
        Shown = 0;
    }

    private void FindSpots()
    {
        spots.Clear();
        text ??= Node.Get<Label>();
        if (text == null || !text.Text.Contains('&')) return;
        var characters = text.Characters;
        var lines = text.Lines;
        var line = 0;
        // The last place is that of the caret behind the text.
        for (var i = 0; i + 3 < characters.Length; i++)
        {
            var face = EmojiSet.CodeAt(text.Text, i);
            if (face < 0) continue;
            while (line + 1 < lines.Length && lines[line + 1].First <= i) line++;
            var (first, last) = (characters[i], characters[i + 2]);
            var box = Rect.FromEdges(first.X, lines[line].Top - lines[line].Height, last.X + last.Advance, lines[line].Top);
            // A code that was broken over two lines stays a text.
            if (last.Top == first.Top) spots.Add(new Spot(face, box));
            i += 2;
        }
    }

    private bool IsUnderFace(Vector2 glyph)
    {
        foreach (var spot in spots)
            if (glyph.X >= spot.Box.X - 1 && glyph.X <= spot.Box.Right + 1 && glyph.Y >= spot.Box.Y - 2 && glyph.Y <= spot.Box.Top + 2)
                return true;
        return false;
    }

    private RawImage NewPicture()
    {
        var picture = Ui.Node(Node, "emoji").Add<RawImage>();
        picture.TakesHits = false;
        return picture;
    }
}
