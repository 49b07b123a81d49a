using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>A dialog that works on the sockets of one piece of equipment, with a stone of the bag.</summary>
internal abstract class StoneDialog(LegacyKit kit) : ItemTaker(kit)
{
    // A socket's value; any higher one is the gem that sits in it.
    protected const uint NoSocket = 0, EmptySocket = 1;

    public override bool HoldsItem => Open;

    protected ITEMBASE? Stone { get; private set; }

    protected ITEMBASE? Target { get; private set; }

    /// <summary>Opens it for a stone; a second stone closes it. False when the document is missing.</summary>
    public bool Toggle(ITEMBASE stone)
    {
        if (Open) Hide();
        else if (Show()) Stone = stone;
        else return false;
        return true;
    }

    public void TestOpen(int stone)
    {
        Hide();
        Toggle(TestTool(stone));
    }

    public override bool Holds(ITEMBASE item) => item == Stone || item == Target;

    /// <summary>Clears the target when it is no longer in the bag.</summary>
    public virtual void ItemsChanged()
    {
        if (Target != null && !StillThere(Target)) Aim(null);
        Redraw();
    }

    protected static bool TakesSockets(ITEMBASE item) =>
        !ItemRules.IsStackable(item.InfoIdx)
        && ItemDb.Get(item.InfoIdx)?.Kind is ItemKind.Weapon or (>= ItemKind.Dress and <= ItemKind.Bracelet);

    protected virtual void Aim(ITEMBASE? target)
    {
        Target = target;
        Redraw();
    }

    /// <summary>Makes a button apply the dialog to the selected item.</summary>
    protected void OfferWork(LegacyButton? ok, Func<bool> work) =>
        Offer.Of(() => Target, target => target == null || work()).AcceptOnClick(ok);

    /// <summary>Sends the request, and closes the dialog. False when it can't be sent now.</summary>
    protected bool Apply(ITEMBASE?[]? gems)
    {
        // The server may have sent the items again since they were chosen, so look up the current ones.
        if (Items is not { } items) return false;
        if (!items.ApplyStone(items.Held(Stone), items.Held(Target), gems == null ? null : Array.ConvertAll(gems, items.Held))) return false;
        Hide();
        return true;
    }

    protected override void OnHidden()
    {
        Stone = null;
        Aim(null);
    }
}
