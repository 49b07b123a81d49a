/*
 * Sells the hero relief from bad fame at BailPrice per point, as part of a deal with an NPC. Offer
 * opens the window or says that nothing is owed. Ok checks the typed points and asks for
 * confirmation, and Pay sends the request. While a message box is up, busy keeps the window
 * disabled, so the amount can't change under the question. Close hides the window and ends the
 * deal.
 */
using VQ.Game.Systems;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Pays money to the bailiff for less bad fame.</summary>
internal sealed class BailDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const long BailPrice = 10_000, MinBadFameForBail = 0;
    private const int Innocent = 659, Terms = 644, MoreThanOwed = 648, TooPoor = 117, Question = 645;
    private const int Digits = 9;

    private string typed = "0";
    private bool busy;

    public override bool HoldsDeal => true;

    protected override string Document => "bail";

    /// <summary>Opens it, or tells a hero without bad fame so.</summary>
    public bool Offer()
    {
        // False means only that the layout or the hero's record is missing, or that Show failed;
        // the message to an innocent hero counts as success.
        if (LegacyLayout.Load(Document) == null || LegacyKit.Game?.World?.Hero?.ChrTotalInfo is not { } hero) return false;
        Hide();
        if (hero.BadFame > MinBadFameForBail) return Show();
        Tell(ItemDb.Msg(Innocent, GameText.Num(MinBadFameForBail)), LegacyNpcSmall.EndDeal);
        return true;
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "BAILDLG", Close);
        Statics(layout, win);
        Area(layout, win, layout.Control("BAIL_TEXTAREA"), ItemDb.Msg(Terms, GameText.Num(MinBadFameForBail), GameText.Num(BailPrice)));
        var field = Edit(layout, win, "BAIL_BAILEDITBOX", typed, Digits, text => typed = text, readOnly: busy,
            content: TextContent.Integer);
        if (field != null) field.Label!.Align = TextAlign.MiddleRight;
        Btn(layout, win, "BAIL_OK", Ok, enabled: !busy);
        Btn(layout, win, "BAIL_CANCEL", Close);
        Disabled(win, busy);
        return win;
    }

    protected override void OnHidden()
    {
        typed = "0";
        busy = false;
    }

    // However the box is closed, the window must not stay blocked.
    private static void Tell(string text, Action then) => GameMessages.Box(text, then, then);

    private void Ok()
    {
        if (LegacyKit.Game?.World is not { Hero.ChrTotalInfo: { } hero } world) return;
        // Grouping commas are removed first, so "1,200" reads as 1200. Empty text, zero and
        // negative numbers end here, before the window is blocked.
        if (!long.TryParse(typed.Replace(",", ""), out var points) || points <= 0) return;
        // Blocked before any box opens, because the box's callbacks are what unblock it.
        Block(true);
        // 3 points cost 30,000. Nine digits times the price stay far within a long.
        var price = points * BailPrice;
        if (points > hero.BadFame) Tell(ItemDb.Msg(MoreThanOwed, GameText.Num(MinBadFameForBail)), Unblock);
        else if (price > world.Money) Tell(ItemDb.Msg(TooPoor), Unblock);
        else GameMessages.Ask(ItemDb.Msg(Question, GameText.Num(price), GameText.Num(points)), () => Pay(points), Unblock);
    }

    private void Pay(long points)
    {
        // The window may have been hidden while the question was up; then nothing is paid.
        if (!Open) return;
        LegacyKit.Game?.Npc.PayBail((uint)points);
        Close();
    }

    private void Unblock() => Block(false);

    private void Block(bool on)
    {
        busy = on;
        Redraw();
    }

    private void Close()
    {
        Hide();
        LegacyNpcSmall.EndDeal();
    }
}
