/*
 * Lets the castle's holder enter a date and an hour for the next siege. Begin fills the four boxes
 * with the present time, typing updates the fields behind them, and Register hands these to the
 * session.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The castle's holder names the day and the hour of the next siege.</summary>
internal sealed class SiegeTimeWindow(LegacyKit kit) : GuildWindow(kit, "SWTimeReg")
{
    private string year = "", month = "", day = "", hour = "";

    public override bool HoldsDeal => true;

    public void Begin()
    {
        // Read once, so the four parts belong to the same moment; it is the local time of the
        // player's machine.
        var now = DateTime.Now;
        year = $"{now.Year}";
        month = $"{now.Month}";
        day = $"{now.Day}";
        hour = $"{now.Hour}";
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, CloseDeal);
        Statics(layout, win);
        Area(layout, win, "SW_TIMEREG_TEXT", ItemDb.Msg(1124));
        Edit(layout, win, "SW_TIME_YEAR", year, 4, text => year = text, content: TextContent.Integer);
        Edit(layout, win, "SW_TIME_MON", month, 2, text => month = text, content: TextContent.Integer);
        Edit(layout, win, "SW_TIME_DAY", day, 2, text => day = text, content: TextContent.Integer);
        Edit(layout, win, "SW_TIME_HOUR", hour, 2, text => hour = text, content: TextContent.Integer);
        Btn(layout, win, "SW_TIMEREG_OKBTN", Register);
        return win;
    }

    private void Register()
    {
        // The text goes out as typed, and the session decides through close whether the window is
        // done. Otherwise it stays open with the entries kept.
        Client.Siege.RegistTimeSyn(year, month, day, hour, out var close);
        if (close) CloseDeal();
    }
}
