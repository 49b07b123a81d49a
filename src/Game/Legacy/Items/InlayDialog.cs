/*
 * Collects a target and the gems for its sockets, and sends nothing until Ok hands the gems to
 * Apply. Take sorts each offered item: the first becomes the target, a gem then goes to a socket,
 * and another item with sockets replaces the target. Items stay in the bag meanwhile, so
 * ItemsChanged drops chosen gems that are gone.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Sets gems of the bag into the sockets of a piece of equipment.</summary>
internal sealed class InlayDialog(LegacyKit kit) : StoneDialog(kit)
{
    private const int Sockets = 5, GemKind = 4098;
    private const string StackedGem = "อัญมณีซ้อนกันอยู่ แยกออกมาทีละเม็ดก่อนจึงจะฝังได้";
    private const int TakesNone = 1920, NothingToInlay = 1921, NoGem = 1923, NoRoom = 2129;

    /// <summary>
    /// Indexed like the target's socket values; null means that no new gem is chosen for that
    /// socket.
    /// </summary>
    private readonly ITEMBASE?[] gems = new ITEMBASE?[Sockets];

    protected override string Document => "ItemStoneXq";

    public override bool Holds(ITEMBASE item) => base.Holds(item) || gems.Contains(item);

    public override void ItemsChanged()
    {
        base.ItemsChanged();
        for (var i = 0; i < Sockets; i++)
            if (gems[i] is { } gem && !StillThere(gem)) gems[i] = null;
    }

    protected override void Take(ITEMBASE item)
    {
        // A gem counts as one only once there is a target; before that it is judged as a target
        // like any other item.
        if (Target == null) TakeTarget(item);
        else if (IsGem(item)) TakeGem(item, Items!.SocketValues(Target));
        else if (!HasSockets(item)) Say(NoGem);
        else
        {
            // Clears first, so that a refused replacement leaves the dialog empty instead of
            // keeping the old target.
            Aim(null);
            TakeTarget(item);
        }
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, centred: true);
        Statics(layout, win);
        IconCell(layout, win, "ITEMSTONEXQ_ICON", Target);
        var sockets = Target == null ? null : Items?.SocketValues(Target);
        for (var i = 0; i < Sockets; i++)
        {
            // A chosen gem hides the one already inlaid there, so the player sees the sockets as
            // they would become.
            var at = layout.Point(layout.Control($"ITEMSTONEXQ_ICON{i}")).Min;
            if (gems[i] is { } gem) IconCell(win, at, gem.InfoIdx, gem);
            else if (sockets?[i] > EmptySocket && ItemDb.Get((int)sockets[i]) != null) IconCell(win, at, (int)sockets[i]);
        }
        OfferWork(Btn(layout, win, "ITEMSTONEXQ_BTOK", null), Ok);
        Btn(layout, win, "ITEMSTONEXQ_BTCANCER", Hide);
        return win;
    }

    protected override void Aim(ITEMBASE? target)
    {
        // The gems were placed by the old target's sockets and mean nothing for another one.
        Array.Clear(gems);
        base.Aim(target);
    }

    private static bool IsGem(ITEMBASE item) =>
        item.InfoIdx is >= ItemIds.FirstGem and <= ItemIds.LastGem && ItemDb.Get(item.InfoIdx)?.Kind == GemKind;

    private static bool HasSockets(ITEMBASE item) => Items?.StoneOf(item) != null;

    private void TakeTarget(ITEMBASE item)
    {
        if (!TakesSockets(item)) Say(TakesNone);
        else if (!HasSockets(item)) Say(NothingToInlay);
        else if (IsInBag(item)) Aim(item);
    }

    private void TakeGem(ITEMBASE gem, uint[] sockets)
    {
        if (ItemRules.Pieces(gem) > 1)
        {
            GameMessages.Line(StackedGem);
            return;
        }
        // The default is -1 because 0 is a real socket. If socket 0 is inlaid, 1 and 2 are empty
        // and 1 already has a chosen gem, this gives 2.
        var socket = Enumerable.Range(0, Sockets).FirstOrDefault(i => sockets[i] == EmptySocket && gems[i] == null, -1);
        // While a socket is still unpunched, a full set is refused here, so replacing an inlaid
        // gem is reached with all five punched.
        if (socket < 0 && sockets.Contains(NoSocket))
        {
            Say(NoRoom);
            return;
        }
        // With all five punched, an inlaid gem gives way, but never the fifth.
        if (socket < 0) socket = Array.FindIndex(sockets, 0, Sockets - 1, value => value > EmptySocket);
        if (socket < 0) socket = 0; // where none is inlaid, the gem that was chosen first does
        gems[socket] = gem;
        Redraw();
    }

    private bool Ok()
    {
        // The server's answer would use up the stone for nothing.
        if (!Array.TrueForAll(gems, gem => gem == null)) return Apply(gems);
        Say(NothingToInlay);
        return true;
    }
}
