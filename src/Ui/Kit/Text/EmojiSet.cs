namespace VQ.UiKit;

/// <summary>The 70 small animated faces that players write as "&amp;" and two digits, 00 to 69.</summary>
public static class EmojiSet
{
    public const int Count = 70;
    private const int PickerColumns = 10;
    private const int MostFrames = 20;
    private const int FramesPerSecond = 6;
    private const string TableName = "image_emoji_icon";

    private static Face?[]? faces;
    private static bool asked;

    /// <param name="Frames">Parts of the picture, as fractions from its lower left, in the order in which they play.</param>
    public sealed record Face(Texture2D Texture, Rect[] Frames);

    /// <summary>Whether the faces are there; asking fetches them.</summary>
    public static bool Ready => faces != null || Build();

    /// <summary>Null for a number without a face, and while the set isn't ready.</summary>
    public static Face? Get(int index) => index is >= 0 and < Count && Ready ? faces![index] : null;

    /// <summary>The part of a face's picture to show now.</summary>
    public static Rect Frame(Face face) => face.Frames[(int)((long)(Clock.Unscaled * FramesPerSecond) % face.Frames.Length)];

    /// <summary>The face whose code begins at a place of a text, or -1.</summary>
    public static int CodeAt(string? text, int i)
    {
        if (text == null || i < 0 || i + 2 >= text.Length || text[i] != '&') return -1;
        if (!char.IsAsciiDigit(text[i + 1]) || !char.IsAsciiDigit(text[i + 2])) return -1;
        var code = (text[i + 1] - '0') * 10 + text[i + 2] - '0';
        return code < Count ? code : -1;
    }

    /// <summary>The grid from which a player picks a face.</summary>
    public static RectNode Picker(Node parent, float x, float y, float cell, Action<int> pick, bool background = true)
    {
        var picker = Ui.Box(Ui.Node(parent, "emoji picker"), x, y, PickerColumns * cell, Count / PickerColumns * cell);
        if (background) Ui.Stretch(Ui.Img(picker, "back", Color.Black.WithAlpha(0.75f), raycast: true).Rt, -2, -2, -2, -2);
        for (var n = 0; n < Count; n++)
        {
            var index = n;
            var image = Ui.Node(picker, "face " + n).Add<RawImage>();
            Ui.Box(image.Rt, n % PickerColumns * cell, n / PickerColumns * cell, cell, cell);
            image.Node.Add<Button>().Clicked += () => pick(index);
        }
        picker.Add<Filler>().Fill();
        return picker;
    }

    /// <summary>Makes the set from its table. False while the table is still on its way.</summary>
    public static bool Build()
    {
        if (Db.Get(TableName) is not { } table)
        {
            if (!asked) Boot.Run(Db.Load(TableName));
            asked = true;
            return false;
        }
        var found = new Face?[Count];
        foreach (var row in table.Rows)
        {
            var index = row.Int(0);
            var frames = Math.Min(row.Int(2), MostFrames);
            if (index is < 0 or >= Count || frames < 1 || found[index] != null) continue;
            if (Resources.Texture($"LegacyUi/Emoji{row.Int(1)}") is not { } picture) continue;
            found[index] = new Face(picture, [.. Enumerable.Range(0, frames).Select(k => Cut(row, 3 + 4 * k, picture))]);
        }
        faces = found;
        return true;
    }

    /// <summary>Forgets the faces, for tests.</summary>
    internal static void Reset()
    {
        faces = null;
        asked = false;
    }

    // The table counts pixels from the picture's upper left corner.
    private static Rect Cut(TableRow row, int column, Texture2D picture)
    {
        float left = row.Int(column), top = row.Int(column + 1), right = row.Int(column + 2), bottom = row.Int(column + 3);
        return new Rect(left / picture.Width, 1 - bottom / picture.Height, (right - left) / picture.Width, (bottom - top) / picture.Height);
    }

    /// <summary>Fills the cells with the faces, which may load after the picker has opened.</summary>
    private sealed class Filler : Component
    {
        public void Fill()
        {
            var ready = Ready;
            for (var n = 0; n < Count; n++)
            {
                var image = Node.Find("face " + n)!.Get<RawImage>()!;
                var face = Get(n);
                image.Color = face == null ? Color.Clear : Color.White;
                if (face != null)
                {
                    image.Picture = face.Texture;
                    image.Uv = face.Frames[0];
                }
            }
            Enabled = !ready;
        }

        protected override void OnFrame()
        {
            if (Ready) Fill();
        }
    }
}
