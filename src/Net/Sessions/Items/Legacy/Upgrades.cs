/*
 * Requests the mixing of a unique item and applies what the server says about mixes and official
 * grade upgrades. The three request methods only send; inventory changes wait for OnItemExt, which
 * handles mix answers itself and passes a successful upgrade message to OnUpgraded. That method
 * spends the materials first, then changes the target's grade, and finally calls Touch.
 */
namespace VQ.Net;

/// <summary>Mixing a unique item, and the outcome of a grade upgrade.</summary>
internal sealed class Upgrades(ItemSession items) : ItemFeature(items)
{
    private const int MaxMaterials = 128;
    private const int Raised = 222, RaisedAndBound = 666, Failed = 777, Protected = 888, Lowered = 999;
    private const int SuccessSound = 1677, FailureSound = 1676;

    /// <summary>
    /// Maps a result code to the change in Grade30 and the message shown. Result 999, for example,
    /// lowers the grade by one and says 2740.
    /// </summary>
    private static readonly Dictionary<int, (int Grades, int Message)> outcomes = new()
    {
        [Raised] = (1, 2739),
        [RaisedAndBound] = (1, 2744),
        [Failed] = (0, 2742),
        [Protected] = (0, 2741),
        [Lowered] = (-1, 2740),
    };

    /// <summary>Message numbers by the refusal's code, from 1.</summary>
    private static readonly int[] refusals = [2748, 2749, 2750, 2751, 2753];

    public bool UniqueAdd(ITEMBASE item) => Send(MP.ITEMEXT, P.MP_ITEMEXT_UNIQUEITEM_MIX_ADDITEM_SYN, new ItemMsg { Item = item });

    public bool UniqueRelease(int pos) => Send(MP.ITEMEXT, P.MP_ITEMEXT_UNIQUEITEM_MIX_RELEASE, new MSG_WORD { wData = (ushort)pos });

    public bool Mix(ITEMBASE basic, IEnumerable<UniqueMix.Material> materials) => Send(
        MP.ITEMEXT,
        P.MP_ITEMEXT_UNIQUEITEM_MIX_SYN,
        new UniqueMix { BasicIdx = basic.wIconIdx, BasicPos = basic.Position, Materials = [.. materials] });

    public bool OnItemExt(Packet p, ByteReader r)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEMEXT_UNIQUEITEM_MIX_ADDITEM_NACK: Items.Notices.Win(Legacy2.UniqueRelease, true); break;
            case P.MP_ITEMEXT_UNIQUEITEM_MIX_DELETEITEM:
                Items.Notices.Win(Legacy2.UniqueRelease, false);
                // The window signal is raised for any length, but a slot is emptied only if the
                // message has the exact discard layout.
                if (p.Length == ItemMoves.DiscardLength) Items.DeleteAt(p.Read(new MSG_ITEM_DISCARD_SYN()).TargetPos);
                break;
            case P.MP_ITEMEXT_UNIQUEITEM_MIX_ACK:
                if (p.Length >= ItemGains.ListLength) Items.ObtainFromQuest(p.Read(new ITEMOBTAINARRAY()));
                break;
            case P.MP_OFFICIAL_UPGRADE_ACK: OnUpgraded(r); break;
            case P.MP_OFFICIAL_UPGRADE_NACK:
                // The refusal code is the eighth 16-bit field, after seven that are not used.
                r.Skip(7 * sizeof(ushort));
                int code = r.U16();
                // Codes start at 1 and the array at 0, so code 5 reads refusals[4], which is 2753.
                // Code 0 or 6 says nothing.
                if (code >= 1 && code <= refusals.Length) Items.Notices.Say(refusals[code - 1]);
                break;
            default: return false;
        }
        return true;
    }

    private void OnUpgraded(ByteReader r)
    {
        // The fields are read in wire order, so each skip must stay in place or the later
        // positions and the result shift.
        r.Skip(sizeof(ushort));
        int targetPos = r.U16();
        int materials = r.U16();
        r.Skip(2 * sizeof(ushort));
        int extraPos = r.U16();
        r.Skip(sizeof(ushort));
        int result = r.U16();
        // Nothing has been changed yet, so a truncated message is dropped whole.
        if (r.Overrun) return;

        materials = Wire.Fit(r, Math.Min(materials, MaxMaterials), UniqueMix.Material.Size);
        for (var i = 0; i < materials; i++)
        {
            var used = default(UniqueMix.Material).Fields(new WireFields(r));
            // A material whose slot is already empty is passed over, but its entry has still been
            // read, which keeps the reader aligned.
            if (Slots.At(used.Pos) is { } material) Slots.Spend(material, Lookups.IsStackable(used.Idx), used.Dur);
        }
        if (Slots.At(extraPos) is { } extra) Slots.Spend(extra, stack: true);

        // An unknown result code or an empty target slot gives no grade change, message or sound;
        // the materials stay spent.
        if (Slots.At(targetPos) is { } target && outcomes.TryGetValue(result, out var outcome))
        {
            if (result == RaisedAndBound) target.ItemStatic = ITEMBASE.StaticBound;
            target.Grade30 = Purse.Plus(target.Grade30, outcome.Grades);
            Items.Notices.Say(outcome.Message);
            // Results that leave the grade unchanged also play the failure sound.
            Items.Notices.Sound(outcome.Grades > 0 ? SuccessSound : FailureSound);
        }
        Items.Touch();
    }
}
