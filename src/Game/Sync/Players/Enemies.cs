using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Which players the hero may fight.</summary>
internal sealed class Enemies(Visit visit)
{
    // On these maps it is everyone against everyone.
    private static readonly HashSet<int> openMaps = [3, 26, 30, 32, 33, 80, 81, 82, 83, 84];

    public bool CanAttackPlayer(NetActor a) =>
        a is { Kind: WorldObjectKind.Player, Living: true } && (IsEnemyPlayer(a) || visit.Hunt.CanCounter(a));

    public bool IsEnemyPlayer(NetActor? a)
    {
        if (a?.Obj?.Character?.TotalInfo is not { } other || visit.Session.Hero?.ChrTotalInfo is not { } hero
            || a.Id == visit.Session.HeroId)
            return false;
        if (GameTables.IsSurvivalMap(visit.MapNum)) return visit.Game.Survival.State == SurvivalSession.StateFight;
        if (IsPartyMember(a.Id) || GameTables.IsRunningMap(visit.MapNum)) return false;
        if (GameTables.IsEventMap(visit.MapNum) && visit.Game.EventMap.Phase == EventMapSession.State.Start) return true;
        if (IsFieldEnemy(other) || openMaps.Contains(visit.MapNum)) return true;
        if (hero.MunpaID != 0 && hero.MunpaID == other.MunpaID) return false;
        if (hero.dwGuildUnionIdx != 0 && hero.dwGuildUnionIdx == other.dwGuildUnionIdx) return false;
        return visit.Session.PkAllowed && (hero.bPKMode || other.bPKMode);
    }

    public bool IsPartyMember(uint id) => visit.Game is { Dungeon: { PartyIdx: not 0 } party } && party.PartyMembers.ContainsKey(id);

    /// <summary>His guild and the hero's are at war, which villages are spared from.</summary>
    public bool IsFieldEnemy(CHARACTER_TOTALINFO? c) =>
        c is { GuildName: not "" } && visit.Session is { IsVillage: false } && visit.Game.FieldWar.IsEnemyGuild(c.GuildName);
}
