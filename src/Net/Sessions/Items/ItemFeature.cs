namespace VQ.Net;

/// <summary>What the item session's features have in common: the slots, the hero, and the way to the server.</summary>
internal abstract class ItemFeature(ItemSession items)
{
    /// <summary>The code of a refusal that the server gave no reason for, or no answer.</summary>
    protected const int NoReason = -1;

    /// <summary>Requests without an argument carry this number.</summary>
    protected const uint Magic = 1986;

    protected ItemSession Items { get; } = items;
    protected ItemSlots Slots => Items.Slots;
    protected GameClient Game => Items.Client;
    protected IItemLookups Lookups => Items.Lookups;
    protected uint HeroId => Items.HeroId;
    protected SEND_HERO_TOTALINFO? Hero => Game.World?.Hero;

    protected bool Send(int protocol, MSGBASE message) => Send(MP.ITEM, protocol, message);

    /// <summary>False outside the world.</summary>
    protected bool Send(int category, int protocol, MSGBASE message)
    {
        if (!Game.InWorld) return false;
        message.dwObjectID = HeroId;
        return Game.Send(category, protocol, message);
    }

    /// <summary>Nothing else is under way, and the item lies unsealed in the mall bag.</summary>
    protected bool MayUse(ITEMBASE? mallItem) => !Items.Busy && Slots.HoldsUsable(mallItem) && !Slots.IsPledged(mallItem);

    protected void Refuse() => Items.RaiseUseRefused(NoReason);

    /// <summary>The request that names two items, each by kind and slot.</summary>
    protected static MSG_DWORD4 TwoItemRequest(ITEMBASE first, ITEMBASE second) =>
        new() { dwData1 = first.wIconIdx, dwData2 = first.Position, dwData3 = second.wIconIdx, dwData4 = second.Position };

    /// <summary>The first number after the object id.</summary>
    protected static uint Code(Packet p) => p.Read(new MSG_DWORD()).dwData;

    /// <summary>Not blank, and whole in a text field of so many bytes with its terminator.</summary>
    protected static bool FitsField(string? text, int size) =>
        !string.IsNullOrWhiteSpace(text) && !text.Contains('\0') && Tis620.ByteCount(text) < size;
}
