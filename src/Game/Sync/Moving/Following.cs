using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>The hero walks after another player, until he is told to do something else.</summary>
internal sealed class Following(Visit visit)
{
    private const double FollowPause = 0.5;

    // Distances from the player, in cm.
    private const float FollowBegins = 200, FollowStops = 100;

    /// <summary>Behind a player who walks: far enough for a way that lasts until the next look.</summary>
    private const float WalkingBehind = 300;

    /// <summary>Farther off he may use his lightfoot to catch up.</summary>
    private const float LeftBehind = 600;

    private double nextFollow;

    /// <summary>The player whom the hero follows, 0 for none.</summary>
    public uint FollowPlayer { get; private set; }

    /// <summary>Close behind a player without a lightfoot he uses none either: faster than they, he would run and stand by turns.</summary>
    public bool OnPlainFeet =>
        Followed is { Obj.Character.MoveInfo.KyungGongIdx: 0 } player && FlatDistance(visit.Hero.PositionCm, player.Pos) < LeftBehind;

    private NetActor? Followed =>
        FollowPlayer != 0 && visit.Actors.Find(FollowPlayer) is { Kind: WorldObjectKind.Player } player ? player : null;

    /// <param name="player">0 to follow nobody.</param>
    public void Begin(uint player)
    {
        FollowPlayer = player;
        if (player == 0) return;
        visit.Combat.Stop();
        visit.Talk.Stop();
        visit.Walk.ForgetWay();
        visit.Sync.Stick.Overrule();
    }

    public void Stop() => FollowPlayer = 0;

    public void Step()
    {
        if (Followed is not { } player) return;
        var hero = visit.Hero.PositionCm;
        var away = FlatDistance(hero, player.Pos);
        if (!player.Moving && away <= FollowStops && visit.Hero.Moving) visit.Walk.Stop();
        if (Clock.Unscaled < nextFollow) return;
        nextFollow = Clock.Unscaled + FollowPause;
        if (away <= (player.Moving ? WalkingBehind : FollowBegins)) return;
        var goal = player.Moving ? player.Pos : hero + (player.Pos - hero) * ((away - FollowStops) / away);
        if (!visit.Walk.KnowsNoWayTo(goal)) visit.Walk.To(goal, following: true);
    }
}
