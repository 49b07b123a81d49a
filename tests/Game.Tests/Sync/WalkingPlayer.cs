using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>
/// Runs a friend's hero from corner to corner, and tells the server each leg as it begins. The hero stops half-way along the last.
/// </summary>
internal sealed class WalkingPlayer
{
    private const float Speed = 400;    // cm a second

    private readonly GameClient game;
    private readonly Vector2[] corners;
    private int leg;
    private double last = Clock.Real;

    public WalkingPlayer(GameClient game, COMPRESSEDPOS start, (int X, int Z)[] way)
    {
        this.game = game;
        At = new(start.wx, start.wz);
        corners = [.. way.Select(corner => At + new Vector2(corner.X, corner.Z))];
        Begin();
    }

    public Vector2 At { get; private set; }

    /// <summary>What the server was told last: where the hero runs to, or stands.</summary>
    public Vector2 Goal => Done ? At : corners[leg];

    public bool Done => leg == corners.Length;

    public void Step()
    {
        var way = Speed * (float)(Clock.Real - last);
        last = Clock.Real;
        if (Done) return;
        var left = Vector2.Distance(At, corners[leg]);
        var stops = leg == corners.Length - 1 && left < Vector2.Distance(corners[leg], corners[leg - 1]) / 2;
        if (left > way && !stops)
        {
            At += (corners[leg] - At) * (way / left);
            return;
        }
        leg++;
        if (stops)
        {
            game.StopAt(new(At.X, At.Y));
            return;
        }
        At = corners[leg - 1];
        if (!Done) Begin();
    }

    private void Begin() => game.MoveTo(new(At.X, At.Y), new(corners[leg].X, corners[leg].Y));
}
