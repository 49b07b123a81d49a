using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>A window of the titan smith that takes items from the bag. The server is told of each that is put in or taken out.</summary>
internal abstract class TitanBench(LegacyKit kit) : TitanDialog(kit), IBagTaker
{
    // Messages.
    protected const int TooPoor = 117, Unfit = 202, NoMaterials = 205, NotFromBag = 612, SlotEmpty = 618;
    protected const int NoPaper = 1507, NotAPaper = 1509;

    public override bool HoldsDeal => true;

    /// <summary>Something lies in its cells.</summary>
    public abstract bool HoldsItem { get; }

    /// <summary>Opens it empty. False when its document is missing.</summary>
    public virtual bool Begin()
    {
        Release(send: false);
        return Show();
    }

    public virtual bool Takes(int pos) => Open;

    public void Take(int pos)
    {
        if (Items?.At(pos) is { } item && Workshop is { } workshop) Take(workshop, item, ItemDb.Get(item.InfoIdx));
    }

    /// <summary>The server has answered.</summary>
    public virtual void OnCraftStep(int step, object[] args) => Release(send: step == TitanWorkshop.CraftReleaseSend);

    /// <summary>Empties its cells.</summary>
    /// <param name="send">The server is asked to give back what lay in them.</param>
    public abstract void Release(bool send);

    protected static bool InBag(ITEMBASE item) => item.Position < ItemTable.InventoryEnd;

    /// <summary>Equipment with something forged into it.</summary>
    protected static bool OptionItem(ITEMBASE item, ItemInfo? info) =>
        !ItemRules.IsStackable(item.InfoIdx) && info is { IsEquip: true } && item.OptionIdx != 0;

    protected static bool CanAfford(long fee) => LegacyKit.Game?.World?.Money >= fee;

    /// <summary>Tells of a refusal, if it is one.</summary>
    /// <param name="message">0 for none.</param>
    protected static bool TellRefusal(int message)
    {
        if (message != 0) Chat(message);
        return message != 0;
    }

    protected abstract void Take(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info);

    protected virtual void Close()
    {
        Release(send: true);
        Hide();
        EndDeal();
    }

    protected override void OnHidden() => Release(send: false);
}

/// <summary>A bench with one cell.</summary>
internal abstract class OneItemBench(LegacyKit kit) : TitanBench(kit)
{
    public override bool HoldsItem => Held != null;

    protected ITEMBASE? Held { get; private set; }

    public override void Release(bool send)
    {
        if (send && Held != null && Workshop is { } workshop) SendReleaseItem(workshop, Held.Position);
        Held = null;
        Redraw();
    }

    /// <returns>The message that refuses it, or 0.</returns>
    protected abstract int Refusal(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info);

    protected abstract void SendAddItem(TitanWorkshop workshop, ITEMBASE item);

    protected abstract void SendReleaseItem(TitanWorkshop workshop, int pos);

    protected override void Take(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info)
    {
        if (TellRefusal(Refusal(workshop, item, info))) return;
        Release(send: true);
        Held = item;
        SendAddItem(workshop, item);
    }

    protected void HeldCell(LegacyLayout layout, Node win, string id, string name)
    {
        if (IconCells(layout, id) is [var at, ..]) DropCell(win, name, at, Held, Take);
    }
}
