/*
 * Lets outside code read and drive the castle gates of the current visit and rename its players.
 * Without a visit, queries give empty, zero or false and commands do nothing. TestGates and
 * TestGateDelete edit the siege's gate list, while the other gate members work on the visit's
 * Gates.
 */
namespace VQ.Game.Sync;

// Castle gates and the names of a fort war, for code outside this folder.
public sealed partial class WorldSync
{
    public IReadOnlyDictionary<uint, GateView> Gates => Current?.Gates.Views ?? new Dictionary<uint, GateView>();
    public int GatesCreated => Current?.Gates.Created ?? 0;
    public bool GateEnemy(NetActor a) => Current?.Gates.IsEnemy(a) == true;

    /// <param name="nickname">What every player is called; null gives all players their own names back.</param>
    public void ApplyFortName(string? nickname)
    {
        if (Current is not { } visit) return;
        foreach (var a in visit.Actors.All) a.Player?.DisplayName = nickname ?? a.Name;
        // The hero's own name comes from the session, not from an actor.
        visit.Hero.Avatar?.DisplayName = nickname ?? visit.Session.HeroName;
    }

    public void TestGates(IEnumerable<(uint Index, int Level)> gates)
    {
        if (Current?.Game.Siege.Gates is not { } listed) return;
        listed.Clear();
        foreach (var (index, level) in gates)
        {
            // An index without a row still adds a gate, with life and shield 0.
            var row = CastleGateRow.Find(index);
            listed.Add(new(index, row?.Life(level) ?? 0, row?.Shield(level) ?? 0, level));
        }
    }

    public bool TestGateHit(uint index, long damage) =>
        Current?.Gates.Hit(index, Current.Session.HeroId, damage, 0, critical: false) == true;
    public bool TestGateDie(uint index) => Current?.Gates.Die(index) == true;
    public void TestGateDelete(uint index) => Current?.Game.Siege.Gates.RemoveAll(gate => gate.Index == index);

    public bool TestMoveGate(uint index, Vector3 cm)
    {
        Gates.GetValueOrDefault(index)?.MoveTo(cm);
        // False when no gate has this index; nothing was moved then.
        return Gates.ContainsKey(index);
    }

    public bool TestSelectGate(uint index)
    {
        if (Current?.Gates.Find(index) is not { } gate) return false;
        Select(gate);
        return true;
    }
}
