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

    private bool locked, givenUp;

    public override bool Start() => Send(MP.ITEM, P.MP_ITEM_MIX_ADDITEM_SYN, new ItemMsg { Item = Target });

    public override bool Receive(Packet p)
    {
        if (p.Category != MP.ITEM) return false;
        switch (p.Protocol)
        {
            case P.MP_ITEM_MIX_ADDITEM_ACK: OnLocked(p); return true;
            case P.MP_ITEM_MIX_ADDITEM_NACK: End("เลือกวัตถุดิบไม่ได้"); return true;
            case P.MP_ITEM_MIX_MSG: OnRefusal(p.AfterObject()); return true;
            case P.MP_ITEM_ERROR_NACK when p.Length == MSG_DWORD.Length: End(Refused); return true;
            case P.MP_ITEM_MIX_SUCCESS_ACK or P.MP_ITEM_MIX_BIGFAILED_ACK or P.MP_ITEM_MIX_FAILED_ACK: OnResult(p); return true;
            default: return false;
        }
    }

    public override void GiveUp()
    {
        givenUp = true;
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

    private void OnLocked(Packet p)
    {
        if (p.Length < Framing.BaseSize + ITEMBASE.Size || locked) return;
        locked = IsTarget(p.Read(new ItemMsg()).Item);
        var request = new RecipeRequest(P.MP_ITEM_MIX_SYN) { Result = result, RareIdx = Target.RareIdx, Index = index };
        var ready = locked && !givenUp && Session.Current(Target) && materials.All(material => Session.Current(material.Item));
        if (ready && CommitRecipe(P.MP_ITEM_MIX_SYN, request, materials, stone)) Session.GoesOn(this);
        else End("ส่งคำขอผสมไม่ได้");
    }

    private void OnRefusal(ByteReader r)
    {
        var code = r.U32();
        var slot = r.I32();
        if (code == ItemLostCode && !r.Overrun) Items.DeleteAt(slot);
        var message = MessageOf(code);
        End(message == 0 ? Refused : "", message);
    }

    private void OnResult(Packet p)
    {
        if (p.Length < MixAnswer.FixedLength) return;
        int count = new ByteReader(p.Data, MixAnswer.FixedLength - sizeof(ushort), p.Length).U16();
        if (count > CraftSession.MostIngredients || p.Length < MixAnswer.FixedLength + count * CraftMaterial.Size) return;
        var answer = p.Read(new MixAnswer());
        if (!IsTarget(answer.TargetIdx, answer.TargetPos)) return;

        foreach (var used in answer.Materials)
        {
            var held = Array.Find(materials, material => material.Item.Position == used.Pos && material.Item.wIconIdx == used.Idx);
            if (held.Item != null) Consume(held.Item, used.Count);
        }
        switch (p.Protocol)
        {
            case P.MP_ITEM_MIX_SUCCESS_ACK:
                Become(answer);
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
        Session.RaiseMixResolved(p.Protocol == P.MP_ITEM_MIX_SUCCESS_ACK);
    }

    private void Become(MixAnswer answer)
    {
        // A mall good comes into the mall bag by a message of its own.
        if (Items.Lookups.IsShopItem(answer.Result))
        {
            Consume(Target, Items.IsStack(Target) ? 1u : 0);
        }
        else if (Items.Held(Target) is { } held)
        {
            held.QuickPosition = 0;
            held.wIconIdx = answer.Result;
            held.RareIdx = answer.RareIdx;
            if (!Items.IsStack(held)) held.Durability = 0;
            Store(held);
        }
    }

    private void Release() => Send(MP.ITEM, P.MP_ITEM_MIX_RELEASEITEM, new MSG_WORD { wData = Target.Position });

    /// <param name="chatMessage">0 for no line in the chat.</param>
    private void End(string notice, int chatMessage = 0)
    {
        if (locked) Release();
        if (chatMessage != 0) Session.Client.LiveMisc.SayChat(ChatClass, chatMessage);
        Session.Finish(notice);
    }
}
