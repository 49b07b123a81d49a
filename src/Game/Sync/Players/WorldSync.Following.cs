using VQ.Net;

namespace VQ.Game.Sync;

// The hero walks after another player, until he is told to do something else.
public sealed partial class WorldSync
{
    private const double FollowPause = 0.5;
    private const float FollowBegins = 200, FollowStops = 100;      // cm from the player

    private double nextFollow;

    /// <summary>The player whom the hero follows, 0 for none.</summary>
    public uint FollowPlayer { get; set; }

    private void FollowProcess()
    {
        if (FollowPlayer == 0 || Clock.Unscaled < nextFollow) return;
        nextFollow = Clock.Unscaled + FollowPause;
        if (Find(FollowPlayer) is not { Kind: WorldObjectKind.Player } player) return;
        var hero = HeroPositionCm;
        var away = FlatDistance(hero, player.Pos);
        if (away <= FollowBegins) return;
        MoveHeroTo(hero + (player.Pos - hero) * ((away - FollowStops) / away));
        FollowPlayer = player.Id;       // any other order ends it
    }
}
