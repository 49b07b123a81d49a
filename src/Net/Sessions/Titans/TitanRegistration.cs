/*
 * Handles the answers that bind a titan to a character or free it, and the loss of a worn titan
 * part. Receive takes the registration answers and ReceiveItem the dissolution and discard ones;
 * both return true for a protocol they know, even if the message is too short to act on. Bind is
 * shared by both paths: it finds the paper in the bag, then the titan by the paper's database
 * index, and sets its new owner.
 */
using static VQ.Net.TitanWorkshop;

namespace VQ.Net;

/// <summary>The answers that bind a paper's titan to the hero and free it again, and the one that takes a part away.</summary>
internal sealed class TitanRegistration(TitanWorkshop workshop, GameClient game)
{
    private const int Registered = 1511, Dissolved = 1512; // messages
    private const int DissolutionLength = 117, DiscardLength = 121;

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_TITAN_REGISTER_ACK:
                // Closes the window whether or not the binding below succeeds.
                workshop.Push(EventKind.RegisterClose);
                if (Bind(p) != null) workshop.Chat(Registered);
                break;
            case P.MP_ITEM_TITAN_REGISTER_NACK: workshop.Push(EventKind.RegisterClose); break;
            case P.MP_ITEM_TITAN_REGISTER_ADDITEM_ACK: workshop.Touch(); break;
            case P.MP_ITEM_TITAN_REGISTER_ADDITEM_NACK: workshop.Push(EventKind.RegisterRelease); break;
            default: return false;
        }
        return true;
    }

    public bool ReceiveItem(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_TITAN_DISSOLUTION_ACK:
                if (p.Length >= DissolutionLength) OnDissolved(p);
                break;
            case P.MP_ITEM_TITAN_DISSOLUTION_NACK: workshop.Craft(DissolutionWindow, CraftDissolutionClose); break;
            case P.MP_ITEM_TITAN_DISSOLUTION_ADDITEM_ACK: workshop.Touch(); break;
            case P.MP_ITEM_TITAN_DISSOLUTION_ADDITEM_NACK:
                if (p.Length >= MSG_DWORD.Length) workshop.Craft(DissolutionWindow, CraftRelease);
                break;
            case P.MP_ITEM_TITAN_DISCARD_EQUIPITEM:
                if (p.Length >= DiscardLength) OnDiscarded(p.Read(new MSG_ITEM_DISCARD_SYN()));
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>Gives the titan of the paper that an answer names to the character that it names, who may be 0.</summary>
    /// <returns>The paper; null when the hero has no such titan.</returns>
    private ITEMBASE? Bind(Packet p)
    {
        if (p.Length < DissolutionLength) return null;
        var body = p.AfterObject();
        // The character comes first, then the paper's position; the order of these reads is the
        // message's layout.
        var character = body.U32();
        if (game.Items.At(body.I32()) is not { } paper) return null;
        if (workshop.Owned.Find(t => t.TitanCallItemDBIdx == paper.dwDBIdx) is not { } titan) return null;
        // With 0 the titan belongs to nobody, and IsRegistered turns false for its paper.
        titan.RegisterCharacterIdx = character;
        return paper;
    }

    private void OnDissolved(Packet p)
    {
        workshop.Craft(DissolutionWindow, CraftDissolutionClose);
        if (Bind(p) is not { } paper) return;
        // Bind has already run, so this sees the new owner. If the answer named a character other
        // than 0, the titan is still registered and the paper keeps its mark.
        if (!workshop.IsRegistered(paper.dwDBIdx) && (paper.ItemParam & ItemParamTitanRegist) != 0)
        {
            // Clears this one bit and leaves the paper's other flags.
            paper.ItemParam &= ~ItemParamTitanRegist;
            game.Items.Put(paper);
        }
        workshop.Chat(Dissolved);
    }

    private void OnDiscarded(MSG_ITEM_DISCARD_SYN gone)
    {
        // Removes only if the cell still holds the item number named; an empty cell gives null,
        // which matches nothing. The event follows in either case.
        if (game.Items.At(gone.TargetPos)?.wIconIdx == gone.wItemIdx) game.Items.Remove(gone.TargetPos);
        workshop.Push(EventKind.Endurance);
    }
}
