/*
 * Turns the server's stall packets into changes of the stall, its listings, the signs over players
 * and the hero's bag. Receive checks the length, then offers the packet to OnStall, OnListing,
 * OnSale and the search in turn, until one knows the protocol. Many protocols come in pairs: the
 * one ending in ACK answers the hero's own request and ends its wait, while the plain one tells of
 * somebody else's deed and often matters only to a guest. Windows learn of it through Push, Chat
 * and Version.
 */
namespace VQ.Net;

public sealed partial class StallSession
{
    /// <summary>
    /// Least lengths of whole packets, header included, as LeastLength compares them with p.Length.
    /// </summary>
    private const int TitleLength = 178, ItemLength = 195, LinkLength = 197, RemainderLength = 203, ListedLength = 205,
        StatusLength = 213, SaleLength = 129, ContentsLength = 1432;
    private const int NoMoneyMsg = 117, OpenedMsg = 343, ClosedMsg = 344, StallFullMsg = 349, NotPublishedMsg = 350, NotTakenOffMsg = 351,
        NoRoomMsg = 354, NotBoughtMsg = 358, OwnerPurseMsg = 364, NotSoldMsg = 365, CannotAffordMsg = 1213, OwnerNoRoomMsg = 1216,
        OwnerNoMoneyMsg = 1217, NotWantedMsg = 1218, NotChangedMsg = 1224;

    public bool Receive(Packet p)
    {
        if (p.Length < Framing.BaseSize || Game.World == null) return false;
        // A packet that is too short counts as taken and no handler reads it, as the first true
        // ends the chain. Version rises for it too.
        var taken = p.Length < LeastLength(p.Protocol) || OnStall(p) || OnListing(p) || OnSale(p) || search.Receive(p);
        if (taken) Version++;
        return taken;
    }

    /// <summary>
    /// The two forms of a wanted item differ by one ushort: 207 bytes for a guest's notice and 209
    /// for the answer, which has an extra field before the volume. With 0 only the base size tested
    /// in Receive is required.
    /// </summary>
    private static int LeastLength(int protocol) => protocol switch
    {
        P.MP_STREETSTALL_START or P.MP_STREETSTALL_OPEN_ACK or P.MP_STREETSTALL_EDITTITLE or P.MP_STREETSTALL_EDITTITLE_ACK => TitleLength,
        P.MP_STREETSTALL_LOCKITEM or P.MP_STREETSTALL_LOCKITEM_ACK => StatusLength,
        P.MP_STREETSTALL_UNLOCKITEM or P.MP_STREETSTALL_UNLOCKITEM_ACK => StatusLength,
        P.MP_STREETSTALL_DELETEITEM or P.MP_STREETSTALL_DELETEITEM_ACK => LinkLength,
        P.MP_STREETSTALL_BUYITEM or P.MP_STREETSTALL_BUYITEM_ACK => ItemLength,
        P.MP_STREETSTALL_SELLITEM or P.MP_STREETSTALL_SELLITEM_ACK or P.MP_STREETSTALL_UPDATEITEM => RemainderLength,
        P.MP_STREETSTALL_FAKEREGISTITEM or P.MP_STREETSTALL_FAKEREGISTITEM_ACK => ListedLength,
        P.MP_STREETSTALL_FAKEREGISTBUYITEM => ListedLength + sizeof(ushort),
        P.MP_STREETSTALL_FAKEREGISTBUYITEM_ACK => ListedLength + 2 * sizeof(ushort),
        P.MP_STREETSTALL_UPDATE or P.MP_STREETSTALL_UPDATE_ACK => Framing.BaseSize + sizeof(ushort),
        P.MP_STREETSTALL_MESSAGE => SaleLength,
        P.MP_STREETSTALL_GUESTIN_ACK => ContentsLength,
        _ => 0,
    };

