using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Hides actors because of the player's options, or because there are too many players. Players' names stay visible.</summary>
internal sealed class ActorHiding(Visit visit)
{
    private const double RankInterval = 0.5;

    private readonly HashSet<ActorBase> optionHidden = [];

    // The players in the order in which they are drawn, enemies first and then the nearest, and those beyond the limit.
    private readonly List<(bool Enemy, float Away, NetActor Player)> playerRank = [];
    private readonly HashSet<uint> farPlayers = [];
    private double playerRankAt = -1;
    private bool hidePlayers;

    /// <summary>Players drawn in full at the last count, and those of whom only the name shows.</summary>
    public int PlayersDrawn { get; private set; }

    public int PlayersNameOnly { get; private set; }

    public bool Hidden(NetActor a) => a.Actor != null && optionHidden.Contains(a.Actor);

    public bool OptionHides(NetActor a) => a.Kind switch
    {
        WorldObjectKind.Player => (hidePlayers && !visit.Enemies.IsEnemyPlayer(a) || farPlayers.Contains(a.Id)) && !PlayerAlwaysDrawn(a),
        WorldObjectKind.Npc => GameOptions.HideNpc,
        WorldObjectKind.Pet when a.Obj?.Pet is { HorseMounted: true } => visit.Seating.RiderOf(a) is { } rider && OptionHides(rider),
        WorldObjectKind.Pet => GameOptions.HidePet,
        WorldObjectKind.Monster or WorldObjectKind.BossMonster => GameOptions.HideMonster,
        _ => false,
    };

    /// <summary>Players who are never hidden: the selected one, party members, enemies in a field war, and those in PK mode.</summary>
    public bool PlayerAlwaysDrawn(NetActor a) =>
        a == visit.Selection.Selected || a.Obj?.Character?.TotalInfo is { bPKMode: true } || visit.Game.FieldWar.IsEnemy(a.Id)
            || visit.Enemies.IsPartyMember(a.Id);

    public void Step()
    {
        RankPlayers();
        Hide(visit.Actors.All);
        Hide(visit.Statics.All);
        optionHidden.RemoveWhere(static actor => !actor.Alive);
    }

    private void Hide(List<NetActor> some)
    {
        foreach (var a in some)
        {
            if (a.Actor is not { Loaded: true, Model: { } model } actor) continue;
            if (OptionHides(a))
            {
                if (model.Visible) model.SetVisible(false);
                if (optionHidden.Add(actor) && a == visit.Selection.Selected) visit.Selection.Select(null);
            }
            else if (optionHidden.Remove(actor)) model.SetVisible(true);
        }
    }

    private void RankPlayers()
    {
        if (playerRankAt >= 0 && Clock.Unscaled - playerRankAt < RankInterval) return;
        playerRankAt = Clock.Unscaled;
        hidePlayers = GameOptions.HidePlayers;
        farPlayers.Clear();
        playerRank.Clear();
        var hero = visit.Hero.PositionCm;
        foreach (var a in visit.Actors.All)
            if (a is { Kind: WorldObjectKind.Player, Actor: not null }) playerRank.Add((visit.Enemies.IsEnemyPlayer(a), Vector3.DistanceSquared(a.Pos, hero), a));
        if (playerRank.Count > GameOptions.FullPlayers)
        {
            playerRank.Sort(static (a, b) => a.Enemy != b.Enemy ? b.Enemy.CompareTo(a.Enemy) : a.Away.CompareTo(b.Away));
            for (var i = GameOptions.FullPlayers; i < playerRank.Count; i++) farPlayers.Add(playerRank[i].Player.Id);
        }
        PlayersNameOnly = 0;
        foreach (var (_, _, player) in playerRank)
            if (OptionHides(player)) PlayersNameOnly++;
        PlayersDrawn = playerRank.Count - PlayersNameOnly;
    }
}
