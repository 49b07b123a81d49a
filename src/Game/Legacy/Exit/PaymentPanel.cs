using VQ.Game.Flow;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The choice of how to pay. The payment itself is made on a web page.</summary>
internal sealed class PaymentPanel(LegacyKit kit, Action back) : LegacyWindow(kit)
{
    private const string Name = "VQ top-up";
    private const float TallScale = 2;

    protected override string Document => ExitDialog.Name;

    protected override RectNode Build(LegacyLayout layout)
    {
        var middle = new Vector2(0.5f);
        var win = Ui.Place(Ui.Window(Kit.Root.Rt, Name, true, 190).Rt, middle, middle, Vector2.Zero, new Vector2(268, 180));
        if (Kit.Root.Portrait) win.Scale = new Vector3(TallScale); // about as large as the dialog that it follows
        Ui.Box(Ui.Label(win, "เติม ZI Rada", 19, Ui.TextMain, TextAlign.MiddleCenter).Rt, 12, 6, 244, 30);
        Ui.Box(Ui.ClassicButton(win, "โอนผ่านธนาคาร", () => Pay(PaymentTicket.Bank, "bank"), 16).Rt, 14, 44, 240, 38);
        Ui.Box(Ui.ClassicButton(win, "USDT (BEP-20)", () => Pay(PaymentTicket.Usdt, "usdt"), 16).Rt, 14, 88, 240, 38);
        // The second click of a double click would ask whether to quit.
        Ui.Box(Ui.ClassicButton(win, Txt.Back, ClickGuard.After(win, Back), 15).Rt, 78, 137, 112, 32);
        LegacyKit.AutoClose(layout, win, Name, Hide);
        return win;
    }

    private void Back()
    {
        Hide();
        back();
    }

    // The ticket comes after "#", a part of the address that browsers never send to a server.
    private void Pay(byte channel, string path)
    {
        if (LegacyKit.Game is not { World.Hero: not null } game) return;
        var ticket = WebLinks.TopUpPage == null ? null : game.Misc.AnnouncePayment(channel);
        if (ticket != null && WebLinks.Open($"{WebLinks.TopUpPage}/game/{path}#{ticket}")) Hide();
        else GameMessages.Line("เชื่อมต่อระบบเติมเงินไม่ได้");
    }
}
