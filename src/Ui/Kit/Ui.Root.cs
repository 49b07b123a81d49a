namespace VQ.UiKit;

/// <summary>
/// The factory of the interface: windows are built in code, top to bottom, from its palette and builders. Sizes are
/// reference units: the screen's short side spans 720 of them at 100 percent, and more only in a desktop's window that is nearly square.
/// </summary>
public static partial class Ui
{
    /// <summary>The layout for small screens held in the hand.</summary>
    public static bool HandheldLayout => AppInfo.Mobile || handheldTest;

    private static readonly bool handheldTest = StartOptions.Has("-vqauto") && StartOptions.Has("-vqtesthandheld");

    /// <summary>The interface's font; the system's own stands in for it.</summary>
    public static Font Font => Resources.Font("Fonts/Kanit-Regular") ?? Font.BuiltIn;

    /// <summary>Makes the canvas that a window is built in. Higher orders are drawn above.</summary>
    public static Root CreateRoot(string name, int sortingOrder)
    {
        Resources.Font("Fonts/VqSigns"); // arrows, ticks and shapes, for texts in the other fonts
        var node = new RectNode(name, Boot.Root);
        var root = new Root(node, node.Add<Canvas>()) { Gameplay = name is not ("Front UI" or "Front backdrop") };
        root.Canvas.Order = sortingOrder;
        root.Refresh();
        return root;
    }

    /// <summary>Whether something of the interface that takes hits lies at a point of the screen.</summary>
    public static bool PointerOverUi(Vector2 screen) => UiEvents.HitTest(screen) != null;

    /// <summary>A window's canvas. Windows call <see cref="Refresh"/> in every step and rebuild when it says so.</summary>
    public sealed class Root(RectNode rt, Canvas canvas)
    {
        public const int MaxPercent = 150;
        public const int MinPercent = 50;
        private const float ShortSide = 720;
        private const float LeastDesktopWidth = 960; // of a 4:3 screen
        private const float TallDesktop = 1.3f; // height by width: half of a screen is wider

        private static readonly int testPercent = ReadTestPercent();
        private (int Width, int Height, int Percent, string Language) last;

        public static int DefaultPercent => HudLayout.HandheldPc ? MaxPercent : 100;

        /// <summary>Size of the interface in percent, as the player chose it.</summary>
        public static int Percent =>
            Math.Clamp(testPercent >= 1 ? testPercent : Settings.Int("vq.interface.percent", DefaultPercent), MinPercent, MaxPercent);

        public Node Go => rt;

        public RectNode Rt => rt;

        public Canvas Canvas => canvas;

        /// <summary>
        /// The screen is taller than wide. A desktop's window must be as tall as a tablet: on half of a screen it has the layout of a
        /// 4:3 screen, and shows more of the world.
        /// </summary>
        public static bool TallScreen => Screen.Height > Screen.Width * (HudLayout.WindowsHud ? TallDesktop : 1);

        /// <summary>It has the layout for a <see cref="TallScreen"/>.</summary>
        public bool Portrait { get; private set; }

        public float Width { get; private set; }

        public float Height { get; private set; }

        /// <summary>The height that HUD and windows grow with; on a desktop, at most that of a 5:4 screen.</summary>
        public float LayoutHeight { get; private set; }

        /// <summary>Whether the player's size of the interface applies.</summary>
        public bool Gameplay { get; set; }

        /// <summary>
        /// Follows the screen and the player's settings. True when the layout has to be built again, also for another language: names
        /// were translated when they were written, and texts have other lengths.
        /// </summary>
        public bool Refresh()
        {
            // The screens before the world follow the language by themselves, and keep the keyboard.
            var now = (Screen.Width, Screen.Height, Gameplay ? Percent : 100, Gameplay ? GameLanguage.Current : "");
            if (now == last) return false;
            last = now;
            var (width, height, percent, _) = now;
            Portrait = TallScreen;
            var wide = HudLayout.WindowsHud && !Portrait;
            var least = new Vector2(wide ? LeastDesktopWidth : ShortSide, ShortSide) * (100f / percent);
            var (byWidth, byHeight) = (width / least.X, height / least.Y);
            canvas.ScaleTo(least, byWidth < byHeight ? 0 : 1);
            var scale = Math.Min(byWidth, byHeight);
            Width = width / scale;
            Height = height / scale;
            LayoutHeight = wide ? Math.Min(Height, Width * 4 / 5) : Height;
            return true;
        }

        /// <summary>Instead of <see cref="Refresh"/>: a unit is one pixel, times the display's scaling.</summary>
        public void FitPixels()
        {
            var now = (Screen.Width, Screen.Height, (int)(100 * Screen.Scaling), "");
            if (now == last) return;
            last = now;
            canvas.ScaleTo(new Vector2(Screen.Width, Screen.Height) / Screen.Scaling, 1);
        }

        private static int ReadTestPercent() =>
            StartOptions.Has("-vqauto") ? CellNumber.Int(StartOptions.Value("-vquipercent")) : 0;
    }
}
