using VQ.Net;

namespace VQ.Game.Sync;

// Which players the hero may fight.
public sealed partial class WorldSync
{
    // On these maps it is everyone against everyone.
    private static readonly HashSet<int> openMaps = [3, 26, 30, 32, 33, 80, 81, 82, 83, 84];

    public bool CanAttackPlayer(NetActor a) => a is { Kind: WorldObjectKind.Player, Living: true } && IsEnemyPlayer(a);

    public bool IsEnemyPlayer(NetActor? a)
    {
        if (a?.Obj?.Character?.TotalInfo is not { } other || session?.Hero?.ChrTotalInfo is not { } hero || a.Id == session.HeroId) return false;
        if (IsPartyMember(a.Id) || GameTables.IsRunningMap(MapNum)) return false;
        if (IsFieldEnemy(other) || openMaps.Contains(MapNum)) return true;
        if (hero.MunpaID != 0 && hero.MunpaID == other.MunpaID) return false;
        if (hero.dwGuildUnionIdx != 0 && hero.dwGuildUnionIdx == other.dwGuildUnionIdx) return false;
        return session.PkAllowed && (hero.bPKMode || other.bPKMode);
    }

    private bool IsPartyMember(uint id) => game is { Dungeon: { PartyIdx: not 0 } party } && party.PartyMembers.ContainsKey(id);

    /// <summary>His guild and the hero's are at war, which villages are spared from.</summary>
    private bool IsFieldEnemy(CHARACTER_TOTALINFO? c) => c is { GuildName: not "" } && session is { IsVillage: false } && game!.FieldWar.IsEnemyGuild(c.GuildName);
}
