/*
 * Applies the server's answers about titan crafting to the bag and steers the crafting windows
 * through the workshop. Receive picks the case by protocol; it returns true for each one it knows,
 * even if the message was too short to apply, and false for the rest. Mixing, upgrading and
 * breaking spread their outcome over several messages, some bringing items through Obtain and
 * others taking materials through Consume. A TPM answer does both at once in OnTpmAnswer.
 */
using static VQ.Net.TitanWorkshop;

namespace VQ.Net;

/// <summary>The answers to mixing, upgrading, breaking and making parts: they change the bag and tell the window its next step.</summary>
internal sealed class TitanCrafts(TitanWorkshop workshop, GameClient game)
{
    // Messages.
    private const int TooPoor = 117, NoMaterials = 205, BigFailure = 208, Failure = 209;
    private const int Got = 1501, NotUpgraded = 1502, Mixed = 1556, HighestGrade = 1581;

    /// <summary>
    /// ObtainCountAt is counted from the end of the message header.
    /// </summary>
    private const int ObtainLength = 114, ObtainCountAt = 8, MostObtained = 80;
    private const int AtHighestGrade = 5, BasicLost = 21; // codes

    /// <summary>
    /// Both tables lead from the server's code to a message; Tell stays silent for a code that is
    /// missing here.
    /// </summary>
    private static readonly Dictionary<uint, int> upgradeRefusals = new() { [1] = NoMaterials, [2] = NotUpgraded, [3] = TooPoor };
    private static readonly Dictionary<uint, int> tpmMessages = new() { [20] = 1086, [BasicLost] = 1088, [22] = 1087, [23] = 1082 };

    private ItemSession Items => game.Items;

