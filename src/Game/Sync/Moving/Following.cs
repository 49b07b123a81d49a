using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Lets the hero follow another player, until the player orders something else.</summary>
internal sealed class Following(Visit visit)
{
    private const double FollowPause = 0.5;

    // Distances from the player, in cm.
    private const float FollowBegins = 200, FollowStops = 100;

    /// <summary>Distance from a moving player at which the hero sets out, so that the walk lasts until the next check.</summary>
    private const float WalkingBehind = 300;

    /// <summary>From this distance on, the hero may use a lightfoot to catch up.</summary>
    private const float LeftBehind = 600;

    private double nextFollow;

    /// <summary>The player whom the hero follows, 0 for none.</summary>
    public uint FollowPlayer { get; private set; }

    /// <summary>Close behind a player without a lightfoot the hero uses none either: a faster hero would stop again and again.</summary>
    public bool OnPlainFeet =>
        Followed is { Obj.Character.MoveInfo.KyungGongIdx: 0 } player && FlatDistance(visit.Hero.PositionCm, player.Pos) < LeftBehind;

    private NetActor? Followed =>
        FollowPlayer != 0 && visit.Actors.Find(FollowPlayer) is { Kind: WorldObjectKind.Player } player ? player : null;

    /// <param name="player">0 to stop following.</param>
    public void Begin(uint player)
    {
        FollowPlayer = player;
        if (player == 0) return;
        visit.Combat.Stop();
        visit.Talk.Stop();
        visit.Walk.CancelPath();
        visit.Sync.Stick.Overrule();
    }

    public void Stop() => FollowPlayer = 0;

    public void Step()
    {
        if (Followed is not { } player) return;
        var hero = visit.Hero.PositionCm;
        var away = FlatDistance(hero, player.Pos);
        if (!player.Moving && away <= FollowStops && visit.Hero.Moving) visit.Walk.Stop();
        if (Clock.Unscaled < nextFollow || visit.Combat.SkillPending) return;
        nextFollow = Clock.Unscaled + FollowPause;
        if (away <= (player.Moving ? WalkingBehind : FollowBegins)) return;
        var goal = player.Moving ? player.Pos : hero + (player.Pos - hero) * ((away - FollowStops) / away);
        if (!visit.Walk.KnowsNoPathTo(goal)) visit.Walk.To(goal, following: true);
    }
}
