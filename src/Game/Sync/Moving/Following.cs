using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>The hero walks after another player, until he is told to do something else.</summary>
internal sealed class Following(Visit visit)
{
    private const double FollowPause = 0.5;
    private const float FollowBegins = 200, FollowStops = 100;      // cm from the player

    private double nextFollow;

    /// <summary>The player whom the hero follows, 0 for none.</summary>
    public uint FollowPlayer { get; set; }

    public void Stop() => FollowPlayer = 0;

    public void Step()
    {
        if (FollowPlayer == 0 || Clock.Unscaled < nextFollow) return;
        nextFollow = Clock.Unscaled + FollowPause;
        if (visit.Actors.Find(FollowPlayer) is not { Kind: WorldObjectKind.Player } player) return;
        var hero = visit.Hero.PositionCm;
        var away = FlatDistance(hero, player.Pos);
        if (away <= FollowBegins) return;
        visit.Walk.To(hero + (player.Pos - hero) * ((away - FollowStops) / away));
        FollowPlayer = player.Id;       // any other order ends it
    }
}
