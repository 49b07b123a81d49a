/*
 * Shows one line of text over a picture for a second, brightening for 0.45 s and dimming for 0.55
 * s. Add drops a notice that comes while another is up, rather than queueing it; otherwise it
 * notes the start time and builds the nodes. Tick derives the opacity from that time and takes the
 * notice down at the end, or early on leaving the world.
 */
namespace VQ.UiKit;

/// <summary>A short notice that fades in and out above the player's bars, one at a time.</summary>
public sealed class LegacyFade : LegacyKit
{
    private const string Document = "JackFlash";
    private const string Back = "( 0 522 988 745 1020 )";
    private const double In = 0.45;
    private const double Out = 0.55;
    private const double Pause = 0.5;

    private static LegacyFade? i;
    private RectNode? win;
    private Group? group;
    private LocalizedLabel? text;
    /// <summary>
    /// Far enough back that the first notice passes the pause even at time 0.
    /// </summary>
    private double start = -10;

    public LegacyFade() : base("Legacy fade line", 12) { }

    public static bool Showing => i is { Alive: true, win: not null };

    public static string ShownText => Showing ? i!.text!.Text : "";

    public static LegacyFade Get() => GetOrCreate(ref i);

    /// <summary>Shows a notice in yellow, unless another one is still seen.</summary>
    public static void Add(string text) => Add(text, new Color(1, 1, 0));

    public static void Add(string text, Color color)
    {
        if (text.Length == 0 || LegacyLayout.Load(Document) is not { } layout) return;
        var fade = Get();
        // A full run outlasts the pause, which therefore matters only after a notice was taken
        // down early.
        if (fade.win != null || Clock.Unscaled - fade.start < Pause) return;
        fade.start = Clock.Unscaled;
        fade.Build(layout, text, color);
    }

    protected override void Tick()
    {
        if (win == null) return;
        var time = Clock.Unscaled - start;
        // Opacity is 0.5 at 0.225 s, 1 at 0.45 s and 0.5 again at 0.725 s.
        if (!InWorld() || time > In + Out) Destroy(ref win);
        else group!.Alpha = (float)(time < In ? time / In : 1 - (time - In) / Out);
    }

    private void Build(LegacyLayout layout, string words, Color color)
    {
        var s = Scale(1024, 768);
        win = Ui.Node(Root.Rt, "JACKFLASH");
        // Centres a 1024 x 768 area on the root. Only the position is multiplied by s, since the
        // node's own scale enlarges the size.
        Ui.Box(win, 397 * s + (Root.Width - 1024 * s) / 2, 564 * s + (Root.Height - 768 * s) / 2, 223, 32);
        win.Scale = new Vector3(s);
        group = win.Add<Group>();
        group.Alpha = 0;
        group.BlocksHits = false;
        group.TakesInput = false;
        layout.Picture(win, Back, 0, 0, "back");
        text = LegacyLayout.Label(win, words, -50, 10, 320, 18, color, LegacyAlign.Centre);
    }
}
