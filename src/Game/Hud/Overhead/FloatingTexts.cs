namespace VQ.Game.Hud;

/// <summary>The numbers and words that rise from a point of the world and fade.</summary>
internal sealed class FloatingTexts(HudUxel hud) : HudPanel(hud)
{
    private const float Above = 38, Rise = 90, Aside = 22, Line = 24;
    private const float MostLift = 6 * Line;    // a higher number would leave the screen
    private const float SamePlace = 0.5f;       // m
    private const int MostAtOnce = 200, MostOfOthers = 150;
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
    private readonly Stack<Label> idle = new();
    private RectNode node = null!;

    private readonly record struct Look(float Size, Color Color, float Seconds);

    private readonly record struct Floater(Label Text, Vector3 World, double Start, float Life, float Side, float Lift, bool Own)
    {
        public float Age => (float)(Clock.Unscaled - Start) / Life;

        public float Height => Lift + Age * Rise;
    }

    /// <param name="own">It concerns the player, whose numbers take the lowest line.</param>
    public void Add(Vector3 world, string text, FloatKind kind, bool own)
    {
        if (!Hud.Shown || flying.Count >= (own ? MostAtOnce : MostOfOthers)) return;
        var look = looks[(uint)kind < looks.Length ? (int)kind : 0];
        if (!idle.TryPop(out var label)) label = NewLabel();
        label.Node.Active = true;
        label.Tint = Color.Clear;       // until it has its place
        label.Size = look.Size;
        label.Color = look.Color;
        label.Text = text;
        flying.Add(new Floater(label, world, Clock.Unscaled, look.Seconds, (flying.Count % 3 - 1) * Aside, FreeLine(world, own), own));
    }

    // What several texts of one moment say can be read only one above the other.
    private float FreeLine(Vector3 world, bool own)
    {
        var line = own ? 0 : Line;
        for (var i = 0; i < flying.Count; i++)
        {
            var other = flying[i];
            if (own && !other.Own) continue;    // KeepApart lifts it out of the way
            if (Vector3.Distance(other.World, world) >= SamePlace || Math.Abs(other.Height - line) >= Line - 1) continue;
            line = other.Height + Line;
            i = -1; // up there it may have met one that it was clear of
        }
        return Math.Min(line, MostLift);
    }

    public override void Build()
    {
        flying.Clear();
        idle.Clear();
        node = HudKit.Overlay(Layer, "floaters", HudOrder.Overhead);
    }

    public override void Late()
    {
        if (flying.Count == 0) return;
        KeepApart();
        var camera = Camera.Main;
        for (var i = flying.Count - 1; i >= 0; i--)
        {
            var floater = flying[i];
            if (floater.Age < 1 && camera != null)
            {
                Place(floater, camera.ToScreen(floater.World));
                continue;
            }
            floater.Text.Node.Active = false;
            idle.Push(floater.Text);
            flying.RemoveAt(i);
        }
    }

    // What lives shorter rises faster: it pushes up what it would run over. The player's own numbers push up all others.
    private void KeepApart()
    {
        for (var i = 0; i < flying.Count; i++)
            for (var j = i + 1; j < flying.Count; j++)
            {
                var (one, other) = (flying[i], flying[j]);
                if (Math.Abs(one.Height - other.Height) >= Line || Vector3.Distance(one.World, other.World) >= SamePlace) continue;
                var otherMoves = one.Own != other.Own ? one.Own : other.Height >= one.Height;
                if (otherMoves) flying[j] = LiftOver(one, other);
                else flying[i] = LiftOver(other, one);
            }
    }

    // Once all lines are taken, numbers overlap in the highest.
    private static Floater LiftOver(in Floater lower, in Floater moved) =>
        moved with { Lift = Math.Min(moved.Lift + lower.Height + Line - moved.Height, MostLift) };

    // The tint fades a text without building its mesh again.
    private void Place(in Floater floater, Vector3 screen)
    {
        var behindCamera = screen.Z <= 0;
        floater.Text.Tint = Color.White.WithAlpha(behindCamera ? 0 : Math.Min(1, (1 - floater.Age) / (1 - FadesFrom)));
        if (!behindCamera)
            floater.Text.Rt.Anchored = screen.AsVector2() / Root.Canvas.Factor + new Vector2(floater.Side, Above + floater.Height);
    }

    private LocalizedLabel NewLabel()
    {
        var label = Ui.Outline(Ui.Label(node, "", 26, Color.White, TextAlign.MiddleCenter), 1.5f);
        Ui.Place(label.Rt, Vector2.Zero, HudKit.Centre, Vector2.Zero, new Vector2(400, 50));
        return label;
    }
}
