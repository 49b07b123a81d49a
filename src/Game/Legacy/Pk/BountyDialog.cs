using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Offers the player to put a bounty on the hero's killer.</summary>
internal sealed class BountyDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const int Delay = 3000; // ms in which the player sees the hero fall
    private const int Digits = 9;

    private long? showAt;
    private string prize = "";
    private uint killer;

    public bool Offered => Open || showAt != null;

    protected override string Document => "WantRegist";

    protected override bool OpensByItself => true;

    private static WantedSession? Session => LegacyKit.Game?.Wanted;

    public void Offer(bool atOnce)
    {
        var last = Session?.MurdererId ?? 0;
        if (Offered && last == killer) return;
        Withdraw(); // the server takes a prize on the last killer only
        killer = last;
        prize = "";
        if (atOnce) Show();
        else showAt = NetClock.Now() + Delay;
    }

    /// <summary>After the question whether to call the guild.</summary>
    public void ShowIfDue()
    {
        if (showAt == null || NetClock.Now() < showAt || LegacyMisc4.SosAsks) return;
        showAt = null;
        Show();
    }

    /// <summary>Without telling the server.</summary>
    public void Withdraw()
    {
        showAt = null;
        Hide();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "WantRegist", Close);
        Statics(layout, win, skip: ["WANTREG_WANTEDNAME"]);
        LocalizedLabel.Preserve(Value(layout, win, "WANTREG_WANTEDNAME", Session?.MurdererName));
        var field = Edit(layout, win, "WANTREG_PRIZEEDIT", prize, Digits, text => prize = string.Concat(text.Where(char.IsAsciiDigit)),
            content: TextContent.Integer);
        field?.Label!.Align = TextAlign.MiddleRight;
        Btn(layout, win, "WANTREG_OK", Confirm);
        Btn(layout, win, "WANTREG_CANCEL", Cancel);
        return win;
    }

    // The session refuses a prize that is out of range, with its notice.
    private void Confirm()
    {
        if (Session?.MurdererId != killer) Withdraw(); // the prize was meant for the one whom the window names
        else if (Session.RegistKillerSyn(uint.TryParse(prize, out var amount) ? amount : 0)) Close();
    }

    private void Cancel()
    {
        Close();
        Session?.ForgetMurderer();
    }

    private void Close()
    {
        Hide();
        Session?.RegistCancel();
    }
}
