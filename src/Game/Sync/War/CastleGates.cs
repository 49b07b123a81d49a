/*
 * Keeps a view on the map for the gates in the siege session's list. Step compares that list with
 * the views, creating what is new and deleting what is no longer listed, while Hit and Die change
 * a gate's state in between. The dictionary finds a gate by id and All lets others walk the gates,
 * so Create, Delete and Clear must change both together.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The gates that the siege's session lists. They are kept apart from the objects that the server shows on the map.</summary>
internal sealed class CastleGates(Visit visit)
{
    /// <summary>
    /// Keyed by the session's gate index, which must equal the id of the view's actor: Step and
    /// Delete go by that id.
    /// </summary>
    private readonly Dictionary<uint, GateView> views = [];
    /// <summary>
    /// Gates without a table row, remembered so that Step doesn't search and log for them on each
    /// call.
    /// </summary>
    private readonly HashSet<uint> unknown = [];

    public IReadOnlyDictionary<uint, GateView> Views => views;

    public List<NetActor> All { get; } = [];

    /// <summary>
    /// Rises with each view made and isn't lowered by a deletion.
    /// </summary>
    public int Created { get; private set; }

    public NetActor? Find(uint id) => views.GetValueOrDefault(id)?.Net;

    /// <summary>
    /// Compares the actor itself, so another map object with the same id isn't taken for a gate.
    /// </summary>
    public bool IsGate(NetActor a) => a.Kind == WorldObjectKind.MapObject && Find(a.Id) == a;

    /// <summary>
    /// Gates are enemies only to a hero on the attacking side of a siege, and only until they fall.
    /// </summary>
    public bool IsEnemy(NetActor a) => IsGate(a) && !a.Dead && visit.Game.Dungeon.BattleKind == PartyBattleKind.Siege
        && visit.Session.Hero?.BaseObjectInfo.BattleTeam == SiegeWarSession.Attackers;

    public void Step()
    {
        var listed = visit.Game.Siege.Gates;
        // Keeps the set bounded. Gates forgotten here are looked up, and logged, once more.
        if (unknown.Count > BoundedCollections.MaxEntries) unknown.Clear();
        foreach (var gate in listed)
            if (!views.ContainsKey(gate.Index) && !unknown.Contains(gate.Index)) Create(gate);
        // Runs backwards because Delete shortens All; going forwards would skip the gate after a
        // deleted one.
        for (var i = All.Count - 1; i >= 0; i--)
            if (!Lists(listed, All[i].Id)) Delete(All[i]);
    }

    public bool Hit(uint id, uint attacker, long damage, long shield, bool critical)
    {
        // False tells the caller that the id isn't one of these gates.
        if (Find(id) is not { } gate) return false;
        if (damage > 0 && attacker == visit.Session.HeroId)
        {
            visit.Sync.DamageDealt += damage;
            visit.Sync.HitsDealt++;
            visit.Hits.Float(gate, $"-{damage}", critical ? FloatKind.Critical : FloatKind.Damage);
        }
        // Takes at most what is left: 500 damage on 300 life leaves 0, and negative damage takes
        // nothing. Math.Clamp throws if its upper limit is below 0, so life and shield must not
        // become negative.
        gate.Life -= Math.Clamp(damage, 0, gate.Life);
        gate.Shield -= Math.Clamp(shield, 0, gate.Shield);
        if (gate == visit.Selection.Selected) visit.Selection.ShowOnHud();
        return true;
    }

    public bool Die(uint id)
    {
        if (Find(id) is not { } gate) return false;
        gate.Life = 0;
        // The view stays until the session stops listing the gate; the flag already keeps IsEnemy
        // from returning true.
        gate.Dead = true;
        visit.Combat.Forget(gate);
        if (gate == visit.Selection.Selected) visit.Selection.ShowOnHud();
        return true;
    }

    public void Clear()
    {
        // Destroyed before the dictionary is emptied, since the views are reached through it.
        foreach (var view in views.Values) view.Destroy();
        views.Clear();
        All.Clear();
    }

    private static bool Lists(List<SiegeWarSession.Gate> gates, uint index)
    {
        foreach (var gate in gates)
            if (gate.Index == index) return true;
        return false;
    }

    private void Create(SiegeWarSession.Gate gate)
    {
        if (CastleGateRow.Find(gate.Index) is not { } row)
        {
            Log.Warn($"[VQ] castle gate {gate.Index} is not in CastleGateList");
            unknown.Add(gate.Index);
            return;
        }
        var view = new GateView(gate, row, visit.ActorRoot, visit.Scene.Grid);
        views.Add(gate.Index, view);
        All.Add(view.Net);
        Created++;
    }

    private void Delete(NetActor gate)
    {
        // Combat, selection and effects let go of the gate before its view is destroyed, and the
        // view is destroyed before its entry, the way to reach it, is removed.
        visit.Combat.Forget(gate);
        if (gate == visit.Selection.Selected) visit.Selection.Select(null);
        visit.PersistentEffects.Remove(gate.Id);
        views[gate.Id].Destroy();
        views.Remove(gate.Id);
        All.Remove(gate);
    }
}
