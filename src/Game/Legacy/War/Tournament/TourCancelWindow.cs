/*
 * Shows the tournament's cancellation texts and, once the player confirms the question, has the
 * session send the withdrawal.
 */
using VQ.Game.Systems;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Takes a guild out of the tournament.</summary>
internal sealed class TourCancelWindow(LegacyKit kit) : GuildWindow(kit, "GDTCANCEL")
{
    private const int AskCancel = 964;

    public override bool HoldsDeal => true;

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, CloseDeal);
        Statics(layout, win);
        // An area without a TEXT number is left out; of several numbers only the first is used.
        foreach (var area in layout.Children(0, "TEXTAREA"))
            if (layout.Nums(area, "TEXT") is [var text, ..]) LegacyKit.Area(layout, win, area, layout.Text((int)text));
        Btn(layout, win, "GDT_CANCELBTN", () => GameMessages.Ask(ItemDb.Msg(AskCancel), Client.GTour.RegistCancelSyn, CloseDeal));
        return win;
    }
}