    private bool OnStall(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_STREETSTALL_START or P.MP_STREETSTALL_EDITTITLE or P.MP_STREETSTALL_EDITTITLE_ACK:
                var sign = p.Read(new StallTitle());
                var own = p.Protocol == P.MP_STREETSTALL_EDITTITLE_ACK;
                // The answer is about the hero's own sign; the other two name the owner in the
                // packet. Title follows only if that owner's stall is the open one, and Kind only
                // for the hero's own.
                var owner = own ? HeroId : p.ObjectId;
                signs.Put(owner, sign.Title, sign.Kind);
                if (owner == Owner) Title = sign.Title;
                if (own) Kind = sign.Kind;
                break;
            case P.MP_STREETSTALL_END:
                signs.Remove(p.ObjectId);
                // The sign goes for any player, but the state closes only if it is the hero's own
                // stall that is open.
                if (p.ObjectId == HeroId && Mine) OnLeft();
                break;
            case P.MP_STREETSTALL_OPEN_ACK:
                sign = p.Read(new StallTitle());
                // Title and kind come from the answer, not from what was asked.
                Show(HeroId, sign.Title, sign.Kind);
                Push(new(StallEventKind.Opened));
                Chat(OpenedMsg);
                break;
            case P.MP_STREETSTALL_OPEN_NACK: OnOpenFailed(); break;
            case P.MP_STREETSTALL_CLOSE_ACK:
                OnLeft(own: true);
                Chat(ClosedMsg);
                break;
            case P.MP_STREETSTALL_CLOSE:
                // Only a guest is sent out; byOwner lets the window tell this from leaving by
                // choice.
                if (Guest) OnLeft(own: false, byOwner: true);
                break;
            case P.MP_STREETSTALL_GUESTOUT_ACK: OnLeft(own: false); break;
            case P.MP_STREETSTALL_GUESTIN_ACK: OnEntered(p.Body()); break;
            case P.MP_STREETSTALL_EDITTITLE_NACK: Push(new(StallEventKind.TitleFailed)); break;
            case P.MP_STREETSTALL_CLOSE_NACK or P.MP_STREETSTALL_GUESTOUT_NACK:
                closing.Complete(); // the hero stays, and sees the stall again
                break;
            // Nothing to change, but they are taken so that no later handler is asked.
            case P.MP_STREETSTALL_DELETEITEM_NACK or P.MP_STREETSTALL_GUESTIN_NACK
                or P.MP_STREETSTALL_UPDATEEND_ACK or P.MP_STREETSTALL_UPDATEEND_NACK:
                break;
            default: return false;
        }
        return true;
    }

    private bool OnListing(Packet p)
    {
        var r = p.Body();
        switch (p.Protocol)
        {
            case P.MP_STREETSTALL_LOCKITEM_ACK or P.MP_STREETSTALL_UNLOCKITEM_ACK:
                request.Complete();
                var changed = listings.SetStatus(r.Record<StallItemStatus>(), p.Protocol == P.MP_STREETSTALL_LOCKITEM_ACK);
                // An item just taken off sale needs a price before it can be published again, so
                // the window is told to ask. Changed is null if the item isn't listed.
                if (changed is { Published: false }) AskPrice(changed);
                break;
            case P.MP_STREETSTALL_LOCKITEM or P.MP_STREETSTALL_UNLOCKITEM:
                // A guest sees the same change, but has no request to end and no price to give.
                if (Guest) listings.SetStatus(r.Record<StallItemStatus>(), p.Protocol == P.MP_STREETSTALL_LOCKITEM);
                break;
            case P.MP_STREETSTALL_LOCKITEM_NACK: Refused(NotPublishedMsg); break;
            case P.MP_STREETSTALL_UNLOCKITEM_NACK: Refused(NotTakenOffMsg); break;
            case P.MP_STREETSTALL_DELETEITEM or P.MP_STREETSTALL_DELETEITEM_ACK:
                // The plain notice is for guests; the hero's own removal comes as the answer.
                if (p.Protocol == P.MP_STREETSTALL_DELETEITEM && !Guest) break;
                var link = r.Record<LinkItem>();
                // Wanted items are bare copies without a database id, so they are found by slot,
                // and items on sale by id.
                if (Kind == KindBuy) listings.RemoveWanted(link.Slot);
                else listings.Remove(link.Item.dwDBIdx);
                break;
            case P.MP_STREETSTALL_UPDATE_ACK: Push(new(StallEventKind.AskUpdate, Pos: p.AfterObject().U16())); break;
            case P.MP_STREETSTALL_UPDATE_NACK: Chat(NotChangedMsg); break;
            // It stays hidden until UPDATEEND shows all wanted items again.
            case P.MP_STREETSTALL_UPDATE: listings.Wanted(p.AfterObject().U16())?.Hidden = true; break;
            case P.MP_STREETSTALL_UPDATEEND: listings.ShowAllWanted(); break;
            case P.MP_STREETSTALL_FAKEREGISTITEM_ACK:
                request.Complete();
                var m = r.Record<StallListed>();
                // The count comes from the item's Durability. The listing starts unpublished, and
                // a full stall gives null, so no price is asked.
                if (listings.Add(m.Item, m.Price, m.Gold, m.Item.Durability) is { } added) AskPrice(added);
                break;
            case P.MP_STREETSTALL_FAKEREGISTITEM:
                m = r.Record<StallListed>();
                if (Guest && m.Item.wIconIdx != 0) listings.Add(m.Item, m.Price, m.Gold, volume: 0);
                break;
            case P.MP_STREETSTALL_FAKEREGISTBUYITEM_ACK:
                request.Complete();
                m = r.Record<StallListed>();
                // Skips the extra field of the answer, so that the next ushort read is the volume.
                r.Skip(sizeof(ushort));
                listings.AddWanted(m.Slot, m.Item, m.Price, m.Gold, r.U16())?.Choice = choice;
                break;
            case P.MP_STREETSTALL_FAKEREGISTBUYITEM:
                m = r.Record<StallListed>();
                if (Guest) listings.AddWanted(m.Slot, m.Item, m.Price, m.Gold, r.U16());
                break;
            case P.MP_STREETSTALL_FAKEREGISTITEM_NACK:
                // Linked includes items that wait for their answer, so a refusal must take this
                // one off again.
                listings.Unlink();
                Refused(StallFullMsg);
                break;
            case P.MP_STREETSTALL_FAKEREGISTBUYITEM_NACK:
                // The reason is a 64-bit number behind two uints. For reasons other than 0, 1 and
                // 2 the message number is 0.
                r.Skip(2 * sizeof(uint));
                listings.Unlink();
                Refused(r.I64() switch { 0 => StallFullMsg, 1 => CannotAffordMsg, 2 => NoRoomMsg, _ => 0 });
                break;
            default: return false;
        }
        return true;
    }

    private bool OnSale(Packet p)
    {
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_STREETSTALL_BUYITEM or P.MP_STREETSTALL_BUYITEM_ACK:
                // Only the answer ends the wait; the item itself is booked in the same way for
                // both.
                if (p.Protocol == P.MP_STREETSTALL_BUYITEM_ACK) request.Complete();
                var item = r.Record<ITEMBASE>();
                Game.Items.ApplyInventoryTransfer(item, item.Position, deposit: false);
                Game.Items.ClaimSeen(item.dwDBIdx);
                break;
            // Unlike the NACK below, this only shows a line and leaves the request waiting.
            case P.MP_STREETSTALL_BUYITEM_ERROR: Chat(r.U16() switch { NotMoney => NoMoneyMsg, NotSpace => NoRoomMsg, _ => 0 }); break;
            case P.MP_STREETSTALL_BUYITEM_NACK:
                Refused(r.U16() switch
                {
                    NotMoney => NoMoneyMsg,
                    NotSpace => NoRoomMsg,
                    NotExist => NotBoughtMsg,
                    NotOwnerMoney => OwnerPurseMsg,
                    _ => 0,
                });
                break;
            case P.MP_STREETSTALL_SELLITEM or P.MP_STREETSTALL_SELLITEM_ACK:
                var sold = p.Read(new StallRemainder());
                // The bag shrinks in both cases. After the hero's own request the listing is left
                // alone; otherwise the item was listed in the stall, and its listing shrinks or
                // goes.
                TakeFromBag(sold);
                if (p.Protocol == P.MP_STREETSTALL_SELLITEM_ACK) request.Complete();
                else listings.SetRemaining(sold.Item.dwDBIdx, sold.Remaining);
                break;
            case P.MP_STREETSTALL_UPDATEITEM:
                sold = p.Read(new StallRemainder());
                // A wanted item bought up completely keeps its cell with volume 0, while an item
                // on sale is removed at 0.
                if (Kind == KindBuy) listings.Wanted(sold.Slot)?.Volume = (ushort)sold.Remaining;
                else listings.SetRemaining(sold.Item.dwDBIdx, sold.Remaining);
                break;
            case P.MP_STREETSTALL_SELLITEM_ERROR: Chat(NotSoldMsg); break;
            case P.MP_STREETSTALL_SELLITEM_NACK:
                Refused(r.U16() switch { NotMoney => OwnerNoMoneyMsg, NotSpace => OwnerNoRoomMsg, NotExist => NotWantedMsg, _ => 0 });
                break;
            case P.MP_STREETSTALL_MESSAGE: Push(new(StallEventKind.Trade, Sale: p.Read(new StallSale()))); break;
            default: return false;
        }
        return true;
    }

    private void OnEntered(ByteReader r)
    {
        var stall = r.Record<StallContents>();
        // The options of the items follow behind a gap, and are read only if enough bytes are left
        // for it and a ushort.
        if (r.Remaining >= StallContents.Gap + sizeof(ushort))
        {
            r.Skip(StallContents.Gap);
            Game.Items.ReadLinkOptions(r.Record<CAddableInfoList>());
        }
        Show(stall.Owner, stall.Title, stall.Kind);
        listings.Load(stall);
        // Pushed last, so that the window finds the title and the listings in place.
        Push(new(StallEventKind.GuestIn));
    }

    private void OnOpenFailed()
    {
        opening.Complete();
        // Owner 0 means that no stall is open; only then is the kind reset.
        if (Owner == 0) Kind = KindNull;
        Push(new(StallEventKind.OpenFailed));
    }

    /// <summary>
    /// Mine is evaluated here, before CloseState runs.
    /// </summary>
    private void OnLeft() => OnLeft(Mine);

    private void OnLeft(bool own, bool byOwner = false)
    {
        // A departing guest leaves the owner's sign standing.
        if (own) signs.Remove(HeroId);
        CloseState();
        Push(new(own ? StallEventKind.Closed : StallEventKind.GuestOut, ByOwner: byOwner));
    }

    private void AskPrice(StallListing listing) => Push(new(StallEventKind.AskPrice, Db: listing.Item.dwDBIdx, Pos: listing.Slot));

    /// <summary>
    /// Ends the wait before the message goes out, so every refusal that comes here allows a new
    /// request.
    /// </summary>
    private void Refused(int msg)
    {
        request.Complete();
        Chat(msg);
    }

    private void TakeFromBag(StallRemainder sold)
    {
        // The slot may by now hold another item; then the bag is left as it is.
        if (Game.Items.At(sold.Item.Position) is not { } held || held.dwDBIdx != sold.Item.dwDBIdx) return;
        if (sold.Remaining != 0) held.Durability = sold.Remaining;
        // With 6 pieces left, Durability becomes 6 and deposit is false; with none left,
        // Durability isn't touched and deposit is true.
        Game.Items.ApplyInventoryTransfer(held, held.Position, deposit: sold.Remaining == 0);
    }
}
