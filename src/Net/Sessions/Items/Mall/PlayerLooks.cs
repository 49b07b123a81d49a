/*
 * Keeps the visible look of the hero and other players up to date, and sends the hero's avatar and
 * skin requests. Server messages enter through Receive, ReceiveSkin and ReceiveLook, which update
 * the stored character data and raise an appearance event; titan looks are passed to the titan
 * session instead. Both kinds of skin request share one pending slot, so only one can wait at a
 * time, and a successful whole-set selection also starts a cooldown. Avatar messages about the
 * hero additionally switch the item's active status.
 */
namespace VQ.Net;

/// <summary>How the hero and the players in sight look: worn gear, face and body, avatar pieces and skins.</summary>
internal sealed class PlayerLooks(ItemSession items, ShopItemStatus status) : ItemFeature(items)
{
    private const int WornLength = 133, LookLength = 124, SkinRefusedLength = 121;
    private const int KindNormalSkin = 265, KindCostumeSkin = 266;
    private const int SkinCooldownMs = 10000;

    private readonly PendingRequest<MSGBASE> skin = new(items.Client.PendingRequests, "another skin");
    private long skinReadyAt; // ms

    /// <summary>
    /// Includes the hero check that ChangeAppearanceSlot relies on when it uses Hero without a null
    /// test.
    /// </summary>
    private bool MayAskSkin => Hero != null && !Items.Busy && !skin.Waiting;

    public void Clear()
    {
        // The cooldown is dropped together with the pending request, so the next session starts
        // without a wait.
        skinReadyAt = 0;
        skin.Complete();
    }

    // 0 and 1 stand for "nothing" and "the gear below" in the list.
    public bool WearingAvatar(int itemId) => itemId > 1 && Hero is { } hero && hero.ShopItemOption.Avatar.AsSpan().Contains((ushort)itemId);

    /// <summary>
    /// The current state picks the protocol: a worn piece is taken off, any other is put on. The
    /// list itself changes only when OnAvatar receives the answer.
    /// </summary>
    public bool ToggleAvatar(ITEMBASE item) => MayUse(item) && Send(
        WearingAvatar(item.wIconIdx) ? P.MP_ITEM_SHOPITEM_AVATAR_TAKEOFF : P.MP_ITEM_SHOPITEM_AVATAR_USE_SYN,
        new MSG_WORD2 { wData1 = item.wIconIdx, wData2 = item.Position });

    /// <summary>
    /// Sending comes last in the chain, so any failed check leaves the server unasked.
    /// </summary>
    public bool SelectSkin(ITEMBASE source, int kind, int selection) =>
        MayAskSkin && NetClock.Now() >= skinReadyAt && Slots.HoldsUsable(source) && selection >= 0
        && kind is KindNormalSkin or KindCostumeSkin && SendSkin(new MSG_DWORD2 { dwData1 = (uint)selection, dwData2 = kind });

    public bool ChangeAppearanceSlot(int slot, ITEMBASE? source)
    {
        // A null source is valid and means that the slot is to be emptied.
        if (!MayAskSkin || slot is < 0 or >= ProtoConst.eSkinItem_Max || (source != null && !Slots.Holds(source))) return false;
        // The request carries all slots, not just the changed one. ConvertAll builds a new array,
        // so the hero's own list stays as it is until the server answers.
        var request = new SkinSlots { Items = Array.ConvertAll(Hero!.ShopItemOption.wSkinItem, id => (uint)id) };
        request.Items[slot] = source?.wIconIdx ?? 0;
        return SendSkin(request);
    }

    public void ApplyAppearance(uint id, AppearanceRequest look)
    {
        if (Game.World?.CharacterOf(id) is not { } character) return;
        character.Gender = look.Gender;
        character.FaceType = look.Face;
        character.HairType = look.Hair;
        character.Height = look.Height;
        character.Width = look.Width;
        Items.RaiseAppearanceChanged(id);
    }

    /// <summary>A player has used a look ticket.</summary>
    public bool ReceiveLook(Packet p)
    {
        if (!p.Is(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE) || p.Length != LookLength) return false;
        var look = p.Read(new AppearanceRequest());
        // Slot holds the id of the player whose look changed.
        ApplyAppearance(look.Slot, look);
        return true;
    }

