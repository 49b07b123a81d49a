using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>An item dialog that things of the bags are put into. While it is open, every click on a cell is meant for it.</summary>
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
