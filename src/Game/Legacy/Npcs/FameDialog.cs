/*
 * Trades gold for less bad fame, at GoldPrice per point, without an NPC deal. Build shows the
 * hero's current bad fame, and Tick rewrites that label when the record changes. Ok checks the
 * typed points against the record and the gold, then hands the payment to an Offer.
 */
using VQ.Game.Systems;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Pays gold for less bad fame, anywhere.</summary>
internal sealed class FameDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const int GoldPrice = 2, Digits = 9;
    private const int TooFew = 2189, MoreThanOwed = 2185, TooPoor = 2186;

    private string typed = "";
    private LocalizedLabel? figure;
    private uint shownFame;

    protected override string Document => "FameGoldDialog";

    /// <summary>
    /// Without a hero this is 0, so Ok refuses any positive number as more than owed.
    /// </summary>
    private static uint BadFame => LegacyKit.Game?.World?.Hero?.ChrTotalInfo.BadFame ?? 0;

    public bool Toggle()
    {
        if (!Open) return Show();
        Hide();
        return true;
    }

    // It stays open after a payment, so the figure follows the hero's record.
    public void Tick()
    {
        // shownFame remembers what the label says, so the text is set only when the figure
        // differs.
        if (Frame == null || figure == null || shownFame == BadFame) return;
        shownFame = BadFame;
        figure.Text = GameText.Num(shownFame);
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "FAMEGOLDDLG", Hide);
        StaticsAligned(layout, win, skip: ["FAME_STATIC_LAB"]);
        shownFame = BadFame;
        figure = Value(layout, win, "FAME_STATIC_LAB", GameText.Num(shownFame));
        // The steps start from the parsed text and stop at 0: empty text stepped by 1 gives "1",
        // and "0" stepped by -1 stays "0".
        Spinner(layout, win, "FAME_STATIC_SPIN", typed, Digits, text => typed = text, (text, by) => $"{Math.Max(0, Points(text) + by)}");
        var ok = Btn(layout, win, "FAME_FLASH_OK", null);
        // The click is attached afterwards because the guard needs the button's own node.
        ok?.Click = ClickGuard.After(ok.Rt, Ok);
        Btn(layout, win, "FAME_FLASH_EXIT", Hide);
        return win;
    }

    protected override void OnHidden() => typed = "";

    /// <summary>
    /// Empty or unreadable text counts as 0, which Ok refuses as too few.
    /// </summary>
    private static long Points(string text) => long.TryParse(text, out var points) ? points : 0;

    private void Ok()
    {
        if (LegacyKit.Game is not { World: { } world } game) return;
        var points = Points(typed);
        // The first failing check wins, and 0 means no refusal. With 10 bad fame, 5 points need 10
        // gold and 11 points are more than owed.
        var refusal = points < 1 ? TooFew : points > BadFame ? MoreThanOwed : world.GoldMoney < GoldPrice * points ? TooPoor : 0;
        if (refusal != 0) GameMessages.Line(ItemDb.Msg(refusal));
        else Offer.Of(() => Points(typed), paid => game.Npc.PayBailInGold((uint)paid)).Accept();
    }
}