    public bool Receive(Packet p, WorldSession world)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_APPEARANCE_CHANGE:
                if (Items.Counters.CheckAndCount(p.Length == WornLength)) OnWorn(world, p.Read(new APPEARANCE_INFO()));
                break;
            case P.MP_ITEM_SHOPITEM_AVATAR_INFO:
                if (p.Length == AvatarInfo.Length) OnAvatar(world, p.Read(new AvatarInfo()));
                break;
            case P.MP_ITEM_MOVE_SYN or P.MP_ITEM_TITAN_APPEARANCE_CHANGE: OnTitanLook(p.Body()); break;
            default: return false;
        }
        return true;
    }

    public bool ReceiveSkin(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEMEXT_SKINITEM_SELECT_NACK:
                // A refusal for another player, or of another length, leaves the hero's request
                // waiting.
                if (p.Length != SkinRefusedLength || p.ObjectId != HeroId) break;
                skin.Complete();
                Refuse();
                break;
            case P.MP_ITEMEXT_SKINITEM_SELECT_ACK or P.MP_ITEMEXT_SKINITEM_DISCARD_ACK:
                if (p.Length == SkinsChanged.Length) OnSkins(p.Read(new SkinsChanged()), p.Protocol == P.MP_ITEMEXT_SKINITEM_SELECT_ACK);
                break;
            default: return false;
        }
        return true;
    }

    private bool SendSkin(MSGBASE request)
    {
        if (!Send(MP.ITEMEXT, P.MP_ITEMEXT_SKINITEM_SELECT_SYN, request)) return false;
        // The request object is kept as the pending subject because OnSkins needs its type later.
        skin.Begin(request, Items.AnswerTimeoutMs, _ => Refuse());
        return true;
    }

    /// <summary>
    /// Updates any player's skins. Only a selection by the hero completes the pending request, and
    /// only a completed MSG_DWORD2, which SelectSkin sends, starts the 10,000 ms cooldown. A
    /// single-slot change from ChangeAppearanceSlot starts none, and a discard leaves the pending
    /// request alone.
    /// </summary>
    private void OnSkins(SkinsChanged m, bool selected)
    {
        if (Game.World?.ShopOptionOf(m.dwObjectID) is not { } option) return;
        option.wSkinItem = m.Items;
        // A whole set from a catalogue takes a while until the next.
        if (selected && m.dwObjectID == HeroId && skin.Complete() is MSG_DWORD2) skinReadyAt = NetClock.Now() + SkinCooldownMs;
        Items.RaiseAppearanceChanged(m.dwObjectID);
    }

    private void OnWorn(WorldSession world, APPEARANCE_INFO m)
    {
        if (world.Find(m.PlayerID)?.Character is not { } player) return;
        m.WearedItem.CopyTo(player.TotalInfo.WearedItemIdx, 0);
        Items.RaiseAppearanceChanged(m.PlayerID);
    }

    private void OnAvatar(WorldSession world, AvatarInfo m)
    {
        if (world.ShopOptionOf(m.PlayerId) is not { } option) return;
        // Has to be read before the copy below overwrites the list, or a change in the hero's
        // avatar could not be detected.
        var wasWorn = WearingAvatar(m.ItemIdx);
        m.Avatar.CopyTo(option.Avatar, 0);
        if (m.PlayerId == HeroId)
        {
            var worn = WearingAvatar(m.ItemIdx);
            // Activation needs the item at the stated position to have the stated index; taking
            // off needs only the index.
            if (!worn) status.Deactivate(m.ItemIdx);
            else if (Slots.At(m.ItemPos) is { } item && item.wIconIdx == m.ItemIdx) status.Activate(item);
            // A message that repeats the present state raises no equipment event, though the
            // appearance event still follows.
            if (worn != wasWorn) Items.RaiseEquipmentConfirmed(m.ItemIdx, worn);
        }
        Items.RaiseAppearanceChanged(m.PlayerId);
    }

    private void OnTitanLook(ByteReader r)
    {
        r.Skip(sizeof(uint));
        var rider = r.U32();
        var look = TitanWorkshop.ReadLook(r);
        // The look is passed on only if the reader stayed within the packet, so a truncated one
        // changes nothing.
        if (!r.Overrun) Game.Titan.LookChanged(rider, look);
    }
}
