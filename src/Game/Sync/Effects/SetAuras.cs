using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Sets of equipment show an effect once enough of their pieces are worn.</summary>
internal sealed class SetAuras(Visit visit)
{
    private const string Sets = "setitem_opt";
    private const int SetCell = 1, ScriptCell = 16, PiecesCell = 36;
    private const int FirstSetKey = 32;             // first key of the persistent effects that belong to sets
    private const int HealingSet = 35, DevaSetKind = 37;
    // This set has two effects: which one shows depends on how many of its pieces are sealed.
    private const int BlessedSet = 34;
    private const string Blessing = "equip_eff_f_buff1";

    /// <summary>Updates the persistent effects of the sets that a player wears.</summary>
    /// <param name="rebuilt">The player has a new avatar, so all effects must be added again.</param>
    public void Show(uint id, CHARACTER_TOTALINFO c, bool rebuilt)
    {
        if (Db.Get(Sets) is not { } options) return;
        var worn = new Dictionary<int, int>();
        var sealedPieces = 0;
        foreach (var item in visit.Titans.Rides(id) ? [] : c.WearedItemIdx)
        {
            if (item == 0 || ItemDb.Get(item) is not { SetItemKind: not 0 } piece) continue;
            worn[piece.SetItemKind] = worn.GetValueOrDefault(piece.SetItemKind) + 1;
            if (piece is { SetItemKind: BlessedSet, TooltipIdx: 427 or 527 or 627 }) sealedPieces++;
        }
        foreach (var (script, key) in SetAuraKeys(options, worn, out var enabled, sealedPieces))
        {
            var on = enabled.Contains(script);
            if (rebuilt || !on) visit.PersistentEffects.Remove(id, key);
            if (!on || visit.PersistentEffects.Has(id, key)) continue;
            if (script == PersistentEffects.DevaSet) visit.PersistentEffects.AddScript(id, key, script, aura: true);
            else if (SkillDb.Fx(script)?.Next is { } lasting && SkillDb.Fx(lasting) != null)
                visit.PersistentEffects.AddScript(id, key, lasting, aura: true);
        }
    }

    /// <summary>The keys of all sets' effects, by their scripts.</summary>
    /// <param name="worn">Pieces of each set.</param>
    /// <param name="enabled">Scripts of the effects that are on.</param>
    public static Dictionary<string, int> SetAuraKeys(Table options, IReadOnlyDictionary<int, int> worn, out HashSet<string> enabled,
        int sealedPieces)
    {
        var keys = new Dictionary<string, int>(StringComparer.OrdinalIgnoreCase);
        enabled = new(StringComparer.OrdinalIgnoreCase);
        foreach (var row in options.Rows)
        {
            var set = row.Int(SetCell);
            var script = row[ScriptCell];
            var pieces = row.Int(PiecesCell);
            if (pieces <= 0 || string.IsNullOrWhiteSpace(script)) continue;
            if (set == HealingSet) script = "equip_eff_s_healcircle";
            if (set == DevaSetKind) script = PersistentEffects.DevaSet;
            keys.TryAdd(script, FirstSetKey + keys.Count);
            if (set == BlessedSet)
            {
                keys.TryAdd(Blessing, FirstSetKey + keys.Count);
                if (pieces <= sealedPieces) script = Blessing;
            }
            if (worn.GetValueOrDefault(set) >= pieces) enabled.Add(script);
        }
        return keys;
    }
}
