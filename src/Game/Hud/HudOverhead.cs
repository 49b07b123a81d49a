using VQ.Actors;
using VQ.Game.Sync;
using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>Draws what hangs in the world above people: their names, and the texts that rise from them and fade.</summary>
internal sealed class HudOverhead : Component
{
    private const float NameSize = 16, NameLine = 24, Far = 60;         // units; metres from the camera
    private const float Lasts = 1.1f, Rise = 0.9f;          // seconds; metres
    private const float OneHead = 0.6f, Aside = 0.8f;       // metres
    private static readonly Color[] colors =
        [Color.White, Ui.Gold, Ui.Bad, Ui.Good, Ui.ExpColor, Ui.TextDim, Ui.Gold, Color.Bytes(120, 170, 255)];       // by FloatKind

    private readonly Dictionary<ActorBase, NameStyle> names = [];
    private readonly List<(Vector3 From, string Text, FloatKind Kind, double Born, int Side)> rising = [];
    private readonly List<Label> labels = [];
    private int shown;

    public Ui.Root Root { get; set; } = null!;

    /// <summary>After the world camera.</summary>
    public override int LateOrder => -4;

    /// <summary>What rises from one head soon after something else makes way to one side, then to the other.</summary>
    public void Float(Vector3 from, string text, FloatKind kind)
    {
        var before = 0;
        foreach (var other in rising)
            if (Vector3.DistanceSquared(other.From, from) < OneHead * OneHead) before++;
        rising.Add((from, text, kind, Clock.Unscaled, (before + 1) % 3 - 1));
    }

    protected override void OnLate()
    {
        shown = 0;
        if (Camera.Main is { } camera) ShowAll(camera);
        for (var i = shown; i < labels.Count; i++) labels[i].Node.Active = false;
    }

    // With its people, a whole map would stay in memory.
    protected override void OnDisabled() => names.Clear();

    private void ShowAll(Camera camera)
    {
        GameSystems.I?.WorldView?.NameStyles(names);
        foreach (var (actor, style) in names)
            if (style.Show && actor is { ShowLabel: true, Alive: true, Node.ActiveInTree: true })
                Show(camera, actor.Root.WorldPosition + new Vector3(0, actor.LabelHeightM, 0), actor.DisplayName, NameSize, style.Color);
        rising.RemoveAll(static text => Clock.Unscaled - text.Born > Lasts);
        var right = Vector3.Transform(Vector3.UnitX, camera.Node.WorldRotation);
        foreach (var (from, text, kind, born, side) in rising)
        {
            var age = (float)(Clock.Unscaled - born) / Lasts;
            var way = 1 - (1 - age) * (1 - age);        // fast at first, then slower
            Show(camera, from + new Vector3(0, Rise * way, 0) + right * (side * Aside * way), text, kind == FloatKind.Critical ? 34 : 25, colors[(int)kind].WithAlpha(Math.Min(1, 3 * (1 - age))), NameLine);
        }
    }

    private void Show(Camera camera, Vector3 at, string text, float size, Color color, float lift = 0)
    {
        var place = camera.ToScreen(at);
        if (place.Z is <= 0 or > Far) return;
        if (shown == labels.Count) labels.Add(NewLabel());
        var label = labels[shown++];
        label.Node.Active = true;
        (label.Text, label.Size, label.Color) = (text, size, color);
        label.Rt.Set(Vector2.Zero, Vector2.Zero, new Vector2(0.5f, 0), place.AsVector2() / Root.Canvas.Factor + new Vector2(0, lift), new Vector2(300, 2 * size));
    }

    private LocalizedLabel NewLabel()
    {
        var label = Ui.Outline(Ui.Label(Node, "", NameSize, Color.White, TextAlign.LowerCenter), 1);
        LocalizedLabel.Preserve(label);
        return label;
    }
}
