/*
 * Decides whether the hero may fight another player. IsEnemyPlayer pairs both records as Fighters
 * and picks a rule by the kind of battle in progress; outside battles, OutsideBattle runs down a
 * ladder of map, war, guild and player-kill checks where the first match decides. CanAttackPlayer
 * also requires a living player, and lets Hunt.CanCounter admit one who is no enemy. Nothing is
 * cached, so each answer follows the visit's state at that moment.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Which players the hero may fight.</summary>
internal sealed class Enemies(Visit visit)
{
    private const int Attackers = 1, NoTeam = 2;

    // On these maps it is everyone against everyone.
    private static readonly HashSet<int> openMaps = [3, 26, 30, 32, 33, 80, 81, 82, 83, 84];

    private bool Fighting => visit.Game.Dungeon.BattleState == BattlePhase.Fight;

    public bool CanAttackPlayer(NetActor a) =>
        a is { Kind: WorldObjectKind.Player, Living: true } && (IsEnemyPlayer(a) || visit.Hunt.CanCounter(a));

    public bool IsEnemyPlayer(NetActor? a)
    {
        // A player without a record, a missing hero record and the hero himself all give false, so
        // the rules below can rely on both records.
        if (a?.Obj?.Character is not { } record || visit.Session.Hero is not { } own || a.Id == visit.Session.HeroId) return false;
        var hero = new Fighter(own.BaseObjectInfo, own.ChrTotalInfo);
        var other = new Fighter(record.BaseObjectInfo, record.TotalInfo);
        return visit.Game.Dungeon.BattleKind switch
        {
            PartyBattleKind.Duel => InDuel(a.Id, hero, other),
            PartyBattleKind.TrainingGround => false,
            PartyBattleKind.GuildTournament => Fighting && hero.Battle == other.Battle && hero.Opposes(other),
            PartyBattleKind.Siege => InSiege(a.Id, hero, other),
            _ => OutsideBattle(a.Id, hero.Info, other.Info),
        };
    }

    /// <summary>
    /// PartyIdx 0 means no party, whatever PartyMembers still holds.
    /// </summary>
    public bool IsPartyMember(uint id) => visit.Game is { Dungeon: { PartyIdx: not 0 } party } && party.PartyMembers.ContainsKey(id);

    private bool InDuel(uint id, Fighter hero, Fighter other)
    {
        if (visit.Game.Dungeon.IsDuelOpponent(id)) return true;
        // Battle 0 is excluded, or two players who are in no battle would match each other.
        if (Fighting && hero.Battle != 0 && hero.Battle == other.Battle && hero.Team != other.Team) return true;
        return !IsPartyMember(id) && visit.Session.PkAllowed
            && (visit.Game.Wanted.IsChrIdInList(id) || hero.Info.bPKMode || other.Info.bPKMode);
    }

    // Under restraint the attackers' guilds fight each other as well.
    private bool InSiege(uint id, Fighter hero, Fighter other)
    {
        if (hero.Team == NoTeam || other.Team == NoTeam || !other.Info.bVisible) return false;
        if (hero.Team != other.Team) return true;
        // Reached only by two players of the same team, for whom restraint on any one of the three
        // counts is enough.
        var restrained = visit.Game.Dungeon.Restraint || other.Info.bRestraint || visit.Game.Siege.Restrained.Contains(id);
        if (!restrained || hero.Team != Attackers) return false;
        // One union is enough to compare by union: 5 against 0 are enemies, 5 against 5 are not,
        // even from different guilds. Guilds decide only when both unions are 0.
        return hero.Info.dwGuildUnionIdx != 0 || other.Info.dwGuildUnionIdx != 0
            ? hero.Info.dwGuildUnionIdx != other.Info.dwGuildUnionIdx
            : hero.Info.MunpaID != other.Info.MunpaID;
    }

    private bool OutsideBattle(uint id, CHARACTER_TOTALINFO hero, CHARACTER_TOTALINFO other)
    {
        var game = visit.Game;
        var map = visit.MapNum;
        if (visit.Hero.Weapon is WeaponType.Event or WeaponType.EventHammer) return true;
        if (GameTables.IsSurvivalMap(map)) return game.Survival.State == SurvivalSession.StateFight;
        // Must stay above the war and open-map checks: a party member on map 80 is no enemy.
        if (IsPartyMember(id) || GameTables.IsRunningMap(map)) return false;
        if (game.Dungeon.IsWarEnemy(id)) return true;
        if (game.Wanted.IsChrIdInList(id) && (visit.Session.PkAllowed || game.Items.IsShopItemUsed(WantedSession.Warrant))) return true;
        if (GameTables.IsEventMap(map) && game.EventMap.Phase == EventMapSession.State.Start) return true;
        if (game.FieldWar.IsEnemy(id) || openMaps.Contains(map)) return true;
        // 0 means no guild, so two players without one don't count as guildmates.
        if (hero.MunpaID != 0 && hero.MunpaID == other.MunpaID) return false;
        if (hero.dwGuildUnionIdx != 0 && hero.dwGuildUnionIdx == other.dwGuildUnionIdx) return false;
        var channel = visit.Session.Channel;
        // The range check guards the array index. In a battle channel no PK mode is needed.
        if (channel >= 0 && channel < game.LiveMisc.BattleChannel.Length && game.LiveMisc.BattleChannel[channel]) return true;
        return visit.Session.PkAllowed && (hero.bPKMode || other.bPKMode);
    }

    private readonly record struct Fighter(BASEOBJECT_INFO Base, CHARACTER_TOTALINFO Info)
    {
        public uint Battle => Base.BattleID;
        public int Team => Base.BattleTeam;

        public bool Opposes(Fighter other) => Team != NoTeam && other.Team != NoTeam && Team != other.Team;
    }
}
