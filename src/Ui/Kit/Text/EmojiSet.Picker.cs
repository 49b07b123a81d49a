/*
 * Builds a grid of clickable cells whose pictures may arrive later. Picker creates the cells and
 * calls Fill at once; while the set is loading, Filler stays enabled and checks Ready on each
 * frame. Fill finds the cells by the node names that Picker gave them.
 */
namespace VQ.UiKit;

public static partial class EmojiSet
{
    private const int Columns = 10;

    /// <summary>The grid from which a player picks a face.</summary>
    public static RectNode Picker(Node parent, float x, float y, float cell, Action<int> pick, bool background = true)
    {
        var picker = Ui.Box(Ui.Node(parent, "emoji picker"), x, y, Columns * cell, Count / Columns * cell);
        if (background) Ui.Stretch(Ui.Img(picker, "back", Color.Black.WithAlpha(0.75f), raycast: true).Rt, -2, -2, -2, -2);
        for (var n = 0; n < Count; n++)
        {
            // A copy for each pass: the click handler would otherwise see n as it is after the
            // loop, which is Count.
            var index = n;
            var image = Ui.Node(picker, "face " + n).Add<RawImage>();
            Ui.Box(image.Rt, n % Columns * cell, n / Columns * cell, cell, cell);
            image.Node.Add<Button>().Clicked += () => pick(index);
        }
        picker.Add<Filler>().Fill();
        return picker;
    }

    /// <summary>Gives the cells their faces, which may come later than the picker.</summary>
    private sealed class Filler : Component
    {
        public void Fill()
        {
            // Read before the loop, so a set that becomes ready midway leaves the filler enabled
            // for one more full pass.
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