    public bool Receive(Packet p)
    {
        // Used only by the cases that read single values; ReadWhole and Obtain read the packet
        // again for themselves.
        var body = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_ITEM_TITANMIX_ADDITEM_ACK or P.MP_ITEM_TITANUPGRADE_ADDITEM_ACK or P.MP_ITEM_TITANBREAK_ADDITEM_ACK
                or P.MP_ITEM_TPM_ADDITEM_ACK:
                workshop.Touch();
                break;
            case P.MP_ITEM_TITANMIX_ADDITEM_NACK: workshop.Craft(MixWindow, CraftRelease); break;
            case P.MP_ITEM_TITANBREAK_ADDITEM_NACK: workshop.Craft(BreakWindow, CraftRelease); break;
            case P.MP_ITEM_TPM_ADDITEM_NACK: workshop.Craft(TpmWindow, CraftRelease); break;
            case P.MP_ITEM_TITANUPGRADE_ADDITEM_NACK:
                // The code is the second of two 16-bit values.
                body.Skip(sizeof(ushort));
                if (body.U16() == AtHighestGrade) workshop.Chat(HighestGrade);
                workshop.Craft(UpgradeWindow, CraftRelease);
                break;
            case P.MP_ITEM_TITANMIX_ACK:
                // The message appears only if the items were accepted.
                if (Obtain(p, tell: false)) workshop.Chat(Mixed);
                break;
            case P.MP_ITEM_TITANUPGRADE_ACK: Obtain(p, tell: false); break;
            case P.MP_ITEM_TITANBREAK_ACK: Obtain(p, tell: true); break;
            case P.MP_ITEM_TITANMIX_ACK_DELETEPARTS:
                // The window is released even when the message is cut short and nothing can be
                // removed.
                workshop.Craft(MixWindow, CraftRelease);
                if (ReadWhole<MSG_ITEM_DISCARD_SYN>(p) is { } part) Items.Remove(part.TargetPos);
                break;
            case P.MP_ITEM_TITANUPGRADE_ACK_DELETEMATERIAL: OnUsedUp(p, UpgradeWindow); break;
            case P.MP_ITEM_TITANBREAK_ACK_DELETEITEM: OnUsedUp(p, BreakWindow); break;
            case P.MP_ITEM_TITANUPGRADE_NACK: Tell(upgradeRefusals, body.U8()); break;
            case P.MP_ITEM_TPM_SUCCESS_ACK or P.MP_ITEM_TPM_BIGFAILED_ACK or P.MP_ITEM_TPM_FAILED_ACK:
                if (ReadWhole<TpmMsg>(p) is { } answer) OnTpmAnswer(p.Protocol, answer);
                break;
            case P.MP_ITEM_TPM_MSG: OnTpmMessage(body); break;
            default: return false;
        }
        return true;
    }

    /// <summary>Null for a message that is cut short: its missing slot would read as the bag's first.</summary>
    private static T? ReadWhole<T>(Packet p) where T : MSGBASE, new()
    {
        var body = p.Body();
        var message = body.Record<T>();
        return body.Overrun ? null : message;
    }

    private void Tell(Dictionary<uint, int> messages, uint code)
    {
        if (messages.TryGetValue(code, out var message)) workshop.Chat(message);
    }

    private bool Stacks(int idx) => Items.Lookups.IsStackable(idx);

    private bool Obtain(Packet p, bool tell)
    {
        // The length is tested first, so the count byte is read only from a message long enough to
        // hold it. A count of 80 passes, 81 drops the whole message.
        if (p.Length < ObtainLength || p.Data[MsgHeader.Size + ObtainCountAt] > MostObtained) return false;
        foreach (var item in p.Read(new ITEMOBTAINARRAY()).ItemInfo)
        {
            // Empties the cell first, so that the new item replaces whatever the bag had there.
            Items.Remove(item.Position);
            Items.Put(item);
            if (tell) workshop.Chat(Got, new ItemNameArg(item.wIconIdx), item.Durability);
        }
        workshop.Touch();
        return true;
    }

    private void OnUsedUp(Packet p, string window)
    {
        workshop.Craft(window, CraftReleaseSend);
        if (ReadWhole<MSG_ITEM_DISCARD_SYN>(p) is { } used) Consume(used.TargetPos, used.wItemIdx, used.ItemNum);
    }

    private void Consume(int pos, int idx, uint pieces)
    {
        // An empty cell is passed over. Whether pieces are counted depends on the item number in
        // the message, not on the item found.
        if (Items.At(pos) is { } item) Items.Slots.Spend(item, Stacks(idx), pieces);
    }

    private void OnTpmAnswer(int protocol, TpmMsg answer)
    {
        // Fetched before anything is removed, because StoreResult still needs its values.
        var basic = Items.At(answer.BasicPos);
        // Three outcomes: success turns the basic item into the result, a plain failure keeps it,
        // a big failure destroys it.
        bool made = protocol == P.MP_ITEM_TPM_SUCCESS_ACK, keepsBasic = protocol == P.MP_ITEM_TPM_FAILED_ACK;
        // Without the basic item there is nothing to derive the result from, so neither bag nor
        // window changes.
        if (made && basic == null) return;
        workshop.Craft(TpmWindow, made ? CraftRelease : keepsBasic ? CraftTpmReset : CraftReleaseSend);
        if (!keepsBasic) Items.Remove(answer.BasicPos);
        // Materials are spent in all three outcomes.
        foreach (var material in answer.Materials) Consume(material.Pos, material.Idx, material.Dur);
        if (made) StoreResult(basic!, answer);
        else workshop.Chat(keepsBasic ? Failure : BigFailure);
    }

    /// <summary>
    /// The result inherits the basic item's database index and its cell, which the caller has just
    /// emptied. A stackable result keeps the number of pieces; any other starts with Durability 0.
    /// </summary>
    private void StoreResult(ITEMBASE basic, TpmMsg answer)
    {
        Items.Put(new ITEMBASE
        {
            dwDBIdx = basic.dwDBIdx,
            wIconIdx = answer.Result,
            Position = answer.BasicPos,
            Durability = Stacks(answer.Result) ? basic.Durability : 0,
            RareIdx = answer.Rare,
            ItemParam = basic.ItemParam,
        });
        workshop.Craft(TpmWindow, CraftTpmResult, (int)answer.BasicPos, (int)answer.Result);
    }

    private void OnTpmMessage(ByteReader body)
    {
        var code = body.U32();
        var slot = body.I64();
        // The overrun test keeps a missing slot from being read as 0, which would remove the bag's
        // first item. The message and the closing below don't depend on it.
        if (code == BasicLost && !body.Overrun) Items.Remove((int)slot);
        Tell(tpmMessages, code);
        workshop.Craft(TpmWindow, CraftTpmClose);
    }
}
