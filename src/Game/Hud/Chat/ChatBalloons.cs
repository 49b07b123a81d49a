/*
 * Keeps the balloons in a list, oldest first, with at most one for a key. Show builds a balloon
 * and calls Follow, which removes those that are over, places the rest above their heads and then
 * moves overlapping ones apart. Translator hands out a function that can enlarge a balloon later
 * and prolong its time. All times are on the unscaled clock.
 */
namespace VQ.Game.Hud;

/// <summary>Speech balloons, one for each speaker. Each follows the speaker's head until its time is up.</summary>
internal sealed class ChatBalloons(Ui.Root root, Node layer)
{
    private const float FontSize = 14, LineHeight = 18, Padding = 10;
    private const float Narrowest = 30, Widest = 420;
    private const float AboveHead = 40; // clear of the name
    private const float Between = 10, HighestLift = 120; // two that stand over each other
    private const double TranslationSeconds = 3;

    private static readonly Color paper = Color.Bytes(247, 243, 225, 242);
    private static readonly Color translationInk = Color.Bytes(40, 70, 90);
    private static readonly Vector2 bottomCentre = new(0.5f, 0), topCentre = new(0.5f, 1);

    private readonly List<Balloon> live = [];

    public int Count => live.Count;

    public void Show(uint key, WorldPoint head, string[] lines, Color ink, float seconds)
    {
        var before = live.FindIndex(balloon => balloon.Key == key);
        if (before >= 0) Remove(before);

        var body = Ui.Img(layer, "balloon", paper, roundedSprite: true).Rt;
        var tail = Ui.Img(body, "balloon tail", paper).Rt;
        Ui.Place(tail, bottomCentre, new Vector2(0.5f), Vector2.Zero, new Vector2(8));
        // A square of 8 units, turned by 45 degrees on the bottom edge, so that its lower half
        // shows as a point.
        tail.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);
        var width = Narrowest;
        for (var i = 0; i < lines.Length; i++)
        {
            var label = Typed(body, lines[i], ink, TextAlign.MiddleCenter, wrap: false);
            EmojiText.On(label);
            label.Rt.Set(Vector2.UnitY, Vector2.One, topCentre, new Vector2(0, -Padding - LineHeight * i), new Vector2(0, LineHeight));
            width = Math.Max(width, label.PreferredWidth + 2 * Padding);
        }
        Ui.Place(body, Vector2.Zero, bottomCentre, Vector2.Zero,
            new Vector2(Math.Min(width, Widest), LineHeight * lines.Length + 2 * Padding));
        live.Add(new Balloon(key, body, head) { Until = Clock.Unscaled + seconds });
        // Places the new balloon at once instead of leaving it in the corner until the next call.
        Follow();
    }

    /// <summary>Returns a function that adds a translation to the speaker's present balloon, or null when there is none.</summary>
    public Action<string>? Translator(uint key) =>
        live.Find(balloon => balloon.Key == key) is { } spoken ? text => AddTranslation(spoken, text) : null;

    public void Clear()
    {
        while (live.Count > 0) Remove(live.Count - 1);
    }

    /// <summary>Called after the camera has moved, as the balloons would shake otherwise.</summary>
    public void Follow()
    {
        // Backwards, since Remove shifts the later entries down.
        for (var i = live.Count - 1; i >= 0; i--)
        {
            var balloon = live[i];
            // A missing camera or a head that can't be found ends a balloon early, just as its
            // time does.
            if (Clock.Unscaled >= balloon.Until || Camera.Main is not { } camera || !balloon.Head(out var head))
            {
                Remove(i);
                continue;
            }
            var point = camera.ToScreen(head);
            // Behind the camera it is only hidden, and may show again before its time is up.
            balloon.Body.Active = point.Z > 0;
            if (point.Z > 0) balloon.Body.Anchored = new Vector2(point.X, point.Y) / root.Rt.PixelsPerUnit + new Vector2(0, AboveHead);
        }
        // Starts when all are at their heads. The first stays there, and later ones are compared
        // with balloons that have already been moved.
        for (var i = 1; i < live.Count; i++) KeepClear(i);
    }

    // Moves the balloons of actors who stand close together apart, later ones above earlier ones. In a crowd some stay covered.
    private void KeepClear(int index)
    {
        var body = live[index].Body;
        // The lift is measured from the place at the head, so the limit holds for all moves
        // together. With four one-line balloons, 38 high, at Y 100, the second goes to 148 and the
        // third to 196. The fourth would need 244, a lift of 144, so it stays at 196 over the
        // third.
        var lowest = body.Anchored.Y;
        for (var i = 0; i < index; i++)
        {
            var other = live[i].Body;
            if (!body.Active || !other.Active || !Touch(body, other)) continue;
            var above = other.Anchored.Y + other.Height + Between;
            if (above - lowest <= HighestLift) body.Anchored = body.Anchored with { Y = above };
        }
    }

    /// <summary>
    /// Anchored is the middle of the bottom edge: half widths count across, whole heights upwards.
    /// Edges that just meet don't touch.
    /// </summary>
    private static bool Touch(RectNode one, RectNode other) =>
        Math.Abs(one.Anchored.X - other.Anchored.X) < (one.Width + other.Width) / 2
        && one.Anchored.Y < other.Anchored.Y + other.Height && other.Anchored.Y < one.Anchored.Y + one.Height;

    private static void AddTranslation(Balloon balloon, string text)
    {
        var body = balloon.Body;
        // A translation may come after its balloon has expired or been replaced, while the
        // function still holds the old one.
        if (!body.Alive || Clock.Unscaled >= balloon.Until) return;
        var label = Typed(body, text, translationInk, TextAlign.UpperCenter, wrap: true);
        var width = Math.Min(Widest, Math.Max(body.Width, label.PreferredWidth + 2 * Padding));
        var height = MathF.Ceiling(label.HeightAt(width - 16)) + 6;
        // Must precede the new size, as the offset uses the old height. For 38 it is -32 from the
        // top, just under the spoken lines, which hang from the top as well.
        Ui.Place(label.Rt, topCentre, topCentre, new Vector2(0, 6 - body.Height), new Vector2(width - 16, height));
        body.SizeDelta = new Vector2(width, body.Height + height);
        // Leaves at least three seconds to read it, and never shortens the time.
        balloon.Until = Math.Max(balloon.Until, Clock.Unscaled + TranslationSeconds);
    }

    private static LocalizedLabel Typed(Node body, string text, Color ink, TextAlign align, bool wrap)
    {
        var label = Ui.Label(body, "", FontSize, ink, align, wrap);
        LocalizedLabel.Preserve(label);
        label.Text = text;
        return label;
    }

    private void Remove(int index)
    {
        // The tail and the labels are children of the body and go with it.
        live[index].Body.Destroy();
        live.RemoveAt(index);
    }

    private sealed record Balloon(uint Key, RectNode Body, WorldPoint Head)
    {
        public double Until { get; set; }
    }
}
