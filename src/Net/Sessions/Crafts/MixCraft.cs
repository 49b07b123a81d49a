/*
 * Asks the server to lock the item, answers the lock with the recipe, and applies the result to
 * the bag. Receive sorts the item messages to OnLocked, OnRefusal and OnResult, and the endings
 * they decide go through End, which releases a granted lock and finishes the craft. Two flags
 * carry the state between messages: locked lets a result through, and timedOut keeps a craft that
 * was given up from sending its recipe or raising MixResolved.
 */
namespace VQ.Net;

/// <summary>
/// Turns an item into another, in two steps: the server locks the item, then takes the recipe. However it ends, the lock is
/// released.
/// </summary>
internal sealed class MixCraft(
    CraftSession session, ITEMBASE target, CraftSession.Ingredient[] materials, ITEMBASE? stone, ushort result, ushort index)
    : Craft(session, CraftSession.Mode.Mix, target)
{
    private const string Refused = "เซิร์ฟเวอร์ปฏิเสธการหลอม";
    private const int ItemLostCode = 21;
    private const int ChatClass = 23, FailedBadly = 208, Failed = 209; // the class of the lines, and two numbered messages

    private bool locked, timedOut;

    public override bool Start() => Send(MP.ITEM, P.MP_ITEM_MIX_ADDITEM_SYN, new ItemMsg { Item = Target });

    public override Answer Receive(Packet p) => p.Category != MP.ITEM ? Answer.None : p.Protocol switch
    {
        P.MP_ITEM_MIX_ADDITEM_ACK => OnLocked(p),
        P.MP_ITEM_MIX_ADDITEM_NACK => End("เลือกวัตถุดิบไม่ได้"),
        P.MP_ITEM_MIX_MSG => OnRefusal(p.AfterObject()),
        // Once the mix has been given up, it is more likely about another request.
        P.MP_ITEM_ERROR_NACK when p.Length == MSG_DWORD.Length && !timedOut => End(Refused),
        P.MP_ITEM_MIX_SUCCESS_ACK or P.MP_ITEM_MIX_BIGFAILED_ACK or P.MP_ITEM_MIX_FAILED_ACK => OnResult(p),
        _ => Answer.None,
    };

    public override void OnTimeout()
    {
        // A lock granted after this point is released by End, because OnLocked sends no recipe
        // once this is set. A lock granted earlier stays marked, so a late result still changes
        // the bag.
        timedOut = true;
        if (locked) Release();
    }

    private static int MessageOf(uint code) => code switch
    {
        20 => 1086,
        ItemLostCode => 1088,
        22 => 1087,
        23 => 1082,
        256 => 728,
        _ => 0,
    };

    private Answer OnLocked(Packet p)
    {
        // Once locked, a further acknowledgement is passed over, so the recipe isn't sent twice.
        if (p.Length < Framing.BaseSize + ITEMBASE.Size || locked || IsAboutAnother(p)) return Answer.Foreign;
        locked = IsTarget(p.Read(new ItemMsg()).Item);
        var request = new RecipeRequest(P.MP_ITEM_MIX_SYN) { Result = result, RareIdx = Target.RareIdx, Index = index };
        // The bag may have changed during the wait for the lock, so target and materials are
        // checked again; CommitRecipe does the same for the stone.
        var ready = locked && !timedOut && Session.Current(Target) && materials.All(material => Session.Current(material.Item));
        if (!ready || !CommitRecipe(P.MP_ITEM_MIX_SYN, request, materials, stone)) return End("ส่งคำขอผสมไม่ได้");
        Session.OnStepAccepted(this);
        return Answer.Own;
    }

    private Answer OnRefusal(ByteReader r)
    {
        var code = r.U32();
        var slot = r.I32();
        // The slot counts only if the body was long enough to hold it; a short message deletes
        // nothing.
        if (code == ItemLostCode && !r.Overrun) Items.DeleteAt(slot);
        // A listed code speaks in the chat and leaves the status line empty: 22 gives message
        // 1087. An unlisted one, such as 30, gives 0 and the general refusal in the status line.
        var message = MessageOf(code);
        return End(message == 0 ? Refused : "", message);
    }

    private Answer OnResult(Packet p)
    {
        if (!locked || p.Length < MixAnswer.FixedLength) return Answer.Foreign;
        // The count fills the last two bytes of the fixed part. It is read on its own first, to
        // check that the packet is long enough for that many materials.
        int count = new ByteReader(p.Data, MixAnswer.FixedLength - sizeof(ushort), p.Length).U16();
        if (count > CraftSession.MostIngredients || p.Length < MixAnswer.FixedLength + count * CraftMaterial.Size) return Answer.Foreign;
        var answer = p.Read(new MixAnswer());
        if (!IsTarget(answer.TargetIdx, answer.TargetPos)) return Answer.Foreign;

        foreach (var used in answer.Materials)
        {
            // Find gives a default ingredient with a null Item when nothing matches, so a material
            // that this craft didn't offer is skipped.
            var held = Array.Find(materials, material => material.Item.Position == used.Pos && material.Item.wIconIdx == used.Idx);
            if (held.Item != null) Consume(held.Item, used.Count);
        }
        switch (p.Protocol)
        {
            case P.MP_ITEM_MIX_SUCCESS_ACK:
                ApplyResult(answer);
                End("ผสมสำเร็จ");
                break;
            case P.MP_ITEM_MIX_BIGFAILED_ACK:
                Consume(Target);
                End("ผสมไม่สำเร็จ ไอเทมหลักถูกทำลาย", FailedBadly);
                break;
            default:
                End("ผสมไม่สำเร็จ", Failed);
                break;
        }
        // Another mix may be in progress by now, and this is not its result.
        if (!timedOut) Session.RaiseMixResolved(p.Protocol == P.MP_ITEM_MIX_SUCCESS_ACK);
        return Answer.Own;
    }

    private void ApplyResult(MixAnswer answer)
    {
        // A mall item is added to the mall bag by a separate message.
        if (Items.Lookups.IsShopItem(answer.Result))
        {
            // One piece leaves a stack; for a single item, 0 makes Consume take it whole.
            Consume(Target, Items.IsStack(Target) ? 1u : 0);
        }
        else if (Items.Held(Target) is { } held)
        {
            held.QuickPosition = 0;
            held.wIconIdx = answer.Result;
            held.RareIdx = answer.RareIdx;
            held.PickedUp = 0; // it was made
            // By now held carries the result's number, so IsStack is asked about the new item, not
            // the old one.
            if (!Items.IsStack(held)) held.Durability = 0;
            Store(held);
        }
    }

    private void Release() => Send(MP.ITEM, P.MP_ITEM_MIX_RELEASEITEM, new MSG_WORD { wData = Target.Position });

    /// <param name="chatMessage">0 for no line in the chat.</param>
    private Answer End(string notice, int chatMessage = 0)
    {
        if (locked) Release();
        if (chatMessage != 0) Session.Client.LiveMisc.SayChat(ChatClass, chatMessage);
        return Finish(notice);
    }
}
