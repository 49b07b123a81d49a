using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// For the client's own test runs, which no player can reach.
public sealed partial class WorldSync
{
    /// <summary>Passes gates without asking, on the channel that the hero is on.</summary>
    public bool AutoConfirmPortal { get; set; }

    /// <summary>Id of an actor that counts as pointed at, wherever the mouse is; 0 for none.</summary>
    public uint TestHoverId { get; set; }

    /// <summary>As if Shift were held.</summary>
    public bool TestAllNames { get; set; }

    public string WeatherShown => Current?.Weather.WeatherShown ?? "none";

    public void TestHeroTitan(TitanLook? look) => Current?.Titans.TestHero(look);

    /// <summary>Shows the hero with an item on the back; 0 shows what the hero wears.</summary>
    public void TestHeroWings(int item) => Current?.Looks.TestHeroWings((ushort)item);

    /// <summary>Id of the nearest living actor of a kind; 0 for none.</summary>
    /// <param name="showJob">Only NPCs whose job is shown above their heads.</param>
    public uint TestNearest(WorldObjectKind kind, bool showJob) => MapActors.Concat(MapStaticActors)
        .Where(a => a is { Actor: not null, Living: true } && (kind == WorldObjectKind.Monster ? a.IsMonster : a.Kind == kind))
        .Where(a => !showJob || GameTables.NpcShowJob(a.NpcKind))
        .MinBy(a => Vector3.Distance(a.Pos, HeroPositionCm))?.Id ?? 0;

    /// <summary>Opens a player's menu as a right click does. False when there is no player with this id in sight.</summary>
    public bool TestPlayerMenu(uint id)
    {
        if (Shown is not { } visit || Find(id) is not { Kind: WorldObjectKind.Player } player) return false;
        visit.Pointer.OpenPlayerMenu(player);
        return true;
    }

    public void ProbeServerPosition() => Shown?.Walk.ProbeServerPosition();

    public void ExpectCorrection() => Shown?.Walk.ExpectCorrection();

    public void TestStun(float seconds) => Current?.Buffs.Stun(seconds);

    /// <summary>Requests a skill without any of the client's checks.</summary>
    public bool ForceSkillSyn(int skillIdx, uint targetId)
    {
        if (Shown is not { } visit) return false;
        visit.Game.UseSkill((ushort)skillIdx, targetId, HeroAngleDeg);
        SkillsSent++;
        return true;
    }

    /// <summary>The first pet in sight says one of its lines. Tells which pet that was; null without one.</summary>
    public string? TestPetSpeech(int speech)
    {
        if (Shown is not { } visit || MapActors.FirstOrDefault(a => a.Obj?.Pet != null) is not { Obj.Pet: { } record } pet) return null;
        visit.Pets.OnState(record.MasterID, pet.Id, motion: 0, speech);
        return $"{pet.Name} ({pet.Id}, master {record.MasterID})";
    }

    /// <summary>A player who wears something on the back.</summary>
    public PlayerAvatar? TestWingedPlayer() =>
        MapActors.FirstOrDefault(a => a.Player is { Loaded: true, ShoulderItem: not 0 })?.Player
        ?? (HeroAvatar is { ShoulderItem: not 0 } hero ? hero : null);
}
