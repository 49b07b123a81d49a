/*
 * Answers questions about the actors on the map and passes on orders that concern them, by handing
 * each call to a part of the present visit. Two nullable properties lead there: Current, and Shown
 * for pointing, clicking, head positions and name labels. When the one in use is null, orders do
 * nothing and queries give a neutral value such as 0, false, an empty list or null. Several
 * lookups by id are built on Find, so they share its limits.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// All other actors, for code outside this folder. Outside the world there are none.
public sealed partial class WorldSync
{
    // Who is there
    public int ActorCount => MapActors.Count;
    public int ActorsOverCap => Current?.Spawner.ActorsOverCap ?? 0;
    /// <summary>
    /// An empty list instead of null, so that callers can loop over it outside the world as well.
    /// </summary>
    public IReadOnlyList<NetActor> MapActors => Current?.Actors.All ?? (IReadOnlyList<NetActor>)[];
    public IReadOnlyList<NetActor> MapStaticActors => Current?.Statics.All ?? (IReadOnlyList<NetActor>)[];
    /// <summary>
    /// Searches Actors and not Statics, so the members built on it miss an actor that only Statics
    /// holds.
    /// </summary>
    public NetActor? Find(uint id) => Current?.Actors.Find(id);
    /// <summary>
    /// The hero's own id is answered with HeroAvatar, without asking Find.
    /// </summary>
    public ActorBase? StallActor(uint id) => Current is { } visit && id == visit.Session.HeroId ? HeroAvatar : Find(id)?.Actor;
    public NetActor? NpcByUnique(int unique) => Current?.Talk.NpcByUnique(unique);
    /// <summary>
    /// An unknown id gives the zero vector, which looks like an actor at the origin; use Find where
    /// the difference matters.
    /// </summary>
    public Vector3 ActorPositionCm(uint id) => Find(id)?.Pos ?? default;
    /// <summary>
    /// Measured flat, without height. An unknown id gives -1, which would pass a test such as
    /// "nearer than 200", so check for it first.
    /// </summary>
    public float DistanceToCm(uint id) => Find(id) is { } a ? MapPoints.FlatDistance(a.Pos, HeroPositionCm) : -1;
    public int MonsterKindOf(uint id) => Find(id) is { IsMonster: true } monster ? monster.KindIndex : 0;
    public float SpeedOf(NetActor a) => Current?.Speeds.Of(a) ?? 0;
    public bool RidesTitan(uint id) => Current?.Titans.Rides(id) == true;
    public bool CanAttackPlayer(NetActor a) => Current?.Enemies.CanAttackPlayer(a) == true;
    public bool IsEnemyPlayer(NetActor? a) => Current?.Enemies.IsEnemyPlayer(a) == true;
    public void StaticsChanged() => Current?.Statics.StaticsChanged();

    // Pointing and selecting
    public uint HoveredId => Current?.Picking.Hovered?.Id ?? 0;
    public uint SelectedId => Current?.Selection.SelectedId ?? 0;
    public int SelectedNpcUnique => Current?.Selection.Selected is { Kind: WorldObjectKind.Npc } npc ? npc.UniqueIdx : 0;
    public string SelectedPlayerName => Current?.Selection.Selected is { Kind: WorldObjectKind.Player } player ? player.Name : "";
    public NetActor? Pick(Vector2 screen, float inflation) => Shown?.Picking.Pick(screen, inflation);
    public void PressGroundOrActor(Vector2 point) => Shown?.Pointer.PressGroundOrActor(point);
    public void ClickAt(Vector2 point, bool touch) => Shown?.Pointer.ClickAt(point, touch);
    public void ClickGround(Vector2 point) => Shown?.Pointer.ClickGround(point);
    public void Interact(NetActor a) => Shown?.Pointer.Interact(a);
    public void Select(NetActor? a) => Current?.Selection.Select(a);
    public bool SelectById(uint id) => Current?.Selection.SelectById(id) == true;
    /// <summary>
    /// Without a monster in reach of the search, the id handed to SelectById is 0.
    /// </summary>
    public void SelectNearestMonster() => SelectById(NearestMonster(out _));
    public void RefreshTarget() => Current?.Selection.ShowOnHud();

    // How they look
    public bool AllNameShow => Current?.Picking.AllNameShow == true;
    public int PlayersDrawn => Current?.Hiding.PlayersDrawn ?? 0;
    public int PlayersNameOnly => Current?.Hiding.PlayersNameOnly ?? 0;
    public bool HiddenByOption(NetActor a) => Current?.Hiding.Hidden(a) == true;
    public NameStyle StyleOf(NetActor a) => Current?.Names.StyleOf(a) ?? default;
    public Vector3 HeadOf(NetActor? a) => Current?.Vitals.HeadOf(a) ?? default;
    public bool RefreshPlayerLook(uint id) => Current?.Looks.RefreshPlayerLook(id) == true;
    public void RefreshAllLooks() => Current?.Looks.RefreshAllLooks();
    /// <summary>
    /// Nothing is assigned when the id is unknown or the actor has no model object yet.
    /// </summary>
    public void SetPlayerVisible(uint id, bool on) => Find(id)?.Actor?.Node.Active = on;
    public bool HasObjectFx(uint id, int key) => Current?.PersistentEffects.Has(id, key) == true;
    /// <summary>
    /// Id and key together name the effect, so removing it takes the same key. ExpireObjectFx keeps
    /// only the low 8 bits for the key, so an effect that is to expire needs one from 0 to 255.
    /// </summary>
    public void AddObjectFx(uint id, int key, int num, int titanNum) => Current?.PersistentEffects.Add(id, key, num, titanNum);
    public void RemoveObjectFx(uint id, int key) => Current?.PersistentEffects.Remove(id, key);
    public void PlayEffectNum(uint id, int num, int titanNum) => Current?.Effects.Play(id, num, titanNum);
    public void PlayObjectEffect(uint id, string? script) => Current?.Effects.PlayObjectEffect(id, script);

    /// <summary>The nearest monster that lives, 0 for none.</summary>
    public uint NearestMonster(out float distanceCm)
    {
        // Set first because the call below is skipped outside the world; the largest float then
        // fails every "near enough" test.
        distanceCm = float.MaxValue;
        return Current?.Selection.NearestMonster(out distanceCm) ?? 0;
    }

    public bool NpcPosition(int unique, out Vector3 cm)
    {
        // The result, not the position, tells whether the NPC was found: cm is zero without one.
        var npc = NpcByUnique(unique);
        cm = npc?.Pos ?? default;
        return npc != null;
    }

    /// <returns>False when the actor isn't visible.</returns>
    public bool HeadPosition(uint id, out Vector3 metres)
    {
        metres = default;
        return Shown?.Vitals.HeadPosition(id, out metres) == true;
    }

    /// <summary>Fills in everybody on the map, the hero too.</summary>
    public void NameStyles(Dictionary<ActorBase, NameStyle> into)
    {
        // Without a shown world the caller's dictionary is emptied, so that no styles from an
        // earlier call stay in it.
        if (Shown is { } visit) visit.Names.Fill(into);
        else into.Clear();
    }

    /// <summary>Fills in those who have more than a name. The records are used again at the next call.</summary>
    public void NameTags(Dictionary<ActorBase, NameTagLines> into)
    {
        if (Shown is { } visit) visit.NameTags.Fill(into);
        else into.Clear();
    }
}
