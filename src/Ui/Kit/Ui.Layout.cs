namespace VQ.UiKit;

public static partial class Ui
{
    /// <summary>Centres a window of a fixed design in the room there is, and scales it to fit.</summary>
    public static void FitMenuWindow(RectNode window, float availableW, float availableH, float w, float h, float relativeSize = 1)
    {
        var factor = HandheldLayout && !HudLayout.WindowsHud ? 1f : 0.5f;
        var k = Math.Min(availableW / w, availableH / h) * Math.Min(1, factor * relativeSize);
        Box(window, (availableW - k * w) / 2, (availableH - k * h) / 2, w, h);
        window.Scale = new Vector3(k);
    }

    /// <summary>An area that shows a part of its content and scrolls. The caller fills the content and sets its height.</summary>
    /// <param name="step">Units for one step of the wheel.</param>
    public static ScrollView ScrollArea(Node parent, string name, Rect box, float step = 30)
    {
        var view = Box(Img(parent, name, Color.Clear, raycast: true).Rt, box.X, box.Y, box.Width, box.Height);
        view.Add<RectMask>();
        var scroll = view.Add<ScrollView>();
        scroll.Content = Box(Node(view, "content"), 0, 0, box.Width, box.Height);
        scroll.Sensitivity = step;
        return scroll;
    }

    /// <summary>Stacks rows from the top of a rectangle.</summary>
    public sealed class Column
    {
        private readonly RectNode parent;
        private readonly float width;
        private readonly float pad;

        public Column(RectNode parent, float width, float pad)
        {
            this.parent = parent;
            this.width = width;
            this.pad = pad;
            Y = pad;
        }

        /// <summary>Where the next row begins, down from the parent's top.</summary>
        public float Y { get; set; }

        public float InnerWidth => width - 2 * pad;

        /// <summary>Height of the content when its rows were added with a gap of 10.</summary>
        public float Total => Y + pad - 10;

        public RectNode Row(float height, float gap = 10) => Put(Node(parent, "row"), height, gap);

        public T Add<T>(T child, float height, float gap = 10) where T : Component
        {
            child.Node.SetParent(parent);
            Put(child.Rt, height, gap);
            return child;
        }

        public void Space(float h) => Y += h;

        private RectNode Put(RectNode row, float height, float gap)
        {
            Box(row, pad, Y, InnerWidth, height);
            Y += height + gap;
            return row;
        }
    }

    /// <summary>
    /// Places pictures as they were laid out on a page 720 units high. On wider screens the page grows, and what stood
    /// at its left, middle or right stays there.
    /// </summary>
    public sealed class Design
    {
        private const float PageHeight = 720;

        public Design(Node parent, float canvasWidth, float canvasHeight, float pageWidth = 1280)
        {
            PageWidth = pageWidth;
            Scale = Math.Min(1, Math.Min(canvasWidth / pageWidth, canvasHeight / PageHeight));
            Width = canvasWidth / Scale;
            Rt = Ui.Place(Node(parent, "design"), new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(Width, PageHeight));
            Rt.Scale = new Vector3(Scale, Scale, 1);
        }

        public RectNode Rt { get; }

        /// <summary>Width of the page after widening, in its own units.</summary>
        public float Width { get; }

        /// <summary>Width for which the page was laid out.</summary>
        public float PageWidth { get; }

        public float Scale { get; }

        public Rect Map(Rect place)
        {
            var centre = (place.X + place.Width / 2) / PageWidth;
            var x = centre < 0.4f ? place.X
                : centre > 0.6f ? Width - (PageWidth - place.X)
                : Width / 2 + (place.X - PageWidth / 2);
            return place with { X = x };
        }

        public Image? Put(string sprite, bool raycast = false) =>
            Skin.Place(sprite, out var place, out _) ? Put(sprite, place, raycast) : null;

        public Image? Put(string sprite, Rect place, bool raycast = false)
        {
            if (Piece(Rt, sprite, sprite, raycast) is not { } image) return null;
            At(image.Rt, place);
            return image;
        }

        public RectNode At(RectNode rt, Rect place)
        {
            rt.SetParent(Rt);
            var to = Map(place);
            return Box(rt, to.X, to.Y, to.Width, to.Height);
        }
    }
}
