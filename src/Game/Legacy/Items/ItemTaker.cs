using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>An item dialog that takes items from the bags. While it is open, it gets every click on a cell.</summary>
internal abstract class ItemTaker(LegacyKit kit) : ItemDialog(kit), IBagTaker
{
    public abstract bool HoldsItem { get; }

    public virtual bool Takes(int pos) => Open;

    public void Take(int pos)
    {
        if (Items?.At(pos) is { } item && !Holds(item)) Take(item);
    }

    public abstract bool Holds(ITEMBASE item);

    protected abstract void Take(ITEMBASE item);
}
