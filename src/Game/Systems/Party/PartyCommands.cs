using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The player's requests to the party and to other players, with the reasons why one is refused.</summary>
public sealed class PartyCommands(GameSystems hub)
{
    public const int DuelAbility = 402, PartyAbility = 403, RestraintAbility = 412, MatchingAbility = 414;

    // Messages
    private const int NoPlayer = 18, RequestPending = 78, NotLearned = 139, NoMember = 250, AtWar = 885, Hidden = 1329;
    private const int OpponentDead = 368, CannotDuel = 370, NoOpponent = 380;
    private const int OwnParty = 873, AlreadyAtWar = 877, UnfitForWar = 879, TooFarForWar = 881;

    private const float WarReach = 1000; // cm

    private DungeonSession Session => hub.Game!.Dungeon;
    private WorldSync World => hub.WorldView!;
    private WorldObject? Selected => hub.Game?.World?.Find(World.SelectedId);
    private bool InWorld => hub is { Game.World: not null, WorldView: not null };

    /// <summary>
    /// Opens the form for a new party when the hero is in none. A member needs nothing here: the party panel is always visible.
    /// </summary>
    public void UsePartyAbility()
    {
        if (!InWorld || Session.PartyIdx != 0) return;
        if (!hub.Skills.Abilities.AbilityLevelAtLeast(PartyAbility, 1)) Refuse(NotLearned);
        else if (hub.Game!.Skills.SpecialState[SkillChecks.Hiding]) Refuse(Hidden);
        else if (Session.PartyPending) Refuse(RequestPending);
        else OpenPartyCreate();
    }

    /// <param name="guest">The player to invite as soon as the party exists.</param>
    public void OpenPartyCreate(uint guest = 0) => hub.GameHud?.OpenPartyCreateWindow(guest);

    public void OpenPartyMatching()
    {
        if (hub.WorldView is { HeroDead: false }) hub.GameHud?.OpenPartyMatching();
    }

    /// <summary>Whether the party's members can be changed now. If not, tells the player why.</summary>
    public bool CheckCanManage()
    {
        if (Session.PartyPending) return Refuse(PartyMessageIds.StillWaiting);
        return Session.War == WarPhase.None || Refuse(AtWar);
    }

    public void InviteSelected()
    {
        if (!CheckCanManage()) return;
        if (IsHidden(Selected)) Refuse(Hidden);
        else if (Selected is { Kind: WorldObjectKind.Player } player) Session.InviteMember(player.Id);
        else Refuse(NoPlayer);
    }

    public void Manage(uint member, bool transfer)
    {
        if (!CheckCanManage()) return;
        if (Session.PartyMembers.ContainsKey(member)) Session.ManageMember(member, transfer);
        else Refuse(NoMember);
    }

    /// <summary>Challenges the selected player's party to a war.</summary>
    public void ChallengeParty()
    {
        if (Session.War != WarPhase.None) Refuse(AlreadyAtWar);
        else if (HudUxel.HeroPkMode || World.HeroDead || World.HeroInSkill || World.InDeal || World.ManualRest) Refuse(UnfitForWar);
        else if (Selected is not { Kind: WorldObjectKind.Player } target) Refuse(NoPlayer);
        else if (target.Dead || target.Character?.TotalInfo.bPKMode == true) Refuse(UnfitForWar);
        else if (Session.PartyMembers.ContainsKey(target.Id)) Refuse(OwnParty);
        else if (World.DistanceToCm(target.Id) > WarReach) Refuse(TooFarForWar);
        else if (!GameTables.PartyWarRestricted(World.MapNum)) Session.SuggestWar(target.Id);
    }

    /// <summary>Asks a player for a duel.</summary>
    /// <param name="opponent">Null for the one who is selected.</param>
    public void ApplyVimu(uint? opponent = null)
    {
        if (!InWorld) return;
        var asked = opponent is { } id ? hub.Game!.World!.Find(id) : Selected;
        if (World.HeroDead || World.InDeal || World.HeroInSkill) Refuse(CannotDuel);
        else if (asked is not { Kind: WorldObjectKind.Player } target) Refuse(NoOpponent);
        else if (target.Dead) Refuse(OpponentDead);
        else if (IsHidden(target)) Refuse(Hidden);
        else if (Session.ApplyDuel(target.Id)) World.StopForDuel();
        else Refuse(CannotDuel);
    }

    private static bool IsHidden(WorldObject? other) => other?.Character?.BaseObjectInfo.SingleSpecialState[SkillChecks.Hiding] == true;

    private bool Refuse(int message)
    {
        hub.SystemLine(ItemDb.Msg(message));
        return false;
    }
}
