using System.Runtime.InteropServices;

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

    private readonly List<FloatingText> flying = [];
    private readonly float[] heights = new float[MostAtOnce]; // of the flying texts in this frame
    private readonly Stack<Label> idle = new();
    private RectNode node = null!;

    private readonly record struct Look(float Size, Color Color, float Seconds);

    private readonly record struct FloatingText(Label Label, Vector3 World, double Start, float Life, float Side, float Lift, bool Own)
    {
        public float Age => (float)(Clock.Unscaled - Start) / Life;

        public float Height => Lift + Age * Rise;
    }

    /// <param name="own">Whether the player caused it or is affected by it. These texts take the lowest line.</param>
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
        flying.Add(new FloatingText(label, world, Clock.Unscaled, look.Seconds, (flying.Count % 3 - 1) * Aside, FreeLine(world, own), own));
    }

    // Texts that appear at the same place and time are stacked, so that all can be read.
    private float FreeLine(Vector3 world, bool own)
    {
        var line = 0f;
        for (var i = 0; i < flying.Count; i++)
        {
            var other = flying[i];
            if (own && !other.Own) continue;    // KeepApart lifts it out of the way
            if (Vector3.Distance(other.World, world) >= SamePlace || Math.Abs(other.Height - line) >= Line - 1) continue;
            line = other.Height + Line;
            i = -1; // the new line may overlap a text that was already checked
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
            var text = flying[i];
            if (text.Age < 1 && camera != null)
            {
                Place(text, camera.ToScreen(text.World));
                continue;
            }
            text.Label.Node.Active = false;
            idle.Push(text.Label);
            flying.RemoveAt(i);
        }
    }

    // Texts that are shown for a shorter time rise faster, and push up those that they would overlap. The player's own texts push up
    // all others.
    private void KeepApart()
    {
        var texts = CollectionsMarshal.AsSpan(flying);
        for (var i = 0; i < texts.Length; i++) heights[i] = texts[i].Height;
        KeepApart(texts, ownFromOthers: false);
        KeepApart(texts, ownFromOthers: true);
    }

    // The newest texts are the lowest, so a text that was lifted is compared with those above it afterwards.
    private void KeepApart(Span<FloatingText> texts, bool ownFromOthers)
    {
        for (var i = texts.Length - 1; i >= 0; i--)
            for (var j = texts.Length - 1; j > i; j--)
            {
                if ((texts[i].Own != texts[j].Own) != ownFromOthers) continue;
                if (Math.Abs(heights[i] - heights[j]) >= Line) continue;
                if (Vector3.Distance(texts[i].World, texts[j].World) >= SamePlace) continue;
                var otherMoves = texts[i].Own != texts[j].Own ? texts[i].Own : heights[j] >= heights[i];
                if (otherMoves) LiftOver(heights[i], ref texts[j], ref heights[j]);
                else LiftOver(heights[j], ref texts[i], ref heights[i]);
            }
    }

    // When all lines are taken, texts overlap in the highest one.
    private static void LiftOver(float lower, ref FloatingText moved, ref float height)
    {
        var lift = Math.Min(moved.Lift + lower + Line - height, MostLift);
        height += lift - moved.Lift;
        if (lift != moved.Lift) moved = moved with { Lift = lift };
    }

    // The tint fades a text without building its mesh again.
    private void Place(in FloatingText text, Vector3 screen)
    {
        var behindCamera = screen.Z <= 0;
        text.Label.Tint = Color.White.WithAlpha(behindCamera ? 0 : Math.Min(1, (1 - text.Age) / (1 - FadesFrom)));
        if (!behindCamera)
            text.Label.Rt.Anchored = screen.AsVector2() / Root.Canvas.Factor + new Vector2(text.Side, Above + text.Height);
    }

    private LocalizedLabel NewLabel()
    {
        var label = Ui.Outline(Ui.Label(node, "", 26, Color.White, TextAlign.MiddleCenter), 1.5f);
        Ui.Place(label.Rt, Vector2.Zero, HudKit.Centre, Vector2.Zero, new Vector2(400, 50));
        return label;
    }
}
