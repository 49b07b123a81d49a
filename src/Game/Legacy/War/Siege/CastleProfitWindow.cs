/*
 * Lets the castle's holder change the tax or withdraw money, with a question before either is
 * sent. Begin clears the typed values and an earlier question, and Build draws the window from the
 * session's profit data. Both buttons go through Confirm, which checks the number, asks, checks
 * again, sends and closes; a failed check sends nothing and leaves the window open.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The castle's holder sets the tax and takes out what it has brought.</summary>
internal sealed class CastleProfitWindow(LegacyKit kit) : GuildWindow(kit, "SWProfit")
{
    private const int AskTax = 1029, AskMoney = 1030;

    /// <summary>
    /// Kept here as typed, because a redraw builds the edit boxes anew and fills them from these.
    /// </summary>
    private string tax = "0", money = "0";

    private static CastleProfit Profit => Client.Siege.Profit;

    /// <summary>
    /// Made on first use, since a field initializer can't refer to this object's own Redraw.
    /// </summary>
    private OpenQuestion Question => field ??= new(Redraw);

    public override bool HoldsDeal => true;

    public void Begin()
    {
        tax = money = "0";
        Question.Withdraw();
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, CloseDeal);
        Statics(layout, win, skip: ["SW_BACIS_TAX", "SW_BACIS_MONEY"]);
        Value(layout, win, "SW_BACIS_TAX", $"{Profit.TaxRate}");
        Value(layout, win, "SW_BACIS_MONEY", GameText.Num(Profit.ProfitMoney));
        Edit(layout, win, "SW_CHANGE_TAX", tax, 2, text => tax = text, content: TextContent.Integer);
        Edit(layout, win, "SW_OUT_MONEY", money, 10, text => money = text, content: TextContent.Integer);
        Btn(layout, win, "SW_TAXCHANGE_OKBTN", () =>
            Confirm(CastleProfit.ChangeTax, AskTax, SiegeTimes.AtoiInt(tax), rate => Profit.ChangeTaxSyn(rate)));
        Btn(layout, win, "SW_PROFIT_OKBTN", () =>
            Confirm(CastleProfit.Withdraw, AskMoney, SiegeTimes.AtoiInt(money), sum => Profit.GetMoneySyn((uint)sum)));
        Btn(layout, win, "SW_PROFIT_CANCELBTN", CloseDeal);
        // The question has already taken its number, so the window is disabled until it is
        // answered.
        Disabled(win, Question.Open);
        return win;
    }

    // Checked twice: the tax or the money may change while the question stands.
    private void Confirm(int what, int question, int number, Action<int> send)
    {
        if (!Profit.CheckProfit(what, number, (uint)number)) return;
        Question.Ask(GuildText.Format(question, number), () =>
        {
            if (!Profit.CheckProfit(what, number, (uint)number)) return;
            send(number);
            CloseDeal();
        });
    }
}
