namespace VQ.Net;

// What the session asks the game, and what it tells it.
public sealed partial class ItemSession
{
    /// <summary>What the tables say about items.</summary>
    public IItemLookups Lookups => Game.Lookups.Items;

    /// <summary>Grows just before every <see cref="Changed"/>.</summary>
    public int Version { get; private set; }

    public event Action? Changed;
    /// <summary>A move, merge, split or discard failed: the server's code, or -1 when it did not answer.</summary>
    public event Action<ItemOp, int>? Refused;
    /// <summary>The pending operation was carried out.</summary>
    public event Action<ItemOp>? Confirmed;
    /// <summary>The item and its slot.</summary>
    public event Action<int, int>? Used;
    /// <summary>A use, a ticket or a scroll was refused: the server's code, or -1 for none.</summary>
    public event Action<int>? UseRefused;
    /// <summary>An item has come into the hero's possession; whether it is a rare drop.</summary>
    public event Action<ITEMBASE, bool>? Obtained;
    /// <summary>What was just obtained was picked up.</summary>
    public event Action<int>? DropEffect;
    public event Action? InventoryFull;
    /// <summary>The old amount, the new one, and a <see cref="MoneyChangeReason"/>.</summary>
    public event Action<long, long, int>? MoneyChanged;
    public event Action? MoneyFull;
    /// <summary>The worn slot, from 0.</summary>
    public event Action<int>? HeroWearChanged;
    /// <summary>A player's gear, skins, avatar, look or name.</summary>
    public event Action<uint>? AppearanceChanged;
    /// <summary>An item was put on or taken off.</summary>
    public event Action<int, bool>? EquipmentConfirmed;
    /// <summary>An item has left its slot.</summary>
    public event Action<ITEMBASE>? Deleted;
    /// <summary>The item and how many.</summary>
    public event Action<int, int>? Bought;
    public event Action<int>? BuyRefused;
    /// <summary>The item as it was, how many were sold, and whether its slot is empty now.</summary>
    public event Action<ITEMBASE, int, bool>? Sold;
    public event Action<int>? SellRefused;
    /// <summary>Id and name of the player who offers it.</summary>
    public event Action<uint, string>? RevivalOffered;
    public event Action<int>? RevivalRefused;
    public event Action? StageChanged;
    public event Action? ChangeBoxRefused;
    /// <summary>A mall item has given skill points.</summary>
    public event Action? RedistributionTicketApplied;

    /// <summary>Reports that items or money have changed.</summary>
    public void Touch()
    {
        Version++;
        Changed?.Invoke();
    }

    internal bool IsStack(ITEMBASE item) => Lookups.IsStackable(item.wIconIdx);

    internal void RaiseRefused(ItemOp op, int code) => Refused?.Invoke(op, code);
    internal void RaiseConfirmed(ItemOp op) => Confirmed?.Invoke(op);
    internal void RaiseUsed(int itemId, int pos) => Used?.Invoke(itemId, pos);
    internal void RaiseUseRefused(int code) => UseRefused?.Invoke(code);
    internal void RaiseObtained(ITEMBASE item, bool rare) => Obtained?.Invoke(item, rare);
    internal void RaiseDropEffect(int itemId) => DropEffect?.Invoke(itemId);
    internal void RaiseInventoryFull() => InventoryFull?.Invoke();
    internal void RaiseMoneyChanged(long old, long now, int flag) => MoneyChanged?.Invoke(old, now, flag);
    internal void RaiseMoneyFull() => MoneyFull?.Invoke();
    internal void RaiseHeroWearChanged(int wearIndex) => HeroWearChanged?.Invoke(wearIndex);
    internal void RaiseAppearanceChanged(uint objectId) => AppearanceChanged?.Invoke(objectId);
    internal void RaiseEquipmentConfirmed(int itemId, bool worn) => EquipmentConfirmed?.Invoke(itemId, worn);
    internal void RaiseDeleted(ITEMBASE item) => Deleted?.Invoke(item);
    internal void RaiseBought(int itemId, int count) => Bought?.Invoke(itemId, count);
    internal void RaiseBuyRefused(int code) => BuyRefused?.Invoke(code);
    internal void RaiseSold(ITEMBASE copy, int count, bool emptied) => Sold?.Invoke(copy, count, emptied);
    internal void RaiseSellRefused(int code) => SellRefused?.Invoke(code);
    internal void RaiseRevivalOffered(uint sender, string name) => RevivalOffered?.Invoke(sender, name);
    internal void RaiseRevivalRefused(int reason) => RevivalRefused?.Invoke(reason);
    internal void RaiseStageChanged() => StageChanged?.Invoke();
    internal void RaiseChangeBoxRefused() => ChangeBoxRefused?.Invoke();
    internal void RaiseRedistributionTicketApplied() => RedistributionTicketApplied?.Invoke();
}
