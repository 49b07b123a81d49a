/*
 * Moves small images round the edge of a tile, one lap in 2.8 seconds. Attach builds the marker,
 * which carries the component; BuildTail then adds the tail and sparks to the tile itself and sets
 * cell, which Draw needs. Draw turns the time into a distance along the path, and OnEdge turns
 * that, and shorter distances for what follows, into points.
 */
namespace VQ.Game.Effects;

/// <summary>An orb with a comet's tail that runs round the tile whose reward can be claimed. It exists as long as the tile.</summary>
public sealed class CheckInOrb : Component
{
    private const double Lap = 2.8;     // seconds
    private const float Inset = 2;

    private static readonly Vector2 upperLeft = new(0, 1), middle = new(0.5f);

    private readonly RectNode[] tail = new RectNode[10];
    private readonly RectNode[] sparks = new RectNode[4];
    private RectNode cell = null!;

    public static CheckInOrb Attach(RectNode tile)
    {
        var marker = Mote(tile, "available reward", Color.Bytes(255, 179, 47, 68), 10, round: true);
        var gold = Ui.Stretch(Mote(marker, "gold", Color.Bytes(255, 194, 67), 0, round: true), 2, 2, 2, 2);
        Ui.Box(Mote(gold, "glint", Color.Bytes(255, 249, 201), 0, round: true), 1, 1, 2.5f, 2.5f);
        var orb = marker.Add<CheckInOrb>();
        orb.BuildTail(tile);
        // The tail was added to the tile after the marker and would otherwise cover it.
        marker.ToFront();
        orb.Draw(Clock.Unscaled);
        return orb;
    }

    /// <summary>The point so far along a path that runs clockwise from the tile's upper left corner, a little inside its edges.</summary>
    public static Vector2 OnEdge(float w, float h, float distance)
    {
        var round = 2 * w + 2 * h;
        // Brings a distance into one lap, even a negative one, as the tail has at the start of a
        // lap. With w = 100 and h = 50, -10 becomes 290, on the left edge at (0, -10), or (2, -12)
        // with the inset.
        var d = (distance % round + round) % round;
        var point = d < w ? new Vector2(d, 0)
            : d < w + h ? new Vector2(w, w - d)
            : d < 2 * w + h ? new Vector2(2 * w + h - d, -h)
            : new Vector2(0, d - round);
        return point + new Vector2(Inset, -Inset);
    }

    public void Draw(double time)
    {
        // At least 1, so that the path has a length even while the tile has no size.
        var w = Math.Max(cell.Width - 2 * Inset, 1);
        var h = Math.Max(cell.Height - 2 * Inset, 1);
        // At 7 seconds 2.5 laps are done, so phase is 0.5 and head is w + h, the lower right
        // corner.
        var phase = (float)(time / Lap % 1);
        var head = (2 * w + 2 * h) * phase;
        Rt.Anchored = OnEdge(w, h, head);
        for (var i = 0; i < tail.Length; i++) tail[i].Anchored = OnEdge(w, h, head - 1.85f * (i + 1));
        for (var i = 0; i < sparks.Length; i++)
        {
            // They bob across the path three times a lap.
            var distance = head - 11 - 5 * i;
            var place = OnEdge(w, h, distance);
            var way = place - OnEdge(w, h, distance - 1);
            var bob = MathF.Sin(phase * MathF.Tau * 3 + 2.3f * i);
            // way is the last step along the path, and the direction used here, at right angles to
            // it, points into the tile. As bob runs from -1 to 1, a sparkle stays 0.4 to 2.4
            // inside the path.
            sparks[i].Anchored = place - new Vector3(-way.Y, way.X, 0).Unit().AsVector2() * (bob + 1.4f);
            // From 0.15 nearest the path to 1 furthest from it.
            sparks[i].Scale = new Vector3((0.5f * bob + 0.5f) * 0.85f + 0.15f);
        }
    }

    protected override void OnFrame() => Draw(Clock.Unscaled);

    private static RectNode Mote(RectNode tile, string name, Color color, float size, bool round)
    {
        var mote = Ui.Place(Ui.Node(tile, name), upperLeft, middle, Vector2.Zero, new Vector2(size));
        var image = mote.Add<MovingImage>();
        image.Color = color;
        image.Sprite = round ? Ui.Circle : null;
        image.TakesHits = false;
        return mote;
    }

    private void BuildTail(RectNode tile)
    {
        cell = tile;
        for (var i = 0; i < tail.Length; i++)
        {
            // Falls from 1 to 0.1 along the tail, so the size goes from 5.4 to 1.44 and the alpha
            // from 0.77 to 0.185.
            var near = 1 - (float)i / tail.Length;
            tail[i] = Mote(tile, "comet tail",
                new Color(1, 0.54f + 0.23f * near, 0.12f, 0.12f + 0.65f * near), 1 + 4.4f * near, round: true);
        }
        for (var i = 0; i < sparks.Length; i++)
        {
            sparks[i] = Mote(tile, "comet sparkle", i % 2 == 0 ? Color.Bytes(115, 225, 255) : Color.Bytes(211, 154, 255), 3, round: false);
            sparks[i].Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);
        }
    }

    // On whole pixels something so small would jerk and change its shape.
    internal sealed class MovingImage : Image
    {
        public override PixelFit Fit => PixelFit.None;
    }
}
