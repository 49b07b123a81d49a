/*
 * Shows short texts that rise from a point of the world and fade out. Add takes a label from idle,
 * or makes one, and puts it in flying with its start time. Late then places each text by its age,
 * and returns the label to idle once its life is over. Build must run before the first Add, since
 * new labels hang from the node that it creates.
 */
namespace VQ.Game.Hud;

/// <summary>The numbers and words that rise from a point of the world and fade.</summary>
internal sealed class Floaters(HudUxel hud) : HudPanel(hud)
{
    /// <summary>
    /// A text starts 38 above its point on the screen and climbs 90 more during its life, so one
    /// with a longer life rises more slowly.
    /// </summary>
    private const float Above = 38, Rise = 90, Aside = 22;
    private const int MostAtOnce = 200;
    private const float FadesFrom = 0.6f;       // of its life

    // By FloatKind.
    private static readonly Look[] looks =
    [
        new(26, Color.White, 1),
        new(36, Color.Bytes(255, 214, 64), 1),
        new(28, Color.Bytes(255, 92, 80), 1),
        new(26, Ui.Good, 1),
        new(22, Color.Bytes(190, 160, 255), 1.6f),
        new(24, Ui.TextDim, 1),
        new(28, Ui.Gold, 1.6f),
        new(22, Color.Bytes(110, 170, 255), 1),
    ];

    private readonly List<Floater> flying = [];
    /// <summary>
    /// Labels that were switched off and wait for reuse. A label is either here or in flying, not
    /// in both.
    /// </summary>
    private readonly Stack<Label> idle = new();
    private RectNode node = null!;

    private readonly record struct Look(float Size, Color Color, float Seconds);

    private readonly record struct Floater(Label Text, Vector3 World, double Start, float Life, float Side);

    public void Add(Vector3 world, string text, FloatKind kind)
    {
        // At the limit the new text is dropped and the ones in flight stay.
        if (!Hud.Shown || flying.Count >= MostAtOnce) return;
        // As a uint a negative kind becomes a huge number, so one comparison catches both ends.
        // Unknown kinds get the first look.
        var look = looks[(uint)kind < looks.Length ? (int)kind : 0];
        if (!idle.TryPop(out var label)) label = NewLabel();
        label.Node.Active = true;
        label.Tint = Color.Clear;       // until it has its place
        label.Size = look.Size;
        label.Color = look.Color;
        label.Text = text;
        // The remainder spreads texts sideways: with 0, 1 or 2 in flight the offset is -22, 0 or
        // 22, so texts added together overlap less.
        flying.Add(new Floater(label, world, Clock.Unscaled, look.Seconds, (flying.Count % 3 - 1) * Aside));
    }

    public override void Build()
    {
        // The labels hang from the previous node, which is replaced below, so neither list may
        // carry them over.
        flying.Clear();
        idle.Clear();
        node = HudKit.Overlay(Layer, "floaters", HudOrder.Overhead);
    }

    public override void Late()
    {
        if (flying.Count == 0) return;
        var camera = Camera.Main;
        // Runs backwards because RemoveAt moves the later texts down, and those have already been
        // handled.
        for (var i = flying.Count - 1; i >= 0; i--)
        {
            var floater = flying[i];
            var age = (float)(Clock.Unscaled - floater.Start) / floater.Life;
            // Without a camera there is no place on the screen, so the texts end early, whatever
            // their age.
            if (age < 1 && camera != null)
            {
                Place(floater, camera.ToScreen(floater.World), age);
                continue;
            }
            floater.Text.Node.Active = false;
            idle.Push(floater.Text);
            flying.RemoveAt(i);
        }
    }

    // The tint fades a text without building its mesh again.
    private void Place(in Floater floater, Vector3 screen, float age)
    {
        var behindCamera = screen.Z <= 0;
        // Opaque until age 0.6, then fading evenly: 0.8 gives 0.2 / 0.4 = 0.5. A text behind the
        // camera is only made transparent, so it reappears if the camera turns in time.
        floater.Text.Tint = Color.White.WithAlpha(behindCamera ? 0 : Math.Min(1, (1 - age) / (1 - FadesFrom)));
        if (!behindCamera)
            floater.Text.Rt.Anchored = screen.AsVector2() / Root.Canvas.Factor + new Vector2(floater.Side, Above + age * Rise);
    }

    private LocalizedLabel NewLabel()
    {
        var label = Ui.Outline(Ui.Label(node, "", 26, Color.White, TextAlign.MiddleCenter), 1.5f);
        Ui.Place(label.Rt, Vector2.Zero, HudKit.Centre, Vector2.Zero, new Vector2(400, 50));
        return label;
    }
}
